namespace Content.Sounds;

/// <summary>Some bars of a song, with a line for each player.</summary>
internal sealed class Section
{
    public Section(string song, SoundText head, List<SoundText> lines)
    {
        Dictionary<string, string> settings = head.Settings("bars beats", skipped: 2);
        Name = $"{song}/{head.Words[1]}";
        Bars = SoundText.Whole(settings.GetValueOrDefault("bars", "8"));
        OwnBeats = settings.TryGetValue("beats", out string? beats) ? SoundText.Whole(beats) : null;
        Chords = lines.Find(line => line.Head == "chords");
        Parts = [.. lines.Where(line => line != Chords)];
    }

    public string Name { get; }

    public int Bars { get; }

    /// <summary>The beats of a bar, when they are not the song's.</summary>
    public int? OwnBeats { get; }

    public SoundText? Chords { get; }

    public SoundText[] Parts { get; }
}
