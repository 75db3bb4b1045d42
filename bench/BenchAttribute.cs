namespace Bench;

/// <summary>Marks <c>static void Run()</c> as a measurement. It begins and shuts down its own world, and prints what it finds.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class BenchAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
