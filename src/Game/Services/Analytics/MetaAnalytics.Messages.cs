/*
 * Turns rewarded messages and the daily rotation into lists of products, and reports them as
 * claimed rewards. The public claim methods choose a reason and an ID, collect the products
 * through AccumulateReward, and pass them to the general OnClaimReward, which sends the event.
 * Bundles are opened into their contents and equal commodities are summed before being added. The
 * season popup is the exception: it sends its own event and carries no products.
 */
using static Heist.Constants;

namespace Heist;

// What messages and the daily rotation hand out.
public sealed partial class MetaAnalytics
{
    /// <summary>
    /// Identifies the claim by the achievement's ID, where the general overload falls back on the
    /// message's text.
    /// </summary>
    public static void OnClaimReward(AchievementMessage message) => OnClaimReward("achievement", message.AchievementID, RewardOf(message));

    public static void OnClaimReward(RewardedMessage message, string? id)
    {
        string reason = message switch
        {
            ChallengeMessage => "challenge",
            AchievementMessage => "achievement",
            SeasonMessage => "season",
            ClanGiftMessage => "clanGift",
            ClanJoinGiftMessage => "clanJoinGift",
            PromoCodeMessage => "promoCode",
            OfferWallMessage => "offerWall",
            _ => "inbox",
        };
        // The caller's ID comes first, then the text key, then the text itself, and an empty
        // string if the message has none of them.
        OnClaimReward(reason, Or(id, Or(message.TextKey, message.Text ?? "")), RewardOf(message));
    }

    public static void OnDailyRewardsSeen()
    {
        // Sends nothing if the profile has no daily reward or the rotation has no entry for the
        // last rewarded day.
        if (
            PlayerProfile.instance.DailyReward is not { } daily
            || !daily.RotationRewards.TryGetValue(daily.LastRewardedDay, out List<DailyRewards.Reward>? rewards)
        )
        {
            return;
        }

        var products = new AnalyticsProduct();
        AccumulateReward(rewards, products);
        OnClaimReward("daily", $"{daily.LastRewardedDay}", products);
    }

    public static void OnShowSeason(SeasonMessage message)
    {
        AnalyticsPayload payload = Here().With("UIName", message.startSeason ? "seasonStart" : "seasonPrompt");
        if (GetSeason(message.seasonID) is { } season)
        {
            // SpecifyKind only labels the time as UTC and does not shift it: 10:00 stays 10:00.
            // Without a known season both times are left out.
            payload
                .With("beginTime", DateTime.SpecifyKind(season.startsOnDT, DateTimeKind.Utc))
                .With("endTime", DateTime.SpecifyKind(season.endsOnDT, DateTimeKind.Utc));
        }

        // The rank arrives as text; if it is null or not a whole number, -1 is sent.
        SendEvent("showSeason", payload.With("seasonEliteRank", long.TryParse(message.seasonEliteRank, out long place) ? place : -1L));
    }

    public static void AccumulateReward(RewardedMessage message, AnalyticsProduct products)
    {
        AccumulateCurrencies(message, products);
        AccumulateCommodities(message, products);
    }

    public static void AccumulateReward(IReadOnlyList<DailyRewards.Reward> rewards, AnalyticsProduct products)
    {
        // Entries of one currency are merged, so 50 and 70 gold become a single gain of 120. The
        // goods below leave out both currencies, which would otherwise be counted twice.
        products.AddGain("gold", rewards.Where(reward => reward.ProductID == "gold").Sum(reward => reward.Amount));
        products.AddGain("cash", rewards.Where(reward => reward.ProductID == "cash").Sum(reward => reward.Amount));
        products.AddItems(Totals(rewards.Where(reward => reward.ProductID is not ("gold" or "cash")).SelectMany(GoodsOf)));
    }

    /// <summary>
    /// The ID is tried as a bundle first and as a single commodity second. An ID that is neither
    /// adds nothing.
    /// </summary>
    private static IEnumerable<KeyValuePair<Commodity, int>> GoodsOf(DailyRewards.Reward reward)
    {
        if (FetchBundle(reward.ProductID) is { } bundle)
            return ContentsOf(bundle, reward.Amount);
        return FetchCommodity(reward.ProductID) is { } commodity ? [new(commodity, reward.Amount)] : [];
    }

    private static AnalyticsProduct RewardOf(RewardedMessage message)
    {
        var products = new AnalyticsProduct();
        AccumulateReward(message, products);
        return products;
    }

    private static void AccumulateCurrencies(RewardedMessage message, AnalyticsProduct products)
    {
        foreach ((string name, int amount) in message.Currencies)
            products.AddVirtualCurrency(name, amount);
    }

    private static void AccumulateCommodities(RewardedMessage message, AnalyticsProduct products)
    {
        IEnumerable<KeyValuePair<Commodity, int>> bundled = message.Bundles.SelectMany(entry =>
            ContentsOf(FetchBundle(entry.Key.productID), entry.Value)
        );
        // Bundle contents and loose commodities are totalled together: 2 of a commodity from
        // bundles and 3 loose give one entry of 5.
        products.AddItems(Totals(bundled.Concat(message.Commodities)));
    }

    /// <summary>In the order of first appearance.</summary>
    private static IEnumerable<KeyValuePair<Commodity, int>> Totals(IEnumerable<KeyValuePair<Commodity, int>> goods) =>
        goods.GroupBy(entry => entry.Key, (commodity, entries) => KeyValuePair.Create(commodity, entries.Sum(entry => entry.Value)));
}
