using System.Text.Json.Nodes;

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
        var json = new JsonObject { ["event_id"] = EventId };
        if (!string.IsNullOrEmpty(SessionId))
            json["session_id"] = SessionId;
        json["texture_id"] = TextureId;
        json["surface_id"] = SurfaceId ?? "";
        json["game_object_name"] = GameObjectName;
        json["campaign_id"] = CampaignId;
        json["asset_image"] = AssetImageUrl;
        json["load_count"] = LoadCount;
        json["screen_times"] = new JsonArray([.. ScreenTimes.Select(ToJson)]);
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
        new JsonObject { ["start_timestamp"] = time.StartTimeMilliseconds, ["end_timestamp"] = time.EndTimeMilliseconds };
}
