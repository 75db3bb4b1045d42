namespace Heist;

/// <summary>Follows a spline as fast as its animation walks.</summary>
public sealed class LocoSpline : Spline, IRootMotionListener
{
    public Animator? animator;

    public void OnRootMotion()
    {
        if (animator != null && Clock.Delta > 0)
            speed = animator.DeltaPosition.Length() / Clock.Delta;
    }

    protected override void OnStart()
    {
        base.OnStart();
        animator = Object.Get<Animator>();
    }
}
