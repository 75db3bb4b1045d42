namespace Stage;

/// <summary>Gives an object one identity on all peers, an owner, remote calls and replicated state.</summary>
public sealed class RoomView : Component
{
    /// <summary>The owner number of an object that belongs to the room: the master client drives it.</summary>
    public const int RoomOwner = 0;

    private static readonly RoomSendOptions[] Groups = [.. Enum.GetValues<RoomTargets>().Select(group => new RoomSendOptions(group))];

    /// <summary>Positive, unique and below 32768; 0 until the view is registered.</summary>
    public int ViewID { get; internal set; }

    public int OwnerID { get; internal set; }

    public object?[]? InstantiationData { get; internal set; }

    public RoomPlayer? Owner => RealtimeNetwork.FindPlayer(OwnerID);

    public bool IsRoomOwned => OwnerID == RoomOwner;

    public bool IsMine => IsRoomOwned ? RealtimeNetwork.IsMasterClient : OwnerID == RealtimeNetwork.LocalPlayer.ActorNumber;

    /// <summary>The object was made for the room and falls back to it when its owner leaves; any other goes with its owner.</summary>
    internal bool BelongsToRoom { get; set; } = true;

    /// <summary>Makes the view reachable. It may be called before the creation call, for an object about to be switched off.</summary>
    public void Register() => RealtimeNetwork.Register(this);

    public void TransferOwnership(int actor)
    {
        OwnerID = actor;
        RealtimeNetwork.SendToOthers(new RoomMessage.Handover(ViewID, actor));
    }

    /// <summary>Calls the <see cref="RemoteCallAttribute"/> method of this name on the object's components, on the chosen peers.</summary>
    public void Call(string method, RoomTargets targets, params ReadOnlySpan<object?> arguments)
    {
        bool onlyHere = !RealtimeNetwork.IsOnlineInRoom || (targets == RoomTargets.Master && RealtimeNetwork.IsMasterClient);
        if (!onlyHere)
            Send(method, Groups[(int)(targets == RoomTargets.All ? RoomTargets.Others : targets)], arguments);
        if (targets == RoomTargets.All || (onlyHere && targets != RoomTargets.Others))
            Deliver(method, arguments, RealtimeNetwork.LocalPlayer);
    }

    public void Call(string method, RoomPlayer target, params ReadOnlySpan<object?> arguments)
    {
        if (target.IsLocal)
            Deliver(method, arguments, target);
        else
            Send(method, new RoomSendOptions(TargetActors: [target.ActorNumber]), arguments);
    }

    protected override void OnCreate() => Register();

    protected override void OnDestroy() => RealtimeNetwork.Unregister(this);

    /// <summary>What is handed to somebody who has left stays with the room.</summary>
    internal void HandTo(int actor) => OwnerID = RealtimeNetwork.FindPlayer(actor) != null ? actor : RoomOwner;

    internal void Deliver(string name, ReadOnlySpan<object?> arguments, RoomPlayer? sender)
    {
        if (!IsAlive)
        {
            Log.Warning($"Remote call {name} dropped: view {ViewID} is gone");
            return;
        }

        bool received = false;
        ListView<Component> components = Object.Components;
        for (int i = 0, count = components.Count; i < count && i < components.Count; i++)
        {
            if (components[i].IsAlive && RemoteMethod.Find(components[i].GetType(), name) is { } method && method.Accepts(arguments))
            {
                received = true;
                method.Invoke(components[i], arguments, new RoomMessageInfo(sender, this));
            }
        }
        if (!received)
        {
            string types = string.Join(", ", arguments.ToArray().Select(argument => argument?.GetType().Name ?? "null"));
            Log.Warning($"Remote call {name} dropped: nothing on {Object.Name} takes ({types})");
        }
    }

    internal void Serialize(RoomStream stream, RoomPlayer? sender)
    {
        foreach (Component component in Object.Components.ToArray())
        {
            if (component.IsAlive && !stream.AtEnd)
                (component as IRoomObservable)?.OnSerializeView(stream, new RoomMessageInfo(sender, this));
        }
    }

    private void Send(string method, RoomSendOptions receivers, ReadOnlySpan<object?> arguments)
    {
        if (IsAlive && RealtimeNetwork.IsOnlineInRoom)
            RealtimeNetwork.Say((method, 0), new RoomMessage.Call(ViewID, method, arguments.ToArray()), receivers);
    }
}
