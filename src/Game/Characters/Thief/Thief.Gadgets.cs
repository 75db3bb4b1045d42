namespace Heist;

// What a gadget does to its thief, on every peer.
public partial class Thief
{
    private const float DECOY_SETBACK = 2;
    private const float TUTORIAL_DECOY_ADVANCE = 6;
    private const float AIRDROP_PROP_TIME = 1.6f;
    private const float AIRDROP_CALL_TIME = 1.5f;
    private const float AIRDROP_FLIGHT_TIME = 1;

    /// <summary>Announces an activation, together with whatever flags are waiting to be sent.</summary>
    public void SetGadgetActive(GadgetActivationData data)
    {
        int bits = data.ToBits();
        short time = ((Fixed16)gameController.gameTimer).bits;
        long queued = (long)state.newFlags;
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

    [RemoteCall(RemoteSender.Owner)]
    public void rpcSetGadgetActiveAndApplyFlags(int gadBits, short timeBits, long data) =>
        rpcSetGadgetActiveAndApplyFlags3(gadBits, timeBits, data, (byte)linkType, diseaseHash);

    [RemoteCall(RemoteSender.Owner)]
    public void rpcSetGadgetActiveAndApplyFlags2(int gadBits, short timeBits, long data, byte link) =>
        rpcSetGadgetActiveAndApplyFlags3(gadBits, timeBits, data, link, diseaseHash);

    [RemoteCall(RemoteSender.Owner)]
    public void rpcSetGadgetActiveAndApplyFlags3(int gadBits, short timeBits, long data, byte link, int hash)
    {
        rpcApplyFlags3(data, link, hash);
        rpcSetGadgetActive(gadBits, timeBits);
    }

    [RemoteCall(RemoteSender.Owner)]
    public void rpcSetGadgetActive(int gadBits, short timeBits)
    {
        GadgetActivationData data = GadgetActivationData.FromBits(gadBits);
        if (gadgetWheel.SlotNamedBy(nameof(rpcSetGadgetActive), data.index) is not { } slot)
            return;

        if (data.active)
            seat.gadgetsUsed++;
        if ((slot.mode & GadgetMode.Transient) == 0)
            TrackLastingGadget(data, slot.constData.speedMul);
        if (data.active && slot.constData.everyone && (data.flags & GadgetActivationFlags.NoEveryone) == 0)
            ShareWithCrew(slot.constData);

        ApplyGadget(slot, data, data.GetSeed(gadBits), (float)Fixed16.FromBits(timeBits));
        TutorialRules.Raise(TutorialEvent.USED_GADGET);
    }

    [RemoteCall(RemoteSender.Owner)]
    public void rpcSelectSurprise(int index, int sIndex) => gadgetWheel.TakeSurprise(index, sIndex);

    [RemoteCall]
    public void rpcAddAdditionalGadget(string name, byte level, byte count, bool activate, RoomMessageInfo info = default)
    {
        if (!IsFromJudge(info))
            return;
        GadgetSlot?[] slots = gadgetWheel.slots;
        int index = Array.FindIndex(slots, kMaxGadgets, slot => slot != null && (slot.productID == name || slot.name == name));
        if (index >= 0)
        {
            slots[index]!.count += count;
        }
        else
        {
            index = Array.FindIndex(slots, kMaxGadgets, slot => slot is not { anyRemaining: true });
            if (index < 0 || Constants.FindGadget(name, level) is not { } gadget)
                return;
            slots[index] = new GadgetSlot(gadget, count);
        }

        if (thiefController != null && inGame && !slots[index]!.isActive)
            thiefController.ForceActivateGadget(index, GadgetActivationFlags.Additional);
    }

    public void DeployDecoy(CoverPoint cover, string assetName, int health, float duration, int quality)
    {
        float ahead = (TutorialRules.BeforeFirstThiefMatch ? TUTORIAL_DECOY_ADVANCE : 0) - DECOY_SETBACK;
        Vector3 place = cover.GetTauntPosition(gameController.floorLayers, 1) + cover.Object.Forward * ahead;
        SpawnInScene(
            assetName,
            place,
            cover.Object.Rotation,
            [health, duration, quality, maskInfo?.productID ?? "", seat.persona.suitColour]
        );
    }

    public IEnumerator DropParachutes(ParachuteGadgetData? pd)
    {
        GadgetSlot? slot = gadgetWheel.SlotAt(parachuteIndex);
        parachuteIndex = InvalidGadget;
        if (slot == null)
            yield break;

        if (pd == null)
        {
            Debug.LogErrorf("DropParachutes: {0} has no parachute gadget data", slot.name);
            yield break;
        }

        HoldProp(BoneRole.RightHand, assets.airdropTemplate, 0, AIRDROP_PROP_TIME);
        animator.SetBool(ThiefParam.kWalkieTalkie, true);
        AudioController audio = gameController.audio;
        audio.PlayAt(audio.dubBus, assets.airdropFlybyFoley, audio.Object.Position, SOUND_PRIORITY, 1);
        yield return Wait.Seconds(AIRDROP_CALL_TIME);
        animator.SetBool(ThiefParam.kWalkieTalkie, false);
        yield return Wait.Seconds(AIRDROP_FLIGHT_TIME);
        yield return Airdrop.Run(pd, parachuteOwnerNetID, parachuteOwnerSeed, parachuteOwnerTime, DropParachute, shy: true);
    }

    public void DropParachute(ParachuteGadgetData pd, ref short netID, int seed, float time, Vector3 spot)
    {
        SpawnBlock cargo = Airdrop.CargoBlock(pd, netID, pd.duration);
        cargo.AreaEffectHash = pd.areaEffectHash;
        cargo.ItemLevel = Dice.Range(pd.atLevelMin, pd.atLevelMax);
        Airdrop.Drop(pd, cargo, assets.parachuteTemplate, ref netID, seed, new Vector4(spot, time));
    }

    public void OnSpeedBoost() => PlayEffectEverywhere(EffectType.SpeedBoost);

    public void OnStaminaBoost() => PlayEffectEverywhere(EffectType.StaminaBoost);

    public void OnAdrenalineBoost(float mult)
    {
        adrenaline = MathF.Min(adrenaline + maxAdrenaline * mult, maxAdrenaline);
        PlayEffectEverywhere(EffectType.AdrenalineBoost);
    }

    [RemoteCall(RemoteSender.Owner)]
    public void rpcMoveSpeed(float speed, float dist)
    {
        seat.moveSpeeds.Add(speed);
        seat.moveDistances.Add(dist);
    }

    private void TrackLastingGadget(GadgetActivationData data, float speedMul)
    {
        if (data.active)
        {
            activeGadgets |= 1 << data.index;
            AddWalkRunMul(speedMul);
        }
        else if (IsGadgetActive(data.index))
        {
            activeGadgets &= ~(1 << data.index);
            SubWalkRunMul(speedMul);
        }
    }

    // Every peer gets the activation, so each hands the gadget round by itself.
    private void ShareWithCrew(GadgetData gadget)
    {
        foreach (Thief other in thieves)
        {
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
                stamina = MathF.Min(stamina + maxStamina * boost.modifier, maxStamina * Constants.Thief.defaultMaxStaminaBoostMult);
                break;
            case (GadgetTags.HotPants, _):
                state.Set(ThiefFlags.TrapImmune, active);
                break;
            case (GadgetTags.Emp, EMPGadgetData emp) when active:
                StartEmp(data.index, emp);
                break;
            case (GadgetTags.Jammer or GadgetTags.SoundJammer or GadgetTags.Launch or GadgetTags.Decoy, _)
                when RealtimeNetwork.IsMasterClient:
                SpawnRoomGadget(slot);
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
                (parachuteIndex, parachuteOwnerNetID, parachuteOwnerSeed, parachuteOwnerTime) = (data.index, data.netID, seed, time);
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

    private static void Scale(ref float value, float factor, bool apply) => value = apply ? value * factor : value / factor;

    private SceneObject? Deploy(GadgetSlot slot, SpawnBlock block)
    {
        SceneObject? template = slot.asset;
        if (template == null)
            return null;

        using (block.Apply())
            return gameController.InstantiatePooled(template, Object.Position, Object.Rotation);
    }

    private void StartEmp(int index, EMPGadgetData emp)
    {
        empIndex = index;
        empTimer = empTime = emp.effectDuration;
        empRadius = emp.radius;
        HoldProp(BoneRole.RightHand, assets.EMPDeviceTemplate, 0, float.PositiveInfinity);
        Recycle(ref empFx);
        empFx = ShowFx(EffectType.EMP);
    }

    private void SpawnRoomGadget(GadgetSlot slot)
    {
        GadgetData gadget = slot.constData;
        string assetName = slot.assetName!;
        if (gadget.tag == GadgetTags.Decoy)
        {
            CoverPoint? cover = thiefController != null && coverPoint != null ? coverPoint : CoverPoint.FindClosest(Object.Position);
            if (cover != null)
                DeployDecoy(cover, assetName, gadget.health, slot.duration, (int)gadget.quality);
        }
        else if (gadget.tag != GadgetTags.Launch)
        {
            SpawnInScene(assetName, Object.Position, Object.Rotation, [slot.duration, (int)gadget.quality]);
        }
        else if (gadget is RPGGadgetData rocket && gameController.sniper != null)
        {
            Quaternion aim = Rotations.Look(gameController.sniper.Object.Position - damageBone.Position);
            object[] flight = [rocket.startSpeed, rocket.finalSpeed, rocket.accelerationTime, rocket.effectDuration, rocket.movementScale];
            SpawnInScene(assetName, damageBone.Position, aim, flight);
        }
    }

    private void SetDisguise(GadgetSlot slot, DisguiseGadgetData disguise, GadgetActivationData data, int seed)
    {
        slot.cookie = null;
        slot.duration = disguise.duration + PRandom.FloatRange(0, 1, ref seed);
        transformedCollider = null;
        disguiseIndex = InvalidGadget;
        _disguiseMoneyLeakRateMult = data.active ? disguise.disguiseMoneyDripMultiplier : 1;
        Scale(ref adrenalineGainMultiplier, disguise.adrenalineGainMultiplier, data.active);
        if (data.active)
        {
            disguiseIndex = data.index;
            slot.cookie = Deploy(
                slot,
                new SpawnBlock
                {
                    NetID = data.netID,
                    Health = disguise.health,
                    Link = this,
                }
            );
            Wear(slot.cookie.Live()?.Get<DisguiseGadget>());
        }
        else
        {
            Hide(ThiefFlags.HideWholeBody, false, keepColliders: false);
            animator.SetBool(ThiefParam.kBarrelWalkID, false);
        }

        thiefController.Live()?.TakeCover(false);
    }

    private void Wear(DisguiseGadget? prop)
    {
        if (prop == null)
            return;

        prop.parentEffector = this;
        transformedCollider = prop.collision;
        if (prop.onHips)
            animator.SetBool(ThiefParam.kBarrelWalkID, true);
    }
}
