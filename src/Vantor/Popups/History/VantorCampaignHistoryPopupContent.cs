/*
 * Configure turns each history entry into row data that shares the user id and the callbacks, and
 * hands the rows to the list. Release passes on to the base and the list.
 */
namespace CorvaneVantorSDK;

public class VantorCampaignHistoryPopupContent : VantorPopupContentBase<VantorCampaignHistoryPopupContentData>
{
    public VantorCampaignHistoryList _list = null!;

    /// <summary>
    /// Kept because the close event is created without the data, yet has to name the same campaigns
    /// as the open event. Release leaves it in place.
    /// </summary>
    private IReadOnlyList<VantorCampaignHistory>? _history;

    public override void Configure(VantorCampaignHistoryPopupContentData data)
    {
        base.Configure(data);
        _history = data.History;
        // A null history reaches the list as null, not as an empty list.
        _list.Configure(
            _history
                ?.Select(entry => new VantorCampaignHistoryItemData(data.UserId, entry, data.OnRedeem, data.OnTermsAndConditions))
                .ToList()
        );
    }

    public override void Release()
    {
        base.Release();
        _list.Release();
    }

    protected override VantorEvent CreateConfigureEvent(VantorCampaignHistoryPopupContentData data) =>
        VantorEvent.OpenPopupContentEvent(nameof(VantorCampaignHistoryPopup)).AddCampaignIdsParameter(data.History);

    protected override VantorEvent CreateReleaseEvent() =>
        VantorEvent.ClosePopupContentEvent(nameof(VantorCampaignHistoryPopup)).AddCampaignIdsParameter(_history);
}
