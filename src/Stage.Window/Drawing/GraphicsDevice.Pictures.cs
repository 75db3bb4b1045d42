namespace Stage.Window;

internal sealed partial class GraphicsDevice
{
    private const int MostWorldBuffers = 3;
    private const int LiveShadowSide = 2048;

    /// <summary>A window that is this many pixels high needs no scene larger than itself.</summary>
    private const float SharpHeight = 1440;

    private readonly MeshPainter meshes;
    private readonly SpritePainter sprites;
    private readonly SkyPainter sky;
    private readonly List<WorldBuffer> worlds = [];
    private ShadowMap? liveShadow;
    private Picture picture = new();
    private SceneryPainter? scenery;
    private RenderTexture? backdrop;
    private QualityProfile? warmFor;
    private int warmLooks;

    /// <summary>Set while a picture of the world is open; other pictures go straight to their target.</summary>
    private WorldBuffer? world;

    /// <summary>Where meshes go now. It is bound and cleared only when something is drawn, so a camera that sees nothing is free.</summary>
    private FrameBuffer surface;
    private PixelArea surfaceArea;
    private bool isBound;
    private bool isPrepared;

    /// <summary>The target whose depth is that of an earlier picture of this frame.</summary>
    private FrameBuffer? depthHolder;

    private QualityProfile Profile => QualityProfile.Of(Quality);

    private ShaderTraits Traits => world is { IsFine: true } ? ShaderTraits.Fine : ShaderTraits.None;

    public void DrawOpaque(Picture next)
    {
        picture = next;
        scenery = picture.Scenery != null ? PainterOf(picture.Scenery) : null;
        scenery?.KeepLightTrue(picture);
        meshes.Forget();
        meshes.Gather(picture, Profile, scenery?.Lamps ?? []);
        world = picture.Clear == CameraClear.Sky ? WorldBufferFor(picture.Area) : null;
        Open(world?.Buffer ?? BufferOf(picture.Target), world?.Buffer.Whole ?? picture.Area);
        if (picture.Clear != CameraClear.Nothing)
            depthHolder = null;
        if (picture.IsEmpty && picture.Clear is CameraClear.Depth or CameraClear.Nothing)
            return;

        if (Traits == ShaderTraits.Fine)
            DrawLiveShadow();
        Enter();
        if (world != null && scenery != null && World.Host.IsRealTime)
            WarmUp(scenery);
        if (world != null && scenery is { IsRoom: false, HasBeenShown: false } && World.Host.IsRealTime)
            meshes.WarmUpLevel();
        scenery?.HasBeenShown |= world != null;
        if (world != null)
            world.Begin(SkyPainter.GroundColour(picture.Atmosphere));
        else if (picture.Clear == CameraClear.Colour)
            RenderState.Clear(picture.Background, depth: false);
        DrawSolids();
    }

    public void DrawBlended()
    {
        if (picture.IsEmpty)
            return;

        if (meshes.NeedsBackdrop)
            TakeBackdrop();
        Enter();
        meshes.DrawBlended();
        int moving = picture.Sprites.Light.Count;
        scenery?.AddGlows(picture);
        sprites.Draw(picture.Sprites, moving, Traits);
    }

    public void Finish()
    {
        meshes.Forget();
        backdrop.Live()?.GiveBack();
        backdrop = null;
        if (world == null)
            return;

        FrameBuffer target = BufferOf(picture.Target);
        NoticeCovered(target, picture.Area);
        Bind(target, picture.Area);
        world.Finish(target, picture.Area, picture.Atmosphere.Vignette);
        world = null;
    }

    public void Resume(RenderTexture? target)
    {
        FrameBuffer buffer = BufferOf(target);
        Open(buffer, ReferenceEquals(target, picture.Target) ? picture.Area : buffer.Whole);
    }

    public void DrawMesh(Mesh mesh, in Matrix4x4 pose, Material material)
    {
        Enter();
        meshes.Draw(mesh, pose, material);
    }

    private void Open(FrameBuffer target, PixelArea area)
    {
        surface = target;
        surfaceArea = area;
        isBound = false;
        isPrepared = false;
    }

    private void Enter()
    {
        if (!isBound)
            Bind(surface.WithDepth(), surfaceArea);
        isBound = true;
        if (isPrepared)
            return;

        isPrepared = true;
        if (world == null && depthHolder != surface)
        {
            RenderState.Clear(null, depth: true);
            depthHolder = surface;
        }

        ShadowMap? live = Traits == ShaderTraits.Fine ? liveShadow : null;
        workshop.SetView(ViewBlock.Of(picture, scenery?.ShadowView ?? default, live?.View ?? default));
        workshop.NoShadow.Texture.Bind(SharedTextures.StillShadow);
        (live?.Buffer ?? workshop.NoShadow).Texture.Bind(SharedTextures.LiveShadow);
        if (picture.Scenery != null)
            scenery?.BindLight();
        meshes.Traits = Traits;
    }

    /// <summary>
    /// Has the driver prepare every look now and not in the middle of a round, a few in each frame. What it draws is cleared away at once.
    /// </summary>
    private void WarmUp(SceneryPainter painter)
    {
        if (warmFor != Profile)
            (warmFor, warmLooks) = (Profile, 0);

        while (warmLooks <= SceneryPainter.Looks + MeshPainter.Looks && SpareTime.Take())
        {
            int look = warmLooks++;
            if (look < SceneryPainter.Looks)
                painter.WarmUp(look, Traits);
            else if (look < SceneryPainter.Looks + MeshPainter.Looks)
                meshes.WarmUp(look - SceneryPainter.Looks);
            else
                WarmUpSprites();
        }
    }

    private void WarmUpSprites()
    {
        var samples = new SpriteBatch(picture);
        samples.Add(default, 1, Colour.White, SpriteShape.Puff);
        samples.Add(default, 1, Colour.White, SpriteShape.Glow);
        sprites.Draw(samples, 1, Traits);
    }

    /// <summary>Floors come first: they are many pixels and few triangles, so a software renderer fills them while it sorts the rest.</summary>
    private void DrawSolids()
    {
        scenery?.Look(picture);
        scenery?.DrawChunks(picture, Traits, floors: true);
        SoftwareThreads.Begin();
        meshes.DrawOpaque();
        scenery?.DrawChunks(picture, Traits, floors: false);
        if (world != null)
            sky.Draw(picture.Atmosphere, Traits);
        if (scenery is { Profile.IsFine: false })
            meshes.DrawFlatShadows(scenery.Floors);
    }

    /// <summary>The shadows of what moves, around all of it that lies near the middle of the view.</summary>
    private void DrawLiveShadow()
    {
        const float LeastReach = 10;
        const float MostReach = 45;
        const float Step = 5;
        (Vector3 eye, Vector3 forward) = (picture.Eye, picture.Forward);
        float toGround = Math.Clamp(MathF.Abs(eye.Y) / MathF.Max(-forward.Y, 0.2f), 4, 120);
        float reach = MathF.Max(toGround / picture.Projection.M11 * 1.2f, MathF.Min(toGround * 2, 25));
        reach = Math.Clamp(MathF.Ceiling(reach / Step) * Step, LeastReach, MostReach);

        liveShadow ??= new ShadowMap(LiveShadowSide);
        liveShadow.Cover(
            Bounds.Around(eye + forward * toGround, new Vector3(reach, reach / 3, reach) * 1.5f),
            picture.Atmosphere.MoonDirection
        );
        liveShadow.Buffer.Bind();
        RenderState.Clear(null, depth: true);
        meshes.DrawInto(liveShadow);
    }

    private void TakeBackdrop()
    {
        backdrop = RenderTexture.Borrow(surface.Width, surface.Height);
        Grab(backdrop);
        workshop.Copies.Of(backdrop).Bind(SharedTextures.Backdrop);
    }

    private SceneryPainter PainterOf(Scenery shown)
    {
        bool isNew = !HasPainter(shown);
        SceneryPainter painter = BeginPainter(shown);
        while (painter.TakeStep()) { }
        if (isNew && !painter.IsRoom)
            Sweep();
        return painter;
    }

    private bool HasPainter(Scenery of) => of.DeviceCopy is SceneryPainter kept && kept.Profile == Profile;

    private SceneryPainter BeginPainter(Scenery of)
    {
        if (!HasPainter(of))
        {
            of.DeviceCopy?.Dispose();
            of.DeviceCopy = new SceneryPainter(workshop, of, Profile);
            SceneryLoaded?.Invoke();
        }
        return (SceneryPainter)of.DeviceCopy!;
    }

    /// <summary>
    /// Whether a camera shows it yet or not: now the loading screen is still there to wait behind. Where it takes long, that screen goes on
    /// moving meanwhile.
    /// </summary>
    private void PrepareCurrentScenery(Scenery current)
    {
        if (!SoftwareThreads.Exist || !World.Host.IsRealTime)
        {
            PainterOf(current);
            return;
        }

        bool isNew = !HasPainter(current);
        SceneryPainter painter = BeginPainter(current);
        if (isNew && !painter.IsRoom)
            Sweep();
        else if (!painter.IsReady && SpareTime.Take())
            painter.TakeStep();
    }

    /// <summary>A graphics card takes a scenery within one frame, and need not hold it before it is shown.</summary>
    private void PrepareNextScenery()
    {
        if (Scenery.Next.Live() is { } next && SpareTime.Take() && !(SoftwareThreads.Exist && BeginPainter(next).TakeStep()))
            next.NoticePrepared();
    }

    /// <summary>The buffers used last are kept, so that two cameras of different sizes do not make theirs anew in every frame.</summary>
    private WorldBuffer WorldBufferFor(PixelArea area)
    {
        float scale = Math.Clamp(SharpHeight / screen.Height, 1, Profile.SceneScale) * SceneShare;
        var size = new PixelArea(0, 0, Math.Max(1, (int)(area.Width * scale)), Math.Max(1, (int)(area.Height * scale)));
        int index = worlds.Count - 1;
        while (index >= 0 && (worlds[index].Buffer.Whole != size || worlds[index].IsFine != Profile.IsFine))
            index--;

        WorldBuffer buffer = index >= 0 ? worlds[index] : new WorldBuffer(workshop, size.Width, size.Height, Profile.IsFine);
        worlds.Remove(buffer);
        worlds.Add(buffer);
        if (worlds.Count > MostWorldBuffers)
        {
            worlds[0].Dispose();
            worlds.RemoveAt(0);
        }
        return buffer;
    }
}
