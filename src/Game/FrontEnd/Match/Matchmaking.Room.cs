using static Heist.MatchmakingStatus;

namespace Heist;

public sealed partial class Matchmaking
{
    // A room with a stranger in it never makes a roster; so long after the wait for players it is given up.
    private const float ROSTER_PATIENCE = 5;

    // The rooms may be out of reach while the server's own line is fine, and nothing else would let the player go.
    private const float ROOMS_PATIENCE = 30;

    /// <summary>Seconds waited in the room.</summary>
    private float timeout;

    void NetworkHandler.OnCreatedRoom() => EnterRoom();

    void NetworkHandler.OnJoinedRoom() => EnterRoom();

    void NetworkHandler.OnCreateRoomFailed()
    {
        if (status >= GoingOffline)
            status = Joining;
    }

    void NetworkHandler.OnJoinRoomFailed()
    {
        if (status >= GoingOffline)
            GiveUpRoom();
    }

    void NetworkHandler.OnConnectionFail() => Rejoin();

    void NetworkHandler.OnFailedToConnect() => Rejoin();

    void NetworkHandler.OnDisconnected() => Rejoin();

    /// <summary>Should the master leave before he has locked the room, his heir does it.</summary>
    void NetworkHandler.OnMasterClientSwitched(RoomPlayer newMaster)
    {
        if (status == Ready && string.IsNullOrEmpty(response.levelName))
            network.LockRoom(ChooseMap());
    }

    void NetworkHandler.OnRoomLocked(string? map)
    {
        if (status <= CancellingMatch)
            return;
        matchScene = map ?? "";

        // Somebody may have come or gone since the roster was made. At the lock every peer sees the same room.
        if (status == Ready && !RealtimeNetwork.OfflineMode)
            GamePlayer.AssemblePlayerList(response);
        StartRoutine(HandleLock(matchScene));
    }

    /// <summary>False until the room's lock has named the level.</summary>
    public bool LoadLevel()
    {
        if (string.IsNullOrEmpty(response.levelName))
            return false;
        MetaAnalytics.OnLevelBeginLoad(response, matchmakingTimer, connectionTimer);
        LoadingBar.Show(LoadingBar.Mode.FAKE_LOADING_LEVEL);
        network.LoadAdditiveScenes([
            new(SceneDesc.SPLASH, SceneType.Splash),
            new(matchRole == GameRole.Sniper ? SceneDesc.SNIPER_HUD : SceneDesc.THIEF_HUD, SceneType.HUD),
            new(response.levelName, SceneType.Main),
        ]);
        return true;
    }

    private void SeekRoom()
    {
        RealtimeNetwork.LocalPlayer.CustomProperties["log"] = response.log;
        connectionTimer = 0;
        bool alone =
            response.personas.Count(seat => seat.ai) == GamePlayer.kNominalPlayerCount - 1 && GamePlayer.AssemblePlayerList(response);
        if (alone)
            GameController.gameID = response.matchID;
        status = alone ? GoingOffline : Joining;
        network.Connect(offline: alone);
    }

    private void StepJoining()
    {
        connectionTimer += Clock.Delta;
        if (!isRoomServiceReady)
        {
            if (connectionTimer >= ROOMS_PATIENCE)
                OnRefused?.Invoke(Dataset.SERVER_FAULT);
            return;
        }
        GameController.gameID = response.matchID;

        // An offline room answers inside the call.
        if (network.JoinOrCreateRoom(response.matchID, GamePlayer.kNominalPlayerCount, true, null) && status == Joining)
            status = WaitingForJoin;
    }

    private void StepWaitingForPlayers()
    {
        int expected = 0;
        foreach (MatchPersona seat in response.personas)
            expected += seat.ai ? 0 : 1;
        int present = RealtimeNetwork.Players.Count;
        float patience = Constants.GameGlobals.waitPlayersTimeout;
        bool wasPatient = timeout < patience || timeout == 0;
        timeout += Clock.Delta;
        if (present < expected && timeout < patience)
            return;
        if (present < expected && wasPatient)
        {
            Debug.Info("☯ Update: all players failed to show, forcing game to start");
            MetaAnalytics.OnWaitPlayersTimeout(response, patience, expected, present);
        }

        if (GamePlayer.AssemblePlayerList(response))
        {
            Finish();
        }
        else if (timeout >= patience + ROSTER_PATIENCE)
        {
            network.LeaveRoom();
            GiveUpRoom();
        }
    }

    private void EnterRoom()
    {
        if (status >= GoingOffline)
            status = WaitingForPlayers;
    }

    private void Rejoin()
    {
        if (status > Joining)
            status = Joining;
    }

    private void GiveUpRoom()
    {
        StopReveal();
        PrepareAgain(RETRY_PAUSE);
        OnNotifyJoinRoomFailed?.Invoke();
    }

    /// <summary>The roster is complete. Every client chooses a map, but only the master's lock counts.</summary>
    private void Finish()
    {
        status = Ready;
        StartReveal();
        network.LockRoom(ChooseMap());
    }

    private string ChooseMap()
    {
        Constants.MapInfo? map = TutorialManager.inTutorial
            ? Constants.GetMapInfo(Constants.GameGlobals.tutorialLevel)
            : PlayerProfile.customMap;
        return (map ?? Constants.ChooseRandomMap(response.seed)).SceneFile;
    }

    private IEnumerator HandleLock(string map)
    {
        while (status > CancellingMatch)
        {
            response.levelName = map;
            if (status == Ready)
                yield break;
            if (response.valid && GamePlayer.AssemblePlayerList(response))
            {
                status = Ready;
                StartReveal();
                yield break;
            }
            yield return null;
        }
    }
}
