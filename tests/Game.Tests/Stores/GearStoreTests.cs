/*
 * Drives the gear stores through a whole front end: buying, changing views, fast clicking, the
 * film offer and the parts' texts. Tests that enter a store first call Acknowledge, then go there
 * by Act or GoTo and take the screen from the Director. Time passes only when the stage runs or
 * settles, so clicks made in between fall before the server's answer is handled.
 */
using FE;
using Server;
using Vq8;

namespace Heist.Tests;

public sealed class GearStoreTests
{
    [Fact]
    public void ABoughtBagIsCarriedWhicheverIsLookedAtMeanwhile()
    {
        using var front = new TestFrontEnd();
        front.Acknowledge();
        front.Act("bag_store");
        var store = (BagRifleStore)front.Director.currentScreen!;
        GearCell[] rows = [.. store.gearContent.Children.Select(row => row.Get<GearCell>()!).Where(BagRifleStore.IsPurchasable)];
        // Has to be affordable and not yet owned, or there would be no purchase to follow.
        GearCell wanted = rows.First(row => store.CanAfford(row.productBundle!) && !row.owned.Active);
        string bag = wanted.commodity!.productID;

        store.OnCellClick(wanted);
        store.AttemptDirectPurchase(wanted.productBundle!, Constants.PurchaseType.Default, null);
        // Another cell is selected before the stage runs, so the purchase completes while the
        // player looks elsewhere. The bought bag must still end up both equipped and selected.
        store.OnCellClick(rows.Last(row => row != wanted && !row.owned.Active));
        front.Stage.Run(1);

        Assert.Equal((bag, bag), (PlayerProfile.instance.equippedBag!.bag!.productID, store.selectedGear!.commodity!.productID));
    }

    [Fact]
    public void TheStoresComeBackInTheViewThatWasLeftUntilOneIsEnteredAnew()
    {
        using var front = new TestFrontEnd();
        front.Acknowledge();
        front.Act("bag_store");
        ((BagRifleStore)front.Director.currentScreen!).ToggleModMode(true, false);

        // The mod view chosen in the bag store carries over to the rifle store. The event raised
        // below enters anew, which brings back the gear view with the equipped bag selected.
        front.Act("rifle_store");
        Assert.True(((BagRifleStore)front.Director.currentScreen!).modScroll.Object.Active);

        front.Raise(Noteable.EnterBagStore);
        var store = (BagRifleStore)front.Director.currentScreen!;
        Assert.True(store.gearScroll.Object.Active);
        Assert.Equal(PlayerProfile.instance.equippedBag!.bag, store.selectedGear!.commodity);
    }

    [Theory]
    [InlineData("equip_thief", "GO", "level_select", 60)]
    [InlineData("equip_sniper", "GO", "level_select", 10)]
    [InlineData("bag_store", "FIT_PARTS", "bag_store", 60)]
    public void WhoeverClicksOnAndOnGetsWhereHeWantedAndPaysNothing(string store, string button, string leadsTo, int framesPerSecond)
    {
        using var front = new TestFrontEnd();
        front.Acknowledge();
        // At 10 frames a second a frame lasts 0.1 s, at 60 about 0.017 s, so the same clicks meet
        // the screen change at different points.
        HeadlessHost.FixedFrame = 1f / framesPerSecond;
        int cash = PlayerProfile.instance.cash;
        front.Director.GoTo(store);
        front.Stage.RunUntil(() => ScreenProbe.Find(button) != null);
        front.Stage.MoveTo(button);

        // Clicks until the screen is no longer a store or four seconds have gone by. A click that
        // lands on a purchase would show in the cash compared below.
        for (double end = Clock.ExactRealTime + 4; Clock.ExactRealTime < end && front.Director.currentScreen.Live() is StoreScreen; )
        {
            front.Stage.Button(true);
            front.Stage.Button(false);
        }
        front.Settle();

        Assert.Equal((leadsTo, cash), (front.State, PlayerProfile.instance.cash));
    }

    [Fact]
    public void NobodyIsOfferedAFilmForAPriceOfNothing()
    {
        using var front = new TestFrontEnd();
        front.Acknowledge();
        front.Act("bag_store");
        var store = (BagRifleStore)front.Director.currentScreen!;
        // The button must first be usable, so that its later state is the effect of the grant.
        front.Stage.RunUntil(() => store.videoAdButton.Interactable);

        front.Line.Server.Change(records =>
        {
            // Grants the player every bag and bag upgrade in the server's own record, which leaves
            // the store nothing of these kinds to sell for a film.
            var all = new Grant(records.Find(RecordKey.User(PlayerProfile.instance.publicID))!, TimeHelper.now);
            foreach (Constants.BundleType kind in (Constants.BundleType[])[Constants.BundleType.Bag, Constants.BundleType.BagUpgrade])
                Constants.FindBundles(kind).ForEach(bundle => all.Add(bundle));
        });
        front.Stage.Run(3);

        Assert.False(store.videoAdButton.Interactable);
    }

    [Fact]
    public void TheTextOfARiflesPartNamesWhatItAdds()
    {
        using var front = new TestFrontEnd();
        foreach (RifleMod part in Constants.Sniper.rifleMods.Values)
        {
            float[] added = [part.bonusAccuracy, part.zoomMod, part.bonusClipSize];
            // The number must stand alone: 2 is found in "adds 2 rounds" but not in "12" or "2.5".
            // Bonuses of zero need no mention.
            Assert.All(added.Where(number => number > 0), number => Assert.Matches($@"\b{number}\b(?!\.)", part.description));
        }
    }
}
