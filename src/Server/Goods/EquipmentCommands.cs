/*
 * Carries out the commands by which a player fills the profile slots for gadgets, rifle, bag and
 * mask, or fits mods to his gear. The slot commands check what he owns and end in Change, which
 * writes a number into the profile section and counts the swap. FitMod instead moves mods between
 * gear and inventory through Refit.
 */
using Heist;
using static Heist.Constants;

namespace Server;

/// <summary>What a player chooses to carry and wear.</summary>
internal static class EquipmentCommands
{
    [Command("equip gadgets")]
    private static void EquipGadgets(Call call)
    {
        (string[] slots, long[] numbers) = (call.Texts("slots"), call.Ints("indices"));
        if (slots.Length != numbers.Length || slots.Length != call.Ints("qualities").Length)
            throw new Refusal(Errors.Param);

        // An automatic fill pads its lists to three entries.
        foreach ((string slot, long number) in slots.Zip(numbers).Where(entry => entry.First != ""))
            EquipGadget(call.Player, slot, number);
    }

    [Command("change rifle")]
    private static void ChangeRifle(Call call) =>
        Carry<UpgradableRifle>(call.Player, call.Int("rifleID"), Belongings.RifleSlot, "rifleChange");

    [Command("change bag")]
    private static void ChangeBag(Call call) => Carry<UpgradableBag>(call.Player, call.Int("bagID"), Belongings.BagSlot, "bagChange");

    [Command("change mask")]
    private static void ChangeMask(Call call)
    {
        // Unlike the other slots, this one holds the tail of the mask's product id, not the number
        // of the item's section.
        long number = call.Int("maskID");
        call.Flag("maskScr");
        if (!call.Player.Owns(PlayerProfile.MaskPrefix + number))
            throw new Refusal(Errors.NotOwned);
        Change(call.Player, "mask", number, "maskChange");
    }

    /// <summary>The mod that had the place goes back to the inventory.</summary>
    [Command("modify item")]
    private static void FitMod(Call call)
    {
        Record player = call.Player;
        OwnedItem gear = player.Held(call.Text("itemToModify"));
        OwnedItem mod = player.Held(call.Text("itemToAttach"));
        string stat = (gear.Commodity, mod.Commodity) switch
        {
            (UpgradableBag, BagMod) => "modBag",
            (UpgradableRifle, RifleMod) => "modRifle",
            _ => throw new Refusal(Errors.Param),
        };

        player.Refit(gear, (int)call.Int("modSlotIndex", 0, gear.MaxMods - 1), mod);
        player.Count(stat);
    }

    private static void EquipGadget(Record player, string key, long number)
    {
        // A key of neither role falls to the sniper's slots, where its index is -1 and the check
        // below refuses it.
        GadgetSlots slots = Belongings.ThiefSlots.keys.Contains(key) ? Belongings.ThiefSlots : Belongings.SniperSlots;
        int slot = Array.IndexOf(slots.keys, key);
        // The amount is not asked for: it counts tokens towards the next level, and a gadget that
        // has spent them all is still his.
        OwnedItem item = player.FindItem(number) ?? throw new Refusal(Errors.NotOwned);
        if (slot < 0 || item.Commodity?.productType != slots.productType)
            throw new Refusal(Errors.Param);
        if (!item.IsUnlocked || !slots.IsOpenAt(slot, player.Level))
            throw new Refusal(Errors.Locked);

        Section profile = player["profile"];
        // A gadget sits in one slot of its role at a time: moving number 7 from the first slot to
        // the second sets the first to 0.
        foreach (string other in slots.keys.Where(other => other != key && profile[other].AsLong() == number))
            profile[other] = 0;
        Change(player, key, number, item.QualityStat("GEqp"));
    }

    private static void Carry<T>(Record player, long number, string slot, string stat)
        where T : Commodity
    {
        if (player.FindItem(number) is not { Amount: > 0, Commodity: T })
            throw new Refusal(Errors.NotOwned);
        Change(player, slot, number, stat);
    }

    private static void Change(Record player, string slot, long number, string stat)
    {
        // Choosing what is already there counts nothing, so the comparison has to come before the
        // write.
        if (player["profile"][slot].AsLong() != number)
            player.Count(stat);
        player["profile"][slot] = number;
    }
}
