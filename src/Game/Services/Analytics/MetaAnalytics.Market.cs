/*
 * Reports three moments of the black market: its popup being shown, an offer being bought, and the
 * set of offers in the player's profile. The methods do not call each other; each fills its own
 * payload from its arguments or the profile and ends in SendEvent, with the purchase first joined
 * to its cost and goods by AddTransaction.
 */
using static Heist.Constants;

namespace Heist;

// The black market.
public sealed partial class MetaAnalytics
{
    public static void OnShowBlackMarketPopup(FE.GreyMarketCellData cell)
    {
        // The market item's ID is preferred, and the bundle's is read when there is no such ID.
        // With neither there is nothing to name, so no event goes out.
        if ((cell.greyMarketItem?.OfferID ?? cell.productBundle?.productID) is not { } productID)
        {
            Debug.LogError("GreyMarketCellData is neither grey market nor bundle");
            return;
        }
        AnalyticsPayload payload = Here().With("productID", productID);
        payload.Add("virtualCurrencyName", cell.PaymentType == PaymentModel.Gold ? "gold" : "cash");
        payload.Add("virtualCurrencyAmount", cell.GetCost(1, includeDiscount: true));
        SendEvent("showBlackMarketPopup", payload);
    }

    public static void OnGreyMarketPurchase(PlayerProfile.GreyMarketItem offer, int quantity, int cashCost, int goldCost)
    {
        // An offer missing from the catalogue is still reported, with its type as UNKNOWN.
        string type = FetchCommodity(offer.OfferID)?.productType.ToString() ?? UNKNOWN;
        AnalyticsProduct received = new AnalyticsProduct().AddItem(offer.OfferID, type, quantity);
        AnalyticsPayload payload = Here().With("numBought", offer.Purchased);
        SendEvent(
            "marketPurchase",
            AddTransaction(payload, true, offer.OfferID, $"bm: {offer.OfferID} x {quantity}", DescribeCost(cashCost, goldCost), received)
        );
    }

    public static void OnReportGreyMarketStats()
    {
        var offers = PlayerProfile.instance.GreyMarketItems.Values.Where(offer => !string.IsNullOrEmpty(offer.OfferID)).ToList();
        AnalyticsPayload payload = [];
        // The key arrays fix the number of slots and are read in step. Offers past the last key
        // are left out, and slots past the last offer hold NONE.
        for (int i = 0; i < MarketOfferKeys.Length; i++)
        {
            payload.Add(MarketOfferKeys[i], i < offers.Count ? offers[i].OfferID : NONE);
            payload.Add(MarketCountKeys[i], i < offers.Count ? offers[i].TimesOffered : NONE);
        }
        SendEvent("marketStats", payload);
    }
}
