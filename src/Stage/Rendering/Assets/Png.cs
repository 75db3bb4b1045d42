/*
 * Writes a bitmap as an 8-bit RGBA PNG, and measures how much the packed data of a foreign PNG
 * would unpack to. Encode filters and compresses the rows and wraps the results with Chunk, which
 * takes its checksums from CrcTable. UnpacksWithin works apart from that: it gathers the IDAT
 * bodies and unpacks them block by block, keeping only a count.
 */
using System.Buffers.Binary;
using System.IO.Compression;

namespace Stage;

/// <summary>Writes PNG files, and looks through those of others.</summary>
public static class Png
{
    private const int TrueColourWithAlpha = 6;
    private const int BlockLength = 1 << 16;

    /// <summary>The bytes of a chunk around its body: length, kind and checksum.</summary>
    private const int ChunkFrame = 12;

    private static readonly uint[] CrcTable = [.. Enumerable.Range(0, 256).Select(CrcOfByte)];

    private static ReadOnlySpan<byte> Signature => [137, 80, 78, 71, 13, 10, 26, 10];

    public static byte[] Encode(Bitmap bitmap)
    {
        int stride = bitmap.Width * 4;
        var packed = new MemoryStream();
        // The stream must be closed before packed is read, as closing writes the last compressed
        // bytes.
        using (var zip = new ZLibStream(packed, CompressionLevel.Optimal))
        {
            byte[] row = new byte[stride + 1];
            // Filter type 1: each byte is stored as its difference from the same channel of the
            // pixel to the left, modulo 256. 200 after 250 is stored as 206.
            row[0] = 1;
            // PNG starts with the top row, the bitmap with the lowest.
            for (int y = bitmap.Height - 1; y >= 0; y--)
            {
                Span<byte> source = bitmap.Pixels.AsSpan(y * stride, stride);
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

    /// <summary>
    /// Whether the file's packed data are of no more than so many bytes. A small file can hold gigabytes, and a decoder would unpack them
    /// all, whatever size of picture the header names.
    /// </summary>
    public static bool UnpacksWithin(ReadOnlySpan<byte> file, long most)
    {
        // The IDAT chunks are pieces of a single zlib stream, so they are joined before unpacking.
        // Damaged data make the stream throw, which the caller has to handle.
        var packed = new MemoryStream();
        for (ReadOnlySpan<byte> rest = file[Signature.Length..]; rest.Length >= ChunkFrame && !rest[4..].StartsWith("IEND"u8); )
        {
            int length = BinaryPrimitives.ReadInt32BigEndian(rest);
            // Subtracting on this side avoids the overflow that length + ChunkFrame could run
            // into.
            if (length < 0 || length > rest.Length - ChunkFrame)
                return false;
            if (rest[4..].StartsWith("IDAT"u8))
                packed.Write(rest.Slice(8, length));
            rest = rest[(ChunkFrame + length)..];
        }

        packed.Position = 0;
        using var unpacked = new ZLibStream(packed, CompressionMode.Decompress);
        byte[] block = new byte[BlockLength];
        while (unpacked.Read(block) is > 0 and int count)
        {
            // Exactly the limit still passes. Stopping here means that at most one block is
            // unpacked beyond it.
            if ((most -= count) < 0)
                return false;
        }
        return true;
    }

    private static byte[] Chunk(ReadOnlySpan<byte> kind, ReadOnlySpan<byte> body)
    {
        byte[] chunk = [0, 0, 0, 0, .. kind, .. body, 0, 0, 0, 0];
        uint crc = uint.MaxValue;
        // The checksum covers kind and body, but not the length.
        foreach (byte value in chunk.AsSpan(4..^4))
            crc = CrcTable[(crc ^ value) & 255] ^ crc >> 8;
        BinaryPrimitives.WriteInt32BigEndian(chunk, body.Length);
        BinaryPrimitives.WriteUInt32BigEndian(chunk.AsSpan(^4), ~crc);
        return chunk;
    }

    /// <summary>
    /// The table entry for one byte, lowest bit first: 128 is shifted down to 1 in seven rounds,
    /// and the eighth turns it into 0xEDB88320.
    /// </summary>
    private static uint CrcOfByte(int value)
    {
        uint crc = (uint)value;
        for (int bit = 0; bit < 8; bit++)
            crc = (crc & 1) != 0 ? 0xEDB88320 ^ crc >> 1 : crc >> 1;
        return crc;
    }
}
