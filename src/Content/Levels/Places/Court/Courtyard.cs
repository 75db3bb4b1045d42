/*
 * Lays out the museum courtyard through the level kit: ground, buildings, the orrery, cover,
 * routes, furniture and boards, with the surroundings handed over as a callback. Covers gives each
 * hiding place a number, and Ways, the vault door and the camera views refer to places by these
 * numbers alone, so a number has to be changed wherever it is used. The court spans about 62 by 45
 * m, with -x in the west and the museum along the +z edge.
 */
using static Content.Levels.CommonPieces;
using static Content.Levels.CourtPieces;
using static Content.Levels.Joinery;
using static Content.Levels.Palette;
using static CorvaneVantorSDK.VantorTextureTransitionType;
using static Stage.Maths;

namespace Content.Levels;

/// <summary>The museum courtyard: everybody sees everything, and the only question is when.</summary>
internal sealed class Courtyard : Level
{
    /// <summary>
    /// Bounds as lowest and highest x, then lowest and highest z. Both the paving and the camera's
    /// limits come from it.
    /// </summary>
    private static readonly Plot Square = new(-31.2f, 31.2f, -22.1f, 23.4f);

    public override string Name => "court";

    public override LevelView Postcard => LevelView.Towards(new(23, 22, -52), new(-8, 0, 28), 36);

    public override PosterSitting Sitting => new(22, "fox", "frog");

    public override Atmosphere MakeAtmosphere() =>
        new()
        {
            MoonDirection = new(-0.62f, 0.62f, 0.18f),
            MoonInSky = new(-0.5f, 0, 1),
            FogColour = new(0.045f, 0.085f, 0.22f),
            FogFromAfar = new(0.016f, 0.03f, 0, 86),
            Vignette = 0.45f,
        };

    public override void Build(LevelKit kit)
    {
        Ground(kit);
        Buildings(kit);
        Orrery.Build(kit);
        Covers(kit);
        Ways(kit);
        Furniture(kit);
        Boards(kit);
        kit.Backdrop(() => Surroundings(kit));
    }

    private static void Ground(LevelKit kit)
    {
        // The first match wins, so the dial comes before the paths and the paths before the
        // border. Null leaves a tile out. Outside the dial, x = 2 is path at z = 18 but plain
        // paving at z = -18, since the way to the museum is twice as wide.
        static string? Paving(Vector3 at) =>
            at.Flat.Length() < Orrery.DialRadius - 1 ? null
            : MathF.Abs(at.Z) < 1.3f || MathF.Abs(at.X) < (at.Z > 0 ? 2.6f : 1.3f) ? "#77748F"
            : MathF.Abs(at.X) > 29.8f || at.Z is > 20.2f or < -20.2f ? "#585B7E"
            : "#454A6C";

        // The layers lie at different heights, land at -0.12 and parks at -0.03, so that they
        // don't share a plane with each other.
        kit.Land(new(-240, 240, -160, 260, -0.12f), "#2A2E4C", LevelSurfaces.Stone);
        kit.Tiles(Square, 1.3f, Paving);
        foreach (
            Plot park in new Plot[]
            {
                new(-41, -31.2f, -22.1f, 27, -0.03f),
                new(31.2f, 41, -22.1f, 27, -0.03f),
                new(-41, 41, -35, -22.1f, -0.03f),
            }
        )
        {
            kit.Sheet(park, Colour.Hex("#2C4A4C"), 0.05f);
        }

        // A strip beyond the east edge of the square, seen but not walked on. Surroundings keeps
        // its trees off it.
        kit.Tiles(new(31.2f, 44, -15.6f, -7.8f), 1.3f, "#585B7E", walkable: false);
    }

    private static void Buildings(LevelKit kit)
    {
        using (kit.At(0, 22))
        {
            Museum.Build(kit.Mesh);
            // 60 is the number of the spot before the door, set in Covers.
            kit.VaultDoor(new(0, 2.5f, 0.5f), 1.42f, cover: 60);
        }
        kit.Steps(new(-3.7f, 3.7f, 17.9f, 18.95f, 0.6f), 3, "#7E82A6");
        kit.Floor(new(-3.7f, 3.7f, 18.95f, 22, 0.6f), LevelSurfaces.Stone);
        // The visible block under the porch: its top is at 0.6, level with the floor above and
        // with the head of the steps.
        kit.Mesh.Pave("#7E82A6", 0.3f).Solid(new(0, 0.3f, 20.47f), new(7.4f, 0.6f, 3.05f), 0.035f);
        kit.Wing(-33, -13.2f, 22.6f, 6.2f, 3);
        kit.Wing(13.2f, 33, 22.6f, 6.2f, 8);
    }

    private static void Covers(LevelKit kit)
    {
        // The colonnade
        kit.Cover(14, Crates, -26.6f, 9.4f);
        kit.Cover(15, Crates, -23.6f, 16.4f);
        kit.Cover(11, Planter, -23, 4);
        kit.Cover(12, Pillar, -18.6f, 11.6f);
        kit.Cover(13, Wall, -13, 16);
        kit.Cover(23, Crates, -6, 13.5f);

        // The dial
        kit.Cover(10, Trough, -22, -4);
        kit.Cover(21, Crates, -14, -2.6f);
        kit.Cover(22, Wall, -11, 7);
        kit.Cover(31, Trough, -6, -7.5f);
        kit.Spot(32, Shelter.Low, -0.6f, 2.8f, facing: 168);
        kit.Cover(33, Trough, 5.5f, 9.5f);
        // On the porch, so y matches the floor's 0.6. There is no shelter here, and the vault door
        // names this number.
        kit.Spot(60, Shelter.None, 0.1f, 19.9f, facing: 0, y: 0.6f, tag: "vault");
        kit.View(60, new(-5.2f, 3, 15.4f), new(4.6f, 1.6f, 17));

        // The promenade
        kit.Cover(20, Crates, -15, -10);
        kit.Cover(30, Crates, -8, -16);
        kit.Cover(34, Crates, 2.5f, -16.5f);
        kit.Cover(45, Crates, 10.5f, -16);
        kit.Cover(40, Planter, 5, -9);
        kit.View(40, new(-1, 3, -9), new(7, 1, -3.5f));

        // The east side
        kit.Cover(41, Wall, 9, -2.6f);
        kit.Cover(42, Trough, 13, 4.5f);
        kit.Cover(43, Crates, 14.5f, 13.5f);
        kit.Cover(44, Wall, 7.5f, 16);
        kit.Cover(46, Planter, 18.5f, -14.8f);
        kit.Cover(50, Kiosk, 14, -9.6f);
        kit.Cover(52, Planter, 21.5f, 4);
        kit.Cover(53, Pillar, 23, 12);
        kit.Cover(54, Wall, 28, 7);
        kit.Cover(55, Trough, 27, 0.4f);
    }

    private static void Ways(LevelKit kit)
    {
        // Each start lies at the west or south-west edge, and first names the cover it leads to,
        // which must exist in Covers.
        kit.Start(0, -29.5f, 4, first: 14);
        kit.Start(1, -28, -0.5f, first: 11);
        kit.Start(2, -25.5f, -6, first: 10);
        kit.Start(3, -20, -12.3f, first: 20);
        kit.Start(4, -16, -18, first: 30);
        kit.Van(25.5f, -7.2f, yaw: 30);
        // Exactly 3 m behind the van on its own axis: 25.5 - 3 cos 30 = 22.9 and -7.2 + 3 sin 30 =
        // -5.7. Move or turn the van and this point has to follow.
        kit.Exit(90, 22.9f, -5.7f, facing: 120, "van");

        // Neighbours in a list are joined, and lists meet where a number recurs; 33, for one,
        // stands in four of them. Each numbered place above appears at least once, and the exit,
        // 90, is reached from 55 or 46. A new cover needs an entry here to be on a route.
        kit.Lanes(
            [14, 15, 12, 13, 23, 60, 44, 43, 53, 54, 55, 90],
            [14, 12, 22, 23, 33, 44],
            [11, 12],
            [22, 32, 33],
            [11, 21, 22],
            [10, 21, 31, 32],
            [41, 33],
            [10, 20, 31],
            [40, 41],
            [20, 30, 34, 45, 40],
            [30, 31],
            [60, 33],
            [43, 42, 50, 46, 90],
            [42, 52, 55],
            [53, 52, 54]
        );
    }

    private static void Furniture(LevelKit kit)
    {
        (float X, float Z, float Yaw)[] lamps =
        [
            (-18, -6.5f, 0),
            (-9, -12, 0),
            (-16.4f, 3.4f, 0),
            (-8.5f, 2.6f, 180),
            (3.3f, 13, 180),
            (-8.6f, 17.6f, 0),
            (9.5f, -7, 180),
            (17.6f, 1.5f, 0),
            (9.8f, 10.5f, 180),
            (20.5f, -11, 0),
            (1.6f, -12, 180),
        ];
        foreach ((float x, float z, float yaw) in lamps)
            kit.Lamp(x, z, yaw);
        foreach (float x in (float[])[-28, -21, -15.5f, 15.5f, 21, 28])
            kit.Put(Bench, x, 21.7f);
        foreach (float z in (float[])[11.5f, 17])
            kit.Put(Bench, 30.2f, z, yaw: 90);

        // The two runs leave a gap from (26, -13.5) to (31, -6.5), on the side where the van
        // waits.
        kit.Fence((-31, 22), (-31, -8), (-24, -21.8f), (22, -21.8f), (26, -13.5f));
        kit.Fence((31, 22), (31, -6.5f));
        kit.Birds(-17, 2, "#9AA6C8");
        kit.Birds(11.8f, 1.2f, "#9AA6C8", isLure: true);
        // The cat needs the level plan, which Build doesn't have, so its release is put off until
        // the plan is passed in.
        kit.Later(plan => Cat.Release(plan, "#D98540", new(-19.5f, 0, -0.5f), new(-17, 0, -4.6f), new(-19, 0, -7.6f), new(-19.9f, 0, -4)));
        Happenings.MotionLight(kit, new(-9.2f, 0, 13), 3.6f);
        Happenings.MotionLight(kit, new(25.2f, 0, 4), 3.6f);

        // The copy changes one bound for the camera only; Square itself stays as the paving needs
        // it.
        kit.KeepCamera(Square with { Near = 12 }, new(0, 0, 20.7f), Vector3.Back);
        kit.Watch("West gate", new(-30, 6.5f, -7), new(-14, 0, 5));
        kit.Watch("Portico", new(-7.5f, 7, 20.5f), new(3, 0, 2));
        kit.Watch("Ticket office", new(30.2f, 6.5f, 20), new(18, 0, 0));
        kit.Watch("Promenade", new(21.5f, 5.5f, -20.8f), new(6, 0, -6));
    }

    private static void Boards(LevelKit kit)
    {
        // The shared pattern for all three boards. Each copy below changes only what it names, so
        // the shop's board keeps the brass and the ornate frame but gets its own width and
        // clearance.
        Board gilt = new(5.6f, 1.15f, Brass) { IsOrnate = true };
        kit.Board(
            gilt with
            {
                Transition = Fade,
            },
            new("crown", "THE CROWN|JEWELS", "On show while stocks last", "#5A1F4A", Gold),
            -18.2f,
            22.1f
        );
        kit.Board(
            gilt with
            {
                Transition = Doors,
            },
            new("moon", "LATE NIGHT|OPENING", "Kindly use the door", "#1E2E6E", "#8FB8FF"),
            18.2f,
            22.1f
        );
        kit.Board(
            gilt with
            {
                Width = 6.4f,
                Clearance = 2.2f,
            },
            new("bag", "MUSEUM|SHOP", "Take a little something home", "#7A2A30", "#FFB45A"),
            31.7f,
            4,
            yaw: 90
        );
    }

    private static void Surroundings(LevelKit kit)
    {
        for (int i = 0; i < 8; i++)
        {
            // Trees 5 and 6 would stand at z = -8 and -13.4, on the paved strip in the east.
            if (i is not (5 or 6))
                kit.Tree(34.5f + Hash(i) * 2, 19 - i * 5.4f, 2.5f + Hash(i, 2), i);
            kit.Tree(-34.5f - Hash(i, 5) * 2, 19 - i * 5.5f, 2.6f + Hash(i, 3), i + 20);
        }
        for (int i = 0; i < 9; i++)
        {
            kit.Tree(-25 + i * 6.2f + Hash(i, 9) * 2, -33 - Hash(i, 8), 2.1f + Hash(i, 4) * 0.5f, i + 40);
            kit.Mesh.Bush(new(-19 + i * 4.6f, 0.35f, -23.6f), 0.62f + 0.2f * Hash(i, 5), i + 60);
        }

        Town near = new("#343A66", "#4B4A78", "#54496E", "#434E7C") { Awake = 0.45f, IsNear = true };
        // Direction matters: on a plan with +x to the right and +z up, the streets run clockwise,
        // which keeps the court on the same hand of each. Swap the ends and a street is laid the
        // other way.
        kit.Street(new(-72, 0, 35), new(72, 0, 35), 6, 12, 1, near);
        kit.Street(new(-48, 0, -36), new(-48, 0, 28), 8, 13, 2, near);
        kit.Street(new(48, 0, 28), new(48, 0, -36), 8, 13, 3, near);
        kit.Street(new(62, 0, -41), new(-56, 0, -41), 6, 8.5f, 4, near);
        kit.Street(new(5, 0, -52), new(-60, 0, -52), 10, 15, 5, near);
        kit.Street(new(66, 0, -52), new(20, 0, -52), 10, 15, 6, near);
        // Without IsNear this row gets lit windows only, and no cornices or side windows.
        kit.Street(new(-100, 0, 56), new(90, 0, 56), 8, 16, 7, new Town("#434C80", "#47508A") { Frontage = 11, Awake = 0.35f });
        foreach ((int i, float x) in Row(13, -122, 100).Index())
        {
            // Thirteen houses, 18.5 m apart. Even ones are 21 to 28 m high and odd ones 14, which
            // breaks up the skyline.
            using (kit.At(x, 84 + Hash(i, 5) * 14))
                new Town("#4A5590", "#4F5B98") { Awake = 0.3f }.House(kit.Mesh, new(11, i % 2 == 0 ? 21 + Hash(i, 6) * 7 : 14, 9), i + 60);
        }

        kit.NestTower(Plinth, Stone, Copper, round: false);
    }
}
