/*
 * Talks to the server about matches: asks for a line-up, decodes the answer and calls a request
 * off. SendRequest builds a fresh persona with a new cookie, presents it to the room network and
 * sends; OnResponse then either seeks a room with the decoded line-up or prepares another attempt.
 * status gates the answers, so one that comes after a cancel is dropped, and the cookie tells an
 * answer to the present attempt from one to an earlier. While a request is out, the messenger's
 * disconnect event leads back to the front end. CreateBotMatch shares only the decoding.
 */
using System.Globalization;
using static Heist.MatchmakingStatus;

namespace Heist;

public sealed partial class Matchmaking
{
    public const string OK = "OK";
    public const string AGAIN = "EAGAIN";

    private const int SEEDS = 10000;
    private const int MATCH_WAIT = 35000;
    private const int CANCEL_PRIORITY = 100;
    private const int COOKIES = 65536;

    // Without it, a server that answers at once would be asked again every few frames.
    private const float RETRY_PAUSE = 1;

    private const int MOST_REFUSALS = 3;

    private float nextAttemptTime;
    /// <summary>
    /// Counts refusals in a row; a line-up or a request to try again sets it back to 0.
    /// </summary>
    private int refusals;
    /// <summary>
    /// The messenger that holds the handler, kept so that the handler is taken off the same one
    /// even if instance has changed since.
    /// </summary>
    private ServerMessenger? watchedLink;

    public delegate void BotMatchResponse(string? error, MatchResponse response);

    private static bool isLinkUp => ServerMessenger.instance != null && ServerMessenger.instance.connected;

    /// <summary>The player is seated by his record, so all that he has ordered must be in it.</summary>
    private static bool canAskServer => isLinkUp && PlayerProfile.initialized && Meta.Instance!.IsAtRest;

    /// <summary>Asks for a line-up of bots around a persona. The caller makes his own room.</summary>
    public static void CreateBotMatch(MatchPersona persona, BotMatchResponse callback)
    {
        Json json = new Json().BeginObject();
        json.Name("ver").Value(BuildVersion.gameVersion);
        json.Name("dlv").Value(0);
        persona.Write(json);
        ServerMessenger.instance!.Send("bmm", json.EndObject(), MATCH_WAIT, Answer);

        void Answer(string? error, List<ParseNode> nodes)
        {
            bool failed = !string.IsNullOrEmpty(error);
            if (failed)
                Debug.LogErrorf("☯ CreateBotMatch: {0}", error);
            // On an error the caller gets the default response, whose valid is false and whose
            // personas are null.
            callback(error, failed ? default : DecodeResponse(nodes));
        }
    }

    public static MatchResponse DecodeResponse(List<ParseNode> nodes)
    {
        List<ParseNode>? seats = null;
        foreach ((string name, ParseNode value) in MembersOfReply(nodes))
        {
            // A call for a new attempt returns at once and so leaves the escrow below alone; any
            // other code but OK just ends the reading.
            if (name == "errCode" && value.Text == AGAIN)
                return new MatchResponse { again = true };
            if (name == "errCode" && value.Text != OK)
                break;
            if (name == "res")
                seats = value.List;
            else if (name == "serverAssert" && value.List is { } assertion)
                MetaAnalytics.HandleServerAssert(assertion);
        }

        MatchResponse decoded = DecodeSeats(seats ?? []);
        PlayerProfile.instance.Live()?.ClearBookieEscrow();
        return decoded;
    }

    /// <summary>
    /// The reply may come wrapped in one object or as bare members; both give the same pairs, and
    /// null gives none.
    /// </summary>
    private static IEnumerable<(string Name, ParseNode Value)> MembersOfReply(List<ParseNode>? nodes) =>
        ParseNode.Members(nodes is [{ token: ParseToken.Brace, List: { } members }, ..] ? members : nodes ?? []);

    private static MatchResponse DecodeSeats(List<ParseNode> seats)
    {
        List<MatchPersona> personas = [];
        string? log = null;
        ParseNode.IterateObjectArray(seats, (_, members) =>
        {
            var seat = new MatchPersona();
            seat.Read(members, out string? line);
            personas.Add(seat);
            log = line ?? log;
        });
        if (personas is not [var first, ..])
            return default;

        // The first seat speaks for the match. The seed is its stamp modulo 10000, so 123456 gives
        // 3456, and a stamp that is no number gives 0.
        return new MatchResponse
        {
            matchID = $"{first.publicID}:{first.timeStamp}",
            log = log,
            personas = [.. personas],
            valid = true,
            seed = long.TryParse(first.timeStamp, CultureInfo.InvariantCulture, out long stamp) ? (int)(stamp % SEEDS) : 0,
        };
    }

    /// <summary>What the roster knows the local player by; it travels into the room with him.</summary>
    internal static void PresentTicket(in MatchPersona holder)
    {
        RealtimeNetwork.LocalPlayer.CustomProperties["uid"] = holder.publicID;
        RealtimeNetwork.LocalPlayer.CustomProperties["kuki"] = holder.cookie;
    }

    /// <summary>A party plays in its leader's region; the player's own comes back when he disconnects.</summary>
    private static RoomRegion SettleRegion()
    {
        // When he asks again he is still in the leader's, which must not be saved as his own.
        NetworkController.RestoreRegionCodeFromPrefs();
        if (!string.IsNullOrEmpty(partyID))
        {
            // The restore above has just brought back the player's own region; it has to be saved
            // before the leader's replaces it.
            NetworkController.SaveRegionCodeToPrefs();
            NetworkController.SetRegionCode(PlayerProfile.instance.Party.RegionCode);
        }
        else if (NetworkController.GetRegionCode() == RoomRegion.None)
        {
            Debug.LogError("Cloud region has not been resolved");
        }
        return NetworkController.GetRegionCode();
    }

    private static void WriteParty(Json json)
    {
        json.Name("op").Value(partyID);
        json.Name("partyMembers").BeginArray();
        foreach (string member in PlayerProfile.instance.Party.Members.Keys)
            json.BeginObject().Name("uid").Value(member).EndObject();
        json.EndArray();
    }

    private void SendRequest()
    {
        status = WaitingForMatch;

        // The profile forgets the bet at the first answer, and he may have to ask again.
        persona = MatchPersona.GetLocalPersona(matchRole, MatchPersona.NO_SEAT) with { bet = persona.bet };
        // The local copy stays with this request, while persona.cookie moves on with the next, so
        // a late answer no longer matches. After 65535 the counter starts again at 0.
        int cookie = persona.cookie = matchCounter;
        matchCounter = (matchCounter + 1) % COOKIES;
        PresentTicket(persona);

        Json request = WriteRequest(SettleRegion());
        matchmakingTimer = connectionTimer = 0;
        WatchLink(true);
        ServerMessenger.instance!.Send(soloMode ? "bmm" : "mm", request, MATCH_WAIT, (error, nodes) =>
        {
            // The messenger repeats a request until it is answered, even one that a newer attempt has replaced.
            if (IsAlive && cookie == persona.cookie)
                OnResponse(error, nodes);
        });
    }

    private Json WriteRequest(RoomRegion region)
    {
        Json json = new Json().BeginObject();
        json.Name("ver").Value(BuildVersion.gameVersionMajorMinor);
        json.Name("reg").Value((long)region);
        if (!string.IsNullOrEmpty(partyID))
            WriteParty(json);
        persona.Write(json);
        Constants.Thief.ReportToServer(json.Name("thiefconst").BeginObject());
        // Closes thiefconst and not the request, so solo still lands in the outer object.
        json.EndObject();
        if (soloMode)
            json.Name("solo").Value(1);
        return json.EndObject();
    }

    private void OnResponse(string? error, List<ParseNode> nodes)
    {
        // Comes before the check of status, because the handler has to go even when the answer
        // itself is ignored.
        WatchLink(false);
        if (status != WaitingForMatch)
            return;

        response = string.IsNullOrEmpty(error) ? DecodeResponse(nodes) : new MatchResponse { again = error == AGAIN };
        bool isRefusal = !response.valid && !response.again;
        refusals = isRefusal ? refusals + 1 : 0;
        if (response.valid)
            SeekRoom();
        else
            PrepareAgain(RETRY_PAUSE);
        if (!isRefusal)
            return;

        string code = string.IsNullOrEmpty(error) ? ErrorCodeOf(nodes) : error;
        Debug.LogErrorf("☯ OnResponse: {0}", string.IsNullOrEmpty(error) ? $"{code} without a line-up" : error);
        // The first two refusals in a row are only logged; the third and each after it are also
        // reported, although another attempt is already prepared.
        if (refusals >= MOST_REFUSALS)
            OnRefused?.Invoke(code);
    }

    private static string ErrorCodeOf(List<ParseNode> nodes) =>
        MembersOfReply(nodes).LastOrDefault(member => member.Name == "errCode").Value.Text;

    private void SendCancel()
    {
        // Set before anything is sent, so an answer that still arrives to the match request is
        // ignored.
        status = CancellingMatch;
        if (ServerMessenger.instance.Live() is not { } link)
        {
            Stop();
            return;
        }
        Json request = new Json().BeginObject().Name("kuki").Value(persona.cookie).EndObject();
        link.SetMessagePriority(link.Send("cm", request, OnCancelResponse), CANCEL_PRIORITY);
    }

    private void OnCancelResponse(string? error, List<ParseNode> nodes)
    {
        if (!IsAlive || status != CancellingMatch)
            return;
        // The cancel starts anew while the server asks for that; any other code stops the
        // matchmaking.
        if (ErrorCodeOf(nodes) == AGAIN)
            Cancel(force: true);
        else
            Stop();
    }

    /// <summary>The messenger outlives the front end, so it must never keep this handler longer than one request.</summary>
    private void WatchLink(bool watch)
    {
        // Taking the handler off first means that watching twice cannot subscribe it twice.
        watchedLink.Live()?.onDisconnect -= OnDisconnect;
        watchedLink = watch ? ServerMessenger.instance : null;
        watchedLink.Live()?.onDisconnect += OnDisconnect;
    }

    private void OnDisconnect()
    {
        // Static, so it outlasts the scene that is replaced below.
        FE.Director.entryEvent = FE.Noteable.RoundNetworkError;
        Stop();
        Scenes.Load(GameController.FRONT_END_SCENE);
    }
}
