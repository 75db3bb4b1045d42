/*
 * Runs a small state machine on one timer: wait, prompt, then force the door. OnStep moves it
 * forward by time, while the director's VaultDoorUnlocked event ends it early when the door opens
 * first. The clock stands still until _loginChoiceMade is set, which PerformInvoke does at once
 * and HandleLoginProcess does after a click. Both of them also send SignedIn.
 */
namespace FE;

/// <summary>Stands before the closed vault door: asks the player to open it, and does it for one who does not.</summary>
public sealed class PostSignIn : UiScreen
{
    public const string EnrageParam = "enrage";
    public const string TextBibleName = "tutorial_text";

    private const float LOGIN_TIME = 3;

    public Label _prompt = null!;
    /// <summary>
    /// Seconds in WaitForUnlock before the prompt appears.
    /// </summary>
    public float _unlockPromptTime = 3;

    /// <summary>From the prompt until the door is forced.</summary>
    public float _unlockEnrageTime = 5;

    public SceneObject _loginContainer = null!;

    private bool _loginChoiceMade;
    private State _state;
    private float _timer;
    /// <summary>
    /// Mirrors the animator's parameter, so that OnStep can test it. ChangeState clears both
    /// together.
    /// </summary>
    private bool _enraged;
    private Animator _animator = null!;

    public enum State
    {
        WaitForUnlock,
        PromptToUnlock,
        ForcedDoor,
        Finished,
    }

    public bool IsConsentToLoginGiven() => true;

    public void OnClickLogin() => LoginChoiceMade(true);

    public void OnClickDeclineLogin() => LoginChoiceMade(false);

    public void LoginChoiceMade(bool consentGranted) => StartRoutine(HandleLoginProcess(consentGranted));

    /// <summary>An escalated prompt keeps the door from being forced.</summary>
    public void Enrage() => _animator.SetBool(EnrageParam, _enraged = true);

    public void ShowPrompt(string key) => ShowPromptLiteral(Texts.Get(TextBibleName, key));

    public void ShowPromptLiteral(string text)
    {
        _prompt.Text = text;
        _animator.SetBool(ShowParam, true);
    }

    public void HidePrompt() => _animator.SetBool(ShowParam, false);

    /// <summary>
    /// Every state starts with its timer at 0 and without escalation, so an Enrage made before the
    /// prompt does not outlast the change to PromptToUnlock.
    /// </summary>
    public void ChangeState(State next)
    {
        (_state, _timer) = (next, 0);
        _animator.SetBool(EnrageParam, _enraged = false);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _animator = Object.Get<Animator>()!;
    }

    /// <summary>
    /// Paired with OnDisable: a disabled screen hears no events, and enabling it again does not
    /// subscribe it twice.
    /// </summary>
    protected override void OnEnable() => Director.instance.Live()?.onNoteable += OnNoteableEvent;

    protected override void OnDisable() => Director.instance.Live()?.onNoteable -= OnNoteableEvent;

    protected override void OnStep()
    {
        // Time under a fading screen does not count against the player.
        if (!_loginChoiceMade || screenFader is { IsFading: true })
            return;

        _timer += Clock.Delta;
        // With the default times the prompt comes after 3 seconds and the door is forced 5 seconds
        // later, 8 in all.
        if (_state == State.WaitForUnlock && _timer >= _unlockPromptTime)
        {
            Prompt();
            ChangeState(State.PromptToUnlock);
        }
        else if (_state == State.PromptToUnlock && _timer >= _unlockEnrageTime && !_enraged)
        {
            // The state changes before the event goes out, so a VaultDoorUnlocked that follows
            // from the forcing is ignored by OnNoteableEvent.
            ChangeState(State.ForcedDoor);
            HidePrompt();
            eventListener.OnEvent(Noteable.ForceVaultDoor);
        }
    }

    /// <summary>
    /// Asks for no consent: the login buttons are hidden and SignedIn is sent straight away, before
    /// the screen reports that it has come in.
    /// </summary>
    protected override void PerformInvoke()
    {
        HidePrompt();
        _loginChoiceMade = true;
        _loginContainer.Active = false;
        eventListener.OnEvent(Noteable.SignedIn);
        OnInvoked();
    }

    protected override void PerformDismiss()
    {
        HidePrompt();
        ResetDismissedComponents();
    }

    private void Prompt()
    {
        PlayerProfile? profile = PlayerProfile.instance;
        // Without a chosen nick there is no name to greet, so the plain text is used.
        if (profile == null || !PlayerProfile.initialized || !profile.nickChosen)
        {
            ShowPrompt("vault_interaction_1");
            return;
        }
        string name = Constants.GameGlobals.DecorateName(profile.nick, Constants.GameGlobals.NameContext.Menus, profile.VIP);
        ShowPromptLiteral(Texts.Format(TextBibleName, "vault_interaction_1_fmt", name));
    }

    private void OnNoteableEvent(Noteable what)
    {
        // Counts only while the door is still awaited. After ForcedDoor or Finished the tutorial,
        // the rank and the prompt are left alone.
        if (what != Noteable.VaultDoorUnlocked || _state is not (State.WaitForUnlock or State.PromptToUnlock))
            return;
        TutorialManager.instance.Live()?.OnTutorialEvent(TutorialEvent.TAP_VAULT);
        Core.instance.navBars.UpdateRank(PlayerProfile.instance!.customers);
        HidePrompt();
        ChangeState(State.Finished);
    }

    /// <summary>
    /// Consent only adds a waiting sign of LOGIN_TIME seconds; accepting and declining then end in
    /// the same way.
    /// </summary>
    private IEnumerator HandleLoginProcess(bool consentGranted)
    {
        _loginContainer.Active = false;
        if (consentGranted)
        {
            // Filled by ShowModal and kept across the wait, so that DismissModal takes down this
            // dialog.
            int notice = 0;
            Core.instance.ShowModal(ref notice, new ModalParams(ModalType.Message, ModalFeature.Spinner | ModalFeature.TitlePleaseWait));
            yield return Wait.Seconds(LOGIN_TIME);
            Core.instance.DismissModal(ref notice);
        }
        _loginChoiceMade = true;
        eventListener.OnEvent(Noteable.SignedIn);
    }
}
