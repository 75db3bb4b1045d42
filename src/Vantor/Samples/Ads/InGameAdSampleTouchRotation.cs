namespace CorvaneVantorSDK;

/// <summary>Turns its target by a drag, never further than straight up or down.</summary>
public sealed class InGameAdSampleTouchRotation : Component, IDraggable
{
    public SceneObject? Target;

    /// <summary>Degrees for each unit of the canvas.</summary>
    public float Speed = 0.1f;

    public void OnDrag(PointerEvent eventData)
    {
        if (Target == null)
            return;

        Vector2 turn = eventData.Delta * Speed / this.GetScreenScaleFactor();
        Vector3 angles = Target.Rotation.EulerAngles;
        float pitch = (angles.X > 180 ? angles.X - 360 : angles.X) - turn.Y;
        Target.Rotation = Rotations.Euler(Maths.Clamp(pitch, -90, 90), angles.Y + turn.X, 0);
    }
}
