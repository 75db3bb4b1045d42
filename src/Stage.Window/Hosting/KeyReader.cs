/*
 * Read first drains the queue of presses, putting characters between them, and then asks after the
 * held keys for repeats and releases. The held array carries what the game was last told from one
 * Read to the next.
 */
using KeyboardKey = Raylib_cs.KeyboardKey;
using Raylib = Raylib_cs.Raylib;

namespace Stage.Window;

/// <summary>Turns what the window library knows of the keys into events.</summary>
internal sealed class KeyReader
{
    /// <summary>
    /// Indexed by the key's number, so the values of Key must run from zero without gaps.
    /// </summary>
    private readonly bool[] held = new bool[Enum.GetValues<Key>().Length];

    public event Action? FullScreenAsked;

    /// <summary>Presses and characters wait in two queues; a character goes with the key that can have made it, which keeps their order.</summary>
    public void Read()
    {
        for (var pressed = (KeyboardKey)Raylib.GetKeyPressed(); pressed != KeyboardKey.Null; pressed = (KeyboardKey)Raylib.GetKeyPressed())
        {
            Press(KeyMap.Of(pressed));
            // For a, Backspace, b the characters are a and b; without this test Backspace would
            // take the b.
            if (IsPrintable(pressed))
                FeedCharacter();
        }
        // Characters left over have no press of their own, as when a held key repeats.
        while (FeedCharacter()) { }

        foreach ((Key key, KeyboardKey[] natives) in KeyMap.All)
        {
            if (held[(int)key])
                Follow(key, natives);
        }
    }

    private void Press(Key key)
    {
        // The shortcut is not marked as held, so the game hears neither its press nor its release.
        if (key == Key.F11 || key == Key.Enter && held[(int)Key.Alt])
        {
            FullScreenAsked?.Invoke();
        }
        else if (key != Key.None)
        {
            // The key can go down again while held, as with the second Shift; a release in between
            // makes it a new press and not a repeat.
            if (held[(int)key])
                Input.Feed(InputEvent.Key(key, false));
            Input.Feed(InputEvent.Key(key, held[(int)key] = true));
        }
    }

    private void Follow(Key key, KeyboardKey[] natives)
    {
        bool isDown = false;
        bool repeats = false;
        foreach (KeyboardKey each in natives)
            (isDown, repeats) = (isDown || Raylib.IsKeyDown(each), repeats || Raylib.IsKeyPressedRepeat(each));
        // Native keys count as one: the release comes when none is down, and a repeat is fed as
        // another press.
        if (!isDown || repeats)
            Input.Feed(InputEvent.Key(key, held[(int)key] = isDown));
    }

    private static bool IsPrintable(KeyboardKey key) => key is < KeyboardKey.Escape or >= KeyboardKey.Kp0 and <= KeyboardKey.KpAdd;

    private static bool FeedCharacter()
    {
        int character = Raylib.GetCharPressed();
        if (character != 0)
            Input.Feed(InputEvent.Character(character));
        return character != 0;
    }
}
