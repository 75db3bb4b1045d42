namespace Heist;

/// <summary>Whether a daily reward waits that the player has not looked at.</summary>
public sealed class DailyRewards
{
    public bool flag { get; set; }

    public int LastRewardedDay { get; set; }

    /// <summary>By day.</summary>
    public Dictionary<int, List<Reward>> RotationRewards { get; } = [];

    public void ClearFlag(DataSection? section)
    {
        flag = false;
        section?.Set("flag", false);
    }

    public readonly record struct Reward(string ProductID, int Amount);
}
