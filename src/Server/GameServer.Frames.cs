using Heist;

namespace Server;

public sealed partial class GameServer
{
    // Log lines are the first to go when a client sends too much, so that a flood of them never costs it the connection.
    private const int LogReserve = Limits.FrameBurst / 2;

    /// <summary>Carries out one frame and sends the answers. It never throws.</summary>
    /// <param name="address">The peer's address as the server sees it.</param>
    public void Receive(Peer peer, string text, string address = "127.0.0.1")
    {
        if (!peers.Contains(peer))
            return;
        Request? request = text.Length > Limits.FrameLength || text == "vq8ping" ? null : Request.Read(text);
        if (request is { NoReply: true })
            TakeLogLine(peer, request);
        else if (!peer.TakeAllowance(Now, reserve: 0))
            Expel(peer, "too many frames");
        else if (text == "vq8ping")
            peer.Send("vq8pong");
        else if (request is null)
            RejectFrame(peer, text);
        else if (request.Defect is not null)
            Refuse(peer, request, request.Defect);
        else if (request.Id == LinkCommands.Session)
            OpenSession(peer, request, address);
        else if (peer.Session is null)
            Expel(peer, "a request before the session");
        else
            Answer(peer, request);
    }

    private void RejectFrame(Peer peer, string text)
    {
        // Only its length: the text may hold a token.
        string what = $"a frame of {text.Length} characters that is no request";
        if (settings.IsPublic)
            Expel(peer, what);
        else
            log.Note($"Dropped {what}.");
    }

    private void TakeLogLine(Peer peer, Request request)
    {
        if (request is not { Id: LinkCommands.Log, Defect: null, Payload: var line } || peer.Session is null || !peer.TakeAllowance(Now, LogReserve))
            return;
        log.Note($"client {Part("uid")} {Part("type")}: {Part("text")} {Part("stack")}");

        string Part(string name) => string.Concat(line[name].AsText().Take(Limits.TextLength));
    }

    /// <summary>Always carried out anew, and never refused: after an error the client would sit on a dead session.</summary>
    private void OpenSession(Peer peer, Request request, string address)
    {
        peer.Session = new Session(request.Payload);
        peer.IsSignedIn = false;
        peer.Seen.Clear();
        bool outdated = BuildVersion.CompareVersions(peer.Session.ClientVersion, settings.OldestClient) < 0;
        var answer = new JsonObject
        {
            ["sid"] = peer.Session.Id,
            ["ver"] = Version,
            ["ip"] = address,
            ["maintenance"] = InMaintenance,
            ["upgrade"] = outdated ? settings.OldestClient : "",
        };
        peer.Send(Wire.Frame(request.Id, request.Index, Now, error: null, json => json.Members(new JsonObject { ["_custom"] = answer })));
    }

    private void Answer(Peer peer, Request request)
    {
        try
        {
            new Exchange(this, peer, request).CarryOut();
        }
        catch (Refusal refusal)
        {
            Refuse(peer, request, refusal.Code);
        }
        catch (Exception e)
        {
            log.Fault($"\"{request.Id}\" failed: {e}");
            Refuse(peer, request, Errors.Unknown);
        }
    }

    private void Refuse(Peer peer, Request request, string error) => peer.Send(Wire.Frame(request.Id, request.Index, Now, error, _ => { }));
}
