namespace FE;

/// <summary>Covers the stock while new goods are fetched.</summary>
public sealed class BlackMarketRefreshPopup : Component
{
    public GreyMarket greyMarket = null!;

    public void OnPopupCompleted() => greyMarket.OnRefreshDisplayed();
}
