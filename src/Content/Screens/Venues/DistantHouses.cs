namespace Content.Screens;

/// <summary>The town as the menus see it from a roof.</summary>
internal static class DistantHouses
{
    private const int Columns = 3;

    /// <summary>
    /// Lights a share of a house's windows, the same ones for the same number. The origin is the middle of the house's top, and
    /// <paramref name="front"/> the z of the wall.
    /// </summary>
    public static void LitWindows(this MeshBuilder m, int number, float width, float front, int storeys, float share)
    {
        m.Paint("#FFB45A", emission: 1, halo: 0.1f);
        for (int window = 0; window < storeys * Columns; window++)
        {
            if (Maths.Hash(number, window, 5) < share)
                m.Box(new((window % Columns - 1) * width * 0.28f, -0.8f - window / Columns * 0.85f, front), new(0.24f, 0.38f, 0.06f), 0);
        }
    }
}
