/*
 * Tests the balance of the game's economy against the shipped constants: seasons and events,
 * practice bots, achievements, bags, bundles, safes and market prices. The constructor starts the
 * offline game data, which the tests then only read. Where goods change hands, a new player record
 * is made and filled through grants, and the test compares what the player holds with the price or
 * the promise. Randomness enters through the number given to the record, so a failing case can be
 * repeated.
 */
using FE;
using Server;
using static Heist.Constants;
using Record = Server.Record;

namespace Heist.Tests;

public sealed class EconomyTests : IDisposable
{
    private readonly TestStage stage = new();

    public EconomyTests() => GameData.StartOffline();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void EveryDayOfTenYearsHasOneSeasonAndMostHaveSomethingElseOn()
    {
        DateTime[] days = [.. Enumerable.Range(0, 3660).Select(day => new DateTime(2026, 12, 1, 12, 0, 0).AddDays(day))];
        Assert.All(days, day => Assert.Single(RankSeasons, season => season.IsActiveAt(day)));
        // A day counts once, whether a table event, a current event or a discounted bundle makes
        // it lively.
        int lively = days.Count(day =>
            events.Any(row => row.IsActiveAt(day))
            || FindCurrentEvent(day) != null
            || ProductBundles.Values.Any(bundle => bundle.DiscountAt(day) > 0)
        );
        Assert.True(lively > days.Length / 2, $"{lively}");
    }

    [Fact]
    public void APracticeRoundsSniperIsNoBetterShotThanARankedOnes()
    {
        static float[] Ease(SniperBotDef bot) =>
            [bot.minRetargetTime, bot.maxRetargetTime, bot.minShootTime, bot.maxShootTime, bot.shotHaze];
        // The bots are paired by their place in the two lists, so the order of both must match.
        // Larger numbers mean slower or less exact shooting.
        foreach ((SniperBotDef practice, SniperBotDef ranked) in Constants.Sniper.sniperBotsSolo.Zip(Constants.Sniper.sniperBots))
            Assert.All(Ease(practice).Zip(Ease(ranked)), pair => Assert.True(pair.First >= pair.Second, practice.id));
    }

    [Fact]
    public void AnAchievementNamesTheNumberThatEarnsIt() =>
        Assert.All(Constants.Achievements.Where(goal => string.IsNullOrEmpty(goal.collection_to_watch)), goal =>
        {
            // A rank is stored in another form than the one players see, so it is converted before
            // its number is looked for.
            string number = Texts.Number(goal.profile_stat == "lastRank" ? TransformPlayerRank(goal.value) : goal.value);
            foreach (string volume in (string[])["achievements_descriptions_text", "achievements_descriptions_long_text"])
                Assert.Matches($@"\b{number}\b", Texts.Get(volume, goal.id));
        });

    /// <summary>Parts against leaking would otherwise do nothing on that bag.</summary>
    [Fact]
    public void OneShotMakesNoBagLeakAsFastAsAnyCan() =>
        Assert.All(Constants.Thief.bags.Values, bag =>
            Assert.True(
                bag.baseDripRate * (1 + Constants.Thief.defaultBagShotLeak) <= Constants.Thief.defaultMaxMoneyLeakRate,
                bag.productID
            )
        );

    /// <summary>Gold becomes cash and never the other way, so a chain could only gain through something that pays back in its own currency.</summary>
    [Fact]
    public void NothingCanBeBoughtAndSoldForMoreThanItCost()
    {
        // The share of the base price that is left at the deepest discount assumed here. A bundle
        // with a base cost of 1000 cash may thus not leave the player with 700 or more.
        const float DeepestCut = 0.7f;
        foreach (
            ProductBundle bundle in ProductBundles.Values.Where(bundle =>
                bundle.baseCost > 0 && bundle.category is not (BundleType.Reward or BundleType.BagUpgrade or BundleType.RifleUpgrade)
            )
        )
        {
            // What a safe holds depends on the player's number, so a bundle with a safe is tried
            // with 25 of them; the others give the same each time.
            for (int attempt = 0; attempt < (bundle.FindFirstCommodity<SafeProduct>() is null ? 1 : 25); attempt++)
            {
                // He has no use for tokens, so they too turn into cash.
                Record player = NewPlayer(attempt);
                var grant = new Grant(player, 0);
                foreach (GadgetData gadget in Commodities.Values.OfType<GadgetData>())
                    grant.Add(gadget, 1000);
                grant.Add(bundle);

                // The goods are valued at what they could be resold for. Gadgets are left out, as
                // the stock handed out above would swamp the result.
                long cash =
                    player.Cash
                    + player
                        .Items.Where(item => item.Commodity is not GadgetData)
                        .Sum(item => ComputeResalePrice(item.Commodity!, item.Amount));
                // A bundle paid in gold is measured in gold alone. One paid in cash fails on any
                // gold at all, because gold can be turned into cash.
                bool gains =
                    bundle.paymentModel == PaymentModel.Gold
                        ? player.Gold >= bundle.baseCost * DeepestCut
                        : player.Gold > 0 || cash >= bundle.baseCost * DeepestCut;
                Assert.False(gains, $"{bundle.productID} gave {cash} cash and {player.Gold} gold");
            }
        }
    }

    /// <param name="wanted">How many tokens each gadget still lacks, at most.</param>
    [Theory]
    [InlineData(int.MaxValue)]
    [InlineData(1)]
    [InlineData(0)]
    public void ASafeHoldsAtLeastWhatItsDescriptionPromises(int wanted)
    {
        // The tutorial's safe goes to newcomers only.
        IEnumerable<SafeProduct> safes = SafeProducts.Values.Where(safe => wanted == int.MaxValue || safe.Flavour != GachaFlavour.Tutorial);
        // The running index serves as the seed, so the ten openings of one safe differ and no two
        // safes share a number.
        foreach ((int seed, SafeProduct safe) in safes.SelectMany(safe => Enumerable.Repeat(safe, 10)).Index())
        {
            Record player = NewPlayer(seed);
            foreach (GadgetData gadget in GetWares(ProductType.AnyGadget, ProductFilter.All).OfType<GadgetData>())
                new Grant(player, 0).Add(gadget, Math.Max(0, Lacked(gadget) - wanted));
            // The promise depends on what the player lacks, so it has to be worked out, and the
            // holdings noted, before the safe is opened.
            ProductDisplayLine[] lines = safe.ComputePromise(Enum.GetValues<ProductType>(), Lacked)
                .GenerateDisplayLines(99, showCashAndGold: true);
            long[] before = [.. lines.Select(Held)];

            new Grant(player, 0).Add(safe);

            foreach ((ProductDisplayLine line, long held) in lines.Zip(before))
            {
                long got = Held(line) - held;
                Assert.True(got >= line.range.Min, $"{safe.productID} promised {line.type} {line.range.Min} and held {got}");
            }
            // No gadget may end up with more tokens than it can use from the very beginning; a
            // surplus must have been turned into something else.
            Assert.All(player.Items.Where(item => item.Commodity is GadgetData), item =>
                Assert.True(item.Amount <= GetTokensWanted((GadgetData)item.Commodity!, 0, 0))
            );

            // Reads the player's present holdings at each call, so its result changes once tokens
            // have been granted.
            int Lacked(GadgetData gadget) =>
                GetTokensWanted(
                    gadget,
                    player.FindItem(gadget.productID)?.TokensSpent ?? 0,
                    player.FindItem(gadget.productID)?.Amount ?? 0
                );

            long Held(ProductDisplayLine line) =>
                line.type switch
                {
                    ProductDisplayType.Cash => player.Cash,
                    ProductDisplayType.Gold => player.Gold,
                    _ => player.Items.Where(item => Counts(line.type, item.Commodity!)).Sum(item => item.Amount),
                };
        }

        // One item can count for several lines: a gold mask satisfies a gold, a silver and a
        // general line alike.
        static bool Counts(ProductDisplayType line, Commodity product) =>
            line switch
            {
                ProductDisplayType.AnyToken => product is GadgetData,
                ProductDisplayType.RareToken => product.rarity >= Rarity.Rare,
                ProductDisplayType.EpicToken => product.rarity == Rarity.Epic,
                ProductDisplayType.GoldMask or ProductDisplayType.GoldMod or ProductDisplayType.GoldModOrMask => product is not GadgetData
                    && product.quality >= CommodityQuality.Gold,
                ProductDisplayType.SilverMask or ProductDisplayType.SilverMod or ProductDisplayType.SilverModOrMask => product
                    is not GadgetData
                    && product.quality >= CommodityQuality.Silver,
                _ => product is ThiefMask or ModBase,
            };
    }

    /// <summary>Groups are parted by bars; a product is its type, its filter, and its least and greatest quantity.</summary>
    [Theory]
    [InlineData("Mask Gold 1 2", 9, "GoldModOrMask 1-2")]
    [InlineData("Mask Silver 1 1,Mask Gold 1 1", 9, "SilverModOrMask 1-1")]
    [InlineData("Mask Gold 1 1,Mask Silver 1 1", 9, "AnyMask 1-1")]
    [InlineData("Mask Gold 1 1,AnyGadget All 1 1|", 9, "")]
    [InlineData("Mask Gold 1 1,AnyMod Gold 1 1|BagMod Bronze 1 1,Mask All 1 1", 9, "AnyModOrMask 2-2,GoldModOrMask 1-1")]
    [InlineData("Gold All 1 2|Cash All 5 9|Mask All 1 1|Mask Gold 1 1", 2, "Gold 1-2,Cash 5-9,AnyMask 2-2")]
    [InlineData("AnyGadget Common 3 5|ThiefGadget Rare 2 2|AnyGadget Epic 1 1", 9, "AnyToken 6-8,EpicToken 1-1,RareToken 2-2")]
    public void ADescriptionNamesOnlyWhatIsCertain(string groups, int room, string lines)
    {
        var list = new PotentialProductList();
        // Products within a group are alternatives, and the groups add up. The last case gives 3 +
        // 2 + 1 = 6 to 5 + 2 + 1 = 8 tokens in all.
        foreach (string products in groups.Split('|'))
        {
            var group = new PotentialProductGroup();
            // Empty entries are dropped only here, not between the bars, so a closing bar adds a
            // group without products. Nothing is then certain, and the description stays empty.
            foreach (string[] part in products.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(product => product.Split(' ')))
                group.Add(Enum.Parse<ProductType>(part[0]), Enum.Parse<ProductFilter>(part[1]), int.Parse(part[2]), int.Parse(part[3]));
            list.Add(group);
        }
        Assert.Equal(
            lines,
            string.Join(
                ',',
                list.GenerateDisplayLines(room, showCashAndGold: true).Select(line => $"{line.type} {line.range.Min}-{line.range.Max}")
            )
        );
    }

    /// <summary>
    /// Each unit costs one step more than the last: with 2 bought already, three units cost 120 +
    /// 130 + 140 = 390. Halves go to the even number, so 82.5 becomes 82 and 83.5 becomes 84, and a
    /// discount above 100 percent stops at 0.
    /// </summary>
    [Theory]
    [InlineData(100, 10, 2, 3, 0, 390)]
    [InlineData(100, 10, 2, 3, 10, 351)]
    [InlineData(165, 0, 0, 1, 50, 82)]
    [InlineData(167, 0, 0, 1, 50, 84)]
    [InlineData(100, 10, 0, 1, 120, 0)]
    public void AMarketPriceIsTheSumOfItsUnitsRoundedToEven(int first, int step, int bought, int quantity, float percentOff, int price) =>
        Assert.Equal(price, Discounted(MarketPrice(first, step, bought, quantity), percentOff));

    /// <summary>
    /// The seed is passed as the time of creation, the one thing in which these players differ.
    /// </summary>
    private static Record NewPlayer(int seed) => new(RecordKey.User("1000001"), created: seed);
}
