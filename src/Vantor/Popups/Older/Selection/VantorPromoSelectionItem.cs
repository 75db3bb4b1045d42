/*
 * Binds the generic selection row to the promo data; all its behaviour is inherited.
 */
namespace CorvaneVantorSDK;

public class VantorPromoSelectionItem : VantorSelectionItem<VantorPromoSelectionItemData>;
