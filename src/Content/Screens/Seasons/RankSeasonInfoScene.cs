/*
 * Builds the screen that explains a season: the rules on the left, a card of star scores on the
 * right, the ladder below and a figure on the roof behind. The card has a side for the thief and
 * one for the sniper, of which the thief's is up first. Its button calls SeasonScoring.Switch, and
 * the "switch" trigger turns the card and calls OnSwitch in mid turn. The figures are not told of
 * this: a repeated check copies the state of the two sides to them.
 */
using Content.Characters;
using FE;

namespace Content.Screens;

/// <summary>How a season works: a card with the stars of each role, a few words, and the ladder.</summary>
internal static class RankSeasonInfoScene
{
    private const string Name = "rank_season_info";
    /// <summary>
    /// The ladder starts here, and both upper blocks end one gutter above it, so a single number
    /// moves the border between them.
    /// </summary>
    private const float LadderTop = 496;

    private static readonly TextTable Text = new("leaderboards_text");

    [Resource(Name)]
    private static FlowState State() => States.UnderBars(Name);

    [Scene(Name), Screen]
    private static void Build(Scene scene)
    {
        (SceneObject root, SceneObject canvas) = scene.AddScreen("Season info");
        RankSeasonInfo screen = root.Add<RankSeasonInfo>();
        Backdrop roof = root.AddBackdrop(Venue.Roof);
        canvas.AddShade();
        canvas.AddTitle(Text["HOW_IT_WORKS"], "info");

        SceneObject rules = canvas.AddPanel("Rules", Grid.Left(4, bottom: LadderTop - Theme.Gutter), Text["RULES"], icon: "book");
        SceneObject lines = rules.AddColumn("Lines", Place.Inset(new Edges(Theme.PanelPadding, 46, Theme.PanelPadding, 12)), 4);
        AddRule(lines, "star", Text["RULE_STARS"]);
        AddRule(lines, "gift", Text["RULE_PRIZES"]);
        AddRule(lines, "crown", Text["RULE_ELITE"]);
        AddRule(lines, "calendar", Text["RULE_END"]);

        AddScoring(screen, canvas.AddNode("Scoring", Grid.Right(4, bottom: LadderTop - Theme.Gutter)));
        // Takes screen.seasonScoring, which AddScoring sets, so these two calls cannot change
        // places.
        AddFigures(roof, screen.seasonScoring);
        screen.ladder = Ladder.AddTo(canvas.AddPanel("Ladder", Grid.Middle(12, LadderTop), Text["LADDER"]));
        screen.mainAnimator = root.AddMotion(new Panel { ByTriggers = true });
    }

    private static void AddRule(SceneObject column, string icon, Words rule)
    {
        // Four rules of 79 with three gaps of 4 take 328 of the column's height; a fifth would
        // bring that to 411.
        SceneObject row = column.AddNode("Rule", Place.Sized(0, 79));
        row.AddIcon(icon, Place.Left(0, 0, 42, 42), Theme.Gold);
        // The indent of 56 leaves 14 between the text and the icon, which is 42 wide.
        row.AddParagraph(rule, Place.All.Indented(56), Theme.Body.Left).AlignY = Align.Middle;
    }

    private static void AddFigures(Backdrop roof, SeasonScoring scoring)
    {
        (roof.Eye, roof.Focus) = (roof.Eye - Vector3.UnitY * 0.25f, roof.Focus - Vector3.UnitY * 0.25f);
        Figure player = Figures.Unmasked("Player", Clips.Repeating("hero"), bag: "sack");
        roof.Floor.Add(new PlayerLook(player));
        // Thief and sniper stand on the same spot, so they would run into each other if both were
        // active. What is switched is the parent of the object that each call returns.
        SceneObject thief = roof.Stand(player, Vector3.Zero, -12).Object.Parent!;
        SceneObject sniper = roof.AddSniper("longwood", Vector3.Zero, -12).Object.Parent!;
        sniper.LocalScale = new Vector3(0.82f);
        // The check hangs on the floor, not on a figure, because either figure may be switched
        // off, and it has to go on running to bring that one back.
        roof.Floor.Every(() => (thief.Active, sniper.Active) = (scoring.thiefScoring.Active, scoring.sniperScoring.Active));
    }

    private static void AddScoring(RankSeasonInfo screen, SceneObject root)
    {
        SeasonScoring scoring = screen.seasonScoring = root.Add<SeasonScoring>();
        SceneObject card = root.AddPanel("Card", Place.All);
        (scoring.thiefScoring, scoring.thiefCustomerNumbers) = AddSide(
            card,
            Text["AS_THIEF"],
            [(Text["THIEF_CAUGHT"], "cuffs"), (Text["THIEF_ESCAPED"], "run"), (Text["THIEF_ALL_ESCAPED"], "van")]
        );
        (scoring.sniperScoring, scoring.sniperCustomerNumbers) = AddSide(
            card,
            Text["AS_SNIPER"],
            [
                (Text["SNIPER_0"], "van"),
                (Text["SNIPER_1"], "cuffs"),
                (Text["SNIPER_2"], "cuffs"),
                (Text["SNIPER_3"], "cuffs"),
                (Text["SNIPER_4"], "siren"),
            ]
        );
        // Both sides fill the same card, so one must start hidden; this makes the card open on the
        // thief.
        scoring.sniperScoring.Hidden();
        // The button sits on the card, outside the two sides, so it stays whichever of them is up.
        screen.moreButton = card.AddButton(Text["OTHER_ROLE"], Place.Bottom(0, 18, 240, 42), Face.Plain, "swap").OnClick(scoring.Switch);

        scoring.mainAnimator = new Panel
        {
            OnHidden = nameof(SeasonScoring.OnHidden),
            Looks = [PanelLook.Fade with { Child = "Card" }],
        }.AddTo(root);
        // The turn gets a layer of its own, next to the states in which the panel fades in and
        // out.
        MachineLayer turns = scoring.mainAnimator.Machine!.Trigger("switch").AddLayer("Turns");
        // The clip finds its target by name, so "Card" here, in the fade and in the rest state
        // must match the name given to the panel above.
        PropertyClip turn = EliteCard.Turn("switch", "Card");
        MachineState rest = turns.Add("rest", new PropertyClip("rest", 0).Hold("Card", Property.Scale, 1));
        // The call is placed at half of the clip's length, whatever that is, so the time need not
        // be adjusted if the turn gets longer or shorter.
        MachineState turning = turns.Add("switch", turn.Calls(turn.Length / 2, nameof(SeasonScoring.OnSwitch)));
        // The trigger leads out of rest only, and turning ends only with its clip, so a turn that
        // has begun is not cut off by another.
        rest.To(turning).When("switch");
        turning.To(rest).AtEnd();
    }

    /// <summary>
    /// Adds one row for each outcome and returns the star labels in the order of the outcomes, so
    /// Numbers[0] belongs to the first. The heading's key doubles as the name of the node.
    /// </summary>
    private static (SceneObject Side, Label?[] Numbers) AddSide(SceneObject card, Words heading, (Words Outcome, string Icon)[] outcomes)
    {
        const float Room = 270;
        const float Gap = 5;
        SceneObject side = card.AddNode(heading.Key, Place.All);
        side.AddLabel(heading, Place.Row(14, 22, Theme.PanelPadding), Theme.Heading.Left);
        SceneObject rows = side.AddColumn("Outcomes", Place.Row(46, Room, 12), Gap);
        Label AddOutcome((Words Outcome, string Icon) each)
        {
            // The rows share the room whatever their number: five get (270 + 5) / 5 - 5 = 50 each,
            // and with four gaps of 5 fill 270 exactly; three get about 86.7.
            SceneObject row = rows.AddShape("Outcome", Place.Sized(0, (Room + Gap) / outcomes.Length - Gap), Shapes.Row).Object;
            row.AddIcon(each.Icon, Place.Left(12, 0, 34, 34), Theme.Quiet);
            // The right indent of 96 clears the number, which reaches 46 + 48 = 94 from the edge.
            row.AddLabel(each.Outcome, Place.All.Indented(58, 96), Theme.Value.Left);
            row.AddIcon("star", Place.Right(12, 0, 30, 30), Theme.Gold);
            return row.AddNumber("Stars", Place.Right(46, 0, 48, 32), Theme.Subtitle.Right);
        }
        return (side, [.. outcomes.Select(AddOutcome)]);
    }
}
