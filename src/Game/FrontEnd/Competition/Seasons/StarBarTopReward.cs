/*
 * Joins the prize display of its base class with the motion and heading kept in a StarBarFrame.
 * Each overload that takes a type shows the frame first, then calls the base method of the same
 * name to fill in the prize.
 */
namespace Heist;

/// <summary>The prize of one of the first three places, beside the bar of stars.</summary>
public sealed class StarBarTopReward : TopRewardDisplay
{
    public StarBarFrame frame = new();

    public void Configure(StarBarReward.Type type) => frame.Show(type);

    public void ConfigureThirdPlace(int gold, StarBarReward.Type type)
    {
        Configure(type);
        ConfigureThirdPlace(gold);
    }

    public void ConfigureSecondPlace(int gold, Constants.Commodity? gear, StarBarReward.Type type)
    {
        Configure(type);
        ConfigureSecondPlace(gold, gear);
    }

    public void ConfigureFirstPlace(int gold, Constants.Commodity? gear, Constants.Commodity? mask, StarBarReward.Type type)
    {
        Configure(type);
        ConfigureFirstPlace(gold, gear, mask);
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
        // Clears pending moves first and leaves the frame marked as not shown, so a Hide right
        // after it does nothing.
        frame.PlayOnly("reset");
    }
}
