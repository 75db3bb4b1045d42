using System.Diagnostics;
using System.Text;
using System.Text.RegularExpressions;

namespace Stage;

public enum LogKind
{
    Error = 0,
    Assert = 1,
    Warning = 2,
    Log = 3,
    Exception = 4,
}

public delegate void LogListener(string text, string stack, LogKind kind);

/// <summary>The one log of the process. Any thread may write; listeners are always told on the main thread.</summary>
public static partial class Log
{
    private static readonly Lock Gate = new();
    private static readonly bool[] WithStack = [true, true, false, false, true];
    private static readonly Dictionary<string, (string Text, int Count)> Thrown = [];
    private static int errorCount;

    /// <summary>Raised inside the call for a line of the main thread, at the start of the next frame for the others.</summary>
    public static event LogListener? Written;

    /// <summary>Where lines are printed; none for silence.</summary>
    public static TextWriter? Output { get; set; } = Console.Error;

    /// <summary>The least grave kind that is printed. Listeners hear everything.</summary>
    public static LogKind Threshold { get; set; } = LogKind.Warning;

    /// <summary>Errors, failed assertions and exceptions since the world began, repeats included.</summary>
    public static int ErrorCount => errorCount;

    public static bool IsFault(LogKind kind) => kind is LogKind.Error or LogKind.Assert or LogKind.Exception;

    public static bool TakesStack(LogKind kind) => WithStack[(int)kind];

    public static void SetTakesStack(LogKind kind, bool takes) => WithStack[(int)kind] = takes;

    public static void Info(string text, object? context = null) => Write(LogKind.Log, text, context);

    public static void Warning(string text, object? context = null) => Write(LogKind.Warning, text, context);

    public static void Error(string text, object? context = null) => Write(LogKind.Error, text, context);

    public static void Write(LogKind kind, string text, object? context = null)
    {
        string stack = TakesStack(kind) ? Describe(new StackTrace()) : "";
        Emit(kind, text, stack, context, IsFault(kind) || kind <= Threshold ? stack : null);
    }

    /// <summary>The same exception from the same place is printed once and then only counted. Listeners hear it every time.</summary>
    public static void Exception(Exception exception, object? context = null)
    {
        string text = $"{exception.GetType().Name}: {exception.Message}";
        string key = exception.GetType().Name + (exception.StackTrace ?? exception.Message);
        int count;
        lock (Gate)
        {
            count = Thrown.GetValueOrDefault(key).Count + 1;
            Thrown[key] = (text, count);
        }
        string? printedStack = count > 1 ? null : exception.InnerException?.ToString() ?? exception.StackTrace ?? "";
        Emit(LogKind.Exception, text, Describe(new StackTrace(exception)), context, printedStack);
    }

    internal static void ReportRepeats()
    {
        lock (Gate)
        {
            foreach ((string text, int count) in Thrown.Values.Where(thrown => thrown.Count > 1).ToArray())
                Warning($"Thrown {count} times: {text}");
            Thrown.Clear();
        }
    }

    internal static void RestartCount() => errorCount = 0;

    /// <param name="printedStack">None for a line that is not printed.</param>
    private static void Emit(LogKind kind, string text, string stack, object? context, string? printedStack)
    {
        if (text.Contains("color", StringComparison.Ordinal))
            text = ColourTag().Replace(text, "");
        if (IsFault(kind))
            Interlocked.Increment(ref errorCount);
        if (printedStack != null)
            Print(kind, context is null ? text : $"{text} [{context}]", printedStack);

        if (World.IsMainThread)
            Raise(text, stack, kind);
        else
            World.Post(() => Raise(text, stack, kind));
    }

    private static void Print(LogKind kind, string text, string stack)
    {
        const int MostFrames = 8;
        var line = new StringBuilder($"{Clock.Time, 7:0.00} {kind.ToString().ToLowerInvariant()}: {text}");
        foreach (string frame in stack.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).Take(MostFrames))
            line.Append("\n          ").Append(frame);
        lock (Gate)
            Output?.WriteLine(line);
    }

    private static void Raise(string text, string stack, LogKind kind)
    {
        foreach (LogListener listener in Delegate.EnumerateInvocationList(Written))
        {
            try
            {
                listener(text, stack, kind);
            }
            catch (Exception exception)
            {
                // Only printed: logging it would call the same listener again.
                Print(LogKind.Exception, exception.Message, exception.StackTrace ?? "");
            }
        }
    }

    /// <summary>One frame a line as <c>Namespace.Class:Method (Types)</c>, the same from run to run.</summary>
    private static string Describe(StackTrace trace)
    {
        var text = new StringBuilder();
        foreach (StackFrame frame in trace.GetFrames())
        {
            if (frame.GetMethod() is not { DeclaringType: { } type } method || type == typeof(Log))
                continue;
            text.Append(type.FullName ?? type.Name).Append(':').Append(method.Name).Append(" (");
            text.AppendJoin(", ", method.GetParameters().Select(parameter => parameter.ParameterType.Name)).Append(")\n");
        }
        return text.ToString();
    }

    [GeneratedRegex("</?color(=[^>]*)?>")]
    private static partial Regex ColourTag();
}
