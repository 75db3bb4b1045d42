/*
 * Finds and invokes the methods that peers may call by name. Find builds a table per type by
 * reflection and keeps it; the caller then checks the arguments with Accepts before passing them
 * to Invoke, which does not check them again.
 */
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Stage;

/// <summary>A method marked <see cref="RemoteCallAttribute"/>, looked up once for each type.</summary>
internal sealed class RemoteMethod
{
    /// <summary>
    /// Counts a trailing RoomMessageInfo as well, since it takes a slot in the buffer.
    /// </summary>
    private const int MaxArguments = 12;
    private static readonly Dictionary<Type, Dictionary<string, RemoteMethod>> Tables = [];

    private readonly MethodInvoker invoker;
    private readonly Type[] parameters;
    private readonly bool wantsInfo;

    private RemoteMethod(MethodInfo method)
    {
        invoker = MethodInvoker.Create(method);
        parameters = [.. method.GetParameters().Select(parameter => parameter.ParameterType)];
        // Only a last parameter of this type is filled in locally; the sender does not supply it.
        wantsInfo = parameters is [.., var last] && last == typeof(RoomMessageInfo);
    }

    public static RemoteMethod? Find(Type type, string name)
    {
        if (!Tables.TryGetValue(type, out Dictionary<string, RemoteMethod>? table))
            Tables[type] = table = Collect(type);
        return table.GetValueOrDefault(name);
    }

    public bool Accepts(ReadOnlySpan<object?> arguments)
    {
        if (arguments.Length != parameters.Length - (wantsInfo ? 1 : 0) || parameters.Length > MaxArguments)
            return false;
        for (int i = 0; i < arguments.Length; i++)
        {
            // Types must match exactly apart from enums, which compare by their underlying type:
            // an int fits an int-based enum but not a long. Null fits reference types only.
            if (arguments[i] is { } argument ? OnTheWire(argument.GetType()) != OnTheWire(parameters[i]) : parameters[i].IsValueType)
                return false;
        }
        return true;
    }

    /// <summary>
    /// Exceptions from the method are logged and go no further.
    /// </summary>
    public void Invoke(Component target, ReadOnlySpan<object?> arguments, RoomMessageInfo info)
    {
        var buffer = new ArgumentBuffer();
        Span<object?> values = ((Span<object?>)buffer)[..parameters.Length];
        arguments.CopyTo(values);
        if (wantsInfo)
            values[^1] = info;
        try
        {
            invoker.Invoke(target, values);
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }

    private static Type OnTheWire(Type type) => type.IsEnum ? type.GetEnumUnderlyingType() : type;

    private static Dictionary<string, RemoteMethod> Collect(Type type)
    {
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var table = new Dictionary<string, RemoteMethod>();
        // Walks from the type up to its bases, which also reaches private base methods. TryAdd
        // keeps the first of a name, so a derived method hides a base one and overloads cannot be
        // told apart.
        for (Type? level = type; level != null; level = level.BaseType)
        {
            foreach (MethodInfo method in level.GetMethods(Own).Where(method => method.IsDefined(typeof(RemoteCallAttribute))))
                table.TryAdd(method.Name, new RemoteMethod(method));
        }
        return table;
    }

    /// <summary>
    /// The runtime repeats the single field MaxArguments times, giving Invoke a buffer without
    /// allocating an array.
    /// </summary>
    [InlineArray(MaxArguments)]
    private struct ArgumentBuffer
    {
        private object? first;
    }
}
