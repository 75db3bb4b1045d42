namespace CorvaneVantorSDK;

/// <summary>Stands in: the prize that a campaign has given. So far only its campaign is asked for.</summary>
public abstract class VantorCampaignReward
{
    public abstract VantorCampaign? campaign { get; }
    public abstract string? id { get; set; }
    public abstract string? redemptionCode { get; set; }
}
