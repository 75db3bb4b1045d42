/*
 * Copies an in-game reward out of its JSON node, all in the constructor, which rejects a null node
 * before it reads any field.
 */
using System.Text.Json.Nodes;
using Keys = CorvaneVantorSDK.VantorConnectInternal.ReturnValueKeys;

namespace CorvaneVantorSDK;

public sealed class VantorInGameRewardDataInternal : VantorInGameRewardData
{
    public VantorInGameRewardDataInternal(JsonNode? json)
    {
        ArgumentNullException.ThrowIfNull(json);
        campaignId = json.Text(Keys.CampaignId);
        campaignName = json.Text(Keys.CampaignName);
        // The nested node goes to a constructor of its own, so this is set to an object here, not
        // to null.
        currency = new VantorInGameCurrencyDataInternal(json.Field(Keys.Currency));
        currencyAmount = json.Int(Keys.CurrencyAmount);
    }

    public override string? campaignId { get; set; }
    public override string? campaignName { get; set; }
    public override VantorInGameCurrencyData? currency { get; set; }
    public override int currencyAmount { get; set; }
}
