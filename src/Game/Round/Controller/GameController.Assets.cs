/*
 * Loads the shared asset container and keeps caches of what is fetched by name or copied from it.
 * The two preload coroutines fill the static container at low loading priority, and
 * BuildAssetCaches then moves its gadgets into this controller's own dictionary. Lookups by name
 * go through Fetch, which loads on a miss. The two material caches own the copies they hand out,
 * and DestroyMaterialCopies destroys these.
 */
namespace Heist;

public sealed partial class GameController
{
    private const string ASSETS_RESOURCE = "GameAssets";

    private static GameAssets? _assets;

    public ShaderVariants? shaderVariants;
    public readonly Dictionary<SurfaceMaterial, byte> physicMap = [];
    public readonly Dictionary<string, SceneObject?> assetCache = new(50);

    private readonly Dictionary<string, SceneObject?> bagTemplates = [];
    private readonly Dictionary<string, MaskAsset?> _maskAssets = [];
    private readonly Dictionary<Material, List<Material>> _materialCache = [];
    private readonly Dictionary<Texture, Material> _frozenMaterialCache = [];

    /// <summary>
    /// Loads synchronously on first use if no preload has filled the field, so callers need not
    /// wait for PreloadGameAssets, but may stall.
    /// </summary>
    public static GameAssets assets => _assets != null ? _assets : _assets = Resources.Load<GameAssets>(ASSETS_RESOURCE)!;

    public static IEnumerator PreloadGameAssets()
    {
        LoadingPriority priority = Scenes.LoadingPriority;
        Scenes.LoadingPriority = LoadingPriority.Low;
        ResourceRequest<GameAssets> loading = Resources.LoadLater<GameAssets>(ASSETS_RESOURCE);
        yield return loading;
        _assets = loading.Result;
        Scenes.LoadingPriority = priority;
    }

    public static IEnumerator PreloadGadgets(MatchPersona p)
    {
        LoadingPriority priority = Scenes.LoadingPriority;
        Scenes.LoadingPriority = LoadingPriority.Low;
        foreach (MatchPersona.GadgetInfo info in p.gadgetInfo.Where(info => !string.IsNullOrEmpty(info.id)))
        {
            // Skips a gadget that is unknown, has no asset name or is in the container already, so
            // two slots with the same asset load it once.
            if (Constants.FindGadget(info.id, info.level) is not { assetName: { Length: > 0 } name } || assets.gadgets.ContainsKey(name))
                continue;
            ResourceRequest<SceneObject> loading = Resources.LoadLater<SceneObject>(name);
            yield return loading;
            assets.gadgets[name] = loading.Result;
        }
        Scenes.LoadingPriority = priority;
    }

    public SceneObject? GetCachedAsset(string name) => Fetch(assetCache, name);

    public SceneObject? FetchBagTemplate(string name) => Fetch(bagTemplates, name);

    public MaskAsset? FetchMaskAsset(string name) => Fetch(_maskAssets, name);

    /// <summary>
    /// Keeps one copy per pair of material and shader. All who ask for the same pair share it, so a
    /// change made to the result shows on each of them.
    /// </summary>
    public Material FetchMaterialVariant(Material shared, Shader variant)
    {
        if (!_materialCache.TryGetValue(shared, out List<Material>? variants))
            _materialCache[shared] = variants = [];
        Material? material = variants.Find(known => known.Shader == variant);
        if (material == null)
        {
            variants.Add(material = shared.Copy());
            material.Shader = variant;
        }
        return material;
    }

    public Material FetchFrozenMaterial(Texture? mainTexture)
    {
        // Without a texture the template itself is returned and not a copy, so a caller must
        // neither change nor destroy the result.
        if (mainTexture == null)
            return assets.frozenThiefMaterial;
        if (!_frozenMaterialCache.TryGetValue(mainTexture, out Material? material))
            _frozenMaterialCache[mainTexture] = material = assets.frozenThiefMaterial.Copy().Set(PropertyId.MainTexture, mainTexture);
        return material;
    }

    /// <summary>A miss is remembered too.</summary>
    private static T? Fetch<T>(Dictionary<string, T?> cache, string name)
        where T : class
    {
        if (!cache.TryGetValue(name, out T? asset))
            cache[name] = asset = Resources.Load<T>(name);
        return asset;
    }

    private void BuildAssetCaches()
    {
        // Entry 0 is left out: a failed TryGetValue yields 0 as well, so an unlisted material ends
        // up at that index anyway. Where a material occurs twice, the later index wins. An index
        // has to fit in a byte.
        for (int i = 1; i < assets.physicProperties.Length; i++)
            physicMap[assets.physicProperties[i].material] = (byte)i;
        foreach ((string name, SceneObject? template) in assets.gadgets)
            assetCache[name] = template;
        // The container is static and outlives this controller. PreloadGadgets skips the names it
        // finds there, so what stayed would be carried into the next round.
        assets.gadgets.Clear();
    }

    private void DestroyMaterialCopies()
    {
        // The shared materials are only keys here and stay untouched. The dictionaries keep their
        // entries, so no variant may be fetched after this.
        foreach (Material material in _materialCache.Values.SelectMany(variants => variants).Concat(_frozenMaterialCache.Values))
            material.Destroy();
    }
}
