namespace Server;

/// <summary>
/// Copies of the records that one request touches, and its changes to boards, registers and counters. They are saved together, or not at all.
/// </summary>
public sealed class Transaction : IDisposable
{
    private readonly RecordStore store;
    private Dictionary<RecordKey, Record> open = [];
    private HashSet<RecordKey> deleted = [];

    internal Transaction(RecordStore store, long now) => (this.store, Now) = (store, now);

    /// <summary>Milliseconds since 1970 UTC.</summary>
    public long Now { get; }

    /// <summary>The same, as the tables write their dates.</summary>
    public DateTime UtcNow => Vq8.TimeHelper.MillisecondsSinceEpochToUTCTime(Now);

    /// <summary>What the server notes about itself.</summary>
    public Record House => FindOrCreate(new RecordKey(Models.House, "notes"));

    internal bool HasChanges => store.Vault.Written > 0 || deleted.Count > 0 || open.Values.Any(record => record.IsChanged);

    internal Receipts Receipts => new(store.Vault);

    public Record? Find(RecordKey key) => open.GetValueOrDefault(key) ?? (Peek(key) is { } saved ? open[key] = saved.Copy() : null);

    /// <summary>For reading many records: it saves the copy, so what it gives must not be changed.</summary>
    public Record? Peek(RecordKey key) => open.GetValueOrDefault(key) ?? (deleted.Contains(key) ? null : store.Find(key));

    /// <summary>For a long list of strangers: the record's summary, which is the caller's to change.</summary>
    public JsonObject? Glance(RecordKey key) =>
        open.ContainsKey(key) || deleted.Contains(key) ? store.Summarise(Peek(key)) : store.Glance(key);

    /// <summary>A new record reaches the disk once something has been put into it.</summary>
    public Record FindOrCreate(RecordKey key) => Find(key) ?? (open[key] = new Record(key, Now));

    /// <summary>Clients that mirror the record are not told: empty it in an earlier step if they must know.</summary>
    public void Delete(RecordKey key)
    {
        open.Remove(key);
        deleted.Add(key);
    }

    /// <summary>The ids of all records of a kind, in the order of their texts.</summary>
    public List<string> Ids(string model) =>
        [
            .. store
                .ListIds(model)
                .Where(uid => !deleted.Contains(new RecordKey(model, uid)))
                .Union(open.Values.Where(record => record.Key.Model == model && record.IsChanged).Select(record => record.Key.Uid))
                .Order(StringComparer.Ordinal),
        ];

    public Board Board(string name) => new(store.Vault, name);

    public Register Register(string kind) => new(store.Vault, kind);

    /// <summary>Counts up from <paramref name="first"/>; no number is given twice.</summary>
    public long NextNumber(string counter, long first = 1)
    {
        long next = Math.Max(first, store.Vault.Main.Number("SELECT value + 1 FROM counters WHERE name = ?1", counter) ?? first);
        store.Vault.Write("INSERT INTO counters VALUES (?1, ?2) ON CONFLICT DO UPDATE SET value = ?2", counter, next);
        return next;
    }

    /// <summary>Drops whatever was not committed.</summary>
    public void Dispose() => store.Vault.RollBack();

    /// <summary>Undoes what the work did when it throws. Records obtained before must then be asked for again.</summary>
    internal void Attempt(Action work)
    {
        var openBefore = open.ToDictionary(entry => entry.Key, entry => entry.Value.Copy());
        HashSet<RecordKey> deletedBefore = [.. deleted];
        int writtenBefore = store.Vault.Written;
        try
        {
            work();
        }
        catch
        {
            (open, deleted) = (openBefore, deletedBefore);
            store.Vault.RollBack(kept: writtenBefore);
            throw;
        }
    }

    internal void Commit()
    {
        RecordKey[] saved = [.. open.Values.Where(record => record.IsChanged).Select(record => record.Key)];
        store.Save(open.Values, deleted);
        deleted.Clear();
        // They are the store's own now: whoever goes on gets new copies.
        foreach (RecordKey key in saved)
            open.Remove(key);
    }
}
