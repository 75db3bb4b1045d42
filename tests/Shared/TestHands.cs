/*
 * Plays a user's input into a stage. Most gestures are built from Feed, which hands over one event
 * and steps one frame, so a Tap takes three frames and a Drag of 10 moves takes 13. Flick goes
 * round Feed and steps the world itself, to let several events fall into one frame.
 */
using System.Text;

namespace Stage;

/// <summary>A player's mouse and keys. Every movement takes one frame.</summary>
public static class TestHands
{
    /// <summary>Pixels from the lower left.</summary>
    public static void MoveTo(this TestStage stage, Vector2 pixel) => stage.Feed(InputEvent.Move(pixel, pixel - Input.PointerPosition));

    public static void MoveTo(this TestStage stage, string nameOrText) =>
        stage.MoveTo(
            ScreenProbe.Find(nameOrText)?.Middle ?? throw new InvalidOperationException($"\"{nameOrText}\" is not on the screen.")
        );

    public static void Button(this TestStage stage, bool down) => stage.Feed(InputEvent.Button(MouseButton.Left, down));

    public static void Tap(this TestStage stage, string nameOrText)
    {
        stage.MoveTo(nameOrText);
        stage.Button(true);
        stage.Button(false);
    }

    public static void Drag(this TestStage stage, Vector2 from, Vector2 by, int frames = 10)
    {
        stage.MoveTo(from);
        stage.Button(true);
        // Counts from 1 to frames, so the last move lands exactly on from + by before the button
        // is let go.
        for (int i = 1; i <= frames; i++)
            stage.MoveTo(from + by * i / frames);
        stage.Button(false);
    }

    /// <summary>A drag of a tenth of a second. What the hand does between two frames arrives all at once.</summary>
    public static void Flick(Vector2 from, Vector2 by, int framesInASecond)
    {
        const int Reports = 6;
        // Each round is a sixtieth of a second. The button goes down at 0 and up at 6, and the
        // pointer then rests until round 17. At 30 frames a second two reports share each step,
        // which makes 9 steps; framesInASecond must divide 60 for the times to agree.
        for (int i = 0; i < 3 * Reports; i++)
        {
            Input.Feed(InputEvent.Move(from + by * MathF.Min(1, (float)i / Reports), Vector2.Zero));
            if (i is 0 or Reports)
                Input.Feed(InputEvent.Button(MouseButton.Left, i == 0));
            if ((i + 1) % (60 / framesInASecond) == 0)
                World.Step(1f / framesInASecond);
        }
    }

    public static void Press(this TestStage stage, Key key)
    {
        stage.Feed(InputEvent.Key(key, true));
        stage.Feed(InputEvent.Key(key, false));
    }

    public static void Type(this TestStage stage, string text)
    {
        // Goes by runes and not by chars, so a character made of two surrogates arrives as one
        // event.
        foreach (Rune character in text.EnumerateRunes())
            stage.Feed(InputEvent.Character(character.Value));
    }

    public static void Wheel(this TestStage stage, float notches) => stage.Feed(InputEvent.Wheel(new Vector2(0, notches)));

    public static void Feed(this TestStage stage, InputEvent report)
    {
        Input.Feed(report);
        stage.Step();
    }
}
