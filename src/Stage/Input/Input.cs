namespace Stage;

/// <summary>Mouse and keys, sampled once a frame: every reader sees the same, and only the back key is ever used up.</summary>
public static class Input
{
    private static readonly Queue<InputEvent> Events = [];
    private static readonly List<InputEvent> StrokeList = [];
    private static readonly List<Touch> TouchList = [];
    private static readonly Switch[] Keys = new Switch[Enum.GetValues<Key>().Length];
    private static readonly Switch[] Buttons = new Switch[Enum.GetValues<MouseButton>().Length];
    private static bool typedAtFrameStart;
    private static Vector2 placeAtFrameStart;
    private static int awakeFrom;

    /// <summary>Pixels from the lower left.</summary>
    public static Vector2 PointerPosition { get; private set; }

    /// <summary>Pixels moved in this frame, y up; also while captured.</summary>
    public static Vector2 PointerDelta { get; private set; }

    /// <summary>Notches in this frame; positive y is away from the player.</summary>
    public static Vector2 Wheel { get; private set; }

    public static bool PointerCaptured
    {
        get => World.Host.PointerCaptured;
        set => World.Host.PointerCaptured = value;
    }

    public static ListView<Touch> Touches => new(TouchList);

    public static bool MultiTouch { get; set; }

    /// <summary>In multiples of gravity; a desk does not move.</summary>
    public static Vector3 Acceleration => Vector3.Zero;

    public static bool HasFocus { get; private set; } = true;

    /// <summary>Set by a text field while it has the keyboard; keys then trigger nothing else.</summary>
    public static bool Typing { get; set; }

    /// <summary>For text fields: the characters and key presses of this frame in their order, repeats included.</summary>
    public static ListView<InputEvent> Strokes => new(StrokeList);

    /// <summary>The back key went down in this frame, and neither a <see cref="Hotkey"/> nor <see cref="TakeBack"/> has it.</summary>
    public static bool Back => Pressed(Key.Escape) && !IsBackTaken && Hotkey.Answering(Key.Escape) == null;

    /// <summary>Somebody has acted on the back key in this frame.</summary>
    public static bool IsBackTaken { get; private set; }

    /// <summary>-1, 0 or 1 from the arrow keys or A and D.</summary>
    public static int Horizontal => Axis(Key.Left, Key.A, Key.Right, Key.D);

    public static int Vertical => Axis(Key.Down, Key.S, Key.Up, Key.W);

    /// <summary>As <see cref="Back"/>, but only for the first who asks: one press does one thing.</summary>
    public static bool TakeBack()
    {
        if (!Back)
            return false;
        IsBackTaken = true;
        return true;
    }

    public static bool Held(MouseButton button) => Buttons[(int)button].Held;

    public static bool Pressed(MouseButton button) => Buttons[(int)button] is { Held: true, Changed: true };

    public static bool Released(MouseButton button) => Buttons[(int)button] is { Held: false, Changed: true };

    /// <summary>Shift, Control and Alt are reported while typing too.</summary>
    public static bool Held(Key key) => Keys[(int)key].Held && (!KeysTaken || IsModifier(key));

    public static bool Pressed(Key key) => !KeysTaken && Keys[(int)key] is { Held: true, Changed: true };

    /// <summary>A key went down or up in this frame.</summary>
    internal static bool AnyKeyChanged => Array.Exists(Keys, static key => key.Changed);

    /// <summary>The click that brought the window back came in this frame. It meant the window: no button tells of it.</summary>
    internal static bool WasWoken { get; private set; }

    /// <summary>
    /// For hosts, scripts and tests. What a hand does in one long frame is seen as in many short ones: a press, the way after it and its
    /// release are told in frames of their own.
    /// </summary>
    public static void Feed(InputEvent report) => Events.Enqueue(report);

    // Systems report the click before the focus that it brings, with it, or a moment after it.
    private static bool IsWaking => !HasFocus || Clock.Picture < awakeFrom;

    private static bool IsPointerUnderWay => Vector2.Distance(PointerPosition, placeAtFrameStart) >= Pointers.DragThreshold;

    // The key that ends an edit belongs to the field for the whole of its frame.
    private static bool KeysTaken => Typing || typedAtFrameStart;

    internal static void Sample()
    {
        BeginFrame();
        while (Events.TryPeek(out InputEvent next) && !BelongsToNextFrame(next))
            Apply(Events.Dequeue());

        if (Buttons[(int)MouseButton.Left] is var finger && (finger.Held || finger.Changed))
        {
            TouchPhase phase =
                !finger.Held ? TouchPhase.Ended
                : finger.Changed ? TouchPhase.Began
                : PointerDelta == Vector2.Zero ? TouchPhase.Stationary
                : TouchPhase.Moved;
            TouchList.Add(new Touch(0, phase, PointerPosition, phase == TouchPhase.Began ? Vector2.Zero : PointerDelta));
        }
    }

    internal static void Reset()
    {
        Events.Clear();
        Array.Clear(Keys);
        Array.Clear(Buttons);
        PointerPosition = Vector2.Zero;
        MultiTouch = false;
        HasFocus = true;
        awakeFrom = 0;
        Typing = false;
        BeginFrame();
    }

    private static void BeginFrame()
    {
        typedAtFrameStart = Typing;
        placeAtFrameStart = PointerPosition;
        IsBackTaken = WasWoken = false;
        PointerDelta = Wheel = Vector2.Zero;
        StrokeList.Clear();
        TouchList.Clear();
        foreach (ref Switch key in Keys.AsSpan())
            key.Changed = false;
        foreach (ref Switch button in Buttons.AsSpan())
            button.Changed = false;
    }

    private static bool BelongsToNextFrame(InputEvent report) =>
        Buttons[(int)MouseButton.Left].Changed
        || report.Kind switch
        {
            InputKind.Button => Buttons[report.Code].Changed || (!report.Down && IsPointerUnderWay),
            InputKind.Focus => IsPointerUnderWay,

            // A text field reads the strokes of a whole frame at once, with the modifiers that are held by then.
            InputKind.Key when Keys[report.Code].Held == report.Down => false,
            InputKind.Key when Typing => IsModifier((Key)report.Code) && StrokeList.Count > 0,
            InputKind.Key => Keys[report.Code].Changed,
            _ => false,
        };

    private static bool IsModifier(Key key) => key is Key.Shift or Key.Control or Key.Alt;

    private static void Apply(InputEvent report)
    {
        switch (report.Kind)
        {
            case InputKind.Move:
                PointerPosition = report.Position;
                PointerDelta += report.Delta;
                break;
            case InputKind.Button when report.Down && IsWaking:
                WasWoken = true;
                break;
            case InputKind.Button:
                Buttons[report.Code].Set(report.Down);
                break;
            case InputKind.Wheel:
                Wheel += report.Delta;
                break;
            case InputKind.Key:
                Keys[report.Code].Set(report.Down);
                if (report.Down)
                    StrokeList.Add(report);
                break;
            case InputKind.Character:
                StrokeList.Add(report);
                break;
            case InputKind.Focus when HasFocus != report.Down:
                HasFocus = report.Down;
                awakeFrom = Clock.Picture + 2;
                Lifecycle.Notify(LifeCall.AppFocus, HasFocus);
                if (!HasFocus)
                    ReleaseEverything();
                break;
            case InputKind.Pause:
                Lifecycle.Notify(LifeCall.AppPause, report.Down);
                break;
        }
    }

    private static void ReleaseEverything()
    {
        foreach (ref Switch key in Keys.AsSpan())
            key.Set(false);
        foreach (ref Switch button in Buttons.AsSpan())
            button.Set(false);
    }

    private static int Axis(Key less, Key alsoLess, Key more, Key alsoMore) =>
        (Held(more) || Held(alsoMore) ? 1 : 0) - (Held(less) || Held(alsoLess) ? 1 : 0);

    private struct Switch
    {
        public bool Held;
        public bool Changed;

        public void Set(bool down)
        {
            Changed |= Held != down;
            Held = down;
        }
    }
}
