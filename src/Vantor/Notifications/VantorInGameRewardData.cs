namespace CorvaneVantorSDK;

/// <summary>The game's own currency, which a campaign grants beside its prize.</summary>
public abstract class VantorInGameRewardData
{
    public abstract string? campaignId { get; set; }
    public abstract string? campaignName { get; set; }
    public abstract VantorInGameCurrencyData? currency { get; set; }
    public abstract int currencyAmount { get; set; }
}
