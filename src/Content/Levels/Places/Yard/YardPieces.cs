/*
 * Draws the yard's pieces of cover as meshes. Each static Piece joins a name, two sizes, a shelter
 * grade and a surface to the private method that draws it into a MeshBuilder. The methods share no
 * state and take their variation from the seed and, for coal and cabin, from how much finery the
 * builder shows. Order matters within them: a coat holds for the shapes after it until the next
 * one, and a frame from At moves what is drawn while it is open.
 */
using static Content.Levels.Joinery;
using static Content.Levels.Palette;
using static Stage.Maths;

namespace Content.Levels;

internal static class YardPieces
{
    /// <summary>
    /// The two numbers come close to the ground that the builder fills, here 2 × 1.35 by 2 × 0.66,
    /// so they have to change together.
    /// </summary>
    public static readonly Piece Drift = new("snow drift", 2.8f, 1.3f, Shelter.Low, LevelSurfaces.Snow, BuildDrift) { Debris = Snow };
    public static readonly Piece Sleepers = new("sleepers", 2.6f, 1, Shelter.Low, LevelSurfaces.Wood, BuildSleepers);
    public static readonly Piece Coal = new("coal bay", 2.6f, 1.3f, Shelter.Low, LevelSurfaces.Gravel, BuildCoal);
    public static readonly Piece Cabin = new("signal cabin", 2.3f, 1.9f, Shelter.High, LevelSurfaces.Stone, BuildCabin);
    public static readonly Piece Luggage = new("luggage cart", 2.2f, 1, Shelter.Low, LevelSurfaces.Wood, BuildLuggage)
    {
        Debris = "#8A6A4A",
    };

    private static void BuildDrift(MeshBuilder m, int seed)
    {
        // The two sines ripple the surface by up to 0.04 either way. The seed shifts the ripple
        // along x, so that drifts differ.
        m.Coat(Snow, 0.15f)
            .Ball(
                Up(0.02f),
                new Vector3(1.35f, 1.02f, 0.66f),
                26,
                d => Squarish(d, 2.6f) + 0.04f * MathF.Sin(d.X * 5 + seed) * MathF.Sin(d.Z * 7),
                0.8f
            );
        // Drawn before the shovel's frame opens, which lasts to the end of the method and would
        // tilt the occluder too.
        m.Occluder(Up(0.5f), new(1.7f, 1, 0.7f));
        using MeshBuilder.Frame shovel = m.At(new(0.7f, 0.95f, 0.1f), 17, roll: -20);
        m.Coat(DarkWood, 0.2f).Rod(Up(-0.3f), Up(0.55f), 0.025f);
        m.Box(Up(0.58f), new(0.2f, 0.05f, 0.05f), 0.015f);
    }

    private static void BuildSleepers(MeshBuilder m, int seed)
    {
        m.Coat("#76605A", 0.08f, jitter: 0.12f);
        // Four layers of four: whole division gives the layer, the remainder the place in it.
        // Sleeper 6 lies in layer 1 at height 0.34 and at z 0.125.
        for (int i = 0; i < 16; i++)
            m.Box(new((Hash(seed, i) - 0.5f) * 0.14f, 0.11f + i / 4 * 0.23f, -0.375f + i % 4 * 0.25f), new(2.5f, 0.21f, 0.23f), 0.025f);
        m.SnowCap(Up(0.93f), 2.4f, 0.95f, 0.13f, seed);
        m.Occluder(Up(0.52f), new(2.5f, 1.04f, 0.98f));
    }

    private static void BuildCoal(MeshBuilder m, int seed)
    {
        m.Coat(Plank, 0.1f, jitter: 0.1f);
        foreach (float y in Row(3, 0.15f, 0.71f))
        {
            foreach (int side in Sides)
            {
                m.Box(new(0, y, side * 0.6f), new(2.6f, 0.26f, 0.09f), 0.02f);
                m.Box(new(side * 1.25f, y, 0), new(0.09f, 0.26f, 1.1f), 0.02f);
            }
        }
        m.Coat("#2D3248", 0.5f).Ball(Up(0.7f), new Vector3(1.2f, 0.36f, 0.56f), 18, d => Squarish(d, 3), 0.8f);
        // Position depends on index and seed, not on the count, so the eight lumps of the plain
        // version are the first eight of the forty.
        for (int i = 0; i < (m.ShowsFinery ? 40 : 8); i++)
        {
            float x = (Hash(i, seed) - 0.5f) * 2;
            float z = (Hash(i, seed, 2) - 0.5f) * 0.8f;
            // The height follows the heap, whose top is at 0.7 + 0.36 = 1.06: at x 1 and z 0.4 a
            // lump sits at 0.896.
            m.Coat(Hash(i, 5) > 0.7f ? "#8E9CC4" : "#343A54", 0.6f)
                .TurnedBox(new(x, 1.06f - x * x * 0.1f - z * z * 0.4f, z), new(0.17f, 0.13f, 0.15f), 0.03f, i * 47, i * 31);
        }
        m.Occluder(Up(0.52f), new(2.5f, 1.04f, 1.2f));
    }

    private static void BuildCabin(MeshBuilder m, int seed)
    {
        m.Coat(Brick).Solid(Up(0.55f), new(2.1f, 1.1f, 1.7f), 0.04f);
        // Five columns in four courses. Each block is 1.78 deep against the core's 1.7, so one box
        // shows on the front and the back wall.
        for (int i = 0; m.ShowsFinery && i < 20; i++)
            m.Coat(Brick, 0.1f, jitter: 0.1f).Box(new(-0.86f + i % 5 * 0.43f, 0.15f + i / 5 * 0.26f, 0), new(0.41f, 0.24f, 1.78f), 0.017f);
        m.Shine(LitPane, 0.1f).Box(Up(1.62f), new(1.96f, 0.94f, 1.56f), 0.02f);
        m.Coat("#4A5A7A", 0.2f).Box(Up(1.14f), new(2.24f, 0.1f, 1.84f));
        m.Box(Up(2.14f), new(2.3f, 0.12f, 1.9f));
        m.Box(Up(1.62f), new(2.06f, 1, 0.08f), 0.02f);
        foreach (float x in Row(5, -1, 1))
        {
            foreach (int side in Sides)
                m.Box(new(x, 1.62f, side * 0.8f), new(0.08f, 1, 0.08f), 0.015f);
        }

        m.Coat(DarkSlate, 0.3f).Prism(Up(2.2f), Props.Gable(1.35f, 0.75f), 2.2f, 0.05f);
        m.Coat(Iron, 0.4f).Rod(new(0.6f, 2.3f, -0.3f), new(0.6f, 3.3f, -0.3f), 0.08f, 10);
        foreach (int side in Sides)
        {
            // A rise of 0.75 over 1.35 is a slope of about 29 degrees, so the snow lies flat on
            // either side of the gable.
            using (m.At(new(side * 0.64f, 2.64f, 0), roll: -side * 29))
                m.SnowCap(default, 1.4f, 2.1f, 0.1f, seed);
        }

        m.SheerOccluder(Up(1.9f), new(2.1f, 1.6f, 1.7f));
        m.Lamp(Up(1.8f), WindowLight * 2, 5);
    }

    private static void BuildLuggage(MeshBuilder m, int seed)
    {
        // The deck's top is at 0.37, where the lower cases rest: 0.59 - 0.44 / 2. The upper ones
        // stand on those in the same way, at 0.81 and 0.75, so a new height moves its neighbours.
        m.Coat(Iron, 0.4f).Box(Up(0.3f), new(2.1f, 0.14f, 0.95f), 0.02f);
        m.Tube([new(-1.05f, 0.3f, -0.4f), new(-1.12f, 1.1f, -0.4f), new(-1.12f, 1.1f, 0.4f), new(-1.05f, 0.3f, 0.4f)], 0.03f, 6);
        foreach ((int x, int z) in Corners)
            Vehicles.Wheel(m, new(x * 0.72f, 0.17f, z * 0.46f), 0.17f, 0.08f, z);
        (Vector3 At, Vector3 Size)[] cases =
        [
            (new(-0.5f, 0.59f, 0), new(0.94f, 0.44f, 0.8f)),
            (new(0.48f, 0.56f, 0.03f), new(0.98f, 0.38f, 0.82f)),
            (new(-0.46f, 0.96f, 0.02f), new(0.86f, 0.3f, 0.68f)),
            (new(0.42f, 0.93f, 0), new(0.86f, 0.36f, 0.7f)),
        ];
        foreach ((int i, (Vector3 at, Vector3 size)) in cases.Index())
        {
            m.Coat(Pick(["#8E5650", "#54669A", "#86705C", "#6C5A8C", "#A07C56", "#40747E"], seed, i), 0.3f).Box(at, size, 0.05f);
            foreach (int side in Sides)
            {
                // The strap is 0.02 larger than the case in height and depth, and so stands out by
                // 0.01 instead of sharing its faces.
                m.Coat("#C9A878", 0.3f)
                    .Box(at + new Vector3(side * size.X * 0.28f, 0, 0), new(0.05f, size.Y + 0.02f, size.Z + 0.02f), 0.01f);
            }
        }
        m.Occluder(Up(0.55f), new(1.85f, 1.1f, 0.76f));
    }
}
