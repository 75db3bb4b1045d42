/*
 * Configure lets _common fill the shared parts and then writes a single description.
 * GetDescription picks its text by redemption method and, for codes, by whether there is a logo.
 * The static methods need no row, just the entry.
 */
namespace CorvaneVantorSDK;

/// <summary>A narrow row, which tells prize, expiry and code in one text.</summary>
public class VantorCampaignHistoryItemPortrait : VantorCampaignHistoryItemBase
{
    /// <summary>
    /// Keys of the localized formats. The first two take prize, expiry and code in that order; the
    /// last takes prize and expiry.
    /// </summary>
    public const string CodeFormatLogoKey = "HISTORY_ITEM_PORTRAIT_FORMAT_CODE";
    public const string CodeFormatNoLogoKey = "HISTORY_ITEM_PORTRAIT_FORMAT_CODE_NO_LOGO";
    public const string FormatKey = "HISTORY_ITEM_PORTRAIT_FORMAT_URL";

    /// <summary>
    /// Must be set in the layout, as it is used without a null check.
    /// </summary>
    public VantorCampaignHistoryItemCommon _common = null!;
    public Label? _descriptionText;

    public static string GetDescription(VantorCampaignHistory reward)
    {
        string expiration = VantorCampaignHistoryItemCommon.GetExpiration(reward);
        return RedemptionUtils.IsCodeRedemptionMethod(reward.redemptionMethod)
            ? GetCodeDescription(reward, expiration)
            : GetUrlDescription(reward, expiration);
    }

    public static string GetUrlDescription(VantorCampaignHistory reward, string expiration) =>
        PopupTexts.Format(FormatKey, reward.prizeName, expiration);

    /// <summary>
    /// Both formats get the same arguments, so they differ in wording alone: an entry with a logo
    /// uses CodeFormatLogoKey, one without uses CodeFormatNoLogoKey.
    /// </summary>
    public static string GetCodeDescription(VantorCampaignHistory reward, string expiration) =>
        PopupTexts.Format(reward.hasLogo ? CodeFormatLogoKey : CodeFormatNoLogoKey, reward.prizeName, expiration, reward.redemptionCode);

    public override void Configure(int index, VantorCampaignHistoryItemData data)
    {
        ArgumentNullException.ThrowIfNull(data);
        _common.Configure(data);
        UpdateDescriptionText(data);
    }

    public override void Release() => _common.Release();

    protected virtual void UpdateDescriptionText(VantorCampaignHistoryItemData data) =>
        _descriptionText.Live()?.Text = GetDescription(data.Reward);
}
