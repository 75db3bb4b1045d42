using static Heist.Constants;

namespace FE;

/// <summary>Says what kind of thing something is. A mask shows its boosts instead.</summary>
public sealed class ItemTypeBanner : Component
{
    public Image bar = null!;
    public Image icon = null!;
    public Label description = null!;
    public Sprite[] itemTypeSprites = [];

    public void Show(Commodity commodity)
    {
        Object.Active = commodity is not ThiefMask && GreyMarket.ShowItemTypeBanner(commodity);
        if (!Object.Active)
            return;
        description.Text = GreyMarket.GetShortCommodityDescription(commodity);
        icon.Sprite = itemTypeSprites[GreyMarket.GetItemTypeSpriteIndex(commodity)];
    }
}
