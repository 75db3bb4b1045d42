/*
 * Lends out arrays and takes them back for reuse. An array moves from the queue to the list of
 * lent ones and on release goes to the end of the queue; the starting stock is no limit.
 */
namespace CorvaneVantorSDK;

/// <summary>Arrays of one length, handed out oldest first and with whatever they held before.</summary>
public sealed class VantorArrayPool<T>
{
    private readonly Queue<T[]> _available = [];
    private readonly List<T[]> _inUse = [];
    private readonly int _arrayLength;

    public VantorArrayPool(int initialCapacity, int arrayLength)
    {
        if (initialCapacity < 0)
            throw new ArgumentOutOfRangeException(nameof(initialCapacity), "initialCapacity must be non-negative.");
        if (arrayLength <= 0)
            throw new ArgumentOutOfRangeException(nameof(arrayLength), "arrayLength must be positive.");

        _arrayLength = arrayLength;
        for (int i = 0; i < initialCapacity; i++)
            _available.Enqueue(new T[arrayLength]);
    }

    public T[] GetArray()
    {
        // An empty queue is met with a new array, which joins the stock once released.
        _inUse.Add(_available.TryDequeue(out T[]? array) ? array : new T[_arrayLength]);
        return _inUse[^1];
    }

    public void ReleaseArray(T[] array)
    {
        ArgumentNullException.ThrowIfNull(array);
        _available.Enqueue(array);
        _inUse.Remove(array);
    }
}
