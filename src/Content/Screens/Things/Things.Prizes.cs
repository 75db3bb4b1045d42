using static Content.Gadgets.Paints;

namespace Content.Screens;

internal static partial class Things
{
    public static void Cash(MeshBuilder m)
    {
        foreach (
            var (x, y, z, w) in ((float, float, float, float)[])
                [(-.16f, -.34f, .05f, .1f), (.24f, -.34f, -.02f, -.15f), (.03f, -.17f, .02f, .35f), (.05f, .0f, .0f, -.08f)]
        )
        {
            using (m.At(new(x, y, z), yaw: Degrees(w)))
            {
                m.Paint("#6FD69A", .1f).Box(Vector3.Zero, new(.62f, .15f, .32f), .02f);
                m.Paint("#CFF5DD", .1f);
                for (int k = -2; k <= 2; k++)
                    m.Box(new(0, k * .026f, 0), new(.626f, .007f, .326f), .002f);
                m.Paint("#2C8A5B", .1f).Lathe(new(0, .076f, 0), 20, (.075f, 0), (.075f, .004f), (.05f, .004f));
                m.Paint(Cream, .2f).Box(new(-.19f, 0, 0), new(.10f, .158f, .328f), .01f);
            }
        }
    }

    public static void Gold(MeshBuilder m)
    {
        foreach (var (x, y) in ((float, float)[])[(-.24f, -.34f), (.24f, -.34f), (0, -.13f)])
        {
            using (m.At(new(x, y, 0), yaw: 20))
            {
                m.Paint("#F7B834", .97f).Extrude([new(-.22f, -.10f), new(.22f, -.10f), new(.165f, .10f), new(-.165f, .10f)], .58f, .022f);
            }
        }
    }

    public static void Token(MeshBuilder m)
    {
        using (m.At(Vector3.Zero, yaw: 20))
        {
            m.Paint("#5C86FF", .8f);
            var corners = Enumerable
                .Range(0, 6)
                .Select(i => new Vector2(MathF.Sin(i * MathF.PI / 3), MathF.Cos(i * MathF.PI / 3)))
                .ToArray();
            m.Extrude(corners.Select(p => p * .46f).ToArray(), .14f, .035f);
            m.Paint("#A9C2FF", .8f).Extrude(corners.Select(p => p * .35f).ToArray(), .165f, .02f);
            m.Paint("#2B3FA0", .7f);
            using (m.At(Vector3.Zero, scale: .26f))
            {
                m.Extrude(
                    [new(.20f, .85f), new(-.55f, -.12f), new(-.06f, -.12f), new(-.20f, -.85f), new(.55f, .18f), new(.08f, .18f)],
                    .76f,
                    .05f
                );
            }
        }
    }

    public static void Gift(MeshBuilder m) => Parcel(m, "#8E5BE8", "#A97BF5");

    public static void Prize(MeshBuilder m) => Parcel(m, "#D92B4B", "#F5506A");

    private static void Parcel(MeshBuilder m, string paper, string lid)
    {
        m.Paint(paper, .4f).Box(new(0, -.18f, 0), new(.62f, .50f, .62f), .03f);
        m.Paint(lid, .4f).Box(new(0, .11f, 0), new(.70f, .14f, .70f), .03f);
        m.Paint("#FFC84A", .6f).Box(new(0, -.16f, 0), new(.13f, .56f, .64f), .015f);
        m.Box(new(0, -.16f, 0), new(.64f, .56f, .13f), .015f);
        m.Box(new(0, .115f, 0), new(.135f, .15f, .72f), .015f);
        m.Box(new(0, .115f, 0), new(.72f, .15f, .135f), .015f);
        foreach (int side in (int[])[-1, 1])
        {
            m.Tube(
                [
                    new(0, .19f, 0),
                    new(side * .12f, .36f, .03f),
                    new(side * .25f, .34f, .03f),
                    new(side * .20f, .22f, .03f),
                    new(0, .19f, .02f),
                ],
                .038f,
                10
            );
        }
    }

    public static void Duffel(MeshBuilder m)
    {
        m.Paint("#3C6A5E", .12f);
        using (m.At(new(0, -.14f, 0), roll: 90))
        {
            m.Lathe(
                new(0, -.46f, 0),
                40,
                (0, 0),
                (.20f, .0f),
                (.27f, .04f),
                (.29f, .14f),
                (.285f, .46f),
                (.29f, .78f),
                (.27f, .88f),
                (.20f, .92f),
                (0, .92f)
            );
            m.Paint("#8A5A3C", .3f);
            foreach (float y in (float[])[-.24f, .24f])
                m.Lathe(new(0, y, 0), 40, (.292f, -.04f), (.306f, -.03f), (.306f, .03f), (.292f, .04f));
        }
        m.Tube(
            [new(-.24f, .12f, .10f), new(-.20f, .34f, .06f), new(0, .42f, .04f), new(.20f, .34f, .06f), new(.24f, .12f, .10f)],
            .026f,
            10
        );
        m.Paint(Brass, .95f).Box(new(0, .155f, 0), new(.62f, .022f, .035f), .008f);
        foreach (int side in (int[])[-1, 1])
            m.Box(new(side * .24f, .0f, .275f), new(.10f, .09f, .03f), .012f);
    }

    public static void Case(MeshBuilder m)
    {
        m.Paint("#6F83B8", .75f).Box(new(0, -.10f, 0), new(.92f, .60f, .30f), .06f);
        m.Paint("#4D5F96", .7f);
        for (int i = -3; i <= 3; i++)
            m.Box(new(i * .115f, -.10f, 0), new(.035f, .50f, .325f), .012f);
        m.Paint(Brass, .95f);
        foreach (int side in (int[])[-1, 1])
        {
            foreach (int t in (int[])[-1, 1])
                m.Box(new(side * .43f, -.10f + t * .27f, 0), new(.12f, .12f, .325f), .035f);
        }

        foreach (int side in (int[])[-1, 1])
            m.Box(new(side * .24f, .17f, .155f), new(.11f, .10f, .04f), .015f);
        m.Paint(Iron, .5f)
            .Tube(
                [new(-.16f, .20f, 0), new(-.15f, .33f, 0), new(-.06f, .37f, 0), new(.06f, .37f, 0), new(.15f, .33f, 0), new(.16f, .20f, 0)],
                .03f,
                10
            );
    }

    public static void Letter(MeshBuilder m)
    {
        m.Paint(Cream, .1f).Box(Vector3.Zero, new(.72f, .46f, .035f), .012f);
        m.Paint("#B9A98C", .1f);
        foreach (int side in (int[])[-1, 1])
            m.Tube([new(side * .345f, .215f, .019f), new(0, -.02f, .021f)], .008f, 5);
        m.Paint(Red, .6f);
        using (m.At(new(0, -.02f, .02f), pitch: 90))
        {
            m.Lathe(Vector3.Zero, 20, (.075f, 0), (.07f, .018f), (.05f, .018f), (.045f, .010f), (0, .010f));
        }
    }

    /// <summary>Hollow and without its door, which hangs at <see cref="SafeHinge"/>.</summary>
    public static void SafeBody(MeshBuilder m, int quality)
    {
        Colour paint = Colour.Hex(SafePaints[quality]);
        Colour trim = TrimOf(quality);
        m.Paint(paint, .65f).Box(new(0, 0, -.42f), new(.90f, .90f, .08f), .03f);
        foreach (int side in (int[])[-1, 1])
        {
            m.Box(new(side * .41f, 0, -.02f), new(.09f, .90f, .84f), .03f);
            m.Box(new(0, side * .41f, -.02f), new(.90f, .09f, .84f), .03f);
        }
        m.Paint(Iron, .5f);
        foreach (int side in (int[])[-1, 1])
        {
            foreach (int t in (int[])[-1, 1])
                m.Lathe(new(side * .34f, -.52f, -.02f + t * .30f), 16, (0, 0), (.07f, 0), (.085f, .08f));
        }

        m.Paint(trim, .95f);
        foreach (int side in (int[])[-1, 1])
        {
            foreach (int t in (int[])[-1, 1])
            {
                foreach (float z in (float[])[.36f, -.42f])
                    m.Box(new(side * .42f, t * .42f, z), new(.13f, .13f, .13f), .035f);
            }
        }

        m.Paint(Steel, .9f);
        foreach (float y in (float[])[-.27f, .27f])
            m.Tube([new(-.44f, y - .08f, .40f), new(-.44f, y + .08f, .40f)], .04f, 10);
    }

    /// <summary>About its hinge.</summary>
    public static void SafeDoor(MeshBuilder m, int quality)
    {
        Colour paint = Colour.Hex(SafePaints[quality]);
        Colour trim = TrimOf(quality);
        m.Paint(paint, .7f).Box(new(.40f, 0, .03f), new(.80f, .80f, .12f), .04f);
        m.Paint(paint.Lighter(.18f), .7f).Box(new(.40f, 0, .09f), new(.62f, .62f, .05f), .02f);
        m.Paint(trim, .95f);
        using (m.At(new(.40f, 0, .11f), pitch: 90))
        {
            m.Lathe(Vector3.Zero, 32, (.16f, 0), (.16f, .03f), (.13f, .05f), (.05f, .05f), (.05f, .10f), (0, .12f));
        }
        m.Tube(Ring(.20f, 28, (x, y) => new Vector3(.40f + x, y, .20f)), .020f, 8, caps: false);
        for (int i = 0; i < 5; i++)
        {
            float g = MathF.Tau * i / 5 + .3f;
            m.Tube([new(.40f, 0, .19f), new(.40f + MathF.Cos(g) * .25f, MathF.Sin(g) * .25f, .20f)], .017f, 8);
            m.Ball(new(.40f + MathF.Cos(g) * .26f, MathF.Sin(g) * .26f, .20f), .032f, 10);
        }
        m.Paint(paint.Shaded(.55f), .5f).Box(new(.40f, 0, -.035f), new(.64f, .64f, .03f), .02f);
        m.Paint(Steel, .9f);
        foreach (float y in (float[])[-.20f, 0, .20f])
        {
            m.Tube([new(.74f, y, .0f), new(.86f, y, .0f)], .030f, 10);
            m.Tube([new(.14f, y, -.065f), new(.70f, y, -.065f)], .026f, 10);
        }
        m.Tube([new(.40f, -.27f, -.085f), new(.40f, .27f, -.085f)], .024f, 10);
        m.Paint(trim, .95f);
        using (m.At(new(.40f, 0, -.09f), pitch: -90))
        {
            m.Lathe(Vector3.Zero, 24, (.12f, 0), (.12f, .03f), (.08f, .045f), (0, .045f));
        }
    }

    private static Colour TrimOf(int kind) => Theme.Qualities.ElementAtOrDefault(kind)?.Top ?? Colour.Hex("#FFE9B0");
}
