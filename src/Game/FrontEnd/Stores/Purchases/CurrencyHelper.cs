/*
 * Scales an amount to minor units, halves going to the even number: 0.125 at scale 100 is 12.5,
 * which gives 12.
 */
namespace Tarvik;

public static class CurrencyHelper
{
    public static int ConvertToMinorUnits(Currency currency, float amount) =>
        (int)Math.Round((double)(currency.MinorCurrencyScale * amount));
}
