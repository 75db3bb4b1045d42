using FE;

namespace Heist;

/// <summary>A prize of tokens, or of cash when no gadget needs any. Of several only the first is shown.</summary>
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
        if (prize is GadgetData)
            icon.Sprite = gachaTokens[(int)prize.quality];
        else
            icon.ShowSprite(prize.icon);
        amount.Text = prize is GadgetData ? FormatGeneralText("ITEM_MULT_FMT_SMALL", count) : Constants.FormatPrefixCashFigure(count);
    }
}
