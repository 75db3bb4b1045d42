/*
 * Checks window fitting and pointer reading on made-up monitors of differing scale and density.
 * Pointer places and monitor sizes are in points, window widths and heights in pixels.
 * PointerReader carries the window's reports into Input, and stepping the stage lets the game act
 * on them.
 */
using Stage.Window;

namespace Stage.Tests;

public sealed class WindowTests : CanvasTest
{
    /// <summary>In pixels of an ordinary screen: a title bar above the window, a task bar below.</summary>
    private const float TitleBar = 32;
    private const float TaskBar = 48;

    /// <summary>
    /// On 1366 by 768 the height decides: 656 is 768 less 112, and 1166 is 16/9 of that. On 1280 by
    /// 800 at two pixels per point the width decides: 1168 points, or 2336 pixels.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, 1, 1, 1280, 720)]
    [InlineData(1366, 768, 1, 1, 1166, 656)]
    [InlineData(1920, 1080, 1.25, 1, 1600, 900)]
    [InlineData(1920, 1080, 1.5, 1, 1621, 912)]
    [InlineData(2560, 1440, 2, 1, 2161, 1216)]
    [InlineData(3840, 2160, 3, 1, 3242, 1824)]
    [InlineData(1440, 900, 2, 2, 2560, 1440)]
    [InlineData(1280, 800, 2, 2, 2336, 1314)]
    public void ItKeepsItsSizeToTheEyeAndFitsOnTheMonitorWithItsFrame(
        float across,
        float up,
        float scale,
        float pixelsPerPoint,
        int width,
        int height
    )
    {
        var window = new MadeUpWindow(new Vector2(across, up), scale, pixelsPerPoint);

        window.Fit(new Vector2(1280, 720) * scale);

        Assert.Equal((width, height), (window.Width, window.Height));
        // Turns ordinary pixels into points: at scale 1.5 and one pixel per point the title bar
        // takes 48 points, at scale 2 and density 2 it takes 32.
        float unit = scale / pixelsPerPoint;
        Assert.InRange(window.Place.Y, TitleBar * unit, up - TaskBar * unit - window.Place.Height);
        Assert.InRange(window.Place.X, 0, across - window.Place.Width);
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(1.5, 1)]
    [InlineData(3, 1)]
    [InlineData(2, 2)]
    public void AnInstantClickLandsOnTheButtonThatItWasOver(float scale, float pixelsPerPoint)
    {
        var window = new MadeUpWindow(new Vector2(1920, 1080), scale, pixelsPerPoint);
        window.Resize(new Vector2(1280, 720) * scale);
        (Stage.Host.Width, Stage.Host.Height) = (window.Width, window.Height);
        var clicks = new List<string>();
        foreach ((string name, int x) in new[] { ("left", -200), ("right", 200) })
            Plate(Root, name, x).Add<Button>().Clicked.Add(() => clicks.Add(name));
        // The plates need these steps before ScreenProbe is asked where they are.
        Stage.Step(2);
        var pointer = new PointerReader(window);

        // Both taps and the way on are over before the game looks.
        foreach (string name in new[] { "left", "right" })
        {
            window.Pointer = window.PointAt(ScreenProbe.Find(name)!.Middle);
            window.Report(MouseButton.Left, true);
            window.Report(MouseButton.Left, false);
        }
        // The pointer has left both buttons before the reading, so the clicks can land only by the
        // positions kept in the reports.
        window.Pointer = Vector2.Zero;
        pointer.Read();
        Stage.Step(10);

        Assert.Equal(["left", "right"], clicks);
        // Window places count down from the top and Input counts up from the bottom, at pixel
        // centres: the upper left corner of a 720 pixel high window is (0.5, 719.5).
        Assert.Equal(new Vector2(0.5f, window.Height - 0.5f), Input.PointerPosition);
    }

    [Theory]
    [InlineData(1280, 1)]
    [InlineData(3840, 1)]
    [InlineData(3840, 2)]
    public void ACapturedPointerTellsTheWayOfTheHandUpToAPressWhateverTheScreen(int width, float pixelsPerPoint)
    {
        var window = new MadeUpWindow(new Vector2(width, width), pixelsPerPoint, pixelsPerPoint);
        var pointer = new PointerReader(window);
        pointer.Capture(true);
        Vector2 told = Vector2.Zero;
        // The first place only sets the start and adds nothing; then come 30 and 70, the last
        // along with the press. The sum stays 100 at two pixels per point as well, not 200.
        foreach (int place in new[] { 50, 80, 150 })
        {
            window.Pointer = new Vector2(place, 0);
            window.Report(MouseButton.Left, down: place == 150);
            pointer.Read();
            Stage.Step();
            told += Input.PointerDelta;
        }
        Assert.Equal(new Vector2(100, 0), told);
    }
}
