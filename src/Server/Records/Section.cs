namespace Server;

/// <summary>A flat table of values in a record. Each remembers the revision that wrote it.</summary>
public sealed class Section
{
    private readonly Record record;

    internal Section(Record record, string name, long revision, IEnumerable<KeyValuePair<string, Field>> fields) =>
        (this.record, Name, Revision, Fields) = (record, name, revision, new(fields));

    public string Name { get; }

    /// <summary>The revision that made the section.</summary>
    internal long Revision { get; }

    internal OrderedDictionary<string, Field> Fields { get; }

    /// <summary>Reading gives a copy: a list or map that was changed must be assigned again. Assigning what is there changes nothing.</summary>
    public JsonNode? this[string key]
    {
        get => Fields.TryGetValue(key, out Field field) ? JsonNode.Parse(field.Json) : null;
        set
        {
            string json = Wire.Text(value ?? "");
            if (Fields.GetValueOrDefault(key).Json != json)
                Fields[key] = new Field(json, record.MarkChanged());
        }
    }

    public bool Has(string key) => Fields.ContainsKey(key);

    public void Add(string key, long amount) => this[key] = checked(this[key].AsLong() + amount);

    /// <summary>A value as it goes over the wire.</summary>
    internal readonly record struct Field(string Json, long Revision);
}
