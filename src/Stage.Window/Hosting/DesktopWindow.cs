namespace Stage.Window;

/// <summary>
/// A window as its system measures it: in points, from the upper left. A point is a pixel, but on a Mac with a dense screen it is two
/// by two of them. The game counts in pixels, from the lower left.
/// </summary>
internal abstract class DesktopWindow
{
    /// <summary>Room for a title bar above the window and a task bar below it, in pixels of an ordinary screen.</summary>
    private const float Margin = 56;

    /// <summary>Of the picture, in pixels.</summary>
    public int Width => (int)(Size.X * PixelsPerPoint);

    public int Height => (int)(Size.Y * PixelsPerPoint);

    /// <summary>Without its frame, in points.</summary>
    public abstract Vector2 Size { get; }

    public abstract float PixelsPerPoint { get; }

    /// <summary>How many times more pixels an inch the screen has than an ordinary one.</summary>
    public abstract float Scale { get; }

    /// <summary>The one that the window is on, in points.</summary>
    public abstract Rect Monitor { get; }

    /// <summary>In points.</summary>
    public abstract Vector2 Pointer { get; set; }

    /// <summary>What a captured pointer's way must be multiplied by to be as quick as the player has set it in his system.</summary>
    public virtual float CapturedSpeed => 1;

    /// <summary>Notches since the last look; positive is away from the player.</summary>
    public abstract float Wheel { get; }

    public abstract bool FullScreen { get; set; }

    public abstract bool IsDown(MouseButton button);

    /// <summary>What <see cref="MouseReports"/> has heard since the last look.</summary>
    public abstract bool TakeReport(out InputEvent report);

    /// <summary>The pixel's middle, for a pointer's tip lies in a pixel and not between two.</summary>
    public Vector2 PixelAt(Vector2 point) => new Vector2(0, Height) + (point * PixelsPerPoint + new Vector2(0.5f)) * new Vector2(1, -1);

    public Vector2 PointAt(Vector2 pixel) => new Vector2(pixel.X - 0.5f, Height - pixel.Y - 0.5f) / PixelsPerPoint;

    /// <summary>Gives the picture this size in pixels, or the largest of its shape that leaves room for the frame, and centres the window.</summary>
    public void Fit(Vector2 pixels)
    {
        Vector2 size = pixels / PixelsPerPoint;
        Vector2 shares = Monitor.Grown(-Margin * Scale / PixelsPerPoint).Size / size;
        size *= MathF.Min(1, MathF.Min(shares.X, shares.Y));
        PutAt(new Rect(Monitor.Centre - size / 2, size));
    }

    /// <summary>Gives the picture this size in pixels, however small the monitor is.</summary>
    public abstract void Resize(Vector2 pixels);

    /// <param name="inside">The window without its frame, in points.</param>
    protected abstract void PutAt(Rect inside);
}
