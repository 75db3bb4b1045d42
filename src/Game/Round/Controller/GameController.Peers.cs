namespace Heist;

// What the other peers are believed, and the clock that they share.
public sealed partial class GameController
{
    /// <summary>On the server's clock; none until the master client has called the intro.</summary>
    private int? sceneryStart;

    /// <summary>The gadgets that thieves have used and the master client has still to put into the level.</summary>
    private readonly List<(string AssetName, Action Unpack)> unpacked = [];

    private float sharedSceneryTime;
    private bool playsOnline;

    /// <summary>The seconds that set pieces go by. Among people they count from one moment, however long each took to load.</summary>
    public float sceneryTime => playsOnline ? sharedSceneryTime : Clock.LevelTime;

    /// <summary>Scripts, area triggers and traps are decided where a human sniper sits, else on the master client.</summary>
    public bool isScriptAuthority =>
        sniper != null && sniper.gamePlayer is { isAI: false } seat ? seat.isYou : RealtimeNetwork.IsMasterClient;

    /// <summary>Only the master client and the sniper ever shoot, spawn, or decide what a trap does.</summary>
    public static bool IsJudge(RoomPlayer player) =>
        player.IsMasterClient || GamePlayer.FindPlayerWithPlayerID(player.ActorNumber) is { isSniper: true };

    /// <summary>Nobody can carry more than all the thieves set out with.</summary>
    public static int WithinLoot(int money) => WithinBags(money, static _ => true);

    /// <summary>Nor has anybody more than his own and what the dead have dropped, and the server pays him for no more.</summary>
    public static int WithinReach(int money, Thief taker) =>
        WithinBags(money, seat => seat.pawnID == taker.pawnID || Thief.FindWithPawnID(seat.pawnID).Live() is { isAlive: false });

    /// <summary>The master client puts it into the level. The others let in no more than the thieves have used.</summary>
    /// <param name="assetName">Of what is to come.</param>
    /// <param name="unpack">Does it on his heir, should he have gone without having heard of it.</param>
    public void AwaitGadget(string assetName, Action unpack) => unpacked.Add((assetName, unpack));

    /// <summary>
    /// A thief takes the seat that it names, and starts where that one does, so the master client makes them all, and one for each, for the
    /// room: his own he could keep from their players. A sniper goes with his maker: an heir would have the mouse of another rifle beside his own.
    /// </summary>
    private static bool MaySpawn(RoomPlayer player, SceneObject template, RoomMessage.Spawn order) =>
        IsJudge(player)
        && (
            template.Get<Thief>() == null
            || (player.IsMasterClient && order.Owner == RoomView.RoomOwner && FreeSeat(order) is { isThief: true })
        )
        && (template.Get<Shooter>() == null || (order.Owner == player.ActorNumber && FreeSeat(order) is { isSniper: true }))
        && (IsFigure(template) || instance.HasAwaited(order.Template));

    /// <summary>
    /// All else comes out of a thief's bag. Of as much as he likes, a peer could build a wall before everybody's eyes, and leave no voice free
    /// for any other sound.
    /// </summary>
    private static bool IsFigure(SceneObject template) => template.Get<Thief>() != null || template.Get<Shooter>() != null;

    private static int WithinBags(int money, Predicate<GamePlayer> counts)
    {
        long loot = 0;
        foreach (GamePlayer seat in GamePlayer.players)
            loot += seat.isThief && counts(seat) ? Math.Max(0, seat.persona.stolenMoney) : 0;
        return (int)Math.Clamp(money, 0, loot);
    }

    private static GamePlayer? FreeSeat(RoomMessage.Spawn pawn) =>
        pawn.Data is [int playerID, ..] && GamePlayer.FindPlayerWithPlayerID(playerID) is { hasPawn: false } seat ? seat : null;

    /// <summary>Nobody gets the thief of another, who would have none, not even from the master client's heir.</summary>
    private static bool MayHandOver(RoomView thief, int actor) => thief.InstantiationData is [int playerID, ..] && playerID == actor;

    private static bool SpeaksFor(RoomMessageInfo info, int pawnID) =>
        info.IsFromHere || (RealtimeNetwork.FindView(pawnID).Live() is { } view && info.IsFromDriverOf(view));

    private static bool IsMaster(int actor) => actor == RealtimeNetwork.MasterClient.ActorNumber;

    /// <summary>
    /// A thief's peer signals what his own thief does: he defuses, takes money, drops his disguise and emotes. Whether a rocket has reached
    /// the sniper, that one's own peer sees, and not even the master client says it for him, nor that a thief stands who has still to get up.
    /// </summary>
    private static bool MaySignal(int actor, GameSignal kind, int data) =>
        RealtimeNetwork.FindPlayer(actor) is not { IsLocal: false } sender
        || kind switch
        {
            GameSignal.Sniper when Shooter.IsHitBy(data) => Drives(sender, instance.sniper.Live()?.roomView),
            GameSignal.Thief when ThiefAffliction.IsPhase(data >> 16) => Drives(sender, RealtimeNetwork.FindView(data & 0xffff)),
            _ when IsJudge(sender) => true,
            GameSignal.Emote => true,
            GameSignal.SniperTrap => data >> 16 == SniperTrap.DEFUSE,
            GameSignal.Disguise => data >> 16 == DisguiseGadget.EXPLODE
                && Drives(sender, SignalGrid.Find<DisguiseGadget>(data).Live()?.thief.Live()?.roomView),
            GameSignal.Pickup => Pickup.IsTakenBy(actor, data >> 16),
            GameSignal.Scripted => Drives(sender, SignalGrid.Find<Scriptable>(data).Live()?.roomView),
            GameSignal.Thief => Drives(sender, RealtimeNetwork.FindView(data & 0xffff)),
            _ => false,
        };

    private static bool Drives(RoomPlayer player, RoomView? view) => view.Live()?.IsDrivenBy(player) == true;

    private bool HasAwaited(string assetName)
    {
        int index = unpacked.FindIndex(gadget => gadget.AssetName == assetName);
        if (index >= 0)
            unpacked.RemoveAt(index);
        return index >= 0;
    }

    private void UnpackWhatIsLeft()
    {
        // A rocket needs its target, and a bot at the rifle has gone with the last master client.
        if (unpacked.Count == 0 || !RealtimeNetwork.IsMasterClient || sniper == null)
            return;
        unpacked.ForEach(gadget => gadget.Unpack());
        unpacked.Clear();
    }

    private void StepSceneryClock()
    {
        if (sceneryStart is not { } start)
            return;
        sharedSceneryTime = RealtimeNetwork.IsOnlineInRoom
            ? Math.Max(sharedSceneryTime, unchecked(RealtimeNetwork.ServerTimestamp - start) / 1000f)
            : sharedSceneryTime + Clock.Delta;
    }
}
