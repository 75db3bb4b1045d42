namespace Heist;

/// <summary>One lasting effect as it runs on one effector.</summary>
public sealed class AreaEffectInstance(Constants.AreaEffectDef def)
{
    public readonly Constants.AreaEffectDef def = def;
    public float delayTime = def.delay;
    public float remainingTime = def.duration;
    public float accumulatedTime = def.frequency;
    public float totalElapsedTime;
}
