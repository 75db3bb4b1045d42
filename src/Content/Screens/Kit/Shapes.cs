/*
 * Builds the basic surfaces: panels, buttons, bars, tiles, portraits, ribbons and bubbles. Each is
 * a Shape around a painting function that layers boxes, discs and polygons from back to front,
 * usually shadow, ink, face and then a highlight, so the order of calls is part of the look. Y
 * grows upwards, and several shapes paint beyond their rectangle, for ink, shadow or a foot. Some
 * are made to lie on each other: ButtonFace on ButtonFoot, Filling on Track. White, Shadow and
 * PaintTail hold the steps that the shapes share.
 */
namespace Content.Screens;

/// <summary>The surfaces that screens are made of. A radius is cut down to half the shorter side, so <see cref="Round"/> gives pills and discs.</summary>
public static partial class Shapes
{
    /// <summary>
    /// ButtonFoot and ButtonFace also compare with this exact value, so another large radius is cut
    /// to a pill as well but does not count as round there.
    /// </summary>
    public const float Round = 10_000;

    /// <summary>How far a button's face stands above its foot.</summary>
    public const float Lip = 6;

    /// <summary>
    /// Added to both the size and the radius of the ink box in Chip and Bubble, so the line keeps
    /// its width round the corners.
    /// </summary>
    private const float InkLine = 2.5f;

    public static readonly Shape Well = new(
        (painter, rect) =>
        {
            painter.Box(rect, 14, Theme.Ink.WithAlpha(0.55f), Theme.Ink.WithAlpha(0.42f));
            painter.Box(rect, 14, Theme.Edge.WithAlpha(0.25f), Theme.Edge.WithAlpha(0.5f), ring: 1.5f);
        }
    );

    /// <summary>The groove of a bar, slider or switch.</summary>
    public static readonly Shape Track = new(
        (painter, rect) =>
        {
            painter.Box(rect.Grown(2), Round, Theme.Ink);
            painter.Box(rect, Round, Theme.Track, Theme.TrackLight);
        }
    );

    /// <summary>Paper, for books, reports and letters.</summary>
    public static readonly Shape Sheet = new(
        (painter, rect) =>
        {
            painter.Shadow(rect, 10, drop: 10, soft: 14);
            painter.Box(rect, 8, Colour.Hex("#FBF4E4"), Colour.Hex("#EADCC2"));
            // The holes along the upper edge, as many as fit: a sheet 100 wide gets them at 20 and
            // 54, since 88 is past the limit of 86.
            for (float x = rect.X + 20; x < rect.Right - 14; x += 34)
                painter.Disc(new Vector2(x, rect.Top - 14), 5, Theme.TrackLight);
        }
    );

    /// <summary>The night sky behind screens that have no scene.</summary>
    public static readonly Shape Backdrop = Gradient(Colour.Hex("#28326E"), Colour.Hex("#161C42"));

    /// <summary>White, for an image that brings the colour.</summary>
    public static Shape Flat(float radius = 0) => Gradient(Colour.White, Colour.White, radius);

    /// <summary>
    /// Captures nothing but its arguments, so field initialisers such as Row and Backdrop can call
    /// it in whatever order they run.
    /// </summary>
    public static Shape Gradient(Colour top, Colour bottom, float radius = 0) =>
        new((painter, rect) => painter.Box(rect, radius, top, bottom));

    /// <summary>White, fading out around its rectangle.</summary>
    public static Shape Glow(float radius, float reach) =>
        new((painter, rect) => painter.Box(rect, radius, Colour.White, Colour.White, soft: reach));

    /// <summary>
    /// The last argument of Box is the thickness of the ring; without it the box would be filled.
    /// </summary>
    public static Shape Ring(float width, float radius = Round) =>
        new((painter, rect) => painter.Box(rect, radius, Colour.White, Colour.White, width));

    /// <summary>A white ring that is as far round, clockwise from twelve, as its image is filled.</summary>
    public static Shape Dial(float width) =>
        new((painter, rect) => painter.Arc(rect.Centre, (rect.Width - width) / 2, 0, 360 * painter.Amount, width, Colour.White));

    /// <summary>
    /// The alpha thins only the navy fill. Shadow, edge and highlight keep strengths of their own.
    /// </summary>
    public static Shape Panel(float radius = Theme.PanelRadius, Colour? edge = null, float alpha = 0.92f) =>
        new(
            (painter, rect) =>
            {
                Colour line = edge ?? Theme.Edge;
                // The highlight is inset by this, so it needs the radius that really shows. With
                // Round taken as it stands, the highlight's width would be far below zero; on a
                // panel 30 high the corner is at most 15.
                float corner = MathF.Min(radius, rect.Height / 2);
                painter.Shadow(rect, radius, drop: 5, soft: 9);
                painter.Box(rect, radius, Theme.NavyLight.WithAlpha(alpha), Theme.Navy.WithAlpha(alpha));
                painter.Box(rect, radius, line.WithAlpha(0.85f), line.WithAlpha(0.35f), ring: 2);
                // Lies from 2.5 to 4.1 below the upper edge, just clear of the ring of 2, and
                // stops short of the rounded corners.
                painter.Box(
                    new Rect(rect.X + corner * 0.8f, rect.Top - 4.1f, rect.Width - corner * 1.6f, 1.6f),
                    Round,
                    Colour.White.WithAlpha(0.16f)
                );
            }
        );

    /// <summary>A gradient in an ink line: badges, tags, knobs, key caps.</summary>
    public static Shape Chip(Face face, float radius = Round) =>
        new(
            (painter, rect) =>
            {
                painter.Box(rect.Grown(InkLine), radius + InkLine, Theme.Ink);
                painter.Box(rect, radius, face.Top, face.Bottom);
            }
        );

    /// <summary>What a button's face sinks into.</summary>
    public static Shape ButtonFoot(Face face, float radius) =>
        new(
            (painter, rect) =>
            {
                // The rectangle is that of the face at rest. The ink covers face and foot
                // together, so it reaches 9 below the rectangle and 3 beyond its other sides.
                painter.Box(new Rect(rect.X, rect.Y - Lip, rect.Width, rect.Height + Lip).Grown(3), radius + 3, Theme.Ink);
                painter.Box(rect with { Y = rect.Y - Lip }, radius, face.Bottom.Shaded(0.5f));
            },
            isRound: radius == Round
        );

    /// <summary>
    /// Belongs over a ButtonFoot with the same rectangle and radius, whose lower 6 then show as the
    /// lip.
    /// </summary>
    public static Shape ButtonFace(Face face, float radius) =>
        new(
            (painter, rect) =>
            {
                // On a disc the highlight must be narrower, as the edge curves away from it: a
                // round button of 60 x 60 insets it by 10.2, a pill of 200 x 60 by only 4.
                float side = radius == Round && rect.Width < rect.Height * 1.2f ? rect.Width * 0.17f : 4;
                float cap = rect.Height * 0.4f;
                float top = MathF.Max(4, side * 0.4f);
                painter.Box(rect, radius, face.Top, face.Bottom);
                painter.Box(
                    new Rect(rect.X + side, rect.Top - top - cap, rect.Width - 2 * side, cap),
                    radius - 3,
                    White(0.3f),
                    White(0.05f)
                );
                // A rim that is bright at the top and fades to nothing at the bottom, as if lit
                // from above.
                painter.Box(rect, radius, White(0.55f), White(0), ring: 2);
            },
            isRound: radius == Round
        );

    /// <summary>The full part of a bar.</summary>
    public static Shape Filling(Face face) =>
        new(
            (painter, rect) =>
            {
                float height = rect.Height;
                // Narrower than high, the pill would shrink to a sliver, so it is at least a disc:
                // a filling 3 wide and 16 high is painted 16 wide. This holds at zero width too,
                // so a bar that should look empty must leave the filling out.
                rect.Width = MathF.Max(rect.Width, height);
                painter.Box(rect, Round, face.Top, face.Bottom);
                // A bar of 8 or less is too thin for the highlight, which takes 22 percent of the
                // height.
                if (height > 8)
                {
                    painter.Box(
                        new Rect(rect.X + height * 0.35f, rect.Y + height * 0.6f, rect.Width - height * 0.7f, height * 0.22f),
                        Round,
                        White(0.45f)
                    );
                }
            }
        );

    /// <summary>The frame of a thing in its quality, around a dark well with a glow.</summary>
    public static Shape Tile(Face quality) =>
        new(
            (painter, rect) =>
            {
                // FreePlace and Chosen find their corners through RadiusOfTile; change the two
                // formulas together or the outlines no longer fit.
                float radius = MathF.Min(20, rect.Height * 0.19f);
                float frame = MathF.Max(4, radius * 0.3f);
                float glow = rect.Height * 0.26f;
                // The ink takes in the foot, which is the tile's own shape moved down by 4 and
                // darkened.
                painter.Box(new Rect(rect.X, rect.Y - 4, rect.Width, rect.Height + 4).Grown(3), radius + 3, Theme.Ink);
                painter.Box(rect with { Y = rect.Y - 4 }, radius, quality.Bottom.Shaded(0.55f));
                painter.Box(rect, radius, quality.Top, quality.Bottom);
                // The well, inset by the frame. At 100 high the radius is 19 and the frame 5.7,
                // which leaves the well a radius of 14.3. It is darkest at the top.
                painter.Box(
                    rect.Grown(-frame),
                    radius - frame + 1,
                    Colour.Lerp(quality.Bottom, Theme.Ink, 0.66f),
                    Colour.Lerp(quality.Bottom, Theme.Ink, 0.15f)
                );
                painter.Disc(rect.Centre, glow, quality.Top.WithAlpha(0.5f), quality.Top.WithAlpha(0.5f), soft: glow * 0.7f);
                painter.Box(rect, radius, White(0.7f), White(0), ring: 2);
            }
        );

    /// <summary>The disc behind a head, in its wearer's colour; the own one has a thicker, lighter ring.</summary>
    public static Shape Portrait(Colour colour, bool isOwn = false) =>
        new(
            (painter, rect) =>
            {
                painter.Shadow(rect.Grown(4), Round, drop: 3, soft: 6);
                painter.Box(rect.Grown(4.5f), Round, Theme.Ink);
                // A filled disc of which only the rim stays visible, once the inner disc covers
                // it. That one is 1 smaller than the rectangle, or 2 for the own portrait, so the
                // ring is 3.5 or 4.5 wide.
                painter.Box(
                    rect.Grown(2.5f),
                    Round,
                    isOwn ? Theme.Text : colour.Lighter(0.15f),
                    isOwn ? colour.Lighter(0.4f) : colour.Shaded(0.8f)
                );
                painter.Box(rect.Grown(isOwn ? -2 : -1), Round, colour.Shaded(0.8f), colour.Shaded(0.36f));
            }
        );

    /// <summary>A plate with two folded tails, for results and prizes.</summary>
    public static Shape Ribbon(Face face) =>
        new(
            (painter, rect) =>
            {
                // Both tails come before the plate, which hides their inner ends.
                PaintTail(painter, rect, face, side: -1);
                PaintTail(painter, rect, face, side: 1);
                painter.Box(rect.Grown(3.5f), 8, Theme.Ink);
                painter.Box(rect, 5, face.Top, face.Bottom);
                painter.Box(
                    new Rect(rect.X + 5, rect.Top - 4 - rect.Height * 0.34f, rect.Width - 10, rect.Height * 0.34f),
                    4,
                    White(0.34f),
                    White(0.05f)
                );
                painter.Box(new Rect(rect.X + 6, rect.Y + 4.5f, rect.Width - 12, 2), 1, White(0.28f));
            }
        );

    /// <summary>A chip with a point below its middle: tips, speech, pins.</summary>
    public static Shape Bubble(Face face, float radius = Round, float point = 10) =>
        new(
            (painter, rect) =>
            {
                var foot = new Vector2(rect.Centre.X, rect.Y);
                // The base lies 4 inside the box so that no gap opens between them; the tip
                // reaches point below the rectangle.
                ReadOnlySpan<Vector2> tip = [foot + new Vector2(-point, 4), foot + new Vector2(point, 4), foot - new Vector2(0, point)];
                // Twice the ink line, because the inner half of the stroke vanishes under the
                // fill. Both ink layers precede both fills, otherwise a dark line would part the
                // tip from the box. The tip takes the bottom colour, where the gradient ends.
                painter.Outline(tip, 2 * InkLine, Theme.Ink);
                painter.Box(rect.Grown(InkLine), radius + InkLine, Theme.Ink);
                painter.Polygon(tip, face.Bottom, face.Bottom);
                painter.Box(rect, radius, face.Top, face.Bottom);
                painter.Box(rect, radius, White(0.6f), White(0), ring: 2);
            }
        );

    private static Colour White(float alpha) => Colour.White.WithAlpha(alpha);

    /// <summary>
    /// The same box moved down with a soft edge. It is filled, so it has to be painted before the
    /// surface that casts it.
    /// </summary>
    private static void Shadow(this Painter painter, Rect rect, float radius, float drop, float soft) =>
        painter.Box(rect with { Y = rect.Y - drop }, radius, Theme.Ink.WithAlpha(0.45f), Theme.Ink.WithAlpha(0.45f), soft: soft);

    /// <summary>
    /// Side is -1 for the left tail and 1 for the right; it mirrors the sideways offsets and leaves
    /// heights alone.
    /// </summary>
    private static void PaintTail(Painter painter, Rect plate, Face face, int side)
    {
        // Outward counts from the plate's end and up from its middle, both in plate heights; a
        // negative outward lies behind the plate.
        Vector2 At(float outward, float up) =>
            plate.Centre + new Vector2(side * (plate.Width / 2 + outward * plate.Height), up * plate.Height);
        // The third point is the notch. On a plate 40 high the tail sticks out 24.8 and hangs 8
        // below the plate.
        ReadOnlySpan<Vector2> tail = [At(-0.42f, 0.3f), At(0.62f, 0.3f), At(0.36f, -0.2f), At(0.62f, -0.7f), At(-0.42f, -0.7f)];
        painter.Outline(tail, 7, Theme.Ink);
        painter.Polygon(tail, face.Bottom.Shaded(0.78f), face.Bottom.Shaded(0.62f));
        // The fold: a darker triangle that starts at the plate's lower edge, where the tail seems
        // to turn behind it.
        painter.Polygon([At(-0.42f, -0.5f), At(0, -0.5f), At(-0.42f, -0.7f)], face.Bottom.Shaded(0.38f), face.Bottom.Shaded(0.38f));
    }
}
