/*
 * Narrows the static colliders down to those near a box or along a ray. ListsOf picks a collider's
 * lists, either the squares under its box or the wide list, for Add and Remove; Collect and Cast
 * read them. A collider can stand in several squares, so each query raises the visit number and
 * FirstVisit lets a collider through once. Square numbers wrap, so a list also holds colliders
 * multiples of 192 m away, which the box tests drop.
 */
namespace Stage;

/// <summary>The static colliders, filed by the squares of ground that they stand on. The grid repeats, so it has no edge.</summary>
internal sealed class ColliderGrid
{
    private const int Side = 64;
    private const float CellSize = 3;

    private readonly List<Collider>?[] cells = new List<Collider>?[Side * Side];

    /// <summary>Floors and the like, which would be in a great many squares.</summary>
    private readonly List<Collider> wide = [];

    /// <summary>
    /// Covers all that was ever added; Remove does not shrink it. It starts inside out, so an empty
    /// grid fails both queries' first check.
    /// </summary>
    private Vector3 min = new(float.MaxValue);
    private Vector3 max = new(float.MinValue);
    private int visit;

    public void Add(Collider collider)
    {
        (min, max) = (Vector3.Min(min, collider.Min), Vector3.Max(max, collider.Max));
        foreach (List<Collider> list in ListsOf(collider))
            list.Add(collider);
    }

    public void Remove(Collider collider)
    {
        // The lists are worked out anew, so the collider's box must still be the one it had in
        // Add, or entries stay behind.
        foreach (List<Collider> list in ListsOf(collider))
            list.Remove(collider);
    }

    /// <summary>Adds the colliders whose boxes reach into the given one.</summary>
    public void Collect(Vector3 low, Vector3 high, List<Collider> found)
    {
        (low, high) = (Vector3.Max(low, min), Vector3.Min(high, max));
        if (!Vector3.LessThanOrEqualAll(low, high))
            return;
        visit++;
        Take(wide);
        for (int x = Cell(low.X); x <= Cell(high.X); x++)
        {
            for (int z = Cell(low.Z); z <= Cell(high.Z); z++)
            {
                if (cells[Index(x, z)] is { } list)
                    Take(list);
            }
        }

        void Take(List<Collider> list)
        {
            foreach (Collider collider in list)
            {
                if (FirstVisit(collider) && collider.Near(low, high))
                    found.Add(collider);
            }
        }
    }

    /// <summary>Walks the squares under the ray until something has been hit before the next one begins.</summary>
    public void Cast(ref RayQuery ray)
    {
        visit++;
        foreach (Collider collider in wide)
            ray.Test(collider);
        if (!ray.Crosses(min, max, out float distance, out float end))
            return;

        Vector3 start = ray.Origin + ray.Direction * distance;
        int x = Cell(start.X);
        int z = Cell(start.Z);
        // Distances along the ray to the next border on each axis. From x = 1 at pace 0.6 the
        // border at 3 is (3 - 1) / 0.6 = 3.33 m on, and later ones follow every 3 / 0.6 = 5 m.
        float nextX = distance + ToBorder(start.X, x, ray.Direction.X);
        float nextZ = distance + ToBorder(start.Z, z, ray.Direction.Z);
        // A hit may lie beyond the square at hand, so the walk ends only when the next square
        // begins behind the nearest hit.
        while (distance <= MathF.Min(end, ray.Length))
        {
            if (cells[Index(x, z)] is { } list)
            {
                foreach (Collider collider in list)
                {
                    if (FirstVisit(collider))
                        ray.Test(collider);
                }
            }

            distance = MathF.Min(nextX, nextZ);
            if (nextX < nextZ)
                (x, nextX) = (x + MathF.Sign(ray.Direction.X), nextX + CellSize / MathF.Abs(ray.Direction.X));
            else
                (z, nextZ) = (z + MathF.Sign(ray.Direction.Z), nextZ + CellSize / MathF.Abs(ray.Direction.Z));
        }
    }

    private static int Cell(float metres) => (int)MathF.Floor(metres / CellSize);

    /// <summary>
    /// The mask wraps negative numbers too: -1 becomes 63, and 64 becomes 0. This needs Side to be
    /// a power of two.
    /// </summary>
    private static int Index(int x, int z) => (x & (Side - 1)) * Side + (z & (Side - 1));

    private static float ToBorder(float from, int cell, float pace) =>
        pace == 0 ? float.PositiveInfinity : ((pace > 0 ? cell + 1 : cell) * CellSize - from) / pace;

    private bool FirstVisit(Collider collider)
    {
        bool first = collider.Visit != visit;
        collider.Visit = visit;
        return first;
    }

    private IEnumerable<List<Collider>> ListsOf(Collider collider)
    {
        Vector3 size = (collider.Max - collider.Min) / CellSize;
        // A rough count of squares: 21 m by 21 m gives 8 * 8 = 64 and is filed by square, 24 m by
        // 24 m gives 81 and goes to the wide list. The limit also keeps a collider from wrapping
        // round into the same list twice.
        if ((size.X + 1) * (size.Z + 1) > Side)
        {
            yield return wide;
            yield break;
        }
        for (int x = Cell(collider.Min.X); x <= Cell(collider.Max.X); x++)
        {
            for (int z = Cell(collider.Min.Z); z <= Cell(collider.Max.Z); z++)
                yield return cells[Index(x, z)] ??= [];
        }
    }
}
