namespace Stage;

/// <summary>
/// The root of an interface: a rectangle as large as the screen. Without a camera its world is screen pixels and it is drawn
/// over everything; with one it stands before that camera and is drawn right after it. A canvas inside another only sorts.
/// </summary>
public sealed class Canvas : Widget
{
    public Camera? Camera { get; set; }

    /// <summary>How far before the camera it stands.</summary>
    public float Distance { get; set; } = 10;

    /// <summary>The canvas is scaled so that this size always fits on the screen. Zero: a unit is a pixel.</summary>
    public Vector2 DesignSize { get; set; } = new(1280, 720);

    /// <summary>Higher is drawn later and touched first.</summary>
    public int SortingOrder { get; set; }

    /// <summary>Off: the pointer passes through everything on this canvas.</summary>
    public bool TakesInput { get; set; } = true;

    public Canvas Root => Object.Parent.Live()?.GetInParents<Canvas>() is { } outer ? outer.Root : this;

    public bool IsRoot => Root == this;

    public Vector2 PixelSize => Screen.Size;

    /// <summary>Screen pixels per unit.</summary>
    public float ScaleFactor
    {
        get
        {
            Vector2 design = Root.DesignSize;
            return design == Vector2.Zero ? 1 : MathF.Max(0.01f, MathF.Min(Screen.Width / design.X, Screen.Height / design.Y));
        }
    }

    internal float Depth => Camera != null ? Camera.Depth : float.MaxValue;

    internal bool IsDrawn => IsRunning && (Camera == null || Camera.IsRunning);

    internal Matrix3x2 ToScreen => Matrix3x2.CreateScale(ScaleFactor) * Matrix3x2.CreateTranslation(PixelSize / 2);

    protected override void OnEnable()
    {
        Canvases.Add(this);
        Fit();
    }

    protected override void OnDisable() => Canvases.Remove(this);

    internal void Fit()
    {
        if (!IsRoot)
            return;

        float scale = ScaleFactor;
        Element.Size = PixelSize / scale;
        if (Camera == null)
        {
            Pose(new Vector3(PixelSize / 2, 0), Quaternion.Identity, scale);
            return;
        }

        float height = Vector3.Distance(
            Camera.ViewportToWorld(new Vector3(0.5f, 0, Distance)),
            Camera.ViewportToWorld(new Vector3(0.5f, 1, Distance))
        );
        Pose(Camera.Object.Position + Camera.Object.Forward * Distance, Camera.Object.Rotation, height / Element.Size.Y);
    }

    private void Pose(Vector3 position, Quaternion rotation, float scale)
    {
        if (Object.Position != position || Object.Rotation != rotation || Object.LocalScale.X != scale)
        {
            Object.Position = position;
            Object.Rotation = rotation;
            Object.LocalScale = new Vector3(scale);
        }
    }
}
