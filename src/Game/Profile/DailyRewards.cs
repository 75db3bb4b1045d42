namespace Heist;

/// <summary>Whether a daily reward waits that the player has not looked at.</summary>
public sealed class DailyRewards
{
    public bool flag { get; set; }

    public void ClearFlag(DataSection? section)
    {
        flag = false;
        section?.Set("flag", false);
    }
}
