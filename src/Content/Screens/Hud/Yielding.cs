namespace Content.Screens;

/// <summary>Fades a part of the display for as long as it is in the way of something that matters more.</summary>
[Order(Readout.AfterTheGame)]
internal abstract class Yielding : Component
{
    private const float Faint = 0.2f;
    private const float Rate = 5;

    public Canvas Canvas { get; set; } = null!;

    public Group Group { get; set; } = null!;

    protected abstract bool IsInTheWay();

    /// <summary>Whether a pin's middle is so near to the area.</summary>
    protected bool CoversAPin(Rect area, float reach)
    {
        foreach (CoverMarker marker in ThiefView.Player.Live()?.coverMarkers ?? [])
        {
            if (
                marker.shown
                && ThiefView.Project(Canvas, marker.icon!.Position) is { } pin
                && Vector2.Distance(pin, Vector2.Clamp(pin, area.Min, area.Max)) < reach
            )
            {
                return true;
            }
        }
        return false;
    }

    protected override void OnLateStep() => Group.Alpha = Maths.MoveTowards(Group.Alpha, IsInTheWay() ? Faint : 1, Rate * Clock.Delta);
}
