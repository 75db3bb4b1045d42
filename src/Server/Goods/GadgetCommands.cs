/*
 * Takes a player's tokens and money for his gadgets: Advance pays for the next level,
 * BuyOutCooldown ends a wait early, and both find the item through Gadget.
 */
using Heist;
using static Heist.Constants;

namespace Server;

/// <summary>What a player pays for his gadgets.</summary>
internal static class GadgetCommands
{
    /// <summary>The same command unlocks a gadget and raises an unlocked one.</summary>
    [Command("unlock gadget")]
    private static void Advance(Call call)
    {
        Record player = call.Player;
        bool permitGold = call.Flag("permitGold");
        (OwnedItem item, GadgetData reached) = Gadget(player, call.Text("gadgetId"));
        GadgetStep step = FindNextGadgetStep(reached, item.IsUnlocked) ?? throw new Refusal(Errors.Limit);
        // Restock stops at zero and would hide a shortage, so the tokens are checked before
        // anything is charged.
        if (item.Amount < step.Target.tokens)
            throw new Refusal(Errors.Funds);

        // With gold permitted, only the cash he lacks is turned into gold: for a step of 500 with
        // 300 in hand, he pays 300 cash and the gold price of 200.
        int missing = permitGold ? (int)Math.Max(0, step.Cash - player.Cash) : 0;
        call.Charge(Currency.Cash, step.Cash - missing);
        if (missing > 0)
            call.Charge(Currency.Gold, GameGlobals.GetGadgetOperationGoldCost(missing));

        item.Advance(step.Target.tokens);
        // Counted after Advance, so the quality is that of the level just reached.
        player.Count(item.QualityStat("GBuy"));
        player.GainXp(step.Xp);
        call.Result["dXP"] = step.Xp;
    }

    [Command("buyout cooldown")]
    private static void BuyOutCooldown(Call call)
    {
        (OwnedItem item, GadgetData reached) = Gadget(call.Player, call.Text("itemId"));
        TimeSpan left = item.CooldownLeft(call.Records.Now);
        if (left == TimeSpan.Zero)
            throw new Refusal(Errors.NotReady);
        call.Charge(Currency.Cash, GetCooldownBuyoutCost(reached, left));
        item.CooldownBegan = 0;
    }

    private static (OwnedItem, GadgetData) Gadget(Record player, string productId) =>
        player.FindItem(productId) is { Commodity: GadgetData reached } item ? (item, reached) : throw new Refusal(Errors.NotOwned);
}
