using FE;

namespace Content.Screens;

/// <summary>Follows the value in a bar's animator. What was just lost stays pale for a moment.</summary>
[Order(Readout.AfterTheGame)]
internal sealed class TrailingBar : Component
{
    private const float FollowRate = 14;
    private const float TrailSpeed = 0.5f;

    public Animator Animator { get; set; } = null!;

    public Image Filling { get; set; } = null!;

    public Image Trail { get; set; } = null!;

    protected override void OnLateStep()
    {
        float value = Animator.GetFloat(HUDParam.scale);
        float speed = TrailSpeed + FollowRate * MathF.Abs(value - Filling.FillAmount);
        Filling.FillAmount = Maths.MoveTowards(Filling.FillAmount, value, speed * Clock.Delta);
        Trail.FillAmount = MathF.Max(Filling.FillAmount, Trail.FillAmount - TrailSpeed * Clock.Delta);
    }
}
