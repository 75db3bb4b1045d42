namespace Stage.Window;

/// <summary>A texture on the graphics card; smooth and clamped until told otherwise.</summary>
internal sealed unsafe class GlTexture : IDisposable
{
    /// <summary>Changes are made on a unit that no shader reads.</summary>
    private const int WorkUnit = 15;

    private readonly PixelLayout layout;
    private (TextureFilter, TextureWrap, bool)? sampling;

    public GlTexture(int width, int height, PixelLayout layout)
    {
        (Width, Height, this.layout) = (width, height, layout);
        Bind(WorkUnit);
        Gl.TexImage2D(Gl.Texture2D, 0, layout.Kept, width, height, 0, layout.Channels, layout.Type, null);
        if (layout == PixelLayout.Shadow)
            Gl.TexParameteri(Gl.Texture2D, Gl.CompareMode, Gl.CompareToTexture);
        Sample(TextureFilter.Smooth);
        Tally.TextureBytes += Bytes;
        Tally.Objects++;
    }

    public uint Name { get; } = Gl.Make(Gl.GenTextures);
    public int Width { get; }
    public int Height { get; }

    public Vector2 Size => new(Width, Height);

    private long Bytes => (long)Width * Height * layout.Bytes;

    public void Bind(int unit)
    {
        Gl.ActiveTexture(Gl.Texture0 + (uint)unit);
        Gl.BindTexture(Gl.Texture2D, Name);
    }

    /// <summary>Writes as many whole rows as the pixels hold.</summary>
    public void Write<T>(ReadOnlySpan<T> pixels, int firstRow = 0)
        where T : unmanaged
    {
        Bind(WorkUnit);
        int rows = pixels.Length * sizeof(T) / (Width * layout.Bytes);
        fixed (T* start = pixels)
            Gl.TexSubImage2D(Gl.Texture2D, 0, 0, firstRow, Width, rows, layout.Channels, layout.Type, start);
    }

    public void MakeMips()
    {
        Bind(WorkUnit);
        Gl.GenerateMipmap(Gl.Texture2D);
    }

    public void Sample(TextureFilter filter, TextureWrap wrap = TextureWrap.Clamp, bool mips = false)
    {
        if (sampling == (filter, wrap, mips))
            return;

        sampling = (filter, wrap, mips);
        uint between = filter == TextureFilter.Smooth ? Gl.Linear : Gl.Nearest,
            beyond = wrap == TextureWrap.Repeat ? Gl.Repeat : Gl.ClampToEdge;
        Bind(WorkUnit);
        Gl.TexParameteri(Gl.Texture2D, Gl.MagFilter, between);
        Gl.TexParameteri(Gl.Texture2D, Gl.MinFilter, mips ? Gl.LinearMipmapLinear : between);
        Gl.TexParameteri(Gl.Texture2D, Gl.WrapS, beyond);
        Gl.TexParameteri(Gl.Texture2D, Gl.WrapT, beyond);
    }

    public void Dispose()
    {
        Gl.Free(Gl.DeleteTextures, Name);
        Tally.TextureBytes -= Bytes;
        Tally.Objects--;
    }
}
