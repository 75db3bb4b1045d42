using Heist;

namespace Desktop;

/// <summary>
/// Presses, drags, types and scrolls at random, on what is usable, and rather on what he has seldom pressed. His dice are his own, so the
/// game's fall as they would.
/// </summary>
internal sealed class Monkey
{
    private const float LongestPause = 0.6f;

    private static readonly string[] Sayings = ["Robin", "a", "  ", "<size=60>x", "{0}:\"\\", "Ünïcødé 夜 🦊", "12345678901234567890"];
    private static readonly Key[] KeysOfRounds = [Key.D1, Key.D2, Key.D3, Key.R, RoundKeys.Dodge, RoundKeys.Taunt, RoundKeys.FreePointer];

    private readonly Random dice = NewDice();
    private readonly Dictionary<string, int> presses = [];

    public static int Seed { get; set; }

    /// <summary>The one question that he always answers with no.</summary>
    private static bool IsAskedToQuit =>
        TextBible.instance != null && ScreenProbe.Find(Texts.Format("general_text", "QUIT_MESSAGE")) is not null;

    public static Random NewDice() => new(unchecked(Seed * 7919 + Clock.Frame));

    public void Act()
    {
        Sights.NoteState();
        if (IsAskedToQuit)
            Hands.Press(Key.Escape);
        else if (RoundHands.IsPlaying && dice.Next(8) > 0)
            ActInRound();
        else
            ActOnScreen();
        ScriptPlayer.Wait(dice.NextSingle() * LongestPause);
        if (World.QuitRequested)
            throw new StepFailure("the game has ended");
    }

    [Step("monkey _")]
    private static void Play(float seconds)
    {
        var monkey = new Monkey();
        for (double end = Clock.ExactRealTime + seconds; Clock.ExactRealTime < end; )
            monkey.Act();
    }

    private void ActInRound()
    {
        switch (dice.Next(10))
        {
            case < 2:
                Hands.Press(KeysOfRounds[dice.Next(KeysOfRounds.Length)], dice.NextSingle() * LongestPause);
                break;
            case < 3:
                Hands.Drag(Anywhere(), Anywhere(), dice.NextSingle() * LongestPause);
                break;
            default:
                RoundHands.PlayOn(LongestPause);
                break;
        }
    }

    private void ActOnScreen()
    {
        switch (dice.Next(100))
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
    }

    private void PointAt<T>()
        where T : class
    {
        if (ScreenProbe.Usable<T>().MinBy(Staleness) is not { } chosen)
        {
            Hands.MoveTo(Anywhere() * Screen.Size);
            return;
        }
        presses[chosen.Object.Path] = presses.GetValueOrDefault(chosen.Object.Path) + 1;
        Sights.NotePress(chosen.Object);
        Hands.MoveTo(chosen.Middle);
    }

    /// <summary>Or he would spend his life on the bars, which are there on every screen.</summary>
    private float Staleness(Sighting choice) => dice.NextSingle() * (1 + presses.GetValueOrDefault(choice.Object.Path));

    private Vector2 Anywhere() => new(dice.NextSingle(), dice.NextSingle());
}
