namespace Content.Screens;

/// <summary>A panel at the window's edge that yields to pins, to the way out, and to the player's own thief.</summary>
internal sealed class YieldingPanel : Yielding
{
    private const float PinRadius = 44;
    private const float ThiefRadius = 20;

    public Element Exit { get; set; } = null!;

    protected override bool IsInTheWay()
    {
        if (HudRules.LocalThief.Live() is not { inGame: true } you)
            return false;

        Rect area = ThiefView.AreaOf(Object.Get<Element>()!, Canvas);
        return CoversAPin(area, PinRadius)
            || (Exit.Object.Active && area.Grown(PinRadius).Contains(Exit.AnchoredPosition))
            || Covers(you, area);
    }

    private bool Covers(Thief thief, Rect area) =>
        ThiefView.Project(Canvas, thief.Object.Position) is { } feet
        && ThiefView.Project(Canvas, thief.headCollider.Bounds.Centre) is { } head
        && Rect.Between(Vector2.Min(feet, head), Vector2.Max(feet, head)).Grown(ThiefRadius).Overlaps(area);
}
