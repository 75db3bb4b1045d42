/*
 * Hosts the web server and feeds one GameServer from many connections. Run sets everything up,
 * then ticks the game server and follows the operator's files until the process stops. Serve
 * checks and counts a new socket, then passes it to RoomSockets or to ServeRecords, by its path.
 * Ticks and the records sockets share the game server by way of InTurn, which lets one piece of
 * work in at a time; replies go through an outbox for each socket, so sending needs no turn.
 */
using System.Net;
using System.Net.WebSockets;
using System.Text;
using System.Threading.Channels;
using Server.Engagement;

namespace Server.Host;

/// <summary>Carries frames between sockets and one <see cref="GameServer"/>, which takes them in turn. Rooms have a path of their own, and what is no socket goes to the engagement service.</summary>
internal sealed class SocketServer(ServerSettings settings, BadLine line)
{
    private static readonly TimeSpan TickInterval = TimeSpan.FromMilliseconds(100);
    private static readonly TimeSpan KeepAlive = TimeSpan.FromSeconds(30);

    private readonly SemaphoreSlim turn = new(1);
    private readonly Callers callers = new();
    /// <summary>
    /// Null differs from any file time, so the first FollowOperator loads both files.
    /// </summary>
    private DateTime? tuningWritten;
    private DateTime? accessWritten;

    /// <summary>Serves until the process is asked to end.</summary>
    public async Task Run(IPEndPoint endpoint)
    {
        using var server = new GameServer(settings);
        using var engagement = new EngagementService(settings);
        // Needs no turn and comes before listening starts, so the first client already meets the
        // operator's tuning and access rules.
        FollowOperator(server);

        WebApplicationBuilder builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel => kestrel.Listen(endpoint));
        await using WebApplication app = builder.Build();
        CancellationToken stopping = app.Lifetime.ApplicationStopping;
        // A peer is pinged after 30 seconds and dropped if no answer comes within another 30, so a
        // dead line does not hold its place for long.
        app.UseWebSockets(new WebSocketOptions { KeepAliveInterval = KeepAlive, KeepAliveTimeout = KeepAlive });
        var rooms = new RoomSockets(server.Tickets, settings, line);
        var web = new WebRequests(engagement);
        app.Run(context =>
            context.WebSockets.IsWebSocketRequest ? Serve(server, engagement, rooms, context, stopping) : web.Serve(context)
        );
        await app.StartAsync();
        // Read after the start, when the address holds the real port even if port 0 was asked for.
        Console.WriteLine($"Listening on {app.Urls.Single().Replace("http:", "ws:")}");
        Console.WriteLine($"Its folder is {settings.Folder}");

        Task watching = rooms.Watch(stopping);
        using var ticks = new PeriodicTimer(TickInterval);
        while (!stopping.IsCancellationRequested && await ticks.WaitForNextTickAsync())
        {
            await InTurn(() =>
            {
                FollowOperator(server);
                server.Tick();
            });
        }
        await watching;
        // The game server is disposed only when Run returns, after this, because closing sockets
        // still have to call Forget on it.
        await app.StopAsync();
    }

    private void FollowOperator(GameServer server)
    {
        server.InMaintenance = File.Exists(settings.MaintenanceFile);
        // A missing file yields a fixed date in 1601 and no exception, so deleting a file counts
        // as a change and triggers a load as well.
        DateTime written = File.GetLastWriteTimeUtc(settings.TuningFile);
        if (written != tuningWritten)
            server.LoadTuning();
        tuningWritten = written;

        written = File.GetLastWriteTimeUtc(settings.AccessFile);
        if (written != accessWritten)
            server.LoadAccess();
        accessWritten = written;
    }

    private async Task Serve(
        GameServer server,
        EngagementService engagement,
        RoomSockets rooms,
        HttpContext context,
        CancellationToken stopping
    )
    {
        // Only browsers name an origin: a web page must not reach a server on its visitor's machine or network.
        if (context.Request.Headers.Origin.Count > 0)
        {
            context.Response.StatusCode = StatusCodes.Status403Forbidden;
            return;
        }

        string address = Callers.AddressOf(context);
        string household = Household.Of(address);
        // Admit comes second, so a caller who is turned away takes up no line. Once admitted, the
        // line must be given back, which the finally below does even if the handshake fails.
        if (engagement.TurnAway(household, bodyLength: 0) is not null || !callers.Admit(household))
        {
            context.Response.StatusCode = StatusCodes.Status429TooManyRequests;
            return;
        }

        try
        {
            using WebSocket socket = await context.WebSockets.AcceptWebSocketAsync();
            // Only the end of the path counts, so a proxy may put a prefix before it.
            if (context.Request.Path.Value?.EndsWith(RoomSocket.Path, StringComparison.Ordinal) == true)
                await rooms.Serve(socket, stopping);
            else
                await ServeRecords(server, socket, address, length => engagement.MaySend(household, length), context.Abort, stopping);
        }
        finally
        {
            callers.Forget(household);
        }
    }

    private async Task ServeRecords(
        GameServer server,
        WebSocket socket,
        string address,
        Func<int, bool> maySend,
        Action hangUp,
        CancellationToken stopping
    )
    {
        // The queue itself has no bound; the characters counted in waiting limit it instead.
        var outbox = Channel.CreateUnbounded<string>();
        int waiting = 0;
        // A client that does not read is cut off; it must neither fill the memory nor hold up the others.
        var peer = new Peer(
            send: text =>
            {
                // The text at hand is not yet in the count, so a single long one can pass the
                // limit, and the next is then refused. The sender subtracts on another thread,
                // hence the atomic access.
                if (Volatile.Read(ref waiting) > Limits.WaitingCharacters || !maySend(text.Length))
                    hangUp();
                else if (outbox.Writer.TryWrite(text))
                    Interlocked.Add(ref waiting, text.Length);
            },
            hangUp
        );
        IAsyncEnumerable<byte[]> taken = outbox
            .Reader.ReadAllAsync(stopping)
            .Select(text =>
            {
                // Deducted when the sender takes the text, so the one being sent no longer counts
                // as waiting.
                Interlocked.Add(ref waiting, -text.Length);
                return Encoding.UTF8.GetBytes(text);
            });
        Task sending = SocketFrames.SendAll(socket, taken, WebSocketMessageType.Text, stopping);
        await InTurn(() => server.Admit(peer));
        try
        {
            await foreach (string text in SocketText.ReceiveAll(socket, Limits.FrameLength, stopping))
                await InTurn(() => server.Receive(peer, text, address));
        }
        catch (Exception e) when (SocketFrames.IsLinkFailure(e))
        {
            socket.Abort();
        }
        finally
        {
            // The server forgets the peer before the outbox is completed, so anything it sends on
            // parting is still queued; completing then lets the sender finish and the await
            // return.
            await InTurn(() => server.Forget(peer));
            outbox.Writer.Complete();
            await sending;
        }
    }

    private async Task InTurn(Action work)
    {
        // Waits without a token, so that Forget gets its turn even while the server is stopping.
        // The semaphore cannot be entered twice: work that waited for another turn would block for
        // good.
        await turn.WaitAsync();
        try
        {
            work();
        }
        finally
        {
            turn.Release();
        }
    }
}
