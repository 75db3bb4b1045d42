namespace CorvaneVantorSDK;

/// <summary>An event that a layout binds to, carrying the state of the press.</summary>
public sealed class VantorPointerEventDataEvent : EventList<PointerEvent>;
