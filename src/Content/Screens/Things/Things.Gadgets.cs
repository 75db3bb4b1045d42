using Content.Gadgets;
using Content.Levels;
using static Content.Gadgets.Paints;

namespace Content.Screens;

internal static partial class Things
{
    public static void Smoke(MeshBuilder m)
    {
        m.Paint("#46549C", .65f)
            .Lathe(
                new(0, -.46f, 0),
                36,
                (0, 0),
                (.20f, 0),
                (.235f, .03f),
                (.235f, .50f),
                (.20f, .56f),
                (.10f, .60f),
                (.10f, .68f),
                (0, .68f)
            );
        m.Paint("#3CE6B4", .5f).Lathe(new(0, -.46f, 0), 36, (.236f, .16f), (.246f, .175f), (.246f, .34f), (.236f, .355f));
        m.Paint(Steel, .9f).Tube([new(0, .235f, 0), new(.16f, .235f, .02f), new(.27f, .13f, .03f), new(.285f, -.14f, .03f)], .026f, 8);
        m.Tube(Ring(.085f, 20, (a, b) => new Vector3(-.19f + a, .17f + b, .04f)), .017f, 8, caps: false);
        m.Paint("#CDD6F6", .02f).Ball(new(-.03f, .40f, 0), new Vector3(.17f, .15f, .15f), 18);
        m.Ball(new(.15f, .50f, -.02f), new Vector3(.15f, .13f, .13f), 18);
        m.Ball(new(-.17f, .53f, .02f), new Vector3(.13f, .12f, .12f), 18);
        m.Ball(new(.0f, .62f, 0), new Vector3(.14f, .12f, .12f), 18);
    }

    public static void Decoy(MeshBuilder m)
    {
        m.Paint(Plank, .2f).Box(new(0, -.34f, -.02f), new(.08f, .34f, .06f), .015f);
        m.Box(new(0, -.50f, 0), new(.42f, .07f, .28f), .02f);
        m.Box(new(0, -.05f, -.04f), new(.66f, .07f, .05f), .015f);
        m.Paint("#E8772E", .15f)
            .Extrude(
                [new(-.22f, -.33f), new(.22f, -.33f), new(.25f, -.05f), new(.13f, .05f), new(-.13f, .05f), new(-.25f, -.05f)],
                .09f,
                .025f
            );
        m.Paint("#FFC84A", .6f).Box(new(0, -.22f, .05f), new(.42f, .05f, .02f), .006f);
        m.Paint("#F7A03C", .12f).Ball(new(0, .24f, 0), new Vector3(.23f, .225f, .21f), 28);
        foreach (int side in (int[])[-1, 1])
        {
            using (m.At(new(side * .13f, .38f, 0), roll: -side * 18))
            {
                m.Lathe(Vector3.Zero, 18, (.09f, 0), (.05f, .14f), (.012f, .22f), (0, .225f));
            }
        }
        m.Paint(Cream, .5f).Ball(new(0, .22f, .07f), new Vector3(.165f, .16f, .17f), 24);
        m.Paint("#14122B", .9f);
        foreach (int side in (int[])[-1, 1])
        {
            using (m.At(new(side * .062f, .245f, .222f), pitch: 90))
            {
                m.Lathe(Vector3.Zero, 16, (.040f, 0), (.040f, .012f), (.03f, .02f), (0, .02f));
            }
        }
        m.Ball(new(0, .175f, .238f), new Vector3(.024f, .018f, .02f), 10);
    }

    public static void Jammer(MeshBuilder m)
    {
        m.Paint("#5264B8", .5f).Box(new(0, -.20f, 0), new(.74f, .48f, .34f), .06f);
        m.Paint("#222A52", .4f).Box(new(-.12f, -.20f, .165f), new(.36f, .32f, .04f), .02f);
        m.Paint("#7DF0D2", .3f, 1f, .12f);
        for (int i = 0; i < 5; i++)
            m.Box(new(-.24f + i * .06f, -.27f + .03f * ((i * 7) % 4), .192f), new(.035f, .06f + .06f * ((i * 7) % 4), .01f), .004f);
        m.Paint(Brass, .95f);
        foreach (float y in (float[])[-.10f, -.30f])
        {
            using (m.At(new(.22f, y, .17f), pitch: 90))
            {
                m.Lathe(Vector3.Zero, 20, (.066f, 0), (.066f, .03f), (.05f, .045f), (0, .045f));
            }
        }
        m.Paint(Steel, .9f).Tube([new(-.26f, .02f, 0), new(-.38f, .46f, 0)], .018f, 8);
        m.Tube([new(-.08f, .02f, 0), new(-.04f, .54f, 0)], .018f, 8);
        m.Paint("#FF5363", .5f, .3f, .05f).Ball(new(-.38f, .48f, 0), .05f, 14);
        m.Ball(new(-.04f, .56f, 0), .05f, 14);
        m.Paint(Cream, .5f);
        using (m.At(new(.22f, .16f, 0), yaw: 11, pitch: 43))
        {
            m.Lathe(
                Vector3.Zero,
                28,
                (0, 0),
                (.10f, .015f),
                (.18f, .06f),
                (.215f, .12f),
                (.20f, .12f),
                (.165f, .075f),
                (.09f, .035f),
                (0, .022f)
            );
            m.Paint(Brass, .9f).Tube([new(0, .02f, 0), new(0, .17f, 0)], .014f, 8);
            m.Ball(new(0, .18f, 0), .03f, 10);
        }
    }

    public static void Rocket(MeshBuilder m)
    {
        using (m.At(new(-.03f, -.02f, 0), roll: -32))
        {
            m.Paint("#E5304B", .5f).Lathe(new(0, -.30f, 0), 30, (0, 0), (.12f, 0), (.15f, .04f), (.15f, .46f));
            m.Paint(Cream, .4f).Lathe(new(0, -.30f, 0), 30, (.151f, .12f), (.158f, .13f), (.158f, .20f), (.151f, .21f));
            m.Lathe(new(0, -.30f, 0), 30, (.151f, .30f), (.158f, .31f), (.158f, .38f), (.151f, .39f));
            m.Paint("#FFC84A", .6f).Lathe(new(0, .16f, 0), 30, (.17f, 0), (.175f, .02f), (.12f, .16f), (.05f, .27f), (0, .32f));
            m.Paint("#3F5FD6", .5f);
            for (int i = 0; i < 4; i++)
            {
                using (m.At(new(0, -.30f, 0), yaw: Degrees(i * MathF.PI / 2 + .5f)))
                {
                    m.Extrude([new(.12f, .22f), new(.30f, -.02f), new(.30f, -.14f), new(.12f, -.03f)], .035f, .01f);
                }
            }
            m.Paint("#FFB030", .1f, 1f, .35f).Lathe(new(0, -.30f, 0), 18, (0, -.30f), (.05f, -.18f), (.09f, -.06f), (.08f, 0));
        }
    }

    public static void Antidote(MeshBuilder m)
    {
        m.Paint("#2FD18A", .98f, .10f, .04f)
            .Lathe(new(0, -.46f, 0), 36, (0, 0), (.27f, 0), (.32f, .04f), (.32f, .18f), (.25f, .36f), (.12f, .50f), (.10f, .56f));
        m.Paint("#D9FFE9", .98f).Lathe(new(0, -.46f, 0), 28, (.10f, .56f), (.10f, .74f), (.135f, .75f), (.135f, .80f), (.08f, .80f));
        m.Paint("#C08A5A", .05f).Lathe(new(0, -.46f, 0), 20, (.08f, .78f), (.09f, .92f), (.07f, .94f), (0, .94f));
        m.Paint(Brass, .9f).Lathe(new(0, -.46f, 0), 28, (.11f, .56f), (.13f, .57f), (.13f, .62f), (.11f, .63f));
        using (m.At(new(0, -.30f, .315f), pitch: -3))
        {
            m.Paint(Cream, .3f).Extrude(Outline.RoundedRectangle(.32f, .26f, .06f), .03f, .01f);
            m.Paint("#E5304B", .4f).Box(new(0, 0, .018f), new(.055f, .18f, .02f), .008f);
            m.Box(new(0, 0, .018f), new(.18f, .055f, .02f), .008f);
        }
    }

    public static void Can(MeshBuilder m)
    {
        m.Paint("#FFC62E", .7f).Lathe(new(0, -.46f, 0), 40, (0, 0), (.19f, 0), (.26f, .07f), (.26f, .78f), (.19f, .87f));
        m.Paint(Steel, .95f).Lathe(new(0, -.46f, 0), 40, (.19f, .86f), (.205f, .89f), (.19f, .91f), (.17f, .88f), (0, .88f));
        m.Paint("#F2553D", .6f).Lathe(new(0, -.46f, 0), 40, (.261f, .10f), (.267f, .11f), (.267f, .20f), (.261f, .21f));
        m.Lathe(new(0, -.46f, 0), 40, (.261f, .66f), (.267f, .67f), (.267f, .74f), (.261f, .75f));
        m.Paint("#2B1B4E", .6f);
        using (m.At(new(0, -.03f, .25f), scale: .30f))
        {
            m.Extrude(
                [new(.20f, .85f), new(-.55f, -.12f), new(-.06f, -.12f), new(-.20f, -.85f), new(.55f, .18f), new(.08f, .18f)],
                .16f,
                .04f
            );
        }
        m.Paint(Steel, .9f);
        using (m.At(new(.03f, .44f, .05f), pitch: -29))
        {
            m.Box(Vector3.Zero, new(.10f, .02f, .17f), .008f);
        }
    }

    public static void Mine(MeshBuilder m) => m.Put(Traps.MineBody, new(0, -.34f, 0), 1, 0);

    public static void Chute(MeshBuilder m)
    {
        for (int i = 0; i < 10; i++)
        {
            m.Paint(i % 2 == 0 ? "#F6EFE0" : "#F0663C", .15f);
            (float, float)[] dome = [(.46f, 0), (.455f, .10f), (.38f, .24f), (.24f, .335f), (.10f, .375f), (0, .38f)];
            float a = MathF.Tau * i / 10;
            float b = MathF.Tau * (i + 1) / 10;
            m.LatheArc(new(0, .16f, 0), 4, Degrees(a), Degrees(b), dome);
            m.LatheArc(new(0, .155f, 0), 4, Degrees(a), Degrees(b), [.. dome.Reverse()]);
            m.Paint("#C9B48C", .1f)
                .Tube(
                    [new(MathF.Cos(a) * .455f, .165f, MathF.Sin(a) * .455f), new(MathF.Cos(a) * .09f, -.22f, MathF.Sin(a) * .09f)],
                    .009f,
                    5
                );
        }
        Props.Crate(m, new Vector3(0, -.58f, 0), 26, .36f);
    }

    public static void Thermal(MeshBuilder m)
    {
        using (m.At(Vector3.Zero, yaw: -29, roll: 9))
        {
            m.Paint("#333C63", .8f);
            float[] radii = [.15f, .15f, .10f, .10f, .18f, .19f];
            m.Tube(
                [new(-.50f, 0, 0), new(-.34f, 0, 0), new(-.28f, 0, 0), new(.12f, 0, 0), new(.22f, 0, 0), new(.48f, 0, 0)],
                t => radii[(int)MathF.Round(t * 5)],
                28
            );
            m.Paint(Brass, .95f).Tube([new(.44f, 0, 0), new(.50f, 0, 0)], .202f, 28);
            m.Tube([new(-.52f, 0, 0), new(-.47f, 0, 0)], .16f, 28);
            m.Paint("#FF5A24", .95f, .10f).Ball(new(.505f, 0, 0), new Vector3(.03f, .165f, .165f), 20);
            m.Paint("#4A5690", .6f).Lathe(new(-.08f, .09f, 0), 20, (.07f, 0), (.07f, .10f), (.05f, .12f), (0, .12f));
            using (m.At(new(-.08f, 0, .09f), pitch: 90))
            {
                m.Lathe(Vector3.Zero, 20, (.065f, 0), (.065f, .09f), (.045f, .11f), (0, .11f));
            }
            m.Paint(Iron, .6f).Box(new(-.08f, -.17f, 0), new(.34f, .10f, .12f), .03f);
            m.Box(new(-.08f, -.25f, 0), new(.42f, .07f, .17f), .02f);
        }
    }

    public static void Trap(MeshBuilder m)
    {
        m.Paint("#39437A", .6f).Lathe(new(0, -.32f, 0), 36, (.20f, 0), (.44f, 0), (.46f, .03f), (.44f, .07f), (.20f, .07f));
        m.Paint(Steel, .95f);
        foreach (int side in (int[])[-1, 1])
        {
            using (m.At(new(0, -.26f, 0), pitch: side * 32))
            {
                m.Tube(Ring(.43f, 32, (x, y) => new Vector3(x, y, 0))[..17], .032f, 10);
                for (int i = 1; i < 8; i++)
                {
                    float a = MathF.PI * i / 8;
                    using (m.At(new(MathF.Cos(a) * .42f, MathF.Sin(a) * .42f, 0), roll: Degrees(a + MathF.PI / 2)))
                    {
                        m.Lathe(Vector3.Zero, 8, (.045f, 0), (0, .14f));
                    }
                }
            }
        }
        m.Paint("#E5304B", .6f).Lathe(new(0, -.25f, 0), 24, (.15f, 0), (.15f, .03f), (.12f, .045f), (0, .045f));
    }

    public static void IceRound(MeshBuilder m)
    {
        using (m.At(Vector3.Zero, roll: -24))
        {
            Cartridge(m, "#1E4FA8");
            m.Paint("#6FCBF5", .9f, .10f).Lathe(new(0, .05f, 0), 7, (.155f, 0), (.19f, .12f), (.12f, .36f), (.04f, .52f), (0, .54f));
            foreach (var (a, h) in ((float, float)[])[(.4f, .20f), (2.5f, .26f), (4.6f, .18f)])
            {
                using (
                    m.At(
                        new(MathF.Cos(a) * .13f, .09f, MathF.Sin(a) * .13f),
                        pitch: Degrees(MathF.Sin(a) * .6f),
                        roll: Degrees(-MathF.Cos(a) * .6f)
                    )
                )
                {
                    m.Lathe(Vector3.Zero, 5, (.05f, 0), (.06f, .06f), (0, h));
                }
            }
        }
    }

    private static void Round(MeshBuilder m, string tip)
    {
        using (m.At(Vector3.Zero, roll: -24))
        {
            Cartridge(m, "#23283C");
            m.Paint(tip, .7f).Lathe(new(0, .05f, 0), 32, (.158f, 0), (.156f, .14f), (.13f, .30f), (.07f, .43f), (0, .47f));
            m.Paint("#FFC84A", .6f).Lathe(new(0, .05f, 0), 32, (.158f, .10f), (.166f, .11f), (.160f, .18f), (.150f, .19f));
            m.Paint("#FFB030", .4f, 1f, .3f).Ball(new(0, .52f, 0), new Vector3(.035f, .05f, .035f), 10);
        }
    }

    private static void Cartridge(MeshBuilder m, string band)
    {
        m.Paint("#E0A84A", .95f)
            .Lathe(
                new(0, -.56f, 0),
                32,
                (0, 0),
                (.20f, 0),
                (.21f, .02f),
                (.21f, .05f),
                (.17f, .07f),
                (.17f, .10f),
                (.195f, .12f),
                (.185f, .56f),
                (.16f, .62f)
            );
        m.Paint(band, .6f).Lathe(new(0, -.56f, 0), 32, (.192f, .28f), (.202f, .29f), (.202f, .37f), (.192f, .38f));
    }
}
