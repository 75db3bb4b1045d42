/*
 * Answers a triggered effect by setting one named trigger on an animator.
 */
namespace Qwx;

public sealed class AnimationTriggeredEffect : BaseTriggeredEffect
{
    public Animator animator = null!;
    public string triggerName = "";

    public override void PlayEffect() => animator.SetTrigger(triggerName);
}
