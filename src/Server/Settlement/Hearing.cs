using Heist;

namespace Server;

/// <summary>Holds what a player reports of a round among people against what the relay has heard of it.</summary>
internal sealed class Hearing
{
    private readonly IssuedMatch match;
    private readonly RoundWitness? witness;

    private Hearing(IssuedMatch match, RoundWitness? witness) => (this.match, this.witness) = (match, witness);

    /// <summary>Null for a round without a witness: one alone among bots, or one from before the server's start.</summary>
    public static Hearing? Of(Call call, IssuedMatch? match) =>
        match is not null
        && match.Seats.Count(IsPerson) > 1
        && call.Queue.Tickets.HasWitnessed(match.Id, match.Time, out RoundWitness? witness)
            ? new Hearing(match, witness)
            : null;

    public bool HasSeen(Record player) => witness?.HasSeen(player.Key.Uid) == true;

    /// <summary>The report, with every person's fate as his own client has told it to all. Nobody gets what was in another's bag.</summary>
    public JsonArray Correct(JsonArray report)
    {
        long loot = match.Seats.Where(seat => IssuedMatch.RoleOf(seat) == GameRole.Thief).Sum(IssuedMatch.MoneyOf);
        JsonArray corrected = report.DeepClone().AsArray();
        foreach (JsonObject said in corrected.OfType<JsonObject>())
        {
            string player = said["publicId"].AsText();
            if (match.SeatOf(player) is not { } seat || !IsPerson(seat) || IssuedMatch.RoleOf(seat) != GameRole.Thief)
                continue;
            if (witness?.HaulOf(player) is { } haul)
            {
                (said["endState"], said["didQuit"]) = (nameof(GamePlayerEndState.Escaped), 0);
                said["cashStolen"] = Math.Min(haul.Money, Math.Max(IssuedMatch.MoneyOf(seat), loot - haul.Elsewhere));
            }
            else if (said["endState"].AsText() == nameof(GamePlayerEndState.Escaped))
            {
                said["endState"] = nameof(GamePlayerEndState.Arrested);
            }
        }
        return corrected;
    }

    private static bool IsPerson(JsonNode? seat) => seat.Member("ai").AsLong() == 0;
}
