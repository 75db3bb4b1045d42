/*
 * Builds flat shapes from formulas instead of pixels: a shape is a bounding box and a function
 * that measures from a point to its edge. The factories make simple shapes, and the operators and
 * methods wrap the functions of existing shapes in a new one, so nothing is measured until
 * somebody asks about a point. Polygons, strokes and letters end in a Contour of segments. The box
 * has to enclose the shape, because Union passes over parts by their boxes alone.
 */
namespace Server.Engagement;

/// <summary>A flat shape, known by the distance to its edge, which is negative inside. Y runs down, and turns are degrees with the clock.</summary>
/// <param name="Distance">May be too small, but never too large.</param>
internal sealed record Cutout(Rect Bounds, Func<Vector2, float> Distance)
{
    public static Cutout Disc(float x, float y, float radius) =>
        new(Around(x, y, radius, radius), p => (p - new Vector2(x, y)).Length() - radius);

    public static Cutout Oval(float x, float y, float radiusX, float radiusY)
    {
        (Vector2 centre, Vector2 radii) = (new Vector2(x, y), new Vector2(radiusX, radiusY));
        return new(Around(x, y, radiusX, radiusY), p =>
        {
            // The oval is scaled to a unit circle, and the result is then brought back to real
            // lengths. With radii 10 and 5 the point (20, 0) has length 2, and unit / radii has
            // length 0.2, which gives 2 * 1 / 0.2 = 10.
            Vector2 unit = (p - centre) / radii;
            float length = unit.Length();
            // At the centre the formula would be 0 / 0, so the smaller radius answers there.
            return length < 1e-4f ? -Math.Min(radiusX, radiusY) : length * (length - 1) / (unit / radii).Length();
        });
    }

    /// <summary>Around its middle.</summary>
    public static Cutout Box(float x, float y, float width, float height, float corner = 0) => new(Around(x, y, width / 2, height / 2), p =>
        {
            // The box is shrunk by its corner radius, and the last subtraction grows it back
            // round. For a sharp box of 10 by 6, the point (8, 0) gives (3, -3) and so 3, while
            // the middle gives (-5, -3) and so -3.
            Vector2 beyond = Vector2.Abs(p - new Vector2(x, y)) - new Vector2(width / 2 - corner, height / 2 - corner);
            return Vector2.Max(beyond, Vector2.Zero).Length() + Math.Min(Math.Max(beyond.X, beyond.Y), 0) - corner;
        });

    /// <param name="points">X and y in turn.</param>
    public static Cutout Polygon(params float[] points) => Outline(Join([.. Pairs(points), new(points[0], points[1])]));

    /// <inheritdoc cref="Polygon"/>
    public static Cutout Line(float width, params float[] points) => Stroke(width, Pairs(points));

    /// <summary>From the first point to the third, drawn towards the second; then on to the fifth, and so on.</summary>
    public static Cutout Curve(float width, params float[] points)
    {
        const int Steps = 10;
        Vector2[] at = Pairs(points);
        List<Vector2> path = [at[0]];
        // Neighbouring curves share an end point, so the number of points should be odd: five make
        // two curves, and a sixth would not be drawn.
        for (int i = 0; i + 2 < at.Length; i += 2)
        {
            for (float step = 1; step <= Steps; step++)
            {
                path.Add(
                    Vector2.Lerp(
                        Vector2.Lerp(at[i], at[i + 1], step / Steps),
                        Vector2.Lerp(at[i + 1], at[i + 2], step / Steps),
                        step / Steps
                    )
                );
            }
        }
        return Stroke(width, [.. path]);
    }

    public static Cutout Star(float x, float y, float radius, int points = 4, float waist = 0.3f) =>
        Polygon([
            .. Enumerable
                .Range(0, points * 2)
                .SelectMany(corner =>
                {
                    (float sin, float cos) = float.SinCosPi((float)corner / points);
                    // Even corners are tips and odd ones the waist between them. Corner 0 points
                    // straight up, and with 4 points corner 2 is a quarter turn on, to the right.
                    float reach = corner % 2 == 0 ? radius : radius * waist;
                    return (float[])[x + sin * reach, y - cos * reach];
                }),
        ]);

    /// <summary>One line of bold letters around the origin, its capitals so high, or less if it would be too wide.</summary>
    public static Cutout Words(string text, float height, float widest = float.MaxValue, float spacing = 0, float slant = 0)
    {
        const float CapitalHeight = 0.6f;
        List<Segment[]> letters = Font.Bold.OutlinesOf(text, spacing, out float width);
        // A height of 30 gives the size 50 if the width allows it. Slant, and whatever a caller
        // grows the letters by, come on top of the widest.
        float size = Math.Min(height / CapitalHeight, widest / width);
        return Union(letters.Select(letter => Outline([.. letter.Select(piece => new Segment(Set(piece.From), Set(piece.To)))])));

        // Centres the line and turns it over, since Y runs up in the font: the top of a capital,
        // at 0.6, lands at -0.3 times the size.
        Vector2 Set(Vector2 p) => new Vector2(p.X - width / 2 + (p.Y - CapitalHeight / 2) * slant, CapitalHeight / 2 - p.Y) * size;
    }

    /// <summary>Asks only those parts that could be the nearest.</summary>
    public static Cutout Union(params IEnumerable<Cutout> shapes)
    {
        // Copied, because the parts are walked again for each point. There must be at least one,
        // or Aggregate throws.
        Cutout[] parts = [.. shapes];
        return new(parts.Select(part => part.Bounds).Aggregate((a, b) => a.Union(b)), p =>
        {
            Cutout first = parts[0];
            float least = float.MaxValue;
            foreach (Cutout part in parts)
            {
                if (part.Gap(p) is var gap && gap < least)
                    (first, least) = (part, gap);
            }

            float nearest = first.Distance(p);
            foreach (Cutout part in parts)
            {
                // No part is nearer than its box. If the nearest is 5 so far, a part whose box is
                // 8 away is left out. Inside a shape the nearest is negative, and then the parts
                // whose boxes hold the point are still asked, as the point may lie deeper in them.
                if (!ReferenceEquals(part, first) && part.Gap(p) <= Math.Max(0, nearest))
                    nearest = Math.Min(nearest, part.Distance(p));
            }
            return nearest;
        });
    }

    public static Cutout operator +(Cutout a, Cutout b) => Union(a, b);

    /// <summary>
    /// A point 10 deep in the first and 3 deep in the second gives Max(-10, 3) = 3, so it is
    /// outside by 3.
    /// </summary>
    public static Cutout operator -(Cutout a, Cutout b) => new(a.Bounds, p => Math.Max(a.Distance(p), -b.Distance(p)));

    /// <summary>
    /// In C# this binds more loosely than + and -, so mixed expressions need their brackets.
    /// </summary>
    public static Cutout operator &(Cutout a, Cutout b) => new(a.Bounds.Intersect(b.Bounds), p => Math.Max(a.Distance(p), b.Distance(p)));

    /// <summary>Joined with a soft fillet.</summary>
    public Cutout Melted(Cutout other, float fillet) => new(Bounds.Union(other.Bounds).Grown(fillet / 4), p =>
        {
            (float a, float b) = (Distance(p), other.Distance(p));
            // Is 1 where both edges are equally far and 0 where they differ by the fillet or more.
            // With both at 2 and a fillet of 12 the result is 2 - 3 = -1, so the gap is filled.
            // That quarter of the fillet is also the most the shape can swell, hence the grown
            // bounds. The fillet must be above zero.
            float near = Math.Max(fillet - Math.Abs(a - b), 0) / fillet;
            return Math.Min(a, b) - near * near * fillet / 4;
        });

    public Cutout Grown(float by) => new(Bounds.Grown(by), p => Distance(p) - by);

    /// <summary>A line along its edge.</summary>
    public Cutout Rim(float width) => new(Bounds.Grown(width / 2), p => Math.Abs(Distance(p)) - width / 2);

    /// <summary>With its image in the upright through the origin.</summary>
    public Cutout Paired() => this + Transformed(Matrix3x2.CreateScale(-1, 1));

    /// <summary>Turned about the origin, and then moved.</summary>
    public Cutout At(float x, float y, float turn = 0) => Transformed(Pose(x, y, 1, turn));

    /// <summary>
    /// Row vectors take the leftmost matrix first: scale, turn, move.
    /// </summary>
    public static Matrix3x2 Pose(float x, float y, float scale, float turn) =>
        Matrix3x2.CreateScale(scale) * Matrix3x2.CreateRotation(float.DegreesToRadians(turn)) * Matrix3x2.CreateTranslation(x, y);

    /// <param name="pose">Scales both ways alike.</param>
    public Cutout Transformed(Matrix3x2 pose)
    {
        // The point is carried back into the untransformed shape, and the distance found there is
        // scaled up again. A scale of zero has no way back.
        Matrix3x2.Invert(pose, out Matrix3x2 back);
        float scale = MathF.Sqrt(Math.Abs(pose.GetDeterminant()));
        // After a turn any of the four corners may be the outermost. Two would not do.
        Vector2[] corners = [Bounds.Min, Bounds.Max, new(Bounds.X, Bounds.Top), new(Bounds.Right, Bounds.Y)];
        return new(Enclosing(corners.Select(corner => Vector2.Transform(corner, pose))), p => Distance(Vector2.Transform(p, back)) * scale);
    }

    private static Rect Around(float x, float y, float radiusX, float radiusY) => new(x - radiusX, y - radiusY, 2 * radiusX, 2 * radiusY);

    private static Rect Enclosing(IEnumerable<Vector2> points) =>
        Rect.Between(points.Aggregate(Vector2.Min), points.Aggregate(Vector2.Max));

    private static Vector2[] Pairs(float[] numbers) => [.. numbers.Chunk(2).Select(pair => new Vector2(pair))];

    private static Segment[] Join(Vector2[] path) => [.. path.Zip(path.Skip(1), (from, to) => new Segment(from, to))];

    private static Cutout Stroke(float width, Vector2[] path)
    {
        var pieces = new Contour(Join(path));
        // An open path has no inside, so the sign is dropped; growing the bare line then gives it
        // its width and round ends.
        return new Cutout(Enclosing(path), p => Math.Abs(pieces.SignedDistance(p))).Grown(width / 2);
    }

    /// <summary>
    /// The bounds look at starting points alone, which is enough as long as the pieces form closed
    /// loops.
    /// </summary>
    private static Cutout Outline(Segment[] pieces) =>
        new(Enclosing(pieces.Select(piece => piece.From)), new Contour(pieces).SignedDistance);

    private float Gap(Vector2 p) => (p - Vector2.Clamp(p, Bounds.Min, Bounds.Max)).Length();
}
