/*
 * Describes the pieces of cover that stand on the roofs: a Piece pairs a name, measures, shelter
 * and surface with the method that draws it. Rooftops hands these fields to kit.Cover together
 * with a place and a height. The builders draw around a local origin at the foot of the piece,
 * with y rising from the roof, and share nothing but the coat that is in force on the MeshBuilder.
 * Where a seed is used, it varies details such as pot heights or the turn of the fan blades and
 * leaves the main measures alone.
 */
using static Content.Levels.Joinery;
using static Content.Levels.Palette;
using static Stage.Maths;

namespace Content.Levels;

internal static class RoofPieces
{
    public static readonly Piece Chimney = new("chimney", 1.7f, 0.95f, Shelter.High, LevelSurfaces.Stone, BuildChimney);
    public static readonly Piece Skylight = new("skylight", 2.6f, 1.3f, Shelter.Low, LevelSurfaces.Metal, BuildSkylight)
    {
        Debris = PaleSteel,
    };
    public static readonly Piece Cooler = new("air conditioner", 2, 1.1f, Shelter.Low, LevelSurfaces.Metal, BuildCooler);
    public static readonly Piece Ducts = new("ducts", 2.3f, 0.95f, Shelter.Low, LevelSurfaces.Metal, BuildDucts);
    public static readonly Piece Tank = new("water tank", 2.3f, 2.3f, Shelter.High, LevelSurfaces.Wood, BuildTank) { IsRound = true };
    public static readonly Piece Hut = new("stair hut", 2.3f, 2, Shelter.High, LevelSurfaces.Stone, BuildHut);
    public static readonly Piece Loft = new("pigeon loft", 2.2f, 1.4f, Shelter.High, LevelSurfaces.Wood, BuildLoft) { Debris = Plank };

    private static void BuildChimney(MeshBuilder m, int seed)
    {
        m.Coat(Brick, 0.1f, jitter: 0.1f);
        for (int row = 0; row < 7; row++)
        {
            // Rows shift by 0.04 to either side and differ by 0.02 in depth, which staggers the
            // joints. Even at its short end a row reaches 0.7325, just past the dark core's 0.73,
            // so the core shows in the joints and not beyond the bricks.
            foreach (float x in Row(3, -0.52f, 0.52f))
                m.Box(new(x + (row % 2 - 0.5f) * 0.08f, 0.14f + row * 0.262f, 0), new(0.505f, 0.25f, 0.82f + row % 2 * 0.02f));
        }

        m.Coat("#4A3038").Solid(Up(0.92f), new(1.46f, 1.84f, 0.76f));
        m.Coat(PaleStone, 0.2f).Solid(Up(1.9f), new(1.8f, 0.15f, 1.02f), 0.04f);
        foreach ((int i, float x) in Row(3, -0.5f, 0.5f).Index())
        {
            // A hash between 0 and 1 gives heights from 0.3 to 0.46. The pots start at 1.97, just
            // under the cap's top of 1.975, so that no gap opens below them.
            float height = 0.3f + 0.16f * Hash(seed, i);
            m.Coat(Terracotta)
                .Lathe(
                    new(x, 1.97f, 0),
                    14,
                    (0.16f, 0),
                    (0.13f, height),
                    (0.17f, height + 0.02f),
                    (0.17f, height + 0.09f),
                    (0.1f, height + 0.09f),
                    (0, height)
                );
        }
    }

    private static void BuildSkylight(MeshBuilder m, int seed)
    {
        // Glass, bars, rods and occluder are all measured from Sill and Ridge, so a change here
        // moves them together.
        const float Sill = 0.72f;
        const float Ridge = 1.14f;
        m.Coat(Plinth, 0.25f).Solid(Up(Sill / 2 - 0.02f), new(2.5f, Sill - 0.04f, 1.22f), 0.04f);
        m.Coat(Iron, 0.5f).Box(Up(Sill - 0.03f), new(2.6f, 0.08f, 1.32f));
        m.Shine(LitPane).Prism(Up(Sill), Props.Mansard(0.6f, 0.25f, Ridge - Sill), 2.36f, yaw: 90);
        m.Coat(Iron, 0.55f);
        foreach (float x in Row(6, -1.19f, 1.19f))
            m.Tube([new(x, Sill, 0.63f), new(x, Ridge + 0.01f, 0.26f), new(x, Ridge + 0.01f, -0.26f), new(x, Sill, -0.63f)], 0.032f, 5);
        foreach (int side in Sides)
            m.Rod(new(-1.2f, Ridge, side * 0.26f), new(1.2f, Ridge, side * 0.26f), 0.03f, 5);
        // A plain box 0.8 deep stands for the sloping glass, which narrows from about 1.2 at the
        // sill to 0.5 at the ridge.
        m.Occluder(Up((Sill + Ridge) / 2), new(2.36f, Ridge - Sill, 0.8f));
        m.Lamp(Up(1.6f), new(4.6f, 2.5f, 0.9f), 6.5f);
        m.Glow(Up(1.3f), 1.2f, AmberGlow, 0.3f);
    }

    private static void BuildCooler(MeshBuilder m, int seed)
    {
        m.Coat("#6F7EA0", 0.4f).Solid(Up(0.56f), new(1.95f, 1.04f, 1.02f), 0.06f);
        foreach (int side in Sides)
        {
            // The dark coat is set anew for each side because the blades below leave PaleSteel in
            // force.
            m.Coat("#222945", 0.3f).Box(new(side * 0.8f, 0.04f, 0), new(0.12f, 0.08f, 1.06f), 0.02f);
            m.Lathe(new(side * 0.46f, 1.08f, 0), 20, (0.4f, 0), (0.4f, 0.05f), (0.36f, 0.05f), (0.36f, 0.015f), (0, 0.015f));
            // A blade spans the whole fan, so turns of 0, 45, 90 and 135 degrees make eight arms,
            // and 180 would repeat the first. Its length of 0.7 fits inside the ring's inner width
            // of 0.72. The seed turns the set.
            foreach (float turn in Row(4, 0, 135))
                m.Coat(PaleSteel, 0.6f).TurnedBox(new(side * 0.46f, 1.12f, 0), new(0.7f, 0.02f, 0.035f), 0.008f, turn + seed);
        }
        // At 1.08 deep the slats pass right through the body of 1.02 and show 0.03 on both faces,
        // so one box serves front and back.
        foreach (float y in Row(6, 0.28f, 0.88f))
            m.Coat("#55638A", 0.4f, jitter: 0.05f).Box(new(-0.2f, y, 0), new(1.3f, 0.06f, 1.08f), 0.015f);
        foreach (int side in Sides)
            m.Shine("#5CF2B0", 0.2f).Ball(new(0.74f, 0.86f, side * 0.51f), 0.04f, 6);
    }

    private static void BuildDucts(MeshBuilder m, int seed)
    {
        m.Coat("#7F8DAE", 0.55f).Solid(Up(0.49f), new(2.2f, 0.98f, 0.84f), 0.05f);
        foreach (float x in Row(4, -1.08f, 1.08f))
            m.Coat(PaleSteel, 0.6f).Box(new(x, 0.51f, 0), new(0.07f, 1.02f, 0.92f), 0.02f);
        foreach (float x in Row(3, -0.72f, 0.72f))
        {
            // The elbow starts at 0.92, under the duct's top of 0.98, which hides its lower end.
            // It follows 0.62 of a half turn, about 112 degrees, so the mouth tips slightly
            // downwards.
            m.Coat("#8FA0B8", 0.6f)
                .Tube(
                    Trace(7, t => new Vector3(x, 0.92f + float.SinPi(t * 0.62f) * 0.26f, 0.2f - float.CosPi(t * 0.62f) * 0.26f)),
                    0.16f,
                    12
                );
        }
    }

    private static void BuildTank(MeshBuilder m, int seed)
    {
        m.Coat("#4E5276", 0.2f)
            .Lathe(default, 16, (1.1f, 0), (1.1f, 0.3f), (0.95f, 0.34f), (0.95f, 0.68f), (1.12f, 0.72f), (1.12f, 0.82f), (0.9f, 0.82f));
        Props.Vat(m, 0.8f, 1.02f, 1.9f);
        m.Coat(DarkSlate, 0.3f).Lathe(Up(2.68f), 22, (0, 0), (1.2f, 0), (1.22f, 0.06f), (0, 0.88f));
        // The tip of the roof is at 2.68 + 0.88 = 3.56, so the ball at 3.58 sits on it.
        m.Coat(Brass, 0.8f).Ball(Up(3.58f), 0.08f, 10);
        m.RoundOccluder(default, 1.1f, 2.9f);
    }

    private static void BuildHut(MeshBuilder m, int seed)
    {
        m.Coat(Plaster).Solid(Up(1.15f), new(2.1f, 2.3f, 1.8f), 0.05f);
        m.Coat(Plinth, 0.15f).Box(Up(0.15f), new(2.2f, 0.3f, 1.9f), 0.04f);
        for (int i = 0; i < 6; i++)
        {
            // With a hash between 0 and 1 the middle stays between -0.75 and -0.25, so a stone
            // ends at -0.05 at most, clear of the door's edge at 0.02. The depth of 1.86 lets it
            // stand 0.03 out of the wall at front and back.
            m.Coat("#7B79A2", 0.1f, jitter: 0.08f)
                .Box(new(-0.75f + Hash(seed, i) * 0.5f, 0.55f + i * 0.28f, 0), new(0.4f, 0.2f, 1.86f), 0.02f);
        }

        m.Coat(DarkSlate, 0.35f).TurnedBox(Up(2.38f), new(2.5f, 0.2f, 2.3f), 0.04f, pitch: 6);
        m.Coat(Bark, 0.2f).Box(new(0.45f, 0.98f, 0.93f), new(0.86f, 1.8f, 0.08f));
        m.Coat(Brass, 0.9f).Ball(new(0.15f, 0.95f, 0.99f), 0.05f, 8);
        m.Shine(LitPane, 0.15f).Pane(new(0.45f, 1.5f, 0.98f), 0.5f, 0.4f);
        m.Lamp(new(0.45f, 2, 1.5f), new(4.4f, 2.3f, 0.8f), 6);
        m.Glow(new(0.45f, 1.6f, 1.2f), 0.8f, AmberGlow, 0.4f);
    }

    private static void BuildLoft(MeshBuilder m, int seed)
    {
        m.Coat(DarkWood).Solid(Up(0.96f), new(2, 1.92f, 1.25f), 0.04f);
        // Planks 0.21 wide stand 0.225 apart, so the dark body shows through the gaps.
        foreach (float x in Row(9, -0.9f, 0.9f))
            m.Coat(Plank, 0.12f, jitter: 0.1f).Box(new(x, 1.08f, 0), new(0.21f, 1.62f, 1.32f), 0.017f);
        foreach (float y in Row(2, 0.78f, 1.38f))
        {
            m.Coat(Batten, 0.2f).Box(new(0, y - 0.04f, 0.74f), new(2, 0.05f, 0.2f), 0.015f);
            foreach (float x in Row(4, -0.69f, 0.69f))
                m.Coat("#1A1626", 0.05f).Prism(new(x, y, 0.67f), Outline.Arch(0.24f, 0.34f, 6), 0.03f, 0.005f);
        }
        m.Coat(DarkSlate, 0.3f).TurnedBox(Up(2), new(2.35f, 0.12f, 1.7f), 0.03f, pitch: -7);
        foreach (float x in Row(3, -0.7f, 0.54f))
        {
            // Row gives x as -0.7, -0.08 and 0.54, so two birds are Chrome and the third is
            // grey-blue. The head keeps the coat of its body.
            m.Coat(x < 0 ? Chrome : "#6C7A9E", 0.2f).Ball(new(x, 2.16f, 0.2f), new Vector3(0.09f, 0.08f, 0.14f), 10);
            m.Ball(new(x, 2.27f, 0.3f), 0.052f, 8);
        }
    }
}
