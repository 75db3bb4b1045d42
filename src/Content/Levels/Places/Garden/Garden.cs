/*
 * Lays out the garden level: the lawn and walks round the fountain, the raised terrace, the garden
 * house with the vault, the side gate, and all that stands among them. Build calls one method for
 * each part; they share the kit, its mesh and the frame set by kit.At, which each method gives
 * back when its using ends. The backdrop goes in through kit.Backdrop, while the moving things
 * wait in kit.Later for a LevelPlan. Covers, GardenHouse and Ways are bound together by spot
 * numbers, which the lanes in Ways join into routes. Many coordinates repeat between methods, so
 * move related things together.
 */
using static Content.Levels.CommonPieces;
using static Content.Levels.GardenPieces;
using static Content.Levels.Joinery;
using static Content.Levels.Palette;
using static CorvaneVantorSDK.VantorTextureTransitionType;
using static Stage.Maths;

namespace Content.Levels;

/// <summary>A mansion's garden during a party: dark hedges below, and two metres higher the terrace in the light of the ballroom.</summary>
internal sealed class Garden : Level
{
    /// <summary>
    /// Height of the gravel, and also of the foot of each climb to the terrace. It lies above the
    /// land at -0.08.
    /// </summary>
    private const float Path = 0.025f;

    /// <summary>
    /// The house's frame and the bare patch in the lawn follow this point. Spot 60 and the cameras
    /// near the house have their own numbers and must be moved by hand.
    /// </summary>
    private static readonly Vector3 Pavilion = new(26.8f, 0, 9.6f);
    private static readonly Plot Terrace = new(-31.2f, 31.2f, 13.4f, 23.8f, 2);

    /// <summary>
    /// The walks meet edge to edge and never overlap, because two surfaces at the same height would
    /// flicker: the middle walk stops at -13.4 and goes on at -11.6, leaving room for the one that
    /// crosses it. Those that lead to the fountain end at 7, inside its paving of radius 7.45.
    /// </summary>
    private static readonly Plot[] Walks =
    [
        new(-31, -7, -1.2f, 1.2f, Path),
        new(7, 31, -1.2f, 1.2f, Path),
        new(-1.2f, 1.2f, -22, -13.4f, Path),
        new(-1.2f, 1.2f, -11.6f, -7, Path),
        new(-26, 22.5f, -13.4f, -11.6f, Path),
        new(-31, 31, 10.4f, 13.4f, Path),
        new(-1.2f, 1.2f, 7, 10.4f, Path),
        new(-15.2f, -13.4f, -11.6f, -1.2f, Path),
        new(-15.2f, -13.4f, 1.2f, 10.4f, Path),
        new(13.4f, 15.2f, -11.6f, -1.2f, Path),
        new(13.4f, 15.2f, 1.2f, 10.4f, Path),
    ];

    public override string Name => "garden";

    public override LevelView Postcard => LevelView.Towards(new(-6, 20.5f, -63), new(1, 0, 30), 36);

    public override PosterSitting Sitting => new(17, "hare", "moth");

    public override Atmosphere MakeAtmosphere() =>
        new()
        {
            MoonDirection = new(-0.55f, 0.6f, 0.35f),
            MoonLight = new(0.42f, 0.46f, 0.8f),
            AmbientAbove = new(0.09f, 0.085f, 0.22f),
            AmbientBelow = new(0.045f, 0.038f, 0.07f),
            MoonInSky = new(0.36f, 0.012f, 1),
            SkyTop = Colour.Hex("#0C0A2A"),
            SkyMiddle = Colour.Hex("#2A1F62"),
            SkyHorizon = Colour.Hex("#7A4C92"),
            MoonGlow = Colour.Hex("#C88AD8"),
            FogColour = new(0.07f, 0.055f, 0.17f),
            FogTowardsMoon = new(0.12f, 0.07f, 0.12f),
            Vignette = 0.45f,
        };

    public override void Build(LevelKit kit)
    {
        kit.Land(new(-220, 220, -160, 220, -0.08f), "#2A4448", LevelSurfaces.Grass);
        kit.Lawn(new(-32.5f, 32.5f, -22.5f, 13.4f), IsBare);
        foreach (Plot walk in Walks)
            kit.Gravel(walk);
        Fountain.Build(kit);
        BuildTerrace(kit);
        GardenHouse(kit);
        Gate(kit);
        Covers(kit);
        Ways(kit);
        Furniture(kit);
        Boards(kit);
        kit.Backdrop(() => Surroundings(kit));
        kit.Later(Fireworks);
    }

    /// <summary>
    /// Tells the lawn where no grass may grow. Each limit is a little wider than the paving it
    /// guards, 7.6 against the fountain's 7.45 and 3 against the garden house's 2.9, which keeps a
    /// bare margin along the edges.
    /// </summary>
    private static bool IsBare(Vector3 at) =>
        at.Length() < 7.6f || Vector3.Distance(at, Pavilion) < 3 || Walks.Any(walk => walk.Grown(0.1f).Contains(at));

    private static void BuildTerrace(LevelKit kit)
    {
        MeshBuilder m = kit.Mesh;
        kit.Tiles(Terrace, 1.3f, "#7C7996");
        // The body reaches up to 0.95 + 0.95 = 1.9, just short of the tiles at 2, so the two
        // surfaces don't coincide.
        m.Coat("#7A7CA0").Solid(Terrace.Centre.WithY(0.95f), new(Terrace.Width, 1.9f, Terrace.Depth), 0.04f);
        m.Coat(PaleStone, 0.2f).Box(new(0, 1.86f, Terrace.Near), new(Terrace.Width, 0.2f, 0.24f), 0.04f);
        foreach (float x in Row(16, -30.8f, 30.8f))
            m.Coat(Pilaster, 0.15f).Box(new(x, 0.9f, Terrace.Near), new(0.6f, 1.8f, 0.2f), 0.04f);
        // The flights span 1.7 to 5.1 on either side of the middle. The balustrade below leaves
        // out just these stretches, so widths and gaps must change together.
        foreach (int side in Sides)
            kit.Steps(new(side * 3.4f - 1.7f, side * 3.4f + 1.7f, 10.6f, Terrace.Near, Terrace.Y), 8, "#9A9DB4");

        // The gaps are the two flights and the places to climb.
        foreach (
            (float left, float right) in new[]
            {
                (-31.2f, -24.4f),
                (-22.6f, -17.4f),
                (-15.6f, -5.1f),
                (-1.7f, 1.7f),
                (5.1f, 9.6f),
                (11.4f, 21.4f),
                (23.2f, 31.2f),
            }
        )
        {
            // Balustrade builds round its own origin, so the frame is put at the middle of the
            // stretch: -31.2 to -24.4 gives a centre of -27.8 and a width of 6.8.
            using (kit.At((left + right) / 2, Terrace.Near + 0.25f, y: Terrace.Y))
                Balustrade(m, right - left);
        }

        // Each x is the middle of one of the 1.8 m gaps in the balustrade, as (-24.4 - 22.6) / 2 =
        // -23.5. A climb moved without its gap would end at the railing.
        foreach (float x in (float[])[-23.5f, -16.5f, 10.5f, 22.3f])
            kit.Link(LinkKind.Scramble2m, new(x, Path, 12.6f), new(x, Terrace.Y, 14.2f));
        foreach (int side in Sides)
        {
            using (kit.At(side * 31, 18, yaw: 90, y: Terrace.Y))
                Balustrade(m, 8.2f);
        }

        using (kit.At(0, 22.5f, y: Terrace.Y))
            Mansion.Build(m);
    }

    private static void GardenHouse(LevelKit kit)
    {
        MeshBuilder m = kit.Mesh;
        using MeshBuilder.Frame place = kit.At(Pavilion.X, Pavilion.Z, yaw: 15);
        m.Pave("#9094B0", 0.25f).Lathe(default, 16, (2.9f, 0), (2.9f, 0.05f), (0, 0.05f));
        foreach (float turn in Around(6, 30))
            Props.Column(m, Heading(turn) * 2.4f, 3.6f, 0.17f);
        m.Coat(PaleStone, 0.25f).Lathe(default, 24, (0, 3.6f), (2.7f, 3.6f), (2.7f, 3.85f));
        // The dome is a quarter of an ellipse. At t = 0 it is 2.6 wide at a height of 3.95, and at
        // t = 1 it closes at 5.65, where the brass ball sits.
        m.Coat(Copper, 0.5f)
            .Lathe(default, 24, [(2.85f, 3.85f), .. Trace(9, t => (2.6f * float.CosPi(t / 2), 3.95f + 1.7f * float.SinPi(t / 2)))]);
        m.Coat(Brass, 0.9f).Ball(Up(5.85f), new Vector3(0.2f, 0.28f, 0.2f), 10);
        m.Occluder(Up(4.4f), new(4.4f, 1.5f, 4.4f));
        kit.Of(LevelSurfaces.Metal, () => m.Coat(Steel, 0.6f).Solid(new(0, 1.15f, -1.2f), new(3.2f, 2.3f, 0.6f), 0.05f));
        // The steel block's front is at -1.2 + 0.3 = -0.9, so the door at -0.86 stands just clear
        // of it. Cover 60 is the spot set at the end of this method.
        kit.VaultDoor(new(0.35f, 1.15f, -0.86f), 0.8f, cover: 60);
        m.Lamp(new(0, 3, 1.2f), VaultLight * 1.6f, 7);
        m.Glow(new(0, 1.4f, 0.5f), 2.8f, TealGlow, 0.18f);
        // These are garden coordinates, close to Pavilion's 26.8 and 9.6, though the turned frame
        // is still in force. The facing repeats the frame's yaw of 15.
        kit.Spot(60, Shelter.None, 26.6f, 8.9f, facing: 15, tag: "vault");
    }

    private static void Gate(LevelKit kit)
    {
        MeshBuilder m = kit.Mesh;
        using MeshBuilder.Frame place = kit.At(22.4f, -13.6f, yaw: -50);
        foreach (int side in Sides)
        {
            // With posts 0.7 wide, the inner faces stand at 1.75 - 0.35 = 1.4 from the middle,
            // which is the width of a leaf in GardenGate.
            var lamp = new Vector3(side * 1.75f, 3, 0);
            m.Coat("#6A6F94", 0.15f).Solid(lamp.WithY(1.3f), new(0.7f, 2.6f, 0.7f), 0.06f);
            m.Coat(PaleStone, 0.25f).Box(lamp.WithY(2.65f), new(0.95f, 0.2f, 0.95f), 0.05f);
            m.Shine("#FFD08A", 0.4f).Ball(lamp, 0.28f, 14);
            m.Glow(lamp, 1.2f, AmberGlow, 0.5f);
            m.Lamp(lamp + Up(0.4f), new(5, 2.8f, 1.1f), 7);
        }
        // The pose is copied now because the lambda runs later, when this frame has been given
        // back and m.Transform no longer describes the gate.
        Matrix4x4 pose = m.Transform;
        kit.Later(plan => GardenGate.Hang(plan, pose));
    }

    /// <summary>
    /// The numbers are keys, not an order: Ways uses them for the first cover of each start and for
    /// the lanes. Each cover here appears in at least one lane, so a new one needs a lane and a
    /// removed one must leave its lists.
    /// </summary>
    private static void Covers(LevelKit kit)
    {
        // The lower lawn
        kit.Cover(10, LowHedge, -16.5f, -16.5f);
        kit.Cover(11, Planter, -8.5f, -15);
        kit.Cover(12, Urn, -0.6f, -17);
        kit.Cover(13, Planter, 7.4f, -15);
        kit.View(13, new(2.5f, 3.4f, -15), new(9.4f, 0.6f, -10.8f));
        kit.Cover(14, LowHedge, 13.8f, -16.5f);

        // The urn walk
        kit.Cover(15, TallHedge, -20, -8);
        kit.Cover(16, Urn, -11.5f, -7.6f);
        kit.Cover(17, TallHedge, -3.4f, -9.4f);
        kit.Cover(18, Urn, 6.5f, -8);
        kit.Cover(19, Urn, 15.4f, -7);
        kit.View(19, new(18.3f, 3.2f, -10.9f), new(14, 1.2f, -1));

        // The hedge rooms
        kit.Cover(24, LowHedge, -24, -2.4f);
        kit.Cover(25, Urn, -17, 2.2f);
        kit.Cover(20, LongHedge, -20, 6.6f, end: -1);
        kit.Cover(21, LongHedge, -9, 6.6f);
        kit.Cover(26, Trough, 0, 6.4f);
        kit.Cover(22, LongHedge, 9, 6.6f);
        kit.Cover(27, Trough, 13.4f, 0.8f);
        kit.Cover(23, LowHedge, 19.6f, 4.6f);
        kit.Cover(28, Urn, 25.5f, -2.4f);

        // The party
        kit.Cover(30, Buffet, -21.5f, 17, y: Terrace.Y);
        kit.Cover(31, Planter, -13.5f, 17, y: Terrace.Y);
        kit.Cover(32, Buffet, -6, 17.2f, y: Terrace.Y);
        kit.Cover(33, Buffet, 5, 17.2f, y: Terrace.Y);
        kit.Cover(34, Planter, 13, 17, y: Terrace.Y);
        kit.Cover(35, Buffet, 20.2f, 17, y: Terrace.Y);
    }

    private static void Ways(LevelKit kit)
    {
        // The first argument names the cover a thief makes for from this start, and must be a
        // number set in Covers. Cover 24, for instance, stands about 3 m from start 0.
        kit.Start(0, -25, -5.5f, first: 24);
        kit.Start(1, -22.4f, -12, first: 15);
        kit.Start(2, -20, -18, first: 10);
        kit.Start(3, -13, -19.8f, first: 11);
        kit.Start(4, -6, -20, first: 12);
        kit.Van(-28.4f, 10.2f, yaw: 165);
        // Stands at the origin of the frame in Gate, and its facing of 130 is the gate's yaw of
        // -50 turned half round. Move the two together, along with the ends of the fences.
        kit.Exit(91, 22.4f, -13.6f, facing: 130, "gate");
        kit.Exit(90, -25.5f, 11, facing: 255, "van");

        // Each list is a chain in which neighbours are joined. The first crosses the lawn from 10
        // to 23, and the second goes from the vault at 60 along the terrace to the van at 90. The
        // short lists tie the hedge rooms to these, and the last leads from 23 to the gate at 91.
        kit.Lanes(
            [10, 11, 12, 13, 14, 19, 27, 23],
            [60, 35, 34, 33, 32, 31, 30, 90],
            [10, 16, 17, 18, 27],
            [11, 17],
            [13, 18, 19],
            [15, 16],
            [15, 25],
            [24, 25, 21, 26, 22, 23],
            [26, 33],
            [22, 34],
            [31, 20, 90],
            [23, 28, 91]
        );
        // No list holds 23 next to 60, so this is the only link from the lower garden to the
        // vault. The way on from 60 is the second list, which begins with 35.
        kit.OneWay(23, 60);
    }

    private static void Furniture(LevelKit kit)
    {
        foreach (
            (float x, float z, int yaw) in new[]
            {
                (-15.6f, -3.4f, 0),
                (15.6f, -2.6f, 180),
                (-5.8f, -11.2f, 0),
                (3.4f, -11.2f, 180),
                (-13, 10, 180),
                (16.4f, 10, 0),
                (-26, 7.6f, 180),
            }
        )
        {
            kit.Lamp(x, z, yaw, power: 1.5f);
        }

        // They stand in the same line, z = 12.6, as the feet of the climbs, so they must keep
        // clear of those: the closest is -19.6, 3.1 m from the climb at -16.5.
        foreach (float x in (float[])[-19.6f, -10.5f, -6.4f, 6.4f, 14, 18.4f])
            kit.Put(Topiary, x, 12.6f);
        // The beds lie at 45, 135, 225 and 315 degrees, on a squashed ring. Those at 135 and 225
        // come out 6.8 * 0.71 = 4.8 m from the middle along z, the other two only 3.1 m.
        foreach (float turn in Around(4, 45))
            kit.Put(Roses, Heading(turn).X * 8.4f, Heading(turn).Z * (turn is > 90 and < 270 ? 6.8f : 4.4f), turn);
        foreach (
            (float x, float z) in new[]
            {
                (-20f, -10.8f),
                (-10, -10.8f),
                (10, -10.8f),
                (19, -10.8f),
                (-26, 2.2f),
                (-21, 2.2f),
                (19.5f, -2.2f),
                (27, 2.2f),
            }
        )
        {
            kit.Put(Roses, x, z);
        }

        // Kept as a list because the posts are walked three times, once to build them and twice to
        // pair them. The points are the tops, where the lights hang.
        var posts = Row(5, -30, 30).Select(x => new Vector3(x, 6.6f, 21)).ToList();
        foreach (Vector3 post in posts)
            kit.Mesh.Coat(Iron, 0.5f).Post(post.WithY(Terrace.Y), post.Y - Terrace.Y);
        // Pairing the list with itself moved on by one gives each post and its neighbour: five
        // posts, four strings.
        foreach ((Vector3 from, Vector3 to) in posts.Zip(posts.Skip(1)))
            kit.Festoon(from, to, 0.7f, 15);

        // The first fence ends at (20.9, -15.4) and the second at (23.9, -11.8). The opening
        // between them is the side gate, whose centre is their midpoint, (22.4, -13.6).
        kit.Fence((-32, 13), (-32, -5), (-23, -22), (15.4f, -22), (20.9f, -15.4f));
        kit.Fence((32, 13), (32, -2.2f), (23.9f, -11.8f));
        kit.Birds(1.5f, -7.4f, "#E4E8F2", y: 0.04f, isLure: true);
        kit.Birds(-10, 19, "#E4E8F2", Terrace.Y);
        Happenings.MotionLight(kit, new(16, 0, 3), 3.6f);

        kit.KeepCamera(new(-32, 32, -22, 9.6f), Up(3.2f), Vector3.Up);
        kit.KeepCamera(Terrace, new(0, 0, 20), Vector3.Back);

        // Out of the garden house and up to the terrace
        kit.FixCamera(new(20, 25.2f, 9.8f, 16), new(23, 4.6f, 5.4f), new(22.4f, 1.8f, 14.4f));
        kit.Watch("Lower lawn", new(-10, 6, -21.2f), new(-4, 0, -4));
        kit.Watch("Terrace", new(-29, 7, 16), new(-6, 2, 16), foot: Terrace.Y);
        kit.Watch("Garden house", new(31, 7, 1), new(10, 0, 5));
        kit.Watch("Side gate", new(16, 6, -20.5f), new(6, 0, -4));
    }

    private static void Boards(LevelKit kit)
    {
        // Each board takes a copy through with, so changing the width for the rose show leaves the
        // other two as they are.
        Board gilt = new(5.6f, 1, Brass) { IsOrnate = true };
        kit.Board(
            gilt with
            {
                Transition = CircleOutIn,
            },
            new("mask", "MASKED|BALL", "Come as somebody else", "#4A2468", "#FF9AC8"),
            -31.7f,
            17.6f,
            yaw: -90,
            y: Terrace.Y
        );
        kit.Board(
            gilt with
            {
                Transition = Fade,
            },
            new("note", "DANCING|TILL TWO", "Leave your valuables with us", "#1E2E6E", Gold),
            24.5f,
            20.8f,
            y: Terrace.Y
        );
        kit.Board(
            gilt with
            {
                Width = 6.4f,
                Clearance = 2.2f,
                Transition = Dots,
            },
            new("medal", "THE ROSE|SHOW", "Please keep off the grass", "#6A2040", "#FFB45A"),
            32.4f,
            -2.8f,
            yaw: 90
        );
    }

    private static void Surroundings(LevelKit kit)
    {
        MeshBuilder m = kit.Mesh;
        // Hash gives the same value for the same arguments, so the trees stand alike on every
        // build. The second argument separates the draws for place and size, and the offsets of 20
        // and 40 keep the seeds of the three rows apart.
        for (int i = 0; i < 8; i++)
        {
            kit.Tree(36.5f + Hash(i) * 3, 20 - i * 5.4f, 3 + Hash(i, 2) * 1.3f, i);
            kit.Tree(-36.5f - Hash(i, 5) * 3, 21 - i * 5.5f, 3 + Hash(i, 3) * 1.3f, i + 20);
        }
        for (int i = 0; i < 10; i++)
            kit.Tree(-32 + i * 6.4f + Hash(i, 9) * 2, -33 - Hash(i, 8) * 3, 2.1f + Hash(i, 4) * 0.5f, i + 40);

        // Woods all round, and hills behind them.
        foreach ((int i, float turn) in Around(56).Index())
        {
            Vector3 at = Heading(turn) * new Vector3(54, 0, 46) * (1 + Hash(i, 71) * 0.22f);
            // Trees beyond z = -30 are held smaller, 0.8 against 1.15, on the side from which the
            // postcard looks in.
            float size = (3.6f + Hash(i, 73) * 2.2f) * (at.Z < -30 ? 0.8f : 1.15f);
            m.Coat(Blend("#24485A", "#2F5A66", Hash(i, 72)), 0.05f);
            m.Ball(
                at + Up(size * 0.7f),
                new Vector3(size, size * 1.2f, size),
                14,
                d => 1 + 0.08f * MathF.Sin(d.X * 7 + i) * MathF.Sin(d.Y * 6) * MathF.Sin(d.Z * 7),
                0.5f
            );
        }
        // The hills are sunk by 4 so that the ground cuts them off and their undersides don't
        // show.
        foreach ((int i, float turn) in Around(34).Index())
            m.Coat("#2A2A5C", 0.05f).Ball(Heading(turn) * (104 + Hash(i, 3) * 40) - Up(4), new Vector3(26, 11 + Hash(i) * 12, 22), 24);
        kit.NestTower("#6A6088", "#9A90B4", "#43406E", round: true);
    }

    /// <summary>
    /// The four periods differ, so the bursts drift against each other and don't fall into one
    /// rhythm.
    /// </summary>
    private static void Fireworks(LevelPlan plan)
    {
        (Vector3 At, string Colour, float Every)[] rockets =
        [
            (new(-28, 21, 62), Gold, 4.3f),
            (new(-4, 23, 74), "#FF9AC8", 5.9f),
            (new(62, 20, 70), "#7DF0D2", 5.1f),
            (new(14, 22, 56), "#C9A6FF", 7.7f),
        ];
        foreach ((Vector3 at, string colour, float every) in rockets)
        {
            // The animation moves nothing; it is there as a clock for OnBeat. The particles loop
            // with the same length, which keeps sound and burst together.
            SceneObject rocket = plan.Animate(new SceneObject("Firework") { LocalPosition = at }, every, (_, _) => { });
            rocket.AddScript("""OnBurst: { Cue "firework" }""", ["firework"]).OnBeat(rocket, 0, "OnBurst");
            rocket.Add(
                new Particles
                {
                    Loops = true,
                    Duration = every,
                    Burst = 110,
                    Lifetime = (3, 3.8f),
                    Speed = (10, 12),
                    Drag = 1.3f,
                    Gravity = 0.7f,
                    Size = (0.8f, 1.1f),
                    Streak = 0.5f,
                    Colour = Colour.Hex(colour),
                    OtherColour = Colour.Lerp(Colour.Hex(colour), Colour.White, 0.4f),
                }
            );
        }

        // The guests at the windows marvel at every fourth of the golden ones.
        SceneObject guests = plan.Animate(new SceneObject("Guests") { LocalPosition = new(0, 4, 24) }, 4 * rockets[0].Every, (_, _) => { });
        // The guests' round is 4 * 4.3 = 17.2 s, taken from rockets[0], so the golden rocket must
        // stay first in the array. Their cheer comes 0.7 s into it.
        guests.AddScript("""OnMarvel: { Cue "crowd-ooh" }""", ["crowd-ooh"]).OnBeat(guests, 0.7f, "OnMarvel");
    }
}
