namespace Server;

/// <summary>Copies of the records that one request touches. They are saved together, or not at all.</summary>
public sealed class Transaction
{
    private readonly RecordStore store;
    private Dictionary<RecordKey, Record> open = [];

    internal Transaction(RecordStore store, long now) => (this.store, Now) = (store, now);

    /// <summary>Milliseconds since 1970 UTC.</summary>
    public long Now { get; }

    internal IEnumerable<Record> Changed => open.Values.Where(record => record.IsChanged);

    public Record? Find(RecordKey key)
    {
        if (open.TryGetValue(key, out Record? record))
            return record;
        return store.Find(key) is { } saved ? open[key] = saved.Copy() : null;
    }

    /// <summary>A new record reaches the disk once something has been put into it.</summary>
    public Record FindOrCreate(RecordKey key) => Find(key) ?? (open[key] = new Record(key, Now));

    /// <summary>Undoes what the work did when it throws. Records obtained before must then be asked for again.</summary>
    internal void Attempt(Action work)
    {
        var before = open.ToDictionary(entry => entry.Key, entry => entry.Value.Copy());
        try
        {
            work();
        }
        catch
        {
            open = before;
            throw;
        }
    }

    internal void Commit() => store.Save(open.Values);
}
