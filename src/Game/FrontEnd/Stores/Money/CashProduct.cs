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

    /// <summary>A promotion has begun or ended, or the price has been tuned, since it was shown.</summary>
    public bool hasNewPrice => _bundle != null && _bundle.PriceNow() != Price;

    public void Configure(CurrencySKU sku, int index, OnProductClicked onProductClicked)
    {
        Configure(sku);
        (this.index, _bundle) = (index, FetchBundle(sku.productID));
        if (_bundle == null)
            return;
        _onProductClicked = onProductClicked;
        int price = _bundle.PriceNow();
        (Price, ExchangeRate) = (price, sku.amount / (float)price);
        (goldValue.Text, cashValue.Text) = (FormatCurrency(price), FormatCurrency(sku.amount));
    }

    public void OnClick() => _onProductClicked?.Invoke(this);
}
