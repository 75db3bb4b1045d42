/*
 * Gives each screen tile a 64-bit print of the triangles over it, in drawing order, and holds it
 * against the print of the comparison before. Reset sets the grid for a screen size; Compare then
 * takes a frame's mesh, and after it IsChanged, IsFilled and NeedsDrawing answer for that frame.
 * Compare prints the vertices once, then stamps each triangle's print on the tiles under its
 * clipped bounding box.
 */
using System.Runtime.InteropServices;

namespace Stage;

/// <summary>Cuts the screen into tiles and finds those whose interface triangles are not the ones of the frame before.</summary>
internal sealed class InterfaceTiles
{
    public const int Side = 32;

    private const ulong Stirrer = 0x9E3779B97F4A7C15;

    private readonly List<ulong> vertexPrints = [];
    private readonly List<TileSpan> spans = [];
    private ulong[] prints = [];
    private ulong[] before = [];
    /// <summary>
    /// Counts comparisons; stirred into the print of a live RenderTexture, it makes the pictures
    /// drawn from it count as changed every time.
    /// </summary>
    private ulong looks;

    public int Columns { get; private set; }
    public int Rows { get; private set; }

    /// <summary>Makes every tile count as changed at the next comparison.</summary>
    public void Reset(int width, int height)
    {
        (Columns, Rows) = ((width + Side - 1) / Side, (height + Side - 1) / Side);
        (prints, before) = (new ulong[Columns * Rows], new ulong[Columns * Rows]);
        // Compare swaps this into before, where it differs from the 0 of an empty tile and, but
        // for a freak chance, from every other print.
        Array.Fill(prints, ulong.MaxValue);
    }

    public bool IsChanged(int tile) => prints[tile] != before[tile];

    public bool IsFilled(int tile) => prints[tile] != 0;

    /// <summary>Takes the triangles of some batches in place of the last ones.</summary>
    public void Compare(InterfaceMesh mesh, int firstBatch, int endBatch)
    {
        (prints, before) = (before, prints);
        // The array swapped in still holds the prints of two comparisons ago.
        Array.Clear(prints);
        looks++;
        PrintVertices(mesh);
        // One entry for each triangle of the mesh, but PrintBatch fills only those of the compared
        // batches, so NeedsDrawing may be asked about no others.
        CollectionsMarshal.SetCount(spans, mesh.Indices.Count / 3);
        for (int batch = firstBatch; batch < endBatch; batch++)
            PrintBatch(mesh, batch);
    }

    /// <summary>Whether a triangle of the compared batches lies on a changed tile.</summary>
    public bool NeedsDrawing(int triangle)
    {
        TileSpan span = spans[triangle];
        for (int row = span.Bottom; row <= span.Top; row++)
        {
            for (int column = span.Left; column <= span.Right; column++)
            {
                if (IsChanged(row * Columns + column))
                    return true;
            }
        }
        return false;
    }

    /// <summary>
    /// Order counts, so two overlapping triangles that change places alter the print. Without the +
    /// 1, a 0 stirred into 0 would stay 0, the mark of an empty tile.
    /// </summary>
    private static ulong Stir(ulong print, ulong value) => BitOperations.RotateLeft((print ^ value) * Stirrer, 29) + 1;

    private void PrintVertices(InterfaceMesh mesh)
    {
        vertexPrints.Clear();
        foreach (ref readonly InterfaceVertex vertex in CollectionsMarshal.AsSpan(mesh.Vertices))
        {
            ulong print = 0;
            // Reads the vertex as 11 words of 4 bytes, which works because its fields are packed
            // without gaps.
            foreach (uint word in MemoryMarshal.Cast<InterfaceVertex, uint>(new ReadOnlySpan<InterfaceVertex>(in vertex)))
                print = Stir(print, word);
            vertexPrints.Add(print);
        }
    }

    /// <summary>What a camera draws into may be new in any frame.</summary>
    private ulong PrintOf(Texture? texture) =>
        texture == null ? 0 : Stir((ulong)texture.GetHashCode(), texture.Live() is RenderTexture ? looks : (ulong)texture.Version);

    private void PrintBatch(InterfaceMesh mesh, int number)
    {
        (int first, Texture? texture, Rect clip, _) = mesh.Batches[number];
        Span<InterfaceVertex> vertices = CollectionsMarshal.AsSpan(mesh.Vertices);
        ulong clipPrint = (ulong)clip.GetHashCode();
        ulong texturePrint = PrintOf(texture);
        for (int i = first, end = mesh.EndOf(number); i < end; i += 3)
        {
            (int a, int b, int c) = (mesh.Indices[i], mesh.Indices[i + 1], mesh.Indices[i + 2]);
            (Vector2 p, Vector2 q, Vector2 r) = (vertices[a].Position, vertices[b].Position, vertices[c].Position);
            var min = Vector2.MaxNative(Vector2.MinNative(p, Vector2.MinNative(q, r)), clip.Min);
            var max = Vector2.MinNative(Vector2.MaxNative(p, Vector2.MaxNative(q, r)), clip.Max);
            // Only Picture and Sheen, last in the enum, take the texture into their print; a new
            // picture leaves the batch's other shapes unchanged.
            ulong look = vertices[a].Stroke >= (int)Stroke.Picture ? Stir(clipPrint, texturePrint) : clipPrint;
            Stamp(spans[i / 3] = SpanOf(min, max), Stir(Stir(Stir(look, vertexPrints[a]), vertexPrints[b]), vertexPrints[c]));
        }
    }

    /// <summary>
    /// Both ends are included: x from 30 to 70 covers columns 0 to 2. A triangle wholly outside its
    /// clip gets ends before its starts, so loops over it do nothing.
    /// </summary>
    private TileSpan SpanOf(Vector2 min, Vector2 max) =>
        Vector2.LessThanOrEqualAll(min, max)
            ? new(
                Math.Max(0, (int)min.X / Side),
                Math.Max(0, (int)min.Y / Side),
                Math.Min(Columns - 1, (int)max.X / Side),
                Math.Min(Rows - 1, (int)max.Y / Side)
            )
            : new(0, 0, -1, -1);

    private void Stamp(TileSpan span, ulong print)
    {
        for (int row = span.Bottom; row <= span.Top; row++)
        {
            for (int tile = row * Columns + span.Left; tile <= row * Columns + span.Right; tile++)
                prints[tile] = Stir(prints[tile], print);
        }
    }

    private readonly record struct TileSpan(int Left, int Bottom, int Right, int Top);
}
