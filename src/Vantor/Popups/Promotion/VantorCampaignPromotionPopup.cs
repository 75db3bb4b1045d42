/*
 * Opens the promotion popup for a list of campaigns, to accept or to claim. ShowAcceptCustom and
 * ShowClaimCustom pack the arguments into content data and pass them to the inherited Show.
 * ShowAccept and ShowClaim go through them, adding callbacks that hide the popup and a terms link
 * that opens the given terms popup.
 */
namespace CorvaneVantorSDK;

/// <summary>Campaigns to page through, with a button that accepts the one on show or claims its prize.</summary>
public class VantorCampaignPromotionPopup
    : VantorPopupBase<VantorCampaignPromotionPopupView, VantorCampaignPromotionPopupContent, VantorCampaignPromotionPopupContentData>
{
    public virtual void ShowAccept(
        IReadOnlyList<VantorCampaign>? campaigns,
        int startingCampaignIndex,
        Action<VantorCampaign>? onAccept,
        VantorTermsAndConditionsPopup termsAndConditionsPopup,
        Action? onHidden,
        int sortingOrderOverride
    )
    {
        ShowAcceptCustom(campaigns, startingCampaignIndex, Accept, TermsIn(termsAndConditionsPopup), onHidden, sortingOrderOverride);

        // Hides first, so that the caller's callback runs when the popup is already leaving. The
        // callback is invoked even if the popup no longer exists.
        void Accept(VantorCampaign campaign)
        {
            if (IsAlive)
                Hide();
            onAccept?.Invoke(campaign);
        }
    }

    /// <summary>A claim that fails leaves it open.</summary>
    public virtual void ShowClaim(
        string? userId,
        IReadOnlyList<VantorCampaign>? campaigns,
        int startingCampaignIndex,
        VantorConnect.OnClaimCampaignCompleted? onClaimCompleted,
        VantorTermsAndConditionsPopup termsAndConditionsPopup,
        Action? onHidden,
        int sortingOrderOverride
    )
    {
        ShowClaimCustom(
            userId,
            campaigns,
            startingCampaignIndex,
            Complete,
            TermsIn(termsAndConditionsPopup),
            onHidden,
            sortingOrderOverride
        );

        void Complete(VantorCampaignReward? reward, VantorConnectResponseCode responseCode, string message)
        {
            // The answer comes after the request, when the popup may have been destroyed, so it is
            // hidden only if it still lives. Success hides it whichever campaign is then on show.
            if (responseCode == VantorConnectResponseCode.IOk && IsAlive)
                Hide();
            onClaimCompleted?.Invoke(reward, responseCode, message);
        }
    }

    /// <summary>
    /// Passes onAccept on as given, without the Hide that ShowAccept puts before it, and lets the
    /// caller decide what the terms link does.
    /// </summary>
    public virtual void ShowAcceptCustom(
        IReadOnlyList<VantorCampaign>? campaigns,
        int startingCampaignIndex,
        Action<VantorCampaign>? onAccept,
        Action<VantorCampaign>? onTermsAndConditions,
        Action? onHidden,
        int sortingOrderOverride
    ) =>
        Show(
            VantorCampaignPromotionPopupContentData.Accept(null, campaigns, startingCampaignIndex, onAccept, onTermsAndConditions),
            onHidden,
            sortingOrderOverride
        );

    /// <summary>
    /// Here too the callback goes on unwrapped: the Hide after a successful claim belongs to
    /// ShowClaim.
    /// </summary>
    public virtual void ShowClaimCustom(
        string? userId,
        IReadOnlyList<VantorCampaign>? campaigns,
        int startingCampaignIndex,
        VantorConnect.OnClaimCampaignCompleted? onClaimCompleted,
        Action<VantorCampaign>? onTermsAndConditions,
        Action? onHidden,
        int sortingOrderOverride
    ) =>
        Show(
            VantorCampaignPromotionPopupContentData.Claim(userId, campaigns, startingCampaignIndex, onClaimCompleted, onTermsAndConditions),
            onHidden,
            sortingOrderOverride
        );

    private static Action<VantorCampaign> TermsIn(VantorTermsAndConditionsPopup termsAndConditionsPopup)
    {
        // Checked while the arguments are being built, so a missing terms popup throws before
        // anything is shown rather than at a later click.
        ArgumentNullException.ThrowIfNull(termsAndConditionsPopup.Live(), nameof(termsAndConditionsPopup));
        // Looked up again at the click, since the terms popup may have been destroyed meanwhile;
        // the click then does nothing.
        return campaign => termsAndConditionsPopup.Live()?.Show(campaign, null, VantorPopupConstants.NoSortingOrderOverride);
    }
}
