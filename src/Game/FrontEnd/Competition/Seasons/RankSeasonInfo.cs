/*
 * Opens and closes by animation: PerformInvoke and PerformDismiss set the triggers, and the screen
 * reports itself open or gone only when OnShown or OnHidden is called.
 */
using FE;

namespace Heist;

/// <summary>The screen that explains the season: what a round scores, and the ladder of ranks.</summary>
public sealed class RankSeasonInfo : UiScreen
{
    public SeasonScoring seasonScoring = null!;
    public RankSeasonLadder ladder = null!;
    public Animator mainAnimator = null!;
    public Button moreButton = null!;

    public void Show()
    {
        mainAnimator.SetTrigger("show");
        // With no callback nothing waits for the scoring, and the ladder is shown right after this
        // call.
        seasonScoring.Show(thiefView: true, onDone: null);
        ladder.Show();
    }

    public void Hide()
    {
        seasonScoring.Hide();
        mainAnimator.SetTrigger("hide");
    }

    public void OnShown() => OnInvoked();

    public void OnHidden() => ResetDismissedComponents();

    public override void ResetDismissedComponents()
    {
        // A button without an animator is passed over, and the dismissal still completes.
        moreButton.Object.Get<Animator>()?.SetTrigger("Reset");
        OnDismissed();
    }

    protected override void PerformInvoke()
    {
        TakeSpeed(mainAnimator);
        Show();
    }

    protected override void PerformDismiss()
    {
        TakeSpeed(mainAnimator);
        Hide();
    }
}
