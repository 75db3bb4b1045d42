namespace Server;

/// <summary>
/// A record as it lies on disk. Revisions are not kept: they only tell what an open connection has seen, and none outlives the server.
/// </summary>
internal sealed record RecordFile(
    int Version,
    string Model,
    string Uid,
    long Created,
    OrderedDictionary<string, JsonObject> Sections,
    Dictionary<string, string> Notes,
    List<Receipt> Receipts
)
{
    private const int CurrentVersion = 1;

    private static readonly JsonSerializerOptions Format = new()
    {
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
    };

    public static byte[] Write(Record record) => JsonSerializer.SerializeToUtf8Bytes(From(record), Format);

    public static byte[] WriteAll(IEnumerable<Record> records) => JsonSerializer.SerializeToUtf8Bytes(records.Select(From), Format);

    public static RecordFile Read(byte[] bytes) => Parse<RecordFile>(bytes);

    public static RecordFile[] ReadAll(byte[] bytes) => Parse<RecordFile[]>(bytes);

    /// <exception cref="NotSupportedException">A later server wrote the file. It is not damaged, and must be left as it is.</exception>
    public Record ToRecord()
    {
        if (Version > CurrentVersion)
            throw new NotSupportedException($"The record {Model} {Uid} was written by a newer server.");
        var record = new Record(new RecordKey(Model, Uid), Created) { Notes = Notes, Receipts = Receipts };
        foreach ((string name, JsonObject values) in Sections)
        {
            Section section = record[name];
            foreach ((string key, JsonNode? value) in values)
                section[key] = value;
        }
        record.IsChanged = false;
        return record;
    }

    private static T Parse<T>(byte[] bytes) => JsonSerializer.Deserialize<T>(bytes, Format) ?? throw new JsonException();

    private static RecordFile From(Record record)
    {
        var sections = new OrderedDictionary<string, JsonObject>();
        foreach (Section section in record.Sections)
            sections[section.Name] = new JsonObject(section.Fields.Keys.Select(key => KeyValuePair.Create(key, section[key])));
        return new RecordFile(CurrentVersion, record.Key.Model, record.Key.Uid, record.Created, sections, record.Notes, record.Receipts);
    }
}
