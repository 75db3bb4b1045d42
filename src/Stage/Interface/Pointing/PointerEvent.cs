namespace Stage;

/// <summary>The state of one press, in screen pixels. The same record serves all events of that press.</summary>
public sealed class PointerEvent
{
    public Vector2 Position { get; set; }

    /// <summary>The movement of this frame.</summary>
    public Vector2 Delta { get; set; }

    public Vector2 PressPosition { get; set; }

    public bool IsDragging { get; set; }

    /// <summary>The topmost object under the pointer that catches it.</summary>
    public SceneObject? Hit { get; set; }
}
