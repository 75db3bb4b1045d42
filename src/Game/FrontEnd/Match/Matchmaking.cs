namespace Heist;

/// <summary>What the round needs to know of the match it belongs to.</summary>
public static class Matchmaking
{
    /// <summary>The level of the current match; empty when there is none.</summary>
    public static string matchScene = "";

    /// <summary>Every other seat is a bot's.</summary>
    public static bool soloMode;

    static Matchmaking() => World.ShuttingDown += () => (matchScene, soloMode) = ("", false);
}
