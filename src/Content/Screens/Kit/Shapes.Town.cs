/*
 * Paints a night view from back to front: sky, stars, moon, a far and a near row of houses, then a
 * shade over the ground. Nothing about it is stored except the craters; Maths.Hash turns the
 * number of a star, house or window into its place, size or look, so each painting shows the same
 * town. Sizes are shares of the rectangle's height, while its width decides how far the stars
 * spread and how many houses there are.
 */
namespace Content.Screens;

public static partial class Shapes
{
    /// <summary>
    /// Offsets from the moon's middle and radii, in shares of its radius. Each crater's distance
    /// plus its radius stays below 1, which keeps it on the disc.
    /// </summary>
    private static readonly (float X, float Y, float Radius)[] Craters =
    [
        (-0.34f, 0.32f, 0.17f),
        (0.26f, 0.45f, 0.12f),
        (0.42f, -0.08f, 0.16f),
        (-0.16f, -0.24f, 0.15f),
        (-0.58f, -0.1f, 0.1f),
        (0.08f, 0.08f, 0.09f),
    ];

    /// <summary>The town under a full moon, for screens that come before any place is built, or after the last.</summary>
    public static readonly Shape Town = new(
        (painter, rect) =>
        {
            painter.Box(rect, 0, Colour.Hex("#1B2A70"), Colour.Hex("#4A70D0"));
            PaintStars(painter, rect);
            PaintMoon(painter, rect.Centre + new Vector2(0, rect.Height * 0.1f), rect.Height * 0.3f);
            PaintHouses(painter, rect, Colour.Hex("#3A50A6"), row: 1, width: 0.105f, height: 0.27f);
            PaintHouses(painter, rect, Colour.Hex("#26326F"), row: 2, width: 0.15f, height: 0.17f);
            // Painted last so that it darkens the feet of both rows, from nothing at 24 percent of
            // the height to half ink at the bottom.
            painter.Box(rect with { Height = rect.Height * 0.24f }, 0, Theme.Ink.WithAlpha(0), Theme.Ink.WithAlpha(0.5f));
        }
    );

    private static void PaintStars(Painter painter, Rect rect)
    {
        for (int star = 0; star < 60; star++)
        {
            // The second number gives each property its own hash; sharing one would tie height to
            // sideways place. With hashes from 0 to 1 the stars keep to the upper 55 percent.
            var at = new Vector2(Maths.Hash(star, 1) * rect.Width, (0.45f + 0.55f * Maths.Hash(star, 2)) * rect.Height);
            painter.Disc(rect.Min + at, rect.Height * (0.0012f + 0.0014f * Maths.Hash(star, 3)), White(0.25f + 0.5f * Maths.Hash(star, 4)));
        }
    }

    private static void PaintMoon(Painter painter, Vector2 middle, float radius)
    {
        painter.Disc(middle, radius * 1.12f, White(0.16f), White(0.16f), soft: radius * 0.3f);
        painter.Disc(middle, radius, Colour.Hex("#F4F5FF"), Colour.Hex("#C9D2F4"));
        foreach ((float x, float y, float size) in Craters)
        {
            Vector2 at = middle + new Vector2(x, y) * radius;
            painter.Disc(at, size * radius, Colour.Hex("#BBC6EE"));
            // Smaller and moved right and down, so the darker disc beneath shows as a rim, widest
            // at the upper left.
            painter.Disc(at + new Vector2(0.012f, -0.018f) * radius, size * radius * 0.86f, Colour.Hex("#CDD6F6"));
        }
    }

    /// <summary>From the middle outwards, so that a wider window only adds to them. Sizes are shares of the height.</summary>
    private static void PaintHouses(Painter painter, Rect rect, Colour colour, int row, float width, float height)
    {
        float pitch = width * rect.Height;
        // Houses on each side of the middle one, with one more to pass the edge. At 1280 x 720 the
        // far row has a pitch of 75.6 and a reach of 9, so 19 houses.
        int reach = (int)(rect.Width / pitch / 2) + 1;
        for (int house = -reach; house <= reach; house++)
        {
            float tall = rect.Height * height * (0.65f + 0.7f * Maths.Hash(house, row, 1));
            var wall = new Rect(rect.Centre.X + (house - 0.5f) * pitch, rect.Y, pitch * (0.86f + 0.2f * Maths.Hash(house, row, 2)), tall);
            painter.Box(wall, 0, colour);
            if (Maths.Hash(house, row, 3) < 0.45f)
            {
                ReadOnlySpan<Vector2> roof =
                [
                    new(wall.X, wall.Top),
                    new(wall.Centre.X, wall.Top + pitch * 0.38f),
                    new(wall.Right, wall.Top),
                ];
                painter.Polygon(roof, colour, colour);
            }
            else
            {
                // Starts 1 below the top of the wall so that no seam shows between them.
                painter.Box(new Rect(wall.X + pitch * 0.6f, wall.Top - 1, pitch * 0.12f, pitch * 0.2f), 0, colour);
            }

            for (int window = 0; window < 9; window++)
            {
                // Keys from 10 up stay clear of 1 to 3, which decide height, width and roof.
                if (Maths.Hash(house, row, 10 + window) > 0.24f)
                    continue;
                // A grid of three by three, filled row by row from the top: window 5 is in column
                // 2 and row 1, 0.68 pitches from the left and 0.62 below the top.
                var at = new Vector2(wall.X + (0.18f + window % 3 * 0.25f) * pitch, wall.Top - (0.3f + window / 3 * 0.32f) * pitch);
                painter.Box(new Rect(at.X, at.Y, pitch * 0.1f, pitch * 0.16f), 0, Colour.Hex("#FFD48A"), Colour.Hex("#FFB04E"));
            }
        }
    }
}
