using FE;

namespace Heist;

/// <summary>The screen after a round. It plays the settlement card by card; a press cuts the waits, and one after the last card leaves.</summary>
public sealed partial class EOR : RoundResolution
{
    public Animator mainAnimator = null!;
    public SceneObject tapInfo = null!;

    /// <summary>How long the last card has for itself before a press leaves.</summary>
    public float lastCardDelay = 1;

    private bool ready;
    private bool debugParty;
    private bool debugSeason;

    /// <summary>The player has pressed, and waits for nothing more.</summary>
    private bool skipped;

    /// <summary>All has been shown, and the next press leaves.</summary>
    private bool isOver;

    private bool isShown;
    private bool isUnsettled;

    private bool isSeasonShown =>
        !Matchmaking.soloMode && (debugSeason || (Constants.GetCurrentSeason() is { isActive: true } && !_response.noRankLoss));

    private IEnumerable<GamePlayer> thieves => _players.Where(player => player.isThief);

    private EORModuleAdMultiplier[] payoutModules =>
        [thiefEscapedModule, thiefEscapedModuleSolo, sniperBustedModule, sniperBustedModuleSolo];

    public void Show()
    {
        isShown = true;
        mainAnimator.SetTrigger("show");
    }

    public void Hide() => mainAnimator.SetTrigger("hide");

    public void OnAnimEventSceneShown()
    {
        shouldShowV2RewardAdDialog = showedV2RewardDialog = false;
        StartRoutine(_yourRole == GameRole.Thief ? PerformEORThiefPresentation() : PerformEORSniperPresentation());
    }

    public void OnAnimEventSceneHidden()
    {
        isShown = false;
        Party party = PlayerProfile.instance.Party;

        // A party that is busy cannot be left, and must not hold up the screen.
        if (party is { inParty: true, pendingAction: Party.PendingAction.None })
            party.LeaveParty(_ => OnDismissed());
        else
            OnDismissed();
    }

    public void OnSkipEOR()
    {
        if (!ready || isBusyWithOffer)
            return;
        if (isOver && shouldShowV2RewardAdDialog && CanShowV2RewardedAd())
            TryShowV2RewardAdDialog();
        else
            LeaveEOR();
    }

    public void LeaveEOR()
    {
        if (isOver && eventListener != null)
        {
            foreach (EORModuleAdMultiplier module in payoutModules)
                module.Reset();
            eventListener.OnEvent(Noteable.ExitEOR);
        }
        skipped = true;
    }

    public override bool OnBackButtonPressed(bool applicationBackButton)
    {
        OnSkipEOR();
        return true;
    }

    public override void ResetDismissedComponents() { }

    protected override void OnCreate()
    {
        base.OnCreate();
        clanLayout.Active = true;
        thiefLayout.Active = sniperLayout.Active = tapInfo.Active = false;
    }

    protected override void OnStart() => Core.DestroyInGameAdTextures();

    protected override void OnDisable() => film.Forget();

    protected override void PerformInvoke()
    {
        ready = isUnsettled = false;
        base.PerformInvoke();

        // A level that the round brings is presented in the hub, unless the guide has the floor there.
        if (!TutorialManager.inTutorial)
            Core.instance.navBars.HoldExperience();
        TakeSpeed(mainAnimator);
        OnInvoked();
        StartRoutine(AwaitSettlement());
    }

    protected override void PerformDismiss()
    {
        TakeSpeed(mainAnimator);
        StopAllRoutines();
        film.Forget();
        if (isShown)
            Hide();
        else
            OnAnimEventSceneHidden();
    }

    protected override void OnServerError(string error) => isUnsettled = true;

    protected override void OnServerResponse() => (skipped, isOver, ready) = (false, false, true);

    private IEnumerator AwaitSettlement()
    {
        if (_you == null)
        {
            yield return null;
            eventListener.OnEvent(Noteable.ExitEOR);
            yield break;
        }

        yield return Wait.Until(() => ready);
        (EnterVault.isEOR, EnterVault.lastRoundData) = (true, _roundData);
        (EnterVault.lastRole, EnterVault.lastEndState) = (_yourRole, _yourEndState);
        if (!isUnsettled)
        {
            Show();
            yield break;
        }

        // Zeros would pass for the round's result. The hub has it settled all the same.
        isOver = true;
        Requests.ShowError("round_unsettled", onOk: LeaveEOR);
    }

    /// <summary>A wait that a press ends.</summary>
    private IEnumerator Linger(float seconds)
    {
        for (; seconds > 0 && !skipped; seconds -= Clock.Delta)
            yield return null;
    }

    private void ShowBonusCash(EORBonusCashModule module)
    {
        if (_response.mainAdBonusCash <= 0)
            return;
        module.Configure(_response);
        module.Show();
    }

    private IEnumerator EndPresentation()
    {
        yield return Linger(lastCardDelay);
        tapInfo.Active = isOver = true;
    }
}
