using static CorvaneVantorSDK.VantorConnect;

namespace CorvaneVantorSDK;

/// <summary>
/// Shows the view of the present orientation, and is on the stack exactly once for as long as it does. A popup that cannot open
/// closes at once and calls back, so nobody waits for it.
/// </summary>
[Order(StepOrder.Popups)]
public abstract class VantorPopupBase<TView, TContent, TData> : Component, IVantorPopupViewProxy, IVantorSortingOrderable
    where TView : VantorPopupViewBase<TContent, TData>
    where TContent : VantorPopupContentBase<TData>
{
    public TView? _landscapeView;
    public TView? _portraitView;
    public VantorPopupBaseLogFlags LogFlags;

    /// <summary>Makes a view that is not there yet when it is first needed, so that a popup which never opens costs nothing.</summary>
    [Copied]
    public Func<VantorPresentationOrientation, TView>? ViewRecipe;

    private Action? _onHidden;
    private TView? _activeView;

    public virtual void Hide()
    {
        LogStep(VantorPopupBaseLogFlags.Hide);
        _activeView.Live()?.Hide();
    }

    public virtual void OnShown() => LogStep(VantorPopupBaseLogFlags.OnShown);

    public virtual void OnHidden()
    {
        LogStep(VantorPopupBaseLogFlags.OnHidden);
        VantorPopups.Remove(this);
        _activeView.Live()?.Object.Active = false;
        _activeView = null;

        // The callback may show this popup again, with a callback of its own.
        Action? onHidden = _onHidden;
        _onHidden = null;
        onHidden?.Invoke();
    }

    public virtual int GetSortingOrder()
    {
        if (_activeView != null)
            return _activeView.GetSortingOrder();
        Log.Warning($"{Name} doesn't have an active view. Cannot get sorting order.", this);
        return VantorPopupConstants.NoSortingOrder;
    }

    public virtual void SetSortingOrder(int sortingOrder)
    {
        if (_activeView != null)
            _activeView.SetSortingOrder(sortingOrder);
        else
            Log.Warning($"{Name} doesn't have an active view. Cannot set sorting order.", this);
    }

    /// <summary>On an open popup, the new data and callback take the place of the old.</summary>
    public virtual void Show(TData data, Action? onHidden, int sortingOrderOverride)
    {
        LogStep(VantorPopupBaseLogFlags.Show);
        if (!VantorPopups.Contains(this))
            VantorPopups.Push(this);
        _onHidden = onHidden;
        try
        {
            _activeView.Live()?.ReleaseContent();
            TView view = ViewFor(instance.orientation);
            if (_activeView != view)
                _activeView.Live()?.Object.Active = false;
            _activeView = view;
            view.Object.Active = true;
            view.Show(this, data, sortingOrderOverride);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, this);
            _activeView.Live()?.ReleaseContent();
            OnHidden();
        }
    }

    protected override void OnCreate()
    {
        _landscapeView.Live()?.Object.Active = false;
        _portraitView.Live()?.Object.Active = false;
    }

    protected override void OnStep()
    {
        if (VantorPopups.IsTopmostPopup(this) && Input.TakeBack())
            Hide();
    }

    protected override void OnDestroy()
    {
        if (VantorPopups.Contains(this))
            VantorPopups.Remove(this);
    }

    private TView ViewFor(VantorPresentationOrientation orientation)
    {
        ref TView? view = ref orientation == VantorPresentationOrientation.Portrait ? ref _portraitView : ref _landscapeView;
        return view = view.Live()
            ?? ViewRecipe?.Invoke(orientation).Live()
            ?? throw new InvalidOperationException($"{Name} has no view for {orientation}.");
    }

    private void LogStep(VantorPopupBaseLogFlags step)
    {
        if (LogFlags.HasFlag(step))
            LogUtils.Log("#CC00FF", Name, step.ToString());
    }
}
