/*
 * Adds up the gold and cash in an offer and shows each sum, with the raised sum beside it when the
 * multiplier is above 1. Everything is set from one call to ConfigureCurrencyBonus, and a currency
 * with a sum of zero is hidden. The bonus labels, strikes and badges are optional.
 */
using static Heist.Constants;

namespace FE;

/// <summary>The gold and cash that come with an offer, and what a multiplier makes of them.</summary>
public sealed class SalesPopupGoldAndCash : Component
{
    private const string STORE_TEXT_CASH = "BONUS_CASH";
    private const string STORE_TEXT_GOLD = "BONUS_GOLD";
    private const string STORE_TEXT_CASH_GOLD = "BONUS_GOLD_CASH";

    public SceneObject goldObject = null!;
    public SceneObject cashObject = null!;
    public Label goldAmount = null!;
    public Label cashAmount = null!;
    public Label _currencyUpsell = null!;
    public SceneObject? goldStrikeObject;
    public SceneObject? cashStrikeObject;
    public SceneObject? percentBonusBadge;
    public SceneObject? starburstTextBadge;
    public Label? goldBonusAmount;
    public Label? cashBonusAmount;
    public Label? percentBonusAmount;

    /// <summary>
    /// Adding 0.5 before the cast rounds to the nearest whole: 125 at 1.5 is 187.5 and becomes 188.
    /// </summary>
    public static string CreateCurrencyString(int amount, float multiplier) =>
        TextHelper.FormatGeneralText("ITEM_MULT_FMT", "<size=100%>" + FormatCurrency((int)(amount * multiplier + 0.5f))) + "</size>";

    public void ConfigureCurrencyBonus(Dictionary<Commodity, BundleContents> items, float multiplier)
    {
        // Counts packs times their size: three packs of 500 add 1500. Items that are not currency
        // packs add nothing.
        int Sum(ProductType type) =>
            items.Sum(entry => entry.Key is CurrencySKU pack && pack.productType == type ? entry.Value.quantity * pack.amount : 0);

        (int gold, int cash) = (Sum(ProductType.Gold), Sum(ProductType.Cash));
        (goldAmount.Text, goldObject.Active) = (Written(gold, 1), gold > 0);
        (cashAmount.Text, cashObject.Active) = (Written(cash, 1), cash > 0);
        // This label stands for the whole bonus part: without it, the cash bonus and the percent
        // badge are not touched either.
        if (goldBonusAmount != null)
        {
            ShowBonus(goldBonusAmount, goldStrikeObject, gold, multiplier);
            ShowBonus(cashBonusAmount, cashStrikeObject, cash, multiplier);
            // Shows only what is added: a multiplier of 1.25 gives +25.
            percentBonusAmount.Live()?.Text = $"+{(int)((multiplier - 1) * 100 + 0.5f)}<size=50%>%</size>";
            percentBonusBadge.Live()?.Active = multiplier > 1;
        }
        // The reverse of the percent badge's test, so a layout with both shows one or the other.
        starburstTextBadge.Live()?.Active = multiplier <= 1;
        _currencyUpsell.Text = (gold > 0, cash > 0) switch
        {
            (true, true) => TextHelper.GetStoreText(STORE_TEXT_CASH_GOLD),
            (true, false) => TextHelper.GetStoreText(STORE_TEXT_GOLD),
            (false, true) => TextHelper.GetStoreText(STORE_TEXT_CASH),
            _ => "",
        };
    }

    private static string Written(int amount, float multiplier) => $"<size=80%>{CreateCurrencyString(amount, multiplier)}</size>";

    private static void ShowBonus(Label? label, SceneObject? strike, int amount, float multiplier)
    {
        // The old amount is struck out only together with a raised one, so a multiplier of 1 or a
        // sum of zero shows neither.
        bool isRaised = amount > 0 && multiplier > 1;
        label.Live()?.Text = Written(amount, multiplier);
        label.Live()?.Object.Active = isRaised;
        strike.Live()?.Active = isRaised;
    }
}
