using Content.Gadgets;
using static Content.Gadgets.Paints;

namespace Content.Screens;

// What is sewn onto bags and screwed onto rifles.
internal static partial class Things
{
    private const string Leather = "#A8603A";
    private const string Silver = "#D5DEF0";
    private const string Velvet = "#C23A6B";

    private static (string Icon, Action<MeshBuilder> Model)[] Mods =>
        [
            ("mod_pocket", SidePocket),
            ("mod_patch", LeatherPatch),
            ("mod_stitch", BallOfYarn),
            ("mod_straps", PaddedStraps),
            ("mod_bottom", FalseBottom),
            ("mod_rattle", Rattle),
            ("mod_loops", ToolLoops),
            ("mod_silk", BoltOfSilk),
            ("mod_tray", TeaTray),
            ("mod_level", SpiritLevel),
            ("mod_cushion", CheekCushion),
            ("mod_glass", OperaGlass),
            ("mod_clip", RoomyClip),
            ("mod_oil", ClockOil),
            ("mod_loader", Loader),
            ("mod_barrel", LongBarrel),
            ("mod_pointer", Pointer),
            ("mod_powder", PowderKeg),
            ("mod_tripod", SurveyorsTripod),
        ];

    /// <summary>Stitches from corner to corner, on a face that looks along +z.</summary>
    private static void Seam(MeshBuilder m, float z, params Vector2[] corners)
    {
        const float Pitch = .11f;
        m.Paint(Cream, .2f);
        foreach ((Vector2 from, Vector2 to) in corners.Zip(corners.Skip(1)))
        {
            int count = (int)MathF.Round(Vector2.Distance(from, to) / Pitch);
            Vector3 At(float stitch) => new(Vector2.Lerp(from, to, stitch / count), z);
            for (int i = 0; i < count; i++)
                m.Tube([At(i + .2f), At(i + .8f)], .014f, 6);
        }
    }

    private static void Buckle(MeshBuilder m, Vector3 at, float halfWidth)
    {
        m.Paint(Brass, .95f).Tube(Ring(1, 16, (x, y) => at + new Vector3(x * halfWidth, y * halfWidth * .7f, 0)), .024f, caps: false);
        m.Tube([at + new Vector3(0, halfWidth * .7f, .015f), at + new Vector3(0, -.02f, .015f)], .016f);
    }

    private static void SidePocket(MeshBuilder m)
    {
        m.Paint("#3E9A5C", .2f).Box(new(0, -.12f, 0), new(.76f, .68f, .28f), .11f);
        m.Paint("#2C7648", .2f).Box(new(0, .12f, .02f), new(.8f, .28f, .32f), .07f);
        Seam(m, .145f, new(-.27f, -.06f), new(-.27f, -.36f), new(.27f, -.36f), new(.27f, -.06f));
        m.Paint(Leather, .4f).Box(new(0, .02f, .18f), new(.14f, .4f, .04f), .015f);
        Buckle(m, new(0, -.04f, .21f), .1f);
        using MeshBuilder.Frame key = m.At(new(.2f, .24f, -.04f), roll: -18);
        m.Paint(Yellow, .95f).Tube([Vector3.Zero, new(0, .14f, 0)], .028f);
        m.Tube(Ring(.075f, 14, (x, y) => new Vector3(x, .21f + y, 0)), .028f, caps: false);
    }

    private static void LeatherPatch(MeshBuilder m)
    {
        using (m.At(new(0, 0, -.05f), roll: 12))
            m.Paint(Sacking, .05f).Extrude(Outline.RoundedRectangle(.84f, .84f, .08f), .06f);
        using MeshBuilder.Frame askew = m.At(Vector3.Zero, roll: -8);
        m.Paint(Leather, .45f).Extrude(Outline.RoundedRectangle(.68f, .68f, .12f), .1f, .03f);
        Seam(m, .055f, new(-.24f, -.24f), new(.24f, -.24f), new(.24f, .24f), new(-.24f, .24f), new(-.24f, -.24f));
        m.Paint(Brass, .95f).Ball(new(0, 0, .05f), new Vector3(.09f, .09f, .04f), 16);
    }

    private static void BallOfYarn(MeshBuilder m)
    {
        var middle = new Vector3(0, -.12f, 0);
        m.Paint("#12897C", .05f).Ball(middle, .33f, 20);
        foreach (float roll in (float[])[-40, 45])
        {
            using MeshBuilder.Frame winding = m.At(middle, pitch: roll / 2, roll: roll);
            float radius = roll < 0 ? .33f : .36f;
            foreach (float y in (float[])[-.14f, -.07f, 0, .07f, .14f])
                m.Paint(Teal, .05f).Hoop(new(0, y, 0), MathF.Sqrt(radius * radius - y * y), .032f);
        }
        foreach (int side in (int[])[-1, 1])
        {
            var head = new Vector3(side * .3f, .44f, 0);
            m.Paint(Silver, .98f).Tube([middle, head], .022f);
            m.Paint(Red, .7f).Ball(head, .06f);
        }
    }

    private static void PaddedStraps(MeshBuilder m)
    {
        foreach (int side in (int[])[-1, 1])
        {
            using MeshBuilder.Frame strap = m.At(new(side * .21f, 0, 0), roll: side * 8);
            m.Paint(Leather, .4f).Box(Vector3.Zero, new(.15f, .96f, .05f), .02f);
            foreach (float y in (float[])[0, .15f, .3f])
                m.Paint(Blue, .2f).Box(new(0, y, .02f), new(.28f, .17f, .17f), .07f);
            Buckle(m, new(0, -.28f, .04f), .11f);
        }
        m.Paint(Leather, .4f).Box(new(0, .15f, 0), new(.3f, .08f, .04f), .015f);
    }

    private static void FalseBottom(MeshBuilder m)
    {
        m.Paint(Plank, .2f).Box(new(0, -.34f, 0), new(.86f, .24f, .6f), .03f);
        m.Paint(Ink).Box(new(0, -.22f, 0), new(.74f, .02f, .48f), .005f);
        foreach ((int i, Vector3 coin) in GadgetKit.Scattered(7, .2f).Index())
            m.Paint(Yellow, .95f, .15f).Drum(coin with { X = coin.X * 1.3f, Y = -.21f }, .095f, .05f + i % 3 * .05f);
        using MeshBuilder.Frame lid = m.At(new(0, -.22f, -.28f), pitch: -12);
        m.Paint(Frame, .2f).Box(new(0, .3f, 0), new(.86f, .6f, .06f), .02f);
        m.Paint(Velvet, .1f).Box(new(0, .3f, .025f), new(.7f, .44f, .04f), .015f);
    }

    private static void Rattle(MeshBuilder m)
    {
        using MeshBuilder.Frame shaken = m.At(Vector3.Zero, roll: -28);
        m.Paint(Red, .8f).Ball(new(0, .22f, 0), .3f, 24);
        m.Paint(Cream, .7f).Hoop(new(0, .22f, 0), .295f, .045f);
        m.Tube([new(0, -.05f, 0), new(0, -.34f, 0)], .05f, 12);
        foreach (Vector3 bell in GadgetKit.Around(6, .35f, .22f))
            m.Paint(Yellow, .95f).Ball(bell, .06f);
        m.Paint(Teal, .7f).Tube(Ring(.11f, 18, (x, y) => new Vector3(x, y - .44f, 0)), .04f, caps: false);
    }

    private static void ToolLoops(MeshBuilder m)
    {
        m.Paint(Leather, .4f).Box(new(0, -.12f, -.06f), new(.94f, .34f, .06f), .025f);
        foreach (float x in (float[])[-.28f, 0, .28f])
            m.Paint("#D08A52", .4f).Box(new(x, -.12f, .02f), new(.19f, .18f, .18f), .05f);
        m.Paint(Frame, .3f).Tube([new(-.28f, -.44f, .02f), new(-.28f, .26f, .02f)], .04f);
        m.Paint(Steel, .9f).Box(new(-.28f, .3f, .02f), new(.3f, .14f, .14f), .03f);
        m.Tube([new(0, -.46f, .02f), new(0, .1f, .02f)], .022f);
        m.Tube([new(.28f, -.42f, .02f), new(.28f, .18f, .02f)], .04f);
        m.Tube(Arch(.1f, -.13f, (x, y) => new Vector3(.28f + x, .33f + y, .02f)), .042f);
        m.Paint(Red, .7f).Tube([new(0, .08f, .02f), new(0, .38f, .02f)], .06f, 10);
    }

    private static void BoltOfSilk(MeshBuilder m)
    {
        for (int fold = 0; fold < 7; fold++)
        {
            float x = (fold - 3) * .1f;
            m.Paint(fold % 2 == 0 ? Purple : "#B183FF", .95f)
                .Tube(
                    [new(x, .26f, .12f), new(x, -.05f, .14f), new(x * 1.1f + .04f, -.28f, .16f), new(x * 1.2f + .1f, -.42f, .28f)],
                    .062f
                );
        }
        using MeshBuilder.Frame roll = m.At(new(0, .26f, 0), roll: 90);
        m.Paint("#B183FF", .95f).Drum(new(0, -.38f, 0), .2f, .76f);
        m.Paint(Brass, .9f).Drum(new(0, -.48f, 0), .06f, .96f);
    }

    private static void TeaTray(MeshBuilder m)
    {
        using MeshBuilder.Frame upright = m.At(Vector3.Zero, pitch: 72);
        m.Paint(Silver, .98f).Lathe(Vector3.Zero, 36, (0, -.03f), (.32f, -.03f), (.43f, .05f), (.41f, .06f), (.31f, 0), (0, 0));
        m.Paint(Steel, .9f).Hoop(Vector3.Zero, .2f, .012f);
        foreach (Vector3 bead in GadgetKit.Around(22, .42f, .06f))
            m.Paint(Silver, .98f).Ball(bead, .034f, 8);
        foreach (int side in (int[])[-1, 1])
            m.Paint(Brass, .95f).Tube(Arch(.14f, .15f, (across, away) => new Vector3(side * (.41f + away), .05f, across)), .028f);
        m.Paint(Iron, .6f).Ball(new(.1f, 0, .08f), new Vector3(.055f, .025f, .055f));
    }

    private static void SpiritLevel(MeshBuilder m)
    {
        using MeshBuilder.Frame crooked = m.At(Vector3.Zero, roll: 24);
        m.Paint(Yellow, .5f).Box(Vector3.Zero, new(1, .34f, .16f), .03f);
        foreach (float x in (float[])[-.48f, .48f])
            m.Paint(Iron, .4f).Box(new(x, 0, 0), new(.1f, .37f, .19f), .03f);
        m.Box(Vector3.Zero, new(.56f, .22f, .17f), .03f);
        m.Paint("#8FE03C", .98f, .35f).Tube([new(-.23f, 0, .07f), new(.23f, 0, .07f)], .075f, 14);
        m.Paint("#FFFFFF", .98f, .3f).Ball(new(.1f, .015f, .12f), new Vector3(.07f, .04f, .04f));
    }

    private static void CheekCushion(MeshBuilder m)
    {
        using MeshBuilder.Frame plumped = m.At(Vector3.Zero, pitch: -14, roll: 10);
        m.Paint(Velvet, .25f).Box(Vector3.Zero, new(.76f, .66f, .2f), .1f);
        m.Ball(Vector3.Zero, new Vector3(.37f, .32f, .2f), 24);
        m.Paint(Yellow, .7f).Ball(new(0, 0, .19f), new Vector3(.06f, .06f, .035f));
        m.Tube(Ring(.17f, 20, (x, y) => new Vector3(x * 1.15f, y, .17f)), .014f, caps: false);
        foreach (Vector3 corner in (Vector3[])[new(-.35f, -.3f, 0), new(.35f, -.3f, 0), new(.35f, .3f, 0), new(-.35f, .3f, 0)])
            m.Tube([corner, corner * 1.28f], along => .025f + .045f * along);
    }

    private static void OperaGlass(MeshBuilder m)
    {
        m.Paint(Brass, .95f).Box(new(0, .18f, 0), new(.3f, .07f, .16f), .02f);
        m.Tube([new(.36f, .16f, 0), new(.42f, -.2f, 0)], .022f);
        m.Paint(Cream, .9f).Tube([new(.42f, -.18f, 0), new(.47f, -.5f, 0)], .042f);
        foreach (float x in (float[])[-.21f, .21f])
        {
            using MeshBuilder.Frame tube = m.At(new(x, .18f, 0), pitch: 90);
            m.Paint(Brass, .95f).Drum(new(0, -.3f, 0), .09f, .2f);
            m.Hoop(new(0, .2f, 0), .18f, .03f);
            m.Paint(Velvet, .9f).Lathe(Vector3.Zero, 24, (0, -.14f), (.13f, -.14f), (.18f, .2f));
            m.Paint("#9FE6FF", .98f, .3f).Ball(new(0, .19f, 0), new Vector3(.17f, .05f, .17f), 20);
        }
    }

    private static void BareRound(MeshBuilder m, Vector3 foot)
    {
        m.Paint(Brass, .95f).Drum(foot, .08f, .42f);
        m.Paint("#E8853E", .95f).Lathe(foot, 14, (.068f, .42f), (.06f, .54f), (0, .66f));
    }

    private static void RoomyClip(MeshBuilder m)
    {
        using MeshBuilder.Frame held = m.At(Vector3.Zero, roll: -10);
        for (int i = 0; i < 4; i++)
            BareRound(m, new(-.27f + i * .18f, i == 3 ? -.16f : -.3f, 0));
        m.Paint(Navy, .7f).Box(new(0, -.26f, 0), new(.82f, .36f, .24f), .04f);
        m.Paint(Steel, .9f).Box(new(0, -.26f, 0), new(.66f, .07f, .26f), .02f);
    }

    private static void ClockOil(MeshBuilder m)
    {
        var foot = new Vector3(-.08f, -.46f, 0);
        m.Paint("#E8853E", .95f).Lathe(foot, 32, (0, 0), (.34f, 0), (.35f, .06f), (.3f, .26f), (.16f, .4f), (.07f, .44f));
        m.Paint(Brass, .95f).Drum(foot + new Vector3(0, .42f, 0), .09f, .09f);
        m.Tube([new(-.08f, .02f, 0), new(-.04f, .26f, 0), new(.12f, .42f, 0), new(.36f, .46f, 0)], along => .055f - .035f * along);
        m.Paint(Yellow, .98f, .3f).Lathe(new(.39f, .16f, 0), 14, (0, 0), (.05f, .02f), (.065f, .07f), (0, .21f));
        using MeshBuilder.Frame dial = m.At(foot + new Vector3(0, .19f, .32f), pitch: -14);
        m.Paint(Cream, .6f).Ball(Vector3.Zero, new Vector3(.14f, .14f, .035f), 18);
        m.Paint(Ink).Tube([new(0, .1f, .03f), new(0, 0, .04f), new(.07f, -.03f, .03f)], .012f);
    }

    private static void Loader(MeshBuilder m)
    {
        using MeshBuilder.Frame held = m.At(Vector3.Zero, pitch: 20, roll: -24);
        foreach (Vector3 foot in GadgetKit.Around(6, .21f, -.2f))
            BareRound(m, foot);
        m.Paint(Teal, .7f).Drum(new(0, -.3f, 0), .34f, .22f);
        m.Paint(Steel, .9f).Drum(new(0, -.48f, 0), .12f, .2f);
    }

    private static void LongBarrel(MeshBuilder m)
    {
        using MeshBuilder.Frame raised = m.At(Vector3.Zero, pitch: 22, roll: -45);
        m.Paint(Steel, .95f).Lathe(Vector3.Zero, 20, (0, -.62f), (.11f, -.62f), (.075f, .44f), (.14f, .62f), (.1f, .62f));
        m.Paint(Ink).Drum(new(0, .58f, 0), .105f, .035f);
        m.Paint(Navy, .7f).Drum(new(0, -.64f, 0), .14f, .26f);
        foreach (float y in (float[])[-.36f, 0, .36f])
            m.Paint(Brass, .95f).Hoop(new(0, y, 0), .1f - y * .05f, .03f);
        m.Paint(Red, .7f).Ball(new(-.14f, .46f, 0), .045f);
    }

    private static void Pointer(MeshBuilder m)
    {
        using MeshBuilder.Frame raised = m.At(Vector3.Zero, roll: -45);
        m.Paint(Navy, .8f).Drum(new(0, -.6f, 0), .1f, .5f);
        m.Paint(Brass, .95f).Lathe(Vector3.Zero, 20, (.11f, -.14f), (.11f, -.06f), (.05f, .08f), (0, .08f));
        m.Hoop(new(0, -.54f, 0), .1f, .022f);
        m.Paint(Red, .7f).Ball(new(0, -.28f, .09f), .05f);
        m.Paint("#FF5363", .2f, .9f).Tube([new(0, .08f, 0), new(0, .46f, 0)], .02f);
        m.Ball(new(0, .46f, 0), .07f);
        m.Tube(Ring(.16f, 20, (x, y) => new Vector3(x, .46f + y, 0)), .018f, caps: false);
    }

    private static void PowderKeg(MeshBuilder m)
    {
        m.Paint(Red, .4f).Lathe(new(0, -.48f, 0), 28, (0, 0), (.27f, 0), (.34f, .18f), (.35f, .32f), (.34f, .46f), (.27f, .64f), (0, .62f));
        foreach (float y in (float[])[-.36f, .04f])
            m.Paint(Brass, .9f).Hoop(new(0, y, 0), .32f, .028f);
        m.Paint(Cream, .3f).Ball(new(0, -.16f, .32f), new Vector3(.13f, .13f, .05f), 16);
        m.Tube([new(0, .12f, 0), new(.02f, .26f, 0), new(.12f, .36f, 0)], .022f);
        string[] sparks = [Yellow, Teal, "#FF8FA3"];
        var tip = new Vector3(.14f, .38f, 0);
        foreach ((int i, Vector3 way) in Ring(1, 8, (x, y) => new Vector3(x, y, 0)).Skip(1).Index())
            m.Paint(sparks[i % sparks.Length], .2f, .8f).Tube([tip + way * .04f, tip + way * .17f], along => .012f + .018f * along, 6);
    }

    private static void SurveyorsTripod(MeshBuilder m)
    {
        foreach (Vector3 way in GadgetKit.Around(3, 1))
        {
            Vector3 At(float down) => way * (.06f + .34f * down) + Vector3.UnitY * (.18f - .68f * down);
            m.Paint(Yellow, .4f).Tube([At(0), At(.62f)], .052f);
            m.Paint(Steel, .9f).Tube([At(.6f), At(1)], along => .036f - .018f * along);
        }
        m.Paint(Iron, .6f).Drum(new(0, .15f, 0), .17f, .09f);
        m.Paint(Brass, .95f).Drum(new(0, .22f, 0), .05f, .1f);
        m.Tube(Arch(.17f, -.17f, (x, y) => new Vector3(x, .48f + y, 0)), .04f);
    }
}
