/*
 * Paints the marks and overlays of the interface, from list rows and dialogs to selection rings,
 * quality pills, shields and bar steps. A Shape wraps a painting function that gets a painter and
 * a rectangle, so sizes, theme colours and the clock are read when it paints, not when it is
 * built. Later calls cover earlier ones, which is why shadow and ink come first. Y grows upwards:
 * rect.Y is the lower edge. The shields scale a unit outline through Placed, and a quality is an
 * index from 0 to 4 into the lists of Theme.
 */
namespace Content.Screens;

public static partial class Shapes
{
    /// <summary>The ground of a row in a list.</summary>
    public static readonly Shape Row = Gradient(Colour.Hex("#2C3672").WithAlpha(0.9f), Colour.Hex("#252E63").WithAlpha(0.9f), 14);

    /// <summary>Lighter than a panel, since it stands over them.</summary>
    public static readonly Shape Dialog = new(
        (painter, rect) =>
        {
            painter.Shadow(rect, Theme.PanelRadius, drop: 10, soft: 22);
            // The radius grows by the same 3 as the box, so the ink border stays equally wide
            // round the corners.
            painter.Box(rect.Grown(3), Theme.PanelRadius + 3, Theme.Ink);
            painter.Box(rect, Theme.PanelRadius, new Colour(0.173f, 0.212f, 0.455f, 1), new Colour(0.1f, 0.125f, 0.29f, 1));
            painter.Box(rect, Theme.PanelRadius, Theme.Edge.Lighter(0.3f), Theme.Edge.WithAlpha(0.7f), ring: 2.5f);
        }
    );

    /// <summary>One to five lozenges on a dark pill, by quality. Only the height of the rectangle counts.</summary>
    public static readonly IReadOnlyList<Shape> QualityMarks = [.. Enumerable.Range(0, 5).Select(Lozenges)];

    /// <summary>The ring and glow around the chosen tile.</summary>
    public static readonly Shape Chosen = new(
        (painter, rect) =>
        {
            // The 4 added below take in the foot that Tile paints under its rectangle. Both boxes
            // are filled, so they look like a ring only with the tile painted over them.
            Rect around = new Rect(rect.X, rect.Y - 4, rect.Width, rect.Height + 4).Grown(6.5f);
            painter.Box(around.Grown(2), RadiusOfTile(rect) + 9, Theme.Gold.WithAlpha(0.6f), Theme.Gold.WithAlpha(0.45f), soft: 14);
            painter.Box(around, RadiusOfTile(rect) + 6, Colour.White);
        }
    );

    /// <summary>A dashed line where a tile could be.</summary>
    public static readonly Shape FreePlace = new(
        (painter, rect) =>
        {
            const float Width = 2.5f;
            float radius = RadiusOfTile(rect);
            Colour line = Theme.Dim.WithAlpha(0.8f);
            painter.Box(rect, radius, Theme.Ink.WithAlpha(0.5f), Theme.Ink.WithAlpha(0.35f));
            for (int side = 0; side < 4; side++)
            {
                Vector2 outward = Painter.Direction(side * 90);
                Vector2 along = Painter.Direction(side * 90 + 90);
                // Half the straight part of this side. The dot product picks half the width or
                // half the height, and Abs is needed because along points left or down on two of
                // the sides. A 100 x 100 tile has radius 19 and so a reach of 31.
                float reach = MathF.Abs(Vector2.Dot(along, rect.Size / 2)) - radius;
                Vector2 middle = rect.Centre + outward * rect.Size / 2;
                // A reach of 31 gives 4 dashes; Max keeps one on a very small tile.
                int dashes = Math.Max(1, (int)(reach / 7));
                for (int dash = 0; dash < dashes; dash++)
                {
                    // Spreads the dashes evenly about the middle: with 4 of them the factors are
                    // -0.75, -0.25, 0.25 and 0.75. The 1f keeps the division from being cut to a
                    // whole number.
                    Vector2 at = middle + along * reach * ((2 * dash + 1f) / dashes - 1);
                    painter.Line(at - along * 3, at + along * 3, Width, line);
                }
                // The corner between this side and the next. Its 40 degrees sit in the middle of
                // the quarter turn, leaving 25 free at both ends as gaps to the straight dashes.
                painter.Arc(middle + along * reach - outward * radius, radius, side * 90 + 25, side * 90 + 65, Width, line);
            }
        }
    );

    /// <summary>A quarter of a ring that goes round, for waits of unknown length.</summary>
    public static readonly Shape Spinner = new(
        (painter, rect) =>
        {
            float width = rect.Height * 0.14f;
            float radius = (rect.Height - width) / 2;
            // 300 degrees a second, so one round takes 1.2 seconds. The remainder keeps the angle
            // below 360.
            float turn = Clock.RealTime * 300 % 360;
            painter.Arc(rect.Centre, radius, 0, 360, width, Theme.TrackLight, roundEnds: false);
            painter.Arc(rect.Centre, radius, turn, turn + 130, width, Theme.Mint);
        }
    );

    /// <summary>
    /// Clockwise from the top middle, in shares of the radius, with the tip at (0, -1).
    /// </summary>
    private static readonly Vector2[] RankOutline =
    [
        new(0, 1),
        new(0.82f, 0.66f),
        new(0.8f, -0.16f),
        new(0.46f, -0.68f),
        new(0, -1),
        new(-0.46f, -0.68f),
        new(-0.8f, -0.16f),
        new(-0.82f, 0.66f),
    ];
    /// <summary>
    /// The order matters: the first five points run from the top middle down the right side to the
    /// tip, and Crest paints them alone as the right half.
    /// </summary>
    private static readonly Vector2[] CrestOutline =
    [
        new(0, 0.86f),
        new(0.84f, 0.86f),
        new(0.84f, -0.12f),
        new(0.56f, -0.62f),
        new(0, -1),
        new(-0.56f, -0.62f),
        new(-0.84f, -0.12f),
        new(-0.84f, 0.86f),
    ];

    /// <summary>A shield in a quality, with one to three bars.</summary>
    public static Shape Rank(int quality, int bars) =>
        new(
            (painter, rect) =>
            {
                Face face = Theme.Qualities[quality];
                float radius = rect.Height / 2;
                // One buffer serves both sizes. The ink and the outer face must be painted before
                // the second Placed overwrites it with the shield at 72 percent.
                Span<Vector2> points = stackalloc Vector2[RankOutline.Length];
                painter.Outline(Placed(RankOutline, rect.Centre, radius, points), 5, Theme.Ink);
                painter.Polygon(points, face.Top, face.Bottom);
                painter.Polygon(
                    Placed(RankOutline, rect.Centre, radius * 0.72f, points),
                    Colour.Lerp(face.Bottom, Theme.Ink, 0.35f),
                    face.Bottom
                );
                for (int bar = 0; bar < bars; bar++)
                {
                    // Centres the bars on a point 0.12 radii below the middle: three bars stand at
                    // -0.46, -0.12 and 0.22, a single one at -0.12. Both strokes rise outwards
                    // from the point, so a bar is a V.
                    Vector2 point = rect.Centre + new Vector2(0, (bar - (bars - 1) / 2f) * 0.34f - 0.12f) * radius;
                    painter.Line(point, point + new Vector2(-0.34f, 0.2f) * radius, radius * 0.15f, Theme.QualityTexts[quality]);
                    painter.Line(point, point + new Vector2(0.34f, 0.2f) * radius, radius * 0.15f, Theme.QualityTexts[quality]);
                }
            }
        );

    /// <summary>A clan's shield in two colours with a golden edge.</summary>
    public static Shape Crest(Colour left, Colour right) =>
        new(
            (painter, rect) =>
            {
                float radius = rect.Height / 2;
                Span<Vector2> points = stackalloc Vector2[CrestOutline.Length];
                // Ink, then a narrower golden stroke on the same outline, then the fills, which
                // cover whatever part of the strokes lies inside the shield.
                painter.Outline(Placed(CrestOutline, rect.Centre, radius, points), radius * 0.24f, Theme.Ink);
                painter.Outline(points, radius * 0.13f, Colour.Hex("#FFE3A0"));
                painter.Polygon(points, left, left.Shaded(0.7f));
                // Covers the right half of the left colour. The closing edge runs from tip to top
                // middle, which makes the dividing line upright.
                painter.Polygon(points[..5], right, right.Shaded(0.7f));
            }
        );

    /// <summary>The ink lines that cut a bar into steps.</summary>
    public static Shape Steps(int count) =>
        new(
            (painter, rect) =>
            {
                for (int step = 1; step < count; step++)
                    painter.Box(new Rect(rect.X + rect.Width * step / count - 1, rect.Y, 2, rect.Height), 0, Theme.Ink.WithAlpha(0.8f));
            }
        );

    /// <summary>
    /// Reaches its cap of 20 when the shorter side is about 105. Tile measures by height alone, so
    /// the two agree only while a tile is at least as wide as high or both reach the cap.
    /// </summary>
    private static float RadiusOfTile(Rect rect) => MathF.Min(20, MathF.Min(rect.Width, rect.Height) * 0.19f);

    /// <summary>
    /// Writes into the caller's buffer and returns that same buffer, so points must be as long as
    /// the outline; a shorter one throws.
    /// </summary>
    private static Span<Vector2> Placed(Vector2[] outline, Vector2 centre, float radius, Span<Vector2> points)
    {
        for (int i = 0; i < outline.Length; i++)
            points[i] = centre + outline[i] * radius;
        return points;
    }

    private static Shape Lozenges(int quality) =>
        new(
            (painter, rect) =>
            {
                // Everything follows from the height. At 20 high the radius is 5.8 and the step
                // 13.92, so quality 2 gets three lozenges on a pill 50.84 wide, whatever the width
                // of the rectangle.
                float radius = rect.Height * 0.29f;
                float step = radius * 2.4f;
                float width = quality * step + rect.Height * 1.15f;
                Colour colour = Theme.Qualities[quality].Top;
                painter.Box(new Rect(rect.Centre.X - width / 2, rect.Y, width, rect.Height), Round, Theme.Ink.WithAlpha(0.85f));
                for (int mark = 0; mark <= quality; mark++)
                {
                    // Dividing by 2f keeps odd qualities centred: quality 1 puts its two lozenges
                    // half a step to either side.
                    Vector2 at = rect.Centre + new Vector2((mark - quality / 2f) * step, 0);
                    Vector2 right = new(radius, 0);
                    Vector2 up = new(0, radius);
                    painter.Polygon([at + up, at + right, at - up, at - right], colour, colour);
                }
            }
        );
}
