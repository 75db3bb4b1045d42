/*
 * Assembles the screen of the player's own clan and connects its parts. Build creates the
 * ClanInspect component, then the headers, the four tabs, the card, the shared buttons and the
 * popups, and stores each in the screen's fields. The tabs come from methods of this class, and
 * clicks go to methods of the screen or of the tab concerned. Later steps read fields that earlier
 * ones set, so the order in Build matters.
 */
using FE;
using static Content.Screens.ClanLayout;

namespace Content.Screens;

/// <summary>The player's clan: its card under the banner, and members, chat, board and settings in the panel.</summary>
internal static partial class ClanInspectScene
{
    /// <summary>
    /// Names the scene and the flow state alike, so that the two belong together.
    /// </summary>
    private const string Name = "clan_inspect";
    private const float SideWidth = 208;

    [Resource(Name)]
    private static FlowState State() => States.UnderBars(Name);

    [Scene(Name), Screen]
    private static void Build(Scene scene)
    {
        (SceneObject root, SceneObject canvas) = scene.AddScreen("Clan");
        ClanInspect screen = root.Add<ClanInspect>();
        canvas.AddShade();
        canvas.AddTitle(Text["CLAN"], "crew");
        AddHeaders(screen, canvas);
        // Chat comes before members, because AddProfileTab copies clanChatTab from the screen.
        screen.clanChatTab = AddChatTab(screen, canvas);
        screen.clanProfileTab = AddProfileTab(screen, canvas);
        screen.clanLeaderboardTab = AddBoardTab(canvas);
        screen.clanEditTab = AddEditTab(screen, canvas);
        // The card lies outside the tabs, but its fields belong to the profile tab, which must
        // exist by now.
        AddCard(screen.clanProfileTab, canvas.AddPanel("Card", Card(196)).Add<ClanMine>().Object);
        AddCommonButtons(screen, canvas);
        screen.clanGiftPopup = canvas.AddGiftsNotice();
        // Needs the chat tab, as the next line needs the profile tab. The gift button made in
        // AddChatTab reads giftPurchase only when clicked, so it may be set this late.
        screen.giftPurchase = canvas.AddGiftPurchase(screen.clanChatTab);
        screen.clanProfileTab.clanChangeMembership = canvas.AddMembershipPopup(screen.clanProfileTab);
        // Asked for through a function, because the answer changes: while settings are open it
        // gives the badge being edited, otherwise the badge stored in the profile.
        ClanRoof.AddTo(root, () =>
            screen.mode == ClanInspect.Mode.EDIT ? screen.clanEditTab.badgeIndices : PlayerProfile.instance.clanBadge
        );
        screen.mainAnimator = root.AddMotion();
    }

    private static void AddHeaders(ClanInspect screen, SceneObject canvas)
    {
        // Titles and icons are paired by position, and the indices below follow the same order:
        // members, chat, board, settings.
        Tab[] headers = canvas.AddTabPanel(
            [Text["TAB_MEMBERS"], Text["TAB_CHAT"], Text["TAB_BOARD"], Text["TAB_SETTINGS"]],
            ["crew", "chat", "trophy", "gear"]
        );
        screen.profileTab = headers[0].Opens(screen.ShowProfileTab);
        screen.chatTab = headers[1].Opens(screen.ShowChatTab);
        screen.leaderboardTab = headers[2].Opens(screen.ShowLeaderboardTab);
        screen.editTab = headers[3].Opens(screen.ShowEditTab);
        screen.editTabHolderActive = headers[3].Object;

        SceneObject locked = screen.editTabHolderInactive = headers[3].Object.Parent!.AddRow("Leader only", default, 4).Hidden();
        locked.Add(new LayoutSize { Flexible = 1 });
        locked.AddIcon("lock", Place.Square(24), Face.Quiet.Top);
        locked.AddLabel(Text["TAB_SETTINGS"].Text, default, Theme.Name.Sized(19).In(Face.Quiet.Top));
    }

    private static void AddCard(ClanProfileTab tab, SceneObject card)
    {
        // The badge ends at 14 + 76 = 90, and the name begins at 100.
        tab.clanBadgeParent = card.AddNode("Badge", Place.TopLeft(14, 12, 76, 76));
        tab.clanName = card.AddPlayerText("Clan name", Place.Row(18, 32).Indented(100, 16), Theme.Subtitle.Left.Sized(24));
        SceneObject facts = card.AddRow("Facts", Place.Row(52, 26).Indented(98), 18, Align.Start);
        (tab.clanNumMembers, tab.clanRank) = (facts.AddFact("Members", "crew"), facts.AddFact("Place", "trophy"));

        // The members are counted later than the rest is shown.
        tab.clanNumMembers.Object.Add(new LayoutSize { Least = new Vector2(44, 0) });

        // The whole well is one button, so it has to catch the pointer itself. Its texts start at
        // 62, past the icon that ends at 54, and stop 84 from the right, clear of the picture that
        // reaches 76.
        SceneObject challenge = card.AddShape("Challenge", Place.BottomRow(14, 86, 14), Shapes.Well).Catching().Object;
        challenge.Add<ClickSound>().Object.Add<Button>().OnClick(tab.OnChallengeClick);
        tab.challengeIcon = challenge.AddChallengeIcons(Place.Left(10, 0, 44, 44));
        challenge.AddLabel(Text["THIS_WEEK"], Place.Row(8, 20).Indented(62, 84), Theme.Heading.Left.Sized(13));
        tab.challengeDescription = challenge.AddLabel(Words.For("Challenge name"), Place.Row(29, 24).Indented(62, 84), Theme.Value.Left);
        tab.challengeTime = challenge.AddRow("Time", Place.Row(55, 22).Indented(60), 0, Align.Start).AddFact("Time left", "clock", 14);
        challenge.AddIcon("thing_gold", Place.Right(14, 8, 62, 62));
        tab.challengeRewardAmount = challenge.AddNumber("Prize", Place.Right(8, -26, 74, 22), Theme.OnScene.In(Theme.Gold));
    }

    private static void AddCommonButtons(ClanInspect screen, SceneObject canvas)
    {
        // One node holds the buttons, so the screen can show or hide them together.
        SceneObject row = screen.commonButtons = canvas.AddNode("Common buttons", Place.All);
        // Offsets and widths run on with gaps of 16: 0 + 296, then 312 + 312, then 640 + 172.
        FaceButton gifts = row.AddButton(Text["GIFTS"], Action(640, 172), Face.Crew, "gift").OnClick(screen.OnClaimClanGifts);
        // The mark follows the count by itself and disappears when no gift is waiting.
        gifts.Object.AddWhile("Waiting", Place.TopRight(-6, -8, 24, 24), () => screen.giftsWaiting > 0).AddBadge("!", Place.Sized(0, 21));
        row.AddButton(Text["PLAY_CHALLENGE"], Action(312, 312), Face.Plain, "target").OnClick(screen.OnPlayChallenge);
        // Kept by the profile tab although it stands among the common buttons, so that tab must
        // have been built.
        screen.clanProfileTab.startHeistButton = row.AddButton(Text["START_JOB"], Action(0, 296), Face.Buy, "van", isMain: true)
            .OnClick(screen.OnCreateParty);
    }

    private static ClanChatTab AddChatTab(ClanInspect screen, SceneObject canvas)
    {
        ClanChatTab tab = canvas.AddClanTab<ClanChatTab>("Chat");
        SceneObject page = tab.content.AddNode("Page", Page);
        (tab.clanInspect, tab.badgeTemplate) = (screen, ClanBadges.Template);
        page.AddIcon("pin", Place.TopLeft(2, 5, 32, 32), Theme.Gold);
        // Typing, submitting and leaving the field are reported separately, which lets the tab
        // tell a draft from a finished message.
        TextInput notice = tab.motdInput = page.AddField("Message of the day", Place.Row(2, 38).Indented(40), Text["MOTD_HINT"]);
        notice.Label.Size = 15;
        notice.Label.Colour = Theme.Gold.Lighter(0.5f);
        notice.Changed.Bind(tab.OnMOTDChange);
        notice.Submitted.Bind(tab.OnMOTDSubmit);
        notice.EditEnded.Bind(tab.OnMOTDEditEnded);

        // Leaves 10 free beside the side well and, through the list's own inset, 8 above the chat
        // field of 44.
        SceneObject talk = page.AddNode("Talk", Place.Inset(new Edges(0, 50, SideWidth + 10, 0)));
        ChatLoopingStyle view = talk.AddClanChatList(Place.Inset(new Edges(0, 0, 0, 52)));
        // Appears only when the player can post and no line has come, so a chat that isn't open
        // yet is not called silent.
        talk.AddWhile("Silence", Place.Middle(0, 26, 420, 180), () => view.CanPost() && view.lineCount == 0)
            .AddEmptyNotice(Place.All, "chat", Text["NO_TALK"], Text["NO_TALK_LINE"]);
        (tab._chatView, tab.chatInput) = (view, talk.AddChatField(Place.BottomRow(0, 44), Text["WRITE_TO_CLAN"]));

        SceneObject side = page.AddWell("Side", Place.BottomRight(0, 0, SideWidth, 382));
        tab.clanBadgeParent = side.AddNode("Badge", Place.Top(0, 12, 72, 72));
        tab.clanName = side.AddPlayerText("Name", Place.Row(86, 24, 8), Theme.Value);
        tab.clanID = side.AddLabel(Words.For("Number"), Place.Row(110, 20, 8), Theme.Note);
        tab.clanNumMembers = side.AddLabel(Words.For("Count"), Place.Row(130, 20, 8), Theme.Note);
        // The offer is visible just as long as its button. The condition reads tab.buyButton,
        // which is set further down, so it must not be evaluated before this method is done.
        SceneObject offer = side.AddWhile("Offer", Place.BottomRow(72, 166), () => tab.buyButton.Object.Active);
        offer.AddIcon("thing_gift", Place.Top(0, 0, 112, 112));
        offer.AddParagraph(Text["GIFT_OFFER"], Place.BottomRow(0, 54, 12), Theme.Body.Sized(14));
        // A lambda is needed, since screen.giftPurchase is still unset when this tab is built. The
        // price is written on the button's own label, so both fields come from one control.
        FaceButton buy = side.AddButton(Words.For("Buy a gift"), Place.BottomRow(20, 46, 18), Face.Buy)
            .OnClick(() => screen.giftPurchase.Show());
        (tab.buyButton, tab.buyButtonPrice) = (buy, buy.Label);
        return tab;
    }

    private static ClanEditTab AddEditTab(ClanInspect screen, SceneObject canvas)
    {
        ClanEditTab tab = canvas.AddClanTab<ClanEditTab>("Settings");
        tab.clanInspect = screen;
        ClanForm.AddTo(tab);
        // These two hang from the tab's content and so come and go with it. The far edge, 596 +
        // 216 = 812, lines up with that of the gifts button.
        tab.content.AddButton(Text["DISBAND"], Action(596, 216), Face.Stop, "trash").OnClick(tab.OnDisbandClan);
        // Stands in the same place as the start button of the common buttons, so those should be
        // hidden while this tab is open.
        tab.content.AddButton(Text["SAVE"], Action(0, 296), Face.Go, "check", isMain: true).OnClick(tab.AcceptChanges);
        return tab;
    }
}
