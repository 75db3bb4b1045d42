namespace Heist;

/// <summary>Lets an event or a clip start its object's particles anew.</summary>
public sealed class ParticleTrigger : Component
{
    public void Play()
    {
        Particles? particles = Object.Get<Particles>();
        particles.Live()?.Stop();
        particles.Live()?.Play();
    }
}
