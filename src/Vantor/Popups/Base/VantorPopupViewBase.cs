/*
 * Carries one showing of a popup from entry to exit. Show keeps the proxy, sets the canvas order,
 * fills the content and starts the entry; Hide starts the exit. Their ends arrive in OnShown and
 * OnHidden, called by the animator or directly when there is none, and are passed on to the proxy.
 */
namespace CorvaneVantorSDK;

/// <summary>A popup as laid out for one orientation, on a canvas of its own. Without an animator it comes and goes at once.</summary>
public abstract class VantorPopupViewBase<TContent, TData> : Component, IVantorPopupViewAnimatorProxy, IVantorSortingOrderable
    where TContent : VantorPopupContentBase<TData>
{
    public TContent? _content;
    public VantorButton? _closeButton;
    public VantorPopupViewBaseLogFlags LogFlags;

    private Canvas? _canvas;
    /// <summary>
    /// The order that the canvas had in OnCreate, used again by each Show without an override.
    /// </summary>
    private int _defaultSortingOrder = VantorPopupConstants.NoSortingOrder;
    private VantorPopupViewAnimator? _animator;
    private IVantorPopupViewProxy? _popupViewProxy;

    public virtual void Show(IVantorPopupViewProxy popupViewProxy, TData data, int sortingOrderOverride)
    {
        LogStep(VantorPopupViewBaseLogFlags.Show);
        _popupViewProxy = popupViewProxy;
        // Set at every showing, because an override from the last one would otherwise stay on the
        // canvas.
        SetSortingOrder(sortingOrderOverride == VantorPopupConstants.NoSortingOrderOverride ? _defaultSortingOrder : sortingOrderOverride);
        // The last Hide turned input off, and the same view may be shown again.
        AcceptInput(true);
        // Comes before the entry, so that the view doesn't move in with old content. An exception
        // goes up to the popup, which logs it and closes.
        _content.Live()?.Configure(data);
        if (_animator == null)
        {
            OnShown();
            return;
        }

        // The animator needs its proxy first, as it may call OnShown from within Show.
        _animator.Configure(this);
        _animator.Show();
    }

    public virtual void Hide()
    {
        LogStep(VantorPopupViewBaseLogFlags.Hide);

        // The second click of a double click must not accept or claim once more.
        AcceptInput(false);
        if (_animator != null)
            _animator.Hide();
        else
            OnHidden();
    }

    public virtual void OnShown()
    {
        LogStep(VantorPopupViewBaseLogFlags.OnShown);
        _popupViewProxy?.OnShown();
    }

    public virtual void OnHidden()
    {
        LogStep(VantorPopupViewBaseLogFlags.OnHidden);
        // Must come before the proxy is told: the popup's callback may show this same view again,
        // and a later release would then clear the new content.
        ReleaseContent();
        _popupViewProxy?.OnHidden();
    }

    public virtual int GetSortingOrder()
    {
        if (_canvas != null)
            return _canvas.SortingOrder;
        Log.Warning($"{Name} is missing Canvas. Cannot get sorting order.", this);
        return VantorPopupConstants.NoSortingOrder;
    }

    public virtual void SetSortingOrder(int sortingOrder)
    {
        if (_canvas != null)
            _canvas.SortingOrder = sortingOrder;
        else
            Log.Warning($"{Name} is missing Canvas. Cannot set sorting order.", this);
    }

    /// <summary>Never throws: whatever the content does, the popup must still leave the stack.</summary>
    internal void ReleaseContent()
    {
        try
        {
            _content.Live()?.Release();
        }
        catch (Exception exception)
        {
            Log.Exception(exception, this);
        }
    }

    protected override void OnCreate()
    {
        _closeButton.Live()?.SetListener(OnCloseButtonClick);
        _canvas = Object.Get<Canvas>();
        if (_canvas != null)
            _defaultSortingOrder = _canvas.SortingOrder;
        else
            Log.Warning($"{Name} doesn't have a Canvas. Sorting order overrides will not work.", this);
        _animator = Object.Get<VantorPopupViewAnimator>();
    }

    /// <summary>
    /// Goes to the popup, not straight to this view's Hide, so that an override of the popup's Hide
    /// also runs. Before the first Show there is no proxy and a click does nothing.
    /// </summary>
    protected virtual void OnCloseButtonClick() => _popupViewProxy?.Hide();

    /// <summary>
    /// Sets the Group on the view's own object and adds one if there is none, so the layout need
    /// not supply it.
    /// </summary>
    private void AcceptInput(bool accepts) => Object.GetOrAdd<Group>().AcceptsInput = accepts;

    private void LogStep(VantorPopupViewBaseLogFlags step)
    {
        if (LogFlags.HasFlag(step))
            LogUtils.Log("#CC66FF", $"{GetType().Name} ({Name})", step.ToString());
    }
}
