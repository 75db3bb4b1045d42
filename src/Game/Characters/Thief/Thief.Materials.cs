/*
 * Switches body, bag and mask together between their own, heat and frozen materials.
 * PrepareMaterials builds the sets and must run after SetupMask, or the mask gets none.
 * ResetShader chooses the look from the thief's state, with frozen before heat before standard,
 * and SwitchShader asks for one directly; both end in Dress, which sets materials, layers and
 * property blocks. Bag and mask may be missing, but the body's renderer must exist.
 */
namespace Heist;

// The thief's three looks: its own, glowing in the sniper's heat view, and frozen.
public partial class Thief
{
    private const string HEAT = "heat";
    private const string MESH_SCALE = "_MeshScale";

    public MeshRenderer characterRenderer = null!;
    public bool useHeatShader;

    /// <summary>
    /// Body and bag share this block, while the mask has its own, so a value meant for all three
    /// has to be written to both.
    /// </summary>
    private readonly PropertyBlock _materialProperties = new();
    private readonly PropertyBlock _maskMaterialProperties = new();
    private Colour _suitColour;
    private Material? _heatmapMaterial;
    private Material? _frozenMaterial;
    private Material? _frozenBagMaterial;
    private Material? _frozenMaskMaterial;
    private Material? _stdMaterial;
    private Material? _stdBagMaterial;
    private Material? _stdMaskMaterial;

    public static Colour DevSuitColour => Colour.Black;

    /// <summary>A hook for trying out suit colours in a running round.</summary>
    public static void DevOnUpdateSuitColour() { }

    public void PrepareMaterials()
    {
        _heatmapMaterial = gameController.FetchMaterialVariant(assets.heatmapMaterial, assets.heatmapMaterial.Shader);
        // The frozen looks take their texture from the material each renderer wears now, so they
        // are made before PrepareRenderer replaces it.
        _frozenMaterial = FrozenLookOf(characterRenderer);
        _frozenBagMaterial = FrozenLookOf(bagRenderer);
        _frozenMaskMaterial = FrozenLookOf(maskRenderer);
        _stdMaterial = PrepareRenderer(characterRenderer, _materialProperties);
        _stdBagMaterial = PrepareRenderer(bagRenderer, _materialProperties);
        _stdMaskMaterial = PrepareRenderer(maskRenderer, _maskMaterialProperties);
    }

    public Material? PrepareRenderer(MeshRenderer? renderer, PropertyBlock properties)
    {
        if (renderer == null || renderer.Material == null)
            return null;

        renderer.SetProperties(properties);
        return renderer.Material = gameController.FetchMaterialVariant(renderer.Material, renderer.Material.Shader);
    }

    public void UpdateCharacterRenderer()
    {
        _materialProperties.Set(Suit.ConcealmentMaskParam, _concealmentMask);
        _materialProperties.Set(Suit.TintColourParam, _suitColour);
        characterRenderer.SetProperties(_materialProperties);
    }

    public void ShowHeat(bool show)
    {
        // The wish is kept even while the thief is frozen, so a ResetShader after the thaw brings
        // the heat look up.
        useHeatShader = show;
        ResetShader();
    }

    public void SwitchShader(ThiefShaderMode mode)
    {
        if (mode == ThiefShaderMode.Frozen)
        {
            Dress(Layers.Pawn, _frozenMaterial, _frozenBagMaterial, _frozenMaskMaterial);
        }
        else if (mode != ThiefShaderMode.Heat)
        {
            // This cannot go round in circles: ResetShader comes back only with Frozen or Heat,
            // and with Heat only when the thief is not frozen.
            ResetShader();
        }
        else if (!isFrozen)
        {
            // Dress hands the property blocks to the renderers, so the heat has to be in them
            // before.
            WriteHeat();
            Dress(Layers.SniperScopeEffect, _heatmapMaterial, _heatmapMaterial, _heatmapMaterial);
        }
    }

    public void ResetShader()
    {
        if (isFrozen)
            SwitchShader(ThiefShaderMode.Frozen);
        else if (useHeatShader)
            SwitchShader(ThiefShaderMode.Heat);
        else
            Dress(Layers.Pawn, _stdMaterial, _stdBagMaterial, _stdMaskMaterial);
    }

    public void SwitchBagMaterial(Material? material, PropertyBlock? properties)
    {
        bagRenderer.Live()?.Material = material;
        bagRenderer.Live()?.SetProperties(properties);
    }

    public void SwitchMaskMaterial(Material? material)
    {
        maskRenderer.Live()?.Material = material;
        maskRenderer.Live()?.SetProperties(_maskMaterialProperties);
    }

    private Material? FrozenLookOf(MeshRenderer? renderer) =>
        renderer == null ? null : gameController.FetchFrozenMaterial(renderer.Material.Live()?.MainTexture);

    private void WriteHeat()
    {
        // A healthy thief glows at 1; with health below 1 and deathTime at a quarter of DEATH_TIME
        // the heat is 0.25.
        float heat = health < 1 ? deathTime / DEATH_TIME : 1;
        _materialProperties.Set(HEAT, heat);
        _maskMaterialProperties.Set(HEAT, heat);
    }

    private void Dress(int layer, Material? body, Material? bag, Material? mask)
    {
        characterRenderer.Material = body;
        characterRenderer.Object.Layer = layer;
        SwitchBagMaterial(bag, _materialProperties);
        bagRenderer.Live()?.Object.Layer = layer;
        SwitchMaskMaterial(mask);
        maskRenderer.Live()?.Object.Layer = layer;
        UpdateCharacterRenderer();
    }
}
