namespace CorvaneVantorSDK;

/// <summary>The atlases of one description: that of slot k shows the k-th ad of every surface.</summary>
public sealed class VantorInGameAdTextures(VantorInGameAdTextureInfoData info, List<VantorInGameAdTextureWithAssets>? texturesWithAssets)
{
    public VantorInGameAdTextureInfoData TextureInfo { get; } = info ?? throw new ArgumentNullException(nameof(info));

    /// <summary>Null when nothing could be built.</summary>
    public List<VantorInGameAdTextureWithAssets>? TexturesWithAssets { get; } = texturesWithAssets;

    internal VantorInGameAdSurfaceData? SurfaceAt(int index) => TextureInfo.surfaces?.ElementAtOrDefault(index);

    internal VantorInGameAdTextureWithAssets? AtlasAt(int slot) => TexturesWithAssets?.ElementAtOrDefault(slot);

    /// <summary>Through how many slots the surface can cycle.</summary>
    internal int SlotsOf(VantorInGameAdSurfaceData? surface) => Math.Min(surface?.assets?.Count ?? 0, TexturesWithAssets?.Count ?? 0);
}
