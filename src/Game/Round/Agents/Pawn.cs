namespace Heist;

[Flags]
public enum PawnFlags
{
    None = 0,

    /// <summary>The pawn takes no further part in the round.</summary>
    Stasis = 1,
}

/// <summary>A moving effector with health. One peer owns it; every other holds a copy that follows the owner's replicated state.</summary>
public partial class Pawn : Effector, IRoomObservable
{
    public const int kInvalidPawnID = 0;
    private const float SILENCE_BEFORE_SLOWING = 1;

    /// <summary>From the middle of a plank or a zip line to firm ground.</summary>
    private const float FOOTHOLD_REACH = 20;

    protected const float SMOOTHING_RATE = 5;

    public static readonly List<Pawn> all = [];

    public PawnFlags pawnFlags;
    public int health;
    public int maxHealth;

    /// <summary>The object whose pose is replicated; by default the pawn's own.</summary>
    public SceneObject replicated = null!;
    public Scriptable? scripted;
    public int deathAnimCount;

    /// <summary>How far from where the pawn really was a proposed hit still counts, in metres.</summary>
    public float hitPredictionFuzz = 0.5f;
    public float lastCalculatedHitDistance;
    public bool useHitPrediction = true;
    public bool replicateFullRotation;
    public bool replicatePhysics;
    public Body? rigidbody;
    public float lastReplicationTime;
    public Vector3 position;
    public Quaternion rotation = Quaternion.Identity;
    public Fixed16 angle;
    public Fixed16 speed;

    /// <summary>A replicated state has arrived, so this copy is smoothed towards it.</summary>
    public bool integrate;

    public Qwx.PositionHistory positionHistory { get; } = new();

    public override bool isAlive => health != 0;

    public virtual bool inGame => (pawnFlags & PawnFlags.Stasis) == 0 && isAlive;

    public int pawnID => roomView.ViewID;

    public bool isLocal => roomView.IsMine;

    /// <summary>Where one can walk, nearest to the place.</summary>
    public static Vector3 FindFoothold(Vector3 place) => Nav.Sample(place, FOOTHOLD_REACH, out Vector3 foothold) ? foothold : place;

    public virtual void OnSerializeView(RoomStream s, RoomMessageInfo info)
    {
        if (!IsAlive || replicated == null || gameController == null)
            return;
        lastReplicationTime = Clock.LevelTime;
        if (!inGame)
            return;

        if (s.IsWriting)
            TakePose();
        s.Serialize(ref position);
        if (replicateFullRotation)
            s.Serialize(ref rotation);
        else
            SerializeYaw(s);
        s.Serialize(ref angle.bits);
        s.Serialize(ref speed.bits);
        integrate |= s.IsReading;
    }

    public virtual SceneObject? ShowFx(int effectType) => null;

    protected override void OnCreate()
    {
        if (AnyAgentParam && ReadAgentParam(kHealth).Health is not 0 and var given)
            health = maxHealth = given;
        if (replicated == null)
            replicated = Object;
        rigidbody = replicated.Get<Body>();
        TakePose();
        SimulateOnOwnerOnly();
        all.Add(this);
    }

    protected override void OnStep()
    {
        SimulateOnOwnerOnly();
        if (isLocal && integrate)
            TakeOver();
        if (isLocal)
            TakePose();
        else if (Clock.LevelTime - lastReplicationTime > SILENCE_BEFORE_SLOWING)
            speed *= (Fixed16)0.5f;
    }

    protected override void OnLateStep()
    {
        if (!integrate || isLocal || !inGame || gameController == null)
            return;

        float blend = Clock.Delta * SMOOTHING_RATE;
        Quaternion heading = Rotations.Lerp(replicated.Rotation, rotation, blend);
        position += heading * Vector3.UnitZ * (Clock.Delta * (float)speed);
        Follow(Vectors.Lerp(replicated.Position, position, blend), heading);
        positionHistory.Store(replicated.Position, gameController.gameTimer);
    }

    protected override void OnDestroy() => all.Remove(this);

    /// <summary>To be called on every peer: the owner may leave before the time is up, and whoever has the pawn then takes it away.</summary>
    protected void DespawnAfter(float seconds) => StartRoutine(AwaitDespawn(seconds));

    /// <summary>Takes the copy a frame's way towards where its owner says that it is.</summary>
    protected virtual void Follow(Vector3 place, Quaternion heading) => replicated.SetPose(place, heading);

    /// <summary>An owner keeps no history: the attacker sees a copy that lags, and would miss the true places by metres.</summary>
    private void TakeOver()
    {
        integrate = false;
        positionHistory.Clear();
    }

    private void TakePose() => (position, rotation) = (replicated.Position, replicated.Rotation);

    private IEnumerator AwaitDespawn(float seconds)
    {
        yield return Wait.Seconds(seconds);
        yield return Wait.Until(() => isLocal);
        DespawnSelf();
    }

    private void SimulateOnOwnerOnly()
    {
        if (replicatePhysics && rigidbody != null && inGame)
            rigidbody.IsKinematic = !isLocal;
    }

    private void SerializeYaw(RoomStream s)
    {
        float yaw = 2 * MathF.Acos(Maths.Clamp(rotation.W, -1, 1)) * Maths.RadiansToDegrees * Maths.Sign(rotation.Y);
        s.Serialize(ref yaw);
        if (s.IsReading)
            rotation = Rotations.Yaw(yaw);
    }
}
