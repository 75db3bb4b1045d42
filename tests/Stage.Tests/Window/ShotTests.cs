/*
 * Draws a white picture in a real window on a virtual screen, saves a frame and checks the saved
 * file. The window is wrapped so that it claims two pixels per point, which makes its size in
 * points half that of the picture. A mix-up of the two units would show in the size of the shot or
 * as pixels that are not white.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using Stage.Window;

namespace Stage.Tests;

public sealed class ShotTests
{
    private const string VirtualScreen = "/usr/bin/Xvfb";

    [Fact]
    public void AShotOfADenseScreenShowsTheWholePicture()
    {
        Assert.SkipUnless(File.Exists(VirtualScreen), "There is no Xvfb.");
        using Process screen = Process.Start(
            new ProcessStartInfo(VirtualScreen, "-displayfd 1 -screen 0 1280x720x24")
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            }
        )!;
        using var folder = new ScratchFolder("shot");
        try
        {
            setenv("DISPLAY", $":{screen.StandardOutput.ReadLine()}", 1);
            string file = Path.Combine(folder.Path, "shot.png");
            Shoot(file);

            Bitmap shot = Bitmap.Decode(File.ReadAllBytes(file))!;
            Assert.Equal((1280, 720), (shot.Width, shot.Height));
            // Each byte must be 255, so a single corner left undrawn fails the test.
            Assert.DoesNotContain(shot.Pixels, value => value != 255);
        }
        finally
        {
            screen.Kill();
        }
    }

    private static void Shoot(string file)
    {
        var options = new WindowOptions("Shot", 1280, 720, Quality.Low, IsScripted: true);
        using var host = new WindowHost(options, new DenseWindow(NativeWindow.Open(options)!));
        World.Begin(host, 1);
        SceneObject white = new SceneObject("Canvas").Enter().Add<Canvas>().Object.AddChild("white");
        // Anchors from zero to one stretch the element over the whole canvas.
        white.Add(new Element { AnchorMin = Vector2.Zero, AnchorMax = Vector2.One });
        white.Add(new Image { Shape = Shape.Plain });
        World.Step();
        // The shot is asked for between two steps: the first has already run with the scene in
        // place, and the second supplies the frame to save.
        host.SaveNextFrame(file);
        World.Step();
        World.Shutdown();
    }

    /// <summary>
    /// Native libraries read the process's own environment, which
    /// Environment.SetEnvironmentVariable does not change on Unix.
    /// </summary>
    [DllImport("libc")]
    private static extern int setenv(string name, string value, int replaces);

    /// <summary>Tells of a real window what a Mac would: half as many points as it has pixels.</summary>
    private sealed class DenseWindow(DesktopWindow real) : DesktopWindow
    {
        public override Vector2 Size => real.Size / PixelsPerPoint;

        public override float PixelsPerPoint => 2;

        public override float Scale => 2;

        public override Rect Monitor => new(Vector2.Zero, real.Monitor.Size / PixelsPerPoint);

        public override Vector2 Pointer { get; set; }

        public override float Wheel => 0;

        public override bool FullScreen { get; set; }

        public override bool IsDown(MouseButton button) => false;

        public override bool TakeReport(out InputEvent report)
        {
            report = default;
            return false;
        }

        public override void Resize(Vector2 pixels) => real.Resize(pixels);

        /// <summary>
        /// The place comes in points and the real window wants pixels, so 640 by 360 becomes 1280
        /// by 720. The position is dropped.
        /// </summary>
        protected override void PutAt(Rect inside) => real.Resize(inside.Size * PixelsPerPoint);
    }
}
