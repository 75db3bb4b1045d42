/*
 * Binds the generic selection popup to the claim types and passes its own class name as the name
 * used in events.
 */
namespace CorvaneVantorSDK;

public class VantorClaimSelectionPopup()
    : VantorSelectionPopup<VantorClaimSelectionItem, VantorClaimSelectionItemData>(nameof(VantorClaimSelectionPopup));
