/*
 * Plays the thief or the sniper horn cue on a click, by the match role at that moment.
 */
namespace Heist;

/// <summary>The horn of the van screen.</summary>
public sealed class MMVanHonk : Component
{
    public UISpotEffectProxy spotEffects = null!;
    public string thiefHonkCue = "onThiefHonk";
    public string sniperHonkCue = "onSniperHonk";

    public void OnClick() => spotEffects.CueWithNameByProxy(Matchmaking.matchRole == GameRole.Thief ? thiefHonkCue : sniperHonkCue);
}
