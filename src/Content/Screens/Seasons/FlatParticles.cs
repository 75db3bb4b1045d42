namespace Content.Screens;

/// <summary>Draws an emitter that stands among the parts of a screen, where no camera sees it.</summary>
public sealed class FlatParticles : Graphic
{
    public Particles Source { get; set; } = null!;
    public Sprite? Sprite { get; set; }

    protected override void Paint(Painter painter, Rect rect)
    {
        foreach (Particle particle in Source.Living)
        {
            Vector2 size = new(particle.Size * MathF.Min(1, 2.5f * particle.TimeLeft / particle.Lifetime));
            painter.Picture(Sprite, new Rect(Object.ToLocalPoint(particle.Position).AsVector2() - size / 2, size), Colour);
        }
    }
}
