/*
 * Builds a square to walk about in with in-game ads, plus the controls and readouts that go with
 * them. The camera comes first, because the pads, the joystick and the lift all write to its
 * object, while a Stroller adds the key movement and holds the camera inside a room. The ads
 * report impressions to one shared display, and the panel's buttons call the director, which holds
 * the loader. Order matters: the drag pads must be the canvas's first children, and the loader
 * must be in the scene before the panel is built.
 */
using Content.Levels;
using Content.Screens;
using Content.Services;
using CorvaneVantorSDK;
using Heist;

namespace Content.Samples;

/// <summary>A square with ads to walk about in, and what the trackers make of it.</summary>
internal static partial class AdSampleScene
{
    /// <summary>
    /// The keys get 0.7 of this (3.5) and the joystick 1.5 times it (7.5). The Rise and Sink
    /// buttons have a speed of their own.
    /// </summary>
    private const float WalkingSpeed = 5;

    private static readonly TextTable Text = new("ad_sample_text");

    [Scene("AdSample"), Screen]
    private static void Build(Scene scene)
    {
        GameData.StartOffline();
        scene.AddEngagementSdk();
        scene.Add("Orientation").Add<SampleOrientation>();
        Camera camera = scene.AddStreet(Furnish, new(0, 2, -8.5f), new(0, 2.9f, 5));
        // Kept inside the square's edges of -13 to 13 and -13 to 9, with the eye between 0.6 and 7
        // above the ground.
        var room = new Bounds(new(-11.5f, 0.6f, -11.5f), new(11.5f, 7, 8));
        // The helm's position is only the step made since the last frame: Stroller adds it to the
        // camera, clamps the sum to Room and puts the helm back to zero.
        SceneObject helm = camera.Object.Add(new Stroller { Room = room, Helm = scene.Add("Helm") }).Helm;
        // The keys push up and forward alike, so 3.5 along both makes about 4.95 along the leaning
        // helm, close to WalkingSpeed.
        helm.Add(new InGameAdSampleInputAxisMovement { Target = helm, Speed = WalkingSpeed * 0.7f });

        (SceneObject root, SceneObject canvas) = scene.AddScreen("Ad sample");
        root.Add<SampleOrientation>();
        // Must come before anything else on the canvas. The pads then lie under the other
        // controls, and AddControls finds them as the first two children.
        SceneObject[] pads = AddPads(canvas, camera);
        canvas.AddShade();
        canvas.AddSampleBar(
            Text["TITLE"],
            "flag",
            (Text["PRIZES"], "gift", "DefaultSampleLandscape"),
            (Text["WORKSHOP"], "hammer", "AdWorkshop")
        );
        InGameAdSampleDebugImpressionDisplay display = AddImpressionLines(canvas);
        AddJoystick(canvas, camera);

        // The handlers are bound while the ads are still outside the scene, so nothing they report
        // once inside it misses the display.
        var ads = new SceneObject("Ads");
        foreach (VantorInGameAd ad in AddAds(ads))
        {
            ad.ImpressionTracker.OnTriggerLoadImpression.Bind(display.PushLoadImpression);
            ad.ImpressionTracker.OnStartScreenTimeImpression.Bind(display.PushStartScreenTimeImpression);
            ad.ImpressionTracker.OnEndScreenTimeImpression.Bind(display.PushEndScreenTimeImpression);
            ad.ClickHandler.ClicksEnabled = true;
            // Both pads span the whole canvas and take hits, so they have to be named here or they
            // would count as interface lying over the ads.
            ad.ClickHandler.IgnoreUIElements = [.. pads.Select(pad => new VantorInGameAdClickHandler.IgnoreUIElementData { Object = pad })];
        }
        scene.Add(ads);

        // Goes in before AddControls, which reads the loader's Instance to set the test switch.
        VantorInGameAdLoader loader = scene.Add("Ad loader").Add<VantorInGameAdLoader>();
        AddControls(canvas, new InGameAdSampleDirector { _adLoader = loader, _impressionCamera = camera });
        root.AddMotion(new Panel { ShowsWhenActivated = true });
    }

    /// <summary>Two unseen sheets under everything, of which the chosen one takes the drags.</summary>
    private static SceneObject[] AddPads(SceneObject canvas, Camera camera)
    {
        // The slide pad starts hidden, so that the look pad alone takes drags until the second tab
        // is chosen.
        SceneObject[] pads = [canvas.AddNode("Look pad", Place.All), canvas.AddNode("Slide pad", Place.All).Hidden()];
        pads[0].Add(new InGameAdSampleTouchRotation { Target = camera.Object, Speed = 0.14f });
        pads[1].Add(new InGameAdSampleDragMovement { _camera = camera });
        Array.ForEach(pads, pad => pad.Add<HitArea>());
        return pads;
    }

    /// <summary>
    /// Fills in the director's input field and status label as it builds them, and adds the
    /// director to the panel only after that.
    /// </summary>
    private static void AddControls(SceneObject canvas, InGameAdSampleDirector director)
    {
        SceneObject panel = canvas.AddPanel("Loading", Place.BottomLeft(24, 24, 620, 166));
        panel.AddLabel(Text["USER"], Place.TopLeft(20, 14, 280, 22), Theme.Heading.Left);
        TextInput user = director._userIdInputField = panel.AddField("User ID", Place.TopLeft(20, 42, 330, 44), Text["USER_HINT"], 64);
        user.EditEnded.Bind(director.OnUserIDDone);
        user.Changed.Bind(director.OnUserIDUpdated);
        panel.AddButton(Text["LOAD"], Place.BottomLeft(20, 22, 159, 44), Face.Go, isMain: true).OnClick(director.OnLoadInGameAds);
        panel.AddButton(Text["LOAD_SIMPLE"], Place.BottomLeft(191, 22, 159, 44), Face.Plain).OnClick(director.OnLoadInGameAdsSimple);

        director._statusText = panel.AddLabel(Words.For("Status"), Place.TopLeft(372, 14, 232, 22), Theme.Note.Left.In(Theme.Mint));
        Toggle seen = panel.AddSwitchRow(Text["SHOW_SEEN"], Place.TopLeft(372, 50, 228, 28));
        panel.Add(new InGameAdSampleDebugVisualizeImpressions { _toggle = seen });
        // Comparing with true turns a missing loader into a switch that starts off.
        Toggle test = panel.AddSwitchRow(
            Text["TEST_ADS"],
            Place.TopLeft(372, 108, 228, 28),
            VantorInGameAdLoader.Instance.Live()?.RequestTestAds == true
        );
        test.Changed.Bind(isOn => VantorInGameAdLoader.Instance.Live()?.RequestTestAds = isOn);
        panel.Add(director);

        Tab[] drags = canvas.AddTabs("Drags", Place.BottomLeft(660, 24, 250, 44), Face.Crew, [Text["LOOK"], Text["SLIDE"]]);
        // Pairs tabs and pads by position. Zip stops after the two tabs, so the canvas's later
        // children are left alone, but a node put in front of the pads would be switched in their
        // place.
        foreach ((Tab tab, SceneObject pad) in drags.Zip(canvas.Children))
            tab.Changed.Bind(isOn => pad.Active = isOn);
        SceneObject note = canvas.AddPanel("Hint", Place.BottomLeft(660, 78, 250, 64));
        note.AddParagraph(Text["HINT"], Place.Inset(new Edges(14, 6)), Theme.Body.Left.Sized(14)).AlignY = Align.Middle;
    }

    private static InGameAdSampleDebugImpressionDisplay AddImpressionLines(SceneObject canvas)
    {
        SceneObject lines = canvas.AddColumn("Impressions", Place.TopLeft(28, 80, 400, 430), 4);
        VantorGameObjectPool pool = lines.AddLinePool("Impression", Theme.OnScene.Left.In(Theme.Mint));
        return lines.Add(new InGameAdSampleDebugImpressionDisplay { _textPool = pool });
    }

    private static void AddJoystick(SceneObject canvas, Camera camera)
    {
        SceneObject stick = canvas
            .AddShape("Joystick", Place.BottomRight(96, 24, 150, 150), Shapes.Panel(Shapes.Round, alpha: 0.7f))
            .Catching()
            .Object;
        SceneObject arrows = stick.AddNode("Arrows", Place.All);
        // The icon points right when unturned, so the angle that places an arrow also turns it
        // outwards. At 52 from the middle, an arrow of 26 covers 39 to 65, clear of the knob's 31
        // and inside the stick's 75.
        foreach (float degrees in Joinery.Around(4))
        {
            Vector2 at = Joinery.OnCircle(degrees, 52);
            Turn(arrows.AddIcon("right", Place.Square(26, at.X, at.Y), Theme.Quiet), degrees);
        }
        stick.Add(
            new InGameAdSampleMovement
            {
                Target = camera.Object,
                Speed = WalkingSpeed * 1.5f,
                JoystickArrows = arrows,
                JoystickCircle = stick.AddShape("Knob", Place.Square(62), Shapes.Chip(Face.Pale)).Object,
            }
        );

        // A second mover on the camera itself, driven by the two lift buttons rather than by the
        // stick.
        InGameAdSampleMovement lift = camera.Object.Add(
            new InGameAdSampleMovement
            {
                Target = camera.Object,
                Speed = 3,
                DirectionY = Vector3.Up,
            }
        );
        AddLiftButton(canvas.AddRoundButton("Rise", Place.BottomRight(24, 108, 56, 56), "right"), lift, 1);
        AddLiftButton(canvas.AddRoundButton("Sink", Place.BottomRight(24, 38, 56, 56), "right"), lift, -1);
    }

    /// <summary>
    /// Pressing sets the direction and letting go sets 0. Both buttons share one lift, so the
    /// latest press or release decides.
    /// </summary>
    private static void AddLiftButton(FaceButton button, InGameAdSampleMovement lift, float direction)
    {
        Turn(button.Icon!, 90 * direction);
        // Both lists start with one blank entry, because the bindings below reach for index 0.
        VantorPointerEvents held = button.Object.Add(new VantorPointerEvents { _onPointerDown = [new()], _onPointerUp = [new()] });
        held._onPointerDown[0].Bind(_ => lift.SetDirectionY(direction));
        held._onPointerUp[0].Bind(_ => lift.SetDirectionY(0));
    }

    private static void Turn(Image arrow, float degrees) => arrow.Object.LocalRotation = Rotations.Euler(0, 0, degrees);
}
