using System.Text.RegularExpressions;

namespace CorvaneVantorSDK;

/// <summary>The one form of the SDK's diagnostic lines.</summary>
public static partial class LogUtils
{
    public const string MASK = "***";

    public static void Log(string color, string tag, string content)
    {
        ArgumentNullException.ThrowIfNull(color);
        ArgumentNullException.ThrowIfNull(tag);
        ArgumentNullException.ThrowIfNull(content);
        Stage.Log.Info($"<color={color}>{tag}:</color> {content}");
    }

    /// <summary>Logs when the two sets of flags share a bit.</summary>
    public static void ConditionalLog<TFlags>(TFlags value, TFlags required, string color, string tag, string content)
        where TFlags : struct, IConvertible => ConditionalLog((value.ToInt64(null) & required.ToInt64(null)) != 0, color, tag, content);

    public static void ConditionalLog(bool condition, string color, string tag, string content)
    {
        if (condition)
            Log(color, tag, content);
    }

    /// <summary>A text that holds JSON, without the values that do not belong in a log: keys, e-mail addresses, identifiers and prize codes.</summary>
    public static string Masked(string text) => Confidential().Replace(text, $"$1\"{MASK}\"");

    [GeneratedRegex("""("(?:key|email|advertising_id|redemption_code|redemption_url|png_code)"\s*:\s*)"(?:[^"\\]|\\.)*["]""")]
    private static partial Regex Confidential();
}
