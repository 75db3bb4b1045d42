/*
 * Turns one JSON node into a texture's id, pixel size and surfaces, passing the session id and ad
 * type down to each surface, which builds its ads with them.
 */
using System.Text.Json.Nodes;
using Keys = CorvaneVantorSDK.VantorConnectInternal.ReturnValueKeys;

namespace CorvaneVantorSDK;

public sealed class VantorInGameAdTextureInfoDataInternal : VantorInGameAdTextureInfoData
{
    public VantorInGameAdTextureInfoDataInternal(string? sessionId, JsonNode json, VantorInGameAdType adType)
    {
        ArgumentNullException.ThrowIfNull(json);
        textureId = json.Text(Keys.TextureId);
        textureSize = new IntSize(json.Int(Keys.TextureWidth), json.Int(Keys.TextureHeight));
        // The type argument is spelled out because the lambda makes the derived class, while the
        // list is of the abstract one.
        surfaces = json.Field(Keys.TextureSurfaces)
            .ReadPresent<VantorInGameAdSurfaceData>(surface => new VantorInGameAdSurfaceDataInternal(sessionId, surface, adType));
    }

    public override string? textureId { get; set; }

    public override IntSize textureSize { get; set; }

    public override List<VantorInGameAdSurfaceData>? surfaces { get; set; }
}
