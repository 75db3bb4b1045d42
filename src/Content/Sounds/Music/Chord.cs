namespace Content.Sounds;

/// <summary>A chord in its place. The root is a semitone from C; hand and scale are semitones from the root.</summary>
/// <param name="Root">From 0 to 11.</param>
/// <param name="Hand">Third, seventh and colours, for the accompanist.</param>
/// <param name="Scale">The steps that the bass may walk on.</param>
/// <param name="Start">In beats.</param>
/// <param name="Beats">How long it holds.</param>
internal sealed record Chord(int Root, int[] Hand, int[] Scale, double Start, double Beats)
{
    private const string Home = "Dm69";
    private const double HalfStepCost = 14;

    private static readonly int[] Dorian = [0, 2, 3, 5, 7, 9, 10];
    private static readonly int[] Mixolydian = [0, 2, 4, 5, 7, 9, 10];

    private static readonly Dictionary<string, (int[] Hand, int[] Scale)> Kinds = new()
    {
        ["m69"] = ([3, 7, 9, 14], Dorian),
        ["m6"] = ([3, 7, 9, 12], [0, 2, 3, 5, 7, 9, 11]),
        ["m9"] = ([3, 7, 10, 14], Dorian),
        ["m7"] = ([3, 7, 10, 12], Dorian),
        ["13"] = ([4, 10, 14, 21], Mixolydian),
        ["9#11"] = ([4, 10, 14, 18], [0, 2, 4, 6, 7, 9, 10]),
        ["7b9"] = ([4, 7, 10, 13], [0, 1, 4, 5, 7, 8, 10]),
        ["7alt"] = ([4, 10, 15, 20], [0, 1, 3, 4, 6, 8, 10]),
        ["9sus"] = ([5, 7, 10, 14], [0, 2, 5, 7, 9, 10]),
        ["maj9"] = ([4, 7, 11, 14], [0, 2, 4, 7, 9, 11]),
        ["69"] = ([4, 7, 9, 14], [0, 2, 4, 7, 9]),
        ["m7b5"] = ([3, 6, 10, 12], [0, 3, 5, 6, 8, 10]),
        ["dim7"] = ([0, 3, 6, 9], [0, 2, 3, 5, 6, 8, 9]),
    };

    public int Fifth => Scale.Contains(7) ? 7 : 6;

    /// <summary>The chords of a bar share it evenly; % repeats the bar before.</summary>
    public static List<Chord> Progression(string? text, int barCount, int beatsPerBar)
    {
        string[] bars = (text ?? Home).Split('|');
        string[] names = [Home];
        List<Chord> chords = [];
        for (int bar = 0; bar < barCount; bar++)
        {
            if (bars[bar % bars.Length].Split(' ', StringSplitOptions.RemoveEmptyEntries) is not ["%"] and var written)
                names = written;
            double beats = (double)beatsPerBar / names.Length;
            chords.AddRange(names.Select((name, index) => Read(name, bar * beatsPerBar + index * beats, beats)));
        }
        return chords;
    }

    /// <summary>The hand stays near its place, moves as little as it can, and avoids half steps.</summary>
    public int[] Voice(int[]? before, int centre)
    {
        int[] tones = [.. Hand.Select(step => (Root + step) % 12).Distinct()];
        IEnumerable<int[]> voicings =
            from lowest in Enumerable.Range(0, tones.Length)
            from octave in Enumerable.Range(centre / 12 - 2, 5)
            select Stack([.. tones[lowest..], .. tones[..lowest]], 12 * octave);
        return voicings.MinBy(notes =>
            Math.Abs(notes.Average() - centre) * 1.2
            + HalfStepCost * notes.Count(note => notes.Contains(note + 1))
            + (before is null ? 0 : notes.Sum(note => before.Min(old => Math.Abs(old - note))))
        )!;
    }

    private static int[] Stack(int[] tones, int floor)
    {
        int[] notes = new int[tones.Length];
        for (int i = 0; i < tones.Length; floor = notes[i++] + 1)
            notes[i] = floor + (tones[i] - floor % 12 + 12) % 12;
        return notes;
    }

    private static Chord Read(string name, double start, double beats)
    {
        int rootLength = name is [_, '#' or 'b', ..] ? 2 : 1;
        (int[] hand, int[] scale) = SoundText.Pick(Kinds, name[rootLength..], "kind of chord");
        return new Chord(Signal.NoteNumber(name[..rootLength] + "4") % 12, hand, scale, start, beats);
    }
}
