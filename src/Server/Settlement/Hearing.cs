using Heist;

namespace Server;

/// <summary>Holds what a player reports of a round among people against what the relay has heard of it.</summary>
internal sealed class Hearing(string reporter, IssuedMatch match, RoundWitness? witness)
{
    private const double LeastLead = 0.001;

    /// <summary>Null for a round without a witness: one alone among bots, or one from before the server's start.</summary>
    public static Hearing? Of(Call call, IssuedMatch? match) =>
        match is not null
        && match.Seats.Count(IsPerson) > 1
        && call.Queue.Tickets.HasWitnessed(match.Id, match.Time, out RoundWitness? witness)
            ? new Hearing(call.Player.Key.Uid, match, witness)
            : null;

    public bool HasSeen(Record player) => witness?.HasSeen(player.Key.Uid) == true;

    /// <summary>The report, with every person's fate as all have heard it. A thief whose player never came is a bot's.</summary>
    public JsonArray Correct(JsonArray report)
    {
        JsonArray corrected = report.DeepClone().AsArray();
        List<(JsonObject Said, int Place)> escaped = [];
        foreach (JsonObject said in corrected.OfType<JsonObject>())
        {
            string player = said["publicId"].AsText();
            if (match.SeatOf(player) is not { } seat || !IsPerson(seat) || IssuedMatch.RoleOf(seat) != GameRole.Thief)
                continue;
            if (witness?.EscapeOf(player) is { } escape && (escape.IsOwn || player != reporter) && !HasSeenCaught(said))
            {
                (said["endState"], said["didQuit"]) = (nameof(GamePlayerEndState.Escaped), 0);
                said["cashStolen"] = Math.Min(escape.Money, MostFor(seat, escape));
                escaped.Add((said, escape.Place));
            }
            else if (said["endState"].AsText() == nameof(GamePlayerEndState.Escaped) && witness?.HasSeen(player) != false)
            {
                said["endState"] = nameof(GamePlayerEndState.Arrested);
            }
        }
        KeepOrder(escaped);
        return corrected;
    }

    /// <summary>By his own client's clock, everybody was out before those who left at the same moment.</summary>
    private static void KeepOrder(List<(JsonObject Said, int Place)> escaped)
    {
        double last = 0;
        foreach ((JsonObject said, _) in escaped.OrderBy(escape => escape.Place))
            said["playTime"] = last = Math.Max(said["playTime"].AsDouble(), last + LeastLead);
    }

    /// <summary>
    /// Everybody keeps whom he has seen caught: a thief can tell of an escape that no client heeds, or that nobody is there to hear. A
    /// sniper who lies about it could as well have shot, and a thief who does could as well have been the first and the richest.
    /// </summary>
    private bool HasSeenCaught(JsonObject said) =>
        said["publicId"].AsText() != reporter
        && said["isFateUnknown"].AsLong() == 0
        && said["endState"].AsText()
            is nameof(GamePlayerEndState.Arrested)
                or nameof(GamePlayerEndState.Killed)
                or nameof(GamePlayerEndState.Headshot);

    private static bool IsPerson(JsonNode? seat) => seat.Member("ai").AsLong() == 0;

    /// <summary>His own bag and those of the dead. Which of the bots are dead is not known; they may be the richest.</summary>
    private long MostFor(JsonNode own, RoundWitness.Escape escape) =>
        IssuedMatch.MoneyOf(own)
        + match
            .Seats.Where(seat => seat != own && IssuedMatch.RoleOf(seat) == GameRole.Thief)
            .Where(seat => !escape.Alive.Contains(seat.Member("uid").AsText()))
            .Select(IssuedMatch.MoneyOf)
            .OrderDescending()
            .Take(escape.Dead)
            .Sum();
}
