/*
 * Keeps one slice of the interface in a texture from frame to frame. Once Tiles has been compared
 * with the mesh, BeginChanges empties the changed tiles and marks them in the stencil, so that
 * drawing up to EndChanges lands only there. Show then lays the filled tiles over whatever target
 * is bound. Both outline their tiles through the same quads, which are refilled each time.
 */
using System.Runtime.InteropServices;

namespace Stage.Window;

/// <summary>A slice of the interface, kept as a picture of which only the changed tiles are drawn anew.</summary>
internal sealed unsafe class InterfaceLayer : IDisposable
{
    private const int LastMark = 255;

    private readonly ShaderLibrary shaders;
    private readonly VertexArray quads = new(VertexField.Floats(2));
    private readonly List<Vector2> corners = [];
    private readonly List<int> indices = [];
    /// <summary>
    /// Starts at the last mark so that the first use clears the new buffer.
    /// </summary>
    private int mark = LastMark;

    public InterfaceLayer(ShaderLibrary shaders, int width, int height)
    {
        this.shaders = shaders;
        Buffer = new FrameBuffer(width, height, [PixelLayout.Colour]).WithDepth();
        Tiles.Reset(width, height);
    }

    public FrameBuffer Buffer { get; }

    public InterfaceTiles Tiles { get; } = new();

    /// <summary>Empties the changed tiles and lets nothing be drawn outside them until <see cref="EndChanges"/>.</summary>
    public bool BeginChanges()
    {
        if (!Outline(changed: true))
            return false;

        Buffer.Bind();
        if (mark == LastMark)
            RenderState.Clear(null, depth: true);
        // Runs from 1 to 255 and then back to 1. Each redraw gets a mark unused since the last
        // clearing, so old marks never match and one clearing serves 255 redraws.
        mark = mark % LastMark + 1;
        Gl.Enable(Gl.StencilTest);
        // First the quads write the mark wherever they cover; then the test is turned to Equal,
        // and the mark is only read.
        Gl.StencilFunc(Gl.Always, mark, LastMark);
        Gl.StencilOp(Gl.Keep, Gl.Keep, Gl.Replace);
        shaders.Get("interface-layer", new ShaderVariant(Pass: 1)).Use(new RenderState(Blend.Opaque, DepthUse.Off, Cull.None));
        quads.Draw(0, indices.Count);
        Gl.StencilFunc(Gl.Equal, mark, LastMark);
        Gl.StencilOp(Gl.Keep, Gl.Keep, Gl.Keep);
        return true;
    }

    public static void EndChanges() => Gl.Disable(Gl.StencilTest);

    /// <summary>Lays the tiles that hold anything over the bound target.</summary>
    public void Show()
    {
        if (!Outline(changed: false))
            return;

        shaders.Get("interface-layer").Use().Set(InterfaceDrawer.Picture, Buffer.Texture);
        quads.Draw(0, indices.Count);
    }

    public void Dispose()
    {
        Buffer.Dispose();
        quads.Dispose();
    }

    /// <summary>Sends a quad for each run of changed, or else of filled, tiles. False when there is none.</summary>
    private bool Outline(bool changed)
    {
        corners.Clear();
        indices.Clear();
        for (int row = 0; row < Tiles.Rows; row++)
        {
            // Goes one column too far so that a run at the right edge is closed too. With 4
            // columns and tiles 1 and 2 wanted, column 3 closes a quad from 1 to 3.
            for (int column = 0, start = 0; column <= Tiles.Columns; column++)
            {
                int tile = row * Tiles.Columns + column;
                if (column < Tiles.Columns && (changed ? Tiles.IsChanged(tile) : Tiles.IsFilled(tile)))
                    continue;

                if (column > start)
                    AddQuad(new Vector2(start, row), new Vector2(column, row + 1));
                start = column + 1;
            }
        }

        quads.Vertices.Fill<Vector2>(CollectionsMarshal.AsSpan(corners), everyFrame: true);
        quads.Indices.Fill<int>(CollectionsMarshal.AsSpan(indices), everyFrame: true);
        return indices.Count > 0;
    }

    private void AddQuad(Vector2 fromTile, Vector2 toTile)
    {
        // The size of a tile where the target spans -1 to 1. If 8 tiles span the width, a step is
        // 0.25 and tile 3 begins at -0.25. The last tile may reach past the edge, hence the Min
        // below.
        Vector2 step = new Vector2(2 * InterfaceTiles.Side) / Buffer.Texture.Size;
        (Vector2 min, Vector2 max, int first) = (
            fromTile * step - Vector2.One,
            Vector2.Min(toTile * step - Vector2.One, Vector2.One),
            corners.Count
        );
        corners.AddRange(min, new(max.X, min.Y), max, new(min.X, max.Y));
        indices.AddRange(first, first + 1, first + 2, first, first + 2, first + 3);
    }
}
