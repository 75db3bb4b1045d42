/*
 * Holds where the player stands: experience, customers, season, clan effort and practice rounds.
 * LoadStanding reads these from a section and keeps the present value where a key is missing.
 * Level and ranks are not stored but worked out from xp and customers.
 */
namespace Heist;

public sealed partial class PlayerProfile
{
    public int xp { get; set; }
    public int customers { get; set; }
    public int lastRank { get; set; }
    public int lastLevel { get; set; }
    public bool seasonElite { get; set; }
    public int currentEvent { get; set; }
    public string? currentClanEffortGlobal { get; set; }
    public string? currentClanTopPrizeGlobal { get; set; }
    public int currentClanEffortParticipations { get; set; }
    public Constants.RankSeason? currentSeason { get; set; }

    /// <summary>In local time.</summary>
    public DateTime rankingBlacklistExpiry { get; set; }

    public int soloProgressState { get; set; }

    /// <summary>He is still on the road of practice rounds that follows the tutorial.</summary>
    public bool soloProgressActive { get; set; }

    /// <summary>
    /// Computed at each read, so level and rank follow xp and customers at once and cannot disagree
    /// with them.
    /// </summary>
    public int Level => Constants.ComputePlayerLevel(xp);
    public int RankIndex => Constants.ComputePlayerRankIndex(customers);
    public int DisplayRank => Constants.TransformPlayerRank(RankIndex);

    private void LoadStanding(DataSection section)
    {
        xp = section.Int("xp", xp);
        customers = section.Int("customers", customers);
        lastRank = section.Int("lastRank", lastRank);
        lastLevel = section.Int("lastLevel", lastLevel);
        seasonElite = section.Flag("seasonElite", seasonElite);
        currentEvent = section.Int("curEvt", currentEvent);
        currentClanEffortGlobal = section.Text("currClanEff", currentClanEffortGlobal);
        // Milliseconds, which RemindOfClanEvent subtracts the present time from.
        clanEffortEndDate = section.Long("currClanEnd", clanEffortEndDate);
        currentClanTopPrizeGlobal = section.Text("currClanTopPrize", currentClanTopPrizeGlobal);
        currentClanEffortParticipations = section.Int("currClanParts", currentClanEffortParticipations);
        if (section.Get("currentSeason", out string? season))
            currentSeason = Constants.GetSeason(season);
        // The record holds milliseconds since the epoch; the property is in local time, so compare
        // it with local time only.
        if (section.Get("rankingBlacklistUntil", out long until))
            rankingBlacklistExpiry = TimeHelper.MillisecondsSinceEpochToLocalTime(until);
        // Only a stored 0 makes the practice road active; a 2 ends it. A missing key changes
        // neither value, so it does not count as 0.
        if (section.Get("soloProgress", out int state))
            (soloProgressState, soloProgressActive) = (state, state == 0);
    }
}
