namespace Stage;

/// <summary>The window's picture: pixels, origin at the lower left, y up. The size is fixed for a frame.</summary>
public static partial class Screen
{
    private const float UsualDensity = 96;

    public static event Action? Resized;

    public static int Width { get; private set; } = 1280;

    public static int Height { get; private set; } = 720;

    public static Vector2 Size => new(Width, Height);

    public static Rect SafeArea => new(0, 0, Width, Height);

    /// <summary>Pixels an inch; never 0.</summary>
    public static float Density => World.Host.Density > 0 ? World.Host.Density : UsualDensity;

    /// <summary>False in a headless run, where meshes, pictures and sounds need not be made.</summary>
    public static bool HasDisplay => World.Host.HasDisplay;

    /// <summary>A wish to keep the display from sleeping.</summary>
    public static bool StaysAwake { get; set; }

    internal static void Reset()
    {
        (Width, Height) = HostSize;
        StaysAwake = false;
        ResetOrientation();
    }

    internal static void NoticeSize()
    {
        bool isResized = (Width, Height) != HostSize;
        (Width, Height) = HostSize;
        NoticeOrientation(isResized);
        if (isResized)
            World.Guard(Resized);
    }

    private static (int, int) HostSize => (Math.Max(1, World.Host.Width), Math.Max(1, World.Host.Height));
}
