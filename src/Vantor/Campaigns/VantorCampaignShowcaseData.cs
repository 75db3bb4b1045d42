namespace CorvaneVantorSDK;

/// <summary>Stands in: one entry of the showcase of campaigns. So far they are only counted.</summary>
public abstract class VantorCampaignShowcaseData
{
    public abstract string? id { get; set; }
}
