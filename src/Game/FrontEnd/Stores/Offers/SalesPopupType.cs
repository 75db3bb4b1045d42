/*
 * Numbers the layouts; SalesPopup uses the value as an array index, so the order matters.
 */
namespace FE;

public enum SalesPopupType
{
    Normal,
    LootCase,
    SingleItemBundle,
    DoubleItemBundle,
    BlackMarketBundle,
}
