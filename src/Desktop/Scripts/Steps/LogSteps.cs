namespace Desktop;

/// <summary>The steps that read the log.</summary>
internal static class LogSteps
{
    public const string Unexpected = "Not expected: ";

    private static readonly List<string> Lines = [];
    private static readonly List<string> Errors = [];
    private static readonly List<string> ExpectedErrors = [];

    // A cast plays in real time, in which a busy machine's engagement service may answer too late.
    private static readonly List<string> ToleratedErrors = Troupe.Part is null ? [] : ["Timeout after "];

    public static void Listen() =>
        Log.Written += static (text, _, kind) =>
        {
            Lines.Add(text);
            if (Log.IsFault(kind))
                Errors.Add(text);
        };

    public static void Forget() => Lines.Clear();

    /// <summary>The errors of this life are just those that its script expects.</summary>
    public static bool ErrorsAreAsExpected()
    {
        List<string> unmatched = [.. Errors];
        foreach (string expected in ExpectedErrors)
        {
            if (unmatched.Find(line => line.Contains(expected, StringComparison.Ordinal)) is not { } match)
            {
                Console.Error.WriteLine($"The error \"{expected}\" was expected and did not come.");
                return false;
            }
            unmatched.Remove(match);
        }
        unmatched.RemoveAll(line => ToleratedErrors.Exists(text => line.Contains(text, StringComparison.Ordinal)));
        foreach (string line in unmatched.Distinct())
            Console.Error.WriteLine(Unexpected + line);

        // What another thread logs at the very end is counted, but no longer heard.
        return ToleratedErrors.Count > 0 ? unmatched.Count == 0 : Log.ErrorCount == ExpectedErrors.Count;
    }

    [Step("log _ _")]
    private static void Logged(string text, float seconds = 0) =>
        ScriptPlayer.Await(
            () => Lines.Exists(line => line.Contains(text, StringComparison.Ordinal)),
            seconds,
            "no such line has been logged"
        );

    [Step("error _", Prepares = true)]
    private static void ExpectError(string text) => ExpectedErrors.Add(text);

    [Step("tolerate _", Prepares = true)]
    private static void Tolerate(string[] texts) => ToleratedErrors.AddRange(texts);
}
