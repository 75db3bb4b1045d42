/*
 * Ties a list of ads to the texture set of one id through a material that belongs to this group
 * alone. Configure checks the group, looks up the set, claims the material, puts the atlases on
 * it, then configures the ads and starts their cycling. Release goes the other way and restores
 * the material's textures, provided this group holds the claim. The claims sit in a static
 * dictionary shared by all groups. OnStart configures by itself only when asked to and when
 * textures are there; otherwise Configure has to be called later.
 */
namespace CorvaneVantorSDK;

/// <summary>The surfaces of one texture id. It puts the atlases of that id on their one material, and lets the ads take turns.</summary>
public sealed partial class VantorInGameAdGroup : Component
{
    private const string NoImpressions = "Impressions for the ads will not work.";

    /// <summary>The shader's inputs for the atlases, by slot.</summary>
    private static readonly PropertyId[] TextureIds = [PropertyId.MainTexture, "_Tex1", "_Tex2", "_Tex3"];
    /// <summary>
    /// Names the group that has claimed each material. Release removes the entry, which frees the
    /// material for another group.
    /// </summary>
    private static readonly Dictionary<Material, VantorInGameAdGroup> MaterialUsers = [];

    public string TextureId = "";

    /// <summary>It must not be shared with another group.</summary>
    public Material? Material;
    public List<VantorInGameAd?> Ads = [];
    public bool ConfigureOnStart = true;

    private VantorInGameAdTextures? _adTextures;
    private Texture?[]? _defaultTextures;

    static VantorInGameAdGroup() => World.ShuttingDown += MaterialUsers.Clear;

    /// <summary>
    /// Evaluated anew at each enumeration, so ads that were destroyed or left empty in the list are
    /// passed over.
    /// </summary>
    private IEnumerable<VantorInGameAd> PresentAds => Ads?.Select(ad => ad.Live()).OfType<VantorInGameAd>() ?? [];

    /// <summary>Binds the group to the newest live set of its id.</summary>
    public void Configure()
    {
        if (FindFlaw() is { } flaw)
        {
            Log.Warning(flaw, this);
            return;
        }

        // A failed lookup also clears the set of an earlier Configure, and cycling stops with it.
        _adTextures = VantorInGameAds.GetExistingInGameAdTextures(TextureId);
        if (_adTextures == null)
        {
            Log.Warning(
                $"{Name} could not find in-game ad textures with ID {TextureId}. {NoImpressions} Have you created the textures using "
                    + "VantorInGameAds.CreateInGameAdTexturesAsync? If you will create the textures later, set ConfigureOnStart to false "
                    + "and call Configure manually after the textures have been created.",
                this
            );
            return;
        }

        Material material = Material!;
        bool transitionsEnabled = VantorTextureTransitionUtils.IsUsingTextureTransitionShader(material);
        if (!transitionsEnabled)
            Log.Info($"{Name} not using Vantor/TextureTransition shader. Neither transitions nor overlays will work.", this);

        MaterialUsers[material] = this;
        // Read only the first time: on a later Configure the material already carries atlases,
        // which must not be taken for the authored textures.
        _defaultTextures ??= Array.ConvertAll(TextureIds, material.Properties.GetTexture);
        // Three atlases fill three slots with the transition shader, but only the first slot
        // without it.
        int slots = Math.Min(_adTextures.TexturesWithAssets?.Count ?? 0, transitionsEnabled ? TextureIds.Length : 1);
        for (int slot = 0; slot < slots; slot++)
            material.Set(TextureIds[slot], _adTextures.AtlasAt(slot)?.Texture);

        // The atlases must be on the material by now, because each ad checks whether its renderer
        // already shows the first one.
        foreach (VantorInGameAd ad in PresentAds)
            ad.Configure(_adTextures, material);
        // New progress objects send every ad back to slot 0, so the shader array is reset right
        // after.
        _adProgresses = transitionsEnabled ? [.. PresentAds.Select(ad => new AdProgress(ad))] : null;
        ResetTransitionInfos(_adTextures, material);
    }

    public void Release()
    {
        (_adTextures, _adProgresses) = (null, null);
        foreach (VantorInGameAd ad in PresentAds)
            ad.Release();
        // A group that was refused the material must not put textures back on it while another
        // group uses it. Holding the claim also means that _defaultTextures was filled.
        if (Material == null || !ReferenceEquals(MaterialUsers.GetValueOrDefault(Material), this))
            return;

        MaterialUsers.Remove(Material);
        foreach ((PropertyId id, Texture? texture) in TextureIds.Zip(_defaultTextures!))
            Material.Set(id, texture);
    }

    /// <summary>A set may be there without the loader: a game can build them itself before it loads the scene.</summary>
    protected override void OnStart()
    {
        bool isLoaded =
            VantorInGameAdLoader.Instance.Live()?.AdLoadCompleted == true || VantorInGameAds.GetExistingInGameAdTextures(TextureId) != null;
        if (!ConfigureOnStart || !isLoaded)
            return;

        Configure();
        // Done only on this automatic path; a manual call to Configure leaves the impression
        // camera as it is.
        VantorInGameAds.SetImpressionCamera(Camera.Main);
    }

    protected override void OnDestroy() => Release();

    private string? FindFlaw()
    {
        if (Ads is null or [])
            return $"{Name} has 0 ads. Have you forgotten to fill in the Ads list?";
        if (Material == null)
            return $"{Name} has no Material set. {NoImpressions}";
        // Finding itself as the user is fine, which lets a group be configured again without a
        // Release.
        if (MaterialUsers.TryGetValue(Material, out VantorInGameAdGroup? user) && user != this)
        {
            return $"Material {Material.Name} is already in use by another VantorInGameAdGroup. {NoImpressions} "
                + "Make sure to use a separate Material for each VantorInGameAdGroup.";
        }
        return null;
    }
}
