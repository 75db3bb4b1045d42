/*
 * Holds what the plain and the sale layout share, and picks between them. Choose hides the layout
 * that does not suit the goods and calls Show on the other. An implementation of Show must
 * activate its own object, since an earlier Hide may have switched it off.
 */
using static Heist.Constants;

namespace FE;

/// <summary>Shows what some of a market's goods cost.</summary>
public abstract class PriceDisplay : Component
{
    public Colour currency_color_gold = new(1, 235 / 255f, 4 / 255f);
    public Colour currency_color_cash = new(0, 1, 0);
    public Colour currency_color_not_enough = new(1, 0, 0);

    /// <summary>
    /// Builds an inline sprite tag for a label; any payment model other than gold gets the second
    /// icon.
    /// </summary>
    public static string GetPriceIcon(PaymentModel payType) =>
        $"<sprite=\"InlineCurrencySprites\" index={(payType == PaymentModel.Gold ? 0 : 1)}>";

    /// <summary>Shows the one of the two that suits the goods.</summary>
    public static void Choose(SimplePriceDisplay normal, SalePriceDisplay sale, GreyMarketCellData item, int quantity, bool enoughCurrency)
    {
        (PriceDisplay shown, PriceDisplay hidden) = item.hasDiscount ? (sale, normal) : ((PriceDisplay, PriceDisplay))(normal, sale);
        hidden.Hide();
        shown.Show(item, quantity, enoughCurrency);
    }

    public abstract void Show(GreyMarketCellData item, int quantity, bool enoughCurrency);

    public void Hide() => Object.Active = false;

    /// <summary>
    /// Lack of money outranks the currency's own colour.
    /// </summary>
    public Colour GetPriceColour(PaymentModel payType, bool enoughCurrency) =>
        !enoughCurrency ? currency_color_not_enough
        : payType == PaymentModel.Gold ? currency_color_gold
        : currency_color_cash;
}
