namespace CorvaneVantorSDK;

/// <summary>
/// The older list of campaigns to pick from. Picking does not close it; the flow decides. The two kinds, for promotions and for
/// claims, differ only in the name under which they report.
/// </summary>
public abstract class VantorSelectionPopup<TItem, TData>(string popupName) : VantorPopup
    where TItem : VantorUIListItem<TData>
{
    public VantorSelectionPopupContent<TItem, TData> _landscapeContent = null!;
    public VantorSelectionPopupContent<TItem, TData> _portraitContent = null!;

    private VantorSelectionPopupContent<TItem, TData>? _content;
    private List<VantorCampaign>? _campaigns;

    public virtual void Show(List<VantorCampaign>? campaigns, Action<int, VantorCampaign>? onCampaignClick, OnPopupClosed? onClosed)
    {
        ReleaseContent();
        VantorEvents.SendEvent(VantorEvent.OpenPopupContentEvent(popupName).AddCampaignIdsParameter(campaigns));
        Show(onClosed);
        _content = GetContent();
        _content.Configure(campaigns, onCampaignClick);
        _campaigns = campaigns;
    }

    public override void OnHidden()
    {
        VantorEvents.SendEvent(VantorEvent.ClosePopupContentEvent(popupName).AddCampaignIdsParameter(_campaigns));
        base.OnHidden();
        ReleaseContent();
    }

    protected virtual VantorSelectionPopupContent<TItem, TData> GetContent() => IsPortrait ? _portraitContent : _landscapeContent;

    protected virtual void ReleaseContent()
    {
        _content.Live()?.Release();
        _content = null;
    }
}
