namespace Stage.Window;

/// <summary>Turns what the window tells of the mouse into events.</summary>
internal sealed class PointerReader(DesktopWindow window)
{
    private static readonly MouseButton[] Buttons = Enum.GetValues<MouseButton>();

    private readonly bool[] held = new bool[Buttons.Length];
    private Vector2 native;
    private Vector2 shown;
    private bool isCaptured;
    private bool hasJumped = true;

    /// <summary>A pointer that is let go comes back where it was caught.</summary>
    public void Capture(bool captured)
    {
        (isCaptured, hasJumped) = (captured, true);
        if (!captured)
            window.Pointer = window.PointAt(shown);
        native = window.Pointer;
    }

    public void Read()
    {
        bool hasTurned = false;
        while (window.TakeReport(out InputEvent report))
        {
            if (report.Kind == InputKind.Wheel)
            {
                hasTurned = true;
                Input.Feed(report);
                continue;
            }

            // A captured pointer's place is known only as a whole: most of its way came before the press.
            MoveTo(isCaptured ? window.Pointer : report.Position);
            Set((MouseButton)report.Code, report.Down);
        }

        MoveTo(window.Pointer);

        // A window that is left lets go of all buttons, and no report says so.
        foreach (MouseButton button in Buttons)
            Set(button, window.IsDown(button));
        if (!hasTurned && window.Wheel != 0)
            Input.Feed(InputEvent.Wheel(new Vector2(0, window.Wheel)));
    }

    private void MoveTo(Vector2 point)
    {
        if (point == native)
            return;
        if (!isCaptured)
            shown = window.PixelAt(point);

        // The first report after catching or freeing the pointer may come from its old place.
        Vector2 delta = (point - native) * (isCaptured ? window.CapturedSpeed : window.PixelsPerPoint) * new Vector2(1, -1);
        Input.Feed(InputEvent.Move(shown, hasJumped ? Vector2.Zero : delta));
        (native, hasJumped) = (point, false);
    }

    private void Set(MouseButton button, bool down)
    {
        if (held[(int)button] != down)
            Input.Feed(InputEvent.Button(button, held[(int)button] = down));
    }
}
