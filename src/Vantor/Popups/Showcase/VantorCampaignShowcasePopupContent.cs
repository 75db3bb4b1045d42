/*
 * Shows the showcase list and an accept button. The listener is set once, in OnCreate, and reads
 * _onAccept at the press, so Configure only swaps the callback.
 */
namespace CorvaneVantorSDK;

public class VantorCampaignShowcasePopupContent : VantorPopupContentBase<VantorCampaignShowcasePopupContentData>
{
    public VantorCampaignShowcaseList _list = null!;
    public VantorButton? _acceptButton;

    private IReadOnlyList<VantorCampaignShowcaseData>? _campaignShowcase;
    private Action? _onAccept;

    public override void Configure(VantorCampaignShowcasePopupContentData data)
    {
        base.Configure(data);
        _campaignShowcase = data.CampaignShowcase;
        _onAccept = data.OnAccept;
        // This also marks the entries as seen and saves that to disk.
        _list.Configure(_campaignShowcase);
    }

    public override void Release()
    {
        base.Release();
        _list.Release();
    }

    protected override void OnCreate() => _acceptButton.Live()?.SetListener(() => _onAccept?.Invoke());

    protected override VantorEvent CreateConfigureEvent(VantorCampaignShowcasePopupContentData data) =>
        VantorEvent.OpenPopupContentEvent(nameof(VantorCampaignShowcasePopup)).AddCampaignIdsParameter(data.CampaignShowcase);

    /// <summary>
    /// Relies on the field, which Release leaves set, as the data record is not at hand here.
    /// </summary>
    protected override VantorEvent CreateReleaseEvent() =>
        VantorEvent.ClosePopupContentEvent(nameof(VantorCampaignShowcasePopup)).AddCampaignIdsParameter(_campaignShowcase);
}
