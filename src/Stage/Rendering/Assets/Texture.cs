namespace Stage;

public enum TextureFilter
{
    Smooth,
    Blocky,
}

public enum TextureWrap
{
    Clamp,
    Repeat,
}

/// <summary>A picture of sRGB bytes, four a pixel with straight alpha. Rows, like texture coordinates, count from the lower left.</summary>
public class Texture : GraphicsAsset
{
    private byte[]? pixels;
    private Func<byte[]>? paint;

    public Texture(int width, int height, byte[]? rgba = null) => Resize(width, height, rgba);

    public static Texture White => field = field.Live() ?? new Texture(1, 1, [255, 255, 255, 255]) { Name = "white" };
    public static Texture Black => field = field.Live() ?? new Texture(1, 1, [0, 0, 0, 255]) { Name = "black" };

    public int Width { get; private set; }
    public int Height { get; private set; }
    public IntSize Size => new(Width, Height);
    public TextureFilter Filter { get; set; }
    public TextureWrap Wrap { get; set; }

    /// <summary>Keeps smaller copies, for a picture that is shown much smaller than it is.</summary>
    public bool Mips { get; set; }

    /// <summary>False once only the graphics card holds the picture.</summary>
    public bool IsReadable { get; private set; } = true;

    /// <summary>After writing into it, call <see cref="Changed"/>.</summary>
    public byte[] Pixels => pixels ??= paint?.Invoke() ?? new byte[Width * Height * 4];

    /// <summary>Nobody has given it a picture, or asked for one.</summary>
    internal bool IsBlank => pixels == null && paint == null;

    /// <summary>A texture that is painted only when it is first shown or read.</summary>
    public static Texture Deferred(int width, int height, Func<byte[]> paint) => new(width, height) { paint = paint };

    /// <summary>A deferred texture from a colour for each place, both coordinates running from 0 to 1.</summary>
    public static Texture Painted(int width, int height, Func<Vector2, Colour> colourAt) => Deferred(width, height, () =>
        {
            byte[] rgba = new byte[width * height * 4];
            for (int i = 0; i < width * height; i++)
            {
                BitConverter.TryWriteBytes(
                    rgba.AsSpan(i * 4),
                    Vertex.Pack(colourAt(new((i % width + 0.5f) / width, (i / width + 0.5f) / height)))
                );
            }

            return rgba;
        });

    public void Resize(int width, int height, byte[]? rgba = null)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(width);
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(height);
        if (rgba != null && rgba.Length != width * height * 4)
            throw new ArgumentException($"{rgba.Length} bytes are no picture of {width} x {height}.", nameof(rgba));

        Width = width;
        Height = height;
        pixels = rgba;
        paint = null;
        IsReadable = true;
        Changed();
    }

    /// <summary>Places outside the picture give its nearest pixel.</summary>
    public Colour GetPixel(int x, int y) =>
        Colour.FromPacked(BitConverter.ToUInt32(Pixels, (Math.Clamp(y, 0, Height - 1) * Width + Math.Clamp(x, 0, Width - 1)) * 4));

    public void SetPixel(int x, int y, Colour colour)
    {
        if ((uint)x >= Width || (uint)y >= Height)
            return;

        BitConverter.TryWriteBytes(Pixels.AsSpan((y * Width + x) * 4), Vertex.Pack(colour));
        Changed();
    }

    public void Changed() => Version++;

    /// <summary>Sends it to the graphics card now; its pixels leave main memory.</summary>
    public void Upload()
    {
        IsReadable = false;
        Graphics.Prepare(this);
        (pixels, paint) = (null, null);
    }

    /// <summary>Takes size and pixels from the bytes of a picture file. False, with nothing changed, when they cannot be read.</summary>
    public bool Load(ReadOnlySpan<byte> file)
    {
        if (Bitmap.Decode(file) is not { } bitmap)
            return false;

        Resize(bitmap.Width, bitmap.Height, bitmap.Pixels);
        return true;
    }

    public byte[] ToPng() => Png.Encode(new Bitmap(Width, Height, Pixels));
}
