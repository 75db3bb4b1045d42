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
    /// <exception cref="JsonException">A value is of the wrong kind, which must not let everybody in.</exception>
    internal static AccessRules Of(JsonObject rules)
    {
        if (rules.TryGetPropertyValue("disabled", out JsonNode? ids) && !(ids is JsonArray && ids.Elements().All(IsId)))
            throw new JsonException("\"disabled\" has to be a list of players' ids.");
        if (rules.TryGetPropertyValue("accountsPerDevice", out JsonNode? accounts) && !accounts.IsNumber())
            throw new JsonException("\"accountsPerDevice\" has to be a number.");
        return new AccessRules
        {
            Disabled = [.. ids.Elements().Select(static id => $"{id}")],
            AccountsPerDevice = (int)Math.Clamp(accounts.AsLong(int.MaxValue), 0, int.MaxValue),
        };
    }

    internal bool IsDisabled(string? uid) => Disabled.Contains(uid) || Disabled.Contains(Everybody);

    private static bool IsId(JsonNode? id) => id.IsText() || id.IsNumber();
}
