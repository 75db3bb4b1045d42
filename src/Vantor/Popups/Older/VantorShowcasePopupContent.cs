/*
 * Lays out one pooled item for each campaign and marks that campaign as seen. Configure reuses the
 * items it holds by position, takes more from the pool if they run short, and then gives the
 * surplus back.
 */
namespace CorvaneVantorSDK;

/// <summary>The items of the older showcase. Whatever it shows counts as seen.</summary>
public class VantorShowcasePopupContent : Component
{
    public VantorGameObjectPool _itemPool = null!;

    private readonly List<VantorShowcaseItem> _items = [];

    public virtual void Configure(List<VantorCampaignShowcaseData>? campaignShowcase)
    {
        int dataCount = campaignShowcase?.Count ?? 0;
        ConfigureItems(campaignShowcase, dataCount);
        // After five campaigns, a list of three refills items 0 to 2 and gives back 4, then 3. A
        // null or empty list gives back everything.
        ReleaseItems(dataCount);
    }

    protected virtual void ConfigureItems(List<VantorCampaignShowcaseData>? campaignShowcase, int dataCount)
    {
        if (dataCount == 0)
            return;
        for (int i = 0; i < dataCount; i++)
        {
            GetItem(i).Configure(campaignShowcase![i]);
            // Marked in memory here and written once after the loop, which spares a disk write for
            // each campaign.
            VantorSeenItems.SetSeenWithoutSavingToDisk(
                VantorSeenItemTypes.CampaignShowcaseData,
                VantorSeenItemTypes.GetCampaignShowcaseDataKey(campaignShowcase[i])
            );
        }
        VantorSeenItems.SaveToDisk();
    }

    protected virtual VantorShowcaseItem GetItem(int i)
    {
        while (_items.Count <= i)
            AddItem();
        return _items[i];
    }

    protected virtual void AddItem() => _items.Add(_itemPool.GetObjectComponent<VantorShowcaseItem>()!);

    protected virtual void ReleaseItems(int start)
    {
        // Runs backwards so that removing an item does not shift those still to be visited.
        for (int i = _items.Count - 1; i >= start; i--)
        {
            VantorShowcaseItem item = _items[i];
            _items.RemoveAt(i);
            _itemPool.ReleaseObjectComponent(item);
        }
    }
}
