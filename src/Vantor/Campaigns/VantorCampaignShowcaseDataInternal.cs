/*
 * Reads the advertised name, id and picture address from a backend record once, and leaves the
 * loading to RecordMedia, which answers inside the call when the address is null or empty.
 */
using System.Text.Json.Nodes;
using Keys = CorvaneVantorSDK.VantorConnectInternal.ReturnValueKeys;

namespace CorvaneVantorSDK;

public sealed class VantorCampaignShowcaseDataInternal(JsonNode? json) : VantorCampaignShowcaseData
{
    private readonly string? _campaignImageUrl = json.Text(Keys.CampaignPromoImage);

    public override string? id { get; set; } = json.Text(Keys.CampaignId);
    public override string? campaignName { get; set; } = json.Text(Keys.CampaignName);

    public override void GetTexture(string? cookie, VantorConnect.OnTextureGet? onGet) =>
        RecordMedia.GetTexture(_campaignImageUrl, cookie, onGet);
}
