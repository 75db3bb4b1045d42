/*
 * Keeps the wish for a connection (desireConnection, requiresOfflineMode) apart from the state
 * reached (connectionState), and lets OnStep bring the two together. Connect records the wish; an
 * online connection is then started by a later OnStep, once the state is Disconnected and
 * connectTimer has run out, while offline mode can be applied within the call. OnCreate hooks the
 * controller to RealtimeNetwork and OnDestroy unhooks it. Room calls go straight to
 * RealtimeNetwork, after an offline room has been left where one could be in the way. Every step
 * ends with PumpEvents and StepWayOut, whatever the connection does.
 */
using System.Diagnostics;

namespace Heist;

public enum NetworkConnectionState
{
    Disconnected,
    Disconnecting,
    Connecting,
    Connected,
    ConnectedAndReady,
}

public delegate void NetworkConnectionStateChange();

/// <summary>The one lasting object between the game and the room service: connection, rooms, room events, the round's scenes.</summary>
public sealed partial class NetworkController : RoomBehaviour
{
    public const byte MAGIC_ROOM_LOCKING_CODE = 180;
    public const byte MAGIC_ROOM_UNLOCKING_CODE = 181;
    public const float OFFLINE_BACKGROUND_TIMEOUT = 0;
    public const float ONLINE_BACKGROUND_TIMEOUT = 3;
    private const string CLIENT_VERSION = "1.0.40964";
    private const string REGION_KEY = "RegionCode";
    private const int RESEND_LIMIT = 3;

    public static readonly RoomSendOptions BROADCAST = new(RoomTargets.All);
    public static readonly RoomSendOptions MASTERCLIENT = new(RoomTargets.Master);
    public static readonly RoomSendOptions STICKY = new(RoomTargets.All, Cached: true);
    public static NetworkController? instance;

    public readonly List<NetworkHandler> handlers = [];
    public NetworkConnectionState connectionState;
    public NetworkConnectionStateChange? connectionStateChange;
    public string? thisLevel;
    public string? nextLevel;

    /// <summary>
    /// Connect empties this when it starts over, so events from an earlier connection are not
    /// handed out under the new one.
    /// </summary>
    private readonly Queue<NetworkEvent> eventQueue = new(8);
    private readonly Stopwatch stopwatch = new();
    private Scene? splash;
    /// <summary>
    /// Time left before OnStep may start a connection. It runs down only while one is desired and
    /// the state is Disconnected, so time spent connected does not count.
    /// </summary>
    private float connectTimer;
    private int connectionFailures;
    private string lastRoomName = "";
    /// <summary>
    /// The mode that is wanted. ApplyMode copies it to RealtimeNetwork.OfflineMode, and until then
    /// the two can differ, which is why wantsOnlinePlay asks both.
    /// </summary>
    private bool requiresOfflineMode;
    private bool desireConnection;

    public static string loadedLevelName => (instance != null ? instance.thisLevel : Scenes.Open[0].Name) ?? "";

    public bool inRoom => RealtimeNetwork.InRoom;

    public bool wantsOnlinePlay => desireConnection && !requiresOfflineMode && !RealtimeNetwork.OfflineMode;

    public static NetworkController FindOrCreate()
    {
        if (instance != null)
            return instance;
        var holder = new SceneObject("@@ NetworkController");
        instance = holder.Add<NetworkController>();
        // The instance is set before the holder enters, so whatever entering sets off finds this
        // controller and does not create a second one.
        holder.Enter();
        holder.KeepAcrossScenes();
        return instance;
    }

    public static RoomRegion GetRegionCode()
    {
        RoomSettings settings = RealtimeNetwork.Settings;
        return settings.Hosting == RoomHosting.BestRegion ? settings.BestRegion : settings.PreferredRegion;
    }

    /// <summary>
    /// Writes both settings, so GetRegionCode gives this code back whichever kind of hosting is
    /// chosen.
    /// </summary>
    public static void SetRegionCode(RoomRegion code) =>
        RealtimeNetwork.Settings.BestRegion = RealtimeNetwork.Settings.PreferredRegion = code;

    public static void SaveRegionCodeToPrefs() => Preferences.SetInt(REGION_KEY, (int)GetRegionCode());

    public static void RestoreRegionCodeFromPrefs()
    {
        if (Preferences.Has(REGION_KEY))
            SetRegionCode((RoomRegion)Preferences.GetInt(REGION_KEY));
    }

    public void Connect(bool offline)
    {
        requiresOfflineMode = offline;
        if (RealtimeNetwork.IsConnected || RealtimeNetwork.IsConnecting)
        {
            if (RealtimeNetwork.OfflineMode == offline)
                return;
            // The service is up in the other mode, so it has to come down first; OnStep starts the
            // new mode once the state is Disconnected.
            LeaveRoom();
            Disconnect();
            // Must follow Disconnect, which clears the wish; set before it, OnStep would never
            // connect again.
            desireConnection = true;
        }
        else
        {
            desireConnection = true;
            eventQueue.Clear();
            ApplyMode();
            // Going online needs OnStep to make the connection, and SetConnectionState tells the
            // listeners then. Offline mode is already on here, so they are told below.
            if (!offline)
                return;
        }
        eventQueue.Clear();
        connectionStateChange?.Invoke();
    }

    public void Disconnect()
    {
        if (connectionState == NetworkConnectionState.Disconnected)
            return;
        connectionState = NetworkConnectionState.Disconnecting;
        desireConnection = false;
        RealtimeNetwork.Disconnect();
    }

    /// <summary>Disconnects, and gives up a connection that is being tried again too.</summary>
    public void HangUp()
    {
        Disconnect();
        // Disconnect returns early when the state is already Disconnected, which is just the case
        // between two tries, so the wish has to be dropped here as well.
        desireConnection = false;
        connectTimer = 0;

        // He may have been in a party that has never come to a room.
        RestoreRegionCodeFromPrefs();
    }

    public void CreateRoom(string name, byte maxPlayers, bool visible, Dictionary<string, object?>? properties)
    {
        // Kept for RecoverOfflinePlay, which makes a room of the same name again. The joining
        // methods do not record theirs.
        lastRoomName = name;
        LeaveOfflineRoom();
        RealtimeNetwork.CreateRoom(name, new RoomOptions(maxPlayers, visible, properties));
    }

    public bool JoinOrCreateRoom(string name, byte maxPlayers, bool visible, Dictionary<string, object?>? properties)
    {
        LeaveOfflineRoom();
        return RealtimeNetwork.JoinOrCreateRoom(name, new RoomOptions(maxPlayers, visible, properties));
    }

    public void JoinRoom(string name)
    {
        LeaveOfflineRoom();
        RealtimeNetwork.JoinRoom(name);
    }

    public void JoinRandomRoom() => RealtimeNetwork.JoinRandomRoom();

    public void LeaveRoom() => RealtimeNetwork.LeaveRoom(becomeInactive: true);

    /// <summary>Closes the room and tells everybody the map; only the master client can.</summary>
    public void LockRoom(string map) => SetDoor(open: false, MAGIC_ROOM_LOCKING_CODE, map);

    public void UnlockRoom() => SetDoor(open: true, MAGIC_ROOM_UNLOCKING_CODE, null);

    public void ClearOfflinePlay()
    {
        requiresOfflineMode = false;
        RealtimeNetwork.Settings.BackgroundTimeout = ONLINE_BACKGROUND_TIMEOUT;
    }

    public void RecoverOfflinePlay()
    {
        // Acts only when offline play is still wanted, the service has dropped out of it and
        // nothing is under way; otherwise a repeated call does nothing.
        if (RealtimeNetwork.OfflineMode || !requiresOfflineMode || connectionState != NetworkConnectionState.Disconnected)
            return;
        // With the service idle, Connect switches to offline mode before it returns, so the room
        // can be created right after it.
        Connect(offline: true);
        CreateRoom(lastRoomName, 1, true, null);
    }

    protected override void OnCreate()
    {
        thisLevel = Scenes.Open[0].Name;
        RealtimeNetwork.AddListener(this);
        RealtimeNetwork.EventReceived += OnEvent;
        RealtimeNetwork.Settings.AutoJoinLobby = false;
        RealtimeNetwork.Settings.BackgroundTimeout = ONLINE_BACKGROUND_TIMEOUT;
        RealtimeNetwork.Settings.ResendLimit = RESEND_LIMIT;
    }

    protected override void OnStep()
    {
        // The timer is last in the condition on purpose: it is reduced only when the first two
        // tests pass. At 0 the very next step connects.
        if (desireConnection && connectionState == NetworkConnectionState.Disconnected && (connectTimer -= Clock.Delta) <= 0)
        {
            // Leaving Disconnected first closes the condition above, so the next step does not
            // start a second attempt.
            SetConnectionState(NetworkConnectionState.Connecting);
            ApplyMode();
            if (!requiresOfflineMode)
                RealtimeNetwork.Connect(CLIENT_VERSION);
        }
        PumpEvents();
        StepWayOut();
    }

    protected override void OnDestroy()
    {
        RealtimeNetwork.EventReceived -= OnEvent;
        RealtimeNetwork.RemoveListener(this);
        if (ReferenceEquals(instance, this))
            instance = null;
    }

    private void ApplyMode()
    {
        // Leaving a round holds messages back; a new connection must hear its answers.
        RealtimeNetwork.IsDispatching = true;
        RealtimeNetwork.Settings.BackgroundTimeout = requiresOfflineMode ? OFFLINE_BACKGROUND_TIMEOUT : ONLINE_BACKGROUND_TIMEOUT;
        RealtimeNetwork.OfflineMode = requiresOfflineMode;
    }

    /// <summary>
    /// Tells the listeners on each call, even for an unchanged state. Disconnect writes the field
    /// itself and tells nobody.
    /// </summary>
    private void SetConnectionState(NetworkConnectionState state)
    {
        connectionState = state;
        connectionStateChange?.Invoke();
    }

    private void LeaveOfflineRoom()
    {
        if (RealtimeNetwork.OfflineMode)
            LeaveRoom();
    }

    private void SetDoor(bool open, byte code, string? map)
    {
        // Does nothing for anyone but the master client, or outside a room, so callers need not
        // check first.
        if (!RealtimeNetwork.IsMasterClient || RealtimeNetwork.CurrentRoom is not { } room)
            return;
        room.IsOpen = open;
        RaiseEvent(code, map, reliable: true, BROADCAST);
    }
}
