namespace Heist;

/// <summary>A spot effect that cues itself whenever its object comes on; at first in its first frame, when that stands in its place.</summary>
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
