/*
 * Finds instance methods by name through reflection and invokes the one that suits a single
 * optional argument. TryCall scores what Find returns with Fit, then has Converted adapt the
 * argument for the winner. Learn fills the table of a type on its first lookup, from the class and
 * its bases short of Component and object.
 */
using System.Globalization;
using System.Reflection;

namespace Stage;

/// <summary>Calls methods by their exact name, whatever their visibility. Tables are made once a type.</summary>
public static class NamedCalls
{
    private static readonly Dictionary<Type, Dictionary<string, Method[]>> Tables = [];

    /// <summary>A method that can be called by name.</summary>
    public sealed class Method(MethodInfo info)
    {
        public MethodInfo Info { get; } = info;

        public Type[] Parameters { get; } = [.. info.GetParameters().Select(parameter => parameter.ParameterType)];

        public MethodInvoker Invoker => field ??= MethodInvoker.Create(Info);
    }

    /// <summary>The instance methods of this name, those of the most derived class first.</summary>
    public static Method[] Find(Type type, string name)
    {
        if (!Tables.TryGetValue(type, out Dictionary<string, Method[]>? table))
            Tables[type] = table = Learn(type);
        return table.GetValueOrDefault(name, []);
    }

    /// <summary>Calls the overload that fits the argument best; false when there is none. What it throws is logged.</summary>
    public static bool TryCall(object target, string name, object? argument = null)
    {
        Method? best = null;
        int bestFit = 0;
        foreach (Method method in Find(target.GetType(), name))
        {
            // Strictly greater, so among equal fits the first one stays, which is that of the most
            // derived class.
            if (Fit(method, argument) is int fit && fit > bestFit)
                (best, bestFit) = (method, fit);
        }
        if (best is null)
            return false;

        try
        {
            object? result = best.Parameters is [Type wanted]
                ? best.Invoker.Invoke(target, Converted(argument, wanted))
                : best.Invoker.Invoke(target);
            // Calling an iterator method runs none of its body, so the routine has to be started
            // here. On a target that is no component the result is dropped.
            if (result is IEnumerator routine && target is Component component)
                component.StartRoutine(routine);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, target);
        }
        // True says that a method was found, even if it threw.
        return true;
    }

    /// <summary>
    /// Zero rules a method out, as for two or more parameters. Given the int 5, a parameter of type
    /// int or object scores 3, float or an enum 2, and an empty parameter list 1, where the
    /// argument is left out. Given null, the empty list wins with 3.
    /// </summary>
    private static int Fit(Method method, object? argument) =>
        method.Parameters switch
        {
            [] => argument is null ? 3 : 1,
            [Type wanted] when argument is null => wanted.IsValueType ? 0 : 2,
            [Type wanted] when wanted.IsInstanceOfType(argument) => 3,
            [Type wanted] when argument is int or long or float or double && (wanted.IsPrimitive || wanted.IsEnum) => 2,
            _ => 0,
        };

    /// <summary>
    /// Convert rounds, so 2.6 reaches an int parameter as 3. A number out of range, such as 300 for
    /// a byte, throws inside TryCall's try and is logged.
    /// </summary>
    private static object? Converted(object? argument, Type wanted) =>
        argument is null || wanted.IsInstanceOfType(argument) ? argument
        : wanted.IsEnum ? Enum.ToObject(wanted, Convert.ToInt64(argument, CultureInfo.InvariantCulture))
        : Convert.ChangeType(argument, wanted, CultureInfo.InvariantCulture);

    private static Dictionary<string, Method[]> Learn(Type type)
    {
        // DeclaredOnly reads one class level at a time, which also reaches private methods of base
        // classes; GroupBy keeps that order, derived before base.
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        return Cloner
            .Lineage(type)
            .SelectMany(level => level.GetMethods(Own))
            .Where(method => !method.IsGenericMethod && !method.IsSpecialName)
            .GroupBy(method => method.Name)
            .ToDictionary(overloads => overloads.Key, overloads => overloads.Select(method => new Method(method)).ToArray());
    }
}
