/*
 * Chooses by number between showing one campaign and offering a list. PromoteCampaignsCustom makes
 * the choice and calls one of two callbacks; the PromoteCampaigns overloads supply callbacks that
 * open their own kind of popup. True doesn't mean that the player accepted anything, only that
 * there were campaigns.
 */
using static CorvaneVantorSDK.VantorPopupConstants;

namespace CorvaneVantorSDK;

/// <summary>Advertises campaigns: one is shown at once, several are first offered in a list. False means that there was none.</summary>
public static class PromotionUtils
{
    public static bool PromoteCampaignsCustom(
        List<VantorCampaign>? campaigns,
        Action<List<VantorCampaign>>? promoteMultipleCampaigns,
        Action<VantorCampaign>? promoteSingleCampaign
    )
    {
        if (campaigns is null or [])
            return false;
        // For [a] the callback gets a itself; for [a, b] the other one gets the whole list. A null
        // callback is skipped, and the result is still true.
        if (campaigns is [VantorCampaign only])
            promoteSingleCampaign?.Invoke(only);
        else
            promoteMultipleCampaigns?.Invoke(campaigns);
        return true;
    }

    public static bool PromoteCampaigns(
        List<VantorCampaign>? campaigns,
        VantorCampaignSelectionPopup selectionPopup,
        VantorCampaignPromotionPopup promotionPopup,
        VantorTermsAndConditionsPopup termsAndConditionsPopup,
        Action? onHidden
    )
    {
        RequirePopups(selectionPopup, promotionPopup, termsAndConditionsPopup);
        // The popup that opens first gets onHidden: the list for several campaigns, the promotion
        // for one. The single campaign is wrapped in a list of its own, with index 0.
        return PromoteCampaignsCustom(
            campaigns,
            several => selectionPopup.ShowAccept(several, promotionPopup, termsAndConditionsPopup, onHidden, NoSortingOrderOverride),
            only => promotionPopup.ShowAccept([only], 0, null, termsAndConditionsPopup, onHidden, NoSortingOrderOverride)
        );
    }

    /// <summary>
    /// With several campaigns, onClosed belongs to the list, and a promo popup opened from it gets
    /// null. Closing that promo therefore doesn't tell the caller that the whole promotion is over.
    /// </summary>
    public static bool PromoteCampaigns(
        List<VantorCampaign>? campaigns,
        VantorPromoSelectionPopup promoSelectionPopup,
        VantorPromoPopup promoPopup,
        VantorPopup.OnPopupClosed? onClosed
    ) =>
        PromoteCampaignsCustom(
            campaigns,
            several => promoSelectionPopup.Show(several, (index, _) => promoPopup.ShowAccept(several, index, onClosed: null), onClosed),
            only => promoPopup.ShowAccept(only, onClosed)
        );

    /// <summary>
    /// ClaimUtils calls this too. The parameters bear the same names as the callers' own, so the
    /// exception names the caller's argument; the first missing one is reported.
    /// </summary>
    internal static void RequirePopups(Component selectionPopup, Component promotionPopup, Component termsAndConditionsPopup)
    {
        ArgumentNullException.ThrowIfNull(selectionPopup.Live(), nameof(selectionPopup));
        ArgumentNullException.ThrowIfNull(promotionPopup.Live(), nameof(promotionPopup));
        ArgumentNullException.ThrowIfNull(termsAndConditionsPopup.Live(), nameof(termsAndConditionsPopup));
    }
}
