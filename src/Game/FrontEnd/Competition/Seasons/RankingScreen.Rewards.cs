/*
 * Builds the strip of prize tiles and sets the prizes beside the bar. InitializeNonElite fills it
 * from the ladder's tiers and InitializeElite from the elite's; both end in ShowStrip, which lays
 * it out and asks for a jump. ScrollStrip then brings myBestReward into view, a step at each call.
 * nextPotentialReward waits for the progress bar's first run to collect it. The Initialize methods
 * only add tiles, so ClearRewards has to come before the strip is built again.
 */
using Tier = Heist.Constants.RankSeasonReward;

namespace Heist;

// The prizes: all of them on a strip, from the least to the best, and the one or two that matter now beside the bar.
public sealed partial class RankingScreen
{
    private const float SCROLL_SPEED = 3;
    private const float CLOSE_ENOUGH = 0.001f;

    public ScrollView rewardScroll = null!;
    public SceneObject rewardScrollContent = null!;
    public RankSeasonReward rewardTemplate = null!;
    public RankSeasonTopReward topRewardTemplate = null!;
    public SceneObject basicLabel = null!;
    public SceneObject eliteLabel = null!;

    /// <summary>The main ones show what to climb for, the others what one of the elite holds.</summary>
    public StarBarReward mainStarBarReward = null!;
    public StarBarReward midStarBarReward = null!;
    public StarBarTopReward mainStarBarTopReward = null!;
    public StarBarTopReward midStarBarTopReward = null!;

    /// <summary>The tile to scroll to, until it is there.</summary>
    private RankSeasonRewardCelebration? myBestReward;

    /// <summary>The tile that is collected when the bar fills.</summary>
    private ISeasonCollectable? nextPotentialReward;

    /// <summary>The next scroll is a jump.</summary>
    private bool resetScroll;

    /// <summary>
    /// Between seasons the last one still counts. With neither, the tier lists below are empty and
    /// no tiles are made.
    /// </summary>
    public static Constants.RankSeason? Season => Constants.GetCurrentSeason() ?? Constants.GetLastSeason();

    private static List<Tier> LadderTiers => Season?.rewards ?? [];
    private static List<Tier> EliteTiers => Season?.eliteRewards ?? [];

    public void RankEventHideStarBarReward() => mainStarBarReward.Hide();

    private static void ShowPlace(TopRewardDisplay display, Tier place)
    {
        // The winner gets the second prize as well.
        Constants.Commodity? gear = EliteTiers.Find(tier => tier.rank == 2) is { } second ? Constants.FetchCommodity(second.item) : null;
        // Any place other than 3 or 2 is shown as the first, so callers check IsTopPlace
        // beforehand.
        if (place.rank == 3)
            display.ConfigureThirdPlace(place.amount);
        else if (place.rank == 2)
            display.ConfigureSecondPlace(0, gear);
        else
            display.ConfigureFirstPlace(0, gear, Constants.FetchCommodity(place.item));
    }

    private static bool IsTopPlace(Tier tier) => tier.rank is >= 1 and <= 3;

    /// <summary>
    /// Ranks here are display numbers, where a lower one is better. With a best rank of 8, tile 8
    /// and those with higher numbers are collected, and 8 is the one to scroll to.
    /// </summary>
    private void InitializeNonElite(int numCustomers, int playerBestRank)
    {
        ComputeNumCustomersAtRank(numCustomers, out int atRank, out int total);
        UpdateStarCount(atRank, total);
        leaderboardPos.Text = "";
        UpdateStarBarRewards(numCustomers);

        // Tile 7 can be won by filling the bar only if the player stands at 8 now. If he has
        // fallen to 9, the bar leads back to a prize he already has.
        bool isAtBest = Constants.ComputePlayerRankForDisplay(numCustomers) == playerBestRank;
        foreach (Tier tier in LadderTiers.Where(tier => tier.rank < Constants.PlayerRanks.Count).Reverse())
        {
            RankSeasonReward tile = rewardTemplate.PlacedIn(rewardScrollContent);
            tile.Configure(null, tier, null, isCollected: tier.rank >= playerBestRank, isElite: false);
            tile.ShowCurrent(tier.rank == playerBestRank);
            if (tier.rank == playerBestRank)
                myBestReward = tile;
            else if (isAtBest && tier.rank == playerBestRank - 1)
                nextPotentialReward = tile;
        }
        ShowStrip(basicLabel);
    }

    private void UpdateStarBarRewards(int customers)
    {
        int rank = Constants.ComputePlayerRankForDisplay(customers);
        // The prize is for the next rank up, and only if that beats bestRank. With a best of 8, a
        // player at 8 is shown the prize of 7, while at 9 nothing is configured and the display
        // stays as it was.
        if (rank - 1 < bestRank && LadderTiers.FindLast(tier => tier.rank == rank - 1) is { } next)
            mainStarBarReward.Configure(next, rank == 1 && leaderboardRank == 2 ? StarBarReward.Type.LEADER : StarBarReward.Type.NEXT);
    }

    private void InitializeElite()
    {
        ShowElitePlace();
        List<Tier> tiers = EliteTiers;
        // An index into the tiers, where a lower one is better; tiers.Count means that he holds
        // none. Season cannot be null where it is used, since a missing season gives no tiers.
        int held = isInTable && tiers.Count > 0 ? Season!.EliteRewardAt(leaderboardRank) : tiers.Count;
        for (int k = tiers.Count - 1; k >= 0; k--)
        {
            RankSeasonRewardCelebration tile = AddEliteTile(tiers, k);
            // Without a prize held the strip goes to the last tier, the easiest to reach.
            if (k == Math.Min(held, tiers.Count - 1))
                myBestReward = tile;
        }
        ShowStrip(eliteLabel);
        // The middle display shows the prize held and the main one the next better. Holding index
        // 0 leaves nothing to climb for, and holding none leaves the middle display unset.
        if (held < tiers.Count)
            ShowPrize(tiers[held], midStarBarReward, midStarBarTopReward, StarBarReward.Type.CURRENT);
        if (held > 0)
        {
            ShowPrize(
                tiers[held - 1],
                mainStarBarReward,
                mainStarBarTopReward,
                held == 1 ? StarBarReward.Type.LEADER : StarBarReward.Type.NEXT
            );
        }
    }

    private RankSeasonRewardCelebration AddEliteTile(List<Tier> tiers, int k)
    {
        Tier tier = tiers[k];
        if (IsTopPlace(tier))
        {
            RankSeasonTopReward place = topRewardTemplate.PlacedIn(rewardScrollContent);
            ShowPlace(place, tier);
            place.Configure(tier.rank, RankSeasonTopReward.ALONE, isCollected: false, isElite: true);
            place.ShowCurrent(tier.rank == leaderboardRank);
            return place;
        }
        RankSeasonReward tile = rewardTemplate.PlacedIn(rewardScrollContent);
        // The neighbours give the tile its range: with tiers 3, 10 and 50 the second reads "4-10"
        // and the last "11+". ElementAtOrDefault yields null past either end of the list.
        tile.Configure(tiers.ElementAtOrDefault(k - 1), tier, tiers.ElementAtOrDefault(k + 1), isCollected: false, isElite: true);
        tile.ShowCurrent(tier.rank == leaderboardRank);
        return tile;
    }

    private static void ShowPrize(Tier tier, StarBarReward plain, StarBarTopReward top, StarBarReward.Type type)
    {
        if (!IsTopPlace(tier))
        {
            plain.Configure(tier, type);
            return;
        }
        top.Configure(type);
        ShowPlace(top, tier);
    }

    private void ShowStrip(SceneObject heading)
    {
        // The tiles were only just added, and ScrollStrip needs their positions and the strip's
        // width.
        rewardScrollContent.Get<Element>()!.LayOutNow();
        heading.Active = resetScroll = true;
    }

    /// <summary>False while there is a tile to scroll to and the strip has no size yet.</summary>
    private bool ScrollStrip()
    {
        if (myBestReward == null)
            return true;
        float view = rewardScroll.Viewport.Rect.Size.X;
        float strip = rewardScroll.Content.Rect.Size.X;
        if (view == 0 || strip == 0)
            return false;

        // Puts the tile in the middle of the view. With a view of 400, a strip of 1200 and a tile
        // at 700, the left edge belongs at 500, which is 500 / 800 = 0.625 of the way.
        float middle = myBestReward.Object.Get<Element>()!.AnchoredPosition.X - view / 2;
        // A strip that fits in the view cannot scroll, and dividing by the difference could mean
        // dividing by zero. The clamp keeps tiles near the ends from asking for a position outside
        // the strip.
        float target = strip > view ? Maths.Clamp01(middle / (strip - view)) : 0;
        // Each call covers a share of the distance left, 6% for a step of 0.02 seconds, so the
        // strip slows as it arrives. The clamp stops a long frame from overshooting.
        float position = float.Lerp(rewardScroll.HorizontalPosition, target, resetScroll ? 1 : Maths.Clamp01(Clock.Delta * SCROLL_SPEED));
        (rewardScroll.HorizontalPosition, resetScroll) = (position, false);
        // Dropping the target ends the scrolling, either on arrival or as soon as the player moves
        // the strip himself.
        if (MathF.Abs(target - position) <= CLOSE_ENOUGH || rewardScroll.IsDragging || rewardScroll.IsGliding)
            myBestReward = null;
        return true;
    }

    private void ResetEliteBars()
    {
        midStarBarReward.Reset();
        midStarBarTopReward.Reset();
        mainStarBarTopReward.Reset();
    }

    /// <summary>
    /// The references go along with the tiles, or ScrollStrip and the progress bar would reach for
    /// destroyed ones.
    /// </summary>
    private void ClearRewards()
    {
        (myBestReward, nextPotentialReward) = (null, null);
        mainStarBarReward.Reset();
        ResetEliteBars();
        DeleteRewards();
    }

    private void DeleteRewards()
    {
        if (rewardScrollContent != null)
        {
            rewardScrollContent.DestroyChildren();
            return;
        }
        Debug.LogError("rewardScrollContent is null");
        Debug.Log($"Active in hierarchy? {Object.ActiveInWorld}");
    }
}
