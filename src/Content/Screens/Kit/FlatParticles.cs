namespace Content.Screens;

/// <summary>Draws an emitter that stands among the parts of a screen, where no camera sees it.</summary>
public sealed class FlatParticles : Graphic
{
    private static readonly Colour[] Papers = [Theme.Gold, Theme.Mint, Theme.Red, Theme.Blue, Theme.Violet, Theme.Text];

    public Particles Source { get; set; } = null!;

    /// <summary>Without one they are slips of coloured paper.</summary>
    public Sprite? Sprite { get; set; }

    /// <summary>An emitter that draws itself where it stands. Its lengths are pixels.</summary>
    public static Particles AddTo(SceneObject parent, string name, Place place, string? icon, Particles emitter)
    {
        SceneObject node = parent.AddNode(name, place);
        emitter.InWorldSpace = false;
        node.Add(
            new FlatParticles
            {
                Source = node.Add(emitter),
                Sprite = icon != null ? Icons.Get(icon) : null,
                Colour = emitter.Colour,
                CatchesPointer = false,
            }
        );
        return emitter;
    }

    protected override void Paint(Painter painter, Rect rect)
    {
        foreach (Particle particle in Source.Living)
        {
            Vector2 at = (Source.InWorldSpace ? Object.ToLocalPoint(particle.Position) : particle.Position).AsVector2();
            float size = particle.Size * MathF.Min(1, 2.5f * particle.TimeLeft / particle.Lifetime);
            if (Sprite != null)
                painter.Picture(Sprite, new Rect(at - new Vector2(size / 2), new Vector2(size)), Colour);
            else
                PaintPaper(painter, particle, at, size);
        }
    }

    private static void PaintPaper(Painter painter, in Particle particle, Vector2 at, float size)
    {
        // It turns about its length too, and so seems to flutter.
        float width = 0.1f + 0.22f * MathF.Abs(MathF.Sin(particle.Angle / 40));
        Vector2 along = Painter.Direction(particle.Angle) * size / 2;
        Vector2 across = Painter.Direction(particle.Angle + 90) * size * width;
        Colour colour = Papers[(int)(particle.Lifetime * 1000) % Papers.Length];
        painter.Polygon([at - along - across, at - along + across, at + along + across, at + along - across], colour, colour);
    }
}
