using Heist;
using static Heist.PlayerProfile;

namespace Server;

/// <summary>
/// A clan's record. Membership is written in two places, here and in the member's own record, and only this class changes it.
/// A disbanded clan keeps its record, without leader or members, so that those who mirror it are told.
/// </summary>
public sealed class Clan(Transaction records, Record record)
{
    /// <summary>The register of clans' names, searchable by tag and shelved by region.</summary>
    internal const string Names = "clans";

    public string Id => record.Key.Uid;

    public Record Record => record;

    public Section Profile => record["profile"];

    public string Name => Profile["name"].AsText();

    /// <summary>As a persona bears it, in the braces that the clients set. A server on its own has no texts to ask.</summary>
    public string ShownTag => Profile["tag"].AsText() is { Length: > 0 } tag ? $"[{tag}]" : "";

    public string Leader => Profile["leader"].AsText();

    public bool IsPrivate => Profile["private"].AsLong() == 1;

    public int MinLevel => (int)Profile["min_level"].AsLong();

    public int[] Badge => [.. Enumerable.Range(0, NUM_BADGE_LAYERS).Select(layer => (int)Profile[$"badge{layer}"].AsLong())];

    /// <summary>In the order in which they joined.</summary>
    public string[] Members => [.. record.SectionsNamed(memberSect).Select(member => member.Name[memberSect.Length..])];

    public int Size => record.SectionsNamed(memberSect).Count();

    public bool IsFull => Size >= Constants.GameGlobals.clanMaxMembers;

    /// <summary>Null also for one that was disbanded.</summary>
    public static Clan? Find(Transaction records, string id) => Living(records, records.Find(RecordKey.Clan(id)));

    /// <summary>The same, to be read only.</summary>
    public static Clan? Peek(Transaction records, string id) => Living(records, records.Peek(RecordKey.Clan(id)));

    public static Clan? Of(Transaction records, Record player) => Find(records, IdOf(player));

    public static string IdOf(Record player) => player["clan"]["id"].AsText();

    /// <summary>The profile is filled by <paramref name="describe"/>; its name must be free.</summary>
    public static Clan Found(Transaction records, Record founder, Action<Section> describe)
    {
        var clan = new Clan(records, records.FindOrCreate(RecordKey.Clan(Ids.NextClan(records))));
        describe(clan.Profile);
        clan.Publish();
        clan.Admit(founder, ClanMemberLevel.LEADER_MEMBER_LVL);
        clan.Profile["leader"] = founder.Key.Uid;
        return clan;
    }

    public bool Has(string uid) => record.Find(memberSect + uid) is not null;

    public ClanMemberLevel LevelOf(string uid) => (ClanMemberLevel)record[memberSect + uid]["member_lvl"].AsLong();

    public void SetLevel(string uid, ClanMemberLevel level) => record[memberSect + uid]["member_lvl"] = (int)level;

    /// <summary>Always news to the clients, even within one millisecond: a member who joins again waits to hear of himself.</summary>
    public void SetActivity(string uid, string activity)
    {
        Section member = record[memberSect + uid];
        member["activity"] = activity;
        member["activity_ts"] = records.Now + (member["activity_ts"].AsLong() == records.Now ? 1 : 0);
    }

    /// <summary>Makes the clan known to searches as its profile now describes it.</summary>
    public void Publish()
    {
        if (!records.Register(Names).Claim(Name, Id, alias: $"{Profile["tag"].AsText()}\n{Id}", shelf: Profile["region"].AsText()))
            throw new Refusal(ClanErrors.NameTaken, ClanErrors.CodeMember);
    }

    /// <summary>The caller has seen to it that there is room, and that the player is in no other clan.</summary>
    public void Admit(Record player, ClanMemberLevel level = ClanMemberLevel.NEW_MEMBER_LVL)
    {
        Section member = record[memberSect + player.Key.Uid];
        member["uid"] = player.Key.Uid;
        member["member_lvl"] = (int)level;
        member["banned"] = 0;
        (member["activity"], member["activity_ts"]) = (Party.ACTIVITY_NONE, 0);
        (player["clan"]["id"], player["clan"]["name"]) = (Id, Name);
        player[ToldSection]["clan"] = Id;
        Applications.WithdrawAll(player);
        ClanEffort.Announce(this, records.Now);
        ClanGifts.DeliverWelcome(player, records.Now);
    }

    /// <summary>A leader who goes hands the clan to the highest who stays, a person before a generated player. The last one ends it.</summary>
    public void Dismiss(string uid)
    {
        Release(uid);
        if (uid != Leader)
            return;
        if (Members.OrderBy(Ids.IsGenerated).ThenByDescending(LevelOf).FirstOrDefault() is { } heir)
            HandTo(heir);
        else
            Disband();
    }

    public void HandTo(string uid)
    {
        if (Has(Leader))
            SetLevel(Leader, ClanMemberLevel.COLEADER_MEMBER_LVL);
        SetLevel(uid, ClanMemberLevel.LEADER_MEMBER_LVL);
        Profile["leader"] = uid;
    }

    public void Disband()
    {
        Array.ForEach(Members, Release);
        Profile["leader"] = "";
        records.Register(Names).Release(Id);
        ClanEffort.Withdraw(records, Id);
    }

    private static Clan? Living(Transaction records, Record? record) =>
        record is not null && new Clan(records, record) is { Leader: not "" } clan ? clan : null;

    private void Release(string uid)
    {
        ClanParty.LedBy(records, this, uid)?.Close();
        if (records.Find(RecordKey.User(uid)) is { } player)
        {
            ClanParty.Of(records, player)?.Remove(uid);
            (player["clan"]["id"], player["clan"]["name"]) = ("", "");
            Applications.TakeBack(player, this);
        }
        record.Delete(memberSect + uid);
    }
}
