namespace Heist;

/// <summary>A small set of hash codes in a buffer of the caller's.</summary>
public ref struct HashCache(Span<int> cache)
{
    private readonly Span<int> cache = cache;

    public int count { get; private set; }

    public readonly int maxcount => cache.Length;

    /// <summary>False when the code is there already or the set is full.</summary>
    public bool Add(object item)
    {
        int code = item.GetHashCode();
        if (count == maxcount || cache[..count].Contains(code))
            return false;
        cache[count++] = code;
        return true;
    }
}
