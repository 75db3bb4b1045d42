/*
 * Turns the events of the menus into changes of state or other actions. OnEvent first asks
 * StateEnteredBy for a state; only if there is none does React run, and in both cases the event is
 * then broadcast to onNoteable. Changes of state are only requested here and go on running after
 * the call returns. Accepting the round is the one way out: it sets pointOfNoReturn, which bars
 * the way back, and FadeAndLoadLevel then loads the level behind a black picture.
 */
namespace FE;

// What each event does.
public sealed partial class Director
{
    /// <summary>Hears every event after the director has reacted, when a change of state that it began is mostly still running.</summary>
    public Action<Noteable>? onNoteable;

    /// <summary>For menu objects that can be put back to their start. Nothing asks for that so far.</summary>
    public Action? onResetFrontend;

    public void OnEvent(Noteable what)
    {
        // An event whose state is not live also ends up in React, which has no case for it, so it
        // is merely broadcast.
        if (StateEnteredBy(what).Live() is { } state)
            RequestChangeFeState(state);
        else
            React(what);
        Broadcast(what);
    }

    public void EnterProfileScreen() => ToggleTo(_feDefinition._profile);

    /// <summary>The store takes its role from the matchmaking.</summary>
    public void EnterGadgetScreen(bool asThief = false) => ToggleTo(_feDefinition._gadgetStore);

    public void TransitionToClans()
    {
        PlayerProfile profile = PlayerProfile.instance!;
        (FlowState target, FlowState other) = profile.inClan
            ? (_feDefinition._clanInspect, _feDefinition._clanJoin)
            : (_feDefinition._clanJoin, _feDefinition._clanInspect);
        // The clan data is marked as stale on the way in, but not when switching over from the
        // other clan screen. A member coming from the join screen goes to the inspect screen with
        // the mark untouched.
        if (feState != other)
            profile.clanDirty = true;
        RequestChangeFeState(target);
    }

    public void InitiateMatchmaking() => Core.instance.matchmaking.Initiate();

    public void OnAcceptPlayRound()
    {
        // A second acceptance must not start a second fade and load.
        if (pointOfNoReturn)
            return;
        pointOfNoReturn = true;
        StartRoutine(FadeAndLoadLevel());
    }

    private void Broadcast(Noteable what) => onNoteable?.Invoke(what);

    /// <summary>The events that do nothing but change the state.</summary>
    private FlowState? StateEnteredBy(Noteable what) =>
        what switch
        {
            Noteable.AffiliationMade => _feDefinition._enterVault,
            Noteable.PressedPlay => _feDefinition._roleSelection,
            Noteable.ExitPostEORToLeaderboards or Noteable.RequestEliteLeaderboards => _feDefinition._seasonLeaderboards,
            Noteable.EnterMaskStore => _feDefinition._mask_store,
            Noteable.EnterBlackMarket => _feDefinition._black_market,
            Noteable.RequestLeaderboards => _feDefinition._basicLeaderboards,
            Noteable.RequestCartelLeaderboards => _feDefinition._clanLeaderboards,
            Noteable.Inbox => _feDefinition._inbox,
            Noteable.Challenges => _feDefinition._challenges,
            Noteable.PurchaseHistory => _feDefinition._purchase_history,
            Noteable.RequestRankSeasons when Constants.GetCurrentSeason() != null || Constants.GetLastSeason() != null =>
                _feDefinition._rank_season_eor,
            Noteable.RequestRankSeasons => _feDefinition._seasonLeaderboards,
            Noteable.RequestRankSeasonInfo => _feDefinition._rank_season_info,
            Noteable.RequestUserOptions => _feDefinition._userOptions,
            Noteable.EventInfo => _feDefinition._eventInfo,
            Noteable.EnterLevelSelect => _feDefinition._levelSelect,
            _ => null,
        };

    /// <summary>
    /// Events without a case are fine here: they do nothing themselves and still reach the
    /// listeners.
    /// </summary>
    private void React(Noteable what)
    {
        switch (what)
        {
            case Noteable.SplashVisible:
                // From now on ChangeMusicState leaves the Menus tag as it is instead of swapping
                // it for Menus2.
                _splashPreload = true;
                break;
            case Noteable.TitlesCompleted:
                OnTitlesCompleted();
                break;
            case Noteable.VaultDoorOpened:
                WalkThroughDoor();
                break;
            case Noteable.SelectedThiefRole or Noteable.SelectedThiefRoleSOLO or Noteable.CreateOrJoinParty:
            case Noteable.SelectedSniperRole or Noteable.SelectedSniperRoleSOLO:
                // The role itself is not passed on: all of these events lead to the same screen,
                // chosen by the profile mode.
                EnterRoleScreen();
                break;
            case Noteable.EnterProfileThief or Noteable.EnterProfileSniper:
                EnterProfileScreen();
                break;
            case Noteable.EnterGadgetStoreThief or Noteable.EnterGadgetStoreSniper:
                EnterGadgetScreen();
                break;
            case Noteable.EnterBagStore or Noteable.EnterRifleStore:
                // Reset before the request, so that the store does not open in the mode left over
                // from an earlier visit.
                BagRifleStore.modMode = false;
                RequestChangeFeState(what == Noteable.EnterBagStore ? _feDefinition._bagStore : _feDefinition._rifleStore);
                break;
            case Noteable.CreatingOrJoiningParty:
                seating.ClearSeating(localSniper: false);
                break;
            case Noteable.ThiefReady or Noteable.SniperReady:
                GetReady(thief: what == Noteable.ThiefReady);
                break;
            case Noteable.SelectEasyMatch or Noteable.SelectMediumMatch or Noteable.SelectHardMatch:
                InitiateMatchmaking();
                break;
            case Noteable.AcceptPlayRound:
                OnAcceptPlayRound();
                break;
            case Noteable.ExitEOR:
                ExitEndOfRound();
                break;
            case Noteable.ExitPostEOR:
                // The offer comes before the change of state, while the old screen is still the
                // current one.
                OfferEorInterstitial(EOR_AD_AFTER_SEASON);
                StartOverInVault();
                break;
            case Noteable.RequestClans:
                TransitionToClans();
                break;
            case Noteable.AbandonParty when PlayerProfile.instance!.inClan:
                // A clan member goes back one step, even with a modal showing; anybody else starts
                // over in the vault through the case below.
                PerformBackAction(ignoreModals: true, count: 1);
                break;
            case Noteable.AbandonParty:
                StartOverInVault();
                break;
            case Noteable.ShowingMainScreenPopup or Noteable.HiddenMainScreenPopup:
                TransitionToPopupView(what == Noteable.ShowingMainScreenPopup);
                break;
        }
    }

    private void WalkThroughDoor()
    {
        // The door matters only to someone standing outside it; in any other state the event is
        // ignored.
        if (!IsAnyOf(feState, _feDefinition._postRegistration, _feDefinition._registeredUserBoot))
            return;
        bool isAskedForSide = !TutorialManager.inTutorial && Constants.IsAffiliationPending();

        // Whoever goes back from the question finds the hub behind it, where it can be had again.
        PushOnce(_feDefinition._enterVault);
        RequestChangeFeState(isAskedForSide ? _feDefinition._chooseAffiliation : _feDefinition._enterVault);
    }

    private void EnterRoleScreen()
    {
        if (Constants.GameGlobals.profileMode == Constants.GameGlobals.ProfileMode.PROFILE_CENTER)
            EnterProfileScreen();
        else
            EnterGadgetScreen();
    }

    /// <summary>Going to and fro between screens must not pile them up on the stack, whatever he has opened in between.</summary>
    private void ToggleTo(FlowState state)
    {
        // Takes off what was opened since the state was last left. With vault, profile, inbox
        // stacked, a toggle to the profile drops the inbox, and GoBack then takes the profile as
        // its target, leaving the vault. During a change of screen nothing may be popped, because
        // the move that should follow would not start.
        while (!isChangingScreen && _flowStack.Contains(state) && !IsOnTopOfStack(state))
            _flowStack.Pop();
        if (IsOnTopOfStack(state))
            GoBack(1);
        else
            RequestChangeFeState(state);
    }

    /// <summary>The way back is forgotten on arrival: during another change of screen this is dropped, and he still needs it.</summary>
    private void StartOverInVault() => RequestChangeFeState(_feDefinition._enterVault);

    private void GetReady(bool thief)
    {
        PlayerProfile profile = PlayerProfile.instance!;
        FlowState target = thief ? _feDefinition._mmVan : _feDefinition._sniperRoom;
        // A party keeps its seating; a player on his own gets a fresh one with himself on the
        // chosen side.
        if (!profile.inParty)
            seating.ClearSeating(localSniper: !thief);
        // The tutorial and a full set of gadgets need no automatic equipping, so the change of
        // state is requested straight away.
        if (TutorialManager.inTutorial || !profile.hasEmptySlots(thief))
        {
            profile.ClearAutoEquipGadgets();
            RequestChangeFeState(target);
            return;
        }

        // Shared with the callback below, so that it dismisses the very modal that was opened
        // here.
        int notice = 0;
        Core.instance.ShowSmallModal(
            ref notice,
            new ModalParams(ModalType.Status, ModalFeature.TitlePleaseWait, Message: TextHelper.GetGeneralText("COMMUNICATING"))
        );
        profile.AutoEquipGadgets(thief, () =>
        {
            // The callback may come after Core has gone, hence the check for a live instance.
            Core.instance.Live()?.DismissSmallModal(ref notice);
            RequestChangeFeState(target);
        });
    }

    private void ExitEndOfRound()
    {
        // The season's screen follows only a round outside solo mode with an active season;
        // otherwise the way leads straight to the vault.
        bool seasonCounted = Constants.GetCurrentSeason() is { isActive: true } && !Matchmaking.soloMode;
        if (TutorialManager.inTutorial)
            OfferTutorialInterstitial();
        // After a tutorial ad this does not bring a second one: showing the first has zeroed the
        // count, and zero is below any frequency that allows ads.
        OfferEorInterstitial(EOR_AD_AFTER_RESULT);
        RequestChangeFeState(seasonCounted ? _feDefinition._rank_season_eor : _feDefinition._enterVault);
    }

    private IEnumerator FadeAndLoadLevel()
    {
        Screen.StaysAwake = true;
        // The screen retires alongside the fade; this routine does not wait for it.
        StartRoutine(RetireScreen());
        FadeOut(DefaultFadeSpeed);
        yield return UntilFadeEnds();
        // The sound stops only once the picture is black, and two frames pass before loading is
        // considered.
        AudioController.FindOrLoad().StopAll();
        yield return null;
        yield return null;

        Matchmaking matchmaking = Core.instance.matchmaking;
        // The round can be accepted before the matchmaking has named a level, so the picture stays
        // black until the name is there. Loading earlier would have no level to load.
        yield return Wait.While(() => string.IsNullOrEmpty(matchmaking.response.levelName));
        matchmaking.LoadLevel();
    }
}
