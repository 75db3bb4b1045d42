using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Stage;

/// <summary>Forgiving readers for the standard JSON tree: what is absent or of the wrong kind reads as a neutral value.</summary>
public static class JsonTree
{
    /// <summary>For a stranger's text: a doubled member or a broken escape is a <see cref="JsonException"/> now, and not at some later reading.</summary>
    public static JsonNode? ParseWhole(string text)
    {
        try
        {
            var root = JsonNode.Parse(text, documentOptions: new() { AllowDuplicateProperties = false });
            ReadTexts(root);
            return root;
        }
        catch (Exception e) when (e is InvalidOperationException or ArgumentException)
        {
            throw new JsonException(e.Message, e);
        }

        static void ReadTexts(JsonNode? node)
        {
            _ = node.AsText();
            foreach (JsonNode? child in node.Children())
                ReadTexts(child);
        }
    }

    /// <summary>An array's elements, or an object's values.</summary>
    public static IEnumerable<JsonNode?> Children(this JsonNode? node) =>
        node is JsonObject members ? members.Select(member => member.Value) : node.Elements();

    /// <summary>Null for an absent member and for a null one; <see cref="HasMember"/> tells them apart.</summary>
    public static JsonNode? Member(this JsonNode? node, string name) => (node as JsonObject)?[name];

    public static bool HasMember(this JsonNode? node, string name) => node is JsonObject members && members.ContainsKey(name);

    public static IEnumerable<JsonNode?> Elements(this JsonNode? node) => node as JsonArray ?? [];

    public static bool IsText(this JsonNode? node) => node?.GetValueKind() == JsonValueKind.String;

    public static bool IsNumber(this JsonNode? node) => node?.GetValueKind() == JsonValueKind.Number;

    public static string AsText(this JsonNode? node, string fallback = "") => node.IsText() ? node!.ToString() : fallback;

    public static bool AsBool(this JsonNode? node) => node?.GetValueKind() == JsonValueKind.True;

    public static double AsDouble(this JsonNode? node, double fallback = 0) =>
        node.IsNumber() ? double.Parse(node!.ToJsonString(), CultureInfo.InvariantCulture) : fallback;

    /// <summary>A fraction is cut off.</summary>
    public static long AsLong(this JsonNode? node, long fallback = 0)
    {
        if (node.TryGetInteger(out long whole))
            return whole;
        return node.IsNumber() ? (long)node.AsDouble() : fallback;
    }

    /// <summary>True only for a number written without point or exponent that fits 64 bits.</summary>
    public static bool TryGetInteger(this JsonNode? node, out long value)
    {
        value = 0;
        return node.IsNumber()
            && (node!.AsValue().TryGetValue(out value) || long.TryParse(node.ToJsonString(), CultureInfo.InvariantCulture, out value));
    }
}
