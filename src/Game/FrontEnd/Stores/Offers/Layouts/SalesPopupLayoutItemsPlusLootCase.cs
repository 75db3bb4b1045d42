/*
 * Shows a safe with its gold and cash bonus, and gives derived layouts Feature to put the other
 * goods on tiles. After a purchase the answer of OnReceiveGachaContent tells SalesPopup whether to
 * close, because the opening show has begun, or to thank the buyer.
 */
using static Heist.Constants;

namespace FE;

/// <summary>An offer with a safe, whose opening takes the place of the thanks.</summary>
public abstract class SalesPopupLayoutItemsPlusLootCase : SalesPopupLayout
{
    public SalesPopupGoldAndCash _goldCashDisplay = null!;
    public SalesPopupLootCase _lootCase = null!;

    /// <summary>
    /// EndPurchase in SalesPopup then leaves the popup open, and the gacha content decides how it
    /// closes when it arrives.
    /// </summary>
    public override bool HideThanksAfterPurchase => true;

    private Commodity? Safe => _controller.Contents.Keys.FirstOrDefault(item => item.productType == ProductType.LootSafe);

    public override GachaResponse OnReceiveGachaContent(
        IGachaPresentation? presentation,
        GachaFlavour flavour,
        int cash,
        int gold,
        Dictionary<Commodity, int>? items
    )
    {
        // Without items, a presentation or a safe there is nothing to open, so the plain thanks
        // follow.
        if (items == null || presentation == null || Safe is not { } safe)
            return GachaResponse.Thank;
        presentation.OpenLootSafe(
            new GachaShow
            {
                _quality = safe.quality,
                _flavour = flavour,
                _goldAwarded = gold,
                _cashAwarded = cash,
                _itemsAwarded = items,
            }
        );
        return GachaResponse.Dismiss;
    }

    protected override void ConfigureItemDisplay()
    {
        if (Safe is SafeProduct safe)
        {
            _lootCase.Display(safe);
            _goldCashDisplay.ConfigureCurrencyBonus(_controller.Contents, 1);
            return;
        }
        // A derived layout goes on to Feature after this, so the other goods are still shown.
        Debug.LogError("Unable to find loot case in sales popup");
        Debug.Info(_controller.Header);
    }

    protected void Feature(string wrongCount, params SalesPopupFeatureItem[] tiles)
    {
        if (_saleItems.Count != tiles.Length)
            Debug.LogError(wrongCount);
        // Zip stops at the shorter side: three goods and two tiles would fill both tiles and leave
        // out the third good.
        foreach ((SalesPopupFeatureItem tile, SaleItem item) in tiles.Zip(_saleItems))
        {
            tile.Object.Active = true;
            tile.Configure(item.Commodity, item.Contents.quantity);
        }
    }
}
