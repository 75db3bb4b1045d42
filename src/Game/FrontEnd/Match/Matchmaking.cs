namespace Heist;

/// <summary>What is known about the match that is being prepared or played.</summary>
public static partial class Matchmaking
{
    /// <summary>Every other seat is a bot.</summary>
    public static bool soloMode;

    public static string matchScene = "";

    static Matchmaking() => World.ShuttingDown += () => (soloMode, matchScene) = (false, "");
}
