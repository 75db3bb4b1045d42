namespace Stage;

public enum InputKind
{
    Move,
    Button,
    Wheel,
    Key,
    Character,
    Focus,
    Pause,
}

/// <summary>One thing that a host or a script reports.</summary>
public readonly record struct InputEvent(
    InputKind Kind,
    int Code = 0,
    bool Down = false,
    Vector2 Position = default,
    Vector2 Delta = default
)
{
    /// <summary>Pixels from the lower left. A captured pointer moves without changing its position.</summary>
    public static InputEvent Move(Vector2 position, Vector2 delta) => new(InputKind.Move, Position: position, Delta: delta);

    public static InputEvent Button(MouseButton button, bool down) => new(InputKind.Button, (int)button, down);

    /// <summary>Notches; positive y is away from the player.</summary>
    public static InputEvent Wheel(Vector2 notches) => new(InputKind.Wheel, Delta: notches);

    /// <summary>Down again while it is held is a repeat.</summary>
    public static InputEvent Key(Key key, bool down) => new(InputKind.Key, (int)key, down);

    public static InputEvent Character(int codePoint) => new(InputKind.Character, codePoint);

    public static InputEvent Focus(bool focused) => new(InputKind.Focus, Down: focused);

    /// <summary>Around a real standstill of the machine, not a hidden window.</summary>
    public static InputEvent Pause(bool paused) => new(InputKind.Pause, Down: paused);
}
