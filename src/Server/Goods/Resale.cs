using Heist;
using static Heist.Constants;

namespace Server;

/// <summary>Selling bags, rifles, mods and masks back for cash.</summary>
internal static class Resale
{
    [Command("sell item")]
    private static void Sell(Call call)
    {
        Record player = call.Player;
        int quantity = (int)call.Int("quantity", least: 1);
        OwnedItem item = player.Held(call.Text("itemToSell"));
        if (item.Commodity is not ((Gear or ThiefMask) and var goods))
            throw new Refusal(Errors.Param);
        if (quantity > item.Amount)
            throw new Refusal(Errors.NotOwned);
        if (quantity == item.Amount)
            PartWithLast(player, item);

        int credit = ComputeResalePrice(goods, quantity);
        item.Sell(quantity);
        player.Gain(Currency.Cash, credit);
        call.Result["receipt"] = new JsonObject
        {
            ["pid"] = item.ProductId,
            ["currency"] = Currency.Cash.Key,
            ["credit"] = credit,
            ["quantitySold"] = quantity,
        };
    }

    /// <summary>What is in use cannot go. The mods of what goes stay with the player: the price does not pay for them.</summary>
    private static void PartWithLast(Record player, OwnedItem item)
    {
        if (
            item.ProductId == player.WornMask
            || item.Number == player.Equipped(Belongings.BagSlot)?.Number
            || item.Number == player.Equipped(Belongings.RifleSlot)?.Number
        )
        {
            throw new Refusal(Errors.Locked);
        }

        for (int place = 0; place < item.MaxMods; place++)
            player.Refit(item, place, mod: null);
    }
}
