namespace Heist;

/// <summary>Drives one round on one peer, and is the hub through which the round's objects reach each other.</summary>
public sealed partial class GameController : RoomBehaviour, NetworkHandler, ObjectPool
{
    public const byte kNominalThiefCount = 4;

    /// <summary>It is the first thing with a view in each level.</summary>
    public const int VIEW_ID = 1;

    private const int FRAME_RATE = 60;

    /// <summary>The controller of the running round; null between rounds.</summary>
    public static GameController instance = null!;

    public static string gameID = "";
    public static GameParameters parameters;

    public bool emulateApplicationPaused;

    /// <summary>This peer's own random state; never synchronised.</summary>
    public int gameSeed;

    public AudioController audio = null!;
    public NetworkController network = null!;
    public GameStateDelegate? gameStateListeners;
    public SniperPlayer? localSniper;
    public ThiefPlayer? localThief;
    public Shooter? sniper;
    public DamagePopups? damagePopups;

    private GameState _state;

    static GameController() =>
        World.ShuttingDown += () =>
        {
            instance = null!;
            gameID = "";
            parameters = default;
            _assets = null;
        };

    public GameState state
    {
        get => _state;
        set
        {
            GameState old = _state;
            if (old == value)
                return;
            _state = value;

            // Not while the level comes and goes: the loads of several frames would hold one picture up.
            Clock.SteadyFrameRate = value is >= GameState.Intro and < GameState.Raze ? FRAME_RATE : 0;
            Debug.Info($"Round state: {value}");
            gameStateListeners?.Invoke(old, value);
        }
    }

    public List<Thief> thieves => Thief.thieves;
    public bool inPlay => state < GameState.Over;
    public int vanSeats => kNominalThiefCount;

    public static string GetText(string key) => Texts.Get("core_game_text", key);

    protected override void OnCreate()
    {
        Screen.StaysAwake = true;
        Clock.TargetFrameRate = FRAME_RATE;
        Input.MultiTouch = true;
        SharedShake.amplitude = 0;
        instance = this;
        RoomTypeExtension.Register();
        ReadVibrationSetting();
        audio = AudioController.FindOrLoad();
        network = NetworkController.FindOrCreate();
        network.handlers.Add(this);
        playsOnline = network.wantsOnlinePlay;
        RealtimeNetwork.MaySpawn = MaySpawn;
        gameCamera.Object.Active = false;
        BuildAssetCaches();
        ParkScriptedObjects();
        ObjectPoolAux.StartPool(this);
        Debug.Info($"Round state: {state}");
    }

    protected override void OnStart() => StartRoutine(StartUp());

    protected override void OnStep()
    {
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
}
