namespace Heist;

public partial class Thief
{
    private const int VIP_SUIT = -1000;
    private const int NO_COVER_ID = -1;

    // Places in the ragdoll's bone list.
    private const int RAGDOLL_HIPS = 0;
    private const int RAGDOLL_LEFT_SHIN = 2;
    private const int RAGDOLL_RIGHT_SHIN = 4;
    private const int RAGDOLL_CHEST = 5;
    private const int RAGDOLL_HEAD = 10;

    private static readonly BoneRole[] ragdollRoles =
    [
        BoneRole.Hips,
        BoneRole.LeftUpperLeg,
        BoneRole.LeftLowerLeg,
        BoneRole.RightUpperLeg,
        BoneRole.RightLowerLeg,
        BoneRole.Chest,
        BoneRole.LeftUpperArm,
        BoneRole.LeftLowerArm,
        BoneRole.RightUpperArm,
        BoneRole.RightLowerArm,
        BoneRole.Head,
    ];

    private bool maskReplacesHead => maskAsset != null && !maskAsset.showHead;

    public void SetupGadgetWheel() => gadgetWheel = Loadout.BuildWheel(seat, kMaxGadgets + kMaxAdditionalGadgets);

    public void SetupBag()
    {
        SceneObject? template = bagInfo == null ? null : gameController.FetchBagTemplate(bagInfo.prefabName);
        if (template == null)
        {
            Debug.LogError("SetupBag - Thief bag is unspecified");
            return;
        }

        _bagBone = template.Clone();
        _bagComponent = _bagBone.Get<ThiefBag>()!;
        _bagComponent.AttachTo(bagAttachmentBone, this);
        animator.Wear(_bagComponent._renderer);
        _bagComponent._collider.Enabled = Constants.GameGlobals.BagShotsAllowed;
        if (Constants.GameGlobals.BagShotsAllowed)
            colliders.Add(new CollidingPart(_bagComponent._collider, upperBody: true));
    }

    public void SetupMask()
    {
        if (string.IsNullOrEmpty(maskInfo?.asset))
            return;

        maskAsset = gameController.FetchMaskAsset(maskInfo.asset);
        if (maskAsset == null)
        {
            Debug.LogErrorf("Start: failed to load mask asset: {0}", maskInfo.asset);
            return;
        }

        var mask = new SceneObject(maskInfo.productID) { Layer = Object.Layer };
        Material material = maskAsset.baseMaterial.Copy();
        material.MainTexture = maskAsset.texture;
        maskRenderer = mask.Add(
            new SkinnedRenderer
            {
                Mesh = maskAsset.mesh,
                Material = material,
                CastsShadow = false,
            }
        );
        InitialiseAnimationOverrides(maskAsset);
        maskFoley = maskAsset.foley;
        TransformAux.SnapToParent(mask, headBone);
        animator.Wear(maskRenderer);
        _concealmentMask.Z = maskReplacesHead ? 1 : 0;
    }

    public void InitialiseAnimationOverrides(MaskAsset asset)
    {
        _animOverrideController = new OverrideMachine(animator.Machine!);
        animator.Machine = _animOverrideController;
        animator.SetInt(ThiefParam.kDistChoiceID, -1);
        _animBasicOverrides = new AnimationClipOverrides(_animOverrideController.OverrideCount);
        _animOverrideController.ReadOverrides(_animBasicOverrides);
        Override(_animBasicOverrides, asset.animOverrides);
        _animExtendedOverrides = new AnimationClipOverrides(_animBasicOverrides);
    }

    /// <summary>Lays a disguise's clips over the mask's.</summary>
    public void SetAnimatorOverrides(AnimPair[] pairs)
    {
        if (_animBasicOverrides == null)
            return;

        _animExtendedOverrides = new AnimationClipOverrides(_animBasicOverrides);
        Override(_animExtendedOverrides, pairs);
    }

    public void ResetAnimatorOverrides()
    {
        if (_animBasicOverrides != null)
            Override(_animBasicOverrides, null);
    }

    public void PrepareRagdoll()
    {
        foreach (BoneRole role in ragdollRoles)
            AddRagdollBone(animator.Bone(role)!);
        ragdoll.leftLeg = ragdoll.bones[RAGDOLL_LEFT_SHIN];
        ragdoll.rightLeg = ragdoll.bones[RAGDOLL_RIGHT_SHIN];
        ragdoll.head = ragdoll.bones[RAGDOLL_HEAD];
        if (_bagBone == null)
            return;

        AddRagdollBone(_bagBone);
        _bagBone.Get<LimbJoint>().Live()?.Connected = ragdoll.rigidbodies[RAGDOLL_CHEST];
    }

    public void InitAffliction() => affliction.Clear();

    /// <summary>Gives the thief its driver on the peer that owns it, at the start or when a seat changes hands.</summary>
    public void AddController()
    {
        GamePlayer? owner = GamePlayer.FindPlayerWithPawnID(pawnID);
        if (owner != null)
        {
            stamina = maxStamina = owner.persona.stamina;
            if (owner.isYou)
                AddPlayerController();
            else
                AddBotController(owner);
        }

        gameController.AcquireLease(NO_COVER_ID, pawnID);
        if (thiefController == null)
            return;

        if (gameController.state < GameState.Play)
            coverPoint = gameController.thiefSpawnPoints[seat.persona.index].Get<CoverPoint>();
        else
            thiefController.TravelToClosestCover();
    }

    private static Colour SuitColourOf(int index) =>
        index switch
        {
            VIP_SUIT => Constants.Thief.VIPSuitColour,
            >= 0 => Constants.ClanColours[Math.Min(index, Constants.ClanColours.Count - 1)].Suit,
            _ => Constants.Thief.suitColour,
        };

    private static Bag BagOf(in MatchPersona persona)
    {
        var built = new Bag();
        Constants.FindThiefBag(persona.gearID)?.CalculateBagStats(ref built);
        foreach (string id in persona.gearMods ?? [])
        {
            if (string.IsNullOrEmpty(id))
                continue;

            if (Constants.FindBagMod(id) is { } mod)
                mod.ApplyModToBag(ref built);
            else
                Debug.LogErrorf("FindBagMod {0} failed", id);
        }

        return built;
    }

    private bool TakeSeat()
    {
        if (roomView.InstantiationData is not [int playerID, ..])
        {
            Debug.LogError("Thief Start - plexoView instantiationData is null");
            return false;
        }

        gamePlayer = gameController.AddThief(this, playerID)!;
        if (gamePlayer != null)
            return true;

        Debug.LogError("Thief Start - Unable to add thief, gameplayer is null");
        Debug.Infof("{0}", playerID);
        return false;
    }

    private void ReadPersona()
    {
        MatchPersona persona = seat.persona;
        persona.SetDevName(Object);
        maskInfo = Constants.FindMask(persona.maskID);
        bagInfo = Constants.FindThiefBag(persona.gearID);
        health = maxHealth = persona.health;
        maxAdrenaline = persona.maxAdrenaline;
        _moneyLeakRate = persona.moneyLeakRate;
        stolenMoney = persona.stolenMoney;
        customers = persona.customers;
        displayStamina = (int)persona.stamina;
        _suitColour = SuitColourOf(persona.suitColour);
    }

    private void Override(AnimationClipOverrides overrides, AnimPair[]? pairs)
    {
        foreach (AnimPair pair in pairs ?? [])
            overrides[pair._from] = pair._to;
        _animOverrideController!.ApplyOverrides(overrides);
    }

    private void AddRagdollBone(SceneObject bone)
    {
        ragdoll.bones.Add(new RagdollBone { transform = bone });
        if (bone.Get<Body>() is var body && body != null)
            ragdoll.rigidbodies.Add(body);
        if (bone.Get<LimbJoint>() is var joint && joint != null)
            ragdoll.joints.Add(joint);
    }

    private void AddPlayerController()
    {
        PlayerProfile profile = PlayerProfile.instance!;
        bag = profile.upgradedBag;
        maskInfo = profile.WornMask ?? maskInfo;
        thiefController = gameController.localThief = Object.Add(new ThiefPlayer { thief = this });
    }

    /// <summary>The timers that would have ended these ran on the peer that has gone.</summary>
    private void DropOwnersTimedFlags()
    {
        const ThiefFlags Afflictions =
            ThiefFlags.Frozen | ThiefFlags.Poisoned | ThiefFlags.Caltrops | ThiefFlags.Boogie | ThiefFlags.Antidoted;
        state.Set(Afflictions | ThiefState.WorkingMask | ThiefState.TauntingMask, false);
        SetDiseased(false, 0);
    }

    private void AddBotController(GamePlayer owner)
    {
        bag = BagOf(owner.persona);
        ThiefBot bot = Object.Add(new ThiefBot { thief = this });
        thiefController = bot;
        if (alreadyInitialized)
        {
            staminaDrainModifier = jumpStaminaDrainModifier = 1;
            if (bot.GetGadget(disguiseIndex) is { } disguise && (disguise.mode & GadgetMode.Timeboxed) != 0)
                bot.ExitDisguise();
            if (isGroundHoggin)
                bot.ExitGroundhog();
            if (isAlive)
                DropOwnersTimedFlags();
        }

        bot.SetThiefBotDef(owner.persona.botDef as ThiefBotDef ?? Constants.Thief.FindBotDefForRank(owner.persona.rank));
        if (bot.def != null)
            owner.persona.BecomeRobotic(bot.def);
        else
            Debug.LogErrorf("FindBotDefForRank {0} failed", owner.persona.rank);

        if (!isAlive)
            bot.ClearAll();
    }
}
