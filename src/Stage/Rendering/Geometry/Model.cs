namespace Stage;

/// <summary>Triangles as they were built, piece by piece, with the solids, lamps and glows that belong to them.</summary>
public sealed class Model
{
    public List<Vertex> Vertices { get; } = [];

    /// <summary>Three for a triangle, ordered so that cross(b - a, c - a) points outward.</summary>
    public List<int> Indices { get; } = [];

    /// <summary>In building order; each reaches to the start of the next.</summary>
    public List<ModelPiece> Pieces { get; } = [];

    public List<Solid> Solids { get; } = [];
    public List<Lamp> Lamps { get; } = [];
    public List<GlowSpot> Glows { get; } = [];
    public List<GlowBeam> Beams { get; } = [];

    public int IndexEnd(int piece) => piece + 1 < Pieces.Count ? Pieces[piece + 1].FirstIndex : Indices.Count;

    public int VertexEnd(int piece) => piece + 1 < Pieces.Count ? Pieces[piece + 1].FirstVertex : Vertices.Count;

    public Bounds BoundsOf(int piece)
    {
        Bounds box = Bounds.Empty;
        for (int i = Pieces[piece].FirstVertex, end = VertexEnd(piece); i < end; i++)
            box = box.Including(Vertices[i].Position);
        return box;
    }
}
