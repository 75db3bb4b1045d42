/*
 * Checks that Bitmap.Decode reads a picture without a window, and that it answers bad files with
 * null or a result but no exception. The damaged input is made here, by patching or cutting files
 * that are otherwise whole.
 */
using System.Buffers.Binary;

namespace Stage.Tests.Rendering;

public sealed class BitmapTests
{
    /// <summary>
    /// VideoTests builds its films from this picture too. The first test pins it to 2 by 3 pixels
    /// with a first byte near 200, with some tolerance because JPEG is lossy.
    /// </summary>
    internal const string GreyJpeg =
        "/9j/4AAQSkZJRgABAQAAAQABAAD/2wBDAAMCAgICAgMCAgIDAwMDBAYEBAQEBAgGBgUGCQgKCgkICQkKDA8MCgsOCwkJDRENDg8QEBEQCgwSEx"
        + "IQEw8QEBD/wAALCAADAAIBAREA/8QAFAABAAAAAAAAAAAAAAAAAAAACP/EABQQAQAAAAAAAAAAAAAAAAAAAAD/2gAIAQEAAD8AYD//2Q==";

    [Fact]
    public void AJpegIsReadWithoutAWindow()
    {
        Bitmap bitmap = Bitmap.Decode(Convert.FromBase64String(GreyJpeg))!;

        Assert.Equal((2, 3), (bitmap.Width, bitmap.Height));
        Assert.InRange(bitmap.Pixels[0], 198, 202);
    }

    /// <summary>
    /// In the first case a tiny file claims 16,000 by 16,000 pixels, about a gigabyte at four bytes
    /// each. In the second the header claims one pixel, but the packed data unfolds to some 4 MB,
    /// well over the 1 MB allowed below.
    /// </summary>
    [Theory]
    [InlineData(1, 16_000)]
    [InlineData(1_000, 1)]
    public void AFileIsRefusedBeforeItsHeaderOrItsPackedDataTakeGigabytes(int size, int claimed)
    {
        byte[] file = Png.Encode(new Bitmap(size, size, new byte[4 * size * size]));
        // A PNG keeps its width at byte 16 and its height at byte 20, both big-endian.
        BinaryPrimitives.WriteInt32BigEndian(file.AsSpan(16), claimed);
        BinaryPrimitives.WriteInt32BigEndian(file.AsSpan(20), claimed);
        // Read after the file is built, so that encoding is not counted; the counter covers this
        // thread alone, so tests running in parallel do not disturb it.
        long before = GC.GetAllocatedBytesForCurrentThread();

        Assert.Null(Bitmap.Decode(file));
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1 << 20);
    }

    [Fact]
    public void AFileCutOffAnywhereThrowsNothing()
    {
        foreach (byte[] file in (byte[][])[Png.Encode(new Bitmap(2, 2, new byte[16])), Convert.FromBase64String(GreyJpeg)])
        {
            for (int length = 0; length < file.Length; length++)
                Bitmap.Decode(file.AsSpan(0, length));
        }
    }
}
