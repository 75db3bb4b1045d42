/*
 * Lays out a whole level through a LevelKit: an avenue at y -9, ten houses whose tops are the
 * field, cover on those tops, the routes between them and a town around. Build runs the steps in
 * turn; they share the Roofs table, the three height constants and the cover numbers, which tie
 * covers, starts, lanes and special routes together by value. Positions are written out as field
 * coordinates in many steps, so moving a roof means moving the covers, links, boards and furniture
 * on it as well. Work on the plan goes to kit.Later and the distant town to kit.Backdrop, both as
 * delegates.
 */
using static Content.Levels.Joinery;
using static Content.Levels.Palette;
using static Content.Levels.RoofPieces;
using static CorvaneVantorSDK.VantorTextureTransitionType;
using static Stage.Maths;

namespace Content.Levels;

/// <summary>Ten roofs at three heights on both sides of a street full of light. Between them there is no cover, only speed.</summary>
internal sealed class Rooftops : Level
{
    private const float Street = TownHouse.Street;
    /// <summary>
    /// The levels lie 2 apart, and the links in Leaps count on it: a Jump2m falls one level and a
    /// SpringJump climbs one.
    /// </summary>
    private const float Low = 0;
    private const float Middle = 2;
    private const float High = 4;

    /// <summary>
    /// A plot is least x, greatest x, least z, greatest z and height. The order matters twice: the
    /// index plus one seeds the look of the house, and Furniture treats the last plot, which
    /// carries the penthouse, differently from the others. The plots along the avenue end at x -4.2
    /// and begin again at 6.2, the edges of the road sheet.
    /// </summary>
    private static readonly Plot[] Roofs =
    [
        new(-28.5f, -17.2f, -14, -3, Middle),
        new(-30, -16, -0.4f, 17.5f, High),
        new(-14.6f, -4.2f, -19, -6, Low),
        new(-13.4f, -4.2f, -3.4f, 8, Middle),
        new(-13.4f, -4.2f, 10.6f, 19.5f, High),
        new(6.2f, 18, -18.5f, -5, Low),
        new(6.2f, 17.4f, -2.4f, 9, Low),
        new(6.2f, 19, 11.6f, 20, Middle),
        new(20.6f, 32, -9, 6, Middle),
        new(20, 32, 8.6f, 19, Low),
    ];

    public override string Name => "roofs";

    public override LevelView Postcard => LevelView.Towards(new(1.5f, 29, -63), new(1.5f, 2, 30), 33);

    public override PosterSitting Sitting => new(33, "bat", "parrot");

    public override Atmosphere MakeAtmosphere() =>
        new()
        {
            MoonDirection = new(0.6f, 0.6f, 0.25f),
            MoonLight = new(0.36f, 0.44f, 0.74f),
            AmbientAbove = new(0.075f, 0.088f, 0.2f),
            AmbientBelow = new(0.095f, 0.055f, 0.055f),
            MoonInSky = new(-0.16f, -0.035f, 1),
            SkyTop = Colour.Hex("#070A22"),
            SkyMiddle = Colour.Hex("#1C1F52"),
            SkyHorizon = Colour.Hex("#8E4E58"),
            MoonGlow = Colour.Hex("#E0926A"),
            MoonGlowStrength = 0.22f,
            FogColour = new(0.085f, 0.065f, 0.13f),
            FogTowardsMoon = new(0.1f, 0.06f, 0.05f),
            Fog = new(0.012f, 0.08f, -4, 8),
            FogFromAfar = new(0.011f, 0.03f, Street, 84),
            Vignette = 0.45f,
        };

    public override void Build(LevelKit kit)
    {
        Avenue(kit);
        // Seeds start at 1, so inserting a plot changes the walls, tiles and windows of the houses
        // after it.
        foreach ((int i, Plot roof) in Roofs.Index())
            TownHouse.Build(kit, roof, i + 1);
        Covers(kit);
        Penthouse(kit);
        Leaps(kit);
        Ways(kit);
        Furniture(kit);
        Boards(kit);
        kit.Backdrop(() => Surroundings(kit));
        // The lane and the traffic set going later both take Street, so the two stay on the same
        // level as the road.
        kit.CameraShy.Add(Traffic.Lane(Street));
        kit.Later(plan => Traffic.SetGoing(plan, Street));
    }

    private static void Avenue(LevelKit kit)
    {
        MeshBuilder m = kit.Mesh;
        kit.Land(new(-280, 280, -160, 300, Street - 0.1f), "#2A2C4E", LevelSurfaces.Stone);
        // The sheet lies 0.1 above the land, so the two surfaces never share a plane; the road
        // marks below lie another 0.03 higher for the same reason.
        kit.Sheet(new(-4.2f, 6.2f, -50, 130, Street), Colour.Hex("#3A3E58"), 0.5f);
        // Pavements 1.8 wide around -3.3 and 5.3 end exactly at -4.2 and 6.2, where the houses
        // begin.
        foreach (float x in (float[])[-3.3f, 5.3f])
            m.Pave("#6C6F88", 0.3f).Box(new(x, Street + 0.07f, 40), new(1.8f, 0.16f, 180), 0.04f);
        foreach (float z in Row(44, -40, 115))
            m.Pave("#C9B78A", 0.3f).Patch(new(1, Street + 0.03f, z), 0.16f, 1.7f);
        for (int i = 0; i < 13; i++)
        {
            // Even lamps stand on the west side and odd ones on the east, turned by 180 degrees.
            // The last, i = 12, is at z 72.
            kit.Lamp(i % 2 == 0 ? -2.8f : 4.8f, -18 + i * 7.5f, i % 2 * 180, power: 3.2f, y: Street);
            // This holds for i = 0, 3, 6, 9 and 12, which puts five glows 18 apart from z 18 to
            // 90, on the middle line x 1.
            if (i % 3 == 0)
                m.Glow(new(1, Street + 3, 18 + i * 6), 7, AmberGlow, 0.1f);
        }
        foreach ((float z, string paint) in new[] { (9f, "#5A4A74"), (27, "#35626B") })
        {
            using (kit.At(3, z, yaw: -90, Street))
                Vehicles.Van(m, paint);
        }
    }

    /// <summary>
    /// The first number is the cover's identity, used again by Ways for starts, lanes and one-way
    /// routes and by Furniture for the laundry line, so renumbering has to be done in all of them.
    /// The height must be that of the roof under x and z; covers on Low roofs leave it out. For
    /// example, 13 at (-25, -6) stands on the first plot and therefore takes Middle.
    /// </summary>
    private static void Covers(LevelKit kit)
    {
        // The high road
        kit.Cover(10, Chimney, -26, 7, y: High);
        kit.Cover(16, Loft, -26.5f, 13.4f, y: High);
        kit.Cover(11, Tank, -20, 11.6f, y: High);
        kit.Cover(12, Skylight, -20.5f, 3, y: High);
        kit.Cover(25, Ducts, -11, 13.6f, y: High);
        kit.Cover(24, Tank, -6.8f, 15.2f, y: High);
        kit.View(24, new(-13.6f, 7, 16.6f), new(1, 3.4f, 15.8f));

        // The middle and the low road, west of the avenue
        kit.Cover(13, Cooler, -25, -6, y: Middle);
        kit.Cover(14, Chimney, -20, -6.2f, y: Middle);
        kit.Cover(15, Ducts, -22, -11.6f, y: Middle);
        kit.Cover(20, Skylight, -11, -15.6f);
        kit.Cover(21, Hut, -8, -10.6f);
        kit.Cover(22, Hut, -10.6f, -0.4f, y: Middle);
        kit.Cover(23, Loft, -7, 4.4f, y: Middle);

        // East of it
        kit.Cover(30, Cooler, 10.4f, -9.6f);
        kit.Cover(31, Hut, 15, -12.6f);
        kit.Cover(32, Ducts, 9.4f, -13.4f);
        kit.Cover(33, Skylight, 9.8f, 1);
        kit.Cover(34, Hut, 14, 5);
        kit.Cover(35, Chimney, 8.8f, 14.6f, y: Middle);
        kit.Cover(36, Cooler, 15.2f, 15, y: Middle);
        kit.Cover(40, Tank, 25, -7, y: Middle);
        kit.Cover(41, Skylight, 29, 0.6f, y: Middle);
        kit.Cover(42, Chimney, 23.4f, 2, y: Middle);
        kit.Cover(43, Cooler, 22.2f, 11);
        kit.Cover(44, Hut, 30, 11);
    }

    private static void Penthouse(LevelKit kit)
    {
        MeshBuilder m = kit.Mesh;
        using MeshBuilder.Frame place = kit.At(26, 17.2f);
        m.Coat(Plinth, 0.15f).Solid(Up(1.6f), new(7.4f, 3.2f, 3), 0.06f);
        m.Coat(Slate, 0.3f).Solid(new(0, 3.3f, 0.2f), new(8.2f, 0.25f, 3.8f), 0.06f);
        foreach (int side in Sides)
        {
            m.Coat(PaleStone, 0.2f).Lathe(new(side * 3.8f, 0, 1.85f), 12, (0.16f, 0), (0.12f, 0.1f), (0.12f, 3.1f), (0.2f, 3.2f));
            Props.Window(m, new(side * 2.6f, 0.8f, 1.5f), 1, 1.6f, arched: false, lit: true, side + 2);
        }
        // The number 60 must match the Spot below and the 60 in the lanes, which make the vault a
        // stop on the way.
        kit.VaultDoor(new(0, 1.55f, 1.55f), 1.12f, cover: 60);
        m.Lamp(new(0, 2.9f, 3.2f), VaultLight * 2.6f, 7.5f);
        m.Glow(new(0, 1.7f, 2.4f), 3.2f, TealGlow, 0.15f);
        // Unlike the door, the spot is given in field coordinates although the frame is still
        // open: z 14.2 is on the open roof, before the penthouse block that begins at 15.7.
        kit.Spot(60, Shelter.None, 26, 14.2f, facing: 0, tag: "vault");
    }

    /// <summary>
    /// Both ends of a link must lie on a roof, at that roof's height. The first one, for example,
    /// leaves 0.9 inside the edge at x -16 and lands 0.9 inside the edge at -13.4, across a gap of
    /// 2.6. JumpAcross keeps its level, while Jump2m and Drop2m go down by 2 and SpringJump goes up
    /// by 2.
    /// </summary>
    private static void Leaps(LevelKit kit)
    {
        kit.Link(LinkKind.JumpAcross, new(-16.9f, High, 15), new(-12.5f, High, 15.6f));
        kit.Link(LinkKind.Jump2m, new(-16.9f, High, 3), new(-12.2f, Middle, 3));
        kit.Link(LinkKind.JumpAcross, new(-18.1f, Middle, -3.9f), new(-12.5f, Middle, -2));
        kit.Link(LinkKind.Jump2m, new(-18.1f, Middle, -8), new(-13.4f, Low, -8));
        kit.Link(LinkKind.Jump2m, new(-18.1f, Middle, -12.6f), new(-13.4f, Low, -13));
        kit.Link(LinkKind.SpringJump, new(-8.6f, Low, -7.2f), new(-8.6f, Middle, -2.5f));
        kit.Link(LinkKind.SpringJump, new(-9, Middle, 6.8f), new(-9, High, 11.5f));

        // The three ziplines cross the avenue from west to east and belong to the OneWay pairs in
        // Ways: 24 to 35, 22 to 33 and 21 to 30, in this order.
        kit.Link(LinkKind.Zipline, new(-5.2f, High, 18), new(7.4f, Middle, 17.2f));
        kit.Link(LinkKind.Zipline, new(-5.2f, Middle, 0.8f), new(7.4f, Low, 3.2f));
        kit.Link(LinkKind.Zipline, new(-5.2f, Low, -8.2f), new(7.4f, Low, -10.4f));

        kit.Link(LinkKind.JumpAcross, new(12, Low, -5.9f), new(12, Low, -1.5f));
        kit.Link(LinkKind.SpringJump, new(10.8f, Low, 7.8f), new(10.8f, Middle, 12.5f));
        kit.Link(LinkKind.SpringJump, new(16.2f, Low, 2.6f), new(21.5f, Middle, 3.4f));
        kit.Link(LinkKind.Drop2m, new(18.1f, Middle, 13.6f), new(20.9f, Low, 13.6f));
        kit.Link(LinkKind.Jump2m, new(24.6f, Middle, 5.1f), new(24.6f, Low, 9.8f));
        kit.Link(LinkKind.SpringJump, new(28, Low, 9.8f), new(28, Middle, 5.1f));
        kit.Link(LinkKind.Jump2m, new(21.5f, Middle, -7.4f), new(16.8f, Low, -7.8f));
    }

    private static void Ways(LevelKit kit)
    {
        // A start must stand on the same roof as its first cover, at the same height: the first
        // three are on the High plot and the last two on the Middle one beside it.
        kit.Start(0, -28.6f, 2, first: 10, High);
        kit.Start(1, -28.8f, 10.4f, first: 16, High);
        kit.Start(2, -24, 16.2f, first: 11, High);
        kit.Start(3, -25.6f, -12.4f, first: 15, Middle);
        kit.Start(4, -27, -9.4f, first: 13, Middle);

        // The van waits below with mattresses on its roof.
        const float Mattress = Street + 3;
        using (kit.At(3, -2, yaw: -90, Street))
        {
            kit.Of(LevelSurfaces.Metal, () => Vehicles.Van(kit.Mesh, GetawayTeal));
            Vehicles.Trim(kit.Mesh);
            Vehicles.Headlights(kit.Mesh);
            kit.Stripes(new(-0.2f, 1.08f, 0), new(3.5f, 0.12f, 1.81f));
            // The middles lie at 2.3, 2.58 and 2.86, so the pile ends at 2.86 + 0.14 = 3 above the
            // street. Mattress repeats that height, and a change to the pile must change it too.
            for (int i = 0; i < 3; i++)
                kit.Mesh.Coat(i == 1 ? "#B8466A" : Cream).Box(new(-0.5f, 2.3f + i * 0.28f, 0), new(3, 0.28f, 1.8f), 0.11f);
            kit.Mesh.Lamp(Up(5.5f), VaultLight * 1.6f, 6);
        }
        // The pile covers x 2.1 to 3.9 and z -4 to -1 once the van is turned; the floor stays 0.1
        // inside it on all sides. It is set after the van's frame has closed because its numbers
        // are field coordinates.
        kit.Floor(new(2.2f, 3.8f, -3.9f, -1.1f, Mattress), LevelSurfaces.Grass);
        // The dive leaves the Low roof east of the avenue, where covers 30 to 32 stand, and lands
        // on the mattress floor near exit 90.
        kit.Link(LinkKind.ExitLevelDive, new(7.2f, Low, -6), new(3, Mattress, -2.8f));
        kit.Exit(90, 3, -2.5f, facing: 0, "van", Mattress);

        // Each list is a chain of neighbouring cover numbers, with 60 for the vault and 90 for the
        // van. A step between two roofs needs a link in Leaps or Ways: 25 follows 11, for
        // instance, because a JumpAcross joins the two High roofs.
        kit.Lanes(
            [16, 11, 25, 24],
            [35, 36, 43, 60, 44, 41, 40, 31, 32, 90],
            [10, 11],
            [10, 12, 22, 23, 24],
            [12, 23],
            [13, 14, 22],
            [15, 14, 21],
            [15, 20, 21],
            [30, 33, 34, 42, 43],
            [33, 35],
            [42, 41],
            [34, 31],
            [31, 90]
        );
        // These are the zipline crossings; they stay out of the lanes because they lead from west
        // to east alone.
        kit.OneWay(24, 35);
        kit.OneWay(22, 33);
        kit.OneWay(21, 30);
    }

    private static void Furniture(LevelKit kit)
    {
        MeshBuilder m = kit.Mesh;
        TownHouse.Laundry(m, new(-24, High, 0.4f), new(-28.8f, High, 0.4f), 3);
        TownHouse.Laundry(m, new(12.2f, Low, -17.6f), new(17.2f, Low, -17.6f), 8);
        TownHouse.Laundry(m, new(27, Middle, -8.2f), new(31.2f, Middle, -5), 5);
        foreach (
            (Vector3 from, Vector3 to) in new (Vector3, Vector3)[]
            {
                (new(6.6f, Middle, 19.6f), new(11.2f, Middle, 19.6f)),
                (new(-29.6f, High, 17.1f), new(-23, High, 17.1f)),
            }
        )
        {
            m.Coat(Iron, 0.5f).Post(from, 2.8f);
            m.Post(to, 2.8f);
            // The string hangs between the post tops, so its 2.8 has to follow the height of the
            // posts.
            kit.Festoon(from + Up(2.8f), to + Up(2.8f), 0.35f, 7);
        }
        // The middle of the avenue is (-4.2 + 6.2) / 2 = 1. At y 9.2 the board's lower edge is at
        // 4.4, above the High roofs.
        using (kit.At(1, 25.5f, y: 9.2f))
            Billboard.Build(m);

        kit.Later(plan => plan.Root.AddChild("Sign", new(1, 9, 25)).Hum("sign-buzz"));
        // The line runs from the Middle roof of cover 23 down to the Low roof of cover 34, so the
        // end points and the two numbers must be changed together.
        LaundryLine.Hang(kit, new(-5.6f, Middle, 6), new(11.4f, Low, 6.4f), fromCover: 23, toCover: 34);
        kit.Later(plan =>
            Cat.Release(plan, "#E4E8F2", new(-24, High, 4), new(-22.6f, High, 7), new(-23.6f, High, 9.4f), new(-24.6f, High, 6.4f))
        );
        kit.Birds(-23.4f, 13.6f, "#9AA6C8", High);
        kit.Birds(12.4f, 17.6f, "#9AA6C8", Middle);
        Happenings.MotionLight(kit, new(-12.4f, Middle, 5.4f), 3.2f);
        Happenings.MotionLight(kit, new(26.4f, Middle, -1.4f), 3.2f);
        Happenings.MotionLight(kit, new(13.6f, Low, -7), 3.2f);

        // The last plot is left out and gets its own call below. The others share one rule, with a
        // point 2.9 above their own surface and an upward direction.
        foreach (Plot roof in Roofs[..^1])
            kit.KeepCamera(roof.Grown(-0.3f), Vector3.Up * (roof.Y + 2.9f), Vector3.Up);
        // Here the point is at z 14.4 and the direction runs along z, so the boundary stands
        // upright in front of the penthouse instead of lying above the roof.
        kit.KeepCamera(Roofs[^1], new(0, 0, 14.4f), Vector3.Back);
        // This area holds both ends of the dive to the van: the edge at (7.2, -6) and the landing
        // at (3, -2.8).
        kit.FixCamera(new(1, 7.8f, -7, -1, Low), new(4.6f, 3.4f, -11.5f), new(4.8f, -2, -4));
        kit.Watch("Pigeon lofts", new(-29.6f, 10, -0.1f), new(-14, 3, 8), High);
        kit.Watch("Avenue", new(-14.3f, 8, -18.7f), new(4, 0, 0));
        kit.Watch("Penthouse", new(31.7f, 9, -8.7f), new(20, 1, 9), Middle);
        kit.Watch("Tea sign", new(6.5f, 9, 19.7f), new(15, 0, -2), Middle);
    }

    private static void Boards(LevelKit kit)
    {
        // The boards below are copies made by with, so a change to one leaves this template and
        // the others alone. They stand 0.1 outside a roof edge: z 17.6 beside 17.5, z 20.1 beside
        // 20 and x 32.1 beside 32.
        Board hoarding = new(6, 1, Rust);
        kit.Board(
            hoarding with
            {
                Transition = Pixels,
            },
            new("lock", "SLEEP|SOUNDLY", "Our locks have hardly ever failed", "#1E2E6E", Gold),
            -19.6f,
            17.6f,
            y: High
        );
        kit.Board(
            hoarding with
            {
                Transition = Zoom,
            },
            new("key", "ROOMS|TO LET", "Skylights that open easily", "#7A2A30", "#FFB45A"),
            14.6f,
            20.1f,
            y: Middle
        );
        kit.Board(
            hoarding with
            {
                Width = 7,
            },
            new("chute", "MIND|THE GAP", "Roofers' Mutual Insurance", "#3A2C66", "#8FB8FF"),
            32.1f,
            2.4f,
            yaw: 90,
            y: Middle
        );
    }

    /// <summary>
    /// The streets run round the field in one sense: eastwards beyond it, then down the east side,
    /// westwards behind it and up the west side. Keep the order of the two ends when adding a
    /// street, since swapping them would break this pattern.
    /// </summary>
    private static void Surroundings(LevelKit kit)
    {
        Town near = new("#3C3C68", "#4A426E", "#3E4472", "#54466A")
        {
            Frontage = 10,
            Awake = 0.36f,
            IsNear = true,
        };
        Town far = near with { IsNear = false };
        // Rows get wider and taller with distance: row 0 is at z 27 with a reach of 62, row 7 at z
        // 114.5 with 111. Both halves stop at -4.2 and 6.2 so that the avenue stays open. Only the
        // first two rows use the near town, and the seeds 10 to 17 and 20 to 27 keep the halves
        // different.
        for (int row = 0; row < 8; row++)
        {
            float z = 27 + row * 12.5f;
            float reach = 62 + row * 7;
            float low = 7.5f + row * 0.6f;
            kit.Street(new(-reach, Street, z), new(-4.2f, Street, z), low, low + 5, row + 10, row < 2 ? near : far);
            kit.Street(new(6.2f, Street, z), new(reach, Street, z), low, low + 5, row + 20, row < 2 ? near : far);
        }
        kit.Street(new(-170, Street, 150), new(-6, Street, 150), 12, 30, 31, far with { Frontage = 13 });
        kit.Street(new(8, Street, 150), new(170, Street, 150), 12, 36, 32, far with { Frontage = 13 });
        foreach (
            (int i, (int x, int z)) in new[]
            {
                (-44, 46),
                (-58, 58),
                (-36, 96),
                (-66, 84),
                (-88, 110),
                (34, 70),
                (50, 48),
                (62, 82),
                (22, 120),
                (84, 104),
                (48, 112),
            }.Index()
        )
        {
            // Towers rise above the rows, from 24 to 37 high for a hash between 0 and 1. The seeds
            // from 400 up stay apart from those of the streets.
            using (kit.At(x, z, y: Street))
                near.House(kit.Mesh, new(10, 24 + Hash(i, 9) * 13, 10), i + 400);
        }

        kit.Street(new(-37, Street, -28), new(-37, Street, 22), 9, 14, 1, near);
        kit.Street(new(39, Street, 22), new(39, Street, -28), 8, 13, 2, near);
        kit.Street(new(-50, Street, -40), new(-50, Street, 22), 14, 22, 3, near);
        kit.Street(new(52, Street, 22), new(52, Street, -40), 14, 22, 4, near);
        foreach ((float z, float low) in new[] { (-25f, 6f), (-37, 10), (-50, 15) })
        {
            kit.Street(new(-4.2f, Street, z), new(-44, Street, z), low, low + 3, (int)low, near);
            kit.Street(new(46, Street, z), new(6.2f, Street, z), low, low + 3, (int)low + 1, near);
        }
        kit.NestTower("#4A426E", "#6C6490", "#3C3C68", round: false, Street);
    }
}
