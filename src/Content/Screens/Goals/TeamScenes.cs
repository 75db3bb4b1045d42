/*
 * Builds two views of a team event: a full screen for choosing a side, and a small scoreboard
 * placed among the hub's widgets. BuildChoice makes one AffiliateCard per side through AddCard,
 * and BuildScoreboard makes one score row per side through AddScore. Both take their colours from
 * Sides by index, so the order of cards and rows has to stay the same in the two views.
 */
using FE;
using Tutorial;

namespace Content.Screens;

/// <summary>The choice of a side before a team event, and the event's scores in the hub.</summary>
internal static class TeamScenes
{
    private const string Name = "choose_affiliation";
    /// <summary>
    /// Index 0 is the left side and index 1 the right, in the choice and on the scoreboard alike.
    /// </summary>
    private static readonly Face[] Sides = [Face.Plain, Face.Crew];
    private static readonly TextTable Text = new("goals_text");

    [Resource(Name)]
    private static FlowState State() =>
        new()
        {
            _uiScreen = Name,
            _navBarAction = FlowState.NavBarAction.ShowMoveEnd,
            _invokeUiPostMove = true,
            _musicTag = MusicTag.Menus,
        };

    [Scene(Name), Screen]
    private static void BuildChoice(Scene scene)
    {
        (SceneObject root, SceneObject canvas) = scene.AddScreen("Team choice");
        AffiliationChoice screen = root.Add<AffiliationChoice>();
        canvas.AddVeil("Veil", 0.45f);
        screen._title = canvas.AddRibbon(Words.For("Contest"), Place.Top(0, 96, 560, 54), Face.Buy);
        canvas.AddLabel(Text["TEAM_QUESTION"], Place.Top(0, 162, 900, 30), Theme.OnScene.Sized(21));
        // Cards are 340 wide and centred at -230 and 230, so they cover -400 to -60 and 60 to 400.
        // The gap of 120 holds the label of width 100 added next.
        screen._cards = [AddCard(canvas, -230, Sides[0]), AddCard(canvas, 230, Sides[1])];
        canvas.AddLabel(Text["TEAM_OR"], Place.Middle(0, -50, 100, 60), Theme.Headline.In(Theme.Gold));
        canvas.AddLabel(Text["TEAM_RULE"], Place.Bottom(0, 32, 1000, 26), Theme.OnScene.Sized(18));
        screen._animator = root.AddMotion();
    }

    private static AffiliateCard AddCard(SceneObject canvas, float x, Face face)
    {
        SceneObject panel = canvas.AddPanel("Side", Place.Middle(x, -56, 340, 428), edge: face.Top);
        panel.AddRays("Rays", Place.Top(0, -4, 310, 310), face.Top);
        AffiliateCard card = panel.Add(
            new AffiliateCard
            {
                _icon = panel.AddIcon(null, Place.Top(0, 24, 256, 256)),
                _name = panel.AddLabel(Words.For("Name"), Place.Row(284, 48, 20), Theme.Title.Sized(36)),
            }
        );
        panel.AddButton(Text["TEAM_JOIN"], Place.BottomRow(30, 64, 28), face, "flag").OnClick(card.OnClickJoin);
        return card;
    }

    [HubPiece]
    private static void BuildScoreboard(HubScene hub)
    {
        SceneObject root = hub.Widgets.AddNode("Team scores", HubScene.Scoreboard);
        AffiliateMiniScoreboard board = root.Add(
            new AffiliateMiniScoreboard { _maskEquipped = Icons.Get("check"), _maskUnequipped = Icons.Get("warn") }
        );
        // The board sits on root, outside the node this condition switches, so hiding the card
        // does not switch off the board with it.
        SceneObject card = root.AddWhile("Scoreboard", Place.All, () => board.hasEvent && !TutorialManager.inTutorial);
        card.AddShape("Ground", Place.All, Shapes.Panel(18))
            .Catching()
            .Object.Add<ClickSound>()
            .Object.Add<Button>()
            .OnClick(board.OnClickCard);
        board._title = card.AddLabel(Words.For("Contest"), Place.Row(10, 24, 14), Theme.Value);
        board._date = card.AddLabel(Words.For("Date"), Place.Row(33, 18, 14), Theme.Note);
        // At 118 wide and centred 63 to either side, the rows end 4 from the middle, which leaves
        // 8 between them.
        board._rows = [AddScore(card, -63, Sides[0]), AddScore(card, 63, Sides[1])];

        var foot = Place.BottomRow(13, 34, 14);
        // The button starts hidden and shares its place with the rule below, which shows whenever
        // the button's node is inactive. Switching this one node therefore swaps the two.
        board._equipButtonRoot = card.AddButton(Text["TEAM_WEAR"], foot, Face.Go, "mask").OnClick(board.OnClickEquip).Object.Hidden();
        board._rule = card.AddWhile("Rule", foot, () => !board._equipButtonRoot.Active)
            .AddLabel(Words.For("Rule"), Place.All, Theme.Note.In(Theme.Quiet));
    }

    /// <summary>
    /// Leaves the icon for the player's own side without a picture; the board's check and warn
    /// sprites are set in BuildScoreboard.
    /// </summary>
    private static AffiliateMiniScoreboard.ScoreRow AddScore(SceneObject card, float x, Face face)
    {
        SceneObject row = card.AddShape("Side", Place.Top(x, 58, 118, 50), Shapes.Row).Object;
        return new()
        {
            _image = row.AddPortrait("Mask", Place.Left(7, 0, 38, 38), face.Top),
            _score = row.AddNumber("Score", Place.Right(8, 0, 60, 28), Theme.Name.Right),
            _playerMembership = row.AddIcon(null, Place.BottomLeft(32, -2, 24, 24), Theme.Gold).Named("Own side"),
        };
    }
}
