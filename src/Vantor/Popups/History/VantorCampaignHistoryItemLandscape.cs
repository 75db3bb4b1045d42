/*
 * A wide row with separate labels for prize, expiry and code. Configure first lets _common fill
 * the shared parts, then sets its own labels; Release has just _common to clear, as the labels
 * hold nothing that must be given back.
 */
namespace CorvaneVantorSDK;

public class VantorCampaignHistoryItemLandscape : VantorCampaignHistoryItemBase
{
    /// <summary>
    /// Must be set in the layout: unlike the labels, it is used without a null check.
    /// </summary>
    public VantorCampaignHistoryItemCommon _common = null!;
    public Label? _prizeNameText;
    public Label? _expirationText;
    public SceneObject? _redemptionCodeContainer;
    public Label? _redemptionCodeText;

    public override void Configure(int index, VantorCampaignHistoryItemData data)
    {
        ArgumentNullException.ThrowIfNull(data);
        _common.Configure(data);
        UpdatePrizeNameText(data.Reward);
        UpdateExpirationText(data.Reward);
        UpdateRedemptionCode(data.Reward);
    }

    public override void Release() => _common.Release();

    protected virtual void UpdatePrizeNameText(VantorCampaignHistory reward) => _prizeNameText.Live()?.Text = reward.prizeName ?? "";

    protected virtual void UpdateExpirationText(VantorCampaignHistory reward) =>
        _expirationText.Live()?.Text = VantorCampaignHistoryItemCommon.GetExpiration(reward);

    protected virtual void UpdateRedemptionCode(VantorCampaignHistory reward)
    {
        // The redemption method decides, not the code itself: a code method with a null code still
        // shows the container, with an empty text.
        bool hasCode = RedemptionUtils.IsCodeRedemptionMethod(reward.redemptionMethod);
        _redemptionCodeContainer.Live()?.Active = hasCode;
        if (hasCode)
            _redemptionCodeText.Live()?.Text = reward.redemptionCode ?? "";
    }
}
