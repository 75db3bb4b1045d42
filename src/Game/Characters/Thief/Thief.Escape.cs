namespace Heist;

// Getting up again, and getting away.
public partial class Thief
{
    private const float WALKABLE_REACH = 2;

    /// <summary>From the middle of a plank or a zip line to firm ground.</summary>
    private const float FOOTHOLD_REACH = 20;

    public void Revive()
    {
        if (inGame)
            roomView.Call(nameof(rpcRevive), RoomTargets.All);
    }

    public void SetEscaped()
    {
        if (inGame)
            roomView.Call(nameof(rpcSetEscaped), RoomTargets.All);
    }

    [RemoteCall(RemoteSender.Owner)]
    public void rpcRevive()
    {
        // The flag that would end the cloud is wiped with the others.
        state.ForceExitGroundhog();
        DestroyDisease();
        HideAll(false);
        DestroyProp();
        Object.Get<Body>().Live()?.IsKinematic = true;
        if (injuredFx == null && assets.injuredFxTemplate != null)
            injuredFx = gameController.InstantiatePooled(assets.injuredFxTemplate, injuredFxPosition, Quaternion.Identity);

        animator.Enabled = true;
        animator.SetBool(ThiefParam.kDeathID, false);
        if (ragdoll.awake)
            LeaveRagdoll();

        state.Set(ThiefFlags.Injured, true);
        state.flushFlags = true;
        underGround = false;
        groundCheckTimer = 0;
        groundRestCount = 0;
    }

    /// <summary>The master client alone counts the escapes that an exit has left.</summary>
    [RemoteCall(RemoteSender.Owner)]
    public void rpcTryToEscape(int coverID)
    {
        if (!RealtimeNetwork.IsMasterClient)
            return;

        CoverPoint? exit = CoverPoint.Find(coverID);
        if (exit == null || exit.escapesRemaining < 1)
        {
            roomView.Call(nameof(rpcFailEscape), RoomTargets.All, coverID);
            return;
        }

        exit.escapesRemaining--;
        roomView.Call(nameof(rpcDoEscape), RoomTargets.All, coverID);
    }

    [RemoteCall(RemoteSender.Master)]
    public void rpcDoEscape(int coverID)
    {
        thiefController.Live()?.OnArrivedFinalDestination();
        CoverPoint.CheckDisable(coverID);
    }

    [RemoteCall(RemoteSender.Master)]
    public void rpcFailEscape(int coverID)
    {
        if (thiefController != null)
        {
            SetCrouch(false);
            thiefController.Arrived();
        }

        CoverPoint.CheckDisable(coverID);
    }

    [RemoteCall(RemoteSender.Owner)]
    public void rpcSetEscaped()
    {
        if (!inGame)
            return;

        if (thiefController != null)
        {
            thiefController.CancelAllEffects(false);
            detonator.Live()?.ClearCharges();
            DeactivateAllGadgets(thiefController);
            gameController.ThiefEscaped(pawnID, stolenMoney);
        }

        PlayAt(escapeFoley, Object.Position);
        Vanish();
        escaped = true;
        ShowSprite(DamagePopup.SpriteType.Escaped);
    }

    private void LeaveRagdoll()
    {
        bool faceDown = ragdoll.Sleep() < 0;
        RagdollBone hips = ragdoll.bones[RAGDOLL_HIPS];

        // Blown off a roof or into the water, a thief is as lost as under the ground, and gets up about where it stood.
        if (underGround || !Nav.Sample(hips.sleepPosition, WALKABLE_REACH, out _))
            hips.sleepPosition = Nav.Sample(Object.Position, FOOTHOLD_REACH, out Vector3 foothold) ? foothold : Object.Position;
        else
            Object.Position = hips.sleepPosition;

        animator.SetTrigger(faceDown ? ThiefParam.kFaceDown : ThiefParam.kFaceUp);
        animator.Advance(1);
    }

    private void Vanish()
    {
        Recycle(ref boogieFxInstance);
        Recycle(ref antidoteFX);
        Recycle(ref injuredFx);
        DestroyDisease();
        DestroyProp();
        EnableColliders(false);
        characterRenderer.Enabled = false;
        maskRenderer.Live()?.Enabled = false;
        _bagComponent.Live()?.ShowMoneyDrip(false);
        _bagComponent.Live()?._renderer.Enabled = false;
        animator.Enabled = false;
    }
}
