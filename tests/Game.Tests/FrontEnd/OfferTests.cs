/*
 * Checks the bundles on offer and the conversion of prices, with a signed-in player but no front
 * end. The layout of an offer is worked out by the same controllers that the sales popup uses.
 */
using FE;
using Tarvik;
using static Heist.Constants;

namespace Heist.Tests;

public sealed class OfferTests : IDisposable
{
    private readonly SignedInPlayer ann = new();

    public void Dispose() => ann.Dispose();

    [Fact]
    public void EveryLayoutHasAnOfferAndNoSafeIsSoldUnseen()
    {
        static SalesPopupType LayoutOf(ProductBundle bundle)
        {
            // Bundles whose id starts with market_ need the black market's controller, which may
            // choose another layout for the same contents.
            SalesPopupController offer = bundle.productID.StartsWith("market_", StringComparison.Ordinal)
                ? new SalesPopupControllerBlackMarket(bundle.productID)
                : new SalesPopupControllerBundle(null, bundle.productID);
            return offer.GetAdvertType([
                .. offer.Contents.Where(part => SalesPopup.IsSaleItem(part.Key)).Select(part => new SaleItem(part.Key, part.Value)),
            ]);
        }

        ILookup<SalesPopupType, ProductBundle> offers = FindBundles(BundleType.ComboPack).ToLookup(LayoutOf);
        IEnumerable<ProductBundle> bonuses = Currencies.GoldSKUs.Select(pack => FetchBundle(pack.bonusBundleID)).OfType<ProductBundle>();

        // Each layout must occur among the combo packs, so a new enum value without an offer fails
        // here.
        Assert.Equal(Enum.GetValues<SalesPopupType>(), offers.Select(layout => layout.Key).Order());
        Assert.All(offers[SalesPopupType.BlackMarketBundle].Concat(bonuses), bundle =>
            Assert.Null(bundle.FindFirstCommodity<SafeProduct>())
        );
    }

    /// <summary>
    /// Halves go to the even number: 2.5 yen become 2 and 3.5 become 4. An unknown code still
    /// converts, with a hundred units to one.
    /// </summary>
    [Theory]
    [InlineData("USD", 0.99f, 99)]
    [InlineData("JPY", 2.5f, 2)]
    [InlineData("JPY", 3.5f, 4)]
    [InlineData("ZZZ", 19.99f, 1999)]
    public void APriceIsReportedInItsCurrencysSmallestUnit(string code, float price, int minorUnits)
    {
        Assert.Equal(code != "ZZZ", CurrencyRegistry.Instance.TryGetCurrency(code, out Tarvik.Currency currency));
        Assert.Equal(minorUnits, CurrencyHelper.ConvertToMinorUnits(currency, price));
    }
}
