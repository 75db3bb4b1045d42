/*
 * Takes a mound attached to a thief through three stages, Dig, Travel and Emerge. OnEnable finds
 * the thief through the link parameter and starts at Dig, then OnStep reads his groundhog flags
 * and moves on through StartEffect, which switches particles, sound cue and blob shadow. Emerge is
 * the last stage and ends with the thief destroying the attachment.
 */
namespace Heist;

/// <summary>The mound that travels with a burrowing thief, and keeps all but armour-piercing rounds and underground blasts off it.</summary>
public sealed class GroundhogGadget : Effector
{
    private const float EMERGE_TIME = 1.5f;

    public Particles? digParticles;
    public Particles? particles;
    public Particles? emergeParticles;
    public SpotEffectWithFade? spotEffect;

    private Thief? thief;
    private BlobShadow? blobShadow;
    private float despawnTimer;
    /// <summary>
    /// Set once the thief has been seen burrowed and kept until the next OnEnable. It tells a dig
    /// that has yet to begin from one that is over, as he is not burrowed in either.
    /// </summary>
    private bool started;

    public enum EffectType
    {
        Dig,
        Travel,
        Emerge,
    }

    public EffectType currentEffect { get; private set; }

    public void StartEffect(EffectType effect)
    {
        if (thief == null)
            return;

        currentEffect = effect;
        // Visibility is read only when the stage changes, so a thief who appears midway gets no
        // dig or emerge particles until the next one. Travel particles ignore it.
        Switch(digParticles, effect == EffectType.Dig && thief.isVisible);
        Switch(particles, effect == EffectType.Travel);
        Switch(emergeParticles, effect == EffectType.Emerge && thief.isVisible);
        spotEffect
            .Live()
            ?.CueInWithName(
                effect switch
                {
                    EffectType.Dig => "dig",
                    EffectType.Travel => "walk",
                    _ => "emerge",
                }
            );
        blobShadow.Live()?.Enabled = effect != EffectType.Travel;
    }

    public override void OnTakeDamage(DamageType type, int damage, Vector4 effect)
    {
        // The filter holds in Travel only; during Dig and Emerge every damage type goes through.
        if (type is DamageType.UndergroundExplosion or DamageType.Dumdum || currentEffect != EffectType.Travel)
            base.OnTakeDamage(type, damage, effect);
    }

    protected override void OnEnable()
    {
        thief = ReadAgentParam(kLink).Link.Live() as Thief;
        blobShadow = thief.Live()?.Object.GetInChildren<BlobShadow>();
        despawnTimer = 0;
        started = false;
        StartEffect(EffectType.Dig);
    }

    protected override void OnStep()
    {
        if (thief == null)
        {
            Debug.LogError($"GroundhogGadget: {Object} has no thief?! {currentEffect}");
            return;
        }

        bool burrowed = thief.inGroundhog && (thief.isEnteringGroundhog || thief.isUsingGroundhog);
        started |= burrowed;
        if (currentEffect == EffectType.Emerge)
        {
            if ((despawnTimer += Clock.Delta) > EMERGE_TIME)
                thief.DestroyAttachment(Object);
        }
        else if (currentEffect == EffectType.Dig && !started)
        {
            // A burrow that is called off before the digging began must not leave its mound behind.
            if (!thief.inGroundhog || !thief.inGame)
                StartEffect(EffectType.Emerge);
        }
        else if (currentEffect == EffectType.Dig && thief.isUsingGroundhog)
        {
            // Tested before the ending conditions, so a thief who is already leaving still gets
            // one step of Travel, and the next step turns it to Emerge.
            StartEffect(EffectType.Travel);
        }
        else if (!burrowed || thief.AnyAffliction || thief.isExitingGroundhog || !thief.inGame)
        {
            // Reached from Travel, and from a Dig that had started but never became Travel.
            StartEffect(EffectType.Emerge);
        }
    }

    private static void Switch(Particles? effect, bool on)
    {
        if (on)
            effect.Live()?.Play();
        else
            effect.Live()?.Stop();
    }
}
