using Content.Screens;
using static Content.Levels.Joinery;

namespace Content.Levels;

/// <summary>What a board shows when no sponsor has taken it: a bill of the town's own, with an emblem in rays beside its words.</summary>
/// <param name="Icon">From the icon table.</param>
/// <param name="Title">Two lines, parted by a bar.</param>
public sealed record Poster(string Icon, string Title, string Line, string Ground, string Accent)
{
    private const int Unit = 160;
    private const int Rays = 14;

    /// <summary>The sheet runs from -2 to 2 and from -1 to 1, with y down, at <see cref="Unit"/> pixels each.</summary>
    private const float Margin = -0.3f;
    private const float Column = 2.08f;
    private const float EmblemRadius = 0.62f;
    private static readonly Vector2 Emblem = new(-1.13f, 0);
    private static readonly Dictionary<Poster, Texture> Printed = [];

    static Poster() => World.ShuttingDown += Printed.Clear;

    public Texture Texture =>
        Printed[this] = Printed.GetValueOrDefault(this).Live() ?? IconSheet.ToTexture($"poster {Icon}", 4 * Unit, 2 * Unit, Print);

    private static IconPart Part(char letter, Colour colour, params float[] numbers) =>
        IconPart.Of(letter, numbers, colour, isOutlined: false);

    /// <summary>As large as asked for, or as the column allows.</summary>
    private static IEnumerable<IconPart> Lettering(Font font, string text, float size, float baseline, Colour colour)
    {
        List<Segment[]> letters = font.OutlinesOf(text, spacing: 0, out float width);
        size = MathF.Min(size, Column / width);
        Vector2 OnSheet(Vector2 point) => new(Margin + point.X * size, baseline - point.Y * size);
        return letters.Select(letter =>
            IconPart.Inside([.. letter.Select(piece => new Segment(OnSheet(piece.From), OnSheet(piece.To)))], colour)
        );
    }

    private static IconPart Sunburst(Colour colour)
    {
        static float Distance(Vector2 point)
        {
            Vector2 way = point - Emblem;
            return MathF.Sin(MathF.Atan2(way.Y, way.X) * Rays) * way.Length() / Rays;
        }

        return new IconPart(Distance, new Rect(-2, -1, 4, 2), colour, IsOutlined: false);
    }

    private void Print(IconSheet sheet)
    {
        (Colour ground, Colour accent, Colour cream) = (Colour.Hex(Ground), Colour.Hex(Accent), Colour.Hex(Palette.Cream));
        string[] title = Title.Split('|');
        IconPart[] bill =
        [
            Part('R', accent, -2.1f, -1.1f, 4.2f, 2.2f, 0),
            Part('R', ground, -1.95f, -0.95f, 3.9f, 1.9f, 0.06f),
            Sunburst(Blend(Ground, Accent, 0.13f)),
            Part('O', accent, Emblem.X, Emblem.Y, EmblemRadius + 0.07f, 0.025f),
            Part('D', accent, Emblem.X, Emblem.Y, EmblemRadius),
            .. Lettering(Font.Bold, title[0], 0.52f, -0.3f, cream),
            .. Lettering(Font.Bold, title[1], 0.66f, 0.26f, accent),
            Part('L', cream, Margin + 0.02f, 0.43f, Margin + Column, 0.43f, 0.1f),
            .. Lettering(Font.Regular, Line, 0.22f, 0.7f, cream),
        ];
        var middle = new Vector2(2 * Unit, Unit);
        sheet.Paint(bill, middle, Unit);
        sheet.Paint(Icons.Parse($"{Palette.Cream}|@{Icon}"), middle + Emblem * Unit, Unit * EmblemRadius * 0.68f, outline: 0.1f);
    }
}
