/*
 * Wraps an OpenGL framebuffer together with the storage attached to it. Attach gives each layout a
 * texture when it must be readable, and otherwise a renderbuffer, which can only be copied out
 * with CopyTo. Drawing starts with Bind, which sets target, viewport and clip together. The window
 * is the same type with name 0, owns no storage and gets its size from FollowWindow. Sizes and
 * sample counts here also feed the byte count in Tally.
 */
namespace Stage.Window;

/// <summary>Something to draw into: the window, textures, or multisampled buffers.</summary>
internal sealed unsafe class FrameBuffer : IDisposable
{
    private readonly uint name;
    private readonly List<GlTexture> textures = [];
    private readonly List<(uint Name, long Bytes)> buffers = [];
    /// <summary>
    /// True for the window from the start, so that WithDepth never tries to attach anything to it.
    /// </summary>
    private bool hasDepth;

    /// <summary>One texture for each layout; with several samples a pixel they are buffers that can only be resolved.</summary>
    public FrameBuffer(int width, int height, ReadOnlySpan<PixelLayout> layouts, int samples = 0)
    {
        name = Gl.Make(Gl.GenFramebuffers);
        Width = width;
        Height = height;
        Samples = samples;
        Tally.Objects++;
        Gl.BindFramebuffer(Gl.Framebuffer, name);
        uint* colours = stackalloc uint[layouts.Length];
        for (int i = 0; i < layouts.Length; i++)
        {
            bool isShadow = layouts[i] == PixelLayout.Shadow;
            // Zero means no colour output, so a shadow layout alone gives a target that writes
            // only depth.
            colours[i] = isShadow ? 0 : Gl.ColourAttachment0 + (uint)i;
            Attach(isShadow ? Gl.DepthAttachment : colours[i], layouts[i], readable: samples == 0);
        }
        Gl.DrawBuffers(layouts.Length, colours);
        Gl.ReadBuffer(colours[0]);
    }

    private FrameBuffer() => hasDepth = true;

    public int Width { get; private set; }
    public int Height { get; private set; }
    public int Samples { get; }

    public GlTexture Texture => textures[0];

    public PixelArea Whole => new(0, 0, Width, Height);

    public static FrameBuffer OfWindow() => new();

    /// <summary>
    /// Only the recorded size changes; attached storage would keep its old one, so this suits the
    /// window alone.
    /// </summary>
    public void FollowWindow(int width, int height) => (Width, Height) = (width, height);

    /// <summary>
    /// Attaches at most once and uses the same sample count as the colours, as a framebuffer must
    /// to be complete. Leaves this framebuffer bound if it attaches.
    /// </summary>
    public FrameBuffer WithDepth()
    {
        if (!hasDepth)
        {
            Gl.BindFramebuffer(Gl.Framebuffer, name);
            Attach(Gl.DepthStencilAttachment, PixelLayout.DepthAndStencil, readable: false);
        }
        hasDepth = true;
        return this;
    }

    public void Bind() => Bind(Whole);

    /// <summary>What is drawn next is stretched over the area and kept inside it.</summary>
    public void Bind(PixelArea area)
    {
        Gl.BindFramebuffer(Gl.Framebuffer, name);
        Gl.Viewport(area.X, area.Y, area.Width, area.Height);
        RenderState.Clip(area == Whole ? null : area);
    }

    /// <summary>Copies one of its colours unchanged, averaging the samples. Both are left unbound.</summary>
    public void CopyTo(FrameBuffer destination, int colour = 0)
    {
        // The scissor also cuts blits, so a clip left from earlier drawing would truncate the
        // copy.
        RenderState.Clip(null);
        Gl.BindFramebuffer(Gl.ReadFramebuffer, name);
        Gl.BindFramebuffer(Gl.DrawFramebuffer, destination.name);
        // The window has no numbered colour attachments, and naming one would be an error.
        if (name != 0)
            Gl.ReadBuffer(Gl.ColourAttachment0 + (uint)colour);
        // Smoothing matters only when the copy is scaled. OpenGL refuses to scale from a
        // multisampled source, so there the sizes must match.
        bool sameSize = destination.Whole == Whole;
        Gl.BlitFramebuffer(
            0,
            0,
            Width,
            Height,
            0,
            0,
            destination.Width,
            destination.Height,
            Gl.ColourBit,
            sameSize ? Gl.Nearest : Gl.Linear
        );
    }

    /// <summary>
    /// Rows come from the bottom up, four bytes a pixel. A multisampled buffer cannot be read this
    /// way and must go through CopyTo first.
    /// </summary>
    public byte[] ReadPixels()
    {
        byte[] pixels = new byte[Width * Height * 4];
        Gl.BindFramebuffer(Gl.ReadFramebuffer, name);
        fixed (byte* start = pixels)
            Gl.ReadPixels(0, 0, Width, Height, Gl.Rgba, Gl.UnsignedByte, start);
        return pixels;
    }

    public void Dispose()
    {
        Gl.Free(Gl.DeleteFramebuffers, name);
        textures.ForEach(texture => texture.Dispose());
        foreach ((uint buffer, long bytes) in buffers)
        {
            Gl.Free(Gl.DeleteRenderbuffers, buffer);
            Tally.TextureBytes -= bytes;
        }
        Tally.Objects--;
    }

    /// <summary>
    /// The framebuffer must already be bound, since the attachment goes to whichever one is.
    /// </summary>
    private void Attach(uint place, PixelLayout layout, bool readable)
    {
        if (readable)
        {
            textures.Add(new GlTexture(Width, Height, layout));
            Gl.FramebufferTexture2D(Gl.Framebuffer, place, Gl.Texture2D, textures[^1].Name, 0);
            return;
        }

        // Widened to long before multiplying, so large targets do not overflow. At 1920 by 1080
        // with 4 bytes and 4 samples this is 33,177,600; zero samples count as one.
        buffers.Add((Gl.Make(Gl.GenRenderbuffers), (long)Width * Height * layout.Bytes * Math.Max(1, Samples)));
        Gl.BindRenderbuffer(Gl.Renderbuffer, buffers[^1].Name);
        Gl.RenderbufferStorageMultisample(Gl.Renderbuffer, Samples, layout.Kept, Width, Height);
        Gl.FramebufferRenderbuffer(Gl.Framebuffer, place, Gl.Renderbuffer, buffers[^1].Name);
        Tally.TextureBytes += buffers[^1].Bytes;
    }
}
