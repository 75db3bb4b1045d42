using FE;

namespace Heist;

/// <summary>What the hub's film has added to this round.</summary>
public sealed class EORBonusCashModule : EORModule
{
    public Label cashAmount = null!;

    public void Configure(RoundResolution.ServerResponse response) => cashAmount.Text = Constants.FormatCurrency(response.mainAdBonusCash);
}
