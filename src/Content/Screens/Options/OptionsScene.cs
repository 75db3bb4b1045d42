/*
 * Builds the options screen over a UserOptions component, which handles the clicks and receives
 * the labels and buttons it has to update. Build places the panels, and a helper method fills each
 * of them. What is shown of the profile is not pushed in: callbacks registered with Every read it
 * repeatedly and skip it or fall back to "off" until it is initialized. AddSwitchRow is the common
 * piece of the sound and privacy panels.
 */
using FE;

namespace Content.Screens;

/// <summary>The player's file on the left, his switches on the right.</summary>
internal static class OptionsScene
{
    /// <summary>
    /// Two rows and the gap of 8 take 152, exactly what the sound panel leaves between its heading
    /// and lower margin: 224 - 52 - 20. A third visible row would not fit.
    /// </summary>
    private const float RowHeight = 72;

    private static readonly TextTable Text = new("options_text");

    [Resource("user_options")]
    private static FlowState State() => States.UnderBars("user_options", blurs: true);

    [Scene("user_options"), Screen]
    private static void Build(Scene scene)
    {
        (SceneObject root, SceneObject canvas) = scene.AddScreen("User options");
        UserOptions screen = root.Add<UserOptions>();
        canvas.AddTitle(Text["OPTIONS"], "gear");
        // The panels line up: this one covers -260 to 228 in height, the same as the two on the
        // right with the 16 between them. The gap between left and right is also 16.
        AddFile(screen, canvas.AddPanel("File", Place.Middle(-260, -16, 400, 488), Text["ACCOUNT_HEADING"], icon: "user"));
        AddSound(screen, canvas.AddPanel("Sound", Place.Middle(208, 116, 504, 224), Text["SOUND_HEADING"], icon: "sound"));
        AddPrivacy(screen, canvas.AddPanel("Privacy", Place.Middle(208, -136, 504, 248), Text["PRIVACY_HEADING"], icon: "eye"));
        AddSupport(screen, canvas.AddRow("Support", Place.Bottom(0, 24, 920, 48)).Hidden());
        screen._animator = root.AddMotion();
    }

    private static void AddFile(UserOptions screen, SceneObject panel)
    {
        Image head = panel.AddPortrait("Portrait", Place.Top(0, 60, 120, 120), Theme.Blue, isOwn: true);
        Label name = panel.AddPlayerText("Name", Place.Row(190, 34, 20), Theme.Subtitle);
        Constants.ThiefMask? worn = null;
        panel.Every(() =>
        {
            // The profile may not be loaded yet when the screen is built, and reading its fields
            // before then has to be avoided.
            if (!PlayerProfile.initialized)
                return;
            name.Text = PlayerProfile.instance.nick ?? "";
            // The left side is read before the assignment on the right, so this compares the old
            // mask with the new one and stores the new one in the same step. The portrait is
            // touched only when the mask changes.
            if (worn != (worn = PlayerProfile.instance.WornMask))
                head.ShowSpriteIfAny(worn?.icon);
        });

        SceneObject number = panel.AddRow("Number", Place.Row(226, 22, 20), 8);
        number.AddLabel(Text["PLAYER_ID"], default, Theme.Note);
        screen.PlayerIDText = number.AddPlayerText("Player id", default, Theme.Caption.In(Theme.Quiet)).Yielding();

        // The panel leaves 216 here; four buttons of 42 with three gaps of 14 need 210.
        SceneObject buttons = panel.AddColumn("Buttons", Place.Inset(new Edges(24, 256, 24, 16)), 14, Align.Middle);
        FaceButton Add(string key, string icon, Face face, Action click) =>
            buttons.AddButton(Text[key], Place.Sized(0, 42), face, icon).OnClick(click);
        Add("RENAME", "edit", Face.Plain, screen.OnClickRename);
        Add("PURCHASES", "book", Face.Plain, screen.PurchaseHistory);
        screen.profilesButton = Add("SWITCH_ACCOUNT", "swap", Face.Quiet, screen.OnClickProfiles).Object.Hidden();
        // This field holds the button itself, not its object as profilesButton does, so hiding it
        // takes a separate statement.
        screen.vantorHistoryButton = Add("REWARD_HISTORY", "gift", Face.Quiet, screen.OnVantorButtonPressedd);
        screen.vantorHistoryButton.Object.Hidden();
    }

    private static void AddSound(UserOptions screen, SceneObject panel)
    {
        SceneObject rows = panel.AddColumn("Rows", Place.Inset(new Edges(20, 52, 20, 20)), 8);
        screen.musicLabel = AddSwitchRow(rows, "Music", "note", Text["MUSIC_NOTE"], screen.ToggleMusic, player => player.musicVolume > 0);
        screen.soundLabel = AddSwitchRow(rows, "Effects", "sound", Text["SOUND_NOTE"], screen.ToggleSound, player => player.sfxVolume > 0);

        // No desktop vibrates.
        screen.vibrationLabel = AddSwitchRow(rows, "Vibration", "pulse", Text["VIBRATION_NOTE"], screen.ToggleVibration, player =>
            player.vibrationEnabled
        );
        // AddSwitchRow returns only the state label, whose parent is the row. Hiding the row keeps
        // vibrationLabel set for code that writes to it.
        screen.vibrationLabel.Object.Parent!.Hidden();
    }

    private static void AddPrivacy(UserOptions screen, SceneObject panel)
    {
        SceneObject rows = panel.AddColumn("Rows", Place.Row(52, RowHeight, 20));
        // Turned round on purpose: the switch is on while the player has not opted out. The choice
        // is not read from the profile, but the switch still shows off until the profile is there.
        screen.optOutText = AddSwitchRow(rows, "Sharing", "share", Text["OPT_NOTE"], screen.ToggleOptOut, _ => !Vq8.GDPRHelper.OptedOut);
        panel.AddButton(Text["PRIVACY_POLICY"], Place.Row(140, 44, 22), Face.Quiet, "globe").OnClick(screen.OnClickPrivacy);

        SceneObject version = panel.AddRow("Version", Place.BottomRow(16, 22, 20), 8);
        version.AddLabel(Text["VERSION"], default, Theme.Note);
        screen.BuildVersionText = version.AddLabel(Words.For("Build"), default, Theme.Caption.In(Theme.Quiet));

        panel.AddRoundButton("About offers", Place.TopRight(20, 10, 30, 30), "info").OnClick(screen.ShowOffersInfo);
        SceneObject tip = screen.offersInfoTip = panel.AddNode("Offers tip", Place.All).Passing();
        // A square of 4000 reaches far beyond the small panel, so a click nearly anywhere closes
        // the tip, as does Escape.
        tip.AddNode("Anywhere", Place.Square(4000)).Add<HitArea>().Object.AsWayBack().OnClick(screen.HideOffersInfo).OnKey(Key.Escape);
        SceneObject bubble = tip.AddShape("Bubble", Place.TopRight(-150, -112, 370, 104), Shapes.Bubble(Face.Pale, 14)).Object;
        bubble.AddParagraph(Text["OFFERS_INFO"], Place.Inset(new Edges(18, 8)), Theme.Body.Sized(15).In(Face.Pale.Ink)).AlignY =
            Align.Middle;
    }

    /// <returns>The label that says how the switch stands.</returns>
    private static Label AddSwitchRow(SceneObject rows, string name, string icon, Words note, Action toggle, Func<PlayerProfile, bool> isOn)
    {
        SceneObject row = rows.AddShape($"{name} row", Place.Sized(464, RowHeight), Shapes.Row).Object;
        Image picture = row.AddIcon(icon, Place.Left(16, 0, 38, 38));
        row.AddLabel(note, Place.TopLeft(68, 38, 312, 20), Theme.Note.Left.In(Theme.Quiet));
        Toggle knob = row.AddSwitch(name, Place.Right(18, 0, 56, 28));
        // The new position is ignored: the handler flips the setting itself, and the callback
        // below then shows the result.
        knob.Changed.Add(_ => toggle());
        row.Every(() =>
        {
            // The setting decides, not the knob, so a toggle that had no effect is undone on
            // screen. Setting it silently matters, since a change reported from here would call
            // toggle again.
            knob.SetSilently(PlayerProfile.initialized && isOn(PlayerProfile.instance));
            picture.Colour = knob.IsOn ? Theme.Mint : Theme.Dim;
        });
        return row.AddLabel(Words.For($"{name} state"), Place.TopLeft(68, 12, 312, 26), Theme.Name.Left);
    }

    // Hidden: there is neither a support desk nor a shop that takes reviews.
    private static void AddSupport(UserOptions screen, SceneObject row)
    {
        FaceButton Add(string key, Action click) => row.AddButton(Text[key], Place.Sized(200, 44), Face.Quiet).OnClick(click);
        // The row is built in full although hidden, so the fields of UserOptions below still refer
        // to real objects.
        screen.supportGroup = row;
        Add("REVIEW", screen.OnClickReview);
        screen.supportButton = Add("SUPPORT_READ", screen.OnClickReadHelp);
        screen.viewTicketsRoot = Add("SUPPORT_VIEW", screen.OnClickViewHelpRequests).Object;
        screen.raiseTicketRoot = Add("SUPPORT_RAISE", screen.OnClickRaiseHelpRequest).Object;

        // The badge is a child of the button for viewing requests and vanishes with it, while the
        // component that drives it sits on the row.
        Badge badge = screen.viewTicketsRoot.AddNewBadge("Unread", Place.TopRight(-6, -8, 21, 21), out Label count);
        screen.supportBadge = row.Add(
            new SupportDeskBadge
            {
                badge = badge,
                badgeText = count,
                sound = Foley.Named("message"),
                parentButton = screen.supportButton,
            }
        );
    }
}
