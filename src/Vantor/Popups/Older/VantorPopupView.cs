namespace CorvaneVantorSDK;

/// <summary>What an older popup looks like in one orientation. Its animator calls <see cref="OnHidden"/> when it has gone.</summary>
public class VantorPopupView : Component
{
    private static readonly AnimName ShowParameter = "show";

    public Animator viewAnimator = null!;
    public EventList onHidden = new();

    public virtual void Show() => viewAnimator.SetBool(ShowParameter, true);

    public virtual void Hide() => viewAnimator.SetBool(ShowParameter, false);

    public virtual void OnHidden() => onHidden.Raise();

    protected override void OnCreate() => Hide();
}
