namespace Heist;

/// <summary>The player's part in an affiliated event.</summary>
public sealed class PlayerAffiliation
{
    /// <summary>The side he has declared for; empty while he has not.</summary>
    public string Fealty { get; set; } = "";
}
