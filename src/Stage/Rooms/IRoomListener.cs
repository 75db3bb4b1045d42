/*
 * Receives the notices that RealtimeNetwork raises, each after the network's own state has been
 * updated. Every method has an empty body, so an implementer writes just the ones it needs.
 */
namespace Stage;

/// <summary>Hears what happens to the connection and the room, from <see cref="RealtimeNetwork.AddListener"/> on.</summary>
public interface IRoomListener
{
    void OnConnected() { }

    void OnConnectionLost(DisconnectCause cause) { }

    void OnConnectingFailed(DisconnectCause cause) { }

    void OnDisconnected() { }

    void OnMasterServerReached() { }

    void OnLobbyJoined() { }

    void OnLobbyLeft() { }

    void OnRoomListChanged() { }

    void OnRoomCreated() { }

    void OnCreatingFailed(short code, string text) { }

    void OnRoomJoined() { }

    /// <summary>
    /// Refused join-or-create requests end here too, not in OnCreatingFailed.
    /// </summary>
    void OnJoiningFailed(short code, string text) { }

    void OnRandomJoiningFailed(short code, string text) { }

    void OnPlayerCame(RoomPlayer player) { }

    void OnPlayerWent(RoomPlayer player) { }

    void OnMasterChanged(RoomPlayer master) { }

    void OnRoomLeft() { }
}
