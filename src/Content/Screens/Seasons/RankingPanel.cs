/*
 * Builds the list side of a ranking screen and hands its parts to the LeaderboardScreen.
 * AddRankingPanel first makes the rows, then the notices over them, then for players the own row
 * at the lower edge, and last the buttons for the two views. Filling the rows is left to the
 * screen; the panel follows by repeated checks of its fields, such as hasFailed, lacksPlayer and
 * rankingView. The flag ranksClans swaps the kind of row and leaves out the own row with the room
 * kept for it. Tabs are added by a separate call, on screens that have them.
 */
namespace Content.Screens;

/// <summary>The right side of every ranking screen: its tabs, the list, the player's own row and the two views.</summary>
internal static class RankingPanel
{
    /// <summary>
    /// All rows are made at once and hidden, so the screen has no more than this many to show.
    /// </summary>
    private const int Rows = 50;
    private const float Inset = 12;
    /// <summary>
    /// The head ends at 12 + 44 = 56, which leaves 8 above the list.
    /// </summary>
    private const float HeadRoom = 64;
    /// <summary>
    /// The view buttons reach up to 17 + 42 = 59, which leaves 9 below the list.
    /// </summary>
    private const float ButtonRoom = 68;
    /// <summary>
    /// The own row's height and a gap, 56 + 8 = 64. It is kept free at the end of the list and
    /// under the notice of exclusion.
    /// </summary>
    private const float CardRoom = RankingRows.Height + 8;

    public static readonly TextTable Text = new("leaderboards_text");

    /// <summary>Tabs, or whatever else heads the list.</summary>
    public static Place Head => Place.Top(0, Inset, Grid.Span(5) - 2 * Inset, 44);

    public static SceneObject AddRankingPanel(this SceneObject canvas, LeaderboardScreen screen, bool ranksClans = false)
    {
        SceneObject panel = canvas.AddPanel("Ranking", Grid.Right(5));
        SceneObject list = panel.AddNode("List", Place.Inset(new Edges(Inset, HeadRoom, Inset, ButtonRoom)));
        // Has to come first: the own row needs the scroll view and the rows that this creates.
        AddList(screen, list, ranksClans);
        AddNotices(screen, list, ranksClans);
        // Either branch sets screen.youreNotHere, but to different things: for clans a notice over
        // the whole list, for players a strip in the slot of the own row.
        if (ranksClans)
        {
            screen.youreNotHere = list.AddEmptyNotice(Place.All, "flag", Text["CLAN_NOT_HERE_TITLE"], Text["CLAN_NOT_HERE"])
                .Object.Hidden();
        }
        else
        {
            AddOwnRow(screen, panel);
        }

        AddViews(screen, panel, ranksClans);
        return panel;
    }

    /// <summary>Tabs for the screen's four tables, and the side column's name for each.</summary>
    public static Tab[] AddRankingTabs(this SceneObject panel, TabbedLeaderboards screen, params (Words Name, Words Side)[] tables)
    {
        // At least one table is needed, as the first tab and the first table are read below
        // without a check.
        Tab[] tabs = panel.AddTabs("Tables", Head, Face.Buy, [.. tables.Select(table => table.Name)]);
        screen.topTabsCanvasGroup = tabs[0].Object.Parent!.Add<Group>();
        // The loop variables are new in each round, so every handler keeps the number of its own
        // tab.
        foreach ((int number, Tab tab) in tabs.Index())
            tab.OnChosen(() => screen.SetActiveTab(number));
        screen.tabs = [.. tabs.Zip(tables, (tab, table) => ((Toggle)tab, table.Side.Text))];
        // The first table's side name is put up at once, before any tab has been chosen.
        screen.sideTitle.Text = screen.sidebar_title = tables[0].Side;
        return tabs;
    }

    private static void AddList(LeaderboardScreen screen, SceneObject list, bool ranksClans)
    {
        screen.contentScroll = list.AddScrollView("Rows", Place.All, 5);
        screen.content = screen.contentScroll.Content.Object.Hidden();
        SceneObject bar = screen.contentScroll.Thumb!.Object.Parent!;
        // The scroll bar is shown only while the content and its first row are active, so neither
        // a list still loading nor an empty one has a bar. The first child exists because the loop
        // below fills the content.
        list.Every(() => bar.Active = screen.content.Active && screen.content.Children[0].Active);
        for (int i = 1; i <= Rows; i++)
        {
            var place = Place.Sized(0, RankingRows.Height);
            RankingRow row = ranksClans
                ? screen.content.AddClanLeaderboardEntry($"Row {i}", place)
                : screen.content.AddLeaderboardEntry($"Row {i}", place);
            row.Object.Hidden();
        }
        // The own row lies over the lower end of the list. This padding lets the last row be
        // scrolled up clear of it.
        if (!ranksClans)
            screen.content.Get<StackLayout>()!.Padding = new Edges(0, 0, 0, CardRoom);
    }

    private static void AddNotices(LeaderboardScreen screen, SceneObject list, bool ranksClans)
    {
        // The notices all fill the list's area. Those that are stored in fields are switched by
        // the screen; the two added with a condition show and hide themselves.
        screen.fetchingData = list.AddLoadingRows(Place.All, RankingRows.Height, 5).Hidden();
        screen.noResultsFound = list.AddEmptyNotice(Place.All, "trophy", Text["EMPTY_TITLE"], Text["EMPTY"]).Object.Hidden();
        list.AddWhile("Refused", Place.All, () => screen.hasFailed)
            .AddEmptyNotice(Place.All, "nowifi", Text["FAILED_TITLE"], Text["FAILED"]);
        if (!ranksClans)
        {
            list.AddWhile("Nobody near", Place.All, () => screen.lacksPlayer)
                .AddEmptyNotice(Place.All, "search", Text["NOT_HERE_TITLE"], Text["NOT_HERE_HINT"]);
        }

        // For players it sits 64 up, above the own row; for clans, which have none, it goes right
        // to the edge.
        var excluded = Place.BottomRow(ranksClans ? 0 : CardRoom, 40);
        screen.blackListContainer = list.AddShape("Excluded", excluded, Shapes.Chip(Face.Stop, 14)).Object.Hidden();
        screen.uiBlacklist = screen.blackListContainer.AddLabel(Words.For("Excluded for"), Place.Inset(new Edges(14, 0)), Theme.Value);
    }

    /// <summary>The player's own row stays at the list's lower edge for as long as the list itself does not show it.</summary>
    private static void AddOwnRow(LeaderboardScreen screen, SceneObject panel)
    {
        // The rows are collected once, so they must all exist by now; a row added later would not
        // be taken into account.
        LeaderboardEntry[] rows = [.. screen.content.Children.Select(row => row.Get<LeaderboardEntry>()!)];
        // The player's row is known by its background shape. If it is row 30 and scrolled out of
        // view, the slot shows; once it is wholly in view, the slot goes. With no such row in the
        // list the slot stays up, and can say that the player is not here.
        SceneObject slot = panel.AddWhile("Own", Place.BottomRow(ButtonRoom, RankingRows.Height, Inset), () =>
            !Array.Exists(rows, row => row.background.Shape == row.background_player && IsInView(screen.contentScroll, row))
        );
        screen.youreNotHere = slot.AddShape("Not here", Place.All, Shapes.Flat(14), Theme.NavyLight).Object.Hidden();
        screen.youreNotHere.AddLabel(Text["NOT_HERE"], Place.Inset(new Edges(16, 0)), Theme.Body);
        screen.player_button_display = slot.AddNode("Card", Place.All).Hidden();
        screen.player_button = screen.player_button_display.AddLeaderboardEntry("Own row", Place.All);
    }

    private static bool IsInView(ScrollView list, LeaderboardEntry row)
    {
        // One unit of tolerance lets a row that lies flush with the edge count as visible. Both
        // corners must be inside, so a row that is cut off does not count.
        Rect view = list.Viewport.ScreenRect.Grown(1);
        Rect place = row.background.Element.ScreenRect;
        return row.IsRunning && view.Contains(place.Min) && view.Contains(place.Max);
    }

    private static void AddViews(LeaderboardScreen screen, SceneObject panel, bool ranksClans)
    {
        // Three insets are taken off, for the two margins and the gap between the buttons, and the
        // rest is halved.
        float width = (Grid.Span(5) - 3 * Inset) / 2;
        FaceButton top = panel.AddButton(Text["TOP_50"], Place.BottomLeft(Inset, 17, width, 42), Face.Plain, "trophy");
        FaceButton own = panel.AddButton(
            Text[ranksClans ? "SHOW_CLAN" : "SHOW_ME"],
            Place.BottomRight(Inset, 17, width, 42),
            Face.Quiet,
            "search"
        );
        screen.top50Button = top.OnClick(screen.OnShowTop50);
        screen.showMeButton = own.OnClick(screen.OnShowMe);

        // Starts at Top to match the faces the buttons were just given. The check then changes
        // faces only when the view differs from the last one seen, including a screen that opens
        // on the other view.
        PlayerProfile.RankingView shown = PlayerProfile.RankingView.Top;
        panel.Every(() =>
        {
            if (shown == screen.rankingView)
                return;
            shown = screen.rankingView;
            top.Wear(shown == PlayerProfile.RankingView.Top ? Face.Plain : Face.Quiet);
            own.Wear(shown == PlayerProfile.RankingView.Top ? Face.Quiet : Face.Plain);
        });
    }
}
