/*
 * Drives a signed-in player through the commands that buy, cool down, fit, equip and sell goods,
 * and compares the server's answer with what the client's own tables and profile say. Each test
 * makes its own SignedInPlayer, shapes the record with Give or Edit, and then acts in one of two
 * ways. Send names a raw command and hands back its refusal, null meaning success, while calls on
 * the profile go out in the background and need Settle or RunUntil before their result is read.
 * The last two tests work through tables of commands and use ann.Image, taken before and after, to
 * show that refused ones left the record as it was.
 */
using Server;
using Vq8;
using static Heist.Constants;

namespace Heist.Tests;

public sealed class GoodsTests
{
    /// <summary>
    /// Overrides just two prices, the first gadget step and the first common cooldown. The 777 is
    /// looked for at the end of the test, so tuning that was silently dropped would fail there
    /// instead of passing as an untuned run.
    /// </summary>
    private const string Tuned = """
        {"gadget_xp":{"index":"level","rows":{"1":{"cost":"777"}}},"cooldown_costs":{"index":"level","rows":{"1":{"common_cost":"4321"}}}}
        """;

    /// <summary>
    /// Runs once on the plain tables and once on the tuned ones. The expected prices are worked out
    /// by client code, so the test fails if client and server read the tuning differently.
    /// </summary>
    [Theory]
    [InlineData("{}")]
    [InlineData(Tuned)]
    public void EveryStepAndBuyoutOfEveryGadgetCostsWhatTheClientComputes(string tuning)
    {
        using var ann = new SignedInPlayer(tuning);
        // Static state outlives a test, so it is set here and not inherited from whichever test
        // ran before.
        Matchmaking.soloMode = false;
        // Covers the steps and buyouts of the whole walk, so that with permitGold false no
        // purchase is refused for want of cash.
        ann.Give("cash", 100_000_000);
        foreach (GadgetSeries series in Constants.Thief.gadgetSeries.Values.Concat(Sniper.gadgetSeries.Values))
        {
            string id = series.ProductID;
            // Gives the tokens of all levels together, so tokens cannot run out before the last
            // step.
            ann.Give(id, series.levels.Values.Sum(level => level.tokens));
            // This one object is held across the commands below. Its amount, commodity and
            // cooldown are expected to change in place; were it replaced after a command, the
            // checks would read stale values.
            InventoryItem item = ann.Item(id);
            // A gadget that is already unlocked has its first level behind it, so the walk starts
            // at the second. For a locked one the first step is the unlocking itself.
            foreach (GadgetData level in series.levels.Values.Skip(item.unlockSignal == InventoryItem.UNLOCKED ? 1 : 0))
            {
                GadgetXPRow row = GadgetXPData[level.rarity][level.level];
                // The balances are read before the command because the check is on differences:
                // cash falls by the row's cost, XP rises by the row's XP and the tokens of the
                // level are used up.
                int cash = ann.Profile.cash;
                int xp = ann.Profile.xp;
                int tokens = item.amount;
                Assert.Null(ann.Send("unlock gadget", $"'gadgetId':'{id}','permitGold':false").Refusal);
                Assert.Equal((cash - row.Cost, xp + row.XP, tokens - level.tokens), (ann.Profile.cash, ann.Profile.xp, item.amount));
                Assert.Same(level, item.commodity);

                // Sets the start of the cooldown 90 seconds back. A gadget that cools for longer
                // is still cooling and can be bought out; one that cools for less is ready, and
                // the buyout must be refused and cost nothing.
                ann.Edit(player => player.FindItem(id)!.CooldownBegan = TimeHelper.now - 90_000);
                cash = ann.Profile.cash;
                // Price and state are read before the buyout, because a successful one ends the
                // cooldown they are worked out from.
                int buyout = GetCooldownBuyoutCost(item);
                bool cools = item.isCoolingDown;
                Assert.Equal(cools ? null : Errors.NotReady, ann.Send("buyout cooldown", $"'itemId':'{id}'").Refusal);
                Assert.Equal((cools ? cash - buyout : cash, false), (ann.Profile.cash, item.isCoolingDown));
            }
            // With the last level reached there is no further step to sell, not even for gold.
            Assert.Equal(Errors.Limit, ann.Send("unlock gadget", $"'gadgetId':'{id}','permitGold':true").Refusal);
        }
        // Checks both directions: the tuned run must see 777 and the plain run must not, which
        // would also show up tuning left over from the other run.
        Assert.Equal(tuning == Tuned, GadgetXPData[Rarity.Common][1].Cost == 777);
        // Holds only if each gain and each payment above was also entered in the statistics, the
        // gift of cash included.
        Assert.Equal(ann.Profile.cash, ann.Profile.stats.GetStat("cashLifetime") - ann.Profile.stats.GetStat("cashSpent"));
    }

    [Fact]
    public void ACooldownVideoIsGrantedOnlyWhileItWouldEarnSomething()
    {
        using var ann = new SignedInPlayer();
        // Asks the server each time; a result other than 0 means the video is granted.
        bool MayWatch() => ann.Send("request rewarded ad", $"'context':'{Videos.Cooldown}'").Reply.Int("result") != 0;
        ann.Edit(player => StarterKit.Issue(player, "t_vest"));
        // A freshly issued vest is not cooling, so a video would have nothing to shorten.
        Assert.False(MayWatch());

        // It is ready again before the film is over.
        Assert.Null(ann.Send("complete cooldown video", "").Refusal);

        // A start four minutes ahead of the clock still counts as cooling, so a video is worth
        // something. Once one has been completed there is nothing more to earn, and the next
        // request is turned down.
        ann.Edit(player => player.FindItem("t_vest")!.CooldownBegan = TimeHelper.now + 4 * TimeSpan.MillisecondsPerMinute);
        Assert.True(MayWatch());
        Assert.Null(ann.Send("complete cooldown video", "").Refusal);
        Assert.False(MayWatch());
    }

    [Fact]
    public void GoldStandsInForMissingCashOnlyWithLeave()
    {
        using var ann = new SignedInPlayer();
        // Plenty of tokens, so that cash alone decides the outcome.
        ann.Give("t_bush", 1000);
        int cost = FindNextGadgetStep((GadgetData)ann.Item("t_bush").commodity, isUnlocked: true)!.Cash;
        // Pays away all but cost - 250. With a step of 1000, for example, 750 would be left and
        // 250 would be missing.
        ann.Edit(player => player.Pay(Currency.Cash, player.Cash - (cost - 250)));
        int gold = ann.Profile.gold;

        // Comes before the accepted attempt, so cash or gold taken by the refused one would upset
        // the amounts checked below.
        Assert.Equal(Errors.Funds, ann.Send("unlock gadget", "'gadgetId':'t_bush','permitGold':false").Refusal);
        Dictionary<string, ParseNode> reply = ann.Send("unlock gadget", "'gadgetId':'t_bush','permitGold':true").Reply;

        // All the cash goes first and the missing 250 is made up with 3 gold. The reply lists both
        // parts, the cash under cost and the gold under cost1.
        Assert.Equal((0, gold - 3), (ann.Profile.cash, ann.Profile.gold));
        Assert.Equal(($"{cost - 250}", "gold", "3"), (reply["cost"].Text, reply["currency1"].Text, reply["cost1"].Text));
    }

    [Fact]
    public void NoModIsLostOrDoubledByFittingReplacingAndSelling()
    {
        using var ann = new SignedInPlayer();
        // One mod changes the damage and the other does not, so rifle.damage shows which of them
        // is fitted.
        RifleMod[] mods =
        [
            .. Sniper.rifleMods.Values.Where(mod => mod.damageMultiplier != 1).Take(1),
            Sniper.rifleMods.Values.First(mod => mod.damageMultiplier == 1),
        ];
        // The rifle is added before its slot, since an upgrade cannot be given to somebody who
        // lacks the item it belongs to.
        ann.Edit(player => new Grant(player, 0).Add("r_1").Add("r_1_slot_1").Add(mods[0]).Add(mods[1]));
        UpgradableRifle rifle = FindSniperRifle("r_1")!;
        Assert.Equal(rifle.baseNumMods + 1, ann.Item("r_1").mods.Count);

        Fit(mods[0]);
        // The available count leaves out fitted copies, so it drops to 0. The damage is cut to a
        // whole number, not rounded.
        Assert.Equal((0, (int)(rifle.baseDamage * mods[0].damageMultiplier)), (ann.Profile.GetAvailableItems(mods[0]), rifle.damage));
        // Goes into the slot that is already taken: the first mod must come back as available and
        // the damage return to its base.
        Fit(mods[1]);
        Assert.Equal(
            (1, 0, rifle.baseDamage),
            (ann.Profile.GetAvailableItems(mods[0]), ann.Profile.GetAvailableItems(mods[1]), rifle.damage)
        );

        int cash = ann.Profile.cash;
        // The mod is still fitted when the rifle is sold. It must return to the inventory and not
        // vanish with the rifle.
        ann.Profile.SellItem("r_1", 1, null);
        ann.Settle();
        Assert.Equal(cash + FetchBundle("r_1")!.GetCashResalePrice(1), ann.Profile.cash);
        Assert.Equal((null, 1), (ann.Profile.GetOwnedRifle(rifle), ann.Profile.GetAvailableItems(mods[1])));

        // Uses the index baseNumMods, which is the slot gained by the upgrade as indices start at
        // 0. Both calls hit the same slot, so the second replaces.
        void Fit(RifleMod mod)
        {
            ann.Profile.AttachModification(ann.Item("r_1"), mod, rifle.baseNumMods, null);
            ann.Settle();
        }
    }

    [Fact]
    public void AnAutomaticFillTakesOnlyUsableGadgetsAndARefusedEquipIsRolledBack()
    {
        using var ann = new SignedInPlayer();
        Matchmaking.soloMode = false;
        // Of the three gadgets added only the decoy is usable: the vest has just begun to cool,
        // and the rocket is merely granted, not unlocked.
        ann.Edit(player =>
        {
            StarterKit.Issue(player, "t_decoy");
            StarterKit.Issue(player, "t_vest");
            player.FindItem("t_vest")!.CooldownBegan = TimeHelper.now;
            new Grant(player, 0).Add("t_rocket");
        });
        // At the starting level the open slots are all taken. Level 10 opens more, which gives the
        // automatic fill something to do.
        Assert.False(ann.Profile.hasEmptySlots(thiefGadgets: true));
        ann.ReachLevel(10);

        bool calledBack = false;
        ann.Profile.AutoEquipGadgets(thiefGadgets: true, () => calledBack = true);
        ann.Stage.RunUntil(() => calledBack);
        // The third slot stays empty because neither the vest nor the rocket may fill it. Only the
        // slot that was filled is flagged as automatic; the bush was there before.
        Assert.Equal(["t_bush", "t_decoy", null], ann.Profile.equippedThiefGadgets.Select(item => item?.commodity.productID));
        Assert.Equal([false, true, false], ann.Profile.autoEquippedGadgets!);

        List<string?> answers = [];
        // Both requests go out before either is answered. The second is refused, so the slot must
        // fall back to the decoy that the first confirmed, and the answers must arrive in the
        // order of the requests.
        ann.Profile.SetThiefGadget(1, "t_decoy", answers.Add);
        ann.Profile.SetThiefGadget(1, "t_rocket", answers.Add);
        ann.Settle();
        Assert.Equal([null, Errors.Locked], answers);
        Assert.Equal("t_decoy", ann.Profile.equippedThiefGadgets[1]!.commodity.productID);
        Assert.All(ann.Stage.TakeErrors(), error => Assert.Contains(Errors.Locked, error));
    }

    [Fact]
    public void ABadCommandIsRefusedAndChangesNothing()
    {
        using var ann = new SignedInPlayer();
        // Grants what the cases need in order to fail for the stated reason. The rocket, for
        // example, is owned but locked, and one mask_2 is there so that selling two asks for too
        // many.
        ann.Edit(player =>
            new Grant(player, 0)
                .Add("b_chest")
                .Add("mask_2")
                .Add("t_rocket")
                .Add("r_0_a_slot_1")
                .Add(Constants.Thief.bagMods.Values.First())
        );
        // Commands name items by the number of their inventory slot, which is looked up here
        // because it depends on what was granted.
        int Key(string id) => ann.Profile.FindInventorySlot(id, out _);
        string mod = Constants.Thief.bagMods.Keys.First();
        // Uses the same numbers for indices and qualities, so those two lists agree in length. The
        // case with two slots and one number is refused because the slots do not match them.
        string Equip(string slots, string numbers) => $"'slots':[{slots}],'indices':[{numbers}],'qualities':[{numbers}]";
        (string Command, string Parameters, string Refusal)[] cases =
        [
            ("change nick", "'nick':'Ann\\n','isDefault':false", Errors.InvalidName),
            ("change nick", "'nick':'Free name','isDefault':true", Errors.InvalidName),
            ("clear tutorial gate", "'id':31", Errors.Param),
            ("change rifle", $"'rifleID':{Key("bg_0")}", Errors.NotOwned),
            ("change rifle", "'rifleID':999", Errors.NotOwned),
            ("change mask", "'maskID':3,'maskScr':true", Errors.NotOwned),
            ("equip gadgets", Equip("'gold'", $"{Key("s_callout")}"), Errors.Param),
            ("equip gadgets", Equip("'thief_gadget_1'", $"{Key("s_callout")}"), Errors.Param),
            ("equip gadgets", Equip("'thief_gadget_3'", $"{Key("t_bush")}"), Errors.Locked),
            ("equip gadgets", Equip("'thief_gadget_1'", $"{Key("t_rocket")}"), Errors.Locked),
            ("equip gadgets", Equip("'thief_gadget_1'", "999"), Errors.NotOwned),
            ("equip gadgets", Equip("'thief_gadget_1',''", "1"), Errors.Param),
            ("modify item", $"'itemToModify':'r_0_a','modSlotIndex':0,'itemToAttach':'{mod}'", Errors.Param),
            ("modify item", $"'itemToModify':'b_chest','modSlotIndex':9,'itemToAttach':'{mod}'", Errors.Param),
            ("modify item", $"'itemToModify':'b_piggy','modSlotIndex':0,'itemToAttach':'{mod}'", Errors.NotOwned),
            ("sell item", "'itemToSell':'bg_0','quantity':1", Errors.Locked),
            ("sell item", "'itemToSell':'mask_1','quantity':1", Errors.Locked),
            ("sell item", "'itemToSell':'mask_2','quantity':2", Errors.NotOwned),
            ("sell item", "'itemToSell':'t_rocket','quantity':1", Errors.Param),
            ("unlock gadget", "'gadgetId':'t_bush','permitGold':true", Errors.Funds),
            ("unlock gadget", "'gadgetId':'bg_0','permitGold':true", Errors.NotOwned),
            ("buyout cooldown", "'itemId':'t_bush'", Errors.NotReady),
            ("claim eor ad bonus", "", Errors.NotReady),
        ];
        string before = ann.Image;

        // Assert.All tries the whole table and reports each failing case, where a plain loop would
        // stop at the first.
        Assert.All(cases, bad => Assert.Equal(bad.Refusal, ann.Send(bad.Command, bad.Parameters).Refusal));
        Assert.Equal(before, ann.Image);
    }

    [Fact]
    public void AParameterThatIsMissingNegativeHugeOrOfTheWrongKindIsRefused()
    {
        using var ann = new SignedInPlayer();
        string mod = Constants.Thief.bagMods.Keys.First();
        // Sets up the record so that the commands in the table below would succeed as they stand:
        // a mask to sell, a bag to wear, tokens for a step, a vest to buy out and a slot with a
        // mod to put in it.
        ann.Edit(player =>
            new Grant(player, 0)
                .Add("mask_2")
                .Add("b_chest")
                .Add("t_bush", 1000)
                .Add("t_vest")
                .Add("bg_0_slot_1")
                .Add(mod)
                .Player.FindItem("t_vest")!
                .CooldownBegan = TimeHelper.now
        );
        int Key(string id) => ann.Profile.FindInventorySlot(id, out _);
        // Each row is a command followed by its parameters, kept apart so that one can be spoilt
        // while the others stay sound.
        string[][] sound =
        [
            ["change nick", "'nick':'Ann'", "'isDefault':false"],
            ["gdpr", "'optOut':0", "'fbVer':0", "'termsVer':0"],
            ["clear tutorial gate", "'id':3"],
            ["requested review", "'agreed':1"],
            ["change rifle", $"'rifleID':{Key("r_0_a")}"],
            ["change bag", $"'bagID':{Key("b_chest")}"],
            ["change mask", "'maskID':1", "'maskScr':true"],
            ["equip gadgets", "'slots':['thief_gadget_1']", $"'indices':[{Key("t_bush")}]", "'qualities':[0]"],
            ["modify item", "'itemToModify':'bg_0'", "'modSlotIndex':0", $"'itemToAttach':'{mod}'"],
            ["sell item", "'itemToSell':'mask_2'", "'quantity':1"],
            ["unlock gadget", "'gadgetId':'t_bush'", "'permitGold':true"],
            ["buyout cooldown", "'itemId':'t_vest'"],
            ["check out gadgets", "'matchId':'x'", "'role':'Thief'"],
            ["check in gadgets", "'matchId':'x'", "'items':[]"],
            ["resolve eor", "'matchId':'x'", "'players':[]"],
        ];

        foreach ((string command, string[] parameters) in sound.Select(row => (row[0], row[1..])))
        {
            // Taken anew for each command, because the accepted call at the end of the previous
            // round changed the record.
            string before = ann.Image;
            foreach (string spoilt in parameters)
            {
                // Keeps the quotes: 'id':3 gives 'id', from which 'id':-7, 'id':1.5 and the rest
                // are built. The variant 'other':1 leaves the parameter out altogether, and the
                // number of twenty nines is too large for 64 bits.
                string name = spoilt.Split(':')[0];
                foreach (
                    string bad in (string[])
                        ["'other':1", $"{name}:-7", $"{name}:99999999999999999999", $"{name}:1.5", $"{name}:{{'a':[1]}}"]
                )
                {
                    string? refusal = ann.Send(
                        command,
                        string.Join(',', parameters.Select(parameter => parameter == spoilt ? bad : parameter))
                    ).Refusal;
                    // NotOwned is accepted too, because -7 can be a readable number that simply
                    // matches nothing the player has.
                    Assert.True(refusal is Errors.Param or Errors.NotOwned, $"{command} with {bad}: {refusal}");
                }
            }
            Assert.Equal(before, ann.Image);
            // The unspoilt command must pass, which shows that the refusals came from the spoilt
            // parameter. It has to run last, since selling or unlocking would change what the
            // spoilt variants meet.
            Assert.Null(ann.Send(command, string.Join(',', parameters)).Refusal);
        }
    }
}
