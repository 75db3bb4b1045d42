namespace Heist;

/// <summary>Tells true when it is pressed and false when it is let go.</summary>
public sealed class HoldButton : Component, IPointerDown, IPointerUp
{
    public EventList<bool> buttonAction = new();

    public void OnPointerDown(PointerEvent pointer) => buttonAction.Raise(true);

    public void OnPointerUp(PointerEvent pointer) => buttonAction.Raise(false);
}
