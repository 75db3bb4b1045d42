/*
 * Shows the campaign's name at once and its picture when the texture arrives. The item holds one
 * texture at a time and gives it back to CachedPictures when another replaces it or the item is
 * destroyed.
 */
namespace CorvaneVantorSDK;

/// <summary>One campaign of the older showcase.</summary>
public class VantorShowcaseItem : Component
{
    public VantorImage _campaignImage = null!;
    public AspectFitter _campaignImageAspectRatioFitter = null!;
    public Label _campaignNameText = null!;

    private string? _id;
    private Texture? _texture;

    public virtual void Configure(VantorCampaignShowcaseData data)
    {
        _id = data.id;
        _campaignNameText.Text = data.campaignName ?? "";
        _campaignImage.StartLoading();
        data.GetTexture(_id, OnTextureReceived);
    }

    protected override void OnDestroy() => CachedPictures.GiveBack(_texture);

    private void OnTextureReceived(string? cookie, Texture? texture)
    {
        // The item may be gone or reused for another campaign by now; the late texture must still
        // go back, or it would stay counted as held.
        if (!IsAlive || cookie != _id)
        {
            CachedPictures.GiveBack(texture);
            return;
        }
        CachedPictures.GiveBack(_texture);
        _texture = texture;
        _campaignImage.FinishLoading(texture);
        _campaignImageAspectRatioFitter.Match(texture);
    }
}
