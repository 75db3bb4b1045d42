using Heist;

namespace Server;

public sealed partial class GameServer
{
    // Log lines are the first to go when a client sends too much, so that a flood of them never costs it the connection.
    private const int LogReserve = Limits.FrameBurst / 2;

    private const long PauseForDisk = 30 * TimeSpan.MillisecondsPerSecond;

    private long diskShutUntil;

    /// <summary>Carries out one frame and sends the answers. It never throws.</summary>
    /// <param name="address">The peer's address as the server sees it.</param>
    public void Receive(Peer peer, string text, string address = "127.0.0.1")
    {
        if (!peers.Contains(peer))
            return;

        // A frame is paid for before it is parsed: a long one takes the time of many requests.
        if (Request.IsLogLine(text))
            TakeLogLine(peer, text);
        else if (!peer.Allowance.Take(Now))
            Expel(peer, "too many frames");
        else if (text == "vq8ping")
            peer.Send("vq8pong");
        else if (Request.Read(text) is not { } request)
            RejectFrame(peer, text);
        else if (request is { NoReply: true, Id: FE.ChatWire.Id })
            TakeChat(peer, request);
        else if (!request.NoReply)
            TakeRequest(peer, request, address);
    }

    private void TakeRequest(Peer peer, Request request, string address)
    {
        if (request.Defect is not null)
            peer.Answer(request, Now, request.Defect);
        else if (request.Id == LinkCommands.Session)
            OpenSession(peer, request, address);
        else if (peer.Session is null)
            Expel(peer, "a request before the session");
        else
            Answer(peer, request);
    }

    /// <summary>Whoever has not signed in, or is kept out, is not heard.</summary>
    private void TakeChat(Peer peer, Request request) => RunJob("A chat frame", records =>
        {
            string uid = peer.Session is { } session ? records.Peek(session.Key)?.GetNote(Call.PlayerNote) ?? "" : "";
            if (request.Defect is null && uid != "" && !Access.IsDisabled(uid) && records.Peek(RecordKey.User(uid)) is { } player)
                chat.Take(records, peer, player, request.Payload);
        });

    private void RejectFrame(Peer peer, string text)
    {
        // Only its length: the text may hold a token.
        string what = $"a frame of {text.Length} characters that is no request";
        if (settings.IsPublic)
            Expel(peer, what);
        else
            log.Note($"Dropped {what}.");
    }

    private void TakeLogLine(Peer peer, string text)
    {
        if (peer.Session is null || !peer.Allowance.Take(Now, LogReserve) || Request.Read(text) is not { Defect: null, Payload: var line })
            return;

        // The line names a player too, but anybody could write any id there.
        log.Note($"client {peer.Player ?? "unknown"} {Part("type")}: {Part("text")} {Part("stack")}");

        string Part(string name) => string.Concat(line[name].AsText().Take(Limits.TextLength));
    }

    /// <summary>
    /// Always carried out anew, and never answered with an error, after which the client would sit on a dead session. One who is turned
    /// away is told why, and is cut off if he goes on all the same.
    /// </summary>
    private void OpenSession(Peer peer, Request request, string address)
    {
        var session = new Session(request.Payload);
        bool isForeign = session.EngineVersion != DeviceFacts.EngineVersion;
        // Signing in must be saved. Who has done so before can go on with all that need not be.
        bool closed = InMaintenance || (settings.IsPublic && Now < diskShutUntil && store.Find(session.Key) is null);
        peer.Session = isForeign || closed ? null : session;
        (peer.Player, peer.Household) = (null, Household.Of(address));
        peer.Seen.Clear();
        RunJob("Continuing a session", records => accounts.Continue(records, peer));
        queue.Forget(peer);
        var answer = new JsonObject
        {
            ["sid"] = session.Id,
            ["skey"] = session.Secret,
            ["ver"] = DeviceFacts.EngineVersion,
            ["ip"] = address,
            ["maintenance"] = closed,
            ["upgrade"] = isForeign ? DeviceFacts.EngineVersion : "",
        };
        peer.Answer(request, Now, writeMembers: json => json.Members(new JsonObject { ["_custom"] = answer }));
    }

    private void Answer(Peer peer, Request request)
    {
        try
        {
            using var records = new Transaction(store, Now);
            new Exchange(this, records, peer, request).CarryOut();
        }
        catch (Refusal refusal)
        {
            peer.Answer(request, Now, refusal.Code);
        }
        catch (Exception e) when (Database.IsDiskShut(e))
        {
            // A refusal would be final, and cost him a round's pay. What stays unanswered, the client asks again.
            log.Fault($"\"{request.Id}\" must wait: {e.Message}");
            diskShutUntil = Now + PauseForDisk;
            Expel(peer, "the disk takes nothing");
        }
        catch (Exception e)
        {
            log.Fault($"\"{request.Id}\" failed: {e}");
            peer.Answer(request, Now, Errors.Unknown);
        }
    }
}
