namespace Heist;

/// <summary>Hears from the <see cref="NetworkController"/> while it is among its handlers.</summary>
public interface NetworkHandler
{
    void OnConnected() { }

    void OnConnectionFail() { }

    void OnFailedToConnect() { }

    void OnDisconnected() { }

    void OnConnectedToMaster() { }

    void OnJoinedLobby() { }

    void OnLeftLobby() { }

    void OnCreatedRoom() { }

    void OnCreateRoomFailed() { }

    void OnJoinedRoom() { }

    void OnJoinRoomFailed() { }

    void OnLeftRoom() { }

    void OnPlayerJoined(RoomPlayer player) { }

    void OnPlayerLeft(RoomPlayer player) { }

    void OnMasterClientSwitched(RoomPlayer newMaster) { }

    void OnRoomLocked(string? map) { }

    void OnRoomUnlocked() { }

    /// <summary>True when the event was taken. One that nobody takes waits, and all later ones behind it.</summary>
    bool OnRoomEvent(NetworkEvent e) => false;
}
