namespace Stage.Window;

/// <summary>Bytes on the graphics card: vertices, indices or shared uniforms.</summary>
internal sealed unsafe class GlBuffer : IDisposable
{
    private long bytes;

    public GlBuffer() => Tally.Objects++;

    public uint Name { get; } = Gl.Make(Gl.GenBuffers);

    /// <summary>Replaces all it holds. Drawing that is under way keeps the old bytes, so nothing waits.</summary>
    public void Fill<T>(ReadOnlySpan<T> items, bool everyFrame = false)
        where T : unmanaged
    {
        fixed (T* start = items)
            Store(start, (long)items.Length * sizeof(T), everyFrame ? Gl.StreamDraw : Gl.StaticDraw);
    }

    public void Reserve(long size) => Store(null, size, Gl.StaticDraw);

    public void Dispose()
    {
        Gl.Free(Gl.DeleteBuffers, Name);
        Tally.BufferBytes -= bytes;
        Tally.Objects--;
    }

    private void Store(void* start, long size, uint usage)
    {
        Gl.BindBuffer(Gl.CopyWriteBuffer, Name);
        Gl.BufferData(Gl.CopyWriteBuffer, (nint)size, start, usage);
        Tally.BufferBytes += size - bytes;
        bytes = size;
    }
}
