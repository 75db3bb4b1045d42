namespace Heist;

/// <summary>A prize of tokens. Of several only the first is shown.</summary>
public class EORSimpleGachaTokenModule : EORModule
{
    public Image icon = null!;
    public Label amount = null!;

    /// <summary>By quality.</summary>
    public Sprite[] gachaTokens = [];

    public virtual void Configure(GamePlayer player, Dictionary<Constants.Commodity, int> rewards)
    {
        if (rewards.Count == 0)
            return;
        (Constants.Commodity prize, int count) = rewards.First();
        icon.Sprite = gachaTokens[(int)prize.quality];
        amount.Text = FormatGeneralText("ITEM_MULT_FMT_SMALL", count);
    }
}
