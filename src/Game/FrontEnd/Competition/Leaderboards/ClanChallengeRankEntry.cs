namespace Heist;

/// <summary>What the clans on a range of places win in the challenge.</summary>
public sealed class ClanChallengeRankEntry : Component
{
    /// <summary>The end of the last range.</summary>
    public const int OPEN = -1;

    public Label range = null!;
    public Label cashAmount = null!;
    public Label goldAmount = null!;
    public SceneObject rewardCash = null!;
    public SceneObject rewardGold = null!;

    public void Configure(int rangeMin, int rangeMax, string type, string amount)
    {
        range.Text =
            rangeMin == rangeMax ? $"{rangeMin}"
            : rangeMax == OPEN ? $"{rangeMin}+ "
            : $"{rangeMin}-{rangeMax}";
        rewardCash.Active = type == "cash";
        rewardGold.Active = type == "gold";
        cashAmount.Text = goldAmount.Text = Cells.TryInt(amount, out int number) ? Texts.Number(number) : amount;
    }
}
