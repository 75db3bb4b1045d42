/*
 * Starts, opens, buys and shortens the timers of safes by command to the server, and mirrors the
 * stored state of the safe slots and of the progression safe. Each command goes out through Ask
 * with a local OnResult, which settles the error, reads the reply and then runs the caller's
 * callback. Rewards are read through ResolveGachaResponse, whichever kind of safe they came from.
 * AssignLootSafeSlot and LoadProgressionSafe fill the mirror from data sections. Commands and
 * replies number the slots from 1, while the array and AssignLootSafeSlot number them from 0.
 */
using System.Globalization;
using FE;

namespace Heist;

public sealed partial class PlayerProfile
{
    /// <summary>
    /// Cash comes before gold here, for costs and winnings alike, while the other reward callbacks
    /// in this class take gold before cash. They are plain ints, so a swapped pair compiles without
    /// complaint.
    /// </summary>
    public delegate void ResolveLootSafeCallback(
        string? error,
        int cashCost,
        int goldCost,
        int slotIdx,
        GachaFlavour flavour,
        int cash,
        int gold,
        Dictionary<Constants.Commodity, int> items
    );

    public delegate void ResolveStartOpeningLootSafeCallback(string? error);

    public delegate void BuyLootSafeCallback(string? error, int gold, int cash, Dictionary<Constants.Commodity, int> items);

    public delegate void ResolveProgressionSaveCallback(
        string? error,
        string goalID,
        Constants.GoalType goalType,
        int gold,
        int cash,
        Dictionary<Constants.Commodity, int> items
    );

    public delegate void ResolveDailyBonusCaseCallback(string? error, int gold, int cash, Dictionary<Constants.Commodity, int> items);

    /// <summary>The server, and the commands here, count these from 1.</summary>
    public LootSafeSlot[] lootSafeSlotIndices { get; } = [new(), new(), new(), new()];

    /// <summary>The points before the latest gain, from which the safe's widget counts up; -1 before the first load.</summary>
    public int progressionSafePrevPoints { get; set; } = -1;

    public int progressionSafePoints { get; set; }

    /// <summary>A <see cref="Constants.GoalType"/>.</summary>
    public int progressionSafeGoalType { get; set; }

    public long progressionSafelastOpened { get; set; }

    public void OnStartOpeningTimerLootSafe(int slotIndex, ResolveStartOpeningLootSafeCallback? callback)
    {
        // Read before the command is sent, so that the report names the safe that was in the slot
        // when the player started it. A number outside 1 to 4 finds no slot and gives null, which
        // skips the report but not the command.
        Constants.LootSafeDef? safe = lootSafeSlotIndices.ElementAtOrDefault(slotIndex - 1)?.lootSafeDef;
        Ask("start opening timer lootsafe", IfRefused.Answered, json => json.Name("slotidx").Value(slotIndex), OnResult);

        void OnResult(string? error, Dictionary<string, ParseNode> recv)
        {
            if (!LogIfFailed(error) && safe != null)
                MetaAnalytics.OnBeginLootSafeTimer(safe);
            callback?.Invoke(error);
        }
    }

    /// <summary>Opens a safe whose time is up, or with <paramref name="buy"/> pays for the time that is left.</summary>
    public void OnOpenLootSafe(int slotIndex, bool buy, ResolveLootSafeCallback? callback)
    {
        Ask("open lootsafe", IfRefused.Answered, json => json.Name("slotidx").Value(slotIndex).Name("buy").Value(buy ? 1 : 0), OnResult);

        void OnResult(string? error, Dictionary<string, ParseNode> recv)
        {
            error = PurchaseError(error, recv);
            LogIfFailed(error);
            ResolveGachaResponse(
                recv,
                out GachaFlavour flavour,
                out int goldWon,
                out int cashWon,
                out Dictionary<Constants.Commodity, int> items,
                GachaFlavour.Loot
            );
            TryGetServerReportedCost(recv, out int cashCost, out int goldCost);
            // The reply may name the slot that was opened; the requested one stands in when it
            // does not.
            int opened = recv.Int("slotidx", slotIndex);
            // Runs before the slot is cleared, so the callback can still read from the slot which
            // safe was opened. Clearing first would show it an emptied slot.
            callback?.Invoke(error, cashCost, goldCost, opened, flavour, cashWon, goldWon, items);
            // A refused opening leaves the safe in its slot. The number counts from 1, so 3 clears
            // index 2, and a number that fits no slot clears nothing.
            if (string.IsNullOrEmpty(error) && lootSafeSlotIndices.ElementAtOrDefault(opened - 1) is { } slot)
            {
                slot.Clear();
                slot.isNew = false;
            }
        }
    }

    /// <summary>Buys a safe at the price of a bundle. It takes no slot: it is opened at once.</summary>
    public void BuyLootSafe(Constants.SafeProduct safe, Constants.ProductBundle refBundle, BuyLootSafeCallback? callback)
    {
        Ask(
            "buy lootsafe",
            IfRefused.Answered,
            json => json.Name("tokenId").Value(safe.productID).Name("refBundle").Value(refBundle.productID),
            OnResult
        );

        void OnResult(string? error, Dictionary<string, ParseNode> recv)
        {
            error = PurchaseError(error, recv);
            if (string.IsNullOrEmpty(error))
                MetaAnalytics.ResolveChallenges(recv);
            ResolveGachaResponse(recv, out _, out int goldWon, out int cashWon, out Dictionary<Constants.Commodity, int> items);
            (int cashCost, int goldCost) = string.IsNullOrEmpty(error) ? ExpectedCost(recv) : default;
            MetaAnalytics.OnLootSafeBought(error, safe, cashCost, goldCost, goldWon, cashWon, items);
            if (IsHeard(callback, error))
                callback(error, goldWon, cashWon, items);
        }
    }

    /// <summary>Has a running timer shortened for a video that was watched.</summary>
    public void ClaimLootsafeCooldownSpeedup(int slot, Action cb)
    {
        Ask("claim lootsafe cooldown speedup", IfRefused.Repeated, json => json.Name("slot").Value(slot), OnResult);

        void OnResult(string? error, Dictionary<string, ParseNode> recv)
        {
            // The error is logged and goes no further: the callback takes no argument, so the
            // caller learns that the reply has come but not whether the timer was shortened.
            LogIfFailed(PurchaseError(error, recv));
            if (recv.GetValueOrDefault("result").List is { } result)
                MetaAnalytics.OnAdReducedSafeTimer(result);
            cb();
        }
    }

    public void OnOpenProgressionSafe(ResolveProgressionSaveCallback? callback)
    {
        Ask("open progression safe", IfRefused.Answered, null, OnResult);

        void OnResult(string? error, Dictionary<string, ParseNode> recv)
        {
            error = PurchaseError(error, recv);
            LogIfFailed(error);
            // Without a listener the rewards are not read at all; the error has been logged by
            // then.
            if (callback == null)
                return;
            // A goal type that cannot be parsed is logged, yet the callback still runs, with the
            // enum's zero value, so that the caller gets his error and rewards.
            if (!Enum.TryParse(recv.Text("goaltype"), out Constants.GoalType goalType))
                Debug.LogError("Goaltype couldn't be determined");
            ResolveGachaResponse(recv, out _, out int goldWon, out int cashWon, out Dictionary<Constants.Commodity, int> items);
            callback(error, recv.Text("goalid"), goalType, goldWon, cashWon, items);
        }
    }

    public void OnOpenDailyBonusCase(ResolveDailyBonusCaseCallback? callback)
    {
        Ask("open daily bonus case", IfRefused.Answered, null, OnResult);

        void OnResult(string? error, Dictionary<string, ParseNode> recv)
        {
            error = PurchaseError(error, recv);
            LogIfFailed(error);
            if (callback == null)
                return;
            ResolveGachaResponse(recv, out _, out int goldWon, out int cashWon, out Dictionary<Constants.Commodity, int> items);
            callback(error, goldWon, cashWon, items);
        }
    }

    /// <summary>What came out of a safe. A reply that names no known flavour has <paramref name="preset"/>.</summary>
    public void ResolveGachaResponse(
        Dictionary<string, ParseNode> recv,
        out GachaFlavour flavour,
        out int gold,
        out int cash,
        out Dictionary<Constants.Commodity, int> items,
        GachaFlavour preset = GachaFlavour.Special
    )
    {
        // TryParse also accepts any number that fits the enum's underlying type, named or not, so
        // IsDefined has to turn away the unnamed ones. Names are matched by case, and a missing or
        // misspelt one takes the preset as well.
        if (!Enum.TryParse(recv.GetValueOrDefault("gachaFlavour").Text, out flavour) || !Enum.IsDefined(flavour))
            flavour = preset;
        ResolveRewardsResponse(recv, out gold, out cash, out items);
    }

    /// <summary>
    /// Copies one stored slot, counted from 0, into the mirror. If the section yields nothing for
    /// the key, the mirror keeps what it had.
    /// </summary>
    private void AssignLootSafeSlot(DataSection ds, int slot)
    {
        Dictionary<string, string> stored = [];
        if (!ds.Get(LootSafeSlots[slot], stored))
            return;

        LootSafeSlot mirror = lootSafeSlotIndices[slot];
        // Both the id and the start time must be readable for the slot to count as filled; a
        // missing rank becomes 0. An entry with an id but no time falls through to the error and
        // is cleared.
        if (Read("id") is { } id && Read("ts") is { } started)
        {
            mirror.defId = (int)id;
            mirror.timestamp = started;
            mirror.rank = (int)(Read("rank") ?? 0);
            return;
        }
        // An entry without fields is an ordinary empty slot and is cleared silently. Only one that
        // has fields and still cannot be read is worth an error, which counts the slot from 1.
        if (stored.Count > 0)
            Debug.LogErrorf("Loot safe slot {0} cannot be read", slot + 1);
        mirror.Clear();

        long? Read(string key) => Decimal(stored.GetValueOrDefault(key));
    }

    private void LoadProgressionSafe(DataSection ds)
    {
        // Each current value is passed as the fallback, so a section that carries only some of the
        // keys leaves the others as they are.
        progressionSafeGoalType = ds.Int("goalType", progressionSafeGoalType);
        progressionSafePoints = ds.Int("points", progressionSafePoints);
        progressionSafelastOpened = ds.Long("lastOpenedTs", progressionSafelastOpened);
        // Only the first load sets the starting point. If it brings 40 points, both values are 40
        // and nothing counts up; if a later load brings 55, the previous value stays 40 and the
        // widget has 15 to count.
        if (progressionSafePrevPoints == -1)
            progressionSafePrevPoints = progressionSafePoints;
    }

    /// <summary>
    /// Reads whole numbers only: "12" gives 12, while null, an empty text, "12.5" or a number too
    /// large for a long gives null. The invariant culture keeps the player's regional settings out
    /// of it.
    /// </summary>
    private static long? Decimal(string? text) => long.TryParse(text, CultureInfo.InvariantCulture, out long number) ? number : null;
}
