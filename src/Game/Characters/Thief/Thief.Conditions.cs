namespace Heist;

// Changes of shape and state that gadgets and area effects bring about: size, disease, the dance, the burrow.
public partial class Thief
{
    /// <summary>Stops the local player's thief in mid-stride while the tutorial explains something.</summary>
    public static void TutorialFreeze(bool freeze) => GameController.instance.Live()?.localThief.Live()?.thief.HoldStill(freeze);

    public void ScaleBody(float scale)
    {
        bodyScale *= (Fixed16)scale;
        Object.LocalScale = new Vector3(MathF.Min((float)bodyScale, MAX_BODY_SCALE));
    }

    public void ScaleHead(float scale)
    {
        headScale *= (Fixed16)scale;
        ScaleHeadDisplay(MathF.Min((float)headScale, MAX_HEAD_SCALE));
    }

    /// <summary>The mask's object keeps its size; its shader inflates the mesh.</summary>
    public void ScaleHeadDisplay(float scale)
    {
        headBone.LocalScale = new Vector3(scale);
        if (maskRenderer == null)
            return;

        maskRenderer.Object.LocalScale = new Vector3(1 / scale);
        _maskMaterialProperties.Set(MESH_SCALE, scale);
        maskRenderer.SetProperties(_maskMaterialProperties);
    }

    public void ClearMiniMe()
    {
        if (!isMiniMe)
            return;

        miniMeIndex = InvalidGadget;
        bodyScale = headScale = (Fixed16)1;
        Object.LocalScale = Vector3.One;
        ScaleHeadDisplay(1);
        ShowFx(EffectType.MiniMeGrow);
    }

    [RemoteCall(RemoteSender.Owner)]
    public void rpcBigHead(int hash, bool big)
    {
        if (FindAreaEffect(hash) is not { } def)
            return;

        bigHeadCount += big ? 1 : -1;
        ScaleHead(big ? def.custom : 1 / def.custom);
        ShowFx(big ? EffectType.BigHeadInflate : EffectType.BigHeadDeflate);
        if (bigHeadCount < 0)
        {
            bigHeadCount = 0;
            Debug.LogError("Shrinking head too many times!");
        }

        SettleSize();
    }

    public void CreateDisease(int hash)
    {
        if (FindAreaEffect(hash) is not { } def)
            return;

        using (
            new SpawnBlock
            {
                AreaEffectHash = hash,
                Multiplier = 1,
                Link = this,
            }.Apply()
        )
        {
            disease = InstantiateAttachment(assets.diseaseTriggerTemplate, Object, true);
        }

        disease.Live()?.LocalScale = new Vector3(def.custom);
    }

    public void DestroyDisease() => Recycle(ref disease);

    public void StartBoogie()
    {
        if (isBoogieing)
            return;

        _boogieStartTime = gameController.gameTimer;
        state.Set(ThiefFlags.Boogie, true);
    }

    public void EndBoogie()
    {
        state.Set(ThiefFlags.Boogie, false);
        if (isBoogieing)
            seat.boogieTime += gameController.gameTimer - _boogieStartTime;
    }

    public void SetEnteringGroundhog(int index)
    {
        groundhogIndex = index;
        state.Set(ThiefFlags.EnteringGroundhog, true);

        // Digging in again cuts off the clip whose end would clear this, and no thief sets out while it is set.
        state.Set(ThiefFlags.ExitingGroundhog, false);
    }

    public void SetExitingGroundhog()
    {
        groundhogIndex = InvalidGadget;
        if (thiefController == null)
            return;

        ClearGroundHogFlags();
        state.Set(ThiefFlags.ExitingGroundhog, true);
    }

    /// <summary>An event of the burrowing clip, as is the next.</summary>
    public void OnHideBurrowingThief()
    {
        if (thiefController != null && inGroundhog)
            HideAll(true);
    }

    public void OnCompleteBurrowingAnimaton()
    {
        if (thiefController == null || !inGroundhog)
            return;

        state.Set(ThiefFlags.EnteringGroundhog, false);
        state.Set(ThiefFlags.UsingGroundhog, true);
    }

    /// <summary>An event of the emerging clip, as is the next.</summary>
    public void OnShowEmerging()
    {
        if (thiefController == null)
            return;

        if (inDisguise)
            HideAttachments(false);
        else
            HideAll(false);
    }

    public void OnCompleteEmergeAnimation()
    {
        if (thiefController != null && !inGroundhog)
            state.Set(ThiefState.BurrowingMask | ThiefFlags.ExitingGroundhog, false);
    }

    public void ForceExitGroundhog() => roomView.Call(nameof(rpcForceExitGroundhog), RoomTargets.All);

    [RemoteCall(RemoteSender.Owner)]
    public void rpcForceExitGroundhog() => thiefController.Live()?.ExitGroundhog();

    /// <summary>A thumper drives the thief out of the ground, or out of its disguise.</summary>
    public void Thump()
    {
        if (thiefController == null)
            return;

        if (state.MaskAny(ThiefState.BurrowingMask))
            thiefController.ExitGroundhog();
        else if (inDisguise && Constants.GameGlobals.thumpDisguises != 0 && !thiefController.DisguiseHas(DisguiseFlags.NoThump))
            thiefController.ExitDisguise();
        else
            return;

        ShowDamageEffect(DamagePopup.SpriteType.Thumped);
    }

    private static Constants.AreaEffectDef? FindAreaEffect(int hash)
    {
        if (Constants.areaEffects.TryGetValue(hash, out Constants.AreaEffectDef? def))
            return def;

        Debug.LogErrorf("Thief: unknown area effect {0}", hash);
        return null;
    }

    private void SetMiniMe(int index, float size)
    {
        miniMeIndex = index;
        ScaleBody(isMiniMe ? size : 1 / size);
        ScaleHead(isMiniMe ? 1 / size : size);
        ShowFx(isMiniMe ? EffectType.MiniMeShrink : EffectType.MiniMeGrow);
        SettleSize();
        thiefController.Live()?.TakeCover(false);
    }

    // Six fraction bits do not undo a product exactly; with no effect left the thief is its own size again.
    private void SettleSize()
    {
        if (isMiniMe || isBigheaded)
            return;

        bodyScale = headScale = (Fixed16)1;
        ScaleBody(1);
        ScaleHead(1);
    }

    private void SetBurrow(GadgetSlot slot, GroundhogGadgetData burrow, GadgetActivationData data)
    {
        if (slot.cookie != null || groundhogIndex == data.index)
        {
            slot.cookie = null;
            SetExitingGroundhog();
        }

        if (!data.active)
            return;

        SceneObject? template = slot.asset;
        if (template != null)
        {
            using (new SpawnBlock { Health = burrow.health, Link = this }.Apply())
                slot.cookie = InstantiateAttachment(template, Object, true);
            slot.cookie.Live()?.Get<GroundhogGadget>().Live()?.parentEffector = this;
        }

        groundhogSpeed = burrow.speed;
        hogginStaminaDrain = burrow.staminaDrain;
        SetEnteringGroundhog(data.index);
    }
}
