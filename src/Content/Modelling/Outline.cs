/*
 * Makes outlines and prepares them for the mesh builder, which simplifies, orients and then
 * triangulates them. Turn, the signed area test, underlies the orientation, the distance to a line
 * and the search for ears. Outlines are closed without repeating the first point, and
 * counter-clockwise order puts EdgeNormal on the outside.
 */
namespace Content;

/// <summary>Flat shapes for extrusions, and the arithmetic on them.</summary>
public static class Outline
{
    /// <summary>A round-headed opening that stands on the origin.</summary>
    public static List<Vector2> Arch(float width, float height, int segments = 10)
    {
        List<Vector2> points = [new(-width / 2, 0), new(width / 2, 0)];
        // The height includes the round head: for width 1 and height 2 the curve starts at 1.5. It
        // runs from right to left, which keeps the outline counter-clockwise.
        for (int i = 0; i <= segments; i++)
            points.Add(new Vector2(0, height - width / 2) + OnCircle(MathF.PI * i / segments) * width / 2);
        return points;
    }

    public static List<Vector2> RoundedRectangle(float width, float height, float radius)
    {
        const int Segments = 5;
        List<Vector2> points = [];
        for (int corner = 0; corner < 4; corner++)
        {
            // Corners go by quadrant from the upper right, so each quarter arc starts where the
            // last one's angle ended.
            var centre = new Vector2((corner is 0 or 3 ? 1 : -1) * (width / 2 - radius), (corner < 2 ? 1 : -1) * (height / 2 - radius));
            for (int i = 0; i <= Segments; i++)
                points.Add(centre + OnCircle(MathF.PI / 2 * (corner + (float)i / Segments)) * radius);
        }
        return points;
    }

    /// <summary>The unit normal to the right of an edge.</summary>
    public static Vector2 EdgeNormal(Vector2 from, Vector2 to) => Vector2.Normalize(new(to.Y - from.Y, from.X - to.X));

    /// <summary>The same closed outline running counter-clockwise, without repeated points.</summary>
    public static List<Vector2> CounterClockwise(IReadOnlyList<Vector2> outline)
    {
        // Each point is compared with its successor, the last with the first, so a repeated
        // closing point goes too.
        var points = outline.Where((point, i) => Vector2.DistanceSquared(point, outline[(i + 1) % outline.Count]) > 1e-10f).ToList();
        float area = 0;
        for (int i = 0; i < points.Count; i++)
            area += Turn(Vector2.Zero, points[i], points[(i + 1) % points.Count]);
        // The sum is twice the signed area, negative when clockwise.
        if (area < 0)
            points.Reverse();
        return points;
    }

    /// <summary>Drops the points of a line that leave its course by less than the tolerance.</summary>
    public static List<Vector2> Simplify(IReadOnlyList<Vector2> line, float tolerance)
    {
        List<Vector2> kept = [line[0]];
        Keep(0, line.Count - 1);
        return kept;

        // Adds what survives after from, up to and including to; splitting at the farthest point,
        // first half first, keeps the order.
        void Keep(int from, int to)
        {
            float length = Vector2.Distance(line[from], line[to]);
            float worst = tolerance;
            int farthest = -1;
            for (int i = from + 1; i < to; i++)
            {
                // Turn divided by the length is the distance from the line. If both ends coincide
                // there is no line, and the distance to the point counts.
                float stray =
                    length < 1e-5f ? Vector2.Distance(line[from], line[i]) : MathF.Abs(Turn(line[from], line[to], line[i])) / length;
                if (stray > worst)
                    (worst, farthest) = (stray, i);
            }

            if (farthest >= 0)
            {
                Keep(from, farthest);
                Keep(farthest, to);
            }
            else if (length >= 1e-5f)
            {
                // A stretch that returns to its start within the tolerance adds nothing, which
                // avoids a repeated point.
                kept.Add(line[to]);
            }
        }
    }

    /// <summary>Cuts a counter-clockwise outline into triangles, ear by ear.</summary>
    public static List<int> Triangulate(IReadOnlyList<Vector2> points)
    {
        List<int> triangles = [];
        List<int> left = [.. Enumerable.Range(0, points.Count)];
        // Counts the corners tried since the last cut. A full round without an ear ends the
        // search, so an outline that can't be cut further returns the triangles found so far.
        for (int i = 0, tried = 0; left.Count >= 3 && tried < left.Count; i++, tried++)
        {
            i %= left.Count;
            int a = left[(i + left.Count - 1) % left.Count];
            int b = left[i];
            int c = left[(i + 1) % left.Count];
            // Only a corner that turns left, with no other remaining point in or on its triangle,
            // can be cut off.
            if (Turn(points[a], points[b], points[c]) <= 1e-9f || left.Exists(other => Covers(a, b, c, other)))
                continue;

            triangles.AddRange(a, b, c);
            left.RemoveAt(i);
            tried = -1;
        }
        return triangles;

        bool Covers(int a, int b, int c, int other) =>
            other != a
            && other != b
            && other != c
            && Turn(points[a], points[b], points[other]) >= 0
            && Turn(points[b], points[c], points[other]) >= 0
            && Turn(points[c], points[a], points[other]) >= 0;
    }

    private static Vector2 OnCircle(float radians) => new(MathF.Cos(radians), MathF.Sin(radians));

    /// <summary>
    /// Twice the signed area of the triangle, positive when c lies left of the line from a to b:
    /// (0,0), (1,0), (0,1) gives 1.
    /// </summary>
    private static float Turn(Vector2 a, Vector2 b, Vector2 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
}
