using StbImageSharp;

namespace Stage;

/// <summary>Bare pixels, four bytes each, the lowest row first. Unlike a texture it may be made on any thread.</summary>
public sealed record Bitmap(int Width, int Height, byte[] Pixels)
{
    /// <summary>A header of a few bytes can ask for gigabytes.</summary>
    public const int MostPixels = 4096 * 4096;

    /// <summary>Reads a PNG or JPEG file; null for anything else, for a damaged one, and for one of more than <see cref="MostPixels"/>.</summary>
    public static Bitmap? Decode(ReadOnlySpan<byte> file)
    {
        if (file is not ([0x89, (byte)'P', (byte)'N', (byte)'G', ..] or [0xFF, 0xD8, ..]))
            return null;
        try
        {
            byte[] bytes = file.ToArray();
            if (ImageInfo.FromStream(new FiniteStream(bytes)) is not { } header || (long)header.Width * header.Height > MostPixels)
                return null;
            ImageResult image = ImageResult.FromStream(new FiniteStream(bytes), ColorComponents.RedGreenBlueAlpha);
            int stride = image.Width * 4;
            var pixels = new byte[stride * image.Height];
            for (int row = 0; row < image.Height; row++)
                image.Data.AsSpan(row * stride, stride).CopyTo(pixels.AsSpan((image.Height - 1 - row) * stride));
            return new Bitmap(image.Width, image.Height, pixels);
        }
        catch (Exception error) when (error is InvalidOperationException or ArgumentException or IOException or IndexOutOfRangeException)
        {
            return null;
        }
    }

    /// <summary>The decoder takes the end of a file for endless zeros, and on a file that was cut off it would read them for ever.</summary>
    private sealed class FiniteStream(byte[] bytes) : MemoryStream(bytes)
    {
        public override int ReadByte() => base.ReadByte() is >= 0 and int value ? value : throw new EndOfStreamException();
    }
}
