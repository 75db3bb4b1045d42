/*
 * Turns a list of campaigns into row data and hands it to the item container. Subclasses only say
 * how one data value is made.
 */
namespace CorvaneVantorSDK;

public abstract class VantorSelectionPopupContent<TItem, TData> : Component
    where TItem : VantorUIListItem<TData>
{
    public VantorSelectionItemContainer<TItem, TData> _itemContainer = null!;

    public virtual void Configure(List<VantorCampaign>? campaigns, Action<int, VantorCampaign>? onCampaignClick) =>
        _itemContainer.Configure(CreateItemData(campaigns, onCampaignClick));

    public virtual void Release() => _itemContainer.Release();

    /// <summary>
    /// Keeps order and length, so three campaigns give three values that share one callback, and
    /// the index a row reports is the campaign's place in the list. A null list gives an empty one,
    /// never null.
    /// </summary>
    protected virtual List<TData> CreateItemData(List<VantorCampaign>? campaigns, Action<int, VantorCampaign>? onCampaignClick) =>
        campaigns?.ConvertAll(campaign => NewItemData(campaign, onCampaignClick)) ?? [];

    protected abstract TData NewItemData(VantorCampaign campaign, Action<int, VantorCampaign>? onClick);
}
