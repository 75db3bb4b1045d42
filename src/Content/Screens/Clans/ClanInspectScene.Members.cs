/*
 * Builds the clan screen's members tab and the rows of its list. AddProfileTab fills the
 * ClanProfileTab with facts, buttons, the scrolling list and the notice for a list that stayed
 * empty; AddQuickHeists adds the small buttons for joining a party. BuildMember supplies the row
 * template that the tab loads by MemberName, with AddMemberLine making the part that always
 * belongs to the row and AddMemberActions the part that opens under it. Rows know nothing of the
 * tab and send their clicks upwards by method name.
 */
using FE;
using static Content.Screens.ClanLayout;

namespace Content.Screens;

internal static partial class ClanInspectScene
{
    private const string MemberName = "ClanMemberEntry";
    /// <summary>
    /// Three bays of 36 with two gaps of 10 take 128 of the 130 given to their row; a fourth would
    /// need more room.
    /// </summary>
    private const int QuickHeists = 3;

    private static ClanProfileTab AddProfileTab(ClanInspect screen, SceneObject canvas)
    {
        ClanProfileTab tab = canvas.AddClanTab<ClanProfileTab>("Members", isFirst: true);
        SceneObject page = tab.content.AddNode("Page", Page);
        tab.clanInspect = screen;
        // Copies the reference now, so the chat tab must have been built before this method runs.
        tab.clanChat = screen.clanChatTab;
        tab.badgeTemplate = ClanBadges.Template;
        SceneObject facts = page.AddRow("Facts", Place.Row(0, 42).Indented(6, 270), 14, Align.Start);
        tab.clanID = facts.AddLabel(Words.For("Number"), default, Theme.Body.Sized(14));
        tab.clanPrivacy = facts.AddFact("Privacy", "unlock", 14);
        tab.clanMinLevel = facts.AddFact("Least level", "up", 14);
        tab.clanRegion = facts.AddFact("Region", "globe", 14);
        AddQuickHeists(tab, page.AddRow("Quick jobs", Place.TopRight(132, 0, 130, 38), 10));
        // Edit and leave share this corner, so only one of them should be visible at a time. Leave
        // is the one shown at the start.
        var corner = Place.TopRight(3, 0, 116, 38);
        tab.editButtonObj = page.AddButton(Text["EDIT"], corner, Face.Quiet, "edit").OnClick(screen.ShowEditTab).Object.Hidden();
        tab.leaveClanButtonObj = page.AddButton(Text["LEAVE"], corner, Face.Quiet, "exit").OnClick(tab.OnLeaveClan).Object;

        SceneObject well = page.AddWell("Well", Place.Inset(new Edges(0, 54, 0, 0)));
        // The facts above end at 42 and the well begins at 54.
        SceneObject rows = tab.memberContent = well.AddScrollView("List", Place.Inset(8), 6).Content.Object;
        tab.rowTemplate = Resources.Load<ClanMemberEntry>(MemberName)!;
        tab.gettingMembers = well.AddLoadingRows(Place.Inset(8));
        // Shown once loading is over, the player has a clan and no member row exists. The pattern
        // fails for a null ID as well as an empty one. Rows are looked for by component, so other
        // children of the list don't count.
        well.AddWhile("Nobody", Place.Sized(440, 200), () =>
                !tab.gettingMembers.Active
                && PlayerProfile.instance.clanID is { Length: > 0 }
                && rows.GetInChildren<ClanMemberEntry>() == null
            )
            .AddEmptyNotice(Place.All, "nowifi", Text["NO_LIST"], Text["NO_MEMBERS_LINE"]);
        return tab;
    }

    /// <summary>A van for each of the first parties that have a seat free; the others stand empty.</summary>
    private static void AddQuickHeists(ClanProfileTab tab, SceneObject row)
    {
        // Both sounds hang on the row itself and use the same cue name; the tab tells them apart
        // by the fields they are stored in.
        UISpotEffectOnCue Cue(string sound) => row.AddCue(sound, cue: "onClick");
        (tab.positiveButtonCue, tab.negativeButtonCue) = (Cue("van-horn"), Cue("error"));
        (tab.quickHeists, tab.quickHeistFlash) = (new Button[QuickHeists], new SceneObject[QuickHeists]);
        // Each pass of foreach has its own index, so every click handler keeps the right one, 0 to
        // 2. A plain for loop would share one variable, and all the handlers would pass 3.
        foreach (int index in Enumerable.Range(0, QuickHeists))
        {
            SceneObject bay = row.AddShape($"Job {index + 1}", Place.Square(36), Shapes.Well).Catching().Object;
            bay.AddIcon("van", Place.Square(26), Face.Quiet.Top);
            // The sign's parent is stored and hidden, so that the whole sign goes and not just its
            // inner part.
            tab.quickHeistFlash[index] = bay.AddSign("Waiting", Place.Square(34), "van", Face.Go).Object.Parent!.Hidden();
            tab.quickHeists[index] = bay.Add<Button>().OnClick(() => tab.OnQuickPartyJoin(index));
        }
    }

    [Template(MemberName)]
    private static SceneObject BuildMember()
    {
        SceneObject root = ScreenKit.NewNode(MemberName, Place.Sized(754, 58));
        // Collapsed and expanded grounds use the same sprites, so opening a row changes its height
        // and buttons but not its look.
        ClanMemberEntry entry = root.AsRow(
            new ClanMemberEntry
            {
                collapsedBkg = Shapes.Row,
                expandedBkg = Shapes.Row,
                collapsedBkgSelected = ChosenRow,
                expandedBkgSelected = ChosenRow,
            },
            nameof(ClanProfileTab.OnSelectMember)
        );
        // The entry needs both the image, to swap its sprite, and the object, to show or hide it.
        // The collapsed set is visible at first and the expanded set hidden.
        entry.backgroundCollapsed = (entry.backgroundCollapsedImage = root.AddGround("Ground", Shapes.Row)).Object;
        entry.backgroundExpanded = (entry.backgroundExpandedImage = root.AddGround("Open ground", Shapes.Row)).Object.Hidden();
        entry.glowCollapsed = root.AddGround("Edge", Shapes.Ring(2, 14), Theme.Violet).Object.Hidden();
        entry.glowExpanded = root.AddGround("Open edge", Shapes.Ring(2, 14)).Object.Hidden();
        // The assignment inside the call is done first, so simpleInfo is already set when the line
        // is filled.
        AddMemberLine(entry, entry.simpleInfo = root.AddNode("Line", Place.Sized(0, 58)));
        AddMemberActions(entry, entry.expandedInfo = root.AddNode("Actions", Place.Sized(0, 58)).Hidden());
        return root;
    }

    private static void AddMemberLine(ClanMemberEntry entry, SceneObject line)
    {
        // The profile is tested first, so isOwn isn't read while there is no player. The condition
        // is a function because the row's member is known only after the row is made.
        line.AddWhile("Own", Place.Inset(2), () => PlayerProfile.instance != null && entry.isOwn).AddShape("Ground", Place.All, OwnRow);
        Image head = line.AddPortrait("Head", Place.Left(16, -1, 40, 40), Theme.Violet);
        (entry.maskDisplay, entry.simpleMaskLoader) = (head.Element, head.Object.Add(new MaskLoader { Target = head }));
        (entry.onlineSprite, entry.offlineSprite) = (Shapes.Chip(Face.Go), Shapes.Chip(Face.Off));
        // Reads the offline sprite from the entry, so the sprites must be assigned before this
        // line. A member counts as offline until the tab says otherwise.
        entry.simpleOnlineState = line.AddShape("Presence", Place.Left(50, -16, 11, 11), entry.offlineSprite);
        entry.simpleName = line.AddLabel(Words.For("Name"), Place.Left(74, 10, 230, 24), Theme.Value.Left.Sized(18));
        entry.simpleRole = line.AddLabel(Words.For("Role"), Place.Left(74, -12, 230, 20), Theme.Note.Left.In(Theme.Quiet));
        entry.simpleInHeist = line.AddTag(Text["HAS_A_JOB"], Place.Left(360, 0, 0, 21), Theme.Mint).Object.Parent!;
        line.AddLabel(Text["LEVEL"], Place.Right(262, 0, 56, 20), Theme.Note.Right.In(Theme.Quiet));
        entry.simpleLevel = line.AddNumber("Level number", Place.Right(226, 0, 30, 24), Theme.Value.Left);
        entry.simpleRankBadgeLocator = line.AddNode("Rank", Place.Right(170, 0, 38, 38));
        // A hidden pattern for the badge, of the same 38 as the place where it is to stand.
        entry.rankBadgeTemplate = line.AddRankBadge("Rank badge", Place.Square(38));
        entry.rankBadgeTemplate.Object.Hidden();
        entry.rankValue = line.AddNumber("Rank number", Place.Right(138, 0, 30, 24), Theme.Value.Left);
        (entry.rankEliteColor, entry.rankNormalColor) = (Theme.Gold, Theme.Text);
        entry.simpleScore = line.AddNumber("Score", Place.Right(46, 0, 80, 24), Theme.Value.Right.Sized(19));
        entry.effortIcon = line.AddChallengeIcons(Place.Right(12, 0, 28, 28));
    }

    private static void AddMemberActions(ClanMemberEntry entry, SceneObject actions)
    {
        actions.Add<ComesIntoView>();
        SceneObject seats = entry.heistInfo = actions.AddRow("Seats", Place.Left(74, 6, 110, 24), 10, Align.Start);
        (entry.partySlotFull, entry.partySlotEmpty) = (Shapes.Chip(Face.Go), Shapes.Chip(Face.Off));
        // One seat for each thief a party can hold, all empty at first. They use partySlotEmpty,
        // which must therefore be set above. Four seats need 4 * 16 + 3 * 10 = 94 of the row's
        // 110.
        entry.partyMembers =
        [
            .. Enumerable
                .Range(0, ClanMemberEntry.MAX_THIEVES_IN_PARTY)
                .Select(_ => seats.AddShape("Seat", Place.Square(16), entry.partySlotEmpty)),
        ];
        // Sent from the entry's object up through its parents, so the row needs no reference to
        // the tab; the name must match a method of ClanProfileTab.
        entry.joinHeistButton = actions
            .AddButton(Text["JOIN_JOB"], Place.Left(196, 7, 140, 40), Face.Go, "van")
            .OnClick(() => entry.Object.SendUpwards(nameof(ClanProfileTab.OnMemberJoinPartyClick)));
        // The button and its object are kept separately, so that it can be both switched and
        // hidden.
        entry.joinHeistButtonObj = entry.joinHeistButton.Object;
        entry.changeMembershipButtonObj = actions
            .AddButton(Text["MANAGE"], Place.Right(16, 7, 190, 40), Face.Plain, "edit")
            .OnClick(() => entry.Object.SendUpwards(nameof(ClanProfileTab.OnChangeMembership)))
            .Object;
    }
}
