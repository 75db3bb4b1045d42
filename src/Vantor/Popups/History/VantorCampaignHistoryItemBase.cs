/*
 * Fixes the data type of a history row, so one list can take rows of either orientation.
 */
namespace CorvaneVantorSDK;

public abstract class VantorCampaignHistoryItemBase : VantorUIListItem<VantorCampaignHistoryItemData>;
