using FE;
using static Content.Screens.HudParts;

namespace Content.Screens;

/// <summary>What a thief has on his screen.</summary>
internal static partial class ThiefHudScene
{
    private const int SlowUpdatesPerSecond = 10;

    /// <summary>The cosine of eight degrees: with a wider cone the eye would be open for the whole crew at once.</summary>
    private const float EyeOpensFrom = 0.99f;

    private static Thief? You => HudRules.LocalThief;

    [Scene(SceneDesc.THIEF_HUD), Screen]
    private static void Build(Scene scene)
    {
        var (rig, camera, canvas) = AddRig(scene);
        var screen = canvas.Object;
        var hud = rig.Add(
            new ThiefHUD
            {
                camera = camera,
                updater = new() { frequency = SlowUpdatesPerSecond },
            }
        );
        hud.root = screen.AddNode("Play", Place.All);
        AddMarkers(hud, canvas);
        hud.root.AddDamagePopups(canvas, null);
        hud.root.Add(new PainFlush { Edges = hud.root.AddShape("Pain", Place.Inset(-60), HudShapes.Vignette, Theme.Red.WithAlpha(0)) });

        var shaken = hud.root.AddNode("Shaken", Place.All).Add<SharedShake>().Object;
        AddOwnState(hud, shaken);
        hud.thiefFace = [.. Enumerable.Range(0, GameController.kNominalThiefCount - 1).Select(row => AddCrewFace(shaken, row))];
        AddClockAndCash(hud, shaken);
        AddGadgets(hud, shaken);
        AddKeyHints(shaken);
        hud.emoteBox = shaken.AddEmoteFeed(bottom: 84);
        shaken.AddEmotePanel(bottom: 26);
        hud.spectating = AddSpectating(hud.root);
        hud.root.AddOptionsButton(hud.OnToggleOptions);

        IntroLineUp.AddCrew(screen);
        (hud.intro, hud.intro3, hud.intro2, hud.intro1, hud.introGO) = screen.AddCountdown(Face.Go);
        hud.epilogueText = screen.AddEpilogue();
        hud.epilogue = hud.epilogueText.Object.Parent!;
        (hud.epilogueCountdownColour, hud.epiloguePositiveColour, hud.epilogueNegativeColour) = (Theme.Gold, Theme.Mint, Theme.Red);
        hud.options = screen.AddOptions(GameRole.Thief);
        hud.fadeToBlack = screen.AddEndFade();
        RoundLessons.AddThief(hud);
    }

    private static bool IsInGame() => You != null && You.inGame;

    private static void AddOwnState(ThiefHUD hud, SceneObject parent)
    {
        var stats = parent.AddShape("Stats", Place.TopLeft(Margin + 44, Margin + 2, 262, 82), Shapes.Panel(20)).Object;
        hud.statsRoot = stats.Get<Element>()!;
        hud.health = AddBar(stats, 0, "health", "heart", Face.Stop, Theme.Red);
        hud.stamina = AddBar(stats, 1, "stamina", "run", Face.Go, Theme.Gold);
        hud.adrenaline = AddBar(stats, 2, "adrenaline", "bolt", Face.Buy, Colour.Clear);
        hud.yourFace = parent.AddThiefFace(
            Place.TopLeft(Margin + 4, Margin + 4, 78, 78),
            isOwn: true,
            conditions: Place.BottomLeft(88, -26, 200, 20),
            emote: Place.Square(40, 308, 0)
        );
    }

    private static HUDAnimatedBar AddBar(SceneObject stats, int row, string key, string icon, Face face, Colour warning)
    {
        var line = stats.AddNode(key, Place.TopLeft(48, 10 + row * 22, 200, 18));
        line.AddIcon(icon, Place.Left(0, 0, 22, 22), face.Top);
        var groove = Place.Inset(new Edges(28, 2, 0, 2));
        line.AddShape("Warning", groove, Shapes.Glow(Shapes.Round, 9), warning).Object.Fading();
        var trail = line.AddBar("Bar", groove, Face.Pale);
        var filling = trail.Object.AddShape("Value", Place.All, Shapes.Filling(face));
        filling.Fill = Fill.FromLeft;
        trail.Object.AddLabel(
            Text(key),
            Place.Inset(new Edges(8, 0)),
            Theme.OnScene.Left with
            {
                Size = Theme.LeastTextSize,
                Outline = 1.8f,
                Tracking = 0.8f,
            }
        );

        var animator = HudMotion.Bar(line, "Warning");
        line.Add(
            new TrailingBar
            {
                Animator = animator,
                Filling = filling,
                Trail = trail,
            }
        );
        return new HUDAnimatedBar { animator = animator };
    }

    private static ThiefFace AddCrewFace(SceneObject parent, int row)
    {
        var place = Place.TopLeft(Margin + 8, 128 + row * 58, 42, 42);
        var face = parent.AddThiefFace(place, isOwn: false, conditions: Place.BottomLeft(52, -2, 200, 20), emote: Place.Square(34, 150, 4));
        face.thiefNameTMP = face.Object.AddLabel("", Place.TopLeft(54, 4, 98, 18), Theme.OnScene.Sized(14).Left).OfAnyLength();
        face.clanName = face.Object.AddLabel("", Place.TopLeft(54, -10, 98, 14), Theme.OnScene.Sized(12.5f).Left.In(Theme.Quiet));
        // Without a clan the label gets the title, which is too long to be read in a round.
        face.Object.Every(() => face.clanName.Enabled = face.clanBadge!.Object.Active);
        return face;
    }

    private static void AddClockAndCash(ThiefHUD hud, SceneObject parent)
    {
        hud.sniperFace = parent.AddClockAndSniper(Place.Top(0, 12, 92, 92), Theme.Gold, side: 1);
        AddSniperEye(hud.sniperFace.Object);

        var purse = parent.AddShape("Loot", Place.TopRight(Margin + 60, Margin, 184, 56), Shapes.Panel(20)).Object;
        purse.AddIcon("bag", Place.Left(6, 1, 48, 48), Theme.Gold);
        hud.cash = new HUDTextInt { tmp_text = purse.AddLabel("", Place.Inset(new Edges(56, 0, 16, 0)), Theme.Title.Right).Fitted() };
    }

    /// <summary>The only sure sign of the sniper's aim, so it is large, and its socket burns while it is wide open.</summary>
    private static void AddSniperEye(SceneObject clock)
    {
        const float Rate = 10,
            Swell = 0.2f;
        var socket = clock.AddWhile("Sniper's eye", Place.Square(72, -98, 2), IsInGame);
        var fire = socket.AddShape("Fire", Place.All, Shapes.Glow(Shapes.Round, 26), Theme.Red.WithAlpha(0));
        socket.AddShape("Socket", Place.All, Shapes.Panel(Shapes.Round));
        var eye = socket.Add(
            new SniperEye
            {
                eye = socket.AddIcon("eye_0", Place.Square(64)),
                frames = Icons.Series("eye_"),
                shineDotMin = EyeOpensFrom,
            }
        );
        socket.Every(() =>
        {
            fire.Alpha = Maths.MoveTowards(fire.Alpha, eye.eye.Sprite == eye.frames[^1] ? 1 : 0, Rate * Clock.Delta);
            socket.LocalScale = new Vector3(1 + Swell * fire.Alpha);
        });
    }

    private static void AddGadgets(ThiefHUD hud, SceneObject parent)
    {
        const float Pitch = GadgetSide + 20,
            NoticeSeconds = 12;
        hud.theGadgets = parent.AddNode("Gadgets", Place.BottomRight(Margin, Margin + 2, 3 * Pitch + 16, 100));
        var tray = hud.theGadgets.AddShape(HudMotion.Shown, Place.All, Shapes.Panel(Shapes.Round, alpha: 0.7f)).Catching().Object.Fading();
        var notice = hud.theGadgets.AddNode("Notice", Place.Top(0, -20, 240, 18)).Fading();
        notice
            .AddWhile("First runs", Place.All, () => Controller.Live()?.gamePlayTimer < NoticeSeconds)
            .AddLabel(Text("need_cover"), Place.All, Theme.OnScene.Sized(14));
        hud.gadgetAnimator = HudMotion.Drawer(hud.theGadgets, "Notice");
        hud.simpleGadgets = tray.AddGadgetButtons(
            Face.Go,
            [.. Enumerable.Range(-1, Thief.kMaxGadgets).Select(i => Place.Square(GadgetSide, i * Pitch, 5))]
        );
        var drawer = tray.Add(new GadgetsToggleBtn { mainAnimator = hud.gadgetAnimator });
        foreach (var button in hud.simpleGadgets)
            button.Object.Add(new DrawerSlot { Drawer = drawer, Gadget = button });

        var eject = parent
            .AddRoundButton("Eject", Place.BottomRight(Margin + 3 * Pitch + 34, 41, GadgetSide, GadgetSide), "disguise", Face.Buy)
            .OnKey(Key.Q);
        hud.ejectButton = eject.OnClick(hud.OnHitEject).Object.Hidden();
        hud.ejectDisguise = eject.Object.Find("disguise")!.Get<Image>()!;
        eject.Object.AddKeyCap("Q", Place.Bottom(0, -10, 0, 0));
        eject.Object.AddLabel(Text("eject"), Place.Top(0, -28, 100, 20), Theme.OnScene);
        AddHoldStill(parent, Place.BottomRight(Margin + 3 * Pitch + 34, 146, GadgetSide, GadgetSide));
        parent.AddGadgetTip(hud.simpleGadgets, bottom: 146);
    }

    /// <summary>A bush that runs fools nobody: while the pointer rests on this, a disguised thief stands still between covers.</summary>
    private static void AddHoldStill(SceneObject parent, Place place)
    {
        var disguised = parent.AddWhile("Disguised", place, () => You != null && You.inDisguise);
        var button = disguised.AddShape("Hold still", Place.All, Shapes.Chip(Face.Plain)).Catching();
        button.Object.AddIcon("hourglass", Place.Square(34));
        button.Object.AddLabel(Text("hold_still"), Place.Top(0, -28, 130, 20), Theme.OnScene);
        button.Object.Add(new DisguiseBtn { _mode = DisguiseBtn.Mode.HoldStill, _image = button }).Enable(true);
        disguised.Add(new InCoverHider { toHide = button.Object });
    }

    private static void AddKeyHints(SceneObject parent)
    {
        var shown = parent.AddWhile("Keys", Place.Bottom(-40, Margin, 0, 36), IsInGame);
        var strip = shown
            .AddShape("Strip", Place.Sized(0, 36), Shapes.Flat(Shapes.Round), Theme.Navy.WithAlpha(0.72f))
            .Object.Hugging(16, 20);
        foreach (var hint in KeyHint.Of(GameRole.Thief).Where(hint => !hint.HasButton))
            hint.AddTo(strip, Theme.Body.Sized(15).In(Theme.Text));
    }

    private static Spectating AddSpectating(SceneObject parent)
    {
        var root = parent.AddNode("Spectating", Place.All);
        var panel = root.AddNode("Camera view", Place.All);
        var bar = panel.AddPanel("Cameras", Place.Bottom(0, Margin + 4, 380, 68));
        var buddy = root.AddNode("Crew sign", Place.Top(0, 212, 0, 48));
        var spectating = root.Add(
            new Spectating
            {
                rootGroup = panel.Add<Group>(),
                cameraLabel = bar.AddLabel("", Place.Row(10, 26, 70), Theme.Name).Fitted(),
                timer = bar.AddLabel("", Place.Row(38, 20), Theme.Body),
                jammed = bar.AddSign("jammed", Place.Top(0, 0, 0, 0), Theme.Violet),
                tutorial = bar.AddSign("practice", Place.Bottom(0, 18, 0, 0), Theme.Mint),
                buddyAnimator = new Panel().AddTo(buddy),
                _channelChange = root.AddCue("jammer-hit"),
            }
        );
        AddCameraButton(bar, Place.Left(14, 3, 42, 42), "left", Key.A, Key.Left, spectating.OnClickPrevious);
        AddCameraButton(bar, Place.Right(14, 3, 42, 42), "right", Key.D, Key.Right, spectating.OnClickNext);
        buddy
            .AddWhile("Out", Place.All, () => You != null && !You.isAlive)
            .Entering(PanelLook.Rise)
            .AddToast(Text("thief_out"), Place.Square(0), "eye", Face.Stop);
        buddy
            .AddWhile("Away", Place.All, () => You != null && You.escaped)
            .Entering(PanelLook.Rise)
            .AddToast(Text("thief_away"), Place.Square(0), "exit", Face.Go);
        return spectating;
    }

    private static void AddCameraButton(SceneObject bar, Place place, string icon, Key key, Key arrow, Action turn) =>
        bar.AddRoundButton($"Camera {icon}", place, icon, Face.Plain)
            .OnKey(key)
            .OnKey(arrow)
            .OnClick(turn)
            .Object.AddKeyCap($"{key}", Place.Bottom(0, -12, 0, 0));
}
