namespace CorvaneVantorSDK;

/// <param name="Gesture">The details; of a swipe, a <see cref="VantorSwipeGesture"/>.</param>
public sealed record VantorGesture(VantorGestureType Type, object Gesture);
