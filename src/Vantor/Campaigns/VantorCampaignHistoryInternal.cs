/*
 * Reads an earlier prize from one record of the backend's reply, once, when the object is built.
 * The media addresses stay private and fixed, while the other values can be set later.
 * Confirmation and claim are not stored as flags: they are worked out from two timestamps, which
 * the two Set methods move forward. Pictures and videos go through RecordMedia, which needs the
 * running facade only when there is an address to load.
 */
using System.Text.Json.Nodes;
using Keys = CorvaneVantorSDK.VantorConnectInternal.ReturnValueKeys;

namespace CorvaneVantorSDK;

public sealed class VantorCampaignHistoryInternal(JsonNode? campaignHistoryJSON) : VantorCampaignHistory
{
    /// <inheritdoc cref="VantorCampaignRewardInternal.NoTimestampValue"/>
    public const long NoTimestampValue = VantorCampaignRewardInternal.NoTimestampValue;

    /// <summary>
    /// Null stands for no picture, and hasImageMedia rests on that, so an empty string here would
    /// count as a picture.
    /// </summary>
    private readonly string? _promoImageURL = campaignHistoryJSON.NullableText(Keys.PrizeImage);
    private readonly string? _logoImageURL = campaignHistoryJSON.NullableText(Keys.CampaignLogoImage);
    private readonly string? _promoVideoURL = campaignHistoryJSON.NullableText(Keys.PrizeVideo);
    private readonly bool _promoVideoLooping = campaignHistoryJSON.IsTrue(Keys.PrizeVideoLooping);

    public override string? id { get; set; } = campaignHistoryJSON.Text(Keys.CampaignId);
    public override string? termsAndConditions { get; set; } = campaignHistoryJSON.Text(Keys.TermsAndConditions);
    public override string? redemptionCode { get; set; } = campaignHistoryJSON.NullableText(Keys.RedemptionCode);
    public override long claimTimestamp { get; set; } = campaignHistoryJSON.Ticks(Keys.ClaimTimestamp);
    public override string? campaignName { get; set; } = campaignHistoryJSON.Text(Keys.CampaignName);
    public override string? prizeName { get; set; } = campaignHistoryJSON.Text(Keys.PrizeName);
    public override string? prizeDescription { get; set; } = campaignHistoryJSON.Text(Keys.PrizeDescription);
    public override string? winningMessage { get; set; } = campaignHistoryJSON.Text(Keys.WinningMessage);
    public override string? redemptionURL { get; set; } = campaignHistoryJSON.NullableText(Keys.RedemptionUrl);
    public override string? redemptionSteps { get; set; } = campaignHistoryJSON.Text(Keys.RedemptionSteps);
    /// <summary>
    /// The flags are fields of the entry itself, so the whole record is passed; the in-game reward
    /// below is a nested record and is picked out first.
    /// </summary>
    public override VantorRedemptionDisplayFlags redemptionDisplayFlags { get; set; } =
        RedemptionUtils.ParseRedemptionDisplayFlags(campaignHistoryJSON);
    public override VantorRedemptionMethod redemptionMethod { get; set; } =
        RedemptionUtils.ParseRedemptionMethod(campaignHistoryJSON.Text(Keys.RedemptionMethod));
    public override long start { get; set; } = campaignHistoryJSON.Ticks(Keys.StartDate);
    public override long end { get; set; } = campaignHistoryJSON.Ticks(Keys.EndDate);
    /// <summary>
    /// Null when the record has no reward or its amount is below 1, which also keeps the entry from
    /// ever becoming claimable unless a reward is set later.
    /// </summary>
    public override VantorInGameRewardData? inGameRewardForRedemption { get; set; } =
        RedemptionUtils.ParseInGameReward(campaignHistoryJSON.Field(Keys.InGameReward));
    /// <summary>
    /// The default must be NoTimestampValue, because redemptionConfirmed compares with it; with
    /// another default, an entry without the field would read as confirmed.
    /// </summary>
    public override long redemptionConfirmedTimestamp { get; set; } =
        campaignHistoryJSON.Ticks(Keys.RedemptionConfirmedTimestamp, NoTimestampValue);
    public override long inGameRewardForRedemptionClaimTimestamp { get; set; } =
        campaignHistoryJSON.Ticks(Keys.InGameRewardClaimTimestamp, NoTimestampValue);

    public override bool hasImageMedia => _promoImageURL != null;
    public override bool hasVideoMedia => _promoVideoURL != null;
    public override bool hasLogo => _logoImageURL != null;
    /// <summary>
    /// Any value but NoTimestampValue counts as confirmed, even 0.
    /// </summary>
    public override bool redemptionConfirmed => redemptionConfirmedTimestamp != NoTimestampValue;
    public override bool inGameRewardForRedemptionClaimed => inGameRewardForRedemptionClaimTimestamp != NoTimestampValue;
    /// <summary>
    /// With a reward, a confirmed time of 1000 and a claim time of NoTimestampValue this is true;
    /// setting the claim time to 2000 makes it false. Without a confirmed time it is false whatever
    /// the claim time says.
    /// </summary>
    public override bool inGameRewardForRedemptionClaimable =>
        inGameRewardForRedemption != null && redemptionConfirmed && !inGameRewardForRedemptionClaimed;

    /// <summary>
    /// Changes this object only and sends nothing to the backend. Passing NoTimestampValue makes
    /// the entry unconfirmed again.
    /// </summary>
    public void SetRedemptionConfirmedTimestamp(long timestamp) => redemptionConfirmedTimestamp = timestamp;

    /// <summary>
    /// Ends the claimable state at once, so a later check on this same object does not pay the
    /// reward a second time.
    /// </summary>
    public void SetInGameRewardForRedemptionClaimTimestamp(long timestamp) => inGameRewardForRedemptionClaimTimestamp = timestamp;

    /// <summary>
    /// Without an address the callback runs inside this call with a null texture, so the caller's
    /// state must be ready before it asks.
    /// </summary>
    public override void GetTexture(string? cookie, VantorConnect.OnTextureGet? onGet) =>
        RecordMedia.GetTexture(_promoImageURL, cookie, onGet);

    public override void GetVideoURL(string? cookie, VantorConnect.OnVideoGet? onGet) =>
        RecordMedia.GetVideoURL(_promoVideoURL, _promoVideoLooping, cookie, onGet);

    public override void GetLogoTexture(string? cookie, VantorConnect.OnTextureGet? onGet) =>
        RecordMedia.GetTexture(_logoImageURL, cookie, onGet);

    /// <summary>
    /// Covers the logo too, which has its own address beside the prize picture and video. The
    /// addresses are kept, so a later request can load the media again.
    /// </summary>
    public override void ClearCache()
    {
        VantorAssetCache.DeleteTextureFromDiskCache(_promoImageURL);
        VantorAssetCache.DeleteTextureFromDiskCache(_logoImageURL);
        VantorAssetCache.DeleteVideoFromDiskCache(_promoVideoURL);
    }
}
