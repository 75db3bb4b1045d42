namespace Desktop;

/// <summary>The line of a cast's part to the rooms, which notes the remote calls that come in.</summary>
internal sealed class OverheardRooms(IRoomTransport line) : IRoomTransport
{
    public HashSet<string> Calls { get; } = [];

    public RoomStatistics Statistics => line.Statistics;

    public int Timestamp => line.Timestamp;

    public void Connect(RoomSettings settings, string version) => line.Connect(settings, version);

    public void Disconnect() => line.Disconnect();

    public void NoteFrame(bool isLoading) => line.NoteFrame(isLoading);

    public void Send(RoomMessage message, RoomSendOptions? receivers = null, bool reliable = true) =>
        line.Send(message, receivers, reliable);

    public bool TryReceive(out RoomMessage message)
    {
        if (!line.TryReceive(out message))
            return false;
        if (message is RoomMessage.Call call && call.Sender != RealtimeNetwork.LocalPlayer.ActorNumber)
            Calls.Add(call.Method);
        return true;
    }
}
