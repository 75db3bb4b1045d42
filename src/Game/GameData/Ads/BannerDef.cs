namespace Heist;

public static partial class Constants
{
    /// <summary>The placements of a banner, by how much the player has played.</summary>
    public sealed class BannerDef() : PlacementDef("newplayer", "midplayer", "advplayer")
    {
        public static string? FindPlacement(string id, int playerType) => Find(_adsBanners, id, playerType);
    }
}
