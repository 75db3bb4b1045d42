using Content.Levels;
using static Content.Levels.Joinery;

namespace Content.Screens;

/// <summary>A van cut open along its side, nose towards +x and the opening towards +z, in the colours of whoever owns it.</summary>
internal sealed record VanShell(string Paint, string Stripe, string Lining, string Ribs, string Floor, string Cushions)
{
    public const float FloorHeight = .55f;
    public const float BenchDepth = -.56f;

    public static readonly VanShell Getaway = new("#1FA79C", "#F4E9D2", "#2B3160", "#4A5288", "#8A5F48", "#B5553C");
    public static readonly VanShell Police = new("#26356E", "#F2F5FF", "#59658C", "#8390B4", "#49526F", "#7D89AA");

    /// <summary>Along the van, by seat.</summary>
    public static readonly float[] Seats = [-2.01f, -1.19f, -.37f, .45f];

    public static readonly Vector3 DriversSeat = new(1.43f, .72f, -.1f);

    private static readonly Vector2[] Profile =
    [
        new(-2.72f, .46f),
        new(-2.74f, 2.4f),
        new(-2.68f, 2.58f),
        new(-2.52f, 2.68f),
        new(1.4f, 2.7f),
        new(1.62f, 2.62f),
        new(1.78f, 2.44f),
        new(2.24f, 1.64f),
        new(2.36f, 1.52f),
        new(2.8f, 1.38f),
        new(2.93f, 1.24f),
        new(2.96f, 1),
        new(2.96f, .46f),
    ];

    public void Build(MeshBuilder m)
    {
        m.LightStep = .35f;
        Body(m);
        Hold(m);
        Cab(m);
    }

    /// <summary>A strip along the profile, so far inside it.</summary>
    private static void Skin(MeshBuilder m, int edges, float inward, float thickness, float width)
    {
        for (int i = 0; i < edges; i++)
        {
            Vector2 along = Profile[i + 1] - Profile[i];
            Vector2 middle = (Profile[i] + Profile[i + 1]) / 2 + Outline.EdgeNormal(Profile[i], Profile[i + 1]) * inward;
            using var edge = m.With(
                Matrix4x4.CreateRotationZ(MathF.Atan2(along.Y, along.X)) * Matrix4x4.CreateTranslation(middle.X, middle.Y, 0)
            );
            m.Box(default, new(along.Length() + thickness * .75f, thickness, width), MathF.Min(.035f, thickness / 3));
        }
    }

    private void Body(MeshBuilder m)
    {
        m.Coat(Lining, .2f).Prism(new(0, 0, -1), Profile, .08f, .01f);
        Skin(m.Coat(Paint, .7f), Profile.Length - 1, 0, .13f, 1.98f);
        Skin(m.Coat(Ribs, .15f), 5, .075f, .04f, 1.86f);
        m.Coat(Paint, .7f).Box(new(.11f, .4f, .02f), new(5.72f, .22f, 1.98f), .05f);
        m.Coat(Stripe, .6f).Box(new(.11f, .41f, 1.01f), new(5.56f, .06f, .02f), .008f);
        m.Box(new(-.6f, 2.7f, 1), new(3.7f, .05f, .02f), .008f);
        m.Coat("#23283C", .5f).Box(new(3.05f, .4f, 0), new(.18f, .26f, 1.96f), .06f);
        m.Box(new(-2.86f, .4f, 0), new(.16f, .22f, 1.96f), .06f);
        m.Box(new(.1f, .24f, 0), new(5, .16f, 1.6f), .03f);
        foreach (float z in Row(8, -.85f, .8f))
            m.Coat(Floor, .3f, .12f).Box(new(.1f, .52f, z), new(5.56f, .06f, .226f), .012f);
        m.Shine("#FFE7B0", .5f).Ball(new(3.02f, .95f, .76f), new Vector3(.07f, .16f, .16f));
        m.Shine("#C0202C", .4f).Box(new(-2.82f, .95f, .86f), new(.06f, .26f, .16f), .02f);
    }

    private void Hold(MeshBuilder m)
    {
        m.Coat(Lining, .2f).Box(new(-.87f, 1.58f, -.97f), new(3.66f, 2.1f, .04f), 0);
        foreach (float x in Row(5, -2.42f, .86f))
            m.Coat(Ribs, .3f).Box(new(x, 1.6f, -.93f), new(.09f, 2.1f, .08f), .025f);
        m.Box(new(-.78f, 1.42f, -.93f), new(3.4f, .07f, .08f), .02f);
        m.Coat("#3E4A86", .25f).Solid(new(-.79f, .67f, BenchDepth - .06f), new(3.34f, .24f, .54f));
        foreach (float x in Seats)
        {
            m.Coat(Cushions, .35f).Box(new(x, .81f, BenchDepth - .04f), new(.78f, .1f, .56f), .045f);
            m.Box(new(x, 1.1f, -.87f), new(.74f, .42f, .1f), .045f);
            m.Coat("#E8DCC4", .4f).Prism(new(x, 2.1f, -.93f), Outline.RoundedRectangle(.66f, .5f, .12f), .07f);
            m.Shine("#1D2B63", 0).Prism(new(x, 2.1f, -.93f), Outline.RoundedRectangle(.56f, .4f, .09f), .09f, .01f);
            foreach (int house in Enumerable.Range(0, 7))
            {
                var foot = new Vector3(x - .222f + house * .074f, 1.93f, -.882f);
                float height = .07f + .2f * Maths.Hash(house, (int)(x * 9));
                m.Shine("#34478C", 0).Pane(foot + Up(height / 2), .074f, height);
                m.Shine("#FFC46A", .15f).Pane(foot + new Vector3(0, height * .6f, .002f), .02f, house % 3 == 1 ? 0 : .028f);
            }
        }
    }

    private void Cab(MeshBuilder m)
    {
        m.Coat(Ribs, .25f).Box(new(.98f, 1.18f, -.35f), new(.08f, 1.3f, 1.2f));
        m.Coat("#3E4A86", .25f).Box(DriversSeat with { Y = .72f }, new(.42f, .36f, .5f));
        m.Coat(Cushions, .35f).Box(DriversSeat with { Y = .95f }, new(.52f, .16f, .62f), .06f);
        m.Box(DriversSeat + new Vector3(-.3f, .6f, 0), new(.14f, .72f, .58f), .06f);
        m.Coat("#2B3350", .5f).Box(new(2.52f, 1.2f, -.05f), new(.66f, .28f, 1.76f), .08f);
        m.Shine("#141C48", 0)
            .Prism(new(1.8f, 2.06f, -.94f), [new(-.66f, -.36f), new(.3f, -.36f), new(-.12f, .36f), new(-.66f, .36f)], .05f, .01f);
        foreach (float x in Row(3, 2.36f, 2.68f))
            m.Shine("#7DF0D2", .2f).Disc(new(x, 1.21f, .83f), 12, (.045f, 0), (0, .012f));

        var hub = new Vector3(1.78f, 1.4f, DriversSeat.Z);
        Vector3 OnRim(float turn) => hub + new Vector3(.08f, .19f, 0) * OnCircle(turn).Y + Vector3.UnitZ * .2f * OnCircle(turn).X;
        m.Coat("#171A33", .5f).Tube(Trace(21, t => OnRim(360 * t)), .026f, caps: false);
        foreach (float turn in Around(3, 30))
            m.Coat("#93A7B8", .8f).Rod(hub, OnRim(turn), .016f);
        m.Rod(hub, hub + new Vector3(.46f, -.2f, 0), .026f);
    }
}
