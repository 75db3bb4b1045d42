/*
 * Requests the top three whenever the leaderboard data is updated, and lays the reply over this
 * season's cards or the last one's. OnTopThreeRetrieved also starts the countdown that RotateCards
 * runs down; at its end PerformFlip turns the cards. The prizes come from ShowPromos, apart from
 * that request.
 */
namespace Heist;

// The cards of the first places, which turn from their holders to their prizes and back.
public sealed partial class SeasonLeaderboards
{
    private const int TOP_THREE = 3;

    public SceneObject currentSeasonRewards = null!;
    public SceneObject previousSeasonRewards = null!;
    public RankSeasonRewardElite[] eliteRewards = [];
    public RankSeasonRewardElite[] previousSeasonEliteRewards = [];

    /// <summary>Seconds between two turns, and from one card to the next.</summary>
    public float eliteRotationInterval = 4;
    public float eliteRotationDelay = 0.5f;

    /// <summary>
    /// Has a count of its own, so only a newer top three request makes an older one void.
    /// </summary>
    private readonly RankingRequests topThreeRequests = new();
    private bool haveTopThree;
    private bool showingRewards;
    private float eliteRotationTime;

    public void PerformFlip()
    {
        showingRewards = !showingRewards;
        // Card i waits i times the delay: with 0.5 the three turn after 0, 0.5 and 1 seconds.
        foreach ((int i, RankSeasonRewardElite card) in (currentSelectedTable == ELITE ? eliteRewards : previousSeasonEliteRewards).Index())
            card.ToggleView(eliteRotationDelay * i, showingRewards);
    }

    public void OnEliteRewardsDragged()
    {
        if (currentSelectedTable is not (ELITE or PREVIOUS_ELITE))
            return;
        // A drag restarts the full wait, or the countdown could turn the cards back moments later.
        eliteRotationTime = eliteRotationInterval;
        PerformFlip();
    }

    protected override void UpdateLeaderboardData()
    {
        base.UpdateLeaderboardData();
        foreach (RankSeasonRewardElite card in eliteRewards.Concat(previousSeasonEliteRewards))
            card.Reset();
        // Cleared along with the reset, so that the next flip asks for the prizes.
        showingRewards = false;
        topThreeRequests.Send(this, currentSelectedTable, PlayerProfile.RankingView.Top, TOP_THREE, OnTopThreeRetrieved);
    }

    private static void ShowPromos(RankSeasonRewardElite[] cards, Constants.RankSeason? season)
    {
        // Empty entries are dropped and keep no place: "a,,b" gives a to the first card and b to
        // the second. Without a season no card is touched.
        string[] promos = season?.elitePromos?.Split(',', StringSplitOptions.RemoveEmptyEntries) ?? [];
        foreach ((RankSeasonRewardElite card, string promo) in cards.Zip(promos))
            card.Configure(promo, mine: false);
    }

    private void OnTopThreeRetrieved(string? error, string table, Dictionary<string, ParseNode> reply)
    {
        if (PlayerProfile.LogIfFailed(error))
            return;
        RankingPage page = Read(reply);
        int effort = ConvertFromLeaderboardToEffortIndex(currentSelectedTable);
        RankSeasonRewardElite[] cards = currentSelectedTable == PREVIOUS_ELITE ? previousSeasonEliteRewards : eliteRewards;
        // Done for the whole set first, since the loop below stops at the shorter list and skips
        // cards without a row.
        foreach (RankSeasonRewardElite card in cards)
            card.ownerFader.Alpha = 1;
        foreach ((RankSeasonRewardElite card, RankingPage.Row row) in cards.Zip(page.Rows))
        {
            if (row.IsFake)
            {
                card.ConfigureOwnerFake(row.Id, effort);
            }
            else if (page.UserOf(row) is { } user)
            {
                card.ConfigureOwner(user, effort);
                card.ConfigureIsMine(user.PlayerID == PlayerProfile.instance.PublicIdAsInt);
            }

            // Only customers are counted from the second rank on; busts and escapes must read as they do in the list.
            if (effort == (int)EffortIndex.Customers)
                card.ConfigureOwnerCustomers(row.Score);
            else
                card.ConfigureOwnerScore(row.Score);
        }
        (haveTopThree, eliteRotationTime) = (true, eliteRotationInterval);
    }

    private void RotateCards()
    {
        // The subtraction stands last, so time runs only on the elite table once its holders are
        // there.
        if (!haveTopThree || currentSelectedTable != ELITE || (eliteRotationTime -= Clock.Delta) > 0)
            return;
        // Added, not set, so an overshoot carries over: from -0.1 the next wait is 3.9 seconds.
        eliteRotationTime += eliteRotationInterval;
        PerformFlip();
    }
}
