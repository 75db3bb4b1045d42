using Heist;

namespace Server;

/// <summary>A round against bots as a developer asks for it. With <see cref="GameRole.None"/> the player has no seat and watches.</summary>
public sealed record RoundOrder(string Level, GameRole Role, BotStrength ThiefStrength, BotStrength SniperStrength)
{
    public RoundOrder(string level, GameRole role, BotStrength strength)
        : this(level, role, strength, strength) { }

    /// <summary>Stands in for the match's time stamp, which decides the bots and the round.</summary>
    public int? Seed { get; init; }

    /// <summary>May change each seat of the roster before its pawn is made.</summary>
    public Func<MatchPersona, MatchPersona>? Outfit { get; init; }

    /// <summary>The round is followed by the result screen, not by an empty scene.</summary>
    public bool ReturnsToFrontEnd { get; init; }
}
