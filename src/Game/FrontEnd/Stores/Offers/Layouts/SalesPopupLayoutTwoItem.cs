/*
 * Adds two tiles to the safe and currency bonus of the base, filled in the order of the sale
 * items.
 */
namespace FE;

public sealed class SalesPopupLayoutTwoItem : SalesPopupLayoutItemsPlusLootCase
{
    public SalesPopupFeatureItem _firstItemDisplay = null!;
    public SalesPopupFeatureItem _secondItemDisplay = null!;

    protected override void ConfigureItemDisplay()
    {
        base.ConfigureItemDisplay();
        Feature("Incorrect number of items in two item popup", _firstItemDisplay, _secondItemDisplay);
    }
}
