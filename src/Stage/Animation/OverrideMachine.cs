namespace Stage;

/// <summary>Another machine with some of its clips exchanged. Applying a new list does not disturb the running states.</summary>
public sealed class OverrideMachine(StateMachine original) : StateMachine(original)
{
    private readonly Dictionary<AnimClip, AnimClip> replacements = [];

    /// <summary>How many pairs <see cref="ReadOverrides"/> gives.</summary>
    public int OverrideCount => AuthoredClips.Count();

    /// <summary>Fills the list with every clip of the original and its replacement, or none.</summary>
    public void ReadOverrides(List<KeyValuePair<AnimClip, AnimClip?>> pairs)
    {
        pairs.Clear();
        foreach (AnimClip clip in AuthoredClips)
            pairs.Add(new(clip, replacements.GetValueOrDefault(clip)));
    }

    /// <summary>Replaces all overrides; of two pairs for one clip the later wins.</summary>
    public void ApplyOverrides(IEnumerable<KeyValuePair<AnimClip, AnimClip?>> pairs)
    {
        replacements.Clear();
        foreach ((AnimClip clip, AnimClip? replacement) in pairs)
        {
            if (replacement == null)
                replacements.Remove(clip);
            else
                replacements[clip] = replacement;
        }
    }

    internal override AnimClip Resolve(AnimClip clip) => replacements.GetValueOrDefault(clip, clip);
}
