using FE;
using Tutorial;

namespace Content.Screens;

/// <summary>
/// Writes a series of steps that follow one another. The guide comes with the first and goes with the last. A step's place is where
/// he stands, with the bubble above him; what is said of a step after its line holds for that step.
/// </summary>
public sealed class Lesson(Guide guide, TutorialGate gate, TutorialEvent on, TutorialCondition[] conditions)
{
    private const float LeavingSeconds = 0.25f;
    private const float PraiseSeconds = 0.7f;

    /// <summary>A copy keeps the size and the texts that its original had, and those settle a few frames after their screen.</summary>
    private const float SecondsToSettle = 0.3f;

    private TutorialHelper? first;

    public TutorialHelper Step { get; private set; } = null!;

    /// <summary>He says something, and the player goes on when he has read it.</summary>
    public Lesson Says(Words line, Place stand)
    {
        Add(line, stand);
        Step.tapButton = guide.Next;
        Step.tapArea = guide.Nowhere;
        Step.waitForPresentationDone = true;
        return this;
    }

    /// <summary>Only the button of this name can be pressed.</summary>
    public Lesson Asks(Words line, Place stand, string button)
    {
        Add(line, stand);
        Step.buttonType = TutorialHelper.ButtonType.Dynamic;
        Step.dynamicTapButton = button;
        Step.takeTapAndIndicatorFromButton = true;
        return this;
    }

    /// <summary>Unseen: it only sets the stage, and gives the player so many seconds to see it.</summary>
    public Lesson Prepares(Action prepare, float seconds = 0)
    {
        Add(Words.For("Preparation"), default);
        Step.popup = null;
        Step.buttonType = TutorialHelper.ButtonType.NoButton;
        Step.onShown = new EventList();
        Step.enableObjects.Clear();
        Step.dismissDelay = seconds;
        Step.onShown.Bind(prepare);
        return this;
    }

    /// <summary>The player has mouse and keys until he has done it, and is praised. With a control, only that is open.</summary>
    public Lesson Awaits(Words line, Place stand, TutorialEvent done, SceneObject? control = null)
    {
        Add(line, stand);
        (Step.buttonType, Step.clearEvent) = (TutorialHelper.ButtonType.NoButton, done);
        (Step.tapArea, Step.indicatorArea) = (control.Live()?.Get<Element>() ?? guide.Everywhere, control.Live()?.Get<Element>());
        (Step.dismissDelay, Step.dontBlock) = (PraiseSeconds, true);
        Step.onComplete.Bind(guide.Popup.OnSpeechHappy);
        return this;
    }

    /// <summary>A word in passing, while the game goes on.</summary>
    public Lesson Mentions(Words line, Place stand, float seconds)
    {
        Add(line, stand);
        Step.buttonType = TutorialHelper.ButtonType.NoButton;
        Step.dismissDelay = seconds;
        Step.dontBlock = true;
        return this;
    }

    /// <summary>It stays bright and is pointed at.</summary>
    public Lesson About(SceneObject thing, bool fromBelow = false)
    {
        Step.hilightObjects.Add(thing);
        Step.hilightDelay = SecondsToSettle;
        return PointingAt(thing, fromBelow);
    }

    public Lesson PointingAt(SceneObject thing, bool fromBelow = false)
    {
        Step.indicatorArea = thing.Get<Element>();
        return fromBelow ? FromBelow() : this;
    }

    /// <summary>Whoever presses the thing itself, and not the guide's button, has understood.</summary>
    public Lesson LeavesOpen(SceneObject thing)
    {
        TutorialHelper step = Step;
        step.tapArea = thing.Get<Element>();
        thing
            .GetInChildren<Button>(includeInactive: true)!
            .OnClick(() =>
            {
                if (TutorialScreen.instance.Live() is not { } overlay || overlay.runningSequence != step)
                    return;
                overlay.hilight_root.Active = false;
                guide.Next.Click();
            });
        return this;
    }

    /// <summary>What he says is about the popup that shows: he does not make way for it, and it stays bright.</summary>
    public Lesson OfThePopup() =>
        With(step =>
        {
            step.explainsPopup = true;
            step.tapArea = guide.Everywhere;
            step.waitForPresentationDone = false;
        });

    public Lesson FromBelow() => With(step => step.indicatorFlipY = true);

    public Lesson FromTheLeft() => With(step => step.Object.Add<PointsSideways>());

    public Lesson FromTheRight() => FromTheLeft().With(step => step.indicatorFlipX = true);

    public Lesson With(Action<TutorialHelper> more)
    {
        more(Step);
        return this;
    }

    /// <summary>Completing the step clears this gate. Whether the lesson is given still depends on its own gate alone.</summary>
    public Lesson Clearing(TutorialGate passed)
    {
        if (Step == first && passed != gate)
            Step.onComplete.Bind(() => TutorialManager.ClearGate(passed, null));
        else
            (Step.gate, Step.clearWhenComplete) = (passed, true);
        return this;
    }

    /// <summary>The flags hold from the step's start.</summary>
    public Lesson Flagging(string[] set, params string[] clear) =>
        With(step =>
            step.onShown.Bind(() =>
            {
                Array.ForEach(clear, flag => TutorialScreen.instance!.SetFlag(flag, false));
                Array.ForEach(set, flag => TutorialScreen.instance!.SetFlag(flag, true));
            })
        );

    /// <summary>It waits its turn when another lesson is being played. It needs a guide of its own.</summary>
    public Lesson Insisting()
    {
        first!.disallowFireWithOthers = false;
        return this;
    }

    /// <summary>Ends the lesson: the guide leaves.</summary>
    public void End()
    {
        Step.disableObjectsOnComplete.Add(guide.Object);

        // A button of the screen may lead to the next screen at once, whose lesson would find this one still running.
        if (Step.tapButton != guide.Next && Step.clearEvent == TutorialEvent.NONE)
            return;
        (Step.dismissDelay, Step.dontBlock) = (LeavingSeconds, true);
        Step.onComplete.Bind(guide.Popup.DismissMrThumb);
    }

    /// <summary>Ends a single hint on something that has opened: it comes once, and there is nothing to skip.</summary>
    public void EndHint()
    {
        for (TutorialHelper? step = first; step != null; step = step.nextHelper)
            step.cannotSkipTutorial = true;
        Clearing(gate).End();
    }

    private void Add(Words line, Place stand)
    {
        SceneObject carrier = guide.Stage.AddNode(line.Key, stand);
        TutorialHelper step = carrier.Add(
            new TutorialHelper
            {
                gate = gate,
                textBibleKey = line.Key,
                textSpeed = MathF.Max(0.6f, line.Text.Count(' ') / 22f),
                popup = guide.Popup,
                clearWhenComplete = false,
                enableObjects = [guide.Object],
            }
        );
        step.onShown.Bind(() => guide.Attend(step));
        step.onBlockersTapped.Bind(guide.OnClickedAnywhere);
        if (first == null)
        {
            first = step;
            step.tutorialEvent = on;
            step.disallowFireWithOthers = true;
            step.conditions = [.. conditions.Select(carrier.Add)];
        }
        else
        {
            Step.nextHelper = step;
        }
        Step = step;
    }
}
