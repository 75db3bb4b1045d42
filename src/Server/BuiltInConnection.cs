using Server.Engagement;
using Vq8;

namespace Server;

/// <summary>The line to a server in the client's own process. Only text frames cross it; they are answered inside the call.</summary>
public sealed class BuiltInConnection : ServerConnection
{
    public const string FolderName = "server";

    /// <summary>Enough for a new store and its backup.</summary>
    private const long LeastRoom = 8 << 20;

    private readonly Queue<string> unsent = [];
    private readonly ServerSettings? settings;
    private GameServer? server;
    private Task warming = Task.CompletedTask;
    private Peer? peer;
    private bool isOpen;
    private StoreTrouble? trouble;

    /// <summary>It stops the server with the world.</summary>
    public BuiltInConnection(GameServer server)
    {
        this.server = server;
        World.ShuttingDown += Stop;
    }

    /// <summary>It starts a server as soon as the files can be used.</summary>
    private BuiltInConnection(ServerSettings settings)
    {
        this.settings = settings;
        World.ShuttingDown += Stop;
    }

    public GameServer Server => server ??= Start();

    public override StoreTrouble? Trouble => trouble;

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
        ServerMessenger.connectionFactory = () => new BuiltInConnection(Settings with { Newcomer = newcomer });
    }

    public override void Connect()
    {
        if (isOpen)
            return;
        LookForTrouble();
        if (trouble is null && server is null)
            trouble = Attempt(settings!.Folder, _ => server = Start());
        if (trouble is not null)
        {
            DoClose();
            return;
        }
        isOpen = true;
        HandOver();
        DoOpen();
    }

    public override void Close()
    {
        if (peer is not null)
            Server.Forget(peer);
        (peer, isOpen) = (null, false);
        unsent.Clear();
        LookForTrouble();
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
            server?.Tick();
    }

    public override bool IsOpen() => isOpen;

    public override bool IsClosed() => !isOpen;

    public override bool IsConnecting() => false;

    public override bool IsClosing() => false;

    /// <summary>The disk may fill up, and its folders be shut, while the server runs.</summary>
    private void LookForTrouble()
    {
        if (settings is null)
            return;
        trouble =
            Folders.RoomIn(Folders.Persistent) < LeastRoom
                ? new StoreTrouble(StoreTrouble.Kind.DiskFull, settings.Folder)
                : Attempt(Folders.Persistent, Folders.TryWritingTo) ?? Attempt(settings.Folder, Folders.TryWritingTo);
    }

    private static StoreTrouble? Attempt(string folder, Action<string> use)
    {
        try
        {
            use(folder);
            return null;
        }
        catch (Exception e) when (AtomicFile.IsStorageFailure(e))
        {
            Log.Error($"The saved games cannot be used: {e.Message}");
            StoreTrouble.Kind kind = e switch
            {
                NewerStoreException => StoreTrouble.Kind.NewerVersion,
                StoreInUseException => StoreTrouble.Kind.InUse,
                _ => StoreTrouble.Kind.NoAccess,
            };
            return new StoreTrouble(kind, folder);
        }
    }

    private GameServer Start()
    {
        var started = new GameServer(settings!);
        started.LoadTuning();
        started.LoadAccess();

        // Behind the title the tables are read on another thread; the front end needs none before the server's first answer.
        if (World.Host.IsRealTime && FE.Director.instance != null)
            warming = Task.Run(started.WarmUp);
        return started;
    }

    private void Stop()
    {
        World.ShuttingDown -= Stop;
        warming.Wait();
        server?.Dispose();
    }

    /// <summary>Nothing reaches the server while the other thread has it.</summary>
    private void HandOver()
    {
        if (!isOpen || !warming.IsCompleted)
            return;
        if (peer is null)
            Server.Admit(peer = new Peer(DoMessage, Close));
        while (peer is not null && unsent.TryDequeue(out string? message))
            Server.Receive(peer, message);
    }
}
