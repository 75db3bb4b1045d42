namespace Content.Levels;

/// <summary>The colours that the sets share. Texts are paints; vectors are linear light.</summary>
internal static class Palette
{
    public const string Stone = "#858BAC",
        PaleStone = "#B9BCCB",
        DarkStone = "#71779A",
        Plinth = "#5C6187",
        Plaster = "#6C6A93",
        Pilaster = "#9092B2";
    public const string Slate = "#3E4672",
        DarkSlate = "#39406A",
        Copper = "#3F8F8A",
        Brick = "#8A5550",
        Terracotta = "#A5654B";
    public const string Iron = "#2B3350",
        Steel = "#4D6A80",
        PaleSteel = "#93A7B8",
        Chrome = "#C9CEDC",
        Brass = "#E0A84A",
        Rubber = "#23283C";
    public const string Plank = "#9A6A45",
        Batten = "#B98655",
        DarkWood = "#7A5238",
        Bark = "#4A3A46",
        Foliage = "#2F7A5E",
        YoungFoliage = "#6CC58A";
    public const string Snow = "#B9C6E6",
        Cream = "#F4E9D2",
        Rust = "#6A4650",
        Gold = "#FFC845";
    public const string LitPane = "#FFB45A",
        PalePane = "#FFD694",
        DarkPane = "#1B2747",
        Headlamp = "#FFE7B0";

    /// <summary>Whatever is painted so is the way out.</summary>
    public const string GetawayTeal = "#1C9C93";

    public static readonly Colour AmberGlow = Colour.Hex("#FF9A3C"),
        PaleGlow = Colour.Hex("#FFD890");
    public static readonly Colour TealGlow = Colour.Hex("#58E0C0"),
        RedGlow = Colour.Hex("#FF4040");

    public static readonly Vector3 StreetLight = new(9, 4.6f, 1.6f),
        WindowLight = new(1.3f, 0.69f, 0.28f),
        VaultLight = new(2.1f, 3.5f, 3);
}
