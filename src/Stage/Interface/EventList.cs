namespace Stage;

/// <summary>An event without a value.</summary>
[Copied]
public sealed class EventList : EventListBase<Action>
{
    public void Raise() => Raise<object?>(null, static (listener, _) => listener());
}

/// <summary>An event with a value.</summary>
[Copied]
public class EventList<T> : EventListBase<Action<T>>
{
    public void Raise(T value) => Raise(value, static (listener, argument) => listener(argument));
}
