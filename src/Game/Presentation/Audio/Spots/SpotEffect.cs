namespace Heist;

/// <summary>A spot effect that cues itself whenever its object comes on.</summary>
public sealed class SpotEffect : SpotEffectOnCue
{
    private StartMask startMask;

    public void OnLateEnable() => Cue();

    protected override void OnEnable()
    {
        base.OnEnable();
        if ((startMask |= StartMask.Enabled) == StartMask.Ready)
            Cue();
    }

    protected override void OnStart()
    {
        base.OnStart();
        if ((startMask |= StartMask.Started) == StartMask.Ready)
            Cue();
    }
}
