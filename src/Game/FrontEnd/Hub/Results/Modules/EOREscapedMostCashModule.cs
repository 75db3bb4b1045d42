using FE;

namespace Heist;

/// <summary>The prize for the fullest bag.</summary>
public sealed class EOREscapedMostCashModule : EORSimpleGachaTokenModule
{
    public void Configure(GamePlayer player, RoundResolution.ThiefReward reward) => Configure(player, reward.mostCashRewards);
}
