/*
 * Finds the marked static methods by reflection, once at construction, and hands out the delegate
 * for a request's name and model.
 */
using System.Reflection;

namespace Server;

/// <summary>The <see cref="CommandAttribute"/> methods, by name and model.</summary>
internal sealed class CommandTable(IEnumerable<Assembly> assemblies)
{
    /// <summary>
    /// A method with several marks gets an entry for each. Two marks with the same name and model,
    /// or a method of another signature, make construction throw.
    /// </summary>
    private readonly Dictionary<(string Name, string? Model), Action<Call>> rules = assemblies
        .SelectMany(assembly => assembly.GetTypes())
        .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
        .SelectMany(method => method.GetCustomAttributes<CommandAttribute>(), (method, mark) => (method, mark))
        .ToDictionary(rule => (rule.mark.Name, rule.mark.Model), rule => rule.method.CreateDelegate<Action<Call>>());

    /// <summary>
    /// The pair must match exactly; a null model is a key of its own.
    /// </summary>
    public Action<Call> Find(string name, string? model) => rules.GetValueOrDefault((name, model)) ?? throw new Refusal(Errors.Unknown);
}
