namespace CorvaneVantorSDK;

/// <summary>Stands in: a campaign that offers a prize. So far only its id is asked for.</summary>
public abstract class VantorCampaign
{
    public abstract string id { get; set; }
}
