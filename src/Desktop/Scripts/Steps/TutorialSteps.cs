/*
 * Plays through the tutorial by looking again and again at which step the guide is running and
 * answering it with mouse and keys. Obey is the loop: Follow answers the running step, and PlayOn
 * fills the time when there is none or the screen stands aside. Hear instead waits for one line to
 * be fully said and takes its picture.
 */
using FE;
using Heist;
using Tutorial;
using static Desktop.ScriptPlayer;

namespace Desktop;

/// <summary>The steps that follow the tutorial's guide.</summary>
internal static class TutorialSteps
{
    private const float SettlingSeconds = 0.4f;

    /// <summary>
    /// Static, so it holds for later lines until the step is run again; zero at first.
    /// </summary>
    private static float readingSeconds;

    /// <summary>Waits until the guide has said the line of this key, and takes a picture.</summary>
    [Step("line _ _")]
    private static void Hear(string key, float seconds = 10)
    {
        string line = Markup.Strip(TextHelper.GetText(TutorialPopup.Volume, key));
        // The text alone is not enough, as the popup may still be presenting it.
        Await(
            () => ScreenProbe.Find(line) is not null && Scenes.Find<TutorialPopup>() is { isPresenting: false },
            seconds,
            () => $"the running step is {RunningStep}"
        );
        Wait(SettlingSeconds);
        Eyes.Shot($"{key}.png");
        Wait(readingSeconds);
    }

    /// <summary>From now on the player takes his time over every line.</summary>
    [Step("reads for _")]
    private static void ReadFor(float seconds) => readingSeconds = seconds;

    [Step("next")]
    private static void Next() => Hands.Tap("NEXT");

    /// <summary>Does whatever the guide says, and plays the rounds between, until he begins the line of this key.</summary>
    [Step("obey until _ _")]
    private static void Obey(string key, float seconds)
    {
        // If the step is already running, this returns at once. The deadline is checked only
        // between passes, so a slow pass can overrun it.
        for (float end = Clock.Time + seconds; RunningStep != key; Wait(SettlingSeconds))
        {
            if (Clock.Time > end)
                throw new StepFailure($"the running step is {RunningStep}");
            if (TutorialScreen.instance.Live()?.runningSequence.Live() is { } step && !TutorialScreen.instance!.standsAside)
                Follow(step);
            else
                PlayOn();
        }
    }

    /// <summary>
    /// "none" also works as a key, to obey until no step is running.
    /// </summary>
    private static string RunningStep => TutorialScreen.instance.Live()?.runningSequence.Live()?.Name ?? "none";

    private static void Follow(TutorialHelper step)
    {
        // A button to tap takes precedence over the event. Each call makes one attempt, and Obey
        // calls again while the step lasts.
        if (step.tapButton != null)
            TapIfUsable(step.tapButton.Name);
        else if (step.clearEvent == TutorialEvent.LOOKED)
            Input.Feed(InputEvent.Move(Input.PointerPosition, new Vector2(Screen.Height / 5f, 0)));
        else if (step.clearEvent == TutorialEvent.ZOOMED)
            Input.Feed(InputEvent.Wheel(Vector2.UnitY));
        else if (step.clearEvent == TutorialEvent.FIRED)
            Hands.Click();
        else if (step.clearEvent == TutorialEvent.ADRENALINE_FULL)
            Hands.Press(RoundKeys.Taunt, 2);
        else if (step.clearEvent == TutorialEvent.TAPPED_GADGET)
            Hands.Press(Key.D1);
        else
            RoundHands.TryAdvance();
    }

    private static void PlayOn()
    {
        // Unlike RoundHands.AdvanceIfRested, this does not wait for stamina.
        if (GameController.instance.Live()?.localThief.Live()?.thief.Live() is { inGame: true } thief && (thief.inCover || thief.isInPanic))
            RoundHands.TryAdvance();
        TapIfUsable("CONTINUE");
        TapIfUsable("COLLECT");
    }

    /// <summary>
    /// Does nothing when the button is absent or unusable, so it can be tried on each pass.
    /// </summary>
    private static void TapIfUsable(string what)
    {
        if (ScreenProbe.Find(what) is { IsUsable: true })
            Hands.Tap(what);
    }
}
