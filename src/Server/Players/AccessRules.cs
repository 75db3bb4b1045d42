namespace Server;

/// <summary>Whom the operator keeps out, written as <c>{"disabled": ["1000007"], "accountsPerDevice": 3}</c>.</summary>
public sealed record AccessRules
{
    /// <summary>In <see cref="Disabled"/>, stands for every player.</summary>
    public const string Everybody = "*";

    /// <summary>The ids of the players who are shown that their account is disabled, and whose commands are refused.</summary>
    public IReadOnlyList<string> Disabled { get; init; } = [];

    /// <summary>A device is served for the first so many accounts that were played on it; 0 turns every device away.</summary>
    public int AccountsPerDevice { get; init; } = int.MaxValue;

    /// <summary>Without a text, nobody is kept out.</summary>
    /// <exception cref="JsonException">The text is malformed.</exception>
    internal static AccessRules Parse(string? text)
    {
        JsonNode? rules = text is null ? null : JsonTree.ParseWhole(text);
        return new AccessRules
        {
            Disabled = [.. rules.Member("disabled").Elements().Select(id => $"{id}")],
            AccountsPerDevice = (int)Math.Clamp(rules.Member("accountsPerDevice").AsLong(int.MaxValue), 0, int.MaxValue),
        };
    }

    internal bool IsDisabled(string? uid) => Disabled.Contains(uid) || Disabled.Contains(Everybody);
}
