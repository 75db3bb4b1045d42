namespace FE;

/// <summary>A popup that explains or confirms something over the hub. The director hears of its coming and going; the back key closes it.</summary>
[Order(StepOrder.Popups)]
public class InstructionPopup : Component
{
    protected const string _animParamShow = "show";

    internal Animator _animator = null!;

    private Action<bool>? _onShowHide;

    public static void NotifyChange(Noteable change) => Director.instance.Live()?.OnEvent(change);

    public virtual void Show()
    {
        Object.Active = true;
        Initialise(OnShowHide);
    }

    /// <param name="onShowHide">Told true now, and false when the popup has gone.</param>
    public virtual void Initialise(Action<bool>? onShowHide)
    {
        _onShowHide = onShowHide;
        onShowHide?.Invoke(true);
        _animator.SetBool(_animParamShow, true);
        NotifyChange(Noteable.ShowingMainScreenPopup);
    }

    public void OnCloseAction()
    {
        _animator.SetBool(_animParamShow, false);
        NotifyChange(Noteable.HiddenMainScreenPopup);
    }

    public void OnClosed() => _onShowHide?.Invoke(false);

    public void OnPopupHidden() => OnClosed();

    public void OnShowHide(bool visible) => Object.Active &= visible;

    protected override void OnStep()
    {
        if (_animator.GetBool(_animParamShow) && Core.TakesBack(this))
            OnCloseAction();
    }
}
