using Content.Gadgets;
using static Content.Gadgets.Paints;

namespace Content.Screens;

// The gadgets that a thief wears.
internal static partial class Things
{
    private static void Cloak(MeshBuilder m)
    {
        const int Folds = 12;
        for (int i = 1; i < Folds - 1; i++)
        {
            (float from, float to) = (90 + 360f * i / Folds, 90 + 360f * (i + 1) / Folds);
            m.Paint(i % 2 == 0 ? "#5B4FD6" : "#4A3FB8", .5f)
                .LatheArc(Vector3.Zero, 3, from, to, (.36f, -.47f), (.42f, -.5f), (.35f, -.15f), (.27f, .1f), (.12f, .2f));
        }
        m.Paint("#1E1A52").Lathe(Vector3.Zero, 20, (0, -.48f), (.35f, -.48f), (.23f, .08f), (0, .18f));
        m.Paint("#5B4FD6", .5f).Ball(new(0, .31f, -.02f), new Vector3(.2f, .21f, .2f), 22);
        m.Tube([new(0, .44f, -.08f), new(0, .52f, -.2f), new(0, .46f, -.32f)], along => .1f * (1 - along) + .01f);
        m.Paint(Ink).Ball(new(0, .3f, .09f), new Vector3(.14f, .15f, .11f), 18);
        m.Paint("#FFE9A6", .4f, .8f, .08f).Ball(new(0, .12f, .23f), .05f);
        foreach (float side in (float[])[-1, 1])
            m.Ball(new(side * .05f, .32f, .19f), new Vector3(.022f, .034f, .012f));
        foreach (Vector3 star in GadgetKit.Around(9, .37f, -.25f).Skip(1))
            m.Ball(star + Vector3.UnitY * MathF.Sin(star.X * 20) * .06f, .022f, 8);
    }

    private static void Vest(MeshBuilder m)
    {
        using MeshBuilder.Frame flat = m.With(Matrix4x4.CreateScale(1, 1, .62f));
        m.Paint(Teal).Lathe(Vector3.Zero, 32, (0, -.36f), (.37f, -.36f), (.39f, -.1f), (.36f, .16f), (.2f, .2f), (0, .14f));
        m.Paint(Cream).Hoop(new(0, -.39f, 0), .35f, .055f);
        m.Paint(Yellow)
            .Tube(
                Ring(.385f, 28, (x, z) => new Vector3(x, -.12f, z)).Select((spot, i) => spot + Vector3.UnitY * (i % 2 * .09f)).ToArray(),
                .022f
            );
        m.Paint(Red).Hoop(new(0, -.21f, 0), .39f, .022f);
        foreach (float side in (float[])[-1, 1])
        {
            m.Paint(Teal).Tube(Arch(.27f, .33f, (z, y) => new Vector3(side * .21f, .1f + y, z)), .085f, 12);
            m.Paint(Cream).Tube([new(0, .04f, .38f), new(side * .12f, .24f, .29f), new(side * .14f, .42f, .1f)], .03f);
        }
    }

    private static void Insoles(MeshBuilder m)
    {
        foreach (float side in (float[])[-1, 1])
        {
            using MeshBuilder.Frame sole = m.At(new(side * .22f, 0, side * .04f), yaw: side * 14, roll: -side * 9);
            m.Paint("#C99458").Extrude(Footprint(1), .09f, .025f);
            m.Paint(Teal, .3f).Extrude(Footprint(.8f), .12f, .015f);
            m.Paint(Cream).Ball(new(0, -.27f, 0), new Vector3(.065f, .075f, .075f));
            m.Ball(new(0, .2f, 0), new Vector3(.1f, .09f, .075f));
        }
    }

    private static void Slippers(MeshBuilder m)
    {
        foreach (float side in (float[])[-1, 1])
        {
            using MeshBuilder.Frame slipper = m.At(new(side * .23f, -.02f, 0), yaw: side * 10, pitch: -42);
            m.Paint(Cream).Extrude(Footprint(1), .07f, .02f);
            m.Paint("#B183FF").Ball(new(0, -.2f, .05f), new Vector3(.185f, .27f, .16f), 20);
            m.Paint("#FFD3E0").Tube(Arch(.15f, .14f, (x, z) => new Vector3(x, -.02f, .03f + z)), .045f);
            m.Paint(Yellow).Ball(new(0, -.27f, .23f), .075f, 14);
        }
    }

    private static void SpringHeel(MeshBuilder m)
    {
        m.Put(Traps.Boot, new(0, -.14f, 0), 1.55f, 70);
        m.Paint(Yellow, .5f).Hoop(new(-.073f, .48f, -.027f), .2f, .04f);
        foreach (float x in (float[])[-.14f, .26f])
        {
            m.Paint(Steel, .95f).Tube(Coil(new(x, -.46f, x * .36f), .11f, .33f, turns: 4), .022f);
            m.Paint(Red, .6f).Drum(new(x, -.5f, x * .36f), .15f, .045f);
        }
    }

    private static void Mittens(MeshBuilder m)
    {
        foreach (float side in (float[])[-1, 1])
        {
            using MeshBuilder.Frame mitten = m.At(new(side * .24f, -.04f, side * .05f), roll: -side * 14);
            m.Paint("#7A5A7E").Ball(Vector3.Zero, new Vector3(.21f, .27f, .13f), 20);
            m.Ball(new(-side * .19f, -.08f, .03f), new Vector3(.08f, .12f, .07f));
            m.Paint("#FFB3B8").Ball(new(0, -.02f, .09f), new Vector3(.12f, .13f, .06f), 16);
            m.Paint(Yellow).Ball(new(0, -.31f, 0), new Vector3(.18f, .1f, .14f), 16);
            foreach (float claw in (float[])[-.11f, 0, .11f])
            {
                m.Paint(Cream, .7f)
                    .Tube([new(claw, .18f, 0), new(claw * 1.2f, .36f, .02f), new(claw * 1.3f, .5f, .09f)], along =>
                        .05f * (1 - along) + .005f
                    );
            }
        }
    }

    private static Vector2[] Footprint(float size) =>
        [
            .. Ring(1, 28, (x, y) => new Vector3(x * (.15f + .035f * y + .05f * y * y), y * .47f, 0) * size)
                .Skip(1)
                .Select(spot => spot.AsVector2()),
        ];

    /// <summary>Half an ellipse, from one foot over the top to the other.</summary>
    private static Vector3[] Arch(float halfWidth, float height, Func<float, float, Vector3> place) =>
        Ring(1, 24, (along, up) => place(along * halfWidth, up * height))[..13];

    private static Vector3[] Coil(Vector3 foot, float radius, float height, int turns) =>
        [
            .. Enumerable
                .Range(0, turns * 12 + 1)
                .Select(i => foot + Rotations.Yaw(i * 30) * new Vector3(0, height * i / (turns * 12), radius)),
        ];
}
