using System.Runtime.CompilerServices;

namespace Stage;

/// <summary>One grey picture with the distance field of every glyph drawn so far: it gives any size, outline and shadow.</summary>
internal static class GlyphAtlas
{
    /// <summary>It holds every letter of a font at once, in whatever order somebody has written them, and those of the screen.</summary>
    public const int Side = 4096;

    /// <summary>How far the field reaches beyond the edge of a glyph, as a fraction of the text size.</summary>
    public const float Reach = (float)ReachPixels / TextPixels;

    private const int TextPixels = 64;
    private const int ReachPixels = 14;

    private static byte[]? pixels;
    private static int generation = 1;
    private static int penX;
    private static int penY;
    private static int rowHeight;
    private static int firstChangedRow = Side;
    private static int endChangedRow;

    public static byte[] Pixels => pixels ??= new byte[Side * Side];

    /// <summary>The rows written since the last call.</summary>
    public static (int First, int Count) TakeChangedRows()
    {
        int first = firstChangedRow;
        int count = Math.Max(0, endChangedRow - firstChangedRow);
        (firstChangedRow, endChangedRow) = (Side, 0);
        return (first, count);
    }

    public static void Ensure(Glyph glyph)
    {
        if (glyph.AtlasGeneration != generation)
            Add(glyph);
    }

    private static void Add(Glyph glyph)
    {
        Segment[] outline = glyph.Font.OutlineOf(glyph, TextPixels);
        if (outline.Length > 0)
        {
            Vector2 min = outline.Select(piece => piece.From).Aggregate(Vector2.Min) - new Vector2(ReachPixels);
            Vector2 max = outline.Select(piece => piece.From).Aggregate(Vector2.Max) + new Vector2(ReachPixels);
            int width = (int)MathF.Ceiling(max.X - min.X);
            int height = (int)MathF.Ceiling(max.Y - min.Y);
            MakeRoom(width, height);
            WriteField(outline, min, width, height);
            glyph.Bounds = new Rect(min.X / TextPixels, min.Y / TextPixels, (float)width / TextPixels, (float)height / TextPixels);

            // Half a texel inside, so that filtering never reads the neighbour.
            glyph.Region = new Rect((penX + 0.5f) / Side, (penY + 0.5f) / Side, (float)width / Side, (float)height / Side);
            penX += width + 2;
        }

        glyph.AtlasGeneration = generation;
    }

    private static void MakeRoom(int width, int height)
    {
        if (penX + width + 2 > Side)
        {
            penX = 0;
            penY += rowHeight;
            rowHeight = 0;
        }

        if (penY + height + 2 > Side)
        {
            // Full: start again. Glyphs that are still in use come back as they are drawn.
            penX = 0;
            penY = 0;
            rowHeight = 0;
            generation++;
        }

        rowHeight = Math.Max(rowHeight, height + 2);
        firstChangedRow = Math.Min(firstChangedRow, penY);
        endChangedRow = Math.Max(endChangedRow, penY + height + 1);
    }

    private static void WriteField(Segment[] outline, Vector2 origin, int width, int height)
    {
        Segment[] edges = Array.FindAll(outline, piece => !IsBuried(piece, outline));
        for (int y = 0; y <= height; y++)
        {
            WriteRow(
                Pixels.AsSpan((penY + y) * Side + penX, width + 1),
                origin + new Vector2(0, y),
                edges,
                Crossing(outline, origin.Y + y)
            );
        }
    }

    /// <summary>A new screen needs dozens of glyphs in its first frame, long before the runtime would think of optimising this.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void WriteRow(Span<byte> row, Vector2 start, Segment[] edges, Segment[] crossing)
    {
        Span<float> squared = stackalloc float[row.Length];
        squared.Fill(float.MaxValue);
        foreach (Segment edge in edges)
        {
            Vector2 from = Vector2.Min(edge.From, edge.To) - start - new Vector2(ReachPixels);
            Vector2 to = Vector2.Max(edge.From, edge.To) - start + new Vector2(ReachPixels);
            if (from.Y > 0 || to.Y < 0)
                continue;

            for (int x = Math.Max(0, (int)from.X); x <= to.X && x < row.Length; x++)
                squared[x] = float.MinNative(squared[x], edge.SquaredDistanceTo(start + new Vector2(x, 0)));
        }

        for (int x = 0; x < row.Length; x++)
        {
            float distance = MathF.Sqrt(squared[x]) * (Segment.Enclose(crossing, start + new Vector2(x, 0)) ? 1 : -1);
            row[x] = (byte)Math.Clamp(128 + distance / ReachPixels * 127.5f, 0, 255);
        }
    }

    /// <summary>Only the pieces that cross a row decide what is inside on it.</summary>
    private static Segment[] Crossing(Segment[] pieces, float y) =>
        Array.FindAll(pieces, piece => MathF.Min(piece.From.Y, piece.To.Y) <= y && MathF.Max(piece.From.Y, piece.To.Y) >= y);

    /// <summary>Strokes of a glyph may overlap; an edge with ink on both sides would show as a seam.</summary>
    private static bool IsBuried(Segment piece, Segment[] outline)
    {
        Vector2 along = piece.To - piece.From;
        if (along == Vector2.Zero)
            return true;

        Vector2 across = Vector2.Normalize(new Vector2(-along.Y, along.X)) * 0.05f;
        ReadOnlySpan<float> places = [0.05f, 0.5f, 0.95f];
        foreach (float t in places)
        {
            Vector2 point = piece.From + along * t;
            if (!Segment.Enclose(outline, point + across) || !Segment.Enclose(outline, point - across))
                return false;
        }

        return true;
    }
}
