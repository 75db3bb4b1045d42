namespace CorvaneVantorSDK;

/// <summary>Stands in: the prize that a campaign has given. So far only its campaign is asked for.</summary>
public abstract class VantorCampaignReward
{
    public abstract VantorCampaign? campaign { get; }
}
