using static Heist.Constants;

namespace FE;

/// <summary>One of the goods in the market's bundle. It has no price, and a tap on it is a tap on the bundle.</summary>
public sealed class BlackMarketBundleItem : BlackMarketCellV2
{
    private Action? _onClick;

    public void Configure(Commodity commodity, ProductBundle bundle, Action onClick)
    {
        Configure(new GreyMarketCellData(commodity, bundle), null);
        HidePrice();
        _onClick = onClick;
    }

    public void HidePrice() => priceArea.Active = false;

    public override void OnPointerClick() => _onClick?.Invoke();
}
