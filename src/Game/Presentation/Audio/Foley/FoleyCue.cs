namespace Heist;

/// <summary>One layer of a sequence. Its volume and pitch stand in place of its sound's.</summary>
public sealed class FoleyCue
{
    public FoleySound foley = null!;

    /// <summary>0 means the sound's own.</summary>
    public float minDistance;
    public float maxDistance;
    public float volume = 1;
    public float volumeVariation;
    public float pitch = 1;
    public float pitchVariation;
    public float delay;
    public float delayVariation;
    public bool loop;
    public bool mute;

    /// <summary>When any layer is solo, only solo layers play.</summary>
    public bool solo;

    public float GetVolume() => FoleyAsset.Vary(volume, volumeVariation);

    public float GetPitch() => FoleyAsset.Vary(pitch, pitchVariation);

    public float GetDelay() => FoleyAsset.Vary(delay, delayVariation);
}
