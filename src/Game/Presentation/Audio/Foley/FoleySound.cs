namespace Heist;

/// <summary>One sound in several takes, each played a little differently.</summary>
public sealed class FoleySound : FoleyAsset
{
    // Not the shared dice: which sounds are played depends on the volume and the free voices, and a round must not.
    private static int takeSeed;

    public WeightedDecayRandom? random;
    public SoundClip[] audioClips = [];
    public float minDistance = 4;
    public float maxDistance = 400;
    public float volume = 1;
    public float volumeVariation = 0.05f;
    public float pitch = 1;
    public float pitchVariation = 0.05f;
    public bool loop;

    static FoleySound() => World.ShuttingDown += () => takeSeed = 0;

    public override float GetVolume() => Vary(volume, volumeVariation);

    public float GetPitch() => Vary(pitch, pitchVariation);

    public SoundClip GetRandomAudioClip()
    {
        if (random == null || random.weights.Count != audioClips.Length)
        {
            random = new WeightedDecayRandom();
            random.SetDefaultWeights(audioClips.Length);
        }
        return audioClips[random.Draw(PRandom.ZeroToOne(ref takeSeed))];
    }

    public override int PlayAt(AudioController ac, AudioBus bus, Vector3 p, int prio, float volume) =>
        ac.PlayAt(bus, this, p, prio, volume);

    public override int PlayOn(AudioController ac, AudioBus bus, SceneObject x, int prio, float volume) =>
        ac.PlayOn(bus, this, x, prio, volume);
}
