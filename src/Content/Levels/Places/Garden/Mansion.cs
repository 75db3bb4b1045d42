/*
 * Builds the house as one static mesh through the builder passed to Build. Body makes a walled
 * block with trim and roof, called once for the hall and once for each wing; windows are then set
 * against its front plane, and Tower closes each outer end. Both wings come from one loop over
 * Sides, which mirrors x. A coat set on the builder stays in force until the next one, so parts
 * without a coat of their own depend on the order of calls.
 */
using static Content.Levels.Joinery;
using static Content.Levels.Palette;
using static Stage.Maths;

namespace Content.Levels;

/// <summary>The house with the ballroom, standing on its terrace.</summary>
internal static class Mansion
{
    private const string Wall = "#857A9E";
    private const string Trim = "#C3BFD2";
    private const string Roof = "#4C4880";
    /// <summary>
    /// The hall stands 1.2 forward of the wings. Windows take the same constants as the walls, so
    /// they move with them.
    /// </summary>
    private const float HallFront = 0.8f;
    private const float WingFront = -0.4f;

    public static void Build(MeshBuilder m)
    {
        Body(m, 0, 15, 8.4f, HallFront);
        foreach ((int i, float x) in Row(5, -5.6f, 5.6f).Index())
        {
            BallroomWindow(m, new(x, 0.7f, HallFront), 1.6f, 3.2f, i);
            Props.Window(m, new(x, 5, HallFront), 1.2f, 2.1f, arched: false, i != 3, i + 9);
        }
        m.Coat(Trim, 0.25f).Prism(new(0, 8.55f, 0.6f), Props.Gable(4.6f, 2.2f), 1.5f, 0.08f);
        // The gable is 1.5 deep around z 0.6, so its face lies at 1.35; the disc sits 0.01 in
        // front of it.
        m.Coat(Brass, 0.9f).Disc(new(0, 9.35f, 1.36f), 24, (0.55f, 0), (0.55f, 0.08f), (0.42f, 0.12f), (0.4f, 0.05f), (0, 0.05f));
        m.Lamp(new(0, 8, 4.5f), new(4, 2.8f, 2), 7);

        foreach (int side in Sides)
        {
            // A wing 19.5 wide centred on 17.25 runs from 7.5 to 27: it meets the 15 wide hall
            // exactly, and the tower at 28.5 overlaps its end.
            Body(m, side * 17.25f, 19.5f, 7.6f, WingFront);
            foreach ((int i, float x) in Row(6, side * 9.3f, side * 24.2f).Index())
            {
                // BallroomWindow is lit whatever the seed, so a dark window has to go straight to
                // Props.Window.
                if (Hash(i, side + 3) > 0.25f)
                    BallroomWindow(m, new(x, 0.7f, WingFront), 1.3f, 2.9f, i * 2 + side + 30);
                else
                    Props.Window(m, new(x, 0.7f, WingFront), 1.3f, 2.9f, arched: true, lit: false, i);
                Props.Window(m, new(x, 4.9f, WingFront), 1.05f, 1.8f, arched: false, Hash(i, side + 5) > 0.6f, i * 2 + side + 50);
            }
            foreach (float x in Row(2, side * 12.5f, side * 22))
            {
                m.Coat("#7A5A66").Box(new(x, 11.4f, -5), new(1.6f, 2.4f, 1.2f), 0.06f);
                m.Coat(Trim, 0.2f).Box(new(x, 12.6f, -5), new(1.9f, 0.25f, 1.5f), 0.05f);
            }
            using (m.At(new(side * 28.5f, 0, -3)))
                Tower(m);
        }
    }

    private static void Body(MeshBuilder m, float x, float width, float height, float front)
    {
        m.Coat(Wall, 0.08f).Solid(new(x, height / 2, front - 4), new(width, height, 8), 0.06f);
        m.Coat(Trim, 0.2f).Box(new(x, 0.3f, front + 0.05f), new(width + 0.2f, 0.6f, 0.4f), 0.05f);
        m.Box(new(x, height, front + 0.1f), new(width + 0.7f, 0.34f, 0.9f), 0.06f);
        m.Box(new(x, 4.3f, front + 0.06f), new(width + 0.2f, 0.22f, 0.34f), 0.04f);
        foreach (int side in Sides)
        {
            // The eight corner stones end at 6.7 + 0.31 = 7.01 whatever the height, so a much
            // lower body than the wings' 7.6 would have them poke through the cornice.
            for (int i = 0; i < 8; i++)
            {
                m.Box(
                    new(x + side * (width / 2 - 0.15f), 1.1f + i * 0.8f, front + 0.06f),
                    new(i % 2 == 0 ? 0.7f : 0.5f, 0.62f, 0.26f),
                    0.04f
                );
            }
        }

        m.Coat(Roof, 0.3f).Prism(new(x, height + 0.1f, front - 3.9f), Props.Mansard(4.3f, 1.8f, 2.8f), width + 0.4f, 0.1f, yaw: 90);
    }

    /// <summary>Tall and lit, with dancers behind it.</summary>
    private static void BallroomWindow(MeshBuilder m, Vector3 sill, float width, float height, int seed)
    {
        Props.Window(m, sill, width, height, arched: true, lit: true, seed);
        m.Shine("#7A3E22", 0);
        // The cast cuts down: a Hash of 0.5 gives one dancer, 0.7 gives two. The outline suits
        // only i = 0 (hem 0.26 to each side) and i = 1 (0.12); at 2 the hem would be -0.02 and
        // cross itself.
        for (int i = 0; i < (int)(Hash(seed, 8) * 3); i++)
        {
            using MeshBuilder.Frame dancer = m.At(sill + new Vector3((i * 0.34f - 0.17f) * width, 0.1f, 0.138f));
            m.Face(Vector3.UnitZ, new(0.26f - i * 0.14f, 0, 0), new(0.09f, 0.7f, 0), new(-0.09f, 0.7f, 0), new(i * 0.14f - 0.26f, 0, 0));
            m.Face(Vector3.UnitZ, new(0.09f, 0.7f, 0), new(0.16f, 1.1f, 0), new(-0.16f, 1.1f, 0), new(-0.09f, 0.7f, 0));
            m.Disc(Up(1.26f), 8, (0.13f, 0), (0, 0));
        }
        m.Lamp(sill + new Vector3(0, 1.5f, 1.5f), new(2.7f, 1.45f, 0.6f), 6.5f);
    }

    private static void Tower(MeshBuilder m)
    {
        m.Coat(Wall).Lathe(default, 24, (3.1f, -2), (3.1f, 3), (3.1f, 9.4f));
        m.Coat(Trim, 0.2f).Lathe(default, 24, (3.1f, 9.3f), (3.5f, 9.6f), (3.5f, 10));
        m.Coat(Roof, 0.3f).Lathe(default, 24, (3.7f, 10), (1.6f, 13), (0.1f, 16.5f));
        m.Coat(Brass, 0.9f).Ball(Up(16.7f), 0.25f, 10);
        m.RoundOccluder(default, 3.1f, 10);
        // The heights 1.4, 4.3 and 7.2 are cut to the seeds 1, 4 and 7.
        foreach (float y in Row(3, 1.4f, 7.2f))
            Props.Window(m, new(0, y, 3.05f), 0.8f, 1.5f, arched: true, lit: true, (int)y);
    }
}
