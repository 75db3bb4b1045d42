using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Stage.Window;

/// <summary>Opens the window. The library takes the process down where it cannot, so that is found out first.</summary>
internal static unsafe class NativeWindow
{
    private const int CannotStart = 2;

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

    /// <summary>On a dense screen the window keeps its size to the eye, where that fits.</summary>
    private static void FollowDensity(WindowOptions options)
    {
        int monitor = Raylib.GetCurrentMonitor();
        var room = new Vector2(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        var size = new Vector2(options.Width, options.Height) * Raylib.GetWindowScaleDPI().X;
        if (OperatingSystem.IsMacOS() || size.X <= options.Width || Vector2.GreaterThanAny(size, room))
            return;

        var corner = Raylib.GetMonitorPosition(monitor) + (room - size) / 2;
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
