/*
 * Reads a campaign from the backend's record when the object is built, and refuses a record that
 * is missing or a plain value. Other absent fields do not stop it: they take the defaults of the
 * JSON helpers and RedemptionUtils. The media addresses are fixed at that point, and the methods
 * hand them to RecordMedia for loading or to VantorAssetCache for deleting.
 */
using System.Text.Json.Nodes;
using Keys = CorvaneVantorSDK.VantorConnectInternal.ReturnValueKeys;

namespace CorvaneVantorSDK;

public sealed class VantorCampaignInternal(JsonNode? campaignJSON) : VantorCampaign
{
    private readonly string? _promoImageURL = campaignJSON.NullableText(Keys.CampaignPromoImage);
    private readonly string? _promoVideoURL = campaignJSON.NullableText(Keys.CampaignPromoVideo);
    private readonly bool _promoVideoLooping = campaignJSON.IsTrue(Keys.CampaignPromoVideoLooping);
    private readonly string? _boxImageURL = campaignJSON.NullableText(Keys.CampaignBoxImage);

    /// <summary>
    /// ReadId can throw, so building a campaign can fail; code that reads a list of them has to
    /// expect an ArgumentException.
    /// </summary>
    public override string id { get; set; } = ReadId(campaignJSON);
    public override string? termsAndConditions { get; set; } = campaignJSON.Text(Keys.TermsAndConditions);
    public override string? campaignName { get; set; } = campaignJSON.Text(Keys.CampaignName);
    public override string? campaignDescription { get; set; } = campaignJSON.Text(Keys.CampaignDescription);
    public override long start { get; set; } = campaignJSON.Ticks(Keys.StartDate);
    public override long end { get; set; } = campaignJSON.Ticks(Keys.EndDate);
    public override VantorRedemptionMethod redemptionMethod { get; set; } =
        RedemptionUtils.ParseRedemptionMethod(campaignJSON.Text(Keys.RedemptionMethod));
    public override VantorInGameRewardData? inGameRewardForRedemption { get; set; } =
        RedemptionUtils.ParseInGameReward(campaignJSON.Field(Keys.InGameReward));

    /// <summary>
    /// Goes by the promo picture alone; a campaign with only a box picture has no image media.
    /// </summary>
    public override bool hasImageMedia => _promoImageURL != null;
    public override bool hasVideoMedia => _promoVideoURL != null;

    public string? GetPromoImageURL() => _promoImageURL;

    public string? GetPromoVideoURL() => _promoVideoURL;

    public bool GetPromoVideoLooping() => _promoVideoLooping;

    public override void GetTexture(string? cookie, VantorConnect.OnTextureGet? onGet) =>
        RecordMedia.GetTexture(_promoImageURL, cookie, onGet);

    public override void GetVideoURL(string? cookie, VantorConnect.OnVideoGet? onGet) =>
        RecordMedia.GetVideoURL(_promoVideoURL, _promoVideoLooping, cookie, onGet);

    /// <summary>
    /// The facade's box is the fallback, given at once when the campaign has no box address and
    /// passed to the cache along with the address otherwise. Any missing link in the chain makes
    /// the fallback null, so the receiver must accept null.
    /// </summary>
    public override void GetBoxTexture(string? cookie, VantorConnect.OnTextureGet? onGet) =>
        RecordMedia.GetTexture(_boxImageURL, cookie, onGet, VantorConnect.instance.Live()?.defaultPrizeBox.Live()?.Texture);

    /// <summary>
    /// The default prize box is left alone, since it belongs to the facade and not to this
    /// campaign.
    /// </summary>
    public override void ClearCache()
    {
        VantorAssetCache.DeleteTextureFromDiskCache(_promoImageURL);
        VantorAssetCache.DeleteTextureFromDiskCache(_boxImageURL);
        VantorAssetCache.DeleteVideoFromDiskCache(_promoVideoURL);
    }

    private static string ReadId(JsonNode? campaignJSON)
    {
        // Only null and plain values such as a number or a string are refused here; an object
        // without an id gets through.
        if (campaignJSON is null or JsonValue)
            throw new ArgumentException("A plain value is no campaign.", nameof(campaignJSON));
        // A member that is there but null is told apart from one that is absent: the first gives
        // ReturnValues.Null, the second goes on to Text and ends as "" if that gives null. The id
        // itself is therefore never null after construction.
        if (campaignJSON.HasMember(Keys.CampaignId) && campaignJSON.Field(Keys.CampaignId) == null)
            return VantorConnectInternal.ReturnValues.Null;
        return campaignJSON.Text(Keys.CampaignId) ?? "";
    }
}
