/*
 * Builds round shapes as rings of vertices that Grid joins: turned profiles, tubes along paths,
 * balls and leafy crowns. A ring has one vertex more than its segments, the last closing the seam,
 * and index arithmetic throughout counts on that. Segments thins the rings in less detail.
 * LeafBall lays a Ball and then scatters Leaf quads over the same lumpy surface, without beginning
 * another piece itself.
 */
namespace Content;

public sealed partial class MeshBuilder
{
    /// <summary>Turns a profile of (radius, height) about the upright axis. Going up, the outside is to the right.</summary>
    public void Lathe(Vector3 centre, int segments, params ReadOnlySpan<(float Radius, float Height)> profile) =>
        LatheArc(centre, segments, 0, 360, profile);

    /// <summary>A part of a turn, in degrees from +x towards +z.</summary>
    public void LatheArc(Vector3 centre, int segments, float from, float to, params ReadOnlySpan<(float Radius, float Height)> profile)
    {
        bool wanted = Begin(out Colour colour);
        var points = new List<Vector2>(profile.Length);
        foreach ((float radius, float height) in profile)
        {
            // Repeated points would make an edge of no length, whose normal can't be normalised.
            if (points.Count == 0 || Vector2.DistanceSquared(points[^1], new(radius, height)) > 1e-9f)
                points.Add(new(radius, height));
        }

        // The profile needs at least one point, since Max throws on an empty list.
        float widest = points.Max(point => point.X);
        if (Occludes)
        {
            float bottom = points.Min(point => point.Y);
            float top = points.Max(point => point.Y);
            // The box is 1.6 radii wide, between the square inside the circle (1.41) and the one
            // around it (2).
            Occluder(centre + new Vector3(0, (bottom + top) / 2, 0), new(widest * 1.6f, top - bottom, widest * 1.6f));
        }

        if (!wanted)
            return;

        if (Detail != Detail.Full)
            points = Outline.Simplify(points, Detail == Detail.Near ? 0.012f : 0.022f);
        segments = Segments(segments, widest);
        // True when the ring just laid has a blended normal and can also start the next span. A
        // sharp bend lays a second ring at the same place, so three points give three rings if
        // smooth and four if sharp.
        bool joined = false;
        for (int i = 0; i + 1 < points.Count; i++)
        {
            if (!joined)
                LatheRing(centre, segments, from, to, points[i], Outline.EdgeNormal(points[i], points[i + 1]), colour);

            Vector2 normal = Outline.EdgeNormal(points[i], points[i + 1]);
            // The last span has no successor; the opposite normal makes the dot product -1, so
            // nothing is joined.
            Vector2 next = i + 2 < points.Count ? Outline.EdgeNormal(points[i + 1], points[i + 2]) : -normal;
            joined = Vector2.Dot(normal, next) > 0.6f;
            LatheRing(centre, segments, from, to, points[i + 1], joined ? normal + next : normal, colour);
            // The two newest rings are the ends of this span, whether or not the lower one was
            // shared.
            Grid(VertexCount - 2 * (segments + 1), 1, segments);
        }
    }

    public void Tube(IReadOnlyList<Vector3> path, float radius, int segments = 8, bool caps = true) =>
        Tube(path, _ => radius, segments, caps);

    /// <summary>A tube along a path; <paramref name="radius"/> is asked from 0 at its start to 1 at its end.</summary>
    public void Tube(IReadOnlyList<Vector3> path, Func<float, float> radius, int segments = 8, bool caps = true)
    {
        if (!Begin(out Colour colour))
            return;

        if (Detail != Detail.Full)
        {
            // Only the radius at the start decides: a thin tube drops to 4 or 3 sides and loses
            // its caps.
            bool thin = radius(0) < 0.05f;
            segments = thin
                ? Detail == Detail.Near
                    ? 4
                    : 3
                : Segments(segments, radius(0));
            caps &= !thin;
        }

        int count = path.Count;
        int first = VertexCount;
        // Keeps every second point and the last, so the tube still ends where it should: of 6
        // points, 0, 2, 4 and 5 stay.
        if (Detail == Detail.Far && count > 4)
            path = [.. path.Where((_, i) => i % 2 == 0 || i == count - 1)];

        Vector3 across = Vector3.Zero;
        for (int i = 0; i < path.Count; i++)
        {
            // The direction comes from the points on either side, or from the one neighbour at an
            // end. The path needs at least two points.
            var along = Vector3.Normalize(path[Math.Min(i + 1, path.Count - 1)] - path[Math.Max(i - 1, 0)]);
            // Any vector not parallel to the path will do as a start, so a nearly upright path
            // takes X instead of Y.
            if (i == 0)
                across = Vector3.Cross(along, MathF.Abs(along.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX);
            // Carrying the previous direction over, less its part along the path, keeps the rings
            // from twisting against each other.
            across = Vector3.Normalize(across - along * Vector3.Dot(across, along));
            float width = radius(i / (path.Count - 1f));
            for (int k = 0; k <= segments; k++)
            {
                (float sin, float cos) = MathF.SinCos(MathF.Tau * k / segments);
                Vector3 outward = across * cos + Vector3.Cross(along, across) * sin;
                AddVertex(path[i] + outward * width, outward, colour);
            }
        }

        Grid(first, path.Count - 1, segments);
        if (!caps)
            return;

        TubeCap(first, segments, path[0], path[1], radius(0), colour);
        TubeCap(first + (path.Count - 1) * (segments + 1), segments, path[^1], path[^2], radius(1), colour);
    }

    public void Ball(Vector3 centre, float radius, int segments = 12) => Ball(centre, new Vector3(radius), segments);

    /// <summary>An ellipsoid. <paramref name="swell"/> scales it by direction; <paramref name="underside"/> is its brightness below.</summary>
    public void Ball(Vector3 centre, Vector3 radii, int segments = 12, Func<Vector3, float>? swell = null, float underside = 1)
    {
        float largest = MathF.Max(radii.X, radii.Y);
        if (!Begin(out Colour colour) || Detail == Detail.Far && largest < 0.03f)
            return;

        segments = Segments(segments, largest);
        int first = VertexCount;
        int rows = segments / 2 + 1;
        // Row 0 is the top. The rings at both poles shrink to a point, and Triangle drops the flat
        // triangles that result.
        for (int row = 0; row <= rows; row++)
        {
            (float ring, float y) = MathF.SinCos(MathF.PI * row / rows);
            Colour shade = colour.Shaded(float.Lerp(underside, 1, y * 0.5f + 0.5f));
            for (int k = 0; k <= segments; k++)
            {
                (float sin, float cos) = MathF.SinCos(MathF.Tau * k / segments);
                var direction = new Vector3(ring * cos, y, ring * sin);
                // Dividing by the radii gives the normal of an ellipsoid; swell moves the position
                // but leaves the normal alone.
                AddVertex(centre + direction * radii * (swell?.Invoke(direction) ?? 1), direction / radii, shade);
            }
        }

        Grid(first, rows, segments);
    }

    /// <summary>A bush or the crown of a tree: a lumpy ball in the current paint, set with leaves that lighten towards a second colour.</summary>
    public void LeafBall(Vector3 centre, float radius, int seed, Colour light)
    {
        // Stays within 0.115 of 1, and serves both the ball and the leaves so that they lie on its
        // lumps.
        float Lump(Vector3 d) =>
            1
            + 0.07f * MathF.Sin(d.X * 7 + seed) * MathF.Sin(d.Y * 8 + seed * 2) * MathF.Sin(d.Z * 7.5f + seed * 3)
            + 0.045f * MathF.Sin(d.X * 17 + seed) * MathF.Sin(d.Y * 15) * MathF.Sin(d.Z * 16);
        Ball(centre, new Vector3(radius, radius * 0.96f, radius), 22, Lump, 0.45f);
        float share = Detail switch
        {
            Detail.Full => 1,
            Detail.Near => radius > 1 ? 0.3f : 0.72f,
            Detail.Far => radius > 1 ? 0.12f : 0.18f,
            _ => 0,
        };

        int count = (int)(380 * radius * share);
        // Leaves spiral down from the top in even steps of height. Stopping at 7/8 leaves the
        // underside bare below a height of about -0.75.
        for (int i = 0; i < count * 7 / 8; i++)
        {
            float y = 1 - 2 * (i + 0.5f) / count;
            float ring = MathF.Sqrt(1 - y * y);
            (float sin, float cos) = MathF.SinCos(i * 2.399963f);
            var outward = new Vector3(cos * ring, y, sin * ring);
            var side = Vector3.Normalize(Vector3.Cross(outward, new(Maths.Hash(i, seed) - 0.5f, 1, Maths.Hash(i, seed, 2) - 0.5f)));
            // Fewer leaves are made larger to cover the gaps: for a small far crown, a share of
            // 0.18 gives a factor of about 1.85.
            float size = 0.124f * radius * (0.8f + 0.6f * Maths.Hash(i, 7, seed)) / MathF.Pow(share, radius > 1 ? 0.2f : 0.36f);
            Colour colour = Colour.Lerp(Colour, light, Maths.Hash(i, seed, 9) * 0.75f).Shaded(float.Lerp(0.5f, 1.05f, y * 0.5f + 0.5f));
            Leaf(centre + outward * radius * Lump(outward), outward, side, size, 0.15f * radius, colour);
        }
    }

    /// <summary>One leaf lying on a surface, its tip lifted; it joins the piece that was begun last.</summary>
    public void Leaf(Vector3 at, Vector3 outward, Vector3 side, float size, float lift, Colour colour)
    {
        // Lies in the leaf's plane, square to side, which must not be parallel to outward. The tip
        // points against it.
        var up = Vector3.Normalize(Vector3.Cross(side, outward));
        int tip = AddVertex(at - up * size * 1.2f + outward * lift, outward + up * 0.5f, colour.Shaded(1.15f));
        int right = AddVertex(at + side * size + outward * 0.03f, outward + side * 0.4f, colour);
        int stalk = AddVertex(at + up * size * 1.1f - outward * 0.01f, outward, colour.Shaded(0.7f));
        int left = AddVertex(at - side * size + outward * 0.03f, outward - side * 0.4f, colour);
        Quad(tip, right, stalk, left);
    }

    /// <summary>Fewer segments in less detail; but a wide ring keeps enough of them to stay round, and a pyramid its four.</summary>
    private int Segments(int full, float radius)
    {
        if (Detail == Detail.Full)
            return full;

        (float share, int least, float sag) = Detail == Detail.Near ? (0.62f, 5, 0.02f) : (0.36f, 4, 0.08f);
        // The number of sides whose flats stray from the circle by about sag: radius 1 in near
        // detail gives 15.
        int round = (int)(MathF.PI * MathF.Sqrt(radius / (2 * sag)));
        // Never more than was asked for. With 16 asked, radius 1 gives 15 in near detail, not the
        // 10 of the plain share; with 4 asked it stays 4.
        return Math.Min(full, Math.Max(Math.Max(least, round), (int)MathF.Round(full * share)));
    }

    private void LatheRing(Vector3 centre, int segments, float from, float to, Vector2 point, Vector2 normal, Colour colour)
    {
        for (int i = 0; i <= segments; i++)
        {
            (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(float.Lerp(from, to, (float)i / segments)));
            AddVertex(centre + new Vector3(cos * point.X, point.Y, sin * point.X), new(cos * normal.X, normal.Y, sin * normal.X), colour);
        }
    }

    private void TubeCap(int ring, int segments, Vector3 end, Vector3 before, float radius, Colour colour)
    {
        var outward = Vector3.Normalize(end - before);
        int tip = AddVertex(end + outward * radius * 0.35f, outward, colour);
        List<Vertex> vertices = Model.Vertices;
        // Copies the ring with normals halfway towards the end, so the cap shades as a dome while
        // the tube keeps its own normals. The copies follow the tip directly, as the triangles
        // below expect.
        for (int k = 0; k <= segments; k++)
            vertices.Add(vertices[ring + k] with { Normal = Vector3.Normalize(vertices[ring + k].Normal + vertices[tip].Normal) });
        for (int k = 0; k < segments; k++)
            Triangle(tip, tip + 1 + k, tip + 2 + k);
    }
}
