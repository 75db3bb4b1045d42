using System.Globalization;
using Heist;
using static Heist.Constants;

namespace Server.Tests;

/// <summary>Offers against the prices at which the game sells their contents one by one.</summary>
public sealed class OfferTests : IDisposable
{
    private readonly TestServer test = new();

    public OfferTests() => test.SignUp();

    private static float CashPerGold => Currencies.FindLeastFavourableGoldExchange();

    public void Dispose() => test.Dispose();

    [Fact]
    public void AnOfferIsWorthWhatItSaysAndNobodyLivesBySellingItsContents()
    {
        Assert.All(FindBundles(BundleType.ComboPack), offer =>
        {
            double price = offer.IsCashPurchase() ? offer.baseCost : offer.baseCost * CashPerGold;
            double worth = offer.contents.Sum(part => part.Value.quantity * Worth(part.Key));
            Assert.InRange(worth / price, double.Parse(offer.valueMultiplier, CultureInfo.InvariantCulture), 1 / GameGlobals.resaleValue);
        });
    }

    [Fact]
    public void NoBundleSellsTokensToWhomTheyAreOfNoUse() => test.Edit(test.SignUp(), player =>
        {
            player.GainXp(GetExperienceForPlayerLevel(40));
            GadgetData[] gadgets = SoldIn(Combos.For(player, ""));
            Assert.NotEmpty(gadgets);
            foreach (GadgetData gadget in gadgets)
                new Grant(player, 0).Add(gadget, Wares.TokensWanted(player, gadget));
            Assert.Empty(SoldIn(Combos.For(player, "")));

            static GadgetData[] SoldIn(ProductBundle[] bundles) =>
                [.. bundles.SelectMany(bundle => bundle.contents.Keys).OfType<GadgetData>().Distinct()];
        });

    /// <summary>In cash.</summary>
    private static double Worth(Commodity product) =>
        product switch
        {
            CurrencySKU money => money.productType == ProductType.Gold ? CashPerGold : 1,
            GadgetData gadget => MarketStock.TokenPrice(gadget),
            _ when ComputeResalePrice(product, 1) is > 0 and int resale => resale / GameGlobals.resaleValue,
            SafeProduct safe => safe.Rules.Values.Sum(group => group.Average(Worth)),
            _ => 0,
        };

    private static double Worth(SafeRule rule)
    {
        double quantity = (rule.MinQuantity + Math.Max(rule.MinQuantity, rule.MaxQuantity)) / 2.0;
        return quantity
            * rule.Type switch
            {
                ProductType.Cash => 1,
                ProductType.Gold => CashPerGold,
                _ => GetWares(rule.Type, rule.Filter).Average(Worth),
            };
    }
}
