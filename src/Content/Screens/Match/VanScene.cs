/*
 * Builds two waiting scenes, the thieves' van and the sniper's room, through one shared Build that
 * varies titles, colours and card ownership by role. Build creates the MMVan component first, and
 * its helpers then store objects in that component's fields and bind clicks to its methods.
 * Progress line, hint, chat, leave button and start button all begin hidden, so this code only
 * prepares them. Each scene shares its name with a flow state, whose _uiScreen must match it.
 */
using FE;
using Heist;

namespace Content.Screens;

/// <summary>The wait for a match, in the van and in the sniper's room: a hint above, and a card for each player below.</summary>
internal static class VanScene
{
    private const string Van = "mm_van";
    private const string Room = "sniper_room";

    private static readonly TextTable Text = new("match_text");

    [Resource(Van)]
    private static FlowState VanState() => new() { _uiScreen = Van, _musicTag = MusicTag.Prologue };

    [Resource(Room)]
    private static FlowState RoomState() => new() { _uiScreen = Room, _musicTag = MusicTag.Prologue2 };

    [Scene(Van), Screen]
    private static void BuildVan(Scene scene) => Build(scene, GameRole.Thief, Text["IN_THE_VAN"], "van");

    /// <summary>The van on his monitor sets off once its driver has looked ahead.</summary>
    [Scene(Room), Screen]
    private static void BuildRoom(Scene scene)
    {
        MMVan screen = Build(scene, GameRole.Sniper, Text["AT_YOUR_POST"], "cross");
        // Hidden before the component is added, so that SniperInPosition is not raised while the
        // scene is being built. MMVan is given the object together with a delay of 0.9.
        screen.enableOnStart = screen
            .Object.AddChild("In position")
            .Hidden()
            .Add(new RaisesWhenShown { what = Noteable.SniperInPosition })
            .Object;
        screen.enableOnStartDelay = 0.9f;
    }

    private static MMVan Build(Scene scene, GameRole role, Words title, string icon)
    {
        (SceneObject root, SceneObject canvas) = scene.AddScreen("Lobby");
        MMVan screen = root.Add<MMVan>();
        canvas.AddShade();
        SceneObject heading = canvas.AddRow("Heading", Place.TopLeft(Theme.Margin, 22, 300, 44), 10, Align.Start);
        heading.AddIcon(icon, Place.Square(40), role == GameRole.Thief ? Theme.Mint : Theme.Red);
        heading.AddLabel(title, default, Theme.Title);
        // The ring and the label are children of this row, so showing it brings up both.
        screen.progressText = canvas.AddRow("Progress", Place.TopLeft(Theme.Margin + 8, 72, 330, 26), 10, Align.Start).Hidden();
        screen.progressText.AddShape("Ring", Place.Square(22), Shapes.Spinner, Theme.Gold).Object.Add(new Animator { Machine = Turning });
        screen.progressText.AddLabel(Text["GATHERING"], default, Theme.OnScene);

        AddCards(screen, canvas, role);
        AddHint(screen, canvas);
        AddHorn(canvas, role);
        AddParty(screen, canvas);
        AddMissingIcons(screen, canvas);
        root.AddMotion(new Panel { ShowsWhenActivated = true });
        root.AddCue("match-found", "ready");
        return screen;
    }

    /// <summary>
    /// Gives a new machine at each call. A full linear turn ends where it began, so the loop shows
    /// neither a jump nor a change of speed.
    /// </summary>
    private static StateMachine Turning =>
        Characters.Clips.Repeating(new PropertyClip("turning", 1, loops: true).Move("", Property.Roll, 0, -360, Ease.Linear));

    /// <summary>Each thief's card lies below his seat.</summary>
    private static void AddCards(MMVan screen, SceneObject canvas, GameRole role)
    {
        // 236 + 13 = 249, which leaves a gap of 13 between cards.
        const float Step = VanCard.Width + 13;
        // Place 2 is the middle: place 0 lies at -498, place 3 at 249 and place 4, the sniper's,
        // at 498. More than four thieves would run into the sniper's card.
        Place Slot(int place) => Place.Bottom((place - 2) * Step, 18, VanCard.Width, VanCard.Height);
        screen.thiefCards = new MMVanCard[GameController.kNominalThiefCount];
        for (int seat = 0; seat < screen.thiefCards.Length; seat++)
        {
            // Compared with the place on screen, not with the array index that GetSeat gives.
            bool isOwn = role == GameRole.Thief && seat == SeatingPlan.LocalPlayerSeat;
            // The loop variable is the place on screen, and GetSeat turns it into the array index.
            // It has to give each index once for a role, or an entry would stay null.
            screen.thiefCards[MMVan.GetSeat(seat, role)] = canvas.AddVanCard($"Seat {seat}", Slot(seat), GameRole.Thief, isOwn);
        }
        // Only thieves get name tags. The second loop adds them after all the thieves' cards and
        // must use the same GetSeat mapping to reach the right card.
        if (role == GameRole.Thief)
        {
            for (int seat = 0; seat < screen.thiefCards.Length; seat++)
                NameTag.AddTo(canvas, screen.thiefCards[MMVan.GetSeat(seat, role)], seat);
        }
        screen.sniperCard = canvas.AddVanCard("Sniper's seat", Slot(4), GameRole.Sniper, isOwn: role == GameRole.Sniper);
    }

    private static void AddHint(MMVan screen, SceneObject canvas)
    {
        SceneObject root = screen.hintRoot = canvas.AddNode("Hint", Place.Top(0, 16, 560, 68)).Hidden();
        SceneObject panel = root.AddPanel("Hint panel", Place.All);
        // The whole panel is the click target for dismissing the hint.
        panel.AsWayBack().OnClick(screen.OnHintsDismissed);
        SceneObject row = panel.AddRow("Line", Place.Inset(new Edges(14, 8)), 12, Align.Start);
        row.AddSign("Sign", Place.Square(42), "eye", Face.Buy);
        screen.hintText = row.AddParagraph(Words.For("Hint text"), Place.Sized(380, 50), Theme.Value.Left.Sized(16)).Yielding();
        screen.hintText.AlignY = Align.Middle;
        // Lets the text take up the width that the sign and the icons leave in the row.
        screen.hintText.Object.GetOrAdd<LayoutSize>().Flexible = 1;
        screen.hintIcons = row.AddRow("Icons", Place.Sized(84, 40), 2, Align.End);
        // There is room for two icons: 40 + 2 + 40 = 82 of the row's 84.
        screen.hintIcon = [screen.hintIcons.AddIcon(null, Place.Square(40)), screen.hintIcons.AddIcon(null, Place.Square(40))];

        // The clips below fade this same object, as their path is empty, and the alpha they move
        // belongs to a Group.
        root.Add<Group>();
        // The offset follows from the alpha: Fade(0, 1) moves from 40 to 0 while appearing, and
        // Fade(1, 0) goes back from 0 to 40.
        PropertyClip Fade(float from, float to) =>
            new PropertyClip("fade", Theme.Normal)
                .Move("", Property.Alpha, from, to)
                .Move("", Property.Offset, new Vector2(0, 40 - 40 * from), new Vector2(0, 40 - 40 * to));
        screen.hintAnim = root.Add(
            new Animator { Machine = new StateMachine("Hint").Switch(MMVan.FadeOutParam, Fade(0, 1), Fade(1, 0), 0) }
        );
    }

    private static void AddHorn(SceneObject canvas, GameRole role)
    {
        FaceButton horn = canvas.AddRoundButton(
            "Horn",
            Place.TopRight(Theme.Margin, 20, 52, 52),
            "sound",
            role == GameRole.Thief ? Face.Go : Face.Stop
        );
        // Takes the cue first, whereas AddCue wants the sound first.
        UISpotEffectOnCue Sound(string cue, string sound) => horn.Object.AddCue(sound, cue);
        // Has to exist before the sounds, since their cue names are read from it.
        MMVanHonk honk = horn.Object.Add<MMVanHonk>();
        // Both sounds are here whatever the player's role, so a honk from either side can be
        // played.
        honk.spotEffects = horn.Object.Add(
            new UISpotEffectProxy { spotEffects = [Sound(honk.thiefHonkCue, "van-horn"), Sound(honk.sniperHonkCue, "owl-call")] }
        );
        horn.OnClick(honk.OnClick);
    }

    private static void AddParty(MMVan screen, SceneObject canvas)
    {
        // 136 + 42 = 178. The cards reach from 18 to 154, so the buttons stand 24 clear of them.
        const float Above = VanCard.Height + 42;
        screen.vanChat = canvas.AddVanChat(Place.TopRight(Theme.Margin, 88, 320, 372));
        screen.vanChat.Object.Hidden();
        screen.bottomBar = canvas
            .AddButton(Text["LEAVE"], Place.BottomLeft(Theme.Margin, Above, 160, 52), Face.Quiet, "exit")
            .OnClick(screen.OnBackClick)
            .Object.Hidden();
        screen.startButton = canvas
            .AddButton(Text["START"], Place.BottomRight(Theme.Margin, Above, 236, 64), Face.Buy, "van", isMain: true)
            .OnKey(Key.Enter)
            .OnClick(screen.OnStartClick)
            .Object.Hidden();
    }

    private static void AddMissingIcons(MMVan screen, SceneObject canvas)
    {
        // Starts hidden. The bubble is itself a button, so a click anywhere on it goes to MMVan.
        SceneObject bubble = screen._editorWarningBubble = canvas
            .AddPanel("Missing icons", Place.Sized(320, 340), edge: Theme.Red)
            .Hidden();
        // Tied to the debug flag by a function rather than a value read once, so the button can
        // come and go while the screen is open.
        canvas
            .AddWhile("Developer", Place.TopRight(Theme.Margin + 64, 26, 40, 40), static () => PlayerProfile.instance.showDebugUI)
            .AddRoundButton("Check hint icons", Place.Square(40), "search")
            .OnClick(screen.EditorShowMissingHintIcons);
        bubble.Add<Button>().OnClick(screen.OnClickEditorMissingHintIcons);
        screen._missingIconTitle = bubble.AddLabel(Words.For("Page"), Place.Row(14, 24, 20), Theme.Name.Left);
        screen._missingIconUI = bubble.AddParagraph(Words.For("Names"), Place.Row(48, 280, 20), Theme.Body.Left);
    }
}
