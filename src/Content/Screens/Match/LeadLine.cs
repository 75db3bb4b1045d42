namespace Content.Screens;

/// <summary>Leads from a thing in a panel to its place on the figure.</summary>
[Order(StepOrder.CameraReaders)]
internal sealed class LeadLine : Component
{
    private const float Width = 2.5f;

    private static readonly Shape Thread = new(
        (painter, rect) =>
        {
            painter.Box(rect.Grown(2), Shapes.Round, Theme.Ink.WithAlpha(0.8f));
            painter.Box(rect, Shapes.Round, Theme.Gold.Lighter(0.3f));
        }
    );

    private static readonly Shape Pin = new(
        (painter, rect) =>
        {
            painter.Disc(rect.Centre, 9, Theme.Ink);
            painter.Disc(rect.Centre, 6.5f, Theme.Gold.Lighter(0.5f));
            painter.Disc(rect.Centre, 2.5f, Theme.Ink);
        }
    );

    private Element thread = null!;
    private Element pin = null!;

    /// <summary>The thing, which lies to the left of the figure.</summary>
    public Element From { get; set; } = null!;

    public SceneObject? To { get; set; }

    /// <summary>From where <see cref="To"/> hangs to where it is seen, in the world.</summary>
    public Vector3 Offset { get; set; }

    /// <summary>Lies under whatever the canvas gets after it.</summary>
    public static LeadLine AddTo(SceneObject canvas)
    {
        SceneObject field = canvas.AddNode("Lead", Place.All);
        field.Add<Group>();
        return field.Add(
            new LeadLine
            {
                thread = field.AddShape("Thread", Place.Sized(0, Width), Thread).Element,
                pin = field.AddShape("Pin", Place.Square(18), Pin).Element,
            }
        );
    }

    protected override void OnLateStep()
    {
        Element field = Object.Get<Element>()!;
        Vector2? place = To.Live() is { ActiveInWorld: true } thing ? MenuView.Project(field, thing.Position + Offset) : null;
        thread.Object.Active = pin.Object.Active = place != null;
        if (place is not { } end)
            return;
        Rect tile = From.ScreenRect;
        Vector2 start = field.FromScreen(new Vector2(tile.Right, tile.Centre.Y));
        Vector2 way = end - start;
        (thread.AnchoredPosition, thread.Size) = ((start + end) / 2, new Vector2(way.Length(), Width));
        thread.Object.LocalRotation = Rotations.Euler(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)));
        pin.AnchoredPosition = end;
    }
}
