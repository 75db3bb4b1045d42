namespace Heist;

/// <summary>The round's sniper, human or bot. Its owner decides every shot; the other peers follow its aim and replay the effects.</summary>
public abstract partial class Shooter : GameAgent, GadgetAgent, GadgetController, Signals, IRoomObservable
{
    public const int kScopeSlot = 0;
    public const int kAmmoSlot = 1;
    public const int kTrapSlot = 2;
    public const int kMaxGadgets = 3;
    public const float kSpectateShotOffset = 0;

    /// <summary>In place of a wheel index: no gadget is loaded.</summary>
    public const byte PLAIN_BULLET = 255;

    private const float REMOTE_AIM_RATE = 5;
    private const float LASER_REACH = 300;

    public LineRenderer? laser;
    public SniperBody? body;

    /// <summary>The aim node, whose rotation the other peers receive.</summary>
    public SceneObject observedTransform = null!;

    public FoleyAsset? fire3pFoley;
    public FoleyAsset? nearMissFoley;
    public FoleyAsset? fire1pFoley;

    /// <summary>A human sniper has one on its own peer only.</summary>
    public UpgradableRifle rifle = null!;

    public float fireTimer;
    public int shotCount;
    public bool reloading;
    public int totalShotsFired;
    public int totalShotsOnThieves;

    protected byte _impact = PLAIN_BULLET;

    private bool _oldUseLaser;
    private Vector3 rotationVelocity;
    private Quaternion desiredRotation = Quaternion.Identity;

    static Shooter() => SignalGrid.WarmUp<Shooter>();

    public GadgetWheel gadgetWheel { get; private set; } = new(kMaxGadgets);
    public short netID => 0;
    public bool isLocal => roomView == null || roomView.IsMine;
    public bool canFire => !reloading && fireTimer <= 0;
    public bool useLaser => isLocal ? rifle is { useLaser: true } : gameController.isShooterLaserActive;

    /// <summary>Where the muzzle is.</summary>
    public abstract Vector3 shootingPosition { get; }

    protected GamePlayer seat => gamePlayer!;

    /// <summary>A dead thief who watches through the sniper's eyes would see beams and traces end on.</summary>
    private Vector3 spectatorsOffset =>
        gameController.localThief.Live() is { thief.inGame: false } player && player.thiefCamera.Live() is { spectateSniper: true }
            ? Vector3.Down * kSpectateShotOffset
            : Vector3.Zero;

    public abstract Vector3 LookDir();

    public bool IsLookingAt(Pawn? pawn, float minDot) => pawn != null && (minDot <= 0 || IsLookingAt(pawn.Object.Position, minDot));

    public void InitialiseRifle(UpgradableRifle rifle)
    {
        this.rifle = rifle;
        rifle.ClearMods();
        foreach (string id in seat.persona.gearMods ?? [])
        {
            if (!string.IsNullOrEmpty(id) && Constants.FindRifleMod(id) is { } mod)
                rifle.AddMod(mod);
        }

        rifle.UpdateStats();
    }

    public int UpdateShotCount(int shots) => shotCount += shots;

    public void OnSerializeView(RoomStream s, RoomMessageInfo info)
    {
        Quaternion aim = observedTransform.Rotation;
        s.Serialize(ref aim);
        if (s.IsWriting)
            return;

        // The short way round: an aim that passes north has not spun by a full turn.
        Vector3 from = desiredRotation.EulerAngles,
            to = aim.EulerAngles;
        rotationVelocity = new Vector3(
            Maths.AngleBetween(from.X, to.X),
            Maths.AngleBetween(from.Y, to.Y),
            Maths.AngleBetween(from.Z, to.Z)
        );
        desiredRotation = aim;
    }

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

    protected bool IsLookingAt(Vector3 place, float minDot) =>
        Vector3.Dot((place - observedTransform.Position).Normalized, LookDir()) >= minDot;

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

    /// <summary>The seat's rifle. A beginner starts on another, which grows into it as the progression safe fills.</summary>
    protected UpgradableRifle RifleOfSeat(string beginnersRifleID)
    {
        UpgradableRifle beginners = Constants.FindSniperRifle(beginnersRifleID)!;
        UpgradableRifle own = Constants.FindSniperRifle(seat.persona.gearID) ?? beginners;
        if (TutorialManager.inTutorial)
            return beginners.Clone();
        if (!SoloProgress(out int points, out int goal))
            return own.Clone();

        UpgradableRifle grown = beginners.Clone();
        UpgradableRifle.Lerp(ref grown, beginners, own, Maths.Clamp01((points + 1f) / goal));
        return grown;
    }

    /// <summary>False unless the player works towards a progression safe in solo rounds.</summary>
    protected static bool SoloProgress(out int points, out int goal)
    {
        PlayerProfile? profile = PlayerProfile.instance;
        bool active = profile != null && profile.soloProgressActive;
        (points, goal) = active ? (profile!.progressionSafePoints, Constants.GetCurrentProgressionSafeDef().goal) : (0, 0);
        return goal > 0;
    }

    private void FollowReplicatedAim(float dt)
    {
        Quaternion aim = Rotations.Slerp(observedTransform.Rotation, desiredRotation, REMOTE_AIM_RATE * dt);
        observedTransform.Rotation = Rotations.Slerp(aim, Rotations.Euler(aim.EulerAngles + rotationVelocity), dt);
        rotationVelocity = Vectors.Lerp(rotationVelocity, Vector3.Zero, dt) with { Z = 0 };
    }

    private void UpdateLaser()
    {
        bool on = useLaser,
            switched = on != _oldUseLaser;
        _oldUseLaser = on;
        if (gameController.localSniper != null)
        {
            if (switched)
                SignalLaser(on);
            return;
        }

        if (laser == null)
            return;

        laser.Enabled = on;
        if (!on)
            return;

        var beam = new Ray(observedTransform.Position, observedTransform.Forward);
        laser.SetPoint(0, beam.Origin + spectatorsOffset);
        laser.SetPoint(1, ShootRaycast(beam, out RayHit hit) ? hit.Point : beam.At(LASER_REACH));
    }

    private void SignalLaser(bool on) => gameController.Signal(GameSignal.GamePlayState, (short)GamePlayState.Laser, on ? 1 : 0);
}
