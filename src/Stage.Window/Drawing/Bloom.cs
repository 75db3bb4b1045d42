namespace Stage.Window;

/// <summary>Spreads the light that was too bright to show: once at a quarter of the size, and again, wider, at a twelfth.</summary>
internal sealed class Bloom(Workshop workshop, int width, int height) : IDisposable
{
    private static readonly PropertyId Source = "uSource";
    private static readonly PropertyId Step = "uStep";

    private readonly FrameBuffer excess = new(width, height, [PixelLayout.Light]);
    private readonly FrameBuffer[] near = Pair(width, height, 180);
    private readonly FrameBuffer[] wide = Pair(width, height, 60);

    public GlTexture Near => near[0].Texture;

    public GlTexture Wide => wide[0].Texture;

    public void Spread(FrameBuffer scene)
    {
        scene.CopyTo(excess, colour: 1);
        Pass("shrink", excess, near[0], new Vector2(0.25f) / near[0].Texture.Size);
        Blur(near, 1);
        Pass("shrink", near[0], wide[0], new Vector2(0.25f) / wide[0].Texture.Size);
        Blur(wide, 1);
        Blur(wide, 2);
    }

    public void Dispose()
    {
        foreach (FrameBuffer buffer in (FrameBuffer[])[excess, .. near, .. wide])
            buffer.Dispose();
    }

    /// <summary>A fixed number of rows keeps the glow as wide, compared with the picture, at every size.</summary>
    private static FrameBuffer[] Pair(int width, int height, int rows)
    {
        int columns = Math.Clamp(width * rows / height, 1, 8 * rows);
        return [new(columns, rows, [PixelLayout.Light]), new(columns, rows, [PixelLayout.Light])];
    }

    private void Blur(FrameBuffer[] pair, float reach)
    {
        Pass("blur", pair[0], pair[1], new Vector2(reach / pair[0].Width, 0));
        Pass("blur", pair[1], pair[0], new Vector2(0, reach / pair[0].Height));
    }

    private void Pass(string shader, FrameBuffer from, FrameBuffer to, Vector2 step)
    {
        to.Bind();
        ShaderProgram program = workshop.Shaders.Get(shader).Use();
        program.Set(Source, from.Texture);
        program.Set(Step, step);
        workshop.Cover();
    }
}
