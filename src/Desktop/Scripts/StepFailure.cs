namespace Desktop;

/// <summary>A step of a script could not be done; the message says why.</summary>
internal sealed class StepFailure(string message) : Exception(message);
