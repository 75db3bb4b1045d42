using System.Runtime.InteropServices;

namespace Stage.Window;

/// <summary>Plays the frame's interface triangles back, in slices that fit between the cameras.</summary>
internal sealed class InterfaceDrawer(ShaderLibrary shaders, DeviceCopies copies) : IDisposable
{
    private static readonly PropertyId ScreenSize = "uScreenSize", Glyphs = "uGlyphs", Picture = "uPicture";

    private readonly InterfaceMesh mesh = new();
    private readonly VertexArray array = new(
        VertexField.Floats(2), VertexField.Floats(2), VertexField.Shares, VertexField.Floats(4), VertexField.Floats(2));

    private readonly GlTexture glyphs = new(GlyphAtlas.Side, GlyphAtlas.Side, PixelLayout.Grey);
    private bool hasWholeAtlas;
    private int nextBatch;

    /// <summary>Paints all canvases and sends the triangles to the graphics card. Painting may take portraits, so no picture may be open.</summary>
    public void BeginFrame()
    {
        Canvases.Paint(mesh);
        nextBatch = 0;
        array.Vertices.Fill<InterfaceVertex>(CollectionsMarshal.AsSpan(mesh.Vertices), everyFrame: true);
        array.Indices.Fill<int>(CollectionsMarshal.AsSpan(mesh.Indices), everyFrame: true);
        UpdateGlyphs();
    }

    /// <summary>Whether <see cref="DrawBelow"/> would draw anything.</summary>
    public bool HasBelow(float cameraDepth) => nextBatch < mesh.Batches.Count && mesh.Batches[nextBatch].Depth < cameraDepth;

    /// <summary>Draws what lies behind a camera of this depth; infinity draws all that is left. The whole screen must be the target.</summary>
    public void DrawBelow(float cameraDepth)
    {
        if (!HasBelow(cameraDepth))
            return;

        var program = shaders.Get("interface").Use();
        program.Set(ScreenSize, Screen.Size);
        program.Set(Glyphs, glyphs);
        while (HasBelow(cameraDepth))
        {
            var batch = mesh.Batches[nextBatch++];
            int end = nextBatch < mesh.Batches.Count ? mesh.Batches[nextBatch].FirstIndex : mesh.Indices.Count;
            program.Set(Picture, copies.Of(batch.Texture.Live() ?? Texture.White));
            RenderState.Clip(PixelArea.Around(batch.Clip.Min, batch.Clip.Max));
            array.Draw(batch.FirstIndex, end - batch.FirstIndex);
        }
        RenderState.Clip(null);
    }

    public void Dispose()
    {
        array.Dispose();
        glyphs.Dispose();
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
