/*
 * Searches lists by predicate, by value or by a computed quantity. The predicate searches over
 * lists end in IndexWhere, which stops at the first match, and the searches for a least or
 * greatest element end in Extreme, which visits its whole range. Both take what they need as
 * arguments, so the lambdas here can be static and capture nothing.
 */
namespace Heist;

public static partial class ArrayEx
{
    /// <summary>
    /// Looks for the first element that fails, so an empty list gives true. The predicate itself
    /// travels as the context.
    /// </summary>
    public static bool ForAll<T>(this IReadOnlyList<T> list, Func<T, bool> predicate) =>
        IndexWhere(list, predicate, static (element, passes) => !passes(element)) < 0;

    /// <summary>
    /// False for an empty list.
    /// </summary>
    public static bool ForAny<T>(this IReadOnlyList<T> list, Func<T, bool> predicate) => list.IndexOf(predicate) >= 0;

    public static bool Exists<T>(this T[] array, Func<T, bool> predicate) => array.ForAny(predicate);

    /// <summary>
    /// Equality is up to the list's own IndexOf, not to the one below that passes over nulls.
    /// </summary>
    public static bool Contains<T>(IList<T> list, T value) => list.IndexOf(value) >= 0;

    /// <summary>Null elements never match.</summary>
    public static int IndexOf<T>(IReadOnlyList<T> list, T value) =>
        IndexWhere(list, value, static (element, wanted) => element != null && EqualityComparer<T>.Default.Equals(element, wanted));

    public static int IndexOf<T>(this IReadOnlyList<T> list, Func<T, bool> predicate) =>
        IndexWhere(list, predicate, static (element, passes) => passes(element));

    /// <summary>
    /// A found element that equals the default, such as 0, looks the same as no match; IndexOf
    /// tells them apart.
    /// </summary>
    public static T? Find<T>(this IReadOnlyList<T> list, Func<T, bool> predicate) => list.Find(default(T)!, predicate);

    /// <summary>
    /// IndexOf gives -1 for no match, which fails the pattern and leads to def.
    /// </summary>
    public static T Find<T>(this IReadOnlyList<T> list, T def, Func<T, bool> predicate) =>
        list.IndexOf(predicate) is >= 0 and int index ? list[index] : def;

    /// <summary>The context spares the caller a closure.</summary>
    public static T? Find<T, TContext>(this IReadOnlyList<T> list, TContext context, Func<T, TContext, bool> predicate) =>
        list.Find(context, default(T)!, predicate);

    public static T Find<T, TContext>(this IReadOnlyList<T> list, TContext context, T def, Func<T, TContext, bool> predicate) =>
        IndexWhere(list, context, predicate) is >= 0 and int index ? list[index] : def;

    /// <summary>
    /// For sequences that cannot be indexed; it too stops at the first match.
    /// </summary>
    public static T? Find<T>(this IEnumerable<T> sequence, Func<T, bool> predicate) => sequence.FirstOrDefault(predicate);

    /// <summary>Integer sums wrap.</summary>
    public static TNumber Sum<T, TNumber>(IReadOnlyList<T> list, Func<T, TNumber> converter)
        where TNumber : INumber<TNumber>
    {
        TNumber sum = TNumber.Zero;
        for (int i = 0; i < list.Count; i++)
            sum += converter(list[i]);
        return sum;
    }

    /// <summary>The largest number there is for an empty list.</summary>
    public static TNumber Min<T, TNumber>(IReadOnlyList<T> list, Func<T, TNumber> quantity)
        where TNumber : IComparable<TNumber>, IMinMaxValue<TNumber> =>
        list.Count == 0 ? TNumber.MaxValue : Extreme(list, 0, list.Count, quantity, -1).Quantity!;

    /// <summary>The least number there is for an empty list.</summary>
    public static TNumber Max<T, TNumber>(IReadOnlyList<T> list, Func<T, TNumber> quantity)
        where TNumber : IComparable<TNumber>, IMinMaxValue<TNumber> =>
        list.Count == 0 ? TNumber.MinValue : Extreme(list, 0, list.Count, quantity, 1).Quantity!;

    /// <summary>Among equals the last one wins.</summary>
    public static T? WithMin<T, TQuantity>(this IEnumerable<T> sequence, Func<T, TQuantity> quantity)
        where TQuantity : IComparable<TQuantity> => AsList(sequence).WithMin(0, int.MaxValue, quantity);

    /// <summary>Among equals the last one wins.</summary>
    public static T? WithMax<T, TQuantity>(this IEnumerable<T> sequence, Func<T, TQuantity> quantity)
        where TQuantity : IComparable<TQuantity> => AsList(sequence).WithMax(0, int.MaxValue, quantity);

    /// <summary>
    /// Only the part of the range inside the list is searched. If none is, the result is the
    /// default of T, as for an empty list.
    /// </summary>
    public static T? WithMin<T, TQuantity>(this IReadOnlyList<T> list, int start, int length, Func<T, TQuantity> quantity)
        where TQuantity : IComparable<TQuantity> => Extreme(list, start, length, quantity, -1).Element;

    public static T? WithMax<T, TQuantity>(this IReadOnlyList<T> list, int start, int length, Func<T, TQuantity> quantity)
        where TQuantity : IComparable<TQuantity> => Extreme(list, start, length, quantity, 1).Element;

    /// <summary>
    /// Extreme needs an index. A list is used as it is, without a copy; any other sequence is run
    /// through once and stored.
    /// </summary>
    private static IReadOnlyList<T> AsList<T>(IEnumerable<T> sequence) => sequence as IReadOnlyList<T> ?? [.. sequence];

    private static int IndexWhere<T, TContext>(IReadOnlyList<T> list, TContext context, Func<T, TContext, bool> predicate)
    {
        for (int i = 0; i < list.Count; i++)
        {
            if (predicate(list[i], context))
                return i;
        }
        return -1;
    }

    private static (T? Element, TQuantity? Quantity) Extreme<T, TQuantity>(
        IReadOnlyList<T> list,
        int start,
        int length,
        Func<T, TQuantity> quantity,
        int direction
    )
        where TQuantity : IComparable<TQuantity>
    {
        (T? Element, TQuantity? Quantity) best = default;
        // The end is counted from the start as given, so start -2 with length 5 covers the indexes
        // 0 to 2.
        int first = Math.Max(start, 0);
        // Added as long, because a start above 0 with length int.MaxValue would overflow an int.
        long end = Math.Min((long)start + length, list.Count);
        for (int i = first; i < end; i++)
        {
            TQuantity candidate = quantity(list[i]);
            // The first candidate is taken unseen, since best still holds a default that might
            // beat it. CompareTo may return any size of number, hence the Sign. Only a worse
            // candidate is refused, so with direction 1 the quantities 3, 5, 5, 4 end at the
            // second 5.
            if (i == first || Math.Sign(candidate.CompareTo(best.Quantity)) != -direction)
                best = (list[i], candidate);
        }
        return best;
    }
}
