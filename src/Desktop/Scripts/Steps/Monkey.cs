/*
 * Exercises the game with random input until the given real time has passed. Play makes one Monkey
 * and lets it Act again and again; an act either presses a key or aims at a random place or usable
 * thing, sends its input through Hands, and then pauses for up to 0.6 seconds. The time is looked
 * at between acts, so the last one may run over.
 */
using Heist;

namespace Desktop;

/// <summary>Presses, drags, types and scrolls at random, on what is usable. Its dice are its own, so the game's fall as they would.</summary>
internal sealed class Monkey(Random dice)
{
    private const float LongestPause = 0.6f;

    private static readonly string[] Sayings = ["Robin", "a", "  ", "<size=60>x", "{0}:\"\\", "Ünïcødé 夜 🦊", "12345678901234567890"];

    public static int Seed { get; set; }

    [Step("monkey _")]
    private static void Play(float seconds)
    {
        // The same seed at the same frame gives the same dice, while a second "monkey" step in one
        // run begins at a later frame and so rolls differently. The sum may wrap around, as a
        // negative seed will do too.
        var monkey = new Monkey(new Random(unchecked(Seed + Clock.Frame)));
        for (double end = Clock.ExactRealTime + seconds; Clock.ExactRealTime < end; )
        {
            monkey.Act();
            if (World.QuitRequested)
                throw new StepFailure("the game has ended");
        }
    }

    /// <summary>The one question that he always answers with no.</summary>
    private static bool IsAskedToQuit =>
        TextBible.instance != null && ScreenProbe.Find(Texts.Format("general_text", "QUIT_MESSAGE")) is not null;

    private void Act()
    {
        // Being asked to quit forces 0, which falls to Escape. Otherwise the bounds are running
        // sums in percent: 6 Escape, 4 Enter, 6 drag, 8 wheel, 4 typing, 8 double click, and the
        // remaining 64 a single click.
        switch (IsAskedToQuit ? 0 : dice.Next(100))
        {
            case < 6:
                Hands.Press(Key.Escape);
                break;
            case < 10:
                Hands.Press(Key.Enter);
                break;
            case < 16:
                Hands.Drag(Anywhere(), Anywhere(), dice.NextSingle() * LongestPause);
                break;
            case < 24:
                PointAt<ScrollView>();
                Hands.Wheel(dice.Next(-5, 6));
                break;
            case < 28:
                PointAt<TextInput>();
                Hands.Click();
                Hands.Type(Sayings[dice.Next(Sayings.Length)]);
                break;
            case < 36:
                PointAt<IPointerClick>();
                Hands.Click();
                Hands.Click();
                break;
            default:
                PointAt<IPointerClick>();
                Hands.Click();
                break;
        }
        ScriptPlayer.Wait(dice.NextSingle() * LongestPause);
    }

    private void PointAt<T>()
        where T : class
    {
        List<Sighting> choices = ScreenProbe.Usable<T>();
        Hands.MoveTo(choices.Count > 0 ? choices[dice.Next(choices.Count)].Middle : Anywhere() * Screen.Size);
    }

    private Vector2 Anywhere() => new(dice.NextSingle(), dice.NextSingle());
}
