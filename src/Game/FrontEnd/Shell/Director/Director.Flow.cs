namespace FE;

// From one state to the next. One transition runs at a time; what is asked for meanwhile is dropped.
public sealed partial class Director
{
    public StateChange? OnStateChange;

    private readonly EventTooEarly _tooEarly = new();
    private readonly EventTooLate _tooLate = new();
    private UiScreen? _overlaidScreen;
    private bool _inScreenTransition;

    public delegate void StateChange(FlowState? oldState, FlowState newState);

    /// <summary>Takes the root of the entered screen; none for a state without one.</summary>
    public delegate void EnterSceneCallback(SceneObject? root);

    /// <summary>None from when the old screen starts to leave until the next has been preloaded.</summary>
    public UiScreen? currentScreen { get; private set; }

    public FlowState? feState { get; private set; }

    /// <summary>Where the last change of screen was bound for; <see cref="feState"/> follows when it has arrived.</summary>
    public FlowState? enteringState { get; private set; }

    /// <summary>A change of state that is asked for now would be dropped.</summary>
    public bool isChangingScreen =>
        _inScreenTransition || (currentScreen != null && (currentScreen.isInvoking || currentScreen.isDismissing));

    private bool IsOverlayCurrent => currentScreen != null && currentScreen.state._overlayUI;

    public void RequestChangeFeState(FlowState state, EnterSceneCallback? onLoaded = null)
    {
        if (state == feState)
        {
            _wasBackAction = false;
            Core.instance.Live()?.CloseStores();
            onLoaded?.Invoke(currentScreen.Live()?.Object);
        }
        else if (isChangingScreen)
        {
            // A way back that is under way must stay one, or the screen that it leaves would take the place of its goal on the stack.
            return;
        }
        else if (state._overlayUI)
        {
            if (currentScreen != null && !IsOverlayCurrent)
                PushOnce(currentScreen.state);
            StartRoutine(EnterOverlayMenu(state, onLoaded));
        }
        else if (IsOverlayCurrent)
        {
            LeaveOverlay(state, onLoaded);
        }
        else
        {
            StartRoutine(EnterMenuScene(state, onLoaded));
        }
    }

    private IEnumerator EnterMenuScene(FlowState state, EnterSceneCallback? onLoaded)
    {
        (_inScreenTransition, enteringState) = (true, state);
        UiScreen? old = currentScreen;
        if (old != null)
        {
            old.eventListener = _tooLate;
            StartRoutine(RetireScreen());
            yield return Wait.While(() => old.isDismissing);
            if (state._requireBlur)
                TransitionToPopupView(true);
        }

        // The bars may time themselves by the camera's move, so that must have begun.
        TriggerCameraMove(state);
        UpdateNavBarState(state);
        yield return Wait.While(() => _doingCutCameraMove);
        yield return BringUpScreen(state);
        yield return Wait.While(() => currentScreen != null && currentScreen.isInvoking);

        Arrive(state, state.Name);
        UpdateFade(state);
        EndTransition(onLoaded);
    }

    private IEnumerator EnterOverlayMenu(FlowState state, EnterSceneCallback? onLoaded)
    {
        _inScreenTransition = true;
        if (currentScreen != null)
        {
            Deafen(currentScreen);
            if (IsOverlayCurrent)
                StartRoutine(RetireScreen());
            else
                _overlaidScreen = currentScreen;
        }

        UpdateNavBarState(state);
        yield return BringUpScreen(state);
        Arrive(state, GetScreenName(state));
        EndTransition(onLoaded);
    }

    private void LeaveOverlay(FlowState state, EnterSceneCallback? onLoaded)
    {
        Deafen(currentScreen!);
        StartRoutine(RetireScreen());
        UiScreen? screen = FindMenuRoot(state._uiScreen).Live()?.Get<UiScreen>();
        if (screen != null)
        {
            ReturnFromOverlay(state, screen, onLoaded);
            return;
        }

        // There is nothing to return to, so the state is entered as if the overlay had never been.
        (currentScreen, _overlaidScreen) = (_overlaidScreen, null);
        StartRoutine(EnterMenuScene(state, onLoaded));
    }

    private void ReturnFromOverlay(FlowState state, UiScreen screen, EnterSceneCallback? onLoaded)
    {
        UpdateNavBarState(state);
        bool stayedInView = screen == _overlaidScreen;
        if (!stayedInView)
        {
            (currentScreen, _overlaidScreen) = (_overlaidScreen, null);
            StartRoutine(RetireScreen());
            TriggerCameraMove(state);
        }

        // The overlay has taken the blur with it.
        TransitionToPopupView(state._requireBlur);
        (currentScreen, screen.state) = (screen, state);
        Activate(screen);

        // It has no way to come, so no motion would report its arrival.
        if (stayedInView)
            screen.OnInvoked();
        Arrive(state, state.Name);
        onLoaded?.Invoke(screen.Object);
    }

    /// <summary>Finds or loads the state's screen, makes it current and invokes it, if need be once the camera has arrived.</summary>
    private IEnumerator BringUpScreen(FlowState state)
    {
        if (string.IsNullOrEmpty(state._uiScreen))
            yield break;
        if (FindMenuRoot(state._uiScreen) == null)
            yield return LoadScreen(state._uiScreen, state);
        SceneObject? root = FindMenuRoot(state._uiScreen);
        UiScreen? screen = root.Live()?.Get<UiScreen>();
        if (screen == null)
        {
            Debug.LogError($"Root: {root.Live()?.Name ?? state._uiScreen} is not the scene root!");
            yield break;
        }

        // A scene that serves two states may still be leaving as the other one.
        yield return Wait.Until(() => screen.preloaded && !screen.isDismissing);
        currentScreen = screen;
        screen.state = state;
        screen.eventListener = _tooEarly;
        screen.screenFader = null;
        _tooEarly.LastEvent = Noteable.Nothing;
        if (state._invokeUiPostMove)
            yield return Wait.While(() => _videoMain.isMoving);
        Activate(screen);
    }

    private void Activate(UiScreen screen)
    {
        screen.Object.Active = true;
        (screen.eventListener, screen.screenFader) = (this, this);
        screen.vaultThief = _vaultThief.Live();
        screen.gachaContainer = _gachaSelector;
        screen.seating = seating;
        screen.Invoke(_wasBackAction, null);
    }

    private void Deafen(UiScreen screen) => (screen.eventListener, screen.screenFader) = (_tooLate, null);

    private void Arrive(FlowState state, string analyticsName)
    {
        if (MetaAnalytics.Ready)
            MetaAnalytics.OnEnterScreen(analyticsName, _wasBackAction);
        ChangeMusicState(state);
        ChangeState(state);
        UpdateBackButton();
        UpdateStoreButton(state);
        UpdateOptionsButton(state);
        _wasBackAction = false;

        // No sooner: what slides in passes under the pointer, and what it asked for would be dropped.
        currentScreen.Live()?.EnableRaycasters(true);
    }

    private void EndTransition(EnterSceneCallback? onLoaded)
    {
        _inScreenTransition = false;
        onLoaded?.Invoke(currentScreen.Live()?.Object);

        Noteable held = _tooEarly.LastEvent;
        _tooEarly.LastEvent = Noteable.Nothing;
        if (held != Noteable.Nothing)
            OnEvent(held);
    }

    private void ChangeState(FlowState newState)
    {
        FlowState? old = feState;
        if (newState == old)
            return;

        // No way leads back from the hub: a stray back press would end on a screen whose own way back is used up.
        if (newState == _feDefinition._enterVault)
            _flowStack.Clear();
        else if (!_wasBackAction && CanSaveToStack(old))
            PushOnce(old!);
        feState = newState;
        _wasBackAction = _screenRequestedBackButton = false;
        OnStateChange?.Invoke(old, newState);
    }

    /// <summary>The screen's scene stays loaded, for the next time.</summary>
    private IEnumerator RetireScreen()
    {
        UiScreen? screen = currentScreen;
        if (screen == null)
            yield break;
        Core.instance.Live()?.CloseLayers();
        yield return Wait.While(() => screen.isInvoking);
        currentScreen = null;
        TransitionToPopupView(false);

        // The blur is not waited for: the next screen may want it back, and this one would linger unseen until that has left too.
        bool dismissed = false;
        screen.Dismiss(_wasBackAction, () => dismissed = true);
        yield return Wait.Until(() => dismissed || screen == currentScreen);
        if (screen == currentScreen)
            yield break;
        screen.vaultThief = null;
        screen.gachaContainer = null;
        screen.seating = seating;
        screen.Object.Active = false;
    }

    /// <summary>Stands in the director's place while a screen comes or goes, and only notes the last event.</summary>
    private class NopeEventListener(string type) : IEventListener
    {
        private readonly string _type = type;

        public Noteable LastEvent { get; set; }

        public string[] currentActionParts => [];

        public void OnEvent(Noteable what) => LastEvent = what;

        public void DoAction(Dictionary<string, object> payload) { }

        public void ActivateBackButton(bool activate) { }

        public override string ToString() => _type;
    }

    private sealed class EventTooEarly() : NopeEventListener("TOO EARLY");

    private sealed class EventTooLate() : NopeEventListener("TOO LATE");
}
