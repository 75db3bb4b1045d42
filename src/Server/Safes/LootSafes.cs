/*
 * Awards, times and opens the loot safes that a player wins, and opens the daily bonus case. Draw
 * chooses a safe and Award puts it into a free SafeSlot, where it waits until StartTimer sets its
 * start time. SpeedUp moves that time back; Open pays out the contents and empties the slot.
 */
using FE;
using Heist;
using static Heist.Constants;

namespace Server;

/// <summary>The safes that are won in a round and take time to open.</summary>
public static class LootSafes
{
    internal const string WonNote = "safes won";

    /// <summary>
    /// These must add up to 100: Draw rolls 0 to 99, and First throws if no entry takes the roll
    /// below zero.
    /// </summary>
    private static readonly (GachaFlavour Flavour, int Percent)[] Odds =
    [
        (GachaFlavour.Special, 70),
        (GachaFlavour.Deluxe, 25),
        (GachaFlavour.Legendary, 5),
    ];

    /// <summary>The id of the safe that is at stake in a round; 0 if the catalogue has none. The first that he wins opens at once.</summary>
    public static int Draw(Record player)
    {
        int roll = player.NextDice().Next(100);
        // A roll of 80 becomes 10 after Special and -15 after Deluxe, so Deluxe it is. Tutorial
        // stays the answer until Award has counted a safe.
        GachaFlavour flavour =
            player.NotedNumber(WonNote) == 0 ? GachaFlavour.Tutorial : Odds.First(odd => (roll -= odd.Percent) < 0).Flavour;
        return (lootSafes.Find(safe => safe.flavour == flavour) ?? lootSafes.FirstOrDefault())?.id ?? 0;
    }

    /// <summary>Puts a safe into the first free slot and gives its number, from 1; 0 when all are taken.</summary>
    public static int Award(Record player, int safeId)
    {
        // A safe that the catalogue has dropped reads as null too, so its slot is filled anew.
        if (SafeSlot.All(player).FirstOrDefault(slot => slot.Safe is null) is not { } free)
            return 0;
        free.Fill(safeId);
        player.CountUp(WonNote);
        return free.Number;
    }

    /// <summary>Opens the safe that a scaling gives at a rank, and names its contents in the reply.</summary>
    internal static SafeProduct Unpack(this Call call, SafeScalingCategory category, int scalingId, int rankIndex)
    {
        SafeProduct safe = FindSafeProductByRankIndex(category, scalingId, rankIndex) ?? throw new Refusal(Errors.NotOwned);
        new Grant(call.Player, call.Records.Now).Add(safe).ReportTo(call.Result);
        return safe;
    }

    [Command("start opening timer lootsafe")]
    private static void StartTimer(Call call)
    {
        SafeSlot slot = FilledSlot(call, "slotidx");
        // A safe whose time has run out is no longer opening, so it does not hold up the next one.
        if (!slot.IsWaiting || SafeSlot.All(call.Player).Any(other => other.IsOpening(call.Records.Now)))
            throw new Refusal(Errors.NotReady);
        slot.Started = call.Records.Now;
    }

    [Command("open lootsafe")]
    private static void Open(Call call)
    {
        SafeSlot slot = FilledSlot(call, "slotidx");
        LootSafeDef safe = slot.Safe!;
        double remaining = slot.RemainingTime(call.Records.Now);
        if (call.Flag("buy"))
            call.Charge(safe.currencyType, safe.OpeningCost(remaining));
        else if (remaining > 0)
            throw new Refusal(Errors.NotReady);

        // Comes before Empty, which wipes the rank that the slot has kept since the win.
        call.Unpack(SafeScalingCategory.Reward, safe.scalingID, slot.Rank);
        call.Result["slotidx"] = slot.Number;
        slot.Empty();
    }

    [Command("claim lootsafe cooldown speedup")]
    private static void SpeedUp(Call call)
    {
        long now = call.Records.Now;
        SafeSlot slot = FilledSlot(call, "slot");
        LootSafeDef safe = slot.Safe!;
        if (slot.IsWaiting || safe.adCooldownTime <= 0)
            throw new Refusal(Errors.NotReady);
        Videos.Use(call.Player, Videos.SafeTimer);

        long benefit = safe.adCooldownTime * TimeSpan.MillisecondsPerMinute;
        // Read before the start moves back, or the benefit would count twice. With 10 minutes left
        // and a benefit of 30, remainingTime is 0 and willOpen lies 20 minutes back.
        long remaining = (long)slot.RemainingTime(now);
        slot.Started -= benefit;
        call.Result["result"] = new JsonObject
        {
            ["safeID"] = safe.id,
            ["flavour"] = safe.flavour.ToString(),
            ["wouldOpen"] = now + remaining,
            ["willOpen"] = now + remaining - benefit,
            ["maxBenefit"] = benefit,
            ["remainingTime"] = Math.Max(0, remaining - benefit),
        };
    }

    [Command("open daily bonus case")]
    private static void OpenDailyCase(Call call)
    {
        Section profile = call.Player["profile"];
        if (DailyCaseTimeLeftMs(profile["lastBonusCaseTs"].AsLong(), call.Records.Now) > 0)
            throw new Refusal(Errors.NotReady);

        SafeScaling scaling = GetSafeScalings(SafeScalingCategory.Login).FirstOrDefault() ?? throw new Refusal(Errors.NotOwned);
        call.Unpack(SafeScalingCategory.Login, scaling.ID, call.Player.RankIndex);
        // Set last, so that a refusal above does not start a new wait.
        profile["lastBonusCaseTs"] = call.Records.Now;
    }

    /// <summary>
    /// Callers rely on this for a slot.Safe that is not null. The limit is the length of the slot
    /// table, not maxLootSafes, so safes beyond a lowered setting stay within reach.
    /// </summary>
    private static SafeSlot FilledSlot(Call call, string parameter) =>
        new SafeSlot(call.Player, (int)call.Int(parameter, 1, PlayerProfile.LootSafeSlots.Length)) is { Safe: not null } slot
            ? slot
            : throw new Refusal(Errors.NotOwned);
}
