/*
 * Paints the guide's figure, bubble and glove from plain boxes, discs, lines and polygons. A Shape
 * wraps a function that gets a painter and the rectangle to fill; y grows upwards, so rect.Y is
 * the lower edge. Many measures are fixed numbers from the foot or centre, so these pieces suit
 * the sizes that GuideFigure gives them and do not stretch with the rectangle. What is painted
 * later covers what came before, and several shapes rely on that order.
 */
namespace Content.Screens;

/// <summary>The pieces of Mr Thumb, a retired pickpocket's best finger, and the glove with which he points.</summary>
internal static class GuideShapes
{
    private const float InkLine = 3;

    /// <summary>
    /// Top colour, bottom colour and ink. Inked uses the first two and draws its outline in
    /// Theme.Ink, so a face's own ink shows only where a shape asks for it.
    /// </summary>
    private static readonly Face Skin = new("#FFD2A8", "#EE9C6C", "#C9764E");
    private static readonly Face Nail = new("#FFF3E6", "#FFD3C0", "#E9A58A");
    private static readonly Face Felt = new("#5A4A9C", "#2C2560", "#161C42");
    private static readonly Face Paper = new("#FFFBF0", "#F3E6CC", "#4A3B52");
    private static readonly Colour Whiskers = Colour.Hex("#F4F1FF");

    public static readonly Shape Fist = new(
        (painter, rect) =>
        {
            Vector2 foot = Foot(rect);
            Rect At(float x, float y, float width, float height) => new(foot.X + x, foot.Y + y, width, height);
            painter.Inked(At(-50, 16, 92, 66), 26, Skin);
            // From the lowest finger up, each starts 3 further left and is 5 longer, so the right
            // ends step out: 52, 54, 56. The step of 20 upwards equals their height, so they
            // touch.
            for (int finger = 0; finger < 3; finger++)
                painter.Inked(At(4 - finger * 3, 22 + finger * 20, 48 + finger * 5, 20), 10, Skin);
            painter.Inked(At(-48, 0, 88, 23), 7, Face.Pale);
            painter.Inked(At(-34, 6, 11, 11), 6, Face.Buy, 2);
        }
    );

    public static readonly Shape Thumb = new(
        (painter, rect) =>
        {
            Vector2 foot = Foot(rect);
            Rect shaft = rect with { Y = rect.Y + 14, Height = rect.Height - 14 };
            // One flat colour, so that the fading patch painted next blends in. The patch covers
            // the shaft's lower outline, and the thumb seems to grow out of the fist.
            painter.Inked(shaft, 32, Skin with { Bottom = Skin.Top });
            painter.Box(new Rect(rect.X + 5, rect.Y + 2, rect.Width - 22, 30), 12, Skin.Top, Skin.Top.WithAlpha(0));
            // Outlined by hand in the nail's own, softer ink: the fill is inset by 1.5 at the
            // sides and below, and by 0.5 above.
            painter.Box(new Rect(foot.X - 25, foot.Y + 42, 50, 62), 20, Nail.Ink);
            painter.Box(new Rect(foot.X - 23.5f, foot.Y + 43.5f, 47, 60), 19, Nail.Top, Nail.Bottom);
        }
    );

    public static readonly Shape BowTie = new(
        (painter, rect) =>
        {
            foreach (float x in (ReadOnlySpan<float>)[rect.X, rect.Right])
            {
                ReadOnlySpan<Vector2> wing = [rect.Centre, new(x, rect.Top), new(x, rect.Y)];
                // The line runs along the edge and the wing then covers its inner half, so a width
                // of 6 shows as 3, like the other outlines.
                painter.Outline(wing, 2 * InkLine, Theme.Ink);
                painter.Polygon(wing, Face.Stop.Top, Face.Stop.Bottom);
            }
            painter.Inked(rect.Grown(-3) with { X = rect.Centre.X - 4.5f, Width = 9 }, 4, Face.Stop, 2);
        }
    );

    public static readonly Shape Mask = new(
        (painter, rect) =>
        {
            painter.Box(rect with { Y = rect.Centre.Y - 5, Height = 10 }, 3, Theme.Ink);
            painter.Disc(rect.Centre - new Vector2(14, 0), 15, Theme.Ink);
            painter.Disc(rect.Centre + new Vector2(14, 0), 15, Theme.Ink);
        }
    );

    public static readonly Shape Eyes = new(
        (painter, rect) =>
        {
            foreach (float x in (ReadOnlySpan<float>)[-13.5f, 13.5f])
            {
                Vector2 eye = rect.Centre + new Vector2(x, 0);
                painter.Box(new Rect(eye.X - 8.5f, eye.Y - 9.5f, 17, 19), Shapes.Round, Colour.White);
                // The offsets are the same for both eyes and not mirrored, so that they look the
                // same way.
                painter.Disc(eye + new Vector2(1.5f, -0.5f), 5.2f, Theme.Ink);
                painter.Disc(eye + new Vector2(3.2f, 1.6f), 1.8f, Colour.White);
            }
        }
    );

    public static readonly Shape Mouth = new(
        (painter, rect) =>
        {
            painter.Box(rect, Shapes.Round, Theme.Ink);
            painter.Box(new Rect(rect.X + 4, rect.Y + 2, rect.Width - 8, 6), Shapes.Round, Theme.Red);
        }
    );

    public static readonly Shape Moustache = new(
        (painter, rect) =>
        {
            // Both sides get their ink first, 2.5 wider all round, and the whiskers go over it.
            // Side by side, the second side's ink would cover the first one's whiskers in the
            // middle.
            foreach ((float width, Colour colour) in (ReadOnlySpan<(float, Colour)>)[(5, Theme.Ink), (0, Whiskers)])
            {
                foreach (float side in (ReadOnlySpan<float>)[-1, 1])
                {
                    Vector2 At(float x, float y) => rect.Centre + new Vector2(side * x, y);
                    painter.Line(At(4, 1), At(14, -2), 10 + width, colour);
                    painter.Line(At(14, -2), At(24, -1), 6.5f + width, colour);
                    painter.Line(At(24, -1), At(30, 6), 3.5f + width, colour);
                }
            }
        }
    );

    public static readonly Shape Bowler = new(
        (painter, rect) =>
        {
            var crown = new Rect(rect.X + 13, rect.Y, rect.Width - 26, rect.Height);
            // The crown's box is rounded at the bottom too. This square piece of ink and the
            // square band fill those corners, and the brim, painted last, hides their lower edge.
            painter.Box(crown.Grown(InkLine) with { Y = rect.Y, Height = 22 }, 0, Theme.Ink);
            painter.Inked(crown, 22, Felt);
            painter.Box(crown with { Height = 17 }, 0, Face.Buy.Top, Face.Buy.Bottom);
            painter.Box(new Rect(crown.X + 10, crown.Top - 13, 17, 6), Shapes.Round, Colour.White.WithAlpha(0.3f));
            painter.Inked(rect with { Height = 8 }, 4, Felt);
        }
    );

    /// <summary>Paper with a point towards the speaker, below on the left.</summary>
    public static readonly Shape Speech = new(
        (painter, rect) =>
        {
            // The order joins point and bubble: the bubble covers the outline at the point's base,
            // and the point, filled last in the bubble's lower colour, wipes out the bubble's
            // outline where they meet. Its base lies 4 inside the bubble for that.
            ReadOnlySpan<Vector2> point = [new(rect.X + 92, rect.Y + 4), new(rect.X + 128, rect.Y + 4), new(rect.X + 88, rect.Y - 24)];
            painter.Outline(point, 2 * InkLine, Theme.Ink);
            painter.Inked(rect, 20, Paper);
            painter.Polygon(point, Paper.Bottom, Paper.Bottom);
        }
    );

    public static readonly Shape Glint = new(
        (painter, rect) =>
        {
            // Two thin diamonds crossed, each 10 across at the waist. Both take their length from
            // the width; the height is not used.
            foreach (Vector2 along in (ReadOnlySpan<Vector2>)[Vector2.UnitX, Vector2.UnitY])
            {
                Vector2 tip = along * rect.Width / 2;
                Vector2 waist = (Vector2.One - along) * 5;
                painter.Polygon(
                    [rect.Centre + tip, rect.Centre + waist, rect.Centre - tip, rect.Centre - waist],
                    Colour.White,
                    Colour.White
                );
            }
        }
    );

    /// <summary>Points down, at the middle of its lower edge.</summary>
    public static readonly Shape PointingGlove = new(
        (painter, rect) =>
        {
            Vector2 tip = Foot(rect);
            Rect At(float x, float y, float width, float height) => new(tip.X + x, tip.Y + y, width, height);
            ReadOnlySpan<Rect> parts = [At(-7, 0, 14, 48), At(-9, 30, 42, 34), At(-20, 34, 16, 22), At(7, 23, 13, 22), At(20, 26, 13, 22)];
            // All the ink goes down before any white, so the overlapping parts become one hand
            // with a single outline. The two lines below then mark the gaps between the fingers.
            foreach (Rect part in parts)
                painter.Box(part.Grown(InkLine), 10 + InkLine, Theme.Ink);
            foreach (Rect part in parts)
                painter.Box(part, 10, Colour.White);
            painter.Line(tip + new Vector2(7.5f, 25), tip + new Vector2(7.5f, 37), 2, Face.Pale.Bottom);
            painter.Line(tip + new Vector2(20, 27), tip + new Vector2(20, 38), 2, Face.Pale.Bottom);
            painter.Inked(At(-8, 63, 40, 12), 5, Face.Buy);
        }
    );

    private static Vector2 Foot(Rect rect) => new(rect.Centre.X, rect.Y);

    /// <summary>
    /// The ink box is larger by the line on every side, so a shape reaches that far beyond its
    /// rectangle. Its radius grows by the same amount, which keeps the outline even round the
    /// corners.
    /// </summary>
    private static void Inked(this Painter painter, Rect rect, float radius, Face face, float line = InkLine)
    {
        painter.Box(rect.Grown(line), radius + line, Theme.Ink);
        painter.Box(rect, radius, face.Top, face.Bottom);
    }
}
