namespace CorvaneVantorSDK;

/// <summary>How large an ad texture is, and which surfaces lie on it.</summary>
public abstract class VantorInGameAdTextureInfoData
{
    public abstract string? textureId { get; set; }

    public abstract IntSize textureSize { get; set; }

    public abstract List<VantorInGameAdSurfaceData>? surfaces { get; set; }
}
