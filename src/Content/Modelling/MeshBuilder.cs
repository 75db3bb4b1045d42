using System.Runtime.InteropServices;

namespace Content;

/// <summary>
/// Builds hard things out of bevelled pieces, under a stack of transforms and with a current paint. Triangles turn themselves to
/// agree with their normals, so winding and mirroring need no thought. Builders share nothing and may run on any thread.
/// </summary>
public sealed partial class MeshBuilder(Detail detail = Detail.Full)
{
    private readonly Stack<Matrix4x4> transforms = new();
    private Matrix4x4 normalTransform = Matrix4x4.Identity;
    private int jitterSeed;

    public Model Model { get; } = new();
    public Detail Detail { get; } = detail;
    public Matrix4x4 Transform { get; private set; } = Matrix4x4.Identity;
    public Colour Colour { get; set; } = new(0.53f, 0.53f, 0.53f, 1);

    /// <summary>A value made by <see cref="Stage.Surface"/>.</summary>
    public uint Surface { get; set; }

    /// <summary>The bone that new vertices follow.</summary>
    public byte Bone { get; set; }

    /// <summary>How far the brightness of each piece strays; 0.05 to 0.1 for bricks and planks.</summary>
    public float Jitter { get; set; }

    /// <summary>While set, boxes and lathes leave a solid behind: contact shadow around them, and a shadow in the light of lamps.</summary>
    public bool Occludes { get; set; }

    /// <summary>Off for posts and the like, whose box would throw far too wide a shadow in the light of a lamp.</summary>
    public bool BlocksLamps { get; set; } = true;

    public PieceRole Role { get; set; }

    /// <summary>Pieces and glows of a group other than 0 vanish together by <see cref="Scenery.Show"/>.</summary>
    public int Group { get; set; }

    /// <summary>Metres between the vertices of a large face, where baked light can stand.</summary>
    public float LightStep { get; set; } = 1.3f;

    public int VertexCount => Model.Vertices.Count;

    /// <summary>A mesh with all its levels of detail, each built when it is first drawn; without a window never.</summary>
    public static Mesh Mesh(string name, Bounds bounds, Action<MeshBuilder> build)
    {
        Mesh Level(Detail level) => Stage.Mesh.Deferred(name, bounds, () => Run(level, build).Finish());
        Mesh full = Level(Detail.Full);
        Mesh near = Level(Detail.Near);
        Mesh far = Level(Detail.Far);
        full.Coarser = [near, near, near, far];
        return full;
    }

    /// <summary>The same, with bounds measured from the far detail.</summary>
    public static Mesh Mesh(string name, Action<MeshBuilder> build)
    {
        Bounds box = Bounds.Empty;
        foreach (Vertex vertex in Run(Detail.Far, build).Model.Vertices)
            box = box.Including(vertex.Position);
        return Mesh(name, box.IsEmpty ? default : box.Grown(0.1f), build);
    }

    public static MeshBuilder Run(Detail detail, Action<MeshBuilder> build)
    {
        var builder = new MeshBuilder(detail);
        build(builder);
        return builder;
    }

    /// <summary>What was built, with the contact shadows of its own solids.</summary>
    public MeshData Finish()
    {
        new SolidField(Model.Solids).Darken(Model);
        return new MeshData([.. Model.Vertices], [.. Model.Indices]);
    }

    public MeshBuilder Paint(Colour colour, float gloss = 0.1f, float emission = 0, float halo = 0)
    {
        Colour = colour.WithAlpha(1);
        Surface = Stage.Surface.Solid(gloss, emission, halo);
        return this;
    }

    public MeshBuilder Paint(string hex, float gloss = 0.1f, float emission = 0, float halo = 0) =>
        Paint(Colour.Hex(hex), gloss, emission, halo);

    /// <summary>Paint for whatever is walked on or lies flat on the ground.</summary>
    public MeshBuilder PaintFloor(Colour colour, float gloss = 0.1f)
    {
        Paint(colour).Surface = Stage.Surface.Floor(gloss);
        return this;
    }

    public MeshBuilder PaintFloor(string hex, float gloss = 0.1f) => PaintFloor(Colour.Hex(hex), gloss);

    /// <summary>Moves and turns (in degrees) what is built until the answer is disposed of, or until <see cref="Pop"/>.</summary>
    public Frame At(Vector3 position, float yaw = 0, float pitch = 0, float roll = 0, float scale = 1) =>
        With(
            Matrix4x4.CreateScale(scale)
                * Matrix4x4.CreateFromYawPitchRoll(float.DegreesToRadians(yaw), float.DegreesToRadians(pitch), float.DegreesToRadians(roll))
                * Matrix4x4.CreateTranslation(position)
        );

    /// <summary>Puts what is built under any transform, mirrors included, until the answer is disposed of.</summary>
    public Frame With(Matrix4x4 transform)
    {
        transforms.Push(Transform);
        SetTransform(transform * Transform);
        return new Frame(this);
    }

    public void Pop() => SetTransform(transforms.Pop());

    public Vector3 ToModel(Vector3 point) => Vector3.Transform(point, Transform);

    /// <summary>Starts a shape made of single vertices. Pieces are what is sorted into cells and left out when too small to be seen.</summary>
    public void BeginPiece()
    {
        List<ModelPiece> pieces = Model.Pieces;
        if (pieces.Count > 0 && pieces[^1].FirstVertex == VertexCount)
            pieces.RemoveAt(pieces.Count - 1);
        pieces.Add(new ModelPiece(VertexCount, Model.Indices.Count, Role, Group));
    }

    public int AddVertex(Vector3 position, Vector3 normal, Colour colour) => AddVertex(position, normal, Vertex.Pack(colour));

    public void Triangle(int a, int b, int c)
    {
        if (Detail == Detail.None)
            return;

        Span<Vertex> vertices = CollectionsMarshal.AsSpan(Model.Vertices);
        var facing = Vector3.Cross(vertices[b].Position - vertices[a].Position, vertices[c].Position - vertices[a].Position);
        if (facing.LengthSquared() < 1e-14f)
            return;

        bool agrees = Vector3.Dot(facing, vertices[a].Normal + vertices[b].Normal + vertices[c].Normal) >= 0;
        Model.Indices.AddRange(a, agrees ? b : c, agrees ? c : b);
    }

    public void Quad(int a, int b, int c, int d)
    {
        Triangle(a, b, c);
        Triangle(a, c, d);
    }

    /// <summary>A flat convex face as a piece of its own: a pane, a ripple, a painted line.</summary>
    public void Face(Vector3 normal, params ReadOnlySpan<Vector3> corners)
    {
        if (!Begin(out Colour colour))
            return;

        int first = VertexCount;
        foreach (Vector3 corner in corners)
            AddVertex(corner, normal, colour);
        for (int i = 2; i < corners.Length; i++)
            Triangle(first, first + i - 1, first + i);
    }

    /// <summary>A lamp that never moves; the scenery bakes its light and shadows.</summary>
    public void Lamp(Vector3 position, Vector3 colour, float range, float cone = 0) =>
        Model.Lamps.Add(new Lamp(ToModel(position), colour, range, cone));

    public void Glow(Vector3 position, float radius, Colour colour, float strength) =>
        Model.Glows.Add(new GlowSpot(ToModel(position), radius, colour.WithAlpha(strength), Group));

    public void Beam(Vector3 from, Vector3 to, float fromRadius, float toRadius, Colour colour, float strength) =>
        Model.Beams.Add(new GlowBeam(ToModel(from), ToModel(to), fromRadius, toRadius, colour.WithAlpha(strength)));

    /// <summary>A solid without triangles, for what is neither box nor lathe.</summary>
    public void Occluder(Vector3 centre, Vector3 size) => AddSolid(centre, size / 2, SolidTraits.None);

    private void AddSolid(Vector3 centre, Vector3 halfSize, SolidTraits traits)
    {
        // What can vanish must not leave its shadow in the lamplight, nor holes in its neighbours.
        traits =
            Group != 0 ? SolidTraits.None
            : BlocksLamps ? traits | SolidTraits.BlocksLamps
            : traits;
        Model.Solids.Add(new Solid(Matrix4x4.CreateTranslation(centre) * Transform, halfSize, traits, Model.Pieces.Count - 1));
    }

    /// <summary>Starts a piece and draws its jittered colour; false when no triangles are wanted.</summary>
    private bool Begin(out Colour colour)
    {
        colour = Jitter > 0 ? Colour.Shaded(1 + (Maths.Hash(++jitterSeed, 17) - 0.5f) * 2 * Jitter) : Colour;
        if (Detail == Detail.None)
            return false;

        BeginPiece();
        return true;
    }

    private int AddVertex(Vector3 position, Vector3 normal, uint colour)
    {
        if (Detail == Detail.None)
            return 0;

        if (Model.Pieces is not [.., var last] || last.Role != Role || last.Group != Group)
            BeginPiece();
        Model.Vertices.Add(new Vertex(ToModel(position), ToModelNormal(normal), colour, Surface) { Bones = Bone });
        return VertexCount - 1;
    }

    private Vector3 ToModelNormal(Vector3 normal)
    {
        normal = Vector3.TransformNormal(normal, normalTransform);
        return normal.LengthSquared() > 1e-20f ? Vector3.Normalize(normal) : Vector3.UnitY;
    }

    private void SetTransform(Matrix4x4 transform)
    {
        Transform = transform;
        normalTransform = Matrix4x4.Invert(transform, out Matrix4x4 inverse) ? Matrix4x4.Transpose(inverse) : transform;
    }

    /// <summary>Joins rows of vertices that were added one row after the other.</summary>
    private void Grid(int first, int rows, int columns)
    {
        for (int row = 0; row < rows; row++)
        {
            for (int column = 0; column < columns; column++)
            {
                int corner = first + row * (columns + 1) + column;
                Quad(corner, corner + 1, corner + columns + 2, corner + columns + 1);
            }
        }
    }

    /// <summary>Takes a transform off the stack again.</summary>
    public readonly struct Frame(MeshBuilder builder) : IDisposable
    {
        public void Dispose() => builder.Pop();
    }
}
