/*
 * Checks the shop's offers against values worked out from the game data: a combo pack must hold at
 * least the value it advertises yet bring no profit when resold, and tokens a player has no use
 * for must not be offered to him. The two Worth overloads call each other to price nested contents
 * in cash, a safe through its rules and a rule through the wares it may draw. xUnit builds a new
 * instance per test, so the tests share no server.
 */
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
            // The upper bound keeps worth times resaleValue at or below the price, so selling the
            // parts returns no more than the pack cost.
            Assert.InRange(worth / price, double.Parse(offer.valueMultiplier, CultureInfo.InvariantCulture), 1 / GameGlobals.resaleValue);
        });
    }

    [Fact]
    public void NobodyIsSoldTokensThatAreOfNoUseToHimNorASafeOfNothingElse() => test.Edit(test.SignUp(), player =>
        {
            player.GainXp(GetExperienceForPlayerLevel(40));
            string[] toolChests = [.. GetSafeScalings(SafeScalingCategory.Purchaseable)[0].BucketMap.Values];
            // Makes sure tokens are on offer at first, or the last assertion could pass for
            // nothing. Shelf is a local function and asks anew after the grants.
            Assert.True(Combos.For(player, "").Any(HoldsTokens) && Shelf().Any(HoldsTokens));
            foreach (GadgetData gadget in GetWares(ProductType.AnyGadget, ProductFilter.All).OfType<GadgetData>())
                new Grant(player, 0).Add(gadget, Wares.TokensWanted(player, gadget));
            Assert.NotEmpty(Shelf());
            Assert.DoesNotContain([.. Combos.For(player, ""), .. Shelf()], HoldsTokens);

            IEnumerable<ProductBundle> Shelf() => GetSafesForSale(player.RankIndex, gadget => Wares.TokensWanted(player, gadget));
            bool HoldsTokens(ProductBundle bundle) =>
                bundle.contents.Keys.Any(product => product is GadgetData || toolChests.Contains(product.productID));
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
        // A maximum below the minimum counts as the minimum: 3 and 0 give 3, while 2 and 5 give
        // 3.5.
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
