namespace Server;

/// <summary>Marks <c>static void Run(Call call)</c> as the rule for the requests of this name.</summary>
/// <param name="name">The request's id on the wire.</param>
/// <param name="model">The kind of record whose dataset sends it; null for a request outside datasets.</param>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class CommandAttribute(string name, string? model = Models.User) : Attribute
{
    public string Name { get; } = name;

    public string? Model { get; } = model;
}
