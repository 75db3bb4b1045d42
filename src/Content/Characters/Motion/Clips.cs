namespace Content.Characters;

/// <summary>The keyed clips of clips.txt. They hold nothing of a world and last as long as the process.</summary>
public static class Clips
{
    public static IReadOnlyDictionary<string, KeyedClip> All => field ??= Read(Words.OfTable("clips.txt"));

    /// <summary>Bakes every clip now, behind a loading screen, and not in the frame that first plays it.</summary>
    public static void WarmUp()
    {
        foreach (KeyedClip clip in All.Values)
            clip.Sample(0);
    }

    public static KeyedClip Named(string name) =>
        All.GetValueOrDefault(name).Live() ?? throw new TableException($"content/figures/clips.txt: there is no clip \"{name}\"");

    /// <summary>A machine that plays one clip over and over.</summary>
    public static StateMachine Repeating(AnimClip clip)
    {
        var machine = new StateMachine(clip.Name);
        MachineState state = machine.Base.Add(clip.Name, clip);
        if (!clip.Loops)
            state.To(state, 0.25f).After(1.25f);
        return machine;
    }

    public static StateMachine Repeating(string name) => Repeating(Named(name));

    internal static OrderedDictionary<string, KeyedClip> Read(IEnumerable<Words> lines)
    {
        var keys = new OrderedDictionary<string, PoseKeys>();
        foreach (Words words in lines)
        {
            if (!keys.TryAdd(words.Peek(), new PoseKeys(words, keys)))
                throw words.FromStart().Fault("this name stands above already");
        }
        return new(keys.Select(clip => KeyValuePair.Create(clip.Key, new KeyedClip(clip.Value))));
    }
}
