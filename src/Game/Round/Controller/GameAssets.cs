/*
 * Holds a round's shared assets and their tuning values as plain public fields, without any logic
 * of its own. An effect is spread over sibling fields, a template and, where needed, a duration, a
 * bone and a sound, so whoever plays it must read the ones that belong together. Nullable fields
 * may stay empty and their readers have to allow for that; those initialised with null! also start
 * as null, but the compiler gives no warning, so they must be filled before use.
 */
namespace Heist;

/// <summary>What every round needs and no level owns: effect templates, sounds, materials, markers, surfaces.</summary>
public sealed class GameAssets : Asset
{
    /// <summary>
    /// The bone fields below are plain ints that take their defaults from these four. NO_BONE is a
    /// positive number like the others, so a test for a negative or zero bone would not catch it.
    /// </summary>
    private const int SPINE = 7;
    private const int CHEST = 8;
    private const int HEAD = 10;
    private const int NO_BONE = 55;
    /// <summary>
    /// The common default for effect durations. Changing it reaches only the fields initialised
    /// from it; Pickup has a constant of its own with the same value.
    /// </summary>
    private const float FX_TIME = 2.1f;

    /// <summary>Gadget templates loaded ahead of the round; the controller takes them over.</summary>
    public readonly Dictionary<string, SceneObject?> gadgets = new(12);
    /// <summary>
    /// The two snipers are given by name, not by reference, so the compiler cannot notice when a
    /// name no longer matches its asset.
    /// </summary>
    public string sniper = "SniperPlayer";
    public string sniperBot = "SniperBot";
    public SceneObject burglarAlarmTemplate = null!;
    public SceneObject gameOverSignalTemplate = null!;
    public FoleySound? megaphoneFoley;
    public ShaderVariants? globalShaderVariants;
    public FE.SpriteBank gadgetSpriteBank = null!;
    public FE.SpriteBank maskSpriteBank = null!;
    /// <summary>
    /// Starts empty rather than null: it can be looped over before it is filled, but indexing it
    /// then throws.
    /// </summary>
    public Sprite[] emoteSprites = [];
    public Material blobShadowMaterial = null!;
    public Material threeDeeMarkerMaterial = null!;

    public SceneObject? stunHitFxTemplate;
    public SceneObject? poisonHitFxTemplate;
    public SceneObject? diseaseHitFxTemplate;
    public float stunFxDuration = FX_TIME;
    public float poisonFxDuration = FX_TIME;
    public float diseaseFxDuration = FX_TIME;
    public int stunFxBone = HEAD;
    public int posionFxBone = HEAD;
    public int diseaseFxBone = HEAD;

    public SceneObject? healFxTemplate;
    public SceneObject? healthBoostFxTemplate;
    public SceneObject? staminaFxTemplate;
    public float healFxDuration = FX_TIME;
    public float healthBoostFxDuration = FX_TIME;
    public float staminaBoostFxDuration = FX_TIME;
    public int healFxBone = CHEST;
    public int healthBoostFxBone = CHEST;
    public int staminaBoostFxBone = CHEST;

    public SceneObject? speedFxTemplate;
    public SceneObject? adrenalineBoostFxTemplate;
    public SceneObject? frozenFxTemplate;
    /// <summary>
    /// Written out as 2, so it does not follow FX_TIME as its neighbours do.
    /// </summary>
    public float speedBoostFxDuration = 2;
    public float adrenalineBoostFxDuration = FX_TIME;
    public float frozenFxDuration = FX_TIME;
    public int speedBoostFxBone = SPINE;
    public int adrenaliineBoostFxBone = CHEST;
    public int frozenFxBone = CHEST;
    public FoleySound? frozenImpactFoley;
    public FoleySound? frozenCollisionFoley;

    public SceneObject? miniMeShrinkTemplate;
    public SceneObject? miniMeGrowTemplate;
    public float miniMeShrinkFxDuration = FX_TIME;
    public float miniMeGrowFxDuration = FX_TIME;
    public int miniMeShrinkFxBone = NO_BONE;
    public int miniMeGrowFxBone = NO_BONE;
    public FoleySound? miniMeShrinkFxFoley;
    public FoleySound? miniMeGrowFxFoley;

    public SceneObject? bigHeadInflateTemplate;
    public SceneObject? bigHeadDeflateTemplate;
    public float bigHeadInflateFxDuration = FX_TIME;
    public float bigHeadDeflateFxDuration = FX_TIME;
    public int bigHeadInflateFxBone = NO_BONE;
    public int bigHeadDeflateFxBone = NO_BONE;
    public FoleySound? bigHeadInflateFxFoley;
    public FoleySound? bigHeadDeflateFxFoley;

    public SceneObject? EMPDeviceTemplate;
    public SceneObject? EMPTemplate;
    public float EMPFxDuration = FX_TIME;
    public int EMPFxBone = NO_BONE;
    public FoleySound? EMPFxFoley;

    public SceneObject? potionTemplate;
    public SceneObject? buttonTemplate;
    /// <summary>
    /// Both delays are zero unless set.
    /// </summary>
    public float potionAppearanceDelay;
    public float buttonAppearanceDelay;
    public FoleySound? potionFoley;
    public FoleySound? buttonFoley;
    public int potionFxBone = NO_BONE;
    public int buttonFxBone = NO_BONE;

    public SceneObject? moneyBagHitTemplate;
    public FoleySound? moneyBagHitFoley;
    public int moneyBagHitFxBone = NO_BONE;

    public SceneObject? decoyPopTemplate;
    public FoleySound? decoyPopFoley;

    /// <summary>From a decoy's feet to where it pops.</summary>
    public Vector3 decoyPopOffset;

    public SceneObject? antidoteTemplate;
    public SceneObject? nimbleFxTemplate;
    public FoleySound? antidoteFoley;
    /// <summary>
    /// Neither this bone nor the duration below has an initialiser. Both start at 0, not at NO_BONE
    /// and FX_TIME.
    /// </summary>
    public int antidoteFxBone;
    public float antidoteFxDuration;

    public FoleySound? disguiseFoley;
    public FoleySound? airdropFlybyFoley;
    public FoleySound? bombCountdownFoley;
    public SpotEffectWithFade? zipLineSFX;
    public SceneObject? boogieFxTemplate;
    public SceneObject? injuredFxTemplate;
    public SceneObject? airdropTemplate;
    public SceneObject? bulletTraceTemplate;
    public SceneObject thiefCameraTemplate = null!;
    public CoverMarker coverMarkerTemplate = null!;
    public SceneObject diseaseTriggerTemplate = null!;
    public SceneObject parachuteTemplate = null!;
    public SceneObject trapParachuteTemplate = null!;

    /// <summary>The surfaces by physics material; the first is the default.</summary>
    public PhysicProperties[] physicProperties = [];
    /// <summary>
    /// Held apart from the array above, so a search of that array finds this surface only if it is
    /// listed there too. The array itself starts empty and needs at least one entry to have a
    /// default.
    /// </summary>
    public PhysicProperties armourPiercingProperties = null!;
    public OffMeshLinkCurvesAsset offmeshLinkCurves = null!;
    public SceneObject droppedMoneyTemplate = null!;
    public SceneObject trapMarkerTemplate = null!;
    public SceneObject? defuseTrapMarkerTemplate;
    public SceneObject? introExplosionTemplate;
    public Material heatmapMaterial = null!;
    public Material frozenThiefMaterial = null!;
    public Material ziplineMaterial = null!;

    /// <summary>
    /// Several of these start out equal: plain, caltrop and headshot damage are the same red,
    /// poison and disease the same green. They are separate fields, so changing one leaves the
    /// others as they were.
    /// </summary>
    public Colour damageColor = new(1, 0, 0, 1);
    public Colour poisonDamageColor = new(0, 1, 0, 1);
    public Colour diseaseDamageColor = new(0, 1, 0, 1);
    public Colour caltropDamageColor = new(1, 0, 0, 1);
    public Colour soCloseColor = new(0, 0, 0, 1);
    public Colour bagHitColor = new(1, 0.3f, 0, 1);
    public Colour headshotColor = new(1, 0, 0, 1);
}
