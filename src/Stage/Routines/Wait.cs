namespace Stage;

/// <summary>
/// What a routine can yield besides <c>null</c> (one frame), another <see cref="IEnumerator"/>, an <see cref="Operation"/> or a
/// <see cref="Task"/>. Waits keep no state, so one may be kept and yielded again.
/// </summary>
public sealed class Wait
{
    private Wait() { }

    /// <summary>Until the cameras of this frame have drawn.</summary>
    public static Wait EndOfFrame { get; } = new();

    internal float Duration { get; private init; }

    internal bool InRealTime { get; private init; }

    internal Func<bool>? Condition { get; private init; }

    /// <summary>Scaled time; even 0 costs one frame.</summary>
    public static Wait Seconds(float seconds) => new() { Duration = seconds };

    public static Wait RealSeconds(float seconds) => new() { Duration = seconds, InRealTime = true };

    /// <summary>Tested at once, then every frame.</summary>
    public static Wait Until(Func<bool> condition) => new() { Condition = condition };

    public static Wait While(Func<bool> condition) => Until(() => !condition());
}
