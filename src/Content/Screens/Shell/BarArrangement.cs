using FE;

namespace Content.Screens;

/// <summary>
/// On the hub the player's card stands at the left, with his rank and his post beside it. Elsewhere that room belongs to the back
/// button and the screen's title, and the card goes, to come back small beside the money: on its way it would cross the title.
/// </summary>
internal sealed class BarArrangement : Component
{
    private const float Left = 20;
    private const float FromRight = 378;
    private const float Wide = 312;
    private const float Narrow = 170;

    private float aside = -1;
    private float backShown;

    public NavBars Bars { get; init; } = null!;

    public Button Back { get; init; } = null!;

    public Element Card { get; init; } = null!;

    public Group HubOnly { get; init; } = null!;

    protected override void OnLateStep()
    {
        // Bars that come in arrive arranged, and those that leave stay as they are.
        float goal = Bars.AreSocialButtonsShowing && !Back.Interactable ? 0 : 1;
        if (Bars.showing || aside < 0)
            aside = aside < 0 ? goal : Maths.MoveTowards(aside, goal, Clock.UnscaledDelta / Theme.Slow);
        else if (Bars.TopLeft!.AcceptsInput)
            aside = goal;
        PlaceCard(isAside: aside > 0.5f);
        Fade(Card.Object.GetOrAdd<Group>(), aside > 0.5f ? aside * 2 - 1 : 1 - aside * 4);
        Fade(HubOnly, 1 - aside * 4);

        backShown = Maths.MoveTowards(backShown, Back.Interactable && aside > 0.4f ? 1 : 0, Clock.UnscaledDelta / Theme.Quick);
        Fade(Back.Object.GetOrAdd<Group>(), backShown);
    }

    private static void Fade(Group group, float alpha)
    {
        group.Alpha = alpha;
        group.BlocksInput = group.AcceptsInput = alpha > 0;
    }

    private void PlaceCard(bool isAside)
    {
        float width = isAside ? Narrow : Wide;
        float left = isAside ? Card.Parent!.Rect.Width - FromRight - Narrow : Left;
        Card.Size = Card.Size with { X = width };
        Card.AnchoredPosition = new Vector2(left + width / 2, 0);
        Bars._playerTitle.Object.Active = Bars._playerXP.Object.Active = !isAside;
    }
}
