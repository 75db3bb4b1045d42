/*
 * Returns the value stored under a key, or makes it from the key and stores it, so that a later
 * call gets the same one.
 */
namespace Heist;

internal static class DictionaryExtensions
{
    public static TValue GetOrAdd<TKey, TValue>(this Dictionary<TKey, TValue> dictionary, TKey key, Func<TKey, TValue> make)
        where TKey : notnull
    {
        if (!dictionary.TryGetValue(key, out TValue? value))
            dictionary[key] = value = make(key);
        return value;
    }
}
