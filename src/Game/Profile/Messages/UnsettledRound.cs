namespace Heist;

/// <summary>
/// How a round stands in which the player's part is decided. It is kept on disk until the server has settled the round, for he may close
/// the game while the line is dead.
/// </summary>
internal static class UnsettledRound
{
    internal static string Key => $"unsettled round{ServerMessenger.serverMark}:{Dataset.userUniqueId}";

    /// <summary>One undecided is not kept: whoever leaves that has left, even if the server breaks off later.</summary>
    public static void Keep(List<GamePlayer> players)
    {
        Forget();
        if (players.Find(player => player.isYou) is not { didQuit: false })
            return;
        var json = new Json();
        RoundReport.Write(json, players);
        string report = json.ToString();
        Preferences.SetText(Key, $"{ServerMessenger.GetRequestHash(report)} {report}");
        Preferences.Flush();
    }

    /// <summary>The members of the report. One that was changed by hand is none, as with any request.</summary>
    public static string? Find() =>
        Preferences.GetText(Key).Split(' ', 2) is [string hash, string report] && hash == ServerMessenger.GetRequestHash(report)
            ? report
            : null;

    public static void Forget() => Preferences.Delete(Key);
}
