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

    /// <summary>A beginner's tokens, and a third of everybody's, go to a gadget that he carries: that is where he feels them.</summary>
    private void DrawTokens(Random dice, SafeRule rule, int quantity, bool forBeginner)
    {
        GadgetData[] gadgets = Wares
            .For(player, rule.Type, rule.Filter)
            .OfType<GadgetData>()
            .Preferring(gadget => Wares.TokensWanted(player, gadget) > 0);
        if (forBeginner || dice.Next(3) == 0)
        {
            OwnedItem?[] carried = [.. player.EquippedGadgets(GameRole.Thief), .. player.EquippedGadgets(GameRole.Sniper)];
            gadgets = gadgets.Preferring(gadget => carried.Any(item => item?.ProductId == gadget.productID));
        }
        if (quantity == 0 || dice.Pick(gadgets) is not { } drawn)
            return;

        int tokens = Math.Min(quantity, Wares.TokensWanted(player, drawn));
        if (tokens > 0)
            Add(drawn, tokens);
        Add(Currency.Cash, (long)(quantity - tokens) * Wares.TokenWorth(drawn));
    }

    /// <summary>A second mod can be fitted, but a second mask is only good for selling.</summary>
    private void DrawThing(Random dice, SafeRule rule)
    {
        Commodity[] things = Wares.For(player, rule.Type, rule.Filter);
        if (dice.Pick(things.Preferring(thing => thing is ModBase || !player.Owns(thing.productID))) is { } drawn and not SafeProduct)
            Add(drawn);
    }
}
