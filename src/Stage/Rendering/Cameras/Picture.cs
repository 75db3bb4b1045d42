/*
 * Holds the input for one camera's drawing and is used again for others. LookThrough must come
 * first: it sets target, area and settings, and through Look the matrices and the frustum. Gather
 * then relies on that frustum and on Clear to collect the renderers and lamps that matter. After
 * the device has drawn, Empty makes the picture ready for its next use.
 */
namespace Stage;

/// <summary>What one camera sees in one frame, flat and ready for the graphics device.</summary>
internal sealed class Picture
{
    /// <summary>Things this far outside the view may still throw their shadow into it.</summary>
    private const float ShadowMargin = 2.5f;

    public Picture() => Sprites = new SpriteBatch(this);

    public RenderTexture? Target { get; set; }

    /// <summary>In pixels of the target.</summary>
    public (int X, int Y, int Width, int Height) Area { get; set; }
    public CameraClear Clear { get; set; }
    public Colour Background { get; set; }
    public Atmosphere Atmosphere { get; set; } = Atmosphere.Current;
    public Scenery? Scenery { get; set; }

    /// <summary>Taken once and kept, so it is worth the finest meshes.</summary>
    public bool IsStill { get; init; }

    public Vector3 Eye { get; private set; }
    public Vector3 Right { get; private set; }
    public Vector3 Up { get; private set; }
    public Vector3 Forward { get; private set; }
    public Matrix4x4 Projection { get; private set; }
    public Matrix4x4 ViewProjection { get; private set; }
    public Frustum Frustum { get; private set; }

    public List<MeshRenderer> Meshes { get; } = [];

    /// <summary>Those that move; the scenery has its own.</summary>
    public List<Lamp> Lamps { get; } = [];

    /// <summary>Those that leave the scenery alone.</summary>
    public List<Lamp> MeshLamps { get; } = [];
    public SpriteBatch Sprites { get; }

    /// <summary>
    /// Lamps do not count, as they show nothing by themselves.
    /// </summary>
    public bool IsEmpty => Scenery == null && Meshes.Count + Sprites.Light.Count + Sprites.Matter.Count == 0;

    /// <summary>
    /// Lens.Parallel sets M44 to 1, and Lens.Perspective leaves it at 0.
    /// </summary>
    public bool IsParallel => Projection.M44 != 0;

    public float PixelsPerMetre(Vector3 point) => PixelsPerMetre(Vector3.Distance(point, Eye));

    /// <summary>
    /// M22 is the zoom, or 1 over half the height seen in a parallel view. At 1080 pixels and 60
    /// degrees, 10 metres away, this is 540 * 1.732 / 10, about 94; a parallel view of half height
    /// 5 gives 108 at each distance. The lower bound keeps a point at the eye from dividing by
    /// zero.
    /// </summary>
    public float PixelsPerMetre(float distance) => Area.Height / 2f * Projection.M22 / (IsParallel ? 1 : MathF.Max(distance, 0.05f));

    public void Look(Vector3 eye, Vector3 forward, Vector3 up, in Matrix4x4 projection)
    {
        Eye = eye;
        Forward = Vector3.Normalize(forward);
        Projection = projection;
        // The given up need not be square to forward, since Up is worked out anew below, but it
        // must not be parallel to it: the cross product would be zero and have no direction.
        Right = Vector3.Normalize(Vector3.Cross(up, Forward));
        Up = Vector3.Cross(Forward, Right);
        ViewProjection = Lens.View(Eye, Right, Up, Forward) * projection;
        Frustum = new Frustum(ViewProjection);
    }

    /// <summary>Takes a camera's place and settings; a <paramref name="detour"/> is drawn into in place of its target.</summary>
    public void LookThrough(Camera camera, RenderTexture? detour)
    {
        // A detour is only as large as the viewport, so drawing starts at its corner. A camera on
        // the right half of a screen 1920 wide starts at x = 960 without one and at 0 with one.
        Rect rect = camera.PixelRect;
        (int x, int y) = detour != null ? (0, 0) : ((int)MathF.Round(rect.X), (int)MathF.Round(rect.Y));
        Target = detour.Live() ?? camera.Target;
        Area = (x, y, camera.PixelWidth, camera.PixelHeight);
        Clear = camera.Clear;
        Background = camera.Background;
        Atmosphere = Atmosphere.Current;
        // A camera that shows no layer draws no sky either, which would cover the pictures of
        // earlier cameras.
        if (Clear == CameraClear.Sky && camera.CullingMask == LayerMask.None)
            Clear = CameraClear.Nothing;
        Scenery = Scenery.Current != null && camera.Shows(Scenery.Current.Object.Layer) ? Scenery.Current : null;
        Look(camera.Object.Position, camera.Object.Forward, camera.Object.Up, camera.Projection);
    }

    public void Gather(Camera camera)
    {
        if (camera.CullingMask == LayerMask.None)
            return;

        foreach (Renderer renderer in Renderer.Running)
        {
            // The bounds are grown so that things just outside the view still come in for their
            // shadows.
            if (renderer.IsRunning && camera.Shows(renderer.Object.Layer) && Frustum.Touches(renderer.Bounds.Grown(ShadowMargin)))
                renderer.AddTo(this);
        }

        foreach (Light light in Light.Running)
        {
            Lamp lamp = light.Lamp;
            // Leaves out lamps that are black or without range, and those whose box, the position
            // grown by the range, lies outside the view.
            if (
                lamp.Colour != Vector3.Zero
                && lamp.Range > 0
                && Frustum.Touches(new Bounds(lamp.Position, lamp.Position).Grown(lamp.Range))
            )
            {
                (light.ReachesScenery ? Lamps : MeshLamps).Add(lamp);
            }
        }

        if (Clear == CameraClear.Sky)
            DevConsole.AddLinesTo(this, nearest: 2 * camera.Near);
    }

    /// <summary>
    /// Lets go of the references, so that a spare picture does not keep meshes, textures or scenery
    /// in memory. The lists keep their capacity for the next frame; the other settings stay until
    /// LookThrough overwrites them.
    /// </summary>
    public void Empty()
    {
        Meshes.Clear();
        Lamps.Clear();
        MeshLamps.Clear();
        Sprites.Clear();
        (Target, Scenery) = (null, null);
    }
}
