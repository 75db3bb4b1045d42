using System.Reflection;

namespace Stage;

/// <summary>
/// An event with two kinds of receivers. Bindings are part of the content: they are called first, in order, and a clone gets
/// its own, pointing into the copy. Listeners are added by running code and are not cloned.
/// </summary>
public abstract class EventListBase<TListener> : IListened
    where TListener : Delegate
{
    [Copied]
    private Binding[] bindings = [];

    [Copied]
    private TListener? boundCalls;
    private TListener? listeners;

    public bool HasBinding => boundCalls != null || Array.Exists(bindings, binding => binding.Target != null);

    bool IListened.HasListeners => listeners != null;

    /// <summary>Binds a method or a lambda. In a clone, whatever it has captured of the cloned tree is the copy's.</summary>
    public void Bind(TListener call) => boundCalls = (TListener)Delegate.Combine(boundCalls, call);

    /// <summary>Binds a method by name. If it has a parameter, that gets the constant, or without one the event's value.</summary>
    public void Bind(Mortal target, string method, object? constant = null)
    {
        var found = Find(target.GetType(), method) ?? throw new MissingMethodException(target.GetType().Name, method);
        bool takesValue = found.GetParameters().Length == 1;
        AddBinding(target, (receiver, value) =>
            found.Invoke(receiver, BindingFlags.DoNotWrapExceptions, null, takesValue ? [constant ?? value] : null, null)
        );
    }

    public void Add(TListener listener) => listeners = (TListener)Delegate.Combine(listeners, listener);

    public void Remove(TListener listener) => listeners = (TListener?)Delegate.Remove(listeners, listener);

    /// <summary>Removes the listeners; the bindings stay.</summary>
    public void RemoveAll() => listeners = null;

    private protected void AddBinding(Mortal target, Action<Mortal, object?> call) =>
        bindings = [.. bindings, new Binding { Target = target, Operation = new Operation(call) }];

    private protected void Raise<T>(T value, Action<TListener, T> call)
    {
        var snapshot = listeners;
        foreach (var binding in bindings)
        {
            if (binding.Target != null)
                World.Guard(binding.Operation.Call, binding.Target, value);
        }

        foreach (var bound in Delegate.EnumerateInvocationList(boundCalls))
            World.Guard(call, bound, value);

        foreach (var listener in Delegate.EnumerateInvocationList(snapshot))
            World.Guard(call, listener, value);
    }

    private static MethodInfo? Find(Type? type, string name)
    {
        const BindingFlags Any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        return type == null
            ? null
            : Array.Find(type.GetMethods(Any), method => method.Name == name && method.GetParameters().Length <= 1)
                ?? Find(type.BaseType, name);
    }

    /// <summary>Cloning drops delegates but shares plain objects, so the call travels in one.</summary>
    private sealed record Operation(Action<Mortal, object?> Call);

    [Copied]
    private sealed class Binding
    {
        public Mortal Target = null!;
        public Operation Operation = null!;
    }
}
