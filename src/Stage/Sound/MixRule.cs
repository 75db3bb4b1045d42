namespace Stage;

/// <summary>How the mixer treats a family of clips: those that share this object.</summary>
public sealed class MixRule
{
    /// <summary>So many play at once; for one more, the quietest gives way. Loops are never ended for it.</summary>
    public int Most { get; init; } = int.MaxValue;

    /// <summary>By how much music and background step back under it, when it is heard at full level.</summary>
    public float DuckDecibels { get; init; }

    /// <summary>Until they are back.</summary>
    public float DuckSeconds { get; init; }

    /// <summary>It is itself background, and steps back half as much again as the music.</summary>
    public bool IsBackground { get; init; }
}
