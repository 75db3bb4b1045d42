/*
 * Turns script steps into input events, and passes frames so that the game takes them in. Taps and
 * holds go through Hold, which keeps the pointer on a thing until that rests; clicks and key
 * presses go through Stroke, which reports down, runs an action and reports up. A drag puts the
 * pointer in place and runs Move as that action. Steps take places as shares of the window but
 * MoveTo takes pixels, so shares are multiplied by Screen.Size first.
 */
using System.Text;
using static Desktop.ScriptPlayer;

namespace Desktop;

/// <summary>The steps that move mouse and keys. Places are shares of the window from its lower left.</summary>
internal static class Hands
{
    private const int MostNotches = 300;
    private const float NotchSeconds = 0.1f;
    private const float SwipeSeconds = 0.15f;
    private const float SettlingSeconds = 0.5f;

    [Step("tap _")]
    public static void Tap(string what) => Hold(what, 0);

    [Step("tap _ in _")]
    private static void TapIn(string what, string group) =>
        Hold(() => ScreenProbe.FindIn(what, group) ?? throw new StepFailure("it is not on the screen"), 0);

    [Step("hold _ _")]
    private static void Hold(string what, float seconds) => Hold(() => Eyes.See(what), seconds);

    [Step("click")]
    public static void Click() => Click(0);

    public static void Click(Action whileDown) => Stroke(down => InputEvent.Button(MouseButton.Left, down), whileDown);

    [Step("click _ _")]
    private static void Click(float x, float y)
    {
        MoveTo(new Vector2(x, y) * Screen.Size);
        Click();
    }

    [Step("key _ _")]
    public static void Press(Key key, float seconds = 0) => Stroke(down => InputEvent.Key(key, down), () => Wait(seconds));

    /// <summary>
    /// Leaves the key down for the steps that follow, until "release _" lets it go. Unlike Press,
    /// it passes no frame itself.
    /// </summary>
    [Step("press _")]
    private static void PutDown(Key key) => Input.Feed(InputEvent.Key(key, true));

    [Step("release _")]
    private static void Release(Key key) => Input.Feed(InputEvent.Key(key, false));

    [Step("drag _ _ _ _ _")]
    private static void Drag(float fromX, float fromY, float toX, float toY, float seconds) =>
        Drag(new Vector2(fromX, fromY), new Vector2(toX, toY), seconds);

    /// <summary>A quick stroke sideways from the thing's middle.</summary>
    [Step("swipe _ _")]
    private static void Swipe(string what, float across)
    {
        Vector2 middle = Eyes.See(what).Middle / Screen.Size;
        Drag(middle, middle + new Vector2(across, 0), SwipeSeconds);
    }

    [Step("move _ _ _")]
    private static void Move(float x, float y, float seconds) => Move(new Vector2(x, y), seconds);

    [Step("type _")]
    public static void Type(string text)
    {
        // Goes by runes and not by chars, so that a character such as 🦊, which is two chars in a
        // string, arrives as one event.
        foreach (Rune character in text.EnumerateRunes())
        {
            Input.Feed(InputEvent.Character(character.Value));
            Frame();
        }
    }

    [Step("wheel _")]
    public static void Wheel(float notches)
    {
        Input.Feed(InputEvent.Wheel(new Vector2(0, notches)));
        Frame();
    }

    /// <summary>Turns the wheel over each list in reach, onwards and then back, until the thing has come to rest where it can be used.</summary>
    [Step("scroll to _")]
    private static void ScrollTo(string what)
    {
        if (IsAtHand())
            return;
        foreach (Sighting list in ScreenProbe.Usable<ScrollView>())
        {
            MoveTo(list.Middle);
            if (Search(list.Object.Get<ScrollView>()!, -1) || Search(list.Object.Get<ScrollView>()!, 1))
                return;
        }
        throw new StepFailure("no list holds it");

        bool IsAtHand() => ScreenProbe.Find(what) is { IsUsable: true };

        bool Search(ScrollView list, int way)
        {
            // Each pass turns one notch. The search ends when the thing is usable, when the list
            // is gone, or when the content has not moved, which means that its end is reached.
            // MostNotches bounds a list that goes on moving.
            for (int notches = 0; notches < MostNotches; notches++)
            {
                Vector2 before = list.Content.AnchoredPosition;
                Wheel(way);
                Wait(NotchSeconds);
                // The thing may come into reach while the list still glides, so it is looked at
                // again after a rest. If it has slid out of reach by then, the search goes on as
                // long as the list moves.
                if (IsAtHand())
                    Wait(SettlingSeconds);
                if (IsAtHand() || list == null || list.Content.AnchoredPosition == before)
                    break;
            }
            return IsAtHand();
        }
    }

    [Step("focus _")]
    private static void Focus(bool on)
    {
        Input.Feed(InputEvent.Focus(on));
        Frame();
    }

    public static void Drag(Vector2 from, Vector2 to, float seconds)
    {
        MoveTo(from * Screen.Size);
        Click(() => Move(to - from, seconds));
    }

    /// <param name="place">In pixels.</param>
    public static void MoveTo(Vector2 place)
    {
        Input.Feed(InputEvent.Move(place, Vector2.Zero));
        Frame();
    }

    /// <summary>The pointer follows what is still coming in, and presses once that has as good as come to rest.</summary>
    private static void Hold(Func<Sighting> look, float seconds)
    {
        Await(IsUnderPointer, UsualPatience, "it does not stand still");
        Click(seconds);

        // A covered or unusable thing throws, while mere movement returns false and is waited out.
        // MoveTo passes a frame, so the second look shows how far the thing went meanwhile; less
        // than one pixel counts as resting.
        bool IsUnderPointer()
        {
            Sighting sighting = look();
            if (sighting.CoveredBy.Live() is { } cover)
                throw new StepFailure($"it is covered by {cover.Path}");
            if (!sighting.IsUsable)
                throw new StepFailure("it cannot be used now");
            MoveTo(sighting.Middle);
            return Vector2.Distance(look().Middle, sighting.Middle) < 1;
        }
    }

    private static void Click(float seconds) => Click(() => Wait(seconds));

    private static void Move(Vector2 by, float seconds)
    {
        // At least one frame, so that zero seconds still make the whole move and nothing is
        // divided by zero. Half the width of a 1280 pixel window in 10 frames gives steps of 64
        // pixels.
        int frames = Math.Max(1, Frames(seconds));
        Vector2 step = by * Screen.Size / frames;
        for (int i = 0; i < frames; i++)
        {
            Input.Feed(InputEvent.Move(Input.PointerPosition + (Input.PointerCaptured ? Vector2.Zero : step), step));
            Frame();
        }
    }

    private static void Stroke(Func<bool, InputEvent> report, Action whileDown)
    {
        Input.Feed(report(true));
        Frame();
        whileDown();
        Input.Feed(report(false));
        Frame();
    }
}
