namespace Heist;

/// <summary>Tells how many of the clan's gifts are waiting, and goes by itself.</summary>
public sealed class ClanGiftPopupV2 : BasicPopup
{
    public Label numGiftsText = null!;

    public void Setup(int numGifts, Action? callback)
    {
        Setup(callback);
        numGiftsText.Text = Constants.FormatCurrency(numGifts);
    }
}
