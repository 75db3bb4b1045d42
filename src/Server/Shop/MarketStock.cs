/*
 * Builds one set of offers in a single list that the steps of Draw fill in turn. Token draws come
 * first and pass over gadgets already listed, then come a mod and a mask, a possible discount, and
 * a bundle. A step whose pick is null adds nothing. The list itself is returned, so a second Draw
 * on the same instance would append to the first result.
 */
using Heist;
using static Heist.Constants;

namespace Server;

/// <summary>Chooses what the black market offers a player next: tokens of four gadgets, a mod, a mask and a bundle.</summary>
internal sealed class MarketStock(Record player)
{
    private const string BundlePrefix = "market_";

    /// <summary>A token costs this many times what a spare one is changed into.</summary>
    private const int Markup = 3;

    private const int BargainPercent = 30;

    private readonly Random dice = player.NextDice();
    private readonly List<MarketOffer> offers = [];

    /// <summary>In cash, for the first one.</summary>
    public static int TokenPrice(GadgetData gadget) => Markup * GetTokenWorth(gadget);

    public List<MarketOffer> Draw()
    {
        AddTokens(ProductType.ThiefGadget, ProductFilter.Common, stock: 10);
        AddTokens(ProductType.SniperGadget, ProductFilter.Common, stock: 10);
        AddTokens(ProductType.AnyGadget, ProductFilter.Rare, stock: 6);
        AddTokens(ProductType.AnyGadget, dice.Next(3) == 0 ? ProductFilter.Epic : ProductFilter.All, stock: 3);
        AddAtListPrice(Wares.For(player, ProductType.AnyMod), BundleType.Mod, stock: 3);
        AddAtListPrice(Wares.For(player, ProductType.Mask).Where(mask => Wares.Wanted(player, mask) > 0), BundleType.Vanity, stock: 1);

        // Every other time one of them is a bargain.
        if (dice.Next(2 * offers.Count) is var lucky && lucky < offers.Count)
            offers[lucky] = offers[lucky] with { Discount = BargainPercent };
        // Added after the bargain is drawn, so that discount cannot fall on the bundle.
        if (dice.Pick(Combos.For(player, BundlePrefix)) is { } bundle)
            offers.Add(new MarketOffer(bundle.productID, Stock: 1, bundle.paymentModel, bundle.baseCost) { IsBundle = true });
        return offers;
    }

    private void AddTokens(ProductType type, ProductFilter filter, int stock)
    {
        IEnumerable<GadgetData> fresh = Wares
            .For(player, type, filter)
            .OfType<GadgetData>()
            .Where(gadget => offers.TrueForAll(offer => offer.Id != gadget.productID));
        if (dice.Pick(fresh.Where(gadget => Wares.TokensWanted(player, gadget) > 0)) is not { } drawn)
            return;
        int price = TokenPrice(drawn);
        // Stock is capped at the tokens the player still wants. The step is a sixth of the price,
        // rounded down: a worth of 100 gives a price of 300 and a step of 50.
        offers.Add(
            new MarketOffer(drawn.productID, Math.Min(stock, Wares.TokensWanted(player, drawn)), PaymentModel.Cash, price, price / 6)
        );
    }

    private void AddAtListPrice(IEnumerable<Commodity> choices, BundleType category, int stock)
    {
        // When the drawn ware has no bundle costing more than zero, nothing is offered and no
        // other is picked. A cost of 10 gives a step of 2.
        if (dice.Pick(choices) is { } drawn && FindExclusiveBundles(category, drawn).Find(bundle => bundle.baseCost > 0) is { } listed)
            offers.Add(new MarketOffer(drawn.productID, stock, listed.paymentModel, listed.baseCost, listed.baseCost / 4));
    }
}
