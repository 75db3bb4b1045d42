namespace Heist;

/// <summary>A round against bots, as it is asked for. With <see cref="GameRole.None"/> the player has no seat and watches.</summary>
public sealed record RoundOrder(string level, GameRole role, BotStrength thiefStrength, BotStrength sniperStrength)
{
    public RoundOrder(string level, GameRole role, BotStrength strength)
        : this(level, role, strength, strength) { }

    /// <summary>The match's seed; without one it is drawn.</summary>
    public int? seed { get; init; }

    /// <summary>May change each persona before it is seated.</summary>
    public Func<MatchPersona, MatchPersona>? outfit { get; init; }
}
