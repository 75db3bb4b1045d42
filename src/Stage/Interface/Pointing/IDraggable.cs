namespace Stage;

/// <summary>Takes a press over once it has moved beyond the drag threshold.</summary>
public interface IDraggable
{
    /// <summary>False hands a drag that starts in this direction on to the ancestors.</summary>
    bool TakesDrag(PointerEvent pointer) => true;

    void OnDragBegin(PointerEvent pointer) { }

    void OnDrag(PointerEvent pointer) { }

    void OnDragEnd(PointerEvent pointer) { }
}
