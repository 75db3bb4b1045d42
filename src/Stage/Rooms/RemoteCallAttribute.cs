using System.Reflection;

namespace Stage;

/// <summary>Whose remote call is heeded.</summary>
public enum RemoteSender
{
    /// <summary>Any peer of the room; the method can ask its <see cref="RoomMessageInfo"/> who it was.</summary>
    Anybody,

    /// <summary>The peer that drives the view.</summary>
    Owner,
    Master,
}

/// <summary>Lets the peers of a room call this method by its name. No other method can be reached from outside.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class RemoteCallAttribute(RemoteSender from = RemoteSender.Anybody) : Attribute
{
    public RemoteSender From { get; } = from;

    public static IEnumerable<MethodInfo> FindAll(Assembly assembly) =>
        assembly
            .GetTypes()
            .SelectMany(type => type.GetMethods())
            .Where(method => method.IsDefined(typeof(RemoteCallAttribute), inherit: false));
}
