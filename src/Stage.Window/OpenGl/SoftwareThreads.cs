namespace Stage.Window;

/// <summary>
/// A software renderer sorts triangles on the calling thread, and its other threads fill them only once they are told to begin.
/// Told often, they fill while the next ones are sorted.
/// </summary>
internal static class SoftwareThreads
{
    private const int TrianglesPerBatch = 12_000;

    private static int waiting;

    /// <summary>A graphics card needs no telling, and is slowed by it.</summary>
    public static bool Exist { get; set; }

    public static void Notice(int triangles)
    {
        waiting += triangles;
        if (waiting >= TrianglesPerBatch)
            Begin();
    }

    public static unsafe void Begin()
    {
        waiting = 0;
        if (Exist)
            Gl.Flush();
    }
}
