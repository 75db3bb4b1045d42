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
        const float Pitch = 0.11f;
        m.Paint(Cream, 0.2f);
        foreach ((Vector2 from, Vector2 to) in corners.Zip(corners.Skip(1)))
        {
            int count = (int)MathF.Round(Vector2.Distance(from, to) / Pitch);
            Vector3 At(float stitch) => new(Vector2.Lerp(from, to, stitch / count), z);
            for (int i = 0; i < count; i++)
                m.Tube([At(i + 0.2f), At(i + 0.8f)], 0.014f, 6);
        }
    }

    private static void Buckle(MeshBuilder m, Vector3 at, float halfWidth)
    {
        m.Paint(Brass, 0.95f).Tube(Ring(1, 16, (x, y) => at + new Vector3(x * halfWidth, y * halfWidth * 0.7f, 0)), 0.024f, caps: false);
        m.Tube([at + new Vector3(0, halfWidth * 0.7f, 0.015f), at + new Vector3(0, -0.02f, 0.015f)], 0.016f);
    }

    private static void SidePocket(MeshBuilder m)
    {
        m.Paint("#3E9A5C", 0.2f).Box(new(0, -0.12f, 0), new(0.76f, 0.68f, 0.28f), 0.11f);
        m.Paint("#2C7648", 0.2f).Box(new(0, 0.12f, 0.02f), new(0.8f, 0.28f, 0.32f), 0.07f);
        Seam(m, 0.145f, new(-0.27f, -0.06f), new(-0.27f, -0.36f), new(0.27f, -0.36f), new(0.27f, -0.06f));
        m.Paint(Leather, 0.4f).Box(new(0, 0.02f, 0.18f), new(0.14f, 0.4f, 0.04f), 0.015f);
        Buckle(m, new(0, -0.04f, 0.21f), 0.1f);
        using MeshBuilder.Frame key = m.At(new(0.2f, 0.24f, -0.04f), roll: -18);
        m.Paint(Yellow, 0.95f).Tube([Vector3.Zero, new(0, 0.14f, 0)], 0.028f);
        m.Tube(Ring(0.075f, 14, (x, y) => new Vector3(x, 0.21f + y, 0)), 0.028f, caps: false);
    }

    private static void LeatherPatch(MeshBuilder m)
    {
        using (m.At(new(0, 0, -0.05f), roll: 12))
            m.Paint(Sacking, 0.05f).Extrude(Outline.RoundedRectangle(0.84f, 0.84f, 0.08f), 0.06f);
        using MeshBuilder.Frame askew = m.At(Vector3.Zero, roll: -8);
        m.Paint(Leather, 0.45f).Extrude(Outline.RoundedRectangle(0.68f, 0.68f, 0.12f), 0.1f, 0.03f);
        Seam(m, 0.055f, new(-0.24f, -0.24f), new(0.24f, -0.24f), new(0.24f, 0.24f), new(-0.24f, 0.24f), new(-0.24f, -0.24f));
        m.Paint(Brass, 0.95f).Ball(new(0, 0, 0.05f), new Vector3(0.09f, 0.09f, 0.04f), 16);
    }

    private static void BallOfYarn(MeshBuilder m)
    {
        var middle = new Vector3(0, -0.12f, 0);
        m.Paint("#12897C", 0.05f).Ball(middle, 0.33f, 20);
        foreach (float roll in (float[])[-40, 45])
        {
            using MeshBuilder.Frame winding = m.At(middle, pitch: roll / 2, roll: roll);
            float radius = roll < 0 ? 0.33f : 0.36f;
            foreach (float y in (float[])[-0.14f, -0.07f, 0, 0.07f, 0.14f])
                m.Paint(Teal, 0.05f).Hoop(new(0, y, 0), MathF.Sqrt(radius * radius - y * y), 0.032f);
        }
        foreach (int side in (int[])[-1, 1])
        {
            var head = new Vector3(side * 0.3f, 0.44f, 0);
            m.Paint(Silver, 0.98f).Tube([middle, head], 0.022f);
            m.Paint(Red, 0.7f).Ball(head, 0.06f);
        }
    }

    private static void PaddedStraps(MeshBuilder m)
    {
        foreach (int side in (int[])[-1, 1])
        {
            using MeshBuilder.Frame strap = m.At(new(side * 0.21f, 0, 0), roll: side * 8);
            m.Paint(Leather, 0.4f).Box(Vector3.Zero, new(0.15f, 0.96f, 0.05f), 0.02f);
            foreach (float y in (float[])[0, 0.15f, 0.3f])
                m.Paint(Blue, 0.2f).Box(new(0, y, 0.02f), new(0.28f, 0.17f, 0.17f), 0.07f);
            Buckle(m, new(0, -0.28f, 0.04f), 0.11f);
        }
        m.Paint(Leather, 0.4f).Box(new(0, 0.15f, 0), new(0.3f, 0.08f, 0.04f), 0.015f);
    }

    private static void FalseBottom(MeshBuilder m)
    {
        m.Paint(Plank, 0.2f).Box(new(0, -0.34f, 0), new(0.86f, 0.24f, 0.6f), 0.03f);
        m.Paint(Ink).Box(new(0, -0.22f, 0), new(0.74f, 0.02f, 0.48f), 0.005f);
        foreach ((int i, Vector3 coin) in GadgetKit.Scattered(7, 0.2f).Index())
            m.Paint(Yellow, 0.95f, 0.15f).Drum(coin with { X = coin.X * 1.3f, Y = -0.21f }, 0.095f, 0.05f + i % 3 * 0.05f);
        using MeshBuilder.Frame lid = m.At(new(0, -0.22f, -0.28f), pitch: -12);
        m.Paint(Frame, 0.2f).Box(new(0, 0.3f, 0), new(0.86f, 0.6f, 0.06f), 0.02f);
        m.Paint(Velvet, 0.1f).Box(new(0, 0.3f, 0.025f), new(0.7f, 0.44f, 0.04f), 0.015f);
    }

    private static void Rattle(MeshBuilder m)
    {
        using MeshBuilder.Frame shaken = m.At(Vector3.Zero, roll: -28);
        m.Paint(Red, 0.8f).Ball(new(0, 0.22f, 0), 0.3f, 24);
        m.Paint(Cream, 0.7f).Hoop(new(0, 0.22f, 0), 0.295f, 0.045f);
        m.Tube([new(0, -0.05f, 0), new(0, -0.34f, 0)], 0.05f, 12);
        foreach (Vector3 bell in GadgetKit.Around(6, 0.35f, 0.22f))
            m.Paint(Yellow, 0.95f).Ball(bell, 0.06f);
        m.Paint(Teal, 0.7f).Tube(Ring(0.11f, 18, (x, y) => new Vector3(x, y - 0.44f, 0)), 0.04f, caps: false);
    }

    private static void ToolLoops(MeshBuilder m)
    {
        m.Paint(Leather, 0.4f).Box(new(0, -0.12f, -0.06f), new(0.94f, 0.34f, 0.06f), 0.025f);
        foreach (float x in (float[])[-0.28f, 0, 0.28f])
            m.Paint("#D08A52", 0.4f).Box(new(x, -0.12f, 0.02f), new(0.19f, 0.18f, 0.18f), 0.05f);
        m.Paint(Frame, 0.3f).Tube([new(-0.28f, -0.44f, 0.02f), new(-0.28f, 0.26f, 0.02f)], 0.04f);
        m.Paint(Steel, 0.9f).Box(new(-0.28f, 0.3f, 0.02f), new(0.3f, 0.14f, 0.14f), 0.03f);
        m.Tube([new(0, -0.46f, 0.02f), new(0, 0.1f, 0.02f)], 0.022f);
        m.Tube([new(0.28f, -0.42f, 0.02f), new(0.28f, 0.18f, 0.02f)], 0.04f);
        m.Tube(Arch(0.1f, -0.13f, (x, y) => new Vector3(0.28f + x, 0.33f + y, 0.02f)), 0.042f);
        m.Paint(Red, 0.7f).Tube([new(0, 0.08f, 0.02f), new(0, 0.38f, 0.02f)], 0.06f, 10);
    }

    private static void BoltOfSilk(MeshBuilder m)
    {
        for (int fold = 0; fold < 7; fold++)
        {
            float x = (fold - 3) * 0.1f;
            m.Paint(fold % 2 == 0 ? Purple : "#B183FF", 0.95f)
                .Tube(
                    [
                        new(x, 0.26f, 0.12f),
                        new(x, -0.05f, 0.14f),
                        new(x * 1.1f + 0.04f, -0.28f, 0.16f),
                        new(x * 1.2f + 0.1f, -0.42f, 0.28f),
                    ],
                    0.062f
                );
        }
        using MeshBuilder.Frame roll = m.At(new(0, 0.26f, 0), roll: 90);
        m.Paint("#B183FF", 0.95f).Drum(new(0, -0.38f, 0), 0.2f, 0.76f);
        m.Paint(Brass, 0.9f).Drum(new(0, -0.48f, 0), 0.06f, 0.96f);
    }

    private static void TeaTray(MeshBuilder m)
    {
        using MeshBuilder.Frame upright = m.At(Vector3.Zero, pitch: 72);
        m.Paint(Silver, 0.98f).Lathe(Vector3.Zero, 36, (0, -0.03f), (0.32f, -0.03f), (0.43f, 0.05f), (0.41f, 0.06f), (0.31f, 0), (0, 0));
        m.Paint(Steel, 0.9f).Hoop(Vector3.Zero, 0.2f, 0.012f);
        foreach (Vector3 bead in GadgetKit.Around(22, 0.42f, 0.06f))
            m.Paint(Silver, 0.98f).Ball(bead, 0.034f, 8);
        foreach (int side in (int[])[-1, 1])
            m.Paint(Brass, 0.95f).Tube(Arch(0.14f, 0.15f, (across, away) => new Vector3(side * (0.41f + away), 0.05f, across)), 0.028f);
        m.Paint(Iron, 0.6f).Ball(new(0.1f, 0, 0.08f), new Vector3(0.055f, 0.025f, 0.055f));
    }

    private static void SpiritLevel(MeshBuilder m)
    {
        using MeshBuilder.Frame crooked = m.At(Vector3.Zero, roll: 24);
        m.Paint(Yellow, 0.5f).Box(Vector3.Zero, new(1, 0.34f, 0.16f), 0.03f);
        foreach (float x in (float[])[-0.48f, 0.48f])
            m.Paint(Iron, 0.4f).Box(new(x, 0, 0), new(0.1f, 0.37f, 0.19f), 0.03f);
        m.Box(Vector3.Zero, new(0.56f, 0.22f, 0.17f), 0.03f);
        m.Paint("#8FE03C", 0.98f, 0.35f).Tube([new(-0.23f, 0, 0.07f), new(0.23f, 0, 0.07f)], 0.075f, 14);
        m.Paint("#FFFFFF", 0.98f, 0.3f).Ball(new(0.1f, 0.015f, 0.12f), new Vector3(0.07f, 0.04f, 0.04f));
    }

    private static void CheekCushion(MeshBuilder m)
    {
        using MeshBuilder.Frame plumped = m.At(Vector3.Zero, pitch: -14, roll: 10);
        m.Paint(Velvet, 0.25f).Box(Vector3.Zero, new(0.76f, 0.66f, 0.2f), 0.1f);
        m.Ball(Vector3.Zero, new Vector3(0.37f, 0.32f, 0.2f), 24);
        m.Paint(Yellow, 0.7f).Ball(new(0, 0, 0.19f), new Vector3(0.06f, 0.06f, 0.035f));
        m.Tube(Ring(0.17f, 20, (x, y) => new Vector3(x * 1.15f, y, 0.17f)), 0.014f, caps: false);
        foreach (Vector3 corner in (Vector3[])[new(-0.35f, -0.3f, 0), new(0.35f, -0.3f, 0), new(0.35f, 0.3f, 0), new(-0.35f, 0.3f, 0)])
            m.Tube([corner, corner * 1.28f], along => 0.025f + 0.045f * along);
    }

    private static void OperaGlass(MeshBuilder m)
    {
        m.Paint(Brass, 0.95f).Box(new(0, 0.18f, 0), new(0.3f, 0.07f, 0.16f), 0.02f);
        m.Tube([new(0.36f, 0.16f, 0), new(0.42f, -0.2f, 0)], 0.022f);
        m.Paint(Cream, 0.9f).Tube([new(0.42f, -0.18f, 0), new(0.47f, -0.5f, 0)], 0.042f);
        foreach (float x in (float[])[-0.21f, 0.21f])
        {
            using MeshBuilder.Frame tube = m.At(new(x, 0.18f, 0), pitch: 90);
            m.Paint(Brass, 0.95f).Drum(new(0, -0.3f, 0), 0.09f, 0.2f);
            m.Hoop(new(0, 0.2f, 0), 0.18f, 0.03f);
            m.Paint(Velvet, 0.9f).Lathe(Vector3.Zero, 24, (0, -0.14f), (0.13f, -0.14f), (0.18f, 0.2f));
            m.Paint("#9FE6FF", 0.98f, 0.3f).Ball(new(0, 0.19f, 0), new Vector3(0.17f, 0.05f, 0.17f), 20);
        }
    }

    private static void BareRound(MeshBuilder m, Vector3 foot)
    {
        m.Paint(Brass, 0.95f).Drum(foot, 0.08f, 0.42f);
        m.Paint("#E8853E", 0.95f).Lathe(foot, 14, (0.068f, 0.42f), (0.06f, 0.54f), (0, 0.66f));
    }

    private static void RoomyClip(MeshBuilder m)
    {
        using MeshBuilder.Frame held = m.At(Vector3.Zero, roll: -10);
        for (int i = 0; i < 4; i++)
            BareRound(m, new(-0.27f + i * 0.18f, i == 3 ? -0.16f : -0.3f, 0));
        m.Paint(Navy, 0.7f).Box(new(0, -0.26f, 0), new(0.82f, 0.36f, 0.24f), 0.04f);
        m.Paint(Steel, 0.9f).Box(new(0, -0.26f, 0), new(0.66f, 0.07f, 0.26f), 0.02f);
    }

    private static void ClockOil(MeshBuilder m)
    {
        var foot = new Vector3(-0.08f, -0.46f, 0);
        m.Paint("#E8853E", 0.95f).Lathe(foot, 32, (0, 0), (0.34f, 0), (0.35f, 0.06f), (0.3f, 0.26f), (0.16f, 0.4f), (0.07f, 0.44f));
        m.Paint(Brass, 0.95f).Drum(foot + new Vector3(0, 0.42f, 0), 0.09f, 0.09f);
        m.Tube([new(-0.08f, 0.02f, 0), new(-0.04f, 0.26f, 0), new(0.12f, 0.42f, 0), new(0.36f, 0.46f, 0)], along =>
            0.055f - 0.035f * along
        );
        m.Paint(Yellow, 0.98f, 0.3f).Lathe(new(0.39f, 0.16f, 0), 14, (0, 0), (0.05f, 0.02f), (0.065f, 0.07f), (0, 0.21f));
        using MeshBuilder.Frame dial = m.At(foot + new Vector3(0, 0.19f, 0.32f), pitch: -14);
        m.Paint(Cream, 0.6f).Ball(Vector3.Zero, new Vector3(0.14f, 0.14f, 0.035f), 18);
        m.Paint(Ink).Tube([new(0, 0.1f, 0.03f), new(0, 0, 0.04f), new(0.07f, -0.03f, 0.03f)], 0.012f);
    }

    private static void Loader(MeshBuilder m)
    {
        using MeshBuilder.Frame held = m.At(Vector3.Zero, pitch: 20, roll: -24);
        foreach (Vector3 foot in GadgetKit.Around(6, 0.21f, -0.2f))
            BareRound(m, foot);
        m.Paint(Teal, 0.7f).Drum(new(0, -0.3f, 0), 0.34f, 0.22f);
        m.Paint(Steel, 0.9f).Drum(new(0, -0.48f, 0), 0.12f, 0.2f);
    }

    private static void LongBarrel(MeshBuilder m)
    {
        using MeshBuilder.Frame raised = m.At(Vector3.Zero, pitch: 22, roll: -45);
        m.Paint(Steel, 0.95f).Lathe(Vector3.Zero, 20, (0, -0.62f), (0.11f, -0.62f), (0.075f, 0.44f), (0.14f, 0.62f), (0.1f, 0.62f));
        m.Paint(Ink).Drum(new(0, 0.58f, 0), 0.105f, 0.035f);
        m.Paint(Navy, 0.7f).Drum(new(0, -0.64f, 0), 0.14f, 0.26f);
        foreach (float y in (float[])[-0.36f, 0, 0.36f])
            m.Paint(Brass, 0.95f).Hoop(new(0, y, 0), 0.1f - y * 0.05f, 0.03f);
        m.Paint(Red, 0.7f).Ball(new(-0.14f, 0.46f, 0), 0.045f);
    }

    private static void Pointer(MeshBuilder m)
    {
        using MeshBuilder.Frame raised = m.At(Vector3.Zero, roll: -45);
        m.Paint(Navy, 0.8f).Drum(new(0, -0.6f, 0), 0.1f, 0.5f);
        m.Paint(Brass, 0.95f).Lathe(Vector3.Zero, 20, (0.11f, -0.14f), (0.11f, -0.06f), (0.05f, 0.08f), (0, 0.08f));
        m.Hoop(new(0, -0.54f, 0), 0.1f, 0.022f);
        m.Paint(Red, 0.7f).Ball(new(0, -0.28f, 0.09f), 0.05f);
        m.Paint("#FF5363", 0.2f, 0.9f).Tube([new(0, 0.08f, 0), new(0, 0.46f, 0)], 0.02f);
        m.Ball(new(0, 0.46f, 0), 0.07f);
        m.Tube(Ring(0.16f, 20, (x, y) => new Vector3(x, 0.46f + y, 0)), 0.018f, caps: false);
    }

    private static void PowderKeg(MeshBuilder m)
    {
        m.Paint(Red, 0.4f)
            .Lathe(new(0, -0.48f, 0), 28, (0, 0), (0.27f, 0), (0.34f, 0.18f), (0.35f, 0.32f), (0.34f, 0.46f), (0.27f, 0.64f), (0, 0.62f));
        foreach (float y in (float[])[-0.36f, 0.04f])
            m.Paint(Brass, 0.9f).Hoop(new(0, y, 0), 0.32f, 0.028f);
        m.Paint(Cream, 0.3f).Ball(new(0, -0.16f, 0.32f), new Vector3(0.13f, 0.13f, 0.05f), 16);
        m.Tube([new(0, 0.12f, 0), new(0.02f, 0.26f, 0), new(0.12f, 0.36f, 0)], 0.022f);
        string[] sparks = [Yellow, Teal, "#FF8FA3"];
        var tip = new Vector3(0.14f, 0.38f, 0);
        foreach ((int i, Vector3 way) in Ring(1, 8, (x, y) => new Vector3(x, y, 0)).Skip(1).Index())
        {
            m.Paint(sparks[i % sparks.Length], 0.2f, 0.8f)
                .Tube([tip + way * 0.04f, tip + way * 0.17f], along => 0.012f + 0.018f * along, 6);
        }
    }

    private static void SurveyorsTripod(MeshBuilder m)
    {
        foreach (Vector3 way in GadgetKit.Around(3, 1))
        {
            Vector3 At(float down) => way * (0.06f + 0.34f * down) + Vector3.UnitY * (0.18f - 0.68f * down);
            m.Paint(Yellow, 0.4f).Tube([At(0), At(0.62f)], 0.052f);
            m.Paint(Steel, 0.9f).Tube([At(0.6f), At(1)], along => 0.036f - 0.018f * along);
        }
        m.Paint(Iron, 0.6f).Drum(new(0, 0.15f, 0), 0.17f, 0.09f);
        m.Paint(Brass, 0.95f).Drum(new(0, 0.22f, 0), 0.05f, 0.1f);
        m.Tube(Arch(0.17f, -0.17f, (x, y) => new Vector3(x, 0.48f + y, 0)), 0.04f);
    }
}
