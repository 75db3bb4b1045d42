namespace CorvaneVantorSDK;

/// <summary>A campaign as it is advertised: a name and a picture.</summary>
public abstract class VantorCampaignShowcaseData
{
    public abstract string? id { get; set; }
    public abstract string? campaignName { get; set; }

    public abstract void GetTexture(string? cookie, VantorConnect.OnTextureGet? onGet);
}
