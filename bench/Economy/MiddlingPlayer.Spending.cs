/*
 * Decides what the simulated player does with his winnings after a round, and sends it to the
 * server as commands. Spend runs the steps in a fixed order; they look at the current record
 * through Read, and leave the last word to the server. News that it accepts goes into the diary.
 * IsBored is worked out from that diary, so a success in an early step ends his boredom and can
 * shrink the budget for the steps after it.
 */
using Heist;
using Server;
using static Heist.Constants;

namespace Bench;

// Between rounds he opens what is ready, takes the next bag or rifle, improves his gadgets, and buys tokens that complete a step.
internal sealed partial class MiddlingPlayer
{
    /// <summary>
    /// In milliseconds, like RemainingTime.
    /// </summary>
    private const double LongestSitting = TimeSpan.MillisecondsPerHour;

    /// <summary>
    /// The order by cost matters: WantedGear takes the first match as the cheapest.
    /// </summary>
    private static IEnumerable<ProductBundle> GearBundles =>
        FindBundles(BundleType.Bag).Concat(FindBundles(BundleType.Rifle)).OrderBy(bundle => bundle.baseCost);

    /// <summary>This is the third round without anything new, and he stops saving.</summary>
    private bool IsBored => Rounds - Diary.LastOrDefault(entry => entry.Kind != Happening.Level).Round >= 3;

    private void Spend(bool isLeaving)
    {
        OpenSafes(isLeaving);
        // Tokens come before gadgets, so that the step they complete can be taken in the same
        // round.
        BuyTokens();
        // Each turn takes one step and reads the record afresh, since the step before has changed
        // his cash and perhaps his budget.
        while (AdvanceGadget()) { }
        BuyGear();
        BuySafes();
        // Asked last, when everything above has had its chance to end the boredom.
        if (IsBored)
            BuyModPlace();
    }

    private void BuyModPlace()
    {
        ProductBundle[] places = [.. FindBundles(BundleType.BagUpgrade), .. FindBundles(BundleType.RifleUpgrade)];
        // The search does the buying: it sends one place after another and stops at the first that
        // the server accepts, so he gets one at most.
        if (Array.Find(places, place => Send("buy bundle", new() { ["bundleId"] = place.productID })) is { } bought)
            Note(Happening.Gear, bought.productID);
    }

    /// <summary>While he plays he sets the quickest safe going, and the slowest when he leaves.</summary>
    private void OpenSafes(bool isLeaving)
    {
        // The slot numbers are gathered into an array before the first safe is opened, because the
        // commands go out after Read has ended.
        foreach (
            int slot in Read(player =>
                SafeSlot
                    .All(player)
                    .Where(slot => slot is { Safe: not null, IsWaiting: false } && !slot.IsOpening(Now))
                    .Select(slot => slot.Number)
                    .ToArray()
            )
        )
        {
            if (Send("open lootsafe", new() { ["slotidx"] = slot, ["buy"] = false }))
                Note(Happening.Opened, "safe");
        }
        // The factor of -1 turns the smallest into the largest. Of safes with 15, 45 and 480
        // minutes left he starts the 15 while playing and the 480 when leaving. While he plays,
        // those over an hour are left out, and with none left there is nothing to start.
        if (
            Read(player =>
                SafeSlot
                    .All(player)
                    .Where(slot => slot is { Safe: not null, IsWaiting: true })
                    .Where(slot => isLeaving || slot.Safe!.RemainingTime(1, 1) <= LongestSitting)
                    .MinBy(slot => slot.Safe!.RemainingTime(1, 1) * (isLeaving ? -1 : 1))
                    ?.Number
            ) is
            { } next
        )
        {
            Send("start opening timer lootsafe", new() { ["slotidx"] = next });
        }

        // He asks for both cases each time without looking whether they are ready; a refusal
        // merely leaves no entry.
        if (Send("open daily bonus case"))
            Note(Happening.Opened, "daily case");
        if (Send("open progression safe"))
            Note(Happening.Opened, "progression safe");
    }

    /// <summary>
    /// Gives the cheapest bag or rifle that his level allows and he lacks, whether he can pay for
    /// it or not. Null means that he has nothing to save for, which frees his whole cash in Budget.
    /// </summary>
    private static ProductBundle? WantedGear(Record player) =>
        GearBundles.FirstOrDefault(bundle => bundle.minRank <= player.Level && !player.Owns(bundle.productID));

    private void BuyGear()
    {
        // His cash is not compared with the price here. If the server refuses, he goes on saving.
        if (Read(WantedGear) is not { } bundle || !Send("buy bundle", new() { ["bundleId"] = bundle.productID }))
            return;
        Note(Happening.Gear, bundle.productID);
        // The item has a number only once he owns it, hence the second look. Wearing the new bag
        // matters, as PlayRound takes his capacity from the bag slot.
        int number = Read(player => player.FindItem(bundle.productID)!.Number);
        if (bundle.category == BundleType.Bag)
            Send("change bag", new() { ["bagID"] = number });
        else
            Send("change rifle", new() { ["rifleID"] = number });
    }

    /// <summary>
    /// Null for an item that is missing or is no gadget, so callers can pass whatever they find.
    /// </summary>
    private static GadgetStep? NextStep(OwnedItem? item) =>
        item?.Commodity is GadgetData gadget ? FindNextGadgetStep(gadget, item.IsUnlocked) : null;

    /// <summary>While there is gear to save for, no more than a third of his cash goes on one thing, unless he is bored.</summary>
    private long Budget(Record player) => IsBored || WantedGear(player) is null ? player.Cash : player.Cash / 3;

    /// <summary>
    /// Takes the cheapest step for which he has the tokens, the level and the budget. It must give
    /// false when nothing fits or the server refuses, or the loop in Spend would not end.
    /// </summary>
    private bool AdvanceGadget()
    {
        (GadgetStep? step, bool isUnlocked) = Read(player =>
            player
                .Items.Select(item => (Step: NextStep(item), item.IsUnlocked, item.Amount))
                .Where(next =>
                    next.Step is { } step
                    && step.Target.tokens <= next.Amount
                    && step.Cash <= Budget(player)
                    && step.Target.minRank <= player.Level
                )
                .OrderBy(next => next.Step!.Cash)
                .Select(next => (next.Step, next.IsUnlocked))
                .FirstOrDefault()
        );
        if (step is null || !Send("unlock gadget", new() { ["gadgetId"] = step.Target.productID, ["permitGold"] = false }))
            return false;
        Note(isUnlocked ? Happening.Upgraded : Happening.Unlocked, $"{step.Target.productID} {step.Target.level + 1}");
        return true;
    }

    /// <summary>
    /// Looks for offers that can supply all the tokens missing for a step, with budget for the
    /// tokens and the step together. If a step needs 50 and he has 38, he wants 12; a stock of 20
    /// with 5 already bought leaves 15, which is enough.
    /// </summary>
    private void BuyTokens()
    {
        (string Id, int Missing)[] bargains = Read(player =>
            (
                from section in player.SectionsNamed(PlayerProfile.GreyMarketOfferPrefix + "_")
                let offer = MarketOffer.Read(section)
                let item = player.FindItem(offer.Id)
                let step = NextStep(item)
                where step is not null && player.Level >= GameGlobals.blackmarketMinLevel
                let missing = step.Target.tokens - item.Amount
                let bought = (int)section["purchased"].AsLong()
                where
                    missing > 0
                    && missing <= offer.Stock - bought
                    && MarketPrice(offer.PriceBase, offer.PriceStep, bought, missing) + step.Cash <= Budget(player)
                select (offer.Id, missing)
            ).ToArray()
        );
        // One bargain at most, because the others were worked out with the cash that this one
        // spends.
        foreach ((string id, int missing) in bargains.Take(1))
        {
            if (Send("gm purchase", new() { ["pid"] = id, ["quantity"] = missing }))
                Note(Happening.Bought, "market tokens");
        }
    }

    /// <summary>Gold goes on safes as it comes; cash when he has it three times over and nothing to save for, or is bored.</summary>
    private void BuySafes()
    {
        // Takes the first row in table order that passes. The level test does not depend on the
        // row and shuts the whole shop below the market's level. When he is bored, a cash safe
        // passes whatever it costs, and the server decides.
        ProductBundle? safe = Read(player =>
            GetSafeScalings(SafeScalingCategory.Purchaseable)
                .Select(row => FetchBundle(row.BucketMap[FindSafeBucket(player.RankIndex)!.ID])!)
                .Where(_ => player.Level >= GameGlobals.blackmarketMinLevel)
                .FirstOrDefault(bundle =>
                    bundle.paymentModel == PaymentModel.Gold
                        ? bundle.baseCost <= player.Gold
                        : IsBored || (WantedGear(player) is null && 3 * bundle.baseCost <= player.Cash)
                )
        );
        if (safe is not null && Send("buy lootsafe", new() { ["tokenId"] = safe.productID, ["refBundle"] = safe.productID }))
            Note(Happening.Bought, safe.productID);
    }
}
