/*
 * Turns customer counts into stars within a rank and animates the bar between them. The first run
 * goes from the count before the round to the end of the old rank at most, and the second covers
 * what falls in the new rank. Both use CountStars, which moves the bar, the label and the star
 * animations together. When the first run fills the bar, it also collects the waiting tile on the
 * reward strip.
 */
using FE;

namespace Heist;

// The bar: stars on the way to the next rank, or a place among the elite. A change of rank takes two runs, out of the old and into the new.
public sealed partial class RankingScreen
{
    public Image rankProgressBar = null!;
    public Label starCount = null!;
    public Label leaderboardPos = null!;
    public Animator gainStarsAnimator = null!;
    public Animator loseStarsAnimator = null!;

    /// <param name="atRank">The stars that he has towards the next rank.</param>
    /// <param name="rankTotal">How many that takes; meaningless for the elite.</param>
    public static void ComputeNumCustomersAtRank(int customers, out int atRank, out int rankTotal)
    {
        int rank = Constants.ComputePlayerRankIndex(customers);
        int threshold = Constants.GetCustomersForRank(rank);
        atRank = customers - threshold;
        // If a rank starts at 100 customers and the next at 130, then 112 customers give 12 of 30.
        // At the top rank the total comes out as minus the threshold.
        rankTotal = (Constants.IsMaxRank(rank) ? 0 : Constants.GetCustomersForRank(rank + 1)) - threshold;
    }

    public void RankEventUpdateCurrentRankProgressBar(float seconds) => StartRoutine(DoFirstProgressBarUpdate(seconds));

    public void RankEventUpdateNewRankProgressBar(float seconds) => StartRoutine(DoSecondProgressBarUpdate(seconds));

    public void RankEventUpdateCurrentRankTotalCounter(float seconds) => StartRoutine(DoFirstTotalCounterUpdate());

    public void RankEventUpdateNewRankTotalCounter(float seconds) => StartRoutine(DoSecondTotalCounterUpdate());

    private static float computeProgressPCT(int customers) => NavBars.computeProgressPCT(customers);

    private static IEnumerator DoFirstTotalCounterUpdate()
    {
        yield break;
    }

    private static IEnumerator DoSecondTotalCounterUpdate() => DoFirstTotalCounterUpdate();

    private IEnumerator DoFirstProgressBarUpdate(float seconds)
    {
        ComputeNumCustomersAtRank(initialCustomers, out int atRank, out int total);
        // What goes beyond this rank is left to the second run: 25 of 30 with a gain of 8 stops at
        // 30, and 5 of 30 with a loss of 8 stops at 0.
        int reached = Math.Max(0, Math.Min(atRank + initialCustomerDelta, total));
        yield return CountStars(atRank, reached, total, seconds);
        if (reached != total || nextPotentialReward == null)
            yield break;
        // The collected tile becomes the scroll target, and clearing nextPotentialReward keeps it
        // from being collected twice.
        nextPotentialReward.CollectReward();
        (myBestReward, nextPotentialReward) = (nextPotentialReward as RankSeasonRewardCelebration, null);
    }

    private IEnumerator DoSecondProgressBarUpdate(float seconds)
    {
        // Without a change of rank the first run has shown everything, and the top rank has no
        // next one to fill a bar for.
        if (NewRankIndex == OldRankIndex || Constants.IsMaxRank(NewRankIndex))
            yield break;
        ComputeNumCustomersAtRank(NewCustomers, out int atRank, out int total);
        // A climb enters the new rank with an empty bar, a fall with a full one.
        yield return CountStars(initialCustomerDelta > 0 ? 0 : total, atRank, total, seconds);
        UpdateStarBarRewards(NewCustomers);
    }

    private IEnumerator CountStars(int from, int to, int total, float seconds)
    {
        int shown = from;
        for (float elapsed = 0; ; elapsed += Clock.Delta)
        {
            // The last pass uses the exact target, so rounding cannot leave the bar short. With
            // zero seconds that is the first pass, and the routine ends without waiting a frame.
            float stars = elapsed < seconds ? float.Lerp(from, to, elapsed / seconds) : to;
            // Fires when the whole number changes: going from 3 to 5, the animation plays on
            // reaching 4 and again on reaching 5.
            if ((int)stars != shown)
                (initialCustomerDelta < 0 ? loseStarsAnimator : gainStarsAnimator).SetTrigger("show");
            shown = (int)stars;
            rankProgressBar.FillAmount = stars / total;
            UpdateStarCount(shown, total);
            if (elapsed >= seconds)
                yield break;
            yield return null;
        }
    }

    private void UpdateStarCount(int count, int total) => TextHelper.FormatGeneralText(starCount, "RANK_SEASON_STAR_COUNT", count, total);

    private void ShowElitePlace()
    {
        // First of 100 fills the bar and last of 100 fills a hundredth of it. An empty table gives
        // 0 instead of a division by zero.
        rankProgressBar.FillAmount = leaderboardRankTotal > 0 ? (leaderboardRankTotal - leaderboardRank + 1f) / leaderboardRankTotal : 0;
        TextHelper.FormatGeneralText(leaderboardPos, "RANK_SEASON_ELITE_RANK", leaderboardRank);
        starCount.Text = "";
    }
}
