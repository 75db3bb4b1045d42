using System.Buffers.Binary;
using System.IO.Compression;

namespace Stage;

/// <summary>Reads and writes PNG files: all colour types and depths, without interlacing.</summary>
public static class Png
{
    private const int LargestSide = 16384;
    private const int Grey = 0,
        TrueColour = 2,
        Indexed = 3,
        GreyWithAlpha = 4,
        TrueColourWithAlpha = 6;

    private static readonly uint[] CrcTable = [.. Enumerable.Range(0, 256).Select(CrcOfByte)];

    private static ReadOnlySpan<byte> Signature => [137, 80, 78, 71, 13, 10, 26, 10];

    public static byte[] Encode(Bitmap bitmap)
    {
        int stride = bitmap.Width * 4;
        var packed = new MemoryStream();
        using (var zip = new ZLibStream(packed, CompressionLevel.Optimal))
        {
            var row = new byte[stride + 1];
            row[0] = 1;
            for (int y = bitmap.Height - 1; y >= 0; y--)
            {
                var source = bitmap.Pixels.AsSpan(y * stride, stride);
                for (int i = 0; i < stride; i++)
                    row[i + 1] = (byte)(source[i] - (i < 4 ? 0 : source[i - 4]));
                zip.Write(row);
            }
        }

        byte[] header = [0, 0, 0, 0, 0, 0, 0, 0, 8, TrueColourWithAlpha, 0, 0, 0];
        BinaryPrimitives.WriteInt32BigEndian(header, bitmap.Width);
        BinaryPrimitives.WriteInt32BigEndian(header.AsSpan(4), bitmap.Height);
        return [.. Signature, .. Chunk("IHDR"u8, header), .. Chunk("IDAT"u8, packed.ToArray()), .. Chunk("IEND"u8, [])];
    }

    /// <summary>Null when the bytes are no PNG file that can be read.</summary>
    public static Bitmap? Decode(ReadOnlySpan<byte> file)
    {
        if (!file.StartsWith(Signature))
            return null;

        byte[] header = [],
            palette = [],
            alphas = [];
        var packed = new MemoryStream();
        for (file = file[8..]; file.Length >= 12; )
        {
            int length = BinaryPrimitives.ReadInt32BigEndian(file);
            if (length < 0 || length > file.Length - 12)
                return null;

            ReadOnlySpan<byte> kind = file[4..8],
                body = file.Slice(8, length);
            if (kind.SequenceEqual("IHDR"u8))
                header = body.ToArray();
            else if (kind.SequenceEqual("PLTE"u8))
                palette = body.ToArray();
            else if (kind.SequenceEqual("tRNS"u8))
                alphas = body.ToArray();
            else if (kind.SequenceEqual("IDAT"u8))
                packed.Write(body);
            file = file[(length + 12)..];
        }

        try
        {
            packed.Position = 0;
            using var rows = new ZLibStream(packed, CompressionMode.Decompress);
            return header.Length == 13 && header[12] == 0 ? ReadRows(rows, header, palette, alphas) : null;
        }
        catch (Exception error) when (error is InvalidDataException or IOException)
        {
            return null;
        }
    }

    private static Bitmap? ReadRows(Stream rows, byte[] header, byte[] palette, byte[] alphas)
    {
        int width = BinaryPrimitives.ReadInt32BigEndian(header),
            height = BinaryPrimitives.ReadInt32BigEndian(header.AsSpan(4));
        int depth = header[8],
            type = header[9];
        int channels = type switch
        {
            Grey or Indexed => 1,
            GreyWithAlpha => 2,
            TrueColour => 3,
            TrueColourWithAlpha => 4,
            _ => 0,
        };
        if (width is <= 0 or > LargestSide || height is <= 0 or > LargestSide || channels == 0 || depth is not (1 or 2 or 4 or 8 or 16))
            return null;

        var pixels = new byte[width * height * 4];
        int stride = (width * channels * depth + 7) / 8,
            mask = (1 << Math.Min(depth, 8)) - 1;
        byte[] row = new byte[stride],
            above = new byte[stride];
        int Raw(int sample) => row[sample * depth / 8] >> Math.Max(0, 8 - depth - sample * depth % 8) & mask;
        byte Scaled(int sample) => (byte)(Raw(sample) * 255 / mask);
        for (int y = height - 1; y >= 0; y--, (row, above) = (above, row))
        {
            int filter = rows.ReadByte();
            rows.ReadExactly(row);
            Unfilter(filter, row, above, Math.Max(1, channels * depth / 8));
            for (int x = 0; x < width; x++)
            {
                var pixel = pixels.AsSpan((y * width + x) * 4, 4);
                int at = x * channels,
                    index = Raw(at);
                if (type == Indexed && index * 3 + 3 > palette.Length)
                    return null;

                for (int i = 0; i < 3; i++)
                    pixel[i] = type == Indexed ? palette[index * 3 + i] : Scaled(channels < 3 ? at : at + i);
                pixel[3] =
                    channels % 2 == 0 ? Scaled(at + channels - 1)
                    : type == Indexed && index < alphas.Length ? alphas[index]
                    : (byte)255;
            }
        }
        return new Bitmap(width, height, pixels);
    }

    private static void Unfilter(int filter, byte[] row, byte[] above, int step)
    {
        for (int i = 0; i < row.Length; i++)
        {
            int left = i < step ? 0 : row[i - step],
                up = above[i],
                corner = i < step ? 0 : above[i - step];
            row[i] += (byte)(
                filter switch
                {
                    0 => 0,
                    1 => left,
                    2 => up,
                    3 => (left + up) / 2,
                    4 => Nearest(left + up - corner, left, up, corner),
                    _ => throw new InvalidDataException(),
                }
            );
        }
    }

    private static int Nearest(int guess, int a, int b, int c)
    {
        int best = Math.Abs(guess - a) <= Math.Abs(guess - b) ? a : b;
        return Math.Abs(guess - best) <= Math.Abs(guess - c) ? best : c;
    }

    private static byte[] Chunk(ReadOnlySpan<byte> kind, ReadOnlySpan<byte> body)
    {
        byte[] chunk = [0, 0, 0, 0, .. kind, .. body, 0, 0, 0, 0];
        uint crc = uint.MaxValue;
        foreach (byte value in chunk.AsSpan(4..^4))
            crc = CrcTable[(crc ^ value) & 255] ^ crc >> 8;
        BinaryPrimitives.WriteInt32BigEndian(chunk, body.Length);
        BinaryPrimitives.WriteUInt32BigEndian(chunk.AsSpan(^4), ~crc);
        return chunk;
    }

    private static uint CrcOfByte(int value)
    {
        uint crc = (uint)value;
        for (int bit = 0; bit < 8; bit++)
            crc = (crc & 1) != 0 ? 0xEDB88320 ^ crc >> 1 : crc >> 1;
        return crc;
    }
}
