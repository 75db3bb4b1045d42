namespace Stage;

/// <summary>A soft disc of added light that moves with its object.</summary>
public sealed class Glow : Renderer
{
    public float Radius { get; set; } = 0.5f;

    /// <summary>Its alpha is the strength.</summary>
    public Colour Colour { get; set; } = new(1, 1, 1, 0.5f);

    private float WorldRadius => Radius * MathF.Abs(Object.WorldScale.X);

    public override Bounds Bounds => new Bounds(Object.Position, Object.Position).Grown(WorldRadius);

    /// <summary>It hangs a little nearer to the eye than its object, so that a floor or a wall does not cut it in half.</summary>
    internal override void AddTo(Picture picture) =>
        picture.Sprites.Add(new GlowSpot(Object.Position, WorldRadius, Colour), WorldRadius * 0.8f);
}
