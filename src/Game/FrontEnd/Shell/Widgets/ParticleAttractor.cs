namespace Heist;

/// <summary>Draws particles to its object, and takes their own speed from them as it does.</summary>
public sealed class ParticleAttractor : Component
{
    private const int MOST_PARTICLES = 1000;

    public Particles[] particleSystems = [];
    public float attractionForce = 1;

    /// <summary>The pull over a particle's life.</summary>
    public Curve attractionCurve = Curve.Linear((0, 0), (1, 1));

    protected override void OnLateStep()
    {
        Vector3 target = Object.Position;
        foreach (Particles system in particleSystems)
        {
            Span<Particle> living = system.Living;
            foreach (ref Particle particle in living[..Math.Min(living.Length, MOST_PARTICLES)])
            {
                float pull = attractionCurve.Evaluate(1 - particle.TimeLeft / particle.Lifetime);
                particle.Position = Vector3.Lerp(particle.Position, target, Maths.Clamp01(attractionForce * Clock.Delta * pull));
                particle.Velocity *= 1 - Maths.Clamp01(pull);
            }
        }
    }
}
