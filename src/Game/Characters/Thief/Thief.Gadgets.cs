/*
 * Carries a gadget's activation from one peer to the others and plays its effect on this thief
 * there. SetGadgetActive packs the activation and sends it in one message with the flag, link and
 * disease changes still waiting; the receivers that take those changes end in rpcSetGadgetActive.
 * That method asks the gadget wheel, updates the activeGadgets mask and the walking speed, may
 * hand the gadget to the crew, and goes on to ApplyGadget, which picks the effect by the slot's
 * tag and data type. SetupGadgetWheel must run first, since the receivers read the wheel without a
 * null check.
 */
namespace Heist;

// What a gadget does to its thief, on every peer.
public partial class Thief
{
    public const int kMaxGadgets = 3;
    /// <summary>
    /// Additional slots follow the thief's own in the same array: indices 0 to 2 are the own ones,
    /// 3 to 11 the additional ones, so a search for an additional slot starts at kMaxGadgets.
    /// </summary>
    public const int kMaxAdditionalGadgets = 9;
    public const int InvalidGadget = -1;

    /// <summary>
    /// Holds one bit per wheel slot; rpcSetGadgetActive leaves transient gadgets out of it.
    /// </summary>
    public int activeGadgets;

    public GadgetWheel gadgetWheel { get; private set; } = null!;
    public bool isUsingGadget => parachuteIndex >= 0 || empIndex >= 0 || state.PrepAnyGadget;

    public void SetupGadgetWheel() => gadgetWheel = Loadout.BuildWheel(seat, kMaxGadgets + kMaxAdditionalGadgets);

    /// <summary>
    /// The shift binds tighter than the and: with slots 0 and 2 on, the mask is 5, and index 2
    /// tests 5 &amp; 4, which is not zero.
    /// </summary>
    public bool IsGadgetActive(int index) => (activeGadgets & 1 << index) != 0;

    /// <summary>Announces an activation, together with whatever flags are waiting to be sent.</summary>
    public void SetGadgetActive(GadgetActivationData data)
    {
        int bits = data.ToBits();
        short time = ((Fixed16)gameController.gameTimer).bits;
        long queued = (long)state.newFlags;
        // The fullest message is tested first. If both hash and link have changed, only the third
        // variant carries both; testing the link first would leave the hash behind.
        if (diseaseHash != newDiseaseHash)
            roomView.Call(nameof(rpcSetGadgetActiveAndApplyFlags3), RoomTargets.All, bits, time, queued, (byte)newLinkType, newDiseaseHash);
        else if (linkType != newLinkType)
            roomView.Call(nameof(rpcSetGadgetActiveAndApplyFlags2), RoomTargets.All, bits, time, queued, (byte)newLinkType);
        else if (state.Changed)
            roomView.Call(nameof(rpcSetGadgetActiveAndApplyFlags), RoomTargets.All, bits, time, queued);
        else
            roomView.Call(nameof(rpcSetGadgetActive), RoomTargets.All, bits, time);
    }

    public void SelectSurprise(int index, int sIndex) => roomView.Call(nameof(rpcSelectSurprise), RoomTargets.Others, index, sIndex);

    public void AddAdditionalGadget(string name, byte level, byte count, bool activate) =>
        roomView.Call(nameof(rpcAddAdditionalGadget), RoomTargets.All, name, level, count, activate);

    /// <summary>
    /// The sender picks this form when link and hash have not changed, so the receiver fills in its
    /// own current values.
    /// </summary>
    [RemoteCall]
    public void rpcSetGadgetActiveAndApplyFlags(int gadBits, short timeBits, long data) =>
        rpcSetGadgetActiveAndApplyFlags3(gadBits, timeBits, data, (byte)linkType, diseaseHash);

    [RemoteCall]
    public void rpcSetGadgetActiveAndApplyFlags2(int gadBits, short timeBits, long data, byte link) =>
        rpcSetGadgetActiveAndApplyFlags3(gadBits, timeBits, data, link, diseaseHash);

    [RemoteCall]
    public void rpcSetGadgetActiveAndApplyFlags3(int gadBits, short timeBits, long data, byte link, int hash)
    {
        // The flags go first, so that the gadget acts on the state that was sent along with it.
        rpcApplyFlags3(data, link, hash);
        rpcSetGadgetActive(gadBits, timeBits);
    }

    [RemoteCall]
    public void rpcSetGadgetActive(int gadBits, short timeBits)
    {
        var data = GadgetActivationData.FromBits(gadBits);
        // An index without a slot ends here. On the local thief Follow is not called at all;
        // elsewhere it has to accept the activation before anything changes.
        if (gadgetWheel.SlotNamedBy(nameof(rpcSetGadgetActive), data.index) is not { } slot || !(isLocal || gadgetWheel.Follow(data)))
            return;

        if (data.active)
            seat.gadgetsUsed++;
        // A transient gadget sets no bit and changes no speed, so IsGadgetActive does not report
        // it and DeactivateAllGadgets passes it by.
        if ((slot.mode & GadgetMode.Transient) == 0)
            TrackLastingGadget(data, slot.constData.speedMul);
        if (data.active && slot.constData.everyone && (data.flags & GadgetActivationFlags.NoEveryone) == 0)
            ShareWithCrew(slot.constData);

        // The seed comes from the packed bits, which each receiver gets alike, and the time is the
        // sender's game timer, not the moment of arrival.
        ApplyGadget(slot, data, data.GetSeed(gadBits), (float)Fixed16.FromBits(timeBits));
        TutorialRules.Raise(TutorialEvent.USED_GADGET);
    }

    [RemoteCall]
    public void rpcSelectSurprise(int index, int sIndex) => gadgetWheel.TakeSurprise(index, sIndex);

    [RemoteCall]
    public void rpcAddAdditionalGadget(string name, byte level, byte count, bool activate)
    {
        GadgetSlot?[] slots = gadgetWheel.slots;

        // What is used up makes room: the next one may be of another level.
        int index = Array.FindIndex(slots, kMaxGadgets, slot =>
            slot is { anyRemaining: true } && (slot.productID == name || slot.name == name)
        );
        if (index >= 0)
        {
            // The slot keeps the level it has, and the level passed in is ignored: a count of 2
            // plus 1 becomes 3.
            slots[index]!.count += count;
        }
        else
        {
            // Matches an empty slot as well as a used-up one. If all the additional slots still
            // have something left, the gadget is dropped.
            index = Array.FindIndex(slots, kMaxGadgets, slot => slot is not { anyRemaining: true });
            if (index < 0 || Constants.FindGadget(name, level) is not { } gadget)
                return;
            slots[index] = new GadgetSlot(gadget, count);
        }

        if (thiefController != null && inGame && !slots[index]!.isActive)
            thiefController.ForceActivateGadget(index, GadgetActivationFlags.Additional);
    }

    /// <summary>
    /// Undoing divides by the same factor, so the caller must pass the same non-zero value both
    /// times: 1 becomes 0.5 with a factor of 0.5, and then 1 again.
    /// </summary>
    private static void Scale(ref float value, float factor, bool apply) => value = apply ? value * factor : value / factor;

    private void TrackLastingGadget(GadgetActivationData data, float speedMul)
    {
        if (data.active)
        {
            activeGadgets |= 1 << data.index;
            AddWalkRunMul(speedMul);
        }
        else if (IsGadgetActive(data.index))
        {
            // For index 3, a mask of 9 becomes 1. The check above keeps a repeated switch-off from
            // taking the speed factor away twice.
            activeGadgets &= ~(1 << data.index);
            SubWalkRunMul(speedMul);
        }
    }

    // Every peer gets the activation, so each hands the gadget round by itself.
    private void ShareWithCrew(GadgetData gadget)
    {
        foreach (Thief other in thieves)
        {
            // This is a plain call, not a room call: with four peers, sending it from each would
            // give every other thief four pieces in place of one.
            if (other != this)
                other.rpcAddAdditionalGadget(gadget.productID, (byte)gadget.level, 1, false);
        }
    }

    private void ApplyGadget(GadgetSlot slot, GadgetActivationData data, int seed, float time)
    {
        bool active = data.active;
        if (active && slot.tag is GadgetTags.StaminaEase or GadgetTags.DodgeEase or GadgetTags.HotPants)
            ShowFx(EffectType.Nimble);

        switch (slot.tag, slot.constData)
        {
            // The guard skips a change to the size the thief already has.
            case (GadgetTags.MiniMe, StatModifierGadgetData shrink) when active != isMiniMe:
                SetMiniMe(active ? data.index : InvalidGadget, shrink.modifier);
                break;
            case (GadgetTags.StaminaEase, StatModifierGadgetData ease):
                Scale(ref staminaDrainModifier, ease.modifier, active);
                break;
            case (GadgetTags.DodgeEase, StatModifierGadgetData ease):
                Scale(ref jumpStaminaDrainModifier, ease.modifier, active);
                break;
            case (GadgetTags.StaminaBoost, StatModifierGadgetData boost) when active:
                // With 80 of 100 stamina and a modifier of 0.5 the sum is 130, above the usual
                // maximum; the cap is maxStamina times the boost multiplier.
                stamina = MathF.Min(stamina + maxStamina * boost.modifier, maxStamina * Constants.Thief.defaultMaxStaminaBoostMult);
                break;
            case (GadgetTags.HotPants, _):
                state.Set(ThiefFlags.TrapImmune, active);
                break;
            case (GadgetTags.Emp, EMPGadgetData emp) when active:
                StartEmp(data.index, emp);
                break;
            case (GadgetTags.Jammer or GadgetTags.SoundJammer or GadgetTags.Launch or GadgetTags.Decoy, var gadget):
                // What is found on the way is never put into the level, and a peer could say without end that it was.
                float duration = slot.duration;
                if (RealtimeNetwork.IsMasterClient)
                    SpawnRoomGadget(gadget, duration);
                else if (data.index < kMaxGadgets)
                    gameController.AwaitGadget(gadget.assetName!, () => SpawnRoomGadget(gadget, duration));
                break;
            case (GadgetTags.Buddy, ParachuteGadgetData buddy) when active:
                Deploy(
                    slot,
                    new SpawnBlock
                    {
                        NetID = data.netID,
                        ItemLevel = Dice.Range(buddy.atLevelMin, buddy.atLevelMax),
                        Link = this,
                    }
                );
                break;
            case (GadgetTags.Parachute, _) when active:
                // From here on isUsingGadget is true, as it tests this index for zero or more.
                parachuteIndex = data.index;
                parachuteOwnerNetID = data.netID;
                parachuteOwnerSeed = seed;
                parachuteOwnerTime = time;
                StartRoutine(DropParachutes(slot.constData as ParachuteGadgetData));
                break;
            case (GadgetTags.Groundhog, GroundhogGadgetData burrow):
                SetBurrow(slot, burrow, data);
                break;
            case (GadgetTags.Disguise, DisguiseGadgetData disguise):
                SetDisguise(slot, disguise, data, seed);
                break;
        }
    }

    private SceneObject? Deploy(GadgetSlot slot, SpawnBlock block)
    {
        SceneObject? template = slot.asset;
        if (template == null)
            return null;

        // The block applies only while the object is being instantiated, and is taken back when
        // the using scope ends.
        using (block.Apply())
            return gameController.InstantiatePooled(template, Object.Position, Object.Rotation);
    }

    private void DeactivateAllGadgets(ThiefController controller)
    {
        for (int index = 0; index < gadgetWheel.slots.Length; index++)
        {
            // The bits are not cleared here; TrackLastingGadget does that when the deactivation
            // comes in.
            if (gadgetWheel.slots[index] != null && IsGadgetActive(index))
                controller.DeactivateGadget(index);
        }
    }
}
