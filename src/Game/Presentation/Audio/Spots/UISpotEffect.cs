namespace Heist;

/// <summary>A widget's sound that cues itself whenever the widget comes on.</summary>
public sealed class UISpotEffect : UISpotEffectOnCue
{
    private StartMask startMask;

    public void OnLateEnable() => Cue();

    protected override void OnEnable()
    {
        if ((startMask |= StartMask.Enabled) == StartMask.Ready)
            Cue();
    }

    protected override void OnStart()
    {
        if ((startMask |= StartMask.Started) == StartMask.Ready)
            Cue();
    }
}
