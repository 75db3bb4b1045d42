namespace Heist;

/// <summary>An authored sound that knows how to play itself.</summary>
public abstract class FoleyAsset : Asset
{
    /// <summary>All variations come from here, so the same requests vary the same way.</summary>
    public static int seed;

    static FoleyAsset() => World.ShuttingDown += () => seed = 0;

    public static float Vary(float value, float variation) => value + variation * PRandom.PlusMinusOne(ref seed);

    public abstract float GetVolume();

    public abstract int PlayAt(AudioController ac, AudioBus bus, Vector3 p, int prio, float volume);

    public abstract int PlayOn(AudioController ac, AudioBus bus, SceneObject x, int prio, float volume);
}
