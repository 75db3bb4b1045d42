namespace Heist;

/// <summary>Neighbour searches over short lists. Each fills the caller's buffer and gives the count, or -1 when the buffer is too small.</summary>
public static class ComponentAux
{
    /// <summary>The indices of the members other than <paramref name="to"/> within a squared distance of it.</summary>
    public static int FindNeighboursTo<T>(Span<int> v, int maxv, IReadOnlyList<T> list, T to, float sqrMag)
        where T : Component
    {
        if (maxv < list.Count)
            return -1;
        int found = 0;
        for (int i = 0; i < list.Count; i++)
        {
            if (list[i] != to && AreNear(list[i], to, sqrMag))
                v[found++] = i;
        }
        return found;
    }

    public static int FindNeighbours<T>(this T to, Span<int> v, int maxv, IReadOnlyList<T> list, float sqrMag)
        where T : Component => FindNeighboursTo(v, maxv, list, to, sqrMag);

    /// <summary>Each pair of indices i &lt; j is written as i × 65536 + j.</summary>
    public static int FindNeighbouringPairs<T>(Span<int> v, int maxv, IReadOnlyList<T> list, float sqrMag)
        where T : Component
    {
        if (maxv < list.Count)
            return -1;
        int found = 0;
        for (int i = 0; i < list.Count; i++)
        {
            for (int j = i + 1; j < list.Count && found < maxv; j++)
            {
                if (AreNear(list[i], list[j], sqrMag))
                    v[found++] = (i << 16) + j;
            }
        }
        return found;
    }

    private static bool AreNear(Component a, Component b, float sqrMag) =>
        Vector3.DistanceSquared(a.Object.Position, b.Object.Position) <= sqrMag;
}
