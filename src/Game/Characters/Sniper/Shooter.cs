namespace Heist;

/// <summary>The round's sniper, human or bot. Its owner decides every shot; the other peers follow its aim and replay the effects.</summary>
public abstract partial class Shooter : GameAgent, GadgetAgent, GadgetController, Signals, IRoomObservable
{
    public SniperBody? body;

    static Shooter() => SignalGrid.WarmUp<Shooter>();

    public short netID => 0;
    public bool isLocal => roomView == null || roomView.IsMine;

    /// <summary>Where the muzzle is.</summary>
    public abstract Vector3 shootingPosition { get; }

    protected GamePlayer seat => gamePlayer!;

    protected override void OnCreate()
    {
        base.OnCreate();
        laser.Live()?.Enabled = false;
        desiredRotation = observedTransform.Rotation;
    }

    protected override void OnStep()
    {
        if (gameController == null)
            return;

        float dt = Clock.Delta;
        if (!isLocal)
            FollowReplicatedAim(dt);
        UpdateLaser();
        UpdateConditions(dt);
        if (isLocal)
            GadgetAgentAux.UpdateGadgets(this, this, dt);
        fireTimer -= dt;
        body.Live()?.ShowReloading(reloading);
    }

    protected override void OnDestroy()
    {
        if (gameController != null)
        {
            SignalLaser(false);
            gameController.RemoveSniper(this);
        }

        base.OnDestroy();
    }

    /// <summary>Registers with the round for the seat of that id and takes the seat's gadgets; false when there is no such seat.</summary>
    protected bool TakeSeat(int playerID)
    {
        gamePlayer = gameController.AddSniper(this, playerID)!;
        if (gamePlayer == null)
            return false;

        gamePlayer.persona.SetDevName(Object);
        gadgetWheel = Loadout.BuildWheel(gamePlayer, kMaxGadgets);
        return true;
    }
}
