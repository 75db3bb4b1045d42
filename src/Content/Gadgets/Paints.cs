namespace Content.Gadgets;

/// <summary>The colours that gadgets share.</summary>
internal static class Paints
{
    public const string Ink = "#14122B",
        Iron = "#2B3350",
        Navy = "#39437A",
        Steel = "#93A7B8",
        Brass = "#E0A84A",
        Cream = "#F6EFE0";
    public const string Plank = "#9A6A45",
        Frame = "#B98655",
        DarkWood = "#7A5238",
        Brick = "#A5654B",
        Marble = "#B9BCCB",
        Sacking = "#C9A878";
    public const string Red = "#E5304B",
        Yellow = "#FFC23C",
        Teal = "#15B8A6",
        Blue = "#3F5FD6",
        Purple = "#8E5BE8";
}
