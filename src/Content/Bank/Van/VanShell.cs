/*
 * Draws the van that both owners share, from one side profile and six colours. Build sets the
 * light step and then draws the outer body, the hold with its bench and windows, and the cab. The
 * public constants and seat positions are also read by VanFittings and VanPlace, so changing one
 * moves figures and fittings as well as the shell. The far wall is at negative z, and the side
 * towards positive z is left open.
 */
using Content.Levels;
using static Content.Levels.Joinery;

namespace Content.Screens;

/// <summary>A van cut open along its side, nose towards +x and the opening towards +z, in the colours of whoever owns it.</summary>
internal sealed record VanShell(string Paint, string Stripe, string Lining, string Ribs, string Floor, string Cushions)
{
    /// <summary>
    /// Top of the planks drawn in Body, whose middle is at 0.52 and which are 0.06 thick. Figures
    /// and the bag are placed on it.
    /// </summary>
    public const float FloorHeight = 0.55f;
    public const float BenchDepth = -0.56f;

    public static readonly VanShell Getaway = new("#1FA79C", "#F4E9D2", "#2B3160", "#4A5288", "#8A5F48", "#B5553C");
    public static readonly VanShell Police = new("#26356E", "#F2F5FF", "#59658C", "#8390B4", "#49526F", "#7D89AA");

    /// <summary>Along the van, by seat.</summary>
    public static readonly float[] Seats = [-2.01f, -1.19f, -0.37f, 0.45f];

    /// <summary>
    /// Places both the driver's figure and the seat in Cab. Cab fixes the height of the seat's base
    /// and cushion itself, so a change of Y moves only the figure and the backrest.
    /// </summary>
    public static readonly Vector3 DriversSeat = new(1.43f, 0.72f, -0.1f);

    /// <summary>
    /// Runs from the foot of the back doors up, over the roof and down the nose. Skin counts edges
    /// from the start and takes its inward side from this direction, so the order must be kept. The
    /// gap along the bottom is closed by the sill and floor.
    /// </summary>
    private static readonly Vector2[] Profile =
    [
        new(-2.72f, 0.46f),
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
        new(2.96f, 0.46f),
    ];

    public void Build(MeshBuilder m)
    {
        // Set before the first shape, and not put back here, so it is also in place for the
        // fittings that are drawn after the shell.
        m.LightStep = 0.35f;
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
            // The box is laid along the edge's middle and turned to its slope. For the roof edge
            // from (-2.52, 2.68) to (1.4, 2.7) that is (-0.56, 2.69), moved inwards by the given
            // distance.
            Vector2 middle = (Profile[i] + Profile[i + 1]) / 2 + Outline.EdgeNormal(Profile[i], Profile[i + 1]) * inward;
            using MeshBuilder.Frame edge = m.With(
                Matrix4x4.CreateRotationZ(MathF.Atan2(along.Y, along.X)) * Matrix4x4.CreateTranslation(middle.X, middle.Y, 0)
            );
            // The extra length makes neighbouring boxes overlap at the bends, where square ends
            // would leave a gap: paint 0.13 thick reaches about 0.05 past each end. The rounding
            // is kept to a third of the thickness for thin strips.
            m.Box(default, new(along.Length() + thickness * 0.75f, thickness, width), MathF.Min(0.035f, thickness / 3));
        }
    }

    private void Body(MeshBuilder m)
    {
        m.Coat(Lining, 0.2f).Prism(new(0, 0, -1), Profile, 0.08f, 0.01f);
        Skin(m.Coat(Paint, 0.7f), Profile.Length - 1, 0, 0.13f, 1.98f);
        // Five edges cover the back, the roof and the first bend towards the windscreen. The
        // strip's outer face lies 0.055 inside the profile and the paint's inner face at 0.065, so
        // no gap shows between them.
        Skin(m.Coat(Ribs, 0.15f), 5, 0.075f, 0.04f, 1.86f);
        m.Coat(Paint, 0.7f).Box(new(0.11f, 0.4f, 0.02f), new(5.72f, 0.22f, 1.98f), 0.05f);
        m.Coat(Stripe, 0.6f).Box(new(0.11f, 0.41f, 1.01f), new(5.56f, 0.06f, 0.02f), 0.008f);
        m.Box(new(-0.6f, 2.7f, 1), new(3.7f, 0.05f, 0.02f), 0.008f);
        m.Coat("#23283C", 0.5f).Box(new(3.05f, 0.4f, 0), new(0.18f, 0.26f, 1.96f), 0.06f);
        m.Box(new(-2.86f, 0.4f, 0), new(0.16f, 0.22f, 1.96f), 0.06f);
        m.Box(new(0.1f, 0.24f, 0), new(5, 0.16f, 1.6f), 0.03f);
        // Planks 0.226 wide at steps of about 0.236 leave a narrow seam between them.
        foreach (float z in Row(8, -0.85f, 0.8f))
            m.Coat(Floor, 0.3f, 0.12f).Box(new(0.1f, 0.52f, z), new(5.56f, 0.06f, 0.226f), 0.012f);
        m.Shine("#FFE7B0", 0.5f).Ball(new(3.02f, 0.95f, 0.76f), new Vector3(0.07f, 0.16f, 0.16f));
        m.Shine("#C0202C", 0.4f).Box(new(-2.82f, 0.95f, 0.86f), new(0.06f, 0.26f, 0.16f), 0.02f);
    }

    private void Hold(MeshBuilder m)
    {
        m.Coat(Lining, 0.2f).Box(new(-0.87f, 1.58f, -0.97f), new(3.66f, 2.1f, 0.04f), 0);
        // The ribs are 0.82 apart, as the seats are, and stand halfway between them, so each
        // window falls in its own bay. Moving the seats means moving these.
        foreach (float x in Row(5, -2.42f, 0.86f))
            m.Coat(Ribs, 0.3f).Box(new(x, 1.6f, -0.93f), new(0.09f, 2.1f, 0.08f), 0.025f);
        m.Box(new(-0.78f, 1.42f, -0.93f), new(3.4f, 0.07f, 0.08f), 0.02f);
        m.Coat("#3E4A86", 0.25f).Solid(new(-0.79f, 0.67f, BenchDepth - 0.06f), new(3.34f, 0.24f, 0.54f));
        foreach (float x in Seats)
        {
            m.Coat(Cushions, 0.35f).Box(new(x, 0.81f, BenchDepth - 0.04f), new(0.78f, 0.1f, 0.56f), 0.045f);
            m.Box(new(x, 1.1f, -0.87f), new(0.74f, 0.42f, 0.1f), 0.045f);
            m.Coat("#E8DCC4", 0.4f).Prism(new(x, 2.1f, -0.93f), Outline.RoundedRectangle(0.66f, 0.5f, 0.12f), 0.07f);
            // Smaller than its frame but deeper, so the glass stands 0.01 in front of it. The
            // houses and their lights then follow in steps of 0.003 and 0.002, which keeps the
            // layers from sharing a plane.
            m.Shine("#1D2B63", 0).Prism(new(x, 2.1f, -0.93f), Outline.RoundedRectangle(0.56f, 0.4f, 0.09f), 0.09f, 0.01f);
            foreach (int house in Enumerable.Range(0, 7))
            {
                var foot = new Vector3(x - 0.222f + house * 0.074f, 1.93f, -0.882f);
                // The seat's position is part of the hash, cut to -18, -10, -3 or 4, so each
                // window has a skyline of its own that comes out the same on every build.
                float height = 0.07f + 0.2f * Maths.Hash(house, (int)(x * 9));
                m.Shine("#34478C", 0).Pane(foot + Up(height / 2), 0.074f, height);
                // Houses 1 and 4 get a pane of no height, so they stay dark.
                m.Shine("#FFC46A", 0.15f).Pane(foot + new Vector3(0, height * 0.6f, 0.002f), 0.02f, house % 3 == 1 ? 0 : 0.028f);
            }
        }
    }

    private void Cab(MeshBuilder m)
    {
        m.Coat(Ribs, 0.25f).Box(new(0.98f, 1.18f, -0.35f), new(0.08f, 1.3f, 1.2f));
        m.Coat("#3E4A86", 0.25f).Box(DriversSeat with { Y = 0.72f }, new(0.42f, 0.36f, 0.5f));
        m.Coat(Cushions, 0.35f).Box(DriversSeat with { Y = 0.95f }, new(0.52f, 0.16f, 0.62f), 0.06f);
        m.Box(DriversSeat + new Vector3(-0.3f, 0.6f, 0), new(0.14f, 0.72f, 0.58f), 0.06f);
        m.Coat("#2B3350", 0.5f).Box(new(2.52f, 1.2f, -0.05f), new(0.66f, 0.28f, 1.76f), 0.08f);
        m.Shine("#141C48", 0)
            .Prism(
                new(1.8f, 2.06f, -0.94f),
                [new(-0.66f, -0.36f), new(0.3f, -0.36f), new(-0.12f, 0.36f), new(-0.66f, 0.36f)],
                0.05f,
                0.01f
            );
        foreach (float x in Row(3, 2.36f, 2.68f))
            m.Shine("#7DF0D2", 0.2f).Disc(new(x, 1.21f, 0.83f), 12, (0.045f, 0), (0, 0.012f));

        var hub = new Vector3(1.78f, 1.4f, DriversSeat.Z);
        // The rim's upward axis leans towards the nose and is about 0.206 long, close to the 0.2
        // sideways, so the tilted ring looks round.
        Vector3 OnRim(float turn) => hub + new Vector3(0.08f, 0.19f, 0) * OnCircle(turn).Y + Vector3.UnitZ * 0.2f * OnCircle(turn).X;
        // The path comes back to its start, so end caps would only sit inside the tube.
        m.Coat("#171A33", 0.5f).Tube(Trace(21, t => OnRim(360 * t)), 0.026f, caps: false);
        foreach (float turn in Around(3, 30))
            m.Coat("#93A7B8", 0.8f).Rod(hub, OnRim(turn), 0.016f);
        // The column runs down into the dashboard, which begins at x 2.19.
        m.Rod(hub, hub + new Vector3(0.46f, -0.2f, 0), 0.026f);
    }
}
