using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Stage.Window;

/// <summary>The real window. The library takes the process down where it cannot open one, so that is found out first.</summary>
internal sealed unsafe class NativeWindow : DesktopWindow
{
    private const int CannotStart = 2;

    /// <summary>
    /// What the library says before it gives up, and before it crashes: there is no OpenGL, one that is too old, or none that can draw here.
    /// </summary>
    private static readonly string[] Failures =
    [
        "GLFW: Failed to initialize",
        "GLFW: Error: 65542",
        "GLFW: Error: 65543",
        "GLFW: Error: 65545",
    ];

    private const int LeastWidth = 320;
    private const int LeastHeight = 240;

    private Rect placeBeforeFilling;

    private NativeWindow() { }

    public override Vector2 Size => new(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());

    public override float PixelsPerPoint => OperatingSystem.IsMacOS() ? Scale : 1;

    public override float Scale => Raylib.GetWindowScaleDPI().X;

    public override Rect Monitor
    {
        get
        {
            int monitor = Raylib.GetCurrentMonitor();
            return new Rect(
                Raylib.GetMonitorPosition(monitor),
                new Vector2(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor))
            );
        }
    }

    public override Vector2 Pointer
    {
        get => Raylib.GetMousePosition();
        set => Raylib.SetMousePosition((int)value.X, (int)value.Y);
    }

    public override float CapturedSpeed => OperatingSystem.IsWindows() ? OnWindows.PointerSpeed : 1;

    public override float Wheel => Raylib.GetMouseWheelMoveV().Y;

    public override bool FullScreen
    {
        get => OperatingSystem.IsMacOS() ? OnMac.IsFullScreen : Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode);
        set
        {
            if (value == FullScreen)
                return;
            if (OperatingSystem.IsMacOS())
                OnMac.ToggleFullScreen();
            else
                ToggleBorderless();
        }
    }

    /// <summary>Null when the machine has no display.</summary>
    public static NativeWindow? Open(WindowOptions options)
    {
        if (OperatingSystem.IsLinux() && !OnX11.HasDisplay())
            return null;

        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&WatchForFailure);

        // Without "always run" the library would stop the game while its window is minimised.
        Raylib.SetConfigFlags(ConfigFlags.AlwaysRunWindow | (options.IsScripted ? 0 : ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint));
        Raylib.InitWindow(options.Width, options.Height, options.Title);
        Raylib.SetExitKey(KeyboardKey.Null);
        var window = new NativeWindow();
        var size = new Vector2(options.Width, options.Height);
        if (options.IsScripted)
        {
            window.Resize(size);
            return window;
        }

        Raylib.SetWindowMinSize(LeastWidth, LeastHeight);
        window.Fit(size * window.Scale);
        MouseReports.Listen();
        if (OperatingSystem.IsLinux() && options.Icon is { } icon)
            ShowIcon(icon);
        if (OperatingSystem.IsWindows())
        {
            OnWindows.ShowIcon();
            OnWindows.CloseOwnConsole();
        }
        return window;
    }

    public override void Resize(Vector2 pixels)
    {
        if (pixels != new Vector2(Width, Height))
            Raylib.SetWindowSize((int)(pixels.X / PixelsPerPoint), (int)(pixels.Y / PixelsPerPoint));
    }

    public override bool IsDown(MouseButton button) =>
        Raylib.IsMouseButtonDown(
            button switch
            {
                MouseButton.Left => Raylib_cs.MouseButton.Left,
                MouseButton.Right => Raylib_cs.MouseButton.Right,
                _ => Raylib_cs.MouseButton.Middle,
            }
        );

    public override bool TakeReport(out InputEvent report) => MouseReports.Heard.TryDequeue(out report);

    protected override void PutAt(Rect inside)
    {
        Raylib.SetWindowSize((int)inside.Width, (int)inside.Height);
        Raylib.SetWindowPosition((int)inside.X, (int)inside.Y);
    }

    private static void ShowIcon(Stream file)
    {
        const int FirstPlace = 18;
        using var reader = new BinaryReader(file);
        file.Position = FirstPlace;
        file.Position = reader.ReadUInt32();
        Raylib_cs.Image picture = Raylib.LoadImageFromMemory(".png", reader.ReadBytes((int)(file.Length - file.Position)));
        Raylib.SetWindowIcon(picture);
        Raylib.UnloadImage(picture);
    }

    private void ToggleBorderless()
    {
        bool fills = !FullScreen;
        if (fills)
            placeBeforeFilling = new Rect(Raylib.GetWindowPosition(), Size);
        if (OperatingSystem.IsLinux())
            OnX11.FillScreen(fills);
        Raylib.ToggleBorderlessWindowed();

        // The library has put it above all windows, also above those that the player changes to.
        Raylib.ClearWindowState(ConfigFlags.TopmostWindow);

        // The library has put it back where it was, though that monitor may have been unplugged.
        if (!fills && !Monitor.Contains(placeBeforeFilling.Centre))
            Fit(placeBeforeFilling.Size);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void WatchForFailure(int level, sbyte* format, sbyte* arguments)
    {
        // Later on the same numbers are no failure: one of them also stands for a picture where text was to be pasted.
        if (Raylib.IsWindowReady())
            return;

        string said = Logging.GetLogMessage((nint)format, (nint)arguments);
        if (!Failures.Any(failure => said.StartsWith(failure, StringComparison.Ordinal)))
            return;

        Complaint.Show("No window could be opened: the game needs a display with OpenGL 3.3.");
        Environment.Exit(CannotStart);
    }
}
