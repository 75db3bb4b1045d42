using Heist;

namespace Desktop;

/// <summary>The line of a cast's part to the rooms, which notes the remote calls that come in.</summary>
internal sealed class OverheardRooms(IRoomTransport line) : IRoomTransport
{
    public HashSet<string> Calls { get; } = [];

    /// <summary>The thieves of whose last hit this part has heard when the round was over for it.</summary>
    public HashSet<RoomView> HitAfterTheEnd { get; } = [];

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
            Note(call);
        return true;
    }

    private void Note(RoomMessage.Call call)
    {
        Calls.Add(call.Method);
        bool isOver = GameController.instance.Live() is { inPlay: false };
        if (isOver && call.Method == nameof(Pawn.rpcOnTakeDamage) && RealtimeNetwork.FindView(call.ViewID) is { } victim)
            HitAfterTheEnd.Add(victim);
    }
}
