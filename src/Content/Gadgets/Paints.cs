/*
 * Names the hex colours that the gadget meshes pass to Paint, and in places to Tint, so that one
 * change recolours all their users.
 */
namespace Content.Gadgets;

/// <summary>The colours that gadgets share.</summary>
internal static class Paints
{
    public const string Ink = "#14122B";
    public const string Iron = "#2B3350";
    public const string Navy = "#39437A";
    public const string Steel = "#93A7B8";
    public const string Brass = "#E0A84A";
    public const string Cream = "#F6EFE0";
    /// <summary>
    /// Both the cask's staves and the crate's boards use this, so they change together.
    /// </summary>
    public const string Plank = "#9A6A45";
    public const string Frame = "#B98655";
    public const string DarkWood = "#7A5238";
    public const string Brick = "#A5654B";
    public const string Marble = "#B9BCCB";
    public const string Sacking = "#C9A878";
    public const string Red = "#E5304B";
    public const string Yellow = "#FFC23C";
    public const string Teal = "#15B8A6";
    public const string Blue = "#3F5FD6";
    public const string Purple = "#8E5BE8";
}
