namespace Stage;

/// <summary>
/// The realtime room service. Offline it is a room of one that answers inside every call; online it works through the
/// <see cref="Transport"/> and answers in the frame's dispatch.
/// </summary>
public static partial class RealtimeNetwork
{
    /// <summary>The error code of a request for a room that could not even be sent.</summary>
    public const short NotReady = -1;

    private static readonly List<IRoomListener> Listeners = [];
    private static readonly List<RoomPlayer> PlayerList = [];
    private static readonly List<RoomPlayer> OtherPlayerList = [];
    private static readonly Dictionary<byte, RoomCustomType> CustomTypeTable = [];
    private static readonly Dictionary<(string Method, byte Code), Allowance> Said = [];
    private static Link link;

    static RealtimeNetwork()
    {
        Reset();
        World.ShuttingDown += Reset;
    }

    private enum Link
    {
        None,
        Connecting,
        Online,
        Offline,
    }

    /// <summary>A room event has arrived: its code, its data and the sender's actor number.</summary>
    public static event Action<byte, object?, int>? EventReceived;

    /// <summary>The way to a room server. Without one, every attempt to connect fails.</summary>
    public static IRoomTransport? Transport { get; set; }

    public static RoomSettings Settings { get; private set; } = null!;

    public static bool IsConnected => link is Link.Online or Link.Offline;

    public static bool IsConnecting => link == Link.Connecting;

    public static Room? CurrentRoom { get; private set; }

    public static bool InRoom => CurrentRoom != null;

    public static RoomPlayer LocalPlayer { get; private set; } = null!;

    /// <summary>The peer that decides for the room. Outside any room a peer is its own master.</summary>
    public static RoomPlayer MasterClient { get; private set; } = null!;

    public static bool IsMasterClient => MasterClient == LocalPlayer;

    /// <summary>All players by actor number; the local one is among them also outside a room.</summary>
    public static IReadOnlyList<RoomPlayer> Players => PlayerList;

    public static IReadOnlyList<RoomPlayer> OtherPlayers => OtherPlayerList;

    /// <summary>While false, everything that arrives waits in order.</summary>
    public static bool IsDispatching
    {
        get;
        set
        {
            field = value;
            Transport?.NoteFrame(isLoading: !value);
        }
    }

    /// <summary>The clock that all peers share, in milliseconds, as it stood when the frame began. It wraps.</summary>
    public static int ServerTimestamp { get; private set; }

    /// <summary>Whether there is room for what another peer has made; always when it is not set.</summary>
    public static Func<SceneObject, RoomMessage.Spawn, bool>? MaySpawn { get; set; }

    public static IReadOnlyDictionary<byte, RoomCustomType> CustomTypes => CustomTypeTable;

    public static RoomStatistics Statistics => link == Link.Online ? Transport!.Statistics : new RoomStatistics { IsOffline = true };

    /// <summary>Switching it on reaches the master server at once; it cannot be switched on during a connection.</summary>
    public static bool OfflineMode
    {
        get => link == Link.Offline;
        set
        {
            if (value == OfflineMode)
                return;
            if (!value)
            {
                ForgetRoom();
                link = Link.None;
            }
            else if (link == Link.None)
            {
                link = Link.Offline;
                Tell(listener => listener.OnMasterServerReached());
            }
            else
            {
                Log.Error("The room service cannot go offline while it is connected");
            }
        }
    }

    public static bool IsOnlineInRoom => link == Link.Online && InRoom;

    public static void AddListener(IRoomListener listener) => Listeners.Add(listener);

    public static void RemoveListener(IRoomListener listener) => Listeners.Remove(listener);

    /// <summary>False when the code is taken.</summary>
    public static bool RegisterType(RoomCustomType type) => CustomTypeTable.TryAdd(type.Code, type);

    public static RoomPlayer? FindPlayer(int actor)
    {
        foreach (RoomPlayer player in PlayerList)
        {
            if (player.ActorNumber == actor)
                return player;
        }
        return null;
    }

    public static void Connect(string version)
    {
        if (link == Link.Offline)
            Tell(listener => listener.OnMasterServerReached());
        if (link != Link.None)
            return;

        link = Link.Connecting;
        if (Transport != null)
            Transport.Connect(Settings, version);
        else
            Receive(new RoomMessage.Closed(DisconnectCause.ServerUnreachable));
    }

    /// <summary>Ends inside the call: an answer could come when messages are held back, and would then never be heard.</summary>
    public static void Disconnect()
    {
        if (link is Link.Online or Link.Connecting)
            Transport!.Disconnect();
        Receive(new RoomMessage.Closed(null));
    }

    public static bool CreateRoom(string name, RoomOptions options) => Enter(RoomEntry.Create, name, options);

    public static bool JoinOrCreateRoom(string name, RoomOptions options) => Enter(RoomEntry.JoinOrCreate, name, options);

    public static bool JoinRoom(string name) => Enter(RoomEntry.Join, name, default);

    public static bool JoinRandomRoom() => Enter(RoomEntry.JoinRandom, "", default);

    public static void LeaveRoom(bool becomeInactive = false)
    {
        if (IsOnlineInRoom)
            Transport!.Send(new RoomMessage.Leave(becomeInactive));
        else if (InRoom)
            Receive(new RoomMessage.Left());
    }

    /// <summary>Asks the server to drop a player; only the master client may.</summary>
    public static bool CloseConnection(RoomPlayer player)
    {
        if (!IsOnlineInRoom || !IsMasterClient || player.IsLocal)
            return false;
        Transport!.Send(new RoomMessage.Expel(player.ActorNumber));
        return true;
    }

    /// <summary>Sends an event through the server. Offline nothing is sent: the game hands its events to itself.</summary>
    public static bool RaiseEvent(byte code, object? data, bool reliable, RoomSendOptions options)
    {
        if (IsOnlineInRoom)
            Say(("", code), new RoomMessage.Event(code, data), options, reliable);
        return IsOnlineInRoom;
    }

    /// <summary>
    /// Others can make this peer repeat itself without end: their things may come and go in its triggers in every frame. The server passes on
    /// no more of one kind than this, and drops whoever talks on.
    /// </summary>
    internal static void Say((string Method, byte Code) kind, RoomMessage message, RoomSendOptions receivers, bool reliable = true)
    {
        if (!Said.TryGetValue(kind, out Allowance? left))
            Said[kind] = left = new Allowance(perSecond: 100, burst: 1000);
        if (left.Take((long)(Clock.ExactRealTime * 1000)))
            Transport!.Send(message, receivers, reliable);
    }

    /// <summary>True when the request was accepted; how it ends is told to the listeners.</summary>
    private static bool Enter(RoomEntry how, string name, RoomOptions options)
    {
        if (!IsConnected || InRoom)
        {
            Receive(new RoomMessage.Refused(how, NotReady, InRoom ? "Already in a room" : "Not connected"));
            return false;
        }

        if (OfflineMode)
            Receive(new RoomMessage.Entered(new Room(name, options), Created: true, LocalActor: 1, MasterActor: 1, Others: []));
        else
            Transport!.Send(new RoomMessage.Enter(how, name, options, LocalPlayer));
        return true;
    }

    private static void Tell(Action<IRoomListener> notice)
    {
        foreach (IRoomListener listener in Listeners.ToArray())
            World.Guard(notice, listener);
    }

    private static void ForgetRoom()
    {
        CurrentRoom = null;
        LocalPlayer.ActorNumber = 1;
        MasterClient = LocalPlayer;
        OtherPlayerList.Clear();
        ListPlayers();
    }

    private static void ListPlayers()
    {
        PlayerList.Clear();
        PlayerList.AddRange(OtherPlayerList.Append(LocalPlayer).OrderBy(player => player.ActorNumber));
    }

    private static void Reset()
    {
        link = Link.None;
        Transport?.Disconnect();
        Transport = null;
        MaySpawn = null;
        Settings = new RoomSettings();
        LocalPlayer = new RoomPlayer(1);
        IsDispatching = true;
        EventReceived = null;
        Listeners.Clear();
        Views.Clear();
        Said.Clear();
        lastSpawnNumber = 0;
        nextStateTime = 0;
        ForgetRoom();
    }
}
