/*
 * Requests in-game ads, and takes in and sends the impressions they make. A request awaits the
 * API, copies the limits in the reply to the static members of the impression tracker, and then
 * calls the completion. The push methods hand their data to a handler component on the same
 * object, which InitInGameAdImpressionEventHandler must set up first. SendInGameAdImpressionEvents
 * does not use that handler and goes straight to the API.
 */
using Tracker = CorvaneVantorSDK.VantorInGameAdImpressionTracker;

namespace CorvaneVantorSDK;

public partial class VantorConnectInternal
{
    /// <summary>
    /// Null until InitInGameAdImpressionEventHandler has run. The push methods use it without a
    /// check, so they must not be called earlier.
    /// </summary>
    private VantorInGameAdImpressionEventHandler _inGameAdImpressionEventHandler = null!;

    /// <summary>
    /// events is the very list that was given to the send, so the receiver can tell which batch the
    /// code is about.
    /// </summary>
    public delegate void OnSendInGameImpressionEventsCompleted(
        string userId,
        List<VantorInGameAdImpressionEvent> events,
        VantorConnectResponseCode responseCode,
        string message
    );

    public override void RequestInGameAds(
        string? userId,
        VantorInGameAdType adType,
        IEnumerable<string>? textureIds,
        OnRequestInGameAdsCompleted? onCompleted
    ) => InternalRequestInGameAds(userId, adType, textureIds, onCompleted);

    public virtual void PushInGameAdLoadImpression(
        string userId,
        string? sessionId,
        string textureId,
        string? surfaceId,
        string gameObjectName,
        string campaignId,
        string assetImageUrl,
        IReadOnlyList<string>? impressionUrls
    ) =>
        _inGameAdImpressionEventHandler.PushInGameAdLoadImpression(
            userId,
            sessionId,
            textureId,
            surfaceId,
            gameObjectName,
            campaignId,
            assetImageUrl,
            impressionUrls
        );

    /// <summary>
    /// Start and end are handed on as given. Their order is not tested here, so the caller must
    /// pass them the right way round.
    /// </summary>
    public virtual void PushInGameAdScreenTimeImpression(
        string userId,
        string? sessionId,
        string textureId,
        string? surfaceId,
        string gameObjectName,
        string campaignId,
        string assetImageUrl,
        IReadOnlyList<string>? impressionUrls,
        long startTimeMilliseconds,
        long endTimeMilliseconds
    ) =>
        _inGameAdImpressionEventHandler.PushInGameAdScreenTimeImpression(
            userId,
            sessionId,
            textureId,
            surfaceId,
            gameObjectName,
            campaignId,
            assetImageUrl,
            impressionUrls,
            startTimeMilliseconds,
            endTimeMilliseconds
        );

    public virtual void SendInGameAdImpressionEvents(
        string userId,
        List<VantorInGameAdImpressionEvent> events,
        OnSendInGameImpressionEventsCompleted? onCompleted
    ) => InternalSendInGameAdImpressionEvents(userId, events, onCompleted);

    /// <summary>
    /// Does nothing when Live() gives no handler, whereas the push methods need one.
    /// </summary>
    public virtual void WritePendingInGameAdImpressionEventsToDisk() =>
        _inGameAdImpressionEventHandler.Live()?.WritePendingAdImpressionEventsToDisk();

    /// <summary>
    /// Takes a handler that is already on the object before adding one, so a repeated call does not
    /// add a second.
    /// </summary>
    protected virtual void InitInGameAdImpressionEventHandler() =>
        _inGameAdImpressionEventHandler = Object.Get<VantorInGameAdImpressionEventHandler>()
            ?? Object.Add<VantorInGameAdImpressionEventHandler>();

    /// <summary>
    /// The advertising id is emptied before the API is called, and it is not restored here if the
    /// player later lifts the limit. When _requestAdvertisingId is false, the platform is not asked
    /// at all.
    /// </summary>
    protected virtual async void InternalRequestInGameAds(
        string? userId,
        VantorInGameAdType adType,
        IEnumerable<string>? textureIds,
        OnRequestInGameAdsCompleted? onCompleted
    )
    {
        // The player may have opted out since the start.
        if (_requestAdvertisingId && NativeAdvertisingId.GetAdvertisingIdInfo().LimitAdTracking)
            Config.AdvertisingId = "";
        VantorAPIResponse<VantorAPIRequestInGameAdsResult> reply = await GetAPI().RequestInGameAds(userId, adType, textureIds);
        // Comes before the completion, so that ads shown by the receiver are measured by the new
        // limits from the start. A reply without data leaves the earlier limits in force.
        if (reply.Data != null)
            UpdateImpressionThresholds(reply.Data);
        // The user id in the reply goes first; the one asked for fills in when the reply has none.
        onCompleted?.Invoke(reply.Data?.UserId ?? userId, reply.Data?.TextureInfos, reply.ResponseCode, reply.Message);
    }

    protected virtual async void InternalSendInGameAdImpressionEvents(
        string userId,
        List<VantorInGameAdImpressionEvent> events,
        OnSendInGameImpressionEventsCompleted? onCompleted
    )
    {
        VantorAPIResponse<bool> reply = await GetAPI().SendInGameAdImpressionEvents(userId, events);
        onCompleted?.Invoke(userId, events, reply.ResponseCode, reply.Message);
    }

    /// <summary>
    /// The limits are static, so the latest reply also governs ads that came with earlier requests.
    /// </summary>
    private static void UpdateImpressionThresholds(VantorAPIRequestInGameAdsResult ads)
    {
        const string Off = "Not required";
        // Only the log uses the percentage: a share of 0.05 is logged as 5.00%, while the tracker
        // gets 0.05.
        double percent = ads.ScreenTimeImpressionMinScreenArea * 100;
        string distance = ads.ScreenTimeImpressionMaxDistanceEnabled ? $"{ads.ScreenTimeImpressionMaxDistance}" : Off;
        string angle = ads.ScreenTimeImpressionMaxAngleEnabled ? $"{ads.ScreenTimeImpressionMaxAngle}deg" : Off;
        Log.Info($"Updating impression thresholds: Min screen area = {percent:F2}%; Max distance = {distance}; Max angle = {angle}");

        // Distance and angle are copied even when their switch is off, so each value has to be
        // read together with its Enabled member.
        Tracker.ScreenTimeImpressionMinScreenArea = ads.ScreenTimeImpressionMinScreenArea;
        Tracker.ScreenTimeImpressionMaxDistanceEnabled = ads.ScreenTimeImpressionMaxDistanceEnabled;
        Tracker.ScreenTimeImpressionMaxDistance = ads.ScreenTimeImpressionMaxDistance;
        Tracker.ScreenTimeImpressionMaxAngleEnabled = ads.ScreenTimeImpressionMaxAngleEnabled;
        Tracker.ScreenTimeImpressionMaxAngle = ads.ScreenTimeImpressionMaxAngle;
    }
}
