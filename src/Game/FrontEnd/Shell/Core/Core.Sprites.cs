/*
 * Finds sprites by name and textures by URL, trying the nearest source first. A sprite is sought
 * in the banks already built and in _spriteCache, then by a routine that may build more banks and
 * load from the resources. A texture is sought in Meta's cache, the resources and the content
 * server. A sprite loaded from the resources and a texture that was downloaded are cached for the
 * next request.
 */
namespace FE;

// Every request is answered exactly once, with the name that was asked for: by then its asker may want another.
public sealed partial class Core
{
    public const string UnknownSpriteName = "tg_unknown";

    internal SpriteBank[] _banks = [];

    private readonly Dictionary<string, Sprite> _spriteCache = new(100);
    /// <summary>
    /// Names that a routine is loading now. Other routines that want the same name wait for it
    /// instead of loading it twice.
    /// </summary>
    private readonly HashSet<string> _pendingSprites = [];

    public void PreloadSprites()
    {
        foreach (SpriteBank bank in _banks)
            bank.Initialise();
    }

    /// <summary>
    /// Holds would build the bank's index, so an unbuilt bank is passed over and counts as not
    /// holding the name.
    /// </summary>
    public bool IsSpriteInBanks(string spriteName) => Array.Exists(_banks, bank => bank.initialised && bank.Holds(spriteName));

    /// <summary>Answers inside the call from the banks and the cache, later from the resources, and with null for an unknown name.</summary>
    public void LoadSprite(string? spriteName, Action<string, Sprite?> onLoaded)
    {
        string name = string.IsNullOrEmpty(spriteName) ? UnknownSpriteName : spriteName;
        if ((FindInBanks(name, builtOnly: true) ?? _spriteCache.GetValueOrDefault(name).Live()) is { } known)
            onLoaded(name, known);
        else
            StartRoutine(LoadSpriteLater(name, onLoaded));
    }

    /// <summary>Looks on the disk, then among the resources, then asks the content server.</summary>
    public void DownloadTexture(string url, Action<string, Texture?> onLoaded)
    {
        if (Meta.GetFromTextureCache(url).Live() is { } cached)
            onLoaded(url, cached);
        else
            StartRoutine(FetchTexture(url, onLoaded));
    }

    private static IEnumerator FetchTexture(string url, Action<string, Texture?> onLoaded)
    {
        // Shipped textures go by the bare file name: a path ending in "ads/heist.png" asks for
        // "heist".
        ResourceRequest<Texture> shipped = Resources.LoadLater<Texture>(Path.GetFileNameWithoutExtension(url));
        yield return shipped;
        if (shipped.Result != null)
        {
            onLoaded(url, shipped.Result);
            yield break;
        }

        using HttpFetch request = new HttpFetch(BuildVersion.GetCloudFrontPath(url)).Start();
        while (!request.IsDone)
            yield return null;
        onLoaded(url, request is { Error: "", Bytes.Length: > 0 } ? DecodeAndKeep(url, request.Bytes) : null);
    }

    private static Texture? DecodeAndKeep(string url, byte[] file)
    {
        var texture = new Texture(2, 2);
        if (!texture.Load(file))
        {
            Debug.LogErrorf("¥ Failed to decode image {0} from editor FS", url);
            return null;
        }
        Meta.AddTextureToCache(url, texture, Meta.NeverExpireCache);
        return texture;
    }

    [ReturnsLive]
    private Sprite? FindInBanks(string name, bool builtOnly)
    {
        foreach (SpriteBank bank in _banks)
        {
            // The first bank that lists the name decides: if its sprite is not live, the answer is
            // null and later banks are not asked.
            if ((bank.initialised || !builtOnly) && bank.Holds(name))
                return bank.FindSprite(name).Live();
        }
        return null;
    }

    private IEnumerator LoadSpriteLater(string name, Action<string, Sprite?> onLoaded)
    {
        foreach (SpriteBank bank in _banks)
        {
            if (!bank.initialised)
                yield return null;
        }
        if (FindInBanks(name, builtOnly: false) is { } banked)
        {
            onLoaded(name, banked);
            yield break;
        }

        if (_pendingSprites.Add(name))
        {
            ResourceRequest<Sprite> request = Resources.LoadLater<Sprite>(name);
            yield return request;
            if (request.Result != null)
                _spriteCache[name] = request.Result;
            // This must follow the write to the cache, which the waiting routines read once the
            // name is gone. A failed load leaves no entry, so they answer null and a later request
            // tries again.
            _pendingSprites.Remove(name);
        }
        while (_pendingSprites.Contains(name))
            yield return null;
        onLoaded(name, _spriteCache.GetValueOrDefault(name).Live());
    }
}
