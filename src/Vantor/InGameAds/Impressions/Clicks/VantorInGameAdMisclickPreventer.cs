/*
 * Follows mouse and fingers frame by frame and keeps the distance each has covered since it went
 * down. A step first updates both, then settles PreventAdClick for the click handler to read, and
 * last drops the fingers that have gone. The handler calls EnsureInstance when it is created, so
 * they share one instance.
 */
namespace CorvaneVantorSDK;

/// <summary>
/// Knows whether the press under way is a drag or a pinch. Clicks are delivered before the frame's steps, so a click still finds
/// what was known while its press was held.
/// </summary>
public sealed class VantorInGameAdMisclickPreventer : Component
{
    private const float DefaultMinDragDistancePixels = 15;

    private readonly List<TouchInfo> _touchInfos = [];
    private MouseInfo _mouseInfo;

    /// <summary>
    /// Static values outlive the world, so they are put back for the next one.
    /// </summary>
    static VantorInGameAdMisclickPreventer() =>
        World.ShuttingDown += () => (Instance, MinDragDistancePixels) = (null, DefaultMinDragDistancePixels);

    public static VantorInGameAdMisclickPreventer? Instance { get; private set; }

    /// <summary>Counted along the pointer's whole way, not from where it started.</summary>
    public static float MinDragDistancePixels { get; set; } = DefaultMinDragDistancePixels;

    public bool PreventAdClick { get; private set; }

    public static void EnsureInstance()
    {
        if (Instance != null)
            return;

        var holder = new SceneObject(nameof(VantorInGameAdMisclickPreventer));
        Instance = holder.Add<VantorInGameAdMisclickPreventer>();
        holder.Enter().KeepAcrossScenes();
    }

    public static bool IsMouseActive() => Input.Held(MouseButton.Left) || Input.Held(MouseButton.Right) || Input.Held(MouseButton.Middle);

    /// <summary>
    /// Goes by the number of touches and not their phase, so a finger listed as ended still counts.
    /// </summary>
    public static bool IsPinchActive() => Input.Touches.Count > 1;

    public bool IsMouseDragActive() => _mouseInfo.Active && _mouseInfo.MovedDistance >= MinDragDistancePixels;

    public bool IsTouchDragActive() => _touchInfos.Exists(static info => info.MovedDistance >= MinDragDistancePixels);

    protected override void OnStep()
    {
        FollowMouse();
        FollowTouches();
        PreventAdClick = IsMouseDragActive() || IsTouchDragActive() || IsPinchActive();
        // Comes after the decision, so that a finger lifted in this frame still counts in it. With
        // its record gone, a reused finger id starts from zero.
        _touchInfos.RemoveAll(static info => !IsOnScreen(info.FingerId));
    }

    private static bool IsOnScreen(int fingerId)
    {
        foreach (Touch touch in Input.Touches)
        {
            if (touch.FingerId == fingerId && touch.Phase is not (TouchPhase.Ended or TouchPhase.Cancelled))
                return true;
        }
        return false;
    }

    private void FollowMouse()
    {
        bool active = IsMouseActive();
        Vector2 position = Input.PointerPosition;
        // The first frame of a press starts at 0, since the way before it was mere hovering. Moves
        // from x = 100 to 110 and back to 104 add up to 16, which passes the default 15 though the
        // pointer ends 4 pixels away.
        float moved = active && _mouseInfo.Active ? _mouseInfo.MovedDistance + Vector2.Distance(_mouseInfo.PreviousPosition, position) : 0;
        _mouseInfo = new MouseInfo(active, moved, position);
    }

    private void FollowTouches()
    {
        foreach (Touch touch in Input.Touches)
        {
            int index = IndexOfFinger(touch.FingerId);
            // The delta of the frame in which a finger is first seen is not counted.
            if (index < 0)
                _touchInfos.Add(new TouchInfo(touch.FingerId, 0));
            else
                _touchInfos[index] = new TouchInfo(touch.FingerId, _touchInfos[index].MovedDistance + touch.Delta.Length());
        }
    }

    private int IndexOfFinger(int fingerId)
    {
        int index = _touchInfos.Count - 1;
        while (index >= 0 && _touchInfos[index].FingerId != fingerId)
            index--;
        return index;
    }

    private readonly record struct TouchInfo(int FingerId, float MovedDistance);

    private readonly record struct MouseInfo(bool Active, float MovedDistance, Vector2 PreviousPosition);
}
