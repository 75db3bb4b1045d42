/*
 * Opens the claim popup for a won reward. Show wraps the terms and QR code popups in callbacks and
 * passes them to ShowCustom, which packs them with the user and reward into the data for the base
 * class's Show.
 */
namespace CorvaneVantorSDK;

/// <summary>A prize that was won, and how to redeem it.</summary>
public class VantorCampaignClaimPopup
    : VantorPopupBase<VantorCampaignClaimPopupView, VantorCampaignClaimPopupContent, VantorCampaignClaimPopupContentData>
{
    public virtual void Show(
        string? userId,
        IVantorReward reward,
        VantorTermsAndConditionsPopup termsAndConditionsPopup,
        VantorQrCodePopup? qrCodePopup,
        Action? onHidden,
        int sortingOrderOverride
    )
    {
        // The terms popup is required, and a missing one throws before anything opens. The QR code
        // popup is optional; without it, ShowQrCode does nothing.
        ArgumentNullException.ThrowIfNull(termsAndConditionsPopup.Live(), nameof(termsAndConditionsPopup));
        ShowCustom(userId, reward, ShowTerms, ShowQrCode, onHidden, sortingOrderOverride);

        // Checked again at the press, because the popup may have gone since the prize was shown.
        void ShowTerms(IVantorReward prize) =>
            termsAndConditionsPopup.Live()?.Show(prize, null, VantorPopupConstants.NoSortingOrderOverride);

        void ShowQrCode(string? winner, IVantorReward prize) =>
            qrCodePopup.Live()?.Show(winner, prize, null, VantorPopupConstants.NoSortingOrderOverride);
    }

    public virtual void ShowCustom(
        string? userId,
        IVantorReward reward,
        Action<IVantorReward>? onTermsAndConditions,
        Action<string?, IVantorReward>? onQrCodeRedeem,
        Action? onHidden,
        int sortingOrderOverride
    ) =>
        Show(new VantorCampaignClaimPopupContentData(userId, reward, onTermsAndConditions, onQrCodeRedeem), onHidden, sortingOrderOverride);
}
