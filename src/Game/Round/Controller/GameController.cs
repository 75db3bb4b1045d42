namespace Heist;

/// <summary>Drives one round on one peer, and is the hub through which the round's objects reach each other.</summary>
public sealed partial class GameController : RoomBehaviour, NetworkHandler, ObjectPool
{
    public const byte kNominalThiefCount = 4;

    /// <summary>The controller of the running round; null between rounds.</summary>
    public static GameController instance = null!;
    public static string gameID = "";
    public static GameParameters parameters;
    private static GameAssets? _assets;

    public int totalStolenMoney;
    public bool emulateApplicationPaused;
    public SceneObject sniperSpawnPoint = null!;
    public SceneObject[] thiefSpawnPoints = [];
    public SceneObject[] thiefGoalPoints = [];
    public SceneObject? ambience;
    public ShaderVariants? shaderVariants;
    public LayerMask floorLayers = LayerMask.All,
        bulletLayers = LayerMask.All,
        pawnLayers = LayerMask.All;
    public LayerMask scriptedLayers = LayerMask.All,
        vehicleLayers = LayerMask.All;
    public LayerMask coverMarkerLayers = LayerMask.All,
        assistedShootingLayers = LayerMask.All;
    public Colour nightvisionLuminance = new(0.07450981f, 0.07450981f, 0.07450981f, 1);

    /// <summary>This peer's own random state; never synchronised.</summary>
    public int gameSeed;
    public short netIDCookie;
    public AudioController audio = null!;
    public NetworkController network = null!;
    public Scriptable[] scriptedObjects = [];
    public readonly Dictionary<SurfaceMaterial, byte> physicMap = [];
    public readonly Dictionary<string, SceneObject?> assetCache = new(50);
    public readonly Dictionary<byte, int> leases = [];
    public GameStateDelegate? gameStateListeners;
    public int gameJamCount;
    public SniperPlayer? localSniper;
    public ThiefPlayer? localThief;
    public Shooter? sniper;
    public readonly List<Thief> thieves = [];
    public bool isShooterLaserActive;
    public byte thievesEscaped,
        thievesDied;
    public bool isVibrateOn;
    public Scriptable? gameOverSignal;
    public bool userQuit;

    /// <summary>The round ended for this peer through a lost room, a tuning change or maintenance.</summary>
    public bool userEjectedFromRoom;
    public DamagePopups? damagePopups;
    public IntroCam? introCam;
    public SceneObject? introExplosionOrigin;
    public Qwx.ClanTinter? vanTinter;
    public int introCount;
    public GameCamera gameCamera = null!;
    public SceneObject destinationMarker = null!;
    public readonly Dictionary<Constants.Commodity, int> consumedGadgets = [];
    public int bulletsHit,
        bulletsNearMiss,
        hitDistanceCount;
    public float sumHitDistances,
        sumHitDistancesSquared;

    private readonly Dictionary<int, GamePing> pings = [];
    private readonly Dictionary<string, SceneObject?> bagTemplates = [];
    private readonly Dictionary<string, MaskAsset?> _maskAssets = [];
    private readonly Dictionary<Material, List<Material>> _materialCache = [];
    private readonly Dictionary<Texture, Material> _frozenMaterialCache = [];
    private readonly HashSet<int> pawnsOut = [];
    private GameState _state;
    private float gamePingTimer,
        gameRazeTimer;
    private int pingIndex;
    private GameBarrier waitBarrier,
        introBarrier;
    private int outroState;
    private float introExplosionTimer;
    private IntroExplosion introExplosionState;
    private bool introMusicCoda,
        cueIntro,
        gameOverFadeOut,
        handedOver;
    private float introStartDelay;
    private float pauseTime;
    private SceneObject? _gameCameraOwner;

    static GameController() =>
        World.ShuttingDown += () =>
        {
            instance = null!;
            gameID = "";
            parameters = default;
            _assets = null;
        };

    public Dictionary<Mortal, Mortal> lively { get; set; } = null!;

    public Dictionary<Mortal, Stack<Mortal>> sleepers { get; set; } = null!;

    public List<ObjectReaper> reapers { get; set; } = null!;

    public SceneObject? sleepersRoot { get; set; }

    /// <summary>The smoothed round clock, which all time stamps of the round use.</summary>
    public float gameTimer { get; private set; }

    /// <summary>The round clock as the master client last told it.</summary>
    public float gameCorrTimer { get; private set; }

    /// <summary>Play time towards the round's duration; it stands still under a jammer.</summary>
    public float gamePlayTimer { get; private set; }

    public float gameIntroTimer { get; private set; }

    /// <summary>Whole seconds of the intro, and later of the play time.</summary>
    public int gameIntroTimerIndex { get; private set; } = -1;

    public float gameOverTimer { get; private set; }

    public GameState state
    {
        get => _state;
        set
        {
            var old = _state;
            if (old == value)
                return;
            _state = value;
            Debug.Info($"Round state: {value}");
            gameStateListeners?.Invoke(old, value);
        }
    }

    public bool inPlay => state < GameState.Over;

    public int vanSeats => kNominalThiefCount;

    public int inGameThiefCount => kNominalThiefCount - thievesEscaped - thievesDied;

    public bool pauseTimers => TutorialScreen.IsRunningScreen();

    /// <summary>Scripts, area triggers and traps are decided where a human sniper sits, else on the master client.</summary>
    public bool isScriptAuthority =>
        sniper != null && sniper.gamePlayer is { isAI: false } seat ? seat.isYou : RealtimeNetwork.IsMasterClient;

    public static string GetText(string key) => Texts.Get("core_game_text", key);

    /// <summary>The level rotation that looks from a place towards the sniper's nest.</summary>
    public Quaternion FacingSniper(Vector3 from) => Rotations.Look((sniperSpawnPoint.Position - from).Flat);

    public void Vibrate(int msec)
    {
        if (isVibrateOn)
            DeviceHelper.Vibrate(msec);
    }

    protected override void OnCreate()
    {
        Screen.StaysAwake = true;
        Clock.TargetFrameRate = 60;
        Input.MultiTouch = true;
        SharedShake.amplitude = 0;
        instance = this;
        RoomTypeExtension.Register();
        ReadVibrationSetting();
        audio = AudioController.FindOrLoad();
        network = NetworkController.FindOrCreate();
        network.handlers.Add(this);
        playsOnline = network.wantsOnlinePlay;
        RealtimeNetwork.MaySpawn = IsJudge;
        gameCamera.Object.Active = false;
        BuildAssetCaches();
        ParkScriptedObjects();
        ObjectPoolAux.StartPool(this);
        Debug.Info($"Round state: {state}");
    }

    protected override void OnStart() => StartRoutine(StartUp());

    protected override void OnStep()
    {
        network.DropRefusedEvent(Clock.Delta);
        StepSceneryClock();
        switch (state)
        {
            // The room was lost before the level stood, when nobody was there to hear of it.
            case GameState.Ready when playsOnline && !network.inRoom:
                OnLeftRoom();
                break;
            case GameState.Ready when waitBarrier.SynchronizeIf(true):
                state = GameState.Wait;
                break;
            case GameState.Wait:
                StepWait();
                break;
            case GameState.Intro:
                StepIntro();
                break;
            case GameState.Play:
                StepPlay();
                break;
            case GameState.Over:
                StepOver();
                break;
            case GameState.Raze:
                StepRaze();
                break;
        }
    }

    protected override void OnAppPause(bool paused)
    {
        if (!inPlay)
            return;
        if (paused)
            pauseTime = Clock.RealTime;
        else if (pauseTime > 0)
            ComeBackFromPause();
    }

    protected override void OnAppFocus(bool focused)
    {
        if (focused)
            ReadVibrationSetting();
        else if (localThief != null)
            localThief.CancelTouches();
        else if (localSniper != null)
            localSniper.CancelTouches();
    }

    protected override void OnAppQuit() => state = GameState.Quit;

    protected override void OnDestroy()
    {
        network.handlers.Remove(this);
        DestroyMaterialCopies();

        // A bubble that was never shown has no last call in which to sign off.
        SignalGrid.List<Emote>().Clear();
        if (ReferenceEquals(instance, this))
            instance = null!;
    }

    private void ReadVibrationSetting() => isVibrateOn = PlayerProfile.instance == null || PlayerProfile.instance.vibrationEnabled;

    /// <summary>Scripted objects sleep until the intro, but their views must take remote calls before that.</summary>
    private void ParkScriptedObjects()
    {
        foreach (var scripted in scriptedObjects)
        {
            scripted.roomView.Live()?.Register();
            scripted.Object.Active = false;
        }
    }
}
