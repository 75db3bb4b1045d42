/*
 * Runs the gadget screen from opening to dismissal and reports the player's choices to
 * eventListener. PerformInvoke picks the filter, fills the cells and subscribes to party changes,
 * while UpdateContents shows the equipped gear and gadgets. While the screen is invoked, OnStep
 * advances the upgrade presentation, the cooldown and the check for overlays, and OnLateStep
 * follows the carousel. PerformDismiss drops the subscription and the selection. ResetComponents
 * then resets buttons, slots and cells, and a frame later calls OnDismissed.
 */
using FE;

namespace Heist;

/// <summary>The screen on which the gadgets of the chosen role are looked at, equipped, unlocked and upgraded.</summary>
public sealed partial class GadgetStore : StoreScreen, IGadgetUpgradeControl
{
    /// <summary>The group of the buttons that act on the selected gadget.</summary>
    public SceneObject buttons = null!;
    public Button goButton = null!;
    public Button gearButton = null!;
    public Label gearButtonLabel = null!;
    public Image equippedGearIcon = null!;
    public Label equippedGearName = null!;
    public Badge newGearBadge = null!;
    public SceneObject profileButton = null!;
    public SceneObject createPartyIndicator = null!;
    public SceneObject fullText = null!;
    public Image[] teamMembers = [];
    public Colour partyFullColour = Colour.Blue;
    public Colour partyEmptyColour = Colour.White;

    /// <summary>
    /// Set by the first accepted tap on the go button, so that a second one is ignored.
    /// PerformInvoke and ResetComponents clear it.
    /// </summary>
    private bool isGoing;

    private static bool isThief => Matchmaking.matchRole == GameRole.Thief;

    private static PlayerProfile player => PlayerProfile.instance;

    /// <summary>The store makes way for the news of a level and of a season.</summary>
    private static bool isUnderOverlay =>
        Core.instance != null && (Core.instance.navBars.isShowingLevelUp || Core.instance.newSeason.Object.Active);

    public void OnClickGo()
    {
        if (isInvoking || isDismissing || eventListener == null || isGoing)
            return;
        (isGoing, MMVan.isStarted) = (true, false);
        // Level select comes up just for a solo player who is outside the tutorial and has no solo
        // progress active. Otherwise the player is reported ready in his role.
        if (TutorialManager.inTutorial || !Matchmaking.soloMode || player.soloProgressActive)
            GoOn(isThief ? Noteable.ThiefReady : Noteable.SniperReady);
        else
            GoOn(Noteable.EnterLevelSelect);
    }

    public void OnClickedGear() => GoOn(isThief ? Noteable.EnterBagStore : Noteable.EnterRifleStore);

    public void OnClickedProfile() => GoOn(isThief ? Noteable.EnterProfileThief : Noteable.EnterProfileSniper);

    public void RefreshfterCancel() => UpdateContents();

    public override bool OnBackButtonPressed(bool applicationBackButton)
    {
        // The order decides who gets the press: first an open popup, then the tutorial, then the
        // base class. The question about leaving the party is raised when the base class has
        // returned false.
        if (_gadgetUpgradeInstruction.Object.Active)
        {
            HideGadgetUpgradeInstruction();
            return true;
        }

        if (TutorialScreen.instance.Live() is { } tutorial && tutorial.IsFlagSet("upgrade tutorial"))
        {
            // While an upgrade is being presented the press is swallowed. Otherwise it counts as a
            // tap on the tutorial, and false is returned.
            if (isPresentingUpgrade)
                return true;
            tutorial.ButtonTapHandler();
            return false;
        }

        return base.OnBackButtonPressed(applicationBackButton) || AsksBeforeLeavingParty();
    }

    public override void OnPlayerProfileUpdated(PlayerProfile profile)
    {
        base.OnPlayerProfileUpdated(profile);
        RefreshGadgetInfo();
    }

    /// <summary>The screen also goes out of sight under an overlay, and then stays as it is.</summary>
    public override void ResetDismissedComponents()
    {
        if (isDismissing && !isPresentingUpgrade)
            StartRoutine(ResetComponents());
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        itemScroll.Enabled = false;
    }

    protected override void PerformInvoke()
    {
        isGoing = false;
        // Found before the filter is chosen, because the tutorial's gadget brings its own filter.
        // Without such a gadget the default filter applies. The list and the cells are filled
        // after both.
        tutorialGadget = TutorialManager.inTutorial ? FindTutorialGadget() : null;
        currentFilter = tutorialGadget?.filter ?? defaultFilter;
        buttons.Active = true;
        UpdateCommodityList();
        RefillCells();

        TextHelper.SetStoreText(gearButtonLabel, isThief ? "EQUIP_NAV_BAGS" : "EQUIP_NAV_RIFLES");
        TextHelper.SetStoreText(equipButtonLabel, "EQUIP");
        UpdatePartyCount();
        // PerformDismiss takes this off again, and so does OnDestroy, for a screen that is
        // destroyed without having been dismissed.
        party?.OnPartyUpdated += UpdatePartyCount;
        fullscreenButtonObject.Active = profileButton.Active = false;
        newGearBadge.SetShown(Constants.HasNewGear(isThief));
        base.PerformInvoke();
    }

    protected override void PerformDismiss()
    {
        // Read before the base class dismisses the screen, so that it tells whether an overlay had
        // already hidden it.
        bool isOutOfSight = !mainAnimator.GetBool(ShowParam);
        // A trigger that UpdateContents has set and the animator has not yet used would otherwise
        // still be waiting at the next opening.
        mainAnimator.ResetTrigger("initialized");
        base.PerformDismiss();
        party?.OnPartyUpdated -= UpdatePartyCount;

        selectedCell.Live()?.SetSelected(false, instant: true);
        selectedCell = null;
        if (_gadgetUpgradeInstruction.isOpen)
            HideGadgetUpgradeInstruction();
        CancelUpgradePresentation();
        Core.instance.navBars.AbortLevelUpdate();

        // No exit will be played whose end could report it.
        if (isOutOfSight)
            ResetDismissedComponents();
    }

    protected override void UpdateContents()
    {
        itemScroll.Enabled = true;
        SelectCell(null);
        UpdateUpgradeBadges();

        // Null when nothing is equipped in the role, which leaves the name empty.
        Constants.Commodity? gear = isThief ? player.equippedBag?.bag : player.equippedRifle?.rifle;
        equippedGearIcon.ShowSpriteIfAny(gear?.icon);
        equippedGearName.Text = gear?.name ?? "";
        UpdateEquippedGadgets(player);
        mainAnimator.SetTrigger("initialized");
    }

    protected override void OnStep()
    {
        base.OnStep();
        if (!_invoked)
            return;
        StepUpgradePresentation();
        FollowCooldown();
        MakeWayForOverlays();
    }

    /// <summary>Late, so that a refresh of this frame has its cell selected again before it is drawn.</summary>
    protected override void OnLateStep()
    {
        if (_invoked)
            FollowCarousel();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        party?.OnPartyUpdated -= UpdatePartyCount;
        StopListeningToAds();
    }

    private static bool AsksBeforeLeavingParty()
    {
        if (!inParty)
            return false;
        // The question differs because the leader and a member are told different things. Its
        // positive answer goes back with modals ignored, so that the press does not end here
        // again.
        string question = party!.isPartyLeader(player.publicID) ? "PARTY_CONFIRMATION_LEADER" : "PARTY_CONFIRMATION_MEMBER";
        Core.instance.ShowModal(
            new ModalParams(
                ModalType.Message,
                ModalFeature.Ok | ModalFeature.Cancel,
                Message: TextHelper.GetGeneralText(question),
                OnPositveAction: () => Director.instance.Live()?.PerformBackAction(ignoreModals: true, 1)
            )
        );
        return true;
    }

    private void GoOn(Noteable what)
    {
        if (eventListener == null)
            return;
        // Set before the event is raised, so that whoever handles it already finds the party
        // marked to stay together.
        Matchmaking.stayInPartyOnTransition = true;
        eventListener.OnEvent(what);
    }

    private IEnumerator ResetComponents()
    {
        ResetButtons(goButton, unlockButton, upgradeButton, cooldownButton, cooldownVideoButton, gearButton);
        foreach (GadgetEquipSlot slot in equippedGadgets)
            slot.Reset();
        foreach (GadgetCell cell in Cells())
            cell.Reset();
        foreach (GadgetStat line in selectedGadgetStats)
            line.Reset();
        CancelEquip();
        StopListeningToAds();
        // The resets are done in one frame and OnDismissed follows in the next.
        yield return null;
        OnDismissed();
        isGoing = false;
    }

    private void MakeWayForOverlays()
    {
        bool isShown = !isUnderOverlay;
        // Acts on a change alone. When an overlay appears, isShown is false while the flag is
        // still true, so the flag is switched; in the next frame the two agree and nothing is
        // done. During the opening the change waits until isInvoking is over.
        if (mainAnimator.GetBool(ShowParam) == isShown || isInvoking)
            return;
        mainAnimator.SetBool(ShowParam, isShown);
        if (isShown)
        {
            UpdateEquippedGadgets(player);
            return;
        }

        fullscreenButtonObject.Active = false;
        // What was running for the selected cell is cut short here, since it would otherwise go on
        // behind the overlay.
        levelBarDrainTime = 0;
        ShowXPEffects(false);
        selectedCell.Live()?.CancelUpgrade();
    }

    private void UpdatePartyCount()
    {
        if (party == null)
        {
            Debug.Log("No party to update");
            return;
        }

        party.ShowSize(createPartyIndicator, teamMembers, fullText, partyFullColour, partyEmptyColour);
    }
}
