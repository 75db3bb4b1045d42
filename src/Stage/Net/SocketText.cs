using System.Buffers;
using System.Net.WebSockets;
using System.Runtime.CompilerServices;
using System.Text;
using System.Threading.Channels;

namespace Stage;

/// <summary>The two directions of a socket that carries whole texts, for either of its ends.</summary>
public static class SocketText
{
    private const int ChunkSize = 4096;

    /// <summary>The text messages until the other end closes, fragments joined. A message over the limit throws.</summary>
    public static async IAsyncEnumerable<string> ReceiveAll(WebSocket socket, int limit, [EnumeratorCancellation] CancellationToken abort)
    {
        var message = new ArrayBufferWriter<byte>(ChunkSize);
        while (await socket.ReceiveAsync(message.GetMemory(ChunkSize), abort) is { MessageType: not WebSocketMessageType.Close } part)
        {
            message.Advance(part.Count);
            if (message.WrittenCount > limit)
                throw new WebSocketException($"A message is longer than {limit} bytes.");
            if (!part.EndOfMessage)
                continue;
            if (part.MessageType == WebSocketMessageType.Text)
                yield return Encoding.UTF8.GetString(message.WrittenSpan);
            message.ResetWrittenCount();
        }
    }

    /// <summary>Sends what is put into the outbox and says goodbye when it is completed. A failure aborts the socket.</summary>
    public static async Task SendAll(WebSocket socket, ChannelReader<string> outbox, CancellationToken abort)
    {
        try
        {
            await foreach (string text in outbox.ReadAllAsync(abort))
                await socket.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, endOfMessage: true, abort);
            await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, abort);
        }
        catch (Exception e) when (IsLinkFailure(e))
        {
            socket.Abort();
        }
    }

    public static bool IsLinkFailure(Exception e) =>
        e is WebSocketException or IOException or OperationCanceledException or ObjectDisposedException;
}
