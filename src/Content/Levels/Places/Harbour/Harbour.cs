/*
 * Lays out the container quay as a level: ground, cover, climbable blocks, the vault, routes,
 * furniture and the view around it. Build runs the steps in turn, leaving the scenery to a
 * backdrop callback and the moving things to callbacks that receive the LevelPlan. The steps are
 * tied together by cover numbers: Covers, Blocks, Strongroom and the exit give them out, and
 * Start, View, VaultDoor and Lanes refer to them. A number must therefore stay unique and be
 * changed wherever it is named. The shapes come from HarbourPieces, Cranes and Seafront.
 */
using static Content.Levels.CommonPieces;
using static Content.Levels.HarbourPieces;
using static Content.Levels.Joinery;
using static Content.Levels.Palette;
using static CorvaneVantorSDK.VantorTextureTransitionType;
using static Stage.Maths;

namespace Content.Levels;

/// <summary>The container quay: in the streets between the boxes one is safe and slow, on their roofs fast and seen.</summary>
internal sealed class Harbour : Level
{
    /// <summary>
    /// Land, water, coping stones, railing, bollards and the quay plot all take their edge from
    /// here, so they move together. The boat, the boards and the ship have fixed positions and do
    /// not.
    /// </summary>
    private const float QuayEdge = 17.2f;
    private const float SeaLevel = -1.3f;
    /// <summary>
    /// Equals the height of a container in HarbourPieces, which is private there. If one changes,
    /// the roof floors and links leave the boxes they lie on.
    /// </summary>
    private const float Roof = 2;

    private static readonly Plot Quay = new(-33, 35.2f, -22.4f, QuayEdge);

    public override string Name => "harbour";

    public override LevelView Postcard => LevelView.Towards(new(-14, 24, -55), new(4, 0, 32), 36);

    public override PosterSitting Sitting => new(41, "crab", "axolotl");

    public override Atmosphere MakeAtmosphere() =>
        new()
        {
            MoonDirection = new(0.55f, 0.66f, 0.3f),
            MoonLight = new(0.36f, 0.56f, 0.66f),
            AmbientAbove = new(0.06f, 0.115f, 0.17f),
            AmbientBelow = new(0.035f, 0.045f, 0.06f),
            MoonInSky = new(0.42f, 0.012f, 1),
            SkyTop = Colour.Hex("#071420"),
            SkyMiddle = Colour.Hex("#10303F"),
            SkyHorizon = Colour.Hex("#2E6474"),
            MoonGlow = Colour.Hex("#7FC8CC"),
            MoonGlowStrength = 0.3f,
            FogColour = new(0.038f, 0.165f, 0.215f),
            FogTowardsMoon = new(0.05f, 0.09f, 0.1f),
            Fog = new(0.022f, 0.14f, 0, 9),
            FogFromAfar = new(0.009f, 0.12f, 0, 62),
            Vignette = 0.45f,
        };

    public override void Build(LevelKit kit)
    {
        Ground(kit);
        Covers(kit);
        Blocks(kit);
        Strongroom(kit);
        Ways(kit);
        Furniture(kit);
        Boards(kit);
        kit.Backdrop(() => Surroundings(kit));
        kit.Later(Cranes.SetGoing);
        // The boxes cover the crane's whole travel, so they hold at any moment of its trip.
        kit.CameraShy.AddRange(Cranes.SweptByLegs);
        // The same spot as the lighthouse in Surroundings, at the height of its glow, 15. Move
        // both together.
        kit.Later(plan => Seafront.SweepLight(plan, new(-34, 15, 60)));
        // This is the ship's funnel in level coordinates. The ship stands at (16, 24.5) and its
        // funnel at x -15.4, z -5.5 in its own frame: 16 - 15.4 = 0.6 and 24.5 + 5.5 = 30. Inside
        // a kit.At frame z thus runs against the level's z.
        kit.Later(plan => Seafront.FogHorn(plan, new(0.6f, 15, 30)));
    }

    private static void Ground(LevelKit kit)
    {
        MeshBuilder m = kit.Mesh;
        kit.Land(new(-220, 220, -160, QuayEdge, -0.08f), "#333A54", LevelSurfaces.Stone);
        kit.Tiles(Quay, 2.2f, "#474E68", gloss: 0.45f);
        kit.Water(new(-280, 280, QuayEdge, 330, SeaLevel), "#10283C");
        kit.Railings.Add(Convex.Box(new(0, 0, QuayEdge), new(80, 0.8f, 0.6f)));
        // 46 stones over 90 units stand 2 apart, and a width of 1.97 leaves a joint of 0.03. They
        // reach from 0.15 down to -1.75, below the water, so no gap shows under the wall.
        foreach (float x in Row(46, -45, 45))
            m.Coat("#6E7590", 0.2f, jitter: 0.05f).Box(new(x, -0.8f, QuayEdge), new(1.97f, 1.9f, 0.6f), 0.05f);

        // Two strips, 0.35 to each side of the line on which the crane's legs stand.
        foreach (float rail in (float[])[Cranes.NearRail, Cranes.FarRail])
        {
            foreach (int side in Sides)
                m.Pave("#7C88A0", 0.8f).Box(new(1, 0, rail + side * 0.35f), new(66, 0.07f, 0.1f), 0.01f);
        }

        foreach (float x in Row(20, -30, 31))
            m.Pave("#8E8A78", 0.2f).Patch(new(x, 0.012f, -18.6f), 1.7f, 0.16f);
        foreach (float x in Row(28, Cranes.Westmost - 1, Cranes.Eastmost + 4))
            m.Pave("#B08A50", 0.25f).Patch(new(x, 0.016f, -0.1f), 0.22f, 2.3f, yaw: -34);
        for (int i = 0; i < 16; i++)
        {
            // Shrinking the plot by 3 keeps the puddles' middles away from its edges. The lift of
            // 0.006 is below that of the painted marks at 0.012 and 0.016, so overlapping flat
            // faces do not share a plane.
            Vector3 puddle = Quay.Grown(-3).At(Hash(i, 1), Hash(i, 2)) + Up(0.006f);
            float size = 0.6f + Hash(i, 3) * 0.8f;
            Vector3 Shore(float turn) =>
                puddle + Heading(turn) * new Vector3(1.7f, 0, 0.8f) * size * (1 + 0.14f * MathF.Sin(turn * 0.052f + i));
            m.Pave("#38566C", 0.98f).Face(Vector3.UnitY, [.. Around(16).Select(Shore)]);
        }
    }

    /// <summary>
    /// The tens of a number tell the row. 32 and 33 are missing here because Blocks gives them out,
    /// as it does 50 and 51 on the roofs.
    /// </summary>
    private static void Covers(LevelKit kit)
    {
        // The front road
        kit.Cover(10, Drums, -15, -15);
        kit.Cover(11, Crates, -6.5f, -16);
        kit.Cover(12, Sacks, 2.5f, -14.5f);
        kit.Cover(13, Drums, 11.5f, -15.5f);
        kit.Cover(14, Container, 17.5f, -15, yaw: 6, end: -1);

        // Before the shade lane
        kit.Cover(20, Container, -21.5f, -6.8f, yaw: 4);
        kit.Cover(21, Nets, -10.5f, -8.2f);
        kit.Cover(22, Reel, -2, -7.5f);
        kit.Cover(23, Container, 7, -7.4f, yaw: -3);
        kit.Cover(24, Sacks, 16.5f, -7.2f);
        kit.Cover(25, Buoy, 23, -3.5f);
        kit.Cover(26, Crates, -7.5f, -1.2f);

        // Behind it
        kit.Cover(30, Reel, -24, 3);
        kit.Cover(31, Container, -14.5f, 4.5f, yaw: -5);
        kit.Cover(34, Drums, 5.9f, 7);
        kit.Cover(35, Crates, 22, 5);
        kit.View(35, new(27, 3.4f, 3), new(22, 1, 10.5f));

        // The quay
        kit.Cover(45, Container, -26, 12.4f, yaw: 3);
        kit.Cover(40, Nets, -17.5f, 13.2f);
        kit.Cover(41, Reel, -9, 12.8f);
        kit.Cover(42, Sacks, -0.6f, 13.2f);
        kit.Cover(43, Container, 7.8f, 12.8f, yaw: 2, end: -1);
        kit.Cover(44, Drums, 17, 13);
    }

    /// <summary>Two blocks of containers with a road over their roofs.</summary>
    private static void Blocks(LevelKit kit)
    {
        foreach (float middle in (float[])[0, 11.8f])
        {
            foreach ((int x, int z) in Corners)
                kit.Put(Container, middle + x * 2.31f, 3.5f + z * 0.99f);
            kit.Floor(new(middle - 4.6f, middle + 4.6f, 1.55f, 5.45f, Roof), LevelSurfaces.Metal);
        }
        kit.Cover(50, Crates, -1, 3.4f, y: Roof);
        kit.Cover(51, Sacks, 12.4f, 3.4f, y: Roof);
        // Put gives the boxes no cover number, so the two places behind the blocks, 0.45 beyond
        // the roof's edge, are entered by hand.
        kit.Spot(32, Shelter.High, -3.5f, 5.9f, facing: 180);
        kit.Spot(33, Shelter.High, 15.6f, 5.9f, facing: 180);

        // Each link needs its ends on either side of an edge: here the ground at z 0.8 and the
        // roof at 2.2, with the edge at 1.55. The jump spans the gap from 4.6 to 7.2.
        kit.Link(LinkKind.Scramble2m, new(-3.2f, 0, 0.8f), new(-3.2f, Roof, 2.2f));
        kit.Link(LinkKind.Scramble2m, new(-5.4f, 0, 4.4f), new(-3.9f, Roof, 4.4f));
        kit.Link(LinkKind.JumpAcross, new(4, Roof, 4.3f), new(7.8f, Roof, 4.3f));
        kit.Link(LinkKind.Scramble2m, new(9.6f, 0, 0.8f), new(9.6f, Roof, 2.2f));
        kit.Link(LinkKind.Drop2m, new(15.7f, Roof, 4.3f), new(17.3f, 0, 4.3f));
    }

    /// <summary>
    /// The mesh is built in a frame at (27, 12.4), but Spot still takes level coordinates. The wall
    /// with the door, at z -3.4 in the frame, stands at 15.8 in the level, so spot 60 at z 13 lies
    /// between the low barrier and the door.
    /// </summary>
    private static void Strongroom(LevelKit kit)
    {
        MeshBuilder m = kit.Mesh;
        using MeshBuilder.Frame place = kit.At(27, 12.4f);
        kit.Of(LevelSurfaces.Metal, () =>
        {
            m.Coat(Steel, 0.5f).Solid(new(0, 0.52f, 0.1f), new(2.8f, 1.04f, 0.5f), 0.05f);
            m.Solid(new(-0.4f, 1.4f, -3.4f), new(5.6f, 2.8f, 1.4f), 0.06f);
        });
        m.Coat(Iron, 0.4f).Box(new(-0.4f, 2.86f, -3.3f), new(6, 0.16f, 1.9f), 0.05f);
        foreach (float x in Row(4, -1.05f, 1.05f))
            m.Coat(Brass, 0.6f).Box(new(x, 0.52f, 0.1f), new(0.3f, 0.86f, 0.54f), 0.01f);
        kit.VaultDoor(new(0.5f, 1.4f, -2.66f), 1, cover: 60);
        m.Lamp(new(0.5f, 3.2f, -1), VaultLight * 3, 7.5f);
        m.Glow(new(0.5f, 1.6f, -1.8f), 3, TealGlow, 0.16f);
        kit.Spot(60, Shelter.Low, 27, 13, facing: 180, tag: "vault");
    }

    private static void Ways(LevelKit kit)
    {
        // The start's own number comes first, and first names the cover to make for, which has to
        // exist.
        kit.Start(0, -30, 7.5f, first: 45);
        kit.Start(1, -29, 0, first: 30);
        kit.Start(2, -28, -5.5f, first: 20);
        kit.Start(3, -20, -12.6f, first: 21);
        kit.Start(4, -22, -17, first: 10);

        // -1.3 + 1.25 = -0.05, so the deck is almost level with the quay. Floor, link and exit
        // share this value.
        const float Deck = SeaLevel + Seafront.BoatDeck;
        // Turned by 180 the boat points its bow towards -x, which brings the open after deck to x
        // -19.5 to -22.5, under the floor laid below.
        using (kit.At(-22.5f, 19.4f, yaw: 180, SeaLevel))
        {
            kit.Of(LevelSurfaces.Wood, () => Seafront.Boat(kit.Mesh));
            kit.Stripes(new(-0.9f, 0.95f, 0), new(3.9f, 0.14f, 2.13f));
            kit.BadgeSpot = new(1, 1.9f, 0.7f);
        }
        kit.Floor(new(-22.2f, -19.7f, 18.6f, 20.2f, Deck), LevelSurfaces.Wood);
        kit.Link(LinkKind.ExitLevelDive, new(-20, 0, 16.3f), new(-20.8f, Deck, 19.2f));
        kit.Exit(90, -21, 19.5f, facing: 270, "boat", Deck);

        // Each row strings cover numbers together in order. The exit, 90, appears only after 40
        // and 41, so these two rows are what join the boat to the rest.
        kit.Lanes(
            [10, 11, 12, 13, 14, 24, 25, 35, 60, 44, 43, 42, 41, 40, 90],
            [10, 21, 22, 23, 24],
            [20, 21, 26, 50, 51, 35],
            [11, 22, 50],
            [12, 23, 51],
            [13, 24],
            [20, 31, 32, 34, 33, 35],
            [30, 31, 26],
            [45, 31],
            [33, 44],
            [35, 44],
            [32, 50],
            [41, 90]
        );
    }

    private static void Furniture(LevelKit kit)
    {
        (float X, float Z, float Yaw)[] lamps =
        [
            (-19, -13.6f, 0),
            (-3, -12.6f, 0),
            (7.6f, -12.6f, 180),
            (13.6f, -8.4f, 180),
            (-20, 8.2f, 0),
            (-7, 8.2f, 180),
            (10, 8.4f, 0),
            (19.4f, 8, 0),
            (-14, -0.9f, 0),
            (19.2f, -0.4f, 0),
            (-13, 16, 180),
            (3.4f, 16, 0),
        ];
        foreach ((float x, float z, float yaw) in lamps)
            kit.Lamp(x, z, yaw, power: 1.9f);
        foreach (float x in Row(9, -31, 33))
        {
            using (kit.At(x, QuayEdge - 0.6f))
                Bollard(kit.Mesh);
        }

        using (kit.At(25.5f, 0))
        {
            // This crane goes into the level's own mesh and stands still. Its bogies begin at x
            // 21, while those of the travelling crane get no further than 15.5.
            kit.Of(LevelSurfaces.Metal, () => Cranes.Portal(kit.Mesh, -17, 9));
            kit.Of(LevelSurfaces.Metal, () => Cranes.Bogies(kit.Mesh));
        }

        kit.Birds(-6.8f, 15.2f, "#E4E8F2", isLure: true);
        kit.Birds(19.5f, -4.6f, "#E4E8F2");
        Happenings.MotionLight(kit, new(-9, 0, 3.4f), 4);
        Happenings.MotionLight(kit, new(21.6f, 0, 15), 4);

        kit.KeepCamera(new(-24, 20, -6.2f, 0.6f), Up(4.4f), Vector3.Up);
        kit.KeepCamera(new(23, 33, 9, 17), new(0, 0, 14.2f), Vector3.Back);
        kit.Watch("Customs shed", new(-29, 7, -15), new(-10, 0, -3));
        kit.Watch("Berth 4", new(-30, 7, 16), new(-8, 0, 9));
        kit.Watch("Strongroom", new(33.5f, 8, 15.5f), new(14, 0, 6));
        kit.Watch("Front road", new(25, 7, -20), new(5, 0, -9));
    }

    private static void Boards(LevelKit kit)
    {
        // The height is counted from the foot, which stands at SeaLevel: -1.3 + 2.3 puts it 1
        // above the quay. Each with makes a copy, so the transitions do not affect one another.
        Board onPiles = new(6, 1 - SeaLevel, PaleSteel);
        kit.Board(
            onPiles with
            {
                Transition = Push,
            },
            new("ticket", "THE NIGHT|FERRY", "No questions. Light refreshments.", "#17386A", "#FFB45A"),
            -7,
            18,
            y: SeaLevel
        );
        kit.Board(
            onPiles with
            {
                Transition = HexagonOutIn,
            },
            new("crate", "NOTHING TO|DECLARE?", "Customs would love a word", "#7A2A30", Gold),
            13,
            18,
            y: SeaLevel
        );
        kit.Board(
            new(8, 1.6f, PaleSteel),
            new("bucket", "FRESH|HERRING", "Also available in red", "#3A2C66", "#FF8A7A"),
            35.4f,
            -2,
            yaw: 90
        );
    }

    private static void Surroundings(LevelKit kit)
    {
        // The first twelve stacks stand on the left, the rest on the right. Whole-number division
        // pairs them: i = 5 gives row 5 / 2 = 2, z = -4.8, and as an odd number the outer column,
        // x = -41.
        for (int i = 0; i < 24; i++)
        {
            float x = i < 12 ? -36.5f - i % 2 * 4.5f : 37.2f + i % 2 * 4.5f;
            float z = -16 + i / 2 % 6 * 5.6f;
            // Outer stacks start one box taller, so they show above the inner ones where the Hash
            // is alike. The bound is worked out on each pass but depends on i alone, so it does
            // not shift.
            for (int tier = 0; tier < 1 + i % 2 + (int)(Hash(i, 3) * 2.4f); tier++)
            {
                using (kit.At(x + Hash(i, tier) * 0.3f, z, yaw: i < 12 ? -90 : 90, y: tier * 2))
                    BuildContainer(kit.Mesh, Pick(Paints, i * 5 + tier * 3, 4));
            }
        }
        using (kit.At(16, 24.5f))
            Seafront.Ship(kit.Mesh);
        Seafront.Lighthouse(kit, -34, 60);
        // The cranes come to z 63.6, 68.1 and 72.6, all on the slab laid next, which runs from x
        // 40 to 120 and z 57 to 87.
        foreach (float x in Row(3, 52, 82))
        {
            using (kit.At(x, 48 + x * 0.3f, yaw: 20))
                Cranes.Distant(kit.Mesh);
        }

        kit.Mesh.Coat("#284658").Box(new(80, -1, 72), new(80, 2.4f, 30), 0.2f);
        kit.Mesh.Box(new(-62, -1, 80), new(108, 2.4f, 18), 0.2f);

        Town sheds = new("#343A66", "#44586E", "#5A4C62", "#3E6070") { IsNear = true };
        kit.Street(new(-100, 0, 78), new(-12, 0, 78), 4, 10, 1, new Town("#244052", "#2B4A5E") { Awake = 0.35f });
        kit.Street(new(50, 0, -33), new(-62, 0, -33), 4.5f, 6, 2, sheds);
        kit.Street(new(-22, 0, -46), new(-70, 0, -46), 8, 12, 3, sheds);
        kit.Street(new(50, 0, -46), new(-6, 0, -46), 8, 12, 4, sheds);
        kit.Street(new(-49, 0, -28), new(-49, 0, 14), 7, 11, 5, sheds);
        kit.Street(new(52, 0, 14), new(52, 0, -28), 7, 11, 6, sheds);
        kit.NestTower("#4E5E78", "#7A8AA4", Rust, round: true);
        for (int i = 0; i < 12; i++)
        {
            kit.Mesh.Glow(
                new(-40 + Hash(i, 1) * 84, 1 + Hash(i, 5), 20 + Hash(i, 2) * 24),
                5 + Hash(i, 3) * 4,
                Colour.Hex("#4F8FA6"),
                0.06f
            );
        }
    }
}
