/*
 * Gives the offer layouts their common heading, saving and countdown, and leaves the contents to
 * each subclass. Configure stores the controller and sale items, then fills the heading and timer
 * and calls ConfigureItemDisplay last, so a subclass can rely on those fields there. Afterwards
 * OnStep keeps the countdown going.
 */
using static Heist.Constants;

namespace FE;

/// <summary>The face of one kind of offer. All have a name, what is saved, a countdown and a price.</summary>
public abstract class SalesPopupLayout : Component
{
    public SalesPriceButton _buyButton = null!;
    public Label _heading = null!;
    public Label _saving = null!;
    public SceneObject? _savingContainer;
    public SceneObject _timer = null!;
    public SceneObject _oneTime = null!;
    public Label _timerText = null!;
    public Label _oneTimeText = null!;

    protected ISalesPopupController _controller = null!;
    protected List<SaleItem> _saleItems = [];
    protected HouseAdDefinition? _referrer;

    /// <summary>
    /// The whole seconds last written to the timer, so that the text is set anew only when they
    /// change.
    /// </summary>
    private long shownSeconds;

    public enum GachaResponse
    {
        None,
        Thank,
        Dismiss,
    }

    public virtual bool HideThanksAfterPurchase => false;

    public void Configure(ISalesPopupController controller, List<SaleItem> saleItems, HouseAdDefinition? referrer)
    {
        _controller = controller;
        _saleItems = saleItems;
        _referrer = referrer;
        // No countdown of zero or more equals -1, so the first visible timer is written even if a
        // former offer had the same time left.
        shownSeconds = -1;
        ConfigureHeading();
        UpdateTimer();
        ConfigureItemDisplay();
    }

    public void SetActive(bool active) => Object.Active = active;

    /// <summary>
    /// Does nothing here, not even call dismiss_popup; an override has to do that itself.
    /// </summary>
    public virtual void PlayExitAnimation(Action dismiss_popup) { }

    public virtual GachaResponse OnReceiveGachaContent(
        IGachaPresentation? presentation,
        GachaFlavour flavour,
        int cash,
        int gold,
        Dictionary<Commodity, int>? items
    ) => GachaResponse.None;

    protected abstract void ConfigureItemDisplay();

    protected override void OnStep() => UpdateTimer();

    private void ConfigureHeading()
    {
        _heading.Text = _controller.Header;
        _saving.Text = _controller.Value;
        // A worth of "1" means no saving, so the container is hidden as it is for no text.
        _savingContainer.Live()?.Active = _controller.Value is not (null or "" or "1");
        _oneTime.Active = _controller.OneTimeOnly;
        if (_controller.OneTimeOnly)
            TextHelper.SetStoreText(_oneTimeText, "ONE_TIME_ONLY_04");
    }

    private void UpdateTimer()
    {
        // The pattern is also false for a null controller, as steps may come before Configure.
        _timer.Active = _controller is { shouldDisplayTimer: true };
        // The cast drops fractions: 59.9 and 59.1 seconds both count as 59, and the second of them
        // writes nothing.
        if (!_timer.Active || shownSeconds == (long)_controller.timeRemaining.TotalSeconds)
            return;
        shownSeconds = (long)_controller.timeRemaining.TotalSeconds;
        TextHelper.SetTimer(_timerText, _controller.timeRemaining);
    }
}
