namespace CorvaneVantorSDK;

/// <summary>A rectangle of an ad texture, and the ads that take turns in it.</summary>
public abstract class VantorInGameAdSurfaceData
{
    public abstract string? surfaceId { get; set; }

    /// <summary>In pixels, from the texture's lower left corner.</summary>
    public abstract IntRect textureRegion { get; set; }

    public abstract List<VantorInGameAdAssetData>? assets { get; set; }

    /// <summary>The first or single one; a backend may name one that is not in <see cref="assets"/>.</summary>
    public abstract VantorInGameAdAssetData? asset { get; set; }

    internal VantorInGameAdAssetData? AssetAt(int slot) => assets?.ElementAtOrDefault(slot);
}
