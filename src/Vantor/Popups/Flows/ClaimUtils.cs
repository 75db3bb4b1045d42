/*
 * Decides from the number of campaigns how a claim begins. Both SelectAndClaimCampaignPrize
 * overloads wrap their popups in a ShowSelection callback and leave the choice to
 * SelectAndClaimCampaignPrizeCustom. True means only that there was something to claim; the
 * outcome comes later, through onClaimCompleted.
 */
using static CorvaneVantorSDK.VantorConnect;

namespace CorvaneVantorSDK;

/// <summary>
/// Claims a prize: the only campaign's at once, else the one that the player picks. False means that there was nothing to claim.
/// Showing the prize, or what went wrong, is left to the caller.
/// </summary>
public static class ClaimUtils
{
    public static bool SelectAndClaimCampaignPrizeCustom(
        string? userId,
        List<VantorCampaign>? campaigns,
        Action<string, List<VantorCampaign>, OnClaimCampaignCompleted?>? showSelection,
        OnClaimCampaignCompleted? onClaimCompleted
    )
    {
        // A missing user id counts as nothing to claim, like a null or empty list. No callback is
        // called then.
        if (string.IsNullOrEmpty(userId) || campaigns is null or [])
            return false;
        // The pattern needs exactly one entry that is not null: [a] is claimed at once, [a, b]
        // goes to the selection.
        if (campaigns is [VantorCampaign only])
            instance.ClaimCampaignPrize(userId, only, onClaimCompleted);
        else
            showSelection?.Invoke(userId, campaigns, onClaimCompleted);
        return true;
    }

    /// <summary>
    /// Here onSelectionPopupHidden is given to the list alone, so with a single campaign it is not
    /// called.
    /// </summary>
    public static bool SelectAndClaimCampaignPrize(
        string? userId,
        List<VantorCampaign>? campaigns,
        VantorCampaignSelectionPopup selectionPopup,
        VantorCampaignPromotionPopup promotionPopup,
        VantorTermsAndConditionsPopup termsAndConditionsPopup,
        OnClaimCampaignCompleted? onClaimCompleted,
        Action? onSelectionPopupHidden
    )
    {
        // Runs before the campaigns are looked at, so a missing popup throws even when the list is
        // empty or holds a single campaign.
        PromotionUtils.RequirePopups(selectionPopup, promotionPopup, termsAndConditionsPopup);
        return SelectAndClaimCampaignPrizeCustom(userId, campaigns, ShowSelection, onClaimCompleted);

        void ShowSelection(string user, List<VantorCampaign> several, OnClaimCampaignCompleted? onClaimed) =>
            selectionPopup.ShowClaim(
                user,
                several,
                promotionPopup,
                onClaimed,
                termsAndConditionsPopup,
                onSelectionPopupHidden,
                VantorPopupConstants.NoSortingOrderOverride
            );
    }

    public static bool SelectAndClaimCampaignPrize(
        string? userId,
        List<VantorCampaign>? campaigns,
        VantorClaimSelectionPopup claimSelectionPopup,
        VantorPromoPopup promoPopup,
        OnClaimCampaignCompleted? onClaimCompleted,
        VantorPopup.OnPopupClosed? onClaimSelectionPopupClosed
    )
    {
        return SelectAndClaimCampaignPrizeCustom(userId, campaigns, ShowSelection, onClaimCompleted);

        // The ignored parameter is onClaimCompleted itself. OnClaimed is passed on in its place,
        // since it must also close the list, and calls onClaimCompleted at its end. A lone
        // campaign opens no list and so does without OnClaimed.
        void ShowSelection(string user, List<VantorCampaign> several, OnClaimCampaignCompleted? _) =>
            claimSelectionPopup.Show(
                several,
                (index, _) => promoPopup.ShowClaim(user, several, index, OnClaimed, onClosed: null),
                onClaimSelectionPopupClosed
            );

        void OnClaimed(VantorCampaignReward? reward, VantorConnectResponseCode responseCode, string message)
        {
            // With any other code the list stays open, and another campaign can be picked.
            if (responseCode == VantorConnectResponseCode.IOk)
                claimSelectionPopup.Hide();
            onClaimCompleted?.Invoke(reward, responseCode, message);
        }
    }
}
