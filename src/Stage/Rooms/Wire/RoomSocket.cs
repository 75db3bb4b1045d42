/*
 * Carries room messages over one WebSocket at a time. Connect makes a Line and starts it on the
 * thread pool, where Run receives frames into the Inbox, SendAll empties the outbox and Beat
 * watches for silence. The caller's side meets those tasks only through the two queues, the clock
 * and a few volatile fields. Frames wait in the Inbox still encoded until TryReceive decodes them,
 * except echoes, which the Line takes itself. Whatever ends a Line, Run puts a Closed frame last
 * in its Inbox, and reading that clears the connection.
 */
using System.Collections.Concurrent;
using System.Net.WebSockets;
using System.Threading.Channels;

namespace Stage;

/// <summary>
/// Reaches the rooms of a server through a WebSocket, which loses nothing: an unreliable message arrives like any other. Reading, writing
/// and the heartbeat go on beside the frames, so that a level may take its time to load.
/// </summary>
/// <param name="pass">Tells the server who is signed in.</param>
public sealed class RoomSocket(Uri server, Func<string> pass) : IRoomTransport
{
    /// <summary>Where the rooms lie, beneath the server's address.</summary>
    public const string Path = "/rooms";

    /// <summary>
    /// A trailing slash is trimmed first, so a server path of "/" gives "/rooms" and "/game/" gives
    /// "/game/rooms".
    /// </summary>
    private readonly Uri address = new UriBuilder(server) { Path = server.AbsolutePath.TrimEnd('/') + Path }.Uri;
    private Line? line;

    /// <summary>
    /// IsConnected turns true as soon as Connect has been called, before the handshake is done.
    /// </summary>
    public RoomStatistics Statistics => new(line != null, false, line?.Time.RoundTrip ?? 0, line?.Time.Variance ?? 0, 0);

    public int Timestamp => line?.Time.Now ?? 0;

    public void Connect(RoomSettings settings, string version)
    {
        line?.Close();
        Line opened = line = new Line();
        // Queued before Run starts the first beat, so that Hello is the first frame in the outbox.
        opened.Send(new RoomMessage.Hello(RoomCodec.Edition, version, pass()));
        _ = Task.Run(() => opened.Run(address));
    }

    public void Disconnect()
    {
        // Dropping the line also drops its unread Inbox, so a disconnect that was asked for yields
        // no Closed message here.
        line?.Close();
        line = null;
    }

    public void NoteFrame(bool isLoading) => line?.NoteFrame(isLoading);

    public void Send(RoomMessage message, RoomSendOptions? receivers = null, bool reliable = true) => line?.Send(message, receivers);

    public bool TryReceive(out RoomMessage message)
    {
        // A frame that cannot be decoded is logged and skipped, so false means that nothing is
        // left to read, not that one frame was bad.
        while (line != null && line.Inbox.TryDequeue(out byte[]? frame))
        {
            try
            {
                message = RoomCodec.Decode(frame);
                // After this the line is null: the caller still gets the Closed message, and the
                // next call answers false.
                if (message is RoomMessage.Closed)
                    Disconnect();
                return true;
            }
            catch (InvalidDataException defect)
            {
                Log.Warning($"A room message was dropped: {defect.Message}");
            }
        }
        message = null!;
        return false;
    }

    /// <summary>One connection. What is left of it after its end can never reach the next.</summary>
    private sealed class Line
    {
        private const int BeatInterval = 500;
        private const int FirstPatience = 15_000;

        private static readonly TimeSpan ClosingTime = TimeSpan.FromSeconds(2);

        private readonly Channel<byte[]> outbox = Channel.CreateUnbounded<byte[]>();
        /// <summary>
        /// The one signal that ends the tasks of this line. Beat cancels it on silence, Close after
        /// a delay, and Run when it finishes.
        /// </summary>
        private readonly CancellationTokenSource abort = new();
        private volatile int lastFrame = ServerTime.Local;
        private volatile bool isLoading;
        private volatile int patience = FirstPatience;

        // Counted, not timed: a process that has stood still must not blame the server.
        private int unansweredBeats;

        public ConcurrentQueue<byte[]> Inbox { get; } = [];

        public ServerTime Time { get; } = new();

        /// <summary>
        /// Encoding happens in the caller, so a message that cannot travel throws there. Once the
        /// outbox is completed, TryWrite refuses the frame and it is dropped silently.
        /// </summary>
        public void Send(RoomMessage message, RoomSendOptions? receivers = null) =>
            outbox.Writer.TryWrite(RoomCodec.Encode(message, receivers));

        public void NoteFrame(bool loading) => (lastFrame, isLoading) = (ServerTime.Local, loading);

        /// <summary>What has been sent still leaves.</summary>
        public void Close()
        {
            // Completing the channel keeps the queued frames readable; the delayed cancel ends the
            // connection if it has not ended by then.
            outbox.Writer.TryComplete();
            abort.CancelAfter(ClosingTime);
        }

        public async Task Run(Uri address)
        {
            using var socket = new ClientWebSocket();
            // The cause follows the progress: unreachable until the handshake succeeds, closed by
            // the server afterwards.
            DisconnectCause cause = DisconnectCause.ServerUnreachable;
            // Started before connecting, so that the count of beats also limits a handshake that
            // hangs.
            _ = Beat();
            try
            {
                await socket.ConnectAsync(address, abort.Token);
                cause = DisconnectCause.ClosedByServer;
                // Not awaited, because sending has to go on while the loop below receives.
                _ = SocketFrames.SendAll(socket, outbox.Reader.ReadAllAsync(abort.Token), WebSocketMessageType.Binary, abort.Token);
                await foreach (
                    byte[] frame in SocketFrames.ReceiveAll(socket, WebSocketMessageType.Binary, RoomCodec.LongestFrame, abort.Token)
                )
                {
                    Take(frame);
                }
            }
            catch (Exception e) when (SocketFrames.IsLinkFailure(e) || e is InvalidDataException)
            {
                // Close cancels as well, but its callers have let go of the line by then, so a
                // Timeout that is read comes from Beat.
                cause = abort.IsCancellationRequested ? DisconnectCause.Timeout : cause;
            }
            finally
            {
                // Encoded like a received frame, it takes the same way through TryReceive, behind
                // everything that arrived earlier.
                Inbox.Enqueue(RoomCodec.Encode(new RoomMessage.Closed(cause)));
                await abort.CancelAsync();
            }
        }

        private void Take(byte[] frame)
        {
            Interlocked.Exchange(ref unansweredBeats, 0);
            // Echoes are handled on arrival, so that the wait for the next TryReceive does not
            // count as travel time. A frame without a valid header throws here and ends the
            // connection, whereas a bad body of another kind is only dropped later.
            if (RoomHeader.Read(frame).Kind == RoomFrameKind.Echo && RoomCodec.Decode(frame) is RoomMessage.Echo echo)
            {
                Time.Take(echo);
                patience = echo.Patience;
                return;
            }
            Inbox.Enqueue(frame);
        }

        private async Task Beat()
        {
            // With a patience of 15000, beats 1 to 30 are sent and the 31st check fails (31 * 500
            // = 15500), about 15 seconds after the last frame came in.
            while (!abort.IsCancellationRequested && Interlocked.Increment(ref unansweredBeats) * BeatInterval <= patience)
            {
                int now = ServerTime.Local;
                // Unchecked subtraction stays right when the clock wraps: from int.MaxValue - 5 to
                // int.MinValue + 4 gives 10.
                Send(new RoomMessage.Beat(now, unchecked(now - lastFrame), isLoading));
                await Task.Delay(BeatInterval);
            }
            await abort.CancelAsync();
        }
    }
}
