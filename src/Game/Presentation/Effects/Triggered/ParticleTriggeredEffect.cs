/*
 * Plays each listed particle system when the effect is triggered.
 */
namespace Qwx;

public sealed class ParticleTriggeredEffect : BaseTriggeredEffect
{
    public List<Particles> particles = [];

    public override void PlayEffect() => particles.ForEach(static system => system.Play());
}
