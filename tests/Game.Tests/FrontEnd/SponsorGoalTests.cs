/*
 * Checks the sponsor goal's bar, milestones, title and celebration, and the SDK's own popups. The
 * goal watches the cash stolen over a career. Reach does not change that cash: it moves the start
 * of the goal, so that the player stands the given amount past it and the end lies 1,000 beyond
 * the start. ShowGoalAt then opens the popup and gives the bar three seconds to move.
 */
using CorvaneVantorSDK;
using FE;
using Vq8;

namespace Heist.Tests;

/// <summary>The hub's widget and the goal's popup, with a goal of 1,000 in cash.</summary>
public sealed class SponsorGoalTests : IDisposable
{
    private readonly TestFrontEnd front = new();
    private readonly EnterVault hub;

    public SponsorGoalTests()
    {
        front.Acknowledge();
        hub = Scenes.Find<EnterVault>()!;
        (Profile.currentVantorGoalId, Profile.vantorStatToWatch) = ("goal_cash", "cashCareerStolen");
    }

    private static PlayerProfile Profile => PlayerProfile.instance;

    public void Dispose() => front.Dispose();

    /// <summary>
    /// A milestone counts once it is reached, so 750 sets off all three and 600 only those at 250
    /// and 500. At 999 the bar stops at 0.95, so that it does not look full before the goal is met.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(230, 0.23f, 0)]
    [InlineData(600, 0.6f, 2)]
    [InlineData(750, 0.75f, 3)]
    [InlineData(999, 0.95f, 3)]
    public void TheBarSetsOffEachMilestoneThatItPasses(int reached, float fill, int milestones)
    {
        VantorQWXProgressionPopup popup = hub.vantorProgressionPopup;
        // Showing 999 first lights all three effects. The second showing must put out those that
        // no longer apply, or the row for 0 would count three.
        ShowGoalAt(999);
        ShowGoalAt(reached);

        Assert.Equal(fill, popup.progressBar.currentValue, 0.001f);
        Assert.Equal(
            milestones,
            new[] { popup.quarterVFX01, popup.quarterVFX02, popup.quarterVFX03 }.Count(effect => effect!.Object.Active)
        );
        Assert.Equal(["250", "500", "750"], popup.quarterGoalValue.Select(label => label.Text));
    }

    [Fact]
    public void APopupThatWasOpenedTwiceHoldsNothingBackOnceItIsClosed()
    {
        Reach(100);
        hub.OnVantorWidgetPress(null, "");
        hub.OnVantorWidgetPress(null, "");
        front.Stage.Run(1);
        // One Hide must undo both presses; a modal flag left standing would show up below.
        hub.vantorProgressionPopup.vantorPromoPopup.Hide();
        front.Stage.Run(1);

        Assert.False(VantorPopups.IsAPopupActive() || Core.instance.isShowingModal);
    }

    [Fact]
    public void OnlyTheRefreshThatFillsTheBarIsCelebrated()
    {
        VantorProgressWidget widget = hub.vantorProgressWidget;
        widget.Object.Active = true;
        // Switches the animation off first, so that only this refresh can turn it on again.
        bool IsCelebrated(int reached)
        {
            widget.rewardAnimation.Object.Active = false;
            Reach(reached);
            widget.UpdateWidget();
            front.Stage.Run(3);
            return widget.rewardAnimation.Object.Active;
        }

        // The order matters, because each call builds on the last. 960 falls short, 1,000 fills
        // the bar, and at 1,200 it was full already.
        Assert.Equal([false, true, false], [IsCelebrated(960), IsCelebrated(1000), IsCelebrated(1200)]);
    }

    [Fact]
    public void AGoalThatTheCatalogueHasLostIsNamedByItsStatistic()
    {
        Profile.currentVantorGoalId = "withdrawn";
        Reach(100);
        hub.vantorProgressionPopup.Show();

        Assert.All(front.Stage.TakeErrors(), error => Assert.Contains("Cannot find goal", error, StringComparison.Ordinal));
        // Without a catalogue entry, the title is built from the watched statistic and the
        // distance between start and end, and the milestone labels stay hidden.
        Assert.Equal("Make off with 1,000 in cash", hub.vantorProgressionPopup.title.Text);
        Assert.DoesNotContain(hub.vantorProgressionPopup.quarterGoalValue, label => label.Object.Active);
    }

    [Fact]
    public void TheSdksOwnPromotionOpensToAcceptAndToClaim()
    {
        List<VantorCampaign> campaigns = [Core.instance.currentCampaign!];
        Core.instance.ShowVantorPromoPopup(campaigns, 0);
        front.Stage.RunUntil(() => ScreenProbe.Find("ACCEPT_BUTTON") != null);
        // The claim popup is opened while the first one has not been closed.
        Core.instance.ShowVantorClaimPopup(campaigns, 0, null);
        front.Stage.RunUntil(() => ScreenProbe.Find("CLAIM_BUTTON") != null);
    }

    [Fact]
    public void AnotherServerIsNotToldWhoThePlayerIsToThisOnesSponsors()
    {
        Assert.NotEqual("", Core.instance.GetStoredVantorUserId());
        // The stored ID belongs to the server it was made for, so another address must yield an
        // empty one.
        ServerMessenger.requestedAddress = "ws://127.0.0.1:7777";
        Assert.Equal("", Core.instance.GetStoredVantorUserId());
    }

    private static void Reach(int amount)
    {
        Profile.currentVantorGoalStartValue = (int)Profile.stats!.GetStat("cashCareerStolen") - amount;
        Profile.currentVantorGoalEndValue = Profile.currentVantorGoalStartValue + 1000;
    }

    private void ShowGoalAt(int amount)
    {
        Reach(amount);
        hub.vantorProgressionPopup.Show();
        front.Stage.Run(3);
    }
}
