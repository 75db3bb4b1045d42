namespace Stage;

/// <summary>
/// A scenery ready for the graphics card. Its vertices need no bones: except on floors <see cref="Vertex.Bones"/> holds their lamplight, and
/// <see cref="Vertex.Weights"/> the way to the place where they are lit, from -0.25 to 0.25 m.
/// </summary>
/// <param name="Halos">Glows that stand in for the bloom around luminous pieces.</param>
internal sealed record BakedScenery(
    Vertex[] Vertices,
    int[] Indices,
    SceneryChunk[] Chunks,
    FloorMap Floors,
    Lamp[] Lamps,
    GlowSpot[] Glows,
    GlowSpot[] Halos,
    GlowBeam[] Beams
);
