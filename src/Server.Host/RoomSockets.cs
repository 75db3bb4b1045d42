/*
 * Joins each room socket to the one relay. Serve hands incoming frames to the relay as they
 * arrive, while the relay's own frames wait in an outbox until WhenDue lets them go to the sender.
 * Watch ticks the relay alongside. No turn is taken here, so calls into the relay can come from
 * several threads at once.
 */
using System.Diagnostics;
using System.Net.WebSockets;
using System.Runtime.CompilerServices;
using System.Threading.Channels;

namespace Server.Host;

/// <summary>Carries frames between sockets and the <see cref="Relay"/>.</summary>
internal sealed class RoomSockets(Tickets tickets, ServerSettings settings, BadLine line)
{
    private const int MostWaitingFrames = 5000;

    private static readonly TimeSpan TickInterval = TimeSpan.FromMilliseconds(200);
    private static readonly TimeSpan ClosingTime = TimeSpan.FromSeconds(2);

    private readonly Relay relay = new(tickets, settings, static () => Now);

    /// <summary>
    /// Milliseconds of a steady counter, so neither a change of the system clock nor --date
    /// disturbs ticks and due times.
    /// </summary>
    private static long Now => (long)Stopwatch.GetElapsedTime(0).TotalMilliseconds;

    public async Task Watch(CancellationToken stopping)
    {
        using var ticks = new PeriodicTimer(TickInterval);
        // The wait takes no token, so stopping ends the loop at the next tick, without an
        // exception.
        while (!stopping.IsCancellationRequested && await ticks.WaitForNextTickAsync(CancellationToken.None))
            relay.Tick();
    }

    public async Task Serve(WebSocket socket, CancellationToken stopping)
    {
        using var abort = CancellationTokenSource.CreateLinkedTokenSource(stopping);
        var outbox = Channel.CreateBounded<(byte[] Frame, long Due)>(new BoundedChannelOptions(MostWaitingFrames) { SingleReader = true });
        // A client that does not read is cut off; it must neither fill the memory nor hold up the others.
        var guest = new RoomGuest(
            send: frame =>
            {
                // TryWrite does not wait: it answers false when 5000 frames are queued, and also
                // once the outbox is completed, when HangUp has no further effect.
                if (!outbox.Writer.TryWrite((frame, line.DueTime(Now))))
                    HangUp();
            },
            HangUp
        );
        Task sending = SocketFrames.SendAll(socket, WhenDue(outbox.Reader, abort.Token), WebSocketMessageType.Binary, abort.Token);
        relay.Admit(guest);
        try
        {
            await foreach (
                byte[] frame in SocketFrames.ReceiveAll(socket, WebSocketMessageType.Binary, RoomCodec.LongestFrame, abort.Token)
            )
            {
                relay.Receive(guest, frame);
            }
        }
        catch (Exception e) when (SocketFrames.IsLinkFailure(e))
        {
            socket.Abort();
        }
        finally
        {
            // The order matters: the relay lets go of the guest, the outbox is completed so that
            // the sender can run dry, and only then is the sender awaited.
            relay.Forget(guest);
            HangUp();
            await sending;
        }

        void HangUp()
        {
            // Only the first call succeeds, so the timer is set once. Frames already queued have
            // two seconds to leave before both directions are cancelled.
            if (outbox.Writer.TryComplete())
                abort.CancelAfter(ClosingTime);
        }
    }

    private static async IAsyncEnumerable<byte[]> WhenDue(
        ChannelReader<(byte[] Frame, long Due)> outbox,
        [EnumeratorCancellation] CancellationToken abort
    )
    {
        await foreach ((byte[] frame, long due) in outbox.ReadAllAsync(abort))
        {
            // Frames keep their order, and delays do not add up: with a delay of 200, frames
            // queued at 1000 and 1050 leave at about 1200 and 1250.
            if (due - Now is > 0 and var early)
                await Task.Delay(TimeSpan.FromMilliseconds(early), abort);
            yield return frame;
        }
    }
}
