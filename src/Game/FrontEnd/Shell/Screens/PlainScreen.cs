namespace FE;

/// <summary>A screen that comes and goes with the motion of its root. A notice does nothing else.</summary>
public class PlainScreen : UiScreen
{
    public Animator _animator = null!;

    public virtual void OnShown() => OnInvoked();

    public virtual void OnHidden() => ResetDismissedComponents();

    protected override void PerformInvoke() => Show(true);

    protected override void PerformDismiss() => Show(false);

    private void Show(bool shown)
    {
        TakeSpeed(_animator);
        _animator.SetBool(ShowParam, shown);
    }
}
