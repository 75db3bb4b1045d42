using System.Net.WebSockets;
using System.Text;
using System.Text.Json.Nodes;
using Vq8;

namespace Server.Tests;

/// <summary>A person without a game, who reaches queue and rooms of the server program over sockets.</summary>
internal static class RawPeer
{
    public static async Task<(string Pass, string Room)> GetSeat(Uri address, bool snipes)
    {
        using var socket = new ClientWebSocket();
        await socket.ConnectAsync(address, default);
        await using IAsyncEnumerator<string> replies = SocketText.ReceiveAll(socket, int.MaxValue, default).GetAsyncEnumerator();
        int index = 0;
        JsonNode session = await Ask("vq8session", """{"ver":"1.0.5","devhash":"abcdef0"}""");
        await Ask("vq8new", """{"model":"user","uid":"","token":""}""");
        string avatar = Heist.Constants.ThiefAvatarList[0].productID;
        JsonNode first = (await Ask("mm", $$"""{"name":"","mask":"","avtr":"{{avatar}}","role":{{(snipes ? 1 : 2)}},"kuki":0}"""))["res"]![
            0
        ]!;
        return ($"{session["_custom"]!["skey"]}", $"{first["uid"]}:{first["ts"]}");

        async Task<JsonNode> Ask(string id, string payload)
        {
            string frame = $$"""{"id":"{{id}}","index":{{++index}},"payload":{{payload}}}""";
            await socket.SendAsync(
                Encoding.UTF8.GetBytes(frame + ServerMessenger.GetRequestHash(frame)),
                WebSocketMessageType.Text,
                true,
                default
            );
            while (await replies.MoveNextAsync())
            {
                if (JsonNode.Parse(replies.Current) is { } reply && (int)reply["index"]! == index)
                    return reply["payload"]!;
            }
            throw new IOException($"The server has not answered {id}.");
        }
    }

    public static async Task<ClientWebSocket> EnterRoom(Uri address, string pass, string room)
    {
        var socket = new ClientWebSocket();
        await socket.ConnectAsync(new Uri(address, RoomSocket.Path), default);
        await Send(socket, RoomCodec.Encode(new RoomMessage.Hello(RoomCodec.Edition, "1", pass)));
        await Send(socket, RoomCodec.Encode(new RoomMessage.Enter(RoomEntry.JoinOrCreate, room, new RoomOptions(5), new RoomPlayer(0))));
        return socket;
    }

    public static Task Send(ClientWebSocket socket, byte[] frame) => socket.SendAsync(frame, WebSocketMessageType.Binary, true, default);
}
