/*
 * Models the workshop venue: floor and wall, a board with tools and a drawing, a stocked bench,
 * and the turntable at the origin. Build is the model of Venue.Workshop and runs with z mirrored,
 * so the wall at negative z ends up behind the turntable; the venue's own Lights are not mirrored.
 * Paint, Jitter and Occludes carry over from one helper to the next, so Room and Bench put Jitter
 * back to 0 for what follows.
 */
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
        m.Jitter = 0.13f;
        for (int i = -16; i <= 16; i++)
        {
            for (int k = 0; k < 4; k++)
            {
                // Odd columns start 0.9 further on, so the ends of neighbouring boards don't line
                // up. i & 1 is 1 for negative odd i too, where i % 2 would be -1.
                m.PaintFloor(i % 2 == 0 ? "#614759" : "#574052", 0.42f)
                    .Slab(new(i * 0.34f, -0.05f, -2.6f + k * 2.2f + (i & 1) * 0.9f), new Vector3(0.332f, 0.1f, 2.19f), 0.013f);
            }
        }

        m.Jitter = 0;
        m.Occludes = true;
        m.Paint("#32355C", 0.1f).Box(new(0, 2.2f, -3.05f), new(13, 4.8f, 0.3f), 0.02f);
        m.Occludes = false;
        m.Bricks(-2.88f, -5.6f, 5.8f, 4.2f, "#55588A", "#6A6492");
    }

    private static void Board(MeshBuilder m)
    {
        m.Occludes = true;
        m.Paint("#7A5142", 0.2f).Box(new(-0.1f, 2.02f, -2.76f), new(3.9f, 1.34f, 0.09f), 0.03f);
        m.Occludes = false;
        m.Paint("#9A6A45", 0.25f);
        foreach (int side in (int[])[-1, 1])
        {
            m.Box(new(-0.1f, 2.02f + side * 0.68f, -2.73f), new(4.04f, 0.10f, 0.14f), 0.025f);
            m.Box(new(-0.1f + side * 1.97f, 2.02f, -2.73f), new(0.10f, 1.44f, 0.14f), 0.025f);
        }
        m.Paint("#4A302E", 0.05f);
        for (int x = -12; x <= 12; x++)
        {
            // The board's front is at -2.76 + 0.045 = -2.715, so 0.008 of each dot stands out of
            // it. Set that much further back, the dots would be lost in the wood.
            for (int y = -3; y <= 3; y++)
                m.Box(new(-0.1f + x * 0.15f, 2.02f + y * 0.17f, -2.712f), new(0.022f, 0.022f, 0.01f), 0.004f);
        }
    }

    private static void Tools(MeshBuilder m)
    {
        using (m.At(new(-1.72f, 2.0f, -2.64f), roll: 5))
        {
            m.Paint("#B98655", 0.3f).Tube([new(0, -0.42f, 0), new(0, 0.22f, 0)], 0.035f, 10);
            m.Paint("#7F93A8", 0.9f).Box(new(0, 0.26f, 0), new(0.32f, 0.12f, 0.12f), 0.03f);
        }
        using (m.At(new(-1.22f, 2.05f, -2.64f), roll: -3))
        {
            m.Paint("#93A7B8", 0.92f).Box(new(0, -0.08f, 0), new(0.08f, 0.62f, 0.05f), 0.02f);
            using (m.At(new(0, 0.30f, 0), pitch: 90))
            {
                // The pitch of 90 stands the ring upright. Its arc covers 298 degrees and leaves
                // 62 open as the jaw. The profile stays off the axis, so it has to end on its
                // first point to close the inner wall.
                m.LatheArc(Vector3.Zero, 18, 120, 418, [(0.07f, -0.03f), (0.14f, -0.03f), (0.14f, 0.03f), (0.07f, 0.03f), (0.07f, -0.03f)]);
            }
        }
        using (m.At(new(-0.74f, 2.02f, -2.64f), roll: 3))
        {
            m.Paint("#C8503C", 0.4f)
                .Tube([new(-0.02f, -0.46f, 0), new(0, 0.30f, 0), new(0.05f, 0.40f, 0.0f), new(0.14f, 0.40f, 0)], 0.03f, 10);
        }
        using (m.At(new(1.46f, 2.12f, -2.64f)))
        {
            m.Paint("#C9A878", 0.1f);
            for (int k = 0; k < 4; k++)
            {
                // Radii grow by 0.022 while the tube is 0.042 thick, so every other ring comes
                // forward by 0.03 to keep them from sinking deep into each other.
                m.Tube(
                    Things.Ring(0.19f + k * 0.022f, 24, (x, y) => new Vector3(x, y * 1.25f - 0.04f, k % 2 * 0.03f)),
                    0.021f,
                    7,
                    caps: false
                );
            }
        }
        using (m.At(new(0.98f, 2.0f, -2.64f), roll: -6))
        {
            m.Paint("#B98655", 0.3f).Box(new(0, -0.30f, 0), new(0.10f, 0.26f, 0.06f), 0.03f);
            m.Paint("#93A7B8", 0.92f)
                .Extrude([new(-0.06f, -0.16f), new(0.06f, -0.16f), new(0.11f, 0.44f), new(-0.03f, 0.44f)], 0.02f, 0.006f);
        }
    }

    private static void PlanOfAVaultDoor(MeshBuilder m)
    {
        using (m.At(new(0.12f, 2.06f, -2.69f), roll: 2))
        {
            m.Paint("#2F62C8", 0.1f, 0.18f).Box(Vector3.Zero, new(0.96f, 0.84f, 0.02f), 0.006f);
            m.Paint("#BFD8FF", 0.1f, 1f, 0);
            for (int k = 0; k < 3; k++)
            {
                m.Tube(Things.Ring(0.12f + k * 0.1f, 32, (x, y) => new Vector3(x, y, 0.013f)), 0.005f, 4, caps: false);
            }
            for (int i = 0; i < 8; i++)
            {
                // Eight spokes, 45 degrees apart and turned by 0.2 radians, run from the inner
                // ring to the outer one; 0.12 and 0.32 must follow the radii in the loop above.
                float a = MathF.Tau * i / 8 + 0.2f;
                m.Tube(
                    [new(MathF.Cos(a) * 0.12f, MathF.Sin(a) * 0.12f, 0.013f), new(MathF.Cos(a) * 0.32f, MathF.Sin(a) * 0.32f, 0.013f)],
                    0.005f,
                    4
                );
            }
            m.Paint("#E5304B", 0.5f);
            foreach (int side in (int[])[-1, 1])
                m.Ball(new(side * 0.43f, 0.37f, 0.02f), 0.03f, 10);
        }
    }

    private static void Bench(MeshBuilder m)
    {
        m.Jitter = 0.10f;
        m.Occludes = true;
        for (int i = 0; i < 4; i++)
        {
            m.Paint("#9A6A45", 0.35f).Box(new(0, 0.86f, -2.62f + i * 0.235f), new(7.4f, 0.10f, 0.228f), 0.022f);
        }
        m.Occludes = false;
        // Fills the front from 0.67, where the cabinets end, to 0.81, the underside of the boards;
        // these heights have to change together.
        m.Paint("#6B4433", 0.2f).Box(new(0, 0.74f, -1.86f), new(7.3f, 0.14f, 0.08f), 0.02f);
        m.Occludes = true;
        for (int i = -3; i <= 3; i++)
        {
            // Only even i gives a cabinet, at x -2.3, 0 and 2.3. The remainder of -3 is -1, so the
            // test is against 0.
            if (i % 2 == 0)
            {
                m.Paint("#5A4A70", 0.2f).Box(new(i * 1.15f, 0.34f, -2.2f), new(1.05f, 0.66f, 0.68f), 0.03f);
                for (int k = 0; k < 2; k++)
                {
                    m.Paint("#6E5C88", 0.25f).Box(new(i * 1.15f, 0.20f + k * 0.30f, -1.855f), new(0.96f, 0.26f, 0.05f), 0.02f);
                    m.Paint("#E0A84A", 0.95f).Ball(new(i * 1.15f, 0.20f + k * 0.30f, -1.81f), 0.045f, 12);
                }
            }
        }
        m.Occludes = false;
        m.Jitter = 0;
    }

    private static void Stock(MeshBuilder m)
    {
        // Heights are set by hand above the bench top, which is at 0.91. Cash and Duffel lie on
        // the two crates and must be moved along with them.
        m.Put(Things.Safes[1], new Vector3(-2.75f, 1.22f, -2.3f), 0.64f, 20);
        m.Put(Things.Case, new Vector3(2.7f, 1.14f, -2.3f), 0.62f, -17);
        m.Put(Things.Antidote, new Vector3(1.75f, 1.10f, -2.25f), 0.40f, 11);
        m.Put(Things.Can, new Vector3(2.05f, 1.07f, -2.05f), 0.34f, 29);
        m.Put(Things.Gold, new Vector3(-1.9f, 1.08f, -2.2f), 0.40f, 6);
        Props.Crate(m, new Vector3(-3.9f, 0, -0.9f), 17, 0.95f);
        Props.Crate(m, new Vector3(3.95f, 0, -0.8f), -14, 1.0f);
        m.Put(Things.Cash, new Vector3(3.9f, 1.27f, -0.85f), 0.62f, -11);
        m.Put(Things.Duffel, new Vector3(-3.85f, 1.18f, -0.9f), 0.60f, 23);
    }

    private static void Plinth(MeshBuilder m)
    {
        m.Paint("#3E4871", 0.6f);
        m.Occludes = true;
        m.Lathe(Vector3.Zero, 64, (1.02f, 0), (1.06f, 0.05f), (1.04f, 0.14f), (0.96f, 0.20f));
        m.Occludes = false;
        // The base is open at the top. This rim covers its edge at 0.96 and reaches in to 0.88,
        // over the edge of the disc that closes the middle, and it rises 0.02 above that disc.
        m.Paint("#E0A84A", 0.95f).Lathe(Vector3.Zero, 64, (0.965f, 0.19f), (0.95f, 0.225f), (0.89f, 0.225f), (0.88f, 0.20f));
        m.Paint("#4A568C", 0.75f).Lathe(Vector3.Zero, 64, (0.885f, 0.205f), (0, 0.205f));
    }
}
