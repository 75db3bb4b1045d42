/*
 * Reports safes as they are received, missed, timed, bought and opened, together with progression
 * safes and the daily bonus case. DescribeWinnings turns gold, cash and items into one product
 * list, which goes either into a transaction, for safes with a cost, or to OnClaimReward, for the
 * others. Changes to a safe's timer share the event "safeAdReward", whether an advert shortened
 * it, the popup was dismissed or the wait was bought out. Progression methods read the current
 * goal and points when called, so their place after the profile's update matters.
 */
using static Heist.Constants;
using Winnings = System.Collections.Generic.IEnumerable<System.Collections.Generic.KeyValuePair<Heist.Constants.Commodity, int>>;

namespace Heist;

// Safes, from their arrival to their opening.
public sealed partial class MetaAnalytics
{
    public static AnalyticsProduct DescribeWinnings(int gold, int cash, Winnings? won) =>
        new AnalyticsProduct().AddItems(won).AddGain("gold", gold).AddGain("cash", cash);

    public static void OnLootSafeBought(
        string? error,
        SafeProduct safe,
        int cashCost,
        int goldCost,
        int goldAwarded,
        int cashAwarded,
        Winnings? itemsWon
    )
    {
        // A purchase that came back with an error gave nothing and is not reported.
        if (string.IsNullOrEmpty(error))
            ReportGacha(safe, cashCost, goldCost, DescribeWinnings(goldAwarded, cashAwarded, itemsWon));
    }

    public static void OnReceiveLootSafe(PlayerProfile.LootSafeSlot slot)
    {
        AnalyticsPayload payload = Here().With("beginTime", TimeHelper.nowLocalDT).With("remainingTime", SecondsLeft(slot));
        SendEvent("safeReceive", payload.With("safeID", slot.lootSafeDef?.id ?? 0).With("safeUnlockCost", slot.openingCost));
    }

    public static void OnMissedLootSafe(LootSafeDef safe, string? reason) =>
        SendEvent("safeMissed", Here().With("safeID", safe.id).With("reason", Or(reason, UNKNOWN)));

    /// <summary>
    /// Copies the advert's reply into the event under the event's own field names. A null result
    /// sends nothing.
    /// </summary>
    public static void OnAdReducedSafeTimer(List<ParseNode>? result)
    {
        if (result == null)
            return;
        AnalyticsPayload payload = Fields("UIAction", "adView");
        // Members with other keys are skipped, and a known key missing from the reply leaves its
        // field out. The benefit and the remaining time are divided by 1000, so 90000 is sent as
        // 90; the opening times go to FromUnixTime undivided.
        foreach ((string key, ParseNode node) in ParseNode.Members(result))
        {
            (string? Name, object? Value) field = key switch
            {
                "safeID" => ("safeID", Whole(node)),
                "flavour" => ("gachaFlavour", node.value),
                "wouldOpen" => ("gachaInitOpenTime", FromUnixTime(Whole(node))),
                "maxBenefit" => ("gachaMaxReduction", Whole(node) / 1000),
                "willOpen" => ("gachaAdjOpenTime", FromUnixTime(Whole(node))),
                "remainingTime" => ("coolDownRemaining", Whole(node) / 1000),
                _ => (null, null),
            };
            if (field.Name != null)
                payload[field.Name] = field.Value;
        }
        SendEvent("safeAdReward", payload);
    }

    /// <summary>
    /// Needs both a slot and a safe in it; otherwise nothing is sent.
    /// </summary>
    public static void OnLootSafePopupDismissed(PlayerProfile.LootSafeSlot? slot)
    {
        if (slot?.lootSafeDef is { } safe)
            ReportSafeWithoutAd("dismiss", safe, SecondsLeft(slot));
    }

    /// <summary>
    /// No time is left after a buyout, so 0 is passed for the seconds.
    /// </summary>
    public static void OnLootSafeBuyoutTimer(LootSafeDef? safe)
    {
        if (safe != null)
            ReportSafeWithoutAd("buyout", safe, 0);
    }

    /// <summary>
    /// The opening time is held in minutes and sent in seconds: 30 becomes 1800.
    /// </summary>
    public static void OnBeginLootSafeTimer(LootSafeDef safe) =>
        SendEvent("safeBeginTimer", Here().With("productID", $"psafe_{safe.id}").With("duration", safe.openingTimeMin * 60));

    public static void OnOpenedLootSafe(LootSafeDef safe, int cashCost, int goldCost, int goldWon, int cashWon, Winnings? won)
    {
        AnalyticsProduct received = DescribeWinnings(goldWon, cashWon, won);
        SendEvent(
            "safeOpened",
            AddTransaction(Here(), true, $"psafe_{safe.id}", $"safe: {safe.id}", DescribeCost(cashCost, goldCost), received)
        );
        // Follows each opening with a buyout event, whatever the costs were.
        OnLootSafeBuyoutTimer(safe);
    }

    public static void OnReceiveProgressionGoalPoints(string reason, int points)
    {
        ProgressionSafeDef current = GetCurrentProgressionSafeDef();
        AnalyticsProduct products = new AnalyticsProduct().AddItem("gacha_prog", nameof(ProductType.Gacha), points);
        // The points are listed in any case; the safe is added only if there is a current safe
        // product.
        if (GetCurrentProgressionSafeProduct() is { } safe)
            products.AddItem(safe.productID, nameof(ProductType.LootSafe), 1);
        OnClaimReward(reason, current.goalType.ToString(), products);

        PlayerProfile profile = PlayerProfile.instance;
        AnalyticsPayload payload = Here().With("amount", points).With("productID", current.goalType.ToString());
        // The cast applies to the points before the division, which keeps the fraction: 30 of 120
        // gives 0.25 and so 25. Nothing caps the result, so 150 points towards a goal of 100 give
        // 150.
        payload.Add("percent_complete", (int)MathF.Round((float)profile.progressionSafePoints / current.goal * 100));
        SendEvent("receiveProgSafePoints", payload.With("prevTime", FromUnixTime(profile.progressionSafelastOpened)));
    }

    public static void OnOpenedProgressionSafe(
        ProgressionSafeDef opened,
        string? goalID,
        GoalType goalType,
        int gold,
        int cash,
        Winnings? won
    )
    {
        OnClaimReward("openProgSafe", Or(goalID, goalType.ToString()), DescribeWinnings(gold, cash, won));
        // The new goal is looked up here, so call this once the profile has moved on from the
        // opened safe; earlier, both goals would be the same.
        OnProgressSafeGoalChanged(opened, GetCurrentProgressionSafeDef());
    }

    public static void OnProgressSafeGoalChanged(ProgressionSafeDef was, ProgressionSafeDef now) =>
        SendEvent("progSafeNewGoal", Here().With("priorProductID", was.goalType.ToString()).With("productID", now.goalType.ToString()));

    public static void OnOpenedDailyBonusCase(int gold, int cash, Winnings? won) =>
        OnClaimReward("openDailyBonusCase", "bonuscase", DescribeWinnings(gold, cash, won));

    private static void ReportGacha(SafeProduct safe, int cashCost, int goldCost, AnalyticsProduct received) =>
        SendEvent("gachaDone", AddTransaction(Here(), true, safe.productID, safe.productID, DescribeCost(cashCost, goldCost), received));

    /// <summary>
    /// The cast comes first and the division is between whole numbers, so parts of a second are
    /// dropped: 90500 gives 90.
    /// </summary>
    private static long SecondsLeft(PlayerProfile.LootSafeSlot slot) => (long)slot.remainingTime / 1000;

    /// <summary>
    /// Sends the same fields as an advert's reduction, so the event keeps one shape. With no advert
    /// there is no reduction: the opening times are the Unix epoch and the reduction is 0.
    /// </summary>
    private static void ReportSafeWithoutAd(string action, LootSafeDef safe, long secondsLeft)
    {
        AnalyticsPayload payload = Fields("UIAction", action).With("safeID", safe.id).With("gachaFlavour", safe.flavour);
        payload.With("gachaInitOpenTime", DateTime.UnixEpoch).With("gachaMaxReduction", 0).With("gachaAdjOpenTime", DateTime.UnixEpoch);
        SendEvent("safeAdReward", payload.With("coolDownRemaining", secondsLeft));
    }
}
