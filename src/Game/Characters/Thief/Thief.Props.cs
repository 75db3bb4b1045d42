/*
 * Keeps one prop at a time on the thief. SpawnPropAndAttachTo replaces the last one, and
 * UpdateProp counts down first its delay, while it is hidden, and then its duration, before it is
 * recycled.
 */
namespace Heist;

// What the thief holds in its hand.
public partial class Thief
{
    private SceneObject? gadgetProp;
    private float propAppearanceDelay;
    private float propTimer;

    public void SpawnPropAndAttachTo(SceneObject attachTo, SceneObject? template, float delay, float duration)
    {
        // Comes first, because it also resets the delay that is set below.
        DestroyProp();
        gadgetProp = SpawnSnapped(template, attachTo);
        gadgetProp.Live()?.Active = delay <= 0;
        propAppearanceDelay = delay;
        propTimer = duration;
    }

    public void DestroyProp()
    {
        Recycle(ref gadgetProp);
        propAppearanceDelay = 0;
    }

    private void HoldProp(BoneRole role, SceneObject? template, float delay, float duration)
    {
        SceneObject? hand = animator.Bone(role);
        if (hand != null)
            SpawnPropAndAttachTo(hand, template, delay, duration);
    }

    private void UpdateProp()
    {
        if (gadgetProp == null)
            return;

        // The duration waits for the delay: 0.5 and 2 seconds remove the prop after about 2.5.
        if (propAppearanceDelay > 0)
        {
            propAppearanceDelay -= Clock.Delta;
            gadgetProp.Active = propAppearanceDelay <= 0;
        }
        else if ((propTimer -= Clock.Delta) <= 0)
        {
            DestroyProp();
        }
    }
}
