/*
 * Drives the front end's Director by action, by event and by back step, and checks which state it
 * ends in. The constructor first swaps the screen of each state for a Blank and starts collecting
 * noteables in heard, which later assertions read from the end. After a direct call on the
 * Director a test runs front.Settle before it reads the state; leaving that out is how a test
 * catches the Director in the middle of a transition. Dispose takes down the front end that the
 * constructor's field opened.
 */
using FE;

namespace Heist.Tests;

/// <summary>Every state is given a screen that does nothing, so that these tests outlive the real ones.</summary>
public sealed class DirectorTests : IDisposable
{
    private readonly TestFrontEnd front = new();
    private readonly List<Noteable> heard = [];

    public DirectorTests()
    {
        // The substitute scene has to be registered under the very name that is written into the
        // state, because that name is what links the two.
        foreach (FlowState state in Director._feDefinition._states)
        {
            state._uiScreen = $"blank {state.Name}";
            Scenes.Substitute(state._uiScreen, scene => scene.Add(scene.Name).Add<Blank>());
        }
        // The front end is already up by now, since field initialisers run before this body, so
        // noteables from its start are not in the list.
        Director.onNoteable += heard.Add;
    }

    private Director Director => front.Director;

    /// <summary>
    /// The cast throws if a state has kept its real screen, so its users also check the
    /// substitution.
    /// </summary>
    private Blank Screen => (Blank)Director.currentScreen!;

    public void Dispose() => front.Dispose();

    /// <summary>
    /// The back list is not a plain record of visits. From inbox, rifle_store, user_options one
    /// step lands on inbox, so rifle_store is passed over; a second visit to clan_inspect leaves no
    /// step to the first; and entering enter_vault drops the inbox before it. Five steps with fewer
    /// behind them stop at role_selection, not at the hub.
    /// </summary>
    [Theory]
    [InlineData("role_selection role_profile mm_van", 1, "role_profile role_selection enter_vault")]
    [InlineData("role_selection role_profile mm_van", 5, "role_selection enter_vault")]
    [InlineData("inbox rifle_store user_options", 1, "inbox enter_vault")]
    [InlineData("clan_inspect clan_join clan_inspect", 1, "enter_vault")]
    [InlineData("clan_inspect inbox", 1, "clan_inspect enter_vault")]
    [InlineData("inbox enter_vault mask_store", 1, "enter_vault")]
    public void TheWayBackSkipsWhatIsNotWorthReturningTo(string wayIn, int firstSteps, string wayBack)
    {
        foreach (string state in wayIn.Split(' '))
            front.Act(state);

        List<string> passed = [];
        // The first round takes firstSteps and later ones a single step. The loop ends when going
        // back is no longer permitted, which the expected lists place at enter_vault.
        for (int steps = firstSteps; Director.IsBackActionPermitted(ignoreModals: true); steps = 1)
        {
            Director.PerformBackAction(ignoreModals: true, steps);
            front.Settle();
            passed.Add(front.State);
        }

        Assert.Equal(wayBack, string.Join(' ', passed));
        Assert.True(Director._videoMain.IsInSetOf(Director._camDataInsideVault) && !Director.IsFaded);
    }

    [Fact]
    public void GoingToAndFroBetweenProfileAndStoresLeavesOneStepBack()
    {
        // Profile and gadget store are entered twice in turn, then the bag store and the role.
        // Were each visit kept, one press of back would land on one of those screens and not in
        // the hub.
        Noteable[] toAndFro = [Noteable.EnterProfileThief, Noteable.EnterGadgetStoreThief];
        foreach (Noteable what in (Noteable[])[.. toAndFro, .. toAndFro, Noteable.EnterBagStore, Noteable.SelectedThiefRole])
            front.Raise(what);

        Director.OnClickBack(applicationBackButton: true);
        front.Settle();

        Assert.Equal(("enter_vault", Noteable.PressedBack), (front.State, heard[^1]));
    }

    [Fact]
    public void WhatIsAskedForDuringATransitionIsDroppedAndCostsNoStepBack()
    {
        front.Act("inbox");
        // Not settled on purpose: the ten presses and events below must arrive while the change to
        // mask_store is under way.
        Director.OnEvent(Noteable.EnterMaskStore);
        for (int press = 0; press < 10; press++)
        {
            Director.OnClickBack(applicationBackButton: false);
            Director.OnEvent(Noteable.Challenges);
        }
        front.Settle();
        Assert.Equal("mask_store", front.State);

        // One step back reaches inbox, so none of the ten presses was stored or took a step off
        // the list. The request that follows comes during this change and is dropped too.
        Director.OnClickBack(applicationBackButton: false);
        Director.RequestChangeFeState(Director._feDefinition._friends);
        front.Settle();
        Assert.Equal("inbox", front.State);

        Director.OnClickBack(applicationBackButton: false);
        front.Settle();
        Assert.Equal("enter_vault", front.State);
    }

    [Fact]
    public void AScreenThatAsksForTheBackButtonWithNothingBehindItStays()
    {
        // The button is switched on by hand while there is no earlier state, so the back action
        // has nowhere to go and must leave the state alone.
        Director.ActivateBackButton(true);

        Director.PerformBackAction(ignoreModals: true, 1);
        front.Settle();

        Assert.Equal("enter_vault", front.State);
    }

    [Fact]
    public void OfEventsRaisedTooEarlyTheLastIsReplayedAndThoseRaisedTooLateAreLost()
    {
        // With the camera outside the vault there is a move to wait for, which gives the test time
        // to reach the screen before it is ready.
        Director._videoMain.SnapTo(Director._camDataOutsideVault);
        Director._feDefinition._inbox._invokeUiPostMove = true;
        Director.OnEvent(Noteable.Inbox);
        front.Stage.RunUntil(() => Director.currentScreen.Live() is Blank);
        Blank early = Screen;
        // Drops what was heard on the way in, so that the last assertion counts just what came
        // through the screen's listener.
        heard.Clear();

        early.eventListener.OnEvent(Noteable.EnterMaskStore);
        early.eventListener.OnEvent(Noteable.Challenges);
        Assert.Empty(heard);
        front.Settle();
        // By now the replayed Challenges has led away from this screen, so its listener must no
        // longer pass anything on.
        early.eventListener.OnEvent(Noteable.EnterBlackMarket);
        front.Settle();

        Assert.Equal("challenges", front.State);
        Assert.Equal([Noteable.Challenges], heard);
    }

    /// <summary>
    /// Asking for the state beneath uncovers the same screen again, while asking for a third state
    /// dismisses both.
    /// </summary>
    [Theory]
    [InlineData("inbox", true)]
    [InlineData("achievements", false)]
    public void AnOverlayKeepsTheScreenBeneathUntilAnotherIsAskedFor(string next, bool stays)
    {
        Director._feDefinition._friends._overlayUI = true;
        front.Act("inbox");
        Blank beneath = Screen;
        front.Act("friends");
        Blank overlay = Screen;
        Assert.True(beneath.Object.Active);

        front.Act(next);
        // A Blank needs 0.1 seconds to go, so 0.2 is enough for a dismissed one to become
        // inactive.
        front.Stage.Run(0.2f);

        Assert.Equal((next, stays, false), (front.State, beneath.Object.Active, overlay.Object.Active));
        Assert.Same(Director, Screen.screenFader);
    }

    /// <summary>
    /// The name in an action need not be the state's: equip_sniper leads to the state gadgets_store
    /// but stays the screen name, and thief@gadgets_store shows equip_thief. The action is split at
    /// slashes alone, so the role prefix remains within its part.
    /// </summary>
    [Theory]
    [InlineData("equip_sniper/s_blast", "gadgets_store", GameRole.Sniper, "equip_sniper")]
    [InlineData("thief@gadgets_store", "gadgets_store", GameRole.Thief, "equip_thief")]
    [InlineData("bag_store", "bag_store", GameRole.Thief, "bag_store")]
    public void AStoresShortcutSetsTheRoleAndReportsItsCompletion(string action, string state, GameRole role, string screenName)
    {
        front.Act(action);

        Assert.Equal((state, role, true), (front.State, Matchmaking.matchRole, Matchmaking.soloMode));
        Assert.Equal((screenName, Noteable.CompleteAction), (Director.GetCurrentScreenName(), heard[^1]));
        Assert.Equal(action.Split('/'), Director.currentActionParts);
    }

    [Theory]
    [InlineData("", "[ERROR]Invalid action parameter")]
    [InlineData("cellar/door", "[ERROR]Could not find FE state 'cellar'")]
    public void AnActionThatNamesNothingIsOnlyLogged(string action, string error)
    {
        front.Act(action);

        Assert.Equal("enter_vault", front.State);
        Assert.StartsWith(error, Assert.Single(front.Stage.TakeErrors()));
    }

    [Fact]
    public void ThereIsNoWayBackFromAnAcceptedRound()
    {
        front.Act("inbox");

        front.Raise(Noteable.AcceptPlayRound);

        Assert.True(Director.IsFaded);
        Assert.False(Director.IsBackActionPermitted(ignoreModals: true));
    }

    [Fact]
    public void TheBlackMarketsInterstitialFallsDueByVisitsWithoutAPurchase()
    {
        (Constants.GameGlobals.BlackMarketInterstitialPlacement, Constants.GameGlobals.BlackMarketInterstitialFrequency) = (1, 2);
        // The purchase flag is set during the visit, after entering and before going back, and the
        // question is put once the hub is reached again.
        bool DueAfterVisit(bool buys)
        {
            front.Act("black_market");
            GreyMarket.DidMakePurchase = buys;
            Director.PerformBackAction(ignoreModals: true, 1);
            front.Settle();
            return Director.IsTimeToShowInterstitial("IS_BlackMarket");
        }

        // With a frequency of 2 the visits run: one without a purchase, a purchase that starts the
        // count afresh, one without, two without, due. Had the purchase merely not been counted,
        // the third visit would already be due.
        Assert.Equal([false, false, false, true], ((bool[])[false, true, false, false]).Select(DueAfterVisit));
    }

    [Fact]
    public void TheCutToASafeComesBackToThePoseOfTheState()
    {
        List<string> calls = [];
        Director.CutToGacha(() => calls.Add("up"), () => calls.Add("cut"));
        front.Stage.Run(3);
        front.Settle();
        Assert.Equal(Director.FindGatchaEnd().Object.Position, Director._videoMain.Object.Position);

        Director.ReturnFromCut(instant: false, () => calls.Add("up"), () => calls.Add("reset"));
        front.Stage.Run(3);

        // The exact list also shows that each of the four callbacks ran once, and in this order.
        Assert.Equal(["up", "cut", "up", "reset"], calls);
        Assert.Equal((Director._camDataInsideVault.Object.Position, false), (Director._videoMain.Object.Position, Director.IsFaded));
    }

    /// <summary>Takes a few frames to come and to go.</summary>
    private sealed class Blank : UiScreen
    {
        public override void ResetDismissedComponents() => OnDismissed();

        /// <summary>
        /// The delay makes a transition last several frames; with an immediate answer there would
        /// be little time in which to raise events too early.
        /// </summary>
        protected override void PerformInvoke() => StartRoutine(Routines.After(0.1f, OnInvoked));

        protected override void PerformDismiss() => StartRoutine(Routines.After(0.1f, ResetDismissedComponents));
    }
}
