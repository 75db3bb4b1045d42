namespace FE;

/// <summary>Stands in: what one cell of the black market shows. So far it knows only its price.</summary>
public sealed class GreyMarketCellData
{
    public PlayerProfile.GreyMarketItem? greyMarketItem;
    public Constants.ProductBundle? productBundle;

    public Constants.IDiscountable? Discountable => (Constants.IDiscountable?)greyMarketItem ?? productBundle;

    public Constants.PaymentModel PaymentType => greyMarketItem?.PaymentType ?? productBundle?.paymentModel ?? Constants.PaymentModel.Free;

    public int GetCost(int amount, bool includeDiscount) => Discountable?.ComputePurchaseCost(amount, includeDiscount) ?? 0;
}
