/*
 * Talks to the server over one web socket with text frames written by hand. SignUp connects, asks
 * for a session and then for a new player, and keeps the secret and the address that later
 * commands need. Ask numbers a frame, sends it with its hash, and reads on until the reply of the
 * same number comes. The count and the reader of replies are shared, so one Ask must have ended
 * before the next begins.
 */
using System.Net.WebSockets;
using System.Text;
using System.Text.Json.Nodes;
using Vq8;

namespace Server.Tests;

/// <summary>A new player's line to the server program, as if it came through a proxy.</summary>
internal sealed class RawLine : IAsyncDisposable
{
    private readonly ClientWebSocket socket;
    private readonly IAsyncEnumerator<string> replies;
    private int index;

    private RawLine(ClientWebSocket socket)
    {
        this.socket = socket;
        replies = SocketText.ReceiveAll(socket, int.MaxValue, default).GetAsyncEnumerator();
    }

    public string Secret { get; private set; } = "";

    /// <summary>What a command on the player's own record is addressed with.</summary>
    public string Address { get; private set; } = """ "model":"user","uid":"","token":"" """;

    /// <param name="server">Where it listens.</param>
    /// <param name="caller">The network address that the proxy names; empty for none.</param>
    public static async Task<ClientWebSocket> Connect(Uri server, string caller)
    {
        var socket = new ClientWebSocket();
        if (caller != "")
            socket.Options.SetRequestHeader("X-Forwarded-For", caller);
        await socket.ConnectAsync(server, default);
        return socket;
    }

    public static async Task<RawLine> SignUp(Uri server, string caller = "")
    {
        var line = new RawLine(await Connect(server, caller));
        string facts = $$"""{"morvu":"{{DeviceFacts.EngineVersion}}","devhash":"abcdef0"}""";
        line.Secret = $"{(await line.Ask("vq8session", facts))["_custom"]!["skey"]}";
        // Asked with the blank address, as there is no player yet. The outer braces make an object
        // of it, and the next line puts in the uid and token that came back.
        JsonNode player = await line.Ask("vq8new", $"{{{line.Address}}}");
        line.Address = $""" "model":"user","uid":"{player["uid"]}","token":"{player["token"]}" """;
        return line;
    }

    /// <summary>Gives the reply's payload.</summary>
    public async Task<JsonNode> Ask(string id, string payload)
    {
        // The count goes up before it is written, so the first frame has index 1. The hash is
        // taken of this very text and follows it in the same message.
        string frame = $$"""{"id":"{{id}}","index":{{++index}},"payload":{{payload}}}""";
        await socket.SendAsync(
            Encoding.UTF8.GetBytes(frame + ServerMessenger.GetRequestHash(frame)),
            WebSocketMessageType.Text,
            true,
            default
        );
        while (await replies.MoveNextAsync())
        {
            // A reply under another index is dropped, and an error under this one ends the call
            // with an exception.
            if (JsonNode.Parse(replies.Current) is { } reply && (int)reply["index"]! == index)
                return reply["error"] is { } error ? throw new IOException($"{id} was refused: {error}") : reply["payload"]!;
        }
        throw new IOException($"The server has not answered {id}.");
    }

    public async ValueTask DisposeAsync()
    {
        await replies.DisposeAsync();
        socket.Dispose();
    }
}
