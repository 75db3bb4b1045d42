using Server.Engagement;
using Vq8;

namespace Server;

/// <summary>The line to a server in the client's own process. Only text frames cross it; they are answered inside the call.</summary>
public sealed class BuiltInConnection(GameServer server) : ServerConnection
{
    public const string FolderName = "server";

    private readonly Queue<string> unsent = [];
    private Task warming = Task.CompletedTask;
    private Peer? peer;
    private bool isOpen;

    public GameServer Server => server;

    /// <summary>The server keeps its files beside the player's, and goes by the world's clock.</summary>
    public static ServerSettings Settings =>
        new(Path.Combine(Folders.Persistent, FolderName))
        {
            HasOneOwner = true,
            Rehearsed = () => Rehearsal.Current,
            Clock = () => Clock.UtcNow,
            Alarm = fault => Log.Error("Server: " + fault),
        };

    /// <summary>Has the messenger of the present world start a server of its own, with its engagement service, unless it is sent to another.</summary>
    public static void Install(PlayerFixture? newcomer = null)
    {
        BuiltInEngagement.Install();
        ServerMessenger.connectionFactory = () =>
        {
            var server = new GameServer(Settings with { Newcomer = newcomer });
            var line = new BuiltInConnection(server);
            World.ShuttingDown += Stop;
            server.LoadTuning();
            server.LoadAccess();

            // Behind the title the tables are read on another thread; the front end needs none before the server's first answer.
            if (World.Host.IsRealTime && FE.Director.instance != null)
                line.warming = Task.Run(server.WarmUp);
            return line;

            void Stop()
            {
                World.ShuttingDown -= Stop;
                line.warming.Wait();
                server.Dispose();
            }
        };
    }

    public override void Connect()
    {
        if (isOpen)
            return;
        isOpen = true;
        HandOver();
        DoOpen();
    }

    public override void Close()
    {
        if (peer is not null)
            server.Forget(peer);
        (peer, isOpen) = (null, false);
        unsent.Clear();
        DoClose();
    }

    public override void Send(string message)
    {
        if (isOpen)
            unsent.Enqueue(message);
        HandOver();
    }

    public override void Poll()
    {
        HandOver();
        if (warming.IsCompleted)
            server.Tick();
    }

    public override bool IsOpen() => isOpen;

    public override bool IsClosed() => !isOpen;

    public override bool IsConnecting() => false;

    public override bool IsClosing() => false;

    /// <summary>Nothing reaches the server while the other thread has it.</summary>
    private void HandOver()
    {
        if (!isOpen || !warming.IsCompleted)
            return;
        if (peer is null)
            server.Admit(peer = new Peer(DoMessage, Close));
        while (peer is not null && unsent.TryDequeue(out string? message))
            server.Receive(peer, message);
    }
}
