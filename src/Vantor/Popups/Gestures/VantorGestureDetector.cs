/*
 * A press stores its time and position, and the release that follows is measured against them.
 * DetectGesture chooses by the flags in GestureTypesToDetect, DetectSwipe tests the limits, and a
 * result goes to OnGestureDetected. Subclasses can override any of these steps. A release with no
 * press before it is ignored.
 */
namespace CorvaneVantorSDK;

/// <summary>Turns a press and its release into a swipe, when the way between them was quick, long and straight enough.</summary>
public class VantorGestureDetector : Component, IPointerDown, IPointerUp
{
    public VantorGestureType GestureTypesToDetect = VantorGestureType.Swipe;
    public VantorSwipeGestureRequirements SwipeRequirements;

    private bool _pointerDown;
    private PointerEventInfo _pointerDownInfo;

    /// <summary>
    /// Starts with an empty handler, so it can be raised without a null check.
    /// </summary>
    public event Action<VantorGesture> OnGestureDetected = _ => { };

    public static float GetCurrentTime() => Clock.RealTime;

    /// <summary>
    /// A disabled requirement passes any value. An enabled one includes its bound, so 0.3 passes
    /// against 0.3.
    /// </summary>
    public static bool FulfillsMinDirectionRequirement(float value, VantorGestureDirectionRequirement requirement) =>
        !requirement.Enabled || value >= requirement.Requirement;

    public static bool FulfillsMaxDirectionRequirement(float value, VantorGestureDirectionRequirement requirement) =>
        !requirement.Enabled || value <= requirement.Requirement;

    public virtual void OnPointerDown(PointerEvent eventData) => HandleOnPointerDown(eventData);

    public virtual void OnPointerUp(PointerEvent eventData) => HandleOnPointerUp(eventData);

    protected virtual void HandleOnPointerDown(PointerEvent eventData)
    {
        _pointerDown = true;
        _pointerDownInfo = new PointerEventInfo(GetCurrentTime(), eventData.Position);
    }

    protected virtual void HandleOnPointerUp(PointerEvent eventData)
    {
        if (!_pointerDown)
            return;
        // Cleared before the handlers run, so one press yields one gesture at most.
        _pointerDown = false;
        if (DetectGesture(eventData, GetCurrentTime()) is { } gesture)
            OnGestureDetected(gesture);
    }

    protected virtual VantorGesture? DetectGesture(PointerEvent eventData, float currentTime) =>
        GestureTypesToDetect.HasFlag(VantorGestureType.Swipe) ? DetectSwipe(eventData, currentTime) : null;

    protected virtual VantorGesture? DetectSwipe(PointerEvent eventData, float currentTime)
    {
        VantorSwipeGestureRequirements limits = SwipeRequirements;
        // Both axes are divided by the width, so lengths compare in any direction: on a screen
        // 1000 wide, a move of 300 across and 400 up gives (0.3, 0.4), whose length is 0.5.
        Vector2 swipe = (eventData.Position - _pointerDownInfo.Position) / Screen.Width;
        // The direction limits see absolute values, so left counts like right and up like down.
        var reach = Vector2.Abs(swipe);
        // All limits must hold together. The length is compared squared, which spares a square
        // root.
        bool counts =
            currentTime - _pointerDownInfo.Timestamp <= limits.MaxDuration
            && swipe.LengthSquared() >= limits.MinLength * limits.MinLength
            && FulfillsMinDirectionRequirement(reach.X, limits.MinX)
            && FulfillsMaxDirectionRequirement(reach.X, limits.MaxX)
            && FulfillsMinDirectionRequirement(reach.Y, limits.MinY)
            && FulfillsMaxDirectionRequirement(reach.Y, limits.MaxY);
        return counts ? new VantorGesture(VantorGestureType.Swipe, new VantorSwipeGesture(swipe)) : null;
    }

    private readonly record struct PointerEventInfo(float Timestamp, Vector2 Position);
}
