/*
 * Turns arriving messages into changes of room state and notices to listeners, and sends out the
 * state of local objects. Dispatch runs once a frame and drains the transport through Receive,
 * which splits the server's notices from peers' messages by the sender number. Offline calls and
 * failed requests feed their own notices into the same Receive, so both modes share one path.
 * Handlers change the player list, master and room first and tell listeners afterwards, so a
 * listener that reads them sees the new state.
 */
namespace Stage;

public static partial class RealtimeNetwork
{
    private static readonly RoomSendOptions ToOthers = new(RoomTargets.Others);
    /// <summary>
    /// Compared with Clock.RealTime; Reset sets it back to 0, so the next send is due at once.
    /// </summary>
    private static float nextStateTime;

    /// <summary>The room service's phase of the frame: takes in what has arrived, then sends the state of this peer's objects.</summary>
    internal static void Dispatch()
    {
        Transport?.NoteFrame(isLoading: !IsDispatching);
        ServerTimestamp = Transport?.Timestamp ?? 0;
        // Both conditions are read again for each message, because a handler may pause dispatching
        // or shut the network down. What is left then stays queued in the transport, in order.
        while (IsDispatching && Transport != null && Transport.TryReceive(out RoomMessage message))
            World.Guard(Receive, message);

        if (IsDispatching && IsOnlineInRoom && OtherPlayerList.Count > 0 && Clock.RealTime >= nextStateTime)
        {
            // Counted from now and not from the last due time, so a long frame is followed by one
            // send instead of a burst.
            nextStateTime = Clock.RealTime + 1 / Settings.SendRate;
            SendStates();
        }
    }

    /// <summary>
    /// Does nothing offline or outside a room, which lets Spawn and Destroy call it without
    /// checking.
    /// </summary>
    internal static void SendToOthers(RoomMessage message, bool reliable = true)
    {
        if (IsOnlineInRoom)
            Transport!.Send(message, ToOthers, reliable);
    }

    private static void SendStates()
    {
        // The array is a snapshot: serializing runs component code, and a view registered or
        // removed there would break a live enumeration of Views.
        foreach (RoomView view in Views.Values.Where(view => view.IsAlive && view.IsMine && view.Object.ActiveInWorld).ToArray())
        {
            var stream = new RoomStream();
            view.Serialize(stream, LocalPlayer);
            // A view that wrote nothing costs no message. States go unreliably, as a later one
            // replaces a lost one.
            if (stream.ToArray() is { Length: > 0 } values)
                SendToOthers(new RoomMessage.State(view.ViewID, values), reliable: false);
        }
    }

    /// <summary>
    /// Sender 0 marks a notice from the server or from this class itself. Other messages count only
    /// while in a room and from a listed player, so late ones from a player who has gone are
    /// dropped.
    /// </summary>
    private static void Receive(RoomMessage message)
    {
        if (message.Sender == 0)
            ReceiveNotice(message);
        else if (InRoom && FindPlayer(message.Sender) is { } sender)
            ReceiveFromPeer(message, sender);
    }

    private static void ReceiveNotice(RoomMessage message)
    {
        switch (message)
        {
            case RoomMessage.Connected:
                link = Link.Online;
                Tell(listener => listener.OnConnected());
                break;
            case RoomMessage.MasterServerReached:
                Tell(listener => listener.OnMasterServerReached());
                break;
            case RoomMessage.Lobby lobby:
                Tell(lobby.Joined ? listener => listener.OnLobbyJoined() : listener => listener.OnLobbyLeft());
                break;
            case RoomMessage.RoomListChanged:
                Tell(listener => listener.OnRoomListChanged());
                break;
            case RoomMessage.Closed closed:
                Close(closed.Cause);
                break;
            case RoomMessage.Entered entered:
                Arrive(entered);
                break;
            case RoomMessage.Refused refused:
                // Join and JoinOrCreate share the last arm.
                Tell(
                    refused.How switch
                    {
                        RoomEntry.Create => listener => listener.OnCreatingFailed(refused.Code, refused.Text),
                        RoomEntry.JoinRandom => listener => listener.OnRandomJoiningFailed(refused.Code, refused.Text),
                        _ => listener => listener.OnJoiningFailed(refused.Code, refused.Text),
                    }
                );
                break;
            case RoomMessage.Left:
                // The room is forgotten first, so InRoom is already false when listeners hear of
                // it.
                ForgetRoom();
                Tell(listener => listener.OnRoomLeft());
                break;
            case RoomMessage.PlayerCame came:
                OtherPlayerList.Add(came.Player);
                ListPlayers();
                Tell(listener => listener.OnPlayerCame(came.Player));
                break;
            case RoomMessage.PlayerWent went:
                SeeOff(went);
                break;
        }
    }

    private static void ReceiveFromPeer(RoomMessage message, RoomPlayer sender)
    {
        switch (message)
        {
            case RoomMessage.Event raised:
                EventReceived?.Invoke(raised.Code, raised.Data, sender.ActorNumber);
                break;
            // This guarded case must stay above the plain one, which relies on the view being
            // there.
            case RoomMessage.Call call when FindView(call.ViewID) == null:
                Log.Warning($"Remote call {call.Method} dropped: view {call.ViewID} is gone");
                break;
            case RoomMessage.Call call:
                FindView(call.ViewID)!.Deliver(call.Method, call.Arguments, sender);
                break;
            case RoomMessage.Spawn spawn:
                // Whose place it takes may have gone in the same bundle.
                Lifecycle.TearDownDoomed();
                // A spawn whose id is still held by a living view is dropped, not swapped in.
                if (FindView(spawn.ViewID) != null || !MayBuild(sender, spawn))
                    break;
                Build(spawn);

                // Its first remote call may have, too.
                Lifecycle.StartNewcomers();
                break;
            case RoomMessage.Despawn despawn when FindView(despawn.ViewID) is { } view:
                view.Object.Destroy();
                break;
            case RoomMessage.Handover handover when FindView(handover.ViewID) is { } view:
                view.HandTo(handover.Owner);
                break;
            case RoomMessage.State state when FindView(state.ViewID) is { } view:
                view.Serialize(new RoomStream(state.Values), sender);
                break;
            case RoomMessage.Door door:
                // CurrentRoom is set here, since Receive lets peers' messages through only inside
                // a room.
                CurrentRoom!.Apply(door);
                break;
        }
    }

    /// <summary>
    /// Counts the views in the sender's id block: actor 3 has ids 3000 to 3999, and actor 32 shares
    /// block 1 with actor 1. With 29 present one more is admitted, with 30 none. An unset MaySpawn
    /// yields null, which passes.
    /// </summary>
    private static bool MayBuild(RoomPlayer sender, RoomMessage.Spawn spawn) =>
        Views.Keys.Count(id => id / BlockSize == BlockOf(sender)) < MostOfAnother
        && FindTemplate(spawn.Template).Live() is { } template
        && MaySpawn?.Invoke(template, spawn) != false;

    private static void Close(DisconnectCause? cause)
    {
        // Both flags must be read before the link and room are cleared, since they choose the
        // notices below.
        bool wasInRoom = InRoom;
        bool wasConnecting = IsConnecting;
        link = Link.None;
        ForgetRoom();
        if (wasInRoom)
            Tell(listener => listener.OnRoomLeft());
        // A null cause means a wanted end, even while still connecting. The guarded arm must come
        // before the general one, or a failed attempt would be told as a lost connection.
        Tell(
            cause switch
            {
                null => listener => listener.OnDisconnected(),
                { } why when wasConnecting => listener => listener.OnConnectingFailed(why),
                { } why => listener => listener.OnConnectionLost(why),
            }
        );
    }

    private static void Arrive(RoomMessage.Entered entered)
    {
        CurrentRoom = entered.Room;
        lastSpawnNumber = 0;
        // The number has to be set before ListPlayers sorts by it and before FindPlayer looks up
        // the master, who may be this peer.
        LocalPlayer.ActorNumber = entered.LocalActor;
        OtherPlayerList.AddRange(entered.Others);
        ListPlayers();
        MasterClient = FindPlayer(entered.MasterActor) ?? LocalPlayer;
        if (entered.Created)
            Tell(listener => listener.OnRoomCreated());
        Tell(listener => listener.OnRoomJoined());
    }

    private static void SeeOff(RoomMessage.PlayerWent went)
    {
        // Unknown actors and the local player are ignored.
        if (FindPlayer(went.Actor) is not { IsLocal: false } player)
            return;

        OtherPlayerList.Remove(player);
        ListPlayers();
        // Destroys what the player owned, except room objects, which return to the room.
        ReleaseObjectsOf(went.Actor);
        // The lookup follows ListPlayers, so the one who left cannot be found as master. Listeners
        // hear of a new master before the departure, and nothing if the master stays.
        if (FindPlayer(went.MasterActor) is { IsMasterClient: false } master)
        {
            MasterClient = master;
            Tell(listener => listener.OnMasterChanged(master));
        }
        Tell(listener => listener.OnPlayerWent(player));
    }
}
