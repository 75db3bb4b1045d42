using System.Diagnostics.CodeAnalysis;

namespace Heist;

/// <summary>
/// Small functions over arrays and lists. Those that add or remove return a new array. The ones whose names the standard library uses
/// too are not extension methods, so that a call always shows which is meant.
/// </summary>
public static partial class ArrayEx
{
    public static T[] GetEmptyArray<T>() => EmptyArrayOwner<T>.EmptyArray;

    public static T[] Add<T>(T[] array, T value) => [.. array, value];

    public static T[] AddAll<T>(T[] array, T[] values) => [.. array, .. values];

    public static T[] Insert<T>(T[] array, int index, T value) => [.. array[..index], value, .. array[index..]];

    public static T[] Remove<T>(T[] array, T value) => Array.IndexOf(array, value) is >= 0 and int index ? RemoveAt(array, index) : array;

    /// <summary>Also shifts the elements of the given array.</summary>
    public static T[] RemoveAt<T>(T[] array, int index)
    {
        Array.Copy(array, index + 1, array, index, array.Length - index - 1);
        return array[..^1];
    }

    public static T[] RemoveLastSwap<T>(T[] array, T value) =>
        Array.IndexOf(array, value) is >= 0 and int index ? RemoveAtLastSwap(array, index) : array;

    /// <summary>The last element takes the place of the removed one, also in the given array.</summary>
    public static T[] RemoveAtLastSwap<T>(T[] array, int index)
    {
        array[index] = array[^1];
        return array[..^1];
    }

    public static void Swap<T>(this IList<T> list, int a, int b) => (list[a], list[b]) = (list[b], list[a]);

    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] this T[]? array) => array == null || array.Length == 0;

    public static bool IsInBounds<T>(this T[] array, int index) => (uint)index < (uint)array.Length;

    public static void Each<T>(this IReadOnlyList<T> list, Action<T> action)
    {
        for (int i = 0, count = list.Count; i < count; i++)
            action(list[i]);
    }

    public static TResult[] Map<T, TResult>(this IReadOnlyList<T> list, Func<T, TResult> converter) => [.. list.Select(converter)];

    public static TResult[] Map<T, TResult>(this IReadOnlyList<T> list, Func<T, int, TResult> converter) => [.. list.Select(converter)];

    public static T[] Where<T>(IReadOnlyList<T> list, Func<T, bool> predicate) => [.. list.Where(predicate)];

    public static T[] ToArray<T>(IEnumerable<T> sequence) => [.. sequence];

    public static T RandomElement<T>(this IReadOnlyList<T> list) => Dice.Pick(list);

    public static void Shuffle<T>(this IList<T> list)
    {
        for (int n = list.Count; n > 1; n--)
            list.Swap(Dice.Range(0, n), n - 1);
    }

    /// <summary>Shuffles the list in place, fills the destination with its first elements and tells how many they are.</summary>
    public static int ShuffleAndCopy<T>(this IList<T> list, ICollection<T> destination, int count)
    {
        list.Shuffle();
        destination.Clear();
        count = Math.Min(count, list.Count);
        for (int i = 0; i < count; i++)
            destination.Add(list[i]);
        return count;
    }

    public static string JoinStrings<T>(this IEnumerable<T> sequence, string separator) =>
        sequence.JoinStrings(element => element!.ToString(), separator);

    public static string JoinStrings<T>(this IEnumerable<T> sequence, Func<T, string?> converter, string separator) =>
        string.Join(separator, sequence.Select(element => element == null ? "<null>" : converter(element)));

    public static class EmptyArrayOwner<T>
    {
        public static readonly T[] EmptyArray = [];
    }
}
