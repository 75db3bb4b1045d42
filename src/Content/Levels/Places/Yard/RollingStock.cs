/*
 * Builds the meshes of engines, wagons and a railcar, each centred on its own origin with the
 * rails along x. The wagons are offered as Piece values that carry a build method, while Engine
 * and Railcar are called directly. Wagons start from Chassis, which sets them on two Bogies, and
 * the covered ones end with Roof. A Coat or Shine stays in force for the shapes after it, so the
 * order of calls decides the colours.
 */
using static Content.Levels.Joinery;
using static Content.Levels.Palette;
using static Stage.Maths;

namespace Content.Levels;

/// <summary>What runs on rails, along x; an engine's nose is towards +x.</summary>
internal static class RollingStock
{
    /// <summary>From coupling to coupling.</summary>
    public const float Pitch = 6.8f;

    public static readonly Piece Boxcar = new("boxcar", 6.2f, 2.2f, Shelter.High, LevelSurfaces.Wood, BuildBoxcar);
    public static readonly Piece Flatcar = new("flat wagon", 6.2f, 2.2f, Shelter.Low, LevelSurfaces.Wood, BuildFlatcar);
    public static readonly Piece GoldCar = new("gold wagon", 6.2f, 2.2f, Shelter.High, LevelSurfaces.Metal, BuildGoldCar);

    /// <summary>
    /// Wheels are centred at their radius plus this height, so they stand on the rails. Yard.Track
    /// draws the rail's top at 0.13, which beds them in by 0.01.
    /// </summary>
    private const float RailTop = 0.12f;

    public static void Engine(MeshBuilder m, string body, string trim, float gloss)
    {
        // A single bogie carries the front; the three pairs of large wheels below carry the rest.
        Bogie(m, 1.9f);
        m.Coat(trim, 0.5f).Solid(Up(0.9f), new(6.6f, 0.28f, 1.9f), 0.06f);
        foreach (int side in Sides)
        {
            foreach (float x in Row(3, -2.1f, 0.3f))
            {
                // The yaw is 0 for side 1 and 180 for side -1, so the same disc shows its outer
                // face on both sides.
                using (m.At(new(x, 0.56f + RailTop, side * 0.9f), 90 - side * 90))
                {
                    m.Coat("#8A3040", 0.5f)
                        .Disc(default, 20, (0.56f, -0.08f), (0.56f, 0.08f), (0.48f, 0.08f), (0.46f, 0.03f), (0.16f, 0.09f), (0, 0.09f));
                }
            }

            // The rod runs from x = -2.2 to 0.4, over the hubs at -2.1, -0.9 and 0.3. Its inner
            // face at 1.0 just clears the wheels, which reach 0.99.
            m.Coat(PaleSteel, 0.9f).Box(new(-0.9f, 0.55f, side * 1.03f), new(2.6f, 0.1f, 0.06f), 0.02f);
        }
        // Rolling by -90 turns the lathe's upward axis towards +x, so Up inside this frame means
        // forward. The boiler thus runs from x = -1.3 to 2.8, and the headlamp at Up(1.9) sits on
        // its front.
        using (m.At(new(0.9f, 1.75f, 0), roll: -90))
        {
            m.Coat(body, gloss)
                .Lathe(Up(-2.2f), 26, (0.78f, 0), (0.78f, 1.3f), (0.78f, 2.6f), (0.78f, 3.9f), (0.72f, 4), (0.5f, 4.05f), (0, 4.1f));
            foreach (float along in Row(4, -1.8f, 1.5f))
                m.Coat(Brass, 0.9f).Lathe(Up(along), 26, (0.8f, -0.05f), (0.8f, 0.05f));
            m.Shine(Headlamp, 0.5f).Lathe(Up(1.9f), 16, (0.22f, -0.04f), (0.2f, 0.06f), (0, 0.08f));
        }
        m.Occluder(new(1, 1.3f, 0), new(4.2f, 2.4f, 1.5f));
        m.Coat(Brass, 0.95f).Lathe(new(1, 2.45f, 0), 18, (0.34f, 0), (0.34f, 0.2f), (0.24f, 0.42f), (0, 0.5f));
        // Takes the brass of the dome before it, as no new Coat is set.
        m.Lathe(new(0.1f, 2.45f, 0), 14, (0.16f, 0), (0.12f, 0.3f), (0, 0.42f));
        m.Coat(body, gloss).Solid(new(-2.1f, 2.05f, 0), new(1.9f, 2.1f, 1.95f), 0.08f);
        // The funnel's rim is at 2.4 + 1.05 = 3.45. GoodsTrain places its steam at (2.3, 3.5, 0)
        // to match, so move both together.
        m.Coat(trim, 0.4f).Lathe(new(2.3f, 2.4f, 0), 18, (0.24f, 0), (0.2f, 0.5f), (0.34f, 0.95f), (0.36f, 1.05f), (0, 1));
        m.Box(new(-2.1f, 3.18f, 0), new(2.5f, 0.18f, 2.3f), 0.07f);
        m.Prism(new(3.35f, 0.5f, 0), [new(-0.25f, -0.25f), new(0.4f, -0.3f), new(-0.1f, 0.4f)], 1.9f, 0.04f);
        m.Shine(LitPane, 0.2f).Box(new(-2.1f, 2.45f, 0), new(1, 0.7f, 2), 0.01f);
        m.Glow(new(3.2f, 1.75f, 0), 1.4f, PaleGlow, 0.6f);
        m.Lamp(new(4.8f, 1.7f, 0), new(6, 4.4f, 2.4f), 8);
    }

    /// <summary>
    /// Each call makes a fresh object, which lets a caller such as GoodsTrain.AddValve alter the
    /// result for itself.
    /// </summary>
    public static Particles Steam() =>
        new()
        {
            Loops = true,
            Rate = 5,
            Lifetime = (2, 3),
            Speed = (1.3f, 2),
            Cone = 14,
            Size = (0.8f, 1.2f),
            Growth = 3.5f,
            FadeIn = 0.1f,
            FadeOut = 0.8f,
            Colour = Colour.Hex(Snow).WithAlpha(0.22f),
        };

    public static void Railcar(MeshBuilder m)
    {
        Bogie(m, -1.2f);
        Bogie(m, 1.2f);
        m.Coat(GetawayTeal, 0.7f).Solid(Up(1.5f), new(4.4f, 1.6f, 1.9f), 0.25f);
        m.Coat("#157870", 0.6f).Box(Up(2.35f), new(4.2f, 0.26f, 1.7f), 0.12f);
        m.SnowCap(Up(2.48f), 3.8f, 1.5f, 0.1f);
        m.Shine(LitPane, 0.18f).Box(Up(1.75f), new(4.44f, 0.55f, 1.2f), 0.02f);
        // The side windows keep the lit paint of the end panes. At 1.94 deep against the body's
        // 1.9, each box passes right through and shows 0.02 on both sides.
        foreach (float x in Row(4, -1.45f, 1.45f))
            m.Box(new(x, 1.75f, 0), new(0.7f, 0.55f, 1.94f), 0.02f);
        m.Lamp(new(-1, 3.8f, -2), VaultLight * 1.5f, 7);
        m.Glow(new(-2.3f, 1.1f, 0), 1.1f, PaleGlow, 0.5f);
    }

    private static void Bogie(MeshBuilder m, float x)
    {
        const float Radius = 0.33f;
        m.Coat("#252B45", 0.5f).Solid(new(x, Radius + RailTop, 0), new(1.5f, 0.4f, 1.5f), 0.04f);
        foreach ((int end, int side) in Corners)
        {
            // 0.78 is also the distance of each rail from the middle of the track in Yard.Track,
            // so the two must change together.
            using (m.At(new(x + end * 0.45f, Radius + RailTop, side * 0.78f), 90 - side * 90))
                m.Coat("#4A5478", 0.6f).Disc(default, 16, (Radius, -0.08f), (Radius, 0.06f), (Radius * 0.8f, 0.03f), (0, 0.08f));
        }
    }

    private static void Chassis(MeshBuilder m, string paint)
    {
        Bogie(m, -2);
        Bogie(m, 2);
        m.Coat(paint, 0.4f).Solid(Up(0.8f), new(6.2f, 0.2f, 2), 0.04f);
        m.Coat("#252B45", 0.3f).Solid(Up(0.42f), new(2.3f, 0.6f, 1.6f), 0.04f);
        // Buffers start at 3.1 and reach 0.3 further, to 3.4, which is half of Pitch, so those of
        // coupled wagons just touch. They are left out where the builder shows no finery.
        foreach ((int end, int side) in m.ShowsFinery ? Corners : [])
        {
            using (m.At(new(end * 3.1f, 0.8f, side * 0.6f), roll: -end * 90))
                m.Coat(Iron, 0.5f).Lathe(default, 10, (0.06f, 0), (0.06f, 0.22f), (0.17f, 0.24f), (0, 0.3f));
        }
    }

    private static void Roof(MeshBuilder m, string paint, float gloss)
    {
        // Half an ellipse, 2.32 wide and 0.34 high, drawn out over the wagon's length; the yaw
        // turns that length along x. Its base at 2.66 dips 0.02 into the walls, which end at 2.68,
        // so no gap shows.
        m.Coat(paint, gloss).Prism(Up(2.66f), Trace(9, t => OnCircle(t * 180) * new Vector2(1.16f, 0.34f)), 6.2f, 0.05f, yaw: 90);
        m.Occluder(Up(2.8f), new(6, 0.28f, 1.8f));
    }

    private static void BuildBoxcar(MeshBuilder m, int seed)
    {
        var paint = Colour.Hex(Pick(["#84606E", "#5E76A0", "#8E6A58", "#567E88"], seed, 6));
        Chassis(m, Iron);
        // With finery the body is darkened, because it shows only as the joints between the boards
        // laid over it. Without finery there are no boards and the body itself carries the full
        // paint.
        m.Coat(paint.Shaded(m.ShowsFinery ? 0.6f : 1), 0.12f).Solid(Up(1.78f), new(5.9f, 1.8f, 2), 0.05f);
        foreach (int side in Sides)
        {
            using MeshBuilder.Frame wall = m.At(Up(1.78f), 90 - side * 90);
            // Eighteen boards stand about 0.325 apart and are 0.3 wide, which leaves dark joints
            // of about 0.025.
            foreach (float x in Row(m.ShowsFinery ? 18 : 0, -2.76f, 2.76f))
                m.Coat(paint, 0.12f, jitter: 0.09f).Pane(new(x, 0, 1.015f), 0.3f, 1.72f);
            m.Coat(paint.Shaded(1.3f), 0.2f).Box(new(0, -0.06f, 1.04f), new(1.7f, 1.6f, 0.07f), 0.015f);
            m.Coat(Iron, 0.5f);
            foreach (int end in Sides)
            {
                m.Box(new(0, end * 0.83f - 0.05f, 1.07f), new(3.6f, 0.08f, 0.08f), 0.015f);
                m.Box(new(end * 2.9f, 0, 1.02f), new(0.12f, 1.84f, 0.09f), 0.015f);
                // The two braces cross, so each is shifted by 0.004 in depth to keep their faces
                // from flickering in one plane.
                m.TurnedBox(new(0, -0.06f, 1.085f + end * 0.004f), new(2, 0.1f, 0.04f), 0.012f, roll: end * 42);
            }
        }
        foreach (int end in m.ShowsFinery ? Sides : [])
            EndWall(m, paint, end);
        Roof(m, "#565E84", 0.2f);
        m.SnowCap(Up(2.95f), 6.2f, 1.8f, 0.17f, seed);
    }

    /// <summary>Boards and a ladder.</summary>
    private static void EndWall(MeshBuilder m, Colour paint, int end)
    {
        using MeshBuilder.Frame wall = m.At(Up(1.78f), end * 90);
        // The frame is turned so that local z points out of the wagon's end. The boards at 2.965
        // lie just outside the body, which ends at 2.95, and the ladder stands in front of them.
        foreach (float y in Row(6, -0.72f, 0.72f))
            m.Coat(paint, 0.12f, jitter: 0.09f).Pane(new(0, y, 2.965f), 1.88f, 0.26f);
        m.Coat(Iron, 0.5f);
        foreach (float x in Row(2, 0.3f, 0.7f))
            m.Rod(new(x, -0.9f, 3.02f), new(x, 0.85f, 3.02f), 0.025f);
        foreach (float y in Row(5, -0.7f, 0.7f))
            m.Rod(new(0.3f, y, 3.02f), new(0.7f, y, 3.02f), 0.02f);
    }

    private static void BuildGoldCar(MeshBuilder m, int seed)
    {
        Chassis(m, "#7A5220");
        m.Coat("#966C26", 0.85f).Solid(Up(1.78f), new(5.9f, 1.8f, 2), 0.05f);
        foreach (float x in Row(8, -2.55f, 2.55f))
        {
            // Each block is 2.11 deep and goes through the 2 deep body, so one box shows on both
            // sides of the wagon.
            foreach (float y in Row(2, 1.35f, 2.19f))
                m.Coat("#D79A36", 0.9f, jitter: 0.04f).Box(new(x, y, 0), new(0.68f, 0.78f, 2.11f), 0.05f);
        }

        Roof(m, "#B47A28", 0.8f);
        m.Lamp(new(0, 3.9f, 3.4f), new(4.2f, 2.7f, 1.2f), 8);
        m.Glow(new(0, 1.8f, 1.6f), 2.8f, Colour.Hex(Gold), 0.14f);
    }

    private static void BuildFlatcar(MeshBuilder m, int seed)
    {
        Chassis(m, Iron);
        foreach (float x in Row(14, -2.87f, 2.87f))
            m.Coat(DarkWood, 0.1f, jitter: 0.09f).Box(new(x, 0.93f, 0), new(0.42f, 0.07f, 2.1f), 0.015f);
        // The pipes have a radius of 0.16 and lie at 1.12, so they rest on the planks, whose top
        // is at 0.965. They fill one half of the wagon and the snow the other.
        foreach (float z in Row(5, -0.72f, 0.72f))
            m.Coat(PaleSteel, 0.7f).Rod(new(-2.8f, 1.12f, z), new(-0.4f, 1.12f, z), 0.16f, 12);
        m.SnowCap(new(1.5f, 1.04f, 0), 2.6f, 1.8f, 0.24f, seed);
        m.Occluder(Up(1.07f), new(5.7f, 0.36f, 1.8f));
    }
}
