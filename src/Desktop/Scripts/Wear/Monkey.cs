using FE;
using Heist;

namespace Desktop;

/// <summary>
/// Presses, drags, types and scrolls at random, on what is usable, and rather on what he has seldom pressed. His dice are his own, so the
/// game's fall as they would.
/// </summary>
internal sealed class Monkey
{
    private const float LongestPause = 0.6f;
    private const float SecondsBetweenClicks = 0.4f;
    private const float SecondsToAnswer = 1;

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
                DoubleClick();
                break;
            default:
                PointAt<IPointerClick>();
                Hands.Click();
                break;
        }
    }

    /// <summary>As many people do. The second click may ask for the same once more, and for nothing else.</summary>
    private static void DoubleClick()
    {
        // Whoever leaves the gold store is sold what had sent him there.
        Books? before = Core.instance.Live()?.isShowingGoldStore == true ? null : Audit.Books;
        Hands.Click();
        ScriptPlayer.Wait(SecondsBetweenClicks);
        Books? between = Audit.Books;
        string? heardBy = null;
        Hands.Click(() => heardBy = Pointers.Hovered.Live()?.Get<Control>() is { IsPressed: true } control ? control.Object.Path : null);
        ScriptPlayer.Wait(SecondsToAnswer);

        // What is spent after a click that nobody has heard comes from the first one, or from one before.
        if (heardBy is null || before is null || between is null || Audit.Books is not { } after || after.Player != before.Player)
            return;
        (string asked, string spent) = (between.SpentSince(before), after.SpentSince(between));
        if (spent != "" && spent != asked)
            throw new StepFailure($"the first click on {heardBy} has spent \"{asked}\", and the second \"{spent}\"");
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

    /// <summary>Favours what was pressed less. Most presses would otherwise go to the bars, which are there on every screen.</summary>
    private float Staleness(Sighting choice) => dice.NextSingle() * (1 + presses.GetValueOrDefault(choice.Object.Path));

    private Vector2 Anywhere() => new(dice.NextSingle(), dice.NextSingle());
}
