/*
 * Keeps a worn prop on its thief's bone and, once it is blown up, turns it into loose debris that
 * is removed after a while. OnEnable reads the spawn parameters, attaches the prop and hides the
 * parts of the body it covers; OnLateStep then follows the bone. Explode and ExplodeShot only send
 * a signal, and the change itself happens when OnSignal calls OnExplode. The exploded flag decides
 * which of the two phases OnLateStep runs and makes a repeated signal harmless.
 */
namespace Heist;

[Flags]
public enum BodyFlags
{
    None = 0,
    Lower = 1,
    Upper = 2,
}

/// <summary>A prop that a thief wears. Whether it is dropped or shot off, one signal blows it up on every peer.</summary>
public class DisguiseGadget : Destructible, Signals
{
    public const int EXPLODE = 0;
    public const int EXPLODE_SHOT = 1;
    private const float DEBRIS_TIME = 5;

    private static readonly Vector3 Toss = new(0, 2, 0);

    public BodyFlags hideBodyPortion;

    /// <summary>The hidden body can still be hit, and the prop cannot.</summary>
    public bool keepCollidersWhenHidden;
    public bool onHips;
    public bool onHead;

    /// <summary>The prop turns with the bone it follows.</summary>
    public bool snapRotation;
    public float rotationOffsetX;
    public float rotationOffsetY;
    public float rotationOffsetZ;
    public SceneObject normalState = null!;
    public SceneObject explodeState = null!;
    public Collider collision = null!;
    public Body? rigidbody;
    public AnimPair[] animOverrides = [];

    private Quaternion rotationOffset;
    private float explodeTime = 2;

    public Thief? thief { get; private set; }

    public short netID { get; private set; }

    public bool exploded { get; private set; }

    public void Explode() => gameController.Signal(GameSignal.Disguise, netID, EXPLODE);

    public void ExplodeShot() => gameController.Signal(GameSignal.Disguise, netID, EXPLODE_SHOT);

    public void OnSignal(int data)
    {
        // Only the low byte carries the code; higher bits are ignored.
        if ((byte)data is EXPLODE or EXPLODE_SHOT)
            OnExplode(wasShot: (byte)data == EXPLODE_SHOT);
    }

    public override void OnDestruct()
    {
        base.OnDestruct();
        ExplodeShot();
    }

    /// <summary>
    /// The thief is asked only when the prop itself has not taken the effect, so one effect is not
    /// handled by both.
    /// </summary>
    public override bool OnAreaEffectEnter(Constants.AreaEffectDef def, Vector3 position, byte multiplier) =>
        base.OnAreaEffectEnter(def, position, multiplier) || (thief != null && thief.OnAreaEffectEnter(def, position, multiplier));

    public override bool OnAreaEffectExit(Constants.AreaEffectDef def) =>
        base.OnAreaEffectExit(def) || (thief != null && thief.OnAreaEffectExit(def));

    public void HideThiefBody(bool hide)
    {
        // The body is hidden only on the peer that plays this thief.
        if (thief == null || !thief.isLocal)
            return;
        // A prop on the head hides the head alone, whatever hideBodyPortion says.
        if (onHead)
        {
            thief.HideHeadOnly(hide, keepCollidersWhenHidden);
            return;
        }
        if (hideBodyPortion.HasFlag(BodyFlags.Lower))
            thief.HideLowerBody(hide, keepCollidersWhenHidden);
        if (hideBodyPortion.HasFlag(BodyFlags.Upper))
            thief.HideUpperBody(hide, keepCollidersWhenHidden);
    }

    protected override void OnCreate()
    {
        rotationOffset = Rotations.Euler(rotationOffsetX, rotationOffsetY, rotationOffsetZ);
        if (onHead && onHips)
            Debug.LogError("DisguiseGadget cannot be attached to both head and hips");
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        SignalGrid.Add(this);
        SpawnBlock block = ReadAgentParam(kNetID, kLink);
        netID = block.NetID;
        thief = block.Link.Live() as Thief;
        // The state is set anew on every enable, so an object that exploded in an earlier use
        // starts whole again.
        SetExploded(false);
        // While worn, the prop is moved by its bone and not by physics; FallOff releases it.
        rigidbody.Live()?.IsKinematic = true;
        collision.Enabled = !keepCollidersWhenHidden;
        if (thief == null)
            return;

        TransformAux.SnapToParent(Object, thief.referenceBone);
        UpdateTransform();
        if (animOverrides.Length > 0)
            thief.SetAnimatorOverrides(animOverrides);
        HideThiefBody(true);
    }

    protected override void OnDisable() => SignalGrid.Remove(this);

    protected override void OnLateStep()
    {
        if (!exploded)
            UpdateTransform();
        else if ((explodeTime -= Clock.Delta) <= 0)
            DestroyAttachment(Object);
    }

    private void UpdateTransform()
    {
        // A prop on neither head nor hips stays where OnEnable snapped it, under the reference
        // bone.
        if (thief == null || thief.referenceBone == null || !(onHead || onHips))
            return;
        SceneObject bone = onHead ? thief.headBone : thief.hipBone;
        Object.SetPose(bone.Position, (snapRotation ? bone.Rotation : thief.referenceBone.Rotation.Inverted) * rotationOffset);
    }

    private void SetExploded(bool value)
    {
        exploded = value;
        normalState.Active = !value;
        explodeState.Active = value;
    }

    private void OnExplode(bool wasShot)
    {
        // A second signal must not count the disguise twice or restart the debris time.
        if (exploded)
            return;

        // Detached before it is moved, or the debris would go on following the thief.
        Object.SetParent(null, keepWorldPose: true);
        SetExploded(true);
        health = 0;
        explodeTime = DEBRIS_TIME;

        // The debris is no part of the thief: it must not set off traps or take blasts in its name.
        parentEffector = null;
        FallOff();
        if (thief != null)
            Uncover(thief, wasShot);
    }

    private void FallOff()
    {
        // Without a body the prop cannot fall, so it stays in place without collision until its
        // time is up.
        if (rigidbody == null)
        {
            if (snapRotation)
                Object.Rotation = Quaternion.Identity;
            collision.Enabled = false;
            return;
        }
        // Starts 2 units above the thief, or above its own place when he is gone, and gets a push
        // upwards as well.
        Object.Position = (thief.Live()?.Object.Live() ?? Object).Position + Toss;
        rigidbody.UsesGravity = true;
        rigidbody.IsKinematic = false;
        rigidbody.AddImpulse(Toss);
    }

    private void Uncover(Thief wearer, bool wasShot)
    {
        GadgetSlot? slot = wearer.gadgetWheel.SlotAt(wearer.disguiseIndex);
        // Counted only on a peer that has a local sniper, under the product id of the slot at the
        // thief's disguise index.
        if (wasShot && slot != null && gameController.localSniper != null)
            GamePlayer.IncrementDictionary(gameController.localSniper.gamePlayer.disguisesDestroyed, slot.productID, 1);

        // The signal of one that he took off himself comes back late: he may wear another by then, or be on a ride.
        bool wearsAnother = slot != null && slot.cookie != Object;
        // The animations are reset on every peer that sees him, but only his own peer makes his
        // controller leave the disguise.
        if (animOverrides.Length > 0 && !wearsAnother)
            wearer.ResetAnimatorOverrides();
        if (slot != null && !wearsAnother && wearer.isLocal)
            wearer.thiefController.Live()?.ExitDisguise();
    }
}
