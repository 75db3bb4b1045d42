/*
 * Builds the hub's bottom bar and fills the EnterVault screen's fields with the parts it makes.
 * Build lays four doors through AddDoor, hangs badges on two of them, then adds the chat line and
 * the fan, and returns the node that holds the ticker. A door is two buttons in one place, an open
 * one and a hidden locked one, and the screen receives both. The doors, the fan's opener and the
 * chat line share one row, reckoned from DoorWidth and Doors, so a change to either shifts them
 * together.
 */
using FE;
using Heist;

namespace Content.Screens;

/// <summary>The bar along the hub's lower edge: four doors, a fan of three more, and the chat's line.</summary>
internal static class HubDock
{
    public const float Height = 84;

    private const float DoorWidth = 96;
    private const float FanWidth = 212;
    private const float FanStep = 62;
    /// <summary>
    /// Counts the four doors and the fan's opener, which takes the last place, index 4. The chat
    /// line begins to the right of all five.
    /// </summary>
    private const int Doors = 5;

    private static readonly TextTable Text = new("hub_text");

    /// <summary>Answers the room for the ticker.</summary>
    public static SceneObject Build(EnterVault screen, SceneObject main)
    {
        SceneObject dock = main.AddNode("Dock", Place.BottomRow(0, Height));
        dock.AddShape("Ground", Place.Inset(new Edges(-2, 0, -2, -48)), Shapes.Gradient(Theme.NavyLight.WithAlpha(0.94f), Theme.Ink))
            .Catching();
        dock.AddShape("Edge", Place.Row(-1, 2, -2), Shape.Plain, Theme.Edge);

        (screen.masksButton, screen.masksDisabledButton) = AddDoor(
            dock,
            0,
            Text["NAV_MASKS"],
            "mask",
            Theme.Gold,
            screen.OnPressedMasks,
            screen.OnPressedLockedMasks
        );
        (screen.blackMarketButton, screen.blackmarketDisabledButton) = AddDoor(
            dock,
            1,
            Text["NAV_MARKET"],
            "shop",
            Theme.Mint,
            screen.OnPressedBlackMarket,
            screen.OnPressedLockedBlackMarket
        );
        (screen.clanButton, screen.clanDisabledButton) = AddDoor(
            dock,
            2,
            Text["NAV_CLAN"],
            "crew",
            Theme.Violet,
            screen.OnPressedClan,
            screen.OnPressedLockedClan
        );
        (screen.leaderboardButton, screen.leaderboardDisabledButton) = AddDoor(
            dock,
            3,
            Text["NAV_LEAGUE"],
            "trophy",
            Theme.Blue,
            screen.LeaderboardClicked,
            screen.OnPressedLockedLeaderboards
        );

        // The badges hang on the open buttons, so this must come after the AddDoor calls that fill
        // those fields. The market's two badges sit in opposite corners and can show together.
        var corner = Place.TopRight(12, 2, 21, 21);
        screen.masksNewIndicator = screen.masksButton.Object.AddNewBadge("New masks", corner, out _);
        screen.blackMarketRefreshIndicator = screen.blackMarketButton.Object.AddNewBadge("New stock", corner, out _);
        screen.blackMarketSaleIndicator = screen.blackMarketButton.Object.AddNewBadge(
            "Sale",
            Place.TopLeft(8, -14, 40, 21),
            out Label sale
        );
        (sale.Text, sale.Size) = (Text["SALE"], Theme.LeastTextSize);

        SceneObject ticker = AddTicker(screen, dock);
        AddFan(screen, dock);
        return ticker;
    }

    /// <summary>
    /// Door 0 begins at Theme.Margin - 4 and the fan's opener, index 4, at Theme.Margin + 380. The
    /// height comes to 84 - 11 = 73, starting 5 above the bar's lower edge.
    /// </summary>
    private static Place PlaceOfDoor(int index) => Place.BottomLeft(Theme.Margin - 4 + index * DoorWidth, 5, DoorWidth, Height - 11);

    private static (Button, SceneObject Locked) AddDoor(
        SceneObject dock,
        int index,
        Words title,
        string icon,
        Colour colour,
        Action open,
        Action explain
    )
    {
        Button door = AddDoorFace(dock, title.Key, PlaceOfDoor(index), title, icon, colour, Theme.Text).OnClick(open);
        // The name must match the node made in AddDoorFace. The step hangs on the door, not on the
        // face, because the face is what it switches off while the button can't be pressed.
        SceneObject face = door.Object.Find("Face")!;
        door.Object.Every(() => face.Active = door.Interactable);
        // The locked copy takes the very same place in dim colours, and a press explains instead
        // of opening. It is returned hidden, or the two would lie on top of each other.
        Button locked = AddDoorFace(dock, $"{title.Key} locked", PlaceOfDoor(index), title, icon, Theme.Edge, Theme.Dim).OnClick(explain);
        locked.Object.AddIcon("lock", Place.Top(22, 24, 22, 22), Theme.Quiet);
        return (door, locked.Object.Hidden());
    }

    /// <summary>
    /// The root takes the pointer and the hover look lets it through. Icon and letters sit under
    /// "Face", so that AddDoor can hide them and leave the button in place.
    /// </summary>
    private static Button AddDoorFace(SceneObject parent, string name, Place place, Words title, string icon, Colour colour, Colour letters)
    {
        SceneObject root = parent.AddNode(name, place).Add<HitArea>().Object;
        Button button = root.Add<ClickSound>().Object.Add<Button>();
        root.AddNode("Hover", Place.Inset(new Edges(4, 0))).Add(new HoverLook { Control = button, CatchesPointer = false });
        SceneObject face = root.AddNode("Face", Place.All);
        face.AddIcon(icon, Place.Top(0, 2, 48, 48), colour);
        face.AddLabel(title.Text, Place.BottomRow(4, 20, 4), Theme.Caption.Sized(15).In(letters));
        return button;
    }

    private static void AddFan(EnterVault screen, SceneObject dock)
    {
        VaultExpandButton more = screen.moreButton = dock.AddNode("More", PlaceOfDoor(Doors - 1)).Add<VaultExpandButton>();
        // Far larger than the screen, so that a press anywhere outside the fan closes it. It is
        // made before the opener's face and the fan, which therefore come after it among the
        // children, and it stays hidden until the fan is in use.
        SceneObject catcher = more.Object.AddNode("Close the fan", Place.Square(10_000)).Add<HitArea>().Object;
        catcher.AsWayBack().OnClick(() => more.OnCancelled(cancelAll: true)).OnKey(Key.Escape);
        // The Hotkey is there only once the line above has run; without it this lookup would fail.
        catcher.Get<Hotkey>()!.Spot = new(0.5f, 0.54f);
        more.tapAnywhereCatcher = catcher.Hidden();
        AddDoorFace(more.Object, "NAV_MORE", Place.All, Text["NAV_MORE"], "up", Theme.Quiet, Theme.Text).OnClick(more.OnSelect);

        // The offset of 106 - 48 = 58 lines up the left edges of the fan and its opener, since the
        // fan is 212 wide and the opener 96. The height is 3 * 62 + 22 = 208; the last choice ends
        // at 16 + 2 * 62 + 46 = 186.
        SceneObject fan = more.Object.AddNode("Fan", Place.Bottom(FanWidth / 2 - DoorWidth / 2, Height + 4, FanWidth, 3 * FanStep + 22));
        SceneObject panel = fan.AddShape("Choices", Place.All, Shapes.Panel(alpha: 1)).Catching().Object;
        AddChoice(panel, more, 0, Text["NAV_EVENTS"], "calendar", screen.OnPressedEvents);
        AddChoice(panel, more, 1, Text["NAV_ACHIEVEMENTS"], "medal", screen.OnPressedAchievements);
        AddChoice(panel, more, 2, Text["NAV_FRIENDS"], "user", screen.OnPressedFriends);
        more.mainAnimator = new Panel
        {
            Show = VaultExpandButton.EXPAND,
            OnShown = nameof(VaultExpandButton.OnExpanded),
            ShowSeconds = Theme.Quick,
            HideSeconds = Theme.Quick,
            Looks = [new PanelLook("Fan", Offset: new(0, -24), Scale: 0.9f)],
        }.AddTo(more.Object);
        // Declares the two switches under VaultExpandButton's names; no move between states is
        // tied to them here.
        more.mainAnimator.Machine!.Bools(VaultExpandButton.SELECTED, VaultExpandButton.DISABLED);
        // The fan starts unseen. The step below then switches the panel off whenever the fan is
        // fully faded, so that a closed fan can't catch presses meant for what lies behind it.
        Group shown = fan.Get<Group>()!;
        shown.Alpha = 0;
        fan.Every(() => panel.Active = shown.Alpha > 0);
    }

    private static void AddChoice(SceneObject panel, VaultExpandButton more, int row, Words title, string icon, Action open)
    {
        ButtonLook look = panel.AddPressable(title.Key, Place.Row(16 + row * FanStep, 46, 14), Face.Plain, 15);
        look.Content.AddIcon(icon, Place.Left(8, 0, 30, 30));
        look.Content.AddLabel(
            title.Text,
            Place.Inset(new Edges(44, 0, 8, 0)),
            Theme.OnScene.Sized(18).Left with
            {
                OutlineColour = Face.Plain.Ink,
            }
        );
        // This button gets no click action of its own. The press arrives through
        // VaultExpandSubButton.onPressed below, which is why the click sound is cued there by
        // hand.
        look.Control = look.Object.Add<Button>();
        UISpotEffectOnCue sound = look.Object.AddCue(ClickSound.Usual);
        // A machine with a single state: it takes the two switches named by VaultExpandSubButton
        // but has nowhere to move.
        StateMachine machine = new StateMachine("Choice").Bools(VaultExpandSubButton.PRESSED, VaultExpandSubButton.HIGHLIGHT);
        machine.Base.Add("resting");
        look.Object.Add(new VaultExpandSubButton { mainButton = more, mainAnimator = look.Object.Add(new Animator { Machine = machine }) })
            .onPressed.Bind(_ =>
            {
                sound.Cue();
                open();
            });
    }

    private static SceneObject AddTicker(EnterVault screen, SceneObject dock)
    {
        // Starts at Theme.Margin + 492, which is 16 past the end of the last door, and stops one
        // margin short of the play buttons' column, Grid.Span(3) wide.
        Place place = Place.BottomRow(20, 44).Indented(Theme.Margin + Doors * DoorWidth + 12, Theme.Margin + Grid.Span(3) + Theme.Margin);
        SceneObject line = dock.AddShape("Chat", place, Shapes.Well).Catching().Object;
        screen._chatButton = line.Add<ClickSound>().Object.Add<Button>().OnClick(screen.OnTickerClicked);
        line.AddIcon("chat", Place.Left(10, 0, 28, 28), Theme.Quiet);
        return line.AddNode("Ticker", Place.Inset(new Edges(46, 0, 12, 0))).Add<Clip>().Object;
    }
}
