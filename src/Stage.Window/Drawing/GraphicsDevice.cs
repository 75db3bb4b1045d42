/*
 * Carries a frame from BeginFrame to EndFrame and moves pixels between textures and the window.
 * BeginFrame resets the state of the frame and readies sceneries; pictures, copies and interface
 * layers follow in between, and EndFrame adds the last canvases and the immediate shapes. Two
 * flags tie the calls together. The copying methods bind targets of their own and so reset
 * isBound, which makes the next Enter bind the picture's surface again. The flag screenIsStale
 * puts off clearing the window until something is about to be drawn there.
 */
using PixelFormat = Raylib_cs.PixelFormat;
using Raylib = Raylib_cs.Raylib;

namespace Stage.Window;

/// <summary>Turns pictures into pixels. This file has the frame and the copies; the pictures are in its sister.</summary>
internal sealed partial class GraphicsDevice : IGraphicsDevice, IDisposable
{
    private static readonly PropertyId FadeLevel = "_FadeLevel";

    private readonly Workshop workshop = new();
    private readonly FrameBuffer screen = FrameBuffer.OfWindow();
    private readonly InterfaceDrawer canvases;
    private readonly ImmediatePainter immediate;
    private readonly PropertyBlock copyInputs = new();
    private bool screenIsStale;

    public GraphicsDevice()
    {
        canvases = new InterfaceDrawer(workshop.Shaders, workshop.Copies);
        meshes = new MeshPainter(workshop);
        sprites = new SpritePainter(workshop);
        sky = new SkyPainter(workshop);
        immediate = new ImmediatePainter(workshop);
        surface = screen;
    }

    /// <summary>The frame is complete in the window's back buffer.</summary>
    public event Action? FrameDrawn;

    /// <summary>A scenery was made ready, which takes long.</summary>
    public event Action? SceneryLoaded;

    /// <summary>
    /// When a change leads to another Profile, the painter kept for a scenery no longer matches, so
    /// BeginPainter disposes of it and builds a new one.
    /// </summary>
    public Quality Quality { get; set; }

    /// <inheritdoc cref="QualityGovernor.SceneShare"/>
    public float SceneShare { get; set; } = 1;

    public bool DrawsFullDetail => Profile.IsFine;

    public void Prepare(Shader shader) => workshop.Shaders.Get(shader.Name);

    public void Prepare(Texture texture) => workshop.Copies.Of(texture);

    public void BeginFrame()
    {
        (Tally.DrawCalls, Tally.Triangles) = (0, 0);
        screen.FollowWindow(Screen.Width, Screen.Height);
        (screenIsStale, depthHolder) = (true, null);
        workshop.Copies.NextFrame();

        if (Scenery.Current.Live() is { } current)
            PrepareCurrentScenery(current);
        PrepareNextScenery();
        canvases.BeginFrame();
    }

    public void DrawInterfaceBelow(float cameraDepth)
    {
        if (!canvases.HasBelow(cameraDepth))
            return;

        // Binding may clear a stale window, so it waits until a canvas is known to need it; a
        // later picture that covers the whole window then saves that clear.
        Bind(screen, screen.Whole);
        canvases.DrawBelow(cameraDepth, screen);
    }

    public void EndFrame()
    {
        // This also blackens the window in a frame where nothing else was drawn on it.
        Bind(screen, screen.Whole);
        canvases.DrawBelow(float.PositiveInfinity, screen);
        immediate.Draw();
        FrameDrawn?.Invoke();
    }

    public void Copy(Texture source, RenderTexture? destination, Material? through, int pass, Rect? area)
    {
        // BufferOf resolves a bypassed texture to the window itself, so its picture is already
        // there and has no buffer of its own to copy from.
        if (IsBypassed(source))
            return;

        FrameBuffer target = BufferOf(destination);
        PixelArea pixels = area is { } rect ? PixelArea.Around(rect.Min, rect.Max) : target.Whole;
        isBound = false;
        // A copy that alters neither size nor colours skips the shader: 1280 x 720 onto a whole
        // target of 1280 x 720 is copied directly, while onto 640 x 360 it is drawn.
        if (
            pixels == target.Whole
            && ChangesNothing(through)
            && source.Live() is RenderTexture { IsCreated: true } drawn
            && (drawn.Width, drawn.Height) == (target.Width, target.Height)
        )
        {
            // CopyTo does not pass through Bind, so the flag must fall here, or the next Bind to
            // the window would wipe the copy with black.
            NoticeCovered(target, pixels);
            BufferOf(drawn).CopyTo(target);
            return;
        }

        // Only an opaque program counts as covering the target. A blended one lets the old pixels
        // show through, so a stale window must still be cleared by the Bind below.
        ShaderProgram program = workshop.Shaders.Get(through.Live()?.Shader.Name ?? "copy", new ShaderVariant(Pass: pass));
        if (program.File.State.Blend == Blend.Opaque)
            NoticeCovered(target, pixels);
        Bind(target, pixels);
        copyInputs.Set(PropertyId.MainTexture, source);
        workshop.Fill(program.Use(program.File.State with { Depth = DepthUse.Off }), copyInputs, through.Live()?.Properties);
        copyInputs.Clear();
        workshop.Cover();
    }

    public void Clear(RenderTexture target, Colour colour)
    {
        isBound = false;
        BufferOf(target).Bind();
        RenderState.Clear(colour, depth: false);
    }

    public void CopyTexture(RenderTexture source, Texture destination)
    {
        using SoftwareThreads.Solo alone = SoftwareThreads.Alone();
        isBound = false;
        BufferOf(source).Bind();
        workshop.Copies.Of(destination).TakeBoundTarget();
    }

    public void Grab(RenderTexture destination)
    {
        // While a picture of the world is open its resolved buffer is the source, otherwise the
        // surface opened last.
        FrameBuffer into = BufferOf(destination);
        (world?.Resolve() ?? surface).CopyTo(into);
        isBound = false;
    }

    public byte[] ReadPixels(RenderTexture source)
    {
        isBound = false;
        return BufferOf(source).ReadPixels();
    }

    public Bitmap ReadScreen() => new(screen.Width, screen.Height, screen.ReadPixels());

    /// <summary>Frees the copies of all assets that nobody holds any more.</summary>
    public void Sweep()
    {
        // A DeviceCopy holds its asset weakly and becomes an orphan only once the collector has
        // taken the asset, so collecting comes first.
        GC.Collect();
        workshop.Copies.Sweep();
    }

    public void Dispose()
    {
        worlds.ForEach(buffer => buffer.Dispose());
        liveShadow?.Dispose();
        sprites.Dispose();
        immediate.Dispose();
        canvases.Dispose();
        workshop.Dispose();
    }

    /// <summary>A round's picture goes through the fade all the time, and is hardly ever faded.</summary>
    private static bool ChangesNothing(Material? through) =>
        through == null || through.Shader == Shader.Fade && (Workshop.Find(FadeLevel, through.Properties, null)?.Value.X ?? 1) >= 1;

    private FrameBuffer BufferOf(RenderTexture? texture) =>
        texture == null || IsBypassed(texture) ? screen : workshop.Copies.TargetOf(texture);

    /// <summary>
    /// False for null, for a plain texture and for a render texture without the callback, which is
    /// asked anew at each call.
    /// </summary>
    private static bool IsBypassed(Texture texture) => (texture as RenderTexture).Live()?.IsShownUnchanged?.Invoke() == true;

    /// <summary>The screen need not be cleared when the first thing drawn on it covers it.</summary>
    private void NoticeCovered(FrameBuffer target, PixelArea area) => screenIsStale &= target != screen || area != screen.Whole;

    private void Bind(FrameBuffer target, PixelArea area)
    {
        if (target == screen && screenIsStale)
        {
            // The whole window is bound for the clear, because the area asked for may be smaller
            // and old pixels would stay around it.
            screenIsStale = false;
            screen.Bind();
            RenderState.Clear(Colour.Black, depth: false);
        }
        target.Bind(area);
    }
}
