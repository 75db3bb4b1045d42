/*
 * Shortens amounts of money for display, with the wording taken from general_text by key, and
 * turns a currency's word into a payment model.
 */
namespace Heist;

public static partial class Constants
{
    /// <summary>
    /// Ordered from the largest start down, because FormatCurrency takes the first range that the
    /// amount reaches.
    /// </summary>
    private static readonly (int From, float Unit, float SmallestFraction, string Key)[] MoneyRanges =
    [
        (1_000_000_000, 1e9f, 0.01f, "BALANCE_BILLION"),
        (10_000_000, 1e6f, 0.1f, "BALANCE_10MILLION"),
        (1_000_000, 1e6f, 0.01f, "BALANCE_MILLION"),
        (10_000, 1e3f, 0.1f, "BALANCE_10THOUSAND"),
        (1_000, 1e3f, 0.01f, "BALANCE_THOUSAND"),
    ];

    /// <summary>An amount of money in a few characters: 999, 1,500, 12M.</summary>
    public static string FormatCurrency(int amount)
    {
        foreach ((int from, float unit, float smallestFraction, string key) in MoneyRanges)
        {
            if (amount < from)
                continue;
            float scaled = amount / unit;
            // 12,500 gives 12.5, whose fraction 0.5 reaches 0.1, so the plain key is used; 12,050
            // gives 12.05, whose fraction does not, so the _ZERO key is used.
            return Texts.Format("general_text", scaled - MathF.Floor(scaled) >= smallestFraction ? key : key + "_ZERO", scaled, amount);
        }

        return Texts.Format("general_text", "BALANCE_FULL", (float)amount);
    }

    public static string FormatPrefixCashFigure(int amount) => Texts.Format("general_text", "CASH_CODE", FormatCurrency(amount));

    /// <summary>
    /// Null and every word but "gold" mean cash.
    /// </summary>
    private static PaymentModel CurrencyNamed(string? word) => word == "gold" ? PaymentModel.Gold : PaymentModel.Cash;
}
