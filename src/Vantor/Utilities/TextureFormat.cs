namespace CorvaneVantorSDK;

/// <summary>How pixels may be laid out in memory. Every texture of the runtime is <see cref="RGBA32"/>.</summary>
public enum TextureFormat
{
    RGBA32, ARGB32, BGRA32, RGHalf, RFloat, YUY2, RGB9e5Float, RG32,
    RGBAFloat, RGBAHalf, RGFloat, RGBA64, RGB48, RGB24,
    ARGB4444, RGB565, R16, RGBA4444, RHalf, RG16,
    Alpha8, R8, DXT5, DXT5Crunched, BC5, BC6H, BC7, EacRG, EacRGSigned, Etc2RGBA8, Astc4x4, Astc5x5,
    DXT1, DXT1Crunched, BC4, PvrtcRGB4, PvrtcRGBA4, EtcRGB4, EacR, EacRSigned, Etc2RGB, Etc2RGBA1,
    Astc6x6, PvrtcRGB2, PvrtcRGBA2, Astc8x8, Astc10x10, Astc12x12,
}
