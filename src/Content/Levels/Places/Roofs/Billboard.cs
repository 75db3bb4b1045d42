/*
 * Draws a lit sign into a MeshBuilder around whatever frame the caller has opened: the origin is
 * the middle of the board and the legs hang below it. Build stacks thin layers along z, then opens
 * a nested frame each for Crescent and Cup, which draw around their own origins. A Coat or Shine
 * stays in force for the shapes after it, so the order of calls decides the colours.
 */
using static Content.Levels.Joinery;
using static Content.Levels.Palette;
using static Stage.Maths;

namespace Content.Levels;

/// <summary>The moon drinking tea: the sign at the end of the avenue.</summary>
internal static class Billboard
{
    private const string China = "#F6EFE0";

    public static void Build(MeshBuilder m)
    {
        m.Coat(Iron, 0.4f).Box(new(0, -5.1f, 0.3f), new(20, 0.3f, 1.6f), 0.05f);
        foreach (float x in (float[])[-9, -6, 6, 9])
        {
            m.Box(new(x, -7, -0.6f), new(0.45f, 10, 0.45f), 0.06f);
            m.Rod(new(x, -10, -4), new(x, 3, -0.6f), 0.12f);
        }
        m.Coat("#3A2C56", 0.3f).Box(default, new(20.6f, 9.6f, 0.6f), 0.1f);
        m.Shine("#4A2468", 0.02f).Pane(new(0, 0, 0.34f), 19.8f, 8.8f);
        // The base runs left to right and the wave comes back from x 9.9 to -9.9, so the outline
        // closes without crossing itself. The wave starts at 1.05, reaches 1.95 at t = 0.25 and
        // swings twice in all.
        m.Shine("#B8466A", 0.02f)
            .Prism(
                new(0, -3.3f, 0.38f),
                [new(-9.9f, -1.1f), new(9.9f, -1.1f), .. Trace(17, t => new Vector2(9.9f - 19.8f * t, 1.5f - 0.45f * float.CosPi(t * 4)))],
                0.04f,
                0.01f
            );
        using (m.At(new(-3.6f, 0.3f, 0.46f)))
            Crescent(m);
        using (m.At(new(3.2f, -1.7f, 0.48f)))
            Cup(m);

        m.Shine("#FFE9B8", 0.2f);
        for (int i = 0; i < 9; i++)
        {
            var star = Around(8).Select(turn => OnCircle(turn, turn % 90 == 0 ? 0.26f : 0.07f)).ToList();
            m.Prism(new(Hash(i, 5) * 18 - 9, Hash(i, 6) * 3.2f + 0.6f, 0.4f), star, 0.03f, 0.005f);
        }
        m.Shine(PalePane, 0.5f);
        foreach (int side in Sides)
        {
            foreach (float x in Row(16, -10.1f, 10.1f))
                m.Ball(new(x, side * 4.6f, 0.4f), 0.14f, 8);
            // The side rows stop at 3.3 because the rows at 4.6 already fill the corners; steps of
            // 1.32 carry on the spacing.
            foreach (float y in Row(6, -3.3f, 3.3f))
                m.Ball(new(side * 10.1f, y, 0.4f), 0.14f, 8);
        }
        m.Glow(new(0, 0, 3), 11, Colour.Hex("#C84A7A"), 0.1f);
        foreach (float x in Row(3, -7, 7))
            m.Lamp(new(x, -1, 5), new(11, 5.2f, 4.2f), 14);
    }

    private static void Crescent(MeshBuilder m)
    {
        List<Vector2> outer = Trace(25, t => OnCircle(55.4f + 249.2f * t, 3.6f));
        // Both arcs end near (2.04, ±2.97), where the horns meet. The inner one runs backwards to
        // close the shape and gives up its end points, which would nearly repeat the outer ones.
        List<Vector2> inner = Trace(25, t => OnCircle(278.5f - 197 * t, 3) + new Vector2(1.6f, 0));
        m.Shine("#FFD56A", 0.1f).Extrude([.. outer, .. inner[1..^1]], 0.06f, 0.015f);
        m.Shine("#7A2F4A", 0).Tube([new(-2.7f, 0.85f, 0.08f), new(-2.35f, 0.6f, 0.08f), new(-1.9f, 0.72f, 0.08f)], 0.1f, 6);
        m.Tube([new(-2.3f, -0.9f, 0.08f), new(-1.85f, -1.2f, 0.08f), new(-1.35f, -1.05f, 0.08f)], 0.1f, 6);
    }

    private static void Cup(MeshBuilder m)
    {
        m.Shine("#2FB6A4", 0.02f).Pane(new(0, 0.8f, 0.08f), 3.2f, 0.34f);
        m.Shine(China, 0.06f)
            .Extrude([new(-1.8f, 1.5f), new(1.8f, 1.5f), new(1.5f, 0), new(0.8f, -0.8f), new(-0.8f, -0.8f), new(-1.5f, 0)], 0.08f, 0.03f);
        m.Tube(Trace(13, t => new Vector3(1.6f + float.SinPi(t) * 0.9f, 0.55f - float.CosPi(t) * 0.62f, 0)), 0.16f);
        m.Box(Up(-0.95f), new(4.2f, 0.22f, 0.1f), 0.04f);
        // Adding x to the phase keeps the three wisps from swaying alike; the radius thins from
        // 0.15 to 0.045.
        foreach (float x in Row(3, -0.85f, 0.85f))
            m.Tube(Trace(15, t => new Vector3(x + MathF.Sin(t * 6 + x) * 0.28f, 1.9f + t * 2, 0)), t => 0.15f * (1 - t * 0.7f), 6);
    }
}
