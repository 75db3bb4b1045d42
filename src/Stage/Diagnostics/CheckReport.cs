namespace Stage;

/// <summary>Marks <c>static void Run(CheckReport report)</c> as part of the strict reading of all data. It gets a world of its own.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class CheckAttribute : Attribute;

/// <summary>What the checks found: faults with their places, and how much was looked at.</summary>
public sealed class CheckReport
{
    private readonly List<string> faults = [];
    private readonly OrderedDictionary<string, int> counts = [];

    public IReadOnlyList<string> Faults => faults;

    /// <summary>Such as "57 tables, 5 levels".</summary>
    public string Summary => string.Join(", ", counts.Select(count => $"{count.Value} {count.Key}"));

    public void Fault(string place, string why) => faults.Add($"{place}: {why}");

    public void Fault(string file, int line, int column, string why) => Fault($"{file}:{line}:{column}", why);

    /// <summary>Adds to a figure of the summary; <paramref name="what"/> is a plural.</summary>
    public void Count(string what, int amount = 1) => counts[what] = counts.GetValueOrDefault(what) + amount;
}
