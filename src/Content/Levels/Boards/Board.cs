using CorvaneVantorSDK;
using static Content.Levels.Joinery;
using static Content.Levels.Palette;

namespace Content.Levels;

/// <summary>
/// A framed face, twice as wide as high, on legs and under three lamps. It has no solids, so it must stand where nobody walks, and
/// behind everybody as the sniper sees them.
/// </summary>
/// <param name="Clearance">From the foot of the legs to the lower edge of the face.</param>
public sealed record Board(float Width, float Clearance, string Frame)
{
    public const int Lamps = 3;

    /// <summary>Far enough before the backing for the depth of a camera in the nest to tell them apart.</summary>
    private const float FaceAhead = 0.1f;
    private const float Rim = 0.17f;

    public VantorTextureTransitionType Transition { get; init; } = VantorTextureTransitionType.Blinds;

    /// <summary>Brass balls on the corners, for the better addresses.</summary>
    public bool IsOrnate { get; init; }

    public bool IsSnowedOn { get; init; }

    public float Height => Width / 2;

    /// <summary>The middle of the face, from between the feet.</summary>
    public Vector3 Face => new(0, Clearance + Height / 2, FaceAhead);

    internal void Build(MeshBuilder m)
    {
        BuildLegs(m);
        using MeshBuilder.Frame middle = m.At(Face with { Z = 0 });
        BuildFrame(m);
        foreach (float x in Row(Lamps, -Width / 3, Width / 3))
            BuildLamp(m, new(x, Height / 2 + Rim, 0));
        m.Lamp(new(0, 0, 1.8f), WindowLight * 1.6f, Width);
    }

    private void BuildLegs(MeshBuilder m)
    {
        float top = Clearance + Height;
        foreach (int side in Sides)
        {
            float x = side * Width * 0.36f;
            m.Coat(Plinth, 0.15f).Box(new(x, 0.12f, -0.2f), new(0.46f, 0.24f, 0.46f), 0.04f);
            m.Coat(Iron, 0.4f).Box(new(x, top / 2, -0.2f), new(0.2f, top, 0.2f), 0.03f);
            if (Clearance > 1.5f)
                m.Rod(new(x, 0.3f, -0.2f), new(-x, Clearance - Rim, -0.2f), 0.04f);
        }
    }

    private void BuildFrame(MeshBuilder m)
    {
        m.Coat(Iron, 0.3f).Box(new(0, 0, -0.06f), new(Width, Height, 0.1f), 0.01f);
        foreach (int side in Sides)
        {
            m.Coat(Frame, 0.5f).Box(new(0, side * (Height + Rim) / 2, 0.04f), new(Width + 2.6f * Rim, Rim, 0.34f), 0.04f);
            m.Box(new(side * (Width + Rim) / 2, 0, 0.02f), new(Rim, Height, 0.28f), 0.04f);
            if (IsOrnate)
                m.Coat(Brass, 0.9f).Ball(new(side * (Width + Rim) / 2, Height / 2 + Rim + 0.14f, 0.04f), 0.16f, 10);
        }
        if (IsSnowedOn)
            m.SnowCap(new(0, Height / 2 + Rim, 0.02f), Width + 3 * Rim, 0.46f, 0.16f);
    }

    private static void BuildLamp(MeshBuilder m, Vector3 root)
    {
        Vector3 head = root + new Vector3(0, 0.32f, 0.7f);
        m.Coat(Iron, 0.5f)
            .Tube([root, root + new Vector3(0, 0.42f, 0.08f), root + new Vector3(0, 0.6f, 0.42f), head + Up(0.14f)], 0.028f, 5);
        m.Lathe(head, 10, (0.24f, 0), (0.16f, 0.12f), (0.05f, 0.19f), (0, 0.19f));
        m.Shine(PalePane, 0.4f).Ball(head - Up(0.03f), 0.1f, 8);
        m.Glow(head - Up(0.1f), 0.6f, AmberGlow, 0.35f);
    }
}
