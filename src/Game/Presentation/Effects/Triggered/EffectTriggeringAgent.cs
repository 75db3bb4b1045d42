/*
 * Gates a list of effects behind a countdown, which an area entry restarts and OnStep runs down.
 */
namespace Qwx;

/// <summary>Plays its effects when a thief enters its area, and then rests a while.</summary>
public sealed class EffectTriggeringAgent : GameAgent
{
    public List<BaseTriggeredEffect> triggeredEffects = [];
    public float cooldownTime = 1;

    private float countdown;

    public bool CanTrigger => countdown <= 0;

    public void Countdown(float deltaTime)
    {
        // The last subtraction may end a little below zero, which is why CanTrigger tests for zero
        // or less.
        if (countdown > 0)
            countdown -= deltaTime;
    }

    public override void OnAreaTriggerEnter(SceneObject other)
    {
        if (!CanTrigger)
            return;

        countdown = cooldownTime;
        if (other.Get<Thief>() != null)
            triggeredEffects.ForEach(static effect => effect.PlayEffect());
    }

    protected override void OnStep() => Countdown(Clock.Delta);
}
