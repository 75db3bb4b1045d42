using System.Buffers;

namespace Server;

/// <summary>
/// A record as it lies in the store: <c>{"sections": {name: {key: value}}, "notes": {name: text}}</c>. Revisions are not kept: they only
/// tell what an open connection has seen, and none outlives the server.
/// </summary>
internal static class RecordFormat
{
    public static byte[] Write(Record record)
    {
        var buffer = new ArrayBufferWriter<byte>();
        using var json = new Utf8JsonWriter(buffer);
        json.WriteStartObject();
        json.WriteStartObject("sections");
        foreach (Section section in record.Sections)
        {
            json.WritePropertyName(section.Name);
            json.WriteRawValue(section.Stored.Span, skipInputValidation: true);
        }
        json.WriteEndObject();
        json.WriteStartObject("notes");
        foreach ((string name, string text) in record.Notes)
            json.WriteString(name, text);
        json.WriteEndObject();
        json.WriteEndObject();
        json.Flush();
        return buffer.WrittenSpan.ToArray();
    }

    /// <summary>Only finds where the sections lie; each is taken apart when it is first used.</summary>
    public static Record Read(RecordKey key, long created, ReadOnlySpan<byte> body)
    {
        var record = new Record(key, created);
        var json = new Utf8JsonReader(body);
        json.Read();
        EnterMember(ref json);
        while (NextName(ref json) is { } name)
            record.Attach(new Section(record, name, body[SkipValue(ref json)].ToArray()));
        EnterMember(ref json);
        while (NextName(ref json) is { } name && json.Read())
            record.Notes[name] = json.GetString()!;
        return record;
    }

    public static byte[] WriteFields(OrderedDictionary<string, Section.Field> fields)
    {
        var buffer = new ArrayBufferWriter<byte>();
        using var json = new Utf8JsonWriter(buffer);
        json.WriteStartObject();
        foreach ((string key, Section.Field field) in fields)
        {
            json.WritePropertyName(key);
            // Checked, so that a value that could not be read again is never saved.
            json.WriteRawValue(field.Json);
        }
        json.WriteEndObject();
        json.Flush();
        return buffer.WrittenSpan.ToArray();
    }

    /// <param name="only">When given, nothing but these keys is read.</param>
    public static OrderedDictionary<string, Section.Field> ReadFields(ReadOnlySpan<byte> stored, string[]? only = null)
    {
        OrderedDictionary<string, Section.Field> fields = [];
        var json = new Utf8JsonReader(stored);
        json.Read();
        while (NextName(ref json, only) is { } key)
            fields[key] = new Section.Field(Encoding.UTF8.GetString(stored[SkipValue(ref json)]), Revision: 0);
        return fields;
    }

    /// <summary>Tells a body that was damaged, also when it still reads as JSON.</summary>
    public static long Checksum(ReadOnlySpan<byte> body)
    {
        uint sum = uint.MaxValue;
        for (; body.Length >= sizeof(ulong); body = body[sizeof(ulong)..])
            sum = BitOperations.Crc32C(sum, System.Buffers.Binary.BinaryPrimitives.ReadUInt64LittleEndian(body));
        foreach (byte last in body)
            sum = BitOperations.Crc32C(sum, last);
        return sum;
    }

    private static void EnterMember(ref Utf8JsonReader json)
    {
        json.Read();
        json.Read();
    }

    /// <summary>Members that are not wanted are passed over without leaving garbage.</summary>
    private static string? NextName(ref Utf8JsonReader json, string[]? wanted = null)
    {
        while (json.Read() && json.TokenType == JsonTokenType.PropertyName)
        {
            if (wanted is null)
                return json.GetString();
            foreach (string name in wanted)
            {
                if (json.ValueTextEquals(name))
                    return name;
            }
            json.Skip();
        }
        return null;
    }

    private static Range SkipValue(ref Utf8JsonReader json)
    {
        json.Read();
        int start = (int)json.TokenStartIndex;
        json.Skip();
        return start..(int)json.BytesConsumed;
    }
}
