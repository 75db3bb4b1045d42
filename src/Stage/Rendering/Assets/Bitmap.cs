using System.Runtime.InteropServices;
using StbImageSharp;

namespace Stage;

/// <summary>Bare pixels, four bytes each, the lowest row first. Unlike a texture it may be made on any thread.</summary>
public sealed record Bitmap(int Width, int Height, byte[] Pixels)
{
    private const byte PngMark = 0x89;

    /// <summary>A header of a few bytes can ask for gigabytes.</summary>
    private const int MostPixels = 4096 * 4096;

    /// <summary>The most that a pixel of a PNG takes: four channels of two bytes. Twice as much leaves room for what stands before each row.</summary>
    private const int MostBytesPerPixel = 16;

    /// <summary>Reads a PNG or JPEG file; null for anything else, for a damaged one, and for one of more than <see cref="MostPixels"/>.</summary>
    public static Bitmap? Decode(ReadOnlySpan<byte> file) => Decode(file.ToArray(), null);

    /// <summary>Takes the pixels of another file of the same size, without new memory. False, with nothing changed, for any other file.</summary>
    public bool Refill(ArraySegment<byte> file) => Decode(file, this) != null;

    private static unsafe Bitmap? Decode(ArraySegment<byte> file, Bitmap? reused)
    {
        if (file.AsSpan() is not ([PngMark, (byte)'P', (byte)'N', (byte)'G', ..] or [0xFF, 0xD8, ..]))
            return null;
        byte* decoded = null;
        try
        {
            if (ImageInfo.FromStream(new FiniteStream(file)) is not { } header || (long)header.Width * header.Height > MostPixels)
                return null;
            if (file[0] == PngMark && !Png.UnpacksWithin(file, (long)header.Width * header.Height * MostBytesPerPixel))
                return null;
            int width;
            int height;
            int channels;
            decoded = StbImage.stbi__load_and_postprocess_8bit(new(new FiniteStream(file)), &width, &height, &channels, 4);
            if (decoded == null || (reused != null && (reused.Width, reused.Height) != (width, height)))
                return null;
            int stride = width * 4;
            Bitmap bitmap = reused ?? new Bitmap(width, height, new byte[stride * height]);
            for (int row = 0; row < height; row++)
                new Span<byte>(decoded + row * stride, stride).CopyTo(bitmap.Pixels.AsSpan((height - 1 - row) * stride));
            return bitmap;
        }
        catch (Exception error)
            when (error is InvalidOperationException or ArgumentException or IOException or InvalidDataException or IndexOutOfRangeException
            )
        {
            return null;
        }
        finally
        {
            Marshal.FreeHGlobal((nint)decoded);
        }
    }

    /// <summary>The decoder takes the end of a file for endless zeros, and on a file that was cut off it would read them for ever.</summary>
    private sealed class FiniteStream(ArraySegment<byte> bytes) : MemoryStream(bytes.Array!, bytes.Offset, bytes.Count)
    {
        public override int ReadByte() => base.ReadByte() is >= 0 and int value ? value : throw new EndOfStreamException();
    }
}
