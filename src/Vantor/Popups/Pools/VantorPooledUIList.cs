/*
 * Keeps item i showing element i of the data. Configure refills the items it has, takes missing
 * ones from the pool, gives back the surplus and then tells its listeners.
 */
namespace CorvaneVantorSDK;

/// <summary>Shows one pooled item for each element. Items are reused in place, and released before their objects go back.</summary>
public class VantorPooledUIList<TItem, TData> : Component
    where TItem : VantorUIListItem<TData>
{
    public VantorGameObjectPool _itemPool = null!;
    public EventList _onConfigure = new();

    private readonly List<TItem> _items = [];

    public IReadOnlyList<TItem> Items => _items;

    public virtual void Configure(IReadOnlyList<TData>? data)
    {
        // Null counts as an empty list, so it releases the items on show.
        data ??= [];
        ConfigureItems(data, data.Count);
        ReleaseItems(data.Count);
        // Raised last, so that listeners find Items already matching the data.
        _onConfigure.Raise();
    }

    public virtual void Release() => ReleaseItems(0);

    protected override void OnDestroy() => Release();

    protected virtual void ConfigureItems(IReadOnlyList<TData> data, int dataCount)
    {
        for (int i = 0; i < dataCount; i++)
            GetItem(i).Configure(i, data[i]);
    }

    protected virtual TItem GetItem(int i)
    {
        while (_items.Count <= i)
            AddItem();
        return _items[i];
    }

    /// <summary>
    /// The pool answers null when the template lacks the component, having taken the object back
    /// itself; throwing here keeps a null out of _items.
    /// </summary>
    protected virtual void AddItem() =>
        _items.Add(
            _itemPool.GetObjectComponent<TItem>().Live() ?? throw new InvalidOperationException($"The template of {Name} is no list item.")
        );

    protected virtual void ReleaseItems(int start)
    {
        // From the end, so that each removal leaves the lower indices valid.
        for (int i = _items.Count - 1; i >= start; i--)
            ReleaseItem(i);
    }

    protected virtual void ReleaseItem(int i)
    {
        TItem item = _items[i];
        item.Release();
        _items.RemoveAt(i);
        _itemPool.ReleaseObjectComponent(item);
    }
}
