using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using static CorvaneVantorSDK.VantorConnectInternal;

namespace CorvaneVantorSDK;

/// <summary>How replies are read: numbers and flags may come as texts, and what is absent or of the wrong kind is null, 0 or false.</summary>
public static class ReplyJson
{
    /// <summary>Null for an absent member and for a null one.</summary>
    public static JsonNode? Field(this JsonNode? json, string key) => json.Member(key);

    /// <summary>The text of a plain value of any kind.</summary>
    public static string? Text(this JsonNode? node) =>
        node?.GetValueKind() switch
        {
            JsonValueKind.String => node.AsText(),
            JsonValueKind.Number when node.TryGetInteger(out long whole) => whole.ToString(CultureInfo.InvariantCulture),
            JsonValueKind.Number => node.AsDouble().ToString(CultureInfo.InvariantCulture),
            JsonValueKind.True => bool.TrueString,
            JsonValueKind.False => bool.FalseString,
            _ => null,
        };

    public static string? Text(this JsonNode? json, string key) => json.Field(key).Text();

    /// <summary>Null also for the empty text and the word null.</summary>
    public static string? NullableText(this JsonNode? json, string key) => ReturnValues.ParseNullable(json.Text(key));

    public static bool IsTrue(this JsonNode? json, string key) => ReturnValues.IsTrue(json.Text(key));

    public static bool TryGetNumber(this JsonNode? node, out double number) =>
        double.TryParse(node.Text(), NumberStyles.Float, CultureInfo.InvariantCulture, out number) && double.IsFinite(number);

    public static double Number(this JsonNode? json, string key) => json.Field(key).TryGetNumber(out double number) ? number : 0;

    /// <summary>Cut toward zero.</summary>
    public static int Int(this JsonNode? json, string key) => (int)json.Number(key);

    public static long Ticks(this JsonNode? json, string key, long fallback = 0) =>
        DateTimeUtils.ParseTicks(json.Text(key), DateTimeUtils.Format, fallback);

    /// <summary>The member of exactly this name, or the value that a decimal number spells.</summary>
    public static T ParseName<T>(string? text, T fallback)
        where T : struct, Enum
    {
        if (int.TryParse(text, CultureInfo.InvariantCulture, out int value))
            return (T)Enum.ToObject(typeof(T), value);
        return text != null && Enum.IsDefined(typeof(T), text) ? Enum.Parse<T>(text) : fallback;
    }

    /// <summary>A record of each child. One that cannot be built is logged and left out.</summary>
    public static List<T> ReadEach<T>(this JsonNode? node, Func<JsonNode, T> build)
        where T : class => [.. node.Children().Select(child => child.TryRead(build)).OfType<T>()];

    /// <summary>Reads the elements of an array in which a null is no fault.</summary>
    public static List<T> ReadPresent<T>(this JsonNode? node, Func<JsonNode, T> build)
        where T : class => [.. node.Elements().Select(element => element?.TryRead(build)).OfType<T>()];

    /// <summary>Null, with a line in the log, for a record that cannot be built.</summary>
    public static T? TryRead<T>(this JsonNode? json, Func<JsonNode, T> build)
        where T : class
    {
        try
        {
            ArgumentNullException.ThrowIfNull(json);
            return build(json);
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            return null;
        }
    }
}
