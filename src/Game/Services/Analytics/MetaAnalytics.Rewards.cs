/*
 * Builds and sends the events for rewards claimed, for adverts offered in return for one, and for
 * advert placements shown, closed or clicked. OnClaimReward is the general route, also used for
 * messages, rounds and safes, and sends "getReward". Bonuses for watching adverts go through
 * ReportAdReward as "adReward" instead, except the video advert's, which is sent as a claim. Both
 * routes describe the reward with DescribeReward.
 */
using static Heist.Constants;

namespace Heist;

// Rewards collected, and the offers of an advert for one.
public sealed partial class MetaAnalytics
{
    /// <summary>
    /// The limit in characters that OnClaimReward puts on a reward's name.
    /// </summary>
    private const int LONGEST_REWARD_NAME = 64;

    public static void OnClaimReward(string reason, string id, AnalyticsProduct products)
    {
        // The smaller length is taken because slicing past the end of a string throws: an ID of 10
        // characters stays whole, one of 80 keeps its first 64.
        AnalyticsParams reward = DescribeReward(id[..Math.Min(id.Length, LONGEST_REWARD_NAME)], products);
        SendEvent("getReward", Here().With("levelUpName", reason).With("reason", reason).With("reward", reward));
    }

    public static void OnOfferAdvertising(bool accept, GameRole role) =>
        SendEvent("adPrompt", Here().With("playerRole", role.ToString()).With("uiOK", accept));

    /// <summary>
    /// The type serves twice, as the name of the bonus and as the currency given.
    /// </summary>
    public static void OnClaimAdvertisingCurrencyBonus(string type, int amount) =>
        ReportAdReward(type, new AnalyticsProduct().AddVirtualCurrency(type, amount));

    public static void OnClaimAdvertisingCashBonus(int amount) => OnClaimAdvertisingCurrencyBonus("cash", amount);

    public static void OnClaimAdvertisingGoldBonus(int amount) => OnClaimAdvertisingCurrencyBonus("gold", amount);

    /// <summary>
    /// A sale has no commodity, so an item ID is made from its values: type "gold" and duration 60
    /// give "sale_gold_dur_60".
    /// </summary>
    public static void OnClaimSaleBonus(string type, int amount, int duration) =>
        ReportAdReward(type, new AnalyticsProduct().AddItem($"sale_{type}_dur_{duration}", "sale", amount));

    public static void OnClaimAdvertisingBonus(Commodity commodity, int quantity) =>
        ReportAdReward(commodity.productType.ToString(), new AnalyticsProduct().AddItem(commodity, quantity));

    /// <summary>A refused claim names no reward, and is not reported as one.</summary>
    public static void OnClaimVideoAdReward(string? bonusAdId, string? rewardType, string? rewardID, int rewardQuantity)
    {
        if (string.IsNullOrEmpty(rewardType))
            return;
        // The match is case-sensitive, and "Silver" is reported as cash. Other types are taken as
        // items, with an empty ID if none is given.
        AnalyticsProduct products = rewardType switch
        {
            "Gold" => new AnalyticsProduct().AddVirtualCurrency("gold", rewardQuantity),
            "Silver" => new AnalyticsProduct().AddVirtualCurrency("cash", rewardQuantity),
            _ => new AnalyticsProduct().AddItem(rewardID ?? "", rewardType, rewardQuantity),
        };
        OnClaimReward("mainAdBonus", Or(bonusAdId, "mainAdBonus"), products);
    }

    public static void ReportAdMobShown(string id, int position) => ReportPlacement("admobAdShown", id, position);

    public static void ReportAdMobClosed(string id, int position) => ReportPlacement("admobAdClosed", id, position);

    public static void ReportAdMobClicked(string id, int position) => ReportPlacement("admobAdClicked", id, position);

    /// <summary>
    /// The placement is the ID followed directly by the position: "shop" and 2 give "shop2".
    /// </summary>
    private static void ReportPlacement(string eventName, string id, int position) =>
        SendEvent(eventName, Fields("admobPlacement", id + position));

    private static AnalyticsParams DescribeReward(string name, AnalyticsProduct products) =>
        new AnalyticsParams().AddParam("rewardName", name).AddParam("rewardProducts", products);

    private static void ReportAdReward(string bonusName, AnalyticsProduct products) =>
        SendEvent("adReward", Fields("levelUpName", bonusName).With("reward", DescribeReward(bonusName, products)));
}
