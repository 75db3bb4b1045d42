/*
 * Checks how InterfaceTiles finds the tiles whose content differs from the mesh compared before.
 * The tiles field carries that memory from one call of Changed to the next, so the order of calls
 * within a test matters. Changed builds a mesh with one batch, compares it and returns the changed
 * tiles; some calls are made just to set the state for the next.
 */
namespace Stage.Tests.Rendering;

public sealed class InterfaceTileTests
{
    private readonly InterfaceTiles tiles = new();

    /// <summary>
    /// Four tiles in a single row, so a column number is also a tile number.
    /// </summary>
    public InterfaceTileTests() => tiles.Reset(4 * InterfaceTiles.Side, InterfaceTiles.Side);

    [Fact]
    public void OnlyTilesWhoseTrianglesDifferAreDrawnAgain()
    {
        // After a reset even the empty tiles 2 and 3 count as changed.
        Assert.Equal([0, 1, 2, 3], Changed((0, 1), (1, 1)));
        Assert.Empty(Changed((0, 1), (1, 1)));

        // Tile 1 has lost its triangle and tile 3 has gained one. Tile 1 therefore has to be drawn
        // again although nothing fills it any more, or the old picture would stay.
        Assert.Equal([1, 3], Changed((0, 1), (3, 1)));
        Assert.Equal((false, true, false), (tiles.NeedsDrawing(0), tiles.NeedsDrawing(1), tiles.IsFilled(1)));

        Changed((0, 1), (0, 2));
        // The same two triangles in the other order are a change, because they overlap and the
        // later one covers the earlier.
        Assert.Equal([0], Changed((0, 2), (0, 1)));
    }

    [Fact]
    public void ARepaintedTextureAndACamerasPictureCountAsChanges()
    {
        (Texture icon, RenderTexture view) = (new Texture(1, 1), new RenderTexture(1, 1));
        Changed(icon, (2, 1));
        Assert.Empty(Changed(icon, (2, 1)));

        icon.SetPixel(0, 0, Colour.Red);
        Assert.Equal([2], Changed(icon, (2, 1)));

        // A render texture can get a new picture without any sign in the mesh, so its tile is
        // reported even when nothing else differs.
        Changed(view, (2, 1));
        Assert.Equal([2], Changed(view, (2, 1)));
    }

    private int[] Changed(params (int Tile, uint Colour)[] triangles) => Changed(null, triangles);

    private int[] Changed(Texture? texture, params (int Tile, uint Colour)[] triangles)
    {
        var mesh = new InterfaceMesh();
        mesh.Batches.Add(new InterfaceBatch(0, texture, new Rect(0, 0, 1000, 1000), 0));
        foreach ((int tile, uint colour) in triangles)
        {
            foreach (Vector2 corner in (Vector2[])[new(2, 2), new(2, 20), new(20, 2)])
            {
                // Taken before the vertex is added, so the count is the index that vertex will
                // get.
                mesh.Indices.Add(mesh.Vertices.Count);
                Vector2 place = corner + Vector2.UnitX * tile * InterfaceTiles.Side;
                mesh.Vertices.Add(
                    new()
                    {
                        Position = place,
                        Colour = colour,
                        Stroke = (int)Stroke.Picture,
                    }
                );
            }
        }

        tiles.Compare(mesh, 0, 1);
        return [.. Enumerable.Range(0, tiles.Columns).Where(tiles.IsChanged)];
    }
}
