/*
 * Runs the title from the first fade-in to the start of the game, driven by the director's notices
 * and by named events from its event proxy. PerformInvoke reports at once and starts StartAnim;
 * the notice SplashHide starts WarmUp, which prepares shaders and assets and times the fade to the
 * music. The two routines can overlap and share _leaving. Both exits, ExitTitleScreen by way of
 * Dismiss and OnCanExitTitles directly, reach EnterGame, which stops the instruction timer and
 * raises TitlesCompleted.
 */
namespace FE;

/// <summary>The first screen: it covers the start-up, hosts the terms of use, and offers help when the start stalls.</summary>
public sealed class TitleScreen : UiScreen
{
    public const string FirstTimeParam = "firstTime";
    public const string DevShownParam = "devShown";
    public const string FadeParam = "fade";

    private const string VOLUME = "title_screen_text";
    private const string SLOW_CONNECTION =
        "Connection takes longer then normal.\nCheck connection or if there is a new update in the store.";
    private const float LEAST_SHOWING_TIME = 2;
    private const float REST_AFTER_WARM_UP = 0.5f;

    // The outro is asked for a little before its beat, and a wait shorter than a frame is none.
    private const float OUTRO_LEAD = 0.05f;
    private const float LEAST_WAIT = 0.02f;

    public Animator _animator = null!;
    public EventProxy _eventProxy = null!;
    public Image _background = null!;
    public AutoShowHelpButton _autoShowHelp = null!;
    public TOSUpdatedPopup tosPopup = null!;
    public SceneObject _techInfoRoot = null!;
    public Label _buildVersion = null!;
    public Label _playerID = null!;
    public SceneObject _alternativeUpdateInstructionPanel = null!;
    public Label _alternativeUpdateInstruction = null!;
    /// <summary>
    /// Seconds, counted from OnCreate and not from the invocation.
    /// </summary>
    public float _timeBeforeShowingAlternativeInstruction = 90;
    public ShaderVariants _bootWarmUp = null!;

    private Routine? _instructionTimer;
    /// <summary>
    /// Set by WarmUp when it asks for the fade; StartAnim passes it on to the animator.
    /// </summary>
    private bool _leaving;

    public void OnShowFullTermsOfUse() => Shell.Open(Texts.Get(VOLUME, "TOU_FULL_TOU_LINK"));

    /// <summary>
    /// The event waits in a routine of its own until the analytics are ready, so the popup closes
    /// without waiting for it.
    /// </summary>
    public void OnAcceptTermsOfUse()
    {
        GDPRHelper.SetTermsAccepted();
        StartRoutine(SendTermsEvent());
        tosPopup.DismissPopup();
    }

    /// <summary>There is no support desk to call, so the button says what can be done.</summary>
    public void OnClickHelp() =>
        Core.instance.ShowModal(
            new ModalParams(ModalType.Message, ModalFeature.Ok, Texts.Get(VOLUME, "HELP_TITLE"), Texts.Get(VOLUME, "HELP_MESSAGE"))
        );

    public void ShowTechInfo()
    {
        _buildVersion.Text = BuildVersion.gameVersion;
        // The id stays blank as long as there is no user token.
        _playerID.Text = string.IsNullOrEmpty(Dataset.userToken) ? "" : Dataset.userAssistId;
        _techInfoRoot.Active = true;
    }

    public void ShowAlternativeUpdateInstruction(bool show)
    {
        _alternativeUpdateInstruction.Text = SLOW_CONNECTION;
        _alternativeUpdateInstructionPanel.Active = show;
    }

    public void OnExitTitles() => ExitTitleScreen();

    /// <summary>
    /// Leaves without Dismiss: TitlesCompleted is raised first, then the dismissal is reported to
    /// whoever waits for it, and the director's notices are dropped.
    /// </summary>
    public void OnCanExitTitles()
    {
        EnterGame();
        ResetDismissedComponents();
    }

    /// <summary>
    /// PerformDismiss reports the dismissal directly, so EnterGame has run by the time Dismiss
    /// returns.
    /// </summary>
    public void ExitTitleScreen() => Dismiss(isBack: false, EnterGame);

    public void EnterGame()
    {
        // Keeps the timer from opening the instruction panel once the title is done.
        StopRoutine(_instructionTimer);
        eventListener.OnEvent(Noteable.TitlesCompleted);
    }

    public override void ResetDismissedComponents()
    {
        OnDismissed();
        Director.instance.Live()?.onNoteable -= OnNoteableEvent;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _techInfoRoot.Active = false;
        _eventProxy.onStringEvent = OnStringEvent;
        // Taking the handler off first keeps it from being registered twice.
        _autoShowHelp.OnActivateButton -= OnActivateHelpButton;
        _autoShowHelp.OnActivateButton += OnActivateHelpButton;
        _instructionTimer = StartRoutine(StartAlternativeInstructionTimer());
    }

    protected override void OnDestroy()
    {
        // PerformDismiss may have taken these handlers off already; removing an absent one does
        // nothing.
        ServerMessenger.instance.Live()?.onUpgradeClient -= ShowTechInfo;
        Director.instance.Live()?.onNoteable -= OnNoteableEvent;
    }

    protected override void PerformInvoke()
    {
        ServerMessenger.instance.Live()?.onUpgradeClient += ShowTechInfo;
        // Reported at once, so whoever waits for the screen can go on while the title is still
        // fading in.
        OnInvoked();
        _background.Colour = Colour.Black;
        Director.instance.Live()?.onNoteable += OnNoteableEvent;

        // The title's place is seen through the menu camera, which starts black.
        screenFader?.FadeIn(Director.DefaultFadeSpeed);
        StartRoutine(StartAnim());
    }

    protected override void PerformDismiss()
    {
        ServerMessenger.instance.Live()?.onUpgradeClient -= ShowTechInfo;
        ResetDismissedComponents();
    }

    private static IEnumerator SendTermsEvent()
    {
        yield return Wait.Until(() => MetaAnalytics.Ready);
        MetaAnalytics.GDPRTermsVersion();
    }

    private void OnStringEvent(EventProxy proxy, string eventName)
    {
        if (eventName == "ready")
            eventListener.OnEvent(Noteable.SplashVisible);
        else if (eventName == "exitTitles")
            ExitTitleScreen();
        else if (eventName is "accept" or "exitToU")
            Debug.LogError("ToS are obsolete", this);
    }

    private void OnNoteableEvent(Noteable what)
    {
        switch (what)
        {
            case Noteable.SplashHide:
                _animator.SetBool(FirstTimeParam, false);
                StartRoutine(WarmUp());
                break;
            case Noteable.ShowTOU:
                tosPopup.Initialise();
                break;
            case Noteable.StartWaitingForTitlesProblems:
                _autoShowHelp.StartWaiting();
                break;
        }
    }

    private void OnActivateHelpButton()
    {
        ShowTechInfo();
        LoadingBar.Abort();
    }

    /// <summary>A quick start has asked for the fade by now, and that must not be taken back: nothing would ask again.</summary>
    private IEnumerator StartAnim()
    {
        yield return Wait.Seconds(LEAST_SHOWING_TIME);
        _animator.SetBool(DevShownParam, true);
        _animator.SetBool(FadeParam, _leaving);
    }

    private IEnumerator StartAlternativeInstructionTimer()
    {
        yield return Wait.Seconds(_timeBeforeShowingAlternativeInstruction);
        bool isCovered = Core.instance != null && Core.instance.isShowingModal;
        // Checked once, after 90 seconds by default: an open modal, a live connection or a missing
        // messenger keeps the panel closed, and the timer does not try again.
        ShowAlternativeUpdateInstruction(ServerMessenger.instance != null && !ServerMessenger.instance.connected && !isCovered);
    }

    private IEnumerator WarmUp()
    {
        // Each null lets one frame pass, so the shader warm-up does not run in the frame that
        // brought SplashHide.
        yield return null;
        yield return null;
        _bootWarmUp.WarmUp();
        yield return null;
        yield return GameController.PreloadGameAssets();
        yield return Wait.Seconds(REST_AFTER_WARM_UP);

        var audio = AudioController.FindOrLoad();
        float untilOutro = audio.PlayMusic(MusicTag.Splash, MusicCue.Outro, query: true);
        // With the outro 1 second away this waits 0.95; at 0.06 the remaining 0.01 is below
        // LEAST_WAIT and the fade starts at once.
        if (untilOutro - OUTRO_LEAD > LEAST_WAIT)
            yield return Wait.Seconds(untilOutro - OUTRO_LEAD);
        _animator.SetBool(FadeParam, _leaving = true);
        LoadingBar.Hide(LoadingBar.Mode.FAKE_LOADING_INITIAL);
        screenFader?.FadeOut(Director.DefaultFadeSpeed);
        audio.PlayMusic(MusicTag.Splash, MusicCue.Outro);
        // With less than 0.02 seconds left, the music is updated in this same step.
        if (untilOutro < LEAST_WAIT)
            audio.UpdateMusic();
    }
}
