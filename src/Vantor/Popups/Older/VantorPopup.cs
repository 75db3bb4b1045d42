namespace CorvaneVantorSDK;

/// <summary>
/// The base of the older popups: a view for each orientation, moved by an animator. It is enabled only while it is open, and is
/// still on the stack while it reports that it has closed.
/// </summary>
[Order(StepOrder.Popups)]
public class VantorPopup : Component
{
    public const string AnimatorsFieldHeader = "[0] = Slide, [1] = Scale";

    public Style style;

    public VantorPopupView landscapeView = null!;
    public Animator landscapeAnimator = null!;
    public StateMachine[] landscapeAnimators = [];

    public VantorPopupView portraitView = null!;
    public Animator portraitAnimator = null!;
    public StateMachine[] portraitAnimators = [];

    private OnPopupClosed? _onClosed;
    private VantorPopupView? _activeView;

    public delegate void OnPopupClosed();

    /// <summary>An index into both arrays of machines.</summary>
    public enum Style
    {
        SLIDE_IN,
        SCALE_UP,
    }

    internal static bool IsPortrait => VantorConnect.instance.orientation == VantorConnect.VantorPresentationOrientation.Portrait;

    public static bool IsShowingVantorPopup() => VantorPopups.IsAPopupActive();

    public virtual void Show(OnPopupClosed? onClosed)
    {
        _onClosed = onClosed;
        (VantorPopupView view, Animator animator, StateMachine[] machines) = IsPortrait
            ? (portraitView, portraitAnimator, portraitAnimators)
            : (landscapeView, landscapeAnimator, landscapeAnimators);
        if (_activeView != null && _activeView != view)
            _activeView.Object.Active = false;
        _activeView = view;
        animator.Machine = machines[(int)style];
        view.Object.Active = true;
        view.Show();
        Enabled = true;

        // One close removes one entry, so a second would keep the stack busy for good.
        if (!VantorPopups.Contains(this))
            VantorPopups.Push(this);
    }

    /// <summary>Begins to close; the view reports the end to <see cref="OnHidden"/>.</summary>
    public virtual void Hide() => _activeView.Live()?.Hide();

    public virtual void OnHidden()
    {
        _activeView.Live()?.Object.Active = false;
        try
        {
            _onClosed?.Invoke();
        }
        finally
        {
            Enabled = false;
            VantorPopups.Remove(this);
        }
    }

    protected override void OnCreate()
    {
        landscapeView.Object.Active = false;
        portraitView.Object.Active = false;
        Enabled = false;
    }

    protected override void OnStep()
    {
        if (VantorPopups.IsTopmostPopup(this) && Input.TakeBack())
            Hide();
    }

    protected override void OnDestroy() => VantorPopups.Remove(this);
}
