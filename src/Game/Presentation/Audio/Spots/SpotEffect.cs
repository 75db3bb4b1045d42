namespace Heist;

/// <summary>A spot effect that cues itself whenever its object comes on, the first time once that has been put in its place.</summary>
public sealed class SpotEffect : SpotEffectOnCue
{
    public void OnLateEnable() => Cue();

    protected override void OnEnable()
    {
        if (HasStarted)
            OnLateEnable();
    }

    protected override void OnStart() => OnLateEnable();
}
