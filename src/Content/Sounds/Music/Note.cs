namespace Content.Sounds;

/// <summary>One note of a section. Start and length are in beats, the pitch in semitones; a drum's is 0.</summary>
internal sealed record Note(string Player, double Start, double Length, int Pitch, double Force)
{
    public double Decibels { get; init; }

    /// <summary>Beside the player's own place.</summary>
    public double Side { get; init; }

    /// <summary>It was not written, but found for a chord.</summary>
    public bool Accompanies { get; init; }

    public double End => Start + Length;
}
