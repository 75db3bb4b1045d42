/*
 * The icon is asked for under the currency's name, which serves as its id. Release lets the icon
 * go; the amount is plain text and holds nothing.
 */
namespace CorvaneVantorSDK;

/// <summary>An amount of the game's money and its icon.</summary>
public class VantorInGameRewardView : VantorInGameRewardViewBase
{
    public VantorImageView? _currencyIconView;
    public Label? _currencyAmountText;

    public override void Configure(VantorInGameRewardData reward)
    {
        ArgumentNullException.ThrowIfNull(reward);
        if (reward.currency is { } currency)
            _currencyIconView.Live()?.Configure(currency.name, currency.GetIconTexture);
        // Whole numbers with the culture's digit grouping: 12500 reads 12,500 in US English.
        _currencyAmountText.Live()?.Text = reward.currencyAmount.ToString("N0", DeviceFacts.Culture);
    }

    public override void Release() => _currencyIconView.Live()?.Release();
}
