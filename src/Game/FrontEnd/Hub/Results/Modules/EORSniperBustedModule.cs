using FE;

namespace Heist;

/// <summary>The sniper's payout, and how many he stopped.</summary>
public sealed class EORSniperBustedModule : EORModuleAdMultiplier
{
    public SceneObject labelSuccess = null!;
    public SceneObject labelFail = null!;
    public Label bustCount = null!;
    public UISpotEffectOnCue bustCue = null!;

    public void Configure(RoundResolution.ServerResponse response, int numBusted)
    {
        Configure(response, GameRole.Sniper);
        bustCount.Text = $"{numBusted}";
        (labelSuccess.Active, labelFail.Active) = (numBusted > 0, numBusted == 0);
    }

    public override void Show()
    {
        base.Show();
        if (labelSuccess.Active)
            bustCue.Cue();
    }
}
