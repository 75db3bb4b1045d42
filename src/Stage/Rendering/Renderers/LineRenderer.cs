namespace Stage;

/// <summary>A ribbon through points that turns its face to the camera: a laser, a tether, a cone of light.</summary>
public sealed class LineRenderer : Renderer
{
    public List<Vector3> Points { get; set; } = [];

    /// <summary>The points are in the world's space, not in the object's own.</summary>
    public bool InWorldSpace { get; set; } = true;

    public float Width { get; set; } = 0.05f;

    /// <summary>Null keeps <see cref="Width"/> all the way.</summary>
    public float? EndWidth { get; set; }

    public Colour Colour { get; set; } = new(1, 1, 1, 1);

    /// <summary>Null keeps <see cref="Colour"/> all the way.</summary>
    public Colour? EndColour { get; set; }

    /// <summary>Added light with a soft rim; otherwise solid, like a rope.</summary>
    public bool Luminous { get; set; } = true;

    public override Bounds Bounds
    {
        get
        {
            Bounds box = Points.Count == 0 ? new Bounds(Object.Position, Object.Position) : Bounds.Empty;
            for (int i = 0; i < Points.Count; i++)
                box = box.Including(WorldPoint(i));
            return box.Grown(MathF.Max(Width, EndWidth ?? 0));
        }
    }

    /// <summary>Sets one point, lengthening the line when it has too few.</summary>
    public void SetPoint(int index, Vector3 point)
    {
        while (Points.Count <= index)
            Points.Add(point);
        Points[index] = point;
    }

    internal override void AddTo(Picture picture)
    {
        for (int i = 0; i + 1 < Points.Count; i++)
            picture.Sprites.AddRibbon(End(i), End(i + 1), Luminous ? SpriteShape.Glow : SpriteShape.Chip);
    }

    private Vector3 WorldPoint(int index) => InWorldSpace ? Points[index] : Object.ToWorldPoint(Points[index]);

    private RibbonEnd End(int index)
    {
        float along = index / (Points.Count - 1f);
        return new RibbonEnd(
            WorldPoint(index),
            float.Lerp(Width, EndWidth ?? Width, along) / 2,
            Colour.Lerp(Colour, EndColour ?? Colour, along)
        );
    }
}
