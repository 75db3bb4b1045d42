/*
 * Builds quads, box sides and curled banners out of separate four-cornered pieces. Each public
 * method fills a Quads collector and turns it into a mesh at the end. Corners run lower left,
 * upper left, upper right, lower right, and the texture coordinates and triangles count on that
 * order.
 */
namespace CorvaneVantorSDK;

public static partial class MeshUtils
{
    private const float QuarterTurn = MathF.PI / 2;

    /// <summary>A rectangle in the xy plane, seen from -z.</summary>
    public static Mesh CreateQuadMesh(Vector2 extents, Vector2 uvMin, Vector2 uvMax)
    {
        var quads = new Quads();
        quads.Add(Upright((-extents).WithZ(0), extents.WithZ(0)), Vector3.Back, uvMin, uvMax);
        return quads.ToMesh("quad");
    }

    public static Mesh CreateCubeSidesMesh(CubeSideFlags sideFlags, float extents, Vector2 uvMin, Vector2 uvMax)
    {
        var quads = new Quads();
        for (int side = 0; side < SideCount; side++)
        {
            // CubeVertices reach from -1 to 1, so extents is half an edge. Each chosen side shows
            // the whole range from uvMin to uvMax.
            if (((int)sideFlags & 1 << side) != 0)
                quads.Add([.. CubeVertices.Skip(4 * side).Take(4).Select(corner => corner * extents)], CubeNormals[side], uvMin, uvMax);
        }
        return quads.ToMesh("cube sides");
    }

    /// <summary>
    /// A banner seen from -z whose ends are curled, away from the viewer unless <paramref name="bendDirection"/> is negative. Unrolled it is
    /// as wide as its extents say.
    /// </summary>
    public static Mesh CreateBentMesh(Vector2 extents, Rect uvRegion, float radius, float angle, int smoothness, float bendDirection)
    {
        float degrees = Math.Clamp(angle, 0, 90);
        float direction = Maths.Sign(bendDirection);
        // The arc length of one end at a full 90 degrees, with radius as a share of the whole
        // width. Extents.X 1 and radius 0.25 give 0.5.
        float bendLength = extents.X * Math.Clamp(radius, 0, 0.5f) * 2;
        // What an arc uses up is taken from the flat part, which keeps the unrolled width. With
        // those numbers 90 degrees leaves 1 - 0.5 = 0.5 and 45 degrees leaves 0.75.
        float flatHalf = extents.X - degrees / 90 * bendLength;
        // A quarter circle of this radius is bendLength long. Radius and turn carry the same sign,
        // so a negative direction flips z while the ends still point outwards.
        float bendRadius = bendLength * direction / QuarterTurn;
        float turn = degrees * direction * Maths.DegreesToRadians;
        float flatHalfInU = uvRegion.Width * flatHalf / extents.X / 2;
        (float left, float right) = (uvRegion.Centre.X - flatHalfInU, uvRegion.Centre.X + flatHalfInU);

        var quads = new Quads();
        if (!Maths.Approximately(flatHalf, 0))
            PushQuad(new(-flatHalf, -extents.Y, 0), new(flatHalf, extents.Y, 0), left, right);
        if (!Maths.Approximately(bendRadius, 0) && !Maths.Approximately(turn, 0))
        {
            // At three quarter turns sin is -1 and z is 0. The left arc ends there and the right
            // one starts there, so both meet the edges of the flat part.
            PushBend(-flatHalf, 3 * QuarterTurn - turn, uvRegion.X, left);
            PushBend(flatHalf, 3 * QuarterTurn, right, uvRegion.Right);
        }
        return quads.ToMesh("banner");

        void PushBend(float offset, float angleOffset, float fromU, float toU)
        {
            // A float, so that i / segments is a fraction and not an integer division.
            float segments = Math.Max(smoothness, 1);
            for (int i = 0; i < segments; i++)
            {
                (float from, float to) = (i / segments, (i + 1) / segments);
                PushQuad(OnArc(from, -extents.Y), OnArc(to, extents.Y), float.Lerp(fromU, toU, from), float.Lerp(fromU, toU, to));
            }

            Vector3 OnArc(float share, float y)
            {
                (float sin, float cos) = MathF.SinCos(share * turn + angleOffset);
                return new Vector3(cos * bendRadius + offset, y, (sin + 1) * bendRadius);
            }
        }

        void PushQuad(Vector3 a, Vector3 b, float fromU, float toU) =>
            quads.Add(Upright(a, b), new Vector3(b.Z - a.Z, 0, a.X - b.X).Normalized, new(fromU, uvRegion.Y), new(toU, uvRegion.Top));
    }

    /// <summary>The corners of the standing rectangle from lower left to upper right.</summary>
    private static Vector3[] Upright(Vector3 a, Vector3 b) => [a, a.WithY(b.Y), b, b.WithY(a.Y)];

    /// <summary>They share no vertices, so each is shaded flat.</summary>
    private sealed class Quads
    {
        private readonly List<Vertex> vertices = [];
        private readonly List<Vector2> uv = [];
        private readonly List<int> indices = [];

        public void Add(Vector3[] corners, Vector3 normal, Vector2 uvMin, Vector2 uvMax)
        {
            int first = vertices.Count;
            vertices.AddRange(corners.Select(corner => new Vertex(corner, normal, Vertex.White)));
            uv.AddRange(uvMin, new(uvMin.X, uvMax.Y), uvMax, new(uvMax.X, uvMin.Y));
            // Two triangles along the diagonal from first to first + 2; the second quad gets 4, 5,
            // 6 and 4, 6, 7.
            indices.AddRange(first, first + 1, first + 2, first, first + 2, first + 3);
        }

        public Mesh ToMesh(string name) => new(name, new MeshData([.. vertices], [.. indices], [.. uv]));
    }
}
