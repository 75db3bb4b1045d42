namespace Content.Characters;

/// <summary>Casts clays into one skinned mesh in model space. Where two clays meet, the edge is sharp and needs no texture.</summary>
internal sealed class Sculpture
{
    // Deeper than a bending limb uncovers.
    private const float HiddenDepth = 0.012f;

    private readonly List<(Clay Clay, Vertex[] Vertices, List<int> Triangles)> casts = [];

    /// <summary>Replaces the claims of the bones on a point.</summary>
    public delegate void Weighing(Vector3 point, Span<float> claims);

    /// <param name="cell">The grid's width; what is thinner disappears.</param>
    /// <param name="surroundings">What shades this part at rest.</param>
    public void Cast(Clay clay, float cell, Finish finish, Field? surroundings = null, Weighing? weigh = null)
    {
        if (clay.IsEmpty)
            return;
        var net = new SurfaceNet(clay, cell);
        var vertices = new Vertex[net.Points.Length];
        uint surface = Surface.Figure(finish.Gloss, finish.Emission, finish.Dye);
        Span<float> claims = stackalloc float[Rig.BoneCount];
        weigh ??= clay.Weigh;
        for (int i = 0; i < vertices.Length; i++)
        {
            Vector3 point = net.Points[i];
            Vector3 normal = clay.Normal(point);
            float openness = surroundings == null ? 1 : Openness(surroundings, point, normal);
            vertices[i] = new Vertex(point, normal, Vertex.WithAlpha(Vertex.Pack(finish.Colour), openness), surface);
            claims.Clear();
            weigh(point, claims);
            Bind(ref vertices[i], claims);
        }
        casts.Add((clay, vertices, net.Triangles));
    }

    /// <summary>All casts as one mesh, without the triangles that lie deep inside another part.</summary>
    public (Vertex[] Vertices, int[] Triangles) Finish()
    {
        var triangles = new List<int>();
        int first = 0;
        foreach ((Clay clay, Vertex[] vertices, List<int> own) in casts)
        {
            bool[] hidden =
            [
                .. vertices.Select(vertex =>
                    casts.Exists(other => other.Clay != clay && other.Clay.Distance(vertex.Position) < -HiddenDepth)
                ),
            ];
            for (int i = 0; i < own.Count; i += 3)
            {
                if (!hidden[own[i]] || !hidden[own[i + 1]] || !hidden[own[i + 2]])
                    triangles.AddRange([first + own[i], first + own[i + 1], first + own[i + 2]]);
            }
            first += vertices.Length;
        }
        return ([.. casts.SelectMany(cast => cast.Vertices)], [.. triangles]);
    }

    private static float Openness(Field surroundings, Vector3 point, Vector3 normal)
    {
        float Closeness(float reach) => MathF.Max(reach - surroundings(point + normal * reach), 0) / reach;
        return Math.Clamp(1 - 0.95f * (0.35f * Closeness(0.03f) + 0.4f * Closeness(0.08f) + 0.35f * Closeness(0.17f)), 0.15f, 1);
    }

    /// <summary>Keeps the four strongest claims, as bytes that add up to 255.</summary>
    private static void Bind(ref Vertex vertex, Span<float> claims)
    {
        Span<byte> bones = stackalloc byte[Rig.BoneCount];
        for (int bone = 0; bone < bones.Length; bone++)
            bones[bone] = (byte)bone;
        claims.Sort(bones);
        float total = claims[^1] + claims[^2] + claims[^3] + claims[^4];
        (vertex.Bones, vertex.Weights) = (bones[^1], 255);
        for (int slot = 1; slot < 4; slot++)
        {
            uint share = (uint)(claims[^(slot + 1)] / total * 255);
            vertex.Bones |= (uint)bones[^(slot + 1)] << 8 * slot;
            vertex.Weights += (share << 8 * slot) - share;
        }
    }
}
