using KeyboardKey = Raylib_cs.KeyboardKey;
using Raylib = Raylib_cs.Raylib;

namespace Stage.Window;

/// <summary>Turns what the window library knows of mouse and keys into events. It may read any number of times in a frame.</summary>
internal sealed class InputReader
{
    private static readonly (MouseButton Button, Raylib_cs.MouseButton Native)[] Buttons =
    [
        (MouseButton.Left, Raylib_cs.MouseButton.Left),
        (MouseButton.Right, Raylib_cs.MouseButton.Right),
        (MouseButton.Middle, Raylib_cs.MouseButton.Middle),
    ];

    private readonly bool[] heldButtons = new bool[Buttons.Length];
    private readonly bool[] heldKeys = new bool[Enum.GetValues<Key>().Length];
    private readonly WaitingPresses presses = new();
    private Vector2 native;
    private Vector2 shown;
    private bool isCaptured;
    private bool hasJumped = true;
    private bool hasFocus = true;

    public event Action? FullScreenAsked;

    public bool WasClosed { get; private set; }

    public void Read()
    {
        presses.Count();
        Raylib.PollInputEvents();
        WasClosed |= Raylib.WindowShouldClose();
        if (hasFocus != Raylib.IsWindowFocused())
            Input.Feed(InputEvent.Focus(hasFocus = !hasFocus));
        ReadMouse();
        ReadKeys();
    }

    /// <summary>A pointer that is let go comes back where it was caught.</summary>
    public void Capture(bool captured)
    {
        (isCaptured, hasJumped) = (captured, true);
        if (captured)
        {
            Raylib.DisableCursor();
        }
        else
        {
            Raylib.EnableCursor();
            Raylib.SetMousePosition((int)shown.X, Raylib.GetScreenHeight() - (int)shown.Y - 1);
        }
        native = Raylib.GetMousePosition();
    }

    private static bool IsPrintable(KeyboardKey key) => key is < KeyboardKey.Escape or >= KeyboardKey.Kp0 and <= KeyboardKey.KpAdd;

    private static bool FeedCharacter()
    {
        int character = Raylib.GetCharPressed();
        if (character != 0)
            Input.Feed(InputEvent.Character(character));
        return character != 0;
    }

    private void ReadMouse()
    {
        var now = Raylib.GetMousePosition();
        if (now != native)
        {
            if (!isCaptured)
                shown = new Vector2(now.X + 0.5f, Raylib.GetScreenHeight() - now.Y - 0.5f);

            // The first report after catching or freeing the pointer may come from its old place.
            Input.Feed(InputEvent.Move(shown, hasJumped ? Vector2.Zero : (now - native) * new Vector2(1, -1)));
            (native, hasJumped) = (now, false);
        }

        for (int i = 0; i < Buttons.Length; i++)
        {
            for (int press = presses.Of(Buttons[i].Button); press > 0; press--)
            {
                SetButton(i, false);
                SetButton(i, true);
            }
            SetButton(i, Raylib.IsMouseButtonDown(Buttons[i].Native));
        }

        var notches = presses.Notches != 0 ? new Vector2(0, presses.Notches) : Raylib.GetMouseWheelMoveV();
        if (notches != Vector2.Zero)
            Input.Feed(InputEvent.Wheel(notches));
    }

    private void SetButton(int index, bool down)
    {
        if (heldButtons[index] != down)
            Input.Feed(InputEvent.Button(Buttons[index].Button, heldButtons[index] = down));
    }

    /// <summary>Presses and characters wait in two queues; a character goes with the key that can have made it, which keeps their order.</summary>
    private void ReadKeys()
    {
        for (var pressed = (KeyboardKey)Raylib.GetKeyPressed(); pressed != KeyboardKey.Null; pressed = (KeyboardKey)Raylib.GetKeyPressed())
        {
            Press(KeyMap.Of(pressed));
            if (IsPrintable(pressed))
                FeedCharacter();
        }
        while (FeedCharacter()) { }

        foreach (var (key, natives) in KeyMap.All)
        {
            if (heldKeys[(int)key])
                Follow(key, natives);
        }
    }

    private void Press(Key key)
    {
        if (key == Key.F11 || key == Key.Enter && heldKeys[(int)Key.Alt])
        {
            FullScreenAsked?.Invoke();
        }
        else if (key != Key.None)
        {
            if (heldKeys[(int)key])
                Input.Feed(InputEvent.Key(key, false));
            Input.Feed(InputEvent.Key(key, heldKeys[(int)key] = true));
        }
    }

    private void Follow(Key key, KeyboardKey[] natives)
    {
        bool isDown = false;
        bool repeats = false;
        foreach (var each in natives)
            (isDown, repeats) = (isDown || Raylib.IsKeyDown(each), repeats || Raylib.IsKeyPressedRepeat(each));
        if (!isDown || repeats)
            Input.Feed(InputEvent.Key(key, heldKeys[(int)key] = isDown));
    }
}
