/*
 * Opens a list of campaigns and passes the pick on to the promotion popup, in an accept or a claim
 * flow. Both flows give ShowCustom a local Select, which opens the promotion over a selection that
 * is still showing. The selection hides when the promotion reports an accept or a successful
 * claim.
 */
namespace CorvaneVantorSDK;

/// <summary>A list of campaigns. The chosen one opens in the promotion popup, and this one closes when that has done its work.</summary>
public class VantorCampaignSelectionPopup
    : VantorPopupBase<VantorCampaignSelectionPopupView, VantorCampaignSelectionPopupContent, VantorCampaignSelectionPopupContentData>
{
    public virtual void ShowAccept(
        IReadOnlyList<VantorCampaign>? campaigns,
        VantorCampaignPromotionPopup promotionPopup,
        VantorTermsAndConditionsPopup termsAndConditionsPopup,
        Action? onHidden,
        int sortingOrderOverride
    )
    {
        // Throws before anything is shown, where otherwise a pick would silently do nothing.
        ArgumentNullException.ThrowIfNull(promotionPopup.Live(), nameof(promotionPopup));
        ShowCustom(PopupTexts.Get("PROMO_SELECTION_TITLE"), campaigns, Select, onHidden, sortingOrderOverride);

        // Checks Live again, because the promotion popup can go away between the showing and the
        // pick.
        void Select(IReadOnlyList<VantorCampaign> list, int index) =>
            promotionPopup
                .Live()
                ?.ShowAccept(
                    list,
                    index,
                    _ => this.Live()?.Hide(),
                    termsAndConditionsPopup,
                    null,
                    VantorPopupConstants.NoSortingOrderOverride
                );
    }

    public virtual void ShowClaim(
        string? userId,
        IReadOnlyList<VantorCampaign>? campaigns,
        VantorCampaignPromotionPopup promotionPopup,
        VantorConnect.OnClaimCampaignCompleted? onClaimCompleted,
        VantorTermsAndConditionsPopup termsAndConditionsPopup,
        Action? onHidden,
        int sortingOrderOverride
    )
    {
        ArgumentNullException.ThrowIfNull(promotionPopup.Live(), nameof(promotionPopup));
        ShowCustom(PopupTexts.Get("CLAIM_SELECTION_TITLE"), campaigns, Select, onHidden, sortingOrderOverride);

        // Passes Complete in place of the caller's callback, so that this popup can react to the
        // result first.
        void Select(IReadOnlyList<VantorCampaign> list, int index) =>
            promotionPopup
                .Live()
                ?.ShowClaim(userId, list, index, Complete, termsAndConditionsPopup, null, VantorPopupConstants.NoSortingOrderOverride);

        void Complete(VantorCampaignReward? reward, VantorConnectResponseCode responseCode, string message)
        {
            // A failed claim leaves the selection open for another try. The caller's callback runs
            // either way, even when this popup is gone.
            if (responseCode == VantorConnectResponseCode.IOk && IsAlive)
                Hide();
            onClaimCompleted?.Invoke(reward, responseCode, message);
        }
    }

    /// <summary>
    /// Nothing here hides the popup after a pick; that is left to onCampaignSelect.
    /// </summary>
    public virtual void ShowCustom(
        string? title,
        IReadOnlyList<VantorCampaign>? campaigns,
        Action<IReadOnlyList<VantorCampaign>, int>? onCampaignSelect,
        Action? onHidden,
        int sortingOrderOverride
    ) => Show(new VantorCampaignSelectionPopupContentData(title, campaigns, onCampaignSelect), onHidden, sortingOrderOverride);
}
