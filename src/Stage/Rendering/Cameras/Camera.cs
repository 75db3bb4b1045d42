namespace Stage;

/// <summary>What a camera starts its picture with.</summary>
public enum CameraClear
{
    /// <summary>The sky. Such a camera shows the world, with shadows, glow, smoothed edges and vignette.</summary>
    Sky,
    Colour,

    /// <summary>What earlier cameras drew, with everything new in front of it.</summary>
    Depth,
    Nothing,
}

/// <summary>
/// Looks along its object's forward direction. Viewport points run from 0 to 1 and screen points in pixels, both from the lower left,
/// with the distance along the view as z.
/// </summary>
public sealed class Camera : Component
{
    public const string MainTag = "MainCamera";

    private readonly List<(CameraStage Stage, CommandList List)> commandLists = [];

    [Copied]
    private float fixedAspect;

    /// <summary>The first running camera whose object has <see cref="MainTag"/>.</summary>
    public static Camera? Main => Cameras.Running.Find(static camera => camera != null && camera.Object.Tag == MainTag);

    /// <summary>Cameras draw in rising order.</summary>
    public float Depth { get; set; }

    public LayerMask CullingMask { get; set; } = LayerMask.All;

    /// <summary>Vertical, in degrees.</summary>
    public float FieldOfView { get; set; } = 60;

    /// <summary>Above 0 it looks in parallel lines, and this is half the height that it sees.</summary>
    public float ParallelSize { get; set; }

    public float Near { get; set; } = 0.3f;
    public float Far { get; set; } = 1000;
    public CameraClear Clear { get; set; }
    public Colour Background { get; set; } = new(0, 0, 0, 1);

    /// <summary>The part of the target that it draws into, as shares.</summary>
    public Rect Viewport { get; set; } = new(0, 0, 1, 1);

    /// <summary>Null is the screen.</summary>
    public RenderTexture? Target
    {
        get => field.Live();
        set;
    }

    public Rect PixelRect
    {
        get
        {
            (int width, int height) = Graphics.SizeOf(Target);
            return new Rect(Viewport.X * width, Viewport.Y * height, Viewport.Width * width, Viewport.Height * height);
        }
    }

    public int PixelWidth => Math.Max(1, (int)MathF.Round(PixelRect.Width));
    public int PixelHeight => Math.Max(1, (int)MathF.Round(PixelRect.Height));

    /// <summary>Width over height. It follows the target until it is set; 0 lets it follow again.</summary>
    public float Aspect
    {
        get => fixedAspect > 0 ? fixedAspect : (float)PixelWidth / PixelHeight;
        set => fixedAspect = value;
    }

    public Matrix4x4 View => Lens.View(Object.Position, Object.Right, Object.Up, Object.Forward);

    public Matrix4x4 Projection =>
        ParallelSize > 0 ? Lens.Parallel(ParallelSize * Aspect, ParallelSize, Near, Far) : Lens.Perspective(FieldOfView, Aspect, Near, Far);

    internal List<(CameraStage Stage, CommandList List)> CommandLists => commandLists;

    /// <summary>Points behind the camera come out mirrored, with a negative z.</summary>
    public Vector3 WorldToViewport(Vector3 point)
    {
        Vector3 offset = point - Object.Position;
        float depth = Vector3.Dot(offset, Object.Forward);
        var across = new Vector2(Vector3.Dot(offset, Object.Right), Vector3.Dot(offset, Object.Up));
        return new Vector3(across / HalfExtent(MathF.Abs(depth) < 1e-6f ? 1e-6f : depth) / 2 + new Vector2(0.5f), depth);
    }

    public Vector3 ViewportToWorld(Vector3 point)
    {
        Vector2 across = (new Vector2(point.X, point.Y) * 2 - Vector2.One) * HalfExtent(point.Z);
        return Object.Position + Object.Right * across.X + Object.Up * across.Y + Object.Forward * point.Z;
    }

    public Vector3 ViewportToScreen(Vector3 point)
    {
        Rect rect = PixelRect;
        return new Vector3(rect.X + point.X * rect.Width, rect.Y + point.Y * rect.Height, point.Z);
    }

    public Vector3 ScreenToViewport(Vector3 point)
    {
        Rect rect = PixelRect;
        return new Vector3((point.X - rect.X) / rect.Width, (point.Y - rect.Y) / rect.Height, point.Z);
    }

    public Vector3 WorldToScreen(Vector3 point) => ViewportToScreen(WorldToViewport(point));

    public Vector3 ScreenToWorld(Vector3 point) => ViewportToWorld(ScreenToViewport(point));

    /// <summary>Starts on the near plane.</summary>
    public Ray ViewportRay(Vector2 point)
    {
        Vector3 origin = ViewportToWorld(new Vector3(point, Near));
        return new Ray(origin, Vector3.Normalize(ViewportToWorld(new Vector3(point, Near + 100)) - origin));
    }

    public Ray ScreenRay(Vector2 point) => ViewportRay(ScreenToViewport(new Vector3(point, 0)) is var at ? new(at.X, at.Y) : default);

    /// <summary>
    /// The vertical angle with which a picture that was composed for a certain aspect fits this camera's: a narrower one shows as much from
    /// side to side, and more above and below.
    /// </summary>
    public float Fit(float fieldOfView, float composedFor) =>
        Aspect >= composedFor
            ? fieldOfView
            : 2 * float.RadiansToDegrees(MathF.Atan(MathF.Tan(float.DegreesToRadians(fieldOfView / 2)) * composedFor / Aspect));

    public bool Shows(int layer) => CullingMask.Has(layer);

    public bool Sees(Renderer renderer) => Shows(renderer.Object.Layer) && new Frustum(View * Projection).Touches(renderer.Bounds);

    public void AddCommands(CameraStage stage, CommandList list) => commandLists.Add((stage, list));

    public void RemoveCommands(CameraStage stage, CommandList list) => commandLists.RemoveAll(entry => entry == (stage, list));

    protected override void OnEnable() => Cameras.Running.Add(this);

    protected override void OnDisable() => Cameras.Running.Remove(this);

    private Vector2 HalfExtent(float depth) =>
        new Vector2(Aspect, 1) * (ParallelSize > 0 ? ParallelSize : depth * MathF.Tan(float.DegreesToRadians(FieldOfView) / 2));
}
