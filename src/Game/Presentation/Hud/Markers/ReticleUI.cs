namespace Heist;

/// <summary>A reticle that closes on its object once when that is first seen, and then loops or is done.</summary>
public abstract class ReticleUI : Component
{
    public Image reticle = null!;
    public Image callout = null!;
    public Animator animator = null!;
    public bool seen;
    public bool done;
    public bool looping;

    public void StartTargeting()
    {
        reticle.Enabled = animator.Enabled = seen = true;
        animator.Play(HudParams.Target);
    }

    public void Reset()
    {
        reticle.Live()?.Enabled = false;
        callout.Live()?.Enabled = false;
        animator.Live()?.Enabled = false;
        seen = done = false;
    }

    protected override void OnStep()
    {
        if (!reticle.Enabled || animator.CurrentState().NormalisedTime < 1)
            return;
        callout.Enabled = false;
        if (looping)
            animator.Play(HudParams.Looping);
        else
            (reticle.Enabled, done) = (false, true);
    }
}
