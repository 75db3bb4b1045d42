using FE;
using Heist;
using static Heist.Constants;

namespace Server;

public sealed partial class Grant
{
    /// <summary>One rule of each group is drawn, all with the same chance; a rule that stands twice has twice the chance.</summary>
    private void Open(SafeProduct safe)
    {
        Random dice = player.NextDice();
        player.Count("playGacha");
        foreach (List<SafeRule> group in safe.Rules.Values)
        {
            SafeRule rule = dice.Pick(group)!;
            int quantity = dice.Next(rule.MinQuantity, Math.Max(rule.MinQuantity, rule.MaxQuantity) + 1);
            switch (rule.Type)
            {
                case ProductType.Cash:
                    Add(Currency.Cash, Math.Max(rule.MinQuantity, quantity / 10 * 10));
                    break;
                case ProductType.Gold:
                    Add(Currency.Gold, quantity);
                    break;
                case ProductType.ThiefGadget when safe.Flavour == GachaFlavour.Tutorial && GameGlobals.thiefTutorialGadget is { } taught:
                    // The tutorial goes on to unlock and upgrade this one.
                    Add(taught, quantity);
                    break;
                case ProductType.AnyGadget or ProductType.ThiefGadget or ProductType.SniperGadget:
                    DrawTokens(dice, rule, quantity, forBeginner: safe.Flavour is GachaFlavour.Tutorial or GachaFlavour.Solo);
                    break;
                default:
                    for (int i = 0; i < quantity; i++)
                        DrawThing(dice, rule);
                    break;
            }
        }
    }

    /// <summary>Gives tokens of one of these gadgets, of another once it is full, and cash for those that none has a use for.</summary>
    internal Grant AddTokens(Random dice, GadgetData[] gadgets, int quantity, Func<GadgetData, bool>? isFavourite = null)
    {
        int level = player.Level;
        while (quantity > 0 && dice.Pick(Wanting()) is { } drawn)
        {
            int tokens = Math.Min(quantity, Wares.TokensWanted(player, drawn));
            Add(drawn, tokens);
            quantity -= tokens;
        }
        if (quantity > 0 && dice.Pick(gadgets) is { } full)
            Add(Currency.Cash, (long)quantity * GetTokenWorth(full));
        return this;

        GadgetData[] Wanting() =>
            gadgets
                .Where(gadget => Wares.TokensWanted(player, gadget) > 0)
                .Preferring(gadget => gadget.minRank <= level)
                .Preferring(gadget => isFavourite?.Invoke(gadget) == true);
    }

    /// <summary>A beginner's tokens, and a third of everybody's, go to a gadget that he carries: that is where he feels them.</summary>
    private void DrawTokens(Random dice, SafeRule rule, int quantity, bool forBeginner)
    {
        OwnedItem?[] carried =
            forBeginner || dice.Next(3) == 0 ? [.. player.EquippedGadgets(GameRole.Thief), .. player.EquippedGadgets(GameRole.Sniper)] : [];
        GadgetData[] gadgets = [.. GetWares(rule.Type, rule.Filter).OfType<GadgetData>()];
        AddTokens(dice, gadgets, quantity, gadget => carried.Any(item => item?.ProductId == gadget.productID));
    }

    private void DrawThing(Random dice, SafeRule rule)
    {
        Commodity[] things = Wares.For(player, rule.Type, rule.Filter);
        if (dice.Pick(things.Preferring(thing => Wares.Wanted(player, thing) > 0)) is { } drawn and not SafeProduct)
            Add(drawn);
    }
}
