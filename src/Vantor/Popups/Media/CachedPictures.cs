namespace CorvaneVantorSDK;

/// <summary>Each texture that a record hands out is a reference into the cache, which cannot evict it until it is given back.</summary>
internal static class CachedPictures
{
    public static void GiveBack(Texture? texture) =>
        VantorConnectInternal.baseInstance.Live()?.assetCache.ReleaseTexture(texture, force: false);

    /// <summary>Ends a sprite that was made of such a texture.</summary>
    public static void Destroy(ref Sprite? sprite)
    {
        if (sprite != null)
        {
            GiveBack(sprite.Texture);
            sprite.Destroy();
        }
        sprite = null;
    }
}
