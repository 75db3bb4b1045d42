/*
 * Funnels the info, warning and error overloads into three exits: WriteInfo for info, and the
 * stage log's Warning and Error for the rest. The overloads only reorder arguments or run
 * string.Format before they call a simpler form. A LogMode is dropped on the way. Info and error
 * text gets its tag here, while warnings go out untagged.
 */
namespace Vq8;

public static partial class Debug
{
    /// <summary>
    /// The tag decides whether LogCollector forwards the line: it passes over lines of kind Log
    /// that lack it.
    /// </summary>
    public static void Info(object? msg, Mortal? context = null) => WriteInfo(InfoFormat(msg), context);

    public static void Info(Component component, object? msg) => Info(msg, context: component);

    public static void Info(Component component, LogMode mode, object? msg) => Info(msg, context: component);

    /// <summary>
    /// Literal braces in fmt must be doubled, and a placeholder without an argument throws a
    /// FormatException in the caller.
    /// </summary>
    public static void Infof(string fmt, params object?[] args) => Info(string.Format(fmt, args));

    public static void Infof(Mortal? context, string fmt, params object?[] args) => Info(string.Format(fmt, args), context);

    public static void Infof(Mortal? context, LogMode mode, string fmt, params object?[] args) => Infof(context, fmt, args);

    public static void LogWarning(object? msg, Mortal? context = null) => Stage.Log.Warning($"{msg}", context);

    public static void LogWarning(LogMode mode, object? msg, Mortal? context = null) => LogWarning(msg, context);

    public static void LogWarning(Component component, object? msg) => LogWarning(msg, context: component);

    public static void LogWarning(Component component, LogMode mode, object? msg) => LogWarning(msg, context: component);

    public static void LogWarningf(string fmt, params object?[] args) => LogWarning(string.Format(fmt, args));

    public static void LogWarningf(LogMode mode, string fmt, params object?[] args) => LogWarningf(fmt, args);

    public static void LogWarningf(Mortal? context, string fmt, params object?[] args) => LogWarning(string.Format(fmt, args), context);

    public static void LogWarningf(Mortal? context, LogMode mode, string fmt, params object?[] args) => LogWarningf(context, fmt, args);

    /// <summary>
    /// By the tag LogCollector knows the client's own errors: it strips the tag and sends tpError
    /// as false.
    /// </summary>
    public static void LogError(object? msg, Mortal? context = null) => Stage.Log.Error(ErrorFormat(msg), context);

    public static void LogError(LogMode mode, object? msg, Mortal? context = null) => LogError(msg, context);

    public static void LogError(Component component, object? msg) => LogError(msg, context: component);

    public static void LogError(Component component, LogMode mode, object? msg) => LogError(msg, context: component);

    public static void LogErrorf(string fmt, params object?[] args) => LogError(string.Format(fmt, args));

    public static void LogErrorf(LogMode mode, string fmt, params object?[] args) => LogErrorf(fmt, args);

    public static void LogErrorf(Mortal? context, string fmt, params object?[] args) => LogError(string.Format(fmt, args), context);

    public static void LogErrorf(Mortal? context, LogMode mode, string fmt, params object?[] args) => LogErrorf(context, fmt, args);
}
