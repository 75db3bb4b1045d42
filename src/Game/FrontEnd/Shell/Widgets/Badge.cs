/*
 * Drives an animator's show and quick flags for a badge that is hidden, waiting or showing. Show
 * starts a delayed routine, and Hide cancels that routine or plays the way out. OnHidden ends the
 * showing state.
 */
namespace Heist;

/// <summary>The marker of something new. Neighbours come in one after another, by their delay index.</summary>
public sealed class Badge : Component
{
    private const float MIN_DELAY = 0.1f;
    private const float RAND_DELAY = 0.4f;

    public Animator animator = null!;

    /// <summary>
    /// Not null exactly while a show is pending, so each end of the wait has to clear it.
    /// </summary>
    private Routine? delayedShow;

    public bool waitingToShow => delayedShow != null;

    public bool showing { get; private set; }

    public void Show(int delayIndex)
    {
        if (!IsRunning || TutorialManager.inTutorial || waitingToShow)
            return;
        Object.LocalScale = Vector3.One;
        // A badge already showing skips the wait. Otherwise index 0 waits 0 seconds, and index 2
        // waits 0.2 plus Dice.Value times 0.4.
        if (showing)
            Animate(show: true, quick: true);
        else
            delayedShow = StartRoutine(ShowDelayed(delayIndex == 0 ? 0 : MIN_DELAY * delayIndex + Dice.Value * RAND_DELAY));
    }

    public void Hide(bool quick)
    {
        if (!IsRunning)
            return;
        if (waitingToShow)
        {
            // The way in has not begun yet, so there is nothing to animate out.
            CancelShow();
            OnHidden();
        }
        else if (showing)
        {
            // A slow hide leaves showing true until OnHidden is called.
            Animate(show: false, quick);
            if (quick)
                OnHidden();
        }
    }

    /// <summary>It comes without delay, and goes at once.</summary>
    public void SetShown(bool shown)
    {
        if (shown)
            Show(0);
        else
            Hide(quick: true);
    }

    public void OnHidden()
    {
        Object.LocalScale = Vector3.One;
        showing = false;
    }

    protected override void OnDisable()
    {
        // Both the wait and the flag are cleared, so a Show after enabling starts afresh.
        CancelShow();
        showing = false;
        Animate(show: false, quick: false);
    }

    private IEnumerator ShowDelayed(float delay)
    {
        yield return Wait.Seconds(delay);
        Animate(show: true, quick: false);
        (delayedShow, showing) = (null, true);
    }

    private void CancelShow()
    {
        StopRoutine(delayedShow);
        delayedShow = null;
    }

    private void Animate(bool show, bool quick)
    {
        animator.SetBool("show", show);
        animator.SetBool("quick", quick);
    }
}
