using Ads;
using CorvaneVantorSDK;

namespace FE;

/// <summary>What every screen of the front end shares: dialogs, stores, popups, sprites, the bars and the black fade.</summary>
public sealed partial class Core : Component
{
    public const bool PermitDebug = false;
    public const int StandardForegroundCameraDepth = 10;
    public const int PriorityForegroundCameraDepth = 100;

    private const float DEBUG_UI_TIME = 5;

    /// <summary>Set by a round on its way out: the next front end starts with the spinner, which the round's result takes away.</summary>
    public static bool showLoadingSpinner;

    public NewSeasonScreen newSeason = null!;
    public SeasonRewardScreen endSeason = null!;
    public MenuBackground? backgroundCameraRig;

    internal NavBars _navBars = null!;
    internal Matchmaking _matchmaking = null!;
    internal Canvas _foreground = null!;
    internal Graphic _feFader = null!;
    internal SceneObject? _debugUI;
    internal DevMessages? _devMessages;
    internal SceneObject _serverAssert = null!;
    internal Label _serverAssertText = null!;

    private PlayerProfile? _profileListenedTo;

    static Core()
    {
        World.ShuttingDown += () => (instance, showLoadingSpinner) = (null!, false);
        World.ShuttingDown += () => InGameAdTextures.Clear();
    }

    /// <summary>Null while the scene "fecore" is not loaded.</summary>
    public static Core instance { get; private set; } = null!;

    /// <summary>The catalogue and the player's profile have loaded.</summary>
    public bool ready { get; private set; }

    public NavBars navBars => _navBars;

    public Matchmaking matchmaking => _matchmaking;

    public ChatSwitchboard? Switchboard { get; set; }

    public bool debugUiVisible
    {
        get => PermitDebug;
        set
        {
            if (_debugUI == null)
                return;
            _debugUI.Active = PermitDebug;
            PlayerProfile.instance.Live()?.SetShowDebugUI(PermitDebug);
        }
    }

    public static bool IsChangingScreen() =>
        Director.instance != null && Director.instance.currentScreen.Live() is null or { isInvoking: true } or { isDismissing: true };

    public static void ResolveAchievements(Dictionary<string, ParseNode> response, out ParseNode node) =>
        response.TryGetValue("newAchievements", out node);

    /// <summary>Closes the uppermost of the things that the back key closes; false when there is none.</summary>
    public bool OnPressedBackButton()
    {
        if (isShowingGoldStore)
            iapStore!.OnBack();
        else if (cashStore.isShowing)
            cashStore.OnBack();
        else if (_blackmarketRefilled.IsShowing)
            _blackmarketRefilled.OnClickBackground();
        else if (_salesPopup != null && _salesPopup.IsShowing)
            _salesPopup.OnClickBackground();
        else if (_adRewardPopup != null && _adRewardPopup.IsShowing)
            _adRewardPopup.Hide();
        else if (_navBars.isRenaming)
            _navBars.CancelRename();
        else
            return false;
        return true;
    }

    public void ShowNavBars(Action? onShown) => _navBars.Show(onShown, instant: false);

    public void HideNavBars(Action? onHidden) => _navBars.Hide(onHidden, instant: false);

    public void InitialiseFader() => SetFade(0);

    /// <param name="level">The opacity of the black.</param>
    public void SetFade(float level)
    {
        _feFader.Alpha = Maths.Clamp01(level);
        _feFader.Enabled = level > 0;
    }

    public void ShowServerAssert(string message)
    {
        _serverAssert.Active = true;
        _serverAssertText.Text = message;
    }

    protected override void OnCreate()
    {
        if (instance == null)
        {
            instance = this;
            PlayerProfile.profileChangeCallback += OnPlayerProfileUpdated;
            Shell.Unopened += ShowAddress;
            ListenToProfile();
        }
        else
        {
            Debug.LogError("Too many FE.Core instances");
        }
        Switchboard = Object.Get<ChatSwitchboard>();
        _debugUI.Live()?.Active = false;

        // Before anybody can reach the hub: later, it would undo the first fade and miss the end of the first dialog.
        InitialiseFader();
        _modal.onDeactivate += OnDeactivateModal;
        _modalSmall.onDeactivate += OnDeactivateModal;
    }

    protected override void OnStart() => StartRoutine(GetReady());

    protected override void OnStep()
    {
        order.Step();
        ShowNewestModal();

        // Under the title and on the way in nobody could answer yet.
        if (_navBars.showing)
            PumpClanPopupQueue();
    }

    protected override void OnDestroy()
    {
        if (ReferenceEquals(instance, this))
        {
            instance = null!;
            PlayerProfile.profileChangeCallback -= OnPlayerProfileUpdated;
            Shell.Unopened -= ShowAddress;
            _profileListenedTo.Live()?.OnErrorCodeReceived -= ErrorCodeReceived;
        }
        StopListeningToServer();
        AbandonTextureProcessing();
    }

    private IEnumerator GetReady()
    {
        if (showLoadingSpinner)
            _spinner.Live()?.Show();
        showLoadingSpinner = false;
        VantorConnect.instance.environment = VantorConnect.VantorEnvironment.Production;
        PreloadSprites();
        ListenToServer();
        StartRoutine(UpgradeSentinel());

        while (!Constants.loaded || !PlayerProfile.initialized)
            yield return null;
        ListenToProfile();
        ready = true;
        AdsService.CreateService();

        yield return Wait.Seconds(DEBUG_UI_TIME);
        debugUiVisible = false;
    }

    // At the first start the profile may be made after the hub.
    private void ListenToProfile()
    {
        if (_profileListenedTo != null || PlayerProfile.instance == null || instance != this)
            return;
        _profileListenedTo = PlayerProfile.instance;
        _profileListenedTo.OnErrorCodeReceived += ErrorCodeReceived;
    }

    private void OnPlayerProfileUpdated(PlayerProfile pp)
    {
        if (pp.kickedFromClan)
            _navBars.UpdateLabels(pp);
    }
}
