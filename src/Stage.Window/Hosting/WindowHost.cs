/*
 * Joins window, graphics device, input, sound and pacing into the host that the game runs on. In
 * each round PollInput reads the input and decides whether a frame is drawn, the device's
 * FrameDrawn event leads to Present, which saves due pictures and swaps the buffers, and
 * WaitForFrame paces the loop and feeds the quality governor. The first PollInput also settles the
 * quality. Under a script, time is fixed, there is no sound, and clipboard and pointer stay inside
 * the host.
 */
using System.Diagnostics;
using Raylib = Raylib_cs.Raylib;

namespace Stage.Window;

/// <summary>The game on a desktop: a window with its graphics, mouse, keys and sound.</summary>
public sealed class WindowHost : IHost
{
    private const float UsualDensity = 96;

    private static readonly TimeSpan OpenersPatience = TimeSpan.FromSeconds(5);

    private readonly WindowOptions options;
    private readonly DesktopWindow window;
    private readonly GraphicsDevice device;
    private readonly InputReader input;
    private readonly FramePacer pacer;
    private readonly Screenshots screenshots = new();
    private readonly SoundOutput? sound;
    /// <summary>
    /// Present only while the machine chooses the quality itself; null under a script, with a
    /// quality from the options or after Quality has been set.
    /// </summary>
    private QualityGovernor? governor;
    private bool hasQuality;
    /// <summary>
    /// The size at the last swap; PollInput compares it with the window's to find a resize that has
    /// not been presented yet.
    /// </summary>
    private (int Width, int Height) presentedSize;
    private string scriptClipboard = "";

    internal WindowHost(WindowOptions options, DesktopWindow window)
    {
        this.options = options;
        this.window = window;
        input = new InputReader(window);
        presentedSize = (Width, Height);
        // The OpenGL functions must be loaded before anything below asks the driver for its names
        // or creates the device.
        Gl.Load();
        RenderState.Reset();
        DeviceFacts.Graphics = Gl.Text(Gl.RendererName);
        SoftwareThreads.Exist = QualityChoice.IsSoftware(DeviceFacts.Graphics);
        DeviceFacts.GraphicsCard = new(
            "OpenGL",
            Gl.Text(Gl.VendorName),
            Gl.Text(Gl.VersionText),
            ShaderLevel: 33,
            Gl.Integer(Gl.MaxTextureSize)
        );
        // Low only bridges the time until the first PollInput, which calls SettleQuality if nobody
        // has set a quality by then.
        Graphics.Device = device = new GraphicsDevice { Quality = options.Quality ?? Quality.Low };
        device.FrameDrawn += Present;
        device.SceneryLoaded += NoticeLoading;
        Scenes.Loaded += NoticeScene;
        pacer = new FramePacer(input.Read);
        sound = options.IsScripted ? null : SoundOutput.Open();
        input.FullScreenAsked += () => window.FullScreen = !window.FullScreen;
    }

    public int Width => window.Width;

    public int Height => window.Height;

    public float Density { get; private set; } = UsualDensity;

    public bool IsRealTime => !options.IsScripted;

    public bool HasDisplay => true;

    public bool PlaysSound => Raylib.IsAudioDeviceReady();

    /// <summary>Under a script: draws every frame, not only those that are saved.</summary>
    public bool DrawsEveryFrame { get; set; }

    /// <summary>The quality in use. Setting it ends the machine's own choosing.</summary>
    public Quality Quality
    {
        get => device.Quality;
        set
        {
            device.Quality = value;
            // The governor may have lowered the share of the size at which scenes are drawn; with
            // it gone nothing would raise the share again.
            device.SceneShare = 1;
            governor = null;
            hasQuality = true;
        }
    }

    public bool PointerCaptured
    {
        get;
        set
        {
            // The real pointer is touched only on a change and never under a script, where the
            // value is merely remembered.
            if (value != field && IsRealTime)
                input.Capture(value);
            field = value;
        }
    }

    public string Clipboard
    {
        get => IsRealTime ? Raylib.GetClipboardText_() ?? "" : scriptClipboard;
        set
        {
            scriptClipboard = value;
            if (IsRealTime)
                Raylib.SetClipboardText(value);
        }
    }

    /// <summary>Null when the machine has no display.</summary>
    public static WindowHost? Open(WindowOptions options) =>
        NativeWindow.Open(options) is { } window ? new WindowHost(options, window) : null;

    public void Resize(int width, int height)
    {
        // Full screen is left first, so that the new size applies to an ordinary window.
        window.FullScreen = false;
        var size = new Vector2(width, height);
        if (IsRealTime)
            window.Fit(size);
        else
            window.Resize(size);
    }

    /// <summary>What the machine would choose for itself. It needs a world.</summary>
    public Quality ChooseQuality()
    {
        // The trial draws in other qualities, so the one in use is put back; choosing alone
        // changes nothing for the caller.
        Quality before = device.Quality;
        using var trial = new QualityTrial(device);
        Quality chosen = QualityChoice.For(DeviceFacts.Graphics, Width, Height, trial.Frame);
        device.Quality = before;
        return chosen;
    }

    /// <summary>Frees what the graphics card holds for assets that are gone; it happens by itself when a scenery is loaded.</summary>
    public void Sweep() => device.Sweep();

    public float WaitForFrame()
    {
        if (!IsRealTime)
            return HeadlessHost.FixedFrame;

        float seconds = pacer.Wait();
        // Frames without focus or without drawing say nothing about the machine's speed, so they
        // are kept from the governor.
        if (governor != null && Input.HasFocus && Graphics.DrawsFrame)
        {
            // Remembering the earlier answer makes Reconsider run only at the moment when room
            // appears, not on each frame that has it.
            bool hadRoom = governor.HasRoom;
            governor.NoticeFrame(pacer.WorkSeconds);
            if (governor.HasRoom && !hadRoom)
                QualityChoice.Reconsider();
            device.SceneShare = governor.SceneShare;
        }
        return seconds;
    }

    public void PollInput()
    {
        if (IsRealTime)
            input.Read();
        else
            Raylib.PollInputEvents();
        // In real time only the input reader's word counts; under a script the library's own flag
        // ends the game as well.
        if (input.WasClosed || Raylib.WindowShouldClose() && !IsRealTime)
            World.Quit();

        // At a scale of 1.5 this gives 144.
        Density = UsualDensity * window.Scale;

        // The back buffer follows a resized window only when it is swapped: a picture taken before that would be cut off.
        bool isResized = presentedSize != (Width, Height);
        // A due picture forces a frame even in a minimised window. Under a script a resize forces
        // one too, so that the buffers are swapped at the new size.
        Graphics.DrawsFrame = screenshots.IsDue || (IsRealTime ? !Raylib.IsWindowMinimized() : DrawsEveryFrame || isResized);
        if (!hasQuality)
            SettleQuality();
    }

    public void SaveNextFrame(string path, int enlargement = 1) => screenshots.Ask(path, enlargement);

    public void OpenAddress(Uri address, Action failed)
    {
        // A script has nobody to read the page.
        if (IsRealTime)
        {
            // Opens may wait for seconds, so it runs on a pool thread; failed is handed to
            // World.Post instead of being called there.
            Task.Run(() =>
            {
                if (!Opens(address))
                    World.Post(failed);
            });
        }
    }

    public void Dispose()
    {
        // The event is static and would otherwise keep this host alive and go on calling it.
        Scenes.Loaded -= NoticeScene;
        sound?.Dispose();
        // This waits for the pictures still being written, so none is lost at the end.
        screenshots.Dispose();
        device.Dispose();
        (Graphics.Device, Graphics.DrawsFrame) = (null, true);
        // The window goes last because the OpenGL context goes with it, and the device needs that
        // to free its resources.
        Raylib.CloseWindow();
    }

    /// <summary>
    /// An opener still running after OpenersPatience counts as a success, as does exit code 0;
    /// under Linux any other code is a failure.
    /// </summary>
    private static bool Opens(Uri address)
    {
        try
        {
            using var opener = Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true });

            // Under Linux the opener is there without a browser, and says so when it ends.
            return !OperatingSystem.IsLinux() || opener is null || !opener.WaitForExit(OpenersPatience) || opener.ExitCode == 0;
        }
        catch (System.ComponentModel.Win32Exception error)
        {
            Log.Warning($"No program opens {address.Scheme} addresses: {error.Message}");
            return false;
        }
    }

    private void SettleQuality()
    {
        // The setter clears the governor, so the new one must be made after it, not before.
        Quality = options.Quality ?? ChooseQuality();
        governor = options.Quality == null && IsRealTime ? new QualityGovernor(Quality) : null;
        Log.Info($"Drawing in {Quality.ToString().ToLowerInvariant()} quality on {DeviceFacts.Graphics}");
    }

    private void NoticeScene(Scene scene, SceneMode mode)
    {
        if (mode == SceneMode.Single && governor != null)
        {
            governor.NoticeLoading();
            // Set on the device directly, because this class's own Quality would throw the
            // governor away.
            device.Quality = governor.Quality;
        }
    }

    private void NoticeLoading() => governor?.NoticeStall();

    private void Present()
    {
        // The picture is read before the swap, after which the back buffer's content is undefined.
        if (screenshots.IsDue)
            screenshots.Save(device.ReadScreen());

        Raylib.SwapScreenBuffer();
        presentedSize = (Width, Height);
    }
}
