/*
 * The pooled base fills the rows; then the scroll views are reset, so new data is shown from its
 * start.
 */
namespace CorvaneVantorSDK;

public class VantorCampaignHistoryList : VantorPooledUIList<VantorCampaignHistoryItemBase, VantorCampaignHistoryItemData>
{
    public VantorScrollRectReset? _scrollReset;

    public override void Configure(IReadOnlyList<VantorCampaignHistoryItemData>? data)
    {
        base.Configure(data);
        _scrollReset.Live()?.ResetPositions();
    }
}
