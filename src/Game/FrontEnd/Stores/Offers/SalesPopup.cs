/*
 * Runs the life of an offer popup. Initialise stores the offer, picks the layout from its
 * contents, fills it and its price button, and shows it in state Idle. A purchase moves it to
 * Purchasing, and DismissPopup to Dismissing, until OnPopupHidden sets Dismissed and tells the
 * listener. OnStep drives the wait for an order and closes an idle offer that has ended.
 */
using static Heist.Constants;

namespace FE;

/// <summary>Sells one offer. Its controller says what that is, and one of five layouts how it looks.</summary>
public sealed partial class SalesPopup : Component
{
    public Animator _animator = null!;
    public SceneObject _container = null!;
    public SceneObject _shade = null!;
    public SalesPopupLayout _standardLayoutRoot = null!;
    public SalesPopupLayout _gachaLayoutRoot = null!;
    public SalesPopupLayout _singleItemLayoutRoot = null!;
    public SalesPopupLayout _twoItemLayoutRoot = null!;
    public SalesPopupLayout _blackMarketBundleLayoutRoot = null!;

    private SalesPopupType _advertType;
    private Action<bool>? _onShowHideBundlePopup;
    private State _state = State.Dismissed;
    private HouseAdDefinition? _referrer;
    private ISalesPopupController _controller = null!;
    private IGachaPresentation? _gachaPresentation;
    private SalesPopupLayout _currentLayout = null!;
    private List<SaleItem> _saleItems = [];

    /// <summary>
    /// Both are taken at opening, so an offer that had no time left then is not closed for lacking
    /// a timer.
    /// </summary>
    private bool wasValid;
    private bool isTimed;

    public enum State
    {
        Idle,
        Purchasing,
        Dismissing,
        Dismissed,
    }

    /// <summary>
    /// False as soon as dismissal begins, before OnPopupHidden reports the end of it.
    /// </summary>
    public bool IsShowing { get; private set; }

    /// <summary>An offer can end while it is looked at. The popup goes with it.</summary>
    private bool HasEnded => (wasValid && !_controller.BundleIsValid()) || (isTimed && !_controller.shouldDisplayTimer);

    /// <summary>
    /// The comparison rests on the order of ProductType: moving a value across Avatar changes which
    /// goods count, and so which layout is chosen.
    /// </summary>
    public static bool IsSaleItem(Commodity commodity) => commodity.productType is <= ProductType.Avatar or ProductType.AnyMod;

    public void Initialise(
        HouseAdDefinition? referrer,
        ISalesPopupController controller,
        IGachaPresentation? gachaPresentation,
        Action<bool> onShowHideBundlePopup
    )
    {
        // An order under way keeps its offer, since its answer is handled with the present
        // controller and layout. The new listener is not called.
        if (_state == State.Purchasing)
            return;
        _state = State.Idle;
        _referrer = referrer;
        _controller = controller;
        (wasValid, isTimed) = (controller.BundleIsValid(), controller.shouldDisplayTimer);
        _gachaPresentation = gachaPresentation;
        _onShowHideBundlePopup = onShowHideBundlePopup;
        ShowBody(true);
        // Configure and ConfigurePricing work on the layout chosen here, so this comes first.
        InitialiseType();
        _currentLayout.Configure(controller, _saleItems, referrer);
        ConfigurePricing();
        SetShowing(true);
        onShowHideBundlePopup(true);
    }

    public void OnClickBackground()
    {
        if (_state != State.Idle)
            return;
        // An open gold store is closed first, and the offer stays.
        if (Core.instance.isShowingGoldStore)
            Core.instance.HideGoldStore(abort: false);
        else
            DismissPopup();
    }

    public void DismissPopup()
    {
        if (!IsShowing)
            return;
        _state = State.Dismissing;
        SetShowing(false);
    }

    public void OnHidden() => OnPopupHidden();

    public void OnPopupHidden()
    {
        _state = State.Dismissed;
        _onShowHideBundlePopup?.Invoke(false);
    }

    protected override void OnStep()
    {
        // Runs in any state, since an order waits while the popup is Purchasing.
        order.Step();
        if (_state == State.Idle && _container.Active && HasEnded)
            DismissPopup();
    }

    private void InitialiseType()
    {
        _saleItems = [.. _controller.Contents.Where(entry => IsSaleItem(entry.Key)).Select(entry => new SaleItem(entry.Key, entry.Value))];
        _advertType = _controller.GetAdvertType(_saleItems);
        // The order must match SalesPopupType, whose value is the index: DoubleItemBundle is 3 and
        // picks _twoItemLayoutRoot.
        SalesPopupLayout[] byType =
        [
            _standardLayoutRoot,
            _gachaLayoutRoot,
            _singleItemLayoutRoot,
            _twoItemLayoutRoot,
            _blackMarketBundleLayoutRoot,
        ];
        _currentLayout = byType[(int)_advertType];
        foreach (SalesPopupLayout layout in byType)
            layout.SetActive(layout == _currentLayout);
    }

    private void ConfigurePricing()
    {
        _controller.ConfigurePricing(_currentLayout._buyButton);
        _currentLayout._buyButton.SetActive();
    }

    private void SetShowing(bool show)
    {
        IsShowing = show;
        _animator.SetBool(UiScreen.ShowParam, show);
        Director.instance.Live()?.ActivateBackButton(show);
    }

    private void ShowBody(bool show) => _container.Active = _shade.Active = show;
}
