namespace Stage;

public static partial class Screen
{
    /// <summary>A window manager may refuse the new shape, and whoever waits for it must not wait for ever.</summary>
    private const int LongestTurnFrames = 60;

    private static ScreenOrientation orientation;
    private static ScreenOrientation? wished;
    private static int turnFrames;

    /// <summary>The monitor may have made the turned window smaller; turned back, it must not stay so.</summary>
    private static (int Width, int Height)? sizeBeforeTurn;

    /// <summary>Follows the window's shape. Setting it swaps the window's sides where need be, and is answered in a later frame.</summary>
    public static ScreenOrientation Orientation
    {
        get => orientation;
        set
        {
            (wished, turnFrames) = (value, 0);
            if (!HasShapeOf(value))
                Turn();
        }
    }

    private static ScreenOrientation OrientationOfShape => Height > Width ? ScreenOrientation.Portrait : ScreenOrientation.LandscapeLeft;

    private static bool HasShapeOf(ScreenOrientation held) =>
        (Height > Width) == (held is ScreenOrientation.Portrait or ScreenOrientation.PortraitUpsideDown);

    private static void ResetOrientation()
    {
        orientation = OrientationOfShape;
        wished = null;
        sizeBeforeTurn = null;
    }

    private static void Turn()
    {
        (int width, int height) =
            sizeBeforeTurn is { } before && (before.Height > before.Width) != (Height > Width) ? before : (Height, Width);
        sizeBeforeTurn = (Width, Height);
        World.Host.Resize(width, height);
    }

    private static void NoticeOrientation(bool isResized)
    {
        if (wished is { } wish)
        {
            if (HasShapeOf(wish) || ++turnFrames > LongestTurnFrames)
                (orientation, wished) = (wish, null);
        }
        else if (isResized && !HasShapeOf(orientation))
        {
            orientation = OrientationOfShape;
        }
    }
}
