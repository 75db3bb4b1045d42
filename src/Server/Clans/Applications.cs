using Heist;
using static Server.ClanErrors;

namespace Server;

/// <summary>Asking to be let into a clan. The applicant's own record says where he has asked, so nobody can be made a member against his will.</summary>
internal static class Applications
{
    private const string AppliedNote = "applied";
    private const string RefusedNote = "refused by";
    private const string RequestCategory = "clr";
    private const string AcceptedCategory = "cla";
    private const int MostRemembered = 10;

    public static bool HasApplied(Record player, Clan clan) => player.NotedWords(AppliedNote).Contains(clan.Id);

    public static void WithdrawAll(Record player) => player.SetNote(AppliedNote, "");

    /// <summary>False when the leader has more requests than he can be shown.</summary>
    public static bool Submit(Transaction records, Clan clan, Record player)
    {
        if (Ids.IsGenerated(clan.Leader))
            Agenda.Book(player, Doing.AcceptApplication, clan.Id, records.Now);
        else if (!TellLeader(records, clan, player))
            return false;
        player.NoteWords(AppliedNote, player.NotedWords(AppliedNote).Union([clan.Id]).TakeLast(MostRemembered));
        return true;
    }

    public static void Accept(Transaction records, Clan clan, Record player)
    {
        clan.Admit(player);
        if (!player.IsGenerated)
            Mail.Send(player, records.Now, AcceptedCategory, clan.Id);
    }

    /// <summary>A leader refuses whom he could still accept by deleting the request.</summary>
    public static void NoteRefusal(Transaction records, Record leader, Section letter)
    {
        if (letter["ctg"].AsText() != RequestCategory)
            return;
        string[] request = letter["text"].AsText().Split(':');
        if (
            Clan.Peek(records, request[^1]) is { } clan
            && clan.Leader == leader.Key.Uid
            && records.Find(RecordKey.User(request[0])) is { } applicant
            && HasApplied(applicant, clan)
        )
        {
            applicant.NoteForADay(RefusedNote, records.Now, Door(clan));
        }
    }

    /// <summary>He has been put out before he has read that he is in. The letter would have him leave his next clan for this one.</summary>
    public static void TakeBack(Record player, Clan clan)
    {
        foreach (Section letter in player.MessagesOf(AcceptedCategory).Where(letter => letter["text"].AsText() == clan.Id).ToArray())
            player.Delete(letter.Name);
    }

    [Command("request clan invite")]
    private static void Request(Call call)
    {
        Clan clan = Clan.Peek(call.Records, call.Text("clanID")) ?? throw new Refusal(Errors.Disbanded, ResultMember);
        if (Membership.Obstacle(clan, call.Player) is { } obstacle)
            throw new Refusal(obstacle, ResultMember);
        Require(Submit(call.Records, clan, call.Player), Busy);
    }

    [Command("accept player", Models.Clan)]
    private static void AcceptPlayer(Call call)
    {
        Clan clan = call.AddressedClan();
        Require(clan.LevelOf(call.Player.Key.Uid) >= PlayerProfile.ClanMemberLevel.COLEADER_MEMBER_LVL, NotAllowed);
        Record? applicant = call.Records.Find(RecordKey.User(call.Text("userID")));
        Require(applicant is not null && HasApplied(applicant, clan) && Clan.IdOf(applicant) == "", CannotJoin);
        Require(!clan.IsFull, Full);
        Accept(call.Records, clan, applicant!);
    }

    /// <summary>A new leader has refused nobody yet.</summary>
    private static string Door(Clan clan) => $"{clan.Leader}/{clan.Id}";

    private static bool TellLeader(Transaction records, Clan clan, Record player)
    {
        Record leader = records.Find(RecordKey.User(clan.Leader))!;
        string[] waiting =
        [
            .. leader
                .MessagesOf(RequestCategory)
                .Select(message => message["text"].AsText())
                .Where(text => text.EndsWith(clan.Id, StringComparison.Ordinal)),
        ];
        if (waiting.Any(text => text.StartsWith(player.Key.Uid + ':', StringComparison.Ordinal)))
            return true;

        // A few who ask again and again would leave no room for others.
        if (
            waiting.Length >= Constants.GameGlobals.clanMaxJoinRequests
            || player.NotesOfADay(RefusedNote, records.Now).Any(refusal => refusal.EndsWith($":{Door(clan)}", StringComparison.Ordinal))
        )
        {
            return false;
        }
        Mail.Send(leader, records.Now, RequestCategory, $"{player.Key.Uid}:{player.Signature}:{clan.Id}");
        return true;
    }
}
