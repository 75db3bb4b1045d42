namespace Content.Sounds;

/// <summary>The recipe of one sound. The format is explained at the head of effects.txt.</summary>
internal sealed class Effect
{
    private const string HeadKeys = "each vary loud room lasts loop ring";

    private Effect(SoundText head, List<SoundText> layers, Dictionary<string, string> settings, int item, string itemName)
    {
        string Setting(string key, string fallback) => Layer.ForItem(settings.GetValueOrDefault(key, fallback), item);
        Name = itemName == "" ? head.Head : $"{head.Head}-{itemName}";
        Seed = $"{head.Head}/{itemName}";
        Takes = SoundText.Whole(Setting("vary", "1"));
        Loudness = SoundText.Real(Setting("loud", "-20"));
        (IsCrossFaded, Loops) = (settings.ContainsKey("loop"), !settings.ContainsKey("lasts"));
        Frames = Signal.Frames(
            SoundText.Real(
                Setting(
                    IsCrossFaded ? "loop"
                        : Loops ? "ring"
                        : "lasts",
                    "0"
                )
            )
        );
        if (Frames <= 0 || Takes <= 0)
            throw new FormatException("a sound needs its length, in lasts=, loop= or ring=, and at least one take");
        if (Setting("room", "").Split(':') is [string kind, string wet])
            (Room, Wet) = (SoundText.Pick(Room.Kinds, kind, "room"), SoundText.Real(wet));
        Layers = [.. layers.Select(line => new Layer(line, item))];
    }

    public string Name { get; }

    public string Seed { get; }

    public int Takes { get; }

    /// <summary>In LUFS: of the loudest 400 ms, or for a loop on average.</summary>
    public double Loudness { get; }

    public bool Loops { get; }

    /// <summary>A loop of steady sound. The others are made of events, whose tails are added to the start as they are.</summary>
    public bool IsCrossFaded { get; }

    /// <summary>Written down, not found by making the sound: the game must behave alike whether or not anybody listens.</summary>
    public int Frames { get; }

    public Room? Room { get; }

    public double Wet { get; }

    public Layer[] Layers { get; }

    /// <summary>It plays notes of the music's scale, which a change of pitch would put out of tune.</summary>
    public bool IsInKey => Layers.Any(layer => layer.NamesNotes);

    public static Dictionary<string, Effect> ReadAll(string file, string text)
    {
        Dictionary<string, Effect> effects = [];
        foreach ((SoundText head, List<SoundText> layers) in SoundText.ReadBlocks(file, text))
        {
            Dictionary<string, string> settings = head.Settings(HeadKeys);
            foreach ((int item, string name) in settings.GetValueOrDefault("each", "").Split(',').Index())
            {
                Effect effect = head.Read(() => new Effect(head, layers, settings, item, name));
                if (!effects.TryAdd(effect.Name, effect))
                    throw head.Fault($"there is already a sound \"{effect.Name}\"");
            }
        }
        return effects;
    }
}
