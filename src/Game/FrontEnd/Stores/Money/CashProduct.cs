using static Heist.Constants;

namespace FE;

/// <summary>A pack of cash, sold for gold by the bundle of the same id. Without that bundle it has no price and does nothing.</summary>
public sealed class CashProduct : CurrencyProduct
{
    public Label cashValue = null!;

    private OnProductClicked? _onProductClicked;

    public delegate void OnProductClicked(CashProduct product);

    public int index { get; private set; }

    public ProductBundle? _bundle { get; private set; }

    public void Configure(CurrencySKU sku, int index, OnProductClicked onProductClicked)
    {
        Configure(sku);
        (this.index, _bundle) = (index, FetchBundle(sku.productID));
        if (_bundle == null)
            return;
        _onProductClicked = onProductClicked;
        goldValue.Text = _bundle.CreatePricingString(marketMode: false, quantity: 1, salePCT: 0);
        cashValue.Text = FormatCurrency(sku.amount);
        (Price, ExchangeRate) = (_bundle.baseCost, sku.amount / (float)_bundle.baseCost);
    }

    public void OnClick() => _onProductClicked?.Invoke(this);
}
