/*
 * Fills the profile screen for the current role and mode, and turns its buttons into events for
 * the listener. PerformInvoke draws it and follows the party; until PerformDismiss, OnStep redraws
 * it when the match changes and, in a party, watches the wait for the start. The flag
 * stayInPartyOnTransition tells PerformDismiss whether leaving the screen also leaves the party,
 * so it must be set before an exit begins.
 */
using static Heist.Constants.GameGlobals;

namespace FE;

/// <summary>The last screen before the van: the player in his role, the ways to his gear, and Go.</summary>
public sealed class ProfileScreen : PlainScreen
{
    public Label title = null!;
    public SceneObject threeDSniper = null!;
    public SceneObject sniperRig = null!;
    public SceneObject threeDThief = null!;
    public SceneObject thiefRig = null!;
    public SceneObject statsFrame = null!;
    public Label healthAmount = null!;
    public Label staminaAmount = null!;
    public Label adrenalineAmount = null!;

    /// <summary>Says how many gadgets can be unlocked or upgraded.</summary>
    public SceneObject gadgetPip = null!;
    public Label gadgetUpdateNumber = null!;
    public Badge newGearBadge = null!;
    public SceneObject goButton = null!;
    public SceneObject gearButton = null!;
    public SceneObject gadgetsButton = null!;
    public Label gearButtonLabel = null!;
    public SceneObject createPartyIndicator = null!;
    public SceneObject fullText = null!;
    public Image[] teamMembers = [];
    public Colour partyFullColour = new(0, 0, 1, 1);
    public Colour partyEmptyColour = new(1, 1, 1, 1);

    private readonly PartyWait wait = new();

    /// <summary>The next exit does not leave the party.</summary>
    private bool stayInPartyOnTransition;

    /// <summary>
    /// The role and mode last drawn. OnStep compares them with the current ones, since Matchmaking
    /// keeps both in plain static fields that announce no change.
    /// </summary>
    private (GameRole, bool) shownMatch;

    /// <summary>The screen has been filled for the role. It is filled anew whenever that or the profile changes.</summary>
    public EventList Refreshed { get; } = new();

    private static (GameRole, bool) match => (Matchmaking.matchRole, Matchmaking.soloMode);

    private static bool isThief => Matchmaking.matchRole == GameRole.Thief;

    private static bool storesComeFirst => profileMode != default;

    private static Party party => PlayerProfile.instance.Party;

    public void Show() => _animator.SetBool(ShowParam, true);

    public void Hide() => _animator.SetBool(ShowParam, false);

    public override bool OnBackButtonPressed(bool applicationBackButton)
    {
        // Back normally leaves the party; where the stores come first it keeps it.
        stayInPartyOnTransition = storesComeFirst;
        return base.OnBackButtonPressed(applicationBackButton);
    }

    public override void OnPlayerProfileUpdated(PlayerProfile profile) => ShowMatch();

    public void OnPressedGo()
    {
        // GoOn checks this too, but without a listener MMVan.isStarted must stay untouched as
        // well.
        if (eventListener == null)
            return;
        MMVan.isStarted = false;
        // Only a solo match without active solo progress goes by way of the level select;
        // otherwise the role decides the event.
        if (Matchmaking.soloMode && !PlayerProfile.instance.soloProgressActive)
            GoOn(Noteable.EnterLevelSelect);
        else
            GoOn(isThief ? Noteable.ThiefReady : Noteable.SniperReady);
    }

    public void OnPressedGear() => GoOn(isThief ? Noteable.EnterBagStore : Noteable.EnterRifleStore);

    public void OnPressedGadgets() => GoOn(isThief ? Noteable.EnterGadgetStoreThief : Noteable.EnterGadgetStoreSniper);

    public void OnPressedCharacter() => Core.instance!.navBars.levelPopup.Show();

    protected override void PerformInvoke()
    {
        TakeSpeed(_animator);
        ShowMatch();
        UpdatePartyCount();
        party.OnPartyUpdated += UpdatePartyCount;
        // An earlier exit through GoOn has left this on, and it would keep the party at the next
        // plain exit too.
        stayInPartyOnTransition = false;
        Show();
    }

    protected override void PerformDismiss()
    {
        TakeSpeed(_animator);
        UnfollowParty();
        // The party is left only on a real retreat: not when it has started the match from here,
        // nor when the player goes on to the van, a store or the level select.
        if (party.inParty && !MMVan.wasPartyStartedInEquip && !stayInPartyOnTransition)
            PartyNotices.Leave(PartyNotices.Communicating, () => PartyNotices.Tell("PARTY_YOU_LEFT"));
        Hide();
    }

    protected override void OnStep()
    {
        // Whoever accepts an invitation here becomes a thief, and again what he was should it lead nowhere.
        if (shownMatch != match)
            ShowMatch();
        if (!party.inParty)
            return;
        if (!wait.Step(this))
            AbandonParty();
        else if (PartyWait.IsOver)
            OnStartedReceivedFromParty();
    }

    /// <summary>
    /// Covers a screen destroyed without being dismissed. After a dismissal it is a second removal,
    /// which does nothing.
    /// </summary>
    protected override void OnDestroy() => UnfollowParty();

    private void UnfollowParty()
    {
        // The profile may be gone before the screen is, so the party property, which relies on it,
        // is not used here.
        if (PlayerProfile.instance.Live()?.Party is { } followed)
            followed.OnPartyUpdated -= UpdatePartyCount;
    }

    private void AbandonParty() => wait.Abandon(PartyNotices.Communicating, () =>
        {
            PartyNotices.Tell("PARTY_DISBANDED");
            // The callback may come when the screen is already on its way out, and another step
            // back would then go one screen too far.
            if (!isDismissing)
                Director.instance.Live()?.PerformBackAction(ignoreModals: true, count: 1);
        });

    private void GoOn(Noteable what)
    {
        if (eventListener == null)
            return;
        // Set before the event, because its handler may dismiss the screen at once.
        stayInPartyOnTransition = true;
        eventListener.OnEvent(what);
    }

    private void ShowMatch()
    {
        // Noted first, so that OnStep does not draw the same match again on the next frame.
        shownMatch = match;
        threeDThief.Active = thiefRig.Active = statsFrame.Active = isThief;
        threeDSniper.Active = sniperRig.Active = !isThief;
        title.Text = Texts.Get("general_text", Matchmaking.soloMode ? "PROFILE_MODE_SOLO" : "PROFILE_MODE_PVP");
        ShowStats();
        ShowStoreNews();
        Refreshed.Raise();
    }

    private void ShowStats()
    {
        // These are the thief's figures, boosts included, whatever the role; for a sniper the
        // frame around them is hidden.
        var tonight = MatchPersona.GetBoostedLocalPersona(GameRole.Thief);
        staminaAmount.Text = tonight.stamina.ToString(Texts.NFI);
        healthAmount.Text = tonight.health.ToString(Texts.NFI);
        adrenalineAmount.Text = tonight.maxAdrenaline.ToString(Texts.NFI);
    }

    private void ShowStoreNews()
    {
        int count = isThief
            ? Constants.GetGadgetCount(Constants.Thief.gadgetSeries, Constants.ProductType.ThiefGadget)
            : Constants.GetGadgetCount(Constants.Sniper.gadgetSeries, Constants.ProductType.SniperGadget);
        // With 3 gadgets on offer the pip still stays hidden until the first thief match is
        // complete, unless there is no tutorial manager at all.
        gadgetPip.Active =
            count > 0 && (TutorialManager.instance == null || TutorialManager.IsGateCleared(TutorialGate.FirstThiefMatchComplete));
        gadgetUpdateNumber.Text = count.ToString(Texts.NFI);
        newGearBadge.SetShown(Constants.HasNewGear(isThief));
        gearButtonLabel.Text = Texts.Get("store_text", isThief ? "EQUIP_NAV_BAGS" : "EQUIP_NAV_RIFLES");
        gearButton.Active = gadgetsButton.Active = !storesComeFirst;
    }

    private void UpdatePartyCount() => party.ShowSize(createPartyIndicator, teamMembers, fullText, partyFullColour, partyEmptyColour);

    private void OnStartedReceivedFromParty()
    {
        // Only a thief follows the party's start; for anybody else the call does nothing and
        // OnStep makes it again next frame.
        if (!isThief || eventListener == null)
            return;
        // Both are set before the event. It does not pass through GoOn, so wasPartyStartedInEquip
        // is what keeps PerformDismiss from leaving the party.
        MMVan.isStarted = MMVan.wasPartyStartedInEquip = true;
        eventListener.OnEvent(Noteable.ThiefReady);
    }
}
