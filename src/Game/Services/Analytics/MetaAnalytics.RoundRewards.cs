/*
 * Reports what a thief or a sniper earned at the end of a round. Both overloads start from
 * BeginRoundReward for the shared cash, xp and customers, add what only their role earns, and pass
 * the result to the general OnClaimReward with the reason "eor".
 */
using static FE.RoundResolution;

namespace Heist;

// What a round paid.
public sealed partial class MetaAnalytics
{
    public static void OnClaimReward(ThiefReward rewards, int mainAdBonusCash)
    {
        AnalyticsProduct products = BeginRoundReward(rewards, mainAdBonusCash);
        OnClaimReward("eor", "thief", products.AddItems(rewards.fastestThiefRewards).AddItems(rewards.mostCashRewards));
    }

    /// <summary>
    /// BeginRoundReward runs while the arguments are evaluated, so the advert's event is sent
    /// before the claim.
    /// </summary>
    public static void OnClaimReward(SniperReward rewards, int mainAdBonusCash) =>
        OnClaimReward(
            "eor",
            "sniper",
            BeginRoundReward(rewards, mainAdBonusCash).AddVirtualCurrency("destructionCash", rewards.destructionCash)
        );

    /// <summary>An advert's bonus is an event of its own, and comes first.</summary>
    private static AnalyticsProduct BeginRoundReward(BaseReward rewards, int mainAdBonusCash)
    {
        // A bonus of zero or less sends no event, and the bonus is not added to the products
        // returned.
        if (mainAdBonusCash > 0)
            OnClaimAdvertisingCurrencyBonus("mainAdCash", mainAdBonusCash);
        return new AnalyticsProduct()
            .AddVirtualCurrency("cash", rewards.cashAwarded)
            .AddGain("xp", rewards.xpChange)
            .AddGain("customers", rewards.customerChange);
    }
}
