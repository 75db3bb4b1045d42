/*
 * Builds the clan dialogs and notices as hidden trees of nodes, and stores their controls in the
 * popup component that runs each. The extension methods are called by a screen with its own
 * canvas, while AddNotice is a core piece that hangs its notice on the hub's popups and registers
 * it with the core. Each popup is created before its buttons, which bind its methods. The two
 * dialogs pass through Finish last, which gives them their sound, their closing by a click outside
 * and their motion.
 */
using FE;
using static Content.Screens.ClanLayout;

namespace Content.Screens;

/// <summary>The popups of the clan screen, and the notice that may come over any screen.</summary>
internal static class ClanPopups
{
    /// <summary>
    /// Nothing here starts the motion: the panel shows itself when the root is activated, so the
    /// caller only has to activate it. The hidden callback goes by name, and its spelling has to
    /// follow the method in BasicPopup.
    /// </summary>
    public static ClanGiftPopupV2 AddGiftsNotice(this SceneObject canvas)
    {
        SceneObject root = canvas.AddNode("Gifts notice", Place.All).Hidden();
        // The number has to stand beside what AddToast returns, not inside it, hence the step up
        // to the parent.
        SceneObject toast = root.AddToast(Text["GIFTS_WAITING"], Place.Top(-110, 20, 0, 48), "gift", Face.Crew).Object.Parent!;
        root.Sounding("message");
        return root.Add(
            new ClanGiftPopupV2
            {
                numGiftsText = toast.AddNumber("Number of gifts", default, Theme.Name.In(Theme.Gold)),
                mainAnimator = root.AddMotion(new Panel { ShowsWhenActivated = true, OnHidden = nameof(BasicPopup.OnPopupHiden) }),
            }
        );
    }

    public static ClanGiftPopup AddGiftPurchase(this SceneObject canvas, ClanChatTab chat)
    {
        DialogBox box = canvas.AddDialogBox("Gift", Text["GIFT_TITLE"], Text["GIFT_MESSAGE"], "gift", Face.Crew, 580);
        // Added while the box is hidden, because the fields it works with are filled only in the
        // lines below.
        ClanGiftPopup popup = box.Object.Hidden().Add(new ClanGiftPopup { clanChat = chat });
        SceneObject body = box.Body.AddNode("Offer", Place.Sized(0, 226));
        SceneObject stand = body.AddNode("Stand", Place.Left(0, 0, 230, 226));
        popup._active_case_vfx = stand.AddRays("Rays", Place.Top(0, -16, 200, 200), Theme.Gold.WithAlpha(0.5f)).Object;
        popup._icon_holder = stand.AddIcon("thing_gift", Place.Top(0, 12, 144, 144)).Object;
        AddBrackets(popup, popup._rankControl = stand.AddNode("Brackets", Place.BottomRow(0, 72)));
        SceneObject list = body.AddWell("Contents", Place.Right(0, 0, 290, 218));
        popup.lootDescription = list.AddLootDescription("Loot", Place.Inset(16));
        popup._list_shade = list.AddShape("Shade", Place.All, Shapes.Flat(14), Theme.Ink.WithAlpha(0.45f)).Object;

        box.AddButton(Text["NOT_NOW"], Face.Quiet).OnClick(popup.Hide);
        // These words are only a start. The label is handed over as buyButtonPrice, so the popup's
        // text for the price replaces them.
        FaceButton buy = box.AddButton(Words.For("Send the gift"), Face.Buy, isMain: true).OnClick(popup.OnClanGiftClick);
        (popup.buyButton, popup.buyButtonPrice) = (buy, buy.Label);
        // Lies on the face of the same button as the price label, so the popup has to keep the two
        // from showing together.
        popup.buyLockTime = buy.Look.Content.AddLabel(Words.For("Next gift"), Place.Inset(8), Theme.Value);
        popup.mainAnimator = Finish(box, popup.Hide, new Panel { OnHidden = nameof(popup.OnPopupHidden) });
        return popup;
    }

    /// <summary>
    /// Reuses the dialog's own parts for the member: the title becomes the name, and the sign holds
    /// the mask in place of the box's icon. The words passed as the title are therefore overwritten
    /// for each member.
    /// </summary>
    public static ClanChangeMembership AddMembershipPopup(this SceneObject canvas, ClanProfileTab tab)
    {
        DialogBox box = canvas.AddDialogBox("Membership", Words.For("Member's name"), Text["MANAGE_MESSAGE"], "user", Face.Crew);
        ClanChangeMembership popup = box
            .Object.Hidden()
            .Add(
                new ClanChangeMembership
                {
                    clanProfileTab = tab,
                    playerName = box.Title.Literal(),
                    maskLocator = box.Sign.Object,
                }
            );
        box.Icon.Object.Hidden();
        // Starts without a picture. The holder is the icon's own object, so switching the holder
        // off hides the mask too.
        popup.maskSprite = box.Sign.Object.AddIcon(null, Place.Square(80));
        popup.maskHolder = popup.maskSprite.Object;

        box.Body.Get<StackLayout>()!.Spacing = 16;
        box.Body.Get<StackLayout>()!.Padding = new Edges(0, 4, 0, 8);
        // Returns the object and not the button, so that the popup can take away a whole deed that
        // does not apply. The order of the calls below is the order in the stack.
        SceneObject Deed(Words text, Face face, string icon, Action deed) =>
            box.Body.AddButton(text, Place.Sized(0, 46), face, icon).OnClick(deed).Object;
        popup.promoteButtonObj = Deed(Text["PROMOTE"], Face.Go, "up", popup.OnPromote);
        popup.demoteButtonObj = Deed(Text["DEMOTE"], Face.Plain, "down", popup.OnDemote);
        popup.setBossButtonObj = Deed(Text["MAKE_BOSS"], Face.Crew, "crown", popup.OnSetLeader);
        popup.kickButtonObj = Deed(Text["KICK"], Face.Stop, "boot", popup.OnKick);
        box.AddButton(Text["NOT_NOW"], Face.Quiet).OnClick(popup.Hide);
        popup.mainAnimator = Finish(box, popup.Hide, new Panel { ByTriggers = true, OnHidden = nameof(popup.OnPopupHidden) });
        return popup;
    }

    /// <summary>
    /// One card serves four messages. Picture, name and buttons are laid out once, and the popup
    /// activates the matching contents, all of which start hidden.
    /// </summary>
    [CorePiece]
    private static void AddNotice(CoreScene hub)
    {
        SceneObject root = hub.Popups.AddNode("Clan notice", Place.All).Hidden();
        ClanInfoPopup popup = hub.Core.clanInfoPopup = root.Add(new ClanInfoPopup { badgeTemplate = ClanBadges.Template });
        SceneObject card = root.AddShape("Card", Place.Top(-27, 8, 574, 80), Shapes.Panel(26, Theme.Violet, 0.98f)).Catching().Object;
        card.Sounding("message");
        // Sender, badge and parcel share this place, so at most one of them should be active.
        var picture = Place.Left(12, 0, 64, 64);
        var line = Place.Left(88, -14, 250, 24);
        popup.maskHolder = card.AddNode("Sender", picture).Hidden();
        // Made before the mask and shifted by 3, so that it shows as a shadow behind it.
        popup.maskShadow = popup.maskHolder.AddIcon(null, Place.Square(70, 0, -3), Theme.Ink.WithAlpha(0.6f));
        popup.mask = popup.maskHolder.AddIcon(null, Place.Square(70));
        popup.clanBadgeLocator = card.AddNode("Badge", picture).Hidden();
        // Nobody has to switch the parcel on: it fills the place whenever neither a mask nor a
        // badge is active.
        card.AddWhile("Parcel", picture, () => !popup.maskHolder.Active && !popup.clanBadgeLocator.Active).AddIcon("thing_gift", Place.All);
        popup.playerName = card.AddPlayerText("From", Place.Left(88, 12, 250, 26), Theme.Name.Left);

        // Every kind of contents covers the card and uses the same place for its line, so two at
        // once would overlap. Their buttons all call OnPositiveClick without saying which was
        // pressed; the popup must know what it is showing.
        SceneObject Contents(Words says, Words answer)
        {
            SceneObject contents = card.AddNode(says.Key, Place.All).Hidden();
            contents.AddLabel(says.Text, line, Theme.Body.Left.Sized(16));
            contents.AddButton(answer, Place.Right(76, 3, 150, 46), Face.Go).OnClick(popup.OnPositiveClick);
            return contents;
        }

        popup.contentsGifting = Contents(Text["NOTICE_GIFT"], Text["NOTICE_FETCH"]);
        popup.contentsJoinHeist = Contents(Text["NOTICE_HEIST"], Text["JOIN_JOB"]);
        popup.contentsClan = Contents(Text["NOTICE_ACCEPTED"], Text["NOTICE_VISIT"]);
        popup.contentsJoinClanGift = Contents(Text["NOTICE_WELCOME"], Text["NOTICE_FETCH"]);
        card.AddRoundButton("Dismiss notice", Place.Right(18, 3, 42, 42), "close").OnClick(popup.OnNegativeClick);
        popup.mainAnimator = root.AddMotion(new Panel { ByTriggers = true });
        root.AwayWhileHidden();

        // On the hub the top bar is full and the room under it is free; on other screens it is the other way round. It glides only when
        // the player goes from one to the other: on its way from there it would cover the bar's buttons.
        Element frame = root.Get<Element>()!;
        root.Every(() =>
        {
            float goal = hub.Core.navBars.AreSocialButtonsShowing ? -84 : 0;
            // During a change of screen the step is 400 a second, so the 84 between the two
            // heights take about 0.21 seconds. Otherwise the step is larger than any distance, and
            // the frame is at its goal at once.
            float way = Core.IsChangingScreen() ? 400 * Clock.Delta : float.MaxValue;
            frame.AnchoredPosition = new Vector2(0, Maths.MoveTowards(frame.AnchoredPosition.Y, goal, way));
        });
    }

    private static void AddBrackets(ClanGiftPopup popup, SceneObject control)
    {
        Button previous = control.AddRoundButton("Lower bracket", Place.TopLeft(8, 4, 38, 38), "left").OnClick(popup.OnClickPreviousBucket);
        Button next = control.AddRoundButton("Higher bracket", Place.TopRight(8, 4, 38, 38), "right").OnClick(popup.OnClickNextBucket);
        // The ends are asked for at every step, so the popup need not tell the buttons when the
        // bracket changes. With a single bracket, first and last at once, both buttons are off.
        control
            .TurnedByWheel(previous, next)
            .Every(() => (previous.Interactable, next.Interactable) = (!popup.IsFirstBucket, !popup.IsLastBucket));
        SceneObject bracket = popup._rank_text_holder = control.AddRow("Bracket", Place.Top(0, 2, 130, 44), 4);
        popup._rankBadge = bracket.AddRankBadge("Rank", Place.Square(42));
        popup._rankRange = bracket.AddNumber("Range", default, Theme.Name);
        SceneObject own = control.AddRow("Own rank", Place.BottomRow(0, 20), 5);
        own.AddLabel(Text["YOURS"], default, Theme.Note);
        popup._rankLabel = own.AddLabel(Words.For("Rank"), default, Theme.Caption);
    }

    /// <summary>
    /// The caller supplies the panel because the dialogs differ: membership is moved by triggers,
    /// the gift is not. The result belongs in the popup's mainAnimator.
    /// </summary>
    private static Animator Finish(DialogBox box, Action hide, Panel panel)
    {
        box.OnClickOutside(hide);
        box.Object.Sounding("panel-open");
        return box.Object.AddMotion(panel);
    }
}
