/*
 * Assembles the sniper's whole screen. Build creates the SniperUI first, and the Add methods then
 * make the controls and store them in its fields, which is how the hud reaches them during play.
 * The scope, the zoom scale and the controls hang under one shaken node and move together, whereas
 * the intro, texts, whiteout, options and end fade sit directly on the screen and stay still. Some
 * steps read fields that earlier steps have set, so their order matters.
 */
using FE;
using static Content.Screens.HudParts;

namespace Content.Screens;

/// <summary>What the sniper has on his screen.</summary>
internal static partial class SniperHudScene
{
    /// <summary>The largest clip with every mod that enlarges it.</summary>
    private const int MostRounds = 12;

    /// <summary>
    /// Null while there is no live controller or no local sniper. The sniper himself is not checked
    /// with Live here, so callers test the result.
    /// </summary>
    private static SniperPlayer? You => Controller.Live()?.localSniper;

    /// <summary>
    /// The scope and zoom nodes have to be assigned before AddScope and AddZoom, which read them
    /// from the hud. AddFireButton must come before AddAmmo, and RoundLessons comes last because it
    /// is given the finished hud.
    /// </summary>
    [Scene(SceneDesc.SNIPER_HUD), Screen]
    private static void Build(Scene scene)
    {
        (SceneObject rig, Camera camera, Canvas canvas) = AddRig(scene);
        SceneObject screen = canvas.Object;
        SniperUI hud = rig.Add(
            new SniperUI
            {
                sniperUICam = camera,
                maskSprites = new SpriteBank(),
                gadgetSprites = new SpriteBank(),
            }
        );
        SceneObject shaken = screen.AddNode("Shaken", Place.All).Add<SharedShake>().Object;
        hud.scopedView = shaken.AddNode("Scope", Place.All);
        AddScope(hud, canvas);
        // Twice the rim radius, 674, so that the edges of this square touch the circle on which
        // the knob travels.
        hud.zoomControl = shaken.AddNode("Zoom", Place.Square(2 * RimRadius)).Hidden();
        AddZoom(hud);

        SceneObject controls = hud.scopedControls = shaken.AddNode("Controls", Place.All).Hidden();
        AddTargets(hud, controls);
        hud.sniperFace = controls.AddClockAndSniper(Place.TopRight(Margin + 60, 12, 92, 92), Theme.Red, side: -1);
        AddFireButton(hud, controls);
        AddAmmo(hud, controls);
        AddGadgets(hud, controls);
        AddKeyHints(controls);
        hud.emoteBox = controls.AddEmoteFeed(bottom: 196);
        hud.emotePanel = controls.AddEmotePanel(bottom: 138);
        controls.AddOptionsButton(hud.OnToggleOptions);

        hud.introView = screen.AddNode("Before the scope", Place.All);
        IntroLineUp.AddTargets(hud.introView);
        AddTexts(hud, screen);
        SceneObject flash = screen.AddNode("Whiteout", Place.All);
        // Named for HudMotion, which is given only the parent node on the next line; the shape
        // must therefore exist before the animator is made.
        flash.AddShape(HudMotion.Shown, Place.All, Shape.Plain).Object.Fading();
        hud.whiteout = HudMotion.Whiteout(flash);
        hud._optionsOverlay = screen.AddOptions(GameRole.Sniper);
        hud.fadeToBlack = screen.AddEndFade();
        RoundLessons.AddSniper(hud);
    }

    /// <summary>
    /// Fills hud.thiefFaces in seat order; the runner bearings take their portraits from the same
    /// indices.
    /// </summary>
    private static void AddTargets(SniperUI hud, SceneObject parent)
    {
        const float Pitch = 64;
        // The width is 4 * 64 + 20 = 276 for four heads. They start at 19, 83, 147 and 211, and
        // the last ends at 257, which leaves 19 on the right as on the left. Another number of
        // seats needs another factor here.
        SceneObject panel = parent
            .AddShape("Targets", Place.TopLeft(Margin, Margin, 4 * Pitch + 20, 112), Shapes.Panel(20, Theme.Red))
            .Object;
        panel.AddLabel(Text("targets"), Place.Row(8, 18, 18), Theme.Heading.Left.Sized(13).In(Theme.Quiet));
        hud.thiefFaces =
        [
            .. Enumerable
                .Range(0, GameController.kNominalThiefCount)
                .Select(i =>
                {
                    ThiefFace face = panel.AddThiefFace(
                        Place.TopLeft(19 + i * Pitch, 36, 46, 46),
                        isOwn: false,
                        conditions: Place.Bottom(0, -52, Pitch, 20),
                        emote: Place.Square(34, 18, 26)
                    );
                    // Two units narrower than the pitch, so that the boxes of neighbouring names
                    // do not touch.
                    face.thiefNameTMP = face
                        .Object.AddLabel("", Place.Bottom(0, -23, Pitch - 2, 16), Theme.Note.Sized(12.5f).In(Theme.Quiet))
                        .OfAnyLength();
                    // Under so small a head there is room for the name only; the badge tells the clan.
                    face.clanName = face.Object.AddLabel("", Place.All, Theme.Note);
                    face.clanName.Object.Hidden();
                    return face;
                }),
        ];
    }

    /// <summary>
    /// Sets hud.fire, which AddAmmo completes with the ammo animator and event proxy.
    /// </summary>
    private static void AddFireButton(SniperUI hud, SceneObject parent)
    {
        ButtonLook look = parent
            .AddPressable("Fire", Place.BottomRight(Margin + 8, Margin + 14, 128, 128), Face.Stop, Shapes.Round)
            .OnKey(Key.Space);
        look.AddGreying();
        look.Content.AddLabel(
                Text("fire"),
                Place.Middle(0, -34, 100, 26),
                Theme.Title.Sized(22) with
                {
                    OutlineColour = Face.Stop.Ink,
                    Tracking = 0.8f,
                }
            )
            .Fitted();
        // The icon starts without a picture, and the cross is passed separately as the default.
        // The component and its animator sit on the button's outer object, while the label and
        // icon belong to its content.
        hud.fire = look.Object.Add(
            new FireBtn
            {
                sniperUI = hud,
                fireImage = look.Content.AddIcon(null, Place.Square(72, 0, 14)),
                defaultFireImage = Icons.Get("cross"),
                fireAnimator = HudMotion.FireButton(look.Object),
            }
        );
    }

    /// <summary>
    /// Needs hud.fire from AddFireButton, because the animator of the rounds is stored there. Two
    /// equal rows of bullets lie on top of each other, a pale one for the places and a gold one for
    /// the rounds, and AmmoRow is given both along with the counter.
    /// </summary>
    private static void AddAmmo(SniperUI hud, SceneObject parent)
    {
        SceneObject panel = parent.AddShape("Ammo", Place.BottomLeft(Margin, Margin, 276, 100), Shapes.Panel(edge: Theme.Red)).Object;
        panel.AddLabel(Text("ammo"), Place.Row(8, 18, 18), Theme.Heading.Left.Sized(13).In(Theme.Quiet));
        SceneObject rounds = panel.AddNode("Rounds", Place.BottomLeft(14, 12, 176, 58));
        rounds.AddIcon("bullet", Place.Left(-14, 0, 58, 58), Theme.TrackLight);
        // A gold bullet exactly over the pale one, so fading it leaves the empty chamber visible.
        // Keep the name in step with HudMotion.Rounds, which is given only the parent node.
        rounds.AddIcon("bullet", Place.Left(-14, 0, 58, 58), Theme.Gold.Lighter(0.35f)).Object.Named("Chamber").Fading();
        Image[] Row(string name, Colour colour)
        {
            SceneObject row = rounds.AddNode(name, Place.Inset(new Edges(46, 0, 0, 0))).Fading();
            // All the bullets of a row start on the same spot; this method does not spread them.
            return [.. Enumerable.Range(0, MostRounds).Select(_ => row.AddIcon("bullet", Place.Left(-22, -5, 44, 44), colour))];
        }

        Image[] places = Row("Places", Theme.TrackLight);
        // Named HudMotion.Shown, unlike the pale row, to set the gold rounds apart for the
        // animator.
        hud.ammo = Row(HudMotion.Shown, Theme.Gold);
        (hud.fire.ammoAnimator, hud.fire.ammoEventProxy) = (HudMotion.Rounds(rounds), rounds.Add<EventProxy>());
        var count = new HUDTextInt { tmp_text = panel.AddLabel("0", Place.Right(12, -8, 64, 50), Theme.Title.Sized(44)) };
        panel.Add(
            new AmmoRow
            {
                Count = count,
                Places = places,
                Rounds = hud.ammo,
            }
        );

        FaceButton reload = panel
            .AddRoundButton("Reload", Place.TopRight(6, -30, 44, 44), "reload", Face.Plain)
            .OnKey(Key.R)
            .OnClick(hud.OnReload);
        reload.Object.AddKeyCap("R", Place.Square(0, -26, -12));
        // Polled each frame, so the button and hud.isRifleReady cannot drift apart.
        reload.Object.Every(() => reload.Interactable = hud.isRifleReady);
        hud.reload = reload.Object;
    }

    private static void AddGadgets(SniperUI hud, SceneObject parent)
    {
        // Distances run from the lower right corner. The three places used below form an arc
        // around the upper left of the fire button.
        static Place At(float right, float bottom) => Place.BottomRight(right, bottom, GadgetSide, GadgetSide);
        hud.gadgets = parent.AddNode("Gadgets", Place.All);
        hud.simpleGadgets = hud.gadgets.AddGadgetButtons(Face.Plain, At(196, 36), At(150, 144), At(44, 196));
        hud.gadgets.AddGadgetTip(hud.simpleGadgets, bottom: 284);
    }

    private static void AddKeyHints(SceneObject parent)
    {
        SceneObject column = parent.AddColumn("Keys", Place.TopRight(Margin, 170, 110, 100), 8, Align.Middle);
        // Hints that have a button of their own are left out, so the column lists only the
        // remaining keys.
        foreach (KeyHint hint in KeyHint.Of(GameRole.Sniper).Where(hint => !hint.HasButton))
            hint.AddTo(column, Theme.OnScene.In(Theme.Quiet));
    }

    private static void AddTexts(SniperUI hud, SceneObject screen)
    {
        (hud.intro, hud.intro3, hud.intro2, hud.intro1, hud.introGO) = screen.AddCountdown(Face.Stop);
        hud.epilogueText = screen.AddEpilogue();
        // The hud keeps both the text and its parent node, so the whole epilogue can be switched
        // and not just its words.
        hud.epilogue = hud.epilogueText.Object.Parent!;
        hud.messageText = screen.AddLabel("", Place.Middle(0, -200, 480, 30), Theme.OnScene.Sized(22)).Fitted();
        hud.messageText.Object.Hidden();

        // The last hit ends the round, so its praise must leave the outcome in sight.
        hud.awesomeBanner = AddBanner(screen, Place.Top(0, 64, 340, 56), "", Face.Buy);
        hud.justOneMoreBanner = AddBanner(screen, Place.Middle(0, -180, 340, 56), Text("one_more"), Face.Stop);
    }

    /// <summary>
    /// The text may be empty, as for the first banner, whose label is handed to the component to be
    /// filled later.
    /// </summary>
    private static EncouragementBanner AddBanner(SceneObject screen, Place place, string text, Face face)
    {
        SceneObject root = screen.AddNode("Banner", place);
        Label label = root.AddRibbon(text, Place.Sized(340, 56), face);
        // The ribbon is the label's parent. It is renamed before HudMotion.Banner is called, which
        // receives the root and the label's name only.
        SceneObject ribbon = label.Object.Parent!.Named(HudMotion.Shown);
        return root.Add(
            new EncouragementBanner
            {
                text = label,
                background = ribbon.Get<Image>()!,
                mainAnimator = HudMotion.Banner(root, label.Name),
            }
        );
    }
}
