namespace Heist;

/// <summary>The sniper's cash for decoys.</summary>
public sealed class EORSniperDecoyDestroyModule : EORModule
{
    public Label cashAmount = null!;

    public void Configure(int cash) => cashAmount.Text = Constants.FormatCurrency(cash);
}
