/*
 * Puts an ad surface on a scene mesh and takes it off again. OnCreate remembers the authored
 * material and its slot; Configure then checks its input, sets the material, measures the mesh,
 * and either prepares mesh and shader inputs for transitions or puts the atlas on the material
 * directly. Last it passes the first asset to the tracker and the click handler, which live on the
 * same object. Release undoes the renderer changes and also runs when the component is destroyed.
 * The tracker's visibility test reads the bounds, corners and side flags measured here.
 */
namespace CorvaneVantorSDK;

/// <summary>A mesh in the scene that shows one surface of an ad texture. Its group configures it; released, it is as it was authored.</summary>
public sealed partial class VantorInGameAd : Component
{
    /// <summary>In degrees.</summary>
    public const float ApproximateCubeSideFlagsMaxAngleDifference = 50;

    public static VantorInGameAdLogFlags GlobalLogFlags;

    /// <summary>
    /// Selects the surface in the ad textures and the ad's entry in the group's transition array,
    /// and is also written into the vertex colours of the custom mesh.
    /// </summary>
    public int SurfaceIndex;

    /// <summary>Keeps the object's own material, and so goes without transitions.</summary>
    public bool OverrideAdGroupMaterial;
    public int MaterialIndex;
    public VantorTextureTransitionType TransitionType;
    public Texture? OverlayTexture;

    private Material? _defaultMaterial;
    /// <summary>
    /// Kept apart from MaterialIndex, which is public and may have changed by the time Release puts
    /// the material back.
    /// </summary>
    private int _defaultMaterialIndex;
    private VantorInGameAdImpressionTracker? _impressionTracker;
    private VantorInGameAdClickHandler? _clickHandler;

    /// <summary>
    /// These statics belong to no single ad, so no ad's Release would reset them.
    /// </summary>
    static VantorInGameAd() =>
        World.ShuttingDown += () =>
        {
            PropertyBlockInfos.Clear();
            GlobalLogFlags = default;
        };

    /// <summary>
    /// Reading this adds the component when there is no live one. Code that must not create it,
    /// such as Release, uses the field instead.
    /// </summary>
    public VantorInGameAdImpressionTracker ImpressionTracker =>
        _impressionTracker = _impressionTracker.Live() ?? Object.GetOrAdd<VantorInGameAdImpressionTracker>();

    public VantorInGameAdClickHandler ClickHandler => _clickHandler = _clickHandler.Live() ?? Object.GetOrAdd<VantorInGameAdClickHandler>();

    public MeshRenderer? Renderer { get; private set; }

    public bool TransitionsEnabled { get; private set; }

    /// <inheritdoc cref="MeshUtils.ApproximateCubeSideFlags"/>
    public int ApproximateCubeSideFlags { get; private set; }

    public Bounds LocalBounds { get; private set; }

    public Vector3[] LocalBoundsCorners { get; } = new Vector3[MathUtils.CornerCount];

    public void Configure(VantorInGameAdTextures? adTextures, Material? adGroupMaterial)
    {
        // The pattern matches only when a flaw was found. The ad then keeps whatever state it had
        // before the call.
        if (FindFlaw(adTextures) is var (kind, flaw))
        {
            Log.Write(kind, flaw, this);
            return;
        }

        Material? material = OverrideAdGroupMaterial ? GetRendererMaterial() : adGroupMaterial;
        if (material == null)
        {
            Log.Warning("Material is null.", this);
            return;
        }

        (VantorInGameAdSurfaceData surface, Texture atlas) = (adTextures!.SurfaceAt(SurfaceIndex)!, adTextures.AtlasAt(0)!.Texture!);
        SetRendererMaterial(material);
        Measure(Renderer!.Mesh!);
        // The slot is read back because SetRendererMaterial changes nothing when the index is out
        // of range. An ad that overrides the group material normally fails this comparison too,
        // and so goes without transitions.
        TransitionsEnabled =
            VantorTextureTransitionUtils.IsUsingTextureTransitionShader(adGroupMaterial) && GetRendererMaterial() == adGroupMaterial;
        if (TransitionsEnabled)
        {
            // The first region is measured against the layout size and the second against the real
            // atlas. A region 500 pixels wide covers 0.5 of a 1000 pixel layout, but about 0.49 of
            // a 1024 pixel atlas.
            ApplyCustomMesh(
                TextureUtils.ConvertToUVRegion(adTextures.TextureInfo.textureSize, surface.textureRegion),
                TextureUtils.ConvertToUVRegion(atlas.Size, surface.textureRegion)
            );
            ApplyPropertyBlock();
        }
        else if (!TextureUtils.IsTextureUsedByAnyMaterial(atlas, Renderer.Materials))
        {
            // The group puts the first atlas on its own material before it configures its ads, so
            // this mainly serves an ad that keeps its own material.
            material.MainTexture = atlas;
        }

        ImpressionTracker.Configure(this, adTextures, SurfaceIndex, surface.AssetAt(0), TransitionsEnabled);
        ClickHandler.ActiveAdAsset = surface.AssetAt(0);
    }

    public void Release()
    {
        _impressionTracker.Live()?.Release();
        _clickHandler.Live()?.Release();
        TransitionsEnabled = false;
        ReleasePropertyBlock();
        Renderer.Live()?.SetProperties(null);
        RestoreDefaultMesh();
        // The remembered slot is passed explicitly, since the overload without an index would use
        // the current MaterialIndex.
        SetRendererMaterial(_defaultMaterialIndex, _defaultMaterial);
    }

    public Material? GetRendererMaterial() => GetRendererMaterial(MaterialIndex);

    /// <summary>
    /// With two materials, an index of 0 or below gives Renderer.Material, 1 gives Materials[1],
    /// and 2 logs a warning and gives null.
    /// </summary>
    public Material? GetRendererMaterial(int index) =>
        !HasMaterialSlot(index) ? null
        : index > 0 ? Renderer!.Materials[index].Live()
        : Renderer!.Material;

    public void SetRendererMaterial(Material? material) => SetRendererMaterial(MaterialIndex, material);

    public void SetRendererMaterial(int index, Material? material)
    {
        if (!HasMaterialSlot(index))
            return;

        if (index > 0)
            Renderer!.Materials[index] = material;
        else
            Renderer!.Material = material;
    }

    protected override void OnCreate()
    {
        Renderer = Object.Get<MeshRenderer>();
        _defaultMaterialIndex = MaterialIndex;
        // The renderer must be found first, or null would be remembered as the authored material.
        _defaultMaterial = GetRendererMaterial();
        // Reading the two properties is enough to add the components.
        _ = (ImpressionTracker, ClickHandler);
    }

    protected override void OnDestroy() => Release();

    private bool HasMaterialSlot(int index)
    {
        if (Renderer == null)
            return false;
        if (index <= 0 || index < Renderer.Materials.Count)
            return true;

        Log.Warning("MaterialIndex is out of range.", this);
        return false;
    }

    /// <summary>
    /// The order matters, as later checks use what earlier ones have proved. Configure relies on a
    /// null result when it treats renderer, mesh, surface and atlas as present.
    /// </summary>
    private (LogKind Kind, string Text)? FindFlaw(VantorInGameAdTextures? adTextures)
    {
        if (Renderer == null)
            return (LogKind.Warning, "Missing MeshRenderer component.");
        if (Renderer.Mesh == null)
            return (LogKind.Warning, "Missing Mesh.");
        if (adTextures == null)
            return (LogKind.Warning, "Missing ad textures.");
        if (adTextures.SurfaceAt(SurfaceIndex) is not { } surface)
            return (LogKind.Warning, $"Missing surface {SurfaceIndex}.");
        if (surface.assets is null or [])
            return (LogKind.Log, $"No assets for surface {SurfaceIndex}.");
        if (surface.AssetAt(0) == null)
            return (LogKind.Warning, $"Missing asset 0 for surface {SurfaceIndex}.");
        if (adTextures.AtlasAt(0)?.Texture == null)
            return (LogKind.Warning, $"Missing asset 0 texture for surface {SurfaceIndex}.");
        return null;
    }

    private void Measure(Mesh mesh)
    {
        ApproximateCubeSideFlags = MeshUtils.ApproximateCubeSideFlags(mesh, ApproximateCubeSideFlagsMaxAngleDifference);
        LocalBounds = mesh.Bounds;
        // Refills the same array, so whoever holds LocalBoundsCorners sees the new corners.
        MathUtils.GetBoundsCorners(LocalBounds, LocalBoundsCorners);
    }
}
