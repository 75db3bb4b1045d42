using System.Buffers;
using System.Net.WebSockets;
using System.Runtime.CompilerServices;

namespace Stage;

/// <summary>The two directions of a socket that carries whole messages, for either of its ends.</summary>
public static class SocketFrames
{
    private const int ChunkSize = 4096;

    /// <summary>The messages of one type until the other end closes, fragments joined. A message over the limit throws.</summary>
    public static async IAsyncEnumerable<byte[]> ReceiveAll(
        WebSocket socket,
        WebSocketMessageType type,
        int limit,
        [EnumeratorCancellation] CancellationToken abort
    )
    {
        var message = new ArrayBufferWriter<byte>(ChunkSize);
        while (await socket.ReceiveAsync(message.GetMemory(ChunkSize), abort) is { MessageType: not WebSocketMessageType.Close } part)
        {
            message.Advance(part.Count);
            if (message.WrittenCount > limit)
                throw new WebSocketException($"A message is longer than {limit} bytes.");
            if (!part.EndOfMessage)
                continue;
            if (part.MessageType == type)
                yield return message.WrittenSpan.ToArray();
            message.ResetWrittenCount();
        }
    }

    /// <summary>Sends the messages as they come and says goodbye after the last. A failure aborts the socket.</summary>
    public static async Task SendAll(
        WebSocket socket,
        IAsyncEnumerable<byte[]> messages,
        WebSocketMessageType type,
        CancellationToken abort
    )
    {
        try
        {
            await foreach (byte[] message in messages)
                await socket.SendAsync(message.AsMemory(), type, endOfMessage: true, abort);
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
