namespace CorvaneVantorSDK;

/// <summary>A sponsor's offer of a prize, for a limited time. Times are UTC ticks.</summary>
public abstract class VantorCampaign : VantorMediaContainer
{
    public abstract string id { get; set; }
    public abstract long start { get; set; }
    public abstract long end { get; set; }
    public abstract string? termsAndConditions { get; set; }
    public abstract string? campaignName { get; set; }
    public abstract string? campaignDescription { get; set; }
    public abstract VantorRedemptionMethod redemptionMethod { get; set; }
    public abstract VantorInGameRewardData? inGameRewardForRedemption { get; set; }

    public abstract bool hasImageMedia { get; }
    public abstract bool hasVideoMedia { get; }

    public abstract void GetTexture(string? cookie, VantorConnect.OnTextureGet? onGet);

    public abstract void GetVideoURL(string? cookie, VantorConnect.OnVideoGet? onGet);

    /// <summary>The campaign's own prize box, else the facade's.</summary>
    public abstract void GetBoxTexture(string? cookie, VantorConnect.OnTextureGet? onGet);

    public abstract void ClearCache();
}
