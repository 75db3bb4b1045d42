using System.Reflection;

namespace Stage;

/// <summary>
/// Lets the peers of a room call this method by its name. No other method can be reached from outside. Who may call it, the server knows.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class RemoteCallAttribute : Attribute
{
    public static IEnumerable<MethodInfo> FindAll(Assembly assembly) =>
        assembly
            .GetTypes()
            .SelectMany(type => type.GetMethods())
            .Where(method => method.IsDefined(typeof(RemoteCallAttribute), inherit: false));
}
