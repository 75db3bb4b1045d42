using System.Reflection;

namespace Server.Engagement;

/// <summary>Marks a static method that takes an <see cref="ApiCall"/> and gives the reply's data, if there is any.</summary>
/// <param name="path">A whole path, or the last part of one that lies under the game's name.</param>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class RouteAttribute(string path) : Attribute
{
    private string Path => path;

    public static Dictionary<string, Func<ApiCall, JsonNode?>> FindAll() =>
        (
            from type in typeof(RouteAttribute).Assembly.GetTypes()
            where type.Namespace == typeof(RouteAttribute).Namespace
            from method in type.GetMethods(BindingFlags.Static | BindingFlags.NonPublic)
            from route in method.GetCustomAttributes<RouteAttribute>()
            select (route.Path, method.CreateDelegate<Func<ApiCall, JsonNode?>>())
        ).ToDictionary();
}
