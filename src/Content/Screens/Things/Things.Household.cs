using Content.Gadgets;
using static Content.Gadgets.Paints;

namespace Content.Screens;

// The gadgets that could have come from any cupboard.
internal static partial class Things
{
    private static void Thumper(MeshBuilder m)
    {
        m.Put(Traps.ThumperFrame, new(0, -0.5f, 0), 0.88f, 60);
        m.Put(Traps.Boot, new(0, -0.18f, 0), 1.05f, 60);
    }

    private static void EarTrumpet(MeshBuilder m)
    {
        using MeshBuilder.Frame stand = m.At(new(0, -0.5f, 0), yaw: -35, scale: 0.85f);
        Traps.Tripod(m);
        Traps.Horn(m, "#C9D4EC");
    }

    private static void Plasters(MeshBuilder m)
    {
        m.Paint(Cream, 0.6f).Box(new(0, -0.1f, 0), new(0.86f, 0.6f, 0.32f), 0.08f);
        m.Paint(Steel, 0.9f).Box(new(0, -0.1f, 0), new(0.88f, 0.62f, 0.04f), 0.015f);
        m.Paint(Red, 0.5f).Tube(Arch(0.17f, 0.17f, (x, y) => new Vector3(x, 0.19f + y, 0)), 0.04f);
        foreach (float roll in (float[])[-35, 35])
        {
            using MeshBuilder.Frame plaster = m.At(new(0, -0.1f, 0), roll: roll);
            m.Paint("#F0A878").Extrude(Outline.RoundedRectangle(0.6f, 0.17f, 0.08f), 0.36f + roll * 0.0003f, 0.01f);
            m.Paint(Red).Box(Vector3.Zero, new(0.14f, 0.12f, 0.39f + roll * 0.0003f), 0.015f);
        }
    }

    private static void Tonic(MeshBuilder m)
    {
        m.Paint("#E0447A", 0.98f, 0.12f).Box(new(0, -0.17f, 0), new(0.52f, 0.62f, 0.28f), 0.11f);
        m.Drum(new(0, 0.12f, 0), 0.09f, 0.2f);
        m.Paint(Brass, 0.9f).Hoop(new(0, 0.3f, 0), 0.1f, 0.028f);
        m.Paint("#FFD3E0", 0.98f).Ball(new(0, 0.42f, 0), 0.1f, 14);
        m.Paint(Cream, 0.3f).Box(new(0, -0.17f, 0), new(0.38f, 0.34f, 0.3f), 0.015f);
        foreach (float z in (float[])[-0.155f, 0.155f])
        {
            m.Paint(Red).Tube([new(-0.16f, -0.18f, z), new(-0.07f, -0.18f, z), new(-0.03f, -0.06f, z)], 0.015f);
            m.Tube([new(-0.03f, -0.06f, z), new(0.03f, -0.29f, z)], 0.015f);
            m.Tube([new(0.03f, -0.29f, z), new(0.07f, -0.18f, z), new(0.16f, -0.18f, z)], 0.015f);
        }
    }

    private static void Grease(MeshBuilder m)
    {
        m.Paint(Steel, 0.9f).Drum(new(0, -0.45f, 0), 0.38f, 0.44f);
        m.Hoop(new(0, -0.01f, 0), 0.38f, 0.025f);
        m.Paint(Blue, 0.5f).Drum(new(0, -0.37f, 0), 0.39f, 0.27f);
        m.Paint(Cream).Ball(new(0, -0.235f, 0.36f), new Vector3(0.16f, 0.1f, 0.045f), 16);
        m.Paint(Yellow, 0.95f).Ball(Vector3.Zero, new Vector3(0.35f, 0.09f, 0.35f), 24);
        m.Tube(
            [
                .. Coil(Vector3.Zero, 0.2f, 0.34f, turns: 3)
                    .Select(spot => new Vector3(spot.X * (1 - spot.Y * 2.9f), spot.Y + 0.04f, spot.Z * (1 - spot.Y * 2.9f))),
            ],
            along => 0.09f - 0.06f * along
        );
        m.Tube([new(0.2f, 0.03f, 0.27f), new(0.24f, 0, 0.33f), new(0.24f, -0.17f, 0.33f)], along => 0.03f + 0.015f * along);
    }

    private static void WashingMachine(MeshBuilder m)
    {
        m.Paint("#E4EBFA", 0.6f).Box(new(0, -0.1f, 0), new(0.68f, 0.76f, 0.58f), 0.06f);
        m.Paint(Teal, 0.5f).Box(new(0, 0.18f, 0.01f), new(0.7f, 0.14f, 0.58f), 0.03f);
        m.Paint(Red, 0.7f).Ball(new(0.21f, 0.18f, 0.3f), 0.048f);
        m.Paint(Steel, 0.95f).Tube(Ring(0.21f, 24, (x, y) => new Vector3(x, y - 0.18f, 0.29f)), 0.04f, caps: false);
        m.Paint("#4FA8FF", 0.98f, 0.25f).Ball(new(0, -0.18f, 0.28f), new Vector3(0.2f, 0.2f, 0.07f), 20);
        foreach ((int i, Vector3 bubble) in GadgetKit.Scattered(7, 0.26f).Index())
            m.Paint("#CFEFFF", 0.98f, 0.15f).Ball(bubble + Vector3.UnitY * (0.33f + i % 3 * 0.05f), 0.11f - i * 0.008f, 14);
    }

    private static void Handbell(MeshBuilder m)
    {
        using MeshBuilder.Frame ringing = m.At(Vector3.Zero, roll: -16);
        m.Paint(Brass, 0.95f)
            .Lathe(
                Vector3.Zero,
                32,
                (0, -0.3f),
                (0.33f, -0.4f),
                (0.37f, -0.38f),
                (0.27f, -0.26f),
                (0.22f, -0.04f),
                (0.15f, 0.07f),
                (0, 0.1f)
            );
        m.Paint(Iron, 0.7f).Ball(new(0.1f, -0.42f, 0), 0.08f);
        m.Paint("#8A4F3C", 0.5f).Lathe(Vector3.Zero, 18, (0.06f, 0.08f), (0.04f, 0.2f), (0.085f, 0.42f), (0.06f, 0.5f), (0, 0.52f));
        m.Paint(Red, 0.5f).Hoop(new(0, 0.12f, 0), 0.07f, 0.035f);
    }

    private static void Magnifier(MeshBuilder m)
    {
        using MeshBuilder.Frame held = m.At(new(-0.08f, 0.16f, 0), roll: 30);
        m.Paint(Brass, 0.95f).Tube(Ring(0.3f, 32, (x, y) => new Vector3(x, y, 0)), 0.05f, 10, caps: false);
        m.Paint(Cream, 0.98f).Ball(Vector3.Zero, new Vector3(0.29f, 0.29f, 0.05f), 24);
        m.Paint(Teal, 0.98f).Ball(new(0.04f, 0, 0), new Vector3(0.15f, 0.15f, 0.065f), 20);
        m.Paint(Ink, 0.98f).Ball(new(0.05f, 0, 0), new Vector3(0.08f, 0.08f, 0.075f), 16);
        m.Paint("#8A4F3C", 0.5f).Tube([new(0, -0.33f, 0), new(0, -0.72f, 0)], along => 0.045f + 0.025f * along, 12);
    }

    private static void FuseBlower(MeshBuilder m)
    {
        m.Paint(Navy, 0.6f).Drum(new(0, -0.48f, 0), 0.34f, 0.14f);
        m.Paint(Steel, 0.9f).Drum(new(0, -0.36f, 0), 0.11f, 0.5f);
        m.Paint("#E8853E", 0.95f).Tube(Coil(new(0, -0.32f, 0), 0.14f, 0.42f, turns: 7), 0.03f);
        m.Paint("#9FE6FF", 0.9f, 0.6f, 0.1f).Ball(new(0, 0.27f, 0), 0.19f, 22);
        foreach (Vector3 way in GadgetKit.Around(5, 1))
        {
            Vector3 At(float reach, float height) => way * reach + Vector3.UnitY * height;
            m.Paint(Yellow, 0.2f, 0.9f)
                .Tube([At(0.17f, 0.3f), At(0.3f, 0.42f), At(0.32f, 0.28f), At(0.46f, 0.38f)], along => 0.028f - 0.02f * along, 6);
        }
    }

    private static void Easel(MeshBuilder m)
    {
        string[] paints = [Red, Cream, Yellow, Blue, Teal, Purple, Cream];
        foreach (Vector3 foot in (Vector3[])[new(-0.3f, -0.5f, 0.03f), new(0.3f, -0.5f, 0.03f), new(0, -0.5f, -0.36f)])
            m.Paint(Plank).Tube([foot, new(0, 0.52f, -0.06f)], 0.028f);
        m.Paint(Brass, 0.8f).Box(new(0, 0.1f, 0.05f), new(0.74f, 0.6f, 0.06f), 0.02f);
        for (int i = 0; i < 20; i++)
        {
            m.Paint(paints[i * i % paints.Length], 0.4f)
                .Box(new(-0.26f + i % 5 * 0.13f, -0.08f + i / 5 * 0.12f, 0.08f), new(0.125f, 0.115f, 0.04f + i % 3 * 0.02f), 0.008f);
        }
    }

    private static void SpareCan(MeshBuilder m)
    {
        m.Put(Can, new(-0.14f, -0.12f, 0.06f), 0.78f, 0);
        m.Paint(Plank).Box(new(0.24f, -0.04f, -0.12f), new(0.06f, 0.88f, 0.06f), 0.015f);
        using MeshBuilder.Frame sign = m.At(new(0.2f, 0.33f, -0.08f), roll: 14);
        m.Paint(Teal, 0.3f)
            .Extrude([new(-0.3f, 0), new(-0.16f, -0.11f), new(0.26f, -0.11f), new(0.26f, 0.11f), new(-0.16f, 0.11f)], 0.05f, 0.012f);
    }

    private static void Loudhailer(MeshBuilder m)
    {
        m.Paint(Iron, 0.5f).Box(new(-0.14f, -0.26f, -0.06f), new(0.11f, 0.4f, 0.11f), 0.035f);
        using MeshBuilder.Frame cone = m.At(new(-0.36f, -0.02f, -0.16f), yaw: 62, pitch: 76);
        m.Paint(Red, 0.6f).Lathe(Vector3.Zero, 28, (0, 0), (0.13f, 0), (0.14f, 0.26f), (0.11f, 0.28f));
        m.Paint(Cream, 0.6f).Lathe(Vector3.Zero, 28, (0.11f, 0.26f), (0.19f, 0.52f), (0.34f, 0.74f));
        m.Paint(Red, 0.6f).Hoop(new(0, 0.74f, 0), 0.34f, 0.03f);
        m.Paint(Navy).Lathe(Vector3.Zero, 28, (0.33f, 0.74f), (0.08f, 0.5f), (0.06f, 0.68f), (0, 0.7f));
    }

    private static void Thread(MeshBuilder m)
    {
        foreach (float y in (float[])[-0.46f, 0.2f])
            m.Paint(Frame, 0.3f).Drum(new(0, y, 0), 0.33f, 0.08f);
        m.Paint(Red, 0.4f, 0.12f).Drum(new(0, -0.4f, 0), 0.23f, 0.62f);
        m.Tube(Coil(new(0, -0.36f, 0), 0.24f, 0.54f, turns: 9), 0.03f, 6);
        m.Tube([new(0.25f, 0.1f, 0.1f), new(0.44f, 0.12f, 0.12f), new(0.46f, 0.36f, 0.05f), new(0.25f, 0.52f, 0)], 0.014f, 6);
        m.Paint("#E4EBFA", 0.98f).Tube([new(0.02f, 0.24f, 0), new(0.22f, 0.49f, 0)], along => 0.008f + 0.014f * along);
        m.Tube(Ring(0.04f, 12, (x, y) => new Vector3(0.245f + x, 0.52f + y, 0)), 0.012f, caps: false);
    }

    private static void Coffee(MeshBuilder m)
    {
        m.Paint(Cream, 0.8f).Lathe(new(0, -0.46f, 0), 36, (0, 0), (0.24f, 0), (0.46f, 0.08f), (0.45f, 0.1f), (0.22f, 0.05f), (0, 0.05f));
        m.Paint(Red, 0.8f).Lathe(new(0, -0.42f, 0), 36, (0.15f, 0), (0.26f, 0.1f), (0.32f, 0.46f));
        m.Tube(Ring(0.12f, 18, (x, y) => new Vector3(0.37f + x, y - 0.16f, 0)), 0.036f, caps: false);
        m.Paint(Cream, 0.8f).Hoop(new(0, 0.04f, 0), 0.31f, 0.025f);
        m.Paint("#4A2A1E", 0.98f).Drum(new(0, 0, 0), 0.3f, 0.03f);
        foreach (float x in (float[])[-0.14f, 0, 0.14f])
        {
            m.Paint("#E4EBFA", 0, 0.3f)
                .Tube(Coil(new(x, 0.1f, 0), 0.04f, 0.42f - MathF.Abs(x), turns: 2), along => 0.008f + 0.026f * MathF.Sin(along * MathF.PI));
        }
    }

    private static void Bouquet(MeshBuilder m)
    {
        m.Paint(Cream, 0.3f).Lathe(Vector3.Zero, 9, (0, -0.5f), (0.1f, -0.5f), (0.05f, -0.3f), (0.36f, 0.14f), (0, 0.1f));
        m.Paint(Purple, 0.5f).Hoop(new(0, -0.3f, 0), 0.07f, 0.04f);
        m.Paint("#2F9A5A").LeafBall(new(0, 0.12f, 0), 0.22f, seed: 5, Colour.Hex("#8FE07A"));
        foreach ((int i, Vector3 spot) in GadgetKit.Around(6, 0.25f, 0.23f).Append(new(0, 0.38f, 0)).Index())
        {
            foreach (Vector3 petal in GadgetKit.Around(5, 0.065f))
                m.Paint(i % 2 == 0 ? Red : "#FF8FA3", 0.3f).Ball(spot + petal, new Vector3(0.065f, 0.08f, 0.065f), 10);
            m.Paint(Yellow).Ball(spot + Vector3.UnitY * 0.06f, 0.045f, 10);
        }
    }

    private static void Tissues(MeshBuilder m)
    {
        m.Paint("#6F96FF", 0.4f).Box(new(0, -0.26f, 0), new(0.82f, 0.42f, 0.48f), 0.04f);
        m.Paint(Cream, 0.4f).Box(new(0, -0.26f, 0), new(0.83f, 0.1f, 0.49f), 0.02f);
        m.Paint(Ink).Ball(new(0, -0.05f, 0), new Vector3(0.26f, 0.012f, 0.11f), 18);
        foreach (float yaw in (float[])[-20, 30])
        {
            using MeshBuilder.Frame tissue = m.At(new(0, -0.06f, 0), yaw);
            m.Paint("#FFFFFF")
                .Extrude(
                    [new(-0.13f, 0), new(0.13f, 0), new(0.27f, 0.26f), new(0.08f, 0.3f), new(-0.04f, 0.46f), new(-0.25f, 0.24f)],
                    0.05f,
                    0.02f
                );
        }
        foreach (Vector3 germ in (Vector3[])[new(0.38f, 0.34f, 0.08f), new(-0.38f, 0.2f, 0.12f), new(0.2f, 0.5f, -0.05f)])
            m.Paint("#8FD13C", 0.8f, 0.2f).Ball(germ, 0.06f);
    }
}
