/*
 * Keeps the navigation bars, the music and the reported screen name in step with the state. The
 * Update methods take the state about to be entered and compare it with feState, which is still
 * the old one, so they have to run before the switch. Bars that appear or vanish during a camera
 * move are handled by a routine that follows the cameraman's clock. Clicks on the bars come back
 * through the handlers installed in InitialiseNavBars and turn into back presses, events or
 * changes of state.
 */
namespace FE;

// What surrounds every screen and is kept in step with the state: the bars, the music, the name for analytics.
public sealed partial class Director
{
    private static NavBars? Bars => Core.instance.Live()?.navBars;

    /// <summary>For a bar's button that leads to a state: it is off until the state has been entered.</summary>
    public void OnClickNav(NavBars.ButtonDir dir, FlowState flow)
    {
        NavBars? bars = Bars;
        // A request during another change of screen would be dropped and its callback with it,
        // which would leave the button off; hence the check before anything is switched.
        if (isChangingScreen || bars == null || !bars.IsButtonEnabled(dir) || flow == feState)
            return;
        bars.EnableButton(dir, false);
        RequestChangeFeState(flow, _ => bars.EnableButton(dir, true));
    }

    public string GetScreenName(FlowState? state)
    {
        if (state == null)
            return "";
        if (feState != _feDefinition._gadgetStore)
            return state.Name;
        return Matchmaking.matchRole == GameRole.Thief ? "equip_thief" : "equip_sniper";
    }

    /// <summary>
    /// Both stores lie over a state without changing feState, so they are asked about first; the
    /// gold store wins if both are showing.
    /// </summary>
    public string GetCurrentScreenName() =>
        IsGoldStoreShowing ? "iap_store"
        : Core.instance != null && Core.instance.cashStore.isShowing ? "cash_store"
        : GetScreenName(feState);

    public bool CanShowClanPopup()
    {
        Definition flow = _feDefinition;
        return Core.instance != null
            && !IsFading
            && !IsAnyOf(
                feState,
                flow._gadgetStore,
                flow._levelSelect,
                flow._sniperRoom,
                flow._mmVan,
                flow._rank_season_eor,
                flow._endOfRound
            )
            && !_inScreenTransition
            && !_inGatchaCut
            && !Core.instance.isShowingModal;
    }

    /// <summary>
    /// Core and its bars must exist by now, since neither is checked.
    /// </summary>
    private void InitialiseNavBars()
    {
        NavBars bars = Bars!;
        bars.InstallHandler(NavBars.ButtonDir.NorthWest, OnClickNW);
        bars.InstallHandler(NavBars.ButtonDir.NorthWest2, OnClickNW2);
        bars.InstallHandler(NavBars.ButtonDir.SouthWest, () => OnClickBack(applicationBackButton: true));
        bars.InstallHandler(NavBars.ButtonDir.SouthEast, OnClickSE);
    }

    private void OnClickNW() { }

    private void OnClickNW2()
    {
        int least = Constants.GameGlobals.rankSeasonMinLevel;
        // The level is worked out from the experience points; a player exactly at the minimum gets
        // in.
        if (Constants.ComputePlayerLevel(PlayerProfile.instance!.xp) < least)
        {
            Core.instance.ShowTooLowLevelModal(least);
            return;
        }
        OnEvent(Noteable.RequestRankSeasons);
    }

    private void OnClickSE() => OnEvent(Noteable.RequestUserOptions);

    /// <summary>Runs before the state changes: <see cref="feState"/> is still the old one.</summary>
    private void UpdateNavBarState(FlowState state)
    {
        NavBars? bars = Bars;
        if (bars == null)
            return;

        float delay = state._navBarActionDelay;
        // Each guard lets a case through only if the bars are not yet as wanted. That is why
        // !bars.showing can serve as the goal for the paired cases: it is true in the Show ones
        // and false in the Hide ones.
        switch (state._navBarAction)
        {
            case FlowState.NavBarAction.Hide when bars.showing || bars.inTransition:
                bars.Hide(null, instant: false);
                break;
            case FlowState.NavBarAction.Show when !bars.showing:
                bars.Show(null, instant: feState == _feDefinition._endOfRound);
                break;
            case FlowState.NavBarAction.ShowMoveStart when !bars.showing:
            case FlowState.NavBarAction.HideMoveStart when bars.showing:
                StartRoutine(ShowNavBarMoveDelay(delay, show: !bars.showing));
                break;
            case FlowState.NavBarAction.ShowMoveEnd when !bars.showing:
            case FlowState.NavBarAction.HideMoveEnd when bars.showing:
                // Here the delay counts back from the end of the move: a move ending at 3 with a
                // delay of 1 acts at 2. The MoveStart cases above count from its beginning.
                StartRoutine(ShowNavBarMoveDelay(_videoMain.movementEndTime - delay, show: !bars.showing));
                break;
        }

        bars.ShowSocialButtons(state == _feDefinition._enterVault);
        // Entering the same state again is no change of screen for the bars.
        if (state != feState)
            bars.OnScreenChange();
    }

    private IEnumerator ShowNavBarMoveDelay(float when, bool show)
    {
        // Capped at the end of the move, so a delay of 5 on a move that ends at 3 acts at 3. If
        // the camera stands still, there is no wait at all.
        when = Math.Min(when, _videoMain.movementEndTime);
        yield return Wait.While(() => _videoMain.isMoving && _videoMain.currentMoveTime < when);
        // The bars are looked up afresh, because they may have gone during the wait.
        if (show)
            Bars.Live()?.Show(null, instant: false);
        else
            Bars.Live()?.Hide(null, instant: false);
    }

    /// <summary>
    /// The store button is off where the panel is itself a store.
    /// </summary>
    private void UpdateStoreButton(FlowState state) =>
        Bars.Live()?.EnableButton(NavBars.ButtonDir.NorthEast, state._panelType != NarrativePanel.PanelType.Store);

    private void UpdateOptionsButton(FlowState state) =>
        Bars.Live()?.EnableButton(NavBars.ButtonDir.SouthEast, state != _feDefinition._userOptions);

    /// <summary>A sniper never escapes: he has won when he has stopped somebody, as his result says.</summary>
    private static bool HasWon(GamePlayer seat) =>
        seat.isSniper
            ? GamePlayer.players.Exists(static other => other is { isThief: true, endState: not GamePlayerEndState.Escaped })
            : seat.endState == GamePlayerEndState.Escaped;

    private void ChangeMusicState(FlowState state)
    {
        var audio = AudioController.FindOrLoad();
        // The menu music has a second version for as long as no splash has been announced. The
        // highscore tune gives way to GameOver only if a local player is found and has not won;
        // with no local player it stays.
        MusicTag tag = state._musicTag switch
        {
            MusicTag.Menus when !_splashPreload => MusicTag.Menus2,
            MusicTag.Highscore when GamePlayer.FindLocalPlayer() is { } seat && !HasWon(seat) => MusicTag.GameOver,
            _ => state._musicTag,
        };
        if (tag == MusicTag.BlackMarket)
            audio.PlayMusicFastTransition(_feDefinition._musicFastTransitionTime, tag, MusicCue.Intro);
        else
            audio.PlayMusic(tag, MusicCue.Intro);
    }
}
