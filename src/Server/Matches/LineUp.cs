using Heist;

namespace Server;

/// <summary>Makes one match: seats its people, then the generated players of their parties, and casts bots for the rest.</summary>
internal static class LineUp
{
    private const string StampNote = "match stamp";

    /// <summary>The match is saved for each of the people. The bots suit the first of them.</summary>
    public static IssuedMatch Issue(Transaction records, IReadOnlyList<Applicant> people, bool isSolo, RoundOrder? rehearsed)
    {
        Record[] players = [.. people.Select(person => records.Find(RecordKey.User(person.Uid))!)];
        long stamp = rehearsed?.Seed & int.MaxValue ?? NextStamp(players, records.Now);
        var casting = new BotCasting(records, new Random((int)stamp), players[0], isSolo, rehearsed);
        List<Seat> free = [.. Seat.All];
        JsonArray seats = [];

        foreach (Applicant person in rehearsed is { Role: GameRole.None } ? [] : people)
        {
            var usual = Seat.OfFirstHuman(person.Role);
            Give(free.Contains(usual) ? usual : free.First(seat => seat.Role == person.Role), person.Persona);
            casting.Avoid(person.Name, person.Mask);
        }
        foreach (JsonObject guest in Guests.Of(records, people))
        {
            Give(free.First(seat => seat.Role == GameRole.Thief), guest);
            casting.Avoid(guest["name"].AsText(), guest["mask"].AsText());
        }
        foreach (Seat seat in free.ToArray())
            Give(seat, BotCasting.Describe(casting.Cast(seat)));

        var match = new IssuedMatch($"{seats[0].Member("uid").AsText()}:{stamp}", isSolo, seats, records.Now)
        {
            BreaksBefore = OpenRounds.CountBreaks(records),
        };
        Array.ForEach(players, match.Save);
        foreach (Applicant person in people)
            person.Peer.SetInRound(records, true);
        return match;

        void Give(Seat seat, JsonObject persona)
        {
            free.Remove(seat);
            JsonObject seated = persona.DeepClone().AsObject();
            (seated["ts"], seated["idx"]) = (stamp, seat.Index);
            seats.Add(seated);
        }
    }

    /// <summary>Seconds since 1970, but never the same twice for one player: the stamp makes the match's id.</summary>
    private static long NextStamp(Record[] players, long now)
    {
        long stamp = Math.Max(now / TimeSpan.MillisecondsPerSecond, players.Max(player => player.NotedNumber(StampNote)) + 1);
        foreach (Record player in players)
            player.NoteNumber(StampNote, stamp);
        return stamp;
    }
}
