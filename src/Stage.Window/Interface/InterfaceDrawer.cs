using System.Runtime.InteropServices;

namespace Stage.Window;

/// <summary>Plays the frame's interface triangles back, in slices that fit between the cameras.</summary>
internal sealed class InterfaceDrawer(ShaderLibrary shaders, DeviceCopies copies) : IDisposable
{
    public static readonly PropertyId Picture = "uPicture";

    private static readonly PropertyId ScreenSize = "uScreenSize",
        Glyphs = "uGlyphs";

    private readonly InterfaceMesh mesh = new();
    private readonly VertexArray array = new(
        VertexField.Floats(2),
        VertexField.Floats(2),
        VertexField.Shares,
        VertexField.Floats(4),
        VertexField.Floats(2)
    );

    private readonly GlTexture glyphs = new(GlyphAtlas.Side, GlyphAtlas.Side, PixelLayout.Grey);
    private readonly List<InterfaceLayer> layers = [];
    private readonly List<int> changed = [],
        ends = [];
    private bool hasWholeAtlas;
    private int nextBatch,
        usedLayers;

    /// <summary>Paints all canvases. Painting may take portraits, so no picture may be open.</summary>
    public void BeginFrame()
    {
        Canvases.Paint(mesh);
        (nextBatch, usedLayers) = (0, 0);
        UpdateGlyphs();
    }

    /// <summary>Whether <see cref="DrawBelow"/> would draw anything.</summary>
    public bool HasBelow(float cameraDepth) => nextBatch < mesh.Batches.Count && mesh.Batches[nextBatch].Depth < cameraDepth;

    /// <summary>Draws what lies behind a camera of this depth over the screen; infinity draws all that is left.</summary>
    public void DrawBelow(float cameraDepth, FrameBuffer screen)
    {
        int first = nextBatch;
        while (HasBelow(cameraDepth))
            nextBatch++;
        if (nextBatch == first)
            return;

        var layer = NextLayer(screen);
        layer.Tiles.Compare(mesh, first, nextBatch);
        if (layer.BeginChanges())
        {
            DrawChanged(layer.Tiles, first, nextBatch);
            InterfaceLayer.EndChanges();
        }
        screen.Bind();
        layer.Show();
    }

    public void Dispose()
    {
        layers.ForEach(layer => layer.Dispose());
        array.Dispose();
        glyphs.Dispose();
    }

    private InterfaceLayer NextLayer(FrameBuffer screen)
    {
        if (layers.Count > 0 && layers[0].Buffer.Whole != screen.Whole)
        {
            layers.ForEach(static layer => layer.Dispose());
            layers.Clear();
        }
        if (usedLayers == layers.Count)
            layers.Add(new InterfaceLayer(shaders, screen.Width, screen.Height));
        return layers[usedLayers++];
    }

    private void DrawChanged(InterfaceTiles tiles, int firstBatch, int endBatch)
    {
        changed.Clear();
        ends.Clear();
        for (int batch = firstBatch; batch < endBatch; batch++)
        {
            for (int i = mesh.Batches[batch].FirstIndex; i < mesh.EndOf(batch); i += 3)
            {
                if (tiles.NeedsDrawing(i / 3))
                    changed.AddRange(CollectionsMarshal.AsSpan(mesh.Indices).Slice(i, 3));
            }
            ends.Add(changed.Count);
        }
        array.Vertices.Fill<InterfaceVertex>(CollectionsMarshal.AsSpan(mesh.Vertices), everyFrame: true);
        array.Indices.Fill<int>(CollectionsMarshal.AsSpan(changed), everyFrame: true);

        var program = shaders.Get("interface").Use();
        program.Set(ScreenSize, Screen.Size);
        program.Set(Glyphs, glyphs);
        for (int i = 0, first = 0; i < ends.Count; first = ends[i++])
        {
            if (ends[i] == first)
                continue;

            var batch = mesh.Batches[firstBatch + i];
            program.Set(Picture, copies.Of(batch.Texture.Live() ?? Texture.White));
            RenderState.Clip(PixelArea.Around(batch.Clip.Min, batch.Clip.Max));
            array.Draw(first, ends[i] - first);
        }
    }

    private void UpdateGlyphs()
    {
        var (first, count) = GlyphAtlas.TakeChangedRows();
        if (!hasWholeAtlas)
            (first, count, hasWholeAtlas) = (0, GlyphAtlas.Side, true);
        if (count > 0)
            glyphs.Write<byte>(GlyphAtlas.Pixels.AsSpan(first * GlyphAtlas.Side, count * GlyphAtlas.Side), first);
    }
}
