/*
 * Brings the front end up, from creating the services to the first screen the player can use.
 * StartFrontEnd is the thread through it: it picks _bootInto from entryEvent, waits in turn for
 * the services, the terms, the game data and the core, and ends in LeaveTitles or ReturnFromRound.
 * The scenes load in a parallel routine that is joined before the core is awaited. Both endings
 * read entryEvent before they clear it, so its tests have to be made earlier.
 */
using System.Globalization;

namespace FE;

// From the load of the scene to the first screen. No wait here has a time limit.
public sealed partial class Director
{
    private const float SPLASH_SETTLING_TIME = 0.3f;

    internal static Tarvik.Logger? _logger;

    public SceneObject? _servicesTemplate;
    public SceneObject? _gameDataTemplate;
    public SceneObject? _textTemplate;

    private FlowState _bootInto = null!;
    private bool _splashPreload;
    private bool _titlesHidden;

    private static bool CameFromRound => entryEvent is Noteable.PlayedThiefRound or Noteable.PlayedSniperRound;

    private static bool WasEjected => entryEvent is Noteable.EjectedFromRound or Noteable.RoundNetworkError;

    private static bool HasProfile => PlayerProfile.instance != null && PlayerProfile.initialized;

    private static bool IsAccountDisabled => HasProfile && !PlayerProfile.instance!.accountEnabled;

    private static bool IsCoreReady => Core.instance != null && Core.instance.ready;

    private static ServerMessenger? Messenger => Meta.Instance.Live()?.Messenger.Live();

    private static bool IsAtDeviceLimit => Messenger != null && Messenger.deviceLimit;

    private bool BootsIntoTitle => _bootInto == _feDefinition._titleScreen;

    /// <summary>
    /// LeaveTitles waits for this flag before it moves on from the title.
    /// </summary>
    public void OnTitlesCompleted() => _titlesHidden = true;

    /// <summary>
    /// The argument is not used; it is there so that the method fits EnterSceneCallback.
    /// </summary>
    public void UnloadTitleScreen(SceneObject? newestScreen) => UnloadTitleScene();

    /// <summary>
    /// Can be called repeatedly: the static field keeps the first logger, whose root outlives
    /// changes of scene.
    /// </summary>
    internal static void CreateLogger()
    {
        if (_logger != null)
            return;
        var root = new SceneObject("@@ Logger");
        _logger = root.Add<Tarvik.Logger>();
        root.KeepAcrossScenes();
    }

    private IEnumerator StartFrontEnd()
    {
        LoadingBar.Show(LoadingBar.Mode.FAKE_LOADING_INITIAL);
        // Numbers and dates are then formatted and parsed alike on every device: 1.5 is not
        // written 1,5 under a German setting.
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        CreateServices();
        InitialiseCameras();

        _bootInto = SelectBootState();
        // Entered ahead of the long loads, so that there is a title to look at meanwhile. A return
        // from a round gets its screen at the end, in ReturnFromRound.
        if (BootsIntoTitle)
            yield return EnterMenuScene(_bootInto, null);
        _gachaBriefcase.Banker = _premiumGachaCase.Banker = _vaultThief;
        _gachaSelector.HideApparatus();
        // Runs alongside the waits below and is joined after the game data.
        Routine dependencies = StartRoutine(LoadDependencies());

        yield return Wait.Until(() => Meta.Instance != null && Meta.Instance.Started);
        if (!GDPRHelper.TermsAccepted)
            yield return AwaitTerms();

        OnEvent(Noteable.StartWaitingForTitlesProblems);
        // JoinMessenger quietly does nothing without a messenger, so it has to come after the wait
        // for Meta.
        JoinMessenger();
        NetworkController.RestoreRegionCodeFromPrefs();

        // Analytics need a session with the server: waiting for them any earlier would keep the title from offering its help.
        yield return Wait.Until(() => MetaAnalytics.Ready || IsAtDeviceLimit);
        if (_gameDataTemplate != null)
            yield return LoadGameData();
        yield return dependencies;
        yield return AwaitCore();

        // Null after a finished round or for a disabled account; yielding null later costs one
        // frame at most.
        Routine? settling = CameFromRound || IsAccountDisabled ? null : StartRoutine(SettleRound());
        yield return BootsIntoTitle ? LeaveTitles(settling) : ReturnFromRound(settling);
        LoadingBar.Hide(LoadingBar.Mode.FAKE_LOADING_INITIAL);
        // Added last, so profile changes during the start-up do not reach the screens by this way.
        PlayerProfile.profileChangeCallback += OnPlayerProfileUpdate;
    }

    private void CreateServices()
    {
        // What an earlier visit cloned was kept across scenes, so after a round the existing
        // services are used again.
        if (Meta.Instance == null)
            _servicesTemplate.Live()?.Clone().KeepAcrossScenes();
        if (TextBible.instance == null)
            _textTemplate.Live()?.Clone().KeepAcrossScenes();
        Meta.Instance.Live()?.Object.Get<MeasureFPS>()?.Clear();
    }

    private void InitialiseCameras()
    {
        _videoMain.Initialise(sighted: true, _feDefinition);
        _compositing.Initialise();
        foreach (Light light in Scenes.FindAll<Light>())
            light.Enabled = false;
    }

    /// <summary>May show an advert, so it is asked once and remembered.</summary>
    private FlowState SelectBootState()
    {
        // Being thrown out leads to the hub, a round played to its end to the results, anything
        // else to the title.
        if (WasEjected)
            return _feDefinition._enterVault;
        if (!CameFromRound)
            return _feDefinition._titleScreen;
        OfferEorInterstitial(EOR_AD_AT_BOOT);
        return _feDefinition._endOfRound;
    }

    private IEnumerator AwaitTerms()
    {
        // The terms are shown over the title, which a return from a round has not entered.
        if (!BootsIntoTitle)
        {
            // The round's spinner would cover the terms. The services may have put it up already, or be about to.
            Core.showLoadingSpinner = false;
            yield return EnterMenuScene(_feDefinition._titleScreen, null);
            if (Core.instance != null && Core.instance.spinner.isShowing)
                Core.instance.spinner.Hide();
        }
        yield return Wait.Until(() => _splashPreload);
        LoadingBar.Hide(LoadingBar.Mode.FAKE_LOADING_INITIAL);
        LoadingBar.Hide(LoadingBar.Mode.FAKE_LOADING_META);
        OnEvent(Noteable.ShowTOU);
        yield return Wait.Until(() => GDPRHelper.TermsAccepted);
        // The bar was hidden to clear the view for the terms; on the way through the title it is
        // wanted again until the start-up ends.
        if (BootsIntoTitle)
            LoadingBar.Show(LoadingBar.Mode.FAKE_LOADING_INITIAL);
    }

    private IEnumerator LoadGameData()
    {
        Meta meta = Meta.Instance!;
        if (GameData.Instance == null)
            _gameDataTemplate!.Clone().KeepAcrossScenes();

        // The catalogue picks its promotions and events by the server's clock. A refused device must go on to its notice without it.
        yield return Wait.Until(() => IsAtDeviceLimit || meta.tuningData!.lastSync != 0);
        GameData data = GameData.Instance!;
        // Forces a fresh initialisation if the tuning has changed, even when the data were kept
        // from before the round.
        data.Initialise(force: meta.SyncDirtyTuning(clear: true));
        yield return Wait.Until(() => data.Ready);
        data.InAppPurchases.Live()?.PurchaseFinishObserver += OnPurchasedIAP;
    }

    private IEnumerator AwaitCore()
    {
        yield return Wait.Until(() => IsCoreReady || IsAtDeviceLimit);
        // Remembered, because ShowDeviceLimit returns only when the limit has been lifted, and by
        // then the property says false.
        bool metDeviceLimit = IsAtDeviceLimit;
        if (metDeviceLimit)
            yield return ShowDeviceLimit();

        yield return Wait.Until(() => IsCoreReady);
        seating.Initialise(Core.instance.matchmaking);
        _tooEarly.LastEvent = Noteable.Nothing;
        // ShowDeviceLimit has unloaded the title, and LeaveTitles needs it as its starting point.
        if (metDeviceLimit && BootsIntoTitle)
            yield return EnterMenuScene(_feDefinition._titleScreen, null);
    }

    private IEnumerator ShowDeviceLimit()
    {
        // Yields null when the title's scene is not loaded, which merely waits a frame.
        if (BootsIntoTitle)
            yield return UnloadTitleScene();
        MetaAnalytics.OnDeviceRestriction(MetaAnalytics.DeviceRestrictionType.DeviceLimitReached);
        yield return EnterMenuScene(_feDefinition._deviceLimitReached, null);
        yield return Wait.While(() => IsAtDeviceLimit);
    }

    /// <summary>
    /// A round without a result may have brought a level, a prize or a safe, and the hub goes by what the player has when it opens.
    /// Whoever was thrown out because the line is dead does not wait for it.
    /// </summary>
    private IEnumerator SettleRound()
    {
        PlayerProfile.instance!.CloseRound();
        yield return Wait.While(() => _connectedToServer && !Meta.Instance!.IsAtRest);
    }

    /// <summary>
    /// The order carries the meaning: scenes and settled round first, then the splash goes, the
    /// screen is entered, and only then is the entry event broadcast, so that the new screen is
    /// there when it is heard.
    /// </summary>
    private IEnumerator ReturnFromRound(Routine? settling)
    {
        InitialisePreloading(isBoot: false);
        InitialiseNavBars();
        yield return Wait.Until(IsPreloaded);
        yield return settling;
        OnEvent(Noteable.SplashHide);
        // Has to run while entryEvent still holds the round; it is cleared a few lines on.
        if (CameFromRound)
            BumpInterstitialCount(EOR_PLACEMENT);

        yield return EnterMenuScene(IsAccountDisabled ? _feDefinition._userAccountDisabled : _bootInto, null);
        Broadcast(entryEvent);
        entryEvent = Noteable.Nothing;
        yield return Wait.Until(() => HasProfile);
    }

    private IEnumerator LeaveTitles(Routine? settling)
    {
        Broadcast(entryEvent);
        yield return Wait.Until(() => _splashPreload);
        yield return Wait.Seconds(SPLASH_SETTLING_TIME);
        InitialisePreloading(isBoot: true);
        InitialiseNavBars();
        entryEvent = Noteable.Nothing;

        yield return Wait.Until(() => HasProfile);
        // Reset before the splash is hidden, so that only a completion reported from here on ends
        // the wait below.
        _titlesHidden = false;
        yield return Wait.Until(() => IsPreloaded() && _camDataPostTitles.IsSetBaked);
        yield return settling;
        OnEvent(Noteable.SplashHide);
        yield return Wait.Until(() => _titlesHidden);

        SnapCameraMove(_camDataPostTitles, raiseLights: false);
        // If another state has been entered in the meantime, the player is left there.
        if (feState == _feDefinition._titleScreen)
        {
            // The title is unloaded by the callback, after the next screen has arrived, so there
            // is no gap between the two.
            RequestChangeFeState(
                IsAccountDisabled ? _feDefinition._userAccountDisabled : _feDefinition._registeredUserBoot,
                UnloadTitleScreen
            );
        }
    }

    private SceneChange? UnloadTitleScene() =>
        Scenes.Named(_feDefinition._titleScreen._uiScreen) is { } scene ? Scenes.Unload(scene.Name) : null;
}
