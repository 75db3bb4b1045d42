/*
 * Models the things to wear, each drawn into the builder around its own middle. Those that come in
 * pairs draw one piece twice in a loop over side, -1 and 1, which flips the sign of offsets and
 * turns so that left and right mirror each other. The helpers at the end work out outlines to
 * extrude and paths to sweep with Tube, all but Coil by way of Ring.
 */
using Content.Gadgets;
using static Content.Gadgets.Paints;

namespace Content.Screens;

// The gadgets that a thief wears.
internal static partial class Things
{
    private static void Cloak(MeshBuilder m)
    {
        const int Folds = 12;
        // Leaves out folds 0 and 11, which opens a gap of 60 degrees, from 60 to 120. The other
        // ten alternate between two colours.
        for (int i = 1; i < Folds - 1; i++)
        {
            (float from, float to) = (90 + 360f * i / Folds, 90 + 360f * (i + 1) / Folds);
            m.Paint(i % 2 == 0 ? "#5B4FD6" : "#4A3FB8", 0.5f)
                .LatheArc(Vector3.Zero, 3, from, to, (0.36f, -0.47f), (0.42f, -0.5f), (0.35f, -0.15f), (0.27f, 0.1f), (0.12f, 0.2f));
        }
        m.Paint("#1E1A52").Lathe(Vector3.Zero, 20, (0, -0.48f), (0.35f, -0.48f), (0.23f, 0.08f), (0, 0.18f));
        m.Paint("#5B4FD6", 0.5f).Ball(new(0, 0.31f, -0.02f), new Vector3(0.2f, 0.21f, 0.2f), 22);
        m.Tube([new(0, 0.44f, -0.08f), new(0, 0.52f, -0.2f), new(0, 0.46f, -0.32f)], along => 0.1f * (1 - along) + 0.01f);
        m.Paint(Ink).Ball(new(0, 0.3f, 0.09f), new Vector3(0.14f, 0.15f, 0.11f), 18);
        m.Paint("#FFE9A6", 0.4f, 0.8f, 0.08f).Ball(new(0, 0.12f, 0.23f), 0.05f);
        foreach (float side in (float[])[-1, 1])
            m.Ball(new(side * 0.05f, 0.32f, 0.19f), new Vector3(0.022f, 0.034f, 0.012f));
        // The shift comes from the star's own x, up to 0.06 either way, so the scatter is the same
        // on each build.
        foreach (Vector3 star in GadgetKit.Around(9, 0.37f, -0.25f).Skip(1))
            m.Ball(star + Vector3.UnitY * MathF.Sin(star.X * 20) * 0.06f, 0.022f, 8);
    }

    /// <summary>
    /// The frame lasts to the end of the method, so the whole vest is flattened to 0.62 of its
    /// depth and its round hoops become ovals.
    /// </summary>
    private static void Vest(MeshBuilder m)
    {
        using MeshBuilder.Frame flat = m.With(Matrix4x4.CreateScale(1, 1, 0.62f));
        m.Paint(Teal).Lathe(Vector3.Zero, 32, (0, -0.36f), (0.37f, -0.36f), (0.39f, -0.1f), (0.36f, 0.16f), (0.2f, 0.2f), (0, 0.14f));
        m.Paint(Cream).Hoop(new(0, -0.39f, 0), 0.35f, 0.055f);
        // Raises every second point by 0.09 to make a zigzag. With 28 steps the first and last
        // points both have even numbers and meet; an odd count would leave a jump at the seam.
        m.Paint(Yellow)
            .Tube(
                Ring(0.385f, 28, (x, z) => new Vector3(x, -0.12f, z)).Select((spot, i) => spot + Vector3.UnitY * (i % 2 * 0.09f)).ToArray(),
                0.022f
            );
        m.Paint(Red).Hoop(new(0, -0.21f, 0), 0.39f, 0.022f);
        foreach (float side in (float[])[-1, 1])
        {
            m.Paint(Teal).Tube(Arch(0.27f, 0.33f, (z, y) => new Vector3(side * 0.21f, 0.1f + y, z)), 0.085f, 12);
            m.Paint(Cream).Tube([new(0, 0.04f, 0.38f), new(side * 0.12f, 0.24f, 0.29f), new(side * 0.14f, 0.42f, 0.1f)], 0.03f);
        }
    }

    private static void Insoles(MeshBuilder m)
    {
        foreach (float side in (float[])[-1, 1])
        {
            using MeshBuilder.Frame sole = m.At(new(side * 0.22f, 0, side * 0.04f), yaw: side * 14, roll: -side * 9);
            m.Paint("#C99458").Extrude(Footprint(1), 0.09f, 0.025f);
            m.Paint(Teal, 0.3f).Extrude(Footprint(0.8f), 0.12f, 0.015f);
            m.Paint(Cream).Ball(new(0, -0.27f, 0), new Vector3(0.065f, 0.075f, 0.075f));
            m.Ball(new(0, 0.2f, 0), new Vector3(0.1f, 0.09f, 0.075f));
        }
    }

    private static void Slippers(MeshBuilder m)
    {
        foreach (float side in (float[])[-1, 1])
        {
            using MeshBuilder.Frame slipper = m.At(new(side * 0.23f, -0.02f, 0), yaw: side * 10, pitch: -42);
            m.Paint(Cream).Extrude(Footprint(1), 0.07f, 0.02f);
            m.Paint("#B183FF").Ball(new(0, -0.2f, 0.05f), new Vector3(0.185f, 0.27f, 0.16f), 20);
            m.Paint("#FFD3E0").Tube(Arch(0.15f, 0.14f, (x, z) => new Vector3(x, -0.02f, 0.03f + z)), 0.045f);
            m.Paint(Yellow).Ball(new(0, -0.27f, 0.23f), 0.075f, 14);
        }
    }

    private static void SpringHeel(MeshBuilder m)
    {
        m.Put(Traps.Boot, new(0, -0.14f, 0), 1.55f, 70);
        m.Paint(Yellow, 0.5f).Hoop(new(-0.073f, 0.48f, -0.027f), 0.2f, 0.04f);
        // The springs stand on the line z = 0.36 x, about 20 degrees off the x axis, which is 90
        // less the boot's yaw of 70, so change the two together.
        foreach (float x in (float[])[-0.14f, 0.26f])
        {
            m.Paint(Steel, 0.95f).Tube(Coil(new(x, -0.46f, x * 0.36f), 0.11f, 0.33f, turns: 4), 0.022f);
            m.Paint(Red, 0.6f).Drum(new(x, -0.5f, x * 0.36f), 0.15f, 0.045f);
        }
    }

    private static void Mittens(MeshBuilder m)
    {
        foreach (float side in (float[])[-1, 1])
        {
            using MeshBuilder.Frame mitten = m.At(new(side * 0.24f, -0.04f, side * 0.05f), roll: -side * 14);
            m.Paint("#7A5A7E").Ball(Vector3.Zero, new Vector3(0.21f, 0.27f, 0.13f), 20);
            m.Ball(new(-side * 0.19f, -0.08f, 0.03f), new Vector3(0.08f, 0.12f, 0.07f));
            m.Paint("#FFB3B8").Ball(new(0, -0.02f, 0.09f), new Vector3(0.12f, 0.13f, 0.06f), 16);
            m.Paint(Yellow).Ball(new(0, -0.31f, 0), new Vector3(0.18f, 0.1f, 0.14f), 16);
            foreach (float claw in (float[])[-0.11f, 0, 0.11f])
            {
                m.Paint(Cream, 0.7f)
                    .Tube([new(claw, 0.18f, 0), new(claw * 1.2f, 0.36f, 0.02f), new(claw * 1.3f, 0.5f, 0.09f)], along =>
                        0.05f * (1 - along) + 0.005f
                    );
            }
        }
    }

    /// <summary>
    /// An oval whose width depends on y, so it is broader towards +y: the factor is 0.235 at y = 1
    /// and 0.165 at y = -1. Skip drops Ring's first point, which the last one repeats, and leaves
    /// 28 corners.
    /// </summary>
    private static Vector2[] Footprint(float size) =>
        [
            .. Ring(1, 28, (x, y) => new Vector3(x * (0.15f + 0.035f * y + 0.05f * y * y), y * 0.47f, 0) * size)
                .Skip(1)
                .Select(spot => spot.AsVector2()),
        ];

    /// <summary>Half an ellipse, from one foot over the top to the other.</summary>
    private static Vector3[] Arch(float halfWidth, float height, Func<float, float, Vector3> place) =>
        Ring(1, 24, (along, up) => place(along * halfWidth, up * height))[..13];

    /// <summary>
    /// A point each 30 degrees, so 4 turns give 49 points that climb evenly to height. Multiplying
    /// by height before dividing keeps the sum in floats; i / (turns * 12) alone would be
    /// whole-number division. Turns must be at least 1.
    /// </summary>
    private static Vector3[] Coil(Vector3 foot, float radius, float height, int turns) =>
        [
            .. Enumerable
                .Range(0, turns * 12 + 1)
                .Select(i => foot + Rotations.Yaw(i * 30) * new Vector3(0, height * i / (turns * 12), radius)),
        ];
}
