namespace CorvaneVantorSDK;

/// <summary>Everything that a backend answers, whether it is reached over the web or imitated on the device.</summary>
public interface IVantorAPI
    : IVantorAPIRequestCampaignShowcase,
        IVantorAPIRequestCampaigns,
        IVantorAPIRequestCampaign,
        IVantorAPIClaimCampaignPrize,
        IVantorAPIRequestCampaignHistory,
        IVantorAPIRequestRedemptionEmail,
        IVantorAPIRequestQRCode,
        IVantorAPIClearRewards,
        IVantorAPIRequestNotifications,
        IVantorAPIClaimInGameRewards,
        IVantorAPIRequestInGameAds,
        IVantorAPIRefreshRedemptions,
        IVantorAPISendInGameAdImpressionEvents
{
    bool SingleRequestOngoing { get; }
}
