/*
 * Adds the thief's play time to the token card that presents his prize.
 */
using FE;

namespace Heist;

/// <summary>The prize for being out first.</summary>
public sealed class EOREscapedFastestModule : EORSimpleGachaTokenModule
{
    public Label time = null!;

    public void Configure(GamePlayer player, RoundResolution.ThiefReward reward)
    {
        Configure(player, reward.fastestThiefRewards);
        var taken = TimeSpan.FromSeconds(player.playTime);
        // 83.47 seconds gives 1, 23 and 4: tenths are cut, not rounded.
        time.Text = FormatText("FASTEST_TIME", taken.Minutes, taken.Seconds, taken.Milliseconds / 100);
    }
}
