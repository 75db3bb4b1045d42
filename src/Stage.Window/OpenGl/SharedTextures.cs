namespace Stage.Window;

/// <summary>The textures that are bound once for a picture and have the same unit in every shader.</summary>
internal static class SharedTextures
{
    public const int StillShadow = 8;
    public const int LiveShadow = 9;
    public const int FloorLight = 10;
    public const int FloorHeights = 11;
    public const int Backdrop = 12;

    public static int? UnitOf(string uniform) =>
        uniform switch
        {
            "uStillShadow" => StillShadow,
            "uLiveShadow" => LiveShadow,
            "uFloorLight" => FloorLight,
            "uFloorHeights" => FloorHeights,
            "uBackdrop" => Backdrop,
            _ => null,
        };
}
