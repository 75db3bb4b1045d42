namespace Heist;

/// <summary>The player's lifetime counts, by name.</summary>
public sealed class PlayerStats
{
    public readonly Dictionary<string, long> values = [];

    public long GetStat(string name) => values.GetValueOrDefault(name);
}
