/*
 * Builds two pieces of the hub as extensions on SceneObject: the daily case in the left column and
 * the popup that offers the clan's gift. Each method lays out the visible parts, stores those that
 * change in the fields of a DailyBonusCase or ClanUpsellPopup, and returns that component.
 * HubScene keeps the results on the screen and so decides where they stand.
 */
using FE;

namespace Content.Screens;

/// <summary>The daily case and the clan's welcome gift.</summary>
internal static class HubWidgets
{
    private static readonly TextTable Text = new("hub_text");

    public static DailyBonusCase AddDailyCase(this SceneObject parent, Place place)
    {
        // The icon's left offset of 4 plus its width of 84, so the text starts just where the
        // picture ends.
        const float Indent = 88;
        SceneObject root = parent.AddNode("Daily case", place);
        root.AddShape("Glow", Place.Inset(-2), Shapes.Glow(20, 12), Theme.Gold.WithAlpha(0.6f));
        root.AddShape("Ground", Place.All, Shapes.Panel(18, Theme.Gold)).Catching();
        DailyBonusCase widget = root.Add<DailyBonusCase>();
        Button button = root.Add<ClickSound>().Object.Add<Button>().OnClick(widget.OnClick);
        root.AddNode("Hover", Place.Inset(5)).Add(new HoverLook { Control = button, CatchesPointer = false });
        // Shares its centre with the icon: -10 + 56 = 46 and 4 + 42 = 46. Change one and the other
        // must follow.
        root.AddRays("Rays", Place.Left(-10, 0, 112, 112), Theme.Gold);
        root.AddIcon("safe_daily", Place.Left(4, 0, 84, 84));
        root.AddLabel(Text["DAILY_CASE"], Place.Row(16, 26).Indented(Indent, 12), Theme.Name.Left.Sized(18));
        // Both status lines use this one place, so only one may show at a time; the timer starts
        // hidden.
        Place status = Place.Row(44, 22).Indented(Indent, 12);
        widget.isReadyText = root.AddLabel(Text["DAILY_READY"], status, Theme.Value.Left.Sized(16).In(Theme.Gold));
        widget.cooldownTimer = root.AddLabel(Words.For("Next case"), status, Theme.Body.Left.Sized(16));
        widget.cooldownTimer.Object.Hidden();
        // The looks find "Glow" and "Rays" by the names given to the nodes above.
        widget.animator = new Panel { Show = DailyBonusCase.IS_READY, Looks = [new("Glow"), new("Rays", Scale: 0.4f)] }.AddTo(root);
        return widget;
    }

    public static ClanUpsellPopup AddClanUpsell(this SceneObject parent)
    {
        DialogBox box = parent.AddDialogBox("Clan gift", Text["UPSELL_TITLE"], Text["UPSELL"], "crew", Face.Crew, 520);
        // Hidden from the start, as HubScene requires of whatever is put among the popups.
        ClanUpsellPopup popup = box.Object.Hidden().Add<ClanUpsellPopup>();
        SceneObject gift = box.Body.AddShape("Gift", Place.Sized(0, 172), Shapes.Well).Object;
        // Centred on the safe, as 172 / 2 = 86 and 14 + 72 = 86. The description starts at 176,
        // just clear of the rays.
        gift.AddRays("Rays", Place.Left(0, 0, 172, 172), Theme.Violet);
        gift.AddIcon(Things.SpriteOf("safe_platinum"), Place.Left(14, 0, 144, 144));
        popup.lootDescription = gift.AddLootDescription("Contents", Place.Inset(new Edges(176, 10, 12, 10)));

        // Starts hidden; it carries the lock and the level number, which the popup reaches through
        // unlock and unlockLevel.
        popup.unlock = box.Body.AddRow("Locked", Place.Sized(0, 50)).Hidden();
        SceneObject chip = popup.unlock.AddValueChip();
        chip.AddIcon("lock", Place.Square(28), Theme.Quiet);
        chip.AddLabel(Text["UPSELL_LOCKED"], default, Theme.Body);
        popup.unlockLevel = chip.AddNumber("Level", default, Theme.Name.In(Theme.Gold));

        box.AddButton(Text["UPSELL_LATER"], Face.Quiet).OnKey(Key.Escape).OnClick(popup.Dismiss);
        popup.unlockButton = box.AddButton(Text["UPSELL_GO"], Face.Crew, isMain: true).OnKey(Key.Enter).OnClick(popup.EnterClanScreen);
        box.OnClickOutside(popup.Dismiss);
        box.Object.Sounding("panel-open");
        // OnPopupHidden is called by name once the box has gone, so the popup component must stay
        // on the same object as this motion.
        popup.mainAnimator = box.Object.AddMotion(onHidden: nameof(ClanUpsellPopup.OnPopupHidden));
        return popup;
    }
}
