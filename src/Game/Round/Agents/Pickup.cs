/*
 * Turns a thief's contact with dropped money into a signal, and acts on the matching signal when
 * it comes back through the grid. The trigger methods only send; OnSignal unpacks the argument and
 * either hands the money over or arms the marker. OnEnable must run inside the scope of an applied
 * SpawnBlock, since the net id and the dropper are read there, and OnDisable takes the pickup out
 * of the grid again.
 */
namespace Heist;

public enum PickupAction
{
    Exit,
    Enter,
    Pickup,
}

/// <summary>Dropped money. A thief takes it by walking in or, when it has a marker, by tapping that while inside.</summary>
public sealed class Pickup : GameAgent, Signals
{
    private const int PLAYER_BITS = 6;
    private const float FX_TIME = 2.1f;

    public PickupTriggerMarker? marker;
    public SceneObject? pickupFxTemplate;

    public short netID { get; private set; }

    public Thief? dropper { get; private set; }

    /// <summary>The thief on an object, or the one who wears it as a disguise.</summary>
    [ReturnsLive]
    public static Thief? GetThiefRef(SceneObject o) => o.Get<Thief>() ?? o.Get<DisguiseGadget>()?.thief.Live();

    public void Signal(PickupAction action, int playerID) => gameController.Signal(GameSignal.Pickup, netID, Argument(action, playerID));

    public override void OnAreaTriggerEnter(SceneObject other)
    {
        // Without a marker contact alone asks for the pickup; with one, entering only arms it and
        // the tap has to follow.
        if (GetThiefRef(other) is { } thief)
            Signal(marker != null ? PickupAction.Enter : PickupAction.Pickup, thief.gamePlayer.playerID);
    }

    public override void OnAreaTriggerExit(SceneObject other)
    {
        if (marker != null && GetThiefRef(other) is { } thief)
            Signal(PickupAction.Exit, thief.gamePlayer.playerID);
    }

    public void OnSignal(int argument)
    {
        const int SignShift = 32 - PLAYER_BITS;
        // Shifting up and back down by 26 copies the sixth bit into the sign, so negative ids
        // survive the packing: -1 is sent as 63 and read as -1 again. Ids must lie between -32 and
        // 31.
        if (GamePlayer.FindPlayerWithPlayerID(argument << SignShift >> SignShift) is not { } seat)
            return;

        var action = (PickupAction)(argument >> PLAYER_BITS & 3);
        if (action == PickupAction.Pickup)
            OnPickup(seat);
        else if (seat.isYou)
            marker.Live()?.armed = action == PickupAction.Enter;
    }

    public void OnPickup(GamePlayer x)
    {
        if (Thief.FindWithPawnID(x.pawnID).Live() is { } thief)
        {
            dropper.Live()?.GiveMoneyTo(thief);
            gameController.PlayEffect(pickupFxTemplate, thief.Object.Position, FX_TIME)?.SetParent(thief.Object, keepWorldPose: true);
        }
        // The object goes even when no live thief was found, in which case no money is handed
        // over.
        DestroyAttachment(Object);
    }

    protected override void OnEnable()
    {
        SpawnBlock block = ReadAgentParam(kNetID, kLink);
        netID = block.NetID;
        dropper = block.Link.Live() as Thief;
        // The net id has to be set by now, because signals are matched against it as soon as the
        // pickup is listed. This call may also destroy the oldest leftover and move this one to
        // walkable ground.
        SignalGrid.AddLeftover(this);
    }

    protected override void OnDisable() => SignalGrid.Remove(this);

    /// <summary>
    /// The player takes the low six bits and the action the bits above: player 5 with Pickup gives
    /// 2 * 64 + 5 = 133.
    /// </summary>
    private static int Argument(PickupAction action, int playerID) => playerID & (1 << PLAYER_BITS) - 1 | (int)action << PLAYER_BITS;
}
