namespace Stage;

/// <summary>A component whose state its owner sends to the other peers at the send rate.</summary>
public interface IRoomObservable
{
    void OnSerializeView(RoomStream stream, RoomMessageInfo info);
}
