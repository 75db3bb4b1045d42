/*
 * Binds the generic selection popup to the promo types and passes its own class name as the name
 * used in events.
 */
namespace CorvaneVantorSDK;

public class VantorPromoSelectionPopup()
    : VantorSelectionPopup<VantorPromoSelectionItem, VantorPromoSelectionItemData>(nameof(VantorPromoSelectionPopup));
