using System.Text.Json.Nodes;

namespace CorvaneVantorSDK;

public sealed class VantorInGameAdSurfaceDataInternal : VantorInGameAdSurfaceData
{
    public static readonly string[] TestClickUrls = ["https://vantor.example/", "https://social.example/vantor"];

    public VantorInGameAdSurfaceDataInternal(string? sessionId, JsonNode json, VantorInGameAdType adType)
    {
        ArgumentNullException.ThrowIfNull(json);
        surfaceId = json.Text("surface_id");
        textureRegion = new IntRect(
            json.Int("surface_position_x"),
            json.Int("surface_position_y"),
            json.Int("surface_width"),
            json.Int("surface_height")
        );

        bool isTest = adType == VantorInGameAdType.LocalTest;
        assets = (isTest ? MakeTestAssets(textureRegion.Size) : json.Field("surface_assets")).ReadEach(Read);
        asset = !isTest && json.Field("surface_asset") is { } single ? Read(single) : assets.FirstOrDefault();
        if (assets.Count == 0 && asset != null)
            assets.Add(asset);

        VantorInGameAdAssetData Read(JsonNode one) => new VantorInGameAdAssetDataInternal(sessionId, one);
    }

    public override string? surfaceId { get; set; }

    public override IntRect textureRegion { get; set; }

    public override List<VantorInGameAdAssetData>? assets { get; set; }

    public override VantorInGameAdAssetData? asset { get; set; }

    /// <summary>Not by the shared dice: when a reply arrives must not change how a round goes.</summary>
    private static JsonArray MakeTestAssets(IntSize size) =>
        [
            .. Enumerable
                .Range(0, Random.Shared.Next(2, 5))
                .Select(index => new JsonObject
                {
                    ["campaign_id"] = "TestCampaignId",
                    ["display_duration"] = float.Lerp(3, 10, Random.Shared.NextSingle()),
                    ["use_test_texture"] = "true",
                    ["test_texture_index"] = index,
                    ["test_texture_width"] = size.Width,
                    ["test_texture_height"] = size.Height,
                    ["click_url"] = TestClickUrls[index % TestClickUrls.Length],
                }),
        ];
}
