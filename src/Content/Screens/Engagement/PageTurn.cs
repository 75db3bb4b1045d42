/*
 * Replays a short slide and fade on its own object, entering from the left for Back and from the
 * right for Onward.
 */
namespace Content.Screens;

/// <summary>The object slides and fades in with what it shows now.</summary>
internal sealed class PageTurn : Component
{
    private const float Way = 24;

    private Group group = null!;
    private Tween? turn;

    public void Back() => Turn(-Way);

    public void Onward() => Turn(Way);

    protected override void OnCreate() => group = Object.GetOrAdd<Group>();

    private void Turn(float from)
    {
        // A turn still under way would fight the new one over position and alpha.
        turn?.Kill();
        turn = Tweens.Value(1, 0, Theme.Normal, Show, this).Eased(Ease.OutCubic);
        // Applies the starting state at once instead of waiting for the tween's first step.
        Show(1);

        void Show(float away)
        {
            group.Alpha = 1 - away;
            Object.Get<Element>()!.AnchoredPosition = new Vector2(from * away, 0);
        }
    }
}
