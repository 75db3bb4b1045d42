/*
 * Hands itself to the controller under its own type, so a caller that holds a FoleyAsset need not
 * know whether one sound or several will start.
 */
namespace Heist;

/// <summary>Several sounds, each after its own delay.</summary>
public sealed class FoleySequence : FoleyAsset
{
    public FoleyCue[] cues = [];

    /// <summary>
    /// Each layer's volume is drawn with its variation, which moves the shared seed on. Average
    /// throws on an empty array, hence the 0.
    /// </summary>
    public override float GetVolume() => cues.Length > 0 ? cues.Average(static cue => cue.GetVolume()) : 0;

    public override int PlayAt(AudioController ac, AudioBus bus, Vector3 p, int prio, float volume) =>
        ac.PlayAt(bus, this, p, prio, volume);

    public override int PlayOn(AudioController ac, AudioBus bus, SceneObject x, int prio, float volume) =>
        ac.PlayOn(bus, this, x, prio, volume);
}
