/*
 * Show, ShowCustom and ShowEmpty all end in the base Show with one content data object. Show
 * supplies the row actions itself, opening the claim popup or the terms popup, while ShowCustom
 * leaves them to the caller. ShowEmpty has neither entries nor actions.
 */
namespace CorvaneVantorSDK;

/// <summary>The prizes that the player has claimed. It stays open under what its rows lead to.</summary>
public class VantorCampaignHistoryPopup
    : VantorPopupBase<VantorCampaignHistoryPopupView, VantorCampaignHistoryPopupContent, VantorCampaignHistoryPopupContentData>
{
    public virtual void Show(
        string? userId,
        IReadOnlyList<VantorCampaignHistory>? history,
        VantorCampaignClaimPopup claimPopup,
        VantorTermsAndConditionsPopup termsAndConditionsPopup,
        VantorQrCodePopup? qrCodePopup,
        Action? onHidden,
        int sortingOrderOverride
    )
    {
        // The name is given explicitly, since the checked expression is a call and would otherwise
        // appear in the exception as the parameter's name.
        ArgumentNullException.ThrowIfNull(claimPopup.Live(), nameof(claimPopup));
        ArgumentNullException.ThrowIfNull(termsAndConditionsPopup.Live(), nameof(termsAndConditionsPopup));
        ShowCustom(userId, history, ShowPrize, ShowTerms, onHidden, sortingOrderOverride);

        // Runs at a later click, when the popup may be gone, so it is checked again. No onHidden
        // is passed on: the caller's onHidden belongs to the history popup, not to what opens
        // above it.
        void ShowPrize(string? winner, VantorCampaignHistory entry) =>
            claimPopup.Live()?.Show(winner, entry, termsAndConditionsPopup, qrCodePopup, null, VantorPopupConstants.NoSortingOrderOverride);

        void ShowTerms(VantorCampaignHistory entry) =>
            termsAndConditionsPopup.Live()?.Show(entry, null, VantorPopupConstants.NoSortingOrderOverride);
    }

    public virtual void ShowEmpty(Action? onHidden, int sortingOrderOverride) =>
        Show(VantorCampaignHistoryPopupContentData.Empty(), onHidden, sortingOrderOverride);

    public virtual void ShowCustom(
        string? userId,
        IReadOnlyList<VantorCampaignHistory>? history,
        Action<string?, VantorCampaignHistory>? onRedeem,
        Action<VantorCampaignHistory>? onTermsAndConditions,
        Action? onHidden,
        int sortingOrderOverride
    ) => Show(new VantorCampaignHistoryPopupContentData(userId, history, onRedeem, onTermsAndConditions), onHidden, sortingOrderOverride);
}
