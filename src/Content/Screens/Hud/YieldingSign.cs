namespace Content.Screens;

/// <summary>Fades a sign while it lies over a pin or over one of the signs that matter more.</summary>
[Order(Readout.AfterTheGame)]
internal sealed class YieldingSign : Component
{
    private const float Near = 68;
    private const float Faint = 0.2f;
    private const float Rate = 5;

    private static readonly Vector2 ToMiddle = new(0, 16);

    public Canvas Canvas { get; set; } = null!;

    public Group Group { get; set; } = null!;

    public Element[] Betters { get; set; } = [];

    protected override void OnLateStep()
    {
        Vector2 place = Object.Get<Element>()!.AnchoredPosition;
        Group.Alpha = Maths.MoveTowards(Group.Alpha, CoversAPin(place) || TouchesABetter(place) ? Faint : 1, Rate * Clock.Delta);
    }

    private bool CoversAPin(Vector2 place)
    {
        foreach (CoverMarker marker in ThiefView.Player.Live()?.coverMarkers ?? [])
        {
            if (
                marker.shown
                && ThiefView.Project(Canvas, marker.icon!.Position) is { } pin
                && Vector2.Distance(pin, place + ToMiddle) < Near
            )
            {
                return true;
            }
        }
        return false;
    }

    private bool TouchesABetter(Vector2 place)
    {
        foreach (Element other in Betters)
        {
            if (other.Object.Active && Vector2.Abs(other.AnchoredPosition - place) is { X: < Near, Y: < Near / 2 })
                return true;
        }
        return false;
    }
}
