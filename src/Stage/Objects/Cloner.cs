using System.Reflection;
using System.Runtime.CompilerServices;

namespace Stage;

/// <summary>
/// Copies a tree of objects. A copy gets what a recipe can set: public and internal fields, automatic properties with a public
/// setter, and whatever is marked <see cref="CopiedAttribute"/>. Arrays, lists, sets and dictionaries are copied; references into the
/// tree point into the copy; delegates and the rest start as the constructor left them. A plain object is shared (a row of a table),
/// unless its class is marked or the component's constructor makes one for itself that is not <see cref="UnchangingAttribute"/>.
/// A marked delegate is copied with what it has captured.
/// </summary>
internal sealed class Cloner(Predicate<Component>? keep)
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Dictionary<Type, FieldInfo[]> SettableFields = [];
    private static readonly Dictionary<Type, FieldInfo[]> ReferenceFields = [];

    private readonly Dictionary<object, object?> counterparts = new(ReferenceEqualityComparer.Instance);
    private readonly List<(Component Original, Component Copy)> pairs = [];
    private bool dropsListeners;

    /// <summary>A class and its bases, short of the runtime's own.</summary>
    public static IEnumerable<Type> Lineage(Type type)
    {
        for (Type? level = type; level is not null && level != typeof(Component) && level != typeof(object); level = level.BaseType)
            yield return level;
    }

    public SceneObject Copy(SceneObject original)
    {
        SceneObject copy = CopyTree(original);
        foreach ((Component from, Component to) in pairs)
        {
            dropsListeners = false;
            CopyFields(from, to);
            if (dropsListeners && original.Awakenings == 0)
                Log.Error($"A copy of {from.Object.Path} loses the listeners of its {from.GetType().Name}: bind them instead.");
        }
        return copy;
    }

    private SceneObject CopyTree(SceneObject original)
    {
        SceneObject copy = original.CopyBare();
        counterparts[original] = copy;
        foreach (Component component in original.Components)
        {
            counterparts[component] = null;
            if (component == null || keep?.Invoke(component) == false)
                continue;
            var twin = (Component)Activator.CreateInstance(component.GetType(), nonPublic: true)!;
            twin.Enabled = component.Enabled;
            counterparts[component] = copy.Add(twin);
            pairs.Add((component, twin));
        }
        foreach (SceneObject child in original.Children)
            copy.AddChild(CopyTree(child));
        return copy;
    }

    private void CopyFields(object from, object to)
    {
        foreach (FieldInfo field in Settable(from.GetType()))
        {
            object? value = field.GetValue(from);
            field.SetValue(to, CopyValue(value, field.FieldType.IsValueType ? null : field.GetValue(to)));
        }
    }

    /// <param name="value">What the original holds.</param>
    /// <param name="fresh">What the copy's constructor put in the same place.</param>
    private object? CopyValue(object? value, object? fresh = null)
    {
        if (value is null or string || ReferenceEquals(value, fresh))
            return value;
        if (value is Delegate call)
            return call.HasSingleTarget ? CopyCall(call) : Delegate.Combine([.. call.GetInvocationList().Select(CopyCall)]);
        dropsListeners |= value is IListened { HasListeners: true };
        Type type = value.GetType();
        if (type.IsValueType)
            return CopyStruct(value, type);
        if (counterparts.TryGetValue(value, out object? known))
            return known;
        if (value is Mortal || type.IsDefined(typeof(UnchangingAttribute), inherit: false))
            return value;
        if (value is Array array)
            return CopyArray(array);
        if (type.IsGenericType && type.Namespace == typeof(List<>).Namespace)
            return CopyCollection(value, type);
        if (fresh?.GetType() != type && !type.IsDefined(typeof(CopiedAttribute), inherit: true))
            return value;

        // Without a plain constructor a marked class is copied whole, and an unmarked one is a helper bound to its owner.
        object? copy = type.GetConstructor(Own, Type.EmptyTypes)?.Invoke(null);
        if (copy is null && !type.IsDefined(typeof(CopiedAttribute), inherit: true))
            return Settable(type).Length == 0 && References(type).Length == 0 ? value : fresh;
        counterparts[value] = copy ??= Duplicate(value);
        CopyFields(value, copy);
        return copy;
    }

    private Delegate CopyCall(Delegate call)
    {
        object? target = CopyCaptured(call.Target);
        return target is null || ReferenceEquals(target, call.Target) ? call : call.Method.CreateDelegate(call.GetType(), target);
    }

    /// <summary>The compiler keeps a lambda's captured variables in an object of its own making.</summary>
    private object? CopyCaptured(object? value)
    {
        if (value is null || !value.GetType().Name.StartsWith("<>c__", StringComparison.Ordinal))
            return CopyValue(value);
        if (counterparts.TryGetValue(value, out object? known))
            return known;
        object copy = counterparts[value] = Duplicate(value);
        foreach (FieldInfo field in References(value.GetType()))
            field.SetValue(copy, CopyCaptured(field.GetValue(value)));
        return copy;
    }

    private object CopyStruct(object value, Type type)
    {
        FieldInfo[] references = References(type);
        object copy = references.Length == 0 ? value : RuntimeHelpers.GetObjectValue(value);
        foreach (FieldInfo field in references)
            field.SetValue(copy, CopyValue(field.GetValue(value)));
        return copy;
    }

    private Array CopyArray(Array array)
    {
        var copy = (Array)array.Clone();
        Type element = array.GetType().GetElementType()!;
        if (array.Rank == 1 && HoldsReferences(element))
        {
            for (int i = 0; i < array.Length; i++)
                copy.SetValue(CopyValue(array.GetValue(i)), i);
        }
        return copy;
    }

    private object CopyCollection(object collection, Type type)
    {
        if (collection is IDictionary entries)
        {
            object? comparer = type.GetProperty("Comparer")?.GetValue(collection);
            var copy = (IDictionary)Activator.CreateInstance(type, comparer is null ? [] : [comparer])!;
            foreach (DictionaryEntry entry in entries)
                copy[CopyValue(entry.Key) ?? entry.Key] = CopyValue(entry.Value);
            return copy;
        }
        if (collection is not IEnumerable items)
            return collection;

        object?[] copies = [.. items.Cast<object?>().Select(item => CopyValue(item))];
        if (type.GetGenericTypeDefinition() == typeof(Stack<>))
            Array.Reverse(copies);
        var typed = Array.CreateInstance(type.GenericTypeArguments[0], copies.Length);
        for (int i = 0; i < copies.Length; i++)
            typed.SetValue(copies[i], i);
        return Activator.CreateInstance(type, [typed])!;
    }

    [UnsafeAccessor(UnsafeAccessorKind.Method, Name = nameof(MemberwiseClone))]
    private static extern object Duplicate(object original);

    private static bool HoldsReferences(Type type) => type.IsValueType ? References(type).Length > 0 : type != typeof(string);

    private static FieldInfo[] References(Type type)
    {
        if (!ReferenceFields.TryGetValue(type, out FieldInfo[]? fields))
        {
            ReferenceFields[type] = fields = type.IsPrimitive
                ? []
                : [.. type.GetFields(Own).Where(field => HoldsReferences(field.FieldType))];
        }

        return fields;
    }

    private static FieldInfo[] Settable(Type type)
    {
        if (!SettableFields.TryGetValue(type, out FieldInfo[]? fields))
            SettableFields[type] = fields = [.. Lineage(type).SelectMany(level => level.GetFields(Own)).Where(IsSettable)];
        return fields;
    }

    private static bool IsSettable(FieldInfo field)
    {
        if (field.IsDefined(typeof(CopiedAttribute)))
            return true;
        if (field.IsDefined(typeof(FreshAttribute)) || field.FieldType.IsAssignableTo(typeof(Delegate)))
            return false;
        if (field.IsPublic || field.IsAssembly || field.IsFamilyOrAssembly)
            return true;

        // The compiler names the field behind a property "<Name>k__BackingField".
        PropertyInfo? property = field.Name.EndsWith(">k__BackingField", StringComparison.Ordinal)
            ? field.DeclaringType!.GetProperty(field.Name[1..field.Name.LastIndexOf('>')], Own)
            : null;
        return property is { SetMethod.IsPublic: true } && !property.IsDefined(typeof(FreshAttribute));
    }
}
