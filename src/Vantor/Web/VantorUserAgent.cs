/*
 * Puts together the User-Agent products from facts about the device; one transport joins them with
 * spaces, the other parses them one by one.
 */
using System.Text;

namespace CorvaneVantorSDK;

/// <summary>How both transports introduce themselves.</summary>
public static class VantorUserAgent
{
    public static readonly IReadOnlyList<string> Products =
    [
        "Mozilla/5.0",
        $"({PlatformName}; {Clean(DeviceFacts.SystemText)}; {Clean(DeviceFacts.Model)})",
        $"MorvuPlayer/{DeviceFacts.EngineVersion}",
        "Desktop",
        $"VantorSDK/{VantorConnect.Version}",
    ];

    private static string PlatformName =>
        DeviceFacts.Platform switch
        {
            "windows" => "Windows",
            "macos" => "Macintosh",
            _ => "Linux",
        };

    /// <summary>Makes a text fit to stand between the parentheses of a header.</summary>
    public static string Clean(string text)
    {
        var clean = new StringBuilder();
        // Starts as true so that leading separators leave no space. A run of separators shrinks to
        // one space, and a closing bracket at the very end leaves none: "Foo (x64) 1.2" becomes
        // "Foo x64 1_2", and "Foo (x64)" becomes "Foo x64".
        bool afterSeparator = true;
        for (int i = 0; i < text.Length; i++)
        {
            char c = text[i];
            bool breaksSyntax = c is '(' or ')' or '/';
            bool separates = breaksSyntax || char.IsWhiteSpace(c);
            if (!separates)
                clean.Append(c is ',' or '.' or < ' ' or > '~' ? '_' : c);
            else if (!afterSeparator && !(breaksSyntax && i == text.Length - 1))
                clean.Append(' ');
            afterSeparator = separates;
        }
        return clean.Replace("\\", "").ToString();
    }
}
