/*
 * Takes the thief through being knocked out, revived and put back on its feet. AckKnockedOut
 * chooses the affliction by the state of the ragdoll and drops whatever the thief was preparing.
 * Revive sends rpcRevive to all peers, where the body goes back from ragdoll to animator and the
 * Injured flag is set. OnStandUp clears that flag, and OnFinishStandingUp sends the controller to
 * cover.
 */
using static Heist.ThiefAffliction;

namespace Heist;

// Stunned, knocked out, and on its feet again.
public partial class Thief
{
    public readonly ThiefAffliction affliction = new();

    private float _stunnedTime;
    private SceneObject? injuredFx;

    public ThiefEvent? OnThiefRevived { get; set; }
    public bool AnyAffliction => affliction.Current != Affliction.None;
    public bool isRecovering => affliction.Current == Affliction.Recover;
    public bool isStandingUp => affliction.Current == Affliction.StandUp || affliction.Resolved == Affliction.StandUp;
    public bool isStunned => _stunnedTime > 0;

    private Vector3 injuredFxPosition => headBone.ToWorldPoint(new Vector3(-0.3f, 0.3f, 0));

    public void InitAffliction() => affliction.Clear();

    public void AckKnockedOut()
    {
        if (ragdoll.sleeping)
            affliction.StandUp();
        else
            affliction.KnockDown();

        HideAll(false);
        // The running preparation is animated with its negated choice, so this has to come before
        // prepChoice is set to zero.
        if (prepChoice >= PREP_THROW_RIGHT)
            AnimatePreparation(-prepChoice);
        prepChoice = 0;
        speed = default;
        // What follows needs a controller; a thief without one has only its body and affliction
        // updated.
        if (thiefController == null)
            return;

        if (ragdoll.sleeping)
            SetPanic(true);
        thiefController.KnockedOut();
    }

    public void Revive()
    {
        if (inGame)
            roomView.Call(nameof(rpcRevive), RoomTargets.All);
    }

    [RemoteCall]
    public void rpcRevive()
    {
        // The flag that would end the cloud is wiped with the others.
        state.ForceExitGroundhog();
        DestroyDisease();
        HideAll(false);
        DestroyProp();
        Object.Get<Body>()?.IsKinematic = true;
        // An effect that is already there is kept, so a second revival does not add another.
        if (injuredFx == null && assets.injuredFxTemplate != null)
            injuredFx = gameController.InstantiatePooled(assets.injuredFxTemplate, injuredFxPosition, Quaternion.Identity);

        animator.Enabled = true;
        animator.SetBool(ThiefParam.kDeathID, false);
        if (ragdoll.awake)
            LeaveRagdoll();

        thiefController.Live()?.OnRevived();
        state.Set(ThiefFlags.Injured, true);
        // Asks for the flags to be sent, now that Injured is among them.
        state.flushFlags = true;
        ground.Reset();
    }

    public void OnRecover() => Revive();

    public void OnStandUp() => state.Set(ThiefFlags.Injured, false);

    public void OnFinishStandingUp()
    {
        if (thiefController != null)
        {
            thiefController.TravelToClosestCover();
            return;
        }

        Debug.LogError("Standing up with no valid controller");
        Debug.Infof("{0} FinishStandingUp", Object.Name);
    }
}
