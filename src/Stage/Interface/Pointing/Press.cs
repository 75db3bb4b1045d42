/*
 * Carries a single press through Begin, any number of Move calls and End, and sends the pointer
 * events that follow from it. Begin picks the receivers by walking up from the hit object; Move
 * updates the shared PointerEvent, drops receivers that have become unreachable and may turn the
 * press into a drag. End relies on the hit stored by the latest Begin or Move.
 */
namespace Stage;

/// <summary>One press from down to up: who got it, who it is over, who drags.</summary>
internal sealed class Press
{
    private SceneObject? target;
    private SceneObject? clickTarget;
    private SceneObject? entered;
    private SceneObject? dragged;
    /// <summary>
    /// Where the search for a dragger starts. Cleared by the first search, so a press begins at
    /// most one drag.
    /// </summary>
    private SceneObject? firstHit;

    public PointerEvent Pointer { get; } = new();

    public bool IsHeld { get; private set; }

    /// <summary>The press lies on this object and would click it.</summary>
    public bool IsOn(SceneObject item) => IsHeld && clickTarget == item && ClickTargetOf(Pointer.Hit) == item;

    public void Begin(Vector2 position, SceneObject? hit)
    {
        IsHeld = true;
        Pointer.Position = position;
        Pointer.PressPosition = position;
        Pointer.Delta = default;
        Pointer.IsDragging = false;
        firstHit = hit;
        MoveOver(hit);
        clickTarget = ClickTargetOf(hit);
        // A handler of the down event wins even if it is a farther ancestor than one that only
        // wants the up event.
        target = Handlers.Nearest<IPointerDown>(hit).Live() ?? Handlers.Nearest<IPointerUp>(hit);
        Handlers.Send<IPointerDown, PointerEvent>(target, Pointer, static (handler, pointer) => handler.OnPointerDown(pointer));
    }

    public void Move(Vector2 position, SceneObject? hit)
    {
        (Pointer.Delta, Pointer.Position) = (position - Pointer.Position, position);
        MoveOver(hit);
        if (target != null && !IsReachable(target))
            LetGo();

        if (dragged != null && !IsReachable(dragged))
            EndDrag();

        // Measured from where the press began, not per frame: with a threshold of 5, going from
        // (100, 100) to (103, 104) is just enough.
        if (firstHit != null && Vector2.Distance(position, Pointer.PressPosition) >= Pointers.DragThreshold)
            BeginDrag();

        if (Pointer.Delta != Vector2.Zero)
            Handlers.Send<IDraggable, PointerEvent>(dragged, Pointer, static (handler, pointer) => handler.OnDrag(pointer));
    }

    public void End(bool mayClick)
    {
        // Decided before LetGo, which clears clickTarget, and while IsHeld is still true, since
        // IsOn needs both.
        SceneObject? clicked = mayClick && clickTarget != null && IsOn(clickTarget) ? clickTarget : null;
        IsHeld = false;
        LetGo();
        Handlers.Send<IPointerClick, PointerEvent>(clicked, Pointer, static (handler, pointer) => handler.OnPointerClick(pointer));
        EndDrag();
        MoveOver(null);
        firstHit = null;
    }

    private static SceneObject? ClickTargetOf(SceneObject? hit) => Handlers.Nearest<IPointerClick>(hit);

    /// <summary>
    /// An object under no canvas counts as unreachable.
    /// </summary>
    private static bool IsReachable(SceneObject item) => item.ActiveInWorld && item.GetInParents<Canvas>()?.TakesInput == true;

    private void MoveOver(SceneObject? hit)
    {
        Pointer.Hit = hit;
        SceneObject? next = Handlers.Nearest<IPointerEnter, IPointerExit>(hit);
        if (next != entered)
        {
            Handlers.Send<IPointerExit, PointerEvent>(entered, Pointer, static (handler, pointer) => handler.OnPointerExit(pointer), true);
            entered = next;
            Handlers.Send<IPointerEnter, PointerEvent>(next, Pointer, static (handler, pointer) => handler.OnPointerEnter(pointer));
        }
    }

    private void LetGo()
    {
        SceneObject? released = target;
        // Cleared before the call, so a handler that gets back in here cannot cause a second up
        // event. Without clickTarget the press can no longer click.
        target = clickTarget = null;
        Handlers.Send<IPointerUp, PointerEvent>(released, Pointer, static (handler, pointer) => handler.OnPointerUp(pointer), true);
    }

    private void BeginDrag()
    {
        dragged = Handlers.Nearest<IDraggable>(firstHit);
        firstHit = null;
        // Refusal by all leaves the press as it was, still able to click.
        while (dragged != null && !Handlers.First<IDraggable>(dragged)!.TakesDrag(Pointer))
            dragged = Handlers.Nearest<IDraggable>(dragged.Parent);

        if (dragged == null)
            return;

        // A list dragged by a button inside it takes the press from the button, which gets its up
        // event and no click. An object that drags itself keeps both.
        if (dragged != (target.Live() ?? clickTarget))
            LetGo();

        Pointer.IsDragging = true;
        Handlers.Send<IDraggable, PointerEvent>(dragged, Pointer, static (handler, pointer) => handler.OnDragBegin(pointer));
    }

    private void EndDrag()
    {
        SceneObject? ended = dragged;
        dragged = null;
        Handlers.Send<IDraggable, PointerEvent>(ended, Pointer, static (handler, pointer) => handler.OnDragEnd(pointer), true);
        Pointer.IsDragging = false;
    }
}
