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

    /// <summary>Nobody can carry more than all the thieves set out with.</summary>
    public static int WithinLoot(int money) => WithinBags(money, static _ => true);

    /// <summary>A thief has at most his own and what the dead have dropped, and the server pays him for no more.</summary>
    public static int WithinReach(int money, Thief taker) =>
        WithinBags(money, seat => seat.pawnID == taker.pawnID || Thief.FindWithPawnID(seat.pawnID).Live() is { isAlive: false });

    /// <summary>The master client puts it into the level. The others let in no more than the thieves have used.</summary>
    /// <param name="assetName">Of what is to come.</param>
    /// <param name="unpack">Does it on his heir, should he have gone without having heard of it.</param>
    public void AwaitGadget(string assetName, Action unpack) => unpacked.Add((assetName, unpack));

    /// <summary>One pawn to a seat. All else comes out of a thief's bag.</summary>
    private static bool MaySpawn(SceneObject template, RoomMessage.Spawn order) =>
        template.Get<Thief>() != null ? FreeSeat(order) is { isThief: true }
        : template.Get<Shooter>() != null ? FreeSeat(order) is { isSniper: true } && order.Owner != RoomView.RoomOwner
        : instance.HasAwaited(order.Template);

    private static int WithinBags(int money, Predicate<GamePlayer> counts)
    {
        long loot = 0;
        foreach (GamePlayer seat in GamePlayer.players)
            loot += seat.isThief && counts(seat) ? Math.Max(0, seat.persona.stolenMoney) : 0;
        return (int)Math.Clamp(money, 0, loot);
    }

    private static GamePlayer? FreeSeat(RoomMessage.Spawn pawn) =>
        pawn.Data is [int playerID, ..] && GamePlayer.FindPlayerWithPlayerID(playerID) is { hasPawn: false } seat ? seat : null;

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
