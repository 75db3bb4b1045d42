namespace Content;

/// <summary>The sounds of effects.txt, for whoever builds something that makes a noise.</summary>
public static class Foley
{
    /// <summary>A name that no recipe has is an error, so that the check and the tests find it.</summary>
    public static FoleySound? Named(string sound)
    {
        if (!Resources.Has<FoleySound>(sound))
            Vq8.Debug.LogError($"There is no sound \"{sound}\"");
        return Resources.TryLoad<FoleySound>(sound);
    }

    public static FoleySound? Spoken(string sound, string voice) => Named($"{sound}-{voice}");

    /// <summary>Sounds by one mouth, of which each play takes another. They vary and carry as the first does.</summary>
    public static FoleySound AnyOf(FoleySound first, params ReadOnlySpan<FoleySound> others)
    {
        List<SoundClip> takes = [.. first.audioClips];
        foreach (FoleySound other in others)
            takes.AddRange(other.audioClips);
        return new FoleySound
        {
            audioClips = [.. takes],
            minDistance = first.minDistance,
            volumeVariation = first.volumeVariation,
            pitchVariation = first.pitchVariation,
        };
    }
}
