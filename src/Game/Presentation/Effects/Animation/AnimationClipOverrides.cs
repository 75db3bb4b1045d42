namespace Heist;

/// <summary>A state machine's clips with their replacements. Writing under a clip that is not in the list changes nothing.</summary>
public sealed class AnimationClipOverrides : List<KeyValuePair<AnimClip, AnimClip?>>
{
    public AnimationClipOverrides(int capacity)
        : base(capacity) { }

    public AnimationClipOverrides(AnimationClipOverrides other)
        : base(other) { }

    public AnimClip? this[AnimClip clip]
    {
        get => Find(pair => pair.Key == clip).Value;
        set => Replace(FindIndex(pair => pair.Key == clip), value);
    }

    public AnimClip? this[string name]
    {
        get => Find(pair => pair.Key.Name == name).Value;
        set => Replace(FindIndex(pair => pair.Key.Name == name), value);
    }

    private void Replace(int index, AnimClip? replacement)
    {
        if (index >= 0)
            this[index] = new(this[index].Key, replacement);
    }
}
