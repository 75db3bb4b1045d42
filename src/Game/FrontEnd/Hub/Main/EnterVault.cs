/*
 * Drives the hub screen from creation to dismissal, with the Animator as the clock at both ends.
 * PerformInvoke switches the objects on, registers the state callbacks and raises the show
 * parameter; entry into the idle state then completes the arrival through OnInvoked and Arrive.
 * PerformDismiss lowers the same parameter, and leaving the hide state leads through OnHidden to
 * OnDismissed. OnEnable and OnDisable attach and detach the listeners for the store, promos and
 * game events, while GetReady does the one-time setup from OnStart. Static fields carry the
 * first-visit flag and the last round's result from one instance to the next.
 */
namespace FE;

/// <summary>
/// The vault hub, where the player comes home between rounds. This file has its life; the play buttons, the doors to other screens,
/// the prompts on arrival, clans, seasons, chat, figures and prize campaigns have their own.
/// </summary>
public sealed partial class EnterVault : UiScreen, ITextBibleChangeAware
{
    public const string _animIdMainIdle = "enter_vault_idle";
    public const string _animIdMainShow = "enter_vault_show";
    public const string _animIdMainHide = "enter_vault_hide";
    public const string _animIdShowLootSafe = "show loot safe";
    public const string _animIdFirstTime = "isFirstTime";

    /// <summary>
    /// Static, so a hub that is built anew does not play the first-time entrance again.
    /// </summary>
    private static bool _isFirstTime = true;

    public SceneObject mainContainer = null!;
    public LootSafePanel lootCases = null!;
    public DailyBonusCase dailyCaseWidget = null!;
    public ProgressionSafeWidget progressionSafeWidget = null!;
    public LootSafePopup lootSafePopup = null!;
    public SafePopup bonusSafePopup = null!;
    public PopInHouseAd thiefHouseAd = null!;
    public MainVideoAd videoAd = null!;

    public SceneObject? _devButton;
    public Label? _devPlayerId;
    public SceneObject[] _devAddProgressButtons = [];

    private Animator _animator = null!;
    /// <summary>
    /// Stays false until GetReady has got past its one-frame wait. Until then OnEnable leaves the
    /// profile alone and OnPlayerProfileChanged skips the achievement indicators.
    /// </summary>
    private bool _started;
    /// <summary>
    /// Narrower than being visible: it is dropped on enable and on leaving the idle state, and a
    /// profile change asks about a kick from the clan only while it is set.
    /// </summary>
    private bool _isIdle;

    /// <summary>
    /// Static values outlive the world, so a restart in the same process would otherwise begin with
    /// the old round's result and without the first-time entrance. A static constructor runs once,
    /// hence one subscription however many hubs are made.
    /// </summary>
    static EnterVault() =>
        World.ShuttingDown += () =>
        {
            (_isFirstTime, deepLinkConfirmationShown) = (true, false);
            isEOR = false;
            lastRoundData = null;
            lastRole = default;
            lastEndState = default;
        };

    private static PlayerProfile Profile => PlayerProfile.instance;

    private static bool IsShowingModal => Core.instance != null && Core.instance.isShowingModal;

    private bool IsShowingSafePopup => lootSafePopup.Object.Active || bonusSafePopup.Object.Active;

    public void OnShown() { }

    /// <summary>
    /// If the hide state is left while the screen is not being dismissed, neither step does
    /// anything and the animation callbacks stay registered.
    /// </summary>
    public void OnHidden()
    {
        if (isDismissing)
            UnregisterAnimationCallbacks();
        ResetDismissedComponents();
    }

    public void FadeInBackground() => Core.instance.Live()?.backgroundCameraRig.Live()?.ShowBackground();

    public void OnPressDevButton() => Raise(Noteable.DevOptions);

    public void OnPressDevProgressButton(int progress) => progressionSafeWidget.DebugShowProgress(progress);

    public override void ResetDismissedComponents()
    {
        if (isDismissing)
            OnDismissed();
    }

    /// <summary>
    /// Returns true where the press is acted on here. The order matters: an open modal leaves the
    /// press unhandled, then an open safe popup is closed, and only with neither showing does the
    /// source count. The application's own back button is declined, any other opens the quit modal.
    /// </summary>
    public override bool OnBackButtonPressed(bool applicationBackButton)
    {
        if (IsShowingModal)
            return false;
        if (IsShowingSafePopup)
        {
            HideSafePopups();
            return true;
        }
        if (applicationBackButton)
            return false;
        ShowQuitModal();
        return true;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _animator = Object.Get<Animator>()!;
        // Off until PerformInvoke switches both on.
        Object.Active = mainContainer.Active = false;
        Core.instance.Live()?.backgroundCameraRig.Live()?.ResetBackground();
        HideSafePopups();
        videoAd.Object.Active = false;
    }

    protected override void OnStart() => StartRoutine(GetReady());

    protected override void OnEnable()
    {
        // At the first enable GetReady has yet to run and will follow the profile itself. Later
        // enables must do it here, because OnDisable drops the callback.
        if (_started)
            FollowProfile();
        Director.instance.Live()?.onNoteable += OnNoteableEvent;
        Core.instance.Live()?.iapStore.Live()?.AddOnLeaveStoreListener(UpdateButtons);
        Core.instance.Live()?.OnShowHideBundlePromo += OnShowHideBundlePromo;
        cancelButton.Active = false;
        _isIdle = false;
    }

    protected override void OnStep()
    {
        CheckForClanRequestAccepted();
        CheckForKickedFromClan();
        TellOfSeason(Profile);
        WatchDeepLink();
        WatchCampaignEnd();
        ReadKeyboard();
        CountDownToAdvertising();
    }

    protected override void OnDisable()
    {
        // The callback is static, so a hub left attached would go on being called while it is
        // switched off. The gacha overlay's listener is not dropped here but in PerformDismiss, to
        // match PerformInvoke.
        PlayerProfile.profileChangeCallback -= OnPlayerProfileChanged;
        Director.instance.Live()?.onNoteable -= OnNoteableEvent;
        Core.instance.Live()?.iapStore.Live()?.RemoveOnLeaveStoreListener(UpdateButtons);
        Core.instance.Live()?.OnShowHideBundlePromo -= OnShowHideBundlePromo;
    }

    protected override void OnDestroy() => TextBible.instance.Live()?.UnregisterLookup(this);

    protected override void PerformInvoke()
    {
        Object.Active = mainContainer.Active = true;
        // Comes before Show raises the parameter, so that the entry into the idle state cannot be
        // missed.
        RegisterAnimationCallbacks();
        if (Core.instance.Live()?.GachaPresentation.Live() is { } overlay)
        {
            // Removed before it is added, so a second invoke without a dismissal between them
            // leaves one subscription and not two. Removing a handler that is not there does
            // nothing.
            overlay.OnOverlayModeChange -= OnGachaOverlayModeChange;
            overlay.OnOverlayModeChange += OnGachaOverlayModeChange;
        }
        PlayerProfile.customMap = null;
        TakeSpeed(_animator);
        // Must be read before the next line clears it: the first invoke passes true, later ones
        // pass false until the world shuts down.
        _animator.SetBool(_animIdFirstTime, _isFirstTime);
        _isFirstTime = false;
        _advertisingCharacter = sniperCharacter;
        SetAdvertisingTimer();

        Show();
        JoinChat();
        Profile.SetActivity(Party.ACTIVITY_ONLINE);

        // For whoever has left the van, whose result was refused, or who came on a dead line. The start has closed any other.
        Profile.CloseRound();
        Profile.RefreshTransactionQueue(null);
    }

    protected override void PerformDismiss()
    {
        Core.instance.Live()?.GachaPresentation.Live()?.OnOverlayModeChange -= OnGachaOverlayModeChange;
        // Taken off before the hide animation, so a promo that closes meanwhile no longer
        // refreshes the buttons.
        Core.instance.Live()?.OnShowHideBundlePromo -= OnShowHideBundlePromo;
        TakeSpeed(_animator);
        _chatTicker.Live()?.LeaveChat();
        CloseKeyboard();
        _animator.SetBool(ShowParam, false);
        if (IsShowingSafePopup)
            HideSafePopups();
    }

    /// <summary>A player who was thrown out of a round comes here without the result screen, which would have done this.</summary>
    private static void EndLoading()
    {
        if (Core.instance != null && Core.instance.spinner.isShowing)
            Core.instance.spinner.Hide();
        LoadingBar.Hide(LoadingBar.Mode.FAKE_LOADING_META);
    }

    /// <summary>
    /// The first half runs on start and the text lookup a frame later. Because _started is set
    /// last, the profile pass that FollowProfile makes here does not touch the achievement
    /// indicators.
    /// </summary>
    private IEnumerator GetReady()
    {
        _devButton.Live()?.Active = false;
        foreach (SceneObject button in _devAddProgressButtons)
            button.Active = false;
        _chatInput.Live()?.Object.Active = false;
        FollowProfile();
        yield return null;

        TextBible.instance.Live()?.RegisterLookup(this);
        UpdateText();
        Director.instance.Live()?.PreloadInterstitials();
        _started = true;
    }

    private void Show()
    {
        EndLoading();
        _animator.SetBool(ShowParam, true);
        Core.instance.Live()?.navBars.UpdateRank(Profile.customers);
        IntitializeVantorWidget(SUPRESS_VANTORSHOWCASE_FALSE);
        UpdateButtons();
        // A sniper did well if his cash change is above zero: 250 gives true, while 0 or missing
        // round data gives false. For another role only the end state Escaped counts.
        if (isEOR)
        {
            TriggerCharacterEORReaction(
                lastRole,
                lastRole == GameRole.Sniper ? lastRoundData?.cashChange > 0 : lastEndState == GamePlayerEndState.Escaped
            );
        }

        // Cleared once used, so the reaction belongs to the first show after a round and is not
        // repeated at the next.
        isEOR = false;
    }

    private void Raise(Noteable what) => eventListener?.OnEvent(what);

    private void HideSafePopups()
    {
        lootSafePopup.Hide();
        bonusSafePopup.Hide();
    }

    /// <summary>
    /// Applies the present profile at once, since the callback tells only of later changes. Both
    /// GetReady and OnEnable come here, and removing before adding keeps it to a single
    /// subscription.
    /// </summary>
    private void FollowProfile()
    {
        OnPlayerProfileChanged(Profile);
        PlayerProfile.profileChangeCallback -= OnPlayerProfileChanged;
        PlayerProfile.profileChangeCallback += OnPlayerProfileChanged;
    }

    private void OnPlayerProfileChanged(PlayerProfile profile)
    {
        _devPlayerId.Live()?.Text = profile.publicID;
        thiefCharacter.ConfigureFromPlayerProfile();
        sniperCharacter.ConfigureFromPlayerProfile();
        if (_started)
            HandleChallengesAchievementsIndicators();
        if (_isIdle && !profile.joiningClan)
            Profile.CheckIfKickedFromClan();
        _chatButton.Interactable = !profile.generalChatMute;
    }

    private void OnNoteableEvent(Noteable what)
    {
        switch (what)
        {
            case Noteable.PromoItemsClaimed:
                UpdateButtons();
                HandleChallengesAchievementsIndicators();
                break;
            // The player is out of the chat for the length of an ad; AdClosed brings him back
            // after the video ad has been told.
            case Noteable.AdOpened:
                _chatTicker.Live()?.LeaveChat();
                break;
            case Noteable.AdClosed:
                videoAd.OnAdClosed();
                JoinChat();
                break;
        }
    }

    private void OnShowHideBundlePromo(bool showing)
    {
        if (!showing)
            UpdateButtons();
    }

    /// <summary>
    /// Fading raises the loot safe parameter and Focussing lowers it. Completed leaves it as it
    /// stands and only refreshes the buttons.
    /// </summary>
    private void OnGachaOverlayModeChange(GachaDisplayMode mode)
    {
        if (mode is GachaDisplayMode.Fading or GachaDisplayMode.Focussing)
            _animator.SetBool(_animIdShowLootSafe, mode == GachaDisplayMode.Fading);
        else if (mode == GachaDisplayMode.Completed)
            UpdateButtons();
    }

    private void RegisterAnimationCallbacks()
    {
        // Without this a repeated invoke would register the pair twice, and one entry into idle
        // could run Arrive twice.
        UnregisterAnimationCallbacks();
        AnimStateEntry.Register(_animator, OnEnterAnimationState, OnExitAnimationState);
    }

    private void UnregisterAnimationCallbacks() => AnimStateEntry.Unregister(_animator, OnEnterAnimationState, OnExitAnimationState);

    private void OnEnterAnimationState(StateInfo entered)
    {
        if (!entered.IsNamed(_animIdMainIdle))
            return;
        HandleChallengesAchievementsIndicators();

        // A popup that is asked for any sooner is dropped.
        OnInvoked();
        Arrive();
    }

    private void OnExitAnimationState(StateInfo left)
    {
        if (left.IsNamed(_animIdMainIdle))
            _isIdle = false;
        else if (left.IsNamed(_animIdMainHide))
            OnHidden();
    }
}
