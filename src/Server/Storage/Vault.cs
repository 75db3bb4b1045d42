using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>
/// The store's file and its backup. Whatever is committed to the one is then done to the other, so that falling back on the backup
/// loses nothing. The backup is not waited for; when a crash leaves it behind, the next start copies it anew.
/// </summary>
internal sealed class Vault : IDisposable
{
    public const string FileName = "store.db";
    public const string BackupName = "store.backup.db";

    private const string CountCommit = "INSERT INTO counters VALUES ('commits', 1) ON CONFLICT DO UPDATE SET value = value + 1";
    private const string NoBackup = "There is no backup until the next start: ";
    private const long NoContent = -1;

    private static readonly string[] FileEndings = ["", "-wal", "-shm"];

    private readonly List<(string Sql, object[] Values)> uncommitted = [];
    private readonly List<string> damaged = [];
    private readonly ServerLog log;

    /// <exception cref="IOException">The files cannot be used as they are, and no other may take their place.</exception>
    public Vault(string folder, ServerLog log)
    {
        this.log = log;
        Directory.CreateDirectory(folder);
        Main = Open(Path.Combine(folder, FileName), durable: true, out long commits);
        try
        {
            Backup = OpenBackup(Path.Combine(folder, BackupName), isNeeded: commits == NoContent, out long commitsInBackup);
            if (commitsInBackup > commits)
            {
                log.Fault($"{FileName} is missing, damaged or out of date; its backup takes its place.");
                Backup!.CopyTo(Main);
            }
            else if (commits == NoContent)
            {
                Schema.Create(Main);
            }
            SaveFromDamaged(isNew: commits == NoContent && commitsInBackup == NoContent);
            if (commits == NoContent || commits != commitsInBackup)
                KeepBackup(Main.CopyTo);
            Schema.Complete(Main);
            KeepBackup(Schema.Complete);
        }
        catch (Exception e)
        {
            Dispose();
            if (e is SqliteException)
                throw new IOException($"The store in {folder} cannot be used: {e.Message}", e);
            throw;
        }
    }

    /// <summary>To be read only; it shows what has been written and not yet committed.</summary>
    public Database Main { get; }

    /// <summary>To be read only. None when it has failed in this run.</summary>
    public Database? Backup { get; private set; }

    /// <summary>How many writes wait for the commit: a point to go back to.</summary>
    public int Written => uncommitted.Count;

    public void Write(string sql, params object[] values)
    {
        if (uncommitted.Count == 0)
            Main.Run("BEGIN IMMEDIATE");
        uncommitted.Add((sql, values));
        Main.Run(sql, values);
    }

    /// <summary>Undoes all but the first <paramref name="kept"/> writes since the last commit.</summary>
    public void RollBack(int kept = 0)
    {
        if (kept == uncommitted.Count)
            return;
        (string Sql, object[] Values)[] earlier = [.. uncommitted.Take(kept)];
        uncommitted.Clear();
        if (Main.IsInTransaction)
            Main.Run("ROLLBACK");
        foreach ((string sql, object[] values) in earlier)
            Write(sql, values);
    }

    /// <summary>When this throws, nothing has been saved.</summary>
    public void Commit()
    {
        if (uncommitted.Count == 0)
            return;
        Write(CountCommit);
        Main.Run("COMMIT");
        KeepBackup(RepeatWrites);
        uncommitted.Clear();
    }

    public void Dispose()
    {
        Main.Dispose();
        Backup?.Dispose();
    }

    /// <summary>A store that begins anew gets all that can still be read, that of the main file first, for it is never behind the other.</summary>
    private void SaveFromDamaged(bool isNew)
    {
        foreach (string path in damaged)
        {
            var salvage = new Salvage(path);
            int saved = isNew ? salvage.Fill(Main) : salvage.Mend(Main);
            if (isNew || saved > 0)
                log.Fault($"{saved} records were saved from {path}, which is kept.");
        }
    }

    private void RepeatWrites(Database backup)
    {
        backup.Run("BEGIN IMMEDIATE");
        foreach ((string sql, object[] values) in uncommitted)
            backup.Run(sql, values);
        backup.Run("COMMIT");
    }

    private void KeepBackup(Action<Database> update)
    {
        try
        {
            if (Backup is not null)
                update(Backup);
        }
        catch (SqliteException e)
        {
            log.Fault(NoBackup + e.Message);
            Backup!.Dispose();
            Backup = null;
        }
    }

    /// <summary>Null when it cannot be used, and the store does without. It must not when it would begin anew: the backup may have it all.</summary>
    private Database? OpenBackup(string path, bool isNeeded, out long commits)
    {
        try
        {
            return Open(path, durable: false, out commits);
        }
        catch (Exception e) when (!isNeeded && e is not NewerStoreException && AtomicFile.IsStorageFailure(e))
        {
            log.Fault(NoBackup + e.Message);
            commits = NoContent;
            return null;
        }
    }

    /// <summary>A damaged file is set aside for good, and an empty one takes its place.</summary>
    private Database Open(string path, bool durable, out long commits)
    {
        if (OpenIfSound(path, durable, out commits) is { } sound)
            return sound;
        string aside = path + AtomicFile.DamagedSuffix;
        for (int earlier = 1; File.Exists(aside); earlier++)
            aside = $"{path}{AtomicFile.DamagedSuffix}{earlier}";
        foreach (string ending in FileEndings.Where(ending => File.Exists(path + ending)))
            File.Move(path + ending, aside + ending, overwrite: true);
        damaged.Add(aside);
        log.Fault($"{path} is damaged and was set aside.");
        return OpenIfSound(path, durable, out commits) ?? throw new IOException($"{path} cannot be written.");
    }

    private static Database? OpenIfSound(string path, bool durable, out long commits)
    {
        commits = NoContent;
        CreateForOwnerOnly(path);
        Database? file = null;
        try
        {
            file = new Database(path, durable);
            if (file.IsReadOnly)
                throw new IOException($"{path} cannot be written.");
            if (file.Text("PRAGMA quick_check(1)") == "ok")
            {
                if (Schema.IsIn(file))
                    commits = file.Number("SELECT value FROM counters WHERE name = 'commits'") ?? 0;
                return file;
            }
        }
        catch (Exception e) when (Database.IsDamage(e)) { }
        catch (SqliteException e)
        {
            file?.Dispose();
            throw new IOException($"{path} cannot be opened: {e.Message}", e);
        }
        catch (IOException)
        {
            file?.Dispose();
            throw;
        }
        file?.Dispose();
        return null;
    }

    private static void CreateForOwnerOnly(string path)
    {
        if (File.Exists(path) || OperatingSystem.IsWindows())
            return;
        const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        File.Open(
                path,
                new FileStreamOptions
                {
                    Mode = FileMode.CreateNew,
                    Access = FileAccess.Write,
                    UnixCreateMode = OwnerOnly,
                }
            )
            .Dispose();
    }
}
