/*
 * One showcase entry, an image and a name. The data is not kept, so Release has only the image
 * view to let go.
 */
namespace CorvaneVantorSDK;

public class VantorCampaignShowcaseItem : VantorCampaignShowcaseItemBase
{
    public VantorImageViewBase? _imageView;
    public Label? _campaignNameText;

    public override void Configure(int index, VantorCampaignShowcaseData data)
    {
        ArgumentNullException.ThrowIfNull(data);
        _imageView.Live()?.Configure(data);
        _campaignNameText.Live()?.Text = data.campaignName ?? "";
    }

    public override void Release() => _imageView.Live()?.Release();
}
