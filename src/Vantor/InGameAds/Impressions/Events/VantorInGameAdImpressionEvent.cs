using System.Text.Json.Nodes;
using Keys = CorvaneVantorSDK.VantorServerAPI.ParameterKeys;

namespace CorvaneVantorSDK;

/// <summary>All that is known and not yet confirmed of one ad in one place in one session.</summary>
public sealed class VantorInGameAdImpressionEvent(
    string eventId,
    string? sessionId,
    string textureId,
    string? surfaceId,
    string gameObjectName,
    string campaignId,
    string assetImageUrl,
    IReadOnlyList<string>? impressionUrls
)
{
    public string EventId = eventId;
    public string? SessionId = sessionId;
    public string TextureId = textureId;
    public string? SurfaceId = surfaceId;
    public string GameObjectName = gameObjectName;
    public string CampaignId = campaignId;
    public string AssetImageUrl = assetImageUrl;

    /// <summary>The asset's own list. It is neither stored nor sent, so an event from the file has none.</summary>
    public IReadOnlyList<string>? ImpressionUrls = impressionUrls;

    public int LoadCount;
    public List<ScreenTime> ScreenTimes = [];

    public VantorInGameAdImpressionEvent(string eventId)
        : this(eventId, "", "", "", "", "", "", null) { }

    /// <summary>This event as an element of the request's "events".</summary>
    public JsonObject ToJson()
    {
        var json = new JsonObject { [Keys.EventId] = EventId };
        if (!string.IsNullOrEmpty(SessionId))
            json[Keys.SessionId] = SessionId;
        json[Keys.TextureId] = TextureId;
        json[Keys.SurfaceId] = SurfaceId ?? "";
        json[Keys.GameObjectName] = GameObjectName;
        json[Keys.CampaignId] = CampaignId;
        json[Keys.AssetImage] = AssetImageUrl;
        json[Keys.LoadCount] = LoadCount;
        json[Keys.ScreenTimes] = new JsonArray([.. ScreenTimes.Select(ToJson)]);
        return json;
    }

    /// <summary>The event as it is now; later impressions do not change the copy.</summary>
    internal VantorInGameAdImpressionEvent Copy()
    {
        var copy = (VantorInGameAdImpressionEvent)MemberwiseClone();
        copy.ScreenTimes = [.. ScreenTimes];
        return copy;
    }

    private static JsonNode ToJson(ScreenTime time) =>
        new JsonObject { [Keys.StartTimestamp] = time.StartTimeMilliseconds, [Keys.EndTimestamp] = time.EndTimeMilliseconds };
}
