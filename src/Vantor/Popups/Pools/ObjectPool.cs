/*
 * Lends objects from a queue of idle ones and leaves creating, waking and resting them to the
 * subclass. Init fills the queue ahead of need, and GetObject creates another object when the
 * queue is empty.
 */
namespace CorvaneVantorSDK;

/// <summary>Hands out what was given back longest ago. It never destroys and never shrinks.</summary>
public abstract class ObjectPool<T>
{
    private readonly Queue<T> _available = [];
    private readonly List<T> _inUse = [];

    public virtual void Init(int initialCapacity)
    {
        for (int i = 0; i < initialCapacity; i++)
            _available.Enqueue(CreateObject());
    }

    public virtual T GetObject()
    {
        T obj = _available.Count > 0 ? _available.Dequeue() : CreateObject();
        _inUse.Add(obj);
        OnGetObject(obj);
        return obj;
    }

    public virtual void ReleaseObject(T obj)
    {
        // Release an object once for each time it was taken: a second entry in the queue would
        // lend it to two takers.
        OnReleaseObject(obj);
        _available.Enqueue(obj);
        _inUse.Remove(obj);
    }

    protected abstract T CreateObject();

    protected abstract void OnGetObject(T obj);

    protected abstract void OnReleaseObject(T obj);
}
