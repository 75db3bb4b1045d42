/*
 * Names the type under which showcase campaigns are marked and takes an entry's id as its item
 * key, or "" without one.
 */
namespace CorvaneVantorSDK;

public static class VantorSeenItemTypes
{
    public const string CampaignShowcaseData = "CampaignShowcaseData";

    public static string GetCampaignShowcaseDataKey(VantorCampaignShowcaseData entry) => entry.id ?? "";
}
