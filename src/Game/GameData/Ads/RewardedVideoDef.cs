namespace Heist;

public static partial class Constants
{
    /// <summary>The placements of a film that pays, by how much the player has spent.</summary>
    public sealed class RewardedVideoDef() : PlacementDef("nospend", "lowspend", "highspend")
    {
        public static string? FindPlacement(string id, int spenderType) => Find(_adsRewardedVideos, id, spenderType);
    }
}
