/*
 * Draws prizes, luggage and safes as solids in the builder it is handed. The order of calls
 * matters: a colour set by Paint holds for the shapes after it until the next Paint, and a frame
 * from At moves only what is drawn before its using block ends. Ribbons, bands and ribs are made
 * slightly larger than the body they cross, so that their faces stand out instead of coinciding. A
 * safe comes in two halves, SafeBody about its middle and SafeDoor about its hinge, which ShutSafe
 * joins.
 */
using static Content.Gadgets.Paints;

namespace Content.Screens;

internal static partial class Things
{
    /// <summary>
    /// Stacks four bundles in three rows, 0.17 apart. A bundle is 0.15 high, so its band of 0.158
    /// and the disc on top, which ends at 0.08, still clear the one above. The fourth number is a
    /// turn in radians, which Degrees converts for At: 0.35 becomes about 20 degrees.
    /// </summary>
    public static void Cash(MeshBuilder m)
    {
        foreach (
            (float x, float y, float z, float w) in ((float, float, float, float)[])
                [(-0.16f, -0.34f, 0.05f, 0.1f), (0.24f, -0.34f, -0.02f, -0.15f), (0.03f, -0.17f, 0.02f, 0.35f), (0.05f, 0.0f, 0.0f, -0.08f)]
        )
        {
            using (m.At(new(x, y, z), yaw: Degrees(w)))
            {
                m.Paint("#6FD69A", 0.1f).Box(Vector3.Zero, new(0.62f, 0.15f, 0.32f), 0.02f);
                m.Paint("#CFF5DD", 0.1f);
                for (int k = -2; k <= 2; k++)
                    m.Box(new(0, k * 0.026f, 0), new(0.626f, 0.007f, 0.326f), 0.002f);
                m.Paint("#2C8A5B", 0.1f).Lathe(new(0, 0.076f, 0), 20, (0.075f, 0), (0.075f, 0.004f), (0.05f, 0.004f));
                m.Paint(Cream, 0.2f).Box(new(-0.19f, 0, 0), new(0.10f, 0.158f, 0.328f), 0.01f);
            }
        }
    }

    public static void Gold(MeshBuilder m)
    {
        foreach ((float x, float y) in ((float, float)[])[(-0.24f, -0.34f), (0.24f, -0.34f), (0, -0.13f)])
        {
            using (m.At(new(x, y, 0), yaw: 20))
            {
                m.Paint("#F7B834", 0.97f)
                    .Extrude([new(-0.22f, -0.10f), new(0.22f, -0.10f), new(0.165f, 0.10f), new(-0.165f, 0.10f)], 0.58f, 0.022f);
            }
        }
    }

    public static void Token(MeshBuilder m)
    {
        using (m.At(Vector3.Zero, yaw: 20))
        {
            m.Paint("#5C86FF", 0.8f);
            // Corner i lies 60 degrees further round, and sine goes to x, so corner 0 is (0, 1)
            // and the hexagon stands on a point. The radius is 1 here and is set by the factor in
            // each Extrude.
            Vector2[] corners = Enumerable
                .Range(0, 6)
                .Select(i => new Vector2(MathF.Sin(i * MathF.PI / 3), MathF.Cos(i * MathF.PI / 3)))
                .ToArray();
            m.Extrude(corners.Select(p => p * 0.46f).ToArray(), 0.14f, 0.035f);
            m.Paint("#A9C2FF", 0.8f).Extrude(corners.Select(p => p * 0.35f).ToArray(), 0.165f, 0.02f);
            m.Paint("#2B3FA0", 0.7f);
            // The outline is drawn large and shrunk, depth included: 0.76 * 0.26 is about 0.198,
            // more than the 0.14 and 0.165 of the hexagons, so the sign stands out from them.
            using (m.At(Vector3.Zero, scale: 0.26f))
            {
                m.Extrude(
                    [
                        new(0.20f, 0.85f),
                        new(-0.55f, -0.12f),
                        new(-0.06f, -0.12f),
                        new(-0.20f, -0.85f),
                        new(0.55f, 0.18f),
                        new(0.08f, 0.18f),
                    ],
                    0.76f,
                    0.05f
                );
            }
        }
    }

    public static void Gift(MeshBuilder m) => Parcel(m, "#8E5BE8", "#A97BF5");

    public static void Prize(MeshBuilder m) => Parcel(m, "#D92B4B", "#F5506A");

    /// <summary>
    /// The lid reaches from 0.04 to 0.18 and so laps over the body, which ends at 0.07. The ribbons
    /// are 0.02 wider than what they wrap, on the body as on the lid.
    /// </summary>
    private static void Parcel(MeshBuilder m, string paper, string lid)
    {
        m.Paint(paper, 0.4f).Box(new(0, -0.18f, 0), new(0.62f, 0.50f, 0.62f), 0.03f);
        m.Paint(lid, 0.4f).Box(new(0, 0.11f, 0), new(0.70f, 0.14f, 0.70f), 0.03f);
        m.Paint("#FFC84A", 0.6f).Box(new(0, -0.16f, 0), new(0.13f, 0.56f, 0.64f), 0.015f);
        m.Box(new(0, -0.16f, 0), new(0.64f, 0.56f, 0.13f), 0.015f);
        m.Box(new(0, 0.115f, 0), new(0.135f, 0.15f, 0.72f), 0.015f);
        m.Box(new(0, 0.115f, 0), new(0.72f, 0.15f, 0.135f), 0.015f);
        // Mirrors one loop by the sign of side. Both start at 0.19, the top of the lid's ribbon
        // (0.115 + 0.075), so the bow must move with it.
        foreach (int side in (int[])[-1, 1])
        {
            m.Tube(
                [
                    new(0, 0.19f, 0),
                    new(side * 0.12f, 0.36f, 0.03f),
                    new(side * 0.25f, 0.34f, 0.03f),
                    new(side * 0.20f, 0.22f, 0.03f),
                    new(0, 0.19f, 0.02f),
                ],
                0.038f,
                10
            );
        }
    }

    public static void Duffel(MeshBuilder m)
    {
        m.Paint("#3C6A5E", 0.12f);
        // The roll lays the upright lathe on its side along x. The profile runs from 0 to 0.92 and
        // starts at -0.46, which centres the bag, and its radius is 0 at both ends to close them.
        using (m.At(new(0, -0.14f, 0), roll: 90))
        {
            m.Lathe(
                new(0, -0.46f, 0),
                40,
                (0, 0),
                (0.20f, 0.0f),
                (0.27f, 0.04f),
                (0.29f, 0.14f),
                (0.285f, 0.46f),
                (0.29f, 0.78f),
                (0.27f, 0.88f),
                (0.20f, 0.92f),
                (0, 0.92f)
            );
            m.Paint("#8A5A3C", 0.3f);
            // In the rolled frame y runs along the bag, so these straps end up 0.24 to either side
            // in x, where the ends of the handle meet the bag.
            foreach (float y in (float[])[-0.24f, 0.24f])
                m.Lathe(new(0, y, 0), 40, (0.292f, -0.04f), (0.306f, -0.03f), (0.306f, 0.03f), (0.292f, 0.04f));
        }
        m.Tube(
            [
                new(-0.24f, 0.12f, 0.10f),
                new(-0.20f, 0.34f, 0.06f),
                new(0, 0.42f, 0.04f),
                new(0.20f, 0.34f, 0.06f),
                new(0.24f, 0.12f, 0.10f),
            ],
            0.026f,
            10
        );
        m.Paint(Brass, 0.95f).Box(new(0, 0.155f, 0), new(0.62f, 0.022f, 0.035f), 0.008f);
        foreach (int side in (int[])[-1, 1])
            m.Box(new(side * 0.24f, 0.0f, 0.275f), new(0.10f, 0.09f, 0.03f), 0.012f);
    }

    public static void Case(MeshBuilder m)
    {
        m.Paint("#6F83B8", 0.75f).Box(new(0, -0.10f, 0), new(0.92f, 0.60f, 0.30f), 0.06f);
        m.Paint("#4D5F96", 0.7f);
        // Seven ribs, 0.325 deep against the body's 0.30, so each stands out 0.0125 at the front
        // and at the back.
        for (int i = -3; i <= 3; i++)
            m.Box(new(i * 0.115f, -0.10f, 0), new(0.035f, 0.50f, 0.325f), 0.012f);
        m.Paint(Brass, 0.95f);
        foreach (int side in (int[])[-1, 1])
        {
            foreach (int t in (int[])[-1, 1])
                m.Box(new(side * 0.43f, -0.10f + t * 0.27f, 0), new(0.12f, 0.12f, 0.325f), 0.035f);
        }

        foreach (int side in (int[])[-1, 1])
            m.Box(new(side * 0.24f, 0.17f, 0.155f), new(0.11f, 0.10f, 0.04f), 0.015f);
        m.Paint(Iron, 0.5f)
            .Tube(
                [
                    new(-0.16f, 0.20f, 0),
                    new(-0.15f, 0.33f, 0),
                    new(-0.06f, 0.37f, 0),
                    new(0.06f, 0.37f, 0),
                    new(0.15f, 0.33f, 0),
                    new(0.16f, 0.20f, 0),
                ],
                0.03f,
                10
            );
    }

    public static void Letter(MeshBuilder m)
    {
        m.Paint(Cream, 0.1f).Box(Vector3.Zero, new(0.72f, 0.46f, 0.035f), 0.012f);
        m.Paint("#B9A98C", 0.1f);
        foreach (int side in (int[])[-1, 1])
            m.Tube([new(side * 0.345f, 0.215f, 0.019f), new(0, -0.02f, 0.021f)], 0.008f, 5);
        m.Paint(Red, 0.6f);
        // Pitch turns the lathe's axis from up to +z, so the seal faces the front; its profile
        // falls from 0.018 at the rim to 0.010 in the middle.
        using (m.At(new(0, -0.02f, 0.02f), pitch: 90))
        {
            m.Lathe(Vector3.Zero, 20, (0.075f, 0), (0.07f, 0.018f), (0.05f, 0.018f), (0.045f, 0.010f), (0, 0.010f));
        }
    }

    /// <summary>Hollow and without its door, which hangs at <see cref="SafeHinge"/>.</summary>
    public static void SafeBody(MeshBuilder m, int quality)
    {
        // Quality must be an index into SafePaints, 0 to 7; any other throws here, though TrimOf
        // would accept one past its own list.
        var paint = Colour.Hex(SafePaints[quality]);
        Colour trim = TrimOf(quality);
        m.Paint(paint, 0.65f).Box(new(0, 0, -0.42f), new(0.90f, 0.90f, 0.08f), 0.03f);
        // Two side walls, floor and roof, from z = -0.44 to 0.40. They leave an opening of 0.73 by
        // 0.73, and their front edge is at the z of SafeHinge.
        foreach (int side in (int[])[-1, 1])
        {
            m.Box(new(side * 0.41f, 0, -0.02f), new(0.09f, 0.90f, 0.84f), 0.03f);
            m.Box(new(0, side * 0.41f, -0.02f), new(0.90f, 0.09f, 0.84f), 0.03f);
        }
        m.Paint(Iron, 0.5f);
        foreach (int side in (int[])[-1, 1])
        {
            foreach (int t in (int[])[-1, 1])
                m.Lathe(new(side * 0.34f, -0.52f, -0.02f + t * 0.30f), 16, (0, 0), (0.07f, 0), (0.085f, 0.08f));
        }

        m.Paint(trim, 0.95f);
        foreach (int side in (int[])[-1, 1])
        {
            foreach (int t in (int[])[-1, 1])
            {
                foreach (float z in (float[])[0.36f, -0.42f])
                    m.Box(new(side * 0.42f, t * 0.42f, z), new(0.13f, 0.13f, 0.13f), 0.035f);
            }
        }

        m.Paint(Steel, 0.9f);
        foreach (float y in (float[])[-0.27f, 0.27f])
            m.Tube([new(-0.44f, y - 0.08f, 0.40f), new(-0.44f, y + 0.08f, 0.40f)], 0.04f, 10);
    }

    /// <summary>About its hinge.</summary>
    public static void SafeDoor(MeshBuilder m, int quality)
    {
        var paint = Colour.Hex(SafePaints[quality]);
        Colour trim = TrimOf(quality);
        // The leaf starts at x = 0, the hinge, and ends at 0.80, so turning the frame around it
        // swings the door. Put at SafeHinge it spans -0.4 to 0.4 and covers the opening.
        m.Paint(paint, 0.7f).Box(new(0.40f, 0, 0.03f), new(0.80f, 0.80f, 0.12f), 0.04f);
        m.Paint(paint.Lighter(0.18f), 0.7f).Box(new(0.40f, 0, 0.09f), new(0.62f, 0.62f, 0.05f), 0.02f);
        m.Paint(trim, 0.95f);
        using (m.At(new(0.40f, 0, 0.11f), pitch: 90))
        {
            m.Lathe(Vector3.Zero, 32, (0.16f, 0), (0.16f, 0.03f), (0.13f, 0.05f), (0.05f, 0.05f), (0.05f, 0.10f), (0, 0.12f));
        }
        // Ring ends on its first point, so the tube is closed and needs no caps.
        m.Tube(Ring(0.20f, 28, (x, y) => new Vector3(0.40f + x, y, 0.20f)), 0.020f, 8, caps: false);
        for (int i = 0; i < 5; i++)
        {
            // Five spokes 72 degrees apart, the first turned by 0.3 radians, about 17 degrees.
            // They run to 0.25, past the rim at 0.20.
            float g = MathF.Tau * i / 5 + 0.3f;
            m.Tube([new(0.40f, 0, 0.19f), new(0.40f + MathF.Cos(g) * 0.25f, MathF.Sin(g) * 0.25f, 0.20f)], 0.017f, 8);
            m.Ball(new(0.40f + MathF.Cos(g) * 0.26f, MathF.Sin(g) * 0.26f, 0.20f), 0.032f, 10);
        }
        m.Paint(paint.Shaded(0.55f), 0.5f).Box(new(0.40f, 0, -0.035f), new(0.64f, 0.64f, 0.03f), 0.02f);
        m.Paint(Steel, 0.9f);
        foreach (float y in (float[])[-0.20f, 0, 0.20f])
        {
            // The bolts end at 0.86, so 0.06 sticks out of the free edge of the door at 0.80.
            m.Tube([new(0.74f, y, 0.0f), new(0.86f, y, 0.0f)], 0.030f, 10);
            m.Tube([new(0.14f, y, -0.065f), new(0.70f, y, -0.065f)], 0.026f, 10);
        }
        m.Tube([new(0.40f, -0.27f, -0.085f), new(0.40f, 0.27f, -0.085f)], 0.024f, 10);
        m.Paint(trim, 0.95f);
        using (m.At(new(0.40f, 0, -0.09f), pitch: -90))
        {
            m.Lathe(Vector3.Zero, 24, (0.12f, 0), (0.12f, 0.03f), (0.08f, 0.045f), (0, 0.045f));
        }
    }

    /// <summary>
    /// ElementAtOrDefault gives null for an index past the end of Theme.Qualities, so such a safe
    /// gets the pale default instead of an exception.
    /// </summary>
    private static Colour TrimOf(int kind) => Theme.Qualities.ElementAtOrDefault(kind)?.Top ?? Colour.Hex("#FFE9B0");
}
