/*
 * Turns pointer input or calls to the setters into a Direction and moves the target along it in
 * every step. A press fixes the origin, each drag derives Direction from the distance to it, and
 * the release sets it back to zero. SetDirectionX and SetDirectionY write the same field, so the
 * latest writer wins. The joystick circle follows the pointer only while it is down.
 */
namespace CorvaneVantorSDK;

/// <summary>A joystick on the screen, or buttons, that keep a target moving.</summary>
public sealed class InGameAdSampleMovement : Component, IPointerDown, IPointerUp, IDraggable
{
    private const float FullDeflection = 140;

    public SceneObject? Target;
    public float Speed = 1;

    /// <summary>In the target's own frame, as <see cref="DirectionY"/> is.</summary>
    public Vector3 DirectionX = Vector3.Right;

    public Vector3 DirectionY = Vector3.Forward;
    public Vector2 Direction;
    public SceneObject? JoystickCircle;
    public SceneObject? JoystickArrows;

    private bool _pointerDown;
    private Vector2 _pointerDownPos;
    private Vector2 _pointerLastPos;

    public void SetDirectionX(float x) => Direction.X = x;

    public void SetDirectionY(float y) => Direction.Y = y;

    public void OnPointerDown(PointerEvent eventData)
    {
        _pointerDown = true;
        _pointerDownPos = _pointerLastPos = eventData.Position;
        UpdateJoystick();
    }

    public void OnDrag(PointerEvent eventData)
    {
        _pointerLastPos = eventData.Position;
        // Dividing by the scale factor gives canvas units: at a factor of 2, a drag of 140 pixels
        // is 70 units and yields 0.5, and beyond 280 pixels the limit of 1 applies.
        if (_pointerDown)
            Direction = ((eventData.Position - _pointerDownPos) / this.GetScreenScaleFactor() / FullDeflection).Limited(1);
        UpdateJoystick();
    }

    public void OnPointerUp(PointerEvent eventData)
    {
        _pointerDown = false;
        Direction = Vector2.Zero;
        UpdateJoystick();
    }

    protected override void OnStep()
    {
        if (Target != null)
            Target.Position += Target.ToWorldDirection(Direction.X * DirectionX + Direction.Y * DirectionY) * Speed * Clock.Delta;
    }

    private void UpdateJoystick()
    {
        JoystickArrows.Live()?.Active = !_pointerDown;
        if (JoystickCircle == null)
            return;

        // A circle without an Element is placed in the scene and rests at this object's position;
        // one with an Element rests at its anchor.
        if (JoystickCircle.Get<Element>() is not { } circle)
        {
            JoystickCircle.Position = _pointerDown ? _pointerLastPos.WithZ(0) : Object.Position;
            return;
        }

        circle.AnchoredPosition = Vector2.Zero;
        if (_pointerDown)
            circle.AnchoredPosition = circle.FromScreen(_pointerLastPos);
    }
}
