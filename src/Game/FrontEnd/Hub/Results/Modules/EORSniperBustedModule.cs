using FE;

namespace Heist;

/// <summary>The sniper's payout, and how many he stopped.</summary>
public sealed class EORSniperBustedModule : EORModuleAdMultiplier
{
    public SceneObject labelSuccess = null!;
    public SceneObject labelFail = null!;

    /// <summary>In the label of success, a banner for each number of thieves from one up.</summary>
    public SceneObject[] verdicts = [];
    public Label bustCount = null!;
    public UISpotEffectOnCue bustCue = null!;

    public void Configure(RoundResolution.ServerResponse response, int numBusted)
    {
        Configure(response, GameRole.Sniper);
        bustCount.Text = $"{numBusted}";
        (labelSuccess.Active, labelFail.Active) = (numBusted > 0, numBusted == 0);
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
