using Content.Gadgets;
using static Content.Gadgets.Paints;

namespace Content.Screens;

// The gadgets that could have come from any cupboard.
internal static partial class Things
{
    private static void Thumper(MeshBuilder m)
    {
        m.Put(Traps.ThumperFrame, new(0, -.5f, 0), .88f, 60);
        m.Put(Traps.Boot, new(0, -.18f, 0), 1.05f, 60);
    }

    private static void EarTrumpet(MeshBuilder m)
    {
        using MeshBuilder.Frame stand = m.At(new(0, -.5f, 0), yaw: -35, scale: .85f);
        Traps.Tripod(m);
        Traps.Horn(m, "#C9D4EC");
    }

    private static void Plasters(MeshBuilder m)
    {
        m.Paint(Cream, .6f).Box(new(0, -.1f, 0), new(.86f, .6f, .32f), .08f);
        m.Paint(Steel, .9f).Box(new(0, -.1f, 0), new(.88f, .62f, .04f), .015f);
        m.Paint(Red, .5f).Tube(Arch(.17f, .17f, (x, y) => new Vector3(x, .19f + y, 0)), .04f);
        foreach (float roll in (float[])[-35, 35])
        {
            using MeshBuilder.Frame plaster = m.At(new(0, -.1f, 0), roll: roll);
            m.Paint("#F0A878").Extrude(Outline.RoundedRectangle(.6f, .17f, .08f), .36f + roll * .0003f, .01f);
            m.Paint(Red).Box(Vector3.Zero, new(.14f, .12f, .39f + roll * .0003f), .015f);
        }
    }

    private static void Tonic(MeshBuilder m)
    {
        m.Paint("#E0447A", .98f, .12f).Box(new(0, -.17f, 0), new(.52f, .62f, .28f), .11f);
        m.Drum(new(0, .12f, 0), .09f, .2f);
        m.Paint(Brass, .9f).Hoop(new(0, .3f, 0), .1f, .028f);
        m.Paint("#FFD3E0", .98f).Ball(new(0, .42f, 0), .1f, 14);
        m.Paint(Cream, .3f).Box(new(0, -.17f, 0), new(.38f, .34f, .3f), .015f);
        foreach (float z in (float[])[-.155f, .155f])
        {
            m.Paint(Red).Tube([new(-.16f, -.18f, z), new(-.07f, -.18f, z), new(-.03f, -.06f, z)], .015f);
            m.Tube([new(-.03f, -.06f, z), new(.03f, -.29f, z)], .015f);
            m.Tube([new(.03f, -.29f, z), new(.07f, -.18f, z), new(.16f, -.18f, z)], .015f);
        }
    }

    private static void Grease(MeshBuilder m)
    {
        m.Paint(Steel, .9f).Drum(new(0, -.45f, 0), .38f, .44f);
        m.Hoop(new(0, -.01f, 0), .38f, .025f);
        m.Paint(Blue, .5f).Drum(new(0, -.37f, 0), .39f, .27f);
        m.Paint(Cream).Ball(new(0, -.235f, .36f), new Vector3(.16f, .1f, .045f), 16);
        m.Paint(Yellow, .95f).Ball(Vector3.Zero, new Vector3(.35f, .09f, .35f), 24);
        m.Tube(
            [
                .. Coil(Vector3.Zero, .2f, .34f, turns: 3)
                    .Select(spot => new Vector3(spot.X * (1 - spot.Y * 2.9f), spot.Y + .04f, spot.Z * (1 - spot.Y * 2.9f))),
            ],
            along => .09f - .06f * along
        );
        m.Tube([new(.2f, .03f, .27f), new(.24f, 0, .33f), new(.24f, -.17f, .33f)], along => .03f + .015f * along);
    }

    private static void WashingMachine(MeshBuilder m)
    {
        m.Paint("#E4EBFA", .6f).Box(new(0, -.1f, 0), new(.68f, .76f, .58f), .06f);
        m.Paint(Teal, .5f).Box(new(0, .18f, .01f), new(.7f, .14f, .58f), .03f);
        m.Paint(Red, .7f).Ball(new(.21f, .18f, .3f), .048f);
        m.Paint(Steel, .95f).Tube(Ring(.21f, 24, (x, y) => new Vector3(x, y - .18f, .29f)), .04f, caps: false);
        m.Paint("#4FA8FF", .98f, .25f).Ball(new(0, -.18f, .28f), new Vector3(.2f, .2f, .07f), 20);
        foreach ((int i, Vector3 bubble) in GadgetKit.Scattered(7, .26f).Index())
            m.Paint("#CFEFFF", .98f, .15f).Ball(bubble + Vector3.UnitY * (.33f + i % 3 * .05f), .11f - i * .008f, 14);
    }

    private static void Handbell(MeshBuilder m)
    {
        using MeshBuilder.Frame ringing = m.At(Vector3.Zero, roll: -16);
        m.Paint(Brass, .95f)
            .Lathe(Vector3.Zero, 32, (0, -.3f), (.33f, -.4f), (.37f, -.38f), (.27f, -.26f), (.22f, -.04f), (.15f, .07f), (0, .1f));
        m.Paint(Iron, .7f).Ball(new(.1f, -.42f, 0), .08f);
        m.Paint("#8A4F3C", .5f).Lathe(Vector3.Zero, 18, (.06f, .08f), (.04f, .2f), (.085f, .42f), (.06f, .5f), (0, .52f));
        m.Paint(Red, .5f).Hoop(new(0, .12f, 0), .07f, .035f);
    }

    private static void Magnifier(MeshBuilder m)
    {
        using MeshBuilder.Frame held = m.At(new(-.08f, .16f, 0), roll: 30);
        m.Paint(Brass, .95f).Tube(Ring(.3f, 32, (x, y) => new Vector3(x, y, 0)), .05f, 10, caps: false);
        m.Paint(Cream, .98f).Ball(Vector3.Zero, new Vector3(.29f, .29f, .05f), 24);
        m.Paint(Teal, .98f).Ball(new(.04f, 0, 0), new Vector3(.15f, .15f, .065f), 20);
        m.Paint(Ink, .98f).Ball(new(.05f, 0, 0), new Vector3(.08f, .08f, .075f), 16);
        m.Paint("#8A4F3C", .5f).Tube([new(0, -.33f, 0), new(0, -.72f, 0)], along => .045f + .025f * along, 12);
    }

    private static void FuseBlower(MeshBuilder m)
    {
        m.Paint(Navy, .6f).Drum(new(0, -.48f, 0), .34f, .14f);
        m.Paint(Steel, .9f).Drum(new(0, -.36f, 0), .11f, .5f);
        m.Paint("#E8853E", .95f).Tube(Coil(new(0, -.32f, 0), .14f, .42f, turns: 7), .03f);
        m.Paint("#9FE6FF", .9f, .6f, .1f).Ball(new(0, .27f, 0), .19f, 22);
        foreach (Vector3 way in GadgetKit.Around(5, 1))
        {
            Vector3 At(float reach, float height) => way * reach + Vector3.UnitY * height;
            m.Paint(Yellow, .2f, .9f)
                .Tube([At(.17f, .3f), At(.3f, .42f), At(.32f, .28f), At(.46f, .38f)], along => .028f - .02f * along, 6);
        }
    }

    private static void Easel(MeshBuilder m)
    {
        string[] paints = [Red, Cream, Yellow, Blue, Teal, Purple, Cream];
        foreach (Vector3 foot in (Vector3[])[new(-.3f, -.5f, .03f), new(.3f, -.5f, .03f), new(0, -.5f, -.36f)])
            m.Paint(Plank).Tube([foot, new(0, .52f, -.06f)], .028f);
        m.Paint(Brass, .8f).Box(new(0, .1f, .05f), new(.74f, .6f, .06f), .02f);
        for (int i = 0; i < 20; i++)
        {
            m.Paint(paints[i * i % paints.Length], .4f)
                .Box(new(-.26f + i % 5 * .13f, -.08f + i / 5 * .12f, .08f), new(.125f, .115f, .04f + i % 3 * .02f), .008f);
        }
    }

    private static void SpareCan(MeshBuilder m)
    {
        m.Put(Can, new(-.14f, -.12f, .06f), .78f, 0);
        m.Paint(Plank).Box(new(.24f, -.04f, -.12f), new(.06f, .88f, .06f), .015f);
        using MeshBuilder.Frame sign = m.At(new(.2f, .33f, -.08f), roll: 14);
        m.Paint(Teal, .3f).Extrude([new(-.3f, 0), new(-.16f, -.11f), new(.26f, -.11f), new(.26f, .11f), new(-.16f, .11f)], .05f, .012f);
    }

    private static void Loudhailer(MeshBuilder m)
    {
        m.Paint(Iron, .5f).Box(new(-.14f, -.26f, -.06f), new(.11f, .4f, .11f), .035f);
        using MeshBuilder.Frame cone = m.At(new(-.36f, -.02f, -.16f), yaw: 62, pitch: 76);
        m.Paint(Red, .6f).Lathe(Vector3.Zero, 28, (0, 0), (.13f, 0), (.14f, .26f), (.11f, .28f));
        m.Paint(Cream, .6f).Lathe(Vector3.Zero, 28, (.11f, .26f), (.19f, .52f), (.34f, .74f));
        m.Paint(Red, .6f).Hoop(new(0, .74f, 0), .34f, .03f);
        m.Paint(Navy).Lathe(Vector3.Zero, 28, (.33f, .74f), (.08f, .5f), (.06f, .68f), (0, .7f));
    }

    private static void Thread(MeshBuilder m)
    {
        foreach (float y in (float[])[-.46f, .2f])
            m.Paint(Frame, .3f).Drum(new(0, y, 0), .33f, .08f);
        m.Paint(Red, .4f, .12f).Drum(new(0, -.4f, 0), .23f, .62f);
        m.Tube(Coil(new(0, -.36f, 0), .24f, .54f, turns: 9), .03f, 6);
        m.Tube([new(.25f, .1f, .1f), new(.44f, .12f, .12f), new(.46f, .36f, .05f), new(.25f, .52f, 0)], .014f, 6);
        m.Paint("#E4EBFA", .98f).Tube([new(.02f, .24f, 0), new(.22f, .49f, 0)], along => .008f + .014f * along);
        m.Tube(Ring(.04f, 12, (x, y) => new Vector3(.245f + x, .52f + y, 0)), .012f, caps: false);
    }

    private static void Coffee(MeshBuilder m)
    {
        m.Paint(Cream, .8f).Lathe(new(0, -.46f, 0), 36, (0, 0), (.24f, 0), (.46f, .08f), (.45f, .1f), (.22f, .05f), (0, .05f));
        m.Paint(Red, .8f).Lathe(new(0, -.42f, 0), 36, (.15f, 0), (.26f, .1f), (.32f, .46f));
        m.Tube(Ring(.12f, 18, (x, y) => new Vector3(.37f + x, y - .16f, 0)), .036f, caps: false);
        m.Paint(Cream, .8f).Hoop(new(0, .04f, 0), .31f, .025f);
        m.Paint("#4A2A1E", .98f).Drum(new(0, 0, 0), .3f, .03f);
        foreach (float x in (float[])[-.14f, 0, .14f])
        {
            m.Paint("#E4EBFA", 0, .3f)
                .Tube(Coil(new(x, .1f, 0), .04f, .42f - MathF.Abs(x), turns: 2), along => .008f + .026f * MathF.Sin(along * MathF.PI));
        }
    }

    private static void Bouquet(MeshBuilder m)
    {
        m.Paint(Cream, .3f).Lathe(Vector3.Zero, 9, (0, -.5f), (.1f, -.5f), (.05f, -.3f), (.36f, .14f), (0, .1f));
        m.Paint(Purple, .5f).Hoop(new(0, -.3f, 0), .07f, .04f);
        m.Paint("#2F9A5A").LeafBall(new(0, .12f, 0), .22f, seed: 5, Colour.Hex("#8FE07A"));
        foreach ((int i, Vector3 spot) in GadgetKit.Around(6, .25f, .23f).Append(new(0, .38f, 0)).Index())
        {
            foreach (Vector3 petal in GadgetKit.Around(5, .065f))
                m.Paint(i % 2 == 0 ? Red : "#FF8FA3", .3f).Ball(spot + petal, new Vector3(.065f, .08f, .065f), 10);
            m.Paint(Yellow).Ball(spot + Vector3.UnitY * .06f, .045f, 10);
        }
    }

    private static void Tissues(MeshBuilder m)
    {
        m.Paint("#6F96FF", .4f).Box(new(0, -.26f, 0), new(.82f, .42f, .48f), .04f);
        m.Paint(Cream, .4f).Box(new(0, -.26f, 0), new(.83f, .1f, .49f), .02f);
        m.Paint(Ink).Ball(new(0, -.05f, 0), new Vector3(.26f, .012f, .11f), 18);
        foreach (float yaw in (float[])[-20, 30])
        {
            using MeshBuilder.Frame tissue = m.At(new(0, -.06f, 0), yaw);
            m.Paint("#FFFFFF")
                .Extrude([new(-.13f, 0), new(.13f, 0), new(.27f, .26f), new(.08f, .3f), new(-.04f, .46f), new(-.25f, .24f)], .05f, .02f);
        }
        foreach (Vector3 germ in (Vector3[])[new(.38f, .34f, .08f), new(-.38f, .2f, .12f), new(.2f, .5f, -.05f)])
            m.Paint("#8FD13C", .8f, .2f).Ball(germ, .06f);
    }
}
