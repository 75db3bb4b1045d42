namespace Server;

/// <summary>
/// The records on disk, one file each, and those in use in memory. Several records are saved all or none: they are first written
/// together into a journal, which the next start carries out if this one does not live to.
/// </summary>
internal sealed class RecordStore
{
    public const string JournalName = "journal.json";

    private const string Extension = ".json";

    private readonly Dictionary<RecordKey, Record> cache = [];
    private readonly Dictionary<RecordKey, Record> journalled = [];
    private readonly string folder;
    private readonly ServerLog log;

    public RecordStore(string folder, ServerLog log)
    {
        (this.folder, this.log) = (folder, log);
        foreach (RecordFile file in AtomicFile.Read(JournalPath, RecordFile.ReadAll, log.Fault) ?? [])
        {
            Record record = file.ToRecord();
            cache[record.Key] = journalled[record.Key] = record;
        }
        if (journalled.Count > 0)
            CarryOutJournal();
    }

    private string JournalPath => Path.Combine(folder, JournalName);

    /// <summary>The record as it was last saved. It is not to be changed: a <see cref="Transaction"/> works on a copy.</summary>
    public Record? Find(RecordKey key)
    {
        if (cache.TryGetValue(key, out Record? record) || !key.IsWellFormed)
            return record;
        record = AtomicFile.Read(PathOf(key), RecordFile.Read, log.Fault)?.ToRecord();
        return record is null ? null : cache[key] = record;
    }

    /// <summary>Also counts the ids of files that were set aside as damaged, which must not be given to somebody else.</summary>
    public IEnumerable<string> ListIds(string model) =>
        FilesOf(model).Select(file => file.Name.Split('.')[0]).Concat(cache.Keys.Where(key => key.Model == model).Select(key => key.Uid));

    /// <summary>When this throws, nothing has been saved.</summary>
    public void Save(IReadOnlyCollection<Record> records)
    {
        Record[] changed = [.. records.Where(record => record.IsChanged)];
        if (changed.Length == 1 && journalled.Count == 0)
            WriteFile(changed[0]);
        else if (changed.Length > 0)
            SaveTogether(changed);

        foreach (Record record in records)
        {
            record.IsChanged = false;
            cache[record.Key] = record;
        }
    }

    /// <summary>Frees the memory of the records that are not in use.</summary>
    public void Unload(Func<RecordKey, bool> inUse)
    {
        foreach (RecordKey key in cache.Keys.Where(key => !inUse(key) && !journalled.ContainsKey(key)).ToArray())
            cache.Remove(key);
    }

    public void DeleteOlder(string model, DateTime writtenBefore, Func<RecordKey, bool> inUse) =>
        Attempt("Old records were not deleted", () =>
        {
            foreach (FileInfo file in FilesOf(model))
            {
                if (file.LastWriteTimeUtc < writtenBefore && !inUse(new RecordKey(model, file.Name.Split('.')[0])))
                    file.Delete();
            }
        });

    private void SaveTogether(Record[] changed)
    {
        var all = new Dictionary<RecordKey, Record>(journalled);
        foreach (Record record in changed)
            all[record.Key] = record;
        AtomicFile.Write(JournalPath, RecordFile.WriteAll(all.Values), ownerOnly: true);
        foreach (Record record in changed)
            journalled[record.Key] = record;
        CarryOutJournal();
    }

    private void CarryOutJournal() => Attempt("The journal is kept for later", () =>
        {
            foreach (Record record in journalled.Values)
                WriteFile(record);
            File.Delete(JournalPath);
            journalled.Clear();
        });

    private void Attempt(string consequence, Action work)
    {
        try
        {
            work();
        }
        catch (Exception e) when (AtomicFile.IsStorageFailure(e))
        {
            log.Fault($"{consequence}: {e.Message}");
        }
    }

    private void WriteFile(Record record) =>
        AtomicFile.Write(PathOf(record.Key), RecordFile.Write(record), keepBackup: true, ownerOnly: true);

    private FileInfo[] FilesOf(string model) =>
        new DirectoryInfo(Path.Combine(folder, model)) is { Exists: true } files ? files.GetFiles() : [];

    private string PathOf(RecordKey key) =>
        key.IsWellFormed
            ? Path.Combine(folder, key.Model, key.Uid + Extension)
            : throw new ArgumentException("That names no record.", nameof(key));
}
