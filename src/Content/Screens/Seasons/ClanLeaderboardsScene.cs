/*
 * Builds the clans' screen: a cheering figure on a heap in the backdrop, a panel of prize
 * brackets, a panel for the top prize or the time left, and the ranking table with the challenge's
 * name at its head. Build passes one ClanLeaderboards component to the helpers, which store in its
 * fields the labels, groups and row template they make.
 */
using Content.Characters;
using FE;

namespace Content.Screens;

/// <summary>The clans' challenge and what it pays, beside its table.</summary>
internal static class ClanLeaderboardsScene
{
    private const string Name = "clan_leaderboards";

    private static readonly TextTable Text = new("leaderboards_text");

    [Resource(Name)]
    private static FlowState State() => States.UnderBars(Name);

    [Scene(Name), Screen]
    private static void Build(Scene scene)
    {
        (SceneObject root, SceneObject canvas) = scene.AddScreen("Clan league");
        ClanLeaderboards screen = root.Add<ClanLeaderboards>();
        AddHoard(root.AddBackdrop(Venue.Roof));
        canvas.AddShade();
        canvas.AddTitle(Text["CLAN_LEAGUE"], "crew");
        AddBrackets(screen, canvas.AddPanel("Prizes", Grid.Left(3, bottom: 456), Text["CLAN_PRIZES"], icon: "gift"));
        AddTopPrize(screen, canvas.AddPanel("Stakes", Place.Middle(-104, -292, Grid.Span(4), 88)));

        SceneObject head = canvas.AddRankingPanel(screen, ranksClans: true).AddRow("Challenge", RankingPanel.Head, 8);
        screen.effortIcon = head.AddEffortIcons(Place.Square(36));
        screen.effortText = head.AddLabel(Words.For("Challenge name"), default, Theme.Subtitle).Yielding();
        screen._animator = root.AddMotion();
    }

    private static void AddHoard(Backdrop roof)
    {
        // Heap and figure share this spot; the figure is raised by 0.39 so that it stands up on
        // the heap and not within it.
        var middle = new Vector3(-0.47f, 0, 0);
        roof.Floor.AddChild("Heap", middle).Add(new MeshRenderer { Mesh = MeshBuilder.Mesh("clan hoard", m => m.Heap(0.85f, 260)) });
        Figure player = Figures.Unmasked("Player", Clips.Repeating("cheer"), bag: "sack");
        roof.Stand(player, middle + new Vector3(0, 0.39f, 0), yaw: 0);
        roof.Floor.Add(new PlayerLook(player));
    }

    private static void AddTopPrize(ClanLeaderboards screen, SceneObject panel)
    {
        (Group, Label) Side(Words heading, string icon)
        {
            // Both sides fill the whole panel and so lie over each other. Each has its own Group,
            // so that one can be faded without the other.
            SceneObject side = panel.AddNode(heading.Key, Place.All);
            side.AddLabel(heading, Place.Row(12, 22, 16), Theme.Heading);
            SceneObject line = side.AddRow("Line", Place.Row(36, 38, 16), 8);
            line.AddIcon(icon, Place.Square(34), Theme.Gold);
            return (side.Add<Group>(), line.AddLabel(Words.For("Value"), default, Theme.Subtitle));
        }

        (screen.rewardGroup, screen.topReward) = Side(Text["TOP_PRIZE"], "trophy");
        (screen.timerGroup, screen.effortTime) = Side(Text["TIME_LEFT"], "clock");
        // The prize is what shows first; with both at full alpha, two headings would be drawn on
        // the same spot.
        screen.timerGroup.Alpha = 0;
    }

    private static void AddBrackets(ClanLeaderboards screen, SceneObject panel)
    {
        screen.rankEntries = panel.AddScrollView("Brackets", Place.Inset(new Edges(12, 50, 2, 14)), 5).Content.Object;

        // The pattern for the rows of rankEntries. It hangs on the panel and not in the scroll
        // content, so it is not counted among the rows there.
        SceneObject row = panel.AddShape("Bracket", Place.Sized(0, RankingRows.Height), Shapes.Row).Object.Hidden();
        (SceneObject, Label) Prize(string currency)
        {
            // Cash and gold put their icon and amount at the same place, so a row has room for one
            // of them at a time. The currency also names the icon: "cash" gives money_cash.
            SceneObject prize = row.AddNode(currency, Place.All);
            prize.AddIcon($"money_{currency}", Place.Right(10, 0, 36, 36));
            return (prize, prize.AddNumber("Amount", Place.Right(50, 0, 96, 28), Theme.Name.Right));
        }

        ClanChallengeRankEntry entry = screen.rankEntryTemplate = row.Add<ClanChallengeRankEntry>();
        entry.range = row.AddNumber("Places", Place.Left(18, 0, 100, 28), Theme.Name.Left.In(Theme.Quiet));
        (entry.rewardCash, entry.cashAmount) = Prize("cash");
        (entry.rewardGold, entry.goldAmount) = Prize("gold");
    }
}
