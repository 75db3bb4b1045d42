namespace Stage;

public static partial class RealtimeNetwork
{
    // Objects of the scenes take the ids of the first block, and each actor has a block of its own for what it spawns.
    private const int BlockSize = 1000;
    private const int ActorBlocks = 31;

    /// <summary>So many things of another peer's may be about at once. This one has to draw them all.</summary>
    private const int MostOfAnother = 30;

    private static readonly SortedList<int, RoomView> Views = [];
    private static int lastSpawnNumber;

    [ReturnsLive]
    public static RoomView? FindView(int viewID) => Views.GetValueOrDefault(viewID).Live();

    /// <summary>Nobody takes what another makes under an id that is not his.</summary>
    public static bool MayName(RoomPlayer maker, int viewID) => viewID / BlockSize == BlockOf(maker);

    /// <summary>Makes an object on every peer that belongs to this player and goes when the player does.</summary>
    public static SceneObject? Instantiate(string template, Vector3 position, Quaternion rotation, object?[]? data = null) =>
        Spawn(template, position, rotation, data, LocalPlayer.ActorNumber);

    /// <summary>Makes an object on every peer that belongs to the room; only the master client may.</summary>
    public static SceneObject? InstantiateRoomObject(string template, Vector3 position, Quaternion rotation, object?[]? data = null) =>
        IsMasterClient ? Spawn(template, position, rotation, data, RoomView.RoomOwner) : null;

    /// <summary>Destroys an object, on every peer when it has a view; that takes whoever drives it.</summary>
    public static void Destroy(SceneObject target)
    {
        if (target == null)
            return;
        RoomView? view = target.Get<RoomView>();
        if (view != null && !view.IsMine)
        {
            Log.Warning($"{target.Name} is not this peer's to destroy");
            return;
        }
        if (view != null)
            SendToOthers(new RoomMessage.Despawn(view.ViewID));
        target.Destroy();
    }

    internal static void Register(RoomView view)
    {
        if (view.ViewID == 0)
            view.ViewID = FreeID(block: 0, after: 0);
        RoomView? holder = FindView(view.ViewID);
        if (holder != null && holder != view)
            Log.Error($"{view.Object.Name} takes view id {view.ViewID} from {holder.Object.Name}");
        Views[view.ViewID] = view;
    }

    internal static void Unregister(RoomView view)
    {
        if (ReferenceEquals(Views.GetValueOrDefault(view.ViewID), view))
            Views.Remove(view.ViewID);
    }

    private static SceneObject? Spawn(string template, Vector3 position, Quaternion rotation, object?[]? data, int owner)
    {
        if (!InRoom || FindTemplate(template) == null)
            return null;

        int viewID = FreeID(BlockOf(LocalPlayer), after: lastSpawnNumber);
        lastSpawnNumber = viewID % BlockSize;
        var order = new RoomMessage.Spawn(viewID, owner, template, position, rotation, data);
        SendToOthers(order);
        return Build(order);
    }

    private static int BlockOf(RoomPlayer maker) => 1 + (maker.ActorNumber - 1) % ActorBlocks;

    /// <summary>Only templates with a view can be spawned, whatever name a peer sends.</summary>
    private static SceneObject? FindTemplate(string name)
    {
        SceneObject? template = Resources.Load<SceneObject>(name);
        return template != null && template.Get<RoomView>() != null ? template : null;
    }

    private static SceneObject? Build(RoomMessage.Spawn order)
    {
        SceneObject? template = FindTemplate(order.Template);
        if (template == null)
            return null;

        SceneObject copy = template.CloneAsleep();
        copy.SetPose(order.Position, order.Rotation);
        RoomView view = copy.Get<RoomView>()!;
        view.ViewID = order.ViewID;
        view.OwnerID = order.Owner;
        view.BelongsToRoom = order.Owner == RoomView.RoomOwner;
        view.InstantiationData = order.Data;
        view.Register();
        return copy.Enter();
    }

    /// <summary>Ids go round, so that a late call for a dead object does not hit its successor.</summary>
    private static int FreeID(int block, int after)
    {
        for (int step = 0; step < BlockSize - 1; step++)
        {
            int id = block * BlockSize + 1 + (after + step) % (BlockSize - 1);
            if (FindView(id) == null)
                return id;
        }
        throw new InvalidOperationException($"More than {BlockSize - 1} networked objects of one maker.");
    }

    private static void ReleaseObjectsOf(int actor)
    {
        foreach (RoomView view in Views.Values.Where(view => view.IsAlive && view.OwnerID == actor).ToArray())
        {
            if (view.BelongsToRoom)
                view.OwnerID = RoomView.RoomOwner;
            else
                view.Object.Destroy();
        }
    }
}
