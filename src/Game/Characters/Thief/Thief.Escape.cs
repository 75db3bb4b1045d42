/*
 * Lets a thief leave through an exit. A request goes to rpcTryToEscape, where the master client
 * grants or refuses it and tells every peer; the peer that holds the thief's controller then acts
 * on the answer. SetEscaped is the second stage: its remote call cleans up, makes the thief vanish
 * everywhere and raises OnThiefEscaped.
 */
namespace Heist;

public partial class Thief
{
    public FoleyAsset? escapeFoley;

    private bool _escaped;

    public ThiefEvent? OnThiefEscaped { get; set; }

    public bool escaped
    {
        get => _escaped;
        set
        {
            if (_escaped == value)
                return;

            _escaped = value;
            if (value)
                OnThiefEscaped?.Invoke();
        }
    }

    public void SetEscaped()
    {
        if (inGame)
            roomView.Call(nameof(rpcSetEscaped), RoomTargets.All);
    }

    /// <summary>The master client alone counts the escapes that an exit has left.</summary>
    [RemoteCall]
    public void rpcTryToEscape(int coverID)
    {
        if (!RealtimeNetwork.IsMasterClient)
            return;

        var exit = CoverPoint.Find(coverID);
        if (exit == null || exit.escapesRemaining < 1)
        {
            roomView.Call(nameof(rpcFailEscape), RoomTargets.All, coverID);
            return;
        }

        // Taken off before the answer goes out: with 1 left, the first request brings it to 0 and
        // the next one is refused.
        exit.escapesRemaining--;
        roomView.Call(nameof(rpcDoEscape), RoomTargets.All, coverID);
    }

    [RemoteCall]
    public void rpcDoEscape(int coverID)
    {
        // He may have been blown away from it since he asked.
        if (inCover && coverPoint.Live()?.type == CoverType.FinalDestination)
            thiefController.Live()?.OnArrivedFinalDestination();
        CoverPoint.CheckDisable(coverID);
    }

    [RemoteCall]
    public void rpcFailEscape(int coverID)
    {
        if (thiefController != null)
        {
            SetCrouch(false);
            thiefController.OnEscapeRefused();
        }

        CoverPoint.CheckDisable(coverID);
    }

    [RemoteCall]
    public void rpcSetEscaped()
    {
        if (!inGame)
            return;

        if (thiefController != null)
        {
            thiefController.CancelAllEffects(false);
            DeactivateAllGadgets(thiefController);
            gameController.ThiefEscaped(pawnID, stolenMoney);
        }

        PlayAt(escapeFoley, Object.Position);
        // Must come before escaped is set, because rpcApplyFlags3 ignores flags for a thief who
        // has escaped, and the clearing in Vanish would do nothing.
        Vanish();
        escaped = true;
        ShowSprite(DamagePopup.SpriteType.Escaped);
    }

    private void Vanish()
    {
        // Like one who dies, he takes all that his flags show with him; what his owner still sends of them comes too late.
        rpcApplyFlags((long)ThiefFlags.None);
        DestroyProp();
        detonator.Live()?.ClearCharges();
        // Clearing the flags may have turned colliders, mask, bag and animator on again, so they
        // are switched off only after it.
        EnableColliders(false);
        characterRenderer.Enabled = false;
        maskRenderer.Live()?.Enabled = false;
        _bagComponent.Live()?.ShowMoneyDrip(false);
        _bagComponent.Live()?._renderer.Enabled = false;
        animator.Enabled = false;
    }
}
