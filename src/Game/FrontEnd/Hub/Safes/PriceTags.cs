namespace FE;

/// <summary>An amount behind the sign of its currency, for a label that reads tags.</summary>
public static class PriceTags
{
    public static string Gold(int amount) => Tag(0, amount);

    public static string Cash(int amount) => Tag(1, amount);

    public static string Of(Constants.PaymentModel currency, int amount) =>
        currency == Constants.PaymentModel.Gold ? Gold(amount) : Cash(amount);

    private static string Tag(int sign, int amount) => $"<sprite=\"InlineCurrencySprites\" index={sign}>{Constants.FormatCurrency(amount)}";
}
