/*
 * Paints moving backgrounds as a function of a moment. Patterned lays a ground that darkens
 * outwards and lightens it where a pattern is positive; Stars draws over a plain one, and Skyline
 * over Stars. Chance comes from fixed seeds, so every frame has the same stars and houses and only
 * the moment moves them.
 */
using static Server.Engagement.Cutout;

namespace Server.Engagement;

/// <summary>What lies behind an emblem, which stands at the origin with the lettering to its right. Each repeats after the moment 1.</summary>
internal static class Backdrops
{
    private static readonly Colour Moon = Colour.Hex("#E9EEFF");
    private static readonly Colour Window = Colour.Hex("#FFB45A");

    /// <summary>
    /// The factor 14 must stay whole, or a seam shows where the angle jumps from pi to -pi.
    /// Multiplying by length / 14 turns the sine into a rough distance to the ray's edge.
    /// </summary>
    public static void Rays(Sheet sheet, Livery livery, float moment) =>
        Patterned(sheet, livery, p => MathF.Sin(MathF.Atan2(p.Y, p.X) * 14 - moment * MathF.Tau) * p.Length() / 14);

    /// <summary>
    /// The outer 14 undoes the division inside, so the value changes by about 1 per unit at an
    /// edge. Rings lie 14 * tau, about 88 units, apart and travel outwards.
    /// </summary>
    public static void Rings(Sheet sheet, Livery livery, float moment) =>
        Patterned(sheet, livery, p => MathF.Sin(p.Length() / 14 - moment * MathF.Tau) * 14);

    /// <summary>
    /// Along the diagonal the slope is 14 * sqrt(2) / 20, again about 1.
    /// </summary>
    public static void Stripes(Sheet sheet, Livery livery, float moment) =>
        Patterned(sheet, livery, p => MathF.Sin((p.X + p.Y) / 20 - moment * MathF.Tau) * 14);

    public static void Stars(Sheet sheet, Livery livery, float moment)
    {
        Patterned(sheet, livery, _ => 0);
        var dice = new Random(7);
        for (int star = 0; star < 70; star++)
        {
            (int x, int y, float size) = (dice.Next(-420, 620), dice.Next(-215, 215), 3 + 8 * MathF.Pow(dice.NextSingle(), 3));
            // The star's number shifts its phase, so they don't all swell together.
            sheet.Flat(Star(x, y, size * (1 + 0.3f * MathF.Sin(star + moment * MathF.Tau))), Moon.WithAlpha(0.6f));
        }
    }

    public static void Skyline(Sheet sheet, Livery livery, float moment)
    {
        Stars(sheet, livery, moment);
        sheet.Soft(Disc(-10, -50, 135), Moon.WithAlpha(0.4f), 90);
        sheet.Toy(Disc(-10, -50, 118), Moon, ink: 0, bevel: 0, foot: Colour.Hex("#B4C4F5"));
        sheet.Flat(Disc(-60, -105, 20) + Disc(30, -125, 12) + Disc(62, -78, 24), livery.Ground.WithAlpha(0.14f));

        var dice = new Random(3);
        var wall = Colour.Lerp(livery.Deep, livery.Ground, 0.16f);
        for (int x = -420; x < 640; x += 62)
        {
            // Y grows downwards: a smaller roof value is a taller house.
            int roof = dice.Next(-10, 70);
            // The middle point is raised by 0 or 26, for a flat or a pointed roof.
            sheet.Flat(Polygon(x - 32, 240, x - 32, roof, x, roof - dice.Next(2) * 26, x + 32, roof, x + 32, 240), wall);
            for (int window = 0; window < 6; window++)
            {
                // Two columns by three rows, about one in three lit. Window 3 is at x + 12, roof +
                // 46.
                if (dice.Next(3) == 0)
                    sheet.Flat(Box(x - 12 + window % 2 * 24, roof + 20 + window / 2 * 26, 9, 13, 1), Window.WithAlpha(0.7f));
            }
        }
        sheet.Flat(Box(100, 265, 1200, 300), livery.Deep.Shaded(0.7f));
        // Dashes slide left by one spacing of 110 four times per loop, so moment 1 looks like
        // moment 0.
        for (int dash = -5; dash < 7; dash++)
            sheet.Flat(Box((dash - moment * 4 % 1) * 110, 168, 56, 7, 3), Moon.WithAlpha(0.3f));
    }

    /// <param name="pattern">Above 0 where the ground is lighter, and about the distance to where that changes.</param>
    private static void Patterned(Sheet sheet, Livery livery, Func<Vector2, float> pattern) =>
        sheet.Wash(p =>
        {
            // 0 up to 70 units from the origin, 1 from 590 on.
            float depth = Maths.Clamp01((p.Length() - 70) / 520);
            var ground = Colour.Lerp(livery.Ground, livery.Deep, depth * (2 - depth));
            return Colour.Lerp(
                ground,
                Colour.Lerp(livery.Ground, Colour.White, 0.45f),
                Maths.Clamp01(0.5f + pattern(p)) * (0.2f - 0.15f * depth)
            );
        });
}
