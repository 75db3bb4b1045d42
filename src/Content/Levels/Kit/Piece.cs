namespace Content.Levels;

/// <summary>
/// A building block with a place to stand behind it. It is built round the origin from a seed, its width along x and its front,
/// which the sniper sees, towards +z. The solids that it leaves are its colliders.
/// </summary>
public sealed record Piece(string Name, float Width, float Depth, Shelter Shelter, string Surface, Action<MeshBuilder, int> Build)
{
    /// <summary>Of a piece that can be shot away, the colour of what is left lying there.</summary>
    public string? Debris { get; init; }

    /// <summary>It shelters alike to all sides.</summary>
    public bool IsRound { get; init; }
}
