/*
 * Draws the yard's buildings and the mountains around it. The public methods work around a local
 * origin and leave the placing to the caller, which sets a frame on the builder first. They keep
 * no state of their own, but the builder's current paint carries over from one shape to the next.
 * Flat layers are stacked by small steps in depth, so that glass, bars and dark openings don't
 * share a plane.
 */
using static Content.Levels.Joinery;
using static Content.Levels.Palette;
using static Stage.Maths;

namespace Content.Levels;

/// <summary>The buildings of the railway yard.</summary>
internal static class Station
{
    /// <summary>
    /// The hall's window is a half circle of this radius on upright sides as high as GlassSpring,
    /// so it is 13.6 wide and 9.6 high. The bars are worked out from the same two values.
    /// </summary>
    private const float GlassRadius = 6.8f;
    private const float GlassSpring = 2.8f;

    /// <summary>The hall: a glass gable with a lit clock.</summary>
    public static void Hall(MeshBuilder m)
    {
        m.Coat("#6F6A8E").Solid(new(0, 3.1f, -3), new(17, 8.4f, 6), 0.06f);
        m.Coat("#A9B8DC", 0.15f).Prism(new(0, 0, -3.1f), Outline.Arch(16.6f, 11.2f, 22), 6, 0.1f);
        m.Coat(PaleStone, 0.2f).Prism(new(0, 0, 0.1f), Outline.Arch(15.4f, 10.6f, 22), 0.7f, 0.08f);
        // This and the two panes after it step forward from 0.46 to 0.51 and 0.53, and the bars
        // stand in front of them. The lower panes thus lie over the arch and brighten the glass
        // towards the ground.
        m.Shine("#D98540", 0.01f).Prism(new(0, 0.1f, 0.46f), Outline.Arch(GlassRadius * 2, GlassRadius + GlassSpring, 20), 0.06f);
        m.Shine("#F2A354", 0.03f).Pane(new(0, 2.5f, 0.51f), 12.8f, 4.6f);
        m.Shine("#FFBE70", 0.06f).Pane(new(0, 1, 0.53f), 13.4f, 1.7f);

        // Half the width of the glass circle at a given distance from its centre. Max gives 0
        // beyond the radius, where the root would be NaN.
        static float Chord(float offset) => MathF.Sqrt(MathF.Max(0, GlassRadius * GlassRadius - offset * offset));
        m.Coat("#3A4468", 0.4f);
        // Each upright ends at the curve: 9.6 high in the middle and about 5.8 at x = 6.1, plus
        // 0.1 to run into the frame.
        foreach (float x in Row(11, -6.1f, 6.1f))
            m.Box(new(x, (GlassSpring + Chord(x)) / 2, 0.58f), new(0.13f, GlassSpring + Chord(x) + 0.1f, 0.12f), 0.015f);
        // Below the spring the offset is held at 0, so the bar at 1.7 has the full 13.6. The one
        // at 8.1 is 5.3 above the spring and about 8.5 wide.
        foreach (float y in Row(5, 1.7f, 8.1f))
            m.Box(new(0, y, 0.57f), new(2 * Chord(MathF.Max(0, y - GlassSpring)), 0.13f, 0.12f), 0.015f);
        using (m.At(new(0, 6.6f, 0.8f)))
            Clock(m);
        foreach (float x in Row(3, -4.5f, 4.5f))
            m.Lamp(new(x, 3.2f, 3.4f), new(7, 4, 1.7f), 10);
        m.Glow(new(0, 5, 1.5f), 8, AmberGlow, 0.12f);
    }

    public static void Canopy(MeshBuilder m, float width)
    {
        m.Coat("#4A5578", 0.2f).Solid(Up(3.9f), new(width, 0.18f, 2.6f), 0.06f);
        m.SnowCap(Up(4.02f), width - 0.2f, 2.5f, 0.16f);
        // The posts stand 1 in from each end, so width must be more than 2 to keep them in order.
        foreach (float x in Row(4, 1 - width / 2, width / 2 - 1))
            m.Coat("#33405E", 0.4f).Lathe(new(x, 0, 0.3f), 10, (0.16f, 0), (0.1f, 0.2f), (0.09f, 3.6f), (0.2f, 3.85f));
    }

    public static void WaterTower(MeshBuilder m)
    {
        m.Coat("#8E6A66").Lathe(default, 20, (2.1f, 0), (1.95f, 2), (1.85f, 4), (1.8f, 6.2f));
        m.Coat(PaleStone, 0.2f).Lathe(default, 20, (2.2f, 0), (2.17f, 0.6f), (2.04f, 0.72f));
        m.Lathe(default, 20, (1.87f, 3.1f), (1.98f, 3.16f), (1.98f, 3.32f), (1.86f, 3.4f));
        // The wall tapers to about 1.945 at this height, so a radius of 1.94 sets the window
        // frames into its surface. Each is turned to face outwards.
        foreach (float bearing in Around(4, first: 20))
        {
            using MeshBuilder.Frame face = m.At(Heading(bearing) * 1.94f + Up(2.1f), yaw: bearing);
            m.Coat(PaleStone, 0.2f).Box(default, new(0.7f, 1.1f, 0.16f), 0.03f);
            m.Shine(LitPane, 0.08f);
            foreach ((int x, int y) in Corners)
                m.Box(new(x * 0.13f, y * 0.23f, 0), new(0.21f, 0.41f, 0.18f), 0);
        }
        m.Coat(PaleStone, 0.2f).Lathe(default, 20, (1.8f, 6), (2.6f, 6.6f), (2.6f, 6.8f));
        Props.Vat(m, 6.75f, 2.5f, 3.1f);
        // The snow starts at 9.8, just below 6.75 + 3.1 = 9.85.
        m.Coat(Snow, 0.12f).Lathe(Up(9.8f), 24, (2.4f, 0), (2.95f, 0), (2.98f, 0.2f), (1.6f, 1.4f), (0, 2.2f));
        m.Coat(Iron, 0.5f).Tube([new(1.4f, 5.6f, -0.6f), new(3, 5.6f, -2.2f), new(3.4f, 5.2f, -2.6f), new(3.4f, 4.4f, -2.6f)], 0.16f, 10);
        Props.Window(m, new(0, 3, 1.86f), 0.7f, 1.3f, arched: true, lit: true, 1);
        // One cylinder stands for the shaft up to 6.6 and a wider one for the tank above it.
        m.RoundOccluder(default, 2, 6.6f);
        m.RoundOccluder(Up(6.6f), 2.6f, 3.6f);
    }

    /// <summary>A bridge across two tracks, from z = -9 to 9.</summary>
    public static void SignalBridge(MeshBuilder m)
    {
        m.Coat("#465682", 0.35f).Box(Up(6.6f), new(0.5f, 0.3f, 18.6f), 0.05f);
        m.Box(Up(7.5f), new(0.3f, 0.16f, 18.6f), 0.04f);
        // Every other point is raised by 0.9, so the tube zigzags between the beams at 6.6 and
        // 7.5. An odd number of points makes it start and end on the lower beam, above the legs.
        m.Tube([.. Row(25, -9, 9).Select((z, i) => new Vector3(0, 6.6f + i % 2 * 0.9f, z))], 0.05f, 5);
        foreach (int side in Sides)
            m.Solid(new(0, 3.3f, side * 9), new(0.4f, 6.6f, 0.4f), 0.05f);
        m.SnowCap(Up(7.6f), 0.4f, 18.4f, 0.12f);
        foreach (int side in Sides)
            m.SnowCap(new(0, 0.05f, side * 9), 0.9f, 0.9f, 0.25f);
    }

    /// <summary>The mouth of a tunnel in a wall that faces +z.</summary>
    public static void Portal(MeshBuilder m)
    {
        m.Coat("#6F6A8E").Box(new(0, 3, -1), new(8.5f, 6.4f, 2), 0.08f);
        m.Coat(PaleStone, 0.2f).Prism(default, Outline.Arch(4.8f, 5.1f), 0.4f, 0.06f);
        // No hole is cut in the wall. A nearly black arch stands 0.05 in front of the stone one
        // and leaves 0.5 of it showing as a rim on either side.
        m.Shine("#080B1C", 0).Prism(new(0, -0.1f, 0.2f), Outline.Arch(3.8f, 4.7f), 0.1f);
        m.SnowCap(new(0, 6.25f, -1), 8.6f, 2.2f, 0.3f);
    }

    public static void Mountain(MeshBuilder m, float radius, float height, int seed)
    {
        const int Ridges = 11;
        // A point on a ridge: up 0 is the foot and up 1 the summit, with a straight line between.
        // The remainder makes ridge 11 equal to ridge 0, which closes the ring without a gap.
        Vector3 On(int ridge, float up) =>
            Heading(360f * ridge / Ridges) * radius * (1 - up) * (0.82f + 0.36f * Hash(ridge % Ridges, seed)) + Up(height * up);
        float SnowLine(int ridge) => (ridge % Ridges % 2 == 0 ? 0.36f : 0.58f) + 0.14f * Hash(ridge % Ridges, seed, 2);

        for (int i = 0; i < Ridges; i++)
        {
            // One normal serves both faces, because left and right lie on the straight edges from
            // foot to summit and so in the same plane.
            Vector3 normal = Vector3.Cross(On(i + 1, 0) - On(i, 0), Up(height) - On(i, 0)).Normalized;
            Vector3 left = On(i, SnowLine(i));
            Vector3 right = On(i + 1, SnowLine(i + 1));
            m.Coat("#54648F", 0.05f).Face(normal, On(i, 0), On(i + 1, 0), right, left);
            m.Paint("#C3D0EE", 0.05f, emission: 0.06f).Face(normal, left, right, Up(height));
        }
    }

    private static void Clock(MeshBuilder m)
    {
        m.Coat(Iron, 0.5f).Disc(default, 36, (1.75f, -0.2f), (1.75f, 0.12f), (1.55f, 0.16f));
        // The dial is 0.01 wider than the rim's inner edge, so no gap shows, and it lies 0.08
        // behind the rim's front.
        m.Shine("#FFF0CE", 0.08f).Disc(default, 36, (1.56f, 0.08f), (0, 0.08f));
        Props.ClockHands(m, 1.56f);
    }
}
