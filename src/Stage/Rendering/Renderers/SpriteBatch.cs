using System.Runtime.InteropServices;

namespace Stage;

/// <summary>What a particle looks like. The first three are added as light, the others cover what is behind them.</summary>
public enum SpriteShape
{
    Glow,
    Ring,
    Star,
    Puff,
    Chip,
    Coin,
    Picture,
}

/// <summary>One end of a stretch of ribbon.</summary>
internal readonly record struct RibbonEnd(Vector3 Position, float Radius, Colour Colour);

/// <summary>The quads of one picture that turn to its camera.</summary>
internal sealed class SpriteBatch(Picture picture)
{
    private const float LeastRibbonPixels = 1.1f;

    public List<Quad> Light { get; } = [];
    public List<Quad> Matter { get; } = [];

    public void Clear()
    {
        Light.Clear();
        Matter.Clear();
    }

    public void SortFarToNear() => Matter.Sort(static (a, b) => b.Depth.CompareTo(a.Depth));

    /// <summary><paramref name="lead"/> brings it so many metres nearer to the eye, without changing how it looks.</summary>
    public void Add(GlowSpot glow, float lead = 0)
    {
        float distance = Vector3.Distance(picture.Eye, glow.Position);
        float share = picture.IsParallel ? 1 : MathF.Max(0.5f, 1 - lead / MathF.Max(distance, 0.01f));
        if (FadedNearEye(glow.Colour, distance, glow.Radius) is { A: > 0 } colour)
            Add(Vector3.Lerp(picture.Eye, glow.Position, share), glow.Radius * share, colour, SpriteShape.Glow);
    }

    public void Add(GlowBeam beam)
    {
        Vector3 way = beam.To - beam.From;
        float along = Maths.Clamp01(Vector3.Dot(picture.Eye - beam.From, way) / (way.LengthSquared() + 1e-6f));
        float distance = Vector3.Distance(picture.Eye, beam.From + way * along);
        if (FadedNearEye(beam.Colour, distance, MathF.Max(beam.FromRadius, beam.ToRadius)) is { A: > 0 } colour)
            AddRibbon(new(beam.From, beam.FromRadius, colour), new(beam.To, beam.ToRadius, colour), SpriteShape.Glow, fade: 1);
    }

    public void Add(Vector3 centre, float radius, Colour colour, SpriteShape shape, float angle = 0, Texture? texture = null)
    {
        (float sin, float cos) = angle == 0 ? (0, 1) : MathF.SinCos(float.DegreesToRadians(angle));
        Vector3 right = (picture.Right * cos + picture.Up * sin) * radius;
        Vector3 up = (picture.Up * cos - picture.Right * sin) * radius;

        // Flat things tumble as they turn.
        if (shape is SpriteShape.Chip or SpriteShape.Coin)
            right *= 0.25f + 0.75f * MathF.Abs(cos);
        AddQuad(centre, right, up, Vertex.Pack(colour), shape, texture);
    }

    public void AddStreak(Vector3 head, Vector3 tail, float radius, Colour colour, SpriteShape shape)
    {
        Vector3 along = head - tail;
        along = along.LengthSquared() < 1e-8f ? picture.Up * radius : along / 2 + Vector3.Normalize(along) * radius;
        AddQuad((head + tail) / 2, Across(head, along) * radius, along, Vertex.Pack(colour), shape, null);
    }

    /// <summary><paramref name="fade"/> is how far towards the rim of the shape the far end reaches.</summary>
    public void AddRibbon(RibbonEnd from, RibbonEnd to, SpriteShape shape, float fade = 0)
    {
        Vector3 across = Across(from.Position, to.Position - from.Position);
        (Corner Left, Corner Right) Corners(RibbonEnd end, float v)
        {
            // Thinner than a pixel it would break into dashes.
            Vector3 side = across * MathF.Max(end.Radius, LeastRibbonPixels / picture.PixelsPerMetre(end.Position));
            uint colour = Vertex.Pack(end.Colour);
            return (new(end.Position - side, new(-1, v, (int)shape), colour), new(end.Position + side, new(1, v, (int)shape), colour));
        }

        ((Corner Left, Corner Right) start, (Corner Left, Corner Right) end) = (Corners(from, 0), Corners(to, fade));
        Put(new Quad(start.Left, start.Right, end.Right, end.Left, Depth(from.Position), null), shape);
    }

    /// <summary>A glow that the eye flies through would flood the whole picture.</summary>
    private static Colour FadedNearEye(Colour colour, float distance, float radius) =>
        colour.WithAlpha(colour.A * Maths.SmoothStep(1.2f * radius, 3.5f * radius, distance));

    private void AddQuad(Vector3 centre, Vector3 right, Vector3 up, uint colour, SpriteShape shape, Texture? texture)
    {
        Corner At(float x, float y) => new(centre + right * x + up * y, new(x, y, (int)shape), colour);
        Put(new Quad(At(-1, -1), At(1, -1), At(1, 1), At(-1, 1), Depth(centre), texture), shape);
    }

    private void Put(in Quad quad, SpriteShape shape) => (shape < SpriteShape.Puff ? Light : Matter).Add(quad);

    private float Depth(Vector3 point) => Vector3.Dot(point - picture.Eye, picture.Forward);

    private Vector3 Across(Vector3 point, Vector3 along)
    {
        var across = Vector3.Cross(along, picture.Eye - point);
        return across.LengthSquared() < 1e-12f ? picture.Right : Vector3.Normalize(across);
    }

    /// <param name="Place">Where in the shape, from -1 to 1, and the number of the shape.</param>
    [StructLayout(LayoutKind.Sequential, Pack = 1)]
    public readonly record struct Corner(Vector3 Position, Vector3 Place, uint Colour);

    public readonly record struct Quad(Corner A, Corner B, Corner C, Corner D, float Depth, Texture? Texture);
}
