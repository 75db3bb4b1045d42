/*
 * Settles the best region by connecting to the room service once and hanging up. The Resolve
 * routine looks at _state once a frame, while the listener callbacks set it; a failure leads to a
 * pause and another attempt. The result is kept in RealtimeNetwork.Settings, where RegionResolved
 * reads it.
 */
namespace Qwx;

/// <summary>Sees to it that the room service knows its best region: it connects once, which measures them, and disconnects again.</summary>
public sealed class NetworkResolveBestRegion : Component, IRoomListener
{
    private readonly int[] _backOffHistory = [0, 1];
    private RoomSettings? _serverSettings;
    private int _currentBackOff = 1;
    private State _state;
    private Routine? resolving;

    private enum State
    {
        Connecting,
        Connected,
        Failed,
        Waiting,
    }

    public static NetworkResolveBestRegion? Instance { get; private set; }

    /// <summary>
    /// False only when the hosting asks for the best region and none is known yet; with other
    /// hosting there is nothing to resolve.
    /// </summary>
    public bool RegionResolved => RealtimeNetwork.Settings is not { Hosting: RoomHosting.BestRegion, BestRegion: RoomRegion.None };

    /// <summary>One server holds all rooms, so whatever is measured, its region is the best.</summary>
    private static RoomRegion ServedRegion => Enum.GetValues<RoomRegion>().FirstOrDefault(SelectedRegionEnabled);

    public static bool SelectedRegionEnabled(RoomRegion code) => (RealtimeNetwork.Settings.EnabledRegions & ParseFlag(code)) != 0;

    /// <summary>
    /// Matches the two enums by name, not by number. IsDefined has to come first: an undefined
    /// value turns into digits, which TryParse would accept as a flag. A name without a counterpart
    /// gives 0, which counts as not enabled.
    /// </summary>
    public static RoomRegions ParseFlag(RoomRegion code) =>
        Enum.IsDefined(code) && Enum.TryParse(code.ToString(), out RoomRegions flag) ? flag : 0;

    public void ResetBestRegion()
    {
        // Without a room service there is nothing to wait for.
        RealtimeNetwork.Settings.BestRegion = RealtimeNetwork.Transport == null ? ServedRegion : RoomRegion.None;
        DetermineBestRegion();
    }

    public void DetermineBestRegion()
    {
        if (SelectedRegionEnabled(RealtimeNetwork.Settings.BestRegion))
            return;
        RealtimeNetwork.Settings.BestRegion = RoomRegion.None;
        // Two routines at once would both drive _state and connect twice.
        StopRoutine(resolving);
        resolving = StartRoutine(Resolve());
    }

    void IRoomListener.OnConnected() => _state = State.Connected;

    void IRoomListener.OnMasterServerReached() => _state = State.Connected;

    void IRoomListener.OnConnectingFailed(DisconnectCause cause) => _state = State.Failed;

    void IRoomListener.OnDisconnected()
    {
        // After a connection the hang-up is the one Resolve asked for, or at least no failed
        // attempt, so it must not start a retry.
        if (_state != State.Connected)
            _state = State.Failed;
    }

    protected override void OnCreate()
    {
        if (Instance == null)
            Instance = this;
        else
            Debug.LogError("Too many NetworkResolveBestRegion instances");
        RealtimeNetwork.AddListener(this);
    }

    protected override void OnStart()
    {
        _serverSettings = RealtimeNetwork.Settings;
        if (_serverSettings == null)
            Debug.LogError("Plexo Server Settinger were not loaded");
        else if (_serverSettings.Hosting == RoomHosting.BestRegion)
            DetermineBestRegion();
    }

    protected override void OnDestroy()
    {
        RealtimeNetwork.RemoveListener(this);
        // A surplus instance must not clear the reference to the first one.
        if (ReferenceEquals(Instance, this))
            Instance = null;
    }

    private IEnumerator Resolve()
    {
        Connect();
        while (_state != State.Connected)
        {
            if (_state == State.Failed)
            {
                // The pause itself begins on the next pass, a frame later.
                _state = State.Waiting;
            }
            else if (_state == State.Waiting)
            {
                yield return Wait.Seconds(_currentBackOff);
                UpdateBackOff();
                Connect();
            }
            yield return null;
        }

        if (!RegionResolved)
            RealtimeNetwork.Settings.BestRegion = ServedRegion;

        // The offline room of a round against bots measures nothing, and is not ours to close.
        if (!RealtimeNetwork.OfflineMode)
            RealtimeNetwork.Disconnect();
    }

    private void Connect()
    {
        _state = State.Connecting;
        RealtimeNetwork.Connect(BuildVersion.gameVersion);
    }

    /// <summary>1, 2, 3, 5, 8 seconds and so on; it is never set back.</summary>
    private void UpdateBackOff()
    {
        // The next wait is the sum of the last two: 1 and 1 give 2, then 1 and 2 give 3, then 2
        // and 3 give 5.
        int next = _backOffHistory[1] + _currentBackOff;
        (_backOffHistory[0], _backOffHistory[1]) = (_backOffHistory[1], _currentBackOff);
        _currentBackOff = next;
    }
}
