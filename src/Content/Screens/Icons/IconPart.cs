/*
 * Turns a letter and its numbers into a figure that can be painted at any size: a function for the
 * distance to its edge, and a box around it. Icons.AddPart calls Of, and Mirrored for a part that
 * is wanted on both sides. IconSheet.Fill then asks Distance at the middle of each pixel within
 * Bounds and makes the cover from it. Bounds must therefore hold the whole figure, or it is cut
 * off.
 */
namespace Content.Screens;

/// <summary>One filled figure of an icon, in a square from -1 to 1 with y down.</summary>
/// <param name="Distance">How far a point lies outside it; negative inside.</param>
/// <param name="Bounds">Holds all of it.</param>
/// <param name="IsOutlined">It belongs to the silhouette; what is cut out or lit lies inside that.</param>
internal sealed record IconPart(Func<Vector2, float> Distance, Rect Bounds, Colour Colour, bool IsOutlined)
{
    /// <summary>
    /// Widths of L and A count in strokes: a width of 2 reaches 2 * 0.17 / 2 = 0.17 to either side.
    /// The width of O is in units of the square.
    /// </summary>
    private const float Stroke = 0.17f;
    private const float CornerRounding = 0.035f;
    private const int CurveSteps = 5;
    private const int ArcSteps = 16;

    /// <exception cref="FormatException">The letter is unknown or the numbers do not fit it.</exception>
    public static IconPart Of(char letter, float[] numbers, Colour colour, bool isOutlined)
    {
        (Func<Vector2, float> distance, Rect bounds) = (letter, numbers) switch
        {
            ('L', [var x, var y, var toX, var toY, var width]) => Path([new(x, y), new(toX, toY)], width * Stroke / 2),
            ('D', [var x, var y, var radius]) => Path([new(x, y), new(x, y)], radius),
            ('O', [var x, var y, var radius, var width]) => Ring(new(x, y), radius, width / 2),
            ('A', [var x, var y, var radius, var from, var to, var width]) => Path(Arc(new(x, y), radius, from, to), width * Stroke / 2),
            ('R', [var x, var y, var width, var height, var radius]) => Box(new Rect(x, y, width, height), radius),
            ('G', { Length: >= 6 }) when numbers.Length % 2 == 0 => Polygon(Points(numbers)),
            ('C', { Length: >= 6 }) when numbers.Length % 2 == 0 => Polygon(Smooth(Points(numbers))),
            _ => throw new FormatException($"\"{letter}\" with {numbers.Length} numbers is no part of an icon"),
        };
        return new IconPart(distance, bounds, colour, isOutlined);
    }

    /// <summary>What closed outlines wind round, such as those of a letter.</summary>
    public static IconPart Inside(Segment[] outline, Colour colour) =>
        new(point => SignedDistance(outline, point), Around([.. outline.Select(piece => piece.From)]), colour, IsOutlined: false);

    /// <summary>
    /// The lambda calls the Distance of the part it was made from, so it does not call itself. The
    /// old right edge, negated, becomes the new left one: a part from 0.2 to 0.5 goes to -0.5 to
    /// -0.2.
    /// </summary>
    public IconPart Mirrored() =>
        this with
        {
            Distance = point => Distance(point with { X = -point.X }),
            Bounds = Bounds with { X = -Bounds.Right },
        };

    /// <summary>
    /// A dot is a path whose two points are the same, so Segment.Distance has to cope with a piece
    /// of no length.
    /// </summary>
    private static (Func<Vector2, float>, Rect) Path(Vector2[] points, float reach)
    {
        Segment[] pieces = Pieces(points);
        return (point => Segment.Distance(pieces, point) - reach, Around(points).Grown(reach));
    }

    private static (Func<Vector2, float>, Rect) Ring(Vector2 centre, float radius, float reach) =>
        (point => MathF.Abs(Vector2.Distance(point, centre) - radius) - reach, Around([centre]).Grown(radius + reach));

    private static (Func<Vector2, float>, Rect) Box(Rect box, float radius)
    {
        // The box is shrunk by the radius, and Distance grows it again with round corners. For 1
        // by 0.6 with radius 0.1, inner is (0.4, 0.2), and the middle gives -0.2 - 0.1 = -0.3, the
        // way to the nearest edge. The radius must not exceed half the shorter side, or the figure
        // reaches past its Bounds.
        var inner = Vector2.Max(box.Size / 2 - new Vector2(radius), Vector2.Zero);
        return (Distance, box);

        float Distance(Vector2 point)
        {
            Vector2 corner = Vector2.Abs(point - box.Centre) - inner;
            return Vector2.Max(corner, Vector2.Zero).Length() + MathF.Min(MathF.Max(corner.X, corner.Y), 0) - radius;
        }
    }

    private static (Func<Vector2, float>, Rect) Polygon(Vector2[] points)
    {
        // The first point is repeated to close the outline, since Pieces only joins neighbours.
        // Taking CornerRounding off the distance grows the figure by that much and rounds its
        // outer corners.
        Segment[] pieces = Pieces([.. points, points[0]]);
        return (point => SignedDistance(pieces, point) - CornerRounding, Around(points).Grown(CornerRounding));
    }

    private static float SignedDistance(Segment[] outline, Vector2 point) =>
        Segment.Distance(outline, point) * (Segment.Enclose(outline, point) ? -1 : 1);

    /// <summary>
    /// Seventeen points make 16 pieces; a sweep of 90 has steps of 5.625. The cast matters: in
    /// whole numbers i / ArcSteps would be 0 until the last point.
    /// </summary>
    private static Vector2[] Arc(Vector2 centre, float radius, float from, float to) =>
        [
            .. Enumerable
                .Range(0, ArcSteps + 1)
                .Select(i => centre + Painter.Direction(90 - float.Lerp(from, to, (float)i / ArcSteps)) * radius),
        ];

    /// <summary>
    /// A closed Catmull-Rom curve, which passes through the given points: at t = 0 the formula
    /// gives b. Each point yields five, at t = 0 to 0.8; t = 1 is left to the next stretch, so
    /// three points become 15.
    /// </summary>
    private static Vector2[] Smooth(Vector2[] points) =>
        [
            .. Enumerable
                .Range(0, points.Length * CurveSteps)
                .Select(step =>
                {
                    // Adding the length keeps the index from going negative: of six points, offset
                    // -1 at step 0 gives (0 - 1 + 6) % 6 = 5, the last.
                    Vector2 Near(int offset) => points[(step / CurveSteps + offset + points.Length) % points.Length];
                    (Vector2 a, Vector2 b, Vector2 c, Vector2 d) = (Near(-1), Near(0), Near(1), Near(2));
                    float t = step % CurveSteps / (float)CurveSteps;
                    return b + t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * b - a - 3 * c + d))) / 2;
                }),
        ];

    /// <summary>
    /// Needs an even count, which Of checks first, because a Vector2 cannot be made from a single
    /// leftover number.
    /// </summary>
    private static Vector2[] Points(float[] numbers) => [.. numbers.Chunk(2).Select(pair => new Vector2(pair))];

    private static Segment[] Pieces(Vector2[] points) => [.. points.Zip(points.Skip(1), (from, to) => new Segment(from, to))];

    /// <summary>
    /// Throws on an empty array, as Aggregate has no seed here. Inside passes only where its pieces
    /// start, which is enough for closed outlines, where each end is another piece's start.
    /// </summary>
    private static Rect Around(Vector2[] points) => Rect.Between(points.Aggregate(Vector2.Min), points.Aggregate(Vector2.Max));
}
