/*
 * Gets a seat in a match over one socket and enters its room over another. GetSeat signs up a new
 * player, queues him and gives the secret and the room's name, which EnterRoom then needs. The
 * first line is closed by then, and only the secret ties the two together.
 */
using System.Net.WebSockets;
using System.Text.Json.Nodes;

namespace Server.Tests;

/// <summary>A person without a game, who reaches queue and rooms of the server program over sockets.</summary>
internal static class RawPeer
{
    public static async Task<(string Pass, string Room)> GetSeat(Uri address, bool snipes, string caller = "")
    {
        await using RawLine line = await RawLine.SignUp(address, caller);
        string avatar = Heist.Constants.ThiefAvatarList[0].productID;
        string request = $$"""{"name":"","mask":"","avtr":"{{avatar}}","role":{{(snipes ? 1 : 2)}},"kuki":0}""";
        JsonNode first = (await line.Ask("mm", request))["res"]![0]!;
        // The room is named by two fields of the first result, as uid:ts.
        return (line.Secret, $"{first["uid"]}:{first["ts"]}");
    }

    public static async Task<ClientWebSocket> EnterRoom(Uri address, string pass, string room, string caller = "")
    {
        ClientWebSocket socket = await RawLine.Connect(new Uri(address, RoomSocket.Path), caller);
        // Hello brings the pass and has to go before Enter. No answer is awaited, so the caller
        // reads it from the socket, which is his to dispose of.
        await Send(socket, RoomCodec.Encode(new RoomMessage.Hello(RoomCodec.Edition, "1", pass)));
        await Send(socket, RoomCodec.Encode(new RoomMessage.Enter(RoomEntry.JoinOrCreate, room, new RoomOptions(5), new RoomPlayer(0))));
        return socket;
    }

    public static Task Send(ClientWebSocket socket, byte[] frame) => socket.SendAsync(frame, WebSocketMessageType.Binary, true, default);
}
