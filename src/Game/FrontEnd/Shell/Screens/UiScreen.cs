namespace FE;

/// <summary>
/// A screen of the front end, on the root of its own scene. The director preloads, invokes and dismisses it, and each time waits
/// for the matching <see cref="OnPreloaded"/>, <see cref="OnInvoked"/> or <see cref="OnDismissed"/>: for ever, if it never comes.
/// </summary>
public abstract class UiScreen : Component
{
    public const string ShowParam = "show";
    public const string PurchaseParam = "purchase";

    protected static readonly string _animIdShow = ShowParam;
    protected static readonly string _animIdPurchase = PurchaseParam;

    protected bool _invokedWithBack;

    private bool _dismissedWithBack;
    private bool _showingQuitModal;
    private Action? _onInvoked;
    private Action? _onDismissed;
    private Action? _onPreloaded;

    public enum NetworkErrorMethod
    {
        /// <summary>The director shows its notice.</summary>
        Default,

        /// <summary>The director presses back.</summary>
        BackOut,
    }

    public Definition definitions { get; set; } = null!;
    public FlowState state { get; set; } = null!;

    /// <summary>The director while the screen is current. An event raised earlier is held back, one raised while leaving is lost.</summary>
    public IEventListener eventListener { get; set; } = null!;

    public IScreenFader? screenFader { get; set; }
    public IVaultThief? vaultThief { get; set; }
    public IGachaContainer? gachaContainer { get; set; }
    public SeatingPlan seating { get; set; } = null!;

    public bool preloaded { get; set; }
    public bool isInvoking { get; set; }
    public bool isDismissing { get; set; }
    public bool wasDismissedWithBack => _dismissedWithBack;

    public static void QuitApplication() => Scenes.Load(Director.QuitScene);

    public static bool IsThereATouch() =>
        !Pointers.IsSecondClick
        && (Input.Pressed(MouseButton.Left) || (Input.Touches.Count > 0 && Input.Touches[0].Phase == TouchPhase.Began));

    public void Preload(Action? onPreload)
    {
        _onPreloaded = onPreload;
        PerformPreload();
    }

    public void Invoke(bool isBack, Action? onInvoked)
    {
        (isInvoking, isDismissing) = (true, false);
        (_invokedWithBack, _dismissedWithBack) = (isBack, false);
        _onInvoked = onInvoked;
        PerformInvoke();
        TutorialManager.instance.Live()?.OnTutorialEvent(TutorialEvent.ENTER_SCREEN);
    }

    public void Dismiss(bool isBack, Action? onDismissed)
    {
        (isInvoking, isDismissing) = (false, true);
        EnableRaycasters(false);
        (_invokedWithBack, _dismissedWithBack) = (false, isBack);
        _onDismissed = onDismissed;
        PerformDismiss();
        TutorialManager.instance.Live()?.OnTutorialEvent(TutorialEvent.LEAVE_SCREEN);
    }

    public void OnPreloaded()
    {
        preloaded = true;
        CallOnce(ref _onPreloaded);
    }

    public void OnInvoked()
    {
        isInvoking = false;
        CallOnce(ref _onInvoked);
    }

    public void OnDismissed()
    {
        isDismissing = false;
        CallOnce(ref _onDismissed);
    }

    /// <summary>Opens or closes to the pointer the root's own canvas and those of its direct children.</summary>
    public void EnableRaycasters(bool enable)
    {
        Object.Get<Canvas>()?.TakesInput = enable;
        foreach (SceneObject child in Object.Children)
            child.Get<Canvas>()?.TakesInput = enable;
    }

    public void ShowQuitModal()
    {
        if (_showingQuitModal || isInvoking || isDismissing)
            return;
        _showingQuitModal = true;
        Core.instance.ShowModal(
            new ModalParams(
                ModalType.Message,
                ModalFeature.Yes | ModalFeature.No,
                TextHelper.GetGeneralText("QUIT_TITLE"),
                TextHelper.GetGeneralText("QUIT_MESSAGE"),
                OnPositveAction: QuitApplication,
                OnNegativeAction: () => _showingQuitModal = false
            )
        );
    }

    /// <summary>The exit animation is over. A screen that has widgets to put back does so first.</summary>
    public virtual void ResetDismissedComponents() => OnDismissed();

    /// <summary>A button of the 3D world was released.</summary>
    public virtual void HandleMessage(Touchable source, string content) { }

    /// <summary>True when the screen has dealt with the press. <paramref name="applicationBackButton"/> is false for the key.</summary>
    public virtual bool OnBackButtonPressed(bool applicationBackButton) => false;

    public virtual void OnPlayerProfileUpdated(PlayerProfile profile) { }

    public virtual NetworkErrorMethod OnNetworkError() => NetworkErrorMethod.Default;

    protected override void OnCreate() => EnableRaycasters(false);

    protected virtual void PerformPreload() => OnPreloaded();

    protected abstract void PerformInvoke();

    protected abstract void PerformDismiss();

    /// <summary>Gives the animator the speed that the screen's state asks for.</summary>
    protected void TakeSpeed(Animator animator)
    {
        if (state != null)
            animator.Speed = state._animatorSpeed;
    }

    /// <summary>A callback that is stored during the call is cleared as well.</summary>
    private static void CallOnce(ref Action? slot)
    {
        slot?.Invoke();
        slot = null;
    }
}
