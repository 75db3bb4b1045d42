/*
 * Counts the memory of the textures and destroys them when it runs short. TextureMemoryLimit
 * bounds what a new texture may bring the total to, while the lower TextureCacheMemoryLimit bounds
 * how much may be used before unheld textures go. CacheTextureInMemory adds a texture and Vacate
 * takes it out; only these two change UsedTextureMemory and _infosByTexture, and they must do so
 * together. DestroyOldTextures picks what goes, and DestroyTexture also decides whether the
 * address is forgotten.
 */
using static CorvaneVantorSDK.MemoryText;

namespace CorvaneVantorSDK;

public sealed partial class VantorTextureCache
{
    public const long MB2B = 1 << 20;

    private long _requests;

    public long TextureMemoryLimit { get; private set; } = 256 * MB2B;

    /// <summary>Above this, textures that nobody holds are not kept.</summary>
    public long TextureCacheMemoryLimit { get; private set; } = 128 * MB2B;

    /// <summary>
    /// The sum of TextureMemorySize over the textures in _infosByTexture.
    /// </summary>
    public long UsedTextureMemory { get; private set; }

    public void SetTextureMemoryLimit(long value)
    {
        // Keeps the cache limit at or below the memory limit. From 256 and 128 MB, a value of 100
        // gives 100 and 100, and 200 gives 200 and 128. Raising the memory limit later does not
        // raise the cache limit again.
        TextureCacheMemoryLimit = Math.Min(TextureCacheMemoryLimit, value);
        TextureMemoryLimit = value;
        // Only unheld textures go, so the use can stay above the new limit while the rest are
        // held.
        ShrinkTo(value);
    }

    public void SetTextureCacheMemoryLimit(long value)
    {
        if (value > TextureMemoryLimit)
            throw new ArgumentException("TextureCacheMemoryLimit must be less than TextureMemoryLimit", nameof(value));
        TextureCacheMemoryLimit = value;
        ShrinkTo(value);
    }

    /// <summary>Those with the fewest references go first, and of them the longest unasked for. Only <paramref name="force"/> takes one that is held.</summary>
    public void DestroyOldTextures(long maxUsedTextureMemory, bool force)
    {
        // A list of its own, because DestroyTexture removes entries from _infosByTexture while the
        // loop runs. Addresses still loading have no entry there and are not touched.
        List<TextureInfo> candidates = [.. _infosByTexture.Values.Where(info => force || info.RefCount == 0)];
        if (candidates.Count == 0)
            return;

        (long before, int count) = (UsedTextureMemory, 0);
        foreach (TextureInfo info in candidates.OrderBy(info => (info.RefCount, info.AccessTimestamp)))
        {
            // Asked before each texture, so no more go than are needed.
            if (UsedTextureMemory <= maxUsedTextureMemory)
                break;
            DestroyTexture(info);
            count++;
        }
        LogIf(
            VantorTextureCacheLogFlags.ShrinkUsedTextureMemory,
            $"Destroyed {count} {(force ? "" : "unused ")}textures. Memory before: {GetCurrentMemoryString(before)}, after: {GetCurrentMemoryString()}"
        );
    }

    public string GetCurrentMemoryString() => GetCurrentMemoryString(UsedTextureMemory);

    public string GetCurrentMemoryString(long used) => Used(used, TextureMemoryLimit);

    private void ShrinkTo(long limit)
    {
        if (UsedTextureMemory > limit)
            DestroyOldTextures(limit, force: false);
    }

    private bool CacheTextureInMemory(string url, Texture texture)
    {
        long size = TextureUtils.GetTextureMemorySize(texture);
        // Frees twice the size, so that the next texture as large fits without another round. With
        // a limit of 128 MB, 120 used and 10 to come, 120 > 118 and unheld textures go until 108
        // or less is used; with the new one that makes 118 at most.
        if (UsedTextureMemory > TextureCacheMemoryLimit - size)
            DestroyOldTextures(TextureCacheMemoryLimit - 2 * size, force: false);
        // Held textures may fill the memory past the cache limit, but not past this one: with 250
        // of 256 MB held, a texture of 10 MB is refused. It is destroyed here, so the caller must
        // not use it after false.
        if (UsedTextureMemory > TextureMemoryLimit - size)
        {
            Log.Error(
                $"Failed to load texture '{texture.Name}' ({texture.Width}x{texture.Height}). "
                    + $"Texture size {Megabytes(size)} MB exceeds maximum memory limit. {GetCurrentMemoryString()}."
            );
            texture.Destroy();
            return false;
        }

        // A user may have destroyed the last texture of this address behind the cache's back.
        TextureInfo info = InfoOf(url);
        // Takes the old texture's size off the total before the new one is added. For a new entry
        // there is nothing to take off.
        Vacate(info);
        info.Name = texture.Name;
        info.Texture = texture;
        info.TextureMemorySize = size;
        _infosByTexture[texture] = info;
        UsedTextureMemory += size;
        texture.Upload();
        LogIf(
            VantorTextureCacheLogFlags.CacheTextureInMemory,
            $"Cached texture '{info.Name}' ({Megabytes(size)} MB) in memory. {GetCurrentMemoryString()}. url:\"{url}\""
        );
        return true;
    }

    private void DestroyTexture(TextureInfo info)
    {
        // Read first, because Vacate sets it to zero and the log line needs it.
        long size = info.TextureMemorySize;
        Vacate(info);
        // An entry that is still held stays with its count, so that later releases match and a new
        // request loads the picture into the same entry.
        if (info.RefCount == 0)
        {
            _infosByUrl.Remove(info.Url);
        }
        else
        {
            Log.Warning(
                $"Destroyed texture with {info.RefCount} references remaining: '{info.Name}'. This will likely lead to missing textures. url:\"{info.Url}\""
            );
        }

        LogIf(
            VantorTextureCacheLogFlags.DestroyTexture,
            $"Destroyed {(info.RefCount == 0 ? "unused " : "")}texture '{info.Name}' ({Megabytes(size)} MB). {GetCurrentMemoryString()}. url:\"{info.Url}\""
        );
    }

    private void Vacate(TextureInfo info)
    {
        // Asks whether a reference is stored at all, not whether the texture is still alive, so
        // that the entry of one destroyed elsewhere goes too.
        if (!ReferenceEquals(info.Texture, null))
            _infosByTexture.Remove(info.Texture);
        TextureUtils.DestroyTexture(info.Texture);
        // The size is set to zero right after, so a second call takes nothing more off.
        UsedTextureMemory -= info.TextureMemorySize;
        (info.Texture, info.TextureMemorySize) = (null, 0);
    }
}
