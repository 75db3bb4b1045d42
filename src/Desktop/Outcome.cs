namespace Desktop;

/// <summary>The program's exit code.</summary>
internal enum Outcome
{
    Fine = 0,

    /// <summary>A script step or a check failed, or an unattended run logged an error.</summary>
    Failed = 1,

    WrongUse = 2,
}

/// <summary>The program cannot start as asked; the message is one plain sentence for the player.</summary>
internal sealed class UsageException(string message) : Exception(message);
