namespace Content.Screens;

/// <summary>The pins that float over covers, exits and action spots, in the cells where the markers' mesh looks for them.</summary>
internal static class MarkerAtlas
{
    private const int Cell = 256;
    private const string Pin = "g -.3 .5 .3 .5 0 .98|*D 0 -.12 .8|D 0 -.09 .74";
    private const string Cracked = "!L .1 -.9 -.14 -.36 .8|!L -.14 -.36 .16 -.04 .8|!L .16 -.04 -.06 .44 .8";
    private const string LowShield = "#2F86B8|@shield|#FFFFFF|G -.7 0 .7 0 .7 .15 .42 .62 0 .92 -.42 .62 -.7 .15";

    [Resource("ThreeDeeMarkers")]
    private static Material Build() => new(Shader.Marker) { MainTexture = IconSheet.ToTexture("markers", 4 * Cell, 2 * Cell, Paint) };

    private static void Paint(IconSheet sheet)
    {
        PaintPin(sheet, column: 3, row: 0, Theme.Mint, "@shield");
        PaintPin(sheet, column: 0, row: 1, Colour.Hex("#7FE4FF"), LowShield);
        PaintPin(sheet, column: 2, row: 0, Theme.Mint, $"@shield|{Cracked}");
        PaintPin(sheet, column: 1, row: 1, Theme.Gold, "@exit");
        PaintPin(sheet, column: 1, row: 0, Theme.Violet, "@bolt");
        List<IconPart> destination = Icons.Parse($"#{Theme.Mint.ToHex()}|G -.8 -.7 0 -.3 .8 -.7 0 .85");
        sheet.Paint(destination, new Vector2(3.25f, 1.25f) * Cell, Cell / 4 / IconSheet.Reach);
    }

    /// <summary>The pin fills two thirds of its cell: a marker's quad is as large as the area that answers a click.</summary>
    private static void PaintPin(IconSheet sheet, int column, int row, Colour colour, string sign)
    {
        const float Unit = Cell * 0.3f;
        Vector2 centre = new Vector2(column + 0.5f, row + 0.5f) * Cell;
        sheet.Paint(Icons.Parse($"#{colour.ToHex()}|{Pin}"), centre, Unit, outline: 0.1f);
        sheet.Paint(Icons.Parse(sign), centre + new Vector2(0, 0.1f * Unit), Unit * 0.5f);
    }
}
