namespace Stage;

/// <summary>
/// An event with two kinds of receivers. Bindings are part of the content: they are called first, in order, and a clone gets
/// its own, pointing into the copy. Listeners are added by running code and are not cloned.
/// </summary>
public abstract class EventListBase<TListener> : IListened
    where TListener : Delegate
{
    [Copied]
    private TListener? bindings;
    private TListener? listeners;

    public bool HasBinding => bindings != null;

    bool IListened.HasListeners => listeners != null;

    /// <summary>Binds a method or a lambda. In a clone, whatever it has captured of the cloned tree is the copy's.</summary>
    public void Bind(TListener call) => bindings = (TListener)Delegate.Combine(bindings, call);

    public void Add(TListener listener) => listeners = (TListener)Delegate.Combine(listeners, listener);

    public void Remove(TListener listener) => listeners = (TListener?)Delegate.Remove(listeners, listener);

    /// <summary>Removes the listeners; the bindings stay.</summary>
    public void RemoveAll() => listeners = null;

    private protected void Raise<T>(T value, Action<TListener, T> call)
    {
        TListener? snapshot = listeners;
        foreach (TListener bound in Delegate.EnumerateInvocationList(bindings))
            World.Guard(call, bound, value);

        foreach (TListener listener in Delegate.EnumerateInvocationList(snapshot))
            World.Guard(call, listener, value);
    }
}
