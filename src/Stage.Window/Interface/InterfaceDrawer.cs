/*
 * Draws the interface mesh in slices by depth, so that cameras can draw between them. BeginFrame
 * comes first: it paints the canvases into the mesh, rewinds the batch and layer cursors and
 * uploads glyph rows. Each DrawBelow moves the batch cursor past what lies behind the camera,
 * takes the next layer, redraws only its changed tiles and lays it over the screen. The cursor
 * only moves forward within a frame, so cameras must come in order of rising depth.
 */
using System.Runtime.InteropServices;

namespace Stage.Window;

/// <summary>Plays the frame's interface triangles back, in slices that fit between the cameras.</summary>
internal sealed class InterfaceDrawer(ShaderLibrary shaders, DeviceCopies copies) : IDisposable
{
    /// <summary>In pixels.</summary>
    private const float LargeArea = 2500;

    public static readonly PropertyId Picture = "uPicture";

    private static readonly PropertyId ScreenSize = "uScreenSize";
    private static readonly PropertyId Glyphs = "uGlyphs";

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
    /// <summary>
    /// Three mesh indices for each triangle to redraw. Run.FirstIndex counts into this list, not
    /// into mesh.Indices.
    /// </summary>
    private readonly List<int> changed = [];
    private readonly List<Run> runs = [];
    /// <summary>
    /// False until the first upload: the texture starts with undefined contents, so changed rows
    /// alone would not do.
    /// </summary>
    private bool hasWholeAtlas;
    private int nextBatch;
    private int usedLayers;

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
        // Stops at the first batch that is not behind the camera, so batches must be sorted by
        // depth. With depths 0, 1 and 3, a camera at 1 takes only the first, as equal depth does
        // not count.
        while (HasBelow(cameraDepth))
            nextBatch++;
        if (nextBatch == first)
            return;

        // Layers go to non-empty slices in order, so a slice is compared with the one that held
        // the same place last frame.
        InterfaceLayer layer = NextLayer(screen);
        layer.Tiles.Compare(mesh, first, nextBatch);
        if (layer.BeginChanges())
        {
            DrawChanged(layer.Tiles, first, nextBatch);
            InterfaceLayer.EndChanges();
        }
        // Needed even if nothing changed, since making a layer binds its buffer; it also lifts the
        // clip of the last run.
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
        // All layers are made at the screen's size, so the first speaks for the rest.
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
        runs.Clear();
        for (int batch = firstBatch; batch < endBatch; batch++)
            GatherChanged(tiles, batch);
        // All vertices are sent, because the chosen indices still count from the start of the
        // whole mesh.
        array.Vertices.Fill<InterfaceVertex>(CollectionsMarshal.AsSpan(mesh.Vertices), everyFrame: true);
        array.Indices.Fill<int>(CollectionsMarshal.AsSpan(changed), everyFrame: true);

        for (int i = 0; i < runs.Count; i++)
        {
            (int first, InterfaceBatch batch, bool isPlain) = (runs[i].FirstIndex, mesh.Batches[runs[i].Batch], runs[i].IsPlain);
            ShaderProgram program = shaders.Get("interface", new ShaderVariant(Pass: isPlain ? 1 : 0)).Use();
            program.Set(ScreenSize, Screen.Size);
            program.Set(Glyphs, glyphs);
            program.Set(Picture, copies.Of(batch.Texture.Live() ?? Texture.White));
            RenderState.Clip(PixelArea.Around(batch.Clip.Min, batch.Clip.Max));
            array.Draw(first, (i + 1 < runs.Count ? runs[i + 1].FirstIndex : changed.Count) - first);
        }
    }

    /// <summary>In software a large plain triangle is worth a run of its own, which lasts until a triangle needs the whole shader.</summary>
    private void GatherChanged(InterfaceTiles tiles, int batch)
    {
        // Null equals neither true nor false, so the first triangle drawn of a batch opens a run.
        // A run thus never mixes the textures or clips of two batches.
        bool? runIsPlain = null;
        for (int i = mesh.Batches[batch].FirstIndex; i < mesh.EndOf(batch); i += 3)
        {
            if (!tiles.NeedsDrawing(i / 3))
                continue;

            Span<int> corners = CollectionsMarshal.AsSpan(mesh.Indices).Slice(i, 3);
            // Half of a 100 by 60 box covers 3000 pixels and opens a plain run; half of a 20 by 20
            // box covers 200 and only joins one. The first corner's stroke decides for the whole
            // triangle.
            bool isPlain = SoftwareThreads.Exist && IsPlain(corners[0]) && (runIsPlain == true || AreaOf(corners) > LargeArea);
            if (isPlain != runIsPlain)
                runs.Add(new Run(changed.Count, batch, isPlain));
            runIsPlain = isPlain;
            changed.AddRange(corners);
        }
    }

    private bool IsPlain(int vertex) => (Stroke)mesh.Vertices[vertex].Stroke is Stroke.Flat or Stroke.Box;

    private float AreaOf(ReadOnlySpan<int> corners)
    {
        (Vector2 a, Vector2 b, Vector2 c) = (
            mesh.Vertices[corners[0]].Position,
            mesh.Vertices[corners[1]].Position,
            mesh.Vertices[corners[2]].Position
        );
        // The absolute value makes the winding irrelevant.
        return MathF.Abs(Vector2.Cross(b - a, c - a)) / 2;
    }

    private void UpdateGlyphs()
    {
        (int first, int count) = GlyphAtlas.TakeChangedRows();
        if (!hasWholeAtlas)
        {
            first = 0;
            count = GlyphAtlas.Side;
            hasWholeAtlas = true;
        }
        if (count > 0)
            glyphs.Write<byte>(GlyphAtlas.Pixels.AsSpan(first * GlyphAtlas.Side, count * GlyphAtlas.Side), first);
    }

    private readonly record struct Run(int FirstIndex, int Batch, bool IsPlain);
}
