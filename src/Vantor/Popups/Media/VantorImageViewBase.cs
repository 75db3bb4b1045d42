namespace CorvaneVantorSDK;

public abstract class VantorImageViewBase : Component
{
    public abstract void Configure(VantorMediaContainer data);

    public abstract void Configure(VantorCampaignShowcaseData data);

    /// <param name="getTexture">Is asked with the id as its cookie.</param>
    public abstract void Configure(string? id, Action<string?, VantorConnect.OnTextureGet>? getTexture);

    public abstract void Release();
}
