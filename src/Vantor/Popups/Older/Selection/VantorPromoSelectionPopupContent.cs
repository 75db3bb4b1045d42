/*
 * Binds the generic popup content to the promo types and supplies the one step the base cannot do,
 * creating the promo row's data.
 */
namespace CorvaneVantorSDK;

public class VantorPromoSelectionPopupContent : VantorSelectionPopupContent<VantorPromoSelectionItem, VantorPromoSelectionItemData>
{
    protected override VantorPromoSelectionItemData NewItemData(VantorCampaign campaign, Action<int, VantorCampaign>? onClick) =>
        new(campaign, onClick);
}
