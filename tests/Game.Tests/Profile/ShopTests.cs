/*
 * Exercises the shop as the client profile and the built-in server run it together: bundles,
 * promotions, advertised offers, the market, safes, daily cases, paid packs and rewarded videos.
 * Each test first puts its own SignedInPlayer in ann, directly or through StartRich, because
 * Profile and the helpers all read it. Changes behind the client's back go through ann.Edit,
 * profile calls through ann.Answer and raw commands through ann.Send; each settles before it
 * returns, so the asserts that follow read an up-to-date mirror. Buy hands a purchase to
 * PaysHisLast, which tries it one coin short and then with the exact price, and Pays then checks
 * the spending statistics.
 */
using System.Text.Json.Nodes;
using Server;
using Vq8;
using static Heist.Constants;

namespace Heist.Tests;

public sealed class ShopTests : IDisposable
{
    /// <summary>
    /// Rows that override the game's data on the server. It is a constant so that InlineData can
    /// take it and a test can compare its argument with it.
    /// </summary>
    private const string Tuned = """
        {"product_bundle_promos":{"index":"id","rows":{
            "b_rucksack":{"discount":"35","begin":"202001010000","end":"209901010000"},
            "r_1":{"discount":"7.5","begin":"202001010000","end":"209901010000"},
            "safe_tools":{"discount":"12.5","begin":"202001010000","end":"209901010000"}}},
         "product_bundles":{"index":"bundle_id","rows":{"r_1":{"base_cost":"2222"},"b_basket":{"base_cost":"77","payment_model":"Gold"}}},
         "lootsafes":{"index":"id","rows":{"2":{"cost_per_duration_min":"7","currency":"cash"}}}}
        """;

    /// <summary>
    /// Set by each test and not by a constructor, since the tests start with different tuning,
    /// level and cleared gates. xUnit makes a new ShopTests for each case and disposes it
    /// afterwards, so no player is shared.
    /// </summary>
    private SignedInPlayer ann = null!;

    private PlayerProfile Profile => ann.Profile;

    /// <summary>
    /// Null while no such sale is recorded; the price methods are then called without a sale.
    /// </summary>
    private PlayerProfile.SalesInfo? GearSale => Profile.sales.GetValueOrDefault(PlayerProfile.BagsNGunsSale);

    /// <summary>
    /// Running totals, so a price is checked as the difference between two readings.
    /// </summary>
    private (long Cash, long Gold) Spent => (Profile.stats.GetStat("cashSpent"), Profile.stats.GetStat("goldSpent"));

    public void Dispose() => ann.Dispose();

    /// <summary>
    /// Runs with untouched data, with the tuned rows, and with the tuned rows during a sale. Prices
    /// come from the client's PriceNow and must match what the server's statistics say was spent.
    /// </summary>
    [Theory]
    [InlineData("{}", false)]
    [InlineData(Tuned, false)]
    [InlineData(Tuned, true)]
    public void EveryBundleInTheStoresCostsWhatTheClientComputes(string tuning, bool inSale)
    {
        StartRich(tuning);
        // The 35 is the discount of the b_rucksack row in Tuned, so this shows that the tuning
        // reached the client before any price is compared.
        Assert.Equal(tuning == Tuned ? 35 : 0, FetchBundle("b_rucksack")!.Discount);
        if (inSale)
        {
            // The video comes first: a player who has watched none is refused this claim in
            // WhatIsNotOnSaleToThisPlayerIsRefused. The request passes no callback, so Settle is
            // what waits for its answer.
            Watch(Videos.Bags);
            Profile.RequestBagsNGunsSale(null);
            ann.Settle();
        }
        Assert.Equal(inSale, FetchBundle("b_hamper")!.PriceNow(GearSale) < 70_120);

        // SelectMany keeps this order, so bags are bought before bag upgrades and rifles before
        // rifle upgrades.
        BundleType[] stores =
        [
            BundleType.Bag,
            BundleType.Rifle,
            BundleType.BagUpgrade,
            BundleType.RifleUpgrade,
            BundleType.Mod,
            BundleType.Currency,
        ];
        foreach (ProductBundle bundle in stores.SelectMany(FindBundles).Where(bundle => bundle.productID is not ("bg_0" or "r_0_a")))
            Buy(bundle);
        // Holds only after the loop above has bought the upgrades: each bag must then have as many
        // mod slots as its definition allows.
        Assert.All(Constants.Thief.bags.Values, bag => Assert.Equal(bag.maxNumMods, ann.Item(bag.productID).maxMods));

        foreach (ProductBundle safe in SafesFor(SafeBuckets[0]))
            Buy(safe);
    }

    [Fact]
    public void EveryPromotionSellsAtThePriceThatItShows()
    {
        StartRich();
        ann.Give("b_rucksack");
        int promotions = 0;
        // Steps through 131 months, February 2027 to December 2037. The clock only has to move
        // forward, because the months ascend.
        for (DateTime month = new(2027, 2, 1); month.Year < 2038; month = month.AddMonths(1))
        {
            foreach (ProductBundle bundle in ProductBundles.Values.Where(bundle => bundle.DiscountAt(month) > 0))
            {
                // The discount was looked up for the first of the month, but the purchase happens
                // on the second: for February 2027 the clock goes to 2 February. A further bundle
                // in the same month needs no more waiting.
                ann.Wait(month.AddDays(1) - Clock.UtcNow);
                // A safe belongs to a customer bucket, so the player gets the customers of the
                // rank at index MinScore before he buys it. For a bundle in no bucket Find gives
                // null and his customers stay as they are.
                if (SafeBuckets.Find(bucket => SafesFor(bucket).Contains(bundle)) is { } rank)
                    ann.Edit(player => player["profile"]["customers"] = PlayerRanks[rank.MinScore].customers);
                Assert.True(bundle.PriceNow() < bundle.baseCost);
                Buy(bundle);
                promotions++;
            }
        }
        // Counts pairs of month and bundle, so a bundle promoted in two months counts twice. A
        // change to the promotion data changes this number.
        Assert.Equal(48, promotions);
    }

    [Fact]
    public void WhatIsNotOnSaleToThisPlayerIsRefused()
    {
        // Has money but no raised level, unlike StartRich, so that rank can be a ground for
        // refusal.
        ann = new SignedInPlayer();
        ann.Give("gold", 100_000);
        ann.Give("cash", 1_000_000);
        // Taken after the gifts and compared after the last refusal: a refused command may not
        // change a single value of the record.
        string before = ann.Image;
        foreach (
            string id in "starter_kit gold_stack stake_small rename b_chest bg_0 b_basket_slot_1 safe_crown_4 safe_gift market_evidence offer_deep_end nothing".Split(
                ' '
            )
        )
        {
            Assert.NotNull(ann.Send("buy bundle", $"'bundleId':'{id}'").Refusal);
        }

        // This command names the safe and the bundle separately; here the two do not belong
        // together.
        Assert.NotNull(ann.Send("buy lootsafe", "'tokenId':'safe_crown','refBundle':'safe_tools'").Refusal);
        foreach (string claim in (string[])["request bags n guns sale", "claim main video ad bonus", "open progression safe"])
            Assert.NotNull(ann.Send(claim).Refusal);
        Assert.Equal(before, ann.Image);

        // The same b_chest was refused above with the same purse, so the level alone makes the
        // difference.
        ann.ReachLevel(FetchBundle("b_chest")!.minRank);
        Assert.Null(ann.Send("buy bundle", "'bundleId':'b_chest'").Refusal);
    }

    /// <summary>
    /// Twelve turns of 3.1 days cover about 37 days of restocking. In each turn every advertisement
    /// without a SKU is bought once and then tried again.
    /// </summary>
    [Fact]
    public void EveryAdvertisedBundleIsSoldOnceAtItsPriceAndAllComeRoundInTime()
    {
        StartRich();
        HashSet<string> met = [];
        for (int turn = 0; turn < 12; turn++)
        {
            Assert.Single(Profile.HouseAds.Values, ad =>
                ad is { active: true, activeTo: 0, maxConversions: > 1, SKU.bonusBundleID: not null }
            );
            // Copied before the loop, because each purchase changes the advertisements that the
            // query filters.
            foreach (HouseAdDefinition ad in Profile.HouseAds.Values.Where(ad => ad.SKU is null).ToList())
            {
                ProductBundle bundle = ad.Bundle!;
                Assert.True(ad.active && ad.localisedText == bundle.name && ad.TimerRemaining() > TimeSpan.Zero);
                // Three states: null means that the second callback never ran, false that it ran
                // without items, true that it brought items. Items are expected exactly when the
                // bundle holds a safe.
                bool? drawn = null;
                PaysHisLast(bundle.paymentModel, bundle.PriceNow(), done =>
                    Profile.BuyBundle(bundle, ad, (error, _, _) => done(error), (_, _, _, items) => drawn = items != null)
                );
                Assert.Equal((false, bundle.FindFirstCommodity<SafeProduct>() is not null), (ad.active, drawn));

                // Reset so that a reveal on the refused second attempt would show up as a value
                // other than null.
                drawn = null;
                Assert.Equal(
                    Errors.Locked,
                    ann.Answer(done => Profile.BuyBundle(bundle, ad, (error, _, _) => done(error), (_, _, _, _) => drawn = true))
                );
                Assert.Null(drawn);
                met.Add(bundle.productID);
            }
            // Time passes before the restocking, because Restock is given the current time.
            ann.Wait(TimeSpan.FromDays(3.1));
            ann.Edit(player => Shopfront.Restock(player, TimeHelper.now));
        }
        // A mask that he already holds excuses an offer from having been advertised. Without a
        // mask in the bundle the comparison is null > 0, which is false, so that offer must have
        // been met.
        Assert.All(FindBundles(BundleType.ComboPack).Where(bundle => bundle.productID.StartsWith("offer_")), bundle =>
            Assert.True(
                met.Contains(bundle.productID) || bundle.FindFirstCommodity<ThiefMask>()?.GetPlayerInventoryItemCount() > 0,
                bundle.productID
            )
        );
    }

    [Fact]
    public void WhatThePlayerHasEnoughOfIsNotOfferedToHimAnyLonger()
    {
        StartRich();
        ann.Edit(player =>
        {
            // Points advertisement 91 and the hub's video at known goods, so that the asserts
            // below can tell when both have moved on.
            player["ha2_91"]["actions"] = new JsonObject { ["screen"] = "bundle_popup/offer_tools_of_trade" };
            (player["profile"]["mainVideoAdType"], player["profile"]["mainVideoPID"]) = (nameof(ProductType.ThiefGadget), "t_fizz");
        });
        // Without this the final DoesNotContain could pass on a market that had no gadget or mask
        // to begin with.
        Assert.Contains(Offered(), IsLimited);
        Assert.Equal("t_fizz", Profile.mainVideoPID);

        ann.Give("b_basket");
        // Gives just the number of tokens still wanted, which is the least that should withdraw
        // the gadget.
        ann.Give("t_fizz", GetTokensWanted((GadgetData)FetchCommodity("t_fizz")!));
        // ToArray fixes the list first, since each gift can change the market that Offered reads.
        // A gadget takes its wanted tokens, a mask a single piece.
        foreach (Commodity product in Offered().Where(IsLimited).ToArray())
            ann.Give(product.productID, product is GadgetData gadget ? GetTokensWanted(gadget) : 1);
        Assert.False(Profile.HouseAds[91].active);
        Assert.DoesNotContain(Offered(), IsLimited);
        Assert.NotEqual("t_fizz", Profile.mainVideoPID);

        // Reads the market anew at each call, leaves out what is sold out, and opens bundles into
        // the goods inside them.
        IEnumerable<Commodity> Offered() =>
            Profile
                .GreyMarketItems.Values.Where(offer => offer.Available > 0)
                .SelectMany(offer =>
                    offer.IsBundle ? FetchBundle(offer.OfferID)!.contents.Keys.ToArray() : [FetchCommodity(offer.OfferID)!]
                );
        static bool IsLimited(Commodity product) => product is GadgetData or ThiefMask;
    }

    [Fact]
    public void MarketPricesClimbUntilTheStockIsGoneAndTheHourBringsNewOffers()
    {
        StartRich();
        bool sawBargain = false;
        for (int turn = 0; turn < 6; turn++)
        {
            Assert.True(Profile.GreyMarketItems.Count == 7 && Profile.AnyGreyMarketBundles);
            // One turn of the six with a discount is enough, hence the accumulating |=.
            sawBargain |= Profile.AnyGreyMarketDiscounts;
            foreach (PlayerProfile.GreyMarketItem offer in Profile.GreyMarketItems.Values)
            {
                // Buys 1, 2, 3 and so on, capped by what is left. A stock of 7 goes as 1, 2, 3, 1;
                // then the quantity becomes 0 and the loop ends. The cost is computed again for
                // each step, as the stock has changed.
                for (int quantity = 1; offer.Available > 0; quantity = Math.Min(quantity + 1, offer.Available))
                {
                    int left = offer.Available - quantity;
                    PaysHisLast(offer.PaymentType, offer.ComputePurchaseCost(quantity, true), done =>
                        Profile.Purchase(offer, quantity, null, done)
                    );
                    Assert.Equal(left, offer.Available);
                }

                // Sold out is reported as Limit and not as Funds, although the purchases above
                // have run the purse down.
                Assert.Equal(Errors.Limit, ann.Answer(done => Profile.Purchase(offer, 1, null, done)));
            }
            Assert.Equal(0, ann.Send("gm request update").Reply.Int("updated"));

            // Waits exactly the remaining time, so the update that was answered with 0 a moment
            // ago must now be answered with 1.
            ann.Wait(Profile.TimeToRefreshMarket);
            Assert.Equal(1, ann.Send("gm request update").Reply.Int("updated"));
            Assert.True(Profile.TimeToRefreshMarket > TimeSpan.Zero && Profile.PromptViewMarket);
            Profile.AcknowledgedPromptViewMarket(accept: false, automatic: true);
            ann.Settle();
            Assert.Equal((false, Profile.GreyMarketLastRefresh), (Profile.PromptViewMarket, Profile.GreyMarketLastReport));
        }
        Assert.True(sawBargain);
    }

    /// <summary>
    /// Moves the 35 percent row from a bag to a safe. The promotions of r_1 and safe_tools stay in
    /// both cases, so the false case shows that they do not count as market deals either.
    /// </summary>
    [Theory]
    [InlineData("b_rucksack", false)]
    [InlineData("safe_hatbox_4", true)]
    public void OnlyWhatTheMarketSellsForLessIsADealThere(string promoted, bool isDeal)
    {
        StartRich(Tuned.Replace("b_rucksack", promoted, StringComparison.Ordinal));
        ann.Edit(player =>
        {
            player.SetCustomers(PlayerRanks[^1].customers);
            // Removes the offers already drawn, so that they cannot decide the result. ToArray is
            // needed because the loop deletes from what it walks through.
            foreach (Section offer in player.SectionsNamed(PlayerProfile.GreyMarketOfferPrefix).ToArray())
                player.Delete(offer.Name);
        });
        Assert.Equal(isDeal, FE.EnterVault.AnyDiscounts());
    }

    [Fact]
    public void AMarketThatWasAnnouncedByAClockAheadIsAnnouncedAgainByTheRightOne()
    {
        StartRich();
        ann.Wait(TimeSpan.FromDays(30));
        ann.Send("gm request update");
        Profile.AcknowledgedPromptViewMarket(accept: false, automatic: true);
        // Checked twice: at once, from the client's own state, and after settling, when the server
        // has answered.
        Assert.False(Profile.PromptViewMarket);
        ann.Settle();
        Assert.False(Profile.PromptViewMarket);

        ann.Restart();
        // The prompt is back although the last report equals the last refresh, so that equality
        // alone does not silence it.
        Assert.True(Profile.PromptViewMarket);
        Assert.Equal(Profile.GreyMarketLastRefresh, Profile.GreyMarketLastReport);
    }

    [Theory]
    [InlineData("{}")]
    [InlineData(Tuned)]
    public void ASafeCountsDownAloneAndWhatIsShownIsWhatWasPaidAndGot(string tuning)
    {
        StartRich(tuning);
        ann.Edit(player => player.SetCustomers(PlayerRanks[^1].customers));
        // Award gives the slot number, counted from 1, and 0 when all four slots are taken, as for
        // the fifth safe here.
        ann.Edit(player => Assert.Equal([1, 2, 3, 4, 0], Enumerable.Range(0, 5).Select(_ => LootSafes.Award(player, 2))));
        // Index 1 here is slot 2 in the calls below, since the list counts from 0 and the commands
        // from 1.
        PlayerProfile.LootSafeSlot slot = Profile.lootSafeSlotIndices[1];
        int promised = SafeProducts["safe_steel_4"].Rules["cash"].Single().MinQuantity;
        Assert.Null(ann.Answer(done => Profile.OnStartOpeningTimerLootSafe(2, error => done(error))));
        ann.Wait(TimeSpan.FromMinutes(3));
        // Of 20 minutes 3 have passed, which leaves 17; remainingTime is in milliseconds. While
        // this safe counts down, no other may start.
        Assert.Equal(
            (true, false, 17),
            (slot.isOpening, Profile.lootSafeSlotIndices[0].canStartOpening(), Math.Round(slot.remainingTime / 60_000))
        );
        Assert.Equal(Errors.NotReady, ann.Send("start opening timer lootsafe", "'slotidx':1").Refusal);
        Assert.Equal(
            Errors.NotReady,
            ann.Answer(done => Profile.OnOpenLootSafe(2, buy: false, (error, _, _, _, _, _, _, _) => done(error)))
        );
        Assert.False(slot.isEmpty);

        Watch(Videos.SafeTimer);
        Profile.ClaimLootsafeCooldownSpeedup(2, () => { });
        // One video pays for one speedup. The next assert subtracts adCooldownTime only once, so
        // it also shows that the refused claim took no time off.
        Assert.Equal(Errors.Locked, ann.Send("claim lootsafe cooldown speedup", "'slot':2").Refusal);
        Assert.Equal(17 - slot.lootSafeDef!.adCooldownTime, Math.Round(slot.remainingTime / 60_000));

        // Counts of all goods before the opening. The callback adds what it reports, so the final
        // comparison also catches goods that changed without being reported.
        var expected = Commodities.Values.ToDictionary(product => product, product => product.GetPlayerInventoryItemCount());
        (int cash, int gold) = (Profile.cash, Profile.gold);
        Pays(slot.lootSafeDef.currencyType, slot.openingCost, done =>
            Profile.OnOpenLootSafe(2, buy: true, (error, cashCost, goldCost, _, _, cashWon, goldWon, items) =>
            {
                (cash, gold) = (cash - cashCost + cashWon, gold - goldCost + goldWon);
                Assert.True(cashWon >= promised && items.Count > 0);
                items.Keys.ToList().ForEach(product => expected[product] += items[product]);
                done(error);
            })
        );
        Assert.Equal((cash, gold, true), (Profile.cash, Profile.gold, slot.isEmpty));
        Assert.All(expected, held => Assert.Equal(held.Value, held.Key.GetPlayerInventoryItemCount()));
    }

    [Fact]
    public void TheDailyCaseAndTheProgressionSafeOpenOnceADay()
    {
        ann = new SignedInPlayer();
        // The safe's role must be Thief on the first day and Sniper on the second.
        foreach (GoalType goal in (GoalType[])[GoalType.Thief, GoalType.Sniper])
        {
            ann.Edit(player => ProgressionSafe.AddPoints(player, TimeHelper.now, 99));
            Assert.True(GetCurrentProgressionSafeDef().IsReadytoOpen());
            // A wrong result is turned into an error text, so that Assert.Null fails on it as on a
            // real refusal.
            Assert.Null(
                ann.Answer(done =>
                    Profile.OnOpenProgressionSafe((error, _, opened, _, cash, _) => done(opened == goal && cash > 0 ? error : "wrong"))
                )
            );
            Assert.Null(ann.Answer(done => Profile.OnOpenDailyBonusCase((error, _, cash, _) => done(cash > 0 ? error : "empty"))));

            // Points earned after the opening on the same day are not kept: the total stays 0
            // until the next day.
            ann.Edit(player => ProgressionSafe.AddPoints(player, TimeHelper.now, 99));
            Assert.Equal((0, Errors.NotReady), (Profile.progressionSafePoints, ann.Send("open daily bonus case").Refusal));
            ann.Wait(TimeSpan.FromDays(1));
        }
    }

    [Fact]
    public void WhoSkipsTheLessonsKeepsTheCaseThatHeHasFilled()
    {
        ann = new SignedInPlayer(clearedGates: 0);
        // Filled before the gates are cleared, and that order is the point: the safe must still
        // open as Practice afterwards, not as Thief like that of a player who starts past the
        // lessons.
        ann.Edit(player => ProgressionSafe.AddPoints(player, TimeHelper.now, 99));
        ann.Edit(player => player.ClearGates(1));
        Assert.Equal("Practice", ann.Send("open progression safe").Reply.Text("goaltype"));
    }

    [Fact]
    public void TheFirstSafeOpensAtOnceAndPaysForTheTutorialsGadgetAndAnUpgradeForEachRole()
    {
        ann = new SignedInPlayer();
        ann.Edit(player => LootSafes.Award(player, LootSafes.Draw(player)));
        // Opens with buy 0 and without starting a timer first, so neither payment nor waiting is
        // involved.
        Assert.Null(ann.Send("open lootsafe", "'slotidx':1,'buy':0").Refusal);

        // The tutorial's gadget is named twice, so it must be affordable for two steps, and gold
        // is not permitted for any of them.
        foreach (string gadget in (string[])[GameGlobals.thiefTutorialGadget!, GameGlobals.thiefTutorialGadget!, "s_callout"])
            Assert.Null(ann.Answer(done => Profile.UnlockGadget(FetchCommodity(gadget)!, permitGold: false, (error, _) => done(error))));
    }

    [Theory]
    [InlineData("mask_10")]
    [InlineData("mask_10 mask_15 mask_16 mask_19")]
    public void APaidPackArrivesOnceEvenAfterARestartWithAnotherMaskForOneThatHeHas(string masks)
    {
        ann = new SignedInPlayer();
        masks.Split(' ').ToList().ForEach(mask => ann.Give(mask));
        // Read before the purchase: the product that the pack gives in place of the mask_10 he
        // already holds.
        string other = Profile.FindIAPOffer("gold_trolley")!.MappedPIDs["mask_10"];
        string evid = ann.Send("vq8 iap begin", "'sku':'gold_trolley'").Reply.Text("evid");

        // However many he begins before its receipt is shown.
        for (int later = 0; later < 60; later++)
            ann.Send("vq8 iap begin", "'sku':'gold_pinch'");
        // Only what is in the files survives this, so the begun purchase must be found there by
        // its evid.
        ann.Restart();
        string finish = $"'evid':'{evid}','sku':'gold_trolley','receipt':'paid','price':19.99,'currency':'EUR'";
        // The evid is bound to the SKU it was begun with; the same evid with gold_reserve is
        // refused.
        Assert.Equal(Errors.Param, ann.Send("vq8 iap finish", finish.Replace("trolley", "reserve")).Refusal);

        Profile.ResolveRewardsResponse(ann.Send("vq8 iap finish", finish).Reply, out int goldWon, out _, out _);
        // Single also demands that just one of the 61 begun purchases has entered the history.
        Assert.Equal(
            (100 + 2400 + goldWon, "EUR", 19.99f),
            (Profile.gold, Profile.IAPHistoryEntries.Values.Single().CurrencyCode, Profile.IAPHistoryEntries.Values.Single().PriceAmount)
        );
        Assert.True(ann.Item(other).amount > 0);
        string paid = ann.Image;
        // Showing the same receipt again repeats the reply, with the same goldWon, but leaves the
        // record untouched.
        Profile.ResolveRewardsResponse(ann.Send("vq8 iap finish", finish).Reply, out int goldAgain, out _, out _);
        Assert.Equal((paid, goldWon), (ann.Image, goldAgain));
    }

    [Fact]
    public void TheHubsVideoPaysWhatItOfferedAndThenRests()
    {
        ann = new SignedInPlayer();
        for (int turn = 0; turn < 3; turn++)
        {
            // Remembered before the claim, because the offer may be another one afterwards and
            // Held must count the same thing both times.
            ProductType type = Profile.mainVideoAdType;
            string? product = Profile.mainVideoPID;
            int quantity = Profile.mainVideoAdQuantity;
            int before = Held();
            Watch(Videos.MainScreen);
            Assert.Null(ann.Answer(done => Profile.ClaimMainVideoAdBonus((success, _, _, _) => done(success ? null : "failed"))));
            Assert.Equal(
                (before + quantity, 0),
                (Held(), ann.Send("request rewarded ad", $"'context':'{Videos.MainScreen}'").Reply.Int("result"))
            );
            // The next turn's Watch asserts that the video is allowed again after this rest.
            ann.Wait(TimeSpan.FromHours(4.1));

            int Held() =>
                type switch
                {
                    ProductType.Cash => Profile.cash,
                    ProductType.Gold => Profile.gold,
                    _ => FetchCommodity(product)!.GetPlayerInventoryItemCount(),
                };
        }
    }

    private void StartRich(string tuning = "{}")
    {
        ann = new SignedInPlayer(tuning);
        ann.ReachLevel(PlayerLevels.Count - 1);
        ann.Give("gold", 100_000);
        ann.Give("cash", 10_000_000);
    }

    /// <summary>
    /// Asserts that the video is allowed and asks for nothing more; the reward needs a claim of its
    /// own afterwards.
    /// </summary>
    private void Watch(string placement) =>
        Assert.Null(ann.Answer(done => Profile.RequestShowRewardedAd(placement, allowed => done(allowed ? null : "not allowed"))));

    /// <summary>
    /// Takes from each row of purchasable safes the one bundle that this bucket is mapped to.
    /// </summary>
    private static IEnumerable<ProductBundle> SafesFor(SafeBucket bucket) =>
        GetSafeScalings(SafeScalingCategory.Purchaseable).Select(row => FetchBundle(row.BucketMap[bucket.ID])!);

    private void Buy(ProductBundle bundle)
    {
        // One entry for each attempt: the client must say false when a coin is missing and true at
        // the exact price, in step with the server's answers.
        List<bool> offered = [];
        PaysHisLast(bundle.paymentModel, bundle.PriceNow(GearSale), done =>
        {
            offered.Add(HasSufficientFundsFor(bundle, PurchaseType.Default, GearSale));
            if (bundle.category == BundleType.LootSafe)
                Profile.BuyLootSafe(bundle.FindFirstCommodity<SafeProduct>()!, bundle, (error, _, _, _) => done(error));
            else
                Profile.BuyBundle(bundle, null, (error, _, _) => done(error));
        });
        Assert.Equal([false, true], offered);
    }

    /// <summary>With exactly this price in his purse he gets it, and with a coin less he does not.</summary>
    private void PaysHisLast(PaymentModel currency, int price, Action<Action<string?>> buy)
    {
        Currency coin = currency == PaymentModel.Gold ? Currency.Gold : Currency.Cash;
        // Empties the purse in this currency, then fills it to one below the price: for 77 he
        // holds 76, is refused, gets 1 more and buys. The price must be at least 1, and buy must
        // stand being called twice.
        ann.Edit(player =>
        {
            player.Pay(coin, player.Balance(coin));
            player.Gain(coin, price - 1);
        });
        Assert.Equal(Errors.Funds, ann.Answer(buy));
        ann.Edit(player => player.Gain(coin, 1));
        Pays(currency, price, buy);
    }

    /// <summary>
    /// Looks at the spending statistics and not at the balance, since a purchase can also bring
    /// money in. The other currency's total must stay as it was.
    /// </summary>
    private void Pays(PaymentModel currency, int price, Action<Action<string?>> buy)
    {
        (long cash, long gold) = Spent;
        Assert.Null(ann.Answer(buy));
        Assert.Equal(currency == PaymentModel.Gold ? (cash, gold + price) : (cash + price, gold), Spent);
    }
}
