namespace Stage;

/// <summary>Master clients who say what they like. Each has a seed.</summary>
public static class Liars
{
    /// <summary>LIES is how many come, and LIES_SEED the first.</summary>
    public static IEnumerable<int> Seeds(int usual) => Enumerable.Range(Setting("LIES_SEED", 1), Setting("LIES", usual));

    private static int Setting(string name, int usual) =>
        int.TryParse(Environment.GetEnvironmentVariable(name), out int value) ? value : usual;
}
