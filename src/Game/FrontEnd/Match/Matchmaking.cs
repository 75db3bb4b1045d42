using static Heist.MatchmakingStatus;

namespace Heist;

/// <summary>
/// Takes the player from the van to a filled room: asks the server for a line-up, gathers its humans (or goes offline when the
/// others are bots), reveals the players and loads the level. It dies with the front end; its statics tell the round of its match.
/// </summary>
public sealed partial class Matchmaking : Component, NetworkHandler
{
    public static GameRole matchRole;

    /// <summary>A match against bots that does not count for the rank.</summary>
    public static bool soloMode;

    /// <summary>Empty outside a party.</summary>
    public static string partyID = "";

    /// <summary>The level of the current match; empty until the room is locked.</summary>
    public static string matchScene = "";
    public static bool stayInPartyOnTransition;

    /// <summary>The cookie of the next request.</summary>
    public static int matchCounter;

    public MatchmakingStatus status;
    public MatchResponse response;

    /// <summary>The player as he was sent: without his mask's boosts.</summary>
    public MatchPersona persona = new();

    private NetworkController network = null!;
    private float matchmakingTimer;
    private float connectionTimer;

    static Matchmaking() =>
        World.ShuttingDown += () =>
        {
            (matchRole, matchCounter) = (GameRole.None, 0);
            (partyID, matchScene) = ("", "");
            (soloMode, stayInPartyOnTransition) = (false, false);
        };

    /// <summary>The final line-up, before anybody of it is revealed.</summary>
    public Action<MatchPersona[]>? OnMMFinalPersonaListReceived { get; set; }

    /// <summary>The player himself at <see cref="Initiate"/>, the others one by one.</summary>
    public Action<MatchPersona>? OnPersonaAdded { get; set; }

    public Action<MatchResponse>? OnAllPlayersReady { get; set; }

    public Action? OnNotifyJoinRoomFailed { get; set; }

    /// <summary>The server has said no several times running; gets its last code. It goes on being asked until somebody cancels.</summary>
    public Action<string>? OnRefused { get; set; }

    private bool isRoomServiceReady => network.connectionState == NetworkConnectionState.ConnectedAndReady;

    public void Initiate()
    {
        if (status != Inactive)
            network.LeaveRoom();
        StopReveal();
        ReloadChangedTuning();
        Announce(persona = MatchPersona.GetLocalPersona(matchRole, MatchPersona.NO_SEAT));
        PrepareAgain(pause: 0);
        refusals = 0;
        pausation = Clock.LevelTime;
        matchScene = GameController.gameID = "";
    }

    public void Cancel() => Cancel(force: false);

    /// <param name="force">Tells the server even when no request is pending.</param>
    public void Cancel(bool force)
    {
        if (force || status == WaitingForMatch)
            SendCancel();
        else if (status != Inactive)
            Stop();
    }

    protected override void OnCreate()
    {
        network = NetworkController.FindOrCreate();
        network.handlers.Add(this);
    }

    protected override void OnStep()
    {
        switch (status)
        {
            case PrepareMatch when canAskServer && Clock.Time >= nextAttemptTime:
                CheckTuning();
                break;
            case InitiatingMatch when canAskServer:
                SendRequest();
                break;
            case WaitingForMatch:
                matchmakingTimer += Clock.Delta;
                if (!isLinkUp)
                    PrepareAgain(pause: 0);
                break;
            case GoingOffline when isRoomServiceReady:
                network.CreateRoom(response.matchID, 1, true, null);
                Finish();
                break;
            case Joining:
                StepJoining();
                break;
            case WaitingForPlayers:
                StepWaitingForPlayers();
                break;
        }
    }

    protected override void OnDestroy()
    {
        network.handlers.Remove(this);
        WatchLink(false);
    }

    private static void ReloadChangedTuning()
    {
        if (Meta.Instance != null && Meta.Instance.SyncDirtyTuning(clear: true))
            GameData.Instance.Live()?.Initialise(force: true);
    }

    private void CheckTuning()
    {
        ReloadChangedTuning();
        if (GameData.Instance == null || GameData.Instance.Ready)
            status = InitiatingMatch;
    }

    private void PrepareAgain(float pause)
    {
        response = default;
        status = PrepareMatch;
        timeout = 0;
        nextAttemptTime = Clock.Time + pause;
    }

    private void Stop()
    {
        status = Inactive;
        StopReveal();
        WatchLink(false);
        network.HangUp();
    }
}
