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

    private const string CountCommit = $"INSERT INTO counters VALUES ('{Schema.Commits}', 1) ON CONFLICT DO UPDATE SET value = value + 1";
    private const string NoBackup = "There is no backup until the next start: ";
    private const long NoContent = -1;

    /// <summary>Marks a damaged file until the store has all that can still be read of it, so that a start that is killed before is made up for.</summary>
    private const string UnsavedSuffix = ".unsaved";

    /// <summary>The file itself is moved last: its log would be taken for that of the next one.</summary>
    private static readonly string[] FileEndings = ["-wal", "-shm", ""];

    private readonly List<(string Sql, object[] Values)> uncommitted = [];
    private readonly List<string> damaged = [];
    private readonly ServerLog log;
    private readonly IDisposable claim;

    /// <exception cref="IOException">The files cannot be used as they are, and no other may take their place.</exception>
    public Vault(string folder, ServerLog log)
    {
        this.log = log;
        claim = Folders.Claim(folder) ?? throw new StoreInUseException(folder);
        try
        {
            Main = Open(Path.Combine(folder, FileName), durable: true, out long commits);
            string backupPath = Path.Combine(folder, BackupName);
            Backup = OpenBackup(backupPath, isNeeded: commits == NoContent, out long commitsInBackup);
            // A save from elsewhere has been copied in, and the backup of the one before tells nothing of it.
            if (commits != NoContent && commitsInBackup != NoContent && Schema.IdentityOf(Main) != Schema.IdentityOf(Backup!))
                commitsInBackup = NoContent;
            if (commits == NoContent)
                Begin(commitsInBackup == NoContent ? null : backupPath);
            else if (commitsInBackup > commits)
                TakeBackup();
            else
                Mend();
            if (commits == NoContent || commits != commitsInBackup || damaged.Count > 0)
                KeepBackup(Main.CopyTo);
            damaged.ForEach(KeepForGood);
            Schema.Complete(Main);
            KeepBackup(Schema.Complete);
            Schema.Identify(Main, Random.Shared.NextInt64());
            KeepBackup(backup => Schema.Identify(backup, Schema.IdentityOf(Main)!.Value));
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
        // There is none yet when it could not be opened.
        Main?.Dispose();
        Backup?.Dispose();
        claim.Dispose();
    }

    /// <summary>
    /// A store without content gets all that can still be read, of each record the newest. It comes in one piece: after a start that
    /// was killed meanwhile, the next finds no content again.
    /// </summary>
    private void Begin(string? soundBackup)
    {
        List<(string Name, Salvage Content)> sources = [.. damaged.Select(static path => (path, new Salvage(path + UnsavedSuffix)))];
        if (soundBackup is not null)
        {
            // The main file is never behind its backup; but where both are equally new, the sound one is the better.
            var backup = new Salvage(soundBackup);
            int older = sources.FindIndex(source => source.Content.Commits <= backup.Commits);
            sources.Insert(older < 0 ? sources.Count : older, (soundBackup, backup));
        }
        Main.Run("BEGIN IMMEDIATE");
        Schema.Create(Main);
        foreach ((string name, Salvage content) in sources)
            Report(name, content.Fill(Main));
        Main.Run("COMMIT");
    }

    /// <summary>Somebody has put an earlier copy in the store's place.</summary>
    private void TakeBackup()
    {
        log.Fault($"{FileName} is out of date; its backup takes its place.");
        Backup!.CopyTo(Main);
    }

    /// <summary>A store that is sound otherwise may hold garbled records, which are whole in the damaged backup.</summary>
    private void Mend()
    {
        foreach (string path in damaged)
            Report(path, new Salvage(path + UnsavedSuffix).Mend(Main));
    }

    private void Report(string path, int saved)
    {
        if (saved > 0)
            log.Fault($"{FileName} was missing or damaged; {saved} records were saved from {path}.");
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

    /// <summary>A damaged file is set aside, and an empty one takes its place.</summary>
    private Database Open(string path, bool durable, out long commits)
    {
        Database? file = OpenIfSound(path, durable, out commits);
        if (file is null)
        {
            log.Fault($"{path} is damaged and was set aside.");
            // What an earlier start has left unsaved goes first: nothing can have come after it.
            if (File.Exists(path + UnsavedSuffix))
                Move(path, FreeName(path));
            else
                Move(path, path + UnsavedSuffix);
            file = OpenIfSound(path, durable, out commits) ?? throw new IOException($"{path} cannot be written.");
        }
        if (File.Exists(path + UnsavedSuffix))
            damaged.Add(path);
        return file;
    }

    private static void KeepForGood(string path) => Move(path + UnsavedSuffix, FreeName(path));

    private static string FreeName(string path)
    {
        string kept = path + AtomicFile.DamagedSuffix;
        for (int earlier = 1; File.Exists(kept); earlier++)
            kept = $"{path}{AtomicFile.DamagedSuffix}{earlier}";
        return kept;
    }

    private static void Move(string from, string to)
    {
        foreach (string ending in FileEndings.Where(ending => File.Exists(from + ending)))
            File.Move(from + ending, to + ending, overwrite: true);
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
