namespace CorvaneVantorSDK;

/// <summary>
/// The one way into the SDK. Every request calls its completion exactly once: on a later frame, or before it returns when it is refused.
/// Data come with <see cref="VantorConnectResponseCode.IOk"/>, and empty with "no campaigns" and "user does not exist".
/// </summary>
public abstract partial class VantorConnect : Component
{
    public const string Version = "morvu-4.8.1";
    public const float NotificationPollingIntervalSecondsMin = 30;

    /// <summary>There from the first scene on.</summary>
    public static VantorConnect instance { get; private set; } = null!;

    /// <summary>Which backend serves the requests made from now on.</summary>
    public abstract VantorEnvironment environment { get; set; }

    public abstract VantorPresentationOrientation orientation { get; set; }

    /// <summary>The language that requests name. Whoever changes it switches the text table too.</summary>
    public abstract string language { get; set; }

    public abstract Sprite? defaultPrizeBox { get; }

    /// <summary>Asks at once and then at every interval, and delivers what it has not delivered before.</summary>
    public abstract void StartPollingNotifications(
        string userId,
        IEnumerable<VantorNotificationType>? typeFilter,
        float intervalSeconds,
        StartPollingNotificationsFlags flags,
        OnNotificationsPolled onPolled
    );

    public abstract void StopPollingNotifications(string userId);

    /// <param name="countryOverride">Stays for later requests, even when it is empty.</param>
    public abstract void RequestCampaignShowcase(OnRequestCampaignShowcaseCompleted? onCompleted, string? countryOverride = "");

    public abstract void RequestCampaigns(string? userId, OnRequestCampaignsCompleted? onCompleted, string? countryOverride = "");

    public abstract void RequestCampaign(string? userId, OnRequestCampaignCompleted? onCompleted, string? countryOverride = "");

    public abstract void ClaimCampaignPrize(string? userId, VantorCampaign? campaign, OnClaimCampaignCompleted? onCompleted);

    public abstract void RequestCampaignHistory(string? userId, OnRequestCampaignHistoryCompleted? onCompleted);

    public abstract void RequestRedemptionEmail(
        string? userId,
        string? campaignId,
        string? emailAddress,
        OnRequestRedemptionEmailCompleted? onCompleted
    );

    public abstract void RequestQRCode(string? userId, IVantorReward? reward, bool generateCode, OnRequestQRCodeCompleted? onCompleted);

    public abstract void ClearRewards(string? userId, OnClearRewardsCompleted? onCompleted);

    public abstract void RequestNotifications(
        string? userId,
        IEnumerable<VantorNotificationType>? typeFilter,
        OnRequestNotificationsCompleted? onCompleted
    );

    public abstract void ClaimInGameRewards(string? userId, IEnumerable<string>? campaignIds, OnClaimInGameRewardsCompleted? onCompleted);

    public abstract void RequestInGameAds(
        string? userId,
        VantorInGameAdType adType,
        IEnumerable<string>? textureIds,
        OnRequestInGameAdsCompleted? onCompleted
    );

    public abstract void RefreshRedemptions(string? userId, OnRefreshRedemptionsCompleted? onCompleted);

    /// <summary>Copies the prize's code, if it has one, and opens its page.</summary>
    public abstract void RedeemPrizeCode(IVantorReward reward);

    public abstract void ClearCache();

    protected override void OnCreate()
    {
        if (instance != null)
            Object.Destroy();
        else
            instance = this;
    }

    protected override void OnDestroy()
    {
        if (ReferenceEquals(instance, this))
            instance = null!;
    }
}
