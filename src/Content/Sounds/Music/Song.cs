namespace Content.Sounds;

/// <summary>A piece of music: its pace, and the order of its sections.</summary>
internal sealed class Song
{
    private const string Keys = "tempo swing beats loud gain takes like intro loop outro";

    private readonly Dictionary<string, string> settings;
    private readonly Dictionary<string, Section> sections;

    public Song(Score score, SoundText line, Dictionary<string, Section> ownSections)
    {
        Score = score;
        Name = line.Words[1];
        settings = line.Settings(Keys, skipped: 2);
        sections = ownSections;
        if (settings.TryGetValue("like", out string? other))
        {
            Song model = SoundText.Pick(score.Songs, other, "earlier song");
            sections = model.sections;
            foreach ((string key, string value) in model.settings)
                settings.TryAdd(key, value);
        }
        FramesPerBeat = Signal.Frames(60 / Number("tempo", "120"));
        Swing = Number("swing", "0.5");
        BeatsPerBar = (int)Number("beats", "4");
        Loudness = Number("loud", "-22");
        Decibels = Number("gain", "0");
        Intro = Pieces("intro", takes: 1);
        Loop = Pieces("loop", (int)Number("takes", "1"));
        Outro = Pieces("outro", takes: 1);
    }

    public Score Score { get; }

    public string Name { get; }

    /// <summary>A whole number, which is why pieces join on the sample.</summary>
    public int FramesPerBeat { get; }

    /// <summary>The place of the off-beat; 0.5 is even.</summary>
    public double Swing { get; }

    public int BeatsPerBar { get; }

    /// <summary>What the loop should measure, in LUFS.</summary>
    public double Loudness { get; }

    /// <summary>What brings it there. Written down, since no piece can wait until the whole song has been made and measured.</summary>
    public double Decibels { get; }

    public Piece[] Intro { get; }

    public Piece[] Loop { get; }

    public Piece[] Outro { get; }

    public double SecondsPerBeat => Signal.Seconds(FramesPerBeat);

    private double Number(string key, string fallback) => SoundText.Real(settings.GetValueOrDefault(key, fallback));

    private Piece[] Pieces(string key, int takes)
    {
        Piece[] pieces =
        [
            .. from take in Enumerable.Range(0, takes)
            from name in settings.GetValueOrDefault(key, "").Split(',', StringSplitOptions.RemoveEmptyEntries)
            let section = SoundText.Pick(sections, name, "section")
            let beats = section.OwnBeats ?? BeatsPerBar
            from bars in Enumerable.Range(0, section.Bars).Chunk(Piece.Bars)
            select new Piece(section, take, bars[0] * beats, bars.Length * beats),
        ];
        return pieces.DistinctBy(piece => piece.Beats).Count() <= 1
            ? pieces
            : throw new FormatException($"the {key} does not fall into equal pieces");
    }
}
