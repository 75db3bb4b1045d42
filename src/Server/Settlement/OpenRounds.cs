namespace Server;

/// <summary>
/// Rounds that a player goes from without asking for their result: his window closes, his line dies, the server breaks off. The client
/// tells how a round stands whenever somebody's fate is decided, and the last that it has told is what counts.
/// </summary>
internal static class OpenRounds
{
    private const string BreaksNote = "breaks";

    /// <summary>The server itself ends all rounds that are running.</summary>
    public static void BreakOff(Transaction records) => records.House.CountUp(BreaksNote);

    /// <summary>How often that has happened.</summary>
    public static long CountBreaks(Transaction records) => records.House.NotedNumber(BreaksNote);

    /// <summary>The player has gone while the server runs on. Should it break off later, that is no excuse for him.</summary>
    public static void Abandon(Transaction records, Record player)
    {
        if (IssuedMatch.Last(player) is { Settlement: null } match && !WasBrokenOff(records, match))
            (match with { IsAbandoned = true }).Save(player);
    }

    [Command("note round")]
    private static void Note(Call call)
    {
        if (IssuedMatch.Find(call.Player, call.Text("matchId")) is not { Settlement: null } match)
            return;
        if (call.Parameters.ToJsonString().Length > Limits.ReportLength)
            throw new Refusal(Errors.Param);
        var outcome = new Outcome(call.List("players"), match);
        bool isDecided = outcome.Seats.Any(seat => seat.PlayerId == call.Player.Key.Uid && seat.Fate != Fate.Left);
        JsonObject report = call.Parameters.DeepClone().AsObject();
        (match with { Report = report, IsDecided = isDecided, IsAbandoned = false }).Save(call.Player);
    }

    /// <summary>Comes from the menus, where nobody is in a round or waits for one, and before a new match.</summary>
    [Command("close round")]
    public static void Close(Call call)
    {
        // A request that his line had kept back may have come only now.
        call.Queue.Dismiss(call.Player.Key.Uid, call.Records.Now);
        call.Peer.SetInRound(call.Records, false);
        if (IssuedMatch.Last(call.Player) is not { Settlement: null } match)
            return;
        JsonObject? report = match.Report ?? (Hearing.Of(call, match)?.HasSeen(call.Player) == true ? Silence(match) : null);
        if (report is not null && (match.IsDecided || !WasBrokenOff(call.Records, match)))
            Settlement.Resolve(call.With(report));
        else
            Bets.Return(call.Player, match);
    }

    /// <summary>The report of one who has played and told nothing: he has left, unless the relay knows better.</summary>
    private static JsonObject Silence(IssuedMatch match) =>
        new()
        {
            ["matchId"] = match.Id,
            ["players"] = new JsonArray([
                .. match.Seats.Select(seat => new JsonObject { ["publicId"] = seat.Member("uid").AsText(), ["didQuit"] = 1 }),
            ]),
        };

    private static bool WasBrokenOff(Transaction records, IssuedMatch match) =>
        !match.IsAbandoned && CountBreaks(records) > match.BreaksBefore;
}
