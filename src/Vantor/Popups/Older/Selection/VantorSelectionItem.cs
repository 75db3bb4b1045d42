/*
 * Fills one row with a campaign's media and name and passes clicks on to the callback in its data.
 */
namespace CorvaneVantorSDK;

public abstract class VantorSelectionItem<TData> : VantorUIListItem<TData>
    where TData : IVantorSelectionItemData
{
    public VantorMediaView _mediaView = null!;
    public Label _campaignNameText = null!;
    public VantorButton _button = null!;

    public override void Configure(int index, TData data)
    {
        _mediaView.Configure(data.Campaign);
        _campaignNameText.Text = data.Campaign.campaignName ?? "";
        // The lambda captures this call's index and data, so the callback learns which row was
        // clicked; a null OnClick makes a click do nothing.
        _button.SetListener(() => data.OnClick?.Invoke(index, data.Campaign));
    }

    public override void Release() => _mediaView.Release();
}
