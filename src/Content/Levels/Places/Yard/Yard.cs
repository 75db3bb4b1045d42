/*
 * Lays out the railway yard as one level. Build draws the ground, tracks and buildings through
 * LevelKit, then places covers, starts, exits, lanes, cameras and boards. The numbers given to
 * covers, spots and exits tie the methods together, as Ways names them in its lanes. Whatever
 * moves is handed to kit.Later, whose callbacks receive the LevelPlan, and the distant scenery
 * goes through kit.Backdrop. Tracks and Platform are shared by most of these steps, so moving one
 * shifts several things at once.
 */
using static Content.Levels.CommonPieces;
using static Content.Levels.Joinery;
using static Content.Levels.Palette;
using static Content.Levels.YardPieces;
using static CorvaneVantorSDK.VantorTextureTransitionType;
using static Stage.Maths;

namespace Content.Levels;

/// <summary>A snowed-in railway yard: four tracks lie across the way, standing wagons are walls with gaps, and on snow everybody is dark.</summary>
internal sealed class Yard : Level
{
    /// <summary>
    /// Half the length of the tracks; the portals stand at both ends. GoodsTrain doesn't read this
    /// value, yet its FirstX and LastX must stay far enough outside it to hide the train.
    /// </summary>
    private const float TunnelX = 47;
    private const float GoldTrack = 12.4f;

    /// <summary>
    /// Order matters: Covers and Ways pick tracks 0 and 1 by index. The third is the live one and
    /// takes its place from GoodsTrain, so track and train stay in line.
    /// </summary>
    private static readonly float[] Tracks = [-13, -4.6f, GoodsTrain.TrackZ, GoldTrack];
    /// <summary>
    /// Its near edge is also where the snow floor ends in Build, and its height of 1 is the one the
    /// Vault1m links climb.
    /// </summary>
    private static readonly Plot Platform = new(-34, 34, 16.2f, 22.4f, 1);

    public override string Name => "yard";

    public override LevelView Postcard => LevelView.Towards(new(9, 24, -60), new(-3, 0, 31), 34);

    public override PosterSitting Sitting => new(41, "bear", "stag");

    public override Atmosphere MakeAtmosphere() =>
        new()
        {
            MoonDirection = new(-0.58f, 0.58f, 0.32f),
            MoonLight = new(0.34f, 0.43f, 0.62f),
            AmbientAbove = new(0.07f, 0.095f, 0.17f),
            AmbientBelow = new(0.085f, 0.1f, 0.16f),
            MoonInSky = new(-0.47f, 0.03f, 1),
            SkyTop = Colour.Hex("#0E1838"),
            SkyMiddle = Colour.Hex("#2A3F70"),
            SkyHorizon = Colour.Hex("#566EA4"),
            MoonGlow = Colour.Hex("#8FA8E0"),
            MoonGlowStrength = 0.22f,
            FogColour = new(0.1f, 0.14f, 0.24f),
            FogTowardsMoon = new(0.06f, 0.07f, 0.09f),
            Fog = new(0.016f, 0.08f, 0, 10),
            FogFromAfar = new(0.012f, 0.02f, 0, 78),
            Exposure = 1.2f,
            Vignette = 0.45f,
        };

    public override void Build(LevelKit kit)
    {
        // The land lies at -0.14, below the lowest hollow of the snowfield at -0.09, so it can't
        // show through.
        kit.Land(new(-240, 240, -160, 260, -0.14f), "#8C9BC2", LevelSurfaces.Snow);
        kit.Floor(new(-33, 33, -22, Platform.Near), LevelSurfaces.Snow);
        if (kit.Draws)
            Snowfield(kit.Mesh, new(-TunnelX, TunnelX, -32, 24));
        foreach (float z in Tracks)
            Track(kit.Mesh, z);
        Buildings(kit);
        GoldTrain(kit);
        Covers(kit);
        Ways(kit);
        Furniture(kit);
        Boards(kit);
        kit.Backdrop(() => Surroundings(kit));
        // Passed as a method and not called here, since SetGoing needs the finished plan.
        kit.Later(GoodsTrain.SetGoing);
        kit.Later(Snowfall);
    }

    /// <summary>One soft, slightly wavy cloth with trodden paths.</summary>
    private static void Snowfield(MeshBuilder m, Plot plot)
    {
        // Cells along one side of a piece. A piece therefore has 9 by 9 vertices, and its edge row
        // is repeated by the next one. Both compute the same height and normal from x and z, so
        // the seam doesn't show.
        const int Patch = 8;
        // Stays between -0.09 and 0.03, as the waves add at most 0.04 and 0.02 around -0.03.
        static float Height(float x, float z) =>
            0.04f * MathF.Sin(x * 0.55f + MathF.Sin(z * 0.4f) * 2) * MathF.Sin(z * 0.62f + x * 0.13f)
            + 0.02f * MathF.Sin(x * 1.7f + z * 1.1f)
            - 0.03f;
        // 1 in the middle of a path, falling to about 0.29 one unit away.
        static float Trodden(float offset) => MathF.Exp(-offset * offset / 0.8f);

        // Coarser detail widens the cells and so the pieces, which measure 4, 8 or 16 units.
        float step = m.Detail switch
        {
            Detail.Full => 0.5f,
            Detail.Near => 1,
            _ => 2,
        };
        m.Pave(Snow, 0.16f);
        // Whole pieces are laid until the plot is covered, so the cloth may run past it. At full
        // detail the last one starts at x = 45 and ends at 49, 2 beyond the tunnel mouth.
        for (float left = plot.Left; left < plot.Right; left += Patch * step)
        {
            for (float near = plot.Near; near < plot.Far; near += Patch * step)
            {
                m.BeginPiece();
                for (int i = 0; i < (Patch + 1) * (Patch + 1); i++)
                {
                    float x = left + i % (Patch + 1) * step;
                    float z = near + i / (Patch + 1) * step;
                    // Lets the three paths along x wander by up to 0.7; the path across them has a
                    // sway of its own.
                    float sway = MathF.Sin(x * 0.28f + z * 0.2f) * 0.7f;
                    float trodden =
                        Trodden(z + 8.9f + sway)
                        + Trodden(z - 0.2f + sway)
                        + Trodden(z - 8.4f + sway)
                        + Trodden(x - 1 + MathF.Sin(z * 0.3f) * 1.2f);
                    // The slope is measured over 0.4 in both directions, and the same 0.4 is the
                    // upward part, so the vector stands square on the surface. Change the 0.2
                    // steps and the 0.4 together.
                    var normal = new Vector3(Height(x - 0.2f, z) - Height(x + 0.2f, z), 0.4f, Height(x, z - 0.2f) - Height(x, z + 0.2f));
                    // Where paths cross, the sum can pass 1 and is clamped, so the darker colour
                    // never takes more than three quarters. Paths change the colour and not the
                    // height.
                    int vertex = m.AddVertex(new(x, Height(x, z), z), normal, Blend("#93A2C8", "#6C789E", Clamp01(trodden) * 0.75f));
                    // The first column and first row have no cell behind them and only supply
                    // corners. For i = 10 the quad joins vertices 10, 9, 0 and 1 of the piece.
                    // This relies on AddVertex numbering them in sequence.
                    if (i % (Patch + 1) > 0 && i > Patch)
                        m.Quad(vertex, vertex - 1, vertex - Patch - 2, vertex - Patch - 1);
                }
            }
        }
    }

    private static void Track(MeshBuilder m, float z)
    {
        foreach (float x in Row(118, -TunnelX, TunnelX))
            m.Pave("#5E5266", 0.1f, jitter: 0.12f).Slab(new(x, 0, z), new(0.3f, 0.09f, 2.3f), 0.04f);
        foreach (int side in Sides)
        {
            // Eight rails of TunnelX / 4 = 11.75 fill the whole 94, with their middles from
            // -41.125 to 41.125. Each is 0.03 shorter than its share, which leaves the joints.
            foreach (float x in Row(8, -TunnelX * 7 / 8, TunnelX * 7 / 8))
                m.Pave("#8FA0BE", 0.9f).Box(new(x, 0.07f, z + side * 0.78f), new(TunnelX / 4 - 0.03f, 0.12f, 0.11f), 0.015f);
        }
    }

    private static void Buildings(LevelKit kit)
    {
        MeshBuilder m = kit.Mesh;
        kit.Tiles(Platform, 1.55f, "#8E99BC", gloss: 0.2f);
        // The plinth's top at 0.925 stays below the tiles at 1, so the two surfaces don't meet in
        // one plane.
        m.Coat(Plinth, 0.15f).Solid(Platform.Centre.WithY(0.45f), new(Platform.Width, 0.95f, Platform.Depth), 0.04f);
        foreach (float x in Row(34, -33, 33))
            m.Pave("#C9B78A", 0.3f).Patch(new(x, 1.012f, 16.45f), 1.9f, 0.2f);
        // Each link leads from the snow before the edge at 16.2 to a point on the platform behind
        // it.
        foreach (float x in (float[])[-21.5f, -12.5f, 23.4f])
            kit.Link(LinkKind.Vault1m, new(x, 0, 15.3f), new(x, Platform.Y, 17));

        using (kit.At(0, 22, y: Platform.Y))
            Station.Hall(m);
        foreach (int side in Sides)
        {
            // The wings run from 8.5 to 34 on either side. They meet the 17 wide hall at 8.5 and
            // end with the platform.
            kit.Wing(side * 21.25f - 12.75f, side * 21.25f + 12.75f, Platform.Far, 7.4f, 7 + side * 2, "#6A6688", "#A9B8DC", Platform.Y);
            using (kit.At(side * 21.25f, 21.1f, y: Platform.Y))
                Station.Canopy(m, 25);
        }
        using (kit.At(-29.5f, 8.6f))
            Station.WaterTower(m);
        // The legs stand 9 to either side of this point, at z = -8.8 and 9.2, so the bridge spans
        // the second track and the live one without blocking them.
        using (kit.At(20.3f, 0.2f))
            kit.Of(LevelSurfaces.Metal, () => Station.SignalBridge(m));
    }

    private static void GoldTrain(LevelKit kit)
    {
        MeshBuilder m = kit.Mesh;
        // Turned round, so the nose is towards -x and the wagons follow at larger x. From -1.6
        // they stand one RollingStock.Pitch of 6.8 apart: 5.2, 12 and 18.8.
        using (kit.At(-1.6f, GoldTrack, yaw: 180))
            kit.Of(LevelSurfaces.Metal, () => RollingStock.Engine(m, "#C98A2E", "#5A3B22", 0.85f));
        kit.Put(RollingStock.GoldCar, 5.2f, GoldTrack);
        kit.Put(RollingStock.GoldCar, 12, GoldTrack);
        kit.Put(RollingStock.Boxcar, 18.8f, GoldTrack);
        // The funnel is 2.3 ahead of the engine's middle, and with the engine turned round that is
        // -1.6 - 2.3 = -3.9. The steam hangs on the plan's root, so it must be moved by hand along
        // with the engine.
        kit.Later(plan => GoodsTrain.AddSteam(plan.Root, new(-3.9f, 3.5f, GoldTrack)));
        kit.Later(plan => GoodsTrain.AddValve(plan, new(-2, 0.6f, GoldTrack - 1.1f)));

        using MeshBuilder.Frame door = kit.At(5.8f, GoldTrack);
        // 60 is the number of the spot added at the end of this method, and Ways uses it in a
        // lane, so all three must agree.
        kit.VaultDoor(new(0, 1.76f, 1.1f), 0.7f, cover: 60);
        m.Lamp(new(0, 2.8f, 3), VaultLight * 1.1f, 5);
        for (int i = 0; i < 6; i++)
        {
            // Bars alternate between heights 0.07 and 0.2. Being 0.13 thick, the upper ones rest
            // on the lower and bridge the gaps between them.
            m.Paint(Gold, 0.95f, emission: 0.05f)
                .TurnedBox(new(1.2f + i * 0.2f, 0.07f + i % 2 * 0.13f, 2.1f), new(0.24f, 0.13f, 0.5f), 0.03f, i * 9);
        }

        kit.Spot(60, Shelter.None, 5.8f, 10.1f, facing: 0, tag: "vault");
    }

    /// <summary>
    /// The first number identifies a cover for Ways, which uses it in starts and lanes; renumbering
    /// or removing one means changing them too. Pieces set down with Put get no number and can't be
    /// named there. No cover stands on the live track at Tracks[2], where the goods train would run
    /// through it.
    /// </summary>
    private static void Covers(LevelKit kit)
    {
        // Standing wagons
        kit.Cover(10, RollingStock.Boxcar, -17, Tracks[0]);
        kit.Cover(11, RollingStock.Flatcar, -7.6f, Tracks[0]);
        kit.Cover(12, RollingStock.Flatcar, 5, Tracks[0], end: -1);
        kit.Put(RollingStock.Flatcar, 15.5f, Tracks[0]);
        kit.Cover(20, RollingStock.Flatcar, -23, Tracks[1]);
        kit.Cover(21, RollingStock.Boxcar, -10, Tracks[1]);
        kit.Cover(22, RollingStock.Flatcar, 3.5f, Tracks[1]);
        kit.Cover(23, RollingStock.Flatcar, 16.2f, Tracks[1], end: -1);

        // The snow front and the wagon lane
        kit.Cover(30, Drift, -16, -18);
        kit.Cover(31, Coal, -2, -17.8f);
        kit.Cover(32, Luggage, 9.6f, -17.6f);
        kit.Cover(33, Sleepers, 11, -9);
        kit.Cover(34, Drift, -1.6f, -8.9f);
        kit.Cover(35, Sleepers, -11.6f, -9);
        kit.Cover(36, Cabin, -23.5f, -9.6f);

        // Before the live track
        kit.Cover(40, Drift, -16, -0.6f);
        kit.Cover(41, Reel, -2.2f, -0.4f);
        kit.Cover(42, Drift, 11, -0.5f);
        kit.Cover(43, Drift, 25, -0.2f);

        // The gold lane and the platform
        kit.Cover(50, Sleepers, -21.5f, 7.6f);
        kit.Cover(51, Drift, -12.6f, 7.8f);
        kit.Cover(52, Luggage, -3.4f, 7.6f);
        kit.Cover(53, Luggage, 16, 7.6f);
        kit.Cover(54, Sleepers, 25.5f, 7.4f);
        kit.Put(Cabin, 35.5f, 7.8f);
        kit.Cover(70, Luggage, -16, 18.2f, y: Platform.Y);
        kit.Cover(71, Luggage, 26, 18.2f, y: Platform.Y);
    }

    private static void Ways(LevelKit kit)
    {
        // Each start names the cover it leads to first, which has to be one placed in Covers.
        kit.Start(0, -25, 0.6f, first: 40);
        kit.Start(1, -28.5f, -2, first: 20);
        kit.Start(2, -27, -7, first: 36);
        kit.Start(3, -21, -16.4f, first: 30);
        kit.Start(4, -10, -19.6f, first: 31);
        kit.Van(-27.5f, 14.9f, yaw: 180);
        // The railcar and the van are only drawn here. The exits 90 and 91 below stand beside them
        // and have positions of their own, so vehicle and exit must be moved together.
        using (kit.At(29.5f, Tracks[1]))
            kit.Of(LevelSurfaces.Metal, () => RollingStock.Railcar(kit.Mesh));
        kit.Exit(90, 28.6f, -3.1f, facing: 180, "railcar");
        kit.Exit(91, -24.5f, 14.9f, facing: 270, "van");

        // Each row is a chain of neighbouring numbers. The live track is crossed on three links:
        // 42 to 60, 42 to 53 and 54 to 43. As all starts lie on its near side, every way to the
        // vault spot 60 crosses it.
        kit.Lanes(
            [30, 10, 35, 21, 41, 22],
            [42, 60, 52, 51, 50, 91],
            [30, 11, 34, 22, 23],
            [36, 10],
            [36, 35, 34, 41],
            [20, 40, 21],
            [20, 35],
            [40, 41],
            [31, 12, 22],
            [31, 32, 33, 23, 42],
            [12, 33],
            [51, 70, 91],
            [54, 43, 90],
            [42, 53, 71, 54]
        );
    }

    private static void Furniture(LevelKit kit)
    {
        (float X, float Z, float Yaw)[] lamps =
        [
            (-19.4f, -8.2f, 180),
            (-9.2f, -6.9f, 0),
            (6, -7.6f, 180),
            (18, -9.2f, 0),
            (-20, -0.2f, 0),
            (-8.4f, 0.4f, 180),
            (4, 0.2f, 0),
            (16.6f, 0.4f, 180),
            (-17, 9.6f, 0),
            (-8, 6.6f, 0),
            (9.2f, 6.4f, 0),
            (29.6f, 10.2f, 180),
            (3.6f, -17.6f, 0),
        ];
        foreach ((float x, float z, float yaw) in lamps)
            kit.Lamp(x, z, yaw, power: 1.3f);
        foreach (float x in (float[])[-26, -12, 12, 20])
            kit.Put(Bench, x, 21.6f, y: Platform.Y);

        // The masts go into the level's fixed mesh, while GoodsTrain.SetGoing adds the bells from
        // the same positions later.
        GoodsTrain.SignalMasts(kit.Mesh);
        kit.Birds(-6.5f, -0.8f, "#343A58");
        kit.Birds(7, -10, "#343A58");

        kit.KeepCamera(new(-33, 33, -16, 15), Up(3.5f), Vector3.Up);
        // The with expression copies the plot, so Platform keeps its own edge at 16.2.
        kit.KeepCamera(Platform with { Near = 17.2f }, new(0, 0, 19.3f), Vector3.Back);

        // Round the end of the gold train
        kit.FixCamera(new(20.5f, 23.2f, 10.4f, 14.9f), new(23, 4.6f, 6), new(23.6f, 0.8f, 14.5f));
        kit.Watch("Sidings", new(-27, 8, -17), new(-8, 0, -5));
        kit.Watch("Platform 1", new(-32, 6.5f, 17), new(-8, 0, 7), Platform.Y);
        kit.Watch("Signal bridge", new(31.5f, 8, 9), new(8, 0, 2));
        kit.Watch("Coal road", new(21, 8, -18), new(3, 0, -6));
    }

    private static void Boards(LevelKit kit)
    {
        // A pattern for the boards below. Each with makes a changed copy, so the transition of one
        // board doesn't carry over to the next.
        Board timber = new(5, 0.6f, Batten) { IsSnowedOn = true };
        kit.Board(
            timber with
            {
                Transition = Push,
            },
            new("snow", "WINTER|GETAWAYS", "One way, no luggage limit", "#17386A", "#9AD8FF"),
            -19,
            21.9f,
            y: Platform.Y
        );
        kit.Board(
            timber with
            {
                Transition = Dots,
            },
            new("gold", "THE GOLD|EXPRESS", "Stops here, against advice", "#5A1F4A", Gold),
            25,
            21.9f,
            y: Platform.Y
        );
        // Sets no transition and so keeps the default of Board.
        kit.Board(
            timber with
            {
                Width = 6,
                Clearance = 2,
            },
            new("flame", "HOT|COCOA", "For those with cold feet", "#7A2A30", "#FFB45A"),
            -31.8f,
            16.3f,
            yaw: -90
        );
    }

    private static void Surroundings(LevelKit kit)
    {
        MeshBuilder m = kit.Mesh;
        foreach (int side in Sides)
        {
            foreach (float z in Tracks)
            {
                using (kit.At(side * TunnelX, z, side * 90))
                    Station.Portal(m);
            }

            // A hill behind the portals on each side. It begins at 47 + 34 - 33.4 = 47.6 and is 24
            // deep either way, so it covers the stretch beyond the tunnel mouths where the goods
            // train waits.
            m.Coat("#93A2C8", 0.1f).Ball(new(side * (TunnelX + 34), 0, 0), new Vector3(33.4f, 9, 24), 32, d => Squarish(d, 5));
            for (int i = 0; i < 9; i++)
            {
                // Hash depends only on its arguments, so the scatter is the same at each build.
                // The varied second arguments keep place, depth and height from rising and falling
                // together.
                kit.Fir(side * (37 + Hash(i, side + 2) * 12), 20 + Hash(i, 4) * 14, 5 + Hash(i, 2) * 5, i);
                kit.Fir(side * (34 + Hash(i, side + 5) * 14), -19 - Hash(i, 6) * 12, 4.5f + Hash(i, 3) * 4, i + 20);
                // Raised to 7.2 because these firs stand on the hill, whose top is at 9.
                kit.Fir(side * (TunnelX + 6 + Hash(i, side + 8) * 9), -17 + i * 4.3f, 5 + Hash(i, 7) * 4, i + 40, y: 7.2f);
            }
        }
        for (int i = 0; i < 12; i++)
            kit.Fir(-28 + i * 5.2f + Hash(i, 7) * 2, -26 - Hash(i, 8) * 3, 3 + Hash(i, 9) * 1.6f, i + 50);
        for (int i = 0; i < 26; i++)
            kit.Fir(-80 + i * 5.8f + Hash(i, 11) * 3, 38 + Hash(i, 12) * 30, 6 + Hash(i, 13) * 5, i + 70);
        foreach ((int i, float turn) in Around(34).Index())
        {
            // The ring stands between 112 and 162 out and is sunk by 2, so the feet of the
            // mountains lie below the land. The turn of i * 97 and the seed i keep neighbours from
            // looking alike.
            using (m.At(Heading(turn) * (112 + Hash(i, 3) * 50) - Up(2), i * 97))
                Station.Mountain(m, 28 + Hash(i, 2) * 18, 15 + Hash(i) * 17, i);
        }

        Town village = new("#A9B8DC", "#5A5070", "#4E5A80", "#66546A") { IsNear = true };
        kit.Street(new(56, 0, -43), new(-46, 0, -43), 4, 7, 5, village);
        kit.NestTower("#6B5A62", "#8E99BC", "#A9B8DC", round: false);
    }

    private static void Snowfall(LevelPlan plan)
    {
        SceneObject cloud = plan.Root.AddChild("Snowfall", new(0, 8, -4));
        // Pitched to 80 and not 90, so the flakes fall at a slant.
        cloud.LocalRotation = Rotations.Euler(80, 90, 0);
        // At 70 flakes a second living up to 7 seconds, at most about 490 are in the air, just
        // under Most. Raising Rate or Lifetime means raising Most too, or the snow will be held
        // back by the limit.
        cloud.Add(
            new Particles
            {
                Loops = true,
                Rate = 70,
                Most = 500,
                Lifetime = (5, 7),
                Speed = (0.9f, 1.5f),
                Cone = 25,
                Volume = new(30, 40, 8),
                Size = (0.1f, 0.2f),
                FadeIn = 0.15f,
                FadeOut = 0.2f,
                Colour = Colour.Hex("#DCE6FF").WithAlpha(0.8f),
            }
        );
    }
}
