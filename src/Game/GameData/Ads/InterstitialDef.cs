namespace Heist;

public static partial class Constants
{
    /// <summary>The placements of an advert between screens, by how much the player has played.</summary>
    public sealed class InterstitialDef() : PlacementDef("newplayer", "midplayer", "advplayer")
    {
        public static string? FindPlacement(string id, int playerType) => Find(_adsInterstitials, id, playerType);
    }
}
