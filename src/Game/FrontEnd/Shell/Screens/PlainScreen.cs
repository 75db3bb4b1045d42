namespace FE;

/// <summary>A screen that does nothing but come and go with its motion, such as a notice.</summary>
public class PlainScreen : UiScreen
{
    public Animator _animator = null!;

    public virtual void OnShown() => OnInvoked();

    public virtual void OnHidden() => ResetDismissedComponents();

    public override void ResetDismissedComponents() => OnDismissed();

    protected override void PerformInvoke() => Show(true);

    protected override void PerformDismiss() => Show(false);

    private void Show(bool shown)
    {
        TakeSpeed(_animator);
        _animator.SetBool(ShowParam, shown);
    }
}
