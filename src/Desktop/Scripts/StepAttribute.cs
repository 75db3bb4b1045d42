namespace Desktop;

/// <summary>
/// Makes a static method a step of scripts. Each <c>_</c> of the pattern takes one word for the next parameter; parameters with a default
/// may be left out at the end, and a last <c>string[]</c> takes all remaining words. A parameter is a text, <c>on</c> or <c>off</c>, a name of
/// an enumeration, or anything with a static <c>Parse(string)</c> that throws <see cref="FormatException"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
internal sealed class StepAttribute(string pattern) : Attribute
{
    public string[] Words { get; } = pattern.Split(' ');

    /// <summary>At the head of a script, or right after a restart, the step is played before the game starts.</summary>
    public bool Prepares { get; init; }

    /// <summary>The program ends with this step, and the rest of the script is played by a new one.</summary>
    public bool EndsLife { get; init; }
}
