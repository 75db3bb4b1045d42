using FE;

namespace Heist;

/// <summary>The sniper's display: the scope picture and everything on and around it.</summary>
[Order(StepOrder.CameraReaders)]
public sealed partial class SniperUI : Component
{
    public const string TextBibleName = HudRules.CORE_TEXT;

    /// <summary>The display of the running round; null for a thief and between rounds.</summary>
    public static SniperUI instance = null!;

    public SceneObject scopedView = null!;
    public SceneObject scopedControls = null!;
    public SceneObject zoomControl = null!;
    public SceneObject introView = null!;
    public SceneObject intro = null!;
    public SceneObject intro1 = null!;
    public SceneObject intro2 = null!;
    public SceneObject intro3 = null!;
    public SceneObject introGO = null!;
    public SceneObject epilogue = null!;
    public Label epilogueText = null!;
    public Label messageText = null!;
    public float messageDisplayTime = 3;
    public Image[] ammo = [];
    public SceneObject gadgets = null!;
    public GadgetBtn[] simpleGadgets = [];
    public FireBtn fire = null!;
    public SceneObject reload = null!;
    public SceneObject zoomAnchor = null!;
    public SniperFace sniperFace = null!;
    public SceneObject callouts = null!;
    public SceneObject[] thiefCallouts = [];
    public SceneObject clampedCallouts = null!;
    public SceneObject targetCallouts = null!;
    public Camera sniperUICam = null!;

    /// <summary>A sheet in its own x-z plane: its scale is the picture's size in overlay units, its position the picture's centre.</summary>
    public SceneObject renderMesh = null!;
    public float hideRadius = 300;
    public float clampedCalloutRadius = 260;
    public MeshRenderer sniperScopeRender = null!;
    public string sniperRenderMaterial = "";
    public string sniperRenderMaterialSmall = "";
    public Material? sixteenBit;
    public Material? eightBit;
    public Material? blackout;
    public float minZoomAngle = 33;
    public SceneObject laser = null!;
    public SceneObject reloadingIndicator = null!;
    public SceneObject sonarMarkerPrefab = null!;
    public SceneObject decoyMarkerPrefab = null!;
    public SceneObject targetUIPrefab = null!;
    public EncouragementBanner awesomeBanner = null!;
    public EncouragementBanner justOneMoreBanner = null!;
    public SceneObject? _optionsOverlay;
    public ThiefFace[] thiefFaces = [];
    public Emote[] thiefEmotes = [];
    public HUDEmotes? emotePanel;
    public EmoteBox? emoteBox;
    public Animator whiteout = null!;
    public SceneObject fadeToBlack = null!;
    public SpriteBank maskSprites = null!;
    public SpriteBank gadgetSprites = null!;

    private readonly Dictionary<SceneObject, SceneObject> clampedCalloutObjects = [];
    private readonly Dictionary<Targetable, TargetableUI> targetDisplays = [];
    private bool reloading;
    private int ammoCount;
    private int showThermalCount;
    private Material? renderMaterial;
    private float shakeTime;
    private float messageTimer;
    private int optionsBlocks;
    private bool _firstPlayFrame;
    private bool _showScopedUI;

    public enum CalloutType
    {
        Sonar,
        Decoy,
    }

    public GameController? gameController { get; private set; }

    public bool isPaused => _optionsOverlay == null || _optionsOverlay.Active;

    /// <summary>Something is open that is worked with the mouse, which otherwise aims.</summary>
    public bool wantsPointer => isPaused || (emotePanel != null && emotePanel.open);

    public bool showingScopedUI => _showScopedUI;

    internal SniperPlayer? localSniper => gameController != null ? gameController.localSniper : null;

    public static string GetText(string key) => Texts.Get(TextBibleName, key);

    public void ShowScopedUI(bool show)
    {
        _showScopedUI = scopedView.Active = scopedControls.Active = zoomControl.Active = show;
        introView.Active = !show;
        TutorialRules.Raise(TutorialEvent.SHOW_HUD);
        InitialiseSniperPortrait();
        for (int i = 0; i < Math.Min(thiefFaces.Length, Thief.thieves.Count); i++)
        {
            thiefFaces[i].Setup(Thief.thieves[i], maskSprites);
            thiefEmotes[i].SetOwner(Thief.thieves[i].gamePlayer);
        }
    }

    public void InitialiseSniperPortrait()
    {
        if (GameController.instance != null && GameController.instance.sniper != null)
            sniperFace.SetupFace(GameController.instance.sniper, maskSprites);
    }

    public void Shake(float amplitude, float duration)
    {
        SharedShake.amplitude = amplitude;
        shakeTime = duration;
        whiteout.SetTrigger(HudParams.Whiteout);
    }

    public bool IsOptionsBlockingInput() => optionsBlocks != 0;

    public void OnToggleOptions() => _optionsOverlay.Live()?.Active = !_optionsOverlay!.Active;

    public void OnQuit()
    {
        _optionsOverlay.Live()?.Active = false;
        gameController.Live()?.QuitGame();
    }

    public void PerformEOR(Action? callback)
    {
        fadeToBlack.Active = true;
        callback?.Invoke();
    }

    /// <summary>The handler of a developer's button; it has no effect.</summary>
    public void OnClickKillThieves() { }

    protected override void OnCreate()
    {
        EnsureRenderMaterial();
        if (renderMaterial.Live()?.MainTexture is var texture && texture.Live() is RenderTexture picture)
            Graphics.Copy(Texture.Black, picture);
        scopedView.Active = epilogue.Active = false;
        SharedShake.amplitude = 0;
        maskSprites.Initialise();
        gadgetSprites.Initialise();
        instance = this;
        callouts.Active = introView.Active = true;
        intro.Active = false;
        gadgets.Active = !TutorialRules.BeforeFirstSniperMatch;
    }

    protected override void OnStart()
    {
        gameController = GameController.instance;
        intro.Active = !TutorialRules.BeforeFirstSniperMatch;
        _optionsOverlay.Live()?.Get<HUDOptions>()?.Init(OnToggleOptions, OnQuit);
        if (gameController == null || localSniper == null)
            return;

        localSniper.sniperUI = this;
        InitializeAmmo(false);
        gameController.gameStateListeners += OnGameStateChanged;
        if (gameController.state == GameState.Play)
            OnGameStateChanged(GameState.Ready, GameState.Play);
    }

    protected override void OnStep()
    {
        EnsureRenderMaterial();
        if (gameController == null || localSniper == null)
            return;

        UpdateMessage();
        ShowRoundState(gameController);
        optionsBlocks = HudRules.NextOptionsBlock(optionsBlocks, _optionsOverlay);
        ShowRifle(localSniper);
        UpdateThermal(gameController.gameCamera);
        if (shakeTime > 0 && (shakeTime -= Clock.Delta) <= 0)
            SharedShake.amplitude = 0;
    }

    protected override void OnLateStep()
    {
        if (localSniper != null && scopedView.Active)
            PlaceOverlay();
    }

    protected override void OnDestroy()
    {
        // Left raised, the amplitude would shake the next display for good.
        if (shakeTime > 0)
            SharedShake.amplitude = 0;
        ScopePicture.Live()?.Release();
        gameController.Live()?.gameStateListeners -= OnGameStateChanged;
        if (ReferenceEquals(instance, this))
            instance = null!;
    }

    private void OnGameStateChanged(GameState oldState, GameState newState)
    {
        switch (newState)
        {
            case GameState.Quit:
                sniperScopeRender.Material = blackout;
                break;
            case GameState.Over:
                ClearClampedCallouts();
                ClearTargetDisplay();
                break;
            case GameState.Play when localSniper != null:
                SetUpGadgets(localSniper);
                break;
        }
    }

    private void SetUpGadgets(SniperPlayer sniper)
    {
        for (int i = 0; i < sniper.gadgetWheel.slots.Length; i++)
        {
            bool locked = HudRules.IsSlotLocked(Constants.GameGlobals.sniperGadgetLevelLocks, i);
            simpleGadgets[i].SetUpButton(sniper.GetGadget(i), locked, i, gadgetSprites);
        }
    }
}
