/*
 * Shows the price of a set quantity and reports a press, together with whether the player can pay.
 * Configure must come first, as it stores the quantity and the handler. The button orders nothing
 * itself: the handler decides between buying and fetching money.
 */
using static Heist.Constants;

namespace FE;

/// <summary>Buys so many of an offer.</summary>
public sealed class BlackMarketPopupPurchaseButton : Component
{
    public Label quantityText = null!;
    public SimplePriceDisplay normalPrice = null!;
    public SalePriceDisplay salePrice = null!;

    private Action<int, bool>? onButtonPress;
    private int quantity;

    public bool enoughCurrency { get; private set; }

    /// <summary>
    /// Having exactly the required amount is enough. Free goods pass at any amount, and other
    /// payment models fail.
    /// </summary>
    public static bool EnoughCurrency(PaymentModel paymentType, int required) =>
        paymentType switch
        {
            PaymentModel.Gold => PlayerProfile.instance.gold >= required,
            PaymentModel.Cash => PlayerProfile.instance.cash >= required,
            _ => paymentType == PaymentModel.Free,
        };

    public void Configure(GreyMarketCellData cell, int quantity, Action<int, bool> onPress)
    {
        (this.quantity, onButtonPress) = (quantity, onPress);
        UpdateUI(cell);
    }

    public void UpdateUI(GreyMarketCellData cell)
    {
        // Worked out when drawn and handed on as it stands at the press, so a change in gold or
        // cash needs another UpdateUI.
        enoughCurrency = EnoughCurrency(cell.PaymentType, cell.GetCost(quantity, includeDiscount: true));
        PriceDisplay.Choose(normalPrice, salePrice, cell, quantity, enoughCurrency);
        TextHelper.FormatStoreText(quantityText, "BLACK_MARKET_BUYX", quantity);
    }

    public void OnButtonPress() => onButtonPress?.Invoke(quantity, enoughCurrency);
}
