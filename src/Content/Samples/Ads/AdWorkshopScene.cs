/*
 * Sets up the workshop with two benches, one for placing ad boards and one for cutting up a
 * newsstand. Build makes the street, an unseen collider for the wall and one page for each bench,
 * then leaves it to AddPlacing and AddCutting to fill them. The tabs show one page or the other,
 * and the camera glides to the view that belongs to it. Pages, tabs and Views go by the same
 * order.
 */
using Content.Levels;
using Content.Screens;
using CorvaneVantorSDK;
using Heist;
using static Content.Levels.CommonPieces;
using static Content.Levels.Joinery;
using static Content.Levels.Palette;

namespace Content.Samples;

/// <summary>The bill poster's yard: a bare wall for the placement tool, and a newsstand for the extractor to cut up.</summary>
internal static partial class AdWorkshopScene
{
    private const float PanelWidth = 330;
    /// <summary>
    /// The z of the wall's front. The view, the collider, the bricks and the room for boards all
    /// hang on it, so they move together.
    /// </summary>
    private const float WallFace = 9;

    private static readonly TextTable Text = new("ad_sample_text");

    /// <summary>Over the newsstand's roof at the wall, and down at the newsstand.</summary>
    private static readonly LevelView[] Views =
    [
        LevelView.Towards(new(0, 4.8f, -1.6f), new(0, 4.1f, WallFace), 50),
        LevelView.Towards(new(-2.6f, 2.5f, -7.2f), new(0, 1.7f, 0), 50),
    ];

    [Scene("AdWorkshop"), Screen]
    private static void Build(Scene scene)
    {
        GameData.StartOffline();
        scene.Add("Authoring").Add<VantorAuthoringEnvironment>();
        // AddStreet wants a point to look at, so one step along the view's own forward direction
        // is given, which starts the camera facing as the first view does.
        Camera camera = scene.AddStreet(Furnish, Views[0].Position, Views[0].Position + Views[0].Rotation * Vector3.Forward);
        // Centred 1 behind the face and 2 deep, so its front lies exactly at WallFace. It covers
        // the wall's 26 by 8 from the ground up.
        scene.Add(new SceneObject("Wall") { LocalPosition = new(0, 4, WallFace + 1) }).Add(new BoxCollider { Size = new(26, 8, 2) });

        (SceneObject root, SceneObject canvas) = scene.AddScreen("Ad workshop");
        SceneObject[] pages = [canvas.AddNode("Placing", Place.All), canvas.AddNode("Cutting", Place.All).Hidden()];
        AddPlacing(scene, pages[0], camera);
        AddCutting(scene, pages[1]);
        canvas.AddSampleBar(Text["WORKSHOP"], "hammer", (Text["TITLE"], "flag", "AdSample"));

        Tab[] tabs = canvas.AddTabs("Benches", Place.Top(0, 20, 300, 48), Face.Crew, [Text["PLACE"], Text["CUT"]]);
        foreach ((Tab tab, SceneObject page) in tabs.Zip(pages))
            tab.Changed.Bind(isOn => page.Active = isOn);
        canvas.Every(() => Glide(camera.Object, Views[tabs[0].IsOn ? 0 : 1]));
        root.AddMotion(new Panel { ShowsWhenActivated = true });
    }

    /// <summary>
    /// Covers a share of the way that is left, so it must be called again and again: it starts fast
    /// and slows as it nears the view. The share depends on the frame's time, to keep the pace
    /// alike at different frame rates.
    /// </summary>
    private static void Glide(SceneObject camera, LevelView to)
    {
        float share = Maths.Damping(6, Clock.Delta);
        camera.SetPose(Vectors.Lerp(camera.Position, to.Position, share), Rotations.Slerp(camera.Rotation, to.Rotation, share));
    }

    private static void Furnish(LevelKit kit)
    {
        MeshBuilder m = kit.Mesh;
        using (kit.At(0, WallFace))
        {
            m.Coat("#4A3A4A").Solid(new(0, 4, -1.06f), new(26, 8, 2));
            for (int row = 0; row < 20; row++)
            {
                // Odd rows start half a brick further on, at -12.5 instead of -13, for a staggered
                // bond. Bricks 0.96 wide stand 1 apart, leaving joints of 0.04, and 20 rows of 0.4
                // fill the height of 8.
                for (float x = -13 + row % 2 * 0.5f; x < 13; x++)
                    m.Coat(Brick, 0.08f, jitter: 0.12f).Box(new(x, 0.2f + row * 0.4f, -0.06f), new(0.96f, 0.36f, 0.1f), 0.02f);
            }
            m.Coat(PaleStone, 0.2f).Box(new(0, 8.1f, -0.8f), new(26, 0.3f, 2.2f), 0.05f);
            foreach (float x in Row(5, -9, 9))
            {
                m.Coat(Iron, 0.4f).Tube([new(x, 7.6f, 0), new(x, 7.95f, 0.4f), new(x, 7.8f, 0.9f)], 0.04f);
                m.Shine(PalePane, 0.3f).Ball(new(x, 7.7f, 0.9f), 0.12f, 8);
                m.Glow(new(x, 7.7f, 0.9f), 0.7f, AmberGlow, 0.35f);
                m.Lamp(new(x, 7.3f, 1.3f), WindowLight * 2.6f, 7);
            }
        }
        kit.Put(Crates, -6.5f, 7.8f, yaw: -8);
        kit.Put(Reel, 6.2f, 7.6f);
        kit.Put(Bench, 4.6f, 1.2f, yaw: 20);
        kit.Lamp(-4.6f, -2.2f);
        kit.Lamp(3.8f, -3.4f, 180);
    }
}
