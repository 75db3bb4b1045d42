namespace Heist;

/// <summary>A prize beside the bar of stars: the one to climb for, or the one that the player holds.</summary>
public sealed class StarBarReward : RankSeasonRewardDisplay
{
    public StarBarFrame frame = new();

    public enum Type
    {
        NEXT,
        LEADER,
        CURRENT,
    }

    public void Configure(Constants.RankSeasonReward reward, Type type)
    {
        celebrate.Active = false;
        frame.Show(type);
        Configure(reward);
    }

    public void Hide() => frame.Play("hide");

    public override void CelebrateReward()
    {
        base.CelebrateReward();
        frame.Play("celebrate");
    }

    public override void Reset()
    {
        base.Reset();
        frame.PlayOnly("reset");
    }
}
