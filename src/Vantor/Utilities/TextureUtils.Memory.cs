/*
 * Works out how many bytes a texture takes from its size, format and mip levels, and destroys
 * textures. The size overloads lead down to the one that takes bits per pixel and adds up the
 * levels; on the way GetTextureBitsPerPixel turns the format into bits and GetMipMapChainCount
 * turns a mip flag into a count.
 */
using static CorvaneVantorSDK.TextureFormat;

namespace CorvaneVantorSDK;

public static partial class TextureUtils
{
    private const int DEFAULT_BITS_PER_PIXEL = 32;

    public static long GetTextureMemorySize(Texture texture) => GetTextureMemorySize(texture.Width, texture.Height, RGBA32, texture.Mips);

    public static long GetTextureMemorySize(int width, int height, TextureFormat format, bool mipChain) =>
        GetTextureMemorySize(width, height, format, mipChain ? GetMipMapChainCount(width, height) : 1);

    public static long GetTextureMemorySize(int width, int height, TextureFormat format, int mipmapCount) =>
        GetTextureMemorySize(width, height, GetTextureBitsPerPixel(format), mipmapCount);

    public static long GetTextureMemorySize(int width, int height, int bitsPerPixel, int mipmapCount)
    {
        long bytes = 0;
        for (int level = 0; level < mipmapCount; level++)
        {
            // The cast makes the product 64-bit before it can overflow, and dividing last keeps
            // formats under 8 bits from rounding to zero too early. Sides stop at 1: 4x2 at 32
            // bits with three levels gives 32 + 8 + 4 = 44 bytes.
            bytes += (long)bitsPerPixel * height * width / 8;
            (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
        }
        return bytes;
    }

    /// <summary>
    /// The longer side decides: 256x64 gives 8 + 1 = 9 levels. If neither side is above zero the
    /// count is 0, and so is the memory size.
    /// </summary>
    public static int GetMipMapChainCount(int width, int height) => Math.Max(width, height) is > 0 and int side ? int.Log2(side) + 1 : 0;

    public static int GetTextureBitsPerPixel(TextureFormat format) =>
        format switch
        {
            RGBAFloat => 128,
            RGBAHalf or RGFloat or RGBA64 => 64,
            RGB48 => 48,
            RGBA32 or ARGB32 or BGRA32 or RGHalf or RFloat or YUY2 or RGB9e5Float or RG32 => 32,
            RGB24 => 24,
            ARGB4444 or RGB565 or R16 or RGBA4444 or RHalf or RG16 => 16,
            Alpha8 or R8 or DXT5 or DXT5Crunched or BC5 or BC6H or BC7 or EacRG or EacRGSigned or Etc2RGBA8 or Astc4x4 => 8,
            Astc5x5 => 5,
            DXT1 or DXT1Crunched or BC4 or PvrtcRGB4 or PvrtcRGBA4 or EtcRGB4 or EacR or EacRSigned or Etc2RGB or Etc2RGBA1 => 4,
            Astc6x6 => 3,
            PvrtcRGB2 or PvrtcRGBA2 or Astc8x8 => 2,
            Astc10x10 => 1,
            Astc12x12 => 0,
            _ => Unsupported(format),
        };

    public static void DestroyTexture(Texture? texture) => texture.Live()?.Destroy();

    /// <summary>
    /// Returns a value instead of throwing, so a size can still be worked out after the error is
    /// logged.
    /// </summary>
    private static int Unsupported(TextureFormat format)
    {
        Log.Error($"{nameof(GetTextureBitsPerPixel)} does not support format: {format}. Defaulting to {DEFAULT_BITS_PER_PIXEL}.");
        return DEFAULT_BITS_PER_PIXEL;
    }
}
