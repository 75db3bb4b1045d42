/*
 * Binds the generic selection row to the claim data; all its behaviour is inherited.
 */
namespace CorvaneVantorSDK;

public class VantorClaimSelectionItem : VantorSelectionItem<VantorClaimSelectionItemData>;
