namespace Stage;

/// <summary>From where a chunk is shown.</summary>
internal enum ChunkRange
{
    Always,
    Near,
    Far,
}

/// <summary>Triangles of the scenery that lie together and are drawn, or left out, as one.</summary>
/// <param name="Cell">Around this chunk and its twin of the other detail, so that both agree on how far away they are.</param>
/// <param name="IsFloor">Lit from the floor map instead of its vertices.</param>
/// <param name="IsGlossy">A floor that is smooth enough to mirror a lamp.</param>
internal readonly record struct SceneryChunk(
    Bounds Box,
    Bounds Cell,
    int FirstIndex,
    int IndexCount,
    ChunkRange Range,
    bool IsFloor,
    bool IsGlossy,
    int Group
);
