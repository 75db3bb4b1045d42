namespace Stage;

/// <summary>The field seen from above: how high its topmost floor lies, and the lamplight and contact shadow on it.</summary>
internal sealed class FloorMap(Bounds field, float[] heights, uint[] light)
{
    public const int Side = 1024;

    /// <summary>The height where there is no floor.</summary>
    public const float Nowhere = -1000;

    /// <summary>Differences below this are joints and inlays, not steps.</summary>
    private const float Unevenness = 0.12f;

    /// <summary>The height of the slabs that leave no gap between them. Only a map that was surveyed has it.</summary>
    private float[] paving = [];

    public Bounds Field { get; } = field;

    public float[] Heights { get; } = heights;

    /// <summary>Lamplight as <see cref="LampBaker.Pack"/> writes it, with the openness in alpha.</summary>
    public uint[] Light { get; } = light;

    public static FloorMap Survey(Model model, Bounds field)
    {
        var map = new FloorMap(field, new float[Side * Side], new uint[Side * Side]);
        Array.Fill(map.Heights, Nowhere);
        map.paving = [.. map.Heights];
        for (int i = 0; i < model.Indices.Count; i += 3)
        {
            (Vertex a, Vertex b, Vertex c) = (
                model.Vertices[model.Indices[i]],
                model.Vertices[model.Indices[i + 1]],
                model.Vertices[model.Indices[i + 2]]
            );
            if (Surface.IsFloor(a.Surface) && FacesUp(a.Position, b.Position, c.Position))
                map.Raise(a.Position, b.Position, c.Position, isSlab: a.Bones != 0);
        }
        map.CloseJoints();
        return map;
    }

    public static bool FacesUp(Vector3 a, Vector3 b, Vector3 c) =>
        Vector3.Cross(b - a, c - a) is var facing && facing.Y > 0.5f * facing.Length();

    public float HeightAt(Vector3 point)
    {
        Vector3 texel = ToTexels(point);
        return texel.X is >= 0 and < Side && texel.Z is >= 0 and < Side ? Heights[(int)texel.Z * Side + (int)texel.X] : Nowhere;
    }

    /// <summary>Whether the point lies on the floor that the map shows, not outside it or a storey below.</summary>
    public bool Shows(Vector3 point) => MathF.Abs(HeightAt(point) - point.Y) < 0.4f;

    /// <summary>Whether slabs lie close above all of a level triangle.</summary>
    public bool IsPavedOver(Vector3 a, Vector3 b, Vector3 c) =>
        Shows(a)
        && Shows(b)
        && Shows(c)
        && IsUnderSlab((a + b + c) / 3)
        && AllTexels(a, b, c, (texel, height) => paving[texel] - height is > 0.01f and < 0.4f);

    public void Illuminate(LampBaker lamps, SolidField solids)
    {
        uint[] sharp = new uint[Light.Length];
        Parallel.For(0, Side, row =>
        {
            for (int column = 0, i = row * Side; column < Side; column++, i++)
            {
                Vector3 point = (Field.Min + Field.Size * new Vector3(column + 0.5f, 0, row + 0.5f) / Side) with
                {
                    Y = Heights[i] + 0.012f,
                };
                sharp[i] =
                    Heights[i] == Nowhere
                        ? Vertex.Pack(0, 0, 0, 1)
                        : LampBaker.Pack(lamps.LightAt(point, Vector3.UnitY), solids.Openness(point, Vector3.UnitY, 1.05f));
            }
        });
        Parallel.For(0, Side, row =>
        {
            for (int column = 0; column < Side; column++)
                Light[row * Side + column] = Softened(sharp, column, row);
        });
    }

    /// <summary>The mean of a texel and its neighbours on the same floor; the rim of a shadow would show the texels otherwise.</summary>
    private uint Softened(uint[] sharp, int column, int row)
    {
        (Vector4 sum, int count) = (Vector4.Zero, 0);
        for (int z = Math.Max(0, row - 1); z <= Math.Min(Side - 1, row + 1); z++)
        {
            for (int x = Math.Max(0, column - 1); x <= Math.Min(Side - 1, column + 1); x++)
            {
                if (MathF.Abs(Heights[z * Side + x] - Heights[row * Side + column]) < Unevenness)
                    (sum, count) = (sum + Vertex.Unpack(sharp[z * Side + x]), count + 1);
            }
        }
        return Colour.From(sum / count).Packed;
    }

    private bool IsUnderSlab(Vector3 point) => ToTexels(point) is var texel && paving[(int)texel.Z * Side + (int)texel.X] > point.Y + 0.01f;

    private static float Turn(Vector3 from, Vector3 to, float x, float z) =>
        (to.X - from.X) * (z - from.Z) - (to.Z - from.Z) * (x - from.X);

    private Vector3 ToTexels(Vector3 point) => ((point - Field.Min) / Field.Size * Side) with { Y = point.Y };

    private void Raise(Vector3 a, Vector3 b, Vector3 c, bool isSlab) => AllTexels(a, b, c, (texel, height) =>
        {
            if (height > Heights[texel] && height <= Field.Max.Y)
                Heights[texel] = height;
            if (isSlab)
                paving[texel] = MathF.Max(paving[texel], height);
            return true;
        });

    /// <summary>Visits the texels under a triangle, each with its height there, for as long as the visitor agrees.</summary>
    private bool AllTexels(Vector3 a, Vector3 b, Vector3 c, Func<int, float, bool> visit)
    {
        a = ToTexels(a);
        b = ToTexels(b);
        c = ToTexels(c);
        var min = Vector3.Max(Vector3.Min(a, Vector3.Min(b, c)), Vector3.Zero);
        var max = Vector3.Max(a, Vector3.Max(b, c));
        float area = Turn(a, b, c.X, c.Z);
        for (int row = (int)min.Z; row < MathF.Min(max.Z, Side); row++)
        {
            for (int column = (int)min.X; column < MathF.Min(max.X, Side); column++)
            {
                float x = column + 0.5f;
                float z = row + 0.5f;
                Vector3 shares = new Vector3(Turn(b, c, x, z), Turn(c, a, x, z), Turn(a, b, x, z)) / area;
                if (
                    Vector3.GreaterThanOrEqualAll(shares, new Vector3(-1e-4f))
                    && !visit(row * Side + column, Vector3.Dot(shares, new(a.Y, b.Y, c.Y)))
                )
                {
                    return false;
                }
            }
        }
        return true;
    }

    /// <summary>A texel that fell into a joint or just beside a floor takes its neighbour's height, or it would be a dark speck.</summary>
    private void CloseJoints()
    {
        float[] before = [.. Heights];
        for (int i = Side; i < before.Length - Side; i++)
        {
            foreach (int neighbour in (ReadOnlySpan<int>)[i - 1, i + 1, i - Side, i + Side])
            {
                if (before[neighbour] > Heights[i] && (before[i] == Nowhere || before[neighbour] - before[i] < Unevenness))
                    Heights[i] = before[neighbour];
            }
        }
    }
}
