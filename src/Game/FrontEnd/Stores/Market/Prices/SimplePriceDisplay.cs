/*
 * Writes icon and cost into one label, colours it by currency or lack of money, and then switches
 * the display on.
 */
using static Heist.Constants;

namespace FE;

public sealed class SimplePriceDisplay : PriceDisplay
{
    public Label priceText = null!;

    public override void Show(GreyMarketCellData item, int quantity, bool enoughCurrency)
    {
        priceText.Text = GetPriceIcon(item.PaymentType) + FormatCurrency(item.GetCost(quantity, includeDiscount: true));
        priceText.Colour = GetPriceColour(item.PaymentType, enoughCurrency);
        Object.Active = true;
    }
}
