namespace Server;

/// <summary>A flat table of values in a record. Each remembers the revision that wrote it.</summary>
public sealed class Section
{
    private readonly Record record;

    // Most sections of a record are never looked at by a command. They stay as they were stored, and copies share them.
    private OrderedDictionary<string, Field>? fields;
    private ReadOnlyMemory<byte>? stored;
    private bool sharesFields;

    /// <summary>A section that joins its record with its first value.</summary>
    internal Section(Record record, string name)
    {
        this.record = record;
        Name = name;
        fields = [];
    }

    internal Section(Record record, string name, ReadOnlyMemory<byte> stored)
    {
        this.record = record;
        Name = name;
        this.stored = stored;
    }

    public string Name { get; }

    public IEnumerable<string> Keys => Fields.Keys;

    /// <summary>The revision that made the section.</summary>
    internal long Revision { get; set; }

    /// <summary>The revision of its newest value.</summary>
    internal long LastChange { get; private set; }

    /// <summary>To be read only.</summary>
    internal OrderedDictionary<string, Field> Fields => fields ??= RecordFormat.ReadFields(stored!.Value.Span);

    internal ReadOnlyMemory<byte> Stored => stored ??= RecordFormat.WriteFields(Fields);

    /// <summary>Reading gives a copy: a list or map that was changed must be assigned again. Assigning what is there changes nothing.</summary>
    public JsonNode? this[string key]
    {
        get => Fields.TryGetValue(key, out Field field) ? Parse(field.Json) : null;
        set
        {
            string json = Wire.Text(value ?? "");
            if (Fields.GetValueOrDefault(key).Json == json)
                return;
            if (sharesFields)
                (fields, sharesFields) = (new(Fields), false);
            LastChange = record.MarkChanged(this);
            (Fields[key], stored) = (new Field(json, LastChange), null);
        }
    }

    public bool Has(string key) => Fields.ContainsKey(key);

    /// <summary>These values, null where there is none. The others are not taken apart for their sake.</summary>
    public JsonObject Pick(string[] keys)
    {
        OrderedDictionary<string, Field> held = fields ?? RecordFormat.ReadFields(stored!.Value.Span, keys);
        JsonObject picked = [];
        foreach (string key in keys)
            picked[key] = held.TryGetValue(key, out Field field) ? Parse(field.Json) : null;
        return picked;
    }

    public void Add(string key, long amount) => this[key] = checked(this[key].AsLong() + amount);

    internal Section CopyFor(Record other)
    {
        sharesFields = fields is not null;
        return new Section(other, Name)
        {
            fields = fields,
            stored = stored,
            sharesFields = sharesFields,
            Revision = Revision,
            LastChange = LastChange,
        };
    }

    /// <summary>Nearly all values are whole numbers and plain texts, which need no parser.</summary>
    private static JsonNode? Parse(string json) =>
        long.TryParse(json, CultureInfo.InvariantCulture, out long whole) ? whole
        : json[0] == '"' && !json.Contains('\\') ? json[1..^1]
        : JsonNode.Parse(json);

    /// <summary>A value as it goes over the wire.</summary>
    internal readonly record struct Field(string Json, long Revision);
}
