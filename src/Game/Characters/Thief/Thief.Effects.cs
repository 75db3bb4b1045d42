/*
 * Spawns the particles, pop-ups and sounds that belong to the thief. ShowFx picks template, life,
 * bone and sound for an effect type and leaves the work to SpawnFx; the remote calls bring the
 * same effects to every peer. Timed effects end by their own life, whereas those from SpawnSnapped
 * are given none and stay until their holder gives them up through Recycle or DestroyAttachment.
 */
namespace Heist;

// Effects, pop-ups and sounds around the thief.
public partial class Thief
{
    private const float MONEY_FX_LIFE = 2.1f;

    public SceneObject damageBone = null!;

    /// <summary>
    /// Offset in world space from the thief's root to damageBone, which makes the pop-ups start at
    /// the body and not at the feet.
    /// </summary>
    private Vector3 popupOffset => damageBone.Position - Object.Position;

    public override SceneObject? ShowFx(int effectType) => ShowFx((EffectType)effectType);

    public SceneObject? ShowFx(EffectType type)
    {
        const int chest = (int)BoneRole.Chest;
        GameAssets a = assets;
        // Entries with a null template only play their sound and return null, as does an unknown
        // type without any sound. EMP lives as long as empTimer has left, held at 0 or above
        // because the timer ends below zero.
        return type switch
        {
            EffectType.Heal => SpawnFx(a.healFxTemplate, a.healFxDuration, a.healFxBone),
            EffectType.HealthBoost => SpawnFx(a.healthBoostFxTemplate, a.healthBoostFxDuration, a.healthBoostFxBone),
            EffectType.AdrenalineBoost => SpawnFx(a.adrenalineBoostFxTemplate, a.adrenalineBoostFxDuration, a.adrenaliineBoostFxBone),
            EffectType.StaminaBoost => SpawnFx(a.staminaFxTemplate, a.staminaBoostFxDuration, a.staminaBoostFxBone),
            EffectType.Frozen => SpawnFx(a.frozenFxTemplate, a.frozenFxDuration, a.frozenFxBone, a.frozenImpactFoley),
            EffectType.MiniMeShrink => SpawnFx(
                a.miniMeShrinkTemplate,
                a.miniMeShrinkFxDuration,
                a.miniMeShrinkFxBone,
                a.miniMeShrinkFxFoley
            ),
            EffectType.MiniMeGrow => SpawnFx(a.miniMeGrowTemplate, a.miniMeGrowFxDuration, a.miniMeGrowFxBone, a.miniMeGrowFxFoley),
            EffectType.BigHeadInflate => SpawnFx(
                a.bigHeadInflateTemplate,
                a.bigHeadInflateFxDuration,
                a.bigHeadInflateFxBone,
                a.bigHeadInflateFxFoley
            ),
            EffectType.BigHeadDeflate => SpawnFx(
                a.bigHeadDeflateTemplate,
                a.bigHeadDeflateFxDuration,
                a.bigHeadDeflateFxBone,
                a.bigHeadDeflateFxFoley
            ),
            EffectType.Potion => SpawnFx(null, 0, chest, a.potionFoley),
            EffectType.Button => SpawnFx(null, 0, chest, a.buttonFoley),
            EffectType.EMP => SpawnFx(a.EMPTemplate, MathF.Max(empTimer, 0), a.EMPFxBone, a.EMPFxFoley),
            EffectType.Disguise => SpawnFx(null, 0, chest, a.disguiseFoley),
            EffectType.MoneyExplode => SpawnFx(a.moneyBagHitTemplate, MONEY_FX_LIFE, a.moneyBagHitFxBone, a.moneyBagHitFoley),
            EffectType.SpeedBoost => SpawnFx(a.speedFxTemplate, a.speedBoostFxDuration, a.speedBoostFxBone),
            EffectType.Antidote => SpawnFx(a.antidoteTemplate, a.antidoteFxDuration, a.antidoteFxBone, a.antidoteFoley),
            EffectType.AntidotePulse => SpawnFx(null, 0, chest, a.antidoteFoley),
            EffectType.Nimble => SpawnFx(a.nimbleFxTemplate, a.healFxDuration, a.healFxBone),
            _ => null,
        };
    }

    [RemoteCall]
    public void rpcPlayEffect(int effectType) => ShowFx(effectType);

    /// <summary>Shows an icon above the thief on every peer.</summary>
    public void ShowDamageEffect(DamagePopup.SpriteType t) => roomView.Call(nameof(rpcShowDamageEffect), RoomTargets.All, (int)t);

    /// <summary>
    /// The number comes from another peer, so one that names no sprite is dropped here before it
    /// reaches the pop-ups.
    /// </summary>
    [RemoteCall]
    public void rpcShowDamageEffect(int t)
    {
        if (Enum.IsDefined((DamagePopup.SpriteType)t))
            ShowSprite((DamagePopup.SpriteType)t);
    }

    private void PlayEffectEverywhere(EffectType type)
    {
        if (inGame)
            roomView.Call(nameof(rpcPlayEffect), RoomTargets.All, (int)type);
    }

    /// <summary>
    /// Falls back to the thief's root object for a code that is none of the three bones, so callers
    /// get a place to spawn at even for an unexpected number.
    /// </summary>
    private SceneObject EffectBone(int code) =>
        (BoneRole)code switch
        {
            BoneRole.Head => headBone,
            BoneRole.Chest => GetAITarget(),
            BoneRole.Hips => hipBone,
            _ => Object,
        };

    private SceneObject? SpawnFx(SceneObject? template, float life, int boneCode, FoleyAsset? sound = null)
    {
        // The sound comes before the template test, since effects without a template still have to
        // be heard.
        SceneObject bone = EffectBone(boneCode);
        PlayAt(sound, bone.Position);
        if (template == null)
            return null;

        // None may last until somebody takes it away: of those that another peer tells of, nobody would.
        SceneObject? effect = gameController.PlayEffect(template, bone.Position, life);
        // The scale is set after the parenting, so that the effect ends at local scale one and
        // follows the size of the bone.
        effect.Live()?.SetParent(bone, keepWorldPose: true);
        effect.Live()?.LocalScale = Vector3.One;
        return effect;
    }

    /// <summary>
    /// Makes a pooled copy that sits on the parent, or returns null without a template. No life is
    /// passed, so the caller must keep the reference and release it.
    /// </summary>
    private SceneObject? SpawnSnapped(SceneObject? template, SceneObject parent)
    {
        SceneObject? copy = template == null ? null : gameController.InstantiatePooled(template, parent.Position, parent.Rotation);
        if (copy != null)
            TransformAux.SnapToParent(copy, parent);
        return copy;
    }

    /// <summary>
    /// The reference is cleared even if nothing was destroyed, so a second call does nothing. An
    /// object other than injuredFx goes back only while it still hangs under this thief; injuredFx
    /// goes back wherever it is.
    /// </summary>
    private void Recycle(ref SceneObject? pooled)
    {
        // One that hung on the thief for a time only may be back in the pool already, or out of it again on somebody else.
        if (pooled != null && (pooled.IsWithin(Object) || pooled == injuredFx))
            DestroyAttachment(pooled);
        pooled = null;
    }

    private void ShowSprite(DamagePopup.SpriteType sprite) =>
        gameController.damagePopups.Live()?.AddSpriteEffect(Object, popupOffset, sprite, isLocalPlayer);

    private void ShowText(string key, Colour colour) =>
        gameController.damagePopups.Live()?.AddEffect(Object, popupOffset, key, colour, false);

    /// <summary>
    /// The returned number is what ShowTaunt keeps in tauntSound.
    /// </summary>
    private int PlayOnSelf(FoleyAsset? sound) => gameController.audio.PlayFoleyOn(sound, Object);

    private void PlayAt(FoleyAsset? sound, Vector3 place) => gameController.Live()?.audio.PlayFoleyAt(sound, place);
}
