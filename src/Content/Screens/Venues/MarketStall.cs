/*
 * Models the market venue, from paving and back wall to counter, awning, shelves, goods and
 * lanterns. Build is the model of Venue.Market, which calls it in a frame at the venue's origin
 * with z mirrored, so +z here points at the camera. The helpers share one MeshBuilder, whose
 * paint, Jitter and Occludes stay as last set, so the order of statements matters. Street and
 * Counter put Jitter back to 0, and a helper that turns Occludes on turns it off again.
 */
using Content.Levels;

namespace Content.Screens;

/// <summary>A stall in a side street, with room for a dealer behind its counter.</summary>
internal static class MarketStall
{
    public static void Build(MeshBuilder m)
    {
        Street(m);
        Counter(m);
        Awning(m);
        Shelves(m);
        Goods(m);
        Lanterns(m);
    }

    private static void Street(MeshBuilder m)
    {
        m.Jitter = 0.13f;
        for (int x = -14; x <= 21; x++)
        {
            for (int z = -6; z <= 9; z++)
            {
                // The colour hangs on x and z alone, and odd rows move by half a pitch. z & 1 is 1
                // for -5 as well, where z % 2 would give -1 and shift that row the wrong way.
                m.PaintFloor(Maths.Hash(x, z) > 0.5f ? "#4A4668" : "#413E60", 0.5f)
                    .Slab(new(x * 0.44f + (z & 1) * 0.22f, -0.05f, z * 0.44f), new Vector3(0.425f, 0.1f, 0.425f), 0.05f);
            }
        }

        m.Jitter = 0;
        m.Occludes = true;
        m.Paint("#2E2C52", 0.1f).Box(new(1.4f, 2.4f, -2.6f), new(15.8f, 5, 0.3f), 0.02f);
        m.Occludes = false;
        m.Bricks(-2.43f, -5.6f, 9.1f, 4.6f, "#514D7C", "#655A86");
        Props.Window(m, new Vector3(-3.6f, 2.35f, -2.36f), 0.9f, 1.3f, arched: true, lit: true, 4);
        Props.Window(m, new Vector3(3.4f, 2.45f, -2.36f), 0.9f, 1.3f, arched: true, lit: false, 9);
    }

    private static void Counter(MeshBuilder m)
    {
        m.Jitter = 0.10f;
        m.Occludes = true;
        m.Paint("#6B4433", 0.2f).Box(new(0, 0.40f, -0.25f), new(2.9f, 0.76f, 0.62f), 0.03f);
        m.Occludes = false;
        for (int i = 0; i < 11; i++)
        {
            // Eleven planks run from -1.37 to 1.37. Their backs, at z 0.045, lie inside the body,
            // whose front is at 0.06, so no slit shows behind them.
            m.Paint("#8A5C42", 0.25f).Box(new(-1.37f + i * 0.274f, 0.40f, 0.07f), new(0.262f, 0.74f, 0.05f), 0.015f);
        }
        m.Paint("#B98655", 0.4f).Box(new(0, 0.83f, -0.22f), new(3.2f, 0.10f, 0.88f), 0.03f);
        m.Jitter = 0;
        m.Paint("#E0A84A", 0.95f);
        foreach (int side in (int[])[-1, 1])
            m.Box(new(side * 1.42f, 0.40f, 0.10f), new(0.10f, 0.74f, 0.05f), 0.015f);
        using (m.At(new(0, 0.42f, 0.11f)))
        {
            m.Paint("#8E5BE8", 0.4f).Extrude(Outline.RoundedRectangle(0.86f, 0.42f, 0.10f), 0.05f, 0.015f);
            m.Paint("#FFC84A", 0.6f);
            // Lengths in this frame shrink to 0.16, so the outline from -0.95 to 0.95 comes out
            // 0.304 wide on a plate of 0.86.
            using (m.At(new(0, 0, 0.03f), scale: 0.16f))
            {
                m.Extrude(
                    [
                        new(-0.95f, 0.42f),
                        new(-0.5f, 0.56f),
                        new(0, 0.38f),
                        new(0.5f, 0.56f),
                        new(0.95f, 0.42f),
                        new(0.82f, -0.24f),
                        new(0.42f, -0.50f),
                        new(0, -0.20f),
                        new(-0.42f, -0.50f),
                        new(-0.82f, -0.24f),
                    ],
                    0.2f,
                    0.05f
                );
                m.Paint("#4A2A8C", 0.4f);
                foreach (int side in (int[])[-1, 1])
                {
                    using (m.At(new(side * 0.43f, 0.07f, 0.10f), roll: -side * 13))
                    {
                        m.Extrude(Outline.RoundedRectangle(0.42f, 0.25f, 0.12f), 0.05f, 0.01f);
                    }
                }
            }
        }
    }

    private static void Awning(MeshBuilder m)
    {
        m.Paint("#7A5238", 0.3f);
        foreach (int side in (int[])[-1, 1])
        {
            // Poles of 2.28 in front and 2.75 behind, 1.62 apart, slope by about 16 degrees and so
            // meet cloth pitched by 17; change heights and pitch together.
            m.Tube([new(side * 1.55f, 0, 0.12f), new(side * 1.55f, 2.28f, 0.12f)], 0.045f, 10);
            m.Tube([new(side * 1.55f, 0, -1.5f), new(side * 1.55f, 2.75f, -1.5f)], 0.045f, 10);
        }
        for (int i = 0; i < 12; i++)
        {
            m.Paint(i % 2 == 0 ? "#7B4FD0" : "#F4E9D2", 0.15f);
            // Centres run from -1.705 to 1.705. A strip is 0.312 wide on a pitch of 0.31, so
            // neighbours overlap by 0.002 and leave no gap.
            float x = -1.705f + i * 0.31f;
            using (m.At(new(x, 2.52f, -0.62f), pitch: 17))
            {
                m.Box(Vector3.Zero, new(0.312f, 0.05f, 1.86f), 0.012f);
            }
            using (m.At(new(x, 2.19f, 0.29f), pitch: 90))
            {
                m.LatheArc(new(0, -0.012f, 0), 14, 0, 180, [(0, 0.0f), (0.155f, 0), (0.155f, 0.03f), (0, 0.03f)]);
            }
        }
    }

    private static void Shelves(MeshBuilder m)
    {
        for (int k = 0; k < 2; k++)
        {
            m.Paint("#7A5238", 0.25f);
            m.Occludes = true;
            m.Box(new(0, 1.20f + k * 0.62f, -2.16f), new(3.1f, 0.06f, 0.40f), 0.015f);
            m.Occludes = false;
        }
        Action<MeshBuilder>[] goods =
        [
            Things.Antidote,
            Things.Can,
            Things.Smoke,
            Things.Mine,
            Things.Safes[3],
            Things.Thermal,
            Things.Safes[4],
            Things.Jammer,
            Things.Gold,
            Things.Token,
            Things.Decoy,
            Things.Case,
        ];
        // Six to a shelf, the upper one first: i = 7 gives column 1 of the lower shelf, at x -0.79
        // and y 1.44, turned by 11. Both heights lie 0.21 above their board. A thirteenth thing
        // would land at y 0.82, where there is no shelf.
        for (int i = 0; i < goods.Length; i++)
            m.Put(goods[i], new Vector3(-1.32f + i % 6 * 0.53f, 2.06f - i / 6 * 0.62f, -2.14f), 0.4f, 17 - i % 6 * 6);
    }

    private static void Goods(MeshBuilder m)
    {
        m.Put(Things.Case, new Vector3(-1.10f, 1.08f, -0.20f), 0.50f, 20);
        m.Put(Things.Gold, new Vector3(1.16f, 1.06f, -0.12f), 0.42f, 11);
        m.Put(Things.IceRound, new Vector3(0.76f, 1.08f, -0.05f), 0.34f, 11);
        Props.Crate(m, new Vector3(-2.3f, 0, 0.35f), 14, 0.82f);
        Props.Crate(m, new Vector3(2.4f, 0, 0.15f), -17, 0.92f);
        m.Put(Things.Duffel, new Vector3(2.35f, 1.10f, 0.15f), 0.56f, -17);
        m.Put(Things.Rocket, new Vector3(-2.35f, 1.10f, 0.3f), 0.55f, 6);
        m.Put(Things.Rocket, new Vector3(-2.10f, 1.08f, 0.45f), 0.5f, 29);
    }

    private static void Lanterns(MeshBuilder m)
    {
        foreach (float x in (float[])[-1.2f, 0, 1.2f])
        {
            m.Paint("#1B2040", 0.3f).Tube([new(x, 2.28f, 0.0f), new(x, 2.02f, 0.0f)], 0.008f, 5);
            string paper = x == 0 ? "#FF8AC0" : "#FFC26A";
            m.Paint(paper, 0, 1, 0.18f)
                .Lathe(new(x, 1.72f, 0), 20, (0.05f, 0), (0.12f, 0.05f), (0.145f, 0.14f), (0.12f, 0.23f), (0.05f, 0.28f));
            // Cap and foot each have an end at radius 0, which closes the lantern above and below.
            // The cap's top, 1.72 + 0.30, meets the cord's end at 2.02.
            m.Paint("#5A3B35", 0.3f).Lathe(new(x, 1.72f, 0), 14, (0.055f, 0.275f), (0.055f, 0.30f), (0, 0.30f));
            m.Lathe(new(x, 1.70f, 0), 14, (0, 0), (0.055f, 0), (0.055f, 0.025f));
            m.Glow(new Vector3(x, 1.86f, 0), 0.75f, Colour.Hex(paper), 0.35f);
            // Venue.Market lists no lights, so lamplight has to come from the model itself. The
            // lamp sits 0.25 before the axis, outside the paper, whose radius is at most 0.145.
            m.Lamp(new Vector3(x, 1.7f, 0.25f), x == 0 ? new Vector3(1.2f, 0.5f, 0.9f) : new Vector3(1.45f, 0.8f, 0.33f), 4.2f);
        }
    }
}
