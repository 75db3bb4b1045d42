namespace CorvaneVantorSDK;

/// <param name="Swipe">From press to release; both components count in screen widths.</param>
public sealed record VantorSwipeGesture(Vector2 Swipe);
