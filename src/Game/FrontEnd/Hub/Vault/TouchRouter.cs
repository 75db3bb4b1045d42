/*
 * Turns pointer and Enter into touch, drag and release calls on one Touchable. Press stores what
 * the ray hits in _held and _heldAt, and OnStep serves at most one case a frame until Release
 * empties _held.
 */
namespace FE;

/// <summary>Hands the mouse to the <see cref="Touchable"/> under it, unless the interface is in the way. Enter taps the middle of the picture.</summary>
public sealed class TouchRouter : Component
{
    public Cameraman _cameraman = null!;

    private Touchable? _held;
    private Vector3 _heldAt;

    protected override void OnStep()
    {
        if (Pointers.Pressed)
            Press(Input.PointerPosition);
        else if (Input.Pressed(Key.Enter))
            Press(Screen.Size / 2);
        else if (_held != null && !Input.Held(MouseButton.Left))
            Release(_held);
        else if (_held != null && Input.PointerDelta != Vector2.Zero && TouchedAt(Input.PointerPosition, out Vector3 now) == _held)
            _held.OnDrag(_heldAt, now);
    }

    private void Press(Vector2 pixel)
    {
        _held = TouchedAt(pixel, out _heldAt);
        _held.Live()?.OnTouchDown(_heldAt);
    }

    /// <summary>
    /// Reports the point of the press, not of the release. After Enter with the mouse button up,
    /// this follows on the next step.
    /// </summary>
    private void Release(Touchable held)
    {
        _held = null;
        held.OnTouchUp(_heldAt);
    }

    private Touchable? TouchedAt(Vector2 pixel, out Vector3 point)
    {
        point = default;
        if (Pointers.TopHit(pixel) != null || !_cameraman.ScreenPointToRay(pixel, out Ray ray) || !Physics.Raycast(ray, out RayHit hit))
            return null;
        point = hit.Point;
        return hit.Object.GetInParents<Touchable>();
    }
}
