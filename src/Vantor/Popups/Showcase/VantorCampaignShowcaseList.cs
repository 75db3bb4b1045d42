/*
 * Fills the pooled list, then records the entries as seen.
 */
namespace CorvaneVantorSDK;

/// <summary>Whatever it shows counts as seen from then on.</summary>
public class VantorCampaignShowcaseList : VantorPooledUIList<VantorCampaignShowcaseItemBase, VantorCampaignShowcaseData>
{
    public override void Configure(IReadOnlyList<VantorCampaignShowcaseData>? data)
    {
        base.Configure(data);
        if (data is not { Count: > 0 })
            return;
        // Skips null entries and null ids. The marks are set without saving, so one write below
        // covers them all.
        foreach (string id in data.Select(entry => entry?.id).OfType<string>())
            VantorSeenItems.SetSeenWithoutSavingToDisk(VantorSeenItemTypes.CampaignShowcaseData, id, true);
        VantorSeenItems.SaveToDisk();
    }
}
