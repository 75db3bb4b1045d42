/*
 * Reshapes text: shortens strings, converts them to ASCII or snake case, unifies newlines, and
 * prints values and lists. The string converters give null back for null, while SimplifyNewlines
 * and AppendList throw on it. AppendObject and AppendList call each other, so nested lists print
 * to their full depth.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace CorvaneVantorSDK;

public static partial class StringUtils
{
    [return: NotNullIfNotNull(nameof(str))]
    public static string? Truncate(string? str, int length, string? sequence = "") => str?.Length > length ? str[..length] + sequence : str;

    /// <summary>
    /// Keeps the end of the string: ("abcdef", 2, "..") gives "..ef", so sequence comes on top of
    /// length.
    /// </summary>
    [return: NotNullIfNotNull(nameof(str))]
    public static string? TruncateReverse(string? str, int length, string? sequence = "") =>
        str?.Length > length ? sequence + str[^length..] : str;

    [return: NotNullIfNotNull(nameof(str))]
    public static string? ToASCII(string? str) => str == null ? null : Encoding.ASCII.GetString(Encoding.ASCII.GetBytes(str));

    [return: NotNullIfNotNull(nameof(str))]
    public static string? ToSnakeCase(string? str, ToSnakeCaseFlags flags = ToSnakeCaseFlags.None)
    {
        if (str == null)
            return null;

        bool keepsRuns = !flags.HasFlag(ToSnakeCaseFlags.SeparateConsecutiveUppercase);
        var snake = new StringBuilder();
        for (int i = 0; i < str.Length; i++)
        {
            // Without the flag, a capital between two capitals gets no underscore: "HTTPServer"
            // gives "http_server", with the flag "h_t_t_p_server". The last letter has no capital
            // after it, so "myID" gives "my_i_d" either way.
            if (i > 0 && IsUpper(i) && !(keepsRuns && IsUpper(i - 1) && IsUpper(i + 1)))
                snake.Append('_');
            snake.Append(char.ToLowerInvariant(str[i]));
        }
        return snake.ToString();

        bool IsUpper(int place) => place < str.Length && char.IsUpper(str[place]);
    }

    public static string SimplifyNewlines(string value)
    {
        ArgumentNullException.ThrowIfNull(value);
        return ForeignNewline().Replace(value, "\n");
    }

    public static void AppendObject(StringBuilder sb, object? value)
    {
        if (value is IList list)
            AppendList(sb, list);
        else
            sb.Append(Convert.ToString(value, CultureInfo.InvariantCulture));
    }

    public static void AppendList(StringBuilder sb, IList list)
    {
        ArgumentNullException.ThrowIfNull(sb);
        ArgumentNullException.ThrowIfNull(list);
        sb.Append("{ ");
        for (int i = 0; i < list.Count; i++)
            AppendObject(sb.Append(i > 0 ? ", " : ""), list[i]);
        sb.Append(" }");
    }

    /// <summary>
    /// The pairs stand before the lone \r, or "\r\n" would turn into two newlines.
    /// </summary>
    [GeneratedRegex(@"\r\n|\n\r|\r")]
    private static partial Regex ForeignNewline();
}
