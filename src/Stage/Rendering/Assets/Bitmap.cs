namespace Stage;

/// <summary>Bare pixels, four bytes each, the lowest row first. Unlike a texture it may be made on any thread.</summary>
public sealed record Bitmap(int Width, int Height, byte[] Pixels)
{
    /// <summary>Reads a PNG file, and with a window also a JPEG file; null for anything else and for a damaged one.</summary>
    public static Bitmap? Decode(ReadOnlySpan<byte> file) => Png.Decode(file) ?? Graphics.Device?.Decode(file);
}
