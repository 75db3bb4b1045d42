/*
 * Assembles the whole screen of a thief when its scene is built. Build makes the rig and the
 * ThiefHUD, then calls one helper for each part, and these hang their objects under the node they
 * are given and store what the hud needs in its fields. What belongs to play goes under hud.root;
 * the panels that shake share one node within it. The order matters where a later step uses what
 * an earlier one returned, as AddYielding does with the exit, names and crew.
 */
using FE;
using static Content.Screens.HudParts;

namespace Content.Screens;

/// <summary>What a thief has on his screen: himself and his crew at the left, the clock at the top, loot and gadgets at the right.</summary>
internal static partial class ThiefHudScene
{
    /// <summary>
    /// One slow update every 0.1 seconds, so what hangs on the updater can lag by that much.
    /// </summary>
    private const int SlowUpdatesPerSecond = 10;

    private static readonly Place LootPlace = Place.TopRight(Margin + 60, Margin, 184, 56);
    private static readonly Place ClockPlace = Place.Top(0, 12, 92, 92);
    private static readonly Place KeysPlace = Place.Bottom(-40, Margin, 0, 36);

    [Scene(SceneDesc.THIEF_HUD), Screen]
    private static void Build(Scene scene)
    {
        (SceneObject rig, Camera camera, Canvas canvas) = AddRig(scene);
        SceneObject screen = canvas.Object;
        ThiefHUD hud = rig.Add(
            new ThiefHUD
            {
                camera = camera,
                updater = new() { frequency = SlowUpdatesPerSecond },
            }
        );
        // Must be set before the helpers below, which build into it. Intro, epilogue, options and
        // the end fade go on the screen instead, so switching this node off leaves them.
        hud.root = screen.AddNode("Play", Place.All);
        (Element exit, Element[] names) = AddMarkers(hud, canvas);
        hud.root.AddDamagePopups(canvas, null);
        AddPain(hud.root);

        // Only what hangs here moves with the shake. The markers stay outside, so they keep to
        // their points in the level.
        SceneObject shaken = hud.root.AddNode("Shaken", Place.All).Add<SharedShake>().Object;
        AddOwnState(hud, shaken);
        Element[] crew = AddCrew(hud, shaken);
        AddClock(hud, shaken);
        AddLoot(hud, shaken);
        AddGadgets(hud, shaken);
        // The key strip is made here, as an argument. It has to exist by now, because it yields
        // like the crew's panels.
        AddYielding(canvas, exit, names, crew, AddKeyHints(shaken));
        hud.emoteBox = shaken.AddEmoteFeed(bottom: 84);
        shaken.AddEmotePanel(bottom: 26);
        hud.spectating = AddSpectating(hud.root);
        hud.root.AddOptionsButton(hud.OnToggleOptions);

        IntroLineUp.AddCrew(screen);
        (hud.intro, hud.intro3, hud.intro2, hud.intro1, hud.introGO) = screen.AddCountdown(Face.Go);
        hud.epilogueText = screen.AddEpilogue();
        // The hud takes the text's direct parent for the whole epilogue, so AddEpilogue must keep
        // the text one level below that node.
        hud.epilogue = hud.epilogueText.Object.Parent!;
        hud.epilogueCountdownColour = Theme.Gold;
        hud.epiloguePositiveColour = Theme.Mint;
        hud.epilogueNegativeColour = Theme.Red;
        hud.options = screen.AddOptions(GameRole.Thief);
        hud.fadeToBlack = screen.AddEndFade();
        // Comes last, when the hud's fields have been filled.
        RoundLessons.AddThief(hud);
    }

    private static void AddPain(SceneObject parent)
    {
        // The negative inset makes the shape reach 60 past each edge, 120 wider and higher than
        // its parent. It starts at alpha 0, so no red shows until PainFlush raises it.
        var beyondTheEdges = Place.Inset(-60);
        parent.Add(new PainFlush { Edges = parent.AddShape("Pain", beyondTheEdges, HudShapes.Vignette, Theme.Red.WithAlpha(0)) });
    }

    private static void AddClock(ThiefHUD hud, SceneObject parent)
    {
        hud.sniperFace = parent.AddClockAndSniper(ClockPlace, Theme.Gold, side: 1);
        // The eye hangs on the clock's face, so it moves along with it.
        AddSniperEye(hud.sniperFace.Object);
    }

    private static void AddSniperEye(SceneObject clock)
    {
        // The eye's middle is 98 left of the clock's. With half widths of 36 and 46, that leaves a
        // gap of 16.
        var leftOfTheClock = Place.Square(72, -98, 2);
        SceneObject socket = clock.AddWhile("Sniper's eye", leftOfTheClock, OwnThief.IsInGame);
        Image fire = socket.AddShape("Fire", Place.All, Shapes.Glow(Shapes.Round, 26), Theme.Red.WithAlpha(0));
        socket.AddShape("Socket", Place.All, Shapes.Panel(Shapes.Round));
        // Icons.Series filters by prefix and keeps the table's order without sorting by number, so
        // the eye_ lines must stand there in the order of the frames. The threshold is read from
        // BurningEye, so that both components work from one value.
        SniperEye eye = socket.Add(
            new SniperEye
            {
                eye = socket.AddIcon("eye_0", Place.Square(64)),
                frames = Icons.Series("eye_"),
                shineDotMin = BurningEye.OpensFrom,
            }
        );
        socket.Add(
            new BurningEye
            {
                Eye = eye,
                Fire = fire,
                Warning = socket.AddCue("spotted"),
            }
        );
    }

    private static void AddLoot(ThiefHUD hud, SceneObject parent)
    {
        SceneObject purse = parent.AddShape("Loot", LootPlace, Shapes.Panel(20)).Object;
        purse.AddIcon("bag", Place.Left(6, 1, 48, 48), Theme.Gold);
        // The bag ends at 6 + 48 = 54, so the figure starts just after it, with 184 - 56 - 16 =
        // 112 left for its width.
        var besideTheBag = Place.Inset(new Edges(56, 0, 16, 0));
        hud.cash = new HUDTextInt { tmp_text = purse.AddLabel("", besideTheBag, Theme.Title.Right).Fitted() };
    }

    /// <summary>
    /// Returns the strip and not the node around it: that node has no width of its own, while the
    /// strip hugs its rows. YieldingPanel thus measures the area that the hints really cover.
    /// </summary>
    private static Element AddKeyHints(SceneObject parent)
    {
        SceneObject shown = parent.AddWhile("Keys", KeysPlace, OwnThief.IsInGame);
        SceneObject strip = shown
            .AddShape("Strip", Place.Sized(0, KeysPlace.Size.Y), Shapes.Flat(Shapes.Round), Theme.Navy.WithAlpha(0.72f))
            .Object.Hugging(16, 20);
        // Hints that have a button are left out of the strip.
        foreach (KeyHint hint in KeyHint.Of(GameRole.Thief).Where(hint => !hint.HasButton))
        {
            SceneObject row = hint.AddTo(strip, Theme.Body.Sized(15).In(Theme.Text));
            // The check runs on the strip and not on the row, because a row that is switched off
            // cannot be relied on to switch itself on again.
            if (hint == KeyHint.Look)
                strip.Every(() => row.Active = OwnThief.CanLookRound());
        }
        return strip.Get<Element>()!;
    }
}
