/*
 * Plays tutorial steps through the real manager and overlay and checks which are shown, what input
 * they block and how they end. The constructor adds the manager and enters an empty screen; Add
 * hangs steps on that screen, and Raise sends events with time to act after each. By default a
 * step starts on ENTER_SCREEN and is cleared by DODGED. Its name goes into `shown` when it
 * appears, so that list gives the order of play.
 */
using Content.Screens;
using Tutorial;

namespace Heist.Tests;

/// <summary>The real manager and overlay, with steps made to order.</summary>
public sealed class OverlayTests : IDisposable
{
    private readonly SignedInPlayer ann = new(clearedGates: 0);
    private readonly SceneObject screen;
    private readonly List<string> shown = [];

    public OverlayTests()
    {
        ann.Stage.Add().Add(new TutorialManager { overlayTemplate = nameof(TutorialScreen) });
        screen = ScreenKit.NewCanvas("Screen").Enter();
    }

    /// <summary>
    /// Read afresh at each use, and valid only once an overlay exists.
    /// </summary>
    private static TutorialScreen Overlay => TutorialScreen.instance!;

    public void Dispose() => ann.Dispose();

    /// <summary>
    /// One exclusive step among the two is enough to keep "b" out, whichever of them it is. Only
    /// when neither is exclusive do both play, and then the second DODGED is needed to clear "b".
    /// </summary>
    [Theory]
    [InlineData(true, true, "a")]
    [InlineData(false, true, "a")]
    [InlineData(true, false, "a")]
    [InlineData(false, false, "a b")]
    public void AnExclusiveStepSharesItsEventWithNoOther(bool firstIsExclusive, bool secondIsExclusive, string played)
    {
        Add("a").disallowFireWithOthers = firstIsExclusive;
        Add("b").disallowFireWithOthers = secondIsExclusive;

        Raise(TutorialEvent.ENTER_SCREEN, TutorialEvent.DODGED, TutorialEvent.DODGED);

        Assert.Equal((played, false), (string.Join(' ', shown), Overlay.Object.Active));
    }

    [Fact]
    public void StepsThatQueueAreAllPlayedAndTheirGatesReachTheServer()
    {
        Add("a", TutorialGate.MasksTutorialComplete);
        Add("b", TutorialGate.CartelTutorialComplete);
        Add("c", TutorialGate.StoreTutorialComplete);

        Raise(TutorialEvent.ENTER_SCREEN, TutorialEvent.DODGED, TutorialEvent.DODGED, TutorialEvent.DODGED);
        ann.Settle();

        // The player began with no gates cleared, so the mask holds just these three bits: 1024 +
        // 4096 + 128 = 5248.
        Assert.Equal(("a b c", 1 << 10 | 1 << 12 | 1 << 7), (string.Join(' ', shown), ann.Profile.clearedTutorialGates));
    }

    [Fact]
    public void TheWayToSkipDoesNotBlinkBetweenTwoSteps()
    {
        TutorialHelper second = Add("b");
        // Without an event of its own, "b" can start only as the successor of "a".
        second.tutorialEvent = TutorialEvent.NONE;
        Add("a").nextHelper = second;
        foreach (TutorialHelper step in screen.GetAllInChildren<TutorialHelper>(true))
            step.onShown.Add(() => Overlay.skipButton.Active = true);
        Raise(TutorialEvent.ENTER_SCREEN);

        // Sent directly, because Raise would run 0.2 s unobserved. The loop below looks at the
        // button frame by frame until "b" has been shown.
        TutorialManager.instance!.OnTutorialEvent(TutorialEvent.DODGED);
        while (shown is not [_, "b"])
        {
            Assert.True(Overlay.skipButton.Active);
            ann.Stage.Step();
        }
        Raise(TutorialEvent.DODGED);
        Assert.False(Overlay.skipButton.Active);
    }

    [Theory]
    [InlineData(TutorialGate.None, "")]
    [InlineData(TutorialGate.AlwaysTrigger, "a")]
    public void WhoHasSkippedIsNeverLeftUnderABlocker(TutorialGate gate, string played)
    {
        // Clearing the Skip gate marks the player as one who has skipped. An AlwaysTrigger step
        // plays all the same, and after it neither the block nor the busy mark may remain.
        TutorialManager.ClearGate(TutorialGate.Skip, null);
        Add("a", gate);

        Raise(TutorialEvent.ENTER_SCREEN, TutorialEvent.DODGED);

        Assert.Equal((played, false, false), (string.Join(' ', shown), Overlay.IsInputBlocked(), TutorialScreen.isBusy));
    }

    /// <summary>
    /// The step blocks input while it waits for a button that is not there. Within six seconds it
    /// is given up with one error and the block is lifted. Its gate stays open, so the same event
    /// starts it again once the button exists.
    /// </summary>
    [Fact]
    public void AStepWhoseButtonDoesNotComeIsDroppedAndFiresAgain()
    {
        AddAskingFor("Late");
        Raise(TutorialEvent.ENTER_SCREEN);
        Assert.True(Overlay.IsInputBlocked());
        ann.Stage.Run(6);
        Assert.Contains("dropped", Assert.Single(ann.Stage.TakeErrors()));
        Assert.False(Overlay.IsInputBlocked());

        screen.AddButton("Late", Place.Sized(200, 50), Face.Go);
        Raise(TutorialEvent.ENTER_SCREEN);
        Assert.True(TutorialScreen.IsRunningScreen());
    }

    [Fact]
    public void OnlyTheButtonIsOpenUntilSomethingCoversItOrItsScreenGoes()
    {
        screen.AddButton("Wanted", Place.Sized(200, 50), Face.Go);
        screen.AddButton("Other", Place.Middle(300, 0, 200, 50), Face.Go);
        AddAskingFor("Wanted");
        Raise(TutorialEvent.ENTER_SCREEN);
        Assert.Equal((true, false), (IsUsable("Wanted"), IsUsable("Other")));

        // Gone again after 0.1 s, this panel must not make the overlay stand aside. The next one
        // stays for 0.2 s, which is long enough to free the other button until it is removed.
        SceneObject popup = screen.AddPanel("Passing by", Place.Sized(300, 100));
        ann.Stage.Run(0.1f);
        popup.Destroy();
        ann.Stage.Run(0.1f);
        Assert.False(Overlay.standsAside);

        popup = screen.AddPanel("Popup", Place.Sized(300, 100));
        ann.Stage.Run(0.2f);
        Assert.True(IsUsable("Other"));
        popup.Destroy();
        ann.Stage.Run(0.2f);
        Assert.False(IsUsable("Other"));

        screen.Destroy();
        ann.Stage.Run(0.1f);
        // Losing the screen ends the step without counting it as done, so no gate is cleared.
        Assert.Equal((false, 0), (Overlay.Object.Active, TutorialManager.clearedTutorialGates));
    }

    [Fact]
    public void WhatIsLiftedAboveTheVeilStaysTrue()
    {
        Image bar = screen.AddNode("Bar", Place.Sized(100, 10)).Add<Image>();
        Add("a").hilightObjects.Add(bar.Object);
        Raise(TutorialEvent.ENTER_SCREEN);

        // Changed after the bar has been lifted, so the image under the highlight has to follow
        // within one frame.
        bar.FillAmount = 0.3f;
        ann.Stage.Step();
        Assert.Equal(0.3f, Overlay.hilight.Object.GetInChildren<Image>()!.FillAmount);
    }

    private static bool IsUsable(string name) => ScreenProbe.Find(name)!.IsUsable;

    /// <summary>
    /// Makes a step that looks for its button by name when it runs, so the button may be missing
    /// when this is called.
    /// </summary>
    private void AddAskingFor(string button)
    {
        TutorialHelper step = Add("a");
        step.buttonType = TutorialHelper.ButtonType.Dynamic;
        step.dynamicTapButton = button;
        step.takeTapAndIndicatorFromButton = true;
    }

    /// <summary>
    /// The step is returned so that a test can alter it before raising the event that starts it.
    /// </summary>
    private TutorialHelper Add(string name, TutorialGate gate = TutorialGate.MasksTutorialComplete)
    {
        var step = new TutorialHelper
        {
            gate = gate,
            tutorialEvent = TutorialEvent.ENTER_SCREEN,
            buttonType = TutorialHelper.ButtonType.NoButton,
            clearEvent = TutorialEvent.DODGED,
        };
        step.onShown.Add(() => shown.Add(name));
        return screen.AddChild(name).Add(step);
    }

    private void Raise(params TutorialEvent[] events)
    {
        foreach (TutorialEvent happened in events)
        {
            TutorialManager.instance!.OnTutorialEvent(happened);
            // Gives the manager 0.2 s to show or clear a step before the next event arrives.
            ann.Stage.Run(0.2f);
        }
    }
}
