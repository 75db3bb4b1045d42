/*
 * A trap's hit arrives through OnBombTrapTrigger and on each peer adds a charge, or raises the
 * multiplier of one of the same kind. From then on OnStep runs the defusing clock and the
 * countdown, and at zero the owner sends one rpcExplodeCharge per charge until ClearCharges
 * disarms the thief. Defusing is a state sent through rpcSetDefuseState: WatchDefuser starts it
 * and breaks it off, and the defusing clock completes it. Being armed means that charges is not
 * empty, so Attach, which resets the limits that each new kind then narrows, must run before the
 * first Add.
 */
namespace Heist;

/// <summary>
/// The bombs that are stuck to one thief. Every peer counts down; the carrier's owner decides when a friend defuses them and when
/// they go off.
/// </summary>
public sealed class BombDetonator : GameAgent
{
    /// <summary>
    /// These two are flags, sent together in one byte.
    /// </summary>
    private const byte DEFUSING = 1;
    private const byte SUCCESS = 2;
    /// <summary>
    /// A share of lifeTime, not seconds: a bomb of 8 seconds warns during its last 2.
    /// </summary>
    private const float LAST_STRETCH = 0.25f;
    private const float BLINK_SHARE = 0.2f;
    private const float CHARGE_INTERVAL = 0.3f;
    private const float FX_TIME = 3;

    public static readonly Vector3 BombOffset = new(-0.016f, 0.261f, 0.061f);

    public Thief thief = null!;

    /// <summary>Where the bomb sits.</summary>
    public SceneObject target = null!;
    public SceneObject? explosionTarget;
    public SceneObject? defuseFxTemplate;

    /// <summary>
    /// One entry per kind of bomb; further bombs of a kind only raise its multiplier.
    /// </summary>
    private readonly List<ChargeData> charges = new(4);
    private BombAttachment? attached;
    private Thief? defuser;
    private int countdownIndex = AudioController.NO_SOUND;
    /// <summary>
    /// The next charge to explode. Those before it have gone off but stay in the list until the
    /// last one clears it.
    /// </summary>
    private int chargeIndex;
    private float disarmRange;
    private float disarmTime;
    private float lifeTime;
    private float blinkTime;
    private float explosionTime;

    /// <summary>
    /// Counts each bomb taken on, including those merged into a charge.
    /// </summary>
    public int totalMultiplicity { get; private set; }

    public int defuserID { get; private set; }

    public int defusedID { get; private set; }

    /// <summary>The countdown runs only while the carrier moves.</summary>
    public bool detectMotion { get; private set; }

    public float timeLeft { get; private set; }

    public bool isArmed => charges.Count > 0;

    public bool isDefusing => isArmed && defuserID != Pawn.kInvalidPawnID;

    public float fractionalTimeLeft => lifeTime > 0 ? timeLeft / lifeTime : 0;

    /// <summary>Sent by name by the trap that this thief has fired.</summary>
    public void OnBombTrapTrigger(SceneObject trap)
    {
        if (!onScriptAuthority)
            Debug.LogError("OnBombTrapTrigger: send attempted from non-authoritative client");
        else if (thief.inGame && trap.Get<TimeBombTrap>() is { } bomb)
            roomView.Call(nameof(rpcOnBombTrapTrigger), RoomTargets.All, bomb.bombHash, bomb.areaEffectHash);
    }

    public void SetDefuseState(int defuserPawnID, int carrierPawnID, bool defusing, bool success)
    {
        byte state = (byte)((success ? SUCCESS : 0) | (defusing ? DEFUSING : 0));
        if (roomView.IsMine)
            roomView.Call(nameof(rpcSetDefuseState), RoomTargets.All, defuserPawnID, carrierPawnID, state);
        else
            Debug.LogError("SetDefuseState: send attempted from non-owning client");
    }

    public void ClearMyBomb()
    {
        // The thief is named as its own defuser, so on the peer where it is the local thief it
        // also gets the credit for the defusal.
        if (isArmed && roomView.IsMine)
            SetDefuseState(thief.pawnID, thief.pawnID, defusing: false, success: true);
    }

    public void ClearCharges()
    {
        DestroyAttachment(attached.Live()?.Object);
        attached = null;
        gameController.audio.Stop(countdownIndex);
        countdownIndex = AudioController.NO_SOUND;
        charges.Clear();
        // The time and range limits are left as they are, since Attach resets them before the next
        // first charge.
        chargeIndex = totalMultiplicity = 0;
        blinkTime = explosionTime = 0;
        ForgetDefuser();
    }

    public void Show(bool show) => attached.Live()?.Show(show);

    [RemoteCall]
    public void rpcOnBombTrapTrigger(int bombHash, int areaEffectHash)
    {
        if (!Constants.bombs.TryGetValue(bombHash, out Constants.BombDef? kind))
        {
            Debug.LogError($"rpcOnBombTrapTrigger: bad bomb hash: [{bombHash}]");
            return;
        }
        if (AreaEffect.FindDef(areaEffectHash) is not { type: AreaEffectType.Explosion })
            return;

        totalMultiplicity++;
        // A second bomb of the same kind does not renew the countdown. The cap is applied before
        // the cast, because 256 would wrap to 0.
        if (charges.FindIndex(charge => charge.def == kind) is >= 0 and var same)
        {
            charges[same] = charges[same] with { multiplier = (byte)Math.Min(charges[same].multiplier + 1, byte.MaxValue) };
            return;
        }

        if (!isArmed)
            Attach(kind);
        charges.Add(new ChargeData(kind, areaEffectHash, 1));
        // The strictest value of the kinds wins, and the countdown waits for movement only if they
        // all ask for it. If a bomb of 10 seconds with 4 left is joined by one of 6, timeLeft
        // stays 4 and lifeTime becomes 6, so the fraction left rises from 0.4 to about 0.67.
        detectMotion &= kind.detectMotion;
        disarmRange = Math.Min(disarmRange, kind.disarmRange);
        disarmTime = Math.Min(disarmTime, kind.disarmTime);
        timeLeft = Math.Min(timeLeft, kind.lifeTime);
        lifeTime = Math.Min(lifeTime, kind.lifeTime);
    }

    [RemoteCall]
    public void rpcExplodeCharge()
    {
        // A call that arrives after the charges were cleared finds 0 >= 0 and does nothing.
        if (chargeIndex >= charges.Count)
            return;

        // A copy, so it outlives ClearCharges, which empties the list when this was the last
        // charge.
        ChargeData charge = charges[chargeIndex++];
        explosionTime = CHARGE_INTERVAL;
        if (chargeIndex == charges.Count)
            ClearCharges();

        int hash = charge.areaEffectHash;
        if (thief.isGroundHoggin && AreaEffect.FindDef(hash) is { undergroundFX: not 0 } effect)
            hash = effect.undergroundFX;
        if (gameController.GetCachedAsset(charge.def.explosionName).Live() is not { } explosion)
            return;
        // The parameters hold only inside this block, so the explosion has to be created within
        // it.
        using (
            new SpawnBlock
            {
                AreaEffectHash = hash,
                BombHash = charge.def.hash,
                Multiplier = charge.multiplier,
                Link = null,
            }.Apply()
        )
        {
            gameController.InstantiatePooled(explosion, (explosionTarget.Live() ?? Object).Position, Quaternion.Identity);
        }
    }

    [RemoteCall]
    public void rpcSetDefuseState(int defuserPawnID, int carrierPawnID, byte state)
    {
        // The start of a defusal leaves disarmTime alone, and so does breaking it off, so the next
        // friend carries on from the time that is left.
        if ((state & DEFUSING) != 0)
        {
            defuser = Thief.FindWithPawnID(defuserPawnID);
            defuserID = defuserPawnID;
            defusedID = carrierPawnID;
            return;
        }

        ForgetDefuser();
        if ((state & SUCCESS) == 0)
            return;
        // Only the defuser's own peer counts the defusal and shows the effect. It has to come
        // before ClearCharges, which removes the attachment whose position is used.
        if (gameController.localThief.Live()?.thief.Live() is { } local && local.pawnID == defuserPawnID)
        {
            local.gamePlayer.bombsDefused++;
            gameController.PlayEffect(defuseFxTemplate, (attached.Live()?.Object.Live() ?? target).Position, FX_TIME);
        }
        ClearCharges();
    }

    protected override void OnStep()
    {
        if (!isArmed)
            return;

        bool owned = roomView.IsMine;
        if (owned)
            WatchDefuser();
        // The order of the conditions matters: the clock runs on each peer while someone is
        // defusing, and ownership is tested last, so only the owner acts on it. The return keeps
        // the same step from also setting off a charge.
        if (isDefusing && (disarmTime -= Clock.Delta) <= 0 && owned)
        {
            SetDefuseState(defuserID, defusedID, defusing: false, success: true);
            return;
        }

        if (!detectMotion || thief.speed > Fixed16.zeroPointOne)
            timeLeft -= Clock.Delta;
        if (fractionalTimeLeft < LAST_STRETCH)
            Warn();
        // explosionTime is 0 until the first charge goes off, so that one follows at once, and
        // each explosion then sets it to 0.3. Three charges go off at about 0, 0.3 and 0.6 seconds
        // after the countdown ends.
        if (timeLeft <= 0 && (explosionTime -= Clock.Delta) <= 0 && owned)
            roomView.Call(nameof(rpcExplodeCharge), RoomTargets.All);
    }

    private void Attach(Constants.BombDef kind)
    {
        // If the model is not cached, attached stays null and the bomb counts down unseen.
        if (gameController.GetCachedAsset(kind.prefabName).Live() is { } model)
        {
            attached = InstantiateAttachment(model, target, target.Position + BombOffset, target.Rotation, attach: true)
                .Get<BombAttachment>();
        }

        // Neutral starting values: the first kind's own values replace them through the &= and Min
        // that follow in rpcOnBombTrapTrigger.
        detectMotion = true;
        disarmRange = disarmTime = timeLeft = lifeTime = float.MaxValue;
    }

    private void WatchDefuser()
    {
        if (isDefusing)
        {
            if (defuser == null || !defuser.inGame || !IsInRange(defuser))
                SetDefuseState(defuserID, defusedID, defusing: false, success: false);
            return;
        }
        // Defusing can start only while the carrier stands still or is in panic. Once begun, it is
        // not broken off by the carrier's movement unless that takes the friend out of range.
        if (thief.speed.bits > 0 && !thief.isInPanic)
            return;

        // The first match in the list is taken, not the nearest. A friend without a detonator
        // qualifies too, as the pattern rejects only one that is armed.
        foreach (Thief friend in Thief.thieves)
        {
            if (
                friend != thief
                && friend.inGame
                && IsInRange(friend)
                && friend.isUnderground == thief.isUnderground
                && friend.detonator.Live() is not { isArmed: true }
            )
            {
                SetDefuseState(friend.pawnID, thief.pawnID, defusing: true, success: false);
                return;
            }
        }
    }

    private bool IsInRange(Thief friend) =>
        Vector3.DistanceSquared(friend.Object.Position, thief.Object.Position) <= disarmRange * disarmRange;

    private void ForgetDefuser()
    {
        defuser = null;
        defuserID = Pawn.kInvalidPawnID;
        defusedID = Pawn.kInvalidPawnID;
    }

    /// <summary>Blinks ever faster, and beeps.</summary>
    private void Warn()
    {
        if ((blinkTime -= Clock.Delta) > 0)
            return;
        // The gap shrinks with the time left: 0.4 seconds at 2 seconds left, 0.2 at 1.
        blinkTime = timeLeft * BLINK_SHARE;
        attached.Live()?.CycleColour();
        // The sound is started once per arming; ClearCharges stops it and resets the index.
        if (countdownIndex == AudioController.NO_SOUND)
            countdownIndex = gameController.audio.PlayFoleyOn(GameController.assets.bombCountdownFoley, Object);
    }

    private readonly record struct ChargeData(Constants.BombDef def, int areaEffectHash, byte multiplier);
}
