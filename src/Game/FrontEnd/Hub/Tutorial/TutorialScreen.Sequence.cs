/*
 * Plays each tutorial step in a routine of its own. Sequence puts the step in waitingSteps, waits
 * for the menus, the button and the end of the step now playing, then runs Begin, Present and
 * AwaitPlayer, and ends in Complete or Drop. runningSequence is the single slot: Begin takes it
 * and EndRunningStep frees it. Taps and tutorial events only set flags, which AwaitPlayer polls
 * once a frame. Complete starts a step's successor before it frees the slot, so the overlay stays
 * up between the two.
 */
using FE;

namespace Tutorial;

// The life of a step: pending, running, completed, dismissed. One that cannot be completed is dropped, and may fire again.
public sealed partial class TutorialScreen
{
    /// <summary>Seconds for which a step waits for a button or a highlight that is not there.</summary>
    private const float PATIENCE = 5;

    public bool userTappedArea;
    public bool gotClosingEvent;

    /// <summary>
    /// Holds a step from the start of Sequence until Begin or Drop. It is no queue: when the slot
    /// falls free, the first routine to look takes it.
    /// </summary>
    private readonly List<TutorialHelper> waitingSteps = [];
    /// <summary>
    /// Noted in Begin, because the button may be gone later and the step must still count as one
    /// that needs a tap.
    /// </summary>
    private bool lastStepHadButton;
    /// <summary>
    /// Seconds without a break for which the button has been away; three seconds away and one frame
    /// back give 0 again.
    /// </summary>
    private float missingFor;

    public TutorialHelper? runningSequence { get; private set; }

    public bool pendingSequence => waitingSteps.Count > 0;

    private static bool directorIsBusy =>
        Director.instance.Live() is { } director
        && (director.IsFading || director.IsFaded || director.currentScreen.Live() is { isInvoking: true });

    /// <summary>
    /// Compares references, so the slot counts as taken until EndRunningStep sets it to null,
    /// whatever the state of the step's object.
    /// </summary>
    private bool isPlayingAStep => !ReferenceEquals(runningSequence, null);

    public void OnAreaTap() => userTappedArea = true;

    public void ButtonTapHandler() => userTappedArea = true;

    public void OnBlockersTapped() => runningSequence.Live()?.OnBlockersTapped();

    private static bool IsSkipped(TutorialHelper step) => TutorialManager.skipTutorial && step.gate != TutorialGate.AlwaysTrigger;

    private IEnumerator Sequence(TutorialHelper step)
    {
        waitingSteps.Add(step);
        BlockUnlessPlaying();
        while (step.isOnStage && directorIsBusy)
            yield return null;

        BlockUnlessPlaying();
        step.Object.Active = true;
        float waited = 0;
        // A button found ends the loop before the time is added, so waited reaches PATIENCE only
        // when the search ran out of time.
        while (step.isOnStage && !step.FindButton() && (waited += Clock.Delta) < PATIENCE)
            yield return null;

        if (waited >= PATIENCE || IsSkipped(step))
        {
            Drop(step, waited >= PATIENCE);
            yield break;
        }

        while (isPlayingAStep)
            yield return null;
        if (step.isOnStage)
        {
            Begin(step);
            yield return Present(step);
            yield return AwaitPlayer(step);
        }

        // AwaitPlayer also ends when the step leaves the stage or its button stays away. Only the
        // second is reported, hence isOnStage as the argument.
        if (IsDone(step))
            yield return Complete(step);
        else
            Drop(step, step.isOnStage);
    }

    private void BlockUnlessPlaying()
    {
        if (!isPlayingAStep)
            BlockAll(true);
    }

    private void Begin(TutorialHelper step)
    {
        waitingSteps.Remove(step);
        runningSequence = step;
        lastStepHadButton = step.tapButton != null;
        missingFor = 0;
        skipButton.Active = false;
        step.OnShown();
        SetObjectListEnabled(step.enableObjects, true);
        SetObjectListEnabled(step.enableObjectNames, true);
    }

    private IEnumerator Present(TutorialHelper step)
    {
        float waited = 0;
        while (step.hilightObjects.Exists(item => item != null && !item.ActiveInWorld) && (waited += Clock.Delta) < PATIENCE)
            yield return null;
        if (step.hilightDelay > 0)
            yield return Wait.Seconds(step.hilightDelay);

        HilightObjects(step.hilightObjects);
        HilightObjects(step.hilightObjectNames);
        SetObjectListEnabled(step.disableObjects, false);
        SetObjectListEnabled(step.disableObjectNames, false);
        HideTapArea();
        BlockAll(true);
        OpenUnlessPresenting(step);
    }

    private IEnumerator AwaitPlayer(TutorialHelper step)
    {
        userTappedArea = gotClosingEvent = false;
        if (step.tapButton != null)
        {
            step.tapButton.Clicked.Add(ButtonTapHandler);
            step.tapButton.Interactable = true;
        }
        else if (step.clearEvent != TutorialEvent.NONE)
        {
            BlockAll(false);
        }

        while (step.isOnStage && !IsDone(step) && missingFor < PATIENCE)
        {
            // Cleared after each check, so a tap counts only at the next one. A tap made while
            // waitForPresentationDone holds is lost, not saved up.
            userTappedArea = false;
            OpenUnlessPresenting(step);
            bool isMissing = lastStepHadButton && step.tapButton.Live()?.Object.ActiveInWorld != true;
            missingFor = isMissing ? missingFor + Clock.Delta : 0;
            yield return null;
        }
    }

    /// <summary>
    /// A step with neither button nor clearEvent is done as soon as it is asked, so AwaitPlayer's
    /// loop does not run for it.
    /// </summary>
    private bool IsDone(TutorialHelper step) =>
        step != null
        && step == runningSequence
        && (lastStepHadButton ? userTappedArea && !step.waitForPresentationDone : gotClosingEvent || step.clearEvent == TutorialEvent.NONE);

    private void OpenUnlessPresenting(TutorialHelper step)
    {
        if (step.waitForPresentationDone)
            return;
        BlockAll(false);
        ShowTapArea();
    }

    private IEnumerator Complete(TutorialHelper step)
    {
        step.tapButton.Live()?.Clicked.Remove(ButtonTapHandler);
        (gotClosingEvent, isCompleting) = (false, true);
        ShowPointer(false);
        step.OnTap();
        if (step.dismissDelay > 0)
        {
            BlockAll(!step.dontBlock);
            if (step.dontBlock)
                HideTapArea();
            yield return Wait.Seconds(step.dismissDelay);
        }

        step.Object.Active = false;
        // Comes before EndRunningStep, so that the successor waits on the occupied slot and
        // pendingSequence holds back Hide.
        bool hasNext = step.nextHelper != null && Show(step.nextHelper);
        BlockAll(step.blockInputUntilNextHelper || hasNext);
        OnCompleteActions(step);
        step.setFlags.ForEach(flag => SetFlag(flag, true));
        step.clearFlags.ForEach(flag => SetFlag(flag, false));
        EndRunningStep();
        if (!pendingSequence)
            Hide();
    }

    private void Drop(TutorialHelper step, bool lacksButton)
    {
        if (lacksButton)
            Debug.LogError($"Tutorial step {step.Name} is dropped: its button is not there");
        waitingSteps.RemoveAll(each => ReferenceEquals(each, step));
        Withdraw(step);
        if (ReferenceEquals(step, runningSequence))
            EndRunningStep();
        // Another step still needs the overlay; hiding it would withdraw that step through
        // OnDisable.
        if (isPlayingAStep || pendingSequence)
            return;

        RestoreEnabledDisabledObjects();
        Hide();
    }

    /// <summary>
    /// Takes the handler off, switches the step's object off and clears executed. OnDisable calls
    /// it too, with null when nothing runs.
    /// </summary>
    private void Withdraw(TutorialHelper? step)
    {
        if (step == null)
            return;
        step.tapButton.Live()?.Clicked.Remove(ButtonTapHandler);
        step.Object.Active = step.executed = false;
    }

    private void EndRunningStep()
    {
        ClearHilight();
        HideTapArea();
        isCompleting = false;

        // The next step takes over a frame later, and the button would blink.
        skipButton.Active &= pendingSequence;
        runningSequence = null;
    }
}
