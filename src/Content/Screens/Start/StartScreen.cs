/*
 * Builds the start screen in two stages. Build puts up just the curtain and the logo and hands
 * Open to the FrontDoor; Open then brings in the ridge, the choices and, a little later, the
 * figures of Chase, while the curtain fades. The choices live in PracticeChoice: Offer writes a
 * picked tab there, and the play button calls PracticeChoice.Play, which takes no arguments from
 * here. ResultScreen shares the Text helper.
 */
using Content.Characters;

namespace Content.Screens;

/// <summary>The first screen: choose a level, a role and the bots' strength, and play.</summary>
internal static class StartScreen
{
    private const float PanelWidth = 920,
        PanelHeight = 176;

    public static string Text(string key, params ReadOnlySpan<object?> values) => Texts.Format("title_screen_text", key, values);

    [Scene(Scenes.BootName)]
    private static void Build(Scene scene)
    {
        SceneObject canvas = scene.AddCanvas("Start");
        // The negative inset makes the curtain reach past the canvas by the margin on every side.
        Image curtain = canvas.AddShape("Curtain", Place.Inset(-Theme.Margin), Shapes.Backdrop);
        canvas.AddLogo(Place.Top(0, 22, 560, 184));
        canvas.Add(new FE.FrontDoor { startsUp = true, opened = Open });

        // The name is up at once, then the place. The figures come last: making them would take the processor from it.
        void Open()
        {
            Ridge.Build().Enter(scene);
            // Chase is called inside the callback, so the figures are not made until the delay is
            // over.
            Tweens.After(Theme.Quick, () => Chase().Enter(scene), canvas);
            AddChoices(canvas);
            // The curtain is destroyed once it has faded, so it does not stay over the scene
            // unseen.
            curtain.FadeTo(0, Theme.Slow).OnComplete(curtain.Object.Destroy);
        }
    }

    /// <summary>Four thieves on the run, and the Warden's beam on the last sack.</summary>
    private static SceneObject Chase()
    {
        var ridge = new SceneObject("Chase");
        (string Mask, string Bag, Gait Gait)[] crew =
        [
            ("moth", "sack", Gait.Sprint),
            ("owl", "rucksack", Gait.Run),
            ("hare", "basket", Gait.Sprint),
            ("fox", "sack", Gait.Run),
        ];
        foreach ((int place, (string mask, string bag, Gait gait)) in crew.Index())
        {
            Figure thief = Figures.Mannequin(mask, bag, Clips.Repeating(new GaitClip(mask, Rig.Thief, gait) { FixedSpeed = gait.Speed }));
            // The thieves stand at -0.5, 0.55, 1.6 and 2.65. Speeds from 0.5 to 0.569 keep two
            // with the same gait from moving in step.
            ridge.Stand(thief, -.5f + place * 1.05f, 103).Object.Get<Animator>()!.Speed = .5f + place * .023f;
        }

        // The mark lies 0.25 behind the first thief, who stands at -0.5 with a sack; the aim is
        // turned towards it from the warden's place.
        var mark = new Vector3(-.75f, .78f, 0);
        Figure warden = ridge.Stand(Figures.Sniper(), -3.75f, 90);
        warden.Aim = ridge.AddChild("Aim", new Vector3(-3.75f, 1.55f, 0));
        warden.Aim.LookAt(mark);
        var beam = Colour.Hex("#FF2030");
        // The points are local to the muzzle, so the beam follows it as the warden aims.
        warden.Muzzle!.Add(
            new LineRenderer
            {
                Points = [Vector3.Zero, Vector3.UnitZ * 1.65f],
                InWorldSpace = false,
                Width = .025f,
                Colour = beam,
            }
        );
        // The glow sits at the beam's end, so both lengths of 1.65 have to change together.
        warden.Muzzle.AddChild("Mark", Vector3.UnitZ * 1.65f).Add(new Glow { Radius = .25f, Colour = beam.WithAlpha(.8f) });
        return ridge;
    }

    private static void AddChoices(SceneObject canvas)
    {
        SceneObject bar = ScreenKit.NewNode("Choices", Place.Bottom(0, Theme.Margin, 1280 - 2 * Theme.Margin, PanelHeight));
        SceneObject panel = bar.AddPanel("Job", Place.Left(0, 0, PanelWidth, PanelHeight));
        // The hint has to exist before the roles are offered, because Offer calls its choose
        // action at once and that writes the hint.
        Label hint = panel.AddLabel("", Place.Bottom(0, 16, PanelWidth - 2 * Theme.PanelPadding, 26), Theme.Body.In(Theme.Text)).Fitted();

        Constants.MapInfo[] levels = PracticeChoice.Levels;
        Offer(
            panel,
            "Level",
            Place.Top(0, 16, PanelWidth - 32, 50),
            Face.Plain,
            levels,
            Constants.GetMapInfo(PracticeChoice.level)!,
            level => level.DisplayName,
            level => PracticeChoice.level = level.SceneFile
        );
        // Role takes 16 + 420 from the left and Strength 16 + 456 from the right, which leaves 12
        // of the panel's 920 between them. The choose action stores the role first and then uses
        // it in the hint's key.
        Offer(
            panel,
            "Role",
            Place.TopLeft(16, 74, 420, 50),
            Face.Go,
            PracticeChoice.roles,
            PracticeChoice.role,
            role => Text($"ROLE_{role}"),
            role => hint.Text = Text($"HINT_{PracticeChoice.role = role}")
        );
        Offer(
            panel,
            "Strength",
            Place.TopRight(16, 74, 456, 50),
            Face.Crew,
            PracticeChoice.strengths,
            PracticeChoice.strength,
            strength => Text($"STRENGTH_{strength}"),
            strength => PracticeChoice.strength = strength
        );

        bar.AddButton(Text("PLAY_ROUND"), Place.TopRight(0, 2, 288, 104), Face.Buy, "play", isMain: true)
            .OnKey(Key.Enter)
            .OnClick(PracticeChoice.Play);
        bar.AddButton(Text("QUIT"), Place.BottomRight(0, 4, 288, 44), Face.Quiet, "exit").OnClick(World.Quit);
        new Panel { ShowsWhenActivated = true }.AddTo(bar);
        // The bar joins the canvas last, when its parts are in place, because its panel shows on
        // activation.
        canvas.AddChild(bar);
    }

    /// <summary>
    /// Makes a row of tabs, one per offer, that passes the picked offer to choose. The chosen value
    /// should be among the offers, since Array.IndexOf gives -1 otherwise.
    /// </summary>
    private static void Offer<T>(
        SceneObject panel,
        string name,
        Place place,
        Face face,
        T[] offers,
        T chosen,
        Func<T, string> text,
        Action<T> choose
    )
    {
        // The starting value is applied by hand because the listeners are added after the tabs are
        // made.
        choose(chosen);
        Toggle[] tabs = panel.AddTabs(name, place, face, [.. offers.Select(offer => (Words)text(offer))], Array.IndexOf(offers, chosen));
        foreach ((Toggle tab, T offer) in tabs.Zip(offers))
        {
            // A tab that goes off is ignored, so a switch stores just the newly picked offer.
            tab.Changed.Add(isOn =>
            {
                if (isOn)
                    choose(offer);
            });
        }
    }
}
