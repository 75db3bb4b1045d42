/*
 * Opens, joins, starts and leaves clan parties, with ClanParty holding the state. Commands on the
 * clan's record go through OwnClan, those on the party's through Addressed or Joined, which find
 * no party once its leader note is empty. Opening a party seats nobody: its leader has to join it
 * like the others, and before them.
 */
using Heist;
using static Server.ClanErrors;

namespace Server;

/// <summary>Gathering clan mates for a round. Some commands come on the party's record and some on the clan's.</summary>
internal static class PartyCommands
{
    private const string Gone = "party_gone";
    private const string PartyFull = "party_full";
    private const string Started = "party_started";
    private const string OpenedNote = "parties opened";

    /// <summary>Each leaves a record for a day. A leader goes on in the one that he has, so an evening needs a few.</summary>
    private const int MostOpenedADay = 100;

    [Command("create party", Models.Clan)]
    private static void Create(Call call)
    {
        (Clan clan, string uid) = (OwnClan(call), call.Player.Key.Uid);
        if (call.Player.NotesOfADay(OpenedNote, call.Records.Now).Length >= MostOpenedADay)
            throw new Refusal(Errors.Limit);
        // Noted before the party is opened, so with 100 notes in the day the next request is
        // refused.
        call.Player.NoteForADay(OpenedNote, call.Records.Now);
        // Closing empties the old party and deletes its advert, by which LedBy finds it, so the
        // leader doesn't keep two in the clan.
        ClanParty.LedBy(call.Records, clan, uid)?.Close();
        call.Result["partyID"] = ClanParty.Open(call.Records, clan, uid).Id;
    }

    [Command("join party", Models.Party)]
    private static void Join(Call call)
    {
        ClanParty party = Addressed(call) ?? throw new Refusal(Gone, CodeMember);
        string uid = call.Player.Key.Uid;
        Require(Clan.IdOf(call.Player) == party.ClanId, NoMember, CodeMember);
        // Comes before the checks below, because a reset clears the start and empties the seats
        // that they look at.
        if (uid == party.Leader)
            TakeLead(call, party);

        // A member skips the checks: even in a started or full party, Seat just replaces his
        // persona.
        if (party.Has(uid))
        {
            call.Result["alreadyInParty"] = 1;
        }
        else
        {
            // The leader is let into his own empty party; others are refused while he isn't
            // seated.
            Require(uid == party.Leader || party.Has(party.Leader), Gone, CodeMember);
            Require(!party.HasStarted, Started, CodeMember);
            // Generated guests don't count here, since Seat removes the last of them when a person
            // needs the place.
            Require(!party.IsFullOfPeople, PartyFull, CodeMember);
        }
        party.Seat(call.Player, Persona(call));
    }

    [Command("leave party", Models.Party)]
    private static void Leave(Call call)
    {
        if (Addressed(call) is { } party && party.Has(call.Player.Key.Uid))
            party.Remove(call.Player.Key.Uid);
        else
            call.Result["alreadyLeftParty"] = 1;
    }

    [Command("leader started", Models.Party)]
    private static void Start(Call call)
    {
        ClanParty party = Joined(call);
        if (party.Leader != call.Player.Key.Uid)
            throw new Refusal(NotAllowed);
        // Any number but zero counts as started; the leader's id serves, so it must parse as a
        // number.
        party.Profile["start"] = long.Parse(party.Leader, CultureInfo.InvariantCulture);
    }

    [Command("update equip", Models.Party)]
    private static void UpdateEquipment(Call call) => Joined(call).Seat(call.Player, Persona(call));

    /// <summary>The clan's count follows the party by itself. What is left to do is the caller's presence, without which the van gives up.</summary>
    [Command("reset party", Models.Clan)]
    [Command("joined party", Models.Clan)]
    [Command("left party", Models.Clan)]
    private static void ShowPresence(Call call)
    {
        string uid = call.Player.Key.Uid;
        if (ClanParty.Of(call.Records, call.Player) is { } party)
            OwnClan(call).SetActivity(uid, party.Leader == uid ? Party.ACTIVITY_LEADING_PARTY : Party.ACTIVITY_IN_PARTY);
    }

    private static void TakeLead(Call call, ClanParty party)
    {
        if (call.Flag("reset"))
            party.Reset();
        if (call.Parameters.ContainsKey("region"))
            party.Profile["region"] = Enum.IsDefined((RoomRegion)call.Int("region")) ? call.Int("region") : throw new Refusal(Errors.Param);
        Agenda.Book(call.Player, Doing.JoinParty, party.Id, call.Records.Now);
    }

    private static ClanParty? Addressed(Call call) => ClanParty.Find(call.Records, call.Record.Key.Uid);

    private static ClanParty Joined(Call call) =>
        Addressed(call) is { } party && party.Has(call.Player.Key.Uid) ? party : throw new Refusal(Gone);

    private static Clan OwnClan(Call call) =>
        Clan.Of(call.Records, call.Player) is { } clan && clan.Id == call.Record.Key.Uid ? clan : throw new Refusal(NoMember);

    private static JsonObject Persona(Call call)
    {
        // Cloned because Introduce gets it to work on and Seat writes the uid into it, which would
        // otherwise alter the call's own parameters.
        JsonObject persona = (call.Parameters["dataJSON"] as JsonObject ?? throw new Refusal(Errors.Param)).DeepClone().AsObject();
        Introduction.Introduce(call.Records, call.Player, persona);
        return persona;
    }
}
