/*
 * Stands in for a real window, so that tests can choose the monitor, scale and pixel density.
 * Place is held in points, while Resize takes pixels and divides: 2560 pixels at two per point
 * become 1280 points.
 */
using Stage.Window;

namespace Stage.Tests;

/// <summary>A window on a screen that this machine does not have.</summary>
internal sealed class MadeUpWindow(Vector2 monitor, float scale, float pixelsPerPoint = 1) : DesktopWindow
{
    private readonly Queue<InputEvent> reports = [];
    private readonly HashSet<MouseButton> held = [];

    /// <summary>Without its frame, in points from the monitor's upper left.</summary>
    public Rect Place { get; private set; } = new(0, 0, 1280, 720);

    public override Vector2 Size => Place.Size;

    public override float PixelsPerPoint => pixelsPerPoint;

    public override float Scale => scale;

    public override Rect Monitor => new(Vector2.Zero, monitor);

    public override Vector2 Pointer { get; set; }

    public override float Wheel => 0;

    public override bool FullScreen { get; set; }

    /// <summary>
    /// The report keeps the pointer's position of this moment, however far the pointer moves before
    /// TakeReport hands it out, oldest first. IsDown changes at once, without waiting for the
    /// queue.
    /// </summary>
    public void Report(MouseButton button, bool down)
    {
        reports.Enqueue(InputEvent.Button(button, down) with { Position = Pointer });
        if (down)
            held.Add(button);
        else
            held.Remove(button);
    }

    public override bool IsDown(MouseButton button) => held.Contains(button);

    public override bool TakeReport(out InputEvent report) => reports.TryDequeue(out report);

    public override void Resize(Vector2 pixels) => PutAt(new Rect(Place.Min, pixels / PixelsPerPoint));

    protected override void PutAt(Rect inside) => Place = inside;
}
