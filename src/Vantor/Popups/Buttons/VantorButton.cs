namespace CorvaneVantorSDK;

/// <summary>Reports each press before it acts. The layout binds its object's button to <see cref="OnButtonPressed"/>.</summary>
public class VantorButton : Component
{
    public EventList _onButtonPressed = new();

    public EventList onClick => _onButtonPressed;

    public virtual void OnButtonPressed()
    {
        VantorEvents.SendEvent(VantorEvent.PressButtonEvent(Object));
        _onButtonPressed.Raise();
    }

    /// <summary>Makes this the only listener added by code; what the layout has bound stays.</summary>
    public void SetListener(Action listener)
    {
        onClick.RemoveAll();
        onClick.Add(listener);
    }
}
