/*
 * Shows the discounted and the full cost of the whole quantity side by side, with the icon of the
 * currency, for goods that Choose found to have a discount.
 */
using static Heist.Constants;

namespace FE;

/// <summary>A cut price beside the old one.</summary>
public sealed class SalePriceDisplay : PriceDisplay
{
    public Label salePriceText = null!;
    public Label originalPriceText = null!;
    public SceneObject cashIcon = null!;
    public SceneObject goldIcon = null!;

    public override void Show(GreyMarketCellData item, int quantity, bool enoughCurrency)
    {
        salePriceText.Text = FormatCurrency(item.GetCost(quantity, includeDiscount: true));
        originalPriceText.Text = FormatCurrency(item.GetCost(quantity, includeDiscount: false));
        originalPriceText.Colour = GetPriceColour(item.PaymentType, enoughCurrency);
        goldIcon.Active = item.PaymentType == PaymentModel.Gold;
        // Derived from the gold icon, so exactly one of the two shows.
        cashIcon.Active = !goldIcon.Active;
        Object.Active = true;
    }
}
