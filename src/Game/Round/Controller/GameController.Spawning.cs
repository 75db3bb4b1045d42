/*
 * Hands out network ids and makes, registers and releases the pawns of the seats. SpawnPlayers may
 * run every step, since it passes over seats that have a pawn; the new pawn is tied to its seat
 * through AddSniper or AddThief. RemoveSniper and RemoveThief can clear the seat's pawnID again,
 * so that a later SpawnPlayers fills it. The spawn helpers go through Checked, which logs a failed
 * instantiation and returns null.
 */
namespace Heist;

public sealed partial class GameController
{
    public short netIDCookie;

    /// <summary>The id after this one from the same owner: the upper four bits stay, the lower twelve count and wrap.</summary>
    public static short NextNetID(int id) => (short)(id & 0xf000 | (id + 1) & 0xfff);

    /// <summary>
    /// Only the low four bits of the actor number are compared. The mask also strips the sign bits
    /// that a short such as 0x9001 brings along when widened, so it still belongs to actor 9.
    /// </summary>
    public static bool IsNetIDOf(int actor, int id) => (id >> 12 & 0xf) == (actor & 0xf);

    public short AllocNetID()
    {
        netIDCookie = NextNetID(netIDCookie);
        // The owner's bits go into the result and not into the cookie: actor 2 with the cookie at
        // 5 gets 0x2006, and after 0x2fff comes 0x2000.
        return (short)((ushort)netIDCookie | RealtimeNetwork.LocalPlayer.ActorNumber << 12);
    }

    /// <summary>The first of <paramref name="n"/> consecutive ids.</summary>
    public short AllocNetID(int n)
    {
        short first = AllocNetID();
        for (int i = 1; i < n; i++)
            AllocNetID();
        return first;
    }

    public SceneObject? Spawn(string name, Vector3 position, Quaternion rotation) =>
        Checked(RealtimeNetwork.Instantiate(name, position, rotation), nameof(Spawn), name, null);

    public SceneObject? SpawnWithData(string name, Vector3 position, Quaternion rotation, object?[] data) =>
        Checked(RealtimeNetwork.Instantiate(name, position, rotation, data), nameof(SpawnWithData), name, data);

    public SceneObject? SpawnInScene(string name, Vector3 position, Quaternion rotation, object?[] data) =>
        Checked(RealtimeNetwork.InstantiateRoomObject(name, position, rotation, data), nameof(SpawnInScene), name, data);

    public void Despawn(SceneObject target) => RealtimeNetwork.Destroy(target);

    /// <summary>Makes the pawns that are this peer's to make. A pawn binds itself to its seat when it starts.</summary>
    public void SpawnPlayers()
    {
        foreach (GamePlayer seat in GamePlayer.players)
        {
            if (seat.hasPawn)
                continue;
            // A bot at the rifle and the thieves are made by the master client alone, or each peer
            // would make its own.
            if (seat.isSniper && (seat.isYou || (seat.isAI && RealtimeNetwork.IsMasterClient)))
                SpawnSniper(seat);
            else if (seat.isThief && RealtimeNetwork.IsMasterClient)
                SpawnThief(seat);
        }
    }

    /// <summary>None when the pawn is not its maker's to play: a person at the rifle makes his own sniper.</summary>
    public GamePlayer? AddSniper(Shooter s, int playerID)
    {
        var seat = GamePlayer.FindPlayerWithPlayerID(playerID);
        // A person's sniper must be owned by that person, while a bot's may come from any owner.
        if (seat is not { isSniper: true } || !(seat.isAI || s.roomView.OwnerID == playerID))
            return null;

        sniper = s;
        if (!seat.hasPawn)
            seat.pawnID = s.roomView.ViewID;
        return seat;
    }

    public void RemoveSniper(Shooter s)
    {
        // A successor may already be registered, and it must outlast the removal of the old one.
        // For the same reason the seat is freed below only if it still names this view.
        if (ReferenceEquals(sniper, s))
            sniper = null;
        if (
            s.gamePlayer != null
            && GamePlayer.FindPlayerWithPlayerID(s.gamePlayer.playerID) is { } seat
            && seat.pawnID == s.roomView.ViewID
        )
        {
            seat.pawnID = Pawn.kInvalidPawnID;
        }
    }

    /// <summary>
    /// The seat comes back even when it already has another pawn, but its pawnID stays with the
    /// first. TakeOutOfRound counts an outcome only for the pawn that the seat names.
    /// </summary>
    public GamePlayer? AddThief(Thief t, int playerID)
    {
        var seat = GamePlayer.FindPlayerWithPlayerID(playerID);
        if (seat == null)
            Debug.Info($"♞ AddThief: failed to find player %{playerID}");
        else if (seat.isThief && !seat.hasPawn)
            seat.pawnID = t.pawnID;
        return seat;
    }

    public void RemoveThief(Thief t)
    {
        EvictThief(t.pawnID);

        // A master client can take him away and go. His heir makes another, or the round would wait for one without a thief.
        if (GamePlayer.FindPlayerWithPawnID(t.pawnID) is { hasEndState: false } seat)
            seat.pawnID = Pawn.kInvalidPawnID;
    }

    private static SceneObject? Checked(SceneObject? spawned, string operation, string name, object?[]? data)
    {
        if (spawned != null)
            return spawned;
        Debug.LogError($"♞ {operation}: {name} instantiated as null object");
        if (data != null)
            Debug.Info($"♞ {operation}: data {string.Join(", ", data)}");
        return null;
    }

    private void SpawnSniper(GamePlayer seat)
    {
        if (sniperSpawnPoint == null)
        {
            Debug.LogError("Null spawn point when spawning sniper");
            return;
        }

        // The playerID must come first in the data: FreeSeat reads it there when MaySpawn judges
        // the order.
        SceneObject? spawned = SpawnWithData(
            seat.isYou ? assets.sniper : assets.sniperBot,
            sniperSpawnPoint.Position,
            sniperSpawnPoint.Rotation,
            [seat.playerID]
        );
        if (spawned == null)
            return;
        if (!seat.isYou)
        {
            spawned.Get<SniperBot>()?.def = (seat.persona.botDef as SniperBotDef)!;
            return;
        }

        localSniper = spawned.Get<SniperPlayer>();
        SniperPlayerData? setUp = sniperSpawnPoint.Get<SniperPlayerData>();
        if (localSniper == null)
            Debug.LogError("Spawned sniper has no sniperplayer");
        else if (setUp != null)
            localSniper._initialisationData = setUp;
    }

    private void SpawnThief(GamePlayer seat)
    {
        if (Constants.FindAvatar(seat.persona.avatarID) is not { } avatar)
            return;
        SceneObject start = thiefSpawnPoints[seat.persona.index];
        SceneObject? spawned = SpawnInScene(avatar.prefab, start.Position, start.Rotation, [seat.playerID]);
        // The thief is made as a room object. A person is then given ownership of his own, while
        // for a bot no transfer is made.
        if (spawned != null && !seat.isAI)
            spawned.Get<RoomView>()!.TransferOwnership(seat.playerID);
    }
}
