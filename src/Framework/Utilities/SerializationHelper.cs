/*
 * Clones an object graph by reflection. Copy makes a shallow copy of each object, then replaces
 * the contents of its fields, or of its elements through CopyElements, with copies made the same
 * way. A dictionary from source to copy, shared by the whole run, keeps cycles finite and lets two
 * references to one object stay two references to one copy.
 */
using System.Reflection;

namespace Heist;

/// <summary>Deep copies of plain data.</summary>
public static class SerializationHelper
{
    /// <summary>
    /// GetFields leaves out the private fields of base classes, so Copy asks each class of the
    /// chain for its own.
    /// </summary>
    private const BindingFlags OWN_FIELDS =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>
    /// MemberwiseClone is protected, hence the reflection. The delegate takes the object to clone
    /// as its argument, and no constructor runs.
    /// </summary>
    private static readonly Func<object, object> ShallowCopy = typeof(object)
        .GetMethod(nameof(MemberwiseClone), BindingFlags.Instance | BindingFlags.NonPublic)!
        .CreateDelegate<Func<object, object>>();

    /// <summary>Copies all that is reachable, cycles included. Texts, callbacks and things of the scene are shared, not copied.</summary>
    public static T DeepClone<T>(T obj) => (T)Copy(obj, new Dictionary<object, object>(ReferenceEqualityComparer.Instance))!;

    private static object? Copy(object? source, Dictionary<object, object> copies)
    {
        if (
            source is null or string or Enum or Delegate or MemberInfo or Mortal or IEqualityComparer or IEqualityComparer<string>
            || source.GetType().IsPrimitive
        )
        {
            return source;
        }

        if (copies.TryGetValue(source, out object? known))
            return known;

        // Entered before the fields are followed; otherwise a cycle back to this object would
        // never end.
        object copy = copies[source] = ShallowCopy(source);
        if (copy is Array array)
            CopyElements(array, new int[array.Rank], 0, copies);
        for (Type? type = source.GetType(); type != null; type = type.BaseType)
        {
            // A struct arrives boxed, so its copy is changed in the box and then written back
            // whole by the caller's SetValue.
            foreach (FieldInfo field in type.GetFields(OWN_FIELDS))
                field.SetValue(copy, Copy(field.GetValue(source), copies));
        }
        return copy;
    }

    private static void CopyElements(Array array, int[] place, int dimension, Dictionary<object, object> copies)
    {
        // All levels share place: each loop moves its own dimension, and the innermost finds a
        // complete index in it. The array is already the shallow copy, so each element read is
        // still the source's.
        for (place[dimension] = 0; place[dimension] < array.GetLength(dimension); place[dimension]++)
        {
            if (dimension + 1 < array.Rank)
                CopyElements(array, place, dimension + 1, copies);
            else
                array.SetValue(Copy(array.GetValue(place), copies), place);
        }
    }
}
