/*
 * Builds the round's gadget buttons with their tip, the options button, and the options panel with
 * its key table and volume switches. Each method makes its nodes under the given parent; where a
 * component such as GadgetBtn or HUDOptions is to run them, it is added last and handed the parts
 * it needs. Small repeated callbacks keep the looks in step by reading the state afresh instead of
 * storing it. AddGadgetTip takes the array that AddGadgetButtons returns, so the buttons are made
 * first.
 */
using FE;

namespace Content.Screens;

internal static partial class HudParts
{
    public const float GadgetSide = 68;

    /// <summary>One button for each slot, on the keys from 1 on.</summary>
    public static GadgetBtn[] AddGadgetButtons(this SceneObject parent, Face face, params Place[] places)
    {
        // The place's index is the slot, counted from 0, so the third place answers to key 3.
        GadgetBtn[] buttons = [.. places.Select((place, slot) => parent.AddGadgetButton(place, face, slot))];
        // This needs a second pass, because each button is given all the others and they must
        // exist by then.
        foreach (GadgetBtn button in buttons)
            button.selfToggleGroup = [.. buttons.Where(other => other != button)];
        return buttons;
    }

    /// <summary>A note about one of these gadgets, which comes and goes.</summary>
    public static void AddGadgetTip(this SceneObject parent, GadgetBtn[] buttons, float bottom)
    {
        // The place is 92 units high, which is the limit that the tip's own check measures the box
        // against.
        const float Width = 262;
        SceneObject place = parent.AddNode("Gadget tip", Place.BottomRight(Margin + 3, bottom, Width, 92));
        SceneObject tip = place.AddNode(HudMotion.Shown, Place.All).Hidden().Entering(PanelLook.Pop, Theme.Quick);
        SceneObject box = tip.AddShape("Box", Place.Bottom(0, 0, Width, 0), Shapes.Chip(Face.Pale, 14)).Object;
        // With its pivot on the lower edge the box grows upwards as the fitter sets its height,
        // and its foot stays at the given bottom.
        box.Get<Element>()!.Pivot = new Vector2(0.5f, 0);
        box.Add(
            new StackLayout
            {
                Vertical = true,
                Stretch = true,
                Spacing = 3,
                Padding = new Edges(14, 9, 14, 10),
            }
        );
        box.Add(new ContentFitter { Height = true });
        // The component sits on the outer node, which stays active; on the hidden one its late
        // step could not run to bring the tip up. Switching that inner node on plays its entry.
        // The effect's width is the box's 262 less 14 of padding on either side.
        place.Add(
            new GadgetTip
            {
                Buttons = buttons,
                Box = tip,
                Title = box.AddLabel("", default, Theme.Name.Left.Sized(17).In(Face.Pale.Ink)),
                Effect = box.AddParagraph("", Place.Sized(Width - 28, 0), Theme.Note.Left.In(Theme.TrackLight)),
            }
        );
    }

    /// <summary>A slate cover for a round button's face, which its animator fades in.</summary>
    public static void AddGreying(this ButtonLook look) =>
        look.Top.Object.AddShape("Greyed", Place.All, Shapes.ButtonFace(Face.Off, Shapes.Round)).Object.Fading().MoveToFirst();

    public static Button AddOptionsButton(this SceneObject parent, Action toggle)
    {
        // Escape opens the panel from here and is also bound to the panel's own "continue" button,
        // so one key serves both ways.
        FaceButton button = parent
            .AddRoundButton("Options", Place.TopRight(Margin + 3, Margin + 3, 40, 40), "gear")
            .OnKey(Key.Escape)
            .OnClick(toggle);

        // During a lesson the key belongs to the guide.
        button
            .Object.AddWhile("Key", Place.All, static () => !Tutorial.TutorialScreen.TutorialBlockingBackButton())
            .AddKeyCap("Esc", Place.Bottom(0, -24, 0, 0));
        return button;
    }

    /// <summary>The panel behind Escape: the keys, the volumes, and the way out.</summary>
    public static SceneObject AddOptions(this SceneObject parent, GameRole role)
    {
        SceneObject box = parent.AddDialog("Options panel", new Vector2(520, 424), Text("options"), "gear", Face.Plain);
        // The component goes on the dialog's outer node, not on the box. That node is hidden at
        // first and is what the caller gets back to show or hide.
        HUDOptions options = box.Parent!.Hidden().Add<HUDOptions>();
        box.AddLabel(Text("options_note"), Place.Row(76, 20), Theme.Note);
        box.AddKeyTable(Place.Row(108, 162, Theme.PanelPadding), role);
        AddVolumeSwitch(box, "music", Place.TopLeft(40, 288, 200, 28), you => you.musicVolume, (you, on) => you.SetMusicEnabled(on));
        AddVolumeSwitch(box, "sounds", Place.TopRight(52, 288, 200, 28), you => you.sfxVolume, (you, on) => you.SetSfxEnabled(on));
        box.AddButton(Text("leave"), Place.BottomLeft(23, 28, 222, 56), Face.Quiet, "exit").OnClick(options.OnQuit);
        box.AddButton(Text("continue"), Place.BottomRight(23, 28, 236, 56), Face.Go, isMain: true)
            .OnKey(Key.Escape)
            .OnKey(Key.Enter)
            .OnClick(options.OnContinue);
        return options.Object;
    }

    public static void AddKeyTable(this SceneObject parent, Place place, GameRole role)
    {
        // In the options panel the table is 162 high. Less 12 of padding above and below, four
        // rows of 34 fit, so with two columns there is room for eight hints; more would run over
        // the edge.
        SceneObject keys = parent.AddShape("Keys", place, Shapes.Well).Object;
        keys.Add(
            new GridLayout
            {
                CellSize = new Vector2(214, 34),
                Columns = 2,
                Padding = new Edges(16, 12),
                AlignY = Align.Middle,
            }
        );
        foreach (KeyHint hint in KeyHint.Of(role))
            hint.AddTo(keys, Theme.Body.In(Theme.Text));
    }

    /// <summary>
    /// The two functions let one row serve either volume: one reads it from the profile, the other
    /// switches it on or off.
    /// </summary>
    private static void AddVolumeSwitch(
        SceneObject box,
        string key,
        Place place,
        Func<PlayerProfile, float> volume,
        Action<PlayerProfile, bool> set
    )
    {
        SceneObject row = box.AddNode($"{key} row", place);
        row.AddLabel(Text(key), Place.Inset(new Edges(70, 0, 0, 0)), Theme.Name.Left.Sized(18));
        Toggle toggle = row.AddSwitch(key, Place.Left(0, 0, 56, 28));
        // The profile is the only keeper of the setting, and the switch just mirrors it: any
        // volume above 0 reads as on, a missing profile as off. Setting it silently keeps the
        // mirroring from firing Changed and writing back to the profile.
        row.Every(() => toggle.SetSilently(PlayerProfile.instance != null && volume(PlayerProfile.instance) > 0));
        // Without a profile the press changes nothing, and the callback above puts the switch back
        // to off.
        toggle.Changed.Add(on =>
        {
            if (PlayerProfile.instance != null)
                set(PlayerProfile.instance, on);
        });
    }

    private static GadgetBtn AddGadgetButton(this SceneObject parent, Place place, Face face, int slot)
    {
        // The distance of the count and the quality badge from the button's middle, about 26 units
        // for a side of 68, up and to either side.
        const float Corner = GadgetSide * 0.38f;
        ButtonLook look = parent.AddPressable($"Gadget {slot + 1}", place, face, Shapes.Round).OnKey(Key.D1 + slot);
        (SceneObject root, SceneObject content) = (look.Object, look.Content);
        // The button's animator fades a child named "Greyed", so the cover has to be there under
        // that name.
        look.AddGreying();
        SceneObject halo = root.AddShape("Armed", Place.Inset(new Edges(-9, -9, -9, -15)), Shapes.Ring(4), Theme.Gold).Object;
        SceneObject locked = content.AddNode("Locked", Place.All).Hidden();
        locked.AddIcon("lock", Place.Square(32, 0, 8), Theme.Dim);
        Image picture = content.AddIcon(null, Place.Square(GadgetSide * 0.68f));
        Image cooldown = content.AddShape("Cooldown", Place.All, HudShapes.Cooldown(face.Top.Lighter(0.5f)));
        cooldown.Fill = Fill.Clockwise;
        Label count = root.AddBadge("", Place.Square(0, Corner, Corner), Face.Off);
        root.AddKeyCap($"{slot + 1}", Place.Bottom(0, -10, 0, 0));

        // The count's label lies inside its badge, so the parent is passed as the background, and
        // the badge starts hidden as a whole.
        GadgetBtn button = root.Add(
            new GadgetBtn
            {
                image = picture,
                count = count,
                counterBG = count.Object.Parent!.Hidden(),
                cooldown = cooldown,
                activeText = root.AddSign("active", Place.Top(-6, -6, 0, 0), Theme.Gold),
                lockedIcon = locked,
                requiredLevel = locked.AddLabel("", Place.Middle(0, -15, 60, 16), Theme.Note.In(Theme.Quiet)),
                mainAnimator = HudMotion.GadgetButton(root),
                qualityBadge = root.AddIcon(null, Place.Square(22, -Corner, Corner)),
                bronzeQuality = Icons.Get("quality_bronze"),
                silverQuality = Icons.Get("quality_silver"),
                goldQuality = Icons.Get("quality_gold"),
                selectedSpot = root.AddCue("press"),
                selectedCue = "onClick",
            }
        );
        // The ring shows while the button is selected.
        root.Every(() =>
        {
            halo.Active = button.selected;
            // The pattern fails for an empty slot as well as for a gadget with none remaining, so
            // both are dimmed.
            picture.Colour = button.gadget is { numRemaining: > 0 } ? Colour.White : Theme.Dim;
        });
        return button;
    }
}
