/*
 * Names the colour pairs that effects and gadgets hand to the emitters. The first colour of a pair
 * is Light and the second Deep, and the order matters: Flash takes its glow from Light and its
 * lamp from Deep, and Beacon glows in Deep alone.
 */
namespace Content.Effects;

/// <summary>What the colours of effects mean; a pair is the range that particles are drawn from.</summary>
internal static class Tints
{
    public static readonly Tint Fire = new("#FFD35E", "#FF6A24");
    public static readonly Tint Soot = new("#C4BCE0", "#8078A8");
    public static readonly Tint Smoke = new("#C9D0EE", "#8F98C4");
    /// <summary>
    /// Written with eight digits, so these two bring an alpha of their own, which Faint would
    /// replace rather than scale.
    /// </summary>
    public static readonly Tint Dust = new("#8C8FB0A0", "#B9BCCB90");
    public static readonly Tint Earth = new("#5A3B2E", "#94683F");
    public static readonly Tint Wood = new("#B98655", "#7A5238");
    public static readonly Tint Stone = new("#B9BCCB", "#71779A");
    public static readonly Tint Leaf = new("#6CC58A", "#2F7A5E");
    public static readonly Tint Snow = new("#F4F8FF", "#C4D4F5");
    public static readonly Tint Ice = new("#E4FAFF", "#6FCBF5");
    public static readonly Tint Gold = new("#FFE27A", "#F7B032");
    public static readonly Tint Notes = new("#7FE3A0", "#CFF5DD");
    public static readonly Tint Mint = new("#7DF0D2", "#3CE6B4");
    public static readonly Tint Poison = new("#B6F25A", "#5FBF3A");
    public static readonly Tint Sickly = new("#E6E07A", "#A8B84E");
    public static readonly Tint Rose = new("#FFB3D1", "#FF5FA0");
    public static readonly Tint Danger = new("#FF7A85", "#FF3B4A");
    public static readonly Tint Violet = new("#D9BFFF", "#9B6BF2");
    public static readonly Tint Sky = new("#BFD4FF", "#7FA2FF");
}
