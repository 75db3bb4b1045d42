/*
 * Plays a game client at the level of text frames, so that tests can send exactly what they like,
 * malformed or forged. Connect opens a session and must succeed in admitting a Peer before
 * anything is sent; Command and CommandOn build a frame and pass it to Send, which picks the reply
 * out of the Inbox. The session, account and frame counter outlive a reconnection.
 */
using System.Text.Json.Nodes;
using Vq8;

namespace Server.Tests;

/// <summary>A client that is nothing but frames.</summary>
internal sealed class RawClient
{
    private GameServer server = null!;
    private int index;

    public RawClient(GameServer server, string device = "abcdef0123", string claimedSessionId = "", string claimedSecret = "")
    {
        (Device, SessionId, Secret) = (device, claimedSessionId, claimedSecret);
        Connect(server);
    }

    public Peer Peer { get; private set; } = null!;

    public string Device { get; }

    public string EngineVersion { get; set; } = DeviceFacts.EngineVersion;

    public bool IsCutOff { get; private set; }

    public List<string> Inbox { get; } = [];

    public string SessionId { get; private set; }

    public string Secret { get; private set; } = "";

    /// <summary>
    /// Can be set along with Token, so a test can act for another account.
    /// </summary>
    public string Uid { get; set; } = "";

    public string Token { get; set; } = "";

    public string LastFrame { get; private set; } = "";

    public JsonNode Connect(GameServer to)
    {
        (server, IsCutOff) = (to, false);
        // Replaces the Peer but keeps the Inbox, so pushes from before a reconnection remain.
        server.Admit(Peer = new Peer(Inbox.Add, () => IsCutOff = true));
        JsonNode session = Send(
            Frame("vq8session", $$"""{"sid":"{{SessionId}}","skey":"{{Secret}}","morvu":"{{EngineVersion}}","devhash":"{{Device}}"}""")
        )!["payload"]!["_custom"]!;
        (SessionId, Secret) = (session["sid"].AsText(), session["skey"].AsText());
        return session;
    }

    /// <summary>Gives the last frame that came back, if any; pushes before it stay in the inbox.</summary>
    public JsonNode? Send(string frame)
    {
        int before = Inbox.Count;
        server.Receive(Peer, frame);
        // Pushes carry index -1 and are skipped. With no reply the result is -1, or the place of
        // an older entry, and both lie below the earlier count.
        int reply = Inbox.FindLastIndex(text => !text.Contains("\"index\":-1"));
        if (reply < before)
            return null;
        var answer = JsonNode.Parse(Inbox[reply]);
        Inbox.RemoveAt(reply);
        return answer;
    }

    public JsonNode Command(string id, string parameters = "", string sections = "") =>
        CommandOn(RecordKey.User(Uid), id, parameters, sections);

    public JsonNode CommandOn(RecordKey record, string id, string parameters = "", string sections = "")
    {
        // Expects an answer: on a connection that was cut off this throws, and Send has to be used
        // instead.
        JsonNode reply = Send(
            LastFrame = Frame(
                id,
                $$"""{"_custom":{{{parameters}}},"uid":"{{record.Uid}}","model":"{{record.Model}}","token":"{{Token}}"{{sections}}}"""
            )
        )!;
        if (reply["payload"].HasMember("token"))
            (Uid, Token) = (reply["payload"]!["uid"].AsText(), reply["payload"]!["token"].AsText());
        return reply;
    }

    public string Frame(string id, string payload)
    {
        // The number rises even if the frame is not sent, and the hash covers the whole text
        // before it.
        string frame = $$"""{"id":"{{id}}","index":{{++index}},"payload":{{payload}}}""";
        return frame + ServerMessenger.GetRequestHash(frame);
    }
}
