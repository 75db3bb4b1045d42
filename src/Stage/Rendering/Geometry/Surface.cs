namespace Stage;

/// <summary>Which of a figure's three exchangeable colours multiplies a vertex.</summary>
public enum Dye
{
    None,
    Hood,
    Jacket,
    Accent,
}

/// <summary>Makes and reads the values of <see cref="Vertex.Surface"/>.</summary>
public static class Surface
{
    private const uint FloorMark = 77;

    /// <summary>For the scenery and the "world" shader. An emission of 1 is unlit; its halo, up to about 0.45, makes it glow.</summary>
    public static uint Solid(float gloss = 0.1f, float emission = 0, float halo = 0) => Vertex.Pack(emission, gloss, halo, 0);

    /// <summary>Ground: lit from a picture of the field seen from above, so it shows sharp shadows however large its faces are.</summary>
    public static uint Floor(float gloss = 0.1f) => Solid(gloss) | FloorMark << 24;

    /// <summary>Unlit and free of fog, like the moon.</summary>
    public static uint Celestial(float halo = 0) => Vertex.Pack(1, 0, halo, 1);

    /// <summary>For the "figure" shader.</summary>
    public static uint Figure(float gloss = 0.1f, float emission = 0, Dye dye = Dye.None) =>
        Vertex.Pack(emission, gloss, dye is Dye.Hood or Dye.Accent ? 1 : 0, dye is Dye.Jacket or Dye.Accent ? 1 : 0);

    /// <summary>For <see cref="Vertex.Bones"/> of a floor: the metres, up to 5, to the joints before and behind the vertex along two axes.</summary>
    public static uint Joints(Vector2 before, Vector2 behind) => ~Vertex.Pack(before.X / 5, before.Y / 5, behind.X / 5, behind.Y / 5);

    public static bool IsFloor(uint surface) => surface >> 24 == FloorMark;

    public static bool IsLuminous(uint surface) => (surface & 255) == 255;

    public static float Gloss(uint surface) => (surface >> 8 & 255) / 255f;

    public static float Halo(uint surface) => (surface >> 16 & 255) / 255f;
}
