/*
 * Lets the showcase list work with different item classes.
 */
namespace CorvaneVantorSDK;

public abstract class VantorCampaignShowcaseItemBase : VantorUIListItem<VantorCampaignShowcaseData>;
