/*
 * Supplies tagging, exception logging, assertions, timing and developer-console helpers to the
 * client. The format helpers prepend the tags that LogCollector reads, and WriteInfo is the route
 * by which info text reaches the stage log. A failed assertion writes an error before it throws or
 * breaks. The switches are static, so a change affects every caller.
 */
using System.Diagnostics;

namespace Vq8;

/// <summary>The logging front of the whole client. Info lines start with "[INFO]" and errors with "[ERROR]"; Log and Logf write nothing.</summary>
public static partial class Debug
{
    /// <summary>Gates <see cref="ILog"/> only.</summary>
    public static bool infoLoggingEnabled = true;
    public static bool throwOnAssert;

    public static bool isDebugBuild => DevConsole.IsDebugBuild;

    public static bool developerConsoleVisible
    {
        get => DevConsole.Visible;
        set => DevConsole.Visible = value;
    }

    public static string InfoFormat(object? msg) => $"{LogCollector.InfoTag}{msg}";

    public static string InfoFormatf(string fmt, params object?[] args) => InfoFormat(string.Format(fmt, args));

    public static string ErrorFormat(object? msg) => $"{LogCollector.ErrorTag}{msg}";

    public static string ErrorFormatf(string fmt, params object?[] args) => ErrorFormat(string.Format(fmt, args));

    /// <summary>
    /// Hands msg back unchanged, so the mode has no effect on the text.
    /// </summary>
    public static T Colorize<T>(LogMode mode, T msg) => msg;

    /// <summary>
    /// Adds no tag, so LogCollector keeps the line from the server unless the text itself starts
    /// with the info tag.
    /// </summary>
    public static void ILog(object? msg, Mortal? context = null)
    {
        if (infoLoggingEnabled)
            WriteInfo($"{msg}", context);
    }

    public static void LogException(Exception e, Mortal? context = null) => Stage.Log.Exception(e, context);

    public static void LogException(Component component, Exception e) => LogException(e, component);

    public static void Assert(bool cond) => Assert(null, cond);

    public static void Assert(Component? component, bool cond)
    {
        if (cond)
            return;
        Stage.Log.Error("ASSERT", component);
        // The error is written first, so the log has it even if a caller swallows the exception.
        // Throwing also means that Break is not reached.
        if (throwOnAssert)
            throw new AssertionException("Assertion failed");
        Break();
    }

    public static void Assertf(bool cond, string fmt, params object?[] args) => Assertf(null, cond, fmt, args);

    public static void Assertf(Component? component, bool cond, string fmt, params object?[] args)
    {
        if (cond)
            return;
        // Formatted only on failure, though the arguments themselves are evaluated on every call.
        Stage.Log.Error(string.Format(fmt, args), component);
        Break();
    }

    /// <summary>
    /// The tick is a raw Stopwatch timestamp, not a time of day; pass it to Tock to get the seconds
    /// elapsed.
    /// </summary>
    public static void Tick(out long tick) => tick = Stopwatch.GetTimestamp();

    public static void Tock(long tick, out double secs) => secs = Stopwatch.GetElapsedTime(tick).TotalSeconds;

    public static void ClearDeveloperConsole() => DevConsole.Clear();

    public static void Break() => DevConsole.Break();

    public static void DrawLine(Vector3 start, Vector3 end, Colour? colour = null, float duration = 0, bool depthTest = true) =>
        DevConsole.DrawLine(start, end, colour, duration, depthTest);

    public static void DrawRay(Vector3 start, Vector3 dir, Colour colour, float duration = 0, bool depthTest = true) =>
        DevConsole.DrawRay(start, dir, colour, duration, depthTest);

    private static void WriteInfo(string text, Mortal? context)
    {
        // Stack capture is a setting of the shared log, so it is saved, switched off for this one
        // line and put back; a log that had it off keeps it off.
        bool takesStack = Stage.Log.TakesStack(LogKind.Log);
        Stage.Log.SetTakesStack(LogKind.Log, false);
        Stage.Log.Info(text, context);
        Stage.Log.SetTakesStack(LogKind.Log, takesStack);
    }

    /// <summary>Thrown by a failed assertion while <see cref="throwOnAssert"/> is set.</summary>
    public sealed class AssertionException(string? message = null, Exception? inner = null) : Exception(message, inner);
}
