namespace Heist;

/// <summary>What every round needs and no level owns: effect templates, sounds, materials, markers, surfaces.</summary>
public sealed class GameAssets : Asset
{
    private const int SPINE = 7,
        CHEST = 8,
        HEAD = 10,
        NO_BONE = 55;
    private const float FX_TIME = 2.1f;

    /// <summary>Gadget templates loaded ahead of the round; the controller takes them over.</summary>
    public readonly Dictionary<string, SceneObject?> gadgets = new(12);
    public string sniper = "SniperPlayer",
        sniperBot = "SniperBot";
    public SceneObject burglarAlarmTemplate = null!,
        gameOverSignalTemplate = null!;
    public FoleySound? megaphoneFoley;
    public ShaderVariants? globalShaderVariants;
    public FE.SpriteBank gadgetSpriteBank = null!,
        maskSpriteBank = null!;
    public Sprite[] emoteSprites = [];
    public Material blobShadowMaterial = null!,
        threeDeeMarkerMaterial = null!;

    public SceneObject? stunHitFxTemplate,
        poisonHitFxTemplate,
        diseaseHitFxTemplate;
    public float stunFxDuration = FX_TIME,
        poisonFxDuration = FX_TIME,
        diseaseFxDuration = FX_TIME;
    public int stunFxBone = HEAD,
        posionFxBone = HEAD,
        diseaseFxBone = HEAD;

    public SceneObject? healFxTemplate,
        healthBoostFxTemplate,
        staminaFxTemplate;
    public float healFxDuration = FX_TIME,
        healthBoostFxDuration = FX_TIME,
        staminaBoostFxDuration = FX_TIME;
    public int healFxBone = CHEST,
        healthBoostFxBone = CHEST,
        staminaBoostFxBone = CHEST;

    public SceneObject? speedFxTemplate,
        adrenalineBoostFxTemplate,
        frozenFxTemplate;
    public float speedBoostFxDuration = 2,
        adrenalineBoostFxDuration = FX_TIME,
        frozenFxDuration = FX_TIME;
    public int speedBoostFxBone = SPINE,
        adrenaliineBoostFxBone = CHEST,
        frozenFxBone = CHEST;
    public FoleySound? frozenImpactFoley,
        frozenCollisionFoley;

    public SceneObject? miniMeShrinkTemplate,
        miniMeGrowTemplate;
    public float miniMeShrinkFxDuration = FX_TIME,
        miniMeGrowFxDuration = FX_TIME;
    public int miniMeShrinkFxBone = NO_BONE,
        miniMeGrowFxBone = NO_BONE;
    public FoleySound? miniMeShrinkFxFoley,
        miniMeGrowFxFoley;

    public SceneObject? bigHeadInflateTemplate,
        bigHeadDeflateTemplate;
    public float bigHeadInflateFxDuration = FX_TIME,
        bigHeadDeflateFxDuration = FX_TIME;
    public int bigHeadInflateFxBone = NO_BONE,
        bigHeadDeflateFxBone = NO_BONE;
    public FoleySound? bigHeadInflateFxFoley,
        bigHeadDeflateFxFoley;

    public SceneObject? EMPDeviceTemplate,
        EMPTemplate;
    public float EMPFxDuration = FX_TIME;
    public int EMPFxBone = NO_BONE;
    public FoleySound? EMPFxFoley;

    public SceneObject? potionTemplate,
        buttonTemplate;
    public float potionAppearanceDelay,
        buttonAppearanceDelay;
    public FoleySound? potionFoley,
        buttonFoley;
    public int potionFxBone = NO_BONE,
        buttonFxBone = NO_BONE;

    public SceneObject? moneyBagHitTemplate;
    public FoleySound? moneyBagHitFoley;
    public int moneyBagHitFxBone = NO_BONE;

    public SceneObject? decoyPopTemplate;
    public FoleySound? decoyPopFoley;

    /// <summary>From a decoy's feet to where it pops.</summary>
    public Vector3 decoyPopOffset;

    public SceneObject? antidoteTemplate,
        nimbleFxTemplate;
    public FoleySound? antidoteFoley;
    public int antidoteFxBone;
    public float antidoteFxDuration;

    public FoleySound? disguiseFoley,
        airdropFlybyFoley,
        bombCountdownFoley;
    public SpotEffectWithFade? zipLineSFX;
    public SceneObject? boogieFxTemplate,
        injuredFxTemplate,
        airdropTemplate,
        bulletTraceTemplate;
    public SceneObject thiefCameraTemplate = null!;
    public CoverMarker coverMarkerTemplate = null!;
    public SceneObject diseaseTriggerTemplate = null!,
        parachuteTemplate = null!,
        trapParachuteTemplate = null!;

    /// <summary>The surfaces by physics material; the first is the default.</summary>
    public PhysicProperties[] physicProperties = [];
    public PhysicProperties armourPiercingProperties = null!;
    public OffMeshLinkCurvesAsset offmeshLinkCurves = null!;
    public SceneObject droppedMoneyTemplate = null!,
        trapMarkerTemplate = null!;
    public SceneObject? defuseTrapMarkerTemplate,
        introExplosionTemplate;
    public Material heatmapMaterial = null!,
        frozenThiefMaterial = null!,
        ziplineMaterial = null!;

    public Colour damageColor = new(1, 0, 0, 1),
        poisonDamageColor = new(0, 1, 0, 1),
        diseaseDamageColor = new(0, 1, 0, 1);
    public Colour caltropDamageColor = new(1, 0, 0, 1),
        soCloseColor = new(0, 0, 0, 1),
        bagHitColor = new(1, 0.3f, 0, 1);
    public Colour headshotColor = new(1, 0, 0, 1);
}
