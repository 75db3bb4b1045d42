/*
 * Registers a paint recipe for the picture of each sign and for the cloud, and loads them by the
 * same paths. For a sign, a pixel is mapped to the square from -1 to 1, Distance tells how far it
 * lies outside the shape, and Paint turns that into white, ink or nothing. The cloud goes through
 * PaintCloud instead, which blends its lobes one after another.
 */
namespace Content.Effects;

/// <summary>Paints each <see cref="Glyph"/> white with a rim of ink, for particles to colour.</summary>
internal static class Glyphs
{
    private const int Pixels = 48;
    /// <summary>
    /// In units of the square, where one unit is 24 pixels, so the rim is about three pixels wide.
    /// </summary>
    private const float Rim = 0.13f;

    /// <summary>
    /// Order counts, since a later lobe covers an earlier one. None reaches further than 0.92 from
    /// the middle along an axis; beyond 1 it would be cut off.
    /// </summary>
    private static readonly (Vector2 Centre, float Radius)[] Lobes =
    [
        (new(-0.5f, -0.3f), 0.38f),
        (new(0.5f, -0.28f), 0.42f),
        (new(0, -0.45f), 0.42f),
        (new(0.42f, 0.25f), 0.4f),
        (new(-0.48f, 0.15f), 0.42f),
        (new(-0.02f, 0.32f), 0.54f),
    ];

    public static Texture Of(Glyph glyph) => Resources.Load<Texture>($"Glyphs/{glyph}")!;

    /// <summary>A drawn cloud: round lobes, each lit from above and in front of the one before.</summary>
    public static Texture Cloud => Resources.Load<Texture>("Glyphs/Cloud")!;

    [Recipes]
    private static void Register()
    {
        foreach (Glyph glyph in Enum.GetValues<Glyph>())
        {
            Resources.Register($"Glyphs/{glyph}", () =>
                Texture.Painted(Pixels, Pixels, at => Paint(Distance(glyph, at * 2 - Vector2.One)))
            );
        }

        Resources.Register("Glyphs/Cloud", () => Texture.Painted(2 * Pixels, 2 * Pixels, at => PaintCloud(at * 2 - Vector2.One)));
    }

    private static Colour PaintCloud(Vector2 p)
    {
        (float shade, float alpha) = (0.6f, 0);
        foreach ((Vector2 centre, float radius) in Lobes)
        {
            // The cloud is 96 pixels wide, so 1 / Pixels is one pixel, and the outline softens
            // over just that. The light below, its circle shifted up and to the left, softens over
            // 1/9, about five pixels.
            float inside = Maths.Clamp01(0.5f + (radius - Vector2.Distance(p, centre)) * Pixels);
            float lit = Maths.Clamp01(0.5f + (radius - Vector2.Distance(p, centre + new Vector2(-0.2f, 0.34f) * radius)) * 9);
            (shade, alpha) = (float.Lerp(shade, float.Lerp(0.62f, 0.95f, lit), inside), MathF.Max(alpha, inside));
        }
        return new Colour(shade, shade, shade, alpha);
    }

    private static Colour Paint(float distance)
    {
        const float Pixel = 2f / Pixels;
        // White turns to ink within half a pixel either side of distance 0, while alpha holds on
        // until Rim. At distance 0.13 the shade is 0.1 with alpha 0.5; at 0.2 there is nothing.
        float white = float.Lerp(0.1f, 1, Maths.Clamp01(0.5f - distance / Pixel));
        return new Colour(white, white, white, Maths.Clamp01(0.5f - (distance - Rim) / Pixel));
    }

    /// <summary>How far a point of the square from -1 to 1 lies outside the sign.</summary>
    private static float Distance(Glyph glyph, Vector2 p)
    {
        var mirrored = new Vector2(MathF.Abs(p.X), p.Y);
        // Below zero is inside. Subtracting thickens a stroke, MathF.Min joins two shapes, and the
        // mirrored point draws both halves from one. The last case is Twinkle's, five tapering
        // arms, and would also catch a new sign that has no case.
        return glyph switch
        {
            Glyph.Plus => Stroke(p, new(-0.55f, 0), new(0.55f, 0), new(0, 0), new(0, 0.55f), new(0, -0.55f)) - 0.24f,
            Glyph.Note => MathF.Min(
                Vector2.Distance(p, new(-0.2f, -0.45f)) - 0.36f,
                Stroke(p, new(0.06f, -0.4f), new(0.06f, 0.7f), new(0.55f, 0.35f)) - 0.12f
            ),
            Glyph.Snore => Stroke(p, new(-0.5f, 0.55f), new(0.5f, 0.55f), new(-0.5f, -0.55f), new(0.5f, -0.55f)) - 0.17f,
            Glyph.Flake => MathF.Min(Stroke(p, new(0, -0.7f), new(0, 0.7f)), Stroke(Vector2.Abs(p), new(0, 0), new(0.61f, 0.35f))) - 0.12f,
            Glyph.Bolt => Stroke(p, new(0.25f, 0.7f), new(-0.3f, -0.02f), new(0.3f, 0.02f), new(-0.25f, -0.7f))
                - 0.22f
                + MathF.Abs(p.Y) * 0.17f,
            Glyph.Heart => Stroke(mirrored, new(0.33f, 0.28f), new(0, -0.45f)) - 0.36f - MathF.Min(p.Y - 0.1f, 0) * 0.4f,
            Glyph.Footprint => MathF.Min(Stroke(p, new(0, 0.05f), new(0, 0.45f)) - 0.34f, Vector2.Distance(p, new(0, -0.6f)) - 0.22f),
            Glyph.Bat => MathF.Min(
                Stroke(mirrored, new(0, -0.2f), new(0, 0.1f), new(0.1f, 0.26f)) - 0.1f,
                Stroke(
                    mirrored,
                    new(0, -0.1f),
                    new(0.42f, 0.24f),
                    new(0.8f, -0.05f),
                    new(0.42f, 0.08f),
                    new(0.34f, -0.12f),
                    new(0.3f, 0.08f)
                ) - 0.06f
            ),
            Glyph.Bubble => MathF.Abs(p.Length() - 0.66f) - 0.1f,
            _ => Enumerable.Range(0, 5).Min(point => Stroke(p, Vector2.Zero, Direction(point * 72) * 0.72f)) - 0.4f + p.Length() * 0.44f,
        };

        static Vector2 Direction(float degrees) =>
            new(MathF.Sin(float.DegreesToRadians(degrees)), MathF.Cos(float.DegreesToRadians(degrees)));
    }

    private static float Stroke(Vector2 p, params ReadOnlySpan<Vector2> path)
    {
        float nearest = float.MaxValue;
        for (int i = 1; i < path.Length; i++)
        {
            Vector2 along = path[i] - path[i - 1];
            // Held to the stroke's own length, which rounds its ends. Neighbouring points must
            // differ, or this divides zero by zero.
            float share = Maths.Clamp01(Vector2.Dot(p - path[i - 1], along) / along.LengthSquared());
            nearest = MathF.Min(nearest, Vector2.Distance(p, path[i - 1] + along * share));
        }
        return nearest;
    }
}
