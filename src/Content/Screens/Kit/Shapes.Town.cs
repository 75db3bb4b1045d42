namespace Content.Screens;

public static partial class Shapes
{
    private static readonly (float X, float Y, float Radius)[] Craters =
    [
        (-.34f, .32f, .17f),
        (.26f, .45f, .12f),
        (.42f, -.08f, .16f),
        (-.16f, -.24f, .15f),
        (-.58f, -.1f, .1f),
        (.08f, .08f, .09f),
    ];

    /// <summary>The town under a full moon, for screens that come before any place is built, or after the last.</summary>
    public static readonly Shape Town = new(
        (painter, rect) =>
        {
            painter.Box(rect, 0, Colour.Hex("#1B2A70"), Colour.Hex("#4A70D0"));
            PaintStars(painter, rect);
            PaintMoon(painter, rect.Centre + new Vector2(0, rect.Height * .1f), rect.Height * .3f);
            PaintHouses(painter, rect, Colour.Hex("#3A50A6"), row: 1, width: .105f, height: .27f);
            PaintHouses(painter, rect, Colour.Hex("#26326F"), row: 2, width: .15f, height: .17f);
            painter.Box(rect with { Height = rect.Height * .24f }, 0, Theme.Ink.WithAlpha(0), Theme.Ink.WithAlpha(.5f));
        }
    );

    private static void PaintStars(Painter painter, Rect rect)
    {
        for (int star = 0; star < 60; star++)
        {
            var at = new Vector2(Maths.Hash(star, 1) * rect.Width, (.45f + .55f * Maths.Hash(star, 2)) * rect.Height);
            painter.Disc(rect.Min + at, rect.Height * (.0012f + .0014f * Maths.Hash(star, 3)), White(.25f + .5f * Maths.Hash(star, 4)));
        }
    }

    private static void PaintMoon(Painter painter, Vector2 middle, float radius)
    {
        painter.Disc(middle, radius * 1.12f, White(.16f), White(.16f), soft: radius * .3f);
        painter.Disc(middle, radius, Colour.Hex("#F4F5FF"), Colour.Hex("#C9D2F4"));
        foreach ((float x, float y, float size) in Craters)
        {
            Vector2 at = middle + new Vector2(x, y) * radius;
            painter.Disc(at, size * radius, Colour.Hex("#BBC6EE"));
            painter.Disc(at + new Vector2(.012f, -.018f) * radius, size * radius * .86f, Colour.Hex("#CDD6F6"));
        }
    }

    /// <summary>From the middle outwards, so that a wider window only adds to them. Sizes are shares of the height.</summary>
    private static void PaintHouses(Painter painter, Rect rect, Colour colour, int row, float width, float height)
    {
        float pitch = width * rect.Height;
        int reach = (int)(rect.Width / pitch / 2) + 1;
        for (int house = -reach; house <= reach; house++)
        {
            float tall = rect.Height * height * (.65f + .7f * Maths.Hash(house, row, 1));
            var wall = new Rect(rect.Centre.X + (house - .5f) * pitch, rect.Y, pitch * (.86f + .2f * Maths.Hash(house, row, 2)), tall);
            painter.Box(wall, 0, colour);
            if (Maths.Hash(house, row, 3) < .45f)
            {
                ReadOnlySpan<Vector2> roof =
                [
                    new(wall.X, wall.Top),
                    new(wall.Centre.X, wall.Top + pitch * .38f),
                    new(wall.Right, wall.Top),
                ];
                painter.Polygon(roof, colour, colour);
            }
            else
            {
                painter.Box(new Rect(wall.X + pitch * .6f, wall.Top - 1, pitch * .12f, pitch * .2f), 0, colour);
            }

            for (int window = 0; window < 9; window++)
            {
                if (Maths.Hash(house, row, 10 + window) > .24f)
                    continue;
                var at = new Vector2(wall.X + (.18f + window % 3 * .25f) * pitch, wall.Top - (.3f + window / 3 * .32f) * pitch);
                painter.Box(new Rect(at.X, at.Y, pitch * .1f, pitch * .16f), 0, Colour.Hex("#FFD48A"), Colour.Hex("#FFB04E"));
            }
        }
    }
}
