/*
 * Shows the sniper's shots and reloading through the animator and a muzzle flash. Shooter.OnStep
 * repeats the reload flag on its steps, while ShowShot sets a one-time trigger; neither touches
 * the animator, which OnCreate fetches, unless the component is running.
 */
namespace Heist;

/// <summary>The figure in the nest, as the thieves see it.</summary>
public sealed class SniperBody : Component
{
    private const float FLASH_LIFE = 1;

    private static readonly AnimName FireTrigger = "Fire";
    private static readonly AnimName ReloadFlag = "Reload";

    public SceneObject muzzle = null!;
    public SceneObject? flashTemplate;

    private Animator animator = null!;

    public void ShowShot(Vector3 target)
    {
        if (!IsRunning)
            return;

        animator.SetTrigger(FireTrigger);
        // The flash is turned along the line from the muzzle to the target.
        GameController.instance.PlayEffect(flashTemplate, muzzle.Position, FLASH_LIFE, Rotations.Look(target - muzzle.Position));
    }

    public void ShowReloading(bool reloading)
    {
        if (IsRunning)
            animator.SetBool(ReloadFlag, reloading);
    }

    protected override void OnCreate() => animator = Object.Get<Animator>()!;
}
