/*
 * Chooses which steps of the texture cache are logged; each has its own bit, so they can be
 * combined.
 */
namespace CorvaneVantorSDK;

[Flags]
public enum VantorTextureCacheLogFlags
{
    None = 0,
    CacheTextureInMemory = 1,
    DestroyTexture = 2,
    ShrinkUsedTextureMemory = 4,
    Everything = CacheTextureInMemory | DestroyTexture | ShrinkUsedTextureMemory,
}
