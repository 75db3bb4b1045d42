/*
 * Tells Yielding at each late step whether to fade a sign, by its distance from pins and from its
 * Betters.
 */
namespace Content.Screens;

/// <summary>A sign that yields to pins, and to those parts of the display that matter more.</summary>
internal sealed class YieldingSign : Yielding
{
    private const float Near = 68;

    /// <summary>
    /// Pins are measured from 16 above the sign's point, as a circle of radius 68, since the area
    /// passed has no size.
    /// </summary>
    private static readonly Vector2 ToMiddle = new(0, 16);

    public Element[] Betters { get; set; } = [];

    protected override bool IsInTheWay()
    {
        Vector2 place = Object.Get<Element>()!.AnchoredPosition;
        return CoversAPin(new Rect(place + ToMiddle, Vector2.Zero), Near) || TouchesABetter(place);
    }

    private bool TouchesABetter(Vector2 place)
    {
        foreach (Element other in Betters)
        {
            // Distance counts from the area's edge: one of 184 by 56 is touched within 92 + 68 =
            // 160 sideways and 28 + 34 = 62 up or down. Inactive ones are passed over.
            Rect area = ThiefView.AreaOf(other, Canvas);
            if (other.Object.Active && Vector2.Abs(area.Centre - place) - area.Size / 2 is { X: < Near, Y: < Near / 2 })
                return true;
        }
        return false;
    }
}
