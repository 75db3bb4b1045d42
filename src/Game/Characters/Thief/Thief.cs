namespace Heist;

/// <summary>
/// The thief as every peer holds it. Its owner adds a <see cref="ThiefController"/> that moves it; the others follow its replicated
/// pose and flags.
/// </summary>
public partial class Thief : Pawn, GadgetAgent, Signals, IAfflictionHandler, IRootMotionListener, IInverseKinematicsListener
{
    public const int kBaseLayer = 0;
    public const int kUpperBodyLayer = 1;
    public const int kMaxGadgets = 3;
    public const int kMaxAdditionalGadgets = 9;
    public const float kMinTimeBetweenDodges = 1.5f;
    public const float kMaxTimeBetweenDodges = 2;
    public const int InvalidGadget = -1;
    public const float DEATH_TIME = 2;
    public const float MAX_BODY_SCALE = 2;
    public const float MAX_HEAD_SCALE = 5;

    /// <summary>Every started thief of this peer, in the order in which they started.</summary>
    public static readonly List<Thief> thieves = [];

    // The template's parts.
    public Visibility visibility = null!;
    public SceneObject bagAttachmentBone = null!;
    public SceneObject damageBone = null!;
    public SceneObject referenceBone = null!;
    public SceneObject hipBone = null!;
    public SceneObject headBone = null!;
    public MeshRenderer characterRenderer = null!;
    public BombDetonator? detonator;
    public WeightedDecayRandom dodgeRandom = null!;
    public List<CollidingPart> colliders = [];
    public List<AnimEventAction> animEvents = [];
    public FoleyAsset? escapeFoley;
    public FoleySound? prepGadgetFoley;
    public FoleySound? tauntFoley;
    public FoleySound? deathGruntFoley;
    public FoleySound? bulletDamageGruntFoley;
    public FoleySound? poisonDamageGruntFoley;
    public FoleySound? diseaseDamageGruntFoley;
    public FoleySound? explosionDamageGruntFoley;

    // Who it is and what it carries.
    public int customers = -1;
    public int displayStamina;
    public int stolenMoney;
    public Constants.ThiefMask? maskInfo;
    public UpgradableBag? bagInfo;
    public MaskAsset? maskAsset;
    public MeshRenderer? maskRenderer;
    public Bag bag = null!;
    public Animator animator = null!;
    public SphereCollider headCollider = null!;
    public float headColliderStartSize;
    public ThiefController? thiefController;

    // What the sniper knows of it.
    public int calloutsDetected;
    public int soundsDetected;
    public bool isVisible;
    public bool useHeatShader;

    // What travels with the flags.
    public readonly ThiefState state = new(ThiefFlags.None);
    public OffMeshLinkCurvesType linkType;
    public OffMeshLinkCurvesType newLinkType;
    public int diseaseHash;
    public int newDiseaseHash;
    public int prepChoice;

    // Lying on the ground.
    public readonly Ragdoll ragdoll = new();
    public readonly ThiefAffliction affliction = new();
    public bool underGround;
    public float deathTime;

    // Gadgets: the indexes are the wheel slots of what is running.
    public int activeGadgets;
    public int miniMeIndex = InvalidGadget;
    public int groundhogIndex = InvalidGadget;
    public int disguiseIndex = InvalidGadget;
    public int parachuteIndex = InvalidGadget;
    public int empIndex = InvalidGadget;
    public int bigHeadCount;
    public Fixed16 headScale = (Fixed16)1;
    public Fixed16 bodyScale = (Fixed16)1;
    public Collider? transformedCollider;
    public SceneObject? disease;
    public float groundhogSpeed;
    public float hogginStaminaDrain;
    public readonly List<AreaEffectInstance> effects = [];

    // Preparing a gadget.
    public float potionPrepTime = 2;
    public float disguisePrepTime = 2;
    public float buttonPrepTime = 2;
    public float throwPrepTime = 2;
    public int prepGadget = InvalidGadget;
    public float prepTime = 1;
    public float prepTimer;
    public ThiefFlags prepFlags;
    public bool gadgetActivated;

    // Stamina, adrenaline and pace. From here on only the owner's values mean anything.
    public float stamina;
    public float maxStamina;
    public float staminaDrainModifier = 1;
    public float jumpStaminaDrainModifier = 1;
    public float adrenaline;
    public float adrenalineGainMultiplier = 1;
    public float adrenalineDrainDelay;
    public float adrenalineDrainDelayForReal;
    public float walkRunCurrent;
    public float walkRunTarget;
    public float walkRunMultiplier = 1;
    public int walkRunMulCnt;
    public Fixed16 walkRunMulSum;

    // The run from cover to cover.
    public CoverPoint? coverPoint;
    public CoverPoint? oldCoverPoint;
    public Vector3 myDestination;
    public AgentMode agentMode;
    public LeaseStatus leaseStatus;
    public bool madeItToFirstCover;
    public bool tryLeaseAgain;
    public bool tryToSprint;
    public bool backtracking;
    public bool finalApproach;
    public bool takeCover;
    public bool coverTaken;
    public bool fleeToCover;
    public bool inCover;
    public bool inTeleport;
    public bool inTaunt;
    public bool tauntToSprint;
    public bool inOilSlick;
    public bool steerOnTarget;
    public float tauntTime;
    public float tauntDelay;
    public float throwTime;
    public bool dodgeFlag;
    public bool dodgeTimeout;
    public float dodgeTimer;

    // The navigation link being crossed.
    public NavLinkData linkData;
    public OffMeshLinkTweaks? linkTweaks;
    public int linkState;
    public float linkTime;
    public float linkDist;
    public float linkFaceTime;
    public float linkLiftTime;
    public OffMeshLinkCurvesType linkCurvesType;
    public bool linkCanLift;
    public Vector3 linkJumpPos;
    public Vector3 linkTargPos;
    public Quaternion linkFaceRot = Quaternion.Identity;

    private readonly PropertyBlock _materialProperties = new();
    private readonly PropertyBlock _maskMaterialProperties = new();
    private int _rank = -1;
    private bool _escaped;
    private bool alreadyInitialized;
    private SceneObject? _bagBone;
    private ThiefBag? _bagComponent;
    private float _moneyLeakRate;
    private float _disguiseMoneyLeakRateMult = 1;
    private float oldMoneyLeakRate;
    private float emissionTicker;
    private bool detonatorArmedLastFrame;
    private float detonatorStartTime;
    private float _stunnedTime;
    private float _boogieStartTime;
    private Fixed16 preFrozenSpeed;
    private Vector3 groundCheckPos;
    private float groundCheckTimer;
    private int groundRestCount;
    private SceneObject? oldReplicated;
    private FoleySound? maskFoley;
    private int tauntSound = AudioController.NO_SOUND;
    private SpotEffectWithFade? zipLineSFX;
    private SceneObject? boogieFxInstance;
    private SceneObject? injuredFx;
    private SceneObject? antidoteFX;
    private SceneObject? empFx;
    private float empTime;
    private float empTimer;
    private float empRadius;
    private SceneObject? gadgetProp;
    private float propAppearanceDelay;
    private float propTimer;
    private short parachuteOwnerNetID;
    private int parachuteOwnerSeed;
    private float parachuteOwnerTime;
    private Vector4 _concealmentMask;
    private Colour _suitColour;
    private Material? _heatmapMaterial;
    private Material? _frozenMaterial;
    private Material? _frozenBagMaterial;
    private Material? _frozenMaskMaterial;
    private Material? _stdMaterial;
    private Material? _stdBagMaterial;
    private Material? _stdMaskMaterial;
    private OverrideMachine? _animOverrideController;
    private AnimationClipOverrides? _animBasicOverrides;
    private AnimationClipOverrides? _animExtendedOverrides;
    private Vector3 _lookPosition;
    private float _lookWeightTarget;
    private float _lookWeightCurrent;
    private int feetOnFloor;
    private CameraTweakVolume? _tweakVolume;

    static Thief() => SignalGrid.WarmUp<Thief>();

    public delegate void ThiefEvent();

    public GadgetWheel gadgetWheel { get; private set; } = null!;
    public float maxAdrenaline { get; set; }
    public bool gadgetPrepared { get; set; }
    public override bool isDamageImmune { get; set; }
    public int cashGiftsReceived { get; set; }
    public int cashGiftsMade { get; set; }
    public int bulletHits { get; set; }
    public int bulletNearMisses { get; set; }
    public int headShotsReceived { get; set; }

    public ThiefEvent? OnThiefKilled { get; set; }
    public ThiefEvent? OnThiefRevived { get; set; }
    public ThiefEvent? OnThiefEscaped { get; set; }
    public ThiefEvent? OnThiefEnteredCameraTweakVolume { get; set; }
    public ThiefEvent? OnThiefExitedCameraTweakVolume { get; set; }
    public CameraTweakVolume? SpectatorTweakVolume { get; set; }

    public CameraTweakVolume? TweakVolume
    {
        get => _tweakVolume;
        set
        {
            if (_tweakVolume == value)
                return;

            if (_tweakVolume != null)
                OnThiefExitedCameraTweakVolume?.Invoke();
            _tweakVolume = value;
            if (value != null)
                OnThiefEnteredCameraTweakVolume?.Invoke();
        }
    }

    private static GameAssets assets => GameController.assets;
    private GamePlayer seat => gamePlayer!;

    public static Thief? FindWithPawnID(int pawnID)
    {
        foreach (Thief thief in thieves)
        {
            if (thief.pawnID == pawnID)
                return thief;
        }

        return null;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        SignalGrid.Add(this);
        animator = Object.Get<Animator>()!;
        animator.SetInt(ThiefParam.kDistChoiceID, -1);
        Object.Get<NavAgent>()!.Enabled = false;
        feetOnFloor = ALL_FOOT_BITS;
        dodgeTimeout = true;
        headCollider = headBone.Get<SphereCollider>()!;
        headColliderStartSize = headCollider.Radius;
    }

    protected override void OnStart()
    {
        if (roomView == null || gameController == null || !TakeSeat())
            return;

        ReadPersona();
        SetupGadgetWheel();
        SetupBag();
        SetupMask();
        PrepareMaterials();
        UpdateCharacterRenderer();
        PrepareRagdoll();
        InitAffliction();
        thieves.Add(this);
        ClearMiniMe();
    }

    protected override void OnStep()
    {
        if (gameController == null || roomView == null)
            return;

        if (gamePlayer == null || animator == null)
        {
            Debug.LogError(gamePlayer == null ? "No GamePlayer in Thief Update" : "No animator in Thief Update");
            return;
        }

        base.OnStep();
        isVisible = visibility.isVisible && !state.HideWholeBody;
        UpdateDodgeTimer();
        if (isLocal && thiefController == null && gameController.inPlay)
            AddController();
        if (!isFrozen)
            affliction.Update(thiefController != null ? this : null, liesStill, pawnID);
        alreadyInitialized = true;
        UpdateTauntSound();
        UpdateBomb();
        if (!isFrozen && !isInjured && !AnyAffliction && inGame && animator.Enabled)
            MoveController.Move(this, animator, (float)speed, (float)angle);

        if (gameController.state == GameState.Play)
        {
            UpdateMoneyLeak();
            UpdateDeathFade();
            UpdateProp();
            UpdateEmp();
        }

        if (_stunnedTime > 0)
            _stunnedTime -= Clock.Delta;
        ApplyFlags();
    }

    protected override void OnLateStep()
    {
        base.OnLateStep();
        if (ragdoll.blending)
            FollowRagdollBlend();
        else if (ragdoll.awake)
            CheckRagdollRest();

        if (injuredFx != null)
            injuredFx.Position = injuredFxPosition;
    }

    protected override void OnDestroy()
    {
        SignalGrid.Remove(this);
        gameController.Live()?.RemoveThief(this);
        thieves.Remove(this);
        base.OnDestroy();
    }

    /// <summary>A collider that bullets can hit.</summary>
    public record struct CollidingPart(Collider collider, bool upperBody, SceneObject? debugObject = null);

    /// <summary>An event that the owner's controller adds to a clip.</summary>
    public record struct AnimEventAction(string clipName, string controllerFunction, float eventTime);
}
