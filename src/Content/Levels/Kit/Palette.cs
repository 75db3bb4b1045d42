/*
 * Holds the shared colours in three forms, by where they are used. Hex texts go to the mesh
 * builder's paints, parsed colours mostly to glows and beams, and vectors to lamps as strengths of
 * red, green and blue. The texts are constants, which lets methods such as LevelKit.Wing name them
 * as default arguments.
 */
namespace Content.Levels;

/// <summary>The colours that the sets share. Texts are paints; vectors are linear light.</summary>
internal static class Palette
{
    public const string Stone = "#858BAC";
    public const string PaleStone = "#B9BCCB";
    public const string DarkStone = "#71779A";
    public const string Plinth = "#5C6187";
    public const string Plaster = "#6C6A93";
    public const string Pilaster = "#9092B2";
    public const string Slate = "#3E4672";
    public const string DarkSlate = "#39406A";
    public const string Copper = "#3F8F8A";
    public const string Brick = "#8A5550";
    public const string Terracotta = "#A5654B";
    public const string Iron = "#2B3350";
    public const string Steel = "#4D6A80";
    public const string PaleSteel = "#93A7B8";
    public const string Chrome = "#C9CEDC";
    public const string Brass = "#E0A84A";
    public const string Rubber = "#23283C";
    public const string Plank = "#9A6A45";
    public const string Batten = "#B98655";
    public const string DarkWood = "#7A5238";
    public const string Bark = "#4A3A46";
    public const string Foliage = "#2F7A5E";
    public const string YoungFoliage = "#6CC58A";
    public const string Snow = "#B9C6E6";
    public const string Cream = "#F4E9D2";
    public const string Rust = "#6A4650";
    public const string Gold = "#FFC845";
    public const string LitPane = "#FFB45A";
    public const string PalePane = "#FFD694";
    public const string DarkPane = "#1B2747";
    public const string Headlamp = "#FFE7B0";

    /// <summary>Whatever is painted so is the way out.</summary>
    public const string GetawayTeal = "#1C9C93";

    /// <summary>
    /// Parsed once when the class is first used. As these are not constants, they cannot serve as
    /// default arguments.
    /// </summary>
    public static readonly Colour AmberGlow = Colour.Hex("#FF9A3C");
    public static readonly Colour PaleGlow = Colour.Hex("#FFD890");
    public static readonly Colour TealGlow = Colour.Hex("#58E0C0");
    public static readonly Colour RedGlow = Colour.Hex("#FF4040");

    /// <summary>
    /// Light is not held to a ceiling of 1 as a paint is. This has nearly the hue of WindowLight at
    /// about seven times its strength: 9 against 1.3 in red, 4.6 against 0.69 in green.
    /// </summary>
    public static readonly Vector3 StreetLight = new(9, 4.6f, 1.6f);
    public static readonly Vector3 WindowLight = new(1.3f, 0.69f, 0.28f);
    public static readonly Vector3 VaultLight = new(2.1f, 3.5f, 3);
}
