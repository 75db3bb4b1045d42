using System.Reflection;

namespace Stage;

/// <summary>Marks <c>static void Build(Scene scene)</c> as the recipe of a scene.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class SceneAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}

/// <summary>Marks a static method without parameters as the maker of a resource of its return type.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public class ResourceAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}

/// <summary>Marks <c>static SceneObject Build()</c> as the recipe of a template.</summary>
public sealed class TemplateAttribute(string name) : ResourceAttribute(name);

/// <summary>Marks <c>static void Register()</c>, which registers a whole family of scenes or resources. It runs once a process.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class RecipesAttribute : Attribute;

/// <summary>Finds the marked methods of an assembly.</summary>
public static class Recipes
{
    private static readonly List<Assembly> Scanned = [];
    private static readonly List<(MethodInfo Method, object Mark)> Marks = [];

    public static IReadOnlyList<Assembly> Assemblies => Scanned;

    public static void RegisterAll(params Assembly[] assemblies)
    {
        foreach (Assembly assembly in assemblies.Except(Scanned).ToArray())
        {
            Scanned.Add(assembly);
            foreach (MethodInfo method in StaticMethods(assembly))
                Register(method);
        }
    }

    /// <summary>The static methods with this mark in all registered assemblies.</summary>
    public static IEnumerable<(MethodInfo Method, T Mark)> Marked<T>()
        where T : Attribute => [.. Marks.Where(each => each.Mark is T).Select(each => (each.Method, (T)each.Mark))];

    private static void Register(MethodInfo method)
    {
        foreach (object mark in method.GetCustomAttributes(inherit: false))
        {
            Marks.Add((method, mark));
            if (mark is SceneAttribute scene)
                Scenes.Register(scene.Name, method.CreateDelegate<Action<Scene>>());
            else if (mark is ResourceAttribute resource)
                Resources.Register(resource.Name, method.ReturnType, method.CreateDelegate<Func<object?>>());
            else if (mark is RecipesAttribute)
                World.Guard(method.CreateDelegate<Action>());
        }
    }

    private static IEnumerable<MethodInfo> StaticMethods(Assembly assembly) =>
        assembly
            .GetTypes()
            .SelectMany(type =>
                type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
            );
}
