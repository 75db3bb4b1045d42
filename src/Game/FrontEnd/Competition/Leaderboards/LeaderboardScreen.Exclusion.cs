/*
 * Shows a countdown while the profile's rankingBlacklistExpiry lies ahead, and hides its container
 * otherwise. SetupBlacklistDisplay runs when the list is requested and starts the routine that
 * rewrites the text each second.
 */
using FE;

namespace Heist;

// A player can be kept out of the tables for a while, and is told for how long.
public abstract partial class LeaderboardScreen
{
    private static readonly Wait blacklistTick = Wait.Seconds(1);

    public SceneObject blackListContainer = null!;
    public Label uiBlacklist = null!;

    private bool blacklistDisplayed;

    private static TimeSpan ExclusionLeft => PlayerProfile.instance.rankingBlacklistExpiry.ToUniversalTime() - TimeHelper.nowDT;

    /// <summary>
    /// Passes the parts of the span, not totals: 26 hours 5 minutes gives 1, 2 and 5. Seconds
    /// appear only below one hour.
    /// </summary>
    internal static string FormatExclusion(TimeSpan left) =>
        left switch
        {
            { Days: > 0 } => TextHelper.FormatLeaderboardsText("blacklist_fmt_gt_one_day", left.Days, left.Hours, left.Minutes),
            { Hours: > 0 } => TextHelper.FormatLeaderboardsText("blacklist_fmt_gt_one_hour", left.Hours, left.Minutes),
            _ => TextHelper.FormatLeaderboardsText("blacklist_fmt", left.Minutes, left.Seconds),
        };

    /// <summary>The countdown ends with its object.</summary>
    protected override void OnDisable() => blacklistDisplayed = false;

    private void SetupBlacklistDisplay()
    {
        // Requests can repeat during a countdown, so the flag keeps a second routine from
        // starting.
        if (ExclusionLeft <= TimeSpan.Zero)
            blackListContainer.Active = false;
        else if (!blacklistDisplayed)
            StartRoutine(CountExclusionDown());
    }

    private IEnumerator CountExclusionDown()
    {
        blackListContainer.Active = blacklistDisplayed = true;
        // The time left is worked out anew on each pass, so a changed expiry takes effect at the
        // next tick.
        while (ExclusionLeft > TimeSpan.Zero)
        {
            uiBlacklist.Text = FormatExclusion(ExclusionLeft);
            yield return blacklistTick;
        }
        blackListContainer.Active = blacklistDisplayed = false;
    }
}
