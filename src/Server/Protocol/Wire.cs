using Vq8;

namespace Server;

/// <summary>
/// Writes JSON the way the client can read it: no exponents, no point in a whole number, flags as 0 and 1, and never a null.
/// Nothing is sent that did not pass through here.
/// </summary>
internal static class Wire
{
    private const double LargestNumber = 9e15;

    // Every value that is put into a record passes through it, and a new writer is four kilobytes.
    [ThreadStatic]
    private static Json? scratch;

    /// <summary>The header goes first: the client reads none behind a very long payload.</summary>
    public static string Frame(string id, int index, long now, string? error, Action<Json>? writePayloadMembers)
    {
        Json json = new Json().BeginObject().Name("id").Value(id).Name("index").Value(index).Name("ts").Value(now).Name("tsoff").Value(0);
        if (error is not null)
            json.Name("error").Value(error);
        json.Name("payload").BeginObject();
        writePayloadMembers?.Invoke(json);
        return json.EndObject().EndObject().ToString();
    }

    public static string Text(JsonNode node) => (scratch ??= new Json()).Clear().Node(node).ToString();

    public static Json Key(this Json json, string name) => json.Name(Json.Escape(name));

    public static Json Members(this Json json, JsonObject members)
    {
        foreach ((string name, JsonNode? value) in members)
        {
            if (value is not null)
                json.Key(name).Node(value);
        }
        return json;
    }

    private static Json Node(this Json json, JsonNode? node) =>
        node?.GetValueKind() switch
        {
            JsonValueKind.Object => json.BeginObject().Members(node.AsObject()).EndObject(),
            JsonValueKind.Array => node.AsArray().Aggregate(json.BeginArray(), Node).EndArray(),
            JsonValueKind.Number => node.TryGetInteger(out long whole) ? json.Value(whole) : json.Verbatim(Decimals(node.AsDouble())),
            JsonValueKind.True or JsonValueKind.False => json.Value(node.AsBool() ? 1 : 0),
            _ => json.Value(node.AsText()),
        };

    private static string Decimals(double number) =>
        ((decimal)Math.Clamp(number, -LargestNumber, LargestNumber)).ToString("0.#################", CultureInfo.InvariantCulture);
}
