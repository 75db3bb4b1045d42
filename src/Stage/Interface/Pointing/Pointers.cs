namespace Stage;

/// <summary>Turns the mouse into the events of one finger, and answers what lies under it.</summary>
public static class Pointers
{
    private const float LeastDragThreshold = 5;

    /// <summary>Things move under a resting mouse too, but hover looks need not follow them frame by frame.</summary>
    private const int FramesBetweenHoverChecks = 10;

    private static Press press = new();
    private static ColliderPress colliderPress = new();
    private static LastClick lastClick = new();
    private static Vector2 lastPosition;

    static Pointers() =>
        World.ShuttingDown += () =>
        {
            press = new();
            colliderPress = new();
            lastClick = new();
            Hovered = null;
            Selected = null;
            Pressed = IsSecondClick = InterfaceHasPress = false;
            DragThreshold = 0;
            lastPosition = default;
        };

    /// <summary>How many pixels a press must move to become a drag; never less than 5.</summary>
    public static float DragThreshold
    {
        get => MathF.Max(field, LeastDragThreshold);
        set;
    }

    /// <summary>The object of the control that was pressed last, or that has the keyboard.</summary>
    public static SceneObject? Selected { get; set; }

    /// <summary>The object of the control under the mouse; for looks only.</summary>
    public static SceneObject? Hovered { get; private set; }

    /// <summary>This frame's press is the second half of a double click: whoever heeds presses anywhere was not meant by it.</summary>
    public static bool IsSecondClick { get; private set; }

    /// <summary>The left button went down in this frame, and not as the second half of a click on something else. The world asks this.</summary>
    public static bool Pressed { get; private set; }

    /// <summary>The last press began on something of the interface, which keeps it until its end, even if it has gone meanwhile.</summary>
    public static bool InterfaceHasPress { get; private set; }

    /// <summary>Whether the finger is on something of the interface. The mouse is finger 0, or -1, pressed or not.</summary>
    public static bool IsOverInterface(int finger = 0) => finger <= 0 && TopHit(Input.PointerPosition) != null;

    /// <summary>The topmost object at a screen point that catches the pointer.</summary>
    public static SceneObject? TopHit(Vector2 pixel)
    {
        ReadOnlySpan<PlacedGraphic> placed = Canvases.Flatten();
        for (int i = placed.Length - 1; i >= 0; i--)
        {
            if (placed[i].IsHitAt(pixel))
                return placed[i].Graphic.Object;
        }

        return null;
    }

    /// <summary>Every object at a screen point that catches the pointer, front to back.</summary>
    public static List<SceneObject> AllHits(Vector2 pixel)
    {
        var hits = new List<SceneObject>();
        foreach (ref readonly PlacedGraphic placed in Canvases.Flatten())
        {
            if (placed.IsHitAt(pixel))
                hits.Insert(0, placed.Graphic.Object);
        }

        return hits;
    }

    /// <summary>What is in it stands for something else from now on: the second half of a double click does not reach it.</summary>
    public static void Renew(SceneObject reused) => lastClick.Renew(reused);

    internal static bool IsPressing(SceneObject item) => press.IsOn(item);

    internal static void Step()
    {
        Vector2 position = Input.PointerPosition;
        lastClick.Step();
        if (Input.WasWoken)
            lastClick.BeginOutside(position);
        IsSecondClick = Input.Pressed(MouseButton.Left) && lastClick.IsAt(position);
        Pressed = Input.Pressed(MouseButton.Left) && lastClick.Allows(position, UnderPointer());
        colliderPress.Step();

        bool resting = position == lastPosition && !press.IsHeld && !Input.Pressed(MouseButton.Left) && Input.Wheel.Y == 0;
        lastPosition = position;
        if (resting && (Clock.Frame % FramesBetweenHoverChecks != 0 || position == default))
            return;

        SceneObject? hit = UnderPointer();
        Hovered = Handlers.Nearest<Control>(hit);
        if (press.IsHeld)
        {
            press.Move(position, hit);
            if (!Input.Held(MouseButton.Left))
            {
                lastClick.End(wasDrag: press.Pointer.IsDragging);
                press.End(mayClick: Input.HasFocus);
            }
        }

        if (Pressed)
        {
            Selected = Hovered;
            InterfaceHasPress = hit != null;
            lastClick.Begin(position, hit);
            press.Begin(position, hit);
        }

        if (Input.Wheel.Y != 0)
        {
            Handlers.Send<IWheelListener, float>(Handlers.Nearest<IWheelListener>(hit), Input.Wheel.Y, static (handler, by) =>
                handler.OnWheel(by)
            );
        }
    }

    /// <summary>A captured pointer is somebody's aim, wherever it was left.</summary>
    private static SceneObject? UnderPointer() => Input.PointerCaptured ? null : TopHit(Input.PointerPosition);
}
