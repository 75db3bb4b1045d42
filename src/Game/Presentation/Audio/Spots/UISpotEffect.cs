namespace Heist;

/// <summary>A widget's sound that cues itself whenever the widget comes on, as a <see cref="SpotEffect"/> does.</summary>
public sealed class UISpotEffect : UISpotEffectOnCue
{
    public void OnLateEnable() => Cue();

    protected override void OnEnable()
    {
        if (HasStarted)
            OnLateEnable();
    }

    protected override void OnStart() => OnLateEnable();
}
