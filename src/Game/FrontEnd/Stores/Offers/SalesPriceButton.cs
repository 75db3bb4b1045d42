/*
 * Shows a price in one of two labels, with a gold or cash symbol. A controller sets the payment
 * model, which picks symbol and colour, and then the text; for real money
 * SetRealCurrencyAmountText hides both symbols itself. Write keeps one of the labels visible at a
 * time.
 */
using static Heist.Constants;

namespace Heist;

/// <summary>The button that buys an offer: for gold, for cash, or at the store's price.</summary>
public sealed class SalesPriceButton : Component
{
    public SceneObject _cashSymbol = null!;
    public SceneObject _goldSymbol = null!;
    public Button _buttonTop = null!;
    public Label _amountText = null!;
    /// <summary>
    /// Optional: without it a real price goes into _amountText.
    /// </summary>
    public Label? _realCurrencyAmount;
    public Colour currency_color_gold = new(1, 235 / 255f, 4 / 255f);
    public Colour currency_color_cash = new(0, 1, 0);
    public Colour currency_color_iap = Colour.White;

    public void Clear() => _cashSymbol.Active = _goldSymbol.Active = false;

    public void SetPaymentModel(PaymentModel paymentModel)
    {
        _goldSymbol.Active = paymentModel == PaymentModel.Gold;
        _cashSymbol.Active = paymentModel == PaymentModel.Cash;
        // Another model leaves both symbols hidden, is logged, and takes the cash colour below.
        if (paymentModel is not (PaymentModel.Gold or PaymentModel.Cash))
            Debug.LogErrorf("unexpected payment model: {0}", paymentModel);
        if (paymentModel == PaymentModel.Gold)
            SetColorGold();
        else
            SetColorCash();
    }

    public void SetColorCash() => _amountText.Colour = currency_color_cash;

    public void SetColorGold() => _amountText.Colour = currency_color_gold;

    public void SetColorIAP() => _amountText.Colour = currency_color_iap;

    public void SetAmountText(string amount) => Write(_amountText, amount, _realCurrencyAmount);

    public void SetRealCurrencyAmountText(string amount)
    {
        Clear();
        if (_realCurrencyAmount == null)
            Write(_amountText, amount, null);
        else
            Write(_realCurrencyAmount, amount, _amountText);
    }

    public void SetActive() => _buttonTop.Interactable = true;

    /// <summary>
    /// Blanks and hides the other label, so that a price from an earlier offer does not stay beside
    /// the new one.
    /// </summary>
    private static void Write(Label shown, string amount, Label? other)
    {
        (shown.Text, shown.Object.Active) = (amount, true);
        other.Live()?.Text = "";
        other.Live()?.Object.Active = false;
    }
}
