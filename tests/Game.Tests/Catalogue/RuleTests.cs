/*
 * Checks the rules that work on table values: hashes, ranks, prices, progress texts, safes, bots,
 * gadgets and mods. Where the figures matter, a test writes a small table into its own
 * EditableData, loads it through Constants or GadgetSeries, and compares results with numbers that
 * can be worked out by hand. Rules that depend on time read the server clock, which SetServerClock
 * must set before the call under test.
 */
using Vq8;

namespace Heist.Tests;

/// <summary>The arithmetic that stands beside the tables.</summary>
public sealed class RuleTests : IDisposable
{
    private readonly TestStage stage = new();
    private readonly EditableData data = new();

    /// <summary>
    /// Undone in reverse order of creation, so the shipped data is back in place before the stage
    /// goes.
    /// </summary>
    public void Dispose()
    {
        data.Dispose();
        stage.Dispose();
    }

    /// <summary>
    /// The third row expects the hash of "abc", so a name ends at its first NUL character.
    /// </summary>
    [Theory]
    [InlineData("abc", 1099313834)]
    [InlineData("", 371857150)]
    [InlineData("abc\0def", 1099313834)]
    public void NamesHashAlikeOnEveryPeer(string name, int hash) => Assert.Equal(hash, NameHash.Of(name));

    /// <summary>
    /// The doubled threshold is the edge case: exactly 10 gives index 1, the first of the two,
    /// while 12 has passed both and gives 2. Values below the first threshold give 0 and values
    /// beyond the last give the last index.
    /// </summary>
    [Fact]
    public void ARankIsTheHighestThresholdReached()
    {
        data.Write("tables/ranks.csv", "customers\n0\n10\n10\n25\n");
        Constants.LoadPlayerRanks();

        Assert.Equal([0, 0, 1, 2, 3, 3], ((int[])[-5, 9, 10, 12, 25, 99]).Select(Constants.ComputePlayerRankIndex));
        Assert.Equal((1, 15), (Constants.ComputePlayerRankForDisplay(25), Constants.TransformCustomersForDisplay(25)));
    }

    /// <summary>
    /// The unit price is rounded first and then multiplied. At 25 percent off, 10 becomes 7.5 and
    /// then 8, so two cost 16 and not 15; 14 becomes 10.5 and then 10, so halves go to the even
    /// number. A discount above 100 percent stops at 0.
    /// </summary>
    [Theory]
    [InlineData(10, 12.5, 9)]
    [InlineData(10, 25, 8)]
    [InlineData(14, 25, 10)]
    [InlineData(10, 120, 0)]
    public void APromotionCutsThePriceUntilItEnds(int price, double percent, int paid)
    {
        data.Replace("tables/product_bundles.csv", "rename,name_change,1,0,Vanity,Gold,50", $"rename,name_change,1,0,Vanity,Gold,{price}");
        data.Write(
            "tables/product_bundle_promos.csv",
            FormattableString.Invariant($"id,discount,begin,end,active\nrename,{percent},203001010000,203001020000,1")
        );
        Constants.Load();
        Constants.ProductBundle bundle = Constants.FetchBundle("rename")!;

        SetServerClock(new DateTime(2030, 1, 1));
        Assert.Equal(2 * paid, bundle.ComputePurchaseCost(2, includeDiscount: true));
        // Nine times int.MaxValue would overflow, so the cost must stop at int.MaxValue; a price
        // of 0 stays 0 for any quantity.
        Assert.Equal(paid == 0 ? 0 : int.MaxValue, bundle.ComputePurchaseCost(int.MaxValue, includeDiscount: true));
        // The clock now stands exactly at the promotion's end, and the full price is due: the
        // begin belongs to the promotion, the end does not.
        SetServerClock(new DateTime(2030, 1, 2));
        Assert.Equal(2 * price, bundle.ComputePurchaseCost(2, includeDiscount: true));
    }

    [Fact]
    public void MoneyAndProgressArePutIntoWords()
    {
        GameData.StartOffline();

        Assert.Equal(
            ["999", "1,000", "1,500", "10,050", "2.50M", "-20"],
            ((int[])[999, 1000, 1500, 10_050, 2_500_000, -20]).Select(Constants.FormatCurrency)
        );
        // Default caps the count at the goal, so 150 of 100 reads 100/100. Difference expects 0.7
        // for 30 of 100, the part still to go, whereas Time expects 900 / 3600 = 0.25, the part
        // done.
        Assert.Equal(("100/100", 1), Progress(Constants.AchievementProgressFormat.Default, 150, 100));
        Assert.Equal(("70 to go", 0.7f), Progress(Constants.AchievementProgressFormat.Difference, 30, 100));
        Assert.Equal(("0:15:00 / 1:00:00", 0.25f), Progress(Constants.AchievementProgressFormat.Time, 900, 3600));
        Assert.Equal(("Done", 1), Progress(Constants.AchievementProgressFormat.TimeDifference, 61, 60));

        static (string, float) Progress(Constants.AchievementProgressFormat format, int current, int goal) =>
            (Constants.FormatProgress(format, Constants.Achievement.GT, current, goal, out float fraction), fraction);
    }

    /// <summary>
    /// The last row leaves its group empty and so carries on group c of safe_steel. Scores from 0
    /// fall into bucket_1 and from 8 into bucket_2, so rank 7 finds safe_tin and rank 8 safe_steel.
    /// </summary>
    [Fact]
    public void SafesCarryTheirRulesOnAndAreChosenByRank()
    {
        data.Write(
            "tables/purchased_safes_client.csv",
            "id,group,promised,type\nsafe_tin,a,0,Cash\nsafe_tin,b,1,Gold\nsafe_steel,c,,Mask\nsafe_steel,,,Gold"
        );
        data.Write("tables/safe_scaling.csv", "id,category,bucket_1,bucket_2\n13,Gift,safe_tin,safe_steel");
        data.Write("tables/safe_buckets.csv", "index,id,min_score\n0,bucket_1,0\n1,bucket_2,8");
        Constants.LoadSafeProducts();

        Constants.SafeProduct low = Constants.FindSafeProductByRankIndex(Constants.SafeScalingCategory.Gift, 13, 7)!;
        Constants.SafeProduct high = Constants.FindSafeProductByRankIndex(Constants.SafeScalingCategory.Gift, 13, 8)!;
        // Given Gold and Cash, the group with promised 0 comes out empty, while the one with
        // promised 1 keeps its product.
        Assert.Equal(
            [0, 1],
            low.ComputePotentialProducts([Constants.ProductType.Gold, Constants.ProductType.Cash])
                .Groups.Select(group => group.Products.Count)
        );
        Assert.Single(high.ComputePotentialProducts([Constants.ProductType.Gold]).Groups[0].Products);
    }

    [Fact]
    public void BotsAreChosenByRankLevelAndModeAndMasksAreNumberedThroughTheBook()
    {
        Constants.Load();

        Assert.Equal(("thief_1", "sniper_0"), (Constants.Thief.FindBotDefForRank(-1).id, Constants.Sniper.FindBotDefForRank(-1).id));
        Assert.Equal(("thief_20", "sniper_3"), (Constants.Thief.FindBotDefForRank(99).id, Constants.Sniper.FindBotDefForlevel(6).id));
        // Set after the load, so the choice between the normal and the solo bots has to be made at
        // the lookup.
        Matchmaking.soloMode = true;
        Assert.Same(Constants.Thief.thiefBotsSolo[5], Constants.Thief.GetBotDef("thief_5"));
        // The stamp numbers run on from page to page instead of starting again at 1.
        Assert.Equal(Enumerable.Range(1, 20), Constants.MaskCollections.SelectMany(page => page.masks).Select(mask => mask.stampIndex));
    }

    [Fact]
    public void TokensBuyLevelsAndWaitingMakesABuyoutCheaper()
    {
        Constants.Load();
        GadgetSeries series = Constants.Thief.gadgetSeries["t_shimmer"];
        // The clock is set before the item is made, because the item's cooldown end is counted
        // from it.
        SetServerClock(new DateTime(2030, 1, 1));
        var item = new PlayerProfile.MetaInventoryItem(series.levels[0]) { coolDownEnd = TimeHelper.nowDT.AddMinutes(9.5) };

        // Level 1 needs 3 tokens, and 45 still give level 4; one token more than that gives no
        // level at all, hence the null.
        Assert.Equal([0, 0, 1, 1, 4, null], ((int[])[0, 2, 3, 6, 45, 46]).Select(tokens => series.GetLevelData(tokens)?.level));
        Assert.Equal(800 - 5 * 50, Constants.GetCooldownBuyoutCost(item));
    }

    [Theory]
    [InlineData("ParachuteGadgetData", "3@2-4", "[chute:num] at [chute:droplvl]", "3 at 2-4")]
    [InlineData("ParachuteGadgetData", "@4", "[chute:num] at [chute:droplvl]", "2 at 4")]
    [InlineData("ParachuteGadgetData", "3", "[chute:num] at [chute:droplvl]", "3 at 1")]
    [InlineData("RPGGadgetData", "10-40/0.5", "[rpg:speed]", "40")]
    [InlineData("GroundhogGadgetData", "1.25", "[groundhog:speed&] [groundhog:drain]", "25 % [groundhog:drain]")]
    [InlineData("StatModifierGadgetData", "0.25", "{0} {1} {2} [areafx:dmg]", "0.25 25 75 [areafx:dmg]")]
    public void AGadgetDescribesItself(string kind, string custom, string text, string expected)
    {
        data.Write("tables/trial.csv", $"class,pid,level,equip_cooldown,custom 1\n{kind},x,1,\"0:00:00\",\"{custom}\"");

        Assert.Equal(expected, GadgetSeries.LoadGadgets("trial")["x"].levels[1].FormatDescription(text));
    }

    [Fact]
    public void ModsWorkInTheirOrderAndOnACloneAlone()
    {
        var rifle = new UpgradableRifle
        {
            baseDamage = 5,
            baseAmmoClip = 250,
            baseRecoil = 200,
        };
        UpgradableRifle own = rifle.Clone();
        own.AddMod(
            new RifleMod
            {
                damageMultiplier = 2,
                bonusClipSize = 10,
                stabilityMultiplier = 1.5f,
                useLaser = true,
            }
        );
        own.AddMod(new RifleMod { damageMultiplier = 0.5f });
        own.AddTransientMod(new RifleMod { damageMultiplier = 1e8f });

        // The clip would be 250 + 10 = 260 but stops at 255, the most a byte holds, and recoil
        // stops at 255 too. The laser stays on although the later mods do not ask for it.
        Assert.Equal((40_950_000, (byte)255, 255f, true), (own.damage, own.ammoClip, own.recoil, own.useLaser));
        own.ClearTransientMods();
        // Clearing removes only the transient mod. The lasting two give 4, not the 5 of a plain 5
        // × 2 × 0.5, and the rifle that was cloned keeps its 5.
        Assert.Equal((4, 5), (own.damage, rifle.damage));

        var bag = new Bag { capacity = 3, runSpeedMult = 1 };
        new BagMod { capacityMult = 1.5f, runSpeedMult = 1.25f }.ApplyModToBag(ref bag);
        Assert.Equal((4, 1.25f), (bag.capacity, bag.runSpeedMult));
    }

    private static void SetServerClock(DateTime moment)
    {
        // ForceUpdate follows so that TimeHelper takes up the new time at once, without waiting
        // for a frame.
        TimeHelper.SetServerTime(TimeHelper.ToMillisecondsSinceEpoch(moment), 0);
        TimeHelper.ForceUpdate();
    }
}
