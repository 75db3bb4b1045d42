/*
 * Resets the scroll position after filling the list, so that new data does not start at the old
 * offset.
 */
namespace CorvaneVantorSDK;

public class VantorCampaignSelectionList : VantorPooledUIList<VantorCampaignSelectionItem, VantorCampaignSelectionItemData>
{
    public VantorScrollRectReset? _scrollReset;

    public override void Configure(IReadOnlyList<VantorCampaignSelectionItemData>? data)
    {
        base.Configure(data);
        _scrollReset.Live()?.ResetPositions();
    }
}
