namespace Desktop;

/// <summary>One line of a script, ready to be played.</summary>
/// <param name="Place">File and line.</param>
internal sealed record ScriptStep(string Place, string Source, StepAttribute Kind, Action Play);
