/*
 * Checks that the player's profile follows the stored record: equipment, name, volumes, clocks,
 * tuning and news of levels. A test either calls a setter on the profile and restarts to see what
 * was stored, or edits the record directly and looks at how the running client takes it. Settle
 * has to come between a setter and Restart, so that the change has reached the record first. Edits
 * that are meant to be unreadable leave errors behind, which the test collects with TakeErrors.
 */
using Server;
using Vq8;

namespace Heist.Tests;

public sealed class ProfileTests : IDisposable
{
    private readonly SignedInPlayer ann = new();

    private PlayerProfile Profile => ann.Profile;

    public void Dispose() => ann.Dispose();

    [Fact]
    public void ANewPlayerIsNamedAndEquippedAndKeepsWhatHeChanges()
    {
        Assert.Equal(("Rookie1000001", false, 1), (Profile.nick, Profile.nickChosen, Profile.Level));
        Assert.All(
            [
                Profile.equippedBag?.inventoryItem,
                Profile.equippedRifle?.inventoryItem,
                Profile.mask,
                Profile.avatar,
                Profile.equippedThiefGadgets[0],
                Profile.equippedSniperGadgets[0],
            ],
            Assert.NotNull
        );
        // Level 10 opens the third gadget slot, which is index 2 below.
        ann.ReachLevel(10);
        ann.Edit(player =>
        {
            new Grant(player, 0).Add("r_1").Add("b_rucksack").Add("mask_12").Add("title_newcomer");
            StarterKit.Issue(player, "t_decoy");
        });

        // The setters are called one after another without waiting, so the changes must all arrive
        // without undoing each other.
        Profile.EquipRifle(Constants.FindSniperRifle("r_1")!);
        Profile.EquipBag(Constants.FindThiefBag("b_rucksack")!);
        Profile.SetThiefMask(ann.Item("mask_12"));
        Profile.SetThiefGadget(2, "t_decoy", null);
        Profile.ClearSniperGadget(0);
        Profile.SetMusicEnabled(false);
        Profile.SetNoTimeLimit(true);
        Profile.SetGadgetSeen("r_1", true);
        Profile.RenamePlayer("Ann", isDefault: false, null);
        ann.Settle();
        ann.Restart();
        // Volumes move gradually, so they get half a second to arrive before they are compared.
        ann.Stage.Run(0.5f);

        Assert.Equal(
            ("r_1", "mask_12", 1),
            (Profile.equippedRifle!.rifle!.productID, Profile.mask!.commodity.productID, Profile.GadgetsSeen!["r_1"])
        );
        Assert.Equal(Constants.FindThiefBag("b_rucksack")!.baseCapacity, Profile.upgradedBag.capacity);
        Assert.Equal("t_decoy", Profile.equippedThiefGadgets[2]?.commodity.productID);
        // The same gadget must not turn up in a second slot.
        Assert.Single(Profile.equippedThiefGadgets, item => item?.commodity.productID == "t_decoy");
        Assert.Null(Profile.equippedSniperGadgets[0]);
        Assert.Equal($"Ann <{Constants.KnownTitles["title_newcomer"].style}>", Profile.GetFormattedNameAndTitle(singleLine: true));
        Assert.Equal((0f, 1f, 1f, true), (Profile.musicVolume, Profile.sfxVolume, Profile.masterVolume, Profile.noTimeLimit));
    }

    [Fact]
    public void TheFirstChosenNameIsFreeAndTheNextIsPaid()
    {
        // The price may be set in cash or in gold, so Purse reads whichever of the two applies and
        // the gift is made in the same currency.
        Constants.ProductBundle price = Constants.FetchBundle(Constants.GameGlobals.playerRenameBundleID)!;
        int Purse() => price.IsCashPurchase() ? Profile.cash : Profile.gold;
        ann.Give(price.IsCashPurchase() ? "cash" : "gold", price.baseCost);
        int before = Purse();

        Assert.Null(ann.Send("change nick", "'nick':'Ann','isDefault':false").Refusal);
        Assert.Equal(before, Purse());
        // Bo1000001 carries the number of the default Rookie1000001 but is not that name, so it
        // cannot pass as a default. The final balance also shows that this refusal cost nothing.
        Assert.Equal(Errors.InvalidName, ann.Send("change nick", "'nick':'Bo1000001','isDefault':true").Refusal);
        Assert.Null(ann.Send("change nick", "'nick':'Bo','isDefault':false").Refusal);
        Assert.Equal(("Bo", before - price.baseCost), (Profile.nick, Purse()));
    }

    [Fact]
    public void TheVolumeGoesOnFromWhatTheTitleWasHeardAtAndASwitchIsNotUndoneByTheRamp()
    {
        Assert.Equal(1, Profile.masterVolume);
        // Silences the device by way of the record. The volume heads for 0 from the 1 it was heard
        // at, so right after the edit it lies between the two.
        ann.Edit(player => player["device_1"]["masterVolume"] = 0);
        Assert.InRange(Profile.masterVolume, 0.01f, 0.99f);
        // Switches the sound on while the volume is still falling. Two seconds later it must be 1,
        // so the fall may not carry on over the switch.
        Profile.SetMasterVolumeEnabled(true);
        ann.Stage.Run(2);
        Assert.Equal(1, Profile.masterVolume);
    }

    [Fact]
    public void ABadSectionCostsNeitherItsNeighboursNorTheStart()
    {
        // Writes an unreadable value and a good one in the same edit. The bad section is reported
        // at once and again on the restart, but the statistics and the equipment must load
        // regardless.
        ann.Edit(player => (player["profile"]["mainVideoAdType"], player["stats"]["kills"]) = ("Nonsense", 7));
        Assert.Single(ann.Stage.TakeErrors());
        ann.Restart();
        Assert.NotEmpty(ann.Stage.TakeErrors());
        Assert.Equal((7, true), (Profile.stats.GetStat("kills"), Profile.equippedBag != null));
    }

    [Fact]
    public void DeletingAMaskTakesOffThatMaskAndNoOther()
    {
        ann.Give("mask_2");
        // Makes a mask's number equal the slot number of another mask. If mask_2 sits in slot 30,
        // for example, mask_30 is put on and then gadget_30 is deleted; that must remove mask_2
        // and leave mask_30 on.
        int key = Profile.FindInventorySlot("mask_2", out _);
        ann.Give($"mask_{key}");
        Profile.SetThiefMask(ann.Item($"mask_{key}"));
        ann.Settle();

        ann.Edit(player => player.Delete($"gadget_{key}"));

        Assert.Equal($"mask_{key}", Profile.mask?.commodity.productID);
        Assert.DoesNotContain(Profile.ownedMasks, mask => mask.commodity.productID == "mask_2");
    }

    [Fact]
    public void ATuningThatARoundNoticedIsAcceptedOnceAndReachesTheGear()
    {
        // Changes one rifle's damage and leaves a gadget table without rows. The file has to be
        // written before the server is told to load it.
        AtomicFile.Write(
            BuiltInConnection.Settings.TuningFile,
            """{"rifles":{"index":"pid","rows":{"r_0_a":{"base damage":"77"}}},"thief_gadgets_2":{"index":"pid|level","rows":{}}}"""u8
        );
        ann.Server.LoadTuning();
        // With clear false the call only looks, so it can be repeated until the client has
        // noticed. With clear true it also takes the notice away, which is why a later look finds
        // none.
        ann.Stage.RunUntil(() => Meta.Instance!.SyncDirtyTuning(clear: false));

        GameData.Instance!.Initialise(force: Meta.Instance!.SyncDirtyTuning(clear: true));
        ann.Stage.Run(1);

        Assert.False(Meta.Instance.SyncDirtyTuning(clear: false));
        Assert.Equal(77, Profile.equippedRifle!.rifle!.damage);
        Constants.Commodity carried = Profile.equippedThiefGadgets[0]!.commodity;
        // The equipped item must point at the object in the present tables; one left over from
        // before the reload would keep its old values.
        Assert.Same(Constants.FetchCommodity(carried.productID), carried);
    }

    [Fact]
    public void LeavingSchedulesRemindersAndComingBackCancelsThem()
    {
        ann.ReachLevel(10);
        // A case opened just now is still cooling, so there is a later moment to be reminded of.
        ann.Edit(player => player["profile"]["lastBonusCaseTs"] = TimeHelper.now);

        // Losing the focus is what schedules the reminders, and getting it back clears them. The
        // stage must step once each time for the event to be handled.
        Input.Feed(InputEvent.Focus(false));
        ann.Stage.Step();
        Assert.Contains(AlarmReceiver.Pending, alarm => alarm.Title == PlayerProfile.GetNotificationText("DAILY_CASE_READY_TITLE"));
        Assert.Contains(AlarmReceiver.Pending, alarm => alarm.Title == PlayerProfile.GetNotificationText("BLACKMARKET_REFILL_TITLE"));

        Input.Feed(InputEvent.Focus(true));
        ann.Stage.Step();
        Assert.Empty(AlarmReceiver.Pending);
    }

    [Fact]
    public void WhatWasBegunByAClockAYearAheadIsOverForTheScreensToo()
    {
        // Reckoned plainly as start plus length, these waits would last more than a year. A start
        // that far ahead has to count as over instead, and a sale that ends that far ahead as not
        // running.
        long then = TimeHelper.now + 365 * TimeSpan.MillisecondsPerDay;
        ann.Edit(player =>
        {
            (player["profile"]["lastBonusCaseTs"], player["profile"]["lastMarketRefresh"]) = (then, then);
            player[PlayerProfile.ProgressionSafeSection]["lastOpenedTs"] = player["clan"]["maxGiftsTs"] = then;
            (player["sales"]["bagsNgunsAmt"], player["sales"]["bagsNgunsEnds"]) = (20, then);
            StarterKit.Issue(player, "t_vest");
            player.FindItem("t_vest")!.CooldownBegan = then;
        });

        Assert.False(FE.DailyBonusCase.IsCoolingDown());
        Assert.False(Constants.IsProgressionSafeCoolingDown());
        Assert.Equal((TimeSpan.Zero, 0), (Profile.TimeToRefreshMarket, ClanGiftPopup.GetTimeLeftMs()));
        Assert.False(Profile.sales[PlayerProfile.BagsNGunsSale].IsSaleActive());
        Assert.False(ann.Item("t_vest").isCoolingDown);
    }

    [Fact]
    public void ALevelIsNewsUntilItHasBeenToldButNotInARecordThatIsOlderThanSuchNews()
    {
        int told = Profile.toldXp;
        // The mark of what has been told must stay put through the rise and the restart, so that
        // the news is still waiting.
        ann.ReachLevel(30);
        ann.Restart();
        Assert.Equal(told, Profile.toldXp);

        // A record without this section is taken as fully told: the mark is set to the present XP,
        // and no old levels are announced.
        ann.Edit(player => player.Delete(PlayerProfile.ToldSection));
        ann.Restart();
        Assert.Equal(Profile.xp, Profile.toldXp);
    }

    [Fact]
    public void RewardsAreReadInEveryFormThatServersWrite()
    {
        // Mixes upper and lower case, plain and quoted numbers and an object with a count. "lots"
        // must not displace the 25 read under the other spelling and logs nothing, while the
        // unknown name logs the single error.
        ParseNode rewards = Parse.Tree("""{"CASH":100,"gold":"25","Gold":"lots","nothing":1,"mask_2":{"count":2}}""", 0)[0];
        Profile.ResolveRewardsResponse(
            new() { ["rewards"] = rewards },
            out int gold,
            out int cash,
            out Dictionary<Constants.Commodity, int> items
        );
        Assert.Equal((25, 100, 2), (gold, cash, Assert.Single(items).Value));
        Assert.Contains("Could not find commodity 'nothing'", Assert.Single(ann.Stage.TakeErrors()));
    }

    /// <summary>
    /// The second name has 13 characters and passes, while "fourteen chars" has 14 and is too long.
    /// A space may stand at the end but not at the start or doubled.
    /// </summary>
    [Theory]
    [InlineData("Ann Lee ", true)]
    [InlineData("<[_a_]>^\\/13c", true)]
    [InlineData("fourteen chars", false)]
    [InlineData("Ann  Lee", false)]
    [InlineData(" Ann", false)]
    [InlineData("Zoë", false)]
    [InlineData("", false)]
    public void ClientAndServerAgreeOnANickname(string nick, bool isFine)
    {
        Assert.Equal(isFine, PlayerProfile.IsAcceptableNickname(nick));
        // The name is escaped because one of them holds a backslash, which would otherwise be read
        // as part of the JSON.
        Assert.Equal(
            isFine ? null : Errors.InvalidName,
            ann.Send("change nick", $"'nick':'{Json.Escape(nick)}','isDefault':false").Refusal
        );
    }
}
