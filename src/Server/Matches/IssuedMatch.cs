using Heist;

namespace Server;

/// <summary>The last match that a player was given, kept in his record. What he reports of a round is held against it.</summary>
/// <param name="Id">As the client makes it: the first seat's "uid", a colon and its "ts".</param>
/// <param name="IsSolo">Asked for with "bmm": it moves no rank and starts no cooldown.</param>
/// <param name="Seats">The reply's "res".</param>
public sealed record IssuedMatch(string Id, bool IsSolo, JsonArray Seats, long Time)
{
    private const string Note = "match";

    public bool IsCheckedIn { get; init; }

    /// <summary>How often the server had broken off all rounds by then.</summary>
    public long BreaksBefore { get; init; }

    /// <summary>The reply to "resolve eor", once it has been paid.</summary>
    public JsonObject? Settlement { get; init; }

    /// <summary>How the round stood when the player was last heard of in it, as "resolve eor" would tell it. None before play.</summary>
    public JsonObject? Report { get; init; }

    /// <summary>By then the player's own part was decided.</summary>
    public bool IsDecided { get; init; }

    /// <summary>The player has gone from the game, and not come back into the round.</summary>
    public bool IsAbandoned { get; init; }

    /// <summary>The cash that a watched advert still adds.</summary>
    public long AdBonus { get; init; }

    public static IssuedMatch? Last(Record player) =>
        player.GetNote(Note) is { Length: > 0 } text ? JsonSerializer.Deserialize<IssuedMatch>(text) : null;

    /// <summary>Null unless it is the player's last.</summary>
    public static IssuedMatch? Find(Record player, string id) => Last(player) is { } match && match.Id == id ? match : null;

    public static GameRole RoleOf(JsonNode? seat) => (GameRole)seat.Member("role").AsLong();

    public static long MoneyOf(JsonNode? seat) => Math.Clamp(seat.Member("mony").AsLong(), 0, Constants.maxBagCapacity);

    public JsonNode? SeatOf(string uid) => Seats.FirstOrDefault(seat => seat.Member("uid").AsText() == uid);

    /// <summary>Of somebody who plays in it.</summary>
    internal Seat PlaceOf(string uid)
    {
        JsonNode? seat = SeatOf(uid);
        return new Seat((int)seat.Member("idx").AsLong(), RoleOf(seat));
    }

    public void Save(Record player) => player.SetNote(Note, JsonSerializer.Serialize(this));
}
