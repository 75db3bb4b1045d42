/*
 * Hands each animation event to the delegate set for it and drops the event if none is set. The
 * proxy passes itself along, so one handler can serve several proxies and tell which of them
 * called.
 */
namespace FE;

/// <summary>Passes the events of its object's animation on to code that lives elsewhere.</summary>
public sealed class EventProxy : Component
{
    public delegate void Callback(EventProxy proxy);

    public delegate void IntCallback(EventProxy proxy, int value);

    public delegate void StringCallback(EventProxy proxy, string value);

    public Callback? onHidden { get; set; }

    public Callback? onShown { get; set; }

    public IntCallback? onIntEvent { get; set; }

    public StringCallback? onStringEvent { get; set; }

    public void OnHidden() => onHidden?.Invoke(this);

    public void OnShown() => onShown?.Invoke(this);

    public void OnIntEvent(int value) => onIntEvent?.Invoke(this, value);

    public void OnStringEvent(string value) => onStringEvent?.Invoke(this, value);
}
