/*
 * Builds the small popups and stores each in the field of the core that opens it. Most stand on
 * the hub's popup canvas, where things must start inactive, or they count as modals; the
 * developers' messages get a canvas of their own. The instructions, the link and the delivery are
 * dialog boxes turned into popups by AsInstruction or AsUnlockInstruction. The ad reward, the
 * notices and the server's assertion are put together by hand.
 */
using FE;
using Tarvik.UIAnim;

namespace Content.Screens;

/// <summary>The small popups that any screen may have the hub open.</summary>
internal static class Popups
{
    private static readonly TextTable Text = CoreScene.Text;

    [CorePiece]
    private static void Build(CoreScene hub)
    {
        (Core core, _, SceneObject canvas) = hub;
        core._lootsafeEmptyInstruction = canvas
            .AddDialogBox("Empty safe slot", Text["SAFE_SLOT_EMPTY_TITLE"], Text["SAFE_SLOT_EMPTY"], "safe", Face.Buy)
            .AsInstruction<InstructionPopup>();
        core._seasonUnlockInstruction = canvas
            .AddDialogBox("Seasons locked", Text["SEASONS_LOCKED_TITLE"], Text["SEASONS_LOCKED"], "trophy", Face.Buy)
            .AsUnlockInstruction(UnlockInstruction.Mode.SEASONS);
        core._masksUnlockInstruction = canvas
            .AddDialogBox("Masks locked", Text["MASKS_LOCKED_TITLE"], Text["MASKS_LOCKED"], "mask", Face.Crew)
            .AsUnlockInstruction(UnlockInstruction.Mode.MASKS);
        core._deepLink = AddDeepLink(canvas);
        core._outOfAppIAP = AddDelivery(canvas);
        core._adRewardPopup = AddAdReward(canvas);

        core.goldSalePopup = AddNotice<GoldSalePopup>(canvas, "gold", Face.Buy);
        core.twitchPopup = AddNotice<TwitchPopup>(canvas, "video", Face.Crew);
        core.facebookPopup = AddNotice<FacebookPopup>(canvas, "crew", Face.Plain);

        AddServerAssert(core, canvas);
        AddDevMessages(hub);
    }

    /// <summary>
    /// One box serves for success and for failure: it holds both titles and all the messages, and
    /// the popup gets each as a separate field to choose from.
    /// </summary>
    private static DeepLinkConfirmation AddDeepLink(SceneObject canvas)
    {
        DialogBox box = canvas.AddDialogBox("Link", Text["LINK_OK_TITLE"], Text["LINK_OK"], "key", Face.Plain);
        // Each call adds a paragraph to the body, so the order of the calls below is the order of
        // the lines in the box.
        Label Line(string key) => box.Body.AddParagraph(Text[key], Place.Sized(ScreenKit.DialogWidth - 46, 0), Theme.Body);

        Label titleError = box.Box.AddLabel(Text["LINK_ERROR_TITLE"], default, Theme.Subtitle);
        // Moves the error title from the end of the box to the place of the normal one, so that
        // either appears at the head.
        titleError.Object.SiblingIndex = box.Title.Object.SiblingIndex;
        DeepLinkConfirmation popup = box.AsInstruction<DeepLinkConfirmation>();
        popup._titleOk = box.Title;
        popup._titleError = titleError;
        popup._textOk = box.Message;
        popup._textErrorInvalid = Line("LINK_INVALID");
        popup._textErrorInactive = Line("LINK_INACTIVE");
        popup._textErrorExpired = Line("LINK_EXPIRED");
        return popup;
    }

    private static OutOfAppIAPConfirmation AddDelivery(SceneObject canvas)
    {
        DialogBox box = canvas.AddDialogBox("Delivery", Text["BOUGHT_TITLE"], Text["BOUGHT"], "gift", Face.Buy);
        OutOfAppIAPConfirmation popup = box.AsInstruction<OutOfAppIAPConfirmation>();
        popup._productLabel = box.Body.AddParagraph(
            Words.For("Product"),
            Place.Sized(ScreenKit.DialogWidth - 46, 0),
            Theme.Name.In(Theme.Gold)
        );
        return popup;
    }

    private static AdRewardPopup AddAdReward(SceneObject canvas)
    {
        DialogBox box = canvas.AddDialogBox("Ad reward", Text["AD_REWARD_TITLE"], Text["AD_REWARD"], "video", Face.Crew);
        AdRewardPopup popup = box.Object.Hidden().Add<AdRewardPopup>();
        popup._rewardLayoutParent = box.Box.Get<Element>()!;
        // The row is as high as a large reward panel, 132, which is the kind loaded below. A
        // change to Rewards.Size carries over to this row.
        popup._rewardLayout = box.Body.AddRow("Reward", Place.Sized(0, Rewards.Size.Y));
        // Loads the template that Rewards builds under the same constant. The exclamation mark
        // checks nothing: a failed load would leave null here until the popup uses it.
        popup._rewardPanelPrefab = Resources.Load<RewardPanel>(RewardPanel.TEMPLATE)!;
        box.AddButton(Text["TAKE_IT"], Face.Go, isMain: true).OnClick(popup.OnClickOK).OnKey(Key.Enter);
        box.Object.Sounding("claim");
        // The motion reports its end by method name, so OnPopupHidden has to exist on a component
        // it can reach; nameof keeps the text in step with a renaming.
        popup._animator = box.Object.AddMotion(onHidden: nameof(AdRewardPopup.OnPopupHidden));
        return popup;
    }

    /// <summary>A toast of two lines under the top bar, which a click sends away.</summary>
    private static T AddNotice<T>(SceneObject canvas, string icon, Face face)
        where T : EngagePopup, new()
    {
        SceneObject pill = canvas
            .AddShape($"Notice {icon}", Place.Top(0, 92, 400, 62), Shapes.Panel(Shapes.Round, face.Top))
            .Catching()
            .Object;
        // At 40 high in a pill of 62, the sign has 11 above and below, the same as its margin on
        // the left.
        pill.AddSign("Sign", Place.Left(11, 0, 40, 40), icon, face).Object.Add(Wiggle());
        T popup = pill.Hidden().Add<T>();
        // The two lines fill the pill evenly: the title runs from 9 to 33, the subtitle from 33 to
        // 53, and 9 remain below.
        popup.titleText = pill.AddLabel(Words.For("Title"), Place.Row(9, 24, 20).Indented(42), Theme.Value.Left);
        popup.subtitleText = pill.AddLabel(Words.For("Subtitle"), Place.Row(33, 20, 20).Indented(42), Theme.Note.Left.In(Theme.Quiet));
        pill.Add<Button>().OnClick(popup.OnContinue);
        pill.Sounding("notice");
        // No trigger is needed here, unlike with the level screens: activating the pill plays its
        // entrance. Whatever opens a notice has just to switch its object on.
        popup.mainAnimator = new Panel
        {
            ShowsWhenActivated = true,
            OnHidden = nameof(BasicPopup.OnPopupHiden),
            ShowSeconds = Theme.Normal,
            Looks = [new PanelLook(Offset: new(0, 60))],
        }.AddTo(pill);
        return popup;
    }

    /// <summary>
    /// Swings by 14, then -11.2, then 5.6, and ends at 0, so the sign comes to rest upright. The
    /// initial delay equals the pill's ShowSeconds, so the wiggle begins as the entrance ends.
    /// </summary>
    private static UIAnimBounceWobble Wiggle() =>
        new()
        {
            useScale = false,
            wobbleCurve = Curve.Smooth((0, 0), (0.25f, 1), (0.5f, -0.8f), (0.75f, 0.4f), (1, 0)),
            wobbleMultiplier = 14,
            durationMin = 0.5f,
            durationMax = 0.6f,
            initialDelay = Theme.Normal,
        };

    private static void AddServerAssert(Core core, SceneObject canvas)
    {
        SceneObject panel = canvas
            .AddPanel("Server assert", Place.Bottom(0, 24, 640, 120), Text["SERVER_ASSERT"], edge: Theme.Red)
            .Hidden();
        // The argument adds a ClickToHide to the same panel and passes on its handler, so a click
        // anywhere on the panel hides the panel itself.
        panel.Add<Button>().OnClick(panel.Add(new ClickToHide { objectToHide = panel }).OnClick);
        core._serverAssert = panel;
        core._serverAssertText = panel.AddParagraph(Words.For("Assertion"), Place.Row(44, 64, 20), Theme.Body.Left).Literal();
    }

    /// <summary>
    /// Takes the hub and not the popup canvas, because it makes a canvas of its own, with the same
    /// sorting order as the dialogs. The label template hangs on that canvas and not in the column,
    /// so it takes up no line there.
    /// </summary>
    private static void AddDevMessages(CoreScene hub)
    {
        SceneObject canvas = hub.AddCanvas("Developers' messages", SortingOrders.Dialogs);
        hub.Core._devMessages = canvas.Add(
            new DevMessages
            {
                _uiCanvas = canvas.Get<Canvas>()!,
                _textRoot = canvas.AddColumn("Lines", Place.TopLeft(Theme.Margin, Grid.Top, 600, 400), 2),
                _labelTemplate = canvas.AddLabel(Words.For("Line"), Place.Sized(600, 20), Theme.OnScene.Left).Literal(),
            }
        );
    }
}
