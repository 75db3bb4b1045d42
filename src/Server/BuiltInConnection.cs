using Server.Engagement;
using Vq8;

namespace Server;

/// <summary>The line to a server in the client's own process. Only text frames cross it; they are answered inside the call.</summary>
public sealed class BuiltInConnection(GameServer server) : ServerConnection
{
    public const string FolderName = "server";

    private Peer? peer;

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
            World.ShuttingDown += Stop;
            server.LoadTuning();
            server.LoadAccess();
            return new BuiltInConnection(server);

            void Stop()
            {
                World.ShuttingDown -= Stop;
                server.Dispose();
            }
        };
    }

    public override void Connect()
    {
        if (peer is not null)
            return;
        server.Admit(peer = new Peer(DoMessage, Close));
        DoOpen();
    }

    public override void Close()
    {
        if (peer is not null)
            server.Forget(peer);
        peer = null;
        DoClose();
    }

    public override void Send(string message)
    {
        if (peer is not null)
            server.Receive(peer, message);
    }

    public override void Poll() => server.Tick();

    public override bool IsOpen() => peer is not null;

    public override bool IsClosed() => peer is null;

    public override bool IsConnecting() => false;

    public override bool IsClosing() => false;
}
