using System.Runtime.CompilerServices;

namespace Stage.Window;

/// <summary>A texture on the graphics card; smooth and clamped until told otherwise.</summary>
internal sealed unsafe class GlTexture : IDisposable
{
    /// <summary>Changes are made on a unit that no shader reads.</summary>
    private const int WorkUnit = 15;

    private readonly PixelLayout layout;
    private (TextureFilter, TextureWrap, bool)? sampling;

    public GlTexture(int width, int height, PixelLayout layout, bool mips = false)
    {
        Width = width;
        Height = height;
        this.layout = layout;
        // Told only afterwards of the smaller copies, the driver would make room for the whole a second time.
        Sample(TextureFilter.Smooth, mips: mips);
        Gl.TexImage2D(Gl.Texture2D, 0, layout.Kept, width, height, 0, layout.Channels, layout.Type, null);
        if (layout == PixelLayout.Shadow)
            Gl.TexParameteri(Gl.Texture2D, Gl.CompareMode, Gl.CompareToTexture);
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

    /// <summary>Fills it from the lower left of the target that is bound.</summary>
    public void TakeBoundTarget()
    {
        Bind(WorkUnit);
        Gl.CopyTexSubImage2D(Gl.Texture2D, 0, 0, 0, 0, 0, Width, Height);
    }

    /// <summary>The smaller copies are made here: a software driver would draw each of them, and wait for it.</summary>
    public void WriteMips(ReadOnlySpan<uint> pixels)
    {
        Bind(WorkUnit);
        (int width, int height) = (Width, Height);
        for (int level = 1; width > 1 || height > 1; level++)
        {
            pixels = Halve(pixels, ref width, ref height);
            fixed (uint* start = pixels)
                Gl.TexImage2D(Gl.Texture2D, level, layout.Kept, width, height, 0, layout.Channels, layout.Type, start);
        }
    }

    public void Sample(TextureFilter filter, TextureWrap wrap = TextureWrap.Clamp, bool mips = false)
    {
        if (sampling == (filter, wrap, mips))
            return;

        sampling = (filter, wrap, mips);
        uint between = filter == TextureFilter.Smooth ? Gl.Linear : Gl.Nearest;
        uint beyond = wrap == TextureWrap.Repeat ? Gl.Repeat : Gl.ClampToEdge;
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

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static uint[] Halve(ReadOnlySpan<uint> pixels, ref int width, ref int height)
    {
        // Every other byte, so that two channels are summed at once without running into each other.
        const uint Lanes = 0x00FF00FF;
        const uint Rounding = 0x00020002;
        (int stride, int right, int up) = (width, width > 1 ? 1 : 0, height > 1 ? width : 0);
        (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
        uint[] half = GC.AllocateUninitializedArray<uint>(width * height);
        for (int y = 0; y < height; y++)
        {
            for (int x = 0; x < width; x++)
            {
                int at = 2 * (y * stride + x);
                (uint a, uint b, uint c, uint d) = (pixels[at], pixels[at + right], pixels[at + up], pixels[at + up + right]);
                uint even = (a & Lanes) + (b & Lanes) + (c & Lanes) + (d & Lanes) + Rounding;
                uint odd = (a >> 8 & Lanes) + (b >> 8 & Lanes) + (c >> 8 & Lanes) + (d >> 8 & Lanes) + Rounding;
                half[y * width + x] = (even >> 2 & Lanes) | (odd >> 2 & Lanes) << 8;
            }
        }
        return half;
    }
}
