/*
 * Builds the sniper and thief buttons, a card of two modes for each, and the shade and cancel area
 * behind them, and hands them to the EnterVault screen. The cancel area's active state stands for
 * "a card is open": the dimmer reads it on every step, and a press or Escape calls
 * OnClearMainButtons. The order in Build is the order of layers, with the shade first, then the
 * cancel area, the play buttons and the cards. Moving a piece changes what is darkened and what
 * can be pressed.
 */
using FE;

namespace Content.Screens;

/// <summary>The two play buttons at the lower right. Each opens a card with its two ways to play.</summary>
internal static class HubPlayButtons
{
    private const float CardWidth = 280;
    private const float CardHeight = 206;

    private static readonly TextTable Text = new("hub_text");

    public static void Build(EnterVault screen, SceneObject main)
    {
        // Passed as a function because cancelButton is filled only by the lines that follow; it is
        // read when the step runs, not here.
        AddDimmer(main, () => screen.cancelButton.Active);
        // Fills the whole of main, so that a press beside the card and the buttons closes the
        // card. It starts hidden, which also keeps the shade clear.
        Button cancel = main.AddNode("Cancel", Place.All).Add<HitArea>().Object.AsWayBack().OnClick(screen.OnClearMainButtons);
        screen.cancelButton = cancel.Object.Add(new Hotkey { Key = Key.Escape, Spot = new(0.3f, 0.6f) }).Object.Hidden();

        // Stands above the thief's button, which reaches up to 30 + 92 = 122 and so leaves a gap
        // of 22.
        FaceButton sniper = main.AddButton(Text["PLAY_SNIPER"], Place.BottomRight(Theme.Margin, 144, Grid.Span(3), 76), Face.Stop, "scope")
            .OnClick(screen.OnPressedSniper);
        FaceButton thief = main.AddButton(
                Text["PLAY_THIEF"],
                Place.BottomRight(Theme.Margin, 30, Grid.Span(3), 92),
                Face.Buy,
                "mask",
                isMain: true
            )
            .OnKey(Key.Enter)
            .OnClick(screen.OnPressedThief);
        (screen.newSniperStuffBadge, screen.newSniperStuffCount) = AddCount(sniper);
        (screen.newThiefStuffBadge, screen.newThiefStuffCount) = AddCount(thief);

        (screen.sniperButtonAnimator, screen.sniperModeButtons, screen.sniperBottomButtonText) = AddModes(
            main,
            "Sniper",
            Text["SNIPER_MODES"],
            Face.Stop,
            96,
            screen.OnSelectTopSniperButton,
            screen.OnSelectBottomSniperButton
        );
        (screen.thiefButtonAnimator, screen.thiefModeButtons, screen.thiefBottomButtonText) = AddModes(
            main,
            "Thief",
            Text["THIEF_MODES"],
            Face.Buy,
            Theme.Margin,
            screen.OnSelectTopThiefButton,
            screen.OnSelectBottomThiefButton
        );
    }

    /// <summary>Darkens all but the play buttons while a card is open.</summary>
    private static void AddDimmer(SceneObject main, Func<bool> isChoosing)
    {
        const float Dark = 0.42f;
        // The negative inset carries the shade one margin past main's edges, so that no bright rim
        // is left.
        Image shade = main.AddShape("Dimmer", Place.Inset(-Theme.Margin), Shape.Plain, Theme.Ink.WithAlpha(0));
        main.Every(() =>
        {
            // The step is scaled by Dark, so a full fade takes Theme.Normal either way; after half
            // that time the alpha is 0.21. The step hangs on main, since the shade itself is
            // switched off at zero.
            shade.Alpha = Maths.MoveTowards(shade.Alpha, isChoosing() ? Dark : 0, Dark * Clock.Delta / Theme.Normal);
            shade.Object.Active = shade.Alpha > 0;
        });
    }

    /// <summary>How many of the role's gadgets can be improved.</summary>
    private static (SceneObject Badge, Label Count) AddCount(FaceButton button)
    {
        SceneObject badge = button.Object.AddNode("New gadgets", Place.TopRight(4, -10, 34, 21)).Hidden();
        Label count = badge.AddBadge("", Place.Sized(0, 21), Face.Go).Named("Count");
        count.Colour = Theme.Ink;
        // The arrow goes beside the number, into the parent that AddBadge made for the label, not
        // into the outer badge node.
        count.Object.Parent!.AddIcon("up", Place.Square(16));
        return (badge, count);
    }

    private static (Animator, SceneObject Buttons, Label LowerText) AddModes(
        SceneObject main,
        string role,
        Words heading,
        Face face,
        float bottom,
        Action top,
        Action lower
    )
    {
        SceneObject root = main.AddNode($"{role} card", Place.All);
        // Sits to the left of the play buttons: their margin and width plus one gutter from the
        // right edge.
        SceneObject card = root.AddNode(
                "Card",
                Place.BottomRight(Theme.Margin + Grid.Span(3) + Theme.Gutter, bottom, CardWidth, CardHeight)
            )
            .AddShape($"{role} modes", Place.All, Shapes.Panel(edge: face.Top, alpha: 1))
            .Catching()
            .Object;
        card.AddLabel(heading, Place.Row(12, 22, Theme.PanelPadding), Theme.Heading.In(face.Top));
        card.AddButton(Text["RANKED"], Place.Row(42, 60, Theme.PanelPadding), face, "trophy", isMain: true)
            .Named($"{role} ranked")
            .OnKey(Key.Enter)
            .OnClick(top);
        // The label is returned as LowerText for the screen to set, so these words are only what
        // it starts with.
        FaceButton solo = card.AddButton(Words.For($"{role} solo"), Place.Row(120, 46, Theme.PanelPadding), Face.Plain, "map")
            .OnClick(lower);
        card.AddWhile("Solo note", Place.Row(179, 18, 8), () => EnterVault.OffersSolo)
            .AddLabel(Text["MODES_NOTE"], Place.All, Theme.Note.Sized(13).In(Theme.Quiet));
        // Opens and closes on two separate triggers, unlike the fan in the dock, which follows a
        // single switch.
        Animator animator = root.AddMotion(
            new Panel
            {
                ByTriggers = true,
                Show = EnterVault._animIdClicked,
                Hide = EnterVault._animIdNormal,
            }
        );
        root.AwayWhileHidden();
        return (animator, card, solo.Label);
    }
}
