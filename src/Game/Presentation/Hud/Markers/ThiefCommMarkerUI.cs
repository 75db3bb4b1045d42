/*
 * Takes a message marker through its stages: the reticle plays once the place is in view,
 * targetingDone is set when that animation ends, and only then does lifeTime run down. Reset
 * returns it to the start.
 */
namespace Heist;

/// <summary>A message pinned to a place in the level. Its owner takes it away when <see cref="lifeTime"/> has run out.</summary>
public sealed class ThiefCommMarkerUI : FollowObject
{
    private const float LIFE_TIME = 3;

    public Image reticle = null!;
    public SceneObject commMessage = null!;
    public Label commMessageText = null!;
    public Animator animator = null!;
    public float lifeTime = LIFE_TIME;
    public bool seen;
    public bool targetingDone;

    public void StartTargeting()
    {
        reticle.Enabled = animator.Enabled = seen = true;
        animator.Play(HudParams.Target);
    }

    public void Reset()
    {
        reticle.Enabled = animator.Enabled = seen = targetingDone = false;
        lifeTime = LIFE_TIME;
    }

    protected override void OnStep()
    {
        if (!seen && !isClamped)
            StartTargeting();
        // A normalised time of 1 means the animation has played through once.
        if (reticle.Enabled && animator.CurrentState().NormalisedTime >= 1)
            (reticle.Enabled, targetingDone) = (false, true);
        if (targetingDone)
            lifeTime -= Clock.Delta;
        // The base class turns the marker half round under the same condition; this second half
        // turn keeps the text from showing its back.
        commMessageText.Object.LocalRotation =
            flipXSide && Object.LocalPosition.X < 0 ? Rotations.Euler(0, 180, 90) : Rotations.Euler(0, 0, -90);
    }
}
