/*
 * The landscape and portrait rows call Configure to fill the parts they share: logo, campaign name
 * and the two buttons. Release lets the logo go and must be called when the row is no longer
 * shown. The parts are optional, and a missing one is skipped.
 */
namespace CorvaneVantorSDK;

/// <summary>What a row of the history has in both orientations.</summary>
public class VantorCampaignHistoryItemCommon : Component
{
    public SceneObject? _logoContainer;
    public VantorImageViewBase? _logoImageView;
    public Label? _campaignNameText;
    public VantorButton? _redeemButton;
    public Label? _redeemButtonText;
    public VantorButton? _termsAndConditionsButton;

    /// <summary>
    /// The logo view that was last configured, or null if the entry has no logo, so that Release
    /// touches a view just when it was put to use.
    /// </summary>
    private VantorImageViewBase? _activeLogoImageView;

    public static string GetExpiration(VantorCampaignHistory reward) => PopupTexts.Moment(reward.end);

    public virtual void Configure(VantorCampaignHistoryItemData data)
    {
        ArgumentNullException.ThrowIfNull(data);
        UpdateLogo(data.Reward);
        UpdateCampaignNameText(data.Reward);
        UpdateRedeemButton(data);
        UpdateTermsAndConditionsButton(data);
    }

    public virtual void Release()
    {
        _activeLogoImageView.Live()?.Release();
        _activeLogoImageView = null;
    }

    protected virtual void UpdateLogo(VantorCampaignHistory reward)
    {
        // A row can be filled again without a release in between, so the former logo is let go
        // before another is asked for.
        Release();
        _logoContainer.Live()?.Active = reward.hasLogo;
        _activeLogoImageView = reward.hasLogo ? _logoImageView : null;
        _activeLogoImageView.Live()?.Configure(reward.id, reward.GetLogoTexture);
    }

    protected virtual void UpdateCampaignNameText(VantorCampaignHistory reward) =>
        _campaignNameText.Live()?.Text = reward.campaignName ?? "";

    protected virtual void UpdateRedeemButton(VantorCampaignHistoryItemData data)
    {
        // The listener captures this entry's data, so it has to be set anew whenever the row gets
        // another entry.
        _redeemButton.Live()?.SetListener(() => data.OnRedeem?.Invoke(data.UserId, data.Reward));
        // A confirmed redemption changes the label alone; a click still calls OnRedeem.
        _redeemButtonText
            .Live()
            ?.Text = PopupTexts.Get(data.Reward.redemptionConfirmed ? "HISTORY_ITEM_REDEEM_BUTTON_REDEEMED" : "HISTORY_ITEM_REDEEM_BUTTON");
    }

    protected virtual void UpdateTermsAndConditionsButton(VantorCampaignHistoryItemData data) =>
        _termsAndConditionsButton.Live()?.SetListener(() => data.OnTermsAndConditions?.Invoke(data.Reward));
}
