/*
 * Converts between strings and the byte messages of SocketFrames as UTF-8, one message at a time
 * as each is asked for.
 */
using System.Net.WebSockets;
using System.Text;
using System.Threading.Channels;

namespace Stage;

/// <summary><see cref="SocketFrames"/> for texts.</summary>
public static class SocketText
{
    public static IAsyncEnumerable<string> ReceiveAll(WebSocket socket, int limit, CancellationToken abort) =>
        SocketFrames.ReceiveAll(socket, WebSocketMessageType.Text, limit, abort).Select(bytes => Encoding.UTF8.GetString(bytes));

    /// <summary>
    /// Completing the outbox lets what is queued go out before the goodbye; cancelling aborts the
    /// socket.
    /// </summary>
    public static Task SendAll(WebSocket socket, ChannelReader<string> outbox, CancellationToken abort) =>
        SocketFrames.SendAll(
            socket,
            outbox.ReadAllAsync(abort).Select(text => Encoding.UTF8.GetBytes(text)),
            WebSocketMessageType.Text,
            abort
        );
}
