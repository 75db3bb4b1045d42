/*
 * Adds one tile to the safe and currency bonus, which the base fills first.
 */
namespace FE;

public sealed class SalesPopupLayoutOneItem : SalesPopupLayoutItemsPlusLootCase
{
    public SalesPopupFeatureItem _featuredItemDisplay = null!;

    protected override void ConfigureItemDisplay()
    {
        base.ConfigureItemDisplay();
        Feature("Incorrect number of items in one item popup", _featuredItemDisplay);
    }
}
