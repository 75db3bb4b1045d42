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
        for (int i = 1; i <= frames; i++)
            stage.MoveTo(from + by * i / frames);
        stage.Button(false);
    }

    public static void Press(this TestStage stage, Key key)
    {
        stage.Feed(InputEvent.Key(key, true));
        stage.Feed(InputEvent.Key(key, false));
    }

    public static void Type(this TestStage stage, string text)
    {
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
