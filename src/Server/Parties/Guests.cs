namespace Server;

/// <summary>Generated players in a party. They wait in the van as they will play: as bots, made when they get in.</summary>
internal static class Guests
{
    /// <param name="company">The person whose strength he is given.</param>
    public static JsonObject Dress(Transaction records, Record guest, Record company, Random dice)
    {
        var casting = new BotCasting(records, dice, company, isSolo: false, rehearsed: null);
        return BotCasting.Describe(casting.Cast(Seat.OfFirstHuman(Heist.GameRole.Thief), guest));
    }

    /// <summary>The personas of those who ride with these people.</summary>
    public static IEnumerable<JsonObject> Of(Transaction records, IEnumerable<Applicant> people) =>
        people
            .Select(person => person.PartyId)
            .Where(id => id != "")
            .Distinct()
            .Select(id => ClanParty.Find(records, id))
            .SelectMany(party => party?.Members.Where(Ids.IsGenerated).Select(party.PersonaOf) ?? []);
}
