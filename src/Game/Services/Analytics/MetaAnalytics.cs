namespace Heist;

/// <summary>The analytics events of a round. They are written to the log and sent nowhere.</summary>
public static class MetaAnalytics
{
    public static void OnLevelLoaded(float seconds)
    {
        if (Constants.IsGameMap(NetworkController.loadedLevelName))
            Record("levelLoaded", $"{NetworkController.loadedLevelName} in {seconds:0.00} s, soloMode {Matchmaking.soloMode}");
    }

    public static void OnIntroStart() => Record("introStart", NetworkController.loadedLevelName);

    public static void OnIntroEnd() => Record("introEnd", NetworkController.loadedLevelName);

    public static void OnRoundStarted(List<GamePlayer> players) => Record("roundStarted", string.Join(' ', players));

    public static void OnRoundEnd(List<GamePlayer> players, float gameTime) =>
        Record("roundEnd", $"{string.Join(' ', players.Select(seat => seat.endState))} at {gameTime:0.0} s");

    public static void OnThiefEscaped(Thief thief, float gameTime) => Record("thiefEscaped", $"{thief.gamePlayer} at {gameTime:0.0} s");

    public static void OnThiefDeath(Thief thief, float gameTime) => Record("thiefDeath", $"{thief.gamePlayer} at {gameTime:0.0} s");

    public static void OnNetworkDisconnectError(string method, DisconnectCause cause) =>
        Record("plexoDisconnectError", $"{method} {cause}");

    public static void OnNetworkRoomError(string method, object?[] excuse) =>
        Record("plexoRoomError", $"{method} {excuse.ElementAtOrDefault(0) ?? "unknown"} {excuse.ElementAtOrDefault(1) ?? "unknown"}");

    private static void Record(string name, string details) => Debug.Info($"Analytics {name}: {details}");
}
