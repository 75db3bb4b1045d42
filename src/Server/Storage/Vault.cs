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
    private const long NoContent = -1;

    private static readonly string[] FileEndings = ["", "-wal", "-shm"];

    private readonly List<(string Sql, object[] Values)> uncommitted = [];
    private readonly ServerLog log;

    public Vault(string folder, ServerLog log)
    {
        this.log = log;
        Directory.CreateDirectory(folder);
        Main = Open(Path.Combine(folder, FileName), durable: true, out long commits);
        Backup = Open(Path.Combine(folder, BackupName), durable: false, out long commitsInBackup);
        if (commitsInBackup > commits)
        {
            log.Fault($"{FileName} is missing, damaged or out of date; its backup takes its place.");
            Backup.CopyTo(Main);
        }
        else if (commits == NoContent || commits > commitsInBackup)
        {
            if (commits == NoContent)
                Schema.Create(Main);
            KeepBackup(Main.CopyTo);
        }
        Schema.Complete(Main);
        KeepBackup(Schema.Complete);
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
            log.Fault($"There is no backup until the next start: {e.Message}");
            Backup!.Dispose();
            Backup = null;
        }
    }

    /// <summary>A damaged file is set aside, and an empty one takes its place.</summary>
    private Database Open(string path, bool durable, out long commits)
    {
        if (OpenIfSound(path, durable, out commits) is { } sound)
            return sound;
        foreach (string ending in FileEndings.Where(ending => File.Exists(path + ending)))
            File.Move(path + ending, path + AtomicFile.DamagedSuffix + ending, overwrite: true);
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
