using System.Globalization;

namespace Heist;

/// <summary>Short ways to the <see cref="TextBible"/> that also work where there is none, as on the server.</summary>
public static class Texts
{
    public static NumberFormatInfo NFI => TextBible.instance.Live()?.NFI ?? NumberFormatInfo.InvariantInfo;

    /// <summary>With a comma after each three digits, as <see cref="Fill"/> writes whole numbers too.</summary>
    public static string Number(long number) => number.ToString("N0", NFI);

    public static string Get(string volume, string? key) =>
        TextBible.instance.Live()?.GetText(volume, key) ?? TextBible.MissingVolume(volume);

    /// <summary>False where <see cref="Get"/> would give a marker.</summary>
    public static bool TryGet(string volume, string? key, out string text)
    {
        text = "";
        return TextBible.instance.Live()?.Find(volume, key, out text) == true;
    }

    public static string Format(string volume, string? key, params ReadOnlySpan<object?> args) =>
        TextBible.instance.Live()?.FormatText(volume, key, args) ?? TextBible.MissingVolume(volume);

    /// <summary>Fills numbered placeholders. A text that does not fit its arguments is logged and shown as it is.</summary>
    public static string Fill(IFormatProvider numbers, string text, params ReadOnlySpan<object?> args)
    {
        try
        {
            return string.Format(new Grouped(numbers), text, args);
        }
        catch (FormatException)
        {
            Debug.LogErrorf("The placeholders of '{0}' do not fit its {1} arguments", text, args.Length);
            return text;
        }
    }

    private sealed class Grouped(IFormatProvider numbers) : IFormatProvider, ICustomFormatter
    {
        public object? GetFormat(Type? type) => type == typeof(ICustomFormatter) ? this : numbers.GetFormat(type);

        public string Format(string? format, object? arg, IFormatProvider? provider) =>
            arg is IFormattable value
                ? value.ToString(string.IsNullOrEmpty(format) && arg is int or long ? "N0" : format, numbers)
                : $"{arg}";
    }
}
