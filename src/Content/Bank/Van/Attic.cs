using Content.Levels;
using static Content.Levels.Joinery;

namespace Content.Screens;

/// <summary>The model of the sniper's room: a gable wall with a great open window, a desk, and the town below. It is seen along +z.</summary>
internal static class Attic
{
    private const float Wall = 2.3f;
    private const float WindowMiddle = 1.75f;
    private const float WindowRadius = 1.25f;
    private const float Sill = .85f;
    private const float Spring = 1.85f;

    /// <summary>The middle of the monitor's glass.</summary>
    public static readonly Vector3 Screen = new(-1.75f, 1.6f, .74f);
    public static readonly Vector2 ScreenSize = new(1.7f, 1.02f);

    public static void Build(MeshBuilder m, Vector3 origin)
    {
        using var place = m.At(origin);
        m.LightStep = .45f;
        Floor(m);
        Gable(m);
        Desk(m);
        PinBoard(m);
        Props.Crate(m, new(3.55f, 0, 1.3f), -14, .85f);
        Props.Crate(m, new(3.6f, .85f, 1.4f), 10, .5f);
        Props.Crate(m, new(-4.1f, 0, 1.2f), 20, .95f);
        Lamp(m, new(-.35f, 2.62f, -.1f));
        m.Lamp(new(1.6f, 1.7f, -2.2f), new(1.3f, .95f, .8f), 6);
        Town(m);
    }

    private static void Floor(MeshBuilder m)
    {
        for (int row = 0; row < 22; row++)
        {
            for (int board = -4; board < 4; board++)
            {
                m.Pave("#6A4B48", .35f, .14f)
                    .Slab(new((board + row * .37f % 1) * 2, -.05f, Wall - row * .3f), new(1.98f, .1f, .285f), .012f);
            }
        }
        m.Pave("#1B1630").Box(new(0, -.16f, -1), new(17, .2f, 7), 0);
        m.Pave("#C9A060").Lathe(new(.75f, 0, .35f), 48, (1.3f, 0), (1.3f, .014f), (1.2f, .014f));
        m.Pave("#7C2440").Lathe(new(.75f, 0, .35f), 48, (1.2f, .014f), (0, .014f));
    }

    private static void Gable(MeshBuilder m)
    {
        const float Top = 4.6f;
        const float Board = .25f;
        for (float x = -8 + Board / 2; x < 8; x += Board)
        {
            float aside = MathF.Abs(x - WindowMiddle);
            float lintel = aside < WindowRadius ? Spring + MathF.Sqrt(WindowRadius * WindowRadius - aside * aside) : Sill;
            m.Coat("#474A7E", .15f, .1f).Box(new(x, (lintel + Top) / 2, Wall), new(Board, Top - lintel, .12f), .012f);
            m.Coat("#5A4058", .25f, .08f).Box(new(x, Sill / 2, Wall - .03f), new(Board, Sill, .16f), .015f);
        }
        m.Coat("#8A6450", .3f).Box(new(0, Sill, Wall - .1f), new(16, .07f, .2f), .02f);
        m.Coat("#D9CDB8", .3f).Box(new(WindowMiddle, Sill + .04f, Wall - .1f), new(2 * WindowRadius + .4f, .1f, .5f));

        Vector3 OnArch(float turn) =>
            new(WindowMiddle + OnCircle(turn, WindowRadius).X, Spring + OnCircle(turn, WindowRadius).Y, Wall - .04f);
        m.Tube([OnArch(0) with { Y = Sill }, .. Trace(19, t => OnArch(180 * t)), OnArch(180) with { Y = Sill }], .11f);
        var hub = new Vector3(WindowMiddle, Spring + .45f, Wall);
        foreach (float turn in (float[])[21, 55, 90, 125, 159])
            m.Rod(hub, OnArch(turn), .025f);

        foreach (int side in Sides)
        {
            m.Coat("#5E4038", .2f).Girder(new(side * 5.4f, 0, 1.7f), new(side * 2.6f, 4.4f, 1.7f), .3f);
            m.Box(new(side * 5.9f, 2, 1.9f), new(.3f, 4, .3f));
        }
    }

    private static void Desk(MeshBuilder m)
    {
        Vector3 top = Screen with { Y = .8f, Z = 1 };
        m.Coat("#8A5C42", .4f).Solid(top, new(2.7f, .09f, 1.2f));
        foreach ((int x, int z) in Corners)
            m.Coat("#5E4038").Box(top + new Vector3(x * 1.2f, -.42f, z * .48f), new(.11f, .78f, .11f));
        m.Coat("#59618F", .5f).Solid(Screen + new Vector3(0, -.06f, .36f), new(ScreenSize.X + .24f, ScreenSize.Y + .36f, .7f), .07f);
        foreach (float x in Row(3, .35f, .75f))
            m.Coat("#171A33", .6f).Ball(Screen + new Vector3(x, -.63f, 0), .045f, 10);
        m.Shine("#FF4A55", .4f).Ball(Screen + new Vector3(-.76f, -.63f, 0), .028f, 8);
        foreach (int side in Sides)
            m.Coat("#AEB9D6", .8f).Rod(Screen + new Vector3(0, .6f, .35f), Screen + new Vector3(side * .42f - .1f, 1.2f, .35f), .012f);
        m.Coat("#F4E9D2", .6f).Lathe(top + new Vector3(1.15f, .045f, -.4f), 12, (.05f, 0), (.075f, .14f), (.06f, .14f), (0, .11f));
        foreach (float x in Row(4, -1.25f, -1.05f))
            m.Coat("#E0A84A", .9f).Lathe(top + new Vector3(x, .045f, -.48f), 8, (.022f, 0), (.022f, .1f), (0, .17f));
        m.Lamp(Screen + new Vector3(.2f, 0, -.8f), new(.3f, 1.1f, .95f), 3.5f);
    }

    private static void PinBoard(MeshBuilder m)
    {
        using var board = m.At(new(-3.75f, 2, Wall - .1f), yaw: 180, roll: 2);
        m.Coat("#B98655").Box(default, new(1.3f, 1.15f, .05f), .02f);
        Vector3[] pins = [new(-.38f, .42f, .05f), new(.34f, .38f, .05f), new(-.3f, -.1f, .05f), new(.3f, -.14f, .05f)];
        foreach ((int i, Vector3 pin) in pins.Index())
        {
            m.Coat("#F4E9D2").Pane(pin + new Vector3(0, -.16f, -.02f), .32f, .38f);
            m.Coat(Pick(["#E8553C", "#2CB9A4", "#E9B93A", "#8E5BE8"], i, 3))
                .Ball(pin + new Vector3(0, -.15f, -.02f), new Vector3(.1f, .1f, .01f));
        }
        m.Coat("#FF4A55").Tube([pins[0], pins[3], pins[1], pins[2]], .008f, 4);
    }

    private static void Lamp(MeshBuilder m, Vector3 bulb)
    {
        m.Coat("#171A33").Rod(bulb, bulb + Up(2), .01f);
        m.Coat("#B32A48", .6f).Lathe(bulb, 16, (.3f, 0), (.22f, .14f), (.05f, .24f), (0, .3f));
        m.Shine("#FFE2A8", .5f).Ball(bulb, .09f);
        m.Lamp(bulb - Up(.2f), new(4.2f, 2.6f, 1.3f), 6);
        m.Glow(bulb, .8f, Palette.AmberGlow, .4f);
    }

    private static void Town(MeshBuilder m)
    {
        m.Role = PieceRole.Backdrop;
        using var view = m.At(new(8, -1.5f, 0));
        for (int house = 0; house < 54; house++)
            Ridge.House(m, house);
    }
}
