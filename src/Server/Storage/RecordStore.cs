namespace Server;

/// <summary>The records in the vault, and those in use in memory.</summary>
/// <param name="folder">Holds the files.</param>
/// <param name="log">Hears of damage.</param>
/// <param name="summarise">The little of a record that lists of strangers show, or null. It is saved beside the record.</param>
internal sealed class RecordStore(string folder, ServerLog log, Func<Record, JsonObject?>? summarise = null) : IDisposable
{
    /// <summary>The row of the summaries that tells which code has made them.</summary>
    private static readonly RecordKey MadeBy = new("made by", "");

    private readonly Dictionary<RecordKey, Record> cache = [];

    public Vault Vault { get; } = new(folder, log);

    /// <summary>The record as it was last saved. It is not to be changed: a <see cref="Transaction"/> works on a copy.</summary>
    public Record? Find(RecordKey key)
    {
        if (cache.TryGetValue(key, out Record? record) || !key.IsWellFormed)
            return record;
        record = Read(Vault.Main, key, out bool isDamaged) ?? Recover(key, isDamaged);
        return record is null ? null : cache[key] = record;
    }

    /// <summary>The record's summary. The record is loaded for it only when none was saved.</summary>
    public JsonObject? Glance(RecordKey key) => FindLoaded(key) is null && ReadSummary(key) is { } saved ? saved : Summarise(Find(key));

    public JsonObject? Summarise(Record? record) => record is null ? null : summarise?.Invoke(record);

    /// <summary>Makes all summaries anew when other code has made them: it may have left out what lists show by now.</summary>
    public void RenewSummaries()
    {
        byte[] code = System.Text.Encoding.UTF8.GetBytes(Hashes.OfCode(typeof(RecordStore).Module));
        if (Vault.Main.Number("SELECT 1 FROM summaries WHERE model = ?1 AND body = ?2", MadeBy.Model, code) is not null)
            return;
        Vault.Write("DELETE FROM summaries");
        foreach (
            RecordKey key in Vault.Main.Rows("SELECT model, uid FROM records", row => new RecordKey(row.GetString(0), row.GetString(1)))
        )
        {
            if (Read(Vault.Main, key, out _) is { } record)
                WriteSummary(record);
        }
        WriteSummary(MadeBy, code);
    }

    /// <summary>Does not ask the disk. A record that has changed stays loaded while it is in use.</summary>
    public Record? FindLoaded(RecordKey key) => cache.GetValueOrDefault(key);

    public List<string> ListIds(string model) =>
        Vault.Main.Rows("SELECT uid FROM records WHERE model = ?1 ORDER BY uid", row => row.GetString(0), model);

    /// <summary>Commits the vault. When this throws, nothing has been saved.</summary>
    public void Save(IEnumerable<Record> records, IReadOnlyCollection<RecordKey> deleted)
    {
        Record[] changed = [.. records.Where(record => record.IsChanged)];
        foreach (RecordKey key in deleted)
        {
            Vault.Write("DELETE FROM records WHERE model = ?1 AND uid = ?2", key.Model, key.Uid);
            Vault.Write("DELETE FROM summaries WHERE model = ?1 AND uid = ?2", key.Model, key.Uid);
        }
        foreach (Record record in changed)
            Write(record);
        Vault.Commit();

        foreach (RecordKey key in deleted)
            cache.Remove(key);
        foreach (Record record in changed)
        {
            record.IsChanged = false;
            cache[record.Key] = record;
        }
    }

    /// <summary>Frees the memory of the records that are not in use.</summary>
    public void Unload(Func<RecordKey, bool> inUse)
    {
        foreach (RecordKey key in cache.Keys.Where(key => !inUse(key)).ToArray())
            cache.Remove(key);
    }

    public List<RecordKey> ListOlder(string model, long time) =>
        Vault.Main.Rows(
            "SELECT uid FROM records WHERE model = ?1 AND created < ?2",
            row => new RecordKey(model, row.GetString(0)),
            model,
            time
        );

    public void Dispose() => Vault.Dispose();

    private static Record? Read(Database file, RecordKey key, out bool isDamaged)
    {
        List<Record?> found = file.Rows(
            "SELECT created, body, checksum FROM records WHERE model = ?1 AND uid = ?2",
            row =>
                (row[0], row[2]) is (long created, long checksum)
                && Database.Bytes(row, 1) is { IsEmpty: false } body
                && RecordFormat.Checksum(body) == checksum
                    ? RecordFormat.Read(key, created, body)
                    : null,
            key.Model,
            key.Uid
        );
        isDamaged = found is [null];
        return found.FirstOrDefault();
    }

    /// <summary>Null also for a damaged one.</summary>
    private JsonObject? ReadSummary(RecordKey key) =>
        Vault
            .Main.Rows(
                "SELECT body, checksum FROM summaries WHERE model = ?1 AND uid = ?2",
                row =>
                    row[1] is long checksum && Database.Bytes(row, 0) is { IsEmpty: false } body && RecordFormat.Checksum(body) == checksum
                        ? JsonNode.Parse(body) as JsonObject
                        : null,
                key.Model,
                key.Uid
            )
            .FirstOrDefault();

    /// <summary>What was deleted on purpose is gone from the backup too. The store itself is mended when the record is next saved.</summary>
    private Record? Recover(RecordKey key, bool isDamaged)
    {
        Record? spare = Vault.Backup is { } backup ? Read(backup, key, out _) : null;
        if (spare is not null)
            log.Fault($"The record {key.Model} {key.Uid} is {(isDamaged ? "damaged" : "missing")}; its backup is read instead.");
        else if (isDamaged)
            log.Fault($"The record {key.Model} {key.Uid} is damaged, and so is its backup.");
        spare?.IsChanged = true;
        return spare;
    }

    private void Write(Record record)
    {
        if (!record.Key.IsWellFormed)
            throw new ArgumentException($"{record.Key} names no record.", nameof(record));
        byte[] body = RecordFormat.Write(record);
        Vault.Write(
            "INSERT INTO records VALUES (?1, ?2, ?3, ?4, ?5) ON CONFLICT DO UPDATE SET created = ?3, body = ?4, checksum = ?5",
            record.Key.Model,
            record.Key.Uid,
            record.Created,
            body,
            RecordFormat.Checksum(body)
        );
        WriteSummary(record);
    }

    private void WriteSummary(Record record)
    {
        if (Summarise(record) is { } summary)
            WriteSummary(record.Key, System.Text.Encoding.UTF8.GetBytes(Wire.Text(summary)));
    }

    private void WriteSummary(RecordKey key, byte[] body) =>
        Vault.Write(
            "INSERT INTO summaries VALUES (?1, ?2, ?3, ?4) ON CONFLICT DO UPDATE SET body = ?3, checksum = ?4 WHERE body IS NOT ?3",
            key.Model,
            key.Uid,
            body,
            RecordFormat.Checksum(body)
        );
}
