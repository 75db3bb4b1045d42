/*
 * Supplies the preview data and the default group material of the chosen format from static caches
 * that the tools share. The arrays are indexed by the number of the VantorInGameAdFormat value, so
 * their order must follow the enum: Landscape 0, Portrait 1, Square 2. Custom is answered before
 * an array is touched, as its 3 would be out of range. The caches fill on first use and are
 * replaced by empty ones when the world shuts down.
 */
namespace CorvaneVantorSDK;

// The three ready-made formats. Their materials are resources that the game provides, and are looked for once.
public sealed partial class VantorInGameAdTool
{
    public static readonly IReadOnlyList<string> DefaultPreviewMaterialResourcePaths =
    [
        "VantorInGameAds/VantorInGameAdToolMaterial_Landscape",
        "VantorInGameAds/VantorInGameAdToolMaterial_Portrait",
        "VantorInGameAds/VantorInGameAdToolMaterial_Square",
    ];

    public static readonly IReadOnlyList<string> DefaultAdGroupMaterialResourcePaths =
    [
        "VantorInGameAds/VantorInGameAdMaterialDefault_Landscape",
        "VantorInGameAds/VantorInGameAdMaterialDefault_Portrait",
        "VantorInGameAds/VantorInGameAdMaterialDefault_Square",
    ];

    private static FormatData[] DefaultFormatData = UnloadedFormats();
    /// <summary>
    /// Static fields are initialised in the order they are written, so this one must stay below
    /// DefaultFormatData, whose length it takes.
    /// </summary>
    private static Material?[] DefaultAdGroupMaterials = new Material?[DefaultFormatData.Length];

    static VantorInGameAdTool() =>
        World.ShuttingDown += () =>
            (DefaultFormatData, DefaultAdGroupMaterials) = (UnloadedFormats(), new Material?[DefaultFormatData.Length]);

    public FormatData GetFormatData()
    {
        if (_format == VantorInGameAdFormat.Custom)
            return _customFormatData;

        // Taken by reference, so that the assignment below changes the shared array and not a copy
        // of the struct.
        ref FormatData data = ref DefaultFormatData[(int)_format];
        if (!data.PreviewMaterialLoaded)
        {
            Material? material = Resources.Load<Material>(DefaultPreviewMaterialResourcePaths[(int)_format]);
            IntRect region = material.Live()?.MainTexture.Live() is { } texture
                ? new IntRect(0, 0, texture.Width, texture.Height)
                : default;
            // The flag is set even if no material was found, so a missing preview is not searched
            // for again on each call.
            data = new FormatData(material, true, data.TextureId, region);
        }
        return data;
    }

    private static FormatData[] UnloadedFormats() =>
        [
            new(null, false, "VantorInGameAdTool_Landscape", default),
            new(null, false, "VantorInGameAdTool_Portrait", default),
            new(null, false, "VantorInGameAdTool_Square", default),
        ];

    private Material? GetDefaultAdGroupMaterial()
    {
        if (_format == VantorInGameAdFormat.Custom)
            return null;

        ref Material? material = ref DefaultAdGroupMaterials[(int)_format];
        // Here a failed load is not remembered: the next call tries again.
        return material = material.Live() ?? Resources.Load<Material>(DefaultAdGroupMaterialResourcePaths[(int)_format]);
    }
}
