namespace Heist;

/// <summary>Hands one cue to several sounds, under another name if it is told one.</summary>
public sealed class UISpotEffectProxy : Component
{
    public UISpotEffectOnCue?[] spotEffects = [];

    public Dictionary<string, string>? CueOverrides { get; set; }

    public void CueByProxy() => Forward(null);

    public void CueWithNameByProxy(string cueName) => Forward(CueOverrides?.GetValueOrDefault(cueName) ?? cueName);

    private void Forward(string? name)
    {
        foreach (UISpotEffectOnCue? effect in spotEffects)
            effect.Live()?.CueWithName(name);
    }
}
