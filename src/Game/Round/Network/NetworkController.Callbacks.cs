/*
 * Turns room callbacks into notices for the registered handlers and keeps connectionState in step
 * with them. Tell only informs, Reach also sets a state and raises connectionStateChange, and Lose
 * marks the connection as gone and counts it. Fail builds on Lose with a new connectTimer and an
 * error report, while Refuse reports a room that could not be had and leaves the connection state
 * alone. The state is written before the handlers hear of it, so they read the new one.
 */
namespace Heist;

public sealed partial class NetworkController : IRoomListener
{
    private const int FAILURES_PER_NOTICE = 3;

    void IRoomListener.OnConnected()
    {
        connectionFailures = 0;
        Reach(NetworkConnectionState.Connected, handler => handler.OnConnected());
    }

    void IRoomListener.OnConnectionLost(DisconnectCause cause) => Fail(handler => handler.OnConnectionFail(), "OnConnectionFail", cause);

    void IRoomListener.OnConnectingFailed(DisconnectCause cause) =>
        Fail(handler => handler.OnFailedToConnect(), "OnFailedToConnectToPlexo", cause);

    void IRoomListener.OnDisconnected()
    {
        Lose(handler => handler.OnDisconnected());
        RestoreRegionCodeFromPrefs();
    }

    void IRoomListener.OnMasterServerReached() => Reach(NetworkConnectionState.ConnectedAndReady, handler => handler.OnConnectedToMaster());

    void IRoomListener.OnLobbyJoined() => Reach(NetworkConnectionState.ConnectedAndReady, handler => handler.OnJoinedLobby());

    /// <summary>
    /// Only ConnectedAndReady steps back to Connected. Any other state is kept, so leaving a lobby
    /// cannot make a lost connection look alive.
    /// </summary>
    void IRoomListener.OnLobbyLeft() =>
        Reach(connectionState == NetworkConnectionState.ConnectedAndReady ? NetworkConnectionState.Connected : connectionState, handler =>
            handler.OnLeftLobby()
        );

    void IRoomListener.OnRoomCreated() => Tell(handler => handler.OnCreatedRoom());

    void IRoomListener.OnCreatingFailed(short code, string text) =>
        Refuse(handler => handler.OnCreateRoomFailed(), "OnPlexoCreateRoomFailed", code, text);

    void IRoomListener.OnRoomJoined()
    {
        // What still waits was said in another room.
        eventQueue.Clear();
        Tell(handler => handler.OnJoinedRoom());
    }

    void IRoomListener.OnJoiningFailed(short code, string text) =>
        Refuse(handler => handler.OnJoinRoomFailed(), "OnPlexoJoinRoomFailed", code, text);

    /// <summary>
    /// Handlers get the same notice as from OnJoiningFailed; only the reported method string tells
    /// the two apart.
    /// </summary>
    void IRoomListener.OnRandomJoiningFailed(short code, string text) =>
        Refuse(handler => handler.OnJoinRoomFailed(), "OnPlexoRandomJoinFailed", code, text);

    void IRoomListener.OnPlayerCame(RoomPlayer player) => Tell(handler => handler.OnPlayerJoined(player));

    void IRoomListener.OnPlayerWent(RoomPlayer player)
    {
        // After the round everybody leaves, and the first to do so has not dropped out of it.
        if (GameController.instance.Live()?.inPlay != false && GamePlayer.FindPlayerWithPlayerID(player.ActorNumber) is { } seat)
        {
            // The seat goes to the AI before the notice, so handlers already see it that way. This
            // also happens when no GameController is alive, since null differs from false; only an
            // existing round that is not in play skips it.
            seat.who = GamePlayerWho.AI;
            seat.didDisconnect = true;
        }
        Tell(handler => handler.OnPlayerLeft(player));
    }

    void IRoomListener.OnMasterChanged(RoomPlayer master) => Tell(handler => handler.OnMasterClientSwitched(master));

    void IRoomListener.OnRoomLeft() => Tell(handler => handler.OnLeftRoom());

    private void Tell(Action<NetworkHandler> notice)
    {
        // Walks a copy, since a handler may add or remove handlers while it is told, which would
        // break the enumeration. Alive is asked just before each call because an earlier notice
        // may have ended a later handler.
        foreach (NetworkHandler handler in handlers.ToArray())
        {
            if (Alive(handler))
                notice(handler);
        }
    }

    private void Reach(NetworkConnectionState state, Action<NetworkHandler> notice)
    {
        connectionState = state;
        Tell(notice);
        connectionStateChange?.Invoke();
    }

    private void Lose(Action<NetworkHandler> notice)
    {
        connectionState = NetworkConnectionState.Disconnected;
        // The count runs 1, 2, 0, so connectionStateChange is raised only on every third loss
        // without a connection in between. Handlers are told each time, and OnConnected starts the
        // count afresh.
        connectionFailures = (connectionFailures + 1) % FAILURES_PER_NOTICE;
        Tell(notice);
        if (connectionFailures == 0)
            connectionStateChange?.Invoke();
    }

    private void Fail(Action<NetworkHandler> notice, string method, DisconnectCause cause)
    {
        // Each failure draws a new value from 2 to 4 before the handlers are told. OnDisconnected
        // goes straight to Lose and leaves the timer as it is.
        connectTimer = Dice.Range(2f, 4f);
        Lose(notice);
        MetaAnalytics.OnNetworkDisconnectError(method, cause);
    }

    private void Refuse(Action<NetworkHandler> notice, string method, short code, string text)
    {
        Tell(notice);
        MetaAnalytics.OnNetworkRoomError(method, [code, text]);
    }
}
