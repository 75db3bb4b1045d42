/*
 * Extends the pooled list so that each new set of rows is shown from the reset scroll position, if
 * a reset component is assigned.
 */
namespace CorvaneVantorSDK;

public abstract class VantorSelectionItemContainer<TItem, TData> : VantorPooledUIList<TItem, TData>
    where TItem : VantorUIListItem<TData>
{
    public VantorScrollRectReset? _scrollRectReset;

    public override void Configure(IReadOnlyList<TData>? data)
    {
        base.Configure(data);
        // Comes after the base call, so that the reset applies to the new rows and not to the old
        // ones.
        _scrollRectReset.Live()?.ResetPositions();
    }
}
