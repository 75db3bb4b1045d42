/*
 * Shows lasting effects on the thief as their flags rise and fall. ShowAfflictions and ShowDisease
 * take a FlagChange, start sprites, effects and statistics on the rise, and undo the effects on
 * the fall. The scene objects they make are kept in fields so that Recycle can find them later.
 * Freezing goes through HoldStill, which the tutorial also uses to stop the thief without any ice.
 */
namespace Heist;

// Ice, disease, the dance and the antidote.
public partial class Thief
{
    public SceneObject? disease;

    private float _boogieStartTime;
    private Fixed16 preFrozenSpeed;
    private SceneObject? boogieFxInstance;
    private SceneObject? antidoteFX;

    /// <summary>Stops the local player's thief in mid-stride while the tutorial explains something.</summary>
    public static void TutorialFreeze(bool freeze) => GameController.instance.Live()?.localThief.Live()?.thief.HoldStill(freeze);

    public void CreateDisease(int hash)
    {
        // His own peer names it, and it is catching: a bomb must not be.
        if (AreaEffect.FindDef(hash) is not { type: AreaEffectType.Disease } def)
            return;

        // Hash, multiplier and link are in force while the trigger is created, and the using ends
        // them right after. The scale from def.custom can only follow once the instance exists.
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

        // The guard above keeps a second dance from moving the start time while one is running.
        _boogieStartTime = gameController.gameTimer;
        state.Set(ThiefFlags.Boogie, true);
    }

    public void EndBoogie()
    {
        state.Set(ThiefFlags.Boogie, false);
        if (isBoogieing)
            seat.boogieTime += gameController.gameTimer - _boogieStartTime;
    }

    private void ShowAfflictions(FlagChange change)
    {
        // Rose is tested first, so Changed in the next branch can only mean that the flag fell.
        // The antidote and the disease follow the same pattern.
        if (change.Rose(ThiefFlags.Frozen))
            Freeze();
        else if (change.Changed(ThiefFlags.Frozen))
            Thaw();

        if (Mirror(change, ThiefFlags.Boogie, ThiefParam.kBoogie))
            ShowBoogie(change.Has(ThiefFlags.Boogie));
        if (change.Rose(ThiefFlags.Poisoned))
            Announce(DamagePopup.SpriteType.Poisoned, AreaEffectType.Poison);
        if (change.Rose(ThiefFlags.TrapImmune))
            ShowSprite(DamagePopup.SpriteType.trapAvoid);

        if (change.Rose(ThiefFlags.Antidoted))
            antidoteFX = ShowFx(EffectType.Antidote);
        else if (change.Changed(ThiefFlags.Antidoted))
            Recycle(ref antidoteFX);
    }

    private void Freeze()
    {
        HoldStill(true);
        SwitchShader(ThiefShaderMode.Frozen);
        ShowFx(EffectType.Frozen);
        Announce(DamagePopup.SpriteType.Frozen, AreaEffectType.Freeze);
    }

    /// <summary>
    /// Movement comes back first, then the flags are marked for a flush and the frozen state is
    /// left, and last the ordinary shader returns.
    /// </summary>
    private void Thaw()
    {
        HoldStill(false);
        state.flushFlags = true;
        state.ForceExitFreeze();
        ResetShader();
    }

    private void HoldStill(bool hold)
    {
        // A body that was blown over while frozen stays with its ragdoll until it is revived.
        animator.Enabled = !hold && !ragdoll.awake;
        // The speed is saved before it is zeroed; the other way round, a thaw would restore zero.
        // A thief held at speed 4 gets 4 back on release.
        if (hold)
            preFrozenSpeed = speed;
        speed = hold ? default : preFrozenSpeed;
    }

    private void ShowBoogie(bool dancing)
    {
        // Ending only removes the effect. The statistic is reported on the start alone, so a dance
        // counts once.
        if (!dancing)
        {
            Recycle(ref boogieFxInstance);
            return;
        }

        if (boogieFxInstance == null)
            boogieFxInstance = SpawnSnapped(assets.boogieFxTemplate, Object);
        StatHelper.ReportEffectStat(gameController, AreaEffectType.Boogie, this);
    }

    private void ShowDisease(FlagChange change, int hash)
    {
        if (change.Rose(ThiefFlags.Diseased))
        {
            Announce(DamagePopup.SpriteType.Diseased, AreaEffectType.Disease);
            // The trigger may already exist, and a second one would overwrite the only reference
            // to the first.
            if (disease == null)
                CreateDisease(hash);
        }
        else if (change.Changed(ThiefFlags.Diseased))
        {
            DestroyDisease();
        }
    }

    private void Announce(DamagePopup.SpriteType sprite, AreaEffectType status)
    {
        ShowSprite(sprite);
        StatHelper.ReportEffectStat(gameController, status, this);
    }
}
