/*
 * Draws a van and its extras into one mesh, in metres, with the ground at y = 0 and the tail at
 * about x = -2.1. Van makes the body and calls Wheel four times; OpenDoors, Trim, RoofRack and
 * Headlights add to the same space and can be left out. Their positions are plain numbers fitted
 * to Van's outline, so a change to the body has to be carried into them by hand.
 */
using static Content.Levels.Joinery;
using static Content.Levels.Palette;

namespace Content.Levels;

/// <summary>What runs on roads, nose towards +x.</summary>
internal static class Vehicles
{
    /// <summary>
    /// The pitch lays the lathe's axis along z, pointing away from the van on either side, so the
    /// hub cap faces outwards. side must be 1 or -1.
    /// </summary>
    public static void Wheel(MeshBuilder m, Vector3 hub, float radius, float width, int side)
    {
        using MeshBuilder.Frame place = m.At(hub, pitch: side * 90);
        // Starting half a width back centres the tyre on the hub.
        Vector3 inner = Up(-width / 2);
        m.Coat("#181A28", 0.25f)
            .Lathe(
                inner,
                20,
                (0, 0),
                (radius * 0.88f, 0),
                (radius, width * 0.25f),
                (radius, width * 0.75f),
                (radius * 0.88f, width),
                (radius * 0.66f, width)
            );
        // Starts at 0.66 of the radius, where the tyre's profile ends, then dips in and comes out
        // to 1.06 widths at the middle.
        m.Coat(Chrome, 0.8f)
            .Lathe(inner, 20, (radius * 0.66f, width), (radius * 0.6f, width * 0.85f), (radius * 0.3f, width * 0.88f), (0, width * 1.06f));
    }

    public static void Van(MeshBuilder m, string paint)
    {
        // Angles are in degrees. A start greater than the end runs clockwise, which takes the
        // wheel arches from 178 to 2 over the top.
        static List<Vector2> Arc(float x, float y, float radius, float from, float to, int points) =>
            Trace(points, t => new Vector2(x, y) + OnCircle(float.Lerp(from, to, t), radius));

        // One closed loop: along the bottom from tail to nose, cutting out both wheel arches, then
        // up the bonnet and back over the roof. Keep the points in this order, or the outline
        // crosses itself. The width of 1.78 puts the sides at z = 0.89, which the side panels
        // below rely on.
        m.Coat(paint, 0.7f)
            .Extrude(
                [
                    new(-2.05f, 0.42f),
                    .. Arc(-1.28f, 0.42f, 0.46f, 178, 2, 9),
                    .. Arc(1.28f, 0.42f, 0.46f, 178, 2, 9),
                    .. Arc(2.02f, 0.56f, 0.14f, -70, 10, 4),
                    .. Arc(1.97f, 0.98f, 0.2f, 5, 70, 5),
                    new(1.63f, 1.24f),
                    .. Arc(0.92f, 1.92f, 0.24f, 30, 88, 5),
                    .. Arc(-1.85f, 1.9f, 0.26f, 92, 180, 6),
                ],
                1.78f,
                0.11f
            );
        // Two boxes follow the outline roughly: the hold and cab up to 2.16, then the bonnet up to
        // 1.24.
        m.Occluder(new(-0.45f, 1.08f, 0), new(3.3f, 2.16f, 1.78f));
        m.Occluder(new(1.65f, 0.62f, 0), new(1, 1.24f, 1.78f));
        // The screen's slope runs from (1.63, 1.24) to about (1.13, 2.04), which is 32 degrees off
        // the upright.
        m.Coat("#10162A", 0.98f).TurnedBox(new(1.415f, 1.6f, 0), new(0.03f, 0.72f, 1.5f), 0.01f, roll: 32);
        m.Coat(Chrome, 0.8f).Box(new(2.15f, 0.86f, 0), new(0.04f, 0.16f, 0.9f), 0.015f);
        foreach (int side in Sides)
        {
            m.Coat("#10162A", 0.98f)
                .Prism(
                    new(0, 0, side * 0.893f),
                    [new(0.42f, 1.28f), new(1.42f, 1.28f), new(0.98f, 1.86f), new(0.42f, 1.86f)],
                    0.02f,
                    0.008f
                );
            m.Box(new(-2.1f, 1.6f, side * 0.36f), new(0.03f, 0.45f, 0.56f), 0.01f);
            // Here side counts along x, so the same loop gives the front and rear bumpers.
            m.Coat(Rubber, 0.5f).Box(new(side * 2.1f, 0.5f, 0), new(0.16f, 0.2f, 1.8f), 0.05f);
            m.Box(new(1.15f, 1.3f, side), new(0.08f, 0.2f, 0.14f));
            m.Shine(Headlamp, 0.5f).Ball(new(2.14f, 0.88f, side * 0.64f), new Vector3(0.06f, 0.14f, 0.14f), 12);
            m.Shine("#FF4030", 0.25f).Box(new(-2.1f, 1, side * 0.72f), new(0.05f, 0.34f, 0.13f), 0.02f);
            foreach (int end in Sides)
            {
                // The hub height equals the radius, so the tyre just touches the ground. Wheel
                // leaves its own coat behind, hence the new one for the seam after it.
                Wheel(m, new(end * 1.28f, 0.38f, side * 0.78f), 0.38f, 0.26f, side);
                m.Coat(Colour.Hex(paint).Shaded(0.55f), 0.4f)
                    .Box(new(end * 0.65f - 0.3f, 1.3f, side * 0.893f), new(0.02f, 1.2f, 0.012f), 0.003f);
            }
            m.Glow(new(2.25f, 0.88f, side * 0.64f), 0.8f, PaleGlow, 0.4f);
        }
    }

    /// <summary>The rear doors stand open, and the light is on.</summary>
    public static void OpenDoors(MeshBuilder m)
    {
        // Turns local +z to the rear, so larger z in this block means further out of the van.
        using (m.At(new(-2.125f, 1.27f, 0), yaw: -90))
        {
            // Frames within frames, each brighter, give the flat back the depth of a lit hold.
            foreach ((int i, string shade) in ((string[])["#1A1420", "#4A2A20", "#8A4E26", "#D98540"]).Index())
                m.Shine(shade, i * 0.007f).Pane(new(0, i * 0.03f, i * 0.004f), 1.3f - i * 0.2f, 1.4f - i * 0.22f);
            Cargo(m);
        }
        foreach (int side in Sides)
        {
            using MeshBuilder.Frame hinge = m.At(new(-2.1f, 1.27f, side * 0.64f), yaw: side * 35);
            m.Coat(GetawayTeal, 0.7f).Box(new(-0.32f, 0, 0), new(0.64f, 1.36f, 0.06f), 0.025f);
            m.Coat("#10162A", 0.98f).Box(new(-0.32f, 0.32f, 0), new(0.44f, 0.42f, 0.075f), 0.01f);
        }
        m.Lamp(new(-3, 1.7f, 0), new(3.4f, 2, 0.8f), 5);
    }

    /// <summary>The step behind the doors, with the first sacks and bars on it.</summary>
    private static void Cargo(MeshBuilder m)
    {
        m.Coat(Steel, 0.6f).Box(new(0, -0.72f, 0.2f), new(1.3f, 0.06f, 0.44f), 0.02f);
        foreach ((float x, float size) in new[] { (-0.38f, 0.24f), (0.02f, 0.19f) })
        {
            m.Coat("#C9A878").Ball(new(x, size - 0.7f, 0.18f), new Vector3(size, size * 1.1f, size * 0.8f), 12);
            m.Lathe(new(x, size * 2 - 0.72f, 0.18f), 8, (size * 0.22f, 0), (size * 0.45f, size * 0.5f), (0, size * 0.45f));
        }
        m.Paint(Gold, 0.95f, emission: 0.08f);
        foreach ((float x, float y) in new[] { (0.34f, 0f), (0.5f, 0f), (0.42f, 0.09f) })
            m.Box(new(x, y - 0.645f, 0.2f), new(0.14f, 0.09f, 0.3f), 0.02f);
    }

    /// <summary>What makes the getaway van somebody's own: a cream roof, a baker's sign for cover, handles and mudguards.</summary>
    public static void Trim(MeshBuilder m)
    {
        m.Coat(Cream, 0.6f).Box(new(-0.5f, 2.15f, 0), new(3.05f, 0.1f, 1.66f), 0.045f);
        m.Coat(Chrome, 0.85f);
        foreach (float height in Row(3, 0.68f, 0.96f))
            m.Box(new(2.17f, height, 0), new(0.04f, 0.035f, 0.84f), 0.01f);
        foreach (int side in Sides)
        {
            m.Coat(Cream, 0.5f).Box(new(-0.85f, 1.58f, side * 0.895f), new(1.7f, 0.62f, 0.03f), 0.012f);
            m.Coat("#C98A3E", 0.3f).Ball(new(-1.35f, 1.58f, side * 0.91f), new Vector3(0.26f, 0.15f, 0.03f), 12);
            m.Coat("#7A2F4A", 0.3f);
            // Adding half the length makes both stripes begin at x = -1, whatever their lengths.
            foreach ((float height, float length) in new[] { (1.68f, 0.8f), (1.5f, 0.55f) })
                m.Box(new(-1 + length / 2, height, side * 0.912f), new(length, 0.08f, 0.012f), 0.004f);
            m.Shine("#3A5A8A", 0)
                .Prism(new(0, 0, side * 0.906f), [new(0.62f, 1.34f), new(0.78f, 1.34f), new(0.98f, 1.8f), new(0.82f, 1.8f)], 0.004f, 0);
            m.Coat(Chrome, 0.9f).Box(new(0.52f, 1.17f, side * 0.915f), new(0.18f, 0.04f, 0.04f), 0.012f);
            m.Coat(Rubber, 0.4f).Box(new(0, 0.45f, side * 0.93f), new(1.5f, 0.05f, 0.18f), 0.02f);
            // Half circles about the same centres as the wheel arches in Van, 0.03 wider, so the
            // tube covers the cut edge.
            foreach (int end in Sides)
                m.Tube(Trace(9, t => (new Vector2(end * 1.28f, 0.42f) + OnCircle(t * 180, 0.49f)).WithZ(side * 0.89f)), 0.055f, 6);
        }
    }

    public static void RoofRack(MeshBuilder m)
    {
        m.Coat(Rubber, 0.4f);
        // The rails sit at 2.22 with a radius of 0.03, so they just touch the cream roof from
        // Trim, which tops out at 2.2.
        foreach (int side in Sides)
            m.Rod(new(-1.7f, 2.22f, side * 0.62f), new(0.6f, 2.22f, side * 0.62f), 0.03f);
        foreach (float x in Row(4, -1.5f, 0.45f))
            m.Rod(new(x, 2.22f, -0.62f), new(x, 2.22f, 0.62f), 0.025f);
        m.Coat("#C9A878").Ball(new(-0.9f, 2.4f, 0), new Vector3(0.55f, 0.18f, 0.34f), 16);
        m.Coat(DarkWood, 0.2f).Box(new(0.05f, 2.33f, 0.1f), new(0.5f, 0.18f, 0.7f), 0.04f);
    }

    public static void Headlights(MeshBuilder m) => m.Lamp(new(3.3f, 0.9f, 0), new(2.4f, 1.9f, 1.1f), 6);
}
