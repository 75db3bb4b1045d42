namespace Vq8;

/// <summary>
/// Sits on an interface element and hands one kind of event to a receiver that serves many elements. Proxies can be chained: the
/// topmost one speaks for all below it.
/// </summary>
public abstract class PointerProxy<TProxy, TTarget> : Component
    where TProxy : PointerProxy<TProxy, TTarget>
    where TTarget : class
{
    public TProxy? parent;
    public TTarget? target;

    protected TProxy Topmost => parent != null ? parent.Topmost : (TProxy)this;

    protected TTarget? Receiver => Topmost.target.Live();
}
