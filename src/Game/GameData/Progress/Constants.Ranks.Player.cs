namespace Heist;

public static partial class Constants
{
    private static bool PlayerIsRanked => (PlayerProfile.instance.Live()?.Level ?? 0) >= GameGlobals.rankSeasonMinLevel;

    /// <summary>The season that is running for the player; none below the level at which seasons open.</summary>
    public static RankSeason? GetCurrentSeason() => PlayerIsRanked ? GetSeasonAt(TimeHelper.nowDT) : null;

    public static RankSeason? GetNextSeason() => PlayerIsRanked ? NearestSeason(season => season.startsOnDT - TimeHelper.nowDT) : null;
}
