/*
 * Passes emission calls straight to a particle system's properties; the switch and the rate are
 * written separately, so neither method here sets both.
 */
namespace Heist;

/// <summary>The emission switches of a particle system.</summary>
public static class ParticleSystemAux
{
    public static void EnableEmission(this Particles particleSystem, bool enabled) => particleSystem.EmissionEnabled = enabled;

    public static float GetEmissionRate(this Particles particleSystem) => particleSystem.Rate;

    public static void SetEmissionRate(this Particles particleSystem, float emissionRate) => particleSystem.Rate = emissionRate;
}
