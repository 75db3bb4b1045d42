/*
 * Builds a still life for one fixed camera: light, roof, distant town and five figures side by
 * side. Build hands Roof to the scenery as a delegate, and Roof calls House for each building of
 * the backdrop. The places depend on each other: the camera stands at z -7, the figures at 0, the
 * parapet at 2.2 and the houses from 42 on, so moving one of them changes what hides what.
 */
namespace Content.Characters;

/// <summary>The scene "lineup": the crew and the Warden on a roof, under the moon.</summary>
internal static class LineupScene
{
    [Scene("lineup")]
    private static void Build(Scene scene)
    {
        var root = new SceneObject("Lineup");
        root.Add(
            new Atmosphere
            {
                MoonDirection = new(-0.45f, 0.66f, -0.6f),
                MoonLight = new(0.46f, 0.56f, 0.77f),
                MoonInSky = new(0.235f, 0.075f, 1),
                AmbientAbove = new(0.065f, 0.095f, 0.2f),
                AmbientBelow = new(0.05f, 0.04f, 0.07f),
                Exposure = 1.15f,
                Fog = new Fog(0.024f, 0.04f, 0, 8),
                FogColour = new(0.055f, 0.095f, 0.24f),
                MoonGlowStrength = 0.4f,
            }
        );
        root.Add(new Scenery { Build = detail => MeshBuilder.Run(detail, Roof).Model, Field = new(new(-8, -1, -10), new(8, 6, 4)) });
        SceneObject camera = root.AddChild("Camera", new Vector3(0, 1.25f, -7));
        camera.LocalRotation = Rotations.Euler(2.6f, 0, 0);
        camera.Add(new Camera { FieldOfView = 22.5f, Clear = CameraClear.Sky });
        root.AddChild("Warm light", new Vector3(1.2f, 2.2f, -3)).Add(new Light { Colour = new(2.6f, 1.9f, 1.2f), Range = 9 });

        Figure fox = Figures.Mannequin("fox", "sack", Clips.Repeating("hero"));
        TossedCoin.GiveTo(fox);
        // A yaw of 180 faces the camera. Smaller ones on the left and larger ones on the right
        // turn the figures in towards the middle.
        Stand(fox, -1.8f, 168);
        Stand(Figures.Mannequin("owl", "rucksack", Clips.Repeating("idle")), -0.9f, 172);
        Stand(Figures.Mannequin("hare", "basket", Clips.Repeating("wave")), 0, 180);
        Stand(Figures.Mannequin("moth", "piggy", Clips.Repeating("laugh")), 0.88f, 192);
        Stand(Figures.Sniper(machine: Clips.Repeating("stand-guard")), 1.82f, 196);
        scene.Add(root);

        void Stand(Figure figure, float across, float yaw) =>
            root.AddChild(figure.Object).SetLocalPose(Vector3.UnitX * across, Rotations.Yaw(yaw));
    }

    private static void Roof(MeshBuilder builder)
    {
        builder.Paint("#12152E").Box(new Vector3(0, -0.1f, -1.6f), new Vector3(12, 0.12f, 8), 0);
        // Runs inside the parapet and closes the gaps of 0.01 between its blocks, which are 1.09
        // wide and 1.1 apart.
        builder.Box(new Vector3(0, 0.2f, 2.3f), new Vector3(12, 0.5f, 0.06f), 0);
        builder.Jitter = 0.08f;
        for (int x = -5; x <= 5; x++)
        {
            for (int z = -6; z <= 2; z++)
            {
                // Odd rows are shifted by half a slab. In a negative odd row z % 2 is -1, so the
                // shift goes the other way, which gives the same pattern.
                builder
                    .PaintFloor("#454A6C", 0.35f)
                    .Slab(new Vector3(x * 0.9f + z % 2 * 0.45f, -0.05f, z * 0.9f), new Vector3(0.88f, 0.1f, 0.88f));
            }

            builder.Paint("#71779A").Box(new Vector3(x * 1.1f, 0.2f, 2.2f), new Vector3(1.09f, 0.4f, 0.3f));
            builder.Paint("#B9BCCB").Box(new Vector3(x * 1.1f, 0.45f, 2.2f), new Vector3(1.08f, 0.11f, 0.44f));
        }
        for (int brick = 0; brick < 14; brick++)
        {
            // Seven courses of two bricks, every other course shifted by 0.04. Brick 5 is the
            // second of course 2, at x -2.53 and height 0.55. The top course ends at 1.535, just
            // where the cap begins.
            builder
                .Paint("#7A4A48")
                .Box(
                    new Vector3(-2.95f + brick % 2 * 0.42f + brick / 2 % 2 * 0.04f, 0.11f + brick / 2 * 0.22f, 0.9f),
                    new(0.41f, 0.21f, 0.7f)
                );
        }

        builder.Paint("#B9BCCB").Box(new Vector3(-2.72f, 1.6f, 0.9f), new Vector3(1.05f, 0.13f, 0.9f));
        builder
            .Paint("#A5654B")
            .Lathe(new Vector3(-2.62f, 1.66f, 0.9f), 14, (0.15f, 0), (0.12f, 0.34f), (0.16f, 0.36f), (0.16f, 0.44f), (0, 0.44f));
        // Set after the roof is done, so that only the houses count as backdrop.
        builder.Role = PieceRole.Backdrop;
        for (int house = 0; house < 36; house++)
            House(builder, house);
    }

    private static void House(MeshBuilder builder, int number)
    {
        const float Street = -12;
        // Three rows of twelve, each farther off, wider spaced and taller, so that the back rows
        // show above the front ones. House 17 is in row 1, column 5, at x -3.3 and z 64.
        int row = number / 12;
        // The hash depends only on the house's number, so the town comes out the same at each
        // build.
        var size = new Vector3(3 + row + 2 * Maths.Hash(number), 9.5f + row * 2 + (3 + row * 2) * Maths.Hash(number, 1), 4);
        var foot = new Vector3((number % 12 - 5.5f) * (4.4f + 2.2f * row), Street, 42 + 22 * row);
        builder.Paint("#39406A").Box(foot + Vector3.UnitY * size.Y / 2, size);
        if (number % 5 == 2)
            builder.Paint("#3F6F8A").Lathe(foot + Vector3.UnitY * size.Y, 14, (1.5f, 0), (1.3f, 0.8f), (0.7f, 1.4f), (0.08f, 1.7f), (0, 3));
        builder.Paint("#FFB45A", emission: 1, halo: 0.1f);
        for (int window = 0; window < 18; window++)
        {
            // Three columns and six storeys, counted down from the roof since the foot is far
            // below the camera. Window 7 is in the middle column, 2.9 below the top. The negative
            // z puts it on the wall facing the camera.
            var at = new Vector3((window % 3 - 1) * size.X * 0.28f, size.Y - 1 - window / 3 * 0.95f, -size.Z / 2);
            if (Maths.Hash(number, window, 2) < 0.3f)
                builder.Box(foot + at, new Vector3(0.28f, 0.42f, 0.06f), 0);
        }
    }
}
