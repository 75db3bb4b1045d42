/*
 * Polls the window library once per Read and passes on closing, focus, the pointer and the keys,
 * in that order. A poll empties the library's key and character queues, so the readers must run
 * after each one.
 */
using Raylib = Raylib_cs.Raylib;

namespace Stage.Window;

/// <summary>Turns what happens to the window into events. It may read any number of times in a frame.</summary>
internal sealed class InputReader(DesktopWindow window)
{
    private readonly PointerReader pointer = new(window);
    private readonly KeyReader keys = new();
    private bool hasFocus = true;

    public event Action? FullScreenAsked
    {
        add => keys.FullScreenAsked += value;
        remove => keys.FullScreenAsked -= value;
    }

    public bool WasClosed { get; private set; }

    public void Read()
    {
        Raylib.PollInputEvents();
        // Once true it stays true, however often Read runs again.
        WasClosed |= Raylib.WindowShouldClose();
        if (hasFocus != Raylib.IsWindowFocused())
            Input.Feed(InputEvent.Focus(hasFocus = !hasFocus));
        pointer.Read();
        keys.Read();
    }

    public void Capture(bool captured)
    {
        // The cursor's mode changes first, for pointer.Capture then notes the pointer's place in
        // that mode.
        if (captured)
            Raylib.DisableCursor();
        else
            Raylib.EnableCursor();
        pointer.Capture(captured);
    }
}
