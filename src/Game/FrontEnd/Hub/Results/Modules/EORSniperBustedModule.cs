using FE;

namespace Heist;

/// <summary>The sniper's payout, and how many he stopped.</summary>
public sealed class EORSniperBustedModule : EORModuleAdMultiplier
{
    public SceneObject labelSuccess = null!;
    public SceneObject labelFail = null!;

    /// <summary>What the label of failure says: that all got away, or that he did not stay to see it.</summary>
    public Label failure = null!;

    /// <summary>In the label of success, a banner for each number of thieves from one up.</summary>
    public SceneObject[] verdicts = [];
    public Label bustCount = null!;
    public UISpotEffectOnCue bustCue = null!;

    public void Configure(RoundResolution.ServerResponse response, int numBusted, bool hasLeft)
    {
        Configure(response, GameRole.Sniper);
        bustCount.Text = $"{numBusted}";
        labelFail.Active = hasLeft || numBusted == 0;
        labelSuccess.Active = !labelFail.Active;
        failure.Text = GetText(hasLeft ? "EOR_LEFT" : "EOR_ALL_AWAY");
        for (int i = 0; i < verdicts.Length; i++)
            verdicts[i].Active = i + 1 == numBusted;
    }

    public override void Show()
    {
        base.Show();
        if (labelSuccess.Active)
            bustCue.Cue();
    }
}
