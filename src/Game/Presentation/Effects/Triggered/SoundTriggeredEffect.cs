/*
 * Cues each listed sound when the effect is triggered.
 */
namespace Qwx;

public sealed class SoundTriggeredEffect : BaseTriggeredEffect
{
    public List<SpotEffectOnCue> sounds = [];

    public override void PlayEffect() => sounds.ForEach(static sound => sound.Cue());
}
