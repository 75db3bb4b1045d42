/*
 * Builds the screen on which a clan is searched for or founded, and hands each control to the
 * component that uses it: ClanJoin for the frame, ClanJoinTab and ClanCreateTab for the two pages.
 * Build lays out the frame, then both pages; headers call the screen, while buttons and scrolling
 * call the tabs. The roof is not told of a selection: it asks for the badge through a delegate
 * that looks at both tabs. Rows are not built with the screen, but come from the BuildEntry
 * template, which AddList loads by name.
 */
using FE;
using static Content.Screens.ClanLayout;

namespace Content.Screens;

/// <summary>Finding or founding a clan. The banner tries on the badge that is selected, or being made.</summary>
internal static class ClanJoinScene
{
    private const string Name = "clan_join";
    /// <summary>
    /// Ties the template to the Resources.Load call in AddList, so both must go on using this one
    /// constant.
    /// </summary>
    private const string EntryName = "ClanJoinEntry";
    /// <summary>
    /// Also sets the left edge of the list: the well starts at 164 + 12 = 176, clear of the
    /// regions.
    /// </summary>
    private const float RegionsWidth = 164;
    /// <summary>
    /// The level warning is placed from this too, at 296 + 20 = 316, so it stays to the left of the
    /// main button.
    /// </summary>
    private const float MainWidth = 296;

    [Resource(Name)]
    private static FlowState State() => States.UnderBars(Name);

    [Scene(Name), Screen]
    private static void Build(Scene scene)
    {
        (SceneObject root, SceneObject canvas) = scene.AddScreen("Clans");
        // Has to exist before the headers, which bind its methods. Its tab fields are filled only
        // further down, so neither Show method may run before Build is through.
        ClanJoin screen = root.Add<ClanJoin>();
        canvas.AddShade();
        canvas.AddTitle(Text["CLANS"], "crew");
        AddPitch(canvas);
        Tab[] headers = canvas.AddTabPanel([Text["TAB_FIND"], Text["TAB_FOUND"]], ["search", "flag"]);
        (screen.joinTab, screen.createTab) = (headers[0].Opens(screen.ShowJoinTab), headers[1].Opens(screen.ShowCreateTab));
        ClanJoinTab list = screen.clanJoinTab = AddJoinTab(canvas);
        ClanCreateTab form = screen.clanCreateTab = AddCreateTab(canvas);
        // The founding form wins while its content is active; otherwise the selected clan's badge
        // is taken. With nothing selected the result is null, which leaves the banner bare. The
        // roof asks again at every late step, so changing tabs needs no event.
        ClanRoof.AddTo(root, () => form.content.Active ? form.badgeIndices : list.selectedClan.Live()?.cachedClan?.badge);
        screen.mainAnimator = root.AddMotion(nameof(screen.OnAnimationShown), nameof(screen.OnAnimationHidden));
        screen.mainAnimator.Machine!.Bool(UiScreen.PurchaseParam);
    }

    private static void AddPitch(SceneObject canvas)
    {
        // Rows start at 44, 78 and 112, and the last icon ends at 142 of the card's 160. A fourth
        // would end at 176, so it needs a higher card.
        SceneObject card = canvas.AddPanel("Pitch", Card(160), Text["PITCH"]);
        (string Icon, Words Line)[] reasons =
        [
            ("van", Text["PITCH_JOBS"]),
            ("gift", Text["PITCH_GIFTS"]),
            ("trophy", Text["PITCH_CHALLENGE"]),
        ];
        foreach ((int row, (string icon, Words line)) in reasons.Index())
        {
            card.AddIcon(icon, Place.TopLeft(18, 44 + row * 34, 30, 30), Theme.Violet);
            card.AddLabel(line, Place.Row(44 + row * 34, 30, 20).Indented(38), Theme.Body.Left.Sized(16));
        }
    }

    private static ClanJoinTab AddJoinTab(SceneObject canvas)
    {
        // Being first, its content starts active and that of the founding tab inactive, which is
        // also what the roof's choice of badge relies on.
        ClanJoinTab tab = canvas.AddClanTab<ClanJoinTab>("Find", isFirst: true);
        SceneObject page = tab.content.AddNode("Page", Page).Add<ClanOther>().Object;
        tab.manualFind = page.AddField("Search", Place.Row(2, 44).Indented(0, 144), Text["SEARCH_HINT"], RegexHelper.MaxNickLength);
        // The submitted text is dropped, so that this and the button below run the very same call.
        tab.manualFind.Submitted.Bind(_ => tab.OnFindClicked());
        page.AddButton(Text["FIND"], Place.TopRight(3, 1, 128, 42), Face.Plain, "search").OnClick(tab.OnFindClicked);
        tab.regionTemplate = ClanForm.RegionTemplate;
        tab.regionContent = page.AddColumn("Regions", Place.TopLeft(0, 60, RegionsWidth, 372), 7);
        AddList(tab, page.AddWell("Well", Place.Inset(new Edges(RegionsWidth + 12, 60, 0, 0))));

        // Both join buttons have the same place and handler, and differ in words and face. The one
        // for applying starts hidden; whoever shows one must hide the other, or they overlap.
        tab.joinButton = tab
            .content.AddButton(Text["JOIN"], Action(0, MainWidth), Face.Go, "useradd", isMain: true)
            .OnClick(tab.OnJoinClicked);
        tab.privateJoinButton = tab
            .content.AddButton(Text["APPLY"], Action(0, MainWidth), Face.Crew, "mail", isMain: true)
            .OnClick(tab.OnJoinClicked);
        (tab.joinButtonObj, tab.privateJoinButtonObj) = (tab.joinButton.Object, tab.privateJoinButton.Object.Hidden());
        // A null on either side makes the comparison false, so no warning shows without a selected
        // clan or a profile. A least level of 12 warns a player at 11 but not one at 12. This only
        // shows the text and does not touch the buttons.
        tab.content.AddWhile("Too low", Action(MainWidth + 20, 480), () =>
                tab.selectedClan.Live()?.cachedClan?.minLevel > PlayerProfile.instance.Live()?.Level
            )
            .AddLabel(Text["TOO_LOW"], Place.All, Theme.OnScene.Right.In(Theme.TooDear));
        return tab;
    }

    private static void AddList(ClanJoinTab tab, SceneObject well)
    {
        ScrollView view = tab.clansScroll = well.AddScrollView("Clans", Place.Inset(8), 6);
        tab.clansContent = view.Content.Object;
        // The list takes its rows from the tab as its data source. The prefab is loaded while the
        // screen is being built, so a missing template would fail here and not at the first row.
        UnlimitedScrollList list = view.Object.Add(
            new UnlimitedScrollList
            {
                dataSource = tab,
                scrollRect = view,
                listItemPrefab = Resources.Load<ClanJoinEntry>(EntryName)!.Object,
            }
        );
        // Two listeners hear each scroll, the list and the tab; dropping either binding leaves the
        // other working.
        view.Scrolled.Bind(list.OnScroll);
        view.Scrolled.Bind(tab.OnScrolled);
        // Placeholders show only for a fetch into an empty list. If rows are already there, a
        // further fetch leaves them in view.
        well.AddWhile("Fetching", Place.Inset(8), () => tab.isFetching && tab.clansContent.Children.Count == 0).AddLoadingRows(Place.All);
        // Shares its place with the notice below; both start hidden, and the tab holds them to
        // show one at a time.
        tab.noClans = well.AddEmptyNotice(Place.Sized(440, 200), "search", Text["NO_CLANS"], Text["NO_CLANS_LINE"]).Object.Hidden();
        tab.unreachable = well.AddEmptyNotice(Place.Sized(440, 200), "nowifi", Text["NO_LIST"], Text["NO_LIST_LINE"]).Object.Hidden();
    }

    private static ClanCreateTab AddCreateTab(SceneObject canvas)
    {
        ClanCreateTab tab = canvas.AddClanTab<ClanCreateTab>("Found");
        ClanForm.AddTo(tab);
        FaceButton found = tab.content.AddButton(Text["FOUND"], Action(0, MainWidth), Face.Buy, isMain: true).OnClick(tab.OnCreateClicked);
        // Makes room for the price chip, which is 116 wide and 12 from the right edge. A wider
        // chip needs a larger cut here.
        found.Label.Element.OffsetMax -= new Vector2(124, 0);
        tab.createCostLabel = found
            .Look.Content.AddShape("Chip", Place.Right(12, 0, 116, 38), Shapes.Flat(Shapes.Round), Theme.Ink.WithAlpha(0.36f))
            .Object.AddNumber("Price", Place.Inset(4), Theme.OnScene.Sized(20));
        return tab;
    }

    [Template(EntryName)]
    private static SceneObject BuildEntry()
    {
        SceneObject root = ScreenKit.NewNode(EntryName, Place.Sized(578, 56));
        ClanJoinEntry entry = root.AsRow(new ClanJoinEntry { badgeTemplate = ClanBadges.Template }, nameof(ClanJoinTab.OnClanClicked));

        SceneObject line = entry.simpleInfo = root.AddShape("Line", Place.Sized(0, 56), Shapes.Row).Object;
        entry.simpleClanBadgeParent = line.AddNode("Badge", Place.Left(10, 0, 46, 46));
        entry.simpleClanName = line.AddPlayerText("Name", Place.Left(66, 0, 200, 26), Theme.Value.Left.Sized(18));
        (entry.simplePrivateIcon, entry.simplePrivateState) = AddPrivacy(line, Place.Right(214, 0, 92, 24));
        entry.simpleMinLevel = line.AddLabel(Words.For("Least level"), Place.Right(98, 0, 110, 24), Theme.Body.Sized(14));
        entry.simpleMemberCount = line.AddRow("Size", Place.Right(12, 0, 84, 24), 0, Align.End).AddFact("Members", "crew");

        SceneObject card = entry.expandedInfo = root.AddShape("Card", Place.Sized(0, 128), ChosenRow).Object.Hidden();
        card.Add<ComesIntoView>();
        card.AddShape("Edge", Place.All, Shapes.Ring(2, 14));
        entry.expandedClanBadgeParent = card.AddNode("Large badge", Place.Left(12, 0, 96, 96));
        entry.expandedClanName = card.AddPlayerText("Name", Place.Row(10, 30).Indented(120, 130), Theme.Name.Left.Sized(22));
        entry.expandedClanID = card.AddLabel(Words.For("Number"), Place.TopRight(16, 14, 110, 22), Theme.Note.Right.In(Theme.Quiet));
        entry.expandedDescription = card.AddParagraph(
                Words.For("Description"),
                Place.Row(44, 44).Indented(120, 16),
                Theme.Body.Left.Sized(16).In(Theme.Text)
            )
            .Literal();
        SceneObject facts = card.AddRow("Facts", Place.BottomRow(10, 26).Indented(118), 20, Align.Start);
        entry.expandedMemberCount = facts.AddFact("Members", "crew");
        entry.expandedMinLevel = facts.AddFact("Least level", "up");
        (entry.expandedPrivateIcon, entry.expandedPrivateState) = AddPrivacy(facts, default);
        // The look finds its child by name, so "Large badge" must match the node made above.
        entry.anim = new Panel
        {
            ByTriggers = true,
            ShowSeconds = Theme.Normal,
            Looks = [PanelLook.Pop with { Child = "Large badge" }],
        }.AddTo(card);
        return root;
    }

    /// <summary>
    /// Returns both parts, since each form of the row keeps its own pair. The card passes a default
    /// place because its parent is a row that sets out its children.
    /// </summary>
    private static (SceneObject Icon, Label State) AddPrivacy(SceneObject parent, Place place)
    {
        SceneObject row = parent.AddRow("Privacy", place, 2);
        return (
            row.AddIcon("lock", Place.Square(20), Theme.Gold).Object,
            row.AddLabel(Words.For("Privacy"), default, Theme.Body.Sized(14))
        );
    }
}
