/*
 * Builds shared scenery by writing shapes into a MeshBuilder. Coat sets the material for the
 * shapes that follow, even in later statements, so moving a call can recolour its neighbours.
 * Methods that take a place open a frame with m.At, and the using closes it again, so coordinates
 * inside are local. Fine parts depend on the builder's detail: where ShowsFinery is false, many
 * loops get a count of 0 and draw nothing. Leaves and window colours vary through Hash of a seed
 * instead of a running random state, so a repeated build gives the same shape.
 */
using static Content.Levels.Joinery;
using static Content.Levels.Palette;
using static Stage.Maths;

namespace Content.Levels;

/// <summary>Things that stand in more than one level, each round the origin.</summary>
internal static class Props
{
    public static List<Vector2> Gable(float halfWidth, float height) => [new(-halfWidth, 0), new(halfWidth, 0), new(0, height)];

    /// <summary>
    /// The corners run counter-clockwise from the lower left, as in Gable. Equal halves give a
    /// plain rectangle, which Window uses for its square openings, and a wider top gives its
    /// keystone.
    /// </summary>
    public static List<Vector2> Mansard(float halfFoot, float halfTop, float height) =>
        [new(-halfFoot, 0), new(halfFoot, 0), new(halfTop, height), new(-halfTop, height)];

    public static void Crate(MeshBuilder m, Vector3 at, float yaw, float scale = 1)
    {
        using MeshBuilder.Frame place = m.At(at + Up(0.5f * scale), yaw, scale: scale);
        // With finery the core is dark, since it shows between the slats. Without it the slats are
        // left out, and the core itself takes the plank colour.
        m.Coat(m.ShowsFinery ? DarkWood : Plank, 0.1f, jitter: 0.1f).Box(default, new(0.94f), 0.02f);
        m.Occluder(default, new(1.04f));
        foreach (float turn in Around(4))
        {
            using MeshBuilder.Frame side = m.At(default, turn);
            m.Coat(Plank, 0.15f, jitter: 0.1f);
            foreach (float x in Row(m.ShowsFinery ? 4 : 0, -0.34f, 0.34f))
                m.Box(new(x, 0, 0.475f), new(0.205f, 0.9f, 0.03f), 0.012f);
            // Neighbouring sides lean their braces opposite ways: turns 0 and 180 get 44 degrees,
            // 90 and 270 get -44.
            m.Coat(Batten, 0.2f, jitter: 0.1f)
                .TurnedBox(new(0, 0, 0.5f), new(1.02f, 0.11f, 0.035f), 0.012f, roll: turn % 180 == 0 ? 44 : -44);
            // Each side draws just the post at its right-hand corner, so four turns make four
            // posts and none is doubled.
            m.Box(new(0.465f, 0, 0.465f), new(0.13f, 0.75f, 0.13f), 0.017f);
            // The shift of 0.055 makes the beam run from -0.515 to 0.405. It fills one corner and
            // leaves the other to the next side's beam, so the beams do not lie inside each other
            // there.
            foreach (int end in Sides)
                m.Box(new(-0.055f, end * 0.44f, 0.465f), new(0.92f, 0.13f, 0.13f), 0.017f);
            foreach (int end in m.ShowsFinery ? Sides : [])
                m.Coat(Brass, 0.9f).Box(new(0.48f, end * 0.45f, 0.48f), new(0.14f), 0.03f);
        }
        foreach (float x in Row(m.ShowsFinery ? 4 : 0, -0.3f, 0.3f))
            m.Coat(Plank, 0.15f, jitter: 0.1f).Box(new(x, 0.475f, 0), new(0.19f, 0.03f, 0.8f), 0.012f);
    }

    /// <summary>A clipped body of leaves: a dark core with small tilted leaves on its five open faces.</summary>
    public static void Hedge(MeshBuilder m, Vector3 size, int seed, float density = 48)
    {
        m.Coat(m.ShowsFinery ? "#1F5348" : "#266350").Solid(Up(size.Y / 2), size, 0.05f);
        // The share of leaves to draw. At 0 the loop below never runs, so the division by a power
        // of share is not reached.
        float share = m.Detail switch
        {
            Detail.Full => 1,
            Detail.Near => 0.45f,
            Detail.Far => 0.16f,
            _ => 0,
        };
        // The number runs on across the faces, so no two leaves of a hedge share one. Seeds lie
        // 977 apart, so hedges with neighbouring seeds repeat no leaves unless one has more than
        // 977.
        int id = seed * 977;
        foreach (Vector3 normal in new[] { Vector3.UnitZ, -Vector3.UnitZ, Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY })
        {
            Vector3 along = Vector3.One - Vector3.Abs(normal);
            // Volume divided by the depth along the normal is the area of the face: 2.36 x 0.44 x
            // 0.7 seen along z gives 0.727 / 0.7 = 1.04.
            float area = size.X * size.Y * size.Z / Vector3.Dot(size, Vector3.Abs(normal));
            m.BeginPiece();
            for (int i = 0; i < area * density * share; i++, id++)
            {
                // Uses three salts in a row, so the calls below take 1, 4 and 10, leaving 8 and 9
                // for size and colour. A new call needs salts of its own, or its values would move
                // in step with another's.
                Vector3 Chance(int salt) => new Vector3(Hash(id, salt), Hash(id, salt + 1), Hash(id, salt + 2)) - new Vector3(0.5f);
                // Multiplying by along removes the offset across the face, so leaves stay on its
                // surface, and taking 0.08 off the size keeps them 0.04 from its edges.
                Vector3 at = Up(size.Y / 2) + normal * size / 2 + Chance(1) * along * (size - new Vector3(0.08f));
                var outward = Vector3.Normalize(normal + Chance(4) * along * 0.9f);
                Colour colour = Blend(Foliage, YoungFoliage, Hash(id, 9) * 0.7f).Shaded(Lerp(0.5f, 1.05f, at.Y / size.Y));
                // Fewer leaves are drawn larger so that the hedge still looks full: at a share of
                // 0.16 each is about 1.9 times its full-detail size.
                float leaf = (density > 50 ? 0.05f : 0.068f) * (0.8f + 0.6f * Hash(id, 8)) / MathF.Pow(share, 0.36f);
                m.Leaf(at, outward, Vector3.Cross(outward, Chance(10) + Up(0.6f)).Normalized, leaf, 0.05f, colour);
            }
        }
    }

    public static void Column(MeshBuilder m, Vector3 at, float height, float radius)
    {
        using MeshBuilder.Frame place = m.At(at);
        m.Coat(PaleStone, 0.25f).Solid(Up(0.09f), new(radius * 2.9f, 0.18f, radius * 2.9f));
        m.Lathe(
            Up(0.18f),
            24,
            (radius * 1.36f, 0),
            (radius * 1.42f, 0.05f),
            (radius * 1.36f, 0.1f),
            (radius * 1.12f, 0.15f),
            (radius * 1.2f, 0.22f),
            (radius, 0.27f)
        );
        // Base and capital have fixed heights, so the shaft fills what lies between 0.44 and
        // height - 0.42. The column must be taller than 0.86, or the shaft would turn inside out.
        m.Lathe(default, 20, (radius * 0.96f, 0.44f), (radius * 0.94f, height / 2), (radius * 0.84f, height - 0.42f));
        // The ribs lean inward with the shaft's taper. At both ends they stand out by 0.08 of the
        // radius: 0.87 + 0.17 against 0.96 at the foot, 0.75 + 0.17 against 0.84 at the top.
        foreach (float turn in Around(m.ShowsFinery ? 14 : 0))
        {
            m.Tube(
                [Heading(turn) * radius * 0.87f + Up(0.44f), Heading(turn) * radius * 0.75f + Up(height - 0.42f)],
                radius * 0.17f,
                6,
                caps: false
            );
        }

        m.Lathe(Up(height - 0.42f), 24, (radius * 0.9f, 0), (radius, 0.03f), (radius * 0.92f, 0.12f), (radius * 1.25f, 0.25f));
        m.Box(Up(height - 0.09f), new(radius * 2.75f, 0.18f, radius * 2.75f));
        m.Occluder(Up(height / 2), new(radius * 1.8f, height, radius * 1.8f));
    }

    public static void StreetLamp(MeshBuilder m, float power)
    {
        var head = new Vector3(0.6f, 2.52f, 0);
        m.Coat(Iron, 0.55f)
            .Lathe(
                default,
                14,
                (0.24f, 0),
                (0.25f, 0.08f),
                (0.2f, 0.13f),
                (0.15f, 0.3f),
                (0.17f, 0.34f),
                (0.1f, 0.42f),
                (0.065f, 0.55f),
                (0.05f, 2.2f),
                (0.075f, 2.24f),
                (0.05f, 2.3f),
                (0.045f, 2.95f),
                (0.09f, 3),
                (0.03f, 3.06f)
            );
        m.SheerOccluder(Up(1.5f), new(0.12f, 3, 0.12f));
        m.SheerOccluder(head + Up(0.05f), new(0.36f, 0.6f, 0.36f));
        m.SheerOccluder(Up(0.2f), new(0.4f, 0.4f, 0.4f));
        // Half an ellipse from the post to the lantern: it starts at x = 0, peaks at 3.32 halfway
        // and ends at x = 0.6, y = 2.98, just inside the lantern's roof, whose tip is at 3.02.
        m.Tube(Trace(11, t => new Vector3(0.3f - float.CosPi(t) * 0.3f, 2.98f + float.SinPi(t) * 0.34f, 0)), 0.03f);
        m.Lathe(head + Up(0.2f), 6, (0.2f, 0), (0.27f, 0.02f), (0.26f, 0.06f), (0.09f, 0.22f), (0, 0.3f));
        m.Lathe(head - Up(0.2f), 6, (0, -0.06f), (0.13f, 0), (0.15f, 0.03f));
        foreach (float turn in Around(m.ShowsFinery ? 6 : 0, 30))
            m.Rod(head + Heading(turn) * 0.2f + Up(0.22f), head + Heading(turn) * 0.135f - Up(0.18f), 0.013f, 5);
        m.Shine("#FFD08A", 0.45f).Lathe(head - Up(0.17f), 6, (0.12f, 0), (0.18f, 0.37f));
        // The power scales this light alone; the glass, glows and beam look the same at any power.
        m.Lamp(head - Up(0.1f), StreetLight * power, 8.5f, cone: 0.52f);
        m.Glow(head, 0.95f, AmberGlow, 0.55f);
        m.Glow(head, 2.8f, Colour.Hex("#FF8A30"), 0.07f);
        m.Beam(head + Up(0.1f), head - Up(2.4f), 0.16f, 1.7f, Colour.Hex("#FFA24A"), 0.1f);
    }

    /// <summary>Iron bars along z.</summary>
    public static void Railing(MeshBuilder m, float from, float to, float height)
    {
        m.Coat("#262C48", 0.5f);
        foreach (float y in Row(2, 0.35f, height - 0.2f))
            m.Tube([new(0, y, from), new(0, y, to)], 0.03f, 4, caps: false);
        // The count is rounded down: from 0 to 2 gives 6 bars, spread from 0.15 to 1.85. A stretch
        // shorter than 0.33 gets rails but no bars.
        foreach (float z in Row((int)((to - from) / 0.33f), from + 0.15f, to - 0.15f))
            m.Tube([new(0, 0, z), new(0, height, z)], 0.024f, 4, caps: false);
    }

    /// <summary>A framed window whose sill lies at the given place of a wall.</summary>
    public static void Window(MeshBuilder m, Vector3 sill, float width, float height, bool arched, bool lit, int seed)
    {
        int curve = m.Detail == Detail.Full ? 10 : 6;
        // Frame and glass share this outline, so they keep the same form when the frame asks for a
        // larger size.
        List<Vector2> Opening(float w, float h) => arched ? Outline.Arch(w, h, curve) : Mansard(w / 2, w / 2, h);

        using MeshBuilder.Frame place = m.At(sill);
        m.Coat(PaleStone, 0.2f).Prism(new(0, 0, 0.03f), Opening(width + 0.32f, height + 0.2f), 0.16f, 0.035f);
        m.Box(new(0, -0.03f, 0.12f), new(width + 0.5f, 0.13f, 0.34f), 0.035f);
        if (arched && m.ShowsFinery)
            m.Prism(new(0, height - 0.02f, 0.12f), Mansard(0.1f, 0.15f, 0.34f), 0.2f, 0.03f);

        Colour light = Blend(LitPane, Hash(seed, 5) > 0.72f ? "#FF8A4A" : PalePane, Hash(seed));
        (lit ? m.Shine(light, 0.08f + 0.1f * Hash(seed, 3)) : m.Coat(DarkPane, 0.9f)).Face(
            Vector3.UnitZ,
            [.. Opening(width, height).Select(corner => new Vector3(corner.X, corner.Y + 0.05f, 0.12f))]
        );
        // These strips cover the outer parts of the glass, from 0.26 to 0.5 of the width on either
        // side. Glass, strips, crossbars and upright lie at depths 0.12, 0.13, 0.145 and 0.15,
        // since panes at one depth would flicker.
        foreach (int side in lit ? Sides : [])
            m.Shine(light.Shaded(0.55f), 0).Pane(new(side * width * 0.38f, height * 0.37f + 0.05f, 0.13f), width * 0.24f, height * 0.74f);
        m.Coat(Iron, 0.4f).Pane(new(0, height / 2 + 0.05f, 0.15f), 0.06f, height);
        foreach (float y in Row(2, 0.33f, 0.64f))
            m.Pane(new(0, height * y, 0.145f), width, 0.055f);
    }

    /// <summary>The hours and hands of a clock face of this radius, a little before midnight.</summary>
    public static void ClockHands(MeshBuilder m, float radius)
    {
        m.Coat("#171A33", 0.2f);
        foreach (float hour in Around(12))
        {
            using (m.At(new(0, 0, 0.11f), roll: hour, scale: radius))
                m.Pane(Up(0.82f), 0.065f, hour % 90 == 0 ? 0.23f : 0.13f);
        }

        // At 6 degrees a minute, 42 puts the long hand 7 minutes from the top. It also lies
        // further forward than the short one, as the depth grows with the length, so the two do
        // not cut into each other.
        foreach ((float turn, float length) in new[] { (8f, 0.58f), (42, 0.8f) })
        {
            using (m.At(new(0, 0, 0.11f + length * 0.04f), roll: turn, scale: radius))
                m.Pane(Up(length / 2 - 0.05f), 0.055f / length, length);
        }
    }

    public static void Bench(MeshBuilder m)
    {
        m.Coat(Plank, 0.2f, jitter: 0.08f);
        // One share places a seat board and a back board: as it goes from 0 to 1 the seat runs
        // backward from z = 0.18 to -0.14, while the back climbs from 0.54 to 0.84 and leans away.
        foreach (float share in Row(3, 0, 1))
        {
            m.Box(new(0, 0.4f, 0.18f - share * 0.32f), new(1.7f, 0.05f, 0.13f), 0.015f);
            m.Box(new(0, 0.54f + share * 0.3f, -0.25f - share * 0.06f), new(1.7f, 0.12f, 0.04f), 0.015f);
        }
        foreach (int side in Sides)
        {
            m.Coat(Iron, 0.5f)
                .Tube(
                    [
                        new(side * 0.7f, 0, 0.22f),
                        new(side * 0.7f, 0.36f, 0.2f),
                        new(side * 0.7f, 0.36f, -0.24f),
                        new(side * 0.7f, 0.9f, -0.35f),
                    ],
                    0.035f,
                    5
                );
        }

        // Takes the iron coat left by the loop above.
        m.Box(new(0, 0.18f, -0.22f), new(1.45f, 0.36f, 0.05f), 0.01f);
        m.Occluder(Up(0.22f), new(1.7f, 0.44f, 0.55f));
    }

    /// <summary>Upright planks round an axis, held by three hoops.</summary>
    public static void Vat(MeshBuilder m, float foot, float radius, float height)
    {
        const int Staves = 22;
        m.Coat(Plank, 0.12f, jitter: 0.1f);
        // Each stave is as wide as its part of the circumference, so the ring closes at any
        // radius: for radius 1 that is 6.283 / 22 = 0.286.
        foreach (float turn in Around(Staves))
            m.TurnedBox(Heading(turn) * radius + Up(foot + height / 2), new(radius * MathF.Tau / Staves, height, 0.09f), 0.03f, turn);
        // The hoops must clear the corners of the flat staves and not just their faces: at radius
        // 1 the corners reach about 1.055 and the hoop lies at 1.07.
        foreach (float y in Row(3, foot + height * 0.13f, foot + height * 0.85f))
            m.Coat(Iron, 0.5f).Lathe(Up(y), Staves, (radius * 1.02f + 0.05f, -0.04f), (radius * 1.02f + 0.05f, 0.04f));
    }
}
