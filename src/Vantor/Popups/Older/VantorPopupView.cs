namespace CorvaneVantorSDK;

/// <summary>What an older popup looks like in one orientation. Its animator calls <see cref="OnHidden"/> when it has gone.</summary>
public class VantorPopupView : Component
{
    private static readonly AnimName ShowParameter = "show";

    public Animator viewAnimator = null!;
    public EventList onHidden = new();

    public virtual void Show() => SetShown(true);

    public virtual void Hide() => SetShown(false);

    public virtual void OnHidden() => onHidden.Raise();

    protected override void OnCreate() => Hide();

    private void SetShown(bool isShown)
    {
        viewAnimator.SetBool(ShowParameter, isShown);

        // While it leaves, the second click of a double click must not claim once more.
        Object.GetOrAdd<Group>().AcceptsInput = isShown;
    }
}
