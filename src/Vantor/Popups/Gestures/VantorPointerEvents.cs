/*
 * Each pointer callback goes through an overridable Handle method to InvokeEvents, which raises
 * one array of bound events. Press and release also keep _pointerDown, which decides whether an
 * enter or exit raises its WhileDown events as well. Those come after the plain enter or exit
 * events.
 */
namespace CorvaneVantorSDK;

/// <summary>Hands what the pointer does on its object to the handlers that the layout has bound.</summary>
public class VantorPointerEvents : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    public VantorPointerEventDataEvent[] _onPointerDown = [];
    public VantorPointerEventDataEvent[] _onPointerUp = [];
    public VantorPointerEventDataEvent[] _onPointerEnter = [];
    public VantorPointerEventDataEvent[] _onPointerEnterWhileDown = [];
    public VantorPointerEventDataEvent[] _onPointerExit = [];
    public VantorPointerEventDataEvent[] _onPointerExitWhileDown = [];

    /// <summary>
    /// Set by a press on this object and kept when the pointer leaves it, so that coming back with
    /// the pointer still down counts as entering while down.
    /// </summary>
    private bool _pointerDown;

    /// <summary>
    /// Accepts a null array and null entries, so a layout may leave slots unfilled. Events are
    /// raised in array order.
    /// </summary>
    public static void InvokeEvents(VantorPointerEventDataEvent?[]? events, PointerEvent eventData)
    {
        foreach (VantorPointerEventDataEvent? each in events ?? [])
            each?.Raise(eventData);
    }

    public virtual void OnPointerDown(PointerEvent eventData) => HandleOnPointerDown(eventData);

    public virtual void OnPointerUp(PointerEvent eventData) => HandleOnPointerUp(eventData);

    public virtual void OnPointerEnter(PointerEvent eventData) => HandleOnPointerEnter(eventData);

    public virtual void OnPointerExit(PointerEvent eventData) => HandleOnPointerExit(eventData);

    protected virtual void HandleOnPointerDown(PointerEvent eventData)
    {
        _pointerDown = true;
        InvokeEvents(_onPointerDown, eventData);
    }

    protected virtual void HandleOnPointerUp(PointerEvent eventData)
    {
        // Changed before the events are raised, so the flag already tells the new state while
        // handlers run.
        _pointerDown = false;
        InvokeEvents(_onPointerUp, eventData);
    }

    protected virtual void HandleOnPointerEnter(PointerEvent eventData)
    {
        InvokeEvents(_onPointerEnter, eventData);
        if (_pointerDown)
            InvokeEvents(_onPointerEnterWhileDown, eventData);
    }

    protected virtual void HandleOnPointerExit(PointerEvent eventData)
    {
        InvokeEvents(_onPointerExit, eventData);
        if (_pointerDown)
            InvokeEvents(_onPointerExitWhileDown, eventData);
    }
}
