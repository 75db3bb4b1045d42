/*
 * Decides whether a back press may act and which state it leads to. A press goes first to Core,
 * then to the current screen, and only then to the director, which checks IsBackActionPermitted
 * and lets GoBack take the target off the stack. GoBack then asks for an ordinary change of state,
 * marked by _wasBackAction. The same stack, together with a screen's own request and the gold
 * store, decides whether the back button is lit.
 */
namespace FE;

// The way back: the stack of states to return to, and who hears a back press first.
public sealed partial class Director
{
    private readonly Stack<FlowState> _flowStack = [];
    /// <summary>
    /// While this is set, a filled stack alone no longer permits another step back.
    /// </summary>
    private bool _wasBackAction;
    private bool _screenRequestedBackButton;

    /// <summary>The round has been accepted: there is no way back for the rest of this director's life.</summary>
    public bool pointOfNoReturn { get; private set; }

    private static bool IsGoldStoreShowing => Core.instance != null && Core.instance.isShowingGoldStore;

    /// <param name="applicationBackButton">False for the key.</param>
    public void OnClickBack(bool applicationBackButton)
    {
        if (Core.instance != null && Core.instance.OnPressedBackButton())
            return;
        if (currentScreen != null)
        {
            // A screen that reports to another listener, is still invoking or is on its way out
            // swallows the press: it neither hears it nor lets the director go back.
            bool isSettled = ReferenceEquals(currentScreen.eventListener, this) && !currentScreen.isInvoking && !currentScreen.isDismissing;
            if (!isSettled || currentScreen.OnBackButtonPressed(applicationBackButton))
                return;
        }
        PerformTrackedBackAction();
    }

    public void PerformTrackedBackAction()
    {
        if (!IsBackActionPermitted(ignoreModals: false))
            return;
        GoBack(1);
        Broadcast(Noteable.PressedBack);
    }

    /// <summary>For a screen that leaves by itself.</summary>
    public void PerformBackAction(bool ignoreModals, int count)
    {
        if (IsBackActionPermitted(ignoreModals))
            GoBack(count);
    }

    public bool IsBackActionPermitted(bool ignoreModals) =>
        ((_flowStack.Count > 0 && !_wasBackAction) || _screenRequestedBackButton || IsGoldStoreShowing)
        && !_inScreenTransition
        && (ignoreModals || Core.instance == null || !Core.instance.isShowingModal)
        && !TutorialManager.inTutorial
        && !pointOfNoReturn;

    public void ActivateBackButton(bool activate)
    {
        _screenRequestedBackButton = activate;
        UpdateBackButton();
    }

    public void UpdateBackButton() =>
        Bars.Live()
            ?.EnableButton(
                NavBars.ButtonDir.SouthWest,
                feState != _feDefinition._enterVault && (_screenRequestedBackButton || _flowStack.Count > 0 || IsGoldStoreShowing)
            );

    public void OnLeaveIAPStore() => UpdateBackButton();

    /// <summary>Takes nothing off the stack unless the move can start.</summary>
    private void GoBack(int count)
    {
        if (isChangingScreen || _flowStack.Count == 0)
            return;

        FlowState target;
        do
        {
            // Entries equal to the current state are skipped, as going back to them would lead
            // nowhere. With A, B, C on the stack and C showing, C is dropped and B becomes the
            // target.
            target = _flowStack.Pop();
        } while (target == feState && _flowStack.Count > 0);
        // Further steps leave the last entry on the stack. From D with A, B, C stacked, a count of
        // 2 leads to B; with only A and B stacked it also stops at B, not A.
        for (int step = 1; step < count && _flowStack.Count > 1; step++)
            target = _flowStack.Pop();

        _wasBackAction = true;
        // feState is still the state being left, so this has to come before the request.
        if (feState == _feDefinition._black_market && target == _feDefinition._enterVault)
            OnLeaveBlackMarket();
        RequestChangeFeState(target);
    }

    private void PushOnce(FlowState state)
    {
        // Only a repeat directly on top is prevented; the same state may still lie deeper down.
        if (!IsOnTopOfStack(state))
            _flowStack.Push(state);
    }

    private bool IsOnTopOfStack(FlowState state) => _flowStack.TryPeek(out FlowState? top) && top == state;

    private bool CanSaveToStack(FlowState? state)
    {
        Definition flow = _feDefinition;
        FlowState? next = currentScreen.Live()?.state;
        if (state == null)
            return false;

        // Switching between the two clan screens leaves no trace.
        if (state == flow._clanInspect)
            return next != flow._clanJoin;
        if (state == flow._clanJoin)
            return next != flow._clanInspect;
        // States outside this list are not returned to: the van, the sniper room and the end of
        // the round, for example.
        return IsAnyOf(
            state,
            flow._enterVault,
            flow._roleSelection,
            flow._profile,
            flow._gadgetStore,
            flow._rank_season,
            flow._inbox,
            flow._basicLeaderboards,
            flow._mask_store,
            flow._rank_season_eor,
            flow._black_market
        );
    }

    /// <summary>
    /// A span parameter spares an array for each call.
    /// </summary>
    private static bool IsAnyOf(FlowState? state, params ReadOnlySpan<FlowState> states)
    {
        foreach (FlowState each in states)
        {
            if (each == state)
                return true;
        }
        return false;
    }
}
