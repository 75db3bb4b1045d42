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

    /// <summary>What is not named keeps nobody out.</summary>
    internal static AccessRules Of(JsonObject rules) =>
        new()
        {
            Disabled = [.. rules["disabled"].Elements().Select(static id => $"{id}")],
            AccountsPerDevice = (int)Math.Clamp(rules["accountsPerDevice"].AsLong(int.MaxValue), 0, int.MaxValue),
        };

    /// <summary>For a new file. What has been in force is not questioned again.</summary>
    /// <exception cref="JsonException">Something is misspelt or of the wrong kind, which must not let everybody in.</exception>
    internal static void Check(JsonObject rules)
    {
        foreach ((string name, JsonNode? value) in rules)
        {
            bool fits = name switch
            {
                "disabled" => value is JsonArray ids && ids.All(static id => id.IsText() || id.IsNumber()),
                "accountsPerDevice" => value.IsNumber(),
                _ => false,
            };
            if (!fits)
                throw new JsonException($$"""Its "{{name}}" is not written as in {"disabled": ["1000007"], "accountsPerDevice": 3}.""");
        }
    }

    internal bool IsDisabled(string? uid) => Disabled.Contains(uid) || Disabled.Contains(Everybody);
}
