using System.Collections.Concurrent;

namespace Vq8;

/// <summary>
/// The one channel to the game server. It keeps the connection open, starts a session on it, and sends every request, again after each
/// reconnection, until its reply is there. The connection's thread only sets flags and queues texts; every event comes on the main thread.
/// </summary>
[Order(StepOrder.Messenger)]
public sealed partial class ServerMessenger : Component
{
    public const string DEFAULT_LOCAL_SERVER_ADDRESS = "ws://127.0.0.1:9001";
    public const long RECONNECT_INTERVAL = 5000;
    public const long PING_INTERVAL = 45000;
    public const int DEFAULT_WAIT = 15000;

    public static readonly string PREFS_USELOCALSERVER = BuildVersion.GetStreamUniqueKey("shared:uselocalserver");
    public static readonly string PREFS_USELOCALSERVER_ADDRESS = BuildVersion.GetStreamUniqueKey("shared:localserveraddress");
    public static readonly string PREFS_IGNORE_CONNECTION_STALL = BuildVersion.GetStreamUniqueKey("shared:ignoreconnectionstall");

    private const long SLOW_RECONNECT_INTERVAL = 25000;
    private const int FAREWELL_MILLISECONDS = 1000;
    private const string SESSION_ID = "vq8session";
    private const int SESSION_PRIORITY = 100;

    public static ServerMessenger? instance;
    public static string serverAddress = "";
    public static bool localServer;
    public static string serverForPublicIp = "https://" + BuildVersion.ServerAddress;

    /// <summary>Makes the connection of a messenger that was given none and no address: the server inside this program.</summary>
    public static Func<ServerConnection>? connectionFactory;

    /// <summary>A server named for this run only. It holds over the preferences.</summary>
    public static string? requestedAddress;

    /// <summary>Sets apart what is kept for each named server, since one must neither see nor replace another's.</summary>
    public static string serverMark => requestedAddress is { } address ? "@" + new Uri(address).Authority : "";

    public int timesConnected;
    public bool autoreconnect = true;
    public volatile bool maintenance;

    /// <summary>The server wants a newer client, or is itself too old; there is no connection any more in this run.</summary>
    public bool upgradeClient;
    public bool deviceLimit;

    /// <summary>The server did not find the player's account, and has given him a new one. Whoever tells him takes it back.</summary>
    public bool accountLost;
    public string? minimumRequiredVersion;
    public string? publicIp;

    /// <summary>Closes the connection in the next frame.</summary>
    public bool forceDisconnect;
    public ClientStats? clientStats;

    private readonly List<Message> messageQueue = new(8);
    private readonly ConcurrentQueue<string> pendingReplies = new();
    private readonly Queue<PushMessage> pushQueue = new(8);
    private readonly Queue<Message> listRecv = new(8);
    private readonly Queue<Message> listSend = new(8);
    private readonly ReplyHeader replyHeader = new();
    private Stack<Json>? jsonBuilders;
    private ServerConnection? connection;
    private int messageIndex = 1;
    private DateTime sessionStartTime;
    private long sessionAskedTime;
    private bool fetchingPublicIp;
    private long lastReconnectTime;
    private long lastTickTime;
    private long lastPingTime;

    /// <summary>By the server's clock, when the ping was sent that is still unanswered; else 0.</summary>
    private long lastPingStartTime;

    /// <summary>When the unanswered ping was sent, by the program's own clock, which nobody puts right.</summary>
    private long pongAwaitedSince;

    private volatile bool sessionReady;
    private volatile bool connectionOpened;
    private volatile bool announceDisconnect;
    private volatile bool pendingDisconnect;
    private volatile bool pendingMaintenance;
    private volatile bool pendingTuning;

    static ServerMessenger() =>
        World.ShuttingDown += () =>
        {
            connectionFactory = null;
            requestedAddress = null;
            localServer = false;
            Internet.Assumed = null;
        };

    public delegate void StatusCallback();

    public delegate void MaintenanceCallback(bool on);

    public delegate void DeviceLimitCallback(bool on);

    public delegate void PushMessageCallback(string id, List<ParseNode> payload);

    public event StatusCallback onConnect = delegate { };

    public event StatusCallback onDisconnect = delegate { };

    public event MaintenanceCallback onMaintenance = delegate { };

    public event StatusCallback onUpgradeClient = delegate { };

    public event PushMessageCallback onPushMessage = delegate { };

    public event StatusCallback onPlayingOnAnotherDevice = delegate { };

    public event DeviceLimitCallback onDeviceLimit = delegate { };

    public event StatusCallback onTuningDataChanged = delegate { };

    public static bool useLocalServer
    {
        get => Preferences.GetInt(PREFS_USELOCALSERVER) == 1;
        set => Preferences.SetInt(PREFS_USELOCALSERVER, value ? 1 : 0);
    }

    public static string localServerAddress
    {
        get => Preferences.GetText(PREFS_USELOCALSERVER_ADDRESS, DEFAULT_LOCAL_SERVER_ADDRESS);
        set => Preferences.SetText(PREFS_USELOCALSERVER_ADDRESS, value);
    }

    public static bool ignoreConnectionStall
    {
        get => Preferences.GetInt(PREFS_IGNORE_CONNECTION_STALL) == 1;
        set => Preferences.SetInt(PREFS_IGNORE_CONNECTION_STALL, value ? 1 : 0);
    }

    public bool connected => sessionReady && connection != null && connection.IsOpen();

    /// <summary>Without his keys the player would be somebody new to any server, so none is asked.</summary>
    public StoreTrouble? storeTrouble =>
        KeyStore.IsShut ? new StoreTrouble(StoreTrouble.Kind.NoAccess, KeyStore.FilePath) : connection?.Trouble;

    /// <summary>Attempts since the connection last opened.</summary>
    public int connectionAttempts { get; set; }

    /// <summary>Before the start, replaces the connection that the messenger would make.</summary>
    public void SetConnection(ServerConnection connection) => this.connection = connection;

    public void Connect()
    {
        if (
            connection == null
            || KeyStore.IsShut
            || Internet.Reachability == Reachability.None
            || !(connection.IsClosed() || connection.IsConnecting())
        )
        {
            return;
        }

        connectionAttempts++;
        connection.Connect();
    }

    public void Disconnect()
    {
        if (connection != null && (connection.IsOpen() || connection.IsConnecting()) && !connection.IsClosing() && !connection.IsClosed())
            connection.Close();
    }

    /// <summary>Sends what is queued without waiting for the next frame.</summary>
    public void SendNow()
    {
        if (connection == null || !connection.IsOpen() || connection.IsClosing())
            return;
        CollectMessages(healthy: true);
        SendMessages(connection);
    }

    protected override void OnCreate()
    {
        instance = this;
        localServer = requestedAddress != null || useLocalServer;
        serverAddress = requestedAddress ?? (localServer ? localServerAddress : "wss://" + BuildVersion.ServerAddress);
        jsonBuilders = new Stack<Json>(8);
    }

    protected override void OnStart()
    {
        if (connection == null && !localServer)
            connection = connectionFactory?.Invoke();
        connection ??= new WebSocketConnection(serverAddress, async: true);
        if (connection is not WebSocketConnection || new Uri(serverAddress).IsLoopback)
            Internet.Assumed ??= Reachability.Other;

        connection.OnMessage += OnMessage;
        connection.OnError += OnError;
        connection.OnOpen += OnConnectAsync;
        connection.OnClose += OnDisconnect;

        // Counted from here, or a slow start would have the first check close the first attempt in its first frame.
        lastReconnectTime = TimeHelper.timeSinceStartup;
        Connect();
    }

    protected override void OnStep()
    {
        if (connection == null)
            return;

        connection.Poll();
        if (Interlocked.Exchange(ref forceDisconnect, false))
            Disconnect();
        if (!connection.IsClosing() && Interlocked.Exchange(ref connectionOpened, false))
            OnConnect();
        int pushesToHold = FileReplies();
        CarryOutSignals();

        bool healthy = CheckHealth(connection);
        bool closing = connection.IsClosing();
        Volatile.Write(ref lastTickTime, TimeHelper.now);
        CheckReconnection(connection, needed: !healthy && !closing);
        Ping(connection, possible: healthy && !closing);
        DeliverPushes(pushesToHold);

        CollectMessages(healthy);
        DeliverReplies();
        if (healthy && !closing)
            SendMessages(connection);
        listSend.Clear();
    }

    protected override void OnDestroy()
    {
        if (ReferenceEquals(instance, this))
            instance = null;
        if (connection == null || connection.IsClosing() || connection.IsClosed())
            return;
        connection.Close();

        // The process may end with this call, and the last frames are on their way.
        SpinWait.SpinUntil(connection.IsClosed, FAREWELL_MILLISECONDS);
    }

    private void OnConnectAsync() => connectionOpened = true;

    private void OnDisconnect()
    {
        connectionOpened = false;
        sessionReady = false;
        announceDisconnect = true;
        pendingDisconnect = false;
    }

    // The close that follows every error is what counts.
    private static void OnError(string error) { }

    private void CarryOutSignals()
    {
        if (Interlocked.Exchange(ref announceDisconnect, false))
        {
            pendingDisconnect = false;
            onDisconnect();
        }
        if (pendingMaintenance && !maintenance)
            OnMaintenance(true);
        if (pendingDisconnect && GetPendingMessagesCount() == 0)
            Disconnect();
        if (Interlocked.Exchange(ref pendingTuning, false))
            OnTuningDataChanged();
    }

    private bool CheckHealth(ServerConnection line)
    {
        if (!line.IsOpen())
            return false;

        // The first session is asked for before there is a server clock, and a refused one leaves no message to stall.
        bool sessionOverdue = !sessionReady && !connectionOpened && IsOverdue(sessionAskedTime);
        bool pongOverdue = Volatile.Read(ref lastPingStartTime) != 0 && IsOverdue(pongAwaitedSince);
        if (!sessionOverdue && !pongOverdue && messageQueue is not [{ stalled: true }, ..])
            return true;
        Disconnect();
        return false;
    }

    private static bool IsOverdue(long askedTime) => TimeHelper.timeSinceStartup - askedTime > DEFAULT_WAIT && !ignoreConnectionStall;

    private void CheckReconnection(ServerConnection line, bool needed)
    {
        if (TimeHelper.timeSinceStartup - lastReconnectTime <= (maintenance || deviceLimit ? SLOW_RECONNECT_INTERVAL : RECONNECT_INTERVAL))
            return;
        lastReconnectTime = TimeHelper.timeSinceStartup;
        if (!needed || !autoreconnect || upgradeClient)
            return;

        if (line.IsClosed())
            Connect();
        else
            line.Close();
    }

    private void Ping(ServerConnection line, bool possible)
    {
        if (lastTickTime - lastPingTime <= PING_INTERVAL)
            return;
        lastPingTime = lastTickTime;
        if (possible)
            Ping(line);
    }

    /// <summary>Its answer tells a quiet line from a dead one.</summary>
    private void Ping(ServerConnection line)
    {
        if (Volatile.Read(ref lastPingStartTime) != 0)
            return;

        // Noted first: the answer may come inside the call.
        pongAwaitedSince = TimeHelper.timeSinceStartup;
        Volatile.Write(ref lastPingStartTime, lastTickTime);
        line.Send("vq8ping");
    }
}
