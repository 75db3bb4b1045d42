namespace Server;

/// <summary>Generated players in a party. They wait in the van as they will play: as bots, made when they get in.</summary>
internal static class Guests
{
    public static JsonObject Dress(Transaction records, ClanParty party, Record guest, Random dice)
    {
        var casting = new BotCasting(
            records,
            dice,
            Handicap.Of(records.Peek(RecordKey.User(party.Leader))!, records.Now),
            isSolo: false,
            rehearsed: null
        );
        foreach (JsonObject persona in party.Members.Select(party.PersonaOf))
            casting.Avoid(persona["name"].AsText(), persona["mask"].AsText());
        return BotCasting.Describe(casting.Cast(Seat.OfFirstHuman(Heist.GameRole.Thief), guest));
    }

    /// <summary>The personas of those who ride with the player, when he asks for a match as a member of that party.</summary>
    public static IEnumerable<JsonObject> Of(Transaction records, Record player, string partyId) =>
        ClanParty.Of(records, player) is { } party && party.Id == partyId
            ? party.Members.Where(Ids.IsGenerated).Select(party.PersonaOf)
            : [];
}
