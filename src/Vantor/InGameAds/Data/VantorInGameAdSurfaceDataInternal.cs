/*
 * Turns one JSON node into a surface: id and pixel region first, then the ads that take turns in
 * it. In a local test the ads are generated on the device in the size of that region, otherwise
 * they are read from the node. Both kinds pass through the same local reader, which gives each the
 * session id.
 */
using System.Text.Json.Nodes;
using Keys = CorvaneVantorSDK.VantorConnectInternal.ReturnValueKeys;

namespace CorvaneVantorSDK;

public sealed class VantorInGameAdSurfaceDataInternal : VantorInGameAdSurfaceData
{
    public static readonly string[] TestClickUrls = ["https://vantor.example/", "https://social.example/vantor"];

    public VantorInGameAdSurfaceDataInternal(string? sessionId, JsonNode json, VantorInGameAdType adType)
    {
        ArgumentNullException.ThrowIfNull(json);
        surfaceId = json.Text(Keys.SurfaceId);
        textureRegion = new IntRect(
            json.Int(Keys.SurfacePositionX),
            json.Int(Keys.SurfacePositionY),
            json.Int(Keys.SurfaceWidth),
            json.Int(Keys.SurfaceHeight)
        );

        bool isTest = adType == VantorInGameAdType.LocalTest;
        // The region must be set by now, since test assets take their size from it. Next(2, 5)
        // leaves out its upper bound, so a test surface gets 2, 3 or 4 assets.
        assets = (isTest ? MakeTestAssets(textureRegion.Size) : json.Field(Keys.SurfaceAssets)).ReadPresent(Read);
        // In a local test a single asset in the node is passed over in favour of the first
        // generated one.
        asset = !isTest && json.Field(Keys.SurfaceAsset) is { } single ? Read(single) : assets.FirstOrDefault();
        // A node with nothing but the single asset gets it as a list of one, so AssetAt(0) finds
        // it too.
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
                    [Keys.CampaignId] = "TestCampaignId",
                    [Keys.DisplayDurationSeconds] = float.Lerp(3, 10, Random.Shared.NextSingle()),
                    [Keys.UseTestTexture] = "true",
                    [Keys.TestTextureIndex] = index,
                    [Keys.TestTextureWidth] = size.Width,
                    [Keys.TestTextureHeight] = size.Height,
                    [Keys.ClickUrl] = TestClickUrls[index % TestClickUrls.Length],
                }),
        ];
}
