namespace Stage;

/// <summary>
/// The wire behind <see cref="RealtimeNetwork"/>. It only carries messages: views, ownership, remote calls and callbacks are the
/// facade's. All calls come from the main thread; every request is answered through <see cref="TryReceive"/>.
/// </summary>
public interface IRoomTransport
{
    RoomStatistics Statistics { get; }

    /// <summary>The server's clock in milliseconds. It wraps, so only differences count.</summary>
    int Timestamp { get; }

    void Connect(RoomSettings settings, string version);

    /// <summary>Ends the connection without waiting for anybody; nothing more is received of it.</summary>
    void Disconnect();

    /// <summary>The frames still run. While a level loads, the next one may be long in coming.</summary>
    void NoteFrame(bool isLoading) { }

    /// <summary>Hands over a request for the server, or a message that it relays to the given receivers.</summary>
    void Send(RoomMessage message, RoomSendOptions? receivers = null, bool reliable = true);

    /// <summary>The next message that has arrived, with its <see cref="RoomMessage.Sender"/> as the server vouches for it.</summary>
    bool TryReceive(out RoomMessage message);
}
