/*
 * Joins the backend's answer to a claim with the campaign that was claimed. Prize texts, code,
 * address and media come from the answer when the object is built; terms and in-game reward are
 * read from the campaign on each access. The confirmation members are constants, because that
 * progress is tracked on VantorCampaignHistoryInternal, which shares this class's
 * NoTimestampValue.
 */
using System.Text.Json.Nodes;
using Keys = CorvaneVantorSDK.VantorConnectInternal.ReturnValueKeys;

namespace CorvaneVantorSDK;

public sealed class VantorCampaignRewardInternal(VantorCampaign campaign, JsonNode? campaignRewardJSON) : VantorCampaignReward
{
    /// <summary>The time of what has not happened.</summary>
    public const long NoTimestampValue = long.MinValue;

    /// <summary>
    /// The prize's own media, read from other keys than the campaign's promo picture and video, so
    /// the two records can show different pictures.
    /// </summary>
    private readonly string? _rewardImageURL = campaignRewardJSON.NullableText(Keys.PrizeImage);
    private readonly string? _rewardVideoURL = campaignRewardJSON.NullableText(Keys.PrizeVideo);
    private readonly bool _rewardVideoLooping = campaignRewardJSON.IsTrue(Keys.PrizeVideoLooping);

    public override VantorCampaign campaign { get; set; } = campaign;
    /// <summary>
    /// Comes from the answer, not from campaign.id, so the two need not be equal when the answer
    /// lacks the field.
    /// </summary>
    public override string? id { get; set; } = campaignRewardJSON.Text(Keys.CampaignId);
    public override string? prizeName { get; set; } = campaignRewardJSON.Text(Keys.PrizeName);
    public override string? prizeDescription { get; set; } = campaignRewardJSON.Text(Keys.PrizeDescription);
    public override string? winningMessage { get; set; } = campaignRewardJSON.Text(Keys.WinningMessage);
    /// <summary>
    /// Null when the answer has no code, so code that shows it must check first.
    /// </summary>
    public override string? redemptionCode { get; set; } = campaignRewardJSON.NullableText(Keys.RedemptionCode);
    public override string? redemptionURL { get; set; } = campaignRewardJSON.NullableText(Keys.RedemptionUrl);
    public override string? redemptionSteps { get; set; } = campaignRewardJSON.Text(Keys.RedemptionSteps);
    public override bool alreadyClaimed { get; set; } = campaignRewardJSON.IsTrue(Keys.AlreadyClaimed);
    public override VantorRedemptionDisplayFlags redemptionDisplayFlags { get; set; } =
        RedemptionUtils.ParseRedemptionDisplayFlags(campaignRewardJSON);
    /// <summary>
    /// Read from the answer, and falls back to URL_CODE when the text names no known method; the
    /// campaign's own method is not consulted.
    /// </summary>
    public override VantorRedemptionMethod redemptionMethod { get; set; } =
        RedemptionUtils.ParseRedemptionMethod(campaignRewardJSON.Text(Keys.RedemptionMethod));

    public override bool hasImageMedia => _rewardImageURL != null;
    public override bool hasVideoMedia => _rewardVideoURL != null;
    /// <summary>
    /// Read through the property each time, so setting another campaign changes the terms and the
    /// in-game reward with it. A null campaign makes both throw.
    /// </summary>
    public override string? termsAndConditions => campaign.termsAndConditions;
    public override VantorInGameRewardData? inGameRewardForRedemption => campaign.inGameRewardForRedemption;
    /// <summary>
    /// Each flag must agree with its timestamp: false goes with NoTimestampValue, the same pairing
    /// that the history entry works out.
    /// </summary>
    public override bool redemptionConfirmed => false;
    public override long redemptionConfirmedTimestamp => NoTimestampValue;
    public override bool inGameRewardForRedemptionClaimed => false;
    public override long inGameRewardForRedemptionClaimTimestamp => NoTimestampValue;

    public string? GetRewardImageURL() => _rewardImageURL;

    public string? GetRewardVideoURL() => _rewardVideoURL;

    public bool GetRewardVideoLooping() => _rewardVideoLooping;

    public override void GetTexture(string? cookie, VantorConnect.OnTextureGet? onGet) =>
        RecordMedia.GetTexture(_rewardImageURL, cookie, onGet);

    public override void GetVideoURL(string? cookie, VantorConnect.OnVideoGet? onGet) =>
        RecordMedia.GetVideoURL(_rewardVideoURL, _rewardVideoLooping, cookie, onGet);

    /// <summary>
    /// Deletes only the prize's files; the campaign's pictures and video are removed by its own
    /// ClearCache.
    /// </summary>
    public override void ClearCache()
    {
        VantorAssetCache.DeleteTextureFromDiskCache(_rewardImageURL);
        VantorAssetCache.DeleteVideoFromDiskCache(_rewardVideoURL);
    }
}
