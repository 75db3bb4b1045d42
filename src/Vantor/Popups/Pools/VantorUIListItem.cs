/*
 * Lets VantorPooledUIList refill an item repeatedly before it releases it.
 */
namespace CorvaneVantorSDK;

public abstract class VantorUIListItem<TData> : Component
{
    public abstract void Configure(int index, TData data);

    public abstract void Release();
}
