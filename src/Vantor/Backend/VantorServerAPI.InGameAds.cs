/*
 * Fetches in-game ads and reports how they were seen. RequestInGameAds posts the filter and, after
 * a success, has ReadAds turn the reply into textures and the thresholds for an impression;
 * SendInGameAdImpressionEvents posts the collected events and gets back a flag. Both requests are
 * concurrent, so they neither wait for a single request nor block one.
 */
using System.Text.Json.Nodes;
using Keys = CorvaneVantorSDK.VantorConnectInternal.ReturnValueKeys;
using Tracker = CorvaneVantorSDK.VantorInGameAdImpressionTracker;

namespace CorvaneVantorSDK;

public sealed partial class VantorServerAPI
{
    public async Task<VantorAPIResponse<VantorAPIRequestInGameAdsResult>> RequestInGameAds(
        string? userId,
        VantorInGameAdType adType,
        IEnumerable<string>? textureIdFilter
    )
    {
        JsonObject body = ForUserIfKnown(userId);
        body[ParameterKeys.TextureIds] = ArrayOf(textureIdFilter);
        // The result can be dropped because both helpers write into body itself. A blank country
        // or advertising ID is left out.
        WithIfSet(WithCountry(body), ParameterKeys.AdvertisingId, Config.AdvertisingId);
        VantorServerAPIResponse reply = await SendPostRequest(
            nameof(RequestInGameAds),
            GetURL(Paths.RequestInGameAds),
            body,
            VantorAPIRequestType.Concurrent
        );
        return reply.With(reply.IsOk ? ReadAds(reply, adType) : null);
    }

    public Task<VantorAPIResponse<bool>> SendInGameAdImpressionEvents(string? userId, List<VantorInGameAdImpressionEvent>? events)
    {
        JsonObject body = ForUser(userId);
        // Null entries are dropped before ToJson is called on them; a null list is sent as an
        // empty array.
        body[ParameterKeys.Events] = new JsonArray([.. (events ?? []).Where(each => each != null).Select(each => each.ToJson())]);
        return SendFlagRequest(
            nameof(SendInGameAdImpressionEvents),
            GetURL(Paths.SendInGameAdImpressionEvents),
            body,
            VantorAPIRequestType.Concurrent
        );
    }

    private static VantorAPIRequestInGameAdsResult ReadAds(VantorServerAPIResponse reply, VantorInGameAdType adType)
    {
        string? sessionId = reply.Json.Text(Keys.SessionId);
        // A missing session ID is just reported: the textures are still read and carry the null or
        // empty ID.
        if (string.IsNullOrEmpty(sessionId))
            Log.Warning("Response is missing session_id.");
        List<VantorInGameAdTextureInfoData> textures = reply.Data.ReadEach<VantorInGameAdTextureInfoData>(
            json => new VantorInGameAdTextureInfoDataInternal(sessionId, json, adType)
        );

        // Absent settings and a JSON null both lead to the tracker's defaults. Once settings
        // exist, the defaults play no part: a missing minimum area is read as 0 and a missing
        // maximum turns its test off.
        if (reply.Json.Field(Keys.AdSettings) is not { } settings)
        {
            Log.Warning("Response is missing ad_settings. Using defaults from SDK.");
            return new(
                reply.UserId,
                sessionId,
                textures,
                Tracker.DefaultScreenTimeImpressionMinScreenArea,
                Tracker.DefaultScreenTimeImpressionMaxDistanceEnabled,
                Tracker.DefaultScreenTimeImpressionMaxDistance,
                Tracker.DefaultScreenTimeImpressionMaxAngleEnabled,
                Tracker.DefaultScreenTimeImpressionMaxAngle
            );
        }

        (bool testsDistance, float distance) = ParseMaxThreshold(settings.Field(Keys.MaxDistance));
        (bool testsAngle, float angle) = ParseMaxThreshold(settings.Field(Keys.MaxAngle));
        return new(reply.UserId, sessionId, textures, settings.Number(Keys.MinScreenArea), testsDistance, distance, testsAngle, angle);
    }

    /// <summary>
    /// An absent limit means no test, and a number or numeric text such as "2.5" gives (true, 2.5).
    /// Anything else, such as "far", is logged and gives (true, 0), so the test stays on.
    /// </summary>
    private static (bool Enabled, float Value) ParseMaxThreshold(JsonNode? node)
    {
        if (node == null)
            return (false, 0);
        if (node.TryGetNumber(out double value))
            return (true, (float)value);
        Log.Error($"Invalid threshold: {node.ToJsonString()} - Defaulting to 0.");
        return (true, 0);
    }
}
