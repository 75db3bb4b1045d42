using System.Text.Json.Nodes;

namespace CorvaneVantorSDK;

public sealed class VantorInGameAdTextureInfoDataInternal : VantorInGameAdTextureInfoData
{
    public VantorInGameAdTextureInfoDataInternal(string? sessionId, JsonNode json, VantorInGameAdType adType)
    {
        ArgumentNullException.ThrowIfNull(json);
        textureId = json.Text("texture_id");
        textureSize = new IntSize(json.Int("texture_width"), json.Int("texture_height"));
        surfaces = json.Field("texture_surfaces")
            .ReadEach<VantorInGameAdSurfaceData>(surface => new VantorInGameAdSurfaceDataInternal(sessionId, surface, adType));
    }

    public override string? textureId { get; set; }

    public override IntSize textureSize { get; set; }

    public override List<VantorInGameAdSurfaceData>? surfaces { get; set; }
}
