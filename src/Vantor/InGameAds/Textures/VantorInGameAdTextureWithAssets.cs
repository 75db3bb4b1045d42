namespace CorvaneVantorSDK;

/// <summary>One atlas, and the ads that really made it into it.</summary>
public sealed class VantorInGameAdTextureWithAssets(Texture? texture, List<VantorInGameAdAssetData>? assetsInTexture)
{
    public Texture? Texture { get; } = texture;

    public List<VantorInGameAdAssetData>? AssetsInTexture { get; } = assetsInTexture;

    public bool IsAssetInTexture(VantorInGameAdAssetData? asset) =>
        asset != null && Texture != null && AssetsInTexture?.Exists(held => held?.Matches(asset) == true) == true;
}
