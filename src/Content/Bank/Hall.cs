/*
 * Sets up the hall's share of the front end: air and light, the baked scenery, the moving door and
 * the director's first camera poses. The scenery comes from Model, which passes one MeshBuilder
 * through floor, walls, treasure, lamps and lobby; they share its settings, so a colour or role
 * holds until the next one is set. The poses form a path along z, from -18 before the bank through
 * the doorway at -7.4 to -4.25 in front of the floor plate.
 */
using Content.Levels;
using FE;
using static Content.Levels.Joinery;
using static Content.Levels.Palette;

namespace Content.Screens;

/// <summary>
/// The vault hall: deposit boxes, heaps of gold and a last door, behind a round floor plate at the origin, on which figures stand
/// and look along -z. This file has the inside; the lobby before it has its own.
/// </summary>
internal static partial class Hall
{
    private const float BackWall = 6.25f;
    private const float SideWall = 7;
    /// <summary>
    /// Slabs are 1.08 wide, so joints of 0.02 show the dark bed beneath them.
    /// </summary>
    private const float TileSide = 1.1f;

    /// <summary>
    /// Brighter than 1 on purpose of strength, not just hue; the lobby's sconces use it at three
    /// quarters.
    /// </summary>
    private static readonly Vector3 AmberLight = new(4.6f, 2.6f, 1.1f);

    /// <summary>For a pose that is a step or two from the others: the camera is there in half a second.</summary>
    public static CameraData Nearby(this CameraData pose)
    {
        (pose._useStandardValues, pose._moveTime) = (false, 0.5f);
        // The pose itself is changed and handed back, so the call can be chained to AddPose.
        return pose;
    }

    /// <summary>
    /// Runs ahead of the pieces with the default order 0.
    /// </summary>
    [BankPiece(order: -1)]
    private static void Build(Bank bank)
    {
        SceneObject set = bank.HallSet;
        set.Add(
            new Atmosphere
            {
                MoonDirection = new(-0.45f, 0.75f, -0.55f),
                MoonLight = new(0.38f, 0.51f, 0.71f),
                AmbientAbove = new(0.075f, 0.11f, 0.22f),
                AmbientBelow = new(0.06f, 0.045f, 0.06f),
                FogColour = new(0.03f, 0.06f, 0.14f),
                Vignette = 0.6f,
            }
        );
        // The model is made on demand for a given detail. Field gives two opposite corners of a
        // box in world space, which takes in the lobby as well as the hall.
        set.Add(
            new Scenery
            {
                Build = detail => MeshBuilder.Run(detail, Model).Model,
                Field = new(new(-11, -1, -19), new(11, 9, 8)),
                CacheName = "hall",
            }
        );
        // The door hangs under the world, not in the set, so it stays awake when the scenery is
        // off. Lobby builds its wall around the same Doorway, which keeps door and opening
        // together.
        bank.World.AddChild(HallDoor.Build()).LocalPosition = Doorway;

        Director director = bank.Director;
        director._camDataPostTitles = bank.AddPose("After the titles", set, new(1.6f, 1.3f, -18), Doorway, 41);
        director._camDataOutsideVault = bank.AddPose("Outside the vault", set, new(0, 1.9f, -15.2f), Doorway, 41);
        // Both inner poses have the same place and aim and differ in their timing: the way through
        // the door takes the standard time, the other half a second.
        CameraData Inside(string name) => bank.AddPose(name, set, new(0, 1.42f, -4.25f), new(0, 1.06f, 0), 41);
        (director._camDataThroughDoor, director._camDataInsideVault) = (Inside("Through the door"), Inside("Inside the vault").Nearby());
        Drift(director._camDataOutsideVault, 1.8f);
    }

    /// <summary>The camera is already under way when the picture comes up, and only settles.</summary>
    private static void Drift(CameraData pose, float time)
    {
        (pose._useStandardValues, pose._moveTime) = (false, time);
        pose._moveEasingType = pose._rotateEasingType = Easing.Ease.Out;
    }

    private static void Model(MeshBuilder m)
    {
        // Set before any part is modelled, so that it holds for them all.
        m.LightStep = 0.8f;
        Floor(m);
        Walls(m);
        Treasure(m);
        Lamps(m);
        Lobby(m);
    }

    private static void Floor(MeshBuilder m)
    {
        for (int x = -9; x <= 9; x++)
        {
            for (int z = -17; z <= 6; z++)
            {
                // For negative odd sums the remainder is -1, which is not 0 either, so the chequer
                // runs on unbroken across the origin. The slabs' tops lie at height 0, where
                // figures stand.
                m.Pave((x + z) % 2 == 0 ? "#4A5478" : "#3A4263", 0.75f, 0.06f)
                    .Slab(new(x * TileSide, -0.05f, z * TileSide), new(1.08f, 0.1f, 1.08f), 0.018f);
            }
        }
        m.Pave("#202643", 0.2f).Box(new(0, -0.15f, -6), new(22, 0.2f, 28), 0);
        m.Role = PieceRole.Landmark;
        // The plate is a raised ring from 1.62 to 1.75 around a disc that lies 0.002 lower. Both
        // are just above the slabs, so they cover them without flicker.
        m.Pave("#F5A81E", 0.6f).Lathe(default, 144, (1.75f, 0), (1.75f, 0.012f), (1.62f, 0.012f));
        m.Pave("#2B3354", 0.85f).Lathe(default, 144, (1.62f, 0.01f), (0, 0.01f));
        m.Role = PieceRole.Ordinary;
    }

    private static void Walls(MeshBuilder m)
    {
        var door = new Vector2(0, 2.5f);
        using (m.At(new(0, 0, BackWall), yaw: 180))
        {
            // Boxes whose middle is within 2.3 of the door's are left out, to make room for the
            // round door. The test is in the wall's own plane, before it is turned.
            DepositBoxes(m, 8, 11, at => Vector2.Distance(at, door) > 2.3f);
            using (m.At(new Vector3(door, 0.25f)))
                m.As(PieceRole.Landmark, () => HallDoor.Shut(m));
        }
        foreach (int side in Sides)
        {
            // DepositBoxes models a wall that faces +z; the yaw of -90 or 90 turns the right and
            // left walls towards the middle.
            using (m.At(new(side * SideWall, 0, -0.2f), yaw: side * -90))
                DepositBoxes(m, 7, 8, _ => true);
            Props.Column(m, new(side * 4.35f, 0, 5.05f), 7.6f, 0.42f);
        }
    }

    /// <summary>A wall that faces +z, with so many boxes to either side of its middle.</summary>
    private static void DepositBoxes(MeshBuilder m, int reach, int rows, Func<Vector2, bool> hasBox)
    {
        var cell = new Vector2(0.86f, 0.72f);
        // The backing is as wide as all the columns: a reach of 8 gives 17 of them, 14.62 across.
        // Its middle is at half its height, so it stands on the floor.
        m.Coat("#2A3152", 0.15f)
            .Solid(new(0, rows * cell.Y / 2 + 0.1f, -0.4f), new((2 * reach + 1) * cell.X, rows * cell.Y + 0.2f, 0.7f), 0);
        for (int column = -reach; column <= reach; column++)
        {
            for (int row = 0; row < rows; row++)
            {
                // Cells are 0.06 larger than boxes, which leaves the dark backing visible as
                // joints.
                var at = new Vector3(column * cell.X, 0.5f + row * cell.Y, 0);
                if (!hasBox(at.XY))
                    continue;
                m.Coat("#52618A", 0.55f, 0.1f).Box(at, new(0.8f, 0.66f, 0.16f), 0.045f);
                m.Coat(Brass, 0.95f).Pane(at + new Vector3(0, 0.14f, 0.09f), 0.26f, 0.1f);
                // The knob has no coat of its own and takes the brass of the plate before it, so
                // the order matters.
                m.Disc(at + new Vector3(0, -0.12f, 0.08f), 8, (0.058f, 0), (0.04f, 0.05f), (0, 0.07f));
            }
        }
    }

    private static void Treasure(MeshBuilder m)
    {
        Heap(m, new(-3.1f, 0, 4.15f), 1.25f, seed: 1);
        Heap(m, new(3.4f, 0, 4.25f), 1.05f, seed: 5);
        Heap(m, new(2.35f, 0, 3.25f), 0.5f, seed: 8);
        // The gems sit half sunk in the heaps made above; moving a heap means moving its gems.
        Gem(m, new(-3, 0.84f, 3.9f), 0.2f, "#38D6FF");
        Gem(m, new(-3.6f, 0.5f, 3.45f), 0.14f, "#FF5FA0");
        Gem(m, new(3.3f, 0.7f, 3.95f), 0.17f, "#52F2A4");

        Props.Crate(m, new(-4.6f, 0, 2.65f), 17);
        Props.Crate(m, new(-5.8f, 0, 3.6f), -8, 1.2f);
        Props.Crate(m, new(4.3f, 0, 2.75f), -20, 0.9f);
        // These lie on the crate of the line before, hence the foot at 0.9; the last stack is on
        // the floor.
        Ingots(m, new(4.25f, 0.9f, 2.75f), -28, 3);
        Ingots(m, new(5.7f, 0, 3.6f), 14, 5);
    }

    private static void Heap(MeshBuilder m, Vector3 foot, float radius, int seed)
    {
        // A solid mound fills the heap, so the loose coins need only cover its surface.
        m.Coat("#B87420", 0.9f)
            .Lathe(foot, 20, (radius, 0), (radius * 0.72f, radius * 0.2f), (radius * 0.35f, radius * 0.44f), (0, radius * 0.58f));
        // The number grows with the area, which keeps the density equal: a radius of 1.25 takes
        // 437 coins in full detail and 328 otherwise.
        int coins = (int)(radius * radius * (m.Detail == Detail.Full ? 280 : 210));
        for (int coin = 0; coin < coins; coin++)
        {
            // The square root spreads the coins evenly over the area; without it they would crowd
            // in the middle. Hashes stand in for dice, so each build gives the same heap.
            float outward = MathF.Sqrt(Maths.Hash(coin, seed, 2));
            // Height falls with distance, from about two thirds of the radius at the middle to
            // nearly nothing at the rim, a little outside the mound.
            Vector3 at =
                foot + Heading(360 * Maths.Hash(coin, seed)) * radius * 1.1f * outward + Up(0.02f + radius * 0.66f * (1 - outward * 0.97f));
            using MeshBuilder.Frame lying = m.At(
                at,
                360 * Maths.Hash(coin, 3),
                60 * Maths.Hash(coin, 4) - 30,
                60 * Maths.Hash(coin, 5) - 30
            );
            m.Coat(Blend("#FFD65C", "#E8922A", Maths.Hash(coin, 9)), 0.95f)
                .Lathe(default, 14, (0.09f, -0.014f), (0.09f, 0.012f), (0, 0.012f));
        }
    }

    /// <summary>
    /// Modelled at a girdle radius of 1 and scaled by the frame. Each of six sectors adds a slanted
    /// upper face, a lower one that runs to the point at -1, and a slice of the flat top at 0.45.
    /// </summary>
    private static void Gem(MeshBuilder m, Vector3 at, float size, string colour)
    {
        using MeshBuilder.Frame lying = m.At(at, 20, -18, 12, size);
        m.Paint(colour, 1, emission: 0.35f, halo: 0.1f);
        foreach (float turn in Around(6))
        {
            Vector3 left = Heading(turn);
            Vector3 right = Heading(turn + 60);
            Vector3 middle = Heading(turn + 30);
            m.Jitter = 0.25f;
            // The first vector points out of the face and tells its outer side; the corners
            // follow.
            m.Face(middle + Up(1), left, right, right * 0.55f + Up(0.45f), left * 0.55f + Up(0.45f));
            m.Face(middle - Up(1), left, right, Up(-1));
            m.Face(Vector3.UnitY, left * 0.55f + Up(0.45f), right * 0.55f + Up(0.45f), Up(0.45f));
        }
    }

    private static void Ingots(MeshBuilder m, Vector3 foot, float yaw, int rows)
    {
        using MeshBuilder.Frame stack = m.At(foot, yaw);
        m.Coat(Gold, 0.95f, 0.1f);
        for (int row = 0; row < rows; row++)
        {
            // Each row has one ingot fewer than the one below and is half a step narrower on both
            // sides. With 3 rows the lowest lies at -0.27, 0 and 0.27, the next at -0.135 and
            // 0.135, and the last at 0.
            float reach = (rows - row - 1) * 0.135f;
            foreach (float x in Row(rows - row, -reach, reach))
                m.Prism(new(x, row * 0.125f, 0), Props.Mansard(0.125f, 0.095f, 0.12f), 0.5f, 0.015f);
        }
    }

    private static void Lamps(MeshBuilder m)
    {
        m.Lamp(new(-3.4f, 2.6f, 1.75f), AmberLight, 7);
        m.Lamp(new(3.6f, 2.4f, 1.95f), AmberLight, 7);
        m.Lamp(new(0, 5.6f, 3.35f), new(1.5f, 3.2f, 3.9f), 8);
        // On the camera's side of the plate, so it lights the fronts of the figures, which look
        // along -z.
        m.Lamp(new(1.9f, 1.9f, -2.45f), new(1.9f, 1.5f, 1.1f), 6);
        m.Lamp(new(0, 0.6f, 4.6f), new(2.3f, 1.2f, 0.36f), 4);
        // The two glows hang just in front of the large heaps and must move with them.
        m.Glow(new(-3.1f, 0.8f, 3.5f), 1.5f, Colour.Hex("#FFB030"), 0.14f);
        m.Glow(new(3.3f, 0.7f, 3.5f), 1.3f, Colour.Hex("#FFB030"), 0.14f);
    }
}
