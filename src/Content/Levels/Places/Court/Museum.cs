/*
 * Draws the museum's middle house into one mesh, with the front wall on z = 0 and the front
 * towards +z. Build calls one method for each part and sets the frame for the dome itself, so Dome
 * measures from the roof and not from the ground. The bays follow a step of 2.6 m, shared by
 * pilasters, windows and banners but written out in each place, so a new width means changing
 * several rows of numbers.
 */
using static Content.Levels.Joinery;
using static Content.Levels.Palette;
using static Stage.Maths;

namespace Content.Levels;

/// <summary>The middle house of the museum: pilasters, dome, and the portico with the vault.</summary>
internal static class Museum
{
    private const float HalfWidth = 13;

    public static void Build(MeshBuilder m)
    {
        Walls(m);
        Windows(m);
        Roof(m);
        using (m.At(new(0, 7.3f, -2)))
            Dome(m);
        Portico(m);
        foreach (float x in (float[])[-10.4f, -5.2f, 5.2f, 10.4f])
            Banner(m, x);
    }

    private static void Walls(MeshBuilder m)
    {
        const float Width = HalfWidth * 2;
        // Centred 2 m back and 4 m deep, which puts the front face on z = 0, the plane that the
        // windows are set against.
        m.Coat(Plaster, 0.08f).Solid(new(0, 3.6f, -2), new(Width, 7.2f, 4), 0.05f);
        m.Coat("#4E5276", 0.12f).Solid(new(0, 0.45f, 0.08f), new(Width + 0.2f, 0.9f, 0.4f), 0.06f);
        // A count of 0 skips the loop when finery is off. Otherwise the blocks stand 1.19 apart
        // and are 1.15 wide, which leaves narrow joints.
        foreach (float x in Row(m.ShowsFinery ? 22 : 0, -12.45f, 12.45f))
        {
            foreach (float y in Row(2, 0.24f, 0.68f))
                m.Coat(Plinth, 0.15f, jitter: 0.06f).Box(new(x, y, 0.28f), new(1.15f, 0.4f, 0.06f));
        }

        // This coat also covers the mouldings and brackets below, so it must come after the loop
        // that sets Plinth.
        m.Coat(PaleStone, 0.2f, jitter: 0.03f).Box(new(0, 0.98f, 0.16f), new(Width + 0.3f, 0.16f, 0.5f), 0.05f);
        m.Box(new(0, 4, 0.1f), new(Width + 0.2f, 0.26f, 0.42f), 0.05f);
        m.Box(new(0, 7.05f, 0.18f), new(Width + 0.5f, 0.22f, 0.8f), 0.05f);
        m.Box(new(0, 7.28f, 0.28f), new(Width + 0.8f, 0.2f, 1), 0.06f);
        foreach (float x in Row(m.ShowsFinery ? 50 : 0, -12.8f, 12.8f))
            m.Box(new(x, 6.86f, 0.26f), new(0.2f, 0.18f, 0.36f), 0.015f);

        // Eleven places 2.6 apart, of which the filter drops -2.6, 0 and 2.6 to make room for the
        // portico, leaving eight.
        foreach (float x in Row(11, -HalfWidth, HalfWidth).Where(x => MathF.Abs(x) > 3))
        {
            m.Coat(Pilaster, 0.15f).Box(new(x, 3.95f, 0.1f), new(0.55f, 5.7f, 0.24f), 0.04f);
            foreach (float y in (float[])[1.2f, 3.78f, 6.72f])
                m.Coat(PaleStone, 0.2f).Box(new(x, y, 0.14f), new(0.7f, 0.2f, 0.34f), 0.04f);
        }
    }

    private static void Windows(MeshBuilder m)
    {
        // Places fall midway between the pilasters. The index is taken before the filter, so bays
        // 4 and 5 drop out and the others keep their numbers, on which the choice of dark windows
        // depends.
        foreach ((int i, float x) in Row(10, -11.7f, 11.7f).Index().Where(bay => MathF.Abs(bay.Item) > 2.5f))
        {
            bool lit = i is not (1 or 6);
            Props.Window(m, new(x, 1.35f, 0), 1.05f, 2.1f, arched: true, lit, i);
            Props.Window(m, new(x, 4.5f, 0), 0.95f, 1.75f, arched: false, i is not (0 or 7), i + 30);
            // Only a lit lower window throws light on the ground; the upper row has no lamps.
            if (lit)
                m.Lamp(new(x, 2.2f, 1.3f), WindowLight, 5);
        }
    }

    private static void Roof(MeshBuilder m)
    {
        m.Coat("#343B63", 0.35f).Prism(new(0, 7.38f, -1.9f), Props.Mansard(2.1f, 1.3f, 1.5f), HalfWidth * 2 + 0.2f, 0.08f, yaw: 90);
        foreach ((int i, float x) in Row(43, -12.7f, 12.7f).Index())
            m.Coat(i % 2 == 0 ? Slate : DarkSlate, 0.4f).TurnedBox(new(x, 8.12f, -0.16f), new(0.58f, 1.62f, 0.06f), 0.015f, pitch: -28);
        foreach ((int i, float x) in ((float[])[-9.4f, -5, 5, 9.4f]).Index())
        {
            m.Coat(Pilaster, 0.2f)
                .Prism(new(x, 7.4f, -0.1f), [new(-0.65f, 0), new(0.65f, 0), new(0.65f, 1.3f), new(0, 1.8f), new(-0.65f, 1.3f)], 1, 0.05f);
            Props.Window(m, new(x, 7.68f, 0.36f), 0.62f, 0.95f, arched: true, lit: true, i + 60);
            // Moves outwards from the dormer on either side: 5 becomes 7.2 and -5 becomes -7.2.
            var chimney = new Vector3(x + MathF.Sign(x) * 2.2f, 9.4f, -2.2f);
            m.Coat("#7A4A48").Box(chimney, new(0.8f, 1.9f, 0.7f), 0.05f);
            m.Coat(PaleStone).Box(chimney + Up(0.95f), new(1, 0.18f, 0.9f), 0.05f);
            foreach (int side in Sides)
                m.Coat(Terracotta).Lathe(chimney + new Vector3(side * 0.2f, 1, 0), 10, (0.13f, 0), (0.11f, 0.4f), (0.14f, 0.48f));
        }
    }

    private static void Dome(MeshBuilder m)
    {
        m.Coat(Pilaster, 0.2f).Lathe(default, 32, (2.5f, 0), (2.5f, 2), (2.68f, 2.05f), (2.68f, 2.25f), (2.4f, 2.3f));
        foreach (float turn in Around(16))
            m.Shine("#FFC26A", 0.12f).TurnedBox(Heading(turn) * 2.5f + Up(1.45f), new(0.42f, 0.7f, 0.06f), 0.01f, turn);
        // A quarter of an ellipse from the drum's rim, radius 2.4 at 2.3, to radius 0 at 4.5.
        // Halfway, the radius is 1.70 and the height 3.86. The shell and the ribs both use it, so
        // they keep the same shape.
        List<(float Radius, float Height)> curve = Trace(11, t =>
            (Radius: 2.4f * float.CosPi(t / 2), Height: 2.3f + 2.2f * float.SinPi(t / 2))
        );
        m.Coat(Copper, 0.6f).Lathe(default, 36, [.. curve]);
        m.Coat(Brass, 0.9f);
        foreach (float turn in Around(12))
            m.Tube([.. curve.Select(point => Heading(turn) * point.Radius * 1.005f + Up(point.Height))], 0.045f, 6);
        // Begins at 4.4, a little under the dome's top at 4.5, so no gap shows.
        m.Lathe(Up(4.4f), 16, (0.42f, 0), (0.42f, 0.14f), (0.28f, 0.2f), (0.28f, 0.62f), (0.38f, 0.66f), (0.2f, 0.9f), (0.05f, 1), (0, 2));
        m.Ball(Up(5.8f), 0.14f);
        m.Lamp(new(0, 4.6f, 3.4f), new(2.6f, 2.6f, 2.2f), 6);
    }

    private static void Portico(MeshBuilder m)
    {
        foreach (float x in (float[])[-3, -1.75f, 1.75f, 3])
            Props.Column(m, new(x, 0.6f, 2.45f), 4.3f, 0.3f);
        m.Coat(PaleStone, 0.2f).Solid(new(0, 5.1f, 1.5f), new(7, 0.42f, 2.9f), 0.05f);
        m.Box(new(0, 5.38f, 1.55f), new(7.3f, 0.16f, 3.15f), 0.05f);
        m.Prism(new(0, 5.46f, 1.5f), Props.Gable(3.7f, 1.5f), 3.1f, 0.07f);
        m.Coat(Plaster).Prism(new(0, 5.6f, 3.04f), Props.Gable(2.9f, 1.15f), 0.06f, 0.015f);
        m.Coat(Brass, 0.95f).Disc(new(0, 6.02f, 3.08f), 24, (0.36f, 0), (0.36f, 0.05f), (0.3f, 0.07f), (0.28f, 0.04f), (0, 0.04f));
        // The wall behind the vault door. Its face is at z = 0.46, just behind the 0.5 at which
        // the courtyard hangs the door.
        m.Coat("#3A3F63", 0.2f).Solid(new(0, 2.8f, 0.26f), new(4.6f, 4.3f, 0.4f), 0.05f);
        m.Lamp(new(0, 4.2f, 2), VaultLight * 1.3f, 6.5f);
        m.Lamp(new(0, 1.8f, 4.2f), WindowLight * 1.4f, 5);
        m.Glow(new(0, 2.6f, 1.5f), 2.8f, TealGlow, 0.1f);
    }

    private static void Banner(MeshBuilder m, float x)
    {
        using MeshBuilder.Frame place = m.At(new(x, 5.1f, 0.42f));
        m.Coat("#7A2F4A", 0.15f)
            .Extrude([new(-0.5f, 1.5f), new(0.5f, 1.5f), new(0.5f, -2.6f), new(0, -3.1f), new(-0.5f, -2.6f)], 0.06f, 0.015f);
        m.Coat(Brass, 0.85f).Rod(new(-0.62f, 1.55f, 0), new(0.62f, 1.55f, 0), 0.05f, 8);
        // Both points have the same depth, so this is a flat ring. It lies 0.02 in front of the
        // cloth, as do the disc and the stripes.
        m.Disc(new(0, 0.3f, 0.05f), 20, (0.34f, 0), (0.26f, 0));
        m.Disc(new(0, 0.3f, 0.05f), 12, (0.12f, 0), (0, 0));
        foreach (float y in Row(2, -2.1f, -1.9f))
            m.Pane(new(0, y, 0.05f), 0.7f, 0.06f);
        m.Lamp(new(0, -1.6f, 1.1f), WindowLight * 1.2f, 4);
    }
}
