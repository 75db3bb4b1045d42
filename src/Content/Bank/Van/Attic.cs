/*
 * Draws the still parts of the sniper's room into a mesh builder: floor, window wall, desk, pin
 * board, crates, lamp and town. Build moves the builder to the room's origin and calls the drawing
 * methods in turn, so their coordinates are local to the room. The wall constants tie the window's
 * opening to its trim and sill, and Screen ties the desk to the monitor's live picture, which
 * SniperRoom adds as an object of its own. The town has to come last, because it changes the
 * builder's role.
 */
using Content.Levels;
using static Content.Levels.Joinery;

namespace Content.Screens;

/// <summary>The model of the sniper's room: a gable wall with a great open window, a desk, and the town below. It is seen along +z.</summary>
internal static class Attic
{
    private const float Wall = 2.3f;
    private const float WindowMiddle = 1.75f;
    private const float WindowRadius = 1.25f;
    private const float Sill = 0.85f;
    private const float Spring = 1.85f;

    /// <summary>The middle of the monitor's glass.</summary>
    public static readonly Vector3 Screen = new(-1.75f, 1.6f, 0.74f);
    /// <summary>
    /// The monitor's picture is scaled to this size, and its ratio of 5 to 3 is that of the 400 by
    /// 240 texture shown there. Change one without the other and the picture is stretched.
    /// </summary>
    public static readonly Vector2 ScreenSize = new(1.7f, 1.02f);

    public static void Build(MeshBuilder m, Vector3 origin)
    {
        using MeshBuilder.Frame place = m.At(origin);
        m.LightStep = 0.45f;
        Floor(m);
        Gable(m);
        Desk(m);
        PinBoard(m);
        Props.Crate(m, new(3.55f, 0, 1.3f), -14, 0.85f);
        Props.Crate(m, new(3.6f, 0.85f, 1.4f), 10, 0.5f);
        Props.Crate(m, new(-4.1f, 0, 1.2f), 20, 0.95f);
        Lamp(m, new(-0.35f, 2.62f, -0.1f));
        m.Lamp(new(1.6f, 1.7f, -2.2f), new(1.3f, 0.95f, 0.8f), 6);
        Town(m);
    }

    private static void Floor(MeshBuilder m)
    {
        for (int row = 0; row < 22; row++)
        {
            for (int board = -4; board < 4; board++)
            {
                // The remainder shifts each row by part of a board, so the joints don't line up:
                // row 1 moves 0.37 of a board, or 0.74, and row 3 only 0.11, or 0.22.
                m.Pave("#6A4B48", 0.35f, 0.14f)
                    .Slab(new((board + row * 0.37f % 1) * 2, -0.05f, Wall - row * 0.3f), new(1.98f, 0.1f, 0.285f), 0.012f);
            }
        }
        // The dark box lies under the boards, so the narrow gaps between them don't show what is
        // below the room.
        m.Pave("#1B1630").Box(new(0, -0.16f, -1), new(17, 0.2f, 7), 0);
        m.Pave("#C9A060").Lathe(new(0.75f, 0, 0.35f), 48, (1.3f, 0), (1.3f, 0.014f), (1.2f, 0.014f));
        m.Pave("#7C2440").Lathe(new(0.75f, 0, 0.35f), 48, (1.2f, 0.014f), (0, 0.014f));
    }

    private static void Gable(MeshBuilder m)
    {
        const float Top = 4.6f;
        const float Board = 0.25f;
        for (float x = -8 + Board / 2; x < 8; x += Board)
        {
            float aside = MathF.Abs(x - WindowMiddle);
            // Inside the window the upper board starts at the arch, elsewhere at the sill, where
            // it meets the lower one. At x = 1.875 the arch is at 1.85 + 1.24 = 3.09. The test
            // also keeps the root from a negative number. The window's sides, 0.5 and 3, fall on
            // board edges; keep them on multiples of 0.25.
            float lintel = aside < WindowRadius ? Spring + MathF.Sqrt(WindowRadius * WindowRadius - aside * aside) : Sill;
            m.Coat("#474A7E", 0.15f, 0.1f).Box(new(x, (lintel + Top) / 2, Wall), new(Board, Top - lintel, 0.12f), 0.012f);
            m.Coat("#5A4058", 0.25f, 0.08f).Box(new(x, Sill / 2, Wall - 0.03f), new(Board, Sill, 0.16f), 0.015f);
        }
        m.Coat("#8A6450", 0.3f).Box(new(0, Sill, Wall - 0.1f), new(16, 0.07f, 0.2f), 0.02f);
        m.Coat("#D9CDB8", 0.3f).Box(new(WindowMiddle, Sill + 0.04f, Wall - 0.1f), new(2 * WindowRadius + 0.4f, 0.1f, 0.5f));

        Vector3 OnArch(float turn) =>
            new(WindowMiddle + OnCircle(turn, WindowRadius).X, Spring + OnCircle(turn, WindowRadius).Y, Wall - 0.04f);
        // The trim starts at the sill, climbs to the arch, goes over it and comes down to the sill
        // again. It covers the steps that the square board ends leave along the curve.
        m.Tube([OnArch(0) with { Y = Sill }, .. Trace(19, t => OnArch(180 * t)), OnArch(180) with { Y = Sill }], 0.11f);
        var hub = new Vector3(WindowMiddle, Spring + 0.45f, Wall);
        foreach (float turn in (float[])[21, 55, 90, 125, 159])
            m.Rod(hub, OnArch(turn), 0.025f);

        foreach (int side in Sides)
        {
            m.Coat("#5E4038", 0.2f).Girder(new(side * 5.4f, 0, 1.7f), new(side * 2.6f, 4.4f, 1.7f), 0.3f);
            m.Box(new(side * 5.9f, 2, 1.9f), new(0.3f, 4, 0.3f));
        }
    }

    private static void Desk(MeshBuilder m)
    {
        // The desk takes its x from the screen but has its own height. The monitor's case reaches
        // 0.75 below Screen, to 0.85, and so just rests on the desk; move Screen up or down and
        // this 0.8 must follow.
        Vector3 top = Screen with { Y = 0.8f, Z = 1 };
        m.Coat("#8A5C42", 0.4f).Solid(top, new(2.7f, 0.09f, 1.2f));
        foreach ((int x, int z) in Corners)
            m.Coat("#5E4038").Box(top + new Vector3(x * 1.2f, -0.42f, z * 0.48f), new(0.11f, 0.78f, 0.11f));
        // The front of the case is 0.01 behind Screen, which leaves the glass just in front of it.
        // The case is deeper below the glass than above, to make room for the knobs.
        m.Coat("#59618F", 0.5f).Solid(Screen + new Vector3(0, -0.06f, 0.36f), new(ScreenSize.X + 0.24f, ScreenSize.Y + 0.36f, 0.7f), 0.07f);
        foreach (float x in Row(3, 0.35f, 0.75f))
            m.Coat("#171A33", 0.6f).Ball(Screen + new Vector3(x, -0.63f, 0), 0.045f, 10);
        m.Shine("#FF4A55", 0.4f).Ball(Screen + new Vector3(-0.76f, -0.63f, 0), 0.028f, 8);
        foreach (int side in Sides)
        {
            m.Coat("#AEB9D6", 0.8f)
                .Rod(Screen + new Vector3(0, 0.6f, 0.35f), Screen + new Vector3(side * 0.42f - 0.1f, 1.2f, 0.35f), 0.012f);
        }

        m.Coat("#F4E9D2", 0.6f).Lathe(top + new Vector3(1.15f, 0.045f, -0.4f), 12, (0.05f, 0), (0.075f, 0.14f), (0.06f, 0.14f), (0, 0.11f));
        foreach (float x in Row(4, -1.25f, -1.05f))
            m.Coat("#E0A84A", 0.9f).Lathe(top + new Vector3(x, 0.045f, -0.48f), 8, (0.022f, 0), (0.022f, 0.1f), (0, 0.17f));
        m.Lamp(Screen + new Vector3(0.2f, 0, -0.8f), new(0.3f, 1.1f, 0.95f), 3.5f);
    }

    /// <summary>
    /// The half turn makes the board's +z face the room. Its front is at 0.025, the papers at 0.03
    /// and the string at 0.05, so none of them share a plane.
    /// </summary>
    private static void PinBoard(MeshBuilder m)
    {
        using MeshBuilder.Frame board = m.At(new(-3.75f, 2, Wall - 0.1f), yaw: 180, roll: 2);
        m.Coat("#B98655").Box(default, new(1.3f, 1.15f, 0.05f), 0.02f);
        Vector3[] pins = [new(-0.38f, 0.42f, 0.05f), new(0.34f, 0.38f, 0.05f), new(-0.3f, -0.1f, 0.05f), new(0.3f, -0.14f, 0.05f)];
        foreach ((int i, Vector3 pin) in pins.Index())
        {
            m.Coat("#F4E9D2").Pane(pin + new Vector3(0, -0.16f, -0.02f), 0.32f, 0.38f);
            m.Coat(Pick(["#E8553C", "#2CB9A4", "#E9B93A", "#8E5BE8"], i, 3))
                .Ball(pin + new Vector3(0, -0.15f, -0.02f), new Vector3(0.1f, 0.1f, 0.01f));
        }
        m.Coat("#FF4A55").Tube([pins[0], pins[3], pins[1], pins[2]], 0.008f, 4);
    }

    private static void Lamp(MeshBuilder m, Vector3 bulb)
    {
        m.Coat("#171A33").Rod(bulb, bulb + Up(2), 0.01f);
        m.Coat("#B32A48", 0.6f).Lathe(bulb, 16, (0.3f, 0), (0.22f, 0.14f), (0.05f, 0.24f), (0, 0.3f));
        m.Shine("#FFE2A8", 0.5f).Ball(bulb, 0.09f);
        // The shade's rim is level with the bulb's middle, so the light is put 0.2 lower, clear of
        // the shade.
        m.Lamp(bulb - Up(0.2f), new(4.2f, 2.6f, 1.3f), 6);
        m.Glow(bulb, 0.8f, Palette.AmberGlow, 0.4f);
    }

    private static void Town(MeshBuilder m)
    {
        // The role is not set back here, so anything drawn after Town would still be added as
        // backdrop.
        m.Role = PieceRole.Backdrop;
        using MeshBuilder.Frame view = m.At(new(8, -1.5f, 0));
        for (int house = 0; house < 54; house++)
            Ridge.House(m, house);
    }
}
