using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Stage.Window;

/// <summary>Opens the window. The library takes the process down where it cannot, so that is found out first.</summary>
internal static unsafe class NativeWindow
{
    private const int CannotStart = 2;
    private const float LargestShare = 0.9f;

    private static Vector2 Room =>
        new(Raylib.GetMonitorWidth(Raylib.GetCurrentMonitor()), Raylib.GetMonitorHeight(Raylib.GetCurrentMonitor()));

    public static bool Open(WindowOptions options, int leastWidth, int leastHeight)
    {
        if (OperatingSystem.IsLinux() && !HasDisplayServer())
            return false;

        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&WatchForFailure);

        // Without "always run" the library would stop the game while its window is minimised.
        Raylib.SetConfigFlags(ConfigFlags.AlwaysRunWindow | (options.IsScripted ? 0 : ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint));
        Raylib.InitWindow(options.Width, options.Height, options.Title);
        Raylib.SetExitKey(KeyboardKey.Null);
        if (!options.IsScripted)
        {
            Raylib.SetWindowMinSize(leastWidth, leastHeight);
            FollowDensity(options);
        }
        return true;
    }

    /// <summary>Gives the window this size, or the largest of its shape that leaves room for a title bar.</summary>
    public static void FitOnMonitor(Vector2 size)
    {
        Vector2 shares = Room * LargestShare / size;
        Centre(size * MathF.Min(1, MathF.Min(shares.X, shares.Y)));
    }

    /// <summary>On a dense screen the window keeps its size to the eye, where that fits.</summary>
    private static void FollowDensity(WindowOptions options)
    {
        var size = new Vector2(options.Width, options.Height) * Raylib.GetWindowScaleDPI().X;
        if (!OperatingSystem.IsMacOS() && size.X > options.Width && !Vector2.GreaterThanAny(size, Room))
            Centre(size);
    }

    private static void Centre(Vector2 size)
    {
        var corner = Raylib.GetMonitorPosition(Raylib.GetCurrentMonitor()) + (Room - size) / 2;
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        Raylib.SetWindowPosition((int)corner.X, (int)corner.Y);
    }

    /// <summary>The connection stays open, because a virtual screen starts over when its last client leaves.</summary>
    private static bool HasDisplayServer() =>
        NativeLibrary.TryLoad("libX11.so.6", out nint library)
        && ((delegate* unmanaged<nint, nint>)NativeLibrary.GetExport(library, "XOpenDisplay"))(0) != 0;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void WatchForFailure(int level, sbyte* format, sbyte* arguments)
    {
        if (Marshal.PtrToStringUTF8((nint)format)?.StartsWith("GLFW: Failed to initialize", StringComparison.Ordinal) != true)
            return;

        Console.Error.WriteLine("No window could be opened: the game needs a display with OpenGL 3.3.");
        Environment.Exit(CannotStart);
    }
}
