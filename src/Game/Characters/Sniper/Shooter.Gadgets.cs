/*
 * Switches the gadgets of the sniper's wheel on and off and tells the other peers. ActivateGadget
 * and DeactivateGadget put each change between a Begin and an End call of GadgetAgentAux, fit or
 * remove the rifle mod, and finish with the subclass's hook. SetGadgetActive sends the record as
 * bits, and rpcSetGadgetActive unpacks it on each peer and starts the parachutes where the gadget
 * has them.
 */
namespace Heist;

public partial class Shooter
{
    public const int kScopeSlot = 0;
    public const int kAmmoSlot = 1;
    public const int kTrapSlot = 2;
    public const int kMaxGadgets = 3;

    /// <summary>In place of a wheel index: no gadget is loaded.</summary>
    public const byte PLAIN_BULLET = 255;

    /// <summary>
    /// Wheel index of the ammunition or trap that ActivateGadget loaded; it begins as PLAIN_BULLET.
    /// </summary>
    protected byte _impact = PLAIN_BULLET;

    public GadgetWheel gadgetWheel { get; private set; } = new(kMaxGadgets);

    public GadgetSlot? GetGadget(int index) => gadgetWheel.SlotAt(index);

    public virtual void ActivateGadget(int index, GadgetActivationFlags flags)
    {
        // The prize is settled and sent before the activation, so that the others are told of it
        // first. An empty slot or a negative result sends nothing.
        if (GetGadget(index)?.SelectSurprise(-1) is >= 0 and var prize)
            SelectSurprise(index, prize);

        GadgetActivationData data = Loadout.Activation(index, true, flags);
        if (GadgetAgentAux.BeginActivateGadget(this, data, 1) is { } slot)
        {
            GadgetData gadget = slot.constData;
            // Each parachute needs two ids, one for the cargo and one for itself, so three
            // parachutes reserve six. This must precede EndActivateGadget, which is given the
            // record.
            if (gadget is ParachuteGadgetData { tag: GadgetTags.Parachute } drop)
                data.netID = gameController.AllocNetID(2 * drop.numLaunched);
            if (gadget.type is GadgetType.Ammo or GadgetType.Trap)
                _impact = (byte)index;
            GadgetAgentAux.EndActivateGadget(this, slot, data);
            FitMod(gadget);
        }

        // The hook runs even when Begin returned no slot.
        OnGadgetActivated(index);
    }

    public virtual void DeactivateGadget(int index)
    {
        GadgetActivationData data = Loadout.Activation(index, false, GadgetActivationFlags.None);
        if (GadgetAgentAux.BeginDeactivateGadget(this, data, 1) is { } slot)
        {
            // Read before EndDeactivateGadget, so that the mod removed belongs to the gadget that
            // was active, whatever that call does to the slot.
            GadgetData gadget = slot.constData;
            GadgetAgentAux.EndDeactivateGadget(this, slot, data);
            if (gadget is SniperGadgetData { mod: { } mod })
                rifle?.RemoveMod(mod);
        }

        OnGadgetDeactivated(index);
    }

    public virtual void SelectSurprise(int index, int sIndex) =>
        roomView.Call(nameof(rpcSelectSurprise), RoomTargets.Others, index, sIndex);

    public virtual void SetGadgetActive(GadgetActivationData data)
    {
        // A landed shot is activated on every peer; once is enough to tell them.
        if (isLocal)
            roomView.Call(nameof(rpcSetGadgetActive), RoomTargets.All, data.ToBits(), ((Fixed16)gameController.gameTimer).bits);
    }

    [RemoteCall]
    public void rpcSelectSurprise(int index, int sIndex) => gadgetWheel.TakeSurprise(index, sIndex);

    [RemoteCall]
    public void rpcSetGadgetActive(int gadBits, short timeBits)
    {
        var data = GadgetActivationData.FromBits(gadBits);
        GadgetSlot? slot = gadgetWheel.SlotNamedBy(nameof(rpcSetGadgetActive), data.index);
        // The sniper's own peer skips Follow, and elsewhere Follow must accept the record. The
        // order of the tests lets only active parachute records reach it.
        if (
            data.active
            && slot?.constData is ParachuteGadgetData { tag: GadgetTags.Parachute } drop
            && (isLocal || gadgetWheel.Follow(data))
        )
        {
            // Seed and time both come from the message, not from the receiving peer, so a late
            // arrival still computes the same drops.
            StartRoutine(DropParachutes(drop, data.netID, data.GetSeed(gadBits), (float)Fixed16.FromBits(timeBits)));
        }
    }

    protected abstract void OnGadgetActivated(int index);

    protected abstract void OnGadgetDeactivated(int index);

    /// <summary>Ammunition has struck, or a trap lies. One that flies into the sky, or a trap that meets a thief, is kept.</summary>
    protected virtual void OnLoadSpent(GadgetSlot slot) { }

    private static IEnumerator DropParachutes(ParachuteGadgetData gadget, short netID, int seed, float time)
    {
        // Run does not wait before its first drop, so this delays the whole series: three
        // parachutes fall at about 0.5, 1 and 1.5 seconds.
        yield return Wait.Seconds(Airdrop.INTERVAL);
        yield return Airdrop.Run(gadget, netID, seed, time, DropParachute);
    }

    private static void DropParachute(ParachuteGadgetData gadget, ref short netID, int seed, float time, Vector3 spot)
    {
        // The block must be built before Drop, which moves netID on.
        SpawnBlock cargo = Airdrop.CargoBlock(gadget, netID, gadget.duration);
        Airdrop.Drop(gadget, cargo, GameController.assets.trapParachuteTemplate, ref netID, seed, new Vector4(spot, time));
    }

    private void FitMod(GadgetData gadget)
    {
        // On other peers a human sniper has no rifle, so there is nothing to fit.
        if (rifle == null || gadget is not SniperGadgetData { mod: { } mod })
            return;

        if ((gadget.mode & GadgetMode.Transient) != 0)
            rifle.AddTransientMod(mod);
        else
            rifle.AddMod(mod);
        if (mod.autofire)
            shotCount = 0;
    }
}
