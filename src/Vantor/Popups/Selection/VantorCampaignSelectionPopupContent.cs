/*
 * Shows a title and one row for each campaign. The campaigns are also kept in a field, because
 * CreateReleaseEvent needs them for its ids.
 */
namespace CorvaneVantorSDK;

public class VantorCampaignSelectionPopupContent : VantorPopupContentBase<VantorCampaignSelectionPopupContentData>
{
    public Label? _titleText;
    public VantorCampaignSelectionList _list = null!;

    private IReadOnlyList<VantorCampaign>? _campaigns;

    public override void Configure(VantorCampaignSelectionPopupContentData data)
    {
        base.Configure(data);
        _campaigns = data.Campaigns;
        _titleText.Live()?.Text = data.Title ?? "";
        // Each row gets the same list with its own index, so three campaigns give rows 0, 1 and 2.
        // A null list is passed on as null.
        _list.Configure(
            _campaigns?.Select((_, index) => new VantorCampaignSelectionItemData(_campaigns, index, data.OnCampaignSelect)).ToList()
        );
    }

    public override void Release()
    {
        base.Release();
        _list.Release();
    }

    protected override VantorEvent CreateConfigureEvent(VantorCampaignSelectionPopupContentData data) =>
        VantorEvent.OpenPopupContentEvent(nameof(VantorCampaignSelectionPopup)).AddCampaignIdsParameter(data.Campaigns);

    protected override VantorEvent CreateReleaseEvent() =>
        VantorEvent.ClosePopupContentEvent(nameof(VantorCampaignSelectionPopup)).AddCampaignIdsParameter(_campaigns);
}
