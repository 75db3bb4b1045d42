using Heist;

namespace Server;

/// <summary>A party's record, and the section that advertises it in its clan. The two always change together.</summary>
public sealed class ClanParty(Transaction records, Record record)
{
    private const string Advert = PlayerProfile.PartyPrefix + "_";
    private const string PartyNote = "party";
    private const string ClanNote = "clan";
    private const string LeaderNote = "leader";
    private const string CounterNote = "parties";

    public string Id => record.Key.Uid;

    /// <summary>Empty once the party has ended.</summary>
    public string Leader => record.GetNote(LeaderNote);

    public string ClanId => record.GetNote(ClanNote);

    public Section Profile => record["profile"];

    public bool HasStarted => Profile["start"].AsLong() != 0;

    public bool IsFull => Members.Length >= PlayerProfile.MAX_PLAYERS_PER_PARTY;

    /// <summary>A person finds a seat as long as there is a generated guest to make room for him.</summary>
    public bool IsFullOfPeople => SeatsKept >= PlayerProfile.MAX_PLAYERS_PER_PARTY;

    public string[] Members => [.. record.SectionsNamed(PlayerProfile.memberSect).Select(member => member["uid"].AsText())];

    private int SeatsKept => Members.Count(uid => !MakesRoom(uid));

    private string AdvertName => Advert + Profile["innerID"].AsLong();

    public static ClanParty? Find(Transaction records, string id) =>
        records.Find(new RecordKey(Models.Party, id)) is { } record && new ClanParty(records, record) is { Leader: not "" } party
            ? party
            : null;

    public static ClanParty? Of(Transaction records, Record player) =>
        Find(records, player.GetNote(PartyNote)) is { } party && party.Has(player.Key.Uid) ? party : null;

    public static ClanParty? LedBy(Transaction records, Clan clan, string uid) =>
        clan.Record.SectionsNamed(Advert).FirstOrDefault(advert => advert["creatorID"].AsText() == uid) is { } own
            ? Find(records, own["globalID"].AsText())
            : null;

    public static ClanParty Open(Transaction records, Clan clan, string leader)
    {
        Record record = records.FindOrCreate(new RecordKey(Models.Party, Ids.NextParty(records)));
        record.SetNote(ClanNote, clan.Id);
        record.SetNote(LeaderNote, leader);

        var party = new ClanParty(records, record);
        party.Profile["start"] = 0;
        party.Profile["region"] = 0;
        party.Profile["innerID"] = clan.Record.CountUp(CounterNote);
        Section advert = clan.Record[party.AdvertName];
        (advert["creatorID"], advert["globalID"]) = (leader, party.Id);
        party.Recount();
        return party;
    }

    public bool Has(string uid) => record.Find(PlayerProfile.memberSect + uid) is not null;

    public JsonObject PersonaOf(string uid) => record[PlayerProfile.memberSect + uid]["dataJSON"] as JsonObject ?? [];

    /// <summary>Takes the player in, out of any other party, or notes his new persona when he is in already.</summary>
    public void Seat(Record player, JsonObject persona)
    {
        if (Of(records, player) is { } other && other.Id != Id)
            other.Remove(player.Key.Uid);
        if (IsFull && !Has(player.Key.Uid))
            Unseat(Members.Last(MakesRoom));
        persona["uid"] = player.Key.Uid;
        Section member = record[PlayerProfile.memberSect + player.Key.Uid];
        (member["uid"], member["dataJSON"]) = (player.Key.Uid, persona);
        player.SetNote(PartyNote, Id);
        Recount();
    }

    /// <summary>The party ends with its last person: generated players do not wait in a van by themselves.</summary>
    public void Remove(string uid)
    {
        Unseat(uid);
        if (Members.All(Ids.IsGenerated))
            Close();
    }

    /// <summary>Back to before the start, with nobody in it but the leader.</summary>
    public void Reset()
    {
        foreach (string uid in Members.Where(uid => uid != Leader))
            Unseat(uid);
        Profile["start"] = 0;
    }

    /// <summary>The record stays for a day, so that its members hear of the end.</summary>
    public void Close()
    {
        Array.ForEach(Members, Unseat);
        records.Find(RecordKey.Clan(ClanId))?.Delete(AdvertName);
        record.SetNote(LeaderNote, "");
    }

    private bool MakesRoom(string uid) => Ids.IsGenerated(uid) && uid != Leader;

    private void Unseat(string uid)
    {
        record.Delete(PlayerProfile.memberSect + uid);
        if (Ids.IsGenerated(uid) && Clan.Find(records, ClanId) is { } clan && clan.Has(uid))
            clan.SetActivity(uid, Party.ACTIVITY_ONLINE);
        Recount();
    }

    private void Recount()
    {
        Profile["userCount"] = Members.Length;
        records.Find(RecordKey.Clan(ClanId))?.Find(AdvertName)?["userCount"] = SeatsKept;
    }
}
