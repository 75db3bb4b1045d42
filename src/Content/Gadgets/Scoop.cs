namespace Content.Gadgets;

/// <summary>A pickup with a marker waits to be clicked. With this, whoever runs right through it takes it too, as bots must.</summary>
internal sealed class Scoop : GameAction
{
    public override void DoAction(Mortal source, Mortal target)
    {
        if (target.Live() is Thief { isLocal: true, isUnderground: false } thief)
            Object.Get<Pickup>()!.Signal(PickupAction.Pickup, thief.gamePlayer.playerID);
    }
}
