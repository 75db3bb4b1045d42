using Heist;

namespace Server;

/// <summary>The requests for a line-up. Every one is answered at once, with bots in the other seats.</summary>
internal static class MatchCommands
{
    private const string StampNote = "match stamp";

    // Of a request, these are not the caller's persona, or not his to say.
    private static readonly string[] NotEchoed = ["ver", "reg", "op", "partyMembers", "thiefconst", "solo", "dlv", "aiDef", "log"];

    [Command("bmm", model: null)]
    private static void SoloMatch(Call call) => Answer(call, isSolo: true);

    [Command("mm", model: null)]
    private static void RankedMatch(Call call) => Answer(call, isSolo: false);

    [Command("cm", model: null)]
    private static void Cancel(Call call)
    {
        call.Peer.InRound = false;
        call.Result["errCode"] = Matchmaking.OK;
    }

    private static void Answer(Call call, bool isSolo)
    {
        Record player = call.Player;
        var role = (GameRole)call.Int("role", (long)GameRole.Sniper, (long)GameRole.Thief);
        call.Int("kuki", least: 0);
        RoundOrder? rehearsed = call.Settings.Rehearsed();
        long stamp = rehearsed?.Seed & int.MaxValue ?? NextStamp(player, call.Records.Now);

        var casting = new BotCasting(call.Records, new Random((int)stamp), Handicap.Of(player, call.Records.Now), isSolo, rehearsed);
        List<Seat> free = [.. Seat.All];
        JsonArray seats = [];
        if (rehearsed is not { Role: GameRole.None })
        {
            Seat own = Seat.OfFirstHuman(role);
            free.Remove(own);
            seats.Add(Echo(call.Parameters, player, own, stamp));
            casting.Avoid(call.Text("name"), call.Text("mask"));
        }
        foreach (JsonObject guest in Guests.Of(call.Records, player, call.Parameters["op"].AsText()))
        {
            Seat seat = free.First(seat => seat.Role == GameRole.Thief);
            free.Remove(seat);
            seats.Add(Stamped(guest, seat.Index, stamp));
            casting.Avoid(guest["name"].AsText(), guest["mask"].AsText());
        }
        foreach (Seat seat in free)
            seats.Add(Stamped(BotCasting.Describe(casting.Cast(seat)), seat.Index, stamp));

        new IssuedMatch($"{seats[0].Member("uid").AsText()}:{stamp}", isSolo, seats, call.Records.Now).Save(player);
        call.Peer.InRound = true;
        call.Result["errCode"] = Matchmaking.OK;
        call.Result["res"] = seats;
    }

    /// <summary>Seconds since 1970, but never the same twice for one player: the stamp makes the match's id.</summary>
    private static long NextStamp(Record player, long now)
    {
        _ = long.TryParse(player.GetNote(StampNote), CultureInfo.InvariantCulture, out long last);
        long stamp = Math.Max(now / TimeSpan.MillisecondsPerSecond, last + 1);
        player.SetNote(StampNote, stamp.ToString(CultureInfo.InvariantCulture));
        return stamp;
    }

    private static JsonObject Echo(JsonObject request, Record player, Seat seat, long stamp)
    {
        JsonObject persona = request.DeepClone().AsObject();
        Array.ForEach(NotEchoed, name => persona.Remove(name));
        (persona["ai"], persona["uid"]) = (0, player.Key.Uid);

        // The round is paid by these two, so they are no more than his record bears out.
        persona["mony"] = Math.Min(persona["mony"].AsLong(), player.CarriedBag().capacity);
        persona["lvl"] = Math.Min(persona["lvl"].AsLong(), player.Level);
        return Stamped(persona, seat.Index, stamp);
    }

    private static JsonObject Stamped(JsonObject persona, int index, long stamp)
    {
        (persona["ts"], persona["idx"]) = (stamp, index);
        return persona;
    }
}
