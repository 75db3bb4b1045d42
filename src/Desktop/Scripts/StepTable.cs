/*
 * Turns the words of a script line into a ScriptStep by searching the assembly's static methods
 * that carry a StepAttribute. Understand goes through the patterns in the order of Known, and the
 * first that Bind can match with all words wins. Arguments are converted at once, while the script
 * is read, but the method itself runs only when the step's Play is called.
 */
using System.Globalization;
using System.Reflection;

namespace Desktop;

/// <summary>Finds the <see cref="StepAttribute"/> method that a line of a script means.</summary>
internal static class StepTable
{
    private const string Blank = "_";

    // Fuller patterns first, so that "tap _ in _" is tried before "tap _".
    private static readonly (MethodInfo Method, StepAttribute Mark)[] Known =
    [
        .. typeof(StepTable)
            .Assembly.GetTypes()
            .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            .SelectMany(method => method.GetCustomAttributes<StepAttribute>().Select(mark => (method, mark)))
            .OrderByDescending(step => step.mark.Words.Count(word => word != Blank)),
    ];

    /// <summary>Null when no step takes these words.</summary>
    public static ScriptStep? Understand(string place, string source, string[] words)
    {
        foreach ((MethodInfo method, StepAttribute mark) in Known)
        {
            if (Bind(method.GetParameters(), mark.Words, words) is { } arguments)
            {
                // Without DoNotWrapExceptions a StepFailure would arrive inside a
                // TargetInvocationException, and ScriptPlayer would not catch it.
                return new ScriptStep(place, source, mark, () =>
                    method.Invoke(null, BindingFlags.DoNotWrapExceptions, null, arguments, null)
                );
            }
        }
        return null;
    }

    private static object?[]? Bind(ParameterInfo[] parameters, string[] pattern, string[] words)
    {
        var rest = new Queue<string>(words);
        List<object?> arguments = [];
        try
        {
            foreach (string expected in pattern)
            {
                // Only blanks add arguments, so their count is the index of the next parameter:
                // for "boards of _ counted _", the words "boards of x counted 5" give "x", then 5.
                // A pattern therefore needs one blank for each parameter.
                if (expected == Blank)
                    arguments.Add(Take(parameters[arguments.Count], rest));
                else if (!rest.TryDequeue(out string? word) || word != expected)
                    return null;
            }
        }
        catch (Exception mistake) when (mistake is FormatException or OverflowException)
        {
            // A word that does not convert only rules out this pattern; the next one is still
            // tried.
            return null;
        }
        // Words left over reject the pattern: "wait 5 6" is no "wait _". A step without parameters
        // gives an empty array, which still counts as a match.
        return rest.Count == 0 ? [.. arguments] : null;
    }

    private static object? Take(ParameterInfo parameter, Queue<string> rest)
    {
        if (parameter.ParameterType == typeof(string[]))
            return Enumerable.Range(0, rest.Count).Select(_ => rest.Dequeue()).ToArray();
        if (rest.TryDequeue(out string? word))
            return Convert(word, parameter.ParameterType);
        return parameter.HasDefaultValue ? parameter.DefaultValue : throw new FormatException();
    }

    private static object? Convert(string word, Type type)
    {
        if (type == typeof(string))
            return word;
        if (type == typeof(bool))
            return word is "on" or "off" ? word == "on" : throw new FormatException();
        if (type == typeof(float))
            return Finite(float.Parse(word, NumberStyles.Float, CultureInfo.InvariantCulture));
        // A digit key is named D5, while a bare 5 would be parsed as the enumeration's numeric
        // value.
        if (type.IsEnum)
            return Named(type == typeof(Key) && word is [>= '0' and <= '9'] ? "D" + word : word, type);
        return type.GetMethod("Parse", [typeof(string)])!.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [word], null);
    }

    /// <summary>
    /// float.Parse accepts "NaN" and turns "1e99" into infinity, neither of which can be counted in
    /// frames.
    /// </summary>
    private static float Finite(float number) => float.IsFinite(number) ? number : throw new FormatException();

    private static object Named(string word, Type type) =>
        Enum.TryParse(type, word, ignoreCase: true, out object? value) && Enum.IsDefined(type, value) ? value : throw new FormatException();
}
