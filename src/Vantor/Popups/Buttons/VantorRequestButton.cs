namespace CorvaneVantorSDK;

/// <summary>A button that is off, with a spinner, until the last of its requests has ended.</summary>
public class VantorRequestButton : Component
{
    public Button _button = null!;
    public SceneObject? _spinner;

    private int _ongoingRequestCount;

    public Button Button => _button;

    public virtual void StartRequest()
    {
        if (++_ongoingRequestCount > 0)
            SetOngoingRequestUIEnabled(true);
    }

    public virtual void EndRequest()
    {
        if (--_ongoingRequestCount <= 0)
            SetOngoingRequestUIEnabled(false);
    }

    public virtual void SetOngoingRequestUIEnabled(bool enabled)
    {
        _button.Interactable = !enabled;
        _spinner.Live()?.Active = enabled;
    }
}
