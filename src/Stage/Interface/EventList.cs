namespace Stage;

/// <summary>An event without a value.</summary>
[Copied]
public sealed class EventList : EventListBase<Action>
{
    /// <summary>Binds a call that survives cloning. The call must reach everything through its argument: make it a static lambda.</summary>
    public void Bind<TTarget>(TTarget target, Action<TTarget> call)
        where TTarget : Mortal => AddBinding(target, (receiver, _) => call((TTarget)receiver));

    public void Raise() => Raise<object?>(null, static (listener, _) => listener());
}

/// <summary>An event with a value.</summary>
[Copied]
public class EventList<T> : EventListBase<Action<T>>
{
    /// <summary>Binds a call that survives cloning. The call must reach everything through its arguments: make it a static lambda.</summary>
    public void Bind<TTarget>(TTarget target, Action<TTarget, T> call)
        where TTarget : Mortal => AddBinding(target, (receiver, value) => call((TTarget)receiver, (T)value!));

    public void Raise(T value) => Raise(value, static (listener, argument) => listener(argument));
}
