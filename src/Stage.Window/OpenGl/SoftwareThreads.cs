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

    /// <summary>
    /// For drawing into a texture that is then only read. The renderer remembers a batch's target until it reuses the batch's place, and
    /// waits for all its threads whenever such a texture is bound. Only the first place is sure to be reused, and it is taken when
    /// nothing else is under way.
    /// </summary>
    public static Solo Alone()
    {
        Drain();
        waiting = int.MinValue;
        return default;
    }

    private static unsafe void Drain()
    {
        waiting = 0;
        if (Exist)
            Gl.Finish();
    }

    public readonly struct Solo : IDisposable
    {
        public void Dispose() => Drain();
    }
}
