/*
 * Cuts typed text to a two-character code in the right case, and passes a language to the SDK only
 * when the translations accept it.
 */
using L10n;

namespace CorvaneVantorSDK;

/// <summary>What both sample directors do with a typed country or language.</summary>
internal static class SampleOverrides
{
    private const int CodeLength = 2;

    public static string Country(string? typed) => Cut(typed).ToUpperInvariant();

    public static string Language(string? typed) => Cut(typed).ToLowerInvariant();

    public static void SwitchLanguage(string? code)
    {
        if (TextBible.SetLanguage(code))
            VantorConnect.instance.language = code!;
    }

    /// <summary>
    /// Null gives an empty text, "d" stays "d", and "deu" becomes "de".
    /// </summary>
    private static string Cut(string? typed) => typed?[..Math.Min(typed.Length, CodeLength)] ?? "";
}
