/*
 * Keeps friend lists, open requests and messages between friends. Each record has a "friends"
 * section with the list itself, the requests sent and the requests received, so a request is
 * entered with both players. Request makes its checks and calls Ask; Accept and Ignore find the
 * asker among the received requests and call Answer, which on a yes puts each on the other's list.
 * Generated players have no limits and no list of their own, and their consent is booked as a task
 * for later.
 */
namespace Server;

/// <summary>Who is whose friend. Both records of a pair always change together.</summary>
internal static class Friendships
{
    /// <summary>
    /// A refusal that names this member leaves the reply's own error empty and puts the code into
    /// the result under this name. Only the friend request answers so; the other commands refuse
    /// with a plain error.
    /// </summary>
    private const string CodeMember = "errCode";
    private const string Unknown = "friend_unknown";
    private const string Oneself = "friend_self";
    private const string Already = "friend_already";
    private const string Full = "friend_full";
    private const string Later = "friend_later";
    /// <summary>
    /// Kept for a day on the asker's record, with the uid of the one who refused.
    /// </summary>
    private const string RefusedNote = "refused as friend";
    private const int MostFriends = 100;
    private const int MostRequests = 20;
    private const int LongestMessage = 140;
    private const int MostMessagesFromOneFriend = 5;

    /// <summary>
    /// Ids are stored as numbers and handed out as text, the form in which uids are compared
    /// elsewhere.
    /// </summary>
    public static string[] FriendsOf(Record player) => [.. player["friends"]["list"].Elements().Select(id => $"{id.AsLong()}")];

    /// <summary>
    /// Without any requests this is a new object that does not belong to the record, so writing to
    /// it changes nothing; Enter is the way to write.
    /// </summary>
    public static JsonObject RequestsTo(Record player) => player["friends"]["requests"] as JsonObject ?? [];

    /// <summary>Two who have asked each other are friends at once.</summary>
    public static void Ask(Record asker, Record asked)
    {
        if (RequestsTo(asker).ContainsKey(asked.Key.Uid))
        {
            // The roles are swapped: the earlier request came from the other one, so the present
            // asker is the one who answers it.
            Answer(asker, asked, accepts: true);
            return;
        }
        // Only the key matters in "sent"; "requests" keeps the asker's nick as it is now.
        Enter(asker, "sent", asked.Key.Uid, 1);
        Enter(asked, "requests", asker.Key.Uid, asker.Nick);
    }

    /// <summary>
    /// The one who answers comes first, the one who made the request second. Neither room nor the
    /// existence of a request is checked here; that is up to the caller.
    /// </summary>
    public static void Answer(Record asked, Record asker, bool accepts)
    {
        Enter(asker, "sent", asked.Key.Uid, null);
        Enter(asked, "requests", asker.Key.Uid, null);
        if (!accepts)
            return;
        Befriend(asked, asker);
        Befriend(asker, asked);
    }

    [Command("get friends")]
    private static void List(Call call) => call.Result["friends"] = Cards.Players(call.Records, call.PlayerIds("friendIDs"));

    [Command("friend request")]
    private static void Request(Call call)
    {
        Record asker = call.Player;
        Record asked = call.Records.Find(RecordKey.User(call.Text("friendID").Trim())) ?? throw new Refusal(Unknown, CodeMember);
        if (asked == asker)
            throw new Refusal(Oneself, CodeMember);
        if (FriendsOf(asker).Contains(asked.Key.Uid))
            throw new Refusal(Already, CodeMember);
        if (!HaveRoom(asker, asked))
            throw new Refusal(Full, CodeMember);
        // A generated player answers when the asker is there, and some never come back.
        bool isBusy = !asked.IsGenerated && RequestsTo(asked).Count >= MostRequests;
        // A full request list and an earlier no give the same code, so the asker does not learn
        // which it was.
        if (isBusy || WasRefused(asker, asked, call.Records.Now))
            throw new Refusal(Later, CodeMember);
        // Before the first request there is no map, and null >= 100 is false, so he passes.
        if (asker["friends"]["sent"]?.AsObject().Count >= MostFriends)
            throw new Refusal(Errors.Limit, CodeMember);
        Ask(asker, asked);
        // A generated player has no client to answer with, so his consent is booked on the asker's
        // agenda.
        if (asked.IsGenerated)
            Agenda.Book(asker, Doing.AcceptFriend, asked.Key.Uid, call.Records.Now);
    }

    [Command("accept friend")]
    private static void Accept(Call call)
    {
        Record asker = Asker(call, call.Text("friendID"));
        // Checked again, as either list may have filled up since the request. The refusal comes
        // before Answer, so the request stays open.
        if (!HaveRoom(asker, call.Player))
            throw new Refusal(Full);
        Answer(call.Player, asker, accepts: true);
    }

    [Command("ignore friend")]
    private static void Ignore(Call call)
    {
        // The id is read as a number here and turned into text to match the keys of the request
        // map.
        Record asker = Asker(call, $"{call.Int("friendID")}");
        Answer(call.Player, asker, accepts: false);
        // WasRefused looks for a colon and the whole uid at the end of the note, so a no from 512
        // is not taken for one from 12.
        asker.NoteForADay(RefusedNote, call.Records.Now, call.Player.Key.Uid);
    }

    [Command("send message")]
    private static void SendMessage(Call call)
    {
        (string uid, string text) = (call.Text("friendID"), call.Text("message"));
        if (!FriendsOf(call.Player).Contains(uid))
            throw new Refusal(Unknown);
        // Accepts 1 to 140 characters.
        if (text.Length is 0 or > LongestMessage)
            throw new Refusal(Errors.Param);
        Record friend = call.Records.Find(RecordKey.User(uid))!;
        // The bars close off the uid, so that 12 does not also match the messages of 123. The
        // limit is on what the inbox holds now, not on messages per day.
        string sender = $"|{call.Player.Key.Uid}|";
        // A full inbox drops old mail, so one friend must not be able to fill it.
        if (
            friend.MessagesOf("i").Count(message => message["from"].AsText().StartsWith(sender, StringComparison.Ordinal))
            >= MostMessagesFromOneFriend
        )
        {
            throw new Refusal(Errors.Limit);
        }

        // A message to a generated player succeeds but is not kept.
        if (!friend.IsGenerated)
            Mail.Send(friend, call.Records.Now, "i", text, from: call.Player);
    }

    /// <summary>The invitations went through another service; nothing depends on them.</summary>
    [Command("invites sent")]
    private static void NoteInvitations(Call call) => call.Text("to");

    /// <summary>
    /// The record is looked up only if that player's request is there, so nobody can accept or
    /// refuse a request that was not made.
    /// </summary>
    private static Record Asker(Call call, string uid) =>
        (RequestsTo(call.Player).ContainsKey(uid) ? call.Records.Find(RecordKey.User(uid)) : null) ?? throw new Refusal(Unknown);

    /// <summary>A no holds for a day, or a few who ask again and again would leave no room for anybody else's request.</summary>
    private static bool WasRefused(Record asker, Record asked, long now) =>
        !RequestsTo(asker).ContainsKey(asked.Key.Uid)
        && asker.NotesOfADay(RefusedNote, now).Any(no => no.EndsWith($":{asked.Key.Uid}", StringComparison.Ordinal));

    /// <summary>
    /// True only if each player has room: 99 friends pass, 100 do not.
    /// </summary>
    public static bool HaveRoom(params Record[] players) =>
        players.All(player => player.IsGenerated || FriendsOf(player).Length < MostFriends);

    /// <summary>
    /// Changes one side only, so Answer calls it twice. Union keeps an id from being listed twice,
    /// and parsing turns the uid back into the number that FriendsOf reads.
    /// </summary>
    private static void Befriend(Record player, Record friend)
    {
        // Nobody reads a generated player's list, and everybody may be on it.
        if (!player.IsGenerated)
            player["friends"]["list"] = new JsonArray([.. FriendsOf(player).Union([friend.Key.Uid]).Select(id => JsonNode.Parse(id))]);
    }

    /// <param name="value">Null takes the entry out.</param>
    private static void Enter(Record player, string map, string uid, JsonNode? value)
    {
        JsonObject entries = player["friends"][map] as JsonObject ?? [];
        entries[uid] = value;
        // The object has to be put back, since it is a new one when the record had no such map.
        player["friends"][map] = entries;
    }
}
