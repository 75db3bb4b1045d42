using Content.Levels;

namespace Content.Screens;

/// <summary>A bench under a board of tools, and before it the turntable.</summary>
internal static class Workshop
{
    public static void Build(MeshBuilder m)
    {
        Room(m);
        Board(m);
        Tools(m);
        PlanOfAVaultDoor(m);
        Bench(m);
        Stock(m);
        Plinth(m);
        m.Bulb(new(-2.45f, 2.5f, -1.5f));
        m.Bulb(new(2.45f, 2.5f, -1.5f));
    }

    private static void Room(MeshBuilder m)
    {
        m.Jitter = .13f;
        for (int i = -16; i <= 16; i++)
        {
            for (int k = 0; k < 4; k++)
            {
                m.PaintFloor(i % 2 == 0 ? "#614759" : "#574052", .42f)
                    .Slab(new(i * .34f, -.05f, -2.6f + k * 2.2f + (i & 1) * .9f), new Vector3(.332f, .1f, 2.19f), .013f);
            }
        }

        m.Jitter = 0;
        m.Occludes = true;
        m.Paint("#32355C", .1f).Box(new(0, 2.2f, -3.05f), new(13, 4.8f, .3f), .02f);
        m.Occludes = false;
        m.Bricks(-2.88f, -5.6f, 5.8f, 4.2f, "#55588A", "#6A6492");
    }

    private static void Board(MeshBuilder m)
    {
        m.Occludes = true;
        m.Paint("#7A5142", .2f).Box(new(-.1f, 2.02f, -2.76f), new(3.9f, 1.34f, .09f), .03f);
        m.Occludes = false;
        m.Paint("#9A6A45", .25f);
        foreach (int side in (int[])[-1, 1])
        {
            m.Box(new(-.1f, 2.02f + side * .68f, -2.73f), new(4.04f, .10f, .14f), .025f);
            m.Box(new(-.1f + side * 1.97f, 2.02f, -2.73f), new(.10f, 1.44f, .14f), .025f);
        }
        m.Paint("#4A302E", .05f);
        for (int x = -12; x <= 12; x++)
        {
            for (int y = -3; y <= 3; y++)
                m.Box(new(-.1f + x * .15f, 2.02f + y * .17f, -2.712f), new(.022f, .022f, .01f), .004f);
        }
    }

    private static void Tools(MeshBuilder m)
    {
        using (m.At(new(-1.72f, 2.0f, -2.64f), roll: 5))
        {
            m.Paint("#B98655", .3f).Tube([new(0, -.42f, 0), new(0, .22f, 0)], .035f, 10);
            m.Paint("#7F93A8", .9f).Box(new(0, .26f, 0), new(.32f, .12f, .12f), .03f);
        }
        using (m.At(new(-1.22f, 2.05f, -2.64f), roll: -3))
        {
            m.Paint("#93A7B8", .92f).Box(new(0, -.08f, 0), new(.08f, .62f, .05f), .02f);
            using (m.At(new(0, .30f, 0), pitch: 90))
            {
                m.LatheArc(Vector3.Zero, 18, 120, 418, [(.07f, -.03f), (.14f, -.03f), (.14f, .03f), (.07f, .03f), (.07f, -.03f)]);
            }
        }
        using (m.At(new(-.74f, 2.02f, -2.64f), roll: 3))
        {
            m.Paint("#C8503C", .4f).Tube([new(-.02f, -.46f, 0), new(0, .30f, 0), new(.05f, .40f, .0f), new(.14f, .40f, 0)], .03f, 10);
        }
        using (m.At(new(1.46f, 2.12f, -2.64f)))
        {
            m.Paint("#C9A878", .1f);
            for (int k = 0; k < 4; k++)
            {
                m.Tube(Things.Ring(.19f + k * .022f, 24, (x, y) => new Vector3(x, y * 1.25f - .04f, k % 2 * .03f)), .021f, 7, caps: false);
            }
        }
        using (m.At(new(.98f, 2.0f, -2.64f), roll: -6))
        {
            m.Paint("#B98655", .3f).Box(new(0, -.30f, 0), new(.10f, .26f, .06f), .03f);
            m.Paint("#93A7B8", .92f).Extrude([new(-.06f, -.16f), new(.06f, -.16f), new(.11f, .44f), new(-.03f, .44f)], .02f, .006f);
        }
    }

    private static void PlanOfAVaultDoor(MeshBuilder m)
    {
        using (m.At(new(.12f, 2.06f, -2.69f), roll: 2))
        {
            m.Paint("#2F62C8", .1f, .18f).Box(Vector3.Zero, new(.96f, .84f, .02f), .006f);
            m.Paint("#BFD8FF", .1f, 1f, 0);
            for (int k = 0; k < 3; k++)
            {
                m.Tube(Things.Ring(.12f + k * .1f, 32, (x, y) => new Vector3(x, y, .013f)), .005f, 4, caps: false);
            }
            for (int i = 0; i < 8; i++)
            {
                float a = MathF.Tau * i / 8 + .2f;
                m.Tube(
                    [new(MathF.Cos(a) * .12f, MathF.Sin(a) * .12f, .013f), new(MathF.Cos(a) * .32f, MathF.Sin(a) * .32f, .013f)],
                    .005f,
                    4
                );
            }
            m.Paint("#E5304B", .5f);
            foreach (int side in (int[])[-1, 1])
                m.Ball(new(side * .43f, .37f, .02f), .03f, 10);
        }
    }

    private static void Bench(MeshBuilder m)
    {
        m.Jitter = .10f;
        m.Occludes = true;
        for (int i = 0; i < 4; i++)
        {
            m.Paint("#9A6A45", .35f).Box(new(0, .86f, -2.62f + i * .235f), new(7.4f, .10f, .228f), .022f);
        }
        m.Occludes = false;
        m.Paint("#6B4433", .2f).Box(new(0, .74f, -1.86f), new(7.3f, .14f, .08f), .02f);
        m.Occludes = true;
        for (int i = -3; i <= 3; i++)
        {
            if (i % 2 == 0)
            {
                m.Paint("#5A4A70", .2f).Box(new(i * 1.15f, .34f, -2.2f), new(1.05f, .66f, .68f), .03f);
                for (int k = 0; k < 2; k++)
                {
                    m.Paint("#6E5C88", .25f).Box(new(i * 1.15f, .20f + k * .30f, -1.855f), new(.96f, .26f, .05f), .02f);
                    m.Paint("#E0A84A", .95f).Ball(new(i * 1.15f, .20f + k * .30f, -1.81f), .045f, 12);
                }
            }
        }
        m.Occludes = false;
        m.Jitter = 0;
    }

    private static void Stock(MeshBuilder m)
    {
        m.Put(Things.Safes[1], new Vector3(-2.75f, 1.22f, -2.3f), .64f, 20);
        m.Put(Things.Case, new Vector3(2.7f, 1.14f, -2.3f), .62f, -17);
        m.Put(Things.Antidote, new Vector3(1.75f, 1.10f, -2.25f), .40f, 11);
        m.Put(Things.Can, new Vector3(2.05f, 1.07f, -2.05f), .34f, 29);
        m.Put(Things.Gold, new Vector3(-1.9f, 1.08f, -2.2f), .40f, 6);
        Props.Crate(m, new Vector3(-3.9f, 0, -.9f), 17, .95f);
        Props.Crate(m, new Vector3(3.95f, 0, -.8f), -14, 1.0f);
        m.Put(Things.Cash, new Vector3(3.9f, 1.27f, -.85f), .62f, -11);
        m.Put(Things.Duffel, new Vector3(-3.85f, 1.18f, -.9f), .60f, 23);
    }

    private static void Plinth(MeshBuilder m)
    {
        m.Paint("#3E4871", .6f);
        m.Occludes = true;
        m.Lathe(Vector3.Zero, 64, (1.02f, 0), (1.06f, .05f), (1.04f, .14f), (.96f, .20f));
        m.Occludes = false;
        m.Paint("#E0A84A", .95f).Lathe(Vector3.Zero, 64, (.965f, .19f), (.95f, .225f), (.89f, .225f), (.88f, .20f));
        m.Paint("#4A568C", .75f).Lathe(Vector3.Zero, 64, (.885f, .205f), (0, .205f));
    }
}
