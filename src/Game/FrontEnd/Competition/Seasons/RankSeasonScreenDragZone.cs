namespace Heist;

/// <summary>An area that tells, once in each drag, that the pointer has come far enough.</summary>
public sealed class RankSeasonScreenDragZone : Component, IDraggable
{
    /// <summary>In pixels of the window.</summary>
    public float minDragDistance = 10;
    public EventList onDragged = new();

    private bool performedDrag;

    public void OnDrag(PointerEvent pointer)
    {
        if (performedDrag || Vector2.Distance(pointer.PressPosition, pointer.Position) < minDragDistance)
            return;
        performedDrag = true;
        onDragged.Raise();
    }

    public void OnDragEnd(PointerEvent pointer) => performedDrag = false;
}
