/*
 * Holds the target that the world is drawn into and brings it to another one in a last pass. Begin
 * binds and clears, drawing follows, and Finish resolves the samples, spreads the bloom and runs
 * the "finish" shader. A fine buffer owns two framebuffers, a multisampled one to draw in and a
 * plain one to read from; otherwise Buffer and readable are the same object. Whether there is a
 * bloom tells the two kinds apart.
 */
namespace Stage.Window;

/// <summary>Where a picture of the world is drawn before its last pass. The fine one is multisampled and gathers light for the bloom.</summary>
internal sealed class WorldBuffer : IDisposable
{
    private const int Samples = 4;

    private static readonly PropertyId Scene = "uScene";
    private static readonly PropertyId SceneSize = "uSceneSize";
    private static readonly PropertyId Corner = "uCorner";
    private static readonly PropertyId Vignette = "uVignette";
    private static readonly PropertyId NearBloom = "uNearBloom";
    private static readonly PropertyId WideBloom = "uWideBloom";

    private readonly Workshop workshop;
    private readonly FrameBuffer readable;
    private readonly Bloom? bloom;

    public WorldBuffer(Workshop workshop, int width, int height, bool isFine)
    {
        this.workshop = workshop;
        readable = Buffer = new FrameBuffer(width, height, [isFine ? PixelLayout.DeepColour : PixelLayout.Colour]);
        if (isFine)
        {
            // The sample count is capped at what the driver offers, since OpenGL refuses more.
            Buffer = new FrameBuffer(
                width,
                height,
                [PixelLayout.DeepColour, PixelLayout.Light],
                Math.Min(Samples, Gl.Integer(Gl.MaxSamples))
            );
            bloom = new Bloom(workshop, width, height);
        }
        Buffer.WithDepth();
    }

    public FrameBuffer Buffer { get; }

    public bool IsFine => bloom != null;

    /// <summary>Binds it and empties it.</summary>
    public unsafe void Begin(Colour ground)
    {
        Buffer.Bind();
        RenderState.Clear(ground, depth: true);
        // The light attachment starts at zero whatever the ground colour is, so that the ground
        // adds nothing to the bloom.
        Vector4 dark = Vector4.Zero;
        if (IsFine)
            Gl.ClearBufferfv(Gl.Colour, 1, &dark);
    }

    /// <summary>What has been drawn so far, with one sample a pixel.</summary>
    public FrameBuffer Resolve()
    {
        if (IsFine)
            Buffer.CopyTo(readable);
        return readable;
    }

    public void Finish(FrameBuffer target, PixelArea area, float vignette)
    {
        GlTexture scene = Resolve().Texture;
        bloom?.Spread(Buffer);
        target.Bind(area);
        // A plain scene of 1280 by 720 gets Scaled on an area of 1920 by 1080 and None on one of
        // its own size; a fine one gets Fine at any size.
        ShaderTraits traits =
            IsFine ? ShaderTraits.Fine
            : (area.Width, area.Height) == (scene.Width, scene.Height) ? ShaderTraits.None
            : ShaderTraits.Scaled;
        ShaderProgram program = workshop.Shaders.Get("finish", new ShaderVariant(traits)).Use();
        program.Set(Scene, scene);
        program.Set(SceneSize, scene.Size);
        program.Set(Corner, new Vector2(area.X, area.Y));
        program.Set(Vignette, vignette);
        if (bloom != null)
        {
            program.Set(NearBloom, bloom.Near);
            program.Set(WideBloom, bloom.Wide);
        }
        workshop.Cover();
    }

    public void Dispose()
    {
        readable.Dispose();
        bloom?.Dispose();
        // A plain buffer was already disposed of as readable.
        if (IsFine)
            Buffer.Dispose();
    }
}
