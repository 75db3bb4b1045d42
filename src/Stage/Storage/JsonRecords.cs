using System.Text.Json;
using System.Text.Json.Serialization;

namespace Stage;

/// <summary>JSON to and from plain records: names match exactly, missing members keep their initial values, others are ignored.</summary>
public static class JsonRecords
{
    public static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
    };

    /// <exception cref="JsonException">The text is malformed, or a member is of the wrong kind.</exception>
    public static T Read<T>(string json) => JsonSerializer.Deserialize<T>(json, Options) ?? throw new JsonException("The record is null.");

    public static string Write<T>(T record) => JsonSerializer.Serialize(record, Options);
}
