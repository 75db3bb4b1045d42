/*
 * Turns boxes, discs, lines, arcs and polygons into triangles of the mesh. Vertices are added
 * first and then joined by CloseQuad or CloseBand, so their order matters. Positions are in the
 * caller's units, while coordinates and parameters for the shader are multiplied by Scale into
 * pixels. Shapes are cut a little too large to leave the shader room for the edge; Polygon instead
 * builds its own fading rim.
 */
namespace Stage;

public sealed partial class Painter
{
    /// <summary>A hole of fewer pixels is cheaper to draw through than to go round.</summary>
    private const float LeastHole = 16;

    public void Box(Rect rect, float radius, Colour colour) => Box(rect, radius, colour, colour);

    /// <summary>A rounded box; with <paramref name="ring"/> only its border, with <paramref name="soft"/> a shadow or a glow.</summary>
    public void Box(Rect rect, float radius, Colour top, Colour bottom, float ring = 0, float soft = 0)
    {
        Vector2 half = rect.Size / 2;
        if (half.X <= 0 || half.Y <= 0)
            return;

        // Too large a radius makes a pill: 40 by 20 with radius 50 gets 10. It also makes the
        // equality test for a circle below exact.
        radius = MathF.Min(radius, MathF.Min(half.X, half.Y));
        float fringe = 1 / Scale + soft;
        Vector4 parameters = new Vector4(half.X, half.Y, radius, soft) * Scale;
        Vector2 outer = half + new Vector2(fringe);
        Vector2 hole = half - new Vector2(ring + fringe);
        // Measures half the hole's shorter side, so a hole is left open from 32 pixels across. A
        // ring thicker than the box makes it negative and also ends here.
        if (ring == 0 || MathF.Min(hole.X, hole.Y) * Scale < LeastHole)
        {
            for (int i = 0; i < 4; i++)
                AddAt(outer * (2 * Corner(i) - Vector2.One));

            CloseQuad();
        }
        else if (radius == half.X && radius == half.Y)
        {
            const int Sides = 24;
            for (int i = 0; i < Sides; i++)
            {
                AddAt(Direction(360f * i / Sides) * hole);
                // The 24 straight sides would cut inside the circle, so their corners move out by
                // 1 / cos 7.5°, about 0.9 percent.
                AddAt(Direction(360f * i / Sides) * outer / MathF.Cos(MathF.PI / Sides));
            }

            CloseBand(Sides, isLoop: true);
        }
        else
        {
            for (int i = 0; i < 4; i++)
            {
                // A rounded corner lies 0.293 of its radius inside the square one on each axis;
                // pulling the hole in by 0.3 keeps the ring covered.
                AddAt(Vector2.Max(hole - new Vector2(radius * 0.3f), Vector2.Zero) * (2 * Corner(i) - Vector2.One));
                AddAt(outer * (2 * Corner(i) - Vector2.One));
            }

            CloseBand(4, isLoop: true);
        }

        void AddAt(Vector2 offset)
        {
            var colour = Colour.Lerp(bottom, top, Math.Clamp(offset.Y / rect.Height + 0.5f, 0, 1));
            Add(rect.Centre + offset, offset * Scale, Pack(colour), Stroke.Box, parameters, ring * Scale);
        }
    }

    public void Disc(Vector2 centre, float radius, Colour colour) => Disc(centre, radius, colour, colour);

    public void Disc(Vector2 centre, float radius, Colour top, Colour bottom, float ring = 0, float soft = 0) =>
        Box(new Rect(centre.X - radius, centre.Y - radius, 2 * radius, 2 * radius), radius, top, bottom, ring, soft);

    /// <summary>A stroke with round ends.</summary>
    public void Line(Vector2 from, Vector2 to, float width, Colour colour)
    {
        float length = Vector2.Distance(from, to);
        Vector2 along = length > 0 ? (to - from) / length : Vector2.UnitX;
        // Half the width is added at both ends: from (0, 0) to (10, 0) at width 4, half is (7, 2).
        // At length 0 this leaves a dot.
        Vector2 half = new Vector2(length + width, width) / 2;
        Vector4 parameters = new Vector4(half.X, half.Y, half.Y, 0) * Scale;
        for (int i = 0; i < 4; i++)
        {
            Vector2 offset = (half + new Vector2(1 / Scale)) * (2 * Corner(i) - Vector2.One);
            Vector2 at = (from + to) / 2 + along * offset.X + new Vector2(-along.Y, along.X) * offset.Y;
            Add(at, offset * Scale, Pack(colour), Stroke.Box, parameters);
        }

        CloseQuad();
    }

    public void Outline(ReadOnlySpan<Vector2> points, float width, Colour colour)
    {
        for (int i = 0; i < points.Length; i++)
            Line(points[i], points[(i + 1) % points.Length], width, colour);
    }

    /// <summary>Part of a ring, in degrees clockwise from twelve. As wide as twice its radius and cut square, it is a slice.</summary>
    public void Arc(Vector2 centre, float radius, float from, float to, float width, Colour colour, bool roundEnds = true)
    {
        float halfAngle = MathF.Min(MathF.Abs(to - from) / 2, 180);
        if (halfAngle <= 0)
            return;

        float middle = (from + to) / 2;
        float reach = width / 2 + 1.5f / Scale;
        // Adds room for round ends and the edge. With radius 100, width 10 and Scale 1, a reach of
        // 6.5 adds 5.6 degrees.
        float covered = MathF.Min(180, halfAngle + float.RadiansToDegrees(1.5f * reach / radius));
        // Makes steps of at most 15 degrees; the factor 1.01 on the outer edge makes up for the
        // 0.9 percent that such a chord cuts off.
        int steps = (int)MathF.Ceiling(covered / 7.5f);
        var parameters = new Vector4(new Vector2(radius, width / 2) * Scale, Direction(halfAngle).X, Direction(halfAngle).Y);
        for (int i = 0; i <= steps; i++)
        {
            float angle = covered * (2f * i / steps - 1);
            AddAt(angle, MathF.Max(0, radius - reach));
            AddAt(angle, (radius + reach) * 1.01f);
        }

        CloseBand(steps + 1, isLoop: false);

        // The coordinates leave out middle, so for the shader every arc lies evenly about its y
        // axis.
        void AddAt(float angle, float distance) =>
            Add(
                centre + Direction(middle + angle) * distance,
                Direction(angle) * distance * Scale,
                Pack(colour),
                Stroke.Arc,
                parameters,
                roundEnds ? 1 : 0
            );
    }

    /// <summary>A polygon whose corners can all be seen from their common middle.</summary>
    public void Polygon(ReadOnlySpan<Vector2> points, Colour top, Colour bottom)
    {
        Vector2 centre = default;
        Vector2 min = points[0];
        Vector2 max = points[0];
        foreach (Vector2 point in points)
        {
            centre += point / points.Length;
            min = Vector2.Min(min, point);
            max = Vector2.Max(max, point);
        }

        // Index of the centre. Corner i follows at middle + 1 + 2i, with its outer twin right
        // after it.
        int middle = mesh.Vertices.Count;
        Add(centre, default, ColourAt(centre), Stroke.Flat, default);
        for (int i = 0; i < points.Length; i++)
        {
            int next = (i + 1) % points.Length;
            Vector2 outward = Outward(points[(i + points.Length - 1) % points.Length], points[i]) + Outward(points[i], points[next]);
            // Scales the corner's normal so that both edges shift by half a pixel: at a right
            // angle the sum (1, 1) gives 0.5 on each axis. The floor of 0.3 stops long spikes at
            // sharp corners.
            outward *= 0.5f / Scale / MathF.Max(0.3f, outward.LengthSquared() / 2);
            Add(points[i] - outward, default, ColourAt(points[i]), Stroke.Flat, default);
            Add(points[i] + outward, default, ColourAt(points[i]) & 0xFFFFFF, Stroke.Flat, default);
            Triangle(middle, middle + 1 + 2 * i, middle + 1 + 2 * next);
        }

        CloseBand(points.Length, isLoop: true);

        uint ColourAt(Vector2 point) => Pack(Colour.Lerp(bottom, top, (point.Y - min.Y) / MathF.Max(1, max.Y - min.Y)));

        Vector2 Outward(Vector2 from, Vector2 to)
        {
            // Flipped where it points at the centre, so the points may run either way round.
            // Neighbouring points must differ, or Normalize yields NaN.
            var normal = Vector2.Normalize(new Vector2(to.Y - from.Y, from.X - to.X));
            return Vector2.Dot(normal, from - centre) < 0 ? -normal : normal;
        }
    }

    /// <summary>The unit vector at so many degrees clockwise from twelve.</summary>
    public static Vector2 Direction(float degrees)
    {
        (float sin, float cos) = float.SinCosPi(degrees / 180);
        // Sine comes first, so 0 degrees points up and 90 to the right, (1, 0).
        return new Vector2(sin, cos);
    }
}
