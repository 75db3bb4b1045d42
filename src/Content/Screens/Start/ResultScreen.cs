/*
 * Builds the scene after a round from SoloMatch.lastResult, which has to be set before the scene
 * loads. Build puts a ribbon, a summary and a card per seat on the canvas and a posed figure per
 * seat on the ridge; figure and card share a place number, so they line up. Verdict, MusicFor and
 * Summary turn the result into words, colour and music, with the wording taken from
 * StartScreen.Text. The buttons start another round from the same order or go back to the start
 * screen.
 */
using Content.Characters;
using static Content.Screens.StartScreen;

namespace Content.Screens;

/// <summary>After a round: how it went for the player, and each of the five over a card with his fate.</summary>
internal static class ResultScreen
{
    /// <summary>
    /// The step leaves a gap of 12 between cards. With five seats the middles of the cards run from
    /// -376 to 376.
    /// </summary>
    private const float CardWidth = 176,
        CardStep = 188,
        CardHeight = 104;

    /// <summary>How far apart the figures stand so that each is over his card.</summary>
    private const float FigureStep = 1.345f;

    [Scene(GameController.FRONT_END_SCENE)]
    private static void Build(Scene scene)
    {
        // Without a result there is nothing to show, so the start screen is loaded and nothing is
        // built here.
        if (SoloMatch.lastResult is not { } result)
        {
            Scenes.Load(Scenes.BootName);
            return;
        }

        SceneObject ridge = Ridge.Build(),
            canvas = ScreenKit.NewCanvas("Result");
        (string verdict, Face face) = Verdict(result);
        canvas.AddRibbon(Text(verdict), Place.Top(0, 40, 460, 72), face);
        canvas
            .AddShape("Summary", Place.Top(0, 126, 0, 36), Shapes.Flat(Shapes.Round), Theme.Navy.WithAlpha(0.88f))
            .Object.Hugging(20)
            .AddLabel(Summary(result), default, Theme.Name.Sized(18));

        SceneObject cards = canvas.AddNode("Cards", Place.Middle(0, -196, 5 * CardStep, CardHeight));
        // False sorts before true, so a seat that is no thief comes first, and the thieves keep
        // their order because OrderBy is stable. Taking 2 off centres five seats: place 0 stands
        // at -2.69, turned to 162, over the card at -376.
        foreach ((int place, GamePlayer seat) in result.seats.OrderBy(seat => seat.isThief).Index())
        {
            ridge.Stand(FigureOf(seat), (place - 2) * FigureStep, 180 + (place - 2) * 9);
            AddCard(cards, seat, result, (place - 2) * CardStep);
        }

        // The with expression copies the order, so the stored result keeps its seed while the new
        // round starts without one.
        canvas
            .AddButton(Text("PLAY_AGAIN"), Place.Bottom(140, Theme.Margin, 260, 64), Face.Buy, "refresh", isMain: true)
            .OnKey(Key.Enter)
            .OnClick(() => SoloMatch.Start(result.order with { seed = null }));
        canvas
            .AddButton(Text("BACK"), Place.Bottom(-140, Theme.Margin, 260, 64), Face.Quiet, "back")
            .OnKey(Key.Escape)
            .OnClick(() => Scenes.Load(Scenes.BootName));
        // The looks find their parts by child name, so "Cards" has to match the node made above.
        new Panel
        {
            ShowsWhenActivated = true,
            ShowSeconds = .6f,
            Looks = [PanelLook.Pop with { Child = "Ribbon" }, PanelLook.Rise with { Child = "Cards", Delay = .3f }],
        }.AddTo(canvas);
        canvas.Add(new FE.FrontDoor { music = MusicFor(result) });
        scene.Add(ridge);
        scene.Add(canvas);
    }

    private static int Stopped(RoundResult result) => GameController.kNominalThiefCount - result.escaped;

    /// <summary>
    /// The arms are tried in order: a round that was left wins over any seat, and the last arm
    /// remains for a local player who is no thief. With a nominal count of 4 and 2 escaped, the key
    /// is VERDICT_STOPPED_2 on the plain face, since 2 is not more than 2.
    /// </summary>
    private static (string Key, Face Face) Verdict(RoundResult result) =>
        result.localSeat switch
        {
            _ when result.quit => ("VERDICT_LEFT", Face.Quiet),
            { isThief: true, endState: GamePlayerEndState.Escaped } => ("VERDICT_ESCAPED", Face.Buy),
            { isThief: true } => ("VERDICT_CAUGHT", Face.Stop),
            null => ("VERDICT_OVER", Face.Plain),
            _ => ($"VERDICT_STOPPED_{Stopped(result)}", Stopped(result) > result.escaped ? Face.Buy : Face.Plain),
        };

    /// <summary>
    /// An even split counts as a success here: 2 stopped and 2 escaped give Highscore.
    /// </summary>
    private static MusicTag MusicFor(RoundResult result) =>
        result.localSeat switch
        {
            _ when result.quit => MusicTag.Menus,
            { isThief: true } seat => seat.endState == GamePlayerEndState.Escaped ? MusicTag.Highscore : MusicTag.GameOver,
            null => MusicTag.Menus,
            _ => Stopped(result) >= result.escaped ? MusicTag.Highscore : MusicTag.GameOver,
        };

    /// <summary>
    /// The cast drops the fraction before the split, so 125.9 seconds become 2 and 5. A level
    /// without map info shows its raw name.
    /// </summary>
    private static string Summary(RoundResult result) =>
        Text(
            "SUMMARY",
            Constants.GetMapInfo(result.order.level)?.DisplayName ?? result.order.level,
            (int)result.seconds / 60,
            (int)result.seconds % 60,
            Constants.FormatCurrency(result.stolen)
        );

    private static Figure FigureOf(GamePlayer seat)
    {
        if (seat.isSniper)
            return Figures.Sniper(machine: Clips.Repeating("stand-guard"));

        bool free = seat.endState == GamePlayerEndState.Escaped;
        // An even persona index dances and an odd one cheers. An end state other than escape or
        // arrest sulks.
        string clip = free
            ? seat.persona.index % 2 == 0
                ? "dance"
                : "cheer"
            : seat.endState == GamePlayerEndState.Arrested
                ? "hands-up"
                : "sulk";
        string mask = Constants.FindMask(seat.persona.maskID)?.asset.Replace("Mask_", "") ?? Wardrobe.BareHead;
        return Figures.Mannequin(mask, free ? "sack" : null, Clips.Repeating(clip));
    }

    private static void AddCard(SceneObject cards, GamePlayer seat, RoundResult result, float across)
    {
        // A thief who did not escape shows 0, whatever cash his seat holds.
        bool free = seat.endState == GamePlayerEndState.Escaped;
        (string fate, Colour colour, string icon, string figure) = seat.isSniper
            ? (Text("ROLE_Sniper"), Theme.Blue, "cross", Text("HITS", result.hits, result.shots))
            : (Text($"FATE_{seat.endState}"), free ? Theme.Mint : Theme.Red, "money_cash", Constants.FormatCurrency(free ? seat.cash : 0));

        SceneObject card = cards.AddPanel("Card", Place.Middle(across, 0, CardWidth, CardHeight), edge: seat.isYou ? Colour.White : null);
        card.AddTag(fate.ToUpperInvariant(), Place.Top(0, -10, 0, 21), colour);
        // Rich text is off so that markup in a name shows as typed.
        card.AddLabel(seat.persona.name, Place.Row(20, 30, 10), Theme.Name.Sized(22)).Fitted().IsRich = false;
        SceneObject row = card.AddRow("Figure", Place.Row(58, 30), 6);
        row.AddIcon(icon, Place.Square(26));
        row.AddLabel(figure, default, Theme.Name.In(free ? Theme.Cash : Theme.Quiet));
    }
}
