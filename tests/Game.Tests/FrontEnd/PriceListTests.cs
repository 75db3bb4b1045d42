/*
 * Feeds store replies to the in-app purchases. A whole list that names gold_pinch changes its
 * price and calls OnSKUsUpdated, while an empty or cut-off list leaves both alone and is reported
 * as an error.
 */
using Vq8;

namespace Heist.Tests;

public sealed class PriceListTests
{
    [Theory]
    [InlineData("""{"skus":[{"id":"other"},{"id":"gold_pinch","priceamount":2.5,"price":"2.50","currency":"???"}]}""", true, 0)]
    [InlineData("""{"skus":[]}""", false, 1)]
    [InlineData("""{"skus":[{"id":"gold_pinch","priceamount":2.5},""", false, 2)]
    public void OnlyAWholePriceListChangesPrices(string json, bool isTaken, int errors)
    {
        using var front = new TestFrontEnd();
        IAP purchases = GameData.Instance!.InAppPurchases!;
        front.Stage.RunUntil(() => purchases.Ready);
        bool isTold = false;
        purchases.OnSKUsUpdated = () => isTold = true;

        purchases.OnUpdatedSKUs(json);
        int price = purchases.FindSKU("gold_pinch", searchStore: false)!.PriceAmountMinorCurrency;
        // 2.5 becomes 250 minor units; 99 is the price before any reply.
        Assert.Equal((isTaken ? 250 : 99, isTaken, errors), (price, isTold, front.Stage.TakeErrors().Length));
    }
}
