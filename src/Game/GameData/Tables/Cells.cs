using System.Globalization;

namespace Heist;

/// <summary>Turns the texts of cells into values, the same in every locale. A text that does not fit is a format error.</summary>
internal static class Cells
{
    public static int ToInt(string text) => TryInt(text, out int value) ? value : throw NotA("whole number", text);

    public static float ToFloat(string text) => TryFloat(text, out float value) ? value : throw NotA("number", text);

    public static bool TryInt(string? text, out int value) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out value);

    public static bool TryFloat(string? text, out float value) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out value) && float.IsFinite(value);

    public static T ToEnum<T>(string text)
        where T : struct, Enum => (T)ToEnum(typeof(T), text);

    public static object ToEnum(Type type, string text) =>
        Enum.TryParse(type, text, out object? value) && (Enum.IsDefined(type, value) || type.IsDefined(typeof(FlagsAttribute), false))
            ? value
            : throw NotA($"{type.Name} ({string.Join(", ", Enum.GetNames(type))})", text);

    /// <summary>Splits an entry such as "gold:50" and insists on the number of its parts.</summary>
    public static string[] Parts(string entry, int count)
    {
        string[] parts = entry.Split(':');
        return parts.Length >= count ? parts : throw NotA($"list of {count} parts with colons between them", entry);
    }

    /// <summary>Reads "item:amount,item:amount"; a later entry for an item replaces the earlier.</summary>
    public static Dictionary<string, int> ToRewards(string? text)
    {
        Dictionary<string, int> rewards = [];
        foreach (string entry in string.IsNullOrEmpty(text) ? [] : text.Split(','))
        {
            string[] parts = Parts(entry, 2);
            rewards[parts[0]] = ToInt(parts[1]);
        }

        return rewards;
    }

    public static FormatException NotA(string what, string text) => new($"'{text}' is not a {what}");
}
