namespace Stage.Window;

/// <summary>What the graphics card holds, and what it was asked for since the frame began.</summary>
public static class Tally
{
    public static int DrawCalls { get; internal set; }

    public static int Triangles { get; internal set; }

    public static long TextureBytes { get; internal set; }

    public static long BufferBytes { get; internal set; }

    /// <summary>Textures, buffers, vertex arrays and frame buffers that exist.</summary>
    public static int Objects { get; internal set; }

    internal static void CountDraw(int corners)
    {
        DrawCalls++;
        Triangles += corners / 3;
    }
}
