/*
 * Spreads one busy flag over two buttons and two spinners, skipping those that are missing. It is
 * a switch and not a count, so a single false makes them idle however many times true was set
 * before.
 */
namespace CorvaneVantorSDK;

/// <summary>The same request's button in both orientations, busy or idle together.</summary>
public abstract class VantorRequestButtons : Component, IVantorRequestButtons
{
    public Button? _landscapeButton;
    public Button? _portraitButton;
    public SceneObject? _landscapeSpinner;
    public SceneObject? _portraitSpinner;

    private bool _ongoingRequestUIEnabled;

    public virtual bool OngoingRequestUIEnabled => _ongoingRequestUIEnabled;

    public virtual void SetOngoingRequestUIEnabled(bool enabled)
    {
        _ongoingRequestUIEnabled = enabled;
        _landscapeButton.Live()?.Interactable = !enabled;
        _portraitButton.Live()?.Interactable = !enabled;
        _landscapeSpinner.Live()?.Active = enabled;
        _portraitSpinner.Live()?.Active = enabled;
    }

    /// <summary>
    /// Writes the kept flag to the widgets again, so that they agree with it from the start, when
    /// it is false.
    /// </summary>
    protected override void OnEnable() => SetOngoingRequestUIEnabled(_ongoingRequestUIEnabled);
}
