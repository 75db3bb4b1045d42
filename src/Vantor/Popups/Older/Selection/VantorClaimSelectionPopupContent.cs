/*
 * Binds the generic popup content to the claim types and supplies the one step the base cannot do,
 * creating the claim row's data.
 */
namespace CorvaneVantorSDK;

public class VantorClaimSelectionPopupContent : VantorSelectionPopupContent<VantorClaimSelectionItem, VantorClaimSelectionItemData>
{
    protected override VantorClaimSelectionItemData NewItemData(VantorCampaign campaign, Action<int, VantorCampaign>? onClick) =>
        new(campaign, onClick);
}
