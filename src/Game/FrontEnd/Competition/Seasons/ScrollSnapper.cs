namespace Heist;

/// <summary>Brings a marker into the middle of a horizontal scroller: the one asked for, or the nearest once the player has let go.</summary>
public sealed class ScrollSnapper : Component
{
    private const float EASE_RATE = 3;
    private const float CLOSE_ENOUGH = 0.001f;

    public ScrollView scroll = null!;

    /// <summary>Seconds from letting go until it centres.</summary>
    public float centerTime = 2;
    public bool disable;

    private readonly List<Element> markers = [];
    private Element? snapToMarker;
    private Element? scrollToMarker;
    private Action? onDraggedCallback;
    private bool dragging;
    private bool centering;
    private float centerCountDown;

    public Element? closestMarker { get; private set; }

    private float Room => MathF.Max(1, scroll.Content.Rect.Size.X - scroll.Viewport.Rect.Size.X);

    public void AddMarker(Element marker)
    {
        if (!markers.Contains(marker))
            markers.Add(marker);
    }

    public void RemoveMarker(Element marker) => markers.Remove(marker);

    /// <param name="callback">Called when the player begins to drag.</param>
    public void SnapTo(Element marker, Action? callback)
    {
        snapToMarker = marker;
        scrollToMarker = null;
        onDraggedCallback = callback;
    }

    /// <summary>It keeps to this marker until the next drag.</summary>
    public void ScrollTo(Element marker, Action? callback)
    {
        snapToMarker = null;
        scrollToMarker = marker;
        onDraggedCallback = callback;
    }

    public void OnBeginDrag()
    {
        (dragging, centering) = (true, false);
        onDraggedCallback?.Invoke();
        snapToMarker = scrollToMarker = null;
    }

    public void OnEndDrag() => (dragging, centerCountDown) = (false, centerTime);

    protected override void OnStep()
    {
        if (disable)
            return;
        // A turn of the wheel counts as a short drag.
        if (scroll.IsGliding && !dragging)
        {
            OnBeginDrag();
            OnEndDrag();
        }
        if (!dragging && !centering)
            centering = (centerCountDown -= Clock.Delta) <= 0;

        if (snapToMarker != null)
        {
            (scroll.HorizontalPosition, snapToMarker) = (Maths.Clamp01(OffsetOf(snapToMarker) / Room), null);
            return;
        }
        closestMarker = scrollToMarker.Live() ?? Nearest();
        if (!centering || closestMarker == null || (scrollToMarker == null && DistanceTo(closestMarker) <= CLOSE_ENOUGH))
            return;
        float target = Maths.Clamp01(OffsetOf(closestMarker) / Room);
        scroll.HorizontalPosition = float.Lerp(scroll.HorizontalPosition, target, Maths.Clamp01(Clock.Delta * EASE_RATE));
    }

    /// <summary>How far the content is scrolled when the marker is in the middle.</summary>
    private float OffsetOf(Element marker) => marker.AnchoredPosition.X - scroll.Viewport.Rect.Size.X / 2;

    private float DistanceTo(Element marker) => MathF.Abs(OffsetOf(marker) - Room * scroll.HorizontalPosition);

    private Element? Nearest()
    {
        Element? nearest = null;
        foreach (Element marker in markers)
        {
            if (nearest == null || DistanceTo(marker) < DistanceTo(nearest))
                nearest = marker;
        }
        return nearest;
    }
}
